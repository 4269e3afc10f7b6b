namespace TeeSurge;

/// <summary>The lobby's shop page.</summary>
public partial class MenuShop : Component;
