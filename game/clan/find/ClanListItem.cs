using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>A clan that the player could join.</summary>
public sealed class ClanListItem : ClanRow
{
    /// <summary>One for clans that take anyone, one for those that are asked first.</summary>
    public Node vJoin = null!, vAsk = null!;
    /// <summary>The player has asked and waits for an answer.</summary>
    public Node vJoinWait = null!;

    Action<ClanListItem>? mJoinAction, mClickAction;

    public ClanMail? aMail { get; private set; }

    public void Init(ClanInfoData clan, ClanMail? mail, Action<ClanListItem>? join, Action<ClanListItem>? click)
    {
        Init(clan);
        (mJoinAction, mClickAction) = (join, click);
        UpdateMailData(mail);
    }

    public void UpdateMailData(ClanMail? mail)
    {
        aMail = mail;
        var waits = mail?.aState == eClanMailState.REQUEST;
        var asks = aClan?.aJoinType.aSelectJoinType == Clan_Jointype.Confirm;
        vJoinWait.Active = waits;
        vJoin.Active = !waits && !asks;
        vAsk.Active = !waits && asks;
    }

    public void OnClickJoin() => mJoinAction?.Invoke(this);
    public void OnClickItem() => mClickAction?.Invoke(this);
}
