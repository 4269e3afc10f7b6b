namespace TeeSurge;

/// <summary>The screen on which the player chooses a tour.</summary>
public partial class ModeSelectTour : Component;
