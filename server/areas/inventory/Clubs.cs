/*
 * Looks after a golfer's clubs: upgrades for cards and coins or gems, the bags, training, and the
 * choice left open by a bag. StartTraining fills a place in me.Training; videos or gems shorten
 * the wait, and End raises the club's impact level and empties the place. No timer runs: Left
 * works out the remaining time from the stored dates whenever it is needed. Under checks the place
 * for the handlers that act on a running training, and Put checks each club that a request brings
 * into a bag.
 */
namespace TeeSurge.Server;

using TrainingClub = GameNetworkProtocol.TrainingClub;

/// <summary>Upgrades, bags, training and rental of clubs.</summary>
public sealed partial class Clubs : Area
{
    const int WithGems = 1, Training = 1, Over = 2, MostBags = 3, PremiumPlace = 2, PremiumBuff = 9;

    public override void Register()
    {
        RegisterStore();
        RegisterLoans();
        On<HttpPacketUpgradeGolfClub>(Upgrade);
        On<HttpPacketChangeGolfBag>((me, packet) =>
        {
            if (!me.Bags.aBagDic.TryGetValue(packet.vBagId, out var bag)) throw new GameError(ERRCODE.INVALID_SLOT);
            Put(me, bag, packet.vClubType, packet.vCode);
            packet.vGolfBag = bag;
        });
        On<HttpPacketAddGolfBag>((me, packet) =>
        {
            // Bag 1 cannot be replaced here, and the highest tour limits the rest: on tour 2 only
            // bag 2 is allowed. There must be exactly one club for each type up to PUTTER, because
            // the position in the list gives the type.
            if (packet.vBagId < 2 || packet.vBagId > Math.Min(MostBags, me.HighestTour) || packet.vClubs.Count != (int)GolfClubSpec.ECLUB_TYPE.PUTTER) throw new GameError(ERRCODE.INVALID_SLOT);
            GolfBag bag = new() { aBagId = (short)packet.vBagId, aBall = me.Bags.aBagDic[1].aBall };
            for (var type = 1; type <= packet.vClubs.Count; type++)
            {
                bag.aRentalClubs[type] = 0;
                Put(me, bag, type, packet.vClubs[type - 1]);
            }
            // The bag is stored only after every club has passed Put, so one wrong club leaves an
            // earlier bag as it was.
            packet.vGolfBag = me.Bags.aBagDic[packet.vBagId] = bag;
        });
        On<HttpPacketTrainingStart>(StartTraining);
        On<HttpPacketTrainingLevelUp>((me, packet) =>
        {
            var training = Under(me, packet.vTrainSlot);
            // Minutes won by videos count too, so a training can be finished before its end date.
            if (Left(training) > 0) throw new GameError(ERRCODE.INVALID_BOX_COOLTIME);
            (packet.vSlot, packet.vCode, packet.vEndLevel) = End(me, training);
        });
        On<HttpPacketTrainingLevelUpWithGem>((me, packet) =>
        {
            var training = Under(me, packet.vTrainSlot);
            // The price follows from the time left, and paying comes before End, so that an error
            // in payment leaves the training running.
            me.PayGems(packet.vCostGem = Costs.FinishTraining(Left(training), GameConfig.get.aTrainingGemPerTime));
            (packet.vSlot, packet.vCode, packet.vEndLevel) = End(me, training);
            packet.vGems = me.Info.aGems;
        });
        On<HttpPacketAdTraining>((me, packet) =>
        {
            var training = Under(me, packet.vTrainSlot);
            // The kind is found by adding the place: 0 gives TRAINING_SLOT_1 itself. The enum must
            // therefore keep the places' values in a row. WatchVideo throws before any minutes are
            // taken off.
            packet.vAdWatchData = WatchVideo(me, AdWatchList.AD_TYPE.TRAINING_SLOT_1 + packet.vTrainSlot);
            (packet.vSlot, packet.vDecreaseTimeMin) = (packet.vTrainSlot, training.aDecreaseTimeMin += GameConfig.get.aAdTrainingDecreaseMin);
        });
        On<HttpPacketSelectItem>((me, packet) =>
        {
            if (me.Choice is not { } open || GolfBagItemSelectSpecTable.GetChoice(open.aBagId) is not { } choice
                || packet.vSelectIndex < 0 || packet.vSelectIndex >= choice.GetItemCount()) throw new GameError(ERRCODE.INVALID_SLOT);
            // The choice is closed before the reward is given, so it cannot be redeemed a second
            // time.
            me.Choice = null;
            packet.vFinalAfterReward = Grants.Give(me, choice.aSelectItemList[packet.vSelectIndex]).Final;
            Grants.Tell(me, open.aItemList, packet.vFinalAfterReward);
        });
    }

    public override void Login(Player me, LoginServerData to)
    {
        EndLoans(me);
        // A start that lies ahead moves to now and keeps its length, as the right side is worked
        // out before either date changes: at 12:00, 14:00 to 16:00 becomes 12:00 to 14:00. OfType
        // leaves out empty places.
        foreach (var training in me.Training.aTrainingClubs.OfType<TrainingClub>().Where(training => IsAhead(training.aStartDate)))
            (training.aStartDate, training.aEndDate) = (Now, Now + (training.aEndDate - training.aStartDate));
        // Fills in the bags that the highest tour allows and leaves existing ones alone.
        for (var number = 2; number <= Math.Min(MostBags, me.HighestTour); number++)
            if (!me.Bags.aBagDic.ContainsKey(number)) me.Bags.aBagDic[number] = Copy(me.Bags.aBagDic[1], number);
    }

    /// <summary>
    /// The club lists are new ones, so that changing this bag later does not change the one it came
    /// from.
    /// </summary>
    static GolfBag Copy(GolfBag bag, int number) => new() { aBagId = (short)number, aBall = bag.aBall, aClubs = new(bag.aClubs), aRentalClubs = new(bag.aRentalClubs) };

    /// <summary>
    /// Loan does more than read: it also ends loans whose time is over, so each lobby visit brings
    /// them up to date.
    /// </summary>
    public override void Lobby(Player me, HttpPacketLobbyInfo to) => (to.vBuyTrainingSlot, to.vClubRentalInfo) = (me.TrainingSlots, Loan(me));

    void Upgrade(Player me, HttpPacketUpgradeGolfClub packet)
    {
        // A club at its last level has no next row and is refused with the same error as one that
        // is missing or short of cards.
        if (!me.Clubs.aClubDic.TryGetValue(packet.vCode, out var club) || GolfClubSpecTable.get.GetNextClubSpec(club.aCode, club.aLevel) is not { } next || club.aCards < next.aCardCost)
            throw new GameError(ERRCODE.ERRCODE_INVALID_GOLFCLUB);
        if (packet.vPayWith == WithGems)
        {
            // A negative result means that there is no price in gems, and is refused before
            // PayGems sees it.
            var gems = CoinExchangeSpecTable.get.GetExchangeGem(me.HighestTour, next.aCost);
            if (gems < 0) throw new GameError(ERRCODE.LACK_GEMS);
            me.PayGems(gems);
        }
        else me.PayCoins(next.aCost);
        // Cards and level change only after the payment has gone through.
        club.aCards -= next.aCardCost;
        club.aLevel = next.aLevel;
        (packet.vCoins, packet.vGems, packet.vGolfClub, packet.vCoinOrGem) = (me.Info.aCoins, me.Info.aGems, club, packet.vPayWith);
    }

    /// <summary>
    /// Puts a club into its type's place. An owned club clears any loan there; a borrowed one is
    /// noted only in aRentalClubs, so the owned club stays beneath it and counts again when TakeOut
    /// sets the loan to 0.
    /// </summary>
    static void Put(Player me, GolfBag bag, int type, int code)
    {
        if (GolfClubSpecTable.get.GetSpec(code, 1)?.aClubType != type) throw new GameError(ERRCODE.ERRCODE_INVALID_GOLFCLUB);
        // Ownership is tested first, so a club that is both owned and on loan goes in as owned.
        if (me.Clubs.aClubDic.ContainsKey(code)) (bag.aClubs[type], bag.aRentalClubs[type]) = (code, 0);
        else if (me.Rented.aClubDic.TryGetValue(code, out var rented) && rented.aState != Over) bag.aRentalClubs[type] = code;
        else throw new GameError(ERRCODE.ERRCODE_INVALID_GOLFCLUB);
    }

    void StartTraining(Player me, HttpPacketTrainingStart packet)
    {
        var slot = packet.vTrainSlot;
        // The first place is always open, the others until their paid time ends. Any other number
        // counts as closed, which keeps it from being used as an index in the next line.
        var open = slot switch { 0 => true, 1 => me.TrainingSlots.endDate > Now, 2 => me.TrainingSlots.endDate2 > Now, _ => false };
        if (!open || me.Training.aTrainingClubs[slot] != null) throw new GameError(ERRCODE.INVALID_SLOT);
        // A club trains in one place at a time, and needs a row for its next impact level; at the
        // highest there is none.
        if (!me.Clubs.aClubDic.TryGetValue(packet.vTrainCode, out var club) || Array.Exists(me.Training.aTrainingClubs, other => other?.aCode == club.aCode)
            || TrainingClubSpecTable.get.GetSpec(club.aCode, club.aImpactLevel + 1) is not { } level)
            throw new GameError(ERRCODE.ERRCODE_INVALID_GOLFCLUB);
        // Only the third place gets the premium buff, and a missing row counts as 0. WaitFactor
        // scales the result: at 0.1, an hour becomes six minutes.
        var training = me.Training.aTrainingClubs[slot] = new()
        {
            aCode = club.aCode, aSlot = slot, aStartDate = Now,
            aEndDate = Now.AddSeconds(Waits.Training(level.aTimeS, slot == PremiumPlace ? PassBuffSpecTable.get.GetSpec(PremiumBuff)?.aValue ?? 0 : 0, Passes.FasterTraining(me))
                * World.Settings.WaitFactor),
            aEndLevel = level.aTrainingLevel, aState = Training,
        };
        (packet.vSlot, packet.vCode, packet.vEndLevel) = (slot, training.aCode, training.aEndLevel);
        (packet.vStartDate, packet.vEndDate, packet.vDecreaseTimeMin) = (training.aStartDate, training.aEndDate, training.aDecreaseTimeMin);
    }

    /// <summary>
    /// The range is tested before the array is read; a number outside it and an empty place give
    /// the same error.
    /// </summary>
    static TrainingClub Under(Player me, int slot) => slot is >= 0 and <= 2 && me.Training.aTrainingClubs[slot] is { } training ? training : throw new GameError(ERRCODE.INVALID_SLOT);
    /// <summary>
    /// Seconds left, with video minutes taken off here and not from the end date: an hour to go and
    /// 30 minutes won leave 1800. It falls below zero once the training is done.
    /// </summary>
    double Left(TrainingClub training) => (training.aEndDate - Now).TotalSeconds - training.aDecreaseTimeMin * 60;

    /// <summary>One level more, on days of the bonus two.</summary>
    (int Slot, int Code, int Level) End(Player me, TrainingClub training)
    {
        var club = me.Clubs.aClubDic[training.aCode];
        var levels = World.Area<Promotions>().Find(me, eUSER_GAME_EVENT_TYPE.TRAINING_LV_BONUS) == null ? 0 : 1;
        // The bonus cannot pass the table's maximum: with a maximum of 5, an end level of 5 stays
        // 5 on a bonus day.
        club.aImpactLevel = Math.Min(training.aEndLevel + levels, TrainingClubSpecTable.get.GetMaxLevel(club.aCode));
        me.Training.aTrainingClubs[training.aSlot] = null;
        return (training.aSlot, training.aCode, club.aImpactLevel);
    }

    /// <summary>Some videos, then a pause, and so many in all until the golfer's own midnight. Each place counts for itself.</summary>
    AdWatchList.AdWatchData WatchVideo(Player me, AdWatchList.AD_TYPE place)
    {
        var config = GameConfig.get;
        if (me.Videos.aAdWatchList.Find(video => video.aType == (int)place) is not { } watched) me.Videos.aAdWatchList.Add(watched = new() { aType = (int)place, aCoolTime = TimeUtil.InitDateTime });
        var last = watched.aCoolTime;
        // The new day's count of 0 also lifts the pause, which applies only to counts above 0.
        if (!IsTodayFor(me, last)) (last, watched.aCount) = (Now, 0);
        if (watched.aCount >= config.aAdTrainingWatchTargetCnt * config.aAdTrainingMaxLoopCnt) throw new GameError(ERRCODE.INVALID_REWARDED_VIDEO_COUNT);
        // With 3 videos to a round and 2 rounds, the pause comes after the third, and after the
        // sixth the check above refuses the rest of the day.
        if (watched.aCount > 0 && watched.aCount % config.aAdTrainingWatchTargetCnt == 0 && last.AddHours(config.aAdTrainingCoolTimeHour) > Now)
            throw new GameError(ERRCODE.INVALID_REWARDED_VIDEO_COOLTIME);
        (watched.aCount, watched.aCoolTime) = (watched.aCount + 1, last > Now ? last : Now);
        return watched;
    }

    /// <summary>A pass that was bought meanwhile shortens what is left of each training.</summary>
    /// <param name="faster">Of 100, and what it was before.</param>
    public void Shorten(Player me, int faster, int before)
    {
        if (faster <= before) return;
        // The time left already holds the old reduction, so the cut is measured against what that
        // left over. From 10 to 30, 5400 seconds lose 20/90, or 1200; the 4200 that remain are 70
        // percent of the full 6000. Finished trainings and empty places are passed over.
        foreach (var training in me.Training.aTrainingClubs)
            if (training != null && Left(training) > 0) training.aEndDate -= TimeSpan.FromSeconds(Left(training) * (faster - before) / (100 - before));
    }
}
