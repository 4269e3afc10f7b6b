namespace TeeSurge;

/// <summary>The search among other golfers' plays.</summary>
public partial class CommunitySearch : Component;
