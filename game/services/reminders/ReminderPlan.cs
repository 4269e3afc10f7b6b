/*
 * Turns one ReminderState into the list of local notifications to schedule. Make runs the Plan
 * methods on a fresh plan; they work out times from the state, the config and the spec tables and
 * hand them to Add, which refuses what can't be shown and files the rest in mAll by id. Event
 * times are reckoned in UTC and turned into device time with mNow.Local just before Add, because
 * Add compares in device time. Group comes last, once everything is planned, and the values left
 * in mAll are the result.
 */
namespace TeeSurge;

/// <summary>All reminders for a golfer at a moment. Asks nobody and changes nothing.</summary>
public sealed partial class ReminderPlan
{
    /// <summary>
    /// Many of these are the first id of a run that a method counts up from, so the gap to the next
    /// one limits the run: cAbsence has room for 49 before cFeePromotion, cPass for 59 before
    /// cPassStart. An overlap would make one reminder replace another in mAll.
    /// </summary>
    const int cBagReady = 100, cBagWaits = 102, cBothBags = 110, cChampionship = 201, cLeague = 301, cPass = 321, cPassStart = 380, cTraining = 500, cNoTraining = 520, cFreeBag = 600,
        cAbsence = 701, cFeePromotion = 750, cPrizePromotion = 751, cSpecialShot = 1000, cSpecialShotEnd = 1101, cLongDriveEnd = 1301, cLongDrive = 1400, cPassPoints = 1500,
        cTrainingAndDrive = 1600, cWelcome = 1700, cComeback = 1800, cClanSeason = 1900, cClanRound = 1910, cStartPackage = 2000;
    const int cLeastTrainingTour = 2, cLeastEventTour = 3, cClanSeasons = 4, cClanRounds = 10;
    static readonly TimeSpan sShortTraining = TimeSpan.FromMinutes(30);
    static readonly int[] sStartPackageHours = [1, 6, 24, 72];

    readonly ReminderState mNow;
    /// <summary>
    /// Keyed by id: setting an id again replaces its reminder but keeps its place in the order.
    /// </summary>
    readonly OrderedDictionary<int, LocalNotificationInfo> mAll = [];

    ReminderPlan(ReminderState pState) => mNow = pState;

    static GameConfig Config => GameConfig.get;

    public static List<LocalNotificationInfo> Make(ReminderState pState)
    {
        if (!pState.IsAllowed) return [];
        ReminderPlan plan = new(pState);
        plan.PlanPromotion();
        plan.PlanAbsence();
        plan.PlanWelcome();
        plan.PlanLongDrive();
        plan.PlanTraining();
        if (pState.HasPassPoints) plan.Repeat(cPassPoints, pState.Now, Words.Of("SurgePass_RewardPoint_Push"));
        plan.PlanBags();
        plan.PlanLeague();
        plan.PlanChampionship();
        plan.PlanPass();
        plan.PlanFreeBags();
        plan.PlanComeback();
        plan.PlanClan();
        plan.PlanStartPackage();
        plan.PlanSpecialShot();
        plan.Group();
        return [.. plan.mAll.Values];
    }

    /// <summary>None for a time that is over, or at night for who sleeps then.</summary>
    LocalNotificationInfo? Add(int pId, DateTime pTime, string pText, string pParam = "", int pStandsFor = 0, bool pIsAlarm = false, bool pIsColored = false,
                               List<LocalNotificationInfo.MergedPushInfo>? pMerged = null)
    {
        // A time equal to now counts as over. The night matters only when night reminders aren't
        // allowed: with morning at 8:00 and night at 21:00, 7:59 and 21:00 are refused and 8:00 is
        // kept. Null tells PlanBags and PlanFreeBags that nothing was planned, and they leave out
        // Join.
        if (pText == "" || mNow.Now >= pTime || !mNow.IsAllowedAtNight && IsNight(pTime)) return null;
        LocalNotificationInfo info = new()
        {
            id = pId, title = Words.Of("GameTitle"), body = pText, aTargetTime = pTime, alarm = pIsAlarm, param = pParam, original_push_id = pStandsFor, mergedPushList = [.. pMerged ?? []],
        };
        if (pIsColored) (info.title_color, info.content_color, info.noti_bg_color, info.applyColor) = (Config.aNotiBagTitleColor, Config.aNotiBagContentColor, Config.aNotiBagBGColor, true);
        return mAll[pId] = info;
    }

    /// <summary>A night that begins at midnight begins on the next day.</summary>
    bool IsNight(DateTime pTime) => pTime.TimeOfDay < mNow.Morning || mNow.Night.Hours != 0 && pTime.TimeOfDay >= mNow.Night;

    /// <summary>One for each of these hours before an end.</summary>
    void AddBefore(int pFirstId, DateTime pEnd, IReadOnlyList<int>? pHours, string pKey)
    {
        // A null list ends the loop at once. The id follows the index, so it stays the same when
        // others are skipped: with hours 24 and 3 and an end 5 hours away, the first is skipped
        // and the second gets pFirstId + 1, due in 2 hours.
        for (var i = 0; i < pHours?.Count; i++)
            if ((pEnd - mNow.UtcNow).TotalHours >= pHours[i]) Add(pFirstId + i, mNow.Local(pEnd.AddHours(-pHours[i])), Words.Of(pKey, pHours[i]));
    }

    void PlanPromotion()
    {
        if (mNow.Promotion is not var (end, isFee)) return;
        var time = end.AddHours(-3);
        // With 3 hours or less to go, the reminder moves to one hour before the end; in the last
        // hour that is over as well, and Add refuses it.
        if (time <= mNow.UtcNow) time = end.AddHours(-1);
        Add(isFee ? cFeePromotion : cPrizePromotion, mNow.Local(time), Words.Of(isFee ? "Noti_Event_End_EntryFee" : "Noti_Event_End_Prize"));
    }

    void PlanAbsence()
    {
        var id = cAbsence;
        // The id rises for each row, even one that Add refuses, so a row keeps its id whatever the
        // time of day. Days and hours count on the device's clock.
        foreach (var row in LocalPushSpecTable.get.aSpecs.Values) Add(id++, mNow.Now.Date.AddDays(row.aDay).AddHours(row.aHour).AddMinutes(row.aMin), Words.Of(row.aStringKey), pIsAlarm: true);
    }

    void PlanWelcome()
    {
        // PlayersDay(1) is the player's next midnight, in UTC. With an offset of 540 and 16:00 UTC
        // now, his clock says 01:00, so his next midnight is at 15:00 UTC tomorrow.
        if (mNow.Welcome > 0) Repeat(cWelcome, mNow.Local(mNow.PlayersDay(1)), Words.Of($"Noti_Welcome_0{mNow.Welcome}"));
    }

    void PlanLongDrive()
    {
        if (mNow.Tour < cLeastEventTour) return;
        if (mNow.HasFreeDrive) Repeat(cLongDrive, mNow.Now, Words.Of("Noti_LongDriver_Freeshot"));
        if (mNow.LongDriveEnd is { } end) AddBefore(cLongDriveEnd, end, Config.aLongDriverRemainHours, "Noti_LongDriver_End_Remain");
    }

    /// <summary>The end of each training, or that none runs.</summary>
    void PlanTraining()
    {
        if (mNow.Tour < cLeastTrainingTour) return;
        // Saved minutes count as already passed: with 20 minutes left and 20 saved, a training is
        // no longer running here. Those shorter than 30 minutes in all are left out too.
        var running = mNow.Trainings.Where(one => mNow.UtcNow.AddMinutes(one.Saved) < one.End && one.End - one.Start >= sShortTraining).ToList();
        if (running.Count > 0)
        {
            var text = Words.Of("Training_push_Complete");
            foreach (var one in running) Add(cTraining + one.Place, mNow.Local(one.End), text);
            // Starts from the earliest end, while each training above has its own reminder under
            // cTraining plus its place.
            Repeat(cTraining, mNow.Local(running.Min(one => one.End)), text);
        }
        else if (Config.aTrainingPushTime is [var first, ..] hours)
        {
            var text = Words.Of("Training_push_Start");
            // The list pattern has made sure that there is at least one hour, which the repeated
            // reminder below needs.
            for (var i = 0; i < hours.Count; i++) Add(cNoTraining + i, mNow.Local(mNow.UtcNow.AddHours(hours[i])), text);
            Repeat(cTraining, mNow.Local(mNow.UtcNow.AddHours(first)), text);
        }
    }

    void PlanBags()
    {
        if (mNow.ForgottenBag is { } forgotten)
        {
            var time = mNow.Now.AddMinutes(Config.aPushForgetUnlockMin);
            Add(cBagWaits, time, Words.Of("Noti_Bag_Missing"), forgotten);
            Repeat(cBagWaits, time, Words.Of("Noti_Bag_Missing_12h"), forgotten);
        }
        // Aggregate throws on an empty list.
        if (mNow.Bags.Count == 0) return;
        // The one that was started last.
        var last = mNow.Bags.Aggregate((one, other) => other.Start > one.Start ? other : one);
        // A bag that is done, or will be within a second, gets no reminder of its end.
        if ((last.End - mNow.UtcNow).TotalSeconds < 1) return;
        var (end, text) = (mNow.Local(last.End), mNow.Bags.Count > 1 ? Words.Of("Noti_Bag_AllOpen") : Words.Of("Noti_Bag_Unlock_Complete", last.Name));
        // Joined only if Add planned it; the repeated reminder below is asked for either way.
        if (Add(cBagReady, end, text, last.Name) != null) Join(cBagReady, cFreeBag, end, text, last.Name);
        Repeat(cBagWaits, end, Words.Of("Noti_Bag_Missing_12h"), last.Name);
    }

    void PlanFreeBags()
    {
        if (mNow.FreeBags is not var (full, count)) return;
        var (time, text) = (mNow.Local(full), Words.Of("Noti_FreeGolfBag"));
        // Bags still fill up only below the most that are kept and while the moment of the last
        // one is ahead.
        var fills = count < BagRules.MostFree && full > mNow.UtcNow;
        if (fills && Add(cFreeBag, time, text) != null) Join(cFreeBag, cBagReady, time, text, "");
        // With a bag waiting, the repetition counts from now; with none, from the moment when all
        // are full. With none waiting and none to come, there is nothing to say.
        if (count > 0 || fills) Repeat(cFreeBag, count == 0 ? time : mNow.Now, text);
    }

    void PlanLeague()
    {
        if (mNow.League is not var (end, zone)) return;
        AddBefore(cLeague, end, Config.aPushLeagueRemainHour, zone switch
        {
            GolfRanking.PromotionType.Down => "Noti_League_Rank_02",
            GolfRanking.PromotionType.Keep => "Noti_League_Rank_01",
            _ => "Noti_League_Remain",
        });
    }

    void PlanChampionship()
    {
        if (mNow.Championship is not var (ends, key) || Config.aPushChampsRemainHour is not [var hours, ..]) return;
        // Takes the first end whose reminder is still ahead. With 2 hours' notice and ends in 1
        // and 25 hours, the first is passed over and the second gives a reminder in 23 hours.
        // FirstOrDefault gives default(DateTime) when all are over, hence the second test.
        if (ends.Select(end => end.AddHours(-hours)).FirstOrDefault(time => time > mNow.UtcNow) is var time && time != default) Add(cChampionship, mNow.Local(time), Words.Of(key, hours));
    }

    void PlanPass()
    {
        // Other kinds of season have no texts here and get no reminder.
        if (mNow.Pass is not var (end, season, isBought) || season is not (SeasonType.Old or SeasonType.New)) return;
        var isNew = season == SeasonType.New;
        AddBefore(cPass, end, isBought ? Config.aPassEndTimePush : Config.aPassAllEndTimePush, (isNew, isBought) switch
        {
            (true, true) => "SurgePass_Push_03",
            (true, false) => "SurgePass_EndPush",
            (false, true) => "Pass_Push_03",
            _ => "Quest_EndPush",
        });
        // The next season begins when this one ends.
        Add(cPassStart, mNow.Local(end.AddHours(Config.aPassStartTimePush)), Words.Of(isNew ? "SurgePass_Start_Push" : "Quest_StartPush"));
    }

    void PlanComeback()
    {
        var (id, soon) = (cComeback, mNow.UtcNow.AddMinutes(1));
        // Unlike PlanAbsence, this cuts off the time of day in UTC, so aTime is an hour in UTC.
        // The minute in soon can tip it into the next day: at 23:59:30 on the 1st, a row of 2 days
        // and 9 hours gives 09:01 on the 4th.
        foreach (var row in ComebackRewardSpecTable.get.GetSpecList()) Add(id++, mNow.Local(soon.AddDays(row.aDay).Date.AddHours(row.aTime).AddMinutes(1)), Words.Of($"Noti_Login_day{row.aDay}", mNow.Name));
    }

    void PlanClan()
    {
        // The limits keep the ids apart: 4 seasons take 1900 to 1903 and 10 rounds 1910 to 1919.
        // Whatever comes later in the lists is dropped.
        for (var i = 0; i < Math.Min(mNow.ClanSeasons.Count, cClanSeasons); i++) Add(cClanSeason + i, mNow.Local(mNow.ClanSeasons[i]), Words.Of("ClanMatch_LocalPush_1"));
        for (var i = 0; i < Math.Min(mNow.ClanRounds.Count, cClanRounds); i++) Add(cClanRound + i, mNow.Local(mNow.ClanRounds[i].Start), Words.Of("ClanMatch_LocalPush_2", mNow.ClanRounds[i].Number));
    }

    void PlanStartPackage()
    {
        if (mNow.StartPackageEnd is not { } end) return;
        for (var i = 0; i < sStartPackageHours.Length; i++)
        {
            var hours = sStartPackageHours[i];
            // From 24 hours on the text counts in days, so 72 becomes 3, while 6 stays 6 hours.
            if ((end - mNow.UtcNow).TotalHours >= hours) Add(cStartPackage + i, mNow.Local(end.AddHours(-hours)), hours >= 24 ? Words.Of("FreeStartPackage_Msg04", hours / 24) : Words.Of("FreeStartPackage_Msg05", hours));
        }
    }

    void PlanSpecialShot()
    {
        if (mNow.Tour < cLeastEventTour || mNow.SpecialShotEnd is not { } end) return;
        // A free attempt that comes only when the event is over is of no use, so it isn't
        // announced.
        if (mNow.FreeSpecialShot is { } free && free < end) Add(cSpecialShot, mNow.Local(free), Words.Of("Noti_SpecialShot_Freeshot"));
        AddBefore(cSpecialShotEnd, end, Config.aSpecialShotRemainHours, "Noti_SpecialShot_End_Remain");
    }
}
