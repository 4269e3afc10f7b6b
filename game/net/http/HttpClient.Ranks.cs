/*
 * Fetches rankings, league results and mail, and keeps the session's league data and inbox in step
 * with the answers. The session is updated before the caller's callback runs, so the callback can
 * read it there.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Rankings, leagues and mail.</summary>
public sealed partial class HttpClient
{
    public HttpPacketGlobalRank RequestGlobalRank(Action<ERRCODE, HttpPacketGlobalRank>? pCallback = null) => Send(new HttpPacketGlobalRank(), Plain(pCallback));

    public HttpPacketLeagueRank RequestLeagueRank(Action<ERRCODE, HttpPacketLeagueRank>? pCallback = null) =>
        Send(new HttpPacketLeagueRank(), Plain(pCallback) with { Done = p => User.aLeagueData.SetCurrentLeagueData(p.vLeagueIdStr, p.vRankers) });

    /// <summary>
    /// The profile in the packet is stamped with the league that was asked for, whatever league it
    /// came with.
    /// </summary>
    public HttpPacketLeagueRankerProfile RequestLeagueRankerProfile(string pLeagueIdStr, long pTargetGSN, Action<ERRCODE, HttpPacketLeagueRankerProfile>? pCallback = null) =>
        Send(new HttpPacketLeagueRankerProfile { mLeagueIDStr = pLeagueIdStr, vTarget = pTargetGSN }, Plain(pCallback) with
        {
            Done = p => { if (p.vProfile?.aUserInfo is { } user) user.aCurrentLeague = pLeagueIdStr; },
        });

    /// <summary>
    /// The callback gets the code alone; the result itself is read from User.aLeagueData.
    /// </summary>
    public HttpPacketLeagueResult RequestLeagueResult(Action<ERRCODE>? pCallback = null) => Send(new HttpPacketLeagueResult(), new()
    {
        Free = Free.Never, Always = (code, _) => pCallback?.Invoke(code),
        Done = p =>
        {
            User.aLeagueData.SetServerData(p.vCurrentLeagueIdStr, p.vLastLeaugeIdStr, p.vLeague!);
            Pass.UpdateQuestDaily(p.vQuestDaily);
        },
    });

    public HttpPacketInbox RequestInbox(Action<ERRCODE, HttpPacketInbox>? pCallback = null) => Send(new HttpPacketInbox(), Plain(pCallback) with
    {
        Done = p =>
        {
            if (p.vMailList is not { } mails) return;
            // The ids must be collected before UpdateMail, or no mail would count as new. With 4
            // and 5 known, an answer of 5 and 6 raises the alarm, and one of 5 alone does not.
            var known = User.aInbox.Select(mail => mail.aIdx).ToHashSet();
            var isNew = mails.Exists(mail => !known.Contains(mail.aIdx));
            User.UpdateMail(mails);
            if (isNew && FEBottomButton.sMain is { } bar && bar) bar.AlarmMenu(EMainMenu.ESocialHub);
        },
    });

    public HttpPacketOpenMail RequestOpenMail(long pMailIdx, Action<ERRCODE, HttpPacketOpenMail>? pCallback = null, Action<ERRCODE>? pFailed = null) => Send(new HttpPacketOpenMail { vMailIdx = pMailIdx }, new()
    {
        Season = true, Failed = pFailed, Done = p => Pass.UpdateQuestDaily(p.vQuestDaily),
        Always = (code, p) =>
        {
            // Stands in Always because Done runs only after a success, and a mail refused for its
            // date must leave the inbox too. A mail that is not in the list gives -1 and nothing
            // is removed.
            if (code is ERRCODE.NONE or ERRCODE.ERRCODE_INVALID_DATE_MAIL && User.aInbox.FindIndex(mail => mail.aIdx == pMailIdx) is >= 0 and var at) User.aInbox.RemoveAt(at);
            pCallback?.Invoke(code, p);
        },
    });

    /// <summary>For a component of the caller to run.</summary>
    public IEnumerator DelayedRequestInbox(float pSec)
    {
        yield return Wait.Seconds(pSec);
        RequestInbox(null);
    }
}
