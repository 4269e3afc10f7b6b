namespace TeeSurge;

/// <summary>Looks for an opponent without a screen of its own.</summary>
public partial class SilentMatching : Component;
