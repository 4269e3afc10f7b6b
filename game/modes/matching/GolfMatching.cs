namespace TeeSurge;

/// <summary>An older screen that looks for an opponent.</summary>
public partial class GolfMatching : Component;
