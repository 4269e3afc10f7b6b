namespace TeeSurge;

/// <summary>The lobby's clan page.</summary>
public partial class MenuClan : Component;
