namespace TeeSurge;

/// <summary>The row after the last tier of the season pass.</summary>
public partial class SurgePassGemRushItem : Component;
