/*
 * Supplies the shared start panel with the long drive's shot counts, texts, offers and requests,
 * and draws its two pages, the rings and the table. Init copies the scores and places of the
 * player and his target from GameUserData.main into the tour's LongDriverInfo, from which
 * ShowDistances reads them back. ChangeMenuTab switches the pages and draws the table when its tab
 * is chosen. Attempts from a promotion arrive by the listener and wait in mPlayEventShotCount
 * until ShowShots displays them. Yards and Fill are shared with the result panel.
 */
using Receipt = TeeSurge.PurchaseResultInfo;

namespace TeeSurge;

/// <summary>Before a drive: the rings with their bags, or the season's table around the player.</summary>
public sealed class UILongDriverStart : AttemptStartPanel, IPlayPromotionEventListener
{
    /// <summary>
    /// Below this value of aMaxTour a promotion gives no attempts.
    /// </summary>
    const int cLeastTour = 3;

    int mPlayEventShotCount;

    public TabStrip vTabs = null!;
    public Node vDistances = null!, vRanking = null!, vRing = null!, vBest = null!;
    public ListState vRankers = null!;
    public DriveLeader vLeader = null!;
    public Text vMyRecord = null!, vTarget = null!;
    /// <summary>Attempts that a promotion gives.</summary>
    public Text vPlayEventShotCount = null!;
    /// <summary>Of the rings, the farthest first.</summary>
    public List<Color> vColors = [];

    static GameUserData User => GameUserData.main;
    /// <summary>
    /// Null until the tour has a long drive, so whatever builds on it falls back to null, 0 or an
    /// empty list.
    /// </summary>
    LongDriverInfo? Info => aTour.aLongDriverInfo;

    protected override string aPopupSound => "BE_LongDriver_popup";
    protected override DateTime? aEndDate => Info?.aGMEventLongDriver?.aEndDate;
    protected override int aFreeShot => User.aUserLongDriver?.aFreeShot ?? 0;
    protected override int aPayShot => User.aUserLongDriver?.aPayShot ?? 0;
    protected override int aPlayEventShotCount => mPlayEventShotCount;
    /// <summary>That of the mode page, which is never there at the same time.</summary>
    public string aListenerName => "NewGolfTourSelect";
    public IReadOnlyList<eUSER_GAME_EVENT_TYPE> aListenEventType { get; } = [eUSER_GAME_EVENT_TYPE.LONG_DRIVE];

    public void OnRecvPlayPromotionEvent(UserGameEvent pPlayPromotionEvent, bool pIsExpired)
    {
        // An expired promotion sets the count back to 0, which also takes the extra attempts off
        // the panel.
        mPlayEventShotCount = pIsExpired || User.aMaxTour < cLeastTour ? 0 : pPlayPromotionEvent.count;
        // A hidden panel only keeps the number.
        if (Node.Active) ShowShots();
    }

    protected override void ShowShots()
    {
        base.ShowShots();
        // The label's parent is switched, so what surrounds the number goes with it when there is
        // nothing to add.
        vPlayEventShotCount.Node.Parent!.Active = mPlayEventShotCount > 0;
        vPlayEventShotCount.Value = $"+ {mPlayEventShotCount}";
    }

    protected override string aTimeDoneKey => "BE_LongDriver_TimeDone_Alert";
    protected override string aNeedShotKey => "BE_LongDriver_NeedShotCnt_Alert";
    protected override string aOfferKey => "BE_LongDriver_InApp_Shot_Count";
    /// <summary>
    /// Null, and so no offer, while the season has no row for purchases.
    /// </summary>
    protected override (Deal.Game Game, int Row)? aOffers => Info?.aLongDriverInAppMetaSpec is { } row ? (Deal.Game.LongDrive, row.aID) : null;
    protected override string aGuidePref => "ld_tutorial";
    /// <summary>
    /// The line about the table brings an action that chooses tab 1 first, as the rings and the
    /// table are not shown together.
    /// </summary>
    protected override IReadOnlyList<AttemptGuide.Line> GetGuide() =>
    [
        new(vRing.Parent!, "Attempt_Guide_Rings"), new(vBest, "Attempt_Guide_Next"), new(vRankers.Node, "Attempt_Guide_Table", () => vTabs.Choose(1, true)), new(vBtn01Root.Children[0], "Attempt_Guide_Ready"),
    ];
    protected override IEnumerable<GolfClubSpec.ECLUB_TYPE> aClubs => [GolfClubSpec.ECLUB_TYPE.DRIVER];
    protected override (string, string, string) aHoliday => (GameConfig.get.aChristmas_Event_LongDrive_Opendate, GameConfig.get.aChristmas_Event_LongDrive_Closedate, "event_christmas_tooltip");
    protected override AttemptStartMsg NewStart() => new LongDriverStartMsg();
    protected override HttpPacket AskForShots(HttpClient server) => server.RequestLDEnter();
    protected override HttpPacket Buy(HttpClient server, int row, int type, Receipt receipt) => server.RequestLDBuyCashShot(row, type, receipt);

    /// <summary>Thousandths of a yard, cut and not rounded, so that nobody seems to have reached what he missed.</summary>
    public static float Yards(int pMilli) => MathF.Floor(pMilli / 1000f * 100) / 100;

    /// <summary>After a better place it opens on the distances, after any other drive on the table.</summary>
    public override void Init(bool pReset)
    {
        base.Init(pReset);
        // Promotions are listened to only online and while their watcher exists.
        if (aOnline && GameManager.main is { aGamePlayPromotionEvent: { } watcher } && watcher) watcher.AddListener(this);
        if (Info is not { } info) return;
        var own = User.aGSN;
        // Season, scores and places have to be in the info before ShowDistances below, which takes
        // them from there and not from the user.
        if (User.aLongDriverEventInfo is { } season) info.SetSeason(season.vSeason);
        info.SetMyScore(User.GetLongDriverScore(own));
        info.SetBestScore(User.GetLongDriverBestScore());
        info.SetMyRank(User.GetLongDriverRank(own));
        // Without a golfer to aim at, the target's place and score in the info stay as they were.
        if (User.GetTargetLDRanker(own) is { } target)
        {
            info.SetTargetRank(target.aRank);
            info.SetTargetScore(target.aScore);
        }
        ShowDistances(info);
        // Places get smaller as they get better: from 12 to 9 the difference is 3 and the rings
        // open, from 9 to 9 it is 0 and the table opens. When it isn't a reset, the rings open in
        // either case.
        vTabs.Choose(pReset && User.GetPrevLongDriverRank(own) - User.GetLongDriverRank(own) < 1 ? 1 : 0, true);
    }

    public void ChangeMenuTab(int pTab)
    {
        (vDistances.Active, vRanking.Active) = (pTab == 0, pTab == 1);
        // Drawn anew at each choice of the tab, so the rows follow the rankers as they are then.
        if (pTab == 1) ShowRanking();
    }

    void ShowDistances(LongDriverInfo pInfo)
    {
        var won = User.GetLongDriverRewardState(User.aGSN);
        var distances = pInfo.aLongDriverAssetSpec?.aDistance ?? [];
        // Rings beyond the last colour share it, so vColors needs at least one. The stamps fall
        // from the last ring to the first: of five rings, index 4 has place 0 and index 0 has
        // place 4.
        Rows.Fill(vRing, Enumerable.Range(0, distances.Count), (row, i) => row.Get<RingRow>()!.Init(vColors[Math.Min(i, vColors.Count - 1)], Words.Of((long)Yards(distances[i])), "yd",
            pInfo.aLongDriverRewardSpec?.aItemBox.ElementAtOrDefault(i) ?? 0, won.ElementAtOrDefault(i) > 0, distances.Count - 1 - i));
        // A place below 2 is the lead or no place yet, and both get the text of the first instead
        // of a distance to the target. Otherwise a target of 250,129 and an own score of 249,999
        // are shown as 250.12 and 249.99, and the gap as 0.13.
        int rank = pInfo.GetMyRank(), mine = pInfo.GetMyScore(), target = pInfo.GetTargetScore();
        vMyRecord.Value = Words.Of("DistanceYard", Yards(mine));
        // Whole hundredths, or the difference of two shown numbers would show another.
        vTarget.Value = rank < 2 ? Words.Of("BE_LongDriver_First") : Words.Of("BE_LongDriver_Target", (MathF.Floor(Yards(target) * 100) - MathF.Floor(Yards(mine) * 100)) / 100, pInfo.GetTargetRank());
    }

    void ShowRanking()
    {
        var rankers = User.GetLastRankers();
        vLeader.Init(rankers.FirstOrDefault(), Info?.aLongDriverRewardRankSpec);
        // Set while the rows are filled, so scrolling has to wait until after that. It stays null,
        // and the list where it is, if the player isn't among the rankers.
        Node? mine = null;
        vRankers.Fill(rankers, (row, ranker) =>
        {
            Fill(row, ranker, ranker.aRank);
            row.Child("Bag")!.Get<BagPicture>()!.Init(BagOf(ranker.aRank), ranker.aRank == 1);
            if (ranker.aGSN == User.aGSN) mine = row;
        });
        if (mine) vRankers.ScrollTo(mine);
    }

    /// <summary>The places in front bring one at the season's end.</summary>
    int BagOf(int pRank) => Info?.aLongDriverRewardRankSpec?.aItemBox.ElementAtOrDefault(pRank - 1) ?? 0;

    /// <summary>A row of the season's table.</summary>
    public static void Fill(Node pRow, LDRankerProfile pRanker, int pPlace)
    {
        // The row may carry the GolferRow itself or have it further below, and one of the two must
        // hold, as the result is used without a check.
        var golfer = (pRow.Get<GolferRow>() is { } own && own ? own : pRow.GetBelow<GolferRow>())!;
        golfer.Init(pPlace, pRanker.aNickname ?? "", pRanker.aClanName, Words.Of("DistanceYard", Yards(pRanker.aScore)), pRanker.aGSN == User.aGSN);
        golfer.vFace.Init(pRanker);
        var emblem = golfer.Node.Child("Emblem")!;
        // A clan number of 0 means no clan, and it is asked first so that the emblem's array is
        // read only for members.
        emblem.Active = pRanker.aClanId != 0 && pRanker.aClanEmblem[0] > 0;
        if (emblem.Active) emblem.Get<ClanEmblemIcon>()!.Init(pRanker.aClanEmblem);
    }
}
