namespace TeeSurge;

/// <summary>The lobby's page of golf bags, clubs and balls.</summary>
public partial class MenuNewGolfBag : Component;
