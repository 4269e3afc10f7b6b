namespace TeeSurge;

/// <summary>The part of a canvas that follows the screen's shape.</summary>
public partial class ScaleMatchRoot : Component;
