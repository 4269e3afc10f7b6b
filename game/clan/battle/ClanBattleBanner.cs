/*
 * Keeps the clan battle banner up to date and leads the player into the battle. One coroutine
 * redraws it from ClanClock.Now every half second, while EachFrame swaps the facts for the
 * download gauge. A click, or the cAutoEnter flag found on enabling, runs _OnClickClanMatch, which
 * checks the schedule, renews ClanMatchData.main if it is of another round, and then enters or
 * starts the download. Disabling stops all coroutines, and enabling starts them again.
 */
using System.Collections;
using static TeeSurge.ClanBottomObj;

namespace TeeSurge;

/// <summary>The member home's way into the clan battle: what it is at, until when, and the button.</summary>
public sealed class ClanBattleBanner : Component
{
    /// <summary>Set by whoever leads the player here: the battle opens by itself.</summary>
    public const string cAutoEnter = "AutoEnterClanBattle";
    const string cDownloadNotice = "ClanMainMember_DownloadNotice";
    /// <summary>
    /// The round asked for when CurrentRound is 0 because all rounds are finished.
    /// </summary>
    const int cLastRound = 10;
    const float cLookAgain = 0.5f;

    /// <summary>By state.</summary>
    public ClanBottomObj[] vStateObjs = [];
    public DownloadMapGauge vDownloadGauge = null!;
    public ClanEmblemIcon vMine = null!, vTheirs = null!;
    /// <summary>Everything that is said of the battle gives way to the gauge of its course.</summary>
    public Node vUnknown = null!, vFacts = null!;
    public DownloadCompleteNotice vDownloadNotice = null!;
    public Image vGround = null!;

    bool mIsJumping;

    /// <summary>The player is on his way into the battle, from a bubble or while its course loads.</summary>
    public bool aIsEntering => mIsJumping || vDownloadGauge.Node.Active;

    protected override void WhenEnabled()
    {
        Run(checkClanMatchState());
        vDownloadNotice.CheckDownloadNotice(cDownloadNotice);
        if (Preferences.GetInt(cAutoEnter) == 0) return;
        // Cleared before the jump starts, so that one request leads into the battle once and the
        // next enabling doesn't repeat it.
        Preferences.Set(cAutoEnter, 0);
        Run(Jump());
    }

    /// <summary>The page still holds the lock while it opens.</summary>
    IEnumerator Jump()
    {
        mIsJumping = true;
        while (GameLock.GetInstance().aIsLock) yield return null;
        yield return _OnClickClanMatch();
        mIsJumping = false;
    }

    /// <summary>
    /// Follow updates the gauge and tells whether it is in use; the facts show only when it answers
    /// false.
    /// </summary>
    protected override void EachFrame() => vFacts.Active = !vDownloadGauge.Follow(NewAssetBundleMgr.ChannelType.ClanMatch, 0);

    protected override void WhenDisabled()
    {
        StopAll();
        // A stopped Jump never reaches its own last line. Without this reset aIsEntering would
        // stay true after the page is left.
        mIsJumping = false;
    }

    IEnumerator checkClanMatchState()
    {
        while (true)
        {
            Show(ClanClock.Now);
            yield return Wait.Seconds(cLookAgain);
        }
    }

    public void Show(ClanClock pClock)
    {
        var shown = GetActiveObj(pClock.aState);
        vGround.Sprite = Assets.Load<Sprite>(pClock.aState == ClanBottomState.OPEN ? "button_sun" : "button_sky");
        if (shown)
        {
            // Round 0 means that none is on, so the round text is left alone.
            if (pClock.aRound > 0) shown.SetVarText($"{Words.Of("ClanMatch_Rule_Round")} {pClock.aRound}");
            shown.SetRemainTime(pClock.aEnd - TimeUtil.UtcNow);
        }
        if (GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData is { } clan) vMine.Init(clan.aEmblemValues);
        // The rival is looked up only with a round on and the main info loaded; until then
        // vUnknown takes the place of his emblem.
        var other = pClock.aRound > 0 && ClanMatchData.main.aClanBattleMainInfo != null ? ClanMatchData.main.GetOtherClan(pClock.aRound) : null;
        vTheirs.Show(other != null);
        vUnknown.Show(other == null);
        if (other != null) vTheirs.Init(new ClanInfoData(other).aEmblemValues);
    }

    [Living]
    public ClanBottomObj? GetActiveObj(ClanBottomState pState)
    {
        foreach (var state in vStateObjs) state.SetActiveRoot(state.vState == pState);
        return Array.Find(vStateObjs, state => state.vState == pState);
    }

    public void OnClickClanMatch() => Run(_OnClickClanMatch());

    IEnumerator _OnClickClanMatch()
    {
        if (EventSpecTable.get.GetActiveEvent(GMEVENT.CLANBATTLE) is not GMEventClanBattle battle)
        {
            UIPopupComm.MessageBox("", "ClanMatch_Status_NotOnScheduled");
            yield break;
        }
        // In round 4 wanted is 4. After the last round CurrentRound is 0 and wanted becomes 10, so
        // the stored info is compared with the final round. Round 0 with rounds still to come ends
        // the click below.
        int round = battle.CurrentRound, wanted = round != 0 ? round : cLastRound;
        var isOver = battle.AllRoundFinished;
        if (round == 0 && !isOver) yield break;
        // The lock is let go by hand before a message or the download, and the using disposes it
        // once more at the end, so Dispose has to bear a second call.
        using var hold = GameLock.Hold("EnterClanBattle", this);
        if (hold == null) yield break;
        var data = ClanMatchData.main;
        // Stored info is good enough only if both round and season match; otherwise the server is
        // asked.
        if (data.aClanBattleMainInfo is not { } known || known.vRound != wanted || known.vSeason != battle.aEventIdx)
        {
            if (HttpClient.main is not { } server) yield break;
            var reply = server.RequestClanBattleMainInfo();
            yield return reply;
            if (reply.aCode == ERRCODE.NONE) data.SetClanMatchData(reply);
            else
            {
                hold.Dispose();
                UIPopupComm.MessageBox("", "ClanMatch_NoAnswer");
                yield break;
            }
        }
        hold.Dispose();
        // No round of the own clan means that it can't enter this one. A finished season skips the
        // test.
        if (!isOver && data.GetMyClanBattleRound(round) == null)
        {
            UIPopupComm.MessageBox("", "ClanMatch_AlreadyStart");
            yield break;
        }
        if (isOver) Enter();
        else NewAssetBundleMgr.instance.Download(new(NewAssetBundleMgr.ChannelType.ClanMatch) { mDownloadCompleteCallback = () => Enter(), mDownloadCompleteActionCallback = TakeDownload });
    }

    /// <summary>Whoever looks at another page by now hears of it when he is back.</summary>
    internal void TakeDownload()
    {
        // The download may end after the banner is gone, so this is tested before anything else.
        if (this && !Enter()) vDownloadNotice.Init(cDownloadNotice);
    }

    bool Enter() => this && Node.ActiveInTree && Node.GetAbove<MenuClan>() is { } page && page.OpenBattle();

    public void Sample(ClanBottomState pState)
    {
        // Without this the running loop would draw the real state over the sample within half a
        // second.
        StopAll();
        Show(new(pState, 4, TimeUtil.UtcNow.AddHours(5.2)));
        vMine.Init(10, 1, 7, 1);
    }
}
