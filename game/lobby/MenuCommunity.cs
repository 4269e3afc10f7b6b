namespace TeeSurge;

/// <summary>The lobby's page of other golfers' plays.</summary>
public partial class MenuCommunity : Component;
