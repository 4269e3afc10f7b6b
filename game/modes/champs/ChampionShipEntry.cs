/*
 * Lets a player choose a championship division and shows its fee, rules, holes and rewards.
 * InitEntry picks a tab, and the tab's handler, OnClickSelectTab, stores the division and fills
 * the rest of the page. GetFee is the one source of the fee for this page, for
 * ChampionShipEnterPopup and for the coin check in OnClickSelect. ShowFee can run by itself when a
 * promotion changes, and passes the change on to the enter popup.
 */
namespace TeeSurge;

/// <summary>The choice of a division while a qualifying session runs: what it costs, how it is played, what can be won.</summary>
public sealed class ChampionShipEntry : Component
{
    public TabStrip vTabs = null!;
    public ChampionShipBG vBG = null!;
    public ChampionShipIcon vDivisionIcon = null!;
    public Text vRound = null!, vHoles = null!;
    public TourRule vTourRule = null!;
    public Countdown vRemainDate = null!;
    public ChampionShipRewardList vRewardList = null!;
    public Node vEntryObj = null!, vNoEntryObj = null!;
    public Text vNoEntry = null!;
    public Image vNoEntryIcon = null!;
    public Text vEntryFeeButton = null!;
    /// <summary>While a promotion lowers the fee.</summary>
    public Node vEntryFeeEventIcon = null!;
    public Text vEntryFeeEventPrincipal = null!, vDiscount = null!;
    /// <summary>Before the first session.</summary>
    public Node vStartObj = null!;
    public Countdown vStartDate = null!;
    [Optional] public TourEventInfoChristmasEvent? vChristmasEvent;

    /// <summary>
    /// Counts from 1; zero means that nothing has been chosen yet.
    /// </summary>
    int mSelectDivision;

    static UserInfo? Info => GameUserData.main.aProfile?.aUserInfo;
    /// <summary>
    /// Before a choice the first division stands in, so that a rate can be read early.
    /// </summary>
    public int aDiscountRate => GetFee(Math.Max(1, mSelectDivision)).Discount;

    /// <summary>What a division asks now, as the server takes it.</summary>
    public static (int Full, int Now, int Discount) GetFee(int pDivision)
    {
        // Divisions count from 1 and the list from 0, so division 3 reads index 2. Without an
        // event, or with a division outside the list, the fee is 0.
        var full = EventSpecTable.get.GetActiveChampionShipEvent()?.aAdmissions.ElementAtOrDefault(pDivision - 1) ?? 0;
        // The percentage is held between 0 and 100, so a promotion of 130 counts as 100 and can't
        // turn the fee negative. One that doesn't apply to this player counts as 0.
        var percent = GameUserData.main.GetUserGameEvent(eUSER_GAME_EVENT_TYPE.CHAMS_FEE) is { } promotion && Applies(promotion) ? Math.Clamp(promotion.value, 0, 100) : 0;
        return (full, Costs.Less(full, percent), percent);
    }

    /// <summary>
    /// A missing or empty list, or one whose first entry is below 1, means everybody. Otherwise the
    /// player's shard must be listed: [3, 5] lets in shard 5, but not shard 4 or a player whose
    /// profile isn't there.
    /// </summary>
    static bool Applies(UserGameEvent pPromotion) => pPromotion.channel_list is not { Count: > 0 } shards || shards[0] < 1 || Info is { } user && shards.Contains(user.GetShard());

    /// <summary>
    /// Tabs count from 0 and divisions from 1.
    /// </summary>
    protected override void WhenCreated() => vTabs.Chosen.Add(tab => OnClickSelectTab(tab + 1));

    /// <summary>Begins with the player's own division; later the chosen one stays.</summary>
    public void InitEntry()
    {
        if (vChristmasEvent)
            vChristmasEvent.Init(GameConfig.get.aChristmas_Event_Championship_Opendate, GameConfig.get.aChristmas_Event_Championship_Closedate, Words.Of("event_christmas_desc"));
        // With nothing chosen, a player whose own division is 3 gets tab 2; one with division 0 or
        // no profile gets tab 0, the first division.
        vTabs.Choose((mSelectDivision == 0 ? Math.Max(1, Info?.aDivisionForChamps ?? 1) : mSelectDivision) - 1, true);
    }

    public void OnClickSelectTab(int pDivision)
    {
        // Kept first, because ShowFee below reads it. The ground and the emblem follow the choice
        // even when no event is active.
        mSelectDivision = pDivision;
        vBG.ChangeBG(pDivision);
        vDivisionIcon.Init(pDivision);
        if (EventSpecTable.get.GetActiveChampionShipEvent() is not { } current) return;
        vRound.Value = current.aRound == ChampsClock.cQualifying ? $"{Words.Of("Championship_PopupRule_Round1")} {current.aSession}/{current.aQualifyingCount}" : "";
        var isOpen = TimeUtil.ServerUtcNow >= current.aStartDate;
        vRemainDate.Begin(TimeUtil.ServerUtcNow.AddSeconds(Math.Max(0, current.GetRoundRemainTime())));
        var league = (int)ChampionShipAssetSpecTable.ConvertDivision((ChampionShipAssetSpecTable.EDivision)pDivision);
        // The division is turned into its league and compared with the highest one the player has
        // reached. Without a profile nobody is allowed.
        var isAllowed = Info is { } user && user.aMaxDivisionForChamps >= league;
        // Just one of these three nodes is active: entry when open and allowed, the refusal when
        // not allowed, the start date when allowed but too early.
        vEntryObj.Active = isOpen && isAllowed;
        vNoEntryObj.Active = !isAllowed;
        vStartObj.Active = isAllowed && !isOpen;
        // InitEntry goes along as the countdown's callback; it keeps the chosen division and works
        // out anew what is open.
        if (!isOpen) vStartDate.Begin(current.aStartDate, InitEntry);
        if (!isAllowed && GolfLeagueSpecTable.get.GetSpec(league) is { } required)
        {
            vNoEntry.Value = Words.Of("Championship_Require_Division", Words.Of(required.aNameKey));
            // If the picture can't be loaded, the one before stays.
            if (Assets.Load<Sprite>(required.aIconName) is { } icon) vNoEntryIcon.Sprite = icon;
        }
        ShowFee();
        if (ChampionShipAssetSpecTable.get.GetSpec(current.aId) is { } asset) vRewardList.InitList(asset.aRewardType, pDivision);
        vHoles.Value = Words.Of("Championship_Holes", current.aQualifyingHole);
        // Comes last, since a missing tour ends the method: all but the rules has been filled by
        // then.
        if (GolfTourSpecTable.get.GetChampionShipTourSpec(current.aId, pDivision) is not { } tour)
        {
            Logger.LogError("ChampionShipEntry : Cannot Get TourSpec, Event :" + current.aId);
            return;
        }
        vTourRule.Init(tour);
    }

    /// <summary>Also when a promotion begins or ends.</summary>
    public void ShowFee()
    {
        var fee = GetFee(mSelectDivision);
        vEntryFeeButton.Value = StringBuilderUtil.get.GetCoinKM(fee.Now);
        vEntryFeeEventIcon.Active = fee.Discount > 0;
        vEntryFeeEventPrincipal.Value = StringBuilderUtil.get.GetCoinKM(fee.Full);
        vDiscount.Value = $"-{fee.Discount}%";
        // An enter popup that is there must show the same fee as the page behind it.
        FrontPopupMgr.PeekChampsEnterPopup()?.ShowFee();
    }

    public void OnClickSelect()
    {
        // Worked out again at the click, as a promotion may have changed since the page was drawn.
        // Coins equal to the fee are enough.
        var fee = GetFee(mSelectDivision).Now;
        if (GameUserData.main.aTotalCoins < fee) Pay.TellLowFee(fee);
        else FrontPopupMgr.ShowChampsEnterPopup(mSelectDivision);
    }
}
