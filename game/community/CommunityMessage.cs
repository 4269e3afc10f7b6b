namespace TeeSurge;

/// <summary>A bubble that recommends another golfer's play.</summary>
public partial class CommunityMessage : Component;
