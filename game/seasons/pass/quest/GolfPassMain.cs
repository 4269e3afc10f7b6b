using System.Collections;

namespace TeeSurge;

/// <summary>The page of the quest pass, the kind of season before the tiers: gifts for points, and the day's quests that bring some.</summary>
public sealed class GolfPassMain : Component
{
    const int cStarLayer = 16;
    const float cRow = 260, cNextLock = 0.06f;
    const string cScrolled = "PassFirstScrolling", cKnowsPoints = "HowToGetPassPointBtn";

    public UIAnimControl vUIAnimControl = null!;
    public Text vMyPassPoint = null!;
    public UITextNumAnim vMyPassPointNumAnim = null!;
    public ClipPlayer vMyPointAnim = null!;
    public Countdown vRemainPassTime = null!, vRemainQuestTime = null!;
    public PassDailyQuestItem vLoginQuest = null!, vGolfBagQuest = null!, vTryHarder = null!;
    public ListState vPassRewardList = null!;
    /// <summary>In the heads of both passes.</summary>
    public Node[] vColumnHeld = [], vColumnLocked = [];
    public Text[] vColumnName = [], vColumnPrice = [];
    /// <summary>Where points fly, a mark while the player doesn't know what brings them, and a note that gifts need fewer.</summary>
    public Node vTransPointEffect = null!, vPassPointPopupAlert = null!, vDiscountPointMsg = null!;
    /// <summary>After a claim: what a pass would add, under its head.</summary>
    public UITooltip vPass1Msg = null!;
    /// <summary>Lies over the page while it scrolls by itself.</summary>
    public Node vNoClickArea = null!;
    public GolfPassTutorial aGolfPassTutorial = null!;
    public float vScrollingEffectWaitTime = 0.9f, vScrollingTargetTime = 1, vWaitTextAnim = 1.4f;

    Routine? mScrolling;

    static GolfPassMgr Pass => GolfPassMgr.main;

    static bool IsHeld(int pPass) => pPass == 1 ? Pass.IsActivePass1() : Pass.IsActivePass2();
    IEnumerable<GolfPassList> List => vPassRewardList.vRows.Children.Where(row => row.Active).Select(row => row.Get<GolfPassList>()!);

    /// <param name="pShortcut">1 or 2 opens the purchase of that pass.</param>
    public void Init(int pShortcut)
    {
        Node.Active = true;
        vUIAnimControl.ActivateAnim();
        UpdateInfo();
        vPass1Msg.Node.Active = vNoClickArea.Active = false;
        aGolfPassTutorial.Begin();
        mScrolling = Run(OnFirstScroll());
        if (pShortcut is 1 or 2) Offer(pShortcut);
    }

    public void Deinit()
    {
        StopAll();
        aGolfPassTutorial.End();
        vUIAnimControl.DeactivateAnim();
    }

    public void UpdateInfo()
    {
        vMyPassPointNumAnim.ForceStop();
        vMyPassPoint.Value = Words.Of(Pass.GetMyPoint());
        vRemainPassTime.Begin(Pass.GetPassEndTime());
        vRemainQuestTime.Begin(Pass.GetDailyQuestEndTime());
        vPassPointPopupAlert.Active = !SeenOnce.Is(cKnowsPoints);
        vDiscountPointMsg.Active = Pass.GetRewardByIdx(0, 0) is { } first && first.aOriginPoint != first.aPoint;
        var (login, bag) = (vLoginQuest.InitLogin(this, Pass.aPassDailyQuest?.aDailyPoint ?? 0), vGolfBagQuest.InitGolfBag(this));
        vTryHarder.InitTryHarder(login || bag);
        for (var i = 0; i < vColumnHeld.Length; i++)
        {
            (vColumnHeld[i].Active, vColumnLocked[i].Active) = (IsHeld(i + 1), !IsHeld(i + 1));
            foreach (var name in (Text[])[vColumnName[i], vColumnName[i + vColumnHeld.Length]]) name.Value = Words.Of("Pass_Common_Pass_" + (i + 1));
            vColumnPrice[i].Value = PassSpecTable.get.GetSpec(i + 1)?.GetPrice() ?? "";
        }
        vPassRewardList.Fill(Enumerable.Range(0, Pass.GetRewardCount()).ToList(), (row, index) => row.Get<GolfPassList>()!.Init(this, index));
    }

    /// <summary>To the first gift that wasn't taken. Once a day it begins above, where a great one shines.</summary>
    IEnumerator OnFirstScroll()
    {
        // The rows have their places only once the canvas has laid them out.
        yield return null;
        Canvas.RebuildNow();
        var (content, view) = (vPassRewardList.vRows.Rect!, vPassRewardList.vRows.Parent!.Rect!);
        var target = Math.Clamp(cRow * (Enumerable.Range(0, 3).Min(Pass.GetIdxByItemGet) - 1), 0, Math.Max(0, content.Whole.Y - view.Whole.Y));
        var great = List.Take(1).Select(row => row.vRewards[^1]).FirstOrDefault(gift => gift.aIsRewardLineEffect);
        var isShown = great && !SeenToday.Is(cScrolled);
        SeenToday.Mark(cScrolled);
        if (!isShown)
        {
            content.Position = content.Position with { Y = target };
            yield break;
        }
        content.Position = content.Position with { Y = 0 };
        while (!aGolfPassTutorial.aIsTutorialEnd) yield return null;
        vNoClickArea.Active = true;
        great!.ActiveFirstEffect();
        yield return Wait.Seconds(vScrollingEffectWaitTime);
        for (var time = 0f; time < vScrollingTargetTime; time += Clock.Delta)
        {
            var part = time / vScrollingTargetTime;
            content.Position = content.Position with { Y = target * part * part * (3 - 2 * part) };
            yield return null;
        }
        content.Position = content.Position with { Y = target };
        vNoClickArea.Active = false;
    }

    /// <summary>The list stays where it is.</summary>
    public void OnClickCancelFirstEffect()
    {
        Stop(mScrolling);
        vNoClickArea.Active = false;
    }

    /// <summary>A quest's points fly to the others, which count up.</summary>
    public void TakePoints(int pPoints, Node pFrom)
    {
        UpdateInfo();
        vMyPassPoint.Value = Words.Of(Pass.GetMyPoint() - pPoints);
        vMyPassPointNumAnim.SetAnimate(false, pPoints, pWaitTime: vWaitTextAnim, pAction: vMyPointAnim.Play);
        if (RewardEffectMgr.instance is { } effects && effects) effects.ShowRewardEffectNew(pPoints, cStarLayer, REWARD_TYPE.PASS_POINT, REWARD_EFFECT_SETUP.MAIN_MENU, [pFrom], [pFrom], vTransPointEffect, Node);
    }

    /// <summary>Points out the gifts that a pass would open at once.</summary>
    public void ActivePassAction()
    {
        if (!IsHeld(1) || !IsHeld(2))
        {
            var pass = IsHeld(1) ? 2 : 1;
            vPass1Msg.vText!.Value = Words.Of("Pass_Buy_Tooltip", Words.Of("Pass_Common_Pass_" + pass));
            vPass1Msg.Node.Position = vPass1Msg.Node.Position with { X = vColumnLocked[pass - 1].Position.X };
            vPass1Msg.Node.Active = true;
        }
        foreach (var row in List) row.SetPassLine();
    }

    public void OnClickPass1Popup() => Offer(1);
    public void OnClickPass2Popup() => Offer(2);
    public void Offer(int pPass) => FrontPopupMgr.ShowPassPurchasePopup(false)?.Init(pPass, () =>
    {
        if (this && IsLive) Run(PassPurchaseEffect(pPass));
    });

    /// <summary>The locks of a line spring open, one row after the other.</summary>
    IEnumerator PassPurchaseEffect(int pPass)
    {
        UpdateInfo();
        foreach (var row in List.ToList())
        {
            if (!row.vRewards[pPass].PassPurchaseEffect()) yield break;
            yield return Wait.Seconds(cNextLock);
        }
    }

    public void OnClickQuestPointPopup()
    {
        SeenOnce.Mark(cKnowsPoints);
        vPassPointPopupAlert.Active = false;
        FrontPopupMgr.ShowPassPointPopup();
    }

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
        var (points, before) = (Pass.GetMyPoint(), Pass.GetRewardByIdx(0, pIdx - 1)?.aPoint ?? 0);
        vRequirePoint.Value = Words.Of(goods.aPoint);
        vRequireOriginPoint.Node.Active = goods.aOriginPoint != goods.aPoint;
        vRequireOriginPoint.Value = Words.Of(goods.aOriginPoint);
        var isReached = points >= goods.aPoint;
        vPlate.Sprite = Assets.Load<Sprite>(isReached ? "tier_plate_gold" : points >= before ? "tier_plate_sky" : "tier_plate_night");
        vSlider.Node.Active = !isReached && points >= before;
        vSlider.Value = Math.Clamp((points - before) / (float)Math.Max(1, goods.aPoint - before), 0, 1);
        for (var line = 0; line < vRewards.Length; line++) vRewards[line].Init(pPassMain, Pass.GetRewardByIdx(line, pIdx), points >= before);
    }

    /// <summary>Shows what passes that aren't held would open here.</summary>
    public void SetPassLine()
    {
        foreach (var reward in vRewards) reward.ActivePassLine();
    }
}
