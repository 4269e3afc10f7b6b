namespace TeeSurge;

/// <summary>Tells screens when an event begins or ends.</summary>
public partial class GamePlayPromotionEvent : Component
{
    public void ClearAllListener() { }
}
