/*
 * Draws the clan battle's season as a list of rounds and a path of marks, and keeps both up to
 * date. Open leads to Init, which reads the reply held in ClanMatchData.main, fills the rows and
 * starts FollowSeason, Focus and, for a running round that both clans have a record of, ShowNews.
 * RequestClanBattleMainInfo asks the server through Ask, which stores a good reply in
 * ClanMatchData.main and runs Init again. Round numbers count from 1, while the indices given to
 * rows and click handlers count from 0.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The clan battle's home: the rounds of the season, the first one at the foot.</summary>
public sealed class ClanMainMatch : Component
{
    public const string sClanMatchTutorialPref = "ClanMatchTutorial", sClanMatchVersusPref = "ClanMatchVersus", sClanMatchRoundResultPref = "ClanMatchRoundResult";
    /// <summary>
    /// Factor that packs season and round into one number; it keeps them apart as long as a season
    /// has fewer than 100 rounds.
    /// </summary>
    const int cSeasonPlace = 100;
    /// <summary>
    /// Seconds: the pause between a round's result and the versus popup, the beat of the season
    /// clock, and the hold after a reply that came too early.
    /// </summary>
    const float cResultFirst = 0.5f, cLookAgain = 0.5f, cAskAgain = 3;

    public UIAnimControl vAnimControl = null!;
    public Text vSeason = null!, vRemainTime = null!;
    /// <summary>The patterns of marks and rounds.</summary>
    public ClanMatchMainRound vRoundObj = null!;
    public ClanMatchRoundItem vItem = null!;
    public ScrollView vListScrollRect = null!;
    public ClanHoleSelectPopup vHoleSelectPopup = null!;
    [Optional] public BaseChristmasEvent? vRewardChristmasEvent;
    [Optional] public TourEventInfoChristmasEvent? vTourEventInfoChristmasEvent;

    /// <summary>The first round first.</summary>
    readonly List<ClanMatchRoundItem> mClanMatchRoundList = [];
    /// <summary>
    /// Handed on to the hole card when the running round is opened.
    /// </summary>
    Action? mBack;
    /// <summary>
    /// Kept so that a new Init can stop the earlier routine; otherwise each refresh would add
    /// another clock or another round of news.
    /// </summary>
    Routine? mShow, mTime;
    /// <summary>
    /// True from the sending of a request until its answer is dealt with; further requests are
    /// dropped meanwhile.
    /// </summary>
    bool mAsking;

    public HttpPacketClanBattleMainInfo? aClanBattleMainInfo { get; private set; }
    static GMEventClanBattle? Battle => EventSpecTable.get.GetActiveEvent(GMEVENT.CLANBATTLE) as GMEventClanBattle;

    /// <summary>
    /// Draws from the data already held and sends no request itself.
    /// </summary>
    public void Open(Action pBack)
    {
        mBack = pBack;
        ShowHoliday();
        Node.Active = true;
        vAnimControl.ActivateAnim();
        Init();
    }

    void ShowHoliday()
    {
        ClanHoliday.Show(vRewardChristmasEvent);
        ClanHoliday.Show(vTourEventInfoChristmasEvent);
    }

    public void Close()
    {
        // Routines stop first, so that ShowNews can't open a popup after the popups have been
        // closed.
        StopAll();
        CloseAllPopup();
        vAnimControl.DeactivateAnim();
    }

    /// <summary>One for each round, before they are needed.</summary>
    public void MakeRows()
    {
        // Without an active battle the number of rounds is unknown, and no rows are made.
        if (Battle?.aScheduleList is not { } rounds) return;
        // Only the length of the schedule matters here; the empty callbacks leave the contents to
        // Init.
        Rows.Fill(vItem.Node, rounds, (_, _) => { });
        Rows.Fill(vRoundObj.Node, rounds, (_, _) => { });
    }

    public void Init()
    {
        // With no active battle, an empty schedule or no stored reply, the page stays as it was.
        if (Battle is not { aScheduleList.Count: > 0 } battle || ClanMatchData.main.aClanBattleMainInfo is not { } info) return;
        aClanBattleMainInfo = info;
        CloseAllPopup();
        var rounds = battle.aScheduleList.Count;
        // The running round, or one past the last when all are finished, or 0 when none runs. With
        // 10 rounds, 11 makes each round count as past and 0 makes each count as still to come.
        var now = battle.CurrentRound != 0 ? battle.CurrentRound : battle.AllRoundFinished ? rounds + 1 : 0;
        mClanMatchRoundList.Clear();
        Rows.Fill(vItem.Node, Enumerable.Range(1, rounds).Reverse(), (row, round) =>
        {
            // Rows are filled from the last round down, so inserting at the front turns the order
            // round: round 1 ends at index 0, round 10 at index 9.
            mClanMatchRoundList.Insert(0, row.Get<ClanMatchRoundItem>()!);
            // Counts from the top row: of 10 rounds, round 10 gets 0 and round 1 gets 9.
            ClanOffers.Enter(row, rounds - round);
        });
        Rows.Fill(vRoundObj.Node, Enumerable.Range(1, rounds), (mark, round) => mark.Get<ClanMatchMainRound>()!.Init(round, info.vRoundInfos.Find(mine => mine.aRound == round), now));
        // Needs the finished list, because a round has its place at index round - 1 only after all
        // rows are in.
        for (var round = 1; round <= rounds; round++) Show(battle, info, mClanMatchRoundList[round - 1], round, now);
        vSeason.Value = Words.Of("ClanMatchSeasonNum", battle.aEventIdx);
        Stop(mTime);
        // Gets the season of the reply, not of the active event, so that data left from an earlier
        // season is noticed as outdated.
        mTime = Run(FollowSeason(info.vSeason));
        // Stored before the rules open, so they come up by themselves only once.
        if (Preferences.GetInt(sClanMatchTutorialPref) == 0)
        {
            Preferences.Set(sClanMatchTutorialPref, 1);
            OnClickTutorial();
        }
        Run(Focus(Math.Clamp(now, 1, rounds)));
    }

    /// <summary>After the last round one waits here for the next season, which then opens.</summary>
    IEnumerator FollowSeason(int pShown)
    {
        while (true)
        {
            if (Battle is { } battle)
            {
                var now = TimeUtil.UtcNow;
                // Counts down to the end of the season and, once that has passed, to the end of
                // the event's active time.
                var left = StringBuilderUtil.get.GetTimeLeft((now < battle.aEndDate ? battle.aEndDate : battle.aActiveEndDate) - now);
                if (vRemainTime.Value != left) vRemainTime.Value = left;
            }
            yield return Wait.Seconds(cLookAgain);
            // This holds at each beat until Init restarts the routine with the new season; mAsking
            // keeps the repeated calls from piling up.
            if (Battle is { } next && next.aEventIdx != pShown) RequestClanBattleMainInfo();
        }
    }

    /// <summary>
    /// Sets one row to one of four states: to come, not joined, finished or running. The first test
    /// goes by round alone, so a coming round ignores any record it may already have.
    /// </summary>
    void Show(GMEventClanBattle pBattle, HttpPacketClanBattleMainInfo pInfo, ClanMatchRoundItem pItem, int pRound, int pNow)
    {
        var mine = pInfo.vRoundInfos.Find(round => round.aRound == pRound);
        var other = pInfo.vTargetRoundInfos.Find(round => round.aRound == pRound);
        var clan = pInfo.vTargetClanInfos.Find(clan => clan.aID == other?.aClanId);
        if (pNow == 0 || pNow < pRound)
        {
            pItem.Init(pBattle, null, null, null, pRound - 1);
            pItem.SetAction(_ => UIPopupComm.MessageBox("", "ClanMatch_Wating_Desc"));
            pItem.ActiveObjectOff();
        }
        else if (mine == null || other == null)
        {
            pItem.Init(pBattle, null, null, null, pRound - 1);
            pItem.SetAction(TellWhyNot);
            pItem.ActiveObjectNotJoin();
        }
        else
        {
            pItem.Init(pBattle, mine, other, clan, pRound - 1);
            if (pRound < pNow)
            {
                pItem.SetAction(OnClickResultRound);
                pItem.ActiveObjectResult();
                return;
            }
            pItem.SetAction(OnClickNowRound);
            pItem.ActiveObjectNow(RequestClanBattleMainInfo);
            // A refresh may come while the earlier news still waits for a popup to close.
            Stop(mShow);
            mShow = Run(ShowNews(clan, mine.aSeason, pRound));
        }
    }

    static void TellWhyNot(int pIdx)
    {
        // The wording depends on whether the golfer's clan entry dates from the round's start or
        // later; an entry before it, or no known clan, gives the second text.
        if (Battle?.GetScheduleByIdx(pIdx) is not { } round) return;
        UIPopupComm.MessageBox("", ClanNameNationEmblemItem.aMine is { } clan && clan.aRegDate >= round.aBattleStartTime ? "ClanMatch_notjoin_Desc1" : "ClanMatch_notjoin_Desc2");
    }

    /// <summary>Season and round that the golfer was told of last.</summary>
    static int Seen(string pKey) => GolfPlayerPref.aAccount?.GetInt(pKey) ?? 0;

    /// <summary>Whether the golfer was in the clan before a round had ended.</summary>
    static bool HasSeenEnd(int pIdx) =>
        GameUserData.main.aMyDetailClanUserProfile?.aDetailProfileData.vProfile?.aClanInfo?.aClanUser is not { } me || me.aRegDate < Battle?.GetScheduleByIdx(pIdx)?.aBattleEndTime;

    /// <summary>Once for each round: how the last one ended, then whom the clan meets now. The rules come before both.</summary>
    IEnumerator ShowNews(Clan? pClan, int pSeason, int pRound)
    {
        // Waits at least one frame, because Init opens the rules only after it has started this
        // routine; a check made at once would miss them.
        do yield return null;
        while (FrontPopupMgr.aIsOpen);
        // Season 6, round 4 gives 604, so the same round of another season counts as new.
        var now = pSeason * cSeasonPlace + pRound;
        if (pRound > 1 && Seen(sClanMatchRoundResultPref) != now)
        {
            // Noted even when HasSeenEnd then says no, so the question isn't put again for this
            // round.
            GolfPlayerPref.aAccount?.Set(sClanMatchRoundResultPref, now);
            // The index of the round before: in round 4 it is 2, which stands for round 3.
            if (HasSeenEnd(pRound - 2)) OnClickResultRound(pRound - 2);
        }
        yield return Wait.Seconds(cResultFirst);
        while (FrontPopupMgr.aIsOpen) yield return null;
        // Has its own key, so a routine stopped after the result can still show the versus popup
        // next time.
        if (Seen(sClanMatchVersusPref) == now) yield break;
        GolfPlayerPref.aAccount?.Set(sClanMatchVersusPref, now);
        FrontPopupMgr.ShowClanVersus(pClan, pSeason, pRound);
    }

    /// <summary>The running round lies in the middle.</summary>
    IEnumerator Focus(int pRound)
    {
        yield return Wait.FrameEnd;
        var rounds = mClanMatchRoundList.Count;
        // 0 is the foot of the list. With 10 rounds, round 4 gives 2.5 / 7, about 0.36; round 1
        // falls below 0 and round 9 above 1, and both are clamped. Math.Max keeps the divisor from
        // reaching 0 with three rounds or fewer.
        vListScrollRect.Normalized = new(0, Math.Clamp((pRound - 1.5f) / Math.Max(1, rounds - 3), 0, 1));
    }

    /// <summary>A round has ended, or somebody else has played.</summary>
    public void RequestClanBattleMainInfo()
    {
        // Ignored while a request is under way or the page is hidden or closing.
        if (!mAsking && Node.ActiveInTree && vAnimControl.aActivate) Run(Ask());
    }

    /// <summary>With the page the wait for an answer ends.</summary>
    protected override void WhenDisabled() => mAsking = false;

    IEnumerator Ask()
    {
        if (HttpClient.main is not { } server) yield break;
        mAsking = true;
        var reply = server.RequestClanBattleMainInfo();
        yield return reply;
        // The server's clock may be behind. Then the list stays as it is, and asks again.
        var isEarly = reply.aCode == ERRCODE.NONE && Battle is { CurrentRound: > 0 and var round } && reply.vRound != round;
        // mAsking stays set during this pause, so the clock and the rows can't ask again before it
        // is over.
        if (isEarly) yield return Wait.Seconds(cAskAgain);
        mAsking = false;
        if (isEarly || reply.aCode != ERRCODE.NONE) yield break;
        // Must come before Init, which reads the reply from there.
        ClanMatchData.main.SetClanMatchData(reply);
        Init();
    }

    public void CloseAllPopup()
    {
        vHoleSelectPopup.Hide();
        FrontPopupMgr.CloseClanRound();
    }

    public void OnClickNowRound(int pIdx)
    {
        if (Battle?.GetCurrentSchedule() is not { } round) return;
        // The tallying pause is checked first, then whether the golfer's own season entry holds
        // this round's number negated: for index 3 that is -4. Only then does the hole card open.
        if (round.IsArrangeTime()) UIPopupComm.MessageBox("", "ClanMatch_Tallying_1");
        else if (aClanBattleMainInfo?.vUserSeason is { } mine && mine.aRound == -(pIdx + 1)) UIPopupComm.MessageBox("", "ClanMatch_AlreadyStart");
        else vHoleSelectPopup.Init(pIdx + 1, mBack);
    }

    public void OnClickResultRound(int pIdx)
    {
        if (aClanBattleMainInfo is not { } info) return;
        // Needs the records of both sides; without one of them nothing opens, which ShowNews
        // relies on when it calls this unasked.
        if (info.vTargetRoundInfos.Find(round => round.aRound == pIdx + 1) is not { } other || info.vRoundInfos.Find(round => round.aRound == pIdx + 1) is not { } mine) return;
        FrontPopupMgr.ShowClanRoundResult(mine, other, info.vTargetClanInfos.Find(clan => clan.aID == other.aClanId));
    }

    public void OnClickQuickRound(int pRound)
    {
        // Takes a round number from 1. The list is empty until Init has filled it, and then the
        // call does nothing.
        if (pRound >= 1 && pRound <= mClanMatchRoundList.Count) mClanMatchRoundList[pRound - 1].OnClickAction();
    }

    public void OnClickRanking() => FrontPopupMgr.ShowClanBattleRanking();
    public void OnClickReward() => FrontPopupMgr.ShowClanBattleRewards();
    public void OnClickTutorial() => FrontPopupMgr.ShowClanMatchRules();

    public void OnClickWinAddPointInfo()
    {
        if (FrontPopupMgr.ShowClanCommPopup() is { } popup && popup) popup.InitWin();
    }

    /// <summary>A season in its fourth round.</summary>
    public void Sample(bool pCard)
    {
        // Replaces the shared battle data, so other screens that read it see the sample too.
        ClanMatchData.main.aClanBattleMainInfo = ClanBattleSamples.Info();
        ShowHoliday();
        Node.Active = true;
        vAnimControl.ActivateAnim();
        if (pCard)
        {
            vHoleSelectPopup.Sample(4);
            return;
        }
        Preferences.Set(sClanMatchTutorialPref, 1);
        var info = aClanBattleMainInfo = ClanMatchData.main.aClanBattleMainInfo;
        // Looks through the listed events rather than the active one, so the sample doesn't depend
        // on a running battle.
        var battle = EventSpecTable.get.GetEventList(GMEVENT.CLANBATTLE).OfType<GMEventClanBattle>().FirstOrDefault();
        const int rounds = 10, now = 4;
        Rows.Fill(vItem.Node, Enumerable.Range(1, rounds).Reverse(), (row, round) =>
        {
            var item = row.Get<ClanMatchRoundItem>()!;
            var other = info.vTargetRoundInfos.Find(side => side.aRound == round);
            item.Init(battle!, info.vRoundInfos.Find(side => side.aRound == round), other, info.vTargetClanInfos.Find(clan => clan.aID == other?.aClanId), round - 1);
            // Round 4 runs, 5 to 10 are to come, 1 wasn't joined, and 2 and 3 show results.
            if (round == now)
            {
                item.ActiveObjectNow(() => { });
                item.vNowObj.vRemainTime.Value = StringBuilderUtil.get.GetTimeLeft(TimeSpan.FromHours(5.2));
            }
            else if (round > now) item.ActiveObjectOff();
            else if (round == 1) item.ActiveObjectNotJoin();
            else item.ActiveObjectResult();
        });
        Rows.Fill(vRoundObj.Node, Enumerable.Range(1, rounds), (mark, round) => mark.Get<ClanMatchMainRound>()!.Init(round, info.vRoundInfos.Find(mine => mine.aRound == round), now));
        (vSeason.Value, vRemainTime.Value) = (Words.Of("ClanMatchSeasonNum", 6), StringBuilderUtil.get.GetTimeLeft(TimeSpan.FromHours(77)));
        vListScrollRect.Normalized = new(0, 0.25f);
    }
}
