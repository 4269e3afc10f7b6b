/*
 * Loads the game's tables and walks through them, looking for references without a target and for
 * values out of range. Check only notes a fault in mFaults and goes on, and Done at the end of
 * each test fails once with the whole list, so one run shows all faults found. The constructor
 * loads the tables before each test, the shared ones first and then those the server sends. The
 * tests read them through the static get of each table class, which is why the class sits in the
 * Tables collection and isn't run in parallel with others there.
 */
using TeeSurge.Csv;
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>Looks through all shipped tables for rows that point nowhere or would break play.</summary>
[Collection("Tables")]
public class ContentCheckTests
{
    static readonly string sServerFolder = Path.Combine(TestTables.Assets, "tables/server");

    /// <summary>
    /// xUnit makes a new instance for each test, so the list starts empty and faults of one test
    /// don't show up in another.
    /// </summary>
    readonly List<string> mFaults = [];

    /// <summary>
    /// Runs before each test. A server table that can't be normalised fails the test here, before
    /// any content is checked.
    /// </summary>
    public ContentCheckTests()
    {
        TestTables.Load();
        foreach (var (type, key) in GolfServerSpecPref.cSpecTypes) TableBuilder.LoadServerTable(type, ReadServerTable(key));
    }

    /// <summary>As the server sends it: normalised, with dates counted from today.</summary>
    static string ReadServerTable(string pKey)
    {
        var errors = new List<TableText.Error>();
        var text = TableText.Normalize(File.ReadAllText(Path.Combine(sServerFolder, pKey + ".csv")), TableBuilder.GetRowType(pKey), errors);
        // Asserted at once instead of collected, since checks on a table that was read wrongly
        // would mean little.
        Assert.Empty(errors);
        // LayOut needs a variable to pass by reference; what it leaves there isn't used.
        var until = DateTime.MaxValue;
        return new EventCalendar().LayOut(text, TimeUtil.UtcNow, ref until);
    }

    /// <summary>
    /// Doesn't throw, so the caller runs on after a fault and has to cope with a missing row in its
    /// next steps. The fault text is built even when the check passes, so it must not fail on good
    /// rows either.
    /// </summary>
    void Check(bool pGood, string pFault)
    {
        if (!pGood) mFaults.Add(pFault);
    }

    /// <summary>
    /// Clubs are looked up at level 1, so a code that has only higher levels counts as missing.
    /// Types not listed here pass with any code; a new type that points into a table needs its own
    /// arm.
    /// </summary>
    void CheckReward(REWARD_TYPE pType, int pCode, string pWhere) => Check(pType switch
    {
        REWARD_TYPE.GOLFCLUB => GolfClubSpecTable.get.GetSpec(pCode, 1) != null,
        REWARD_TYPE.GOLFBALL => GolfBallSpecTable.get.GetSpec(pCode) != null,
        REWARD_TYPE.GOLFBOX or REWARD_TYPE.TROPHY_QUEST_LEGEND => GolfBoxSpecTable.get.GetSpec(pCode) != null,
        REWARD_TYPE.GOLFBOX_RATE => GolfBagTypeSpecTable.get.GetSpec(pCode, 1) != null,
        _ => true,
    }, $"{pWhere}: there is no {pType} {pCode}");

    /// <summary>
    /// For columns that hold a bare box code without a reward type.
    /// </summary>
    void CheckBox(int pBox, string pWhere) => CheckReward(REWARD_TYPE.GOLFBOX, pBox, pWhere);

    /// <summary>
    /// Has to be the last step of each test: without it, faults noted by Check would go unnoticed
    /// and the test would pass.
    /// </summary>
    void Done() => Assert.True(mFaults.Count == 0, string.Join('\n', mFaults));

    [Fact]
    public void EveryHoleCanBePlayed()
    {
        var maps = GolfMapSpecTable.get;
        foreach (var tour in GolfTourSpecTable.get.GetAllSpec())
        {
            // A 0 marks an empty course slot. It is skipped below, but a tour with nothing except
            // zeros is a fault.
            Check(tour.aCourses!.Exists(c => c != 0), $"tour {tour.aTour} has no course");
            foreach (var course in tour.aCourses!.Where(c => c != 0)) Check(maps.GetTourGroup(course) != null, $"tour {tour.aTour}: course {course} has no maps");
        }
        foreach (var map in maps.aSpecs.Values)
            Check(map is { aPar: >= 3 and <= 5, aHole: >= 1 and <= 9 }, $"map {map.aCourse}-{map.aHole}: par {map.aPar}");
        // The other direction: each map file on disk needs a row. The first four characters,
        // "map_", are cut off, so map_112.json is looked up as 112.
        foreach (var file in Directory.GetFiles(Path.Combine(TestTables.Assets, "courses"), "map_*.json"))
            Check(maps.GetSpec(int.Parse(Path.GetFileNameWithoutExtension(file)[4..])) != null, $"{Path.GetFileName(file)} has no row in the map table");
        // Both stage tables share the base StageSpec, so one loop can check the maps of
        // championships and clan battles.
        foreach (var stage in ChampionShipStageSpecTable.get.aSpecs.Values.Concat<StageSpec>(ClanBattleStageSpecTable.get.aSpecs.Values))
            Check(maps.GetSpec(stage.GetMapNo) != null, $"stage {stage.aStageID}: there is no map {stage.GetMapNo}");
        foreach (var championship in ChampionShipAssetSpecTable.get.GetAllSpec())
            foreach (var division in championship.aStages.Values)
                for (var hole = 1; hole <= division.Count; hole++)
                {
                    // Holes count from 1, the list from 0.
                    var stage = division[hole - 1];
                    Check(ChampionShipStageSpecTable.get.GetSpec(stage) != null, $"championship {championship.aId}: there is no stage {stage}");
                    // The last two digits of a stage number must be its place in the list: 10203 %
                    // 100 = 3, so that stage has to come third.
                    Check(stage % 100 == hole, $"championship {championship.aId}: stage {stage} is hole {hole} of its round, and would be called otherwise");
                }
        foreach (var battle in ClanBattleAssetSpecTable.get.aSpecs.Values)
        {
            // Only ids of a single digit pass; 10 would already be a fault.
            Check(battle.aId is >= 1 and <= 9, $"clan battle {battle.aId} could be taken for a championship");
            foreach (var stage in battle.aStages) Check(ClanBattleStageSpecTable.get.GetSpec(stage) != null, $"clan battle {battle.aId}: there is no stage {stage}");
        }
        Done();
    }

    [Fact]
    public void EveryGroundAnswers()
    {
        // The ground types that need rows: 1 to 14, and 99.
        int[] types = [.. Enumerable.Range(1, 14), 99];
        // Arrow numbers come from tours, long drives and putting alike. Distinct keeps a missing
        // row from being reported once for each user of the same arrow.
        var arrows = GolfTourSpecTable.get.GetAllSpec().Select(t => t.aArrowIdx)
            .Concat(LongDriverAssetSpecTable.get.GetAllSpec().Select(a => a.aArrowIdx)).Concat(PuttAssetSpecTable.get.GetAllSpec().Select(a => a.aArrowIdx)).Distinct();
        foreach (var arrow in arrows)
            foreach (var type in types) Check(ArrowBalanceSpecTable.get.GetSpec(arrow, type) != null, $"arrow {arrow} has no row for ground {type}");
        foreach (var type in types)
        {
            var ground = GolfGroundSpecTable.get.GetSpec(type);
            Check(ground != null, $"there is no ground {type}");
            // A missing ground passes here because the line above has already reported it.
            Check(ground is null or { aClub: > 0 }, $"no club may be used on ground {type}");
        }
        // Reflection picks up the public string constants of GolfGroundSpec, so a new surface tag
        // is checked without touching this test. Any other public string constant added to that
        // class would be taken for a surface too.
        foreach (var tag in typeof(GolfGroundSpec).GetFields().Where(f => f.IsLiteral && f.FieldType == typeof(string)).Select(f => (string)f.GetRawConstantValue()!))
            Check(GolfGroundSpecTable.get.GetSpec(GolfGroundSpec.GetType(tag)) != null, $"surface {tag} has no ground");
        Done();
    }

    [Fact]
    public void ClubsAndBallsAreWhole()
    {
        var clubs = GolfClubSpecTable.get;
        // MAX itself is not a club type, so the loop stops one short of it.
        for (var type = 1; type < (int)GolfClubSpec.ECLUB_TYPE.MAX; type++) Check(clubs.GetTourDefaultSpec(type, 0) != null, $"club type {type} has no starter");
        // The table has a row for each level of a club; grouping by code brings the levels of one
        // club together.
        foreach (var model in clubs.aSpecs.Values.GroupBy(c => c.aCode))
        {
            // Sorted first, so the order of rows doesn't matter, only that the levels run from 1
            // without gap or repeat. Levels 1, 2, 4 fail against 1, 2, 3, and so do 1, 1, 2.
            var levels = model.Select(c => c.aLevel).Order().ToArray();
            Check(levels.SequenceEqual(Enumerable.Range(1, levels.Length)), $"club {model.Key} has levels {string.Join(' ', levels)}");
            // With levels running from 1 without a gap, their number is also the top level.
            Check(clubs.GetMaxClubSpec(model.Key)?.aLevel == levels.Length, $"club {model.Key} doesn't end at its top level");
            foreach (var club in model)
            {
                // A power of 330 gives 399.3 and passes; 331 gives 400.51 and fails.
                Check(club.aNPower * 1.21 < 400, $"club {club.aKey} reaches beyond the speed table");
                Check(club.aImpactMilli > 0, $"club {club.aKey} has no impact");
                // Level 1 has nothing below it, and the || stops there before level 0 is looked
                // up. From level 2 on, the cost must be above zero and strictly higher than one
                // level down.
                Check(club.aLevel == 1 || club is { aCardCost: > 0 } && club.aCardCost > clubs.GetSpec(club.aCode, club.aLevel - 1)!.aCardCost, $"club {club.aKey} costs no more cards than the level below");
            }
        }
        // Level 1 stands for the whole club here, so that its own levels don't count as rivals.
        // The event driver is left out and may share kind and tour with another club.
        foreach (var rivals in clubs.aSpecs.Values.Where(c => c.aLevel == 1 && c.aCode != GolfClubSpecTable.cEventDriver).GroupBy(c => (c.aClubType, c.aTour)))
            Check(rivals.Count() == 1, $"clubs {string.Join(" and ", rivals.Select(c => c.aCode))} are of one kind and tour: lists show only the first");
        foreach (var ball in GolfBallSpecTable.get.aSpecs.Values) Check(ball.aImpactValue > 0, $"ball {ball.aCode} stops the arrow");
        Done();
    }

    [Fact]
    public void NumbersThatAreDividedByArentZero()
    {
        var config = GameConfig.get;
        // Each value is listed with the name to report. For DragMaxForceRate it is the distance
        // from 1000 that must not be zero, so 1000 fails and 1001 passes. A setting newly used as
        // a divisor belongs in this list.
        foreach (var (value, name) in new[]
        {
            (config.aBallFPS, "BallFPS"), (config.aGolfMapScale, "GolfMapScale"), (config.aBtypePower, "BtypePower"), (config.aBtypeStandardWind, "BtypeStandardWind"),
            (config.aBallPack, "BallPack"), (config.aTrainingGemPerTime, "TrainingGemPerTime"), (config.aFreeGemWatchCount, "FreeGemWatchCount"),
            (config.aAdTrainingWatchTargetCnt, "AdTrainingWatchTargetCnt"), (config.aDragMaxForceRate - 1000, "DragMaxForceRate beyond 1000"),
        }) Check(value > 0, name);
        // These three tables must close with the key 1,000,000. It is read at the last position,
        // so a larger key after it is a fault as well.
        Check(config.aMaxBoundCount!.GetAt(config.aMaxBoundCount.Count - 1).Key == 1_000_000, "MaxBoundCount has no end");
        Check(MathVelocitySpecTable.get.aSortedKey[^1] == 1_000_000, "the speed table has no end");
        Check(MathRollCOFGSpecTable.get.aSortedKey[^1] == 1_000_000, "the roll table has no end");
        foreach (var guide in GolfGuideSpecTable.get.aSpecs.Values.Concat(GolfPuttingGuideSpecTable.get.aSpecs.Values)) Check(guide.aAlphOne > 0, $"guide {guide.aDistance}");
        Done();
    }

    [Fact]
    public void EveryRewardExists()
    {
        // These boxes are named in code and not in a table, so the list has to be kept in step by
        // hand.
        foreach (var box in (int[])[11100011, 11200010, 11300010, 11400009, 11100101, 11100201]) CheckBox(box, "the code");
        foreach (var tour in GolfTourSpecTable.get.GetAllSpec()) CheckBox(tour.aTrophyReward, $"tour {tour.aTour}");
        foreach (var league in GolfLeagueSpecTable.get.aSpecs.Values) league.aRewards.ForEach(b => CheckBox(b, $"league {league.aDivision}"));
        var quests = QuestSpecTable.get.GetQuestSpecSortedList(1)!;
        foreach (var quest in quests.aList) CheckReward(quest.aReward.aRewardType, quest.aReward.aCode, $"quest {quest.aQuestId}");
        foreach (var box in GolfBoxSpecTable.get.aSpecs.Values)
        {
            foreach (var item in box.aGuaranteedItems) CheckReward(item.aType, item.aCode, $"box {box.aID}");
            // An aItemSelectID of 0 means the box offers no choice and needs no row.
            Check(box.aItemSelectID == 0 || GolfBagItemSelectSpecTable.get.GetSpec(box.aItemSelectID) != null, $"box {box.aID}: there is no choice {box.aItemSelectID}");
            Check(GolfBoxDetailSpecTable.get.GetSpec(box.aBoxRating) != null, $"box {box.aID}: rating {box.aBoxRating} has no look");
            // The pattern only gives the two coin bounds short names. Equal bounds pass, which
            // allows a fixed amount.
            Check(box is { aCoinMin: var min, aCoinMax: var max } && min <= max && box.aJamMin <= box.aJamMax, $"box {box.aID} holds less at most than at least");
            // The four kinds must sum to the total: 10 + 3 + 1 + 0 needs a total of 14.
            Check(box.aNormalCard + box.aRareCard + box.aHeroCard + box.aLegendCard == box.aTotalCardCount, $"box {box.aID}: the cards don't add up");
        }
        foreach (var choice in GolfBagItemSelectSpecTable.get.aSpecs.Values)
            foreach (var item in choice.aSelectItemList) CheckReward(item.aRewardType, item.aCode, $"choice {choice.aID}");
        foreach (var type in GolfBagTypeSpecTable.get.aSpecs.Values) CheckBox(type.aGolfBagID, $"bag type {type.aType} on tour {type.aTour}");
        foreach (var bag in ShopGolfBagSpecTable.get.aSpecs.Values) CheckBox(bag.aItemBoxID, $"shop bag {bag.aShopBoxID}");
        foreach (var ball in ShopGolfBallSpecTable.get.aSpecs.Values) CheckReward(REWARD_TYPE.GOLFBALL, ball.aBall_ID, $"shop ball {ball.aShopGolfBall_ID}");
        foreach (var club in ShopSpecialClubSpecTable.get.aSpecs.Values) CheckReward(REWARD_TYPE.GOLFCLUB, club.aClubCode, $"special club {club.aID}");
        // From here on many tables hold the reward type as a plain number. A number the enum
        // doesn't define still casts, and then passes through the default arm of CheckReward.
        foreach (var pack in CashPackageSpecTable.get.aSpecs.Values) CheckReward((REWARD_TYPE)pack.aItemType1, pack.aItemCode1, $"package {pack.aID}");
        foreach (var offer in ExperienceOfferSpecTable.get.aSpecs.Values) CheckReward((REWARD_TYPE)offer.itemType, offer.itemCode, $"rental offer {offer.UID}");
        foreach (var day in ComebackRewardSpecTable.get.aSpecs.Values) CheckReward((REWARD_TYPE)day.aItemType, day.aItemCode, $"comeback {day.aID}");
        foreach (var day in WelcomeRewardSpecTable.get.aSpecs.Values) CheckReward((REWARD_TYPE)day.aItemType, day.aItemCode, $"welcome {day.aIdx}");
        foreach (var day in DailyRewardSpecTable.get.aSpecs.Values) CheckReward((REWARD_TYPE)day.aRewardType, day.aRewardCode, $"package {day.aId}, day {day.aLoginDay}");
        // The items of an offer are read through numbered getters, with slots counted from 1 to 4.
        foreach (var offer in ShopSpecialOffersSpecTable.get.aSpecs.Values)
            for (var i = 1; i <= 4; i++) CheckReward((REWARD_TYPE)offer.GetItemType(i), offer.GetItemId(i), $"offer {offer.aSpecialOffersID}");
        foreach (var offer in ShopSpecialHotSpecTable.get.aSpecs.Values)
        {
            CheckBox(offer.aGolfBagId, $"hot offer {offer.aHotOfferId}");
            CheckReward(REWARD_TYPE.GOLFCLUB, offer.aClubId1, $"hot offer {offer.aHotOfferId}");
        }
        foreach (var goods in ShopLimitedTimeOfferGoodsSpecTable.get.aSpecs.Values) CheckBox(goods.aGolfBagId, $"limited offer {goods.aUid}");
        foreach (var reward in LongDriverRewardSpecTable.get.aSpecs.Values) reward.aItemBox.ForEach(b => CheckBox(b, "long drive"));
        foreach (var reward in LongDriverRewardRankSpecTable.get.aSpecs.Values) reward.aItemBox.ForEach(b => CheckBox(b, "long drive ranking"));
        foreach (var reward in SpecialShotRewardSpecTable.get.aSpecs.Values) reward.aItemBoxID.ForEach(b => CheckBox(b, "special shot"));
        foreach (var reward in ClanBattleRankRewardSpecTable.get.GetSpecList()) CheckBox(reward.aItemBoxID, "clan battle ranking");
        // Rewards hang on the reward type and the division, not on the championship's id. A
        // division without a list is treated as empty and reports nothing.
        foreach (var championship in ChampionShipAssetSpecTable.get.GetAllSpec())
            for (var division = 1; division <= 4; division++)
                (ChampionShipRewardSpecTable.get.GetSpecList(championship.aRewardType, division) ?? []).ForEach(r => CheckBox(r.aItemBoxID, $"championship {championship.aId}"));
        Done();
    }

    /// <summary>
    /// Which events are active depends on the current time, and ReadServerTable lays the dates out
    /// from today, so these lookups don't go stale as the shipped files age.
    /// </summary>
    [Fact]
    public void EventsLeadToTheirTables()
    {
        // All is also true for an empty list, so having no championship event at all is no fault
        // here.
        Check(EventSpecTable.get.GetEventList(GMEVENT.CHAMSSINGLE).Cast<GMEventChampionShip>().All(e => ChampionShipAssetSpecTable.get.GetSpec(e.aId) != null && e.aAdmissions.Count == 4), "championships");
        // Each "is { }" tests for null and names the row for the next lookup, from event to asset
        // to prices and stage. A break anywhere in the chain gives the one fault "special shot".
        Check(EventSpecTable.get.GetActiveSpecialShotEvent() is { } shot && SpecialShotAssetSpecTable.get.GetSpec(shot.aID) is { } shotAsset
            && SpecialShotInAppMetaTable.get.GetSpec(shotAsset.aMeta) != null && SpecialShotStageSpecTable.get.GetSpec(shotAsset.aHardStage) != null, "special shot");
        // The second argument of Range is a count, so the rewards are needed for 3 to 9, in both
        // reward tables.
        Check(EventSpecTable.get.GetActiveEvent(GMEVENT.LONGDRIVER) is GMEventLongDriver drive && LongDriverAssetSpecTable.get.GetSpec(drive.aID) is { } driveAsset
            && LongDriverInAppMetaTable.get.GetSpec(driveAsset.aMeta) != null && GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(driveAsset.aCourse, driveAsset.aHole)) != null
            && Enumerable.Range(3, 7).All(t => LongDriverRewardSpecTable.get.GetSpec(driveAsset.aReward, t) != null && LongDriverRewardRankSpecTable.get.GetSpec(driveAsset.aRewardRank, t) != null), "long drive");
        Check(EventSpecTable.get.GetActiveEvent(GMEVENT.PUTTCHALLENGE) is GMEventPuttChallenge putt && PuttAssetSpecTable.get.GetSpec(putt.aID) is { } puttAsset
            && PuttInAppMetaTable.get.GetSpec(puttAsset.aMeta) != null && GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(puttAsset.aCourse, puttAsset.aHole)) != null, "putt challenge");
        Check(EventSpecTable.get.GetNextClanLeagueEvent() != null, "clan league");
        // CurrentRound is lifted to at least 1, so a battle that reports round 0 is checked
        // against the tour of its first round.
        Check(EventSpecTable.get.GetDefaultClanMatchEvent() is { } battle && GolfTourSpecTable.get.GetClanBattleTourSpec(battle.aAssetId, Math.Max(1, battle.CurrentRound)) != null, "clan battle");
        Done();
    }

    [Fact]
    public void TheShopIsComplete()
    {
        // The first cell of each row is the product id. A set, since many ids are looked up in it
        // below.
        var products = Document.Load(File.ReadAllText(Path.Combine(TestTables.Assets, "tables/StoreCSV.csv"))).Rows.Select(r => r.Cells[0].Text).ToHashSet();
        // Gathers the store ids of all these shop, pass, event and offer tables into one sequence.
        // A new table with products has to be added here to be covered.
        foreach (var id in ShopCashSpecTable.get.GetStoreKeys().Concat(CashPackageSpecTable.get.GetStoreKeys()).Concat(PassSpecTable.get.GetStoreKeys()).Concat(ShopGolfBagSpecTable.get.GetStoreKeys())
            .Concat(ShopSpecialSpecTable.get.GetStoreKeys()).Concat(ExperienceOfferSpecTable.get.GetStoreKeys()).Concat(ShopLimitedTimeOfferGoodsSpecTable.get.GetStoreKeys())
            .Concat(PuttInAppMetaTable.get.GetStoreKeys()).Concat(LongDriverInAppMetaTable.get.GetStoreKeys()).Concat(SpecialShotInAppMetaTable.get.GetStoreKeys())
            .Concat(ShopSpecialOffersSpecTable.get.aSpecs.Values.Select(o => o.GetStoreID())).Concat(ShopSpecialHotSpecTable.get.aSpecs.Values.Select(o => o.GetStoreID()))
            .Concat(ShopSpecialGoldOfferSpecTable.get.aSpecs.Values.Select(o => o.GetStoreID())))
            Check(products.Contains(id), $"the store doesn't know \"{id}\"");

        // Several bags may share a tour level, so repeats are dropped before looking for gaps from
        // 1 upwards.
        var levels = ShopGolfBagSpecTable.get.aSpecs.Values.Select(b => b.aTourLevel).Distinct().Order().ToArray();
        Check(levels.SequenceEqual(Enumerable.Range(1, levels.Length)), "the tour levels of the shop bags have a gap");
        // The pattern fails both for a missing row and for a rate of zero.
        foreach (var tour in GolfTourSpecTable.get.GetAllSpec()) Check(CoinExchangeSpecTable.get.GetSpec(tour.aTour) is { aExchangeGem: > 0 }, $"tour {tour.aTour} has no exchange rate");
        // The days are deliberately compared unsorted: GetSpecList must hand them out as 1, 2, 3
        // and so on, so a wrong order is a fault just like a missing day.
        foreach (var package in DailyRewardSpecTable.get.aSpecs.Values.GroupBy(d => d.aId))
            Check(DailyRewardSpecTable.get.GetSpecList(package.Key)!.Select(d => d.aLoginDay).SequenceEqual(Enumerable.Range(1, package.Count())), $"package {package.Key} leaves out a day");
        Done();
    }

    [Fact]
    public void EveryNameHasAText()
    {
        // Only the English files are read, so a key missing from another language isn't noticed
        // here. The first cell of a row is the key.
        var texts = Directory.GetFiles(Path.Combine(TestTables.Assets, "texts"), "*_english.csv").SelectMany(f => Document.Load(File.ReadAllText(f)).Rows).Select(r => r.Cells[0].Text).ToHashSet();
        void Text(string pKey, string pWhere) => Check(texts.Contains(pKey), $"{pWhere}: there is no text \"{pKey}\"");

        // The name hangs on the code alone, so one row per club is enough and a missing name is
        // reported once, not for each level.
        foreach (var club in GolfClubSpecTable.get.aSpecs.Values.DistinctBy(c => c.aCode)) Text("ClubName_" + club.aCode, "clubs");
        foreach (var ball in GolfBallSpecTable.get.aSpecs.Values) Text("BallName_" + ball.aCode, "balls");
        foreach (var map in GolfMapSpecTable.get.aSpecs.Values) Text(map.aMapNameKey, "maps");
        foreach (var tour in GolfTourSpecTable.get.GetAllSpec()) Text(tour.aTourName, "tours");
        foreach (var league in GolfLeagueSpecTable.get.aSpecs.Values) Text(league.aNameKey, "leagues");
        // The key is put together from a prefix and the rating: rating 3 needs the text
        // Chest_Rating_3.
        foreach (var rating in GolfBoxDetailSpecTable.get.aSpecs.Keys) Text("Chest_Rating_" + rating, "boxes");
        foreach (var nation in NationSpecTable.get.aSpecs.Values) Text(nation.aNationStringKey, "nations");
        // Emoticons of type 1 are exempt from needing a text.
        foreach (var emoticon in EmoticonSpecTable.get.aSpecs.Values.Where(e => e.aType != 1)) Text(emoticon.aLocalizingKey, "emoticons");
        foreach (var notice in ClanChatSpecTable.get.aSpecs.Values) Text(notice.aStringKey, "clan chat");
        foreach (var push in LocalPushSpecTable.get.aSpecs.Values) Text(push.aStringKey, "reminders");
        foreach (var push in LoginPushTable.get.aSpecs.Values) Text(push.aLocalizingKey, "reminders");
        foreach (var day in ComebackRewardSpecTable.get.aSpecs.Values) Text("Noti_Login_day" + day.aDay, "comeback");
        foreach (var pack in ShopCashSpecTable.get.aSpecs.Values) Text(pack.aNameKey, "gems");
        foreach (var pack in ShopGoldSpecTable.get.aSpecs.Values) Text(pack.aNameKey, "coins");
        foreach (var pack in ShopShotGuideSpecTable.get.aSpecs.Values) Text(pack.aNameKey, "shot guides");
        foreach (var offer in ShopSpecialOffersSpecTable.get.aSpecs.Values)
        {
            Text(offer.aTitleTextKey, "offers");
            Text(offer.aSubTextKey, "offers");
        }
        foreach (var offer in ShopSpecialGoldOfferSpecTable.get.aSpecs.Values) Text(offer.aTitleTextKey, "coin offers");
        Done();
    }

    [Fact]
    public void EveryPictureExists()
    {
        var art = Path.Combine(TestTables.Assets, "art");
        // Pictures are known by bare file name, without folder or extension, so it doesn't matter
        // where under art a file lies. The first column of names.csv adds names that count as
        // present too.
        var pictures = Directory.GetFiles(art, "*", SearchOption.AllDirectories).Select(f => Path.GetFileNameWithoutExtension(f))
            .Concat(File.ReadLines(Path.Combine(art, "names.csv")).Select(l => l.Split(',')[0])).ToHashSet();
        // An empty name stands for no picture and passes.
        void Picture(string pName, string pWhere) => Check(pName == "" || pictures.Contains(pName), $"{pWhere}: there is no picture \"{pName}\"");

        foreach (var club in GolfClubSpecTable.get.aSpecs.Values.Select(c => c.aIconCode).Distinct()) Picture(club.ToString(), "clubs");
        foreach (var ball in GolfBallSpecTable.get.aSpecs.Keys) Picture(ball.ToString(), "balls");
        foreach (var tour in GolfTourSpecTable.get.GetAllSpec()) Picture(tour.aTitleImgName, "tours");
        foreach (var league in GolfLeagueSpecTable.get.aSpecs.Values) Picture(league.aIconName, "leagues");
        foreach (var box in GolfBoxDetailSpecTable.get.aSpecs.Values) Picture(box.aImageName, "boxes");
        foreach (var nation in NationSpecTable.get.aSpecs.Values) Picture(nation.aIconName, "nations");
        foreach (var emoticon in EmoticonSpecTable.get.aSpecs.Values) Picture(emoticon.aEmoticonID, "emoticons");
        foreach (var pass in PassSpecTable.get.aSpecs.Values) Picture(pass.aPassImage, "passes");
        foreach (var buff in PassBuffSpecTable.get.aSpecs.Values) Picture(buff.aBuffImage, "passes");
        // Each shop image is needed under its own name and without "_popup": gem_popup also asks
        // for gem. A name without that part is simply looked up twice.
        foreach (var image in ShopCashSpecTable.get.aSpecs.Values.Select(p => p.aCashImage).Concat(ShopGoldSpecTable.get.aSpecs.Values.Select(p => p.aGoldImage)))
        {
            Picture(image, "shop");
            Picture(image.Replace("_popup", ""), "shop");
        }
        foreach (var special in ShopSpecialSpecTable.get.aSpecs.Values) Picture(special.aItemImage, "daily shop");
        foreach (var guide in ShopShotGuideSpecTable.get.aSpecs.Values) Picture(guide.GetIconName(), "shot guides");
        foreach (var offer in ShopSpecialGoldSpecTable.get.aSpecs.Values) Pictures("coin offers", offer.aLogoImage, offer.aBGImage, offer.aBanner, offer.aItemImage);
        foreach (var offer in ShopSpecialGoldOfferSpecTable.get.aSpecs.Values) Pictures("coin offers", offer.aLogoImage, offer.aBGImage, offer.aBanner);
        foreach (var offer in ShopSpecialOffersSpecTable.get.aSpecs.Values)
            Pictures("offers", offer.aLogoImage, offer.aBgImage, offer.aBannerImage, offer.aItemImage1, offer.aItemImage2, offer.aItemImage3, offer.aItemImage4);
        foreach (var goods in ShopLimitedTimeOfferGoodsSpecTable.get.aSpecs.Values) Pictures("limited offers", goods.aItemImage1, goods.aItemImage2, goods.aItemImage3);
        // aBG may hold a path, so only its last part is compared with the bare names.
        foreach (var championship in ChampionShipAssetSpecTable.get.GetAllSpec()) Pictures("championships", championship.aTitle, championship.aIcon, Path.GetFileName(championship.aBG));
        foreach (var shot in SpecialShotAssetSpecTable.get.aSpecs.Values) Pictures("special shots", shot.aTitle, shot.aMediumBg, shot.aHardBg);
        Done();

        // Takes the place first so that any number of names can follow. Empty ones pass, as in
        // Picture.
        void Pictures(string pWhere, params string[] pNames) => Array.ForEach(pNames, n => Picture(n, pWhere));
    }

    [Fact]
    public void ColoursHaveSixDigits()
    {
        foreach (var tour in GolfTourSpecTable.get.GetAllSpec()) Colours($"tour {tour.aTour}", tour.aTabColor, tour.aTopColor, tour.aBGColor);
        foreach (var notice in ClanChatSpecTable.get.aSpecs.Values) Colours($"clan chat {notice.aID}", notice.aBgColor, notice.aFontDescColor, notice.aFontTimeColor);
        foreach (var offer in ShopSpecialGoldSpecTable.get.aSpecs.Values) Colours($"coin offer {offer.aSpecialGoldID}", offer.aColorBg1, offer.aColorBg2);
        foreach (var map in GolfMapSpecTable.get.aSpecs.Values)
            Colours($"map {map.aCourse}-{map.aHole}", map.aNAmbientColor, map.aNFogColor, map.aNBallAmbientColor, map.aWAmbientColor, map.aWFogColor, map.aWBallAmbientColor, map.aWDirectionalColor);
        Done();
    }

    /// <summary>
    /// Expects bare hex digits in either case: 1A2b3C passes, while #1A2B3C has seven characters
    /// and fails. Unlike a picture name, a colour may not be left empty.
    /// </summary>
    void Colours(string pWhere, params string[] pColours)
    {
        foreach (var colour in pColours) Check(colour.Length == 6 && colour.All(char.IsAsciiHexDigit), $"{pWhere}: \"{colour}\" is no colour");
    }
}
