namespace TeeSurge;

/// <summary>A bubble at a club's card, and its words; whoever shows it fills it.</summary>
public sealed class ShopNewClubCardToolTip : Component
{
    public Text vText = null!;
    public Node vTooltip = null!;
}
