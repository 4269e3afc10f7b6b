/*
 * Picks one hint from the results of a two-player match. SetShopNotices must supply both results
 * first; Next then walks the kinds in order and returns the first one with something to say, as an
 * action that has not run yet. CanNotice only asks, while NoticeShop runs the action and marks its
 * key as seen. The finders read the current user data, so the answer can change between two calls.
 */
namespace TeeSurge;

/// <summary>After a lost match, or with the last ball played: points to what would have helped. Each kind speaks once a day.</summary>
public partial class ShopNoticeManager
{
    /// <param name="Find">What to say, if it applies.</param>
    sealed record Kind(string Key, Func<ShopNoticeManager, Action?> Find);

    const int cDefaultBall = GolfCustomBall.cDefaultBall, cBeginner = 4, cLegendAbove = 2, cLegendBag = 5, cLastShopBall = 4999, cAlwaysOpen = 5;

    /// <summary>
    /// The order is the priority, since the search stops at the first match. The key is what
    /// SeenToday remembers, so it must be unique for each kind.
    /// </summary>
    static readonly Kind[] sKinds =
    [
        new("notice_legend_bag", notices => notices.LegendBag()),
        new("notice_ball_select", notices => notices.BallSelect()),
        new("notice_legend_club", notices => notices.LegendClub()),
        new("notice_ball_select_2", notices => notices.BallSelect_2()),
        new("notice_opponentballbuy_sp", notices => notices.OpponentBallBuy_SP()),
        new("notice_myballbuy_sp", notices => notices.MyBallBuy_SP()),
        new("notice_myballbuy", notices => notices.MyBallBuy()),
    ];

    List<ShopNotice> _shopNotices = [];

    static GameUserData User => GameUserData.main;
    static ShopDataSPData? Specials => User.aShopData.aShopSPData;

    /// <summary>
    /// Found by comparing the first entry's aGsn with the user's. It needs both entries in the
    /// list, so callers check for a count of two before they come here.
    /// </summary>
    ShopNotice Mine => _shopNotices[_shopNotices[0].aGsn == User.aGSN ? 0 : 1];
    ShopNotice Other => _shopNotices[_shopNotices[0].aGsn == User.aGSN ? 1 : 0];
    /// <summary>
    /// Everything but 1 counts as lost.
    /// </summary>
    bool IsLost => Mine.aWin != 1;

    public void SetShopNotices(List<ShopNotice> pNotices) => _shopNotices = pNotices;

    /// <summary>The first that applies and hasn't spoken today.</summary>
    (string Key, Action Show)? Next()
    {
        // Guards the finders below, which index both entries without checking.
        if (_shopNotices.Count != 2) return null;
        foreach (var kind in sKinds)
            if (!SeenToday.Is(kind.Key) && kind.Find(this) is { } show) return (kind.Key, show);
        return null;
    }

    /// <summary>
    /// Runs the same search as NoticeShop but shows and marks nothing, so asking doesn't use up the
    /// day's hint.
    /// </summary>
    public bool CanNotice() => Next() != null;

    public void NoticeShop()
    {
        if (Next() is not { } due) return;
        due.Show();
        SeenToday.Mark(due.Key);
    }

    /// <summary>After a lost tour match the day's coins are offered.</summary>
    public bool check_GoldOffer(bool specialOfferShow) =>
        _shopNotices.Count == 2 && !specialOfferShow && !SeenToday.Is("notice_gold_offer") && IsLost && Mine.aTourMode != 0 && User.aShopData.aShopSpecialGoldData?.GetSpecialGold(true) != null;

    /// <summary>
    /// Speaks to a loser whose coins don't exceed the entry fee: with a fee of 100, 100 coins still
    /// qualify and 101 don't. The highest tour must be above 2, and no special offer may be
    /// showing.
    /// </summary>
    Action? LegendBag()
    {
        if (GolfFront.sMain is { aSpecialOfferShow: true } || !IsLost || User.aTotalCoins > Mine.aEntryFee || User.aMaxTour <= cLegendAbove) return null;
        // Looks one tour ahead and falls back to the present one if that has no bags: at tour 4 it
        // asks for 5, then 4.
        var bags = ShopGolfBagSpecTable.get.GetSpecsByTourLevel(User.aMaxTour + 1) ?? ShopGolfBagSpecTable.get.GetSpecsByTourLevel(User.aMaxTour);
        // Needs exactly three bags, of which the third is offered, and only with a box rating of
        // 5. The deal is resolved here, so a missing one lets the next kind have its turn.
        if (bags is not [_, _, { } best] || GolfBoxSpecTable.get.GetSpec(best.aItemBoxID) is not { aBoxRating: cLegendBag } || Deal.Of(DealKind.Bag, best.aShopBoxID) is not { } deal) return null;
        return () => FrontPopupMgr.ShowShopBuyPopup(deal);
    }

    /// <summary>The golfer has helped himself since the match.</summary>
    bool HasChosenBetter => User.aSelectedBall is { aIsPlayable: true } chosen && betterBall(chosen.aBallCode, Mine.aBallCode);

    /// <summary>
    /// For low tours: the default ball lost to another one although the golfer owns a different
    /// ball with some left.
    /// </summary>
    Action? BallSelect() =>
        User.aMaxTour <= cBeginner && IsLost && !HasChosenBetter && Mine.aBallCode == cDefaultBall && Other.aBallCode != cDefaultBall
        && User.aGolfInven.GetBallList().Exists(ball => ball is { aIsDefaultBall: false, aBallCount: > 0 }) ? ChooseBall : null;

    /// <summary>
    /// The opponent's winning shot must have been made with a legend club and the player's with a
    /// known club of lower grade. An index of -1 means there is no winning shot to judge by.
    /// </summary>
    Action? LegendClub()
    {
        if (!IsLost || Other.aWinningShot_shotidx == -1 || GradeOf(Other) != CLUB_GRADE.LEGEND || GradeOf(Mine) is null or CLUB_GRADE.LEGEND) return null;
        if (!IsOnSale(Specials?.GetShopSPByClubCode(Other.aWinningShot_clubcode))) return null;
        return Say("Lobby_Popup_ShopSpecial_01", ShopGoods.Club(Other.aWinningShot_clubcode)?.aClubName, EMainMenuEnableType.EShopSPLegendClub, 0);
    }

    static CLUB_GRADE? GradeOf(ShopNotice notice) => GolfClubSpecTable.get.GetSpec(notice.aWinningShot_clubcode, 1)?.aGrade;

    bool IsBallWorse => IsLost && Mine.aBallCode != cDefaultBall && Other.aBallCode != cDefaultBall && betterBall(Other.aBallCode, Mine.aBallCode);

    /// <summary>
    /// A ball that isn't in the inventory counts as null, and null &gt; 0 is false, so only an
    /// owned ball with some left passes.
    /// </summary>
    Action? BallSelect_2() => IsBallWorse && !HasChosenBetter && CountOf(Other.aBallCode) > 0 ? ChooseBall : null;

    Action? OpponentBallBuy_SP() =>
        IsBallWorse && IsOnSale(Specials?.GetShopSPByBallCode(Other.aBallCode)) ? Say("Lobby_Popup_ShopSpecial_01", NameOf(Other.aBallCode), EMainMenuEnableType.EShopSPBall, Other.aBallCode) : null;

    /// <summary>
    /// Doesn't ask for a loss, only that the ball played has run out. Both a missing entry and a
    /// count of 0 are accepted, whereas MyBallBuy needs an entry with 0.
    /// </summary>
    Action? MyBallBuy_SP() => Mine.aBallCode != cDefaultBall && CountOf(Mine.aBallCode) is null or 0 && IsOnSale(Specials?.GetShopSPByBallCode(Mine.aBallCode))
        ? Say("Lobby_Popup_Ball_02", NameOf(Mine.aBallCode), EMainMenuEnableType.EShopSPBall, Mine.aBallCode) : null;

    /// <summary>
    /// The upper bound of 4999 keeps special balls out of the hint for the ordinary ball section.
    /// </summary>
    Action? MyBallBuy() => Mine.aBallCode is not cDefaultBall and <= cLastShopBall && CountOf(Mine.aBallCode) == 0
        ? Say("Lobby_Popup_Ball_02", NameOf(Mine.aBallCode), EMainMenuEnableType.EShopBall, Mine.aBallCode) : null;

    /// <summary>
    /// Null means that the inventory has no entry for the ball, 0 that the entry is there but used
    /// up; callers treat the two differently.
    /// </summary>
    static int? CountOf(int ball) => User.aGolfInven.GetBallList().Find(owned => owned.aBallCode == ball)?.aBallCount;
    static string? NameOf(int ball) => GolfBallSpecTable.get.GetSpec(ball)?.GetBallNameString();

    /// <summary>The last slot is open to everybody.</summary>
    static bool IsOnSale(ShopDataSP? special) =>
        special is { aBuyCount: not 1 } && (special.aSlot == cAlwaysOpen || ShopSpecialSpecTable.get.GetSpec(special.aID) is { } spec && User.aMaxTour >= spec.aUnlockTour);

    /// <summary>Balls of one family are equally good, and so are all special ones.</summary>
    public static bool betterBall(int aBallCode, int bBallCode)
    {
        // Higher codes rank higher once families are merged: 2004 counts as 2003, so neither beats
        // the other, and 5003 and 5010 both count as 5001. The comparison is strict, so equal
        // ranks give false.
        return Rank(aBallCode) > Rank(bBallCode);
        static int Rank(int ball) => ball switch { 2004 => 2003, 2006 => 2005, > 5000 => 5001, _ => ball };
    }

    static void ChooseBall() =>
        UIPopupComm.MessageBox("", "Lobby_Popup_Ball_01", pTitle: Words.Of("Common_Notice"), pButtonText: Words.Of("Common_OK_Button"), pOKCallback: _ => FrontPopupMgr.Show_Popup_Club_Ball(null));

    /// <summary>
    /// Returns the message box as an action, so that a finder can be asked without anything
    /// appearing.
    /// </summary>
    static Action Say(string key, string? name, EMainMenuEnableType section, int code) => () =>
        UIPopupComm.MessageBox(Words.Of(key, name), pTitle: Words.Of("Common_Notice"), pButtonText: Words.Of("Shop_Go"), pOKCallback: _ =>
        {
            // The lobby is looked up at the click, not when the hint was made; without one the
            // button does nothing more.
            if (GolfFront.GetInstance() is { } front) front.StartMenu(EMainMenu.EShop, section, EMainMenuJumpType.ENone, false, code);
        });
}
