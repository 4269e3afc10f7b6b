namespace TeeSurge;

/// <summary>What a clan is good for.</summary>
public sealed class ClanBenefitPopup : BasePopup
{
    public Rect vFrame = null!;

    public void Init() => ActivePopup();
    public void Sample() => Init();
}
