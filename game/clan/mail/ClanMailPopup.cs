using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>Who wants to join the clan; or, for a golfer without one, what became of his own requests.</summary>
public sealed class ClanMailPopup : BasePopup
{
    public ListState vRequests = null!, vAnswers = null!;

    (ClanMailInfo Mails, bool IsMember, bool Decides)? mShown;
    /// <summary>The newest request as it opened.</summary>
    long mNewest;

    static bool aDecides => GameUserData.main.aMyDetailClanUserProfile?.aAuth is eClanUserAuth.MASTER or eClanUserAuth.MANAGER;

    public void Init(ClanMailInfo mails)
    {
        mNewest = mails.aClanMail?.Select(mail => mail.aIdx).DefaultIfEmpty().Max() ?? 0;
        Show(mails, GameUserData.main.aIsInClan, aDecides);
        ActivePopup();
    }

    /// <summary>Requests come and go while it is open, and others decide, too.</summary>
    protected override void WhenStarted() => Hear(GameUserData.Changed, () =>
    {
        if (!aActiveStatus || mShown is not { } shown || GameUserData.main.aClanMailInfo is not { } mails) return;
        if (GameUserData.main.aIsInClan != shown.IsMember) OnClickClose();
        else if (mails != shown.Mails || aDecides != shown.Decides)
        {
            Show(mails, shown.IsMember, aDecides);
            mails.SaveLatestClanMailIdx();
        }
    });

    void Show(ClanMailInfo mails, bool isMember, bool decides)
    {
        mShown = (mails, isMember, decides);
        // The newest first. No request moves while it is open, or the next tap would meet another golfer: one that is declined has a new date, and what comes goes below.
        var sorted = (mails.aClanMail ?? []).OrderBy(mail => !isMember ? -mail.aRegDate.Ticks : mail.aIdx > mNewest ? mail.aIdx : -mail.aIdx);
        (vRequests.Node.Active, vAnswers.Node.Active) = (isMember, !isMember);
        if (isMember)
            vRequests.Fill([.. from mail in sorted let user = mails.aClanMailUser?.Find(user => user.aGSN == mail.aGSN) where user != null select (mail, user)],
                (row, request) => row.Get<ClanMailListItem>()!.Set(request.mail, request.user, decides));
        else
            vAnswers.Fill([.. from mail in sorted let clan = mails.aClan?.Find(clan => clan.aID == mail.aClanID) where clan != null select (mail, clan)],
                (row, answer) => row.Get<ClanMailListItem2>()!.Set(answer.mail, new(answer.clan)));
    }

    /// <summary>Accepts or declines a request. Its row shows what the server has made of it.</summary>
    public void Answer(ClanMailListItem row, ClanMail mail, bool accept) => Run(Send(row, mail, accept));

    IEnumerator Send(ClanMailListItem row, ClanMail mail, bool accept)
    {
        if (GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData is not { } clan) yield break;
        using var ask = this.Ask<HttpPacket>(server => accept ? server.RequestAcceptClanJoin(clan.aClanID, mail.aGSN) : server.RequestRejectClanJoin(clan.aClanID, mail.aGSN));
        yield return ask;
        ask.Dispose();
        var mails = (ask.aReply as HttpPacketAcceptClanJoin)?.vClanMails ?? (ask.aReply as HttpPacketRejectClanJoin)?.vClanMails;
        if (ask.aIsRefused) ClanMembership.Refresh(); // a mate was faster, or the golfer has withdrawn
        if (mails is not [{ } answered] || answered.aGSN != mail.aGSN) yield break;
        mail.SetState(answered.aState);
        if (row.aMail == mail) row.ShowState();
        if (accept) ClanMembership.Refresh();
    }

    public void Sample() => Sample(true);

    public void Sample(bool isMember)
    {
        (string Name, eClanMailState State, double Hours)[] mails =
            [("Lila Moon", eClanMailState.REQUEST, 0.2), ("Kenji", eClanMailState.REQUEST, 2), ("Old Gus", eClanMailState.ACCEPTED, 5), ("Freya", eClanMailState.REJECTED, 26), ("민준", eClanMailState.KICKED, 40)];
        var shown = isMember ? mails[..4] : [mails[0], mails[3], mails[4]];
        mNewest = shown.Length;
        Show(new([.. shown.Select((mail, i) => new ClanMail { aIdx = shown.Length - i, aGSN = -i - 1, aClanID = i + 1, aState = mail.State, aReason = eClanUserKickReason.INACTIVE_USER, aRegDate = TimeUtil.UtcNow.AddHours(-mail.Hours) })],
            [.. shown.Select((_, i) => ClanScreens.Record(i))], [.. shown.Select((mail, i) => new ClanMailUser { aGSN = -i - 1, aNickname = mail.Name, aCurrentLeague = "1,1003,1", aTrophy = 1318 - i * 212 })]), isMember, true);
        ActivePopup();
    }
}
