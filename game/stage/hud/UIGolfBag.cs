namespace TeeSurge;

/// <summary>The golf bags to choose from.</summary>
public partial class UIGolfBag : Component;
