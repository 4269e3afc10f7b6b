/*
 * Loads the shop and sends its purchases, then books the results in the session. The purchase
 * methods take a rule from Buying or BuyingRewards, adjust it and pass it to Send with the packet.
 * A packet type with a public vPurchase field counts as paid, so it may go on under the lock that
 * the purchase flow took under the same name. After a success Done books gems, coins, clubs or
 * used offers through the Take helpers and User, before the callback runs. Where a rule has no
 * Done, the callback must take the goods from the packet.
 */
using Receipt = TeeSurge.PurchaseManager.PurchaseResultInfo;

namespace TeeSurge;

/// <summary>The shop: offers, purchases and coupons.</summary>
public sealed partial class HttpClient
{
    /// <summary>The lock stays held until the store's prices are known.</summary>
    public HttpPacketShopData RequestShopData(Action<ERRCODE>? pCallback = null, Action<ERRCODE>? pFailed = null)
    {
        // One constant serves for taking the lock and for freeing it, since both must use the same
        // name. The rule keeps Free at OnFailure: Answered frees the lock after an error, the
        // local Done after a success.
        const string name = "RequestShopData";
        Logger.LogWithRealTime("___ Request HttpPacketShopData starts...");
        return Send(new HttpPacketShopData(), new(name)
        {
            Failed = code =>
            {
                // No Always is set, so every failure arrives here. An error after sending goes to
                // pCallback, and pFailed hears only of a request that was not sent, be it for a
                // taken lock or an inactive node.
                if (code != ERRCODE.NOT_SENT)
                {
                    pCallback?.Invoke(code);
                    return;
                }
                Logger.LogError("Aready RequestShopData !!!");
                pFailed?.Invoke(code);
            },
            Success = p =>
            {
                Logger.LogWithRealTime("___ Request HttpPacketShopData recv = " + p.aCode);
                StoreShopData(p.vShopData);
                var shop = User.aShopData;
                // Both ways out end here. The lock goes first, so that the callback can send a
                // request which needs it.
                void Done()
                {
                    GameLock.GetInstance().ReleaseLock(name);
                    pCallback?.Invoke(ERRCODE.NONE);
                }
                // A missing list compares as false and counts as empty. Counts of 0, none, 2 and 0
                // start the price lookup; if all four are empty, Done runs at once. The lookup has
                // to call Done in the end, or the lock stays on.
                if (shop.aShopSpecialOffersData?.GetCount() > 0 || shop.aShopSpecialGoldOfferData?.GetCount() > 0
                    || shop.aShopSpecialOffersTourData?.GetCount() > 0 || shop.aShopSpecialPackageData?.GetCount() > 0) Run(LookUpPrices(StoreIds(false), Done));
                else Done();
            },
        });
    }

    /// <summary>A purchase: the lock bears the operation's name. What the packet brings is in the session before the caller hears of it; goods are shown first.</summary>
    static Rule<T> Buying<T>(string pName, Action<ERRCODE, T>? pCallback, Action<ERRCODE>? pFailed, string? pLabel = "") where T : HttpPacket =>
        new(pName) { Free = Free.First, Paid = typeof(T).GetField(nameof(HttpPacketBuyShopCash.vPurchase)) != null, Label = pLabel == "" ? pName : pLabel, Always = pCallback, Failed = pFailed };

    /// <summary>
    /// A later "with { Done = ... }" replaces this Done and does not add to it. Methods that book
    /// more must therefore repeat the UpdateQuestDaily call, or the daily quests fall behind.
    /// </summary>
    static Rule<T> BuyingRewards<T>(string pName, Action<ERRCODE, T>? pCallback, Action<ERRCODE>? pFailed) where T : HttpPacketReward =>
        Buying(pName, pCallback, pFailed) with { Done = p => Pass.UpdateQuestDaily(p.vQuestDaily) };

    /// <summary>
    /// Called with gems alone, this still passes null to UpdateCoins.
    /// </summary>
    static void Take(UserInfo.Gems? pGems, UserInfo.Coins? pCoins = null)
    {
        User.UpdateGems(pGems);
        User.UpdateCoins(pCoins);
    }

    /// <summary>
    /// Null means that the answer brought no club, and the inventory stays as it is.
    /// </summary>
    static void Take(GolfClub? pClub)
    {
        if (pClub != null) User.aGolfInven.UpdateClub(pClub);
    }

    static void Take(GolfBall? pBall)
    {
        if (pBall != null) User.aGolfInven.UpdateBall(pBall);
    }

    /// <summary>One of the day's slots is empty now.</summary>
    static void TakeSlot(int pSpId) => User.aShopData.aShopSPData?.BuyDone(pSpId);

    /// <summary>
    /// A null label keeps errors out of the log; the callbacks hear them all the same.
    /// </summary>
    public HttpPacketBuyShopClubCard RequestBuyShopClubCard(ShopDataClubCard pCard, Action<ERRCODE, HttpPacketBuyShopClubCard>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopClubCard { vCode = pCard.aCode, vOfferDate = pCard.aOfferDate ?? "" }, Buying("RequestBuyShopClubCard", pCallback, pFailed, null) with
        {
            Done = p =>
            {
                Take(p.vGolfClub);
                if (p.vShopClubCard != null) User.aShopData.aShopClubCardData?.SetShopClubCard(p.vShopClubCard);
                Take(p.vGems);
            },
        });

    public HttpPacketBuyShopSPClubCard RequestBuyShopSPClubCard(int pSlot, int pSpId, Action<ERRCODE, HttpPacketBuyShopSPClubCard>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopSPClubCard { vSlot = pSlot, vSpId = pSpId }, Buying("RequestBuyShopSPClubCard", pCallback, pFailed, null) with
        {
            // Its show books the cards, which would count twice there, and the gems.
            Done = _ => TakeSlot(pSpId),
        });

    /// <summary>
    /// With CoolDown on, a second request within 3 seconds of the last is refused as NOT_SENT:
    /// after a tap at 0 s, one at 2 s is dropped and one at 4 s goes out. An error clears the wait,
    /// except for a season that is over. A purchase without CoolDown neither waits nor starts the
    /// wait.
    /// </summary>
    public HttpPacketBuyShopGolfBag RequestBuyShopGolfBag(ShopGolfBagSpec pSpec, Receipt pInfo, Action<ERRCODE, HttpPacketBuyShopGolfBag>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopGolfBag { vShopBoxId = pSpec.aShopBoxID, vPurchase = pInfo },
             // What is paid already is never held back.
             BuyingRewards("RequestBuyShopGolfBag", pCallback, pFailed) with { CoolDown = pInfo.vTransactionId == "", Season = true, Label = null });

    public HttpPacketBuyShopSPGolfBag RequestBuyShopSPGolfBag(int pSpId, Action<ERRCODE, HttpPacketBuyShopSPGolfBag>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopSPGolfBag { vSpId = pSpId }, BuyingRewards("RequestBuyShopSPGolfBag", pCallback, pFailed) with
        {
            Season = true, Label = null,
            Done = p =>
            {
                Pass.UpdateQuestDaily(p.vQuestDaily);
                TakeSlot(pSpId);
            },
        });

    /// <summary>
    /// The last argument changes only the text of the error line; the lock bears the first name.
    /// </summary>
    public HttpPacketBuyShopGolfBall RequestBuyShopGolfBall(int pId, Action<ERRCODE, HttpPacketBuyShopGolfBall>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopGolfBall { vShopGolfBallId = pId }, Buying("RequestBuyShopGolfBall", pCallback, pFailed, "HttpPacketBuyShopGolfBall") with
        {
            Done = p =>
            {
                Take(p.vBall);
                Take(p.vGems);
            },
        });

    public HttpPacketBuyShopSPGolfBall RequestBuyShopSPGolfBall(int pSpId, Action<ERRCODE, HttpPacketBuyShopSPGolfBall>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopSPGolfBall { vSpId = pSpId }, Buying("RequestBuyShopSPGolfBall", pCallback, pFailed) with
        {
            Done = p =>
            {
                Take(p.vBall);
                TakeSlot(pSpId);
                Take(p.vGems);
            },
        });

    /// <summary>
    /// The answer is not read for the count: the session raises its own by one, say from 1 to 2. If
    /// the offer is no longer in the shop data, nothing is counted.
    /// </summary>
    public HttpPacketBuyLimitedTimeOffer RequestBuyShopLimitedTimeOffer(int pTermUid, int pGoodsUid, Receipt pInfo, Action<ERRCODE, HttpPacketBuyLimitedTimeOffer>? pCallback,
                                                                        Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyLimitedTimeOffer { vTermUid = pTermUid, vGoodsUid = pGoodsUid, vPurchase = pInfo },
             Buying("RequestBuyShopLimitedTimeOffer", pCallback, pFailed, null) with
             {
                 Season = true,
                 Done = _ => { if (User.aShopData.aShopSpecialOffersLimitedData?.GetLimitedTimeOffer(pTermUid) is { } term) term.aPayCount++; },
             });

    public HttpPacketBuyShopGold RequestBuyShopGold(int pId, Action<ERRCODE, HttpPacketBuyShopGold>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopGold { vShopGoldId = pId }, Buying("RequestBuyShopGold", pCallback, pFailed) with { Done = p => Take(p.vGems, p.vCoins) });

    public HttpPacketBuyShopSPGold RequestBuyShopSPGold(int pSpId, Action<ERRCODE, HttpPacketBuyShopSPGold>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopSPGold { vSpId = pSpId }, Buying("RequestBuyShopSPGold", pCallback, pFailed) with
        {
            Done = p =>
            {
                TakeSlot(pSpId);
                Take(p.vGems, p.vCoins);
            },
        });

    public HttpPacketBuyShopCash RequestBuyShopCash(int pId, Receipt pInfo, Action<ERRCODE, HttpPacketBuyShopCash>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopCash { vShopCashId = pId, vPurchase = pInfo }, Buying("RequestBuyShopCash", pCallback, pFailed) with { Done = p => Take(p.vGems) });

    public HttpPacketBuyShopSPCash RequestBuyShopSPCash(int pSpId, Receipt pInfo, Action<ERRCODE, HttpPacketBuyShopSPCash>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopSPCash { vSpId = pSpId, vPurchase = pInfo }, Buying("RequestBuyShopSPCash", pCallback, pFailed) with
        {
            Done = p =>
            {
                TakeSlot(pSpId);
                Take(p.vGems);
            },
        });

    public HttpPacketBuyShopSpecialOffer RequestBuyShopSpecialOffer(int pOfferId, Receipt pInfo, Action<ERRCODE, HttpPacketBuyShopSpecialOffer>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopSpecialOffer { vOfferId = pOfferId, vPurchase = pInfo }, BuyingRewards("RequestBuyShopSpecialOffer", pCallback, pFailed) with
        {
            Done = p =>
            {
                Pass.UpdateQuestDaily(p.vQuestDaily);
                // The daily reward is optional in this answer, and MergeDailyReward needs one that
                // is not null.
                if (p.vUserDailyReward != null) MergeDailyReward(p.vUserDailyReward);
                User.aShopData.TakeOffer(pOfferId);
            },
        });

    /// <summary>
    /// Drops the entry with the same asset id and puts the new one at the end, so an asset is not
    /// listed twice. Assets 1, 2, 3 with a new 2 become 1, 3, 2. Without a list yet, the result
    /// holds just the new entry.
    /// </summary>
    static void MergeDailyReward(UserDailyReward pReward)
    {
        User.SetUserDailyReward([.. (User.aUserDailyReward ?? []).Where(reward => reward.aAssetId != pReward.aAssetId), pReward]);
    }

    public HttpPacketBuyShopSpecialHot RequestBuyShopSpecialHot(int pOfferId, Receipt pInfo, Action<ERRCODE, HttpPacketBuyShopSpecialHot>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopSpecialHot { vOfferId = pOfferId, vPurchase = pInfo }, BuyingRewards("RequestBuyShopSpecialHot", pCallback, pFailed) with
        {
            Done = p =>
            {
                Pass.UpdateQuestDaily(p.vQuestDaily);
                User.aShopData.aShopSpecialHotData?.Remove(pOfferId);
            },
        });

    public HttpPacketBuyShopSpecialGold RequestBuyShopSpecialGold(int pOfferId, Action<ERRCODE, HttpPacketBuyShopSpecialGold>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopSpecialGold { vOfferId = pOfferId }, Buying("RequestBuyShopSpecialGold", pCallback, pFailed, null) with
        {
            Done = p =>
            {
                User.aShopData.aShopSpecialGoldData?.Remove(pOfferId);
                Take(p.vGems, p.vCoins);
            },
        });

    /// <summary>
    /// Has no Done, so neither gems nor coins are booked here, and the offer stays in the session's
    /// shop data.
    /// </summary>
    public HttpPacketBuyShopSpecialGoldOffer RequestBuyShopSpecialGoldOffer(int pOfferId, Receipt pInfo, Action<ERRCODE, HttpPacketBuyShopSpecialGoldOffer>? pCallback,
                                                                            Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopSpecialGoldOffer { vOfferId = pOfferId, vPurchase = pInfo }, Buying("RequestBuyShopSpecialGoldOffer", pCallback, pFailed, null));

    public HttpPacketBuyShopCashPackage RequestBuyShopCashPackage(int pPackageId, Receipt pInfo, Action<ERRCODE, HttpPacketBuyShopCashPackage>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopCashPackage { vPackageId = pPackageId, vPurchase = pInfo }, BuyingRewards("RequestBuyShopCashPackage", pCallback, pFailed));

    public HttpPacketBuyShopGolfShotGuide RequestBuyShopGolfShotGuide(int pId, Action<ERRCODE, HttpPacketBuyShopGolfShotGuide>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyShopGolfShotGuide { vShotGuideId = pId }, Buying("RequestBuyShopGolfShotGuide", pCallback, pFailed) with
        {
            Done = p =>
            {
                // Replaces the whole shot guide with the one in the answer.
                User.aGolfShotGuide = p.vShotGuide;
                Take(p.vGems);
            },
        });

    public HttpPacketUseCoupon RequestUseCoupon(string pKeyNum, Action<ERRCODE, HttpPacketUseCoupon>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketUseCoupon { vKeyNum = pKeyNum }, Buying("RequestUseCoupon", pCallback, pFailed));

    public HttpPacketRenewalShopClubCards RequestRenewalShopClubCards(int pPrice, Action<ERRCODE, HttpPacketRenewalShopClubCards>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketRenewalShopClubCards { vPrice = pPrice }, Buying("RequestRenewalShopClubCards", pCallback, pFailed) with
        {
            Done = p =>
            {
                // A renewal brings the whole set of cards, while RequestBuyShopClubCard puts back
                // a single one.
                User.SetShopClubCardData(p.vShopClubCardData);
                Take(p.vGems);
            },
        });

    /// <summary>
    /// Runs outside the lock: it is sent while another request has it, and frees none. Without a
    /// Failed and a label, errors reach only pCallback, and NOT_SENT shows only in the returned
    /// packet.
    /// </summary>
    public HttpPacketEffectuatePurchase RequestEffectuatePurchase(Receipt pInfo, Action<ERRCODE, HttpPacketEffectuatePurchase>? pCallback = null) =>
        Send(new HttpPacketEffectuatePurchase { vPurchase = pInfo }, new() { Free = Free.Never, Always = pCallback });
}
