/*
 * Sends the requests for upgrading clubs, filling bags, training and renting clubs. Where a Done
 * handler is given, it copies the answer into the inventory, the bags, the training data or the
 * rental state. Training requests share the rule from Training, and the three slot purchases share
 * TakeTraining. A rental runs through RequestRentClub, which adds the club and starts the trial,
 * and RequestCloseRentClub, which clears it again; RequestBuyRentClub sends the purchase of such a
 * club.
 */
using Receipt = TeeSurge.PurchaseResultInfo;

namespace TeeSurge;

/// <summary>Clubs, bags, training and rental.</summary>
public sealed partial class HttpClient
{
    /// <param name="pCoinOrGem">0 pays with coins, 1 with gems.</param>
    public HttpPacketUpgradeGolfClub RequestUpgradeGolfClub(int pCode, int pCoinOrGem, Action<HttpPacketUpgradeGolfClub>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketUpgradeGolfClub { vCode = pCode, vPayWith = pCoinOrGem }, new("RequestUpgradeGolfClub")
        {
            Free = Free.First, Success = pCallback, Failed = pFailed,
            Done = p =>
            {
                if (p.vGolfClub != null) User.aGolfInven.UpdateClub(p.vGolfClub);
                // The answer, not pCoinOrGem, decides which balance is updated: 0 takes the coins,
                // anything else the gems. The other balance is left alone.
                if (p.vCoinOrGem != 0) User.UpdateGems(p.vGems);
                else User.UpdateCoins(p.vCoins);
            },
        });

    public HttpPacketChangeGolfBag RequestChangeGolfBag(int pBagId, GolfClubSpec.ECLUB_TYPE pClubType, int pCode, Action<HttpPacketChangeGolfBag>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketChangeGolfBag { vBagId = pBagId, vClubType = (int)pClubType, vCode = pCode }, new()
        {
            Success = pCallback, Failed = pFailed,
            Done = p =>
            {
                // The bag in the answer is only tested for null. The club put into the local bag
                // is the inventory's own object for pCode, so if the club or the bag is unknown
                // here, nothing changes.
                if (p.vGolfBag != null && User.aGolfInven.GetClub(pCode) is { } club && User.aGolfBagDict.TryGetValue(pBagId, out var bag)) bag.SetClub(club);
            },
        });

    /// <summary>
    /// The array is copied into the packet, so the caller may reuse it. The local bags aren't
    /// updated by this request.
    /// </summary>
    public HttpPacketAddGolfBag RequestAddGolfBag(int pBagId, int[] pClubs, Action<HttpPacketAddGolfBag>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketAddGolfBag { vBagId = pBagId, vClubs = [.. pClubs] }, new() { Success = pCallback, Failed = pFailed });

    /// <summary>
    /// A null name stands for training without the lock and selects Free.Never. With a name the
    /// rule uses Free.First.
    /// </summary>
    static Rule<T> Training<T>(string? pName, Action<T>? pCallback, Action<ERRCODE>? pFailed) where T : HttpPacket =>
        new(pName) { Free = pName == null ? Free.Never : Free.First, Popup = true, Success = pCallback, Failed = pFailed };

    /// <param name="pSkipLock">The tutorial trains while it holds the lock itself.</param>
    public HttpPacketTrainingStart RequestTrainingStart(int pSlot, int pCode, int pEndLevel, bool pSkipLock, Action<HttpPacketTrainingStart>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketTrainingStart { vTrainSlot = pSlot, vTrainCode = pCode, vTrainEndLevel = pEndLevel }, Training(pSkipLock ? null : "RequestTrainingStart", pCallback, pFailed));

    /// <summary>
    /// The new level isn't stored here; pCallback has to take it from the packet. The same goes for
    /// the variant paid with gems.
    /// </summary>
    public HttpPacketTrainingLevelUp RequestTrainingLevelUp(int pSlot, Action<HttpPacketTrainingLevelUp>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketTrainingLevelUp { vTrainSlot = pSlot }, Training("RequestTrainingLevelUp", pCallback, pFailed));

    public HttpPacketTrainingLevelUpWithGem RequestTrainingLevelUpWithGem(int pSlot, Action<HttpPacketTrainingLevelUpWithGem>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketTrainingLevelUpWithGem { vTrainSlot = pSlot }, Training("RequestTrainingLevelUpWithGem", pCallback, pFailed));

    /// <summary>
    /// Shared by the three slot purchases, so slots and gems are taken from the same answer and
    /// stay in step.
    /// </summary>
    static void TakeTraining(BuyTrainingSlot? pSlots, UserInfo.Gems? pGems)
    {
        TrainingPurchaseManager.instance.SetBuyTrainingSlot(pSlots);
        User.UpdateGems(pGems);
    }

    public HttpPacketBuyTrainingSlot RequestBuyTrainingSlot(Receipt pInfo, Action<ERRCODE, HttpPacketBuyTrainingSlot>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyTrainingSlot { vPurchase = pInfo }, Buying("RequestBuyTrainingSlot", pCallback, pFailed) with { Done = p => TakeTraining(p.vBuyTrainingSlot, p.vGems) });

    /// <summary>
    /// Here and in the advanced variant the packet's fields are named without the v prefix, and
    /// Buying gets null as its last argument.
    /// </summary>
    public HttpPacketBuyTrainingPremiumSlot RequestBuyTrainingPremiumSlot(Receipt pInfo, Action<ERRCODE, HttpPacketBuyTrainingPremiumSlot>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyTrainingPremiumSlot { vPurchase = pInfo }, Buying("RequestBuyTrainingPremiumSlot", pCallback, pFailed, null) with { Done = p => TakeTraining(p.buyTrainingSlot, p.gems) });

    public HttpPacketBuyTrainingAdvancedPremiumSlot RequestBuyTrainingAdvancedPremiumSlot(Receipt pInfo, Action<ERRCODE, HttpPacketBuyTrainingAdvancedPremiumSlot>? pCallback,
                                                                                          Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyTrainingAdvancedPremiumSlot { vPurchase = pInfo }, Buying("RequestBuyTrainingAdvancedPremiumSlot", pCallback, pFailed, null) with { Done = p => TakeTraining(p.buyTrainingSlot, p.gems) });

    public HttpPacketAdTraining RequestRewardedVideoTraining(int pSlot, Action<ERRCODE, HttpPacketAdTraining>? pCallback = null) => Send(new HttpPacketAdTraining { vTrainSlot = pSlot }, new()
    {
        Popup = true,
        Always = (code, p) =>
        {
            // Only logged; the callback below gets failures as well.
            if (code != ERRCODE.NONE) Logger.LogWarning(code);
            pCallback?.Invoke(code, p);
        },
        Done = p =>
        {
            User.UpdateAdData(p.vAdWatchData);
            // The slot's time is shortened before the notification is set, or that would be
            // planned for the old end.
            User.aTraining.UpdateFromPacket(p.vSlot, p.vDecreaseTimeMin);
            LocalNotificationMgr.instance._SetTrainingNoti();
        },
    });

    /// <summary>
    /// Nothing is stored, so pCallback has to apply the selected item itself.
    /// </summary>
    public HttpPacketSelectItem RequestItemSelect(int pSelectIndex, Action<ERRCODE, HttpPacketSelectItem>? pCallback = null) =>
        Send(new HttpPacketSelectItem { vSelectIndex = pSelectIndex }, new() { Free = Free.Never, Always = pCallback });

    public HttpPacketRentClub RequestRentClub(int pCode, Action<ERRCODE, HttpPacketRentClub>? pCallback = null) => Send(new HttpPacketRentClub { vCode = pCode }, new()
    {
        Free = Free.Never, Always = pCallback,
        Done = p =>
        {
            // The answer lists rented clubs by code. If the asked one is missing, neither the
            // inventory, the trial nor the shop slot changes, although the request succeeded.
            if (p.vGolfClubRentDic?.aClubDic.GetValueOrDefault(pCode) is not { } rented) return;
            // A club already in the inventory is kept rather than added twice. The new one is
            // built with the level, cards and impact level of the loan.
            if (User.aGolfInven.GetClub(pCode) == null && GolfCustomClub.GetInstance(rented.aCode, rented.aLevel, rented.aCards, rented.aImpactLevel) is { } club)
            {
                // Marked as rented before it is added, so the inventory never holds it as an owned
                // club.
                club.SetRentGolfClub(rented);
                User.aGolfInven.AddClub(club, false);
            }
            // Also runs when no club was added, for instance because it was in the inventory
            // before.
            User.golfClubExperience.SetStart();
            User.aShopData.aShopSPData?.ChangeSlot5Item(p.vSPSlot5Item);
        },
    });

    public HttpPacketCloseRentClub RequestCloseRentClub(int pCode, Action<ERRCODE, HttpPacketCloseRentClub>? pCallback = null) => Send(new HttpPacketCloseRentClub { vClubCode = pCode }, new()
    {
        Free = Free.Never, Always = pCallback,
        Done = p =>
        {
            // A loan that ended while the game was closed is in no inventory.
            if (User.aGolfInven.GetClub(p.vCode) is { } club) User.golfClubExperience.ClearRentClub(club.aClubCode, club.aClubType);
            // Outside the condition above, so the rental info is cleared even when the club wasn't
            // found.
            User.golfClubExperience.ClearRentalInfo();
        },
    });

    /// <summary>
    /// Only the daily quests are updated here. Turning the loan into an owned club is left to
    /// pCallback, which also gets failures and must check the code first.
    /// </summary>
    public HttpPacketBuyRentClub RequestBuyRentClub(int pInAppMetaId, int pCode, Receipt pInfo, Action<ERRCODE, HttpPacketBuyRentClub>? pCallback = null) =>
        Send(new HttpPacketBuyRentClub { vClubCode = pCode, vInAppMetaId = pInAppMetaId, vPurchase = pInfo },
             new() { Free = Free.Never, Always = pCallback, Done = p => Pass.UpdateQuestDaily(p.vQuestDaily) });
}
