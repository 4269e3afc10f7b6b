namespace TeeSurge;

/// <summary>The screen on which the player chooses a mode.</summary>
public partial class NewGolfTourSelect : Component;
