/*
 * Fills the quest pass page from GolfPassMgr.main. Init shows the page, has UpdateInfo draw it,
 * scrolls to a row and may open a purchase; UpdateInfo runs again when the purchase popup calls
 * back. It makes one GolfPassList row for each reward, and the row passes the goods of each line
 * on to its gift items.
 */
namespace TeeSurge;

/// <summary>The page of the quest pass, the kind of season before the tiers: gifts for points, and the day's quests that bring some.</summary>
public sealed class GolfPassMain : Component
{
    public UIAnimControl vUIAnimControl = null!;
    public Text vMyPassPoint = null!;
    public Countdown vRemainPassTime = null!, vRemainQuestTime = null!;
    public PassDailyQuestItem vLoginQuest = null!, vGolfBagQuest = null!, vTryHarder = null!;
    public ListState vPassRewardList = null!;
    /// <summary>In the heads of both passes.</summary>
    public Node[] vColumnHeld = [], vColumnLocked = [];
    public Text[] vColumnName = [], vColumnPrice = [];

    static GolfPassMgr Pass => GolfPassMgr.main;

    /// <param name="pShortcut">1 or 2 opens the purchase of that pass.</param>
    public void Init(int pShortcut)
    {
        Node.Active = true;
        vUIAnimControl.ActivateAnim();
        UpdateInfo();
        // The lowest row of the three lines wins: 4, 2 and 7 scroll to row 2. A single line at 0
        // or below leaves the list unscrolled. UpdateInfo has to run first, as it fills the rows
        // that are read here.
        var next = Math.Max(0, Enumerable.Range(0, 3).Min(Pass.GetIdxByItemGet));
        if (next > 0) vPassRewardList.ScrollTo(vPassRewardList.vRows.Children[next]);
        if (pShortcut is 1 or 2) Offer(pShortcut);
    }

    public void UpdateInfo()
    {
        vMyPassPoint.Value = Words.Of(Pass.GetMyPoint());
        vRemainPassTime.Begin(Pass.GetPassEndTime());
        vRemainQuestTime.Begin(Pass.GetDailyQuestEndTime());
        // Both calls are made before their results are joined; written straight into the || below,
        // a true from the first would skip the setup of the second.
        var (login, bag) = (vLoginQuest.InitLogin(this, Pass.aPassDailyQuest?.aDailyPoint ?? 0), vGolfBagQuest.InitGolfBag(this));
        vTryHarder.InitTryHarder(login || bag);
        bool[] held = [Pass.IsActivePass1(), Pass.IsActivePass2()];
        for (var i = 0; i < held.Length; i++)
        {
            (vColumnHeld[i].Active, vColumnLocked[i].Active) = (held[i], !held[i]);
            // The names are held twice, one set after the other: with two passes, pass 1 fills
            // places 0 and 2, pass 2 places 1 and 3.
            foreach (var name in (Text[])[vColumnName[i], vColumnName[i + held.Length]]) name.Value = Words.Of("Pass_Common_Pass_" + (i + 1));
            vColumnPrice[i].Value = PassSpecTable.get.GetSpec(i + 1)?.GetPrice() ?? "";
        }
        vPassRewardList.Fill(Enumerable.Range(0, Pass.GetRewardCount()).ToList(), (row, index) => row.Get<GolfPassList>()!.Init(this, index));
    }

    public void OnClickPass1Popup() => Offer(1);
    public void OnClickPass2Popup() => Offer(2);
    public void Offer(int pPass) => FrontPopupMgr.ShowPassPurchasePopup(false)?.Init(pPass, () =>
    {
        // The page may be gone by the time the popup calls back.
        if (this) UpdateInfo();
    });

    public void OnClickQuestPointPopup() => FrontPopupMgr.ShowPassPointPopup();

    public void Sample()
    {
        PassScreens.FillQuests();
        Init(0);
    }
}

/// <summary>A row: how many points it needs, and its three gifts.</summary>
public sealed class GolfPassList : Component
{
    public Text vRequirePoint = null!, vRequireOriginPoint = null!;
    public Image vPlate = null!;
    public Slider vSlider = null!;
    public GolfPassItem[] vRewards = [];

    static GolfPassMgr Pass => GolfPassMgr.main;

    public void Init(GolfPassMain pPassMain, int pIdx)
    {
        if (Pass.GetRewardByIdx(0, pIdx) is not { } goods) return;
        // The first row has no row before it, so its span starts at 0 points.
        var (points, before) = (Pass.GetMyPoint(), Pass.GetRewardByIdx(0, pIdx - 1)?.aPoint ?? 0);
        vRequirePoint.Value = Words.Of(goods.aPoint);
        vRequireOriginPoint.Node.Active = goods.aOriginPoint != goods.aPoint;
        vRequireOriginPoint.Value = Words.Of(goods.aOriginPoint);
        var isReached = points >= goods.aPoint;
        // Gold is reached, sky is the row being worked on, and night lies further ahead; only the
        // sky row shows the slider.
        vPlate.Sprite = Assets.Load<Sprite>(isReached ? "tier_plate_gold" : points >= before ? "tier_plate_sky" : "tier_plate_night");
        vSlider.Node.Active = !isReached && points >= before;
        // The share of the way from the row before: with 100 there, 150 here and 120 points it is
        // 0.4. Math.Max guards against two rows that need the same points.
        vSlider.Value = Math.Clamp((points - before) / (float)Math.Max(1, goods.aPoint - before), 0, 1);
        for (var line = 0; line < vRewards.Length; line++) vRewards[line].Init(pPassMain, Pass.GetRewardByIdx(line, pIdx), points >= before);
    }
}
