namespace TeeSurge;

/// <summary>Marks the popup about a special ball; the popup's parts do all by themselves.</summary>
public sealed class GolfBagBallSpecialInfoPopup : Component;
