/*
 * Gets the lobby information once and shares it among all who ask. RequestAsyncLobbyInfo may start
 * the request early; its answer is then kept until RequestLobbyInfo comes for it. The status goes
 * from ENONE to E_AWAIT to E_DONE, and PostProcessLobbyInfo sets it back to ENONE, stores the
 * answer in User, waits a while for store prices and then tells the callers. The fields are
 * guarded by no lock, so these methods count on being called from one thread.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The lobby information: asked for while the lobby loads, used when the lobby is ready for it.</summary>
public sealed partial class HttpClient
{
    /// <summary>
    /// ENONE allows a new request, E_AWAIT means that one is on its way, E_DONE that an answer is
    /// kept and not used yet. Other code sees and sets these as 0, 1 and 2, so the order matters.
    /// </summary>
    public enum EASYNC_STATUS { ENONE, E_AWAIT, E_DONE }

    /// <summary>Seconds that a flow waits for store prices.</summary>
    const double cPricePatience = 5;

    /// <summary>
    /// A null entry counts as well: it has nothing to call, but it makes the answer get processed
    /// on arrival instead of being kept.
    /// </summary>
    readonly List<Action<ERRCODE, HttpPacketLobbyInfo>?> mWaitingForLobby = [];
    EASYNC_STATUS mStatusRecvLobbyInfo;
    /// <summary>
    /// The first is the answer that is kept; the second is the packet asked for last, by which a
    /// late answer to a forgotten request is told apart.
    /// </summary>
    HttpPacketLobbyInfo? mLobbyInfo, mAskedLobbyInfo;
    /// <summary>
    /// Belongs to mLobbyInfo and means something only while the status is E_DONE.
    /// </summary>
    ERRCODE mErrCodeLobbyInfo;

    public int GetStatusRecvLobbyInfo() => (int)mStatusRecvLobbyInfo;

    /// <summary>The season in which the player has seen how the last long drive ended.</summary>
    public const string cShownDrives = "long_drive_shown", cShownOffer = "offer_shown";

    /// <summary>0 forgets an answer that was kept and one that is on its way, as a rematch must: both would put the player back to before the match.</summary>
    public void SetStatusRecvLobbyInfo(int pStatus)
    {
        mStatusRecvLobbyInfo = (EASYNC_STATUS)pStatus;
        // With no packet marked as asked for, an answer still on its way fails the comparison in
        // AskForLobbyInfo and is dropped. Callers already in the list stay there and get the next
        // answer.
        if (mStatusRecvLobbyInfo == EASYNC_STATUS.ENONE) (mLobbyInfo, mAskedLobbyInfo) = (null, null);
    }

    public void RequestAsyncLobbyInfo(int pIsLobbyLogin, bool pIsPrevChamps, LocalizingLanguage pLanguage, Action? pCallback = null)
    {
        // Does nothing if a request is under way or an answer is kept. It adds nobody to the
        // waiting list, which is why its answer can rest in E_DONE.
        if (mStatusRecvLobbyInfo == EASYNC_STATUS.ENONE) AskForLobbyInfo(pIsLobbyLogin, pIsPrevChamps ? 1 : 0, pLanguage, 0);
    }

    /// <summary>Joins a request under way; every caller gets the answer.</summary>
    public void RequestLobbyInfo(int pIsLobbyLogin, int pIsPrevChamps, LocalizingLanguage pLanguage, int pConsumed, Action<ERRCODE, HttpPacketLobbyInfo>? pCallback)
    {
        // Must come first, since PostProcessLobbyInfo calls only those in the list. The other
        // arguments matter only if this call starts the request; one that joins takes the answer
        // to the earlier arguments.
        mWaitingForLobby.Add(pCallback);
        if (mStatusRecvLobbyInfo == EASYNC_STATUS.ENONE) AskForLobbyInfo(pIsLobbyLogin, pIsPrevChamps, pLanguage, pConsumed);
        else if (mStatusRecvLobbyInfo == EASYNC_STATUS.E_DONE) PostProcessLobbyInfo();
    }

    void AskForLobbyInfo(int pIsLobbyLogin, int pIsPrevChamps, LocalizingLanguage pLanguage, int pConsumed)
    {
        // Set before sending, so that a further call joins instead of sending twice.
        mStatusRecvLobbyInfo = EASYNC_STATUS.E_AWAIT;
        // Relies on Send returning the same object that it later passes to Always, and on the
        // answer coming after this assignment.
        mAskedLobbyInfo = Send(new HttpPacketLobbyInfo
        {
            vWantLobbyLogin = pIsLobbyLogin, vPrevChamps = pIsPrevChamps, vLanguage = (int)pLanguage, vConsumed = pConsumed,
            vLimitedTimeOfferGoodsCrc = TableBuilder.GetCRC("shoplimitedtimeoffergoods"), vShownDrives = GolfPlayerPref.aAccount?.GetInt(cShownDrives) ?? 0,
            vShownOffer = GolfPlayerPref.aAccount?.GetText(cShownOffer) ?? "",
        }, new()
        {
            Free = Free.Never,
            Always = (code, p) =>
            {
                if (!ReferenceEquals(p, mAskedLobbyInfo)) return;
                (mErrCodeLobbyInfo, mLobbyInfo, mStatusRecvLobbyInfo) = (code, p, EASYNC_STATUS.E_DONE);
                // When nobody waits, the answer stays in E_DONE for the next RequestLobbyInfo.
                if (mWaitingForLobby.Count > 0) PostProcessLobbyInfo();
            },
        });
    }

    /// <summary>
    /// Needs a kept answer, so call it only in E_DONE.
    /// </summary>
    void PostProcessLobbyInfo()
    {
        var (code, packet) = (mErrCodeLobbyInfo, mLobbyInfo!);
        Action<ERRCODE, HttpPacketLobbyInfo>?[] callers = [.. mWaitingForLobby];
        // List, status and answer are reset before anyone is told. A caller that asks again from
        // its callback so starts a new request, and the loop in Tell runs over its own copy.
        mWaitingForLobby.Clear();
        (mStatusRecvLobbyInfo, mLobbyInfo) = (EASYNC_STATUS.ENONE, null);
        void Tell()
        {
            foreach (var caller in callers) caller?.Invoke(code, packet);
        }

        if (code != ERRCODE.NONE)
        {
            Logger.LogError("RequestLobbyInfo pErrCode = " + code);
            if (!Stops(code) && code != ERRCODE.NO_SERVER) UIPopupComm.MessageBox(WhyRefused(code, $"{Words.Of("Server_ErrorMsg_NoConnServer")} [PPL:{code}]"));
        }
        // After an error, or when the answer holds no lobby login, the callers hear at once and
        // User stays as it was. They must therefore look at the code and at vLobbyLogin
        // themselves.
        if (code != ERRCODE.NONE || packet.vLobbyLogin != 1)
        {
            Tell();
            return;
        }
        User.SetUserWelcome(packet.vUserWelcome);
        User.SetWelcomeAsset(packet.vWelcomeAsset);
        User.SetUserDailyReward(packet.vUserDailyReward);
        User.SetDailyRewardEvent(packet.dailyRewardEvent);
        User.SetUserGameEventList(packet.vUserGameEventList);
        ShowPromotions();
        User.SetClubRentalInfo(packet.vClubRentalInfo);
        // Has to run before StoreIds below, which reads the offers from User.aShopData.
        StoreShopData(packet.vShopData);
        User.SetLDInfo(packet.vLDUser!, packet.vRankers);
        User.SetLDEventInfo(packet.vSeason, packet.vNo, packet.vRewadBoxId, packet.vRewardList, packet.vFinalAfterReward, packet.vTallying, packet.vLDMaxRankerCount);
        User.SetPuttChallengeSeason(packet.vPuttSeason);
        User.SetPuttChallengeInfo(packet.vPuttUser!, packet.vPutt!);
        // An answer without a special shot keeps the one already known.
        User.aUserSpecialShot = packet.vUserSpecialShot ?? User.aUserSpecialShot;
        User.UpdateTutorialRewardAmount(packet.vTutorialRewardAmount);
        User.UpdateArrowBalance(packet.vArrowBalance);
        // From here the callers wait for the prices, for 5 seconds at most, so on success Tell
        // runs later than this method returns.
        Run(LookUpPrices(StoreIds(true), Tell));
    }

    void StoreShopData(ShopData pShopData)
    {
        // The table is replaced only when both checksum and data came; otherwise the saved one
        // stays in use. It is saved under the name whose checksum AskForLobbyInfo sends, and saved
        // before it is built.
        if (!string.IsNullOrEmpty(pShopData.aLimitedGoodsCrc) && !string.IsNullOrEmpty(pShopData.aLimitedGoodsData))
        {
            TableBuilder.SaveServerSpecData("shoplimitedtimeoffergoods", pShopData.aLimitedGoodsCrc, pShopData.aLimitedGoodsData);
            TableBuilder.BuildServerSpecTable(GolfServerSpecPref.SpecType.SHOP_LIMITEDTIMEOFFERGOODS);
        }
        User.SetShopData(pShopData);
    }

    /// <summary>The store's ids of the offers that cost money.</summary>
    static List<string> StoreIds(bool pWithLowTours)
    {
        var shop = User.aShopData;
        List<string> ids = [];
        // Offers without a store id are left out. Duplicates are not: an id found in two groups is
        // in the list twice.
        void Add(string? id)
        {
            if (!string.IsNullOrEmpty(id)) ids.Add(id);
        }
        void Offers(ShopOffers? offers)
        {
            foreach (var offer in offers?.aSpecialOffers ?? []) Add(ShopSpecialOffersSpecTable.get.GetStoreId(offer.aSpecialOfferID));
        }

        Offers(shop.aShopSpecialOffersData);
        foreach (var deal in shop.aShopSpecialHotData?.aSpecialOffers ?? []) Add(ShopSpecialHotSpecTable.get.GetStoreId(deal.aHotOfferId));
        Offers(shop.aShopSpecialOffersTourData);
        if (pWithLowTours) Offers(shop.aShopSpecialOffersTourLowData);
        foreach (var gold in shop.aShopSpecialGoldOfferData?.aShopSpecialGoldOffers ?? []) Add(ShopSpecialGoldOfferSpecTable.get.GetStoreId(gold.aSpecialGoldId));
        Offers(shop.aShopSpecialPackageData);
        return ids;
    }

    /// <summary>Goes on without the prices when the store doesn't answer in time.</summary>
    static IEnumerator LookUpPrices(List<string> pStoreIds, Action pThen)
    {
        Logger.LogWithRealTime("___ aHalcyController.GetLocalizingPrice starts...");
        // A failed lookup sets answered too, so only silence uses up the time. The prices
        // themselves are not read here, and an answer after the deadline merely sets a flag that
        // nobody reads any more.
        var (answered, until) = (false, Clock.RealNow + cPricePatience);
        if (GameManager.main is { } game)
            game.aHalcyController.GetLocalizingPrice(pStoreIds, (success, _) =>
            {
                Logger.LogWithRealTime("___ aHalcyController.GetLocalizingPrice recv = " + success);
                answered = true;
            });
        else answered = true;
        while (!answered && Clock.RealNow < until) yield return null;
        pThen();
    }
}
