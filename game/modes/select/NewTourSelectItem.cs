/*
 * Shows one tour on a card and takes the player from the button to a match. Init stores the tour
 * and fills the card, ending with SetLock, which decides through ShowButton whether the button,
 * the download gauge or neither is seen. A tap on the button checks the fee, fetches the course
 * where needed, checks the fee again and then calls Enter, which a subclass may replace. EachFrame
 * keeps the button in step with a running download. Init has to run before anything else, as the
 * other methods read mTour.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The card of a tour: what it asks and pays, how far the golfer has come in it, and the button into a match.</summary>
public class NewTourSelectItem : Component
{
    const int cFirstLoadedTour = 3, cCanTake = 1, cTaken = 2;
    const float cStaysGrey = 0.3f, cColours = 0.8f;

    public Image vFrame = null!, vRibbon = null!, vTourImg = null!, vSliderGauge = null!, vWayGauge = null!, vBag = null!;
    public Text vTourName = null!, vTour = null!, vWind = null!, vTee = null!, vSliderText = null!, vWinTrophy = null!, vLoseTrophy = null!;
    public Text vPrize = null!, vOldPrize = null!, vFee = null!, vOldFee = null!, vNeedTrophy = null!, vWayText = null!;
    public Node vButton = null!, vNeedTrophyObj = null!, vRewardReady = null!, vRewardTaken = null!, vUnlock = null!;
    /// <summary>Of the bag for all trophies.</summary>
    public NewUIButton vClickArea = null!;
    public TourEventInfo vTourEventInfo = null!;
    public DownloadMapGauge vDownloadGauge = null!;
    public Node vDownload = null!;
    /// <summary>Of the frames, by tour.</summary>
    public List<Color> vTourColorsLine = [];

    ModeSelectTour? mModeSelectTour;
    protected GolfTourSpec mTour = null!;

    static GameUserData User => GameUserData.main;

    public int aTour => mTour.aTour;
    public bool aIsLocked { get; private set; }

    public void Init(ModeSelectTour? owner, GolfTourSpec tour)
    {
        (mModeSelectTour, mTour) = (owner, tour);
        // Tours count from 1 and the list from 0. A tour beyond the list, or a colour with zero
        // alpha, leaves frame and ribbon as they are.
        if (vTourColorsLine.ElementAtOrDefault(tour.aTour - 1) is { A: > 0 } color) vFrame.Color = vRibbon.Color = color;
        vTourName.Value = Words.Of(tour.aTourName);
        vTour.Value = Words.Of("GolfBags_Club_TourLock", tour.aTour);
        if (Assets.Load<Sprite>(tour.aTitleImgName) is { } picture) vTourImg.Sprite = picture;
        vWind.Value = $"{tour.aRuleWindMin}-{tour.aRuleWindMax}";
        vTee.Value = Words.Of("TourSelect_TeePosition_" + NewTourRulePopup.Tee(tour));
        var trophies = User.aUserTourDic.GetValueOrDefault(tour.aTour);
        // The last win brings only what is left, and a full tour has none.
        var left = tour.GetTrophies(trophies, true) - trophies;
        vWinTrophy.Value = left > 0 ? Words.Of("TourSelect_Win", left) : Words.Of("MatchResult_Max");
        vLoseTrophy.Value = Words.Of("TourSelect_Lose", tour.aLosingTrophy);
        vSliderText.Value = $"{Words.Of(trophies)} / {Words.Of(tour.aMaxTrophy)}";
        ShowGauge(vSliderGauge, trophies, tour.aMaxTrophy);
        var all = User.GetTotalTrophyCount();
        vNeedTrophy.Value = Words.Of("TourSelect_NeedTrophy", Words.Of(Math.Max(0, tour.aTourOpenTrophy - all)));
        vWayText.Value = $"{Words.Of(all)} / {Words.Of(tour.aTourOpenTrophy)}";
        ShowGauge(vWayGauge, all, tour.aTourOpenTrophy);
        if (GolfBoxSpecTable.get.GetSpec(tour.aTrophyReward)?.GetSpriteName() is { } bag) vBag.Sprite = Assets.Load<Sprite>(bag);
        vUnlock.Active = false;
        vDownloadGauge.SetActiveObj(false);
        ShowReward();
        ShowPrice();
        SetLock(!User.IsTourOpen(tour));
    }

    /// <summary>
    /// With nothing gained the gauge is hidden. Otherwise 30 of 120 gives a share of 0.25, and a
    /// most of zero gives a full share instead of a division by zero.
    /// </summary>
    static void ShowGauge(Image gauge, int has, int most)
    {
        gauge.Node.Active = has > 0;
        gauge.ShowShare(most > 0 ? (float)has / most : 1);
    }

    /// <summary>
    /// Lock state, grey picture and button change together here. aIsLocked is set first because
    /// ShowButton reads it.
    /// </summary>
    public void SetLock(bool locked)
    {
        aIsLocked = locked;
        vNeedTrophyObj.Active = locked;
        vTourImg.Material = locked ? Assets.Load<Material>("ui/gray") : null;
        ShowButton();
    }

    public void PlayUnLockAnim()
    {
        Sounds.Play("FE_efx_unlock_tour");
        vUnlock.Active = true;
        // SetLock takes the material off the picture, so it has to come before Colour puts its own
        // grey one on.
        SetLock(false);
        Run(Colour());
    }

    /// <summary>A newly opened tour comes out of the grey.</summary>
    IEnumerator Colour()
    {
        // The fade works on a new material, so the one that SetLock loads for locked cards keeps
        // its full grey.
        Material grey = new(Assets.Load<Material>("ui/gray")!);
        vTourImg.Material = grey;
        yield return Wait.Seconds(cStaysGrey);
        for (var left = 1f; left > 0; left -= Clock.Delta / cColours)
        {
            // Squaring makes the grey go quickly at first and slowly at the end: halfway through
            // the 0.8 seconds only 0.25 of it is left.
            MaterialScriptableObj.SetDesaturateValue(grey, left * left);
            yield return null;
        }
        // If the card was locked again during the fade, the material stays, or a locked tour would
        // show in colour.
        if (!aIsLocked) vTourImg.Material = null;
    }

    /// <summary>As it is this moment: promotions come and go.</summary>
    public void ShowPrice()
    {
        var (fee, prize, promotion) = User.GetTourPrice(mTour);
        vFee.Value = Words.Of(fee);
        vPrize.Value = Words.Of(prize);
        ShowOld(vOldFee, mTour.aEntryFee, fee);
        ShowOld(vOldPrize, mTour.aPrize, prize);
        vTourEventInfo.Show(promotion != null);
        if (promotion == null) return;
        var what = Words.Of(promotion.event_type == eUSER_GAME_EVENT_TYPE.TOUR_FEE ? "Promotion_Tour_Fee" : "Promotion_Tour_Reward", promotion.value);
        // A max_count of 10 with a count of 3 reads 7/10. Promotions with no max_count show no
        // such pair.
        if (promotion.max_count > 0) what += $"  {promotion.max_count - promotion.count}/{promotion.max_count}";
        vTourEventInfo.Init(what, StringBuilderUtil.get.GetTimeLeft(promotion.end_date - TimeUtil.UtcNow));
    }

    /// <summary>
    /// The old amount is seen only while a promotion makes it differ from the present one.
    /// </summary>
    static void ShowOld(Text text, int old, int now)
    {
        text.Node.Active = old != now;
        text.Value = Words.Of(old);
    }

    protected override void EachFrame()
    {
        // Tours below 3 are entered without a download, so no gauge is followed for them. For the
        // others ShowButton runs only when the answer of Follow differs from what the download
        // node shows.
        if (mTour.aTour >= cFirstLoadedTour && vDownloadGauge.Follow(NewAssetBundleMgr.ChannelType.Tour, mTour.aTour) != vDownload.Active) ShowButton();
    }

    /// <summary>
    /// A locked card shows neither node; an open one shows the gauge while its root is active and
    /// the button otherwise, never both.
    /// </summary>
    void ShowButton()
    {
        vDownload.Active = !aIsLocked && vDownloadGauge.vRoot.Active;
        vButton.Active = !aIsLocked && !vDownload.Active;
    }

    public void OnClickEnterMatch()
    {
        if (aIsLocked || !CanPay(Pay.TellLowFee)) return;
        // The first two tours go straight on. From tour 3 on, the same method runs as the callback
        // of the download, and the owner is told through a second callback if it still exists.
        if (mTour.aTour < cFirstLoadedTour) DownloadCompleteAction();
        else NewAssetBundleMgr.instance.Download(new(NewAssetBundleMgr.ChannelType.Tour, mTour.aTour) 
        {
            mDownloadCompleteCallback = DownloadCompleteAction,
            mDownloadCompleteActionCallback = () => { if (mModeSelectTour) mModeSelectTour.DownloadCompleteAction(); },
        });
    }

    /// <summary>
    /// The fee is asked for anew at each call, so a promotion that began or ended since the card
    /// was filled counts. The caller chooses how a shortage is told.
    /// </summary>
    bool CanPay(Action<long> pTellLow)
    {
        var fee = User.GetTourPrice(mTour).Fee;
        if (User.aTotalCoins >= fee) return true;
        pTellLow(fee);
        return false;
    }

    /// <summary>The course is there. Coins may have gone meanwhile.</summary>
    void DownloadCompleteAction()
    {
        // A download can outlast the card, so the card itself is tested before its fields are
        // used.
        if (this && CanPay(fee => Pay.TellLow(GameUserData.PAY_TYPE.COIN, fee))) Enter();
    }

    protected virtual void Enter()
    {
        if (mModeSelectTour) mModeSelectTour.OnClickEnterMatching(mTour.aTour);
    }

    void ShowReward()
    {
        // A tour without an entry reads as 0: neither mark is shown, yet the bag can still be
        // tapped to see what is in it.
        var state = User.aUserTourTrophyReward.GetValueOrDefault(mTour.aTour);
        vRewardReady.Active = state == cCanTake;
        vRewardTaken.Active = state == cTaken;
        vClickArea.Enabled = state != cTaken;
    }

    /// <summary>The bag for all trophies of the tour: it opens, or shows what is in it.</summary>
    public void RequestReward()
    {
        if (GolfBoxSpecTable.get.GetSpec(mTour.aTrophyReward) is not { } box) return;
        // The ready mark set by ShowReward doubles as the state here. ShowReward is handed to Take
        // so that the marks can be worked out again from the user's data.
        if (vRewardReady.Active) Run(TourTrophyReward.Take(this, mTour.aTour, box, ShowReward));
        else FrontPopupMgr.ShowBoxInfoNobtnPopup(mTour.aTrophyReward, box.GetBoxName(), false, null);
    }

    public void OnClickTourRule() => FrontPopupMgr.ShowTourRulePopup(mTour);
}
