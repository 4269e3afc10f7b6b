/*
 * Lists sample screens for bags, clubs, balls and training, each with a name, a layout and often a
 * step that fills it. Such a step writes sample data into GameUserData.main and the managers, then
 * calls Init, Sample or a show on the component of the layout, so the order of its calls matters.
 * The helpers below build entries or write that data. They don't put the shared state back, so a
 * step has to set what it relies on.
 */
namespace TeeSurge;

sealed class InventoryScreens() : ScreenList("Bags and clubs",
[
    Show("Green bag", 1, new(REWARD_TYPE.PASS_POINT, 12, 3), new(REWARD_TYPE.COIN, 0, 180), new(REWARD_TYPE.GOLFCLUB, 1101, 4), new(REWARD_TYPE.GOLFCLUB, 1301, 3)),
    Show("Violet bag with a new club", 3, new(REWARD_TYPE.PASS_POINT, 20, 0), new(REWARD_TYPE.COIN, 0, 1240), new(REWARD_TYPE.GEM, 0, 12), new(REWARD_TYPE.GOLFBALL, 2003, 3), new(REWARD_TYPE.GOLFCLUB, 1101, 12), new(REWARD_TYPE.GOLFCLUB, 1703, 1)),
    Show("Royal bag with a new legend", 4, new(REWARD_TYPE.COIN, 0, 4200), new(REWARD_TYPE.GOLFCLUB, 1101, 12), new(REWARD_TYPE.GOLFCLUB, 1104, 1)),
    Show("A legend alone", 4, new RewardData(REWARD_TYPE.GOLFCLUB, 1104, 1)),
    new("The free bag", "Prefab/LeatherBags/Canvas", _ => BoxRewardDirection.ShowBoxRewardFreeBag(new([new(REWARD_TYPE.GEM, 0, 5)]), null, 1, null, 1.5f)),
    new("A choice of seven", "Prefab/LeatherBags/Canvas", _ => Rewards.Show(new([new(REWARD_TYPE.COIN, 0, 800)]), new FinalAfterReward(GolfBoxSpecTable.get.aSpecs.Values.First(b => ItemSelect.CanSelectItem(b.aID)).aID), 4)),
    new("Bags in their places", "lobby/bags", node => Places(node.Get<GolfBoxMgr>()!)),
    new("Won balls fly", "lobby/bags", node =>
    {
        Places(node.Get<GolfBoxMgr>()!);
        Rewards.FlyBalls(9, 2006);
    }) { Stays = true, Time = 0.8f },
    Place("A bag to start", 2, false),
    new("A bag to start with the pass", "Prefab/NewPopup/N_Popup_Box_Info_Pass", node =>
    {
        PassScreens.Fill(40, true);
        GameUserData.main.aProfile!.aAccumRecord!.aTotalGames = 9; // the first bag of all opens at once
        OpenPlace(node, 2, false);
    }),
    Place("A bag that waits for another", 2, true),
    Place("A bag that opens", 1, true),
    new("What a bag may hold", "Prefab/NewPopup/N_Popup_Box_Info_none_btn", node => node.Get<GolfBoxPopup>()!.Init(Bag(4), Words.Of("SurgePass_Tier", 4), true)),
    new("What a champion's bag may hold", "Prefab/NewPopup/N_Popup_Box_Info_none_btn", node => node.Get<GolfBoxPopup>()!.Init(12100501, Words.Of("Championship_Title"), false)),
    new("The day's bag with its clubs", "Prefab/NewPopup/N_Popup_Box_Info_SP", node => node.Get<GolfBoxSPPopup>()!.Init(Deal.Of(DealKind.Daily, 104)!)),
    new("The bag page", "inventory/bag_page", node =>
    {
        Bag();
        node.Get<MenuNewGolfBag>()!.Sample();
    }),
    new("The bag page, a club trains", "inventory/bag_page", node =>
    {
        // Places fills the bag itself, so Bag needs no call here; false leaves the second place
        // unbought.
        Places(false);
        node.Get<MenuNewGolfBag>()!.Sample();
    }),
    new("The bag page, a club is ready", "inventory/bag_page", node =>
    {
        // With true, a second training ends at this very moment, which makes it ready.
        Places(true);
        node.Get<MenuNewGolfBag>()!.Sample();
    }),
    new("The bag page before tour 2", "inventory/bag_page", node =>
    {
        // No tours at all stands for a golfer who has not reached tour 2.
        GameUserData.main.aUserTourDic.Clear();
        node.Get<MenuNewGolfBag>()!.Sample();
    }),
    new("The bag page on a Saturday", "inventory/bag_page", node =>
    {
        Bag();
        // Has to follow Bag, which sets the event list to null.
        TwoLevels();
        node.Get<MenuNewGolfBag>()!.Sample();
    }),
    new("An older page of the bags", "inventory/bag_list", node =>
    {
        Bag();
        node.Get<MenuGolfBag>()!.Sample();
    }) { Stays = true },
    new("Packs of a ball", "inventory/ball_offer", node => node.Get<GolfBagTempShopBall>()!.Sample()) { Stays = true },
    new("Bags of the seasons of old", "inventory/old_bags", OldBags) { Stays = true },
    new("Training, three places", "Prefab/NewPopup/N_Popup_Training_Main", node => Train(node, true)),
    new("Training on a Saturday", "Prefab/NewPopup/N_Popup_Training_Main", node =>
    {
        Places(true);
        // Comes after Places, because that calls Bag and so clears the events.
        TwoLevels();
        node.Get<TrainingMainPopup>()!.Init();
        // Writes the third place directly, since Places hands over entries for 0 and 1 only. The
        // index and vSlot must agree; one hour has passed and two are left.
        GameUserData.main.aTraining.vTrainingSlot[2] = new() { vState = Training.TrainingState.Training, vSlot = 2, vCode = 1304, vStartDate = TimeUtil.ServerUtcNow.AddHours(-1), vEndDate = TimeUtil.ServerUtcNow.AddHours(2), vEndLevel = 1 };
    }),
    new("Training, places to buy", "Prefab/NewPopup/N_Popup_Training_Main", node => Train(node, false)),
    new("Training in the first season", "Prefab/NewPopup/N_Popup_Training_Main", FirstSeason) { Stays = true },
    new("The guide's last word in the first season", "Prefab/NewPopup/N_Popup_Training_Main", node =>
    {
        // Fills the page first, then lays the guide's mask over it.
        FirstSeason(node);
        Layouts.Create("Prefab/UI/N_TrainingTutorialMask", node)!.Get<UITrainingTutorial>()!.SampleOfSecondPlace();
    }) { Stays = true, Time = 2 },
    new("Clubs to train", "Prefab/NewPopup/N_Popup_Training_club_select", node => TrainList(node, 0)),
    new("All clubs to train", "Prefab/NewPopup/N_Popup_Training_club_select", node => TrainList(node, 1)),
    new("A training to start", "Prefab/NewPopup/N_Popup_Training_Start", node => StartTraining(node, 0)),
    new("A training in the premium place", "Prefab/NewPopup/N_Popup_Training_Start", node => StartTraining(node, 2)),
    new("The second place", "Prefab/NewPopup/N_Popup_Training_Package"),
    new("The premium place", "Prefab/NewPopup/N_Popup_Premium_training"),
    new("A club is trained", "Prefab/NewPopup/N_GolfBagTrainingImpactUpgrade", node =>
    {
        Bag();
        // Club(1202) on the next line reads the inventory, so the trained state has to be there
        // first; GetInstance makes a separate object for the state before.
        GameUserData.main.aGolfInven.UpdateClub(new(1202, 6, 3) { aCards = 124 });
        node.Get<TrainingLevelUp>()!.ShowClubUpgrade(GolfCustomClub.GetInstance(1202, 6, 124, 2)!, Club(1202), null);
    }) { Stays = true, Time = 3 },
    new("A legend on loan", "Prefab/NewPopup/N_Popup_Rent") { Stays = true },
    new("A loan is over", "Prefab/NewPopup/N_Popup_Rent", node => node.Get<GolfClubExperienceTicketPopup>()!.Init(GolfClubExperience.Status.Expire, 1104, 3, 0, 24, null)) { Stays = true, Time = 2 },
    new("Legends of a weekend", "Prefab/NewPopup/N_Popup_Rent_Event"),
    new("Two legends of a weekend", "Prefab/NewPopup/N_Popup_Rent_Event", node => node.Get<GolfClubExperienceEventPopup>()!.Init([new() { aRentClubCode = 1104 }, new() { aRentClubCode = 1207 }], 3, 24)),
    new("A legend for good", "Prefab/NewPopup/N_Popup_Rent_Offer"),
    new("All drivers", "Prefab/NewPopup/N_Popup_Club_Club", node =>
    {
        Bag();
        node.Get<GolfBagClubPopup>()!.Init(GolfClubSpec.ECLUB_TYPE.DRIVER, null, null);
    }),
    new("All balls", "Prefab/NewPopup/N_Popup_Club_Ball", node =>
    {
        Bag();
        node.Get<GolfBagBallPopup>()!.Init(null);
    }),
    new("Balls of a newcomer", "Prefab/NewPopup/N_Popup_Club_Ball", node =>
    {
        Bag();
        // ToList copies the codes first, so the removals don't disturb the list being walked.
        foreach (var ball in GameUserData.main.aGolfInven.mBalls.Keys.Where(code => code != GolfCustomBall.cDefaultBall).ToList()) GameUserData.main.aGolfInven.mBalls.Remove(ball);
        // Bag selected ball 2006, which has just been removed, so the selection must move to the
        // ball that is left.
        GameUserData.main.SetSelectBall(GolfCustomBall.GetInstance(GolfCustomBall.cDefaultBall)!);
        node.Get<GolfBagBallPopup>()!.Init(null);
    }),
    new("Club cards", "inventory/sample_cards", Cards),
    Popup("A club to upgrade", "N_Popup_Club_Select", 1202),
    Popup("A club short of cards", "N_Popup_Club_Select", 1301),
    Popup("A legend", "N_Popup_Club_Select", 1104),
    new("A club on loan", "Prefab/NewPopup/N_Popup_Club_Select", node =>
    {
        Clubs();
        node.Get<GolfBagSinglePopup>()!.Init(OnLoan());
    }),
    new("A club on loan beside the bag's", "Prefab/NewPopup/N_Popup_Club_Compare", node =>
    {
        Clubs();
        // Puts 1103 in the current bag, as it is the club that the loan is compared with.
        GameUserData.main.GetCurrentGolfBag()!.SetClub(Club(1103));
        node.Get<GolfBagDoublePopup>()!.Init(Club(1103), OnLoan(), false);
    }),
    new("A club for gems", "Prefab/NewPopup/N_Popup_Club_Select", node =>
    {
        Clubs();
        // The coins are the one difference from the entry that upgrades 1202: with 90 left, the
        // popup has its case for gems.
        GameUserData.main.UpdateCoins(new() { aCoins = 90 });
        node.Get<GolfBagSinglePopup>()!.Init(Club(1202));
    }),
    new("A club while a quest pass runs", "Prefab/NewPopup/N_Popup_Club_Select", node =>
    {
        Clubs();
        PassScreens.FillQuests();
        node.Get<GolfBagSinglePopup>()!.Init(Club(1103));
    }),
    Compare("A legend beside the bag's club", 1103, 1104),
    Compare("A club not found yet", 1103, 1106),
    Grown("A club has grown", 1103, 2, 66),
    Grown("A legend has grown", 1104, 5, 1),
    .. Enum.GetValues<GolfBagClubStatPopup.E_STAT>().Select(stat => new ScreenEntry("Help " + stat, "Prefab/NewPopup/N_Popup_Club_Stat_info", node => node.Get<GolfBagClubStatPopup>()!.Init(stat))),
])
{
    // Code, level and cards of the clubs that Clubs hands out.
    static readonly (int Code, int Level, int Cards)[] sOwned = [(1100, 1, 0), (1101, 4, 9), (1103, 7, 96), (1102, 10, 40), (1202, 6, 124), (1301, 2, 1), (1104, 2, 1)];

    // In a PASS_POINT row the first number is the event points and the second the points: (12, 3)
    // means 12 event points and 3 points.
    static ScreenEntry Show(string name, int grade, params List<RewardData> rows) => new(name, "Prefab/LeatherBags/Canvas", _ =>
    {
        // Gives the golfer the sample clubs before the show, so a reward such as 1101 meets a club
        // already held, while 1703 is not among them.
        Clubs();
        // Copies the rows, which are built once with the entry, so each showing gets its own list.
        Rewards.Show(new GolfRewardList([.. rows]), null, grade);
    });

    // The id of a bag by its grade, 1 to 4 here; a grade without a spec would fail. The Bag
    // without a number is another method, which fills the inventory.
    static int Bag(int grade) => GolfBoxSpecTable.get.GetSpecByRating(grade)!.aID;

    /// <summary>Ready, opening, waiting, empty.</summary>
    internal static void Places(GolfBoxMgr bags)
    {
        // One moment for all times, so that the places fit together.
        var now = TimeUtil.ServerUtcNow;
        GameNetworkProtocol.GolfBox box = new() { aFreeStartBoxTime = now.AddHours(-20) };
        // Ids, starts and ends by place, from 0. Place 0 ended an hour ago, place 1 has 2.2 hours
        // left, place 2 has a bag but InitDateTime for no start, and place 3 has id 0, no bag.
        box.UpdateGolfBox([Bag(3), Bag(2), Bag(1), 0], [now.AddHours(-9), now.AddHours(-1), TimeUtil.InitDateTime, TimeUtil.InitDateTime], [now.AddHours(-1), now.AddHours(2.2), TimeUtil.InitDateTime, TimeUtil.InitDateTime]);
        // The user data gets the box before Init builds the places from it.
        GameUserData.main.SetGolfBox(box);
        GameUserData.main.AddTempGetBoxSlot(4);
        bags.Init();
    }

    /// <summary>One waits, the other one lacks some pins.</summary>
    static void OldBags(Node node)
    {
        // The free bag's time began an hour ago, the pin bag's two days ago, and 5 pins are
        // counted so far.
        GameNetworkProtocol.GolfBox box = new() { aFreeStartBoxTime = TimeUtil.ServerUtcNow.AddHours(-1), aPinStartBoxTime_1 = TimeUtil.ServerUtcNow.AddDays(-2) };
        box.UpdatePinCount(5);
        GameUserData.main.SetGolfBox(box);
        node.Get<GolfBoxMgr>()!.SampleOld();
    }

    // Slots count from 0 as in Places: 1 is the bag that opens, 2 the one that waits.
    static ScreenEntry Place(string name, int slot, bool isOther) => new(name, "Prefab/NewPopup/N_Popup_Box_Info_Pass", node => OpenPlace(node, slot, isOther));

    static void OpenPlace(Node node, int slot, bool isOther)
    {
        // Uses the GolfBoxMgr that the layout already has, or makes one from lobby/bags, because
        // InitWithPass needs it.
        var bags = node.GetBelow<GolfBoxMgr>() is { } made && made ? made : ObjectUtil.InstantiatePopup(Layouts.Template("lobby/bags")!.Get<GolfBoxMgr>()!, node);
        bags.Node.Place = 0;
        Places(bags);
        // Takes away the bag that is opening, so that nothing stands in the way of starting the
        // one in slot 2. With slot 1 this would empty the very place to be shown, hence that entry
        // passes true.
        if (!isOther) GameUserData.main.aGolfBox!.aArrBoxId[1] = 0;
        // Places has already built the view with all bags, so it is built again after the change.
        bags.Init();
        node.Get<GolfBoxPopup>()!.InitWithPass(slot, bags);
    }

    /// <summary>Some that the player has.</summary>
    static void Clubs()
    {
        // Leaves out the last row, 1104: entries that need this legend add it themselves or take a
        // fresh one from Club.
        foreach (var (code, level, cards) in sOwned[..6]) GameUserData.main.aGolfInven.UpdateClub(new(code, level, 0) { aCards = cards });
    }

    /// <summary>A bag with a bit of everything, and some of each ball.</summary>
    static void Bag()
    {
        Clubs();
        var user = GameUserData.main;
        // Ends a bonus day that TwoLevels may have set for another entry.
        user.SetUserGameEventList(null);
        (int Code, int Level, int Cards)[] used = [(1103, 7, 120), (1202, 6, 124), (1304, 2, 1), (1402, 6, 13), (1501, 8, 96), (1604, 4, 20), (1703, 1, 1)];
        // Runs after Clubs, so these numbers come last: 1103 is updated again with 120 cards in
        // place of 96.
        foreach (var (code, level, cards) in used)
        {
            user.aGolfInven.UpdateClub(new(code, level, 0) { aCards = cards });
            // Needs the update above, or Club could hand the bag a level 1 object instead of the
            // inventory's club. Without a current bag nothing is set.
            user.GetCurrentGolfBag()?.SetClub(Club(code));
        }
        // Sand wedges alone keep their badges, so the page still has some to show.
        foreach (var type in Enum.GetValues<GolfClubSpec.ECLUB_TYPE>())
            if (type != GolfClubSpec.ECLUB_TYPE.SAND_WEDGE) user.aGolfInven.ClearBadges(type);
        // The counts fall by 12 from ball to ball: 72 of 2002 down to 12 of 2007.
        for (var code = 2002; code <= 2007; code++) user.aGolfInven.UpdateBall(new(code) { aCount = (2008 - code) * 12 });
        for (var code = 3001; code <= 3003; code++) user.aGolfInven.UpdateBall(new(code) { aCount = 9 });
        // Follows the updates, so that GetBall finds 2006, of which there are 24.
        user.SetSelectBall(user.aGolfInven.GetBall(2006));
    }

    /// <summary>A day on which a training gives them.</summary>
    static void TwoLevels() => GameUserData.main.SetUserGameEventList(new()
    {
        aUserEventList = [new() { event_type = GameNetworkProtocol.eUSER_GAME_EVENT_TYPE.TRAINING_LV_BONUS, start_date = TimeUtil.ServerUtcNow.AddHours(-9), end_date = TimeUtil.ServerUtcNow.AddHours(15) }],
    });

    /// <summary>One trains, one is ready, one place is free or all others are to buy.</summary>
    static void Train(Node node, bool bought)
    {
        Places(bought);
        node.Get<TrainingMainPopup>()!.Init();
    }

    /// <summary>Passes opened the second place then.</summary>
    static void FirstSeason(Node node)
    {
        Places(false);
        // Has to come after Places, which sets season 6.
        NewGolfPassMgr.instance.UpdatePassAchieve(new() { aSeason = 1 }, true);
        node.Get<TrainingMainPopup>()!.Init();
    }

    /// <summary>One club trains; in the second place, once that was bought, one is ready.</summary>
    static void Places(bool bought)
    {
        // Fills the inventory first, as the trainings below name clubs 1103 and 1202 from it.
        Bag();
        var now = TimeUtil.ServerUtcNow;
        // InitDateTime means not bought; otherwise the purchase runs for another 12 days.
        var end = bought ? now.AddDays(12) : TimeUtil.InitDateTime;
        NewGolfPassMgr.instance.UpdatePassAchieve(new() { aSeason = 6 }, true);
        // Both bought places share one end, so they are open or closed together.
        TrainingPurchaseManager.instance.SetBuyTrainingSlot(new() { endDate = end, endDate2 = end });
        // Keys are places from 0. Both trainings have aState 1, and the end date tells them apart:
        // 1103 has 1.2 hours to go, 1202 ends now and is ready. Unbought, the second place gets
        // null.
        GameUserData.main.aTraining.Init(new() { aTrainingClubs =
        {
            [0] = new() { aCode = 1103, aSlot = 0, aStartDate = now.AddHours(-2), aEndDate = now.AddHours(1.2), aEndLevel = 3, aState = 1 },
            [1] = bought ? new() { aCode = 1202, aSlot = 1, aStartDate = now.AddHours(-2), aEndDate = now, aEndLevel = 4, aState = 1 } : null,
        } });
    }

    // Tab 0 opens the clubs to train, tab 1 all clubs.
    static void TrainList(Node node, int tab)
    {
        Bag();
        node.Get<TrainingClubSelectPopup>()!.Init(0, tab, false, null);
    }

    // Slot 0 is the first place, slot 2 the premium one; the club is 1103 in both cases.
    static void StartTraining(Node node, int slot)
    {
        Bag();
        node.Get<TrainingStartPopup>()!.Init(slot, Club(1103), null);
    }

    // Takes the club from the inventory, or makes one of level 1 without adding it. A caller that
    // wants another level must call UpdateClub first.
    static GolfCustomClub Club(int code) => GameUserData.main.aGolfInven.GetClub(code) ?? GolfCustomClub.GetInstance(code, 1, 0, 0)!;

    static GolfCustomClub OnLoan()
    {
        var inven = GameUserData.main.aGolfInven;
        // A 1104 already held is returned as it is, with no new loan, so repeated calls don't add
        // a second one.
        if (inven.GetClub(1104) is { } known) return known;
        var club = GolfCustomClub.GetInstance(1104, 3, 0, 0)!;
        // Set before AddClub, so that the club enters the inventory already on loan, with 23.5
        // hours left.
        club.SetRentGolfClub(new(1104, 3, 0, TimeUtil.ServerUtcNow.AddHours(23.5)));
        inven.AddClub(club, false);
        return club;
    }

    static ScreenEntry Popup(string name, string layout, int code) => new(name, "Prefab/NewPopup/" + layout, node =>
    {
        Clubs();
        // Clubs doesn't give 1104, and without this Club would make it at level 1 instead of 2.
        if (code == 1104) GameUserData.main.aGolfInven.UpdateClub(new(code, 2, 3) { aCards = 1 });
        node.Get<GolfBagSinglePopup>()!.Init(Club(code));
    });

    static ScreenEntry Compare(string name, int mine, int other) => new(name, "Prefab/NewPopup/N_Popup_Club_Compare", node =>
    {
        Clubs();
        if (other == 1104) GameUserData.main.aGolfInven.UpdateClub(new(other, 2, 3) { aCards = 1 });
        // The player's club goes into the bag, to be compared with the other. An other such as
        // 1106, which Clubs doesn't give, comes from Club as a new object of level 1.
        GameUserData.main.GetCurrentGolfBag()!.SetClub(Club(mine));
        node.Get<GolfBagDoublePopup>()!.Init(Club(mine), Club(other), false);
    });

    static ScreenEntry Grown(string name, int code, int level, int cards) => new(name, "Prefab/NewPopup/N_GolfBagClubUpgrade", node =>
    {
        // The grown state must be in the inventory before Club reads it; the entry gives level and
        // cards itself and so needs no call of Clubs.
        GameUserData.main.aGolfInven.UpdateClub(new(code, level, 1) { aCards = cards });
        node.Get<GolfBagUpgradeClub>()!.ShowClubUpgrade(Club(code), null);
    }) { Stays = true, Time = 3 };

    /// <summary>Starter, growing, ready, full, for gems, legend, on loan, new, recommended, in the bag, not found, locked.</summary>
    static void Cards(Node node)
    {
        Clubs();
        var cards = node.AllBelow<GolfBagItem>(true);
        // In the order of the summary, so a code may come twice: 1202 is at 4 for gems and at 8 as
        // recommended. The layout may hold at most 12 cards, or the index runs out.
        int[] codes = [1100, 1101, 1103, 1102, 1202, 1104, 1104, 1301, 1202, 1103, 1105, 1106];
        for (var i = 0; i < cards.Count; i++)
        {
            // Card 5 gets an object of its own, or the loan set on card 6 could show on both when
            // the inventory holds 1104.
            var club = i == 5 ? GolfCustomClub.GetInstance(1104, 2, 1, 0)! : Club(codes[i]);
            if (i == 6) club.SetRentGolfClub(new(1104, 3, 0, TimeUtil.ServerUtcNow.AddHours(23.5)));
            // The first nine cards are of the MINE kind, the rest TOUR_CLUB. Cards 10 and 11 share
            // the first flag, and pIsNotFound tells the one not found from the locked one.
            cards[i].InitClub(club, i is 10 or 11, i < 9, true, _ => { }, i < 9 ? GOLFBAG_CLUB_TYPE.MINE : GOLFBAG_CLUB_TYPE.TOUR_CLUB, pIsNotFound: i == 10);
            if (i == 7) cards[i].SetRedBadge(true, true);
            if (i == 8) cards[i].SetGreenBadge(true, 0, true, true);
            if (i == 9) cards[i].SetSelectBG(club, true);
        }
    }
}
