namespace TeeSurge;

/// <summary>While the league's week is counted: what the clan has, and when the table is ready.</summary>
public sealed class ClanLeagueTallyingPopup : BasePopup
{
    public Text vPoint = null!, vContent = null!;

    public void Init(int pPoint)
    {
        ActivePopup();
        (vPoint.Value, vContent.Value) = (Words.Of(pPoint), $"{Words.Of("Clan_League_Tallying_Desc1")}\n{Words.Of("Clan_League_Tallying_Desc2")}");
    }

    public void Sample() => Init(1240);
}
