/*
 * Checks how a single club is shown, on the small card and in the popup with its details and
 * upgrade buttons. Both are made once for each test and then initialised with one club after
 * another, so several tests look for remains of the club before. Own puts a club into the player's
 * inventory; GetInstance makes one the player doesn't have.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class ClubCardTests : UiFixture
{
    readonly GolfBagItem mCard;
    readonly GolfBagSinglePopup mPopup;

    public ClubCardTests()
    {
        LoadTables();
        Samples.Player();
        mCard = Make<GolfBagItem>("inventory/club_card");
        mPopup = Make<GolfBagSinglePopup>("Prefab/NewPopup/N_Popup_Club_Select");
        Frames();
    }

    static GolfCustomClub Own(int code, int level, int cards)
    {
        // Returns the club the inventory holds after the update, which is the one the views are to
        // be given.
        GameUserData.main.aGolfInven.UpdateClub(new(code, level, 0) { aCards = cards });
        return GameUserData.main.aGolfInven.GetClub(code)!;
    }

    /// <summary>
    /// The bottom of a card is either a gauge or a plain text; the result is empty if neither is
    /// visible.
    /// </summary>
    string Bottom => mCard.vSlider!.Node.Active ? mCard.vSlider.vCount!.Value : mCard.vBottomText!.Node.Active ? mCard.vBottomText.Value : "";

    [Theory]
    [InlineData(1100, 1, 0, false, "Starter", false)]
    [InlineData(1101, 4, 9, false, "9/20", false)]
    [InlineData(1101, 4, 20, false, "20/20", true)]
    [InlineData(1102, 10, 40, false, "40/MAX", false)]
    [InlineData(1105, 0, 0, true, "Not found yet", false)]
    public void ACardTellsWhereItsClubStands(int code, int level, int cards, bool isLocked, string bottom, bool canGrow)
    {
        var club = isLocked ? GolfCustomClub.GetInstance(code, 1, 0, 0)! : Own(code, level, cards);
        mCard.InitClub(club, isLocked, false, true, null, GOLFBAG_CLUB_TYPE.TOUR_CLUB);
        Assert.Equal((bottom, canGrow, isLocked), (Bottom, mCard.vUpgradeArrowRoot!.Active, mCard.vLockObj!.Active));
        // A card without a club hides itself, so a list can reuse it.
        mCard.InitClub(null, false, false, true, null, GOLFBAG_CLUB_TYPE.MINE);
        Assert.False(mCard.Node.Active);
    }

    [Fact]
    public void WhatAnUpgradeWouldLeaveIsShownAtEachLevel()
    {
        var club = Own(1101, 4, 25);
        var gauge = mCard.vSlider!;
        // The last argument is the level looked at. Going from 4 to 5 costs 20 cards, so 5 of the
        // 25 are left towards level 6.
        gauge.Init(club, false, true, null, false, 5);
        Assert.Equal($"5/{GolfClubSpecTable.get.GetSpec(1101, 6)!.aCardCost}", gauge.vCount!.Value);
        // Level 7 costs more cards than there are, which empties the gauge and turns its text red.
        gauge.Init(club, false, true, null, false, 7);
        Assert.Equal((0f, new Color(1, 0, 0)), (gauge.vSlider.Value, gauge.vCount.Color));
    }

    [Theory]
    [InlineData(1_000_000, 0, true, false)]
    [InlineData(10, 10_000, false, true)]
    [InlineData(10, 0, false, true)]
    public void AnUpgradeCostsCoinsOrGems(int coins, int gems, bool byCoins, bool byGems)
    {
        GameUserData.main.UpdateCoins(new() { aCoins = coins });
        GameUserData.main.UpdateGems(new() { aGems = gems });
        mPopup.Init(Own(1101, 4, 20));
        var info = mPopup.vInfo;
        Assert.Equal((byCoins, byGems, true), (info.vCoinButton.Node.Active, info.vGemButton.Node.Active, info.vArrows.Active));
        // Gems step in when the coins don't suffice. If they are lacking too, the button stays,
        // but its price is red.
        if (byGems) Assert.Equal(gems > 0 ? info.vNormalColor : info.vRedColor, info.vGemButton.vText!.Color);
        // One card short of 20, the text takes the place of the button, however many coins there
        // are.
        mPopup.Init(Own(1101, 4, 19));
        Assert.Equal((false, "1 card to go"), (info.vCoinButton.Node.Active, info.vStatus.Value));
    }

    /// <summary>The popup serves one club after the other. Where a training is looked at, the card tells of that.</summary>
    [Fact]
    public void AClubInTrainingHasItsOwnCard()
    {
        mPopup.Init(Own(1103, 7, 96));
        // Moves the looked-at level of the first club on, so that a level carried over to the next
        // club would show.
        mPopup.OnClickMyClubLevelUp();
        var wood = Own(1202, 2, 5);
        mPopup.Init(wood, pIsTraining: true);
        var info = mPopup.vInfo;
        string Shown() => $"{info.vTrainingClub.vLevel.Value}, {info.vTrainingClub.vImpactLevel.Value}";
        Assert.Equal((false, true, "2, Lv 0"), (info.vClub.Node.Active, info.vTrainingClub.Node.Active, Shown()));
        // In training the same button raises the impact level and leaves the club's level at 2.
        mPopup.OnClickMyClubLevelUp();
        Assert.Equal("2, Lv 1", Shown());
        Assert.False(info.vTrainingClub.vCard.vButton!.Enabled);
        mPopup.Init(wood);
        Assert.Equal((true, false), (info.vClub.Node.Active, info.vTrainingClub.Node.Active));
    }

    /// <summary>The price of the own loan must not stand below somebody else's club.</summary>
    [Fact]
    public void WhatIsOnlyLookedAtHasNoButtonOfTheClubBefore()
    {
        var legend = GolfCustomClub.GetInstance(1104, 3, 0, 0)!;
        legend.SetRentGolfClub(new(1104, 3, 0, TimeUtil.ServerUtcNow.AddHours(5)));
        GameUserData.main.aGolfInven.AddClub(legend, false);
        mPopup.Init(legend);
        Assert.True(mPopup.vInfo.vRent!.Active);
        // The popup still has the state of the loan from the call before; Init must hide its
        // button for a club that is only looked at.
        mPopup.Init(GolfCustomClub.GetInstance(1202, 5, 0, 0)!, true, true);
        Assert.False(mPopup.vInfo.vRent.Active);
    }

    [Fact]
    public void BarsCompareNowWithTheLevelLookedAt()
    {
        var club = Own(1101, 4, 0);
        mPopup.Init(club);
        Assert.False(mPopup.vInfo.vPower.vAddText.Node.Active);
        mPopup.vInfo.mCurClubLevel = 7;
        // The base text keeps the present level and the added text holds only the gain: 230 yards
        // now and 245 at level 7 would give "230yd" and "+ 15yd".
        mPopup.vInfo.SetAttributeText(club, false, false, false, false);
        var (now, then) = (club.aGolfClubSpec.aPowerYd, GolfClubSpecTable.get.GetSpec(1101, 7)!.aPowerYd);
        Assert.Equal(($"{now}yd", $"+ {then - now}yd"), (mPopup.vInfo.vPower.vBaseText.Value, mPopup.vInfo.vPower.vAddText.Value));
        mPopup.vInfo.SetSlide(club, false, false, false);
        Seconds(2);
        // After the animation the slider for now still stands at the value of level 4, although
        // level 7 is looked at.
        Assert.Equal(club.aGolfClubSpec.aPowerSlideValue, mPopup.vInfo.vPower.vNowSlider.Value, 0.001f);
    }
}
