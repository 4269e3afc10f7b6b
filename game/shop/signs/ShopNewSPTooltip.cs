/*
 * Chooses one reason to visit the shop and shows it in a bubble while the player is on the Play
 * page. EachFrame waits out a delay, asks Choose for the reason, and Show fills and activates the
 * bubble. What was announced is noted in the account's preferences as a day or hour number, which
 * Choose compares with the present one. UIShopTooltip then counts its own life and hides itself,
 * and its static list keeps two bubbles from standing together.
 */
namespace TeeSurge;

/// <summary>Points at the shop when a visit is worth it: a hot offer, new specials, a gift.</summary>
public sealed class ShopNewSPTooltip : Component
{
    public enum eShopTooltipType { None, NewSP, FreeBag, FreeGem, HotOffer }

    const string cSeenSpecials = "KvSPTooltip", cSeenGems = "KvSPFreeGemTooltip";
    const float cFirstCheck = 60;

    public UIShopTooltip uITooltip = null!;
    public Image vIcon = null!;
    public Countdown vTime = null!;

    /// <summary>
    /// Seconds until the next look; they run down only while IsHere holds and no reason has been
    /// chosen.
    /// </summary>
    float _remaincheckTime = 1;
    /// <summary>
    /// Keeps its value after the bubble has gone, which stops further looks until ShowShopTooltip
    /// sets it back to None, and tells OnClickTooltip where to lead.
    /// </summary>
    eShopTooltipType _curTooltip;

    static GameUserData User => GameUserData.main;

    protected override void WhenStarted()
    {
        uITooltip.Node.Active = false;
        (_remaincheckTime, _curTooltip) = (cFirstCheck, eShopTooltipType.None);
    }

    /// <summary>Looks again at once.</summary>
    public void ShowShopTooltip() => (_remaincheckTime, _curTooltip) = (0, eShopTooltipType.None);

    /// <summary>The player looks at the Play page, and nothing lies over it.</summary>
    internal static bool IsHere => GolfFront.GetInstance() is { vStartMenuBlocked: false, vPlayMenuBlocked: false } front && front.GetNowMenu() == EMainMenu.EPlay && !GolfFront.isPlaySubActive()
        && !TutorialHooks.IsAny && !TrainingTutorialManager.instance.mIsTutorialOn && !FrontPopupMgr.aIsOpen;

    protected override void EachFrame()
    {
        if (!IsHere)
        {
            if (uITooltip.Node.Active) uITooltip.HideTooltip();
            return;
        }
        // The order matters: time is only taken off while nothing is chosen. Once it is below zero
        // it stays there, so a bubble in the way or an answer of None just means another try in
        // the next frame.
        if (_curTooltip != eShopTooltipType.None || (_remaincheckTime -= Clock.Delta) >= 0 || !uITooltip.aHasPlace) return;
        _curTooltip = Choose(User.aShopData, TimeUtil.ServerUtcNow);
        if (_curTooltip != eShopTooltipType.None) Show();
    }

    /// <summary>
    /// The first match wins: a hot offer, then specials not yet seen today, then a free bag, then
    /// free gems not yet seen this hour.
    /// </summary>
    internal static eShopTooltipType Choose(ShopData shop, DateTime now)
    {
        if (shop.aShopSpecialHotData?.GetValidHotOffer() != null) return eShopTooltipType.HotOffer;
        if (Seen(cSeenSpecials) != Day(now)) return eShopTooltipType.NewSP;
        if (shop.aShopSPData?.IsThereFree() == true) return eShopTooltipType.FreeBag;
        return shop.aShopSPData?.IsThereFreeGem() == true && Seen(cSeenGems) != Hour(now) ? eShopTooltipType.FreeGem : eShopTooltipType.None;
    }

    // The specials change at midnight by the server's clock, wherever the player lives.
    static int Day(DateTime now) => (int)(now - DateTime.UnixEpoch).TotalDays;
    /// <summary>
    /// Whole hours since 1970, so 03:30 on 2 January 1970 gives 27 and the number changes on the
    /// full hour.
    /// </summary>
    static int Hour(DateTime now) => (int)(now - DateTime.UnixEpoch).TotalHours;
    static int Seen(string key) => GolfPlayerPref.aAccount?.GetInt(key) ?? 0;

    void Show()
    {
        var (shop, now) = (User.aShopData, TimeUtil.ServerUtcNow);
        // Stops a countdown left from an earlier hot offer, since the other kinds do not start
        // one.
        vTime.End();
        vTime.Enabled = _curTooltip == eShopTooltipType.HotOffer;
        switch (_curTooltip)
        {
            case eShopTooltipType.NewSP:
                Say("gem", Words.Of("Lobby_InstanceMsg_ShopSpecial_01"));
                // Noted only now that it is shown; Choose then passes over the specials until the
                // day number changes.
                GolfPlayerPref.aAccount?.Set(cSeenSpecials, Day(now));
                break;
            case eShopTooltipType.FreeBag when shop.aShopSPData?.GetShopSP(0)?.aDeal is { } gift: Say(ShopGoods.Picture(gift), Words.Of("Lobby_InstanceMsg_ShopSpecial_02", ShopGoods.Name(gift))); break;
            case eShopTooltipType.FreeGem:
                Say("gem", Words.Of("Lobby_InstanceMsg_ShopSpecial_03"));
                GolfPlayerPref.aAccount?.Set(cSeenGems, Hour(now));
                break;
            case eShopTooltipType.HotOffer when shop.aShopSpecialHotData?.GetValidHotOffer() is { } hot:
                // No fixed words here, because they contain the time left and come from the
                // function given to the countdown.
                Say("flame", "");
                vTime.Begin(hot.aEndDate, uITooltip.HideTooltip, left =>
                    Words.Of("Offer_SpecialHot_Msg_05", Words.Of(NShopOfferPopupHot.TitleKey(hot.aHotType)), StringBuilderUtil.get.GetTimeLeft(left)));
                break;
        }
    }

    void Say(string picture, string text)
    {
        vIcon.Sprite = Assets.Load<Sprite>(picture);
        if (uITooltip.vText) uITooltip.vText.Value = text;
        // Activated last, so the bubble appears with its new picture and text.
        uITooltip.Node.Active = true;
    }

    public void OnClickTooltip()
    {
        if (GolfFront.GetInstance() is { } front)
            front.StartMenu(EMainMenu.EShop, _curTooltip == eShopTooltipType.HotOffer ? EMainMenuEnableType.EShopOfferHot : EMainMenuEnableType.EShopSP, EMainMenuJumpType.ENone, false, 0);
    }
}

/// <summary>A bubble that goes by itself, or once a finger has left the screen: a tap on it counts first.</summary>
public sealed class UIShopTooltip : UITooltip
{
    const float cLife = 5;

    /// <summary>
    /// The bubbles that are enabled now, kept up by WhenEnabled and WhenDisabled; aHasPlace looks
    /// here for one other than itself.
    /// </summary>
    static readonly List<UIShopTooltip> sShown = [];
    static UIShopTooltip() => Loop.Resetting += sShown.Clear;

    float _activatedTime;
    bool mIsTouched;

    /// <summary>There is one bubble at a time, and a play that the community recommends comes first.</summary>
    public bool aHasPlace => !CommunityMessage.aIsShown && !sShown.Exists(other => !ReferenceEquals(other, this));

    protected override void WhenEnabled()
    {
        (_activatedTime, mIsTouched) = (0, false);
        sShown.Add(this);
    }

    protected override void WhenDisabled() => sShown.Remove(this);

    protected override void EachFrame()
    {
        _activatedTime += Clock.Delta;
        var isTouched = Input.Touches.Count > 0;
        // Compares this frame's touch with the last one's, so mIsTouched must be updated
        // afterwards. A finger down in one frame and gone in the next hides the bubble, as does a
        // life of more than 5 seconds.
        if (_activatedTime > cLife || mIsTouched && !isTouched) HideTooltip();
        mIsTouched = isTouched;
    }
}
