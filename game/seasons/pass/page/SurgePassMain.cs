using System.Collections;

namespace TeeSurge;

/// <summary>The page of the season pass: gauge, all tiers, and the gifts to take.</summary>
public sealed partial class SurgePassMain : Component
{
    const float cGlide = 0.3f, cReached = 1.6f, cClockSlack = 3, cFromTop = 0.7f, cStep = 0.3f, cLongestCount = 1.8f;

    public UIAnimControl vUIAnimControl = null!;
    public Image vBackgroundImg = null!;
    public Text vSeasonTitleText = null!, vReachedTier = null!;
    public Countdown vSeasonRemainTime = null!;
    public SurgePassGauge vGauge = null!;
    public SurgePassRewardList vRewardList = null!;
    public SurgePassButtonNext vNextBtnInfo = null!;
    /// <summary>In the heads of pass A and pass B.</summary>
    public Node[] vHeld = [], vLocked = [];
    public Node vReached = null!;
    /// <summary>Leads back to the tier that the golfer plays for, while that isn't seen.</summary>
    public Node vCurrentTier = null!, vCurrentTierArrow = null!;
    public Text vCurrentTierText = null!;
    public ClanBonusTooltip vClanBonusTooltip = null!;
    /// <summary>What the tier brings that was reached.</summary>
    public SurgePassItem[] vReachedItem = [];
    /// <summary>Takes the taps that shorten a film.</summary>
    public Node vInputMask = null!;

    /// <summary>A wait that a tap ends.</summary>
    bool mIsWaiting;
    /// <summary>The bookmark follows the list, unless the page moves it by itself.</summary>
    bool mHasBookmark;
    int mLastSeen;
    Routine? mRefresh;

    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;

    /// <summary>Comes in, shows what has happened since the last visit, and stops at the first gift to take.</summary>
    public void Init()
    {
        Node.Active = true;
        vUIAnimControl.ActivateAnim();
        vReached.Active = vInputMask.Active = false;
        Listen(true);
        Run(Enter());
    }

    public void Deinit()
    {
        StopAll();
        Listen(false);
        Pass.SetDataType(NewGolfPassMgr.DataType.Current);
        vReached.Active = vInputMask.Active = false;
        vUIAnimControl.DeactivateAnim();
    }

    IEnumerator Enter()
    {
        var to = Pass.aStanding;
        TrackBookmark(false);
        if (Pass.CheckDataBackup())
        {
            using var hold = GameLock.Hold("__startFocus", this);
            Pass.SetDataType(NewGolfPassMgr.DataType.Backup);
            var from = Pass.aStanding;
            UpdateInfo();
            vRewardList.FocusTier(from.Active);
            Pass.SetDataType(NewGolfPassMgr.DataType.Current);
            Pass.BackupDataToFile();
            yield return Wait.Seconds(0.5f);
            yield return Travel(from, to);
            UpdateInfo();
            vRewardList.FocusTier(FirstToShow);
        }
        else
        {
            UpdateInfo();
            yield return FromTop();
        }
        Pass.BackupDataToFile();
        TrackBookmark(true);
        ShowTooltip();
        if (Pass.vHasPassPurchaseAnim) yield return OpenLocks(Pass.vPassPurchaseID > 6 ? 1 : 0);
    }

    /// <summary>Who lacks a pass sees first what it begins with.</summary>
    IEnumerator FromTop()
    {
        if (Pass.IsActiveAllSurgePasses() || !vRewardList.IsFar(FirstToShow))
        {
            vRewardList.FocusTier(FirstToShow);
            yield break;
        }
        using var hold = GameLock.Hold("__startFocus", this);
        vRewardList.FocusTier(0);
        yield return Wait.Seconds(cFromTop);
        yield return vRewardList.GlideTo(FirstToShow, cGlide);
    }

    static int FirstToShow => Pass.GetFirstOptainableTierIndex() is >= 0 and var ready ? ready : Math.Max(0, Pass.GetActiveTierIndex());

    /// <summary>Draws everything as the pass stands now; the list stays where it is.</summary>
    public void UpdateInfo()
    {
        // Each season has its head, and the doubled pass one of its own.
        if (Assets.Load<Sprite>(Pass.IsActiveSurgePassDouble() ? Pass.GetPassTopBundleImgName() : $"season_{Pass.GetSeasonId() % 4 + 1}") is { } head) vBackgroundImg.Sprite = head;
        vClanBonusTooltip.Tell(Pass.CanBuySurgePass() ? Words.Of("pass_clan_bonus_msg") : null);
        vSeasonTitleText.Value = Pass.GetSeasonTitle();
        vSeasonRemainTime.Begin(Pass.GetPassEndTime().AddMinutes(-GameUserData.main.aTimeZoneOffset), SeasonOver);
        ShowHeads();
        vGauge.Init(Pass.aStanding, Pass.GetCurrentTierPoint());
        vRewardList.Init(this);
    }

    void ShowHeads()
    {
        bool[] held = [Pass.IsActiveSurgePass(), Pass.IsActiveSurgePassB()];
        for (var slot = 0; slot < held.Length; slot++) (vHeld[slot].Active, vLocked[slot].Active) = (held[slot], !held[slot]);
        ShowOffers();
    }

    /// <summary>A tier's day has come. The server's clock may be a moment behind, and must not be asked without a pause.</summary>
    public void Refresh()
    {
        Stop(mRefresh);
        if (IsLive) mRefresh = Run(RefreshSoon());
    }

    IEnumerator RefreshSoon()
    {
        yield return Wait.Seconds(cClockSlack);
        Pass.RequestRefresh(isDone =>
        {
            if (isDone && this && Node.ActiveInTree) UpdateInfo();
        });
    }

    void SeasonOver() => GolfPass.WhileSeasonRuns(() => { });

    void TrackBookmark(bool pOn)
    {
        mHasBookmark = pOn;
        if (pOn) ShowBookmark(mLastSeen);
        else vNextBtnInfo.SetBookmarkDown();
    }

    public void ShowBookmark(int pLastSeen)
    {
        mLastSeen = pLastSeen;
        if (!mHasBookmark) return;
        foreach (var tier in GameConfig.get.aSurgePassShortCut ?? [])
            if (tier > pLastSeen && Pass.GetGoods(tier) != null && !Pass.HasAcquired(tier, 1))
            {
                vNextBtnInfo.PlayChangeBookmark(tier);
                return;
            }
        vNextBtnInfo.PlayChangeBookmark(-1);
    }

    /// <param name="pFirst">The first tier that is seen.</param>
    public void ShowWayBack(int pFirst, int pLast)
    {
        var now = Pass.GetActiveTierIndex();
        vCurrentTier.Active = now >= 0 && (now < pFirst || now > pLast);
        if (!vCurrentTier.Active) return;
        vCurrentTierText.Value = now.ToString();
        vCurrentTierArrow.Get<Image>()!.Sprite = Assets.Load<Sprite>(now < pFirst ? "arrow_up" : "arrow_down");
    }

    public void OnClickCurrentTierButton()
    {
        if (Pass.GetActiveTierIndex() is >= 0 and var now) Run(vRewardList.GlideTo(now, cGlide * 2));
    }

    public void OnClickNextButton()
    {
        if (vNextBtnInfo.aTarget >= 0) Run(vRewardList.GlideTo(vNextBtnInfo.aTarget, cGlide * 2));
    }

    public void OnClickInputBlock() => mIsWaiting = false;

    IEnumerator UntilTap(float pSeconds)
    {
        mIsWaiting = true;
        for (var end = Clock.Now + pSeconds; mIsWaiting && Clock.Now < end;) yield return null;
    }

    /// <summary>Nothing else can be tapped meanwhile.</summary>
    IEnumerator Celebrate(PassStanding pFrom, PassStanding pTo)
    {
        using var hold = GameLock.Hold("__playUnlockTier", this);
        if (hold == null) yield break;
        if (pTo.Opened <= pFrom.Opened)
        {
            yield return Travel(pFrom, pTo);
            yield break;
        }
        // What opens is seen, and then what can be taken.
        TrackBookmark(false);
        yield return vRewardList.GlideTo(pFrom.Current, cGlide);
        yield return Travel(pFrom, pTo);
        UpdateInfo();
        yield return Wait.Seconds(cGlide);
        yield return vRewardList.GlideTo(FirstToShow, cGlide);
        TrackBookmark(true);
    }

    /// <summary>Carries the page from one standing to another: the gauge counts, the tier is called out, the list glides on. A tap shortens the step that runs.</summary>
    IEnumerator Travel(PassStanding pFrom, PassStanding pTo)
    {
        vInputMask.Active = true;
        try
        {
            yield return Count(pFrom, pTo);
            if (pTo.Opened > pFrom.Opened) yield return ShowReached(pFrom, pTo);
        }
        finally
        {
            if (this) vInputMask.Active = false;
        }
    }

    /// <summary>A step for each point; after a tap all at once.</summary>
    IEnumerator Count(PassStanding pFrom, PassStanding pTo)
    {
        var end = pTo.Reached > pFrom.Reached ? pFrom.Track.PointsPerTier : pTo.Gained;
        var step = Math.Min(cStep, cLongestCount / Math.Max(1, end - pFrom.Gained));
        mIsWaiting = true;
        for (var point = pFrom.Gained + 1; point <= end; point++)
        {
            vGauge.Init(pFrom, point);
            if (!mIsWaiting) continue;
            Sounds.Play("Fe_surge_pass_gauge");
            yield return UntilTap(step);
        }
    }

    IEnumerator ShowReached(PassStanding pFrom, PassStanding pTo)
    {
        Sounds.Play("Fe_surge_pass_unlock_01");
        yield return Wait.Seconds(0.4f);
        vReachedTier.Value = pTo.Opened.ToString();
        if (Pass.GetGoods(pTo.Opened) is { } tier)
            for (var slot = 0; slot < vReachedItem.Length; slot++)
            {
                vReachedItem[slot].Init(null, tier, pTo.Opened, slot);
                vReachedItem[slot].Wake();
            }
        vReached.Active = true;
        Sounds.Play("Fe_surge_pass_unlock");
        yield return UntilTap(cReached);
        vReached.Active = false;
        Sounds.Play("Fe_surge_pass_unlock_03");
        yield return vRewardList.Travel(pFrom, pTo, Math.Clamp(0.5f + 0.1f * (pTo.Opened - pFrom.Opened), 0.6f, 1.5f));
        Sounds.Play("Fe_surge_pass_unlock_04");
        yield return vRewardList.Shake();
    }

    public void Sample()
    {
        PassScreens.Fill(124, true);
        Init();
    }
}
