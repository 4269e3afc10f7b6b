/*
 * Shows one clan in a list of offers, with its division and whether the player's request is
 * pending. ClanOffers fills it through Init and later changes only the mail through
 * UpdateMailData. A tap hands the whole row back, so the listener reads clan and mail as they are
 * then.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>A clan that the player could join.</summary>
public sealed class ClanListItem : ClanRow
{
    public Text vDivision = null!;
    public Image vDivisionIcon = null!;
    /// <summary>The player has asked and waits for an answer.</summary>
    public Node vJoinWait = null!;

    Action<ClanListItem>? mClickAction;

    public ClanMail? aMail { get; private set; }

    public void Init(ClanInfoData clan, ClanMail? mail, Action<ClanListItem>? click)
    {
        Init(clan, 0, clan.aPoint);
        mClickAction = click;
        vDivision.Value = clan.aClanLeague.GetText();
        ClanEmblemIcon.Draw(vDivisionIcon, new SpriteAtlas("Clan").GetSprite(clan.aClanLeague.GetSpriteName()));
        UpdateMailData(mail);
    }

    /// <summary>
    /// Without a mail the comparison is false, so null hides the waiting sign.
    /// </summary>
    public void UpdateMailData(ClanMail? mail)
    {
        aMail = mail;
        vJoinWait.Active = mail?.aState == eClanMailState.REQUEST;
    }

    public void OnClickItem() => mClickAction?.Invoke(this);
}
