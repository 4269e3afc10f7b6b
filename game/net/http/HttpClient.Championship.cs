/*
 * Enters championships, fetches the player's standing and collects the reward. The answers are
 * spread over User.aChampsData, the statistics, ChampsManager and the surge pass. Entering and
 * fetching both replace the statistics through TakeStatistics and report just a code to the
 * caller, who then reads the results from User.
 */
namespace TeeSurge;

/// <summary>Championships.</summary>
public sealed partial class HttpClient
{
    static void TakeStatistics(JsonObj? pStatistics)
    {
        // Replaces the whole object, so an answer without statistics empties them.
        User.aStatistics = new(pStatistics ?? []);
    }

    public HttpPacketChampionShipEnter RequestChampionShipEnter(int pDivision, Action<ERRCODE>? pCallback = null) => Send(new HttpPacketChampionShipEnter { vDivision = pDivision }, new()
    {
        Free = Free.Never, Always = (code, _) => pCallback?.Invoke(code), Done = p => TakeStatistics(p.aStatistics),
    });

    /// <param name="pPrev">The standing of the round before, after a change of rounds.</param>
    public HttpPacketGetMyChampsInfo RequestMyChampsInfo(bool pPrev, Action<ERRCODE>? pCallback = null) => Send(new HttpPacketGetMyChampsInfo { vPrev = pPrev }, new()
    {
        Free = Free.Never, Always = (code, _) => pCallback?.Invoke(code),
        Done = p =>
        {
            var champs = User.aChampsData;
            champs.SetServerData(p.aChampsScores);
            // Without a current championship in the answer, the info set earlier stays.
            if (p.aCurrentChamps != null) champs.SetChampsInfo(p.aCurrentChamps, null);
            champs.mMyChampsResult = p.aChampsMyScores ?? [];
            champs.mServerOpen = p.aOpen;
            champs.mEventActive = EventSpecTable.get.GetActiveChampionShipEvent() != null;
            TakeStatistics(p.aStatistics);
            ChampsManager.instance.SetServerOpen(p.aOpen);
            // Comes last, after the scores and the open state have been stored.
            LocalNotificationMgr.instance._SetChampsNoti();
        },
    });

    public HttpPacketGetChampsReward RequestChampsReward(Action<HttpPacketGetChampsReward>? pCallback = null, Action<ERRCODE>? pFailed = null) => Send(new HttpPacketGetChampsReward(), new()
    {
        Season = true, Success = pCallback, Failed = pFailed,
        Done = p =>
        {
            TakePassPoints(p.vSurgePassAchieve, p.vAddTierPoint, p.vAddBonusPoint, p.vAddHiddenPoint);
            // The pass points go in front of the other rewards as one entry: 10 tier, 5 bonus and
            // 0 hidden points make 15. Event points are handed over apart from that sum.
            p.vRewardList!.aRewardList.Insert(0, BoxRewardDirection.GetPassPointData(p.vAddTierPoint + p.vAddBonusPoint + p.vAddHiddenPoint, p.vAddEventPoint));
            Pass.UpdateQuestDaily(p.vQuestDaily);
        },
    });
}
