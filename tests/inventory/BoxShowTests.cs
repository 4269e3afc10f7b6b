/*
 * Plays the opening of a reward bag tap by tap and checks what its card shows and when the
 * player's data changes. Rewards.Show gets the rewards to display, the totals to apply at the end
 * and a callback, which mEnds counts. The waits between taps matter: a tap can be ignored, finish
 * the running card or go on to the next, depending on how far the animation is. HasAllOnce is the
 * common check that a show has ended properly, however it ended.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class BoxShowTests : UiFixture
{
    /// <summary>
    /// These are the amounts won, while mFinal holds the totals afterwards: 150 coins won and
    /// 25,000 in the end mean 24,850 before. The pass points have their own display and aren't
    /// counted as a card, so the four entries make three cards.
    /// </summary>
    readonly GolfRewardList mRewards = new([new(REWARD_TYPE.PASS_POINT, 12, 3), new(REWARD_TYPE.COIN, 0, 150), new(REWARD_TYPE.GOLFCLUB, 1301, 3), new(REWARD_TYPE.GOLFCLUB, 1104, 1)]);
    readonly FinalAfterReward mFinal = new()
    {
        aCoins = new() { aCoins = 25_000 }, aGems = new(),
        aGolfClubDic = new() { aClubDic = { [1301] = new() { aCode = 1301, aLevel = 1, aCards = 3 }, [1104] = new() { aCode = 1104, aLevel = 1, aCards = 1 } } },
    };
    int mEnds;

    public BoxShowTests()
    {
        LoadTables();
        BackButtonStackManager.Init();
        Samples.Player();
        Node.Find("Canvas_04_00(PopupLayer)/ScaleMatchRoot")!.Add<FrontPopupMgr>();
        Frames(2);
    }

    static GameUserData User => GameUserData.main;
    static BoxRewardDirection? Show => Node.FindAny<BoxRewardDirection>();
    void Open(int grade = 4) => Rewards.Show(mRewards, mFinal, grade, () => mEnds++);

    /// <summary>
    /// A count of exactly 1 catches an end that is missing as well as one that comes twice. The
    /// lock and Quiet have to be released too, or the game would stay blocked after the show.
    /// </summary>
    void HasAllOnce()
    {
        Assert.Equal((1, 25_000, 0), (mEnds, User.aTotalCoins, User.aTotalGems));
        Assert.Equal((3, 1), (User.aGolfInven.GetClub(1301)?.aCardCount, User.aGolfInven.GetClub(1104)?.aCardCount));
        Assert.False(GameLock.GetInstance().aIsLock);
        Assert.False(Quiet.aIsQuiet);
    }

    [Fact]
    public void WhatHasNoGaugeTellsWhatItIsFor()
    {
        Rewards.Show(new([new(REWARD_TYPE.CLAN_POINT, 0, 5), new(REWARD_TYPE.COIN, 0, 150)]), mFinal, 1);
        Seconds(1.7f);
        var (next, card) = ((Action)Show!.OnClickNext, Show.vCard);
        next();
        Seconds(1.4f);
        Assert.Equal(("+5", true, false, false), (card.vCountText.Value, card.vNote.Node.ActiveInTree, card.vGauge.Active, card.vSlider.vLevelGroup!.Active));
        next();
        next();
        Seconds(1.4f);
        Assert.Equal(("+150", false, true), (card.vCountText.Value, card.vNote.Node.Active, card.vGauge.Active));
    }

    /// <summary>A first legend is greeted; of a club that one has the gauge begins where it stood.</summary>
    [Theory, InlineData(1104, 3, 0), InlineData(1301, 5, 7)]
    public void BoughtCardsCountOnce(int club, int bought, int had)
    {
        // 1104 is new in its case, so 3 bought cards leave 2 beside the club. 1301 has 7 already,
        // and 5 more make 12.
        if (had > 0) User.aGolfInven.UpdateClub(new(club, 2, 0) { aCards = had });
        Deal deal = new(DealKind.Daily, 1, 100, "", 0, [new(REWARD_TYPE.GOLFCLUB, club, bought)]);
        var after = had > 0 ? had + bought : bought - 1;
        ShopTill.ShowCards(deal, new() { vGems = new() { aGems = 40 }, vGolfClub = new(club, had > 0 ? 2 : 1, 0) { aCards = after } });
        Seconds(1.7f);
        Show!.OnClickNext();
        Seconds(4);
        Assert.Equal(had == 0, Show.vCard.aIsNewClubShown);
        // The greeting of a new club takes a tap of its own before the gauge appears.
        if (had == 0) Show.OnClickNext();
        Seconds(1.5f);
        Assert.StartsWith($"{after}/", Show.vCard.vSlider.vCount!.Value);
        // Taps on until the show is over; it may be gone before the third tap, hence the null
        // check.
        for (var i = 0; i < 3; i++, Seconds(1.5f)) Show?.OnClickNext();
        Assert.Equal((after, 40), (User.aGolfInven.GetClub(club)!.aCardCount, User.aTotalGems));
    }

    /// <summary>What a season's end has brought counts before its bag is opened, and some of it may be spent by then.</summary>
    [Fact]
    public void WhatTheSessionHasAlreadyIsShownAsItCame()
    {
        // Only 100 coins are left although the bag lists 150, as if some had been spent since.
        User.UpdateAfterReward(new() { aCoins = new() { aCoins = 100 }, aGolfClubDic = new() { aClubDic = { [1301] = new() { aCode = 1301, aLevel = 1, aCards = 2 } } } });
        // There are no totals to apply, because the session has them already.
        Rewards.Show(mRewards, null, 4, isAlreadyAdded: true);
        Seconds(1.7f);
        Show!.OnClickNext();
        var coins = Show.vCard.vSlider.vCount!;
        // Counting back from the total would begin at 100 - 150 = -50. The text is read each tenth
        // of a second for three seconds, so that a negative number on the way is noticed too.
        for (var i = 0; i < 30; i++, Seconds(0.1f)) Assert.DoesNotContain('-', coins.Value);
        Assert.Equal("100", coins.Value);
        Show.OnClickNext();
        Seconds(1.9f);
        // The club is in the inventory by now and must still be greeted as new.
        Assert.True(Show.vCard.aIsNewClubShown);
        Show.OnClickNext();
        Seconds(1.2f);
        // The cards share one gauge, so the label that told the coins now tells the club's cards.
        Assert.StartsWith("2/", coins.Value);
    }

    [Fact]
    public void EachTapGivesACardAndTheEndGivesAll()
    {
        Open();
        Assert.True(GameLock.GetInstance().aIsLock);
        var show = Show!;
        show.OnClickNext(); // it hasn't landed yet
        Seconds(1.7f);
        Assert.False(GameLock.GetInstance().aIsLock);
        Assert.Equal("3", show.vLeftCount.Value);
        // The pass points stay hidden until the first card is drawn.
        Assert.False(show.vPassPoint!.Node.Active);

        show.OnClickNext();
        Seconds(1.4f);
        Assert.Equal(("2", "+150", true), (show.vLeftCount.Value, show.vCard.vCountText.Value, show.vPassPoint.Node.Active));
        show.OnClickNext(); // in the middle of it: everything is at its end
        // This is only what the card displays; the player's own total is still 24,850 until the
        // show ends.
        Assert.Equal("25,000", show.vCard.vSlider.vCount!.Value);
        show.OnClickNext(); // too soon
        Seconds(0.2f);
        Assert.Equal("2", show.vLeftCount.Value);

        show.OnClickNext();
        Seconds(1.2f);
        show.OnClickNext(); // a new club can't be missed
        Assert.Equal(("1", true), (show.vLeftCount.Value, show.vCard.aIsNewClubShown));
        Seconds(0.7f);
        show.OnClickNext();
        Assert.False(show.vCard.aIsNewClubShown);
        Seconds(1.2f);
        Assert.StartsWith("2/", show.vCard.vSlider.vCount!.Value); // the first of three cards is the club itself

        show.OnClickNext();
        Seconds(2.9f);
        show.OnClickNext();
        Assert.True(show.vCard is { aIsNewClubShown: true, aIsLegendGrade: true });
        Seconds(0.6f);
        show.OnClickNext();
        Seconds(1.2f);
        // All cards have been seen, yet nothing is given and the callback hasn't run: both wait
        // for the end of the show.
        Assert.Equal((0, 24_850), (mEnds, User.aTotalCoins));
        UIPopupComm.MessageBox("", "Popup_QuitMsg");
        Strike(Key.Escape);
        Seconds(0.7f);
        Assert.Equal((0, true), (mEnds, UIPopupComm.aOpenBox!.Node.Parent == show.Node.Parent)); // a question is answered first
        EngineObject.DestroyNow(UIPopupComm.aOpenBox.Node);
        Strike(Key.Escape); // the back key goes on as a tap does
        Assert.Equal(0, mEnds);
        // The end has a short animation, and the rewards are given only after it.
        Seconds(0.7f);
        HasAllOnce();
        Assert.False(show.Node.Active);
        Assert.Empty(Logged);
    }

    [Fact]
    public void WhatIsNotShownIsStillThePlayers()
    {
        Open(99); // there is no such bag
        // No time passes before this check: without a show the rewards and the callback must come
        // within the call.
        HasAllOnce();
        Assert.Contains(Logged, l => l.Contains("BoxDetailSpec is NULL"));
    }

    [Fact]
    public void AShowThatItsSceneCutsOffGivesAllOnce()
    {
        Open();
        Seconds(1.8f);
        Show!.OnClickNext();
        Seconds(0.3f);
        EngineObject.DestroyNow(Show!.Node);
        // Destroying the node has to give the rewards at once. The second check some frames later
        // makes sure that nothing gives them again.
        HasAllOnce();
        Frames(5);
        HasAllOnce();
    }

    /// <summary>Its rows of nothing aren't shown, and the purse stays as it is unless something comes in.</summary>
    [Theory, InlineData(0, "2", 24_850), InlineData(150, "3", 25_000)]
    public void TheLongDrivesBagLeavesOutWhatItLacks(int coins, string cards, long purse)
    {
        var had = User.aTotalGems;
        // Skip(2) keeps the two clubs. The row of 0 gems is dropped in both cases and the coins
        // only when they are 0, which leaves two or three cards.
        HttpPacketOpenMail reply = new() { vFinalAfterReward = mFinal, vRewardList = new([new(REWARD_TYPE.COIN, 0, coins), new(REWARD_TYPE.GEM, 0, 0), .. mRewards.aRewardList.Skip(2)]) };
        Rewards.ShowDrive(reply, 2);
        Seconds(1.7f);
        Assert.Equal(cards, Show!.vLeftCount.Value);
        EngineObject.DestroyNow(Show.Node);
        // mFinal says 25,000 coins and no gems, but a total counts only if the bag brought some of
        // its kind. Otherwise an empty entry would wipe out what the player has.
        Assert.Equal((purse, had, 3), (User.aTotalCoins, User.aTotalGems, User.aGolfInven.GetClub(1301)!.aCardCount));
        // Both ends belong to the range: the first number and the one 10,911 above it pass, their
        // outer neighbours don't.
        Assert.Equal([false, true, true, false], new[] { 14420100, 14420101, 14420101 + 10911, 14420101 + 10912 }.Select(MenuSocialHub.hackCheckLongDriveBagIdx));
    }

    [Fact]
    public void TwoBagsOpenOneAfterTheOther()
    {
        // Without rewards a single tap ends a bag.
        mRewards.aRewardList.Clear();
        Open();
        // The first bag is still open, so this one has to wait for its end and must not replace
        // it.
        Open(1);
        Seconds(1.7f);
        Show!.OnClickNext();
        Seconds(0.6f);
        Assert.Equal((1, true), (mEnds, Show!.Node.Active));
        Seconds(1.7f);
        Show!.OnClickNext();
        Seconds(0.6f);
        Assert.Equal(2, mEnds);
    }

    [Fact]
    public void TheLastThingInABagMayBeAChoice()
    {
        var bag = GolfBoxSpecTable.get.aSpecs.Values.First(b => ItemSelect.CanSelectItem(b.aID)).aID;
        // Takes out both clubs. The coins and the choice remain, which is why two cards are left.
        mRewards.aRewardList.RemoveRange(2, 2);
        mFinal.aBagID = bag;
        var given = GolfBagItemSelectSpecTable.GetChoice(bag)!.aSelectItemList[0].aCode;
        // The choice is shown before mFinal is applied to the player, so its gauge must take these
        // 5 cards from mFinal.
        mFinal.aGolfClubDic!.aClubDic[given] = new() { aCode = given, aLevel = 1, aCards = 5 };
        Open();
        Seconds(1.7f);
        Assert.Equal("2", Show!.vLeftCount.Value);
        Show.OnClickNext();
        Seconds(4);
        Show.OnClickNext();
        Seconds(1);
        var choice = Show.vItemSelect;
        Assert.True(choice.Node.Active);
        Assert.StartsWith("5/", choice.vAnimRoot.AllBelow<GolfBagItem>()[0].vSlider!.vCount!.Value); // the bag has just given it
        // Nothing has been picked yet, so a tap on the show must not pass over the choice.
        Show.OnClickNext();
        choice.vAnimRoot.AllBelow<GolfBagItem>()[0].OnClickAction();
        Seconds(0.5f);
        var looked = Node.FindAny<ItemSelectPopup>()!;
        Assert.True(looked.aActiveStatus);
        Strike(Key.Escape); // closes the club, and nothing else
        Seconds(0.5f);
        Assert.Equal((false, true), (looked.aActiveStatus, choice.Node.Active));
        var club = GolfBagItemSelectSpecTable.GetChoice(bag)!.aSelectItemList[1];
        choice.Answer(ERRCODE.DBERROR, new(), club); // it can be sent again
        Assert.True(choice.Node.Active);
        // Answer is called directly in place of a reply from the server. Success closes the choice
        // and shows the picked club as the last card.
        choice.Answer(ERRCODE.NONE, new() { vFinalAfterReward = new() { aGolfClubDic = new() { aClubDic = { [club.aCode] = new() { aCode = club.aCode, aLevel = 1, aCards = 7 } } } } }, club);
        Seconds(0.5f);
        Assert.Equal(("x" + club.aCount, true), (Show.vCard.vCountText.Value, Show.vPassPoint!.Node.Active));
        Seconds(3.2f);
        Show.OnClickNext();
        Seconds(1.2f);
        Show.OnClickNext();
        Seconds(0.7f);
        // These 7 cards come from the answer's own totals, which have to be applied besides those
        // of the bag.
        Assert.Equal(7, User.aGolfInven.GetClub(club.aCode)?.aCardCount);
        HasAllOnce();
    }
}
