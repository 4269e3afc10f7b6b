/*
 * Turns the server's login record into the player's state, and does the same for a local player
 * with a record made up here. SetServerData works in a fixed order: the inventory first, then the
 * bags, which pick their clubs from it, then the last choices, which need both. League,
 * championship and events follow, and the club buff is added up from the finished inventory.
 * SetUserInfo is the small path for later replies and touches only the profile and the
 * championship.
 */
using static TeeSurge.GolfClubSpec;

namespace TeeSurge;

public sealed partial class GameUserData
{
    const int cRentalOver = 2;

    /// <summary>
    /// Puts a new profile in place of the old one, so a reference kept from before goes stale;
    /// SetUserInfo updates the existing one instead.
    /// </summary>
    public void SetProfileInfo(LoginServerData pData) => aProfile = new(pData.aUserInfo, pData.aAccumRecord, null, pData.aChampsHistory);

    /// <summary>Replies about other accounts come here too and must not change the player's own.</summary>
    public void SetUserInfo(UserInfo pInfo)
    {
        if (aProfile == null || pInfo.aGSN != aGSN) return;
        aProfile.UpdateUserInfo(pInfo);
        // An empty aCurrentChamps clears the current championship, while an empty aLastChamps
        // leaves the previous one.
        aChampsData.SetChampsInfo(pInfo.aCurrentChamps, pInfo.aLastChamps);
    }

    /// <summary>Comes twice with each login, and builds everything anew: nobody may keep clubs or balls across it.</summary>
    public void SetServerData(LoginServerData pData)
    {
        Logger.Log("___ SetServerData...");
        SetProfileInfo(pData);
        var user = pData.aUserInfo;

        aUserTourDic = pData.aUserTourDic.aUserTourDic;
        aUserTourTotalGameDic = pData.aUserTourDic.aUserTourTotalGameDic;
        aUserTourTrophyReward = pData.aUserTourTrophyDic.aUserTourTrophyDic;

        FillInventory(pData);
        FillBags(pData.aGolfBagDic);
        RestoreChoices();

        aGolfBox = pData.aGolfBox;
        aGolfShotGuide = pData.aGoldShotGuide;
        aInbox = pData.aMailList;
        aTrophyQuests = [];
        UpdateTrophyQuest(pData.aTrophyQuests);
        aAbuseReports = pData.aAbuseReports;
        aAdWatchDataList = pData.aAdWatchData?.aAdWatchList;

        aLeagueData.SetServerData(user.aCurrentLeague, user.aLastLeague, pData.aLeague);
        aChampsData.SetChampsInfo(user.aCurrentChamps, user.aLastChamps);
        FillEvents(pData);

        aTraining.Init(pData.aTrainingClubs);
        ItemSelect.instance.SetItemSelectData(pData.aItemSelect);
        var buff = new GolfClubBuff();
        buff.SetInven(aGolfInven);
        aClubBuffPoint = buff.GetBuffPoint();
        LocalNotificationMgr.instance.aIsRecvPacket = true;
    }

    void FillInventory(LoginServerData pData)
    {
        aGolfInven = new();
        var owned = pData.aGolfClubDic.aClubDic;
        foreach (var record in owned.Values)
            if (GolfCustomClub.GetInstance(record.aCode, record.aLevel, record.aCards, record.aImpactLevel) is { } club && aGolfInven.Take(record.aCode, record)) aGolfInven.AddClub(club, false);
        foreach (var record in pData.aGolfClubRentalDic.aClubDic.Values)
        {
            // An owned club wins over a rental of the same code, so the rental is not added beside
            // it.
            if (record.aState == cRentalOver || owned.ContainsKey(record.aCode)) continue;
            if (GolfCustomClub.GetInstance(record.aCode, record.aLevel, record.aCards, record.aImpactLevel) is not { } club) continue;
            // Marked as rented before FillBags runs, which tells rented from owned clubs by
            // rentGolfClub alone.
            club.SetRentGolfClub(record);
            aGolfInven.AddClub(club, false);
        }
        foreach (var record in pData.aGolfBallDic.aBallDic.Values) aGolfInven.UpdateBall(record);
        // StoredBall falls back on the default ball, so there must be one even when the server
        // lists none.
        if (aGolfInven.GetBall(GolfCustomBall.cDefaultBall) == null) aGolfInven.UpdateBall(new(GolfCustomBall.cDefaultBall) { aCount = 1 });
    }

    void FillBags(GolfBagDic pRecords)
    {
        aGolfBagDict = [];
        foreach (var (number, record) in pRecords.aBagDic)
        {
            // A club that isn't in the inventory, such as one whose rental is over, is left out of
            // the bag. A code in the owned list is also passed over when the inventory has it only
            // as a rental, and the other way round.
            var bag = aGolfBagDict[number] = new GolfBags();
            foreach (var (type, code) in record.aClubs)
                if (aGolfInven.GetClub((ECLUB_TYPE)type, code) is { rentGolfClub: null } club) bag.SetClub(club);
            foreach (var (type, code) in record.aRentalClubs)
                if (aGolfInven.GetClub((ECLUB_TYPE)type, code) is { rentGolfClub: not null } club) bag.SetClub(club);
        }
    }

    void FillEvents(LoginServerData pData)
    {
        // A missing special shot or putt record keeps what is held. The three recover records are
        // overwritten, so null there clears an interrupted attempt.
        if (pData.aUserSpecialShot != null) aUserSpecialShot = pData.aUserSpecialShot;
        aLongDriverRecover = pData.aLongDriverRecover;
        aPuttRecover = pData.aPuttRecover;
        aSpecialShotRecover = pData.aSpecialShotRecover;
        if (pData.putt != null) putt = pData.putt;
        if (pData.puttUser != null) puttUser = pData.puttUser;
        // The second record of a login repeats the ranking of the first; the one before it must stay.
        if (pData.vLDUser != null) SetLDInfo(pData.vLDUser, IsLastRanking(pData.vRankers) ? null : pData.vRankers);
        // Season 0 leaves the event as it is; another one replaces it whole, without box or
        // rewards.
        if (pData.vSeason != 0) SetLDEventInfo(pData.vSeason, pData.vNo, 0, null, null, 0, pData.vLDMaxRankerCount);
    }

    /// <summary>
    /// Both lists are sorted first, so the same ranking in another order still counts as the same.
    /// One score going from 250 to 260 makes it a new one.
    /// </summary>
    bool IsLastRanking(List<LDRankerProfile>? pRankers) =>
        pRankers != null && aLongDriverRankers.Count > 0 && pRankers.Select(Row).Order().SequenceEqual(aLongDriverRankers[^1].Select(Row).Order());

    static (int, long, int) Row(LDRankerProfile pRanker) => (pRanker.aRank, pRanker.aGSN, pRanker.aScore);

    /// <summary>A local player, where no server is asked: starter clubs, the default ball and something to spend.</summary>
    public void CreateDummyData()
    {
        // Bag 1 is the number that RestoreChoices takes when nothing is saved.
        var bag = new GolfBag { aBagId = 1, aBall = GolfCustomBall.cDefaultBall };
        var clubs = new GolfClubDic();
        for (var type = (int)ECLUB_TYPE.DRIVER; type < (int)ECLUB_TYPE.MAX; type++)
        {
            if (GolfClubSpecTable.get.GetTourDefaultSpec(type, 0) is not { } spec) continue;
            clubs.aClubDic[spec.aCode] = new(spec.aCode, spec.aLevel, 0);
            bag.aClubs[type] = spec.aCode;
        }
        var data = new LoginServerData
        {
            aUserInfo = new()
            {
                aGSN = 1, aNickname = "Player", aCurrentLeague = "1,1002,1", aMaxTrophies = 100, aCoins = new() { aCoins = 10_000 }, aGems = new() { aGems = 500 },
            },
            aAccumRecord = new() { aTotalTrophies = 100 },
            aGolfClubDic = clubs,
            aGolfBagDic = new() { aBagDic = { [1] = bag } },
        };
        foreach (var tour in (ReadOnlySpan<int>)[1, 2]) (data.aUserTourDic.aUserTourDic[tour], data.aUserTourDic.aUserTourTotalGameDic[tour]) = (50, 0);
        // Takes the same path as a real login, so local play gets the same order of steps and the
        // same fallbacks.
        SetServerData(data);
    }
}
