/*
 * Shows the user's coins, gems, profile and clan emblem, and refreshes them whenever GameUserData
 * reports a change. Other code reaches the bar through static methods that work on sInst and do
 * nothing while there is no bar. UpdatePrevClickDelegate swaps the golfer for the back arrow and
 * stores what a click on it does; OnClickPrev runs that while the arrow is visible. Winnings are
 * held out of the totals until StartCoinAnim or StartGemAnim releases them and counts them up.
 */
namespace TeeSurge;

/// <summary>The lobby's top bar: golfer, purse, options; on a screen over a page an arrow leads back in place of the golfer.</summary>
public partial class FETopInfo : Component
{
    public static FETopInfo? sInst;
    static FETopInfo() => Loop.Resetting += () => sInst = null;

    public Text vCoin = null!, vGem = null!;
    [Optional] public UITextNumAnim? vTextNumAnim, vGemNumAnim;
    /// <summary>Where coins and gems fly to, and past what.</summary>
    [Optional] public Node? vCoinImgTr, vGemImgTr;
    public Node[] vCoinMiddleTr = [];
    [Optional] public Node? vOptionButton, vAssetFontRedDot;
    [Optional] public BaseButton? vPrevButton;
    [Optional] public CommonUserSlot? vCommonUserSlot;
    [Optional] public ClanEmblemIcon[] vClanEmblem = [];
    [Optional] public UIAnimControl? vCommonUserAnimControl;

    /// <summary>
    /// Stays set after the arrow is hidden, which is why OnClickPrev checks the arrow first.
    /// </summary>
    Action? mClickDelegate;
    /// <summary>
    /// The aGSN whose profile the slot was last filled with; 0 makes the next update fill it again.
    /// </summary>
    long mFaceOf;
    /// <summary>
    /// The state last asked for. It starts as true, so a first request to activate plays nothing.
    /// </summary>
    bool mIsActivedAnimControl = true;

    /// <summary>
    /// Bounds LeaveScreens, which would otherwise loop forever on an arrow that stays after its
    /// click.
    /// </summary>
    const int cMostScreens = 4;

    bool IsBackShown => vPrevButton && vPrevButton.Node.Active;
    /// <summary>An arrow leads back from a screen over the page.</summary>
    public static bool aLeadsBack => sInst && sInst.IsBackShown;

    /// <summary>
    /// The newest bar takes over, and an older one that is destroyed later does not clear it.
    /// </summary>
    protected override void WhenCreated() => sInst = this;

    protected override void WhenStarted() => Follow(GameUserData.Changed, UpdateTopInfo);

    protected override void WhenDestroyed()
    {
        if (ReferenceEquals(sInst, this)) sInst = null;
    }

    public static void UpdateUserInfo()
    {
        if (sInst) sInst.UpdateTopInfo();
    }

    /// <summary>The golfer looks different now.</summary>
    public static void ShowFace()
    {
        if (!sInst) return;
        // Without this, UpdateTopInfo would find the same player and skip the slot.
        sInst.mFaceOf = 0;
        sInst.UpdateTopInfo();
    }

    public static void SetPlayerProfile()
    {
        if (sInst) sInst.vCommonUserSlot.Show(true);
    }

    /// <summary>None brings the golfer back.</summary>
    public static void UpdatePrevClickDelegate(Action? pClickDelegate)
    {
        if (!sInst) return;
        sInst.SetActiveUserInfo(pClickDelegate == null);
        sInst.vPrevButton.Show(pClickDelegate != null);
        if (pClickDelegate != null) sInst.mClickDelegate = pClickDelegate;
        // Comes after the arrow is switched, because the emblem depends on whether the arrow
        // shows.
        sInst.ShowClanEmblem();
    }

    public static void ForceClickPrev()
    {
        if (sInst) sInst.OnClickPrev();
    }

    /// <summary>Leaves one screen after the other, down to the page below them.</summary>
    public static void LeaveScreens()
    {
        for (var left = cMostScreens; left > 0 && aLeadsBack; left--) ForceClickPrev();
    }

    void ShowClanEmblem()
    {
        // A missing profile or an empty history counts as no championship. Under a back arrow the
        // emblems stay hidden.
        if (!IsBackShown) SetClanEmblem(GameUserData.main.aProfile?.aChampsHistory is { Count: > 0 });
        else foreach (var place in vClanEmblem) place.Show(false);
    }

    public static void SetClanEmblem(bool pChamsHistory)
    {
        if (!sInst) return;
        // Hidden first, so that a player without a clan is left with none.
        foreach (var place in sInst.vClanEmblem) place.Show(false);
        if (GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData is not { } clan || sInst.vClanEmblem.Length == 0) return;
        foreach (var place in sInst.vClanEmblem)
            if (place) place.Init(clan.mArrEmblem);
        // With past championships the last place is used, otherwise the first; with a single place
        // both are the same.
        sInst.vClanEmblem[pChamsHistory ? ^1 : 0].Show(true);
    }

    /// <summary>The gems' counter jumps to its end.</summary>
    public static void ForceStop()
    {
        if (sInst && sInst.vGemNumAnim) sInst.vGemNumAnim.ForceStop();
    }

    /// <summary>Winnings that still have to fly in don't count yet.</summary>
    public void UpdateTopInfo()
    {
        var user = GameUserData.main;
        // With 500 coins of which 120 have yet to fly in, 380 is shown.
        ShowTotal(vCoin, vTextNumAnim, user.aTotalCoins - user.aTempCoin);
        ShowTotal(vGem, vGemNumAnim, user.aTotalGems - user.aTempGem);
        ShowClanEmblem();
        // The slot is filled again just when the player differs from the one it shows, though this
        // runs at each change of the data.
        if (!vCommonUserSlot || user.aProfile is not { } own || mFaceOf == user.aGSN) return;
        mFaceOf = user.aGSN;
        vCommonUserSlot.Init(own, false);
    }

    /// <summary>A running count goes on, unless something was paid meanwhile: it would end at too much.</summary>
    static void ShowTotal(Text pText, UITextNumAnim? pCounter, long pTotal)
    {
        if (pCounter && pCounter.aIsAnim)
        {
            // For a count that runs to 500, a total of 500 or more leaves it running, while 450
            // stops it. The text is written after the stop, so that the right total stands last.
            if (pTotal >= pCounter.aEndVal) return;
            pCounter.ForceStop();
        }
        pText.Value = Words.Of(pTotal);
    }

    public void StartCoinAnim(long pAddCoin, float pDefaultWaitTime)
    {
        // The winnings are released first, so that an update during the count compares against the
        // full total and does not take it for a payment.
        GameUserData.main.ResetTempCoin();
        Count(vCoin, vTextNumAnim, GameUserData.main.aTotalCoins, pAddCoin, pDefaultWaitTime);
    }

    public void StartGemAnim(long pAddValue, float pDefaultWaitTime)
    {
        GameUserData.main.ResetTempGem();
        Count(vGem, vGemNumAnim, GameUserData.main.aTotalGems, pAddValue, pDefaultWaitTime);
    }

    static void Count(Text pText, UITextNumAnim? pCounter, long pTotal, long pAdded, float pWait)
    {
        // With a total of 500 and 120 added, the text starts at 380 and the counter gets the 120
        // to add. Without a counter the text goes straight to 500.
        pText.Value = Words.Of(pCounter ? pTotal - pAdded : pTotal);
        if (pCounter) pCounter.SetAnimate(false, pAdded, pWaitTime: pWait);
    }

    public void SetActiveOption(bool pActive) => vOptionButton.Show(pActive);
    public void SetAssetFontRedDot(bool pActive) => vAssetFontRedDot.Show(pActive);

    public void SetActiveUserInfo(bool pActive)
    {
        vCommonUserSlot.Show(pActive);
        // The control is optional here, while calling the method below without one logs an error.
        if (vCommonUserAnimControl) PlayCommonUserAnimControl(pActive);
    }

    public void PlayCommonUserAnimControl(bool pActive)
    {
        if (!vCommonUserAnimControl)
        {
            Logger.LogError("vCommonUserAnimControl is Null!");
            return;
        }
        // Deactivating plays at each call, activating just after a deactivation.
        if (!pActive) vCommonUserAnimControl.DeactivateAnim();
        else if (!mIsActivedAnimControl) vCommonUserAnimControl.ActivateAnim();
        mIsActivedAnimControl = pActive;
    }

    /// <summary>An older screen's way back counts only while its arrow is there.</summary>
    public void OnClickPrev()
    {
        if (IsBackShown) mClickDelegate?.Invoke();
    }

    public void OnClickOption()
    {
        if (GolfFront.sMain is { } front && front) front.OnClickOptionButton();
        else Logger.LogError("lGolfFront is NULL!");
    }

    public void OnClickShopCoin() => ToShop(EMainMenuEnableType.EShopMenuCoins);

    public void OnClickShopGem()
    {
        // In Japanese the gem button opens the popup of the player's gems instead of the shop,
        // after the screens over the page have been left.
        if (LocalizingTable.get.aLanguage != LocalizingLanguage.Japanese)
        {
            ToShop(EMainMenuEnableType.EShopMenuGems);
            return;
        }
        RemindAgain();
        LeaveScreens();
        FrontPopupMgr.ShowUserGems();
    }

    static void RemindAgain()
    {
        // Forgets when the account notice was last opened, for this one connection server.
        if (GameNetworkManager.sMain is { vConnectionServer: ConnectionServer.DQ }) AccountBindNoticeMgr.instance.ClearLastOpenTime();
    }

    static void ToShop(EMainMenuEnableType pSection)
    {
        RemindAgain();
        // Without a lobby front no shop opens, but the notice's time has been cleared already.
        if (GolfFront.sMain is { } front && front) front.StartMenu(EMainMenu.EShop, pSection, EMainMenuJumpType.ENone, false, 0);
    }
}
