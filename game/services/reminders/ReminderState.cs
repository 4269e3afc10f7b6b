/*
 * Holds a snapshot of what the reminders are worked out from, so that ReminderPlan needs no access
 * to the user's data. Of fills it from the user, the running events, the config and the pass, with
 * small helpers for promotions, trainings, bags, championship and pass. A null or an empty list
 * means that there is nothing to remind of, and the Plan methods skip it. Now, Local and
 * PlayersDay are worked out from UtcNow and the two offsets at each call, so they stay in step
 * with it.
 */
namespace TeeSurge;

/// <summary>All that a golfer's reminders depend on at one moment. Times are in UTC unless they say otherwise.</summary>
public sealed record ReminderState
{
    /// <summary>
    /// Place is the index of the slot and becomes part of the reminder's id. Saved is in minutes.
    /// </summary>
    public readonly record struct Session(int Place, DateTime Start, DateTime End, int Saved);
    public readonly record struct Bag(string Name, DateTime Start, DateTime End);
    public readonly record struct Round(int Number, DateTime Start);

    const double cFreeBoxMargin = 10;

    /// <summary>
    /// Each comparison in the plan uses this one moment, so a reminder can't be ahead for one test
    /// and over for another.
    /// </summary>
    public required DateTime UtcNow { get; init; }
    /// <summary>Where the device is. Its offset may differ on the day of a reminder.</summary>
    public TimeZoneInfo Zone { get; init; } = TimeZoneInfo.Local;
    /// <summary>The player's own offset in minutes, which decides when his day ends.</summary>
    public int PlayerOffset { get; init; }
    public bool IsAllowed { get; init; } = true;
    public bool IsAllowedAtNight { get; init; }
    /// <summary>
    /// Morning and Night are times of day on the device's clock, since they are compared with local
    /// times. Morning itself is no longer night.
    /// </summary>
    public TimeSpan Morning { get; init; }
    /// <summary>Midnight counts as the end of the day.</summary>
    public TimeSpan Night { get; init; }

    public string Name { get; init; } = "";
    public int Tour { get; init; }
    /// <summary>
    /// IsFee picks both the id and the text of the reminder.
    /// </summary>
    public (DateTime End, bool IsFee)? Promotion { get; init; }
    /// <summary>The stamp of the welcome card that comes next, from 1; 0 for none.</summary>
    public int Welcome { get; init; }
    /// <summary>
    /// Set only if the player has data on the event and the event is running with a known asset
    /// spec.
    /// </summary>
    public DateTime? LongDriveEnd { get; init; }
    public bool HasFreeDrive { get; init; }
    /// <summary>
    /// Null also when the rings are over, and PlanSpecialShot then plans nothing, not even the free
    /// attempt.
    /// </summary>
    public DateTime? SpecialShotEnd { get; init; }
    /// <summary>When the next free attempt comes; none while one waits.</summary>
    public DateTime? FreeSpecialShot { get; init; }
    public IReadOnlyList<Session> Trainings { get; init; } = [];
    /// <summary>
    /// True only in a season of the New type, with points left over in the current tier and
    /// IsNextTierPoint false.
    /// </summary>
    public bool HasPassPoints { get; init; }
    /// <summary>A bag that could be opened.</summary>
    public string? ForgottenBag { get; init; }
    /// <summary>All that were started.</summary>
    public IReadOnlyList<Bag> Bags { get; init; } = [];
    /// <summary>When no more free bags are kept, and how many wait.</summary>
    public (DateTime Full, int Count)? FreeBags { get; init; }
    /// <summary>
    /// Null without a league id. Zone only chooses among the texts.
    /// </summary>
    public (DateTime End, GolfRanking.PromotionType Zone)? League { get; init; }
    /// <summary>The ends of the round that the player is in, and its reminder's text.</summary>
    public (IReadOnlyList<DateTime> Ends, string Key)? Championship { get; init; }
    public (DateTime End, SeasonType Season, bool IsBought)? Pass { get; init; }
    /// <summary>
    /// Of takes in only starts that are still ahead, and none for a player outside a clan.
    /// </summary>
    public IReadOnlyList<DateTime> ClanSeasons { get; init; } = [];
    public IReadOnlyList<Round> ClanRounds { get; init; } = [];
    /// <summary>
    /// Set only on login day 1 with status 0 or 2.
    /// </summary>
    public DateTime? StartPackageEnd { get; init; }

    /// <summary>
    /// The device's time, not the player's: the two differ when Zone and PlayerOffset do.
    /// </summary>
    public DateTime Now => Local(UtcNow);
    /// <summary>
    /// ConvertTimeFromUtc throws on a time marked as local, so the mark is set to UTC first; the
    /// digits don't change. The offset is the one in force at pUtc, so a reminder beyond a clock
    /// change still comes at the right hour.
    /// </summary>
    public DateTime Local(DateTime pUtc) => TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(pUtc, DateTimeKind.Utc), Zone);
    /// <summary>The beginning of a day of the player's, so many days from now.</summary>
    public DateTime PlayersDay(int pDays) => UtcNow.AddMinutes(PlayerOffset).Date.AddDays(pDays).AddMinutes(-PlayerOffset);

    /// <summary>Reads the session.</summary>
    public static ReminderState Of(GameUserData pUser, bool pIsAllowed, bool pIsAllowedAtNight)
    {
        // The time is read once and also used to filter the clan's seasons and rounds below, so
        // they agree with UtcNow.
        var (config, events, now) = (GameConfig.get, EventSpecTable.get, TimeUtil.UtcNow);
        // The language, not the zone, decides which night hours apply.
        var isKorean = LocalizingTable.get.aLanguage == LocalizingLanguage.Korean;
        // An event without a row in the asset table counts as no event.
        var drive = events.GetActiveLongDriverEvent() is { } season && LongDriverAssetSpecTable.get.GetSpec(season.aID) != null ? season : null;
        // The default is a null pair, not a pair of zeros. FreeSpecialShot below then adds a pause
        // of 0, which does no harm, as SpecialShotEnd is null and ends PlanSpecialShot first.
        var special = events.GetActiveSpecialShotEvent() is { } shots && SpecialShotAssetSpecTable.get.GetSpec(shots.aID) is { } spec && !SpecialRings.IsOver(spec, pUser.aUserSpecialShot) ? (shots.aEndDate, spec.aFreeShotCooltime) : default((DateTime End, int Pause)?);
        // Welcome is the first of three stamps with status 0: statuses 1, 0, 0 give 2. No card, a
        // third status above 1 or no open stamp gives 0. The free bags are full MostFree times
        // FreeBoxTime seconds after their start time. The lists are copied by the spreads, so the
        // iterators below run here and not later in the plan.
        return new()
        {
            UtcNow = now, PlayerOffset = pUser.aTimeZoneOffset, IsAllowed = pIsAllowed, IsAllowedAtNight = pIsAllowedAtNight,
            Morning = new(config.aMorningAlarmHour, config.aMorningAlarmMin, 0),
            Night = isKorean ? new(config.aNightPushHourKor, config.aNightPushMinKor, 0) : new(config.aNightPushHour, config.aNightPushMin, 0),
            Name = pUser.aProfile?.aUserInfo?.aNickname ?? "", Tour = pUser.aMaxTour,
            Promotion = OpenPromotion(pUser),
            Welcome = pUser.aUserWelcome is not { aReward3Status: <= 1 } card ? 0 : card.aReward1Status == 0 ? 1 : card.aReward2Status == 0 ? 2 : card.aReward3Status == 0 ? 3 : 0,
            LongDriveEnd = pUser.aLongDriverEventInfo != null ? drive?.aEndDate : null,
            HasFreeDrive = drive != null && pUser.aUserLongDriver is { aFreeShot: > 0 },
            SpecialShotEnd = pUser.aUserSpecialShot != null ? special?.End : null,
            FreeSpecialShot = pUser.aUserSpecialShot is { aFreeShot: < 1 } attempts ? attempts.aFreeShotDate.AddSeconds(special?.Pause ?? 0) : null,
            Trainings = [.. Sessions(pUser.aTraining)],
            HasPassPoints = GolfPassMgr.main is NewGolfPassMgr { aSeasonType: SeasonType.New } pass && pass.GetCurrentTierRemainPoint() > 0 && !pass.IsNextTierPoint(),
            ForgottenBag = pUser.GetForgetBag()?.GetBoxName(),
            Bags = pUser.aGolfBox is { } boxes ? [.. Started(boxes)] : [],
            FreeBags = pUser.aGolfBox is { } own ? (own.aFreeStartBoxTime.AddSeconds(BagRules.MostFree * BoxSettingSpecTable.get.GetValue("FreeBoxTime")), pUser.GetFreeBoxCount(cFreeBoxMargin)) : null,
            League = pUser.aLeagueData is { aCurrentLeagueIdStr: not (null or "") } league ? (league.aLeagueEndTime, GolfRanking.GetPromotionType()) : null,
            Championship = RoundOf(pUser, events.GetActiveChampionShipEvent()),
            Pass = PassOf(pUser),
            ClanSeasons = pUser.aIsInClan ? [.. events.GetEventList(GMEVENT.CLANLEAGUE).Select(league => league.aActiveStartDate).Where(start => start > now)] : [],
            ClanRounds = pUser.aIsInClan && events.GetActiveEvent(GMEVENT.CLANBATTLE) is GMEventClanBattle { aScheduleList: { } rounds }
                ? [.. rounds.Where(round => round.aBattleStartTime > now).Select(round => new Round(round.aRound, round.aBattleStartTime))] : [],
            StartPackageEnd = pUser.GetUserDailyReward(eStartPackageType.eEvent) is { aLoginDay: 1, aStatus: 0 or 2 } ? pUser.dailyRewardEvent?.event_end_date : null,
        };
    }

    static (DateTime, bool)? OpenPromotion(GameUserData pUser)
    {
        // The fee comes first, so with both promotions open only that one is reported.
        foreach (var type in (GameNetworkProtocol.eUSER_GAME_EVENT_TYPE[])[GameNetworkProtocol.eUSER_GAME_EVENT_TYPE.TOUR_FEE, GameNetworkProtocol.eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD])
            if (pUser.GetUserGameEvent(type) is { } promotion && promotion is not { max_count: > 0, count: < 1 }) return (promotion.end_date, type == GameNetworkProtocol.eUSER_GAME_EVENT_TYPE.TOUR_FEE);
        return null;
    }

    /// <summary>
    /// Gives only slots in the Training state. An empty slot fails the pattern and is skipped, yet
    /// the others keep their own index.
    /// </summary>
    static IEnumerable<Session> Sessions(Training pTraining)
    {
        for (var i = 0; i < Training.cMaxTrainingSlot; i++)
            if (pTraining.vTrainingSlot[i] is { vState: Training.TrainingState.Training } slot) yield return new(i, slot.vStartDate, slot.vEndDate, slot.vDecreaseTimeMin);
    }

    static IEnumerable<Bag> Started(GameNetworkProtocol.GolfBox pBoxes)
    {
        // The three arrays run in parallel, one index for each place. InitDateTime marks a bag
        // that wasn't started; bags of rating 1 and ids without a spec are left out.
        for (var i = 0; i < pBoxes.aArrBoxId.Length; i++)
            if (pBoxes.aArrStartBoxTime[i] != TimeUtil.InitDateTime && GolfBoxSpecTable.get.GetSpec(pBoxes.aArrBoxId[i]) is { aBoxRating: not 1 } spec)
                yield return new(spec.GetBoxName(), pBoxes.aArrStartBoxTime[i], pBoxes.aArrEndBoxTime[i]);
    }

    /// <summary>
    /// Null without an event, without info whose aCalculateResult is 0, or in a round other than 1
    /// to 3. Qualifying has several ends, of which the first is left out: three times give two.
    /// PlanChampionship takes the first one that is still of use.
    /// </summary>
    static (IReadOnlyList<DateTime>, string)? RoundOf(GameUserData pUser, GMEventChampionShip? pEvent) => pEvent == null || pUser.aChampsData.aCurChampsInfo is not { aCalculateResult: 0 } info ? null : info.aRound switch
    {
        1 => ([.. pEvent.aQualEndTimes.Skip(1)], "Noti_Champs_Remain_Qualifying"),
        2 => ([pEvent.aOpeningEndTime], "Noti_Champs_Remain_Opening"),
        3 => ([pEvent.aFinalEndTime], "Noti_Champs_Remain_Final"),
        _ => null,
    };

    /// <summary>
    /// Null without a profile or pass data. For the New season the offset is taken away to get UTC:
    /// an end at 00:00 with an offset of 540 becomes 15:00 UTC on the day before. The end of any
    /// other season is taken as it is.
    /// </summary>
    static (DateTime, SeasonType, bool)? PassOf(GameUserData pUser)
    {
        if (pUser.aProfile == null || GolfPassMgr.main is not { aPassData: not null } pass) return null;
        var isBought = pass.IsActivePass() || pass is NewGolfPassMgr { IsNewPassType: true } mine && mine.IsActiveAnySurgePass();
        // The newer season ends by the player's clock.
        return (pass.GetPassEndTime().AddMinutes(pass.aSeasonType == SeasonType.New ? -pUser.aTimeZoneOffset : 0), pass.aSeasonType, isBought);
    }
}
