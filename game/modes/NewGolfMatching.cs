namespace TeeSurge;

/// <summary>The screen that looks for an opponent.</summary>
public partial class NewGolfMatching : Component;
