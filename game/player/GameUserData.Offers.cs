/*
 * Keeps events, daily and welcome rewards, ad data and a lose streak, and works out which offers
 * are on at the moment. The setters store what they get; the questions compute their answer on
 * each call from that data, the profile and TimeUtil.ServerUtcNow, so passing time shows without a
 * refresh. The free gem state builds on aVideosSeenToday, which in turn rests on IsTodayForPlayer.
 * The legend club offer joins the streak held in memory with a pair kept in the preferences.
 */
using System.Globalization;

namespace TeeSurge;

public sealed partial class GameUserData
{
    public enum FREE_GEM_TIME { HIDE, COOL_TIME, AVAILABLE }

    const int cStartPackageTrophies = 60, cStatusTaken = 2;

    UserGameEventList? mGameEvents;

    public List<UserDailyReward>? aUserDailyReward { get; private set; }
    public DailyRewardEvent? dailyRewardEvent { get; private set; }
    public UserWelcome? aUserWelcome { get; private set; }
    public WelcomeAsset? aWelcomeAsset { get; private set; }
    /// <summary>Gems promised for the wind tutorial.</summary>
    public int aTutorialRewardAmount { get; private set; }
    public List<AdWatchList.AdWatchData>? aAdWatchDataList { get; private set; }
    /// <summary>Matches lost in a row.</summary>
    public int aLegendClubSelectLoseCount { get; private set; }

    public void SetUserGameEventList(UserGameEventList? pEvents) => mGameEvents = pEvents;

    /// <summary>The current event of a kind. More gold and lower fees never run together.</summary>
    public UserGameEvent? GetUserGameEvent(eUSER_GAME_EVENT_TYPE pType)
    {
        // The fee check applies to TOUR_REWARD_GOLD alone, as && binds before ||: a running
        // TOUR_FEE event hides the gold one. The inner call asks for another type, so it goes no
        // deeper.
        if (mGameEvents == null || pType == eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD && GetUserGameEvent(eUSER_GAME_EVENT_TYPE.TOUR_FEE) != null) return null;
        var now = TimeUtil.ServerUtcNow;
        // Both ends of the period count, and the first match in list order wins when periods of
        // one type overlap.
        foreach (var gameEvent in mGameEvents.aUserEventList)
            if (gameEvent.event_type == pType && gameEvent.start_date <= now && now <= gameEvent.end_date) return gameEvent;
        return null;
    }

    /// <summary>What a tour asks and pays this player now.</summary>
    public TourPrice GetTourPrice(GolfTourSpec pTour) => TourPrice.Of(pTour, mGameEvents?.aUserEventList ?? [], TimeUtil.ServerUtcNow);
    public bool IsTourOpen(GolfTourSpec pTour) => TourPrice.IsOpen(pTour, GetTotalTrophyCount(), aUserTourTotalGameDic.ContainsKey(pTour.aTour));

    public void SetUserDailyReward(List<UserDailyReward>? pRewards) => aUserDailyReward = pRewards;
    public void SetDailyRewardEvent(DailyRewardEvent? pEvent) => dailyRewardEvent = pEvent;
    public void SetUserWelcome(UserWelcome? pWelcome) => aUserWelcome = pWelcome;
    public void SetWelcomeAsset(WelcomeAsset? pAsset) => aWelcomeAsset = pAsset;
    public void UpdateTutorialRewardAmount(int pGems) => aTutorialRewardAmount = pGems;

    public UserDailyReward? GetUserDailyReward(eStartPackageType pType) => aUserDailyReward?.Find(reward => reward.aAssetId == (int)pType);
    public bool IsStartPackageEvent() => GetUserDailyReward(eStartPackageType.eEvent) != null;
    /// <summary>
    /// A missing event and a maximum of 0 or less both fall back to 60 trophies.
    /// </summary>
    public int GetStartPackageEventTrophyCount() => dailyRewardEvent?.max_trophy is > 0 and var count ? count : cStartPackageTrophies;
    public int GetTotalTrophyCount() => aProfile?.aAccumRecord?.aTotalTrophies ?? 0;

    public bool IsAllowStartPackageEvent() =>
        GetTotalTrophyCount() >= GetStartPackageEventTrophyCount() && GetUserDailyReward(eStartPackageType.eEvent) is { aLoginDay: 1, aStatus: cStatusTaken };

    public bool IsOpenWelcomeEventPopup() => aUserWelcome is { aAssetId: >= 1 } and ({ aReward1Status: 1 } or { aReward2Status: 1 } or { aReward3Status: 1 });

    public AdWatchList.AdWatchData? GetAdWatchData(AdWatchList.AD_TYPE pType)
    {
        if (aAdWatchDataList == null) Logger.LogError("aAdWatchDataList is NULL");
        return aAdWatchDataList?.Find(data => data.aType == (int)pType);
    }

    public void UpdateAdData(AdWatchList.AdWatchData? pData)
    {
        if (aAdWatchDataList == null)
        {
            Logger.LogError("aAdWatchDataList is NULL");
            return;
        }
        if (pData == null)
        {
            Logger.LogError("UpdateAdData pData is NULL");
            return;
        }
        // A known type is replaced in place and keeps its position; a new one goes to the end.
        var index = aAdWatchDataList.FindIndex(data => data.aType == pData.aType);
        if (index >= 0) aAdWatchDataList[index] = pData;
        else aAdWatchDataList.Add(pData);
    }

    public void UpdateRewardedVideoCooltime(DateTime pWatched, int pCount)
    {
        // Time and count belong together: aVideosSeenToday uses the count only on the local day of
        // that time.
        if (aProfile?.aUserInfo is { } user) (user.aRewardedVideoWatched, user.aRewardedVideoCount) = (pWatched, pCount);
    }

    public DateTime aLocalRewardedVideoTime => TimeUtil.GetLocalTime(aProfile?.aUserInfo?.aRewardedVideoWatched ?? TimeUtil.InitDateTime);

    /// <summary>Free gems come in rounds of some videos with a pause between, so many rounds a day.</summary>
    public FREE_GEM_TIME IsRecvFreeGemTime()
    {
        if (aProfile?.aUserInfo is not { } user) return FREE_GEM_TIME.HIDE;
        var (config, watched) = (GameConfig.get, aVideosSeenToday);
        var round = config.aFreeGemWatchCount;
        // With rounds of 5 videos and 4 rounds a day, the 20th hides the offer. A round of 0 also
        // ends here, before the remainder below could divide by zero.
        if (watched >= round * config.aFreeGemDailyCount) return FREE_GEM_TIME.HIDE;
        // Pauses follow full rounds: at 5 or 10 videos, not at 7. The test for more than 0 is
        // needed because 0 % 5 is 0 too, and a new day would otherwise open with the last pause.
        var pause = watched > 0 && watched % round == 0 && TimeUtil.ServerUtcNow < user.aRewardedVideoWatched.AddHours(config.aFreeGemCoolTimeHour);
        return pause ? FREE_GEM_TIME.COOL_TIME : FREE_GEM_TIME.AVAILABLE;
    }

    /// <summary>
    /// Nothing resets the stored count at midnight; once its day is over it reads as 0 here.
    /// </summary>
    public int aVideosSeenToday => aProfile?.aUserInfo is { } user && IsTodayForPlayer(user.aRewardedVideoWatched) ? user.aRewardedVideoCount : 0;

    /// <summary>
    /// Year 1 is that of an unset DateTime, which must not pass as a day. Both times are made local
    /// first, so the day turns at local midnight.
    /// </summary>
    public static bool IsTodayForPlayer(DateTime pUtc) => pUtc.Year > 1 && TimeUtil.GetLocalTime(pUtc).Date == TimeUtil.GetLocalTime(TimeUtil.ServerUtcNow).Date;

    public void AddShopLegendClubLoseCount() => aLegendClubSelectLoseCount++;
    public void ClearShopLegendClubLoseCount() => aLegendClubSelectLoseCount = 0;

    /// <summary>Whether so many defeats in a row open the offer of a legend club, which is shown only so often a day.</summary>
    /// <param name="pKey">Where the day's first showing and their number are kept, as "ticks_count".</param>
    public bool IsShopLegendClubActive(int pDefeats, int pDailyLimit, string pKey)
    {
        var now = TimeUtil.ServerUtcNow;
        var stored = GolfPlayerPref.GetGlobalPrefStrfVal(pKey, "");
        // The first question starts the period, with the current ticks and a count of 0.
        if (stored == "") GolfPlayerPref.SetGlobalPrefStrVal(pKey, stored = string.Create(CultureInfo.InvariantCulture, $"{now.Ticks}_0"));
        if (stored.Split('_') is not [var since, var shown]) return false;
        if (!long.TryParse(since, CultureInfo.InvariantCulture, out var ticks) || !int.TryParse(shown, CultureInfo.InvariantCulture, out var count))
        {
            // Numbers that do not parse are dropped, so that the next call starts a new pair.
            Preferences.Delete(pKey);
            return false;
        }
        // The day is 24 hours from the stored ticks, not a calendar day.
        if (now.Ticks - ticks >= TimeSpan.TicksPerDay) count = 0;
        // The streak has to match exactly: with pDefeats at 3, a fourth loss closes the offer
        // again.
        return count < pDailyLimit && aLegendClubSelectLoseCount == pDefeats;
    }
}
