/*
 * Sends the requests for quests, the season pass and one-time rewards, and books what the answers
 * bring. A method pairs a packet with a rule and hands both to Send, which returns the packet at
 * once; the answer comes later through Answered. After a success Done first updates the shared
 * User or Pass, if the rule has one, and then the caller's callback runs, so it finds the session
 * up to date. After an error nothing is booked.
 */
using Receipt = TeeSurge.PurchaseResultInfo;

namespace TeeSurge;

/// <summary>Quests, season pass and the rewards claimed once.</summary>
public sealed partial class HttpClient
{
    /// <summary>
    /// Under a rule from Buying, pCallback hears errors as well as success, so it must look at the
    /// code. pFailed then hears only NOT_SENT, for instance while another request has the lock;
    /// without a pCallback it gets the other errors too.
    /// </summary>
    public HttpPacketQuest RequestQuest(Action<ERRCODE, HttpPacketQuest>? pCallback = null, Action<ERRCODE>? pFailed = null) => Send(new HttpPacketQuest(), Buying("RequestQuest", pCallback, pFailed) with
    {
        Done = p =>
        {
            Pass.UpdateQuestAchieve(p.vQuestAchieve);
            Pass.UpdateQuestDaily(p.vQuestDaily);
            Pass.UpdateQuestReward(p.vQuestGoods);
        },
    });

    public HttpPacketAddQuestDailyPoint RequestAddQuestDailyPoint(Action<ERRCODE, HttpPacketAddQuestDailyPoint>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketAddQuestDailyPoint(), Buying("RequestAddQuestDailyPoint", pCallback, pFailed) with
        {
            Done = p =>
            {
                Pass.UpdateQuestAchieve(p.vQuestAchieve);
                Pass.UpdateQuestDaily(p.vQuestDaily);
            },
        });

    public HttpPacketAddQuestDailyBagPoint RequestAddQuestDailyBagPoint(Action<ERRCODE, HttpPacketAddQuestDailyBagPoint>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketAddQuestDailyBagPoint(), Buying("RequestAddQuestDailyBagPoint", pCallback, pFailed) with
        {
            Done = p =>
            {
                Pass.UpdateQuestAchieve(p.vQuestAchieve);
                Pass.UpdateQuestDaily(p.vQuestDaily);
            },
        });

    /// <summary>
    /// The purchase flow may hold the lock already when this is called. Send goes on under that
    /// lock only if its name is this very text; under another name the request would end as
    /// NOT_SENT.
    /// </summary>
    public HttpPacketBuyQuestPass RequestBuyQuestPass(int pPass, Receipt pInfo, Action<ERRCODE, HttpPacketBuyQuestPass>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuyQuestPass { vPass = pPass, vPurchase = pInfo }, Buying("RequestBuyQuestPass", pCallback, pFailed) with { Done = p => Pass.UpdateQuestAchieve(p.vQuestAchieve) });

    /// <summary>
    /// The callback sits in Success, so it hears only NONE, and errors go to pFailed. When the
    /// season is over, a box leading to the loading scene comes up and pFailed is called without
    /// waiting for the tap.
    /// </summary>
    public HttpPacketGainQuestGoods RequestGainQuestGoods(int pPass, int pPoint, Action<ERRCODE, HttpPacketGainQuestGoods>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketGainQuestGoods { vPassLine = pPass, vGoodsPoint = pPoint }, new("RequestGainQuestGoods")
        {
            Free = Free.First, Season = true, Label = "RequestGainQuestGoods", Failed = pFailed, Success = p => pCallback?.Invoke(ERRCODE.NONE, p),
            Done = p =>
            {
                Pass.UpdateQuestDaily(p.vQuestDaily);
                Pass.UpdateQuestReward(p.vQuestGoods);
            },
        });

    public HttpPacketSurgePass RequestSurgePass(Action<ERRCODE, HttpPacketSurgePass>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketSurgePass(), Buying("RequestSurgePass", pCallback, pFailed));

    /// <summary>
    /// The lock name is compared as text with the one the purchase flow took, so its spelling can
    /// change only in both places at once. RequestBuySurgePassB shares it.
    /// </summary>
    public HttpPacketBuySurgePass RequestBuySurgePass(int pSeason, int pBuyPassDouble, Receipt pInfo, Action<ERRCODE, HttpPacketBuySurgePass>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuySurgePass { vSeason = pSeason, vBuyPassDouble = pBuyPassDouble, vPurchase = pInfo }, Buying("RequestBuySuregPass", pCallback, pFailed) with
        {
            Done = p => { if (p.vGolfBox != null) User.SetGolfBox(p.vGolfBox); },
        });

    public HttpPacketBuySurgePassB RequestBuySurgePassB(int pSeason, int pBuyPassDouble, Receipt pInfo, Action<ERRCODE, HttpPacketBuySurgePassB>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuySurgePassB { vSeason = pSeason, vBuyPassDouble = pBuyPassDouble, vPurchase = pInfo }, Buying("RequestBuySuregPass", pCallback, pFailed) with
        {
            Done = p =>
            {
                TrainingPurchaseManager.instance.SetBuyTrainingSlot(p.vBuyTrainingSlot);
                // A missing list becomes an empty one, so Init runs after every success and is not
                // handed null.
                User.aTraining.Init(p.trainingClubs ?? new());
            },
        });

    public HttpPacketBuySurgePass2 RequestBuySurgePass2(int pSeason, Receipt pInfo, Action<ERRCODE, HttpPacketBuySurgePass2>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketBuySurgePass2 { vSeason = pSeason, vPurchase = pInfo }, Buying("RequestBuySuregPass2", pCallback, pFailed));

    /// <summary>
    /// The two codes in Boxes open a box that leads back to the loading scene, and pFailed is
    /// called as well. Other errors reach pFailed without a box.
    /// </summary>
    public HttpPacketGainSurgePassGoods RequestGainSurgePassGoods(int pTier, int pPass, Action<ERRCODE, HttpPacketGainSurgePassGoods>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketGainSurgePassGoods { vTier = pTier, vPass = pPass }, new("RequestGainSurgePassGoods")
        {
            Free = Free.First, Label = "RequestGainSurgePassGoods", Failed = pFailed, Success = p => pCallback?.Invoke(ERRCODE.NONE, p),
            Boxes = new()
            {
                [ERRCODE.ERROR_NEWPASS_ALREADY_GAIN] = ("Server_ErrMsg_Reward_Pass", ReturnToLoading), [ERRCODE.ERROR_NEWPASS_GOODS_GAIN] = ("Server_ErrMsg_request_Pass", ReturnToLoading),
            },
        });

    public HttpPacketGainSurgePassBonus RequestGainSurgePassBonus(Action<ERRCODE, HttpPacketGainSurgePassBonus>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketGainSurgePassBonus(), Buying("RequestGainSurgePassBonus", pCallback, pFailed));

    public HttpPacketSurgePassBuyTierPoint RequestSurgePassBuyTierPoint(int pSeason, int pTier, Action<ERRCODE, HttpPacketSurgePassBuyTierPoint>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketSurgePassBuyTierPoint { vSeason = pSeason, vTier = pTier }, Buying("RequestSurgePassBuyTierPoint", pCallback, pFailed, "RequestSurgePassTierUnlock"));

    /// <summary>The lock is freed by the reward show.</summary>
    public HttpPacketGetTrophyQuestReward RequestGetTrophyQuestReward(int pQuestId, Action<ERRCODE, HttpPacketGetTrophyQuestReward>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketGetTrophyQuestReward { vQuestId = pQuestId }, new("RequestTrophyReward")
        {
            Season = true, Failed = pFailed, Success = p => pCallback?.Invoke(ERRCODE.NONE, p),
            Done = p =>
            {
                // UpdateTrophyQuest takes a list, so the one quest is wrapped. The lock is still
                // on here, because Answered frees it only after an error.
                User.UpdateTrophyQuest([p.vTrophyQuest!]);
                Pass.UpdateQuestDaily(p.vQuestDaily);
            },
        });

    /// <summary>
    /// Takes no lock, so it is sent even while one is on. If that lock is not held by a screen, an
    /// error frees it, but after a success the caller must. pCallback hears errors too, except the
    /// end of the season, which goes to pFailed.
    /// </summary>
    public HttpPacketTourTrophyReward RequestTourTrophyReward(int pTourNo, Action<ERRCODE, HttpPacketTourTrophyReward>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketTourTrophyReward { vTourNo = pTourNo }, new()
        {
            Season = true, Always = pCallback, Failed = pFailed,
            Done = p =>
            {
                User.UpdateUserTourTrophyReward(p.vTourTrophyDic!.aUserTourTrophyDic);
                Pass.UpdateQuestDaily(p.vQuestDaily);
            },
        });

    /// <summary>
    /// Neither takes nor frees a lock. Without a Failed, a request refused on an inactive node
    /// shows only in the returned packet, as NOT_SENT.
    /// </summary>
    public HttpPacketWelcomeReward RequestWelcomeReward(Action<ERRCODE, HttpPacketWelcomeReward>? pCallback = null) => Send(new HttpPacketWelcomeReward(), new()
    {
        Free = Free.Never, Always = pCallback,
        Done = p =>
        {
            User.SetUserWelcome(p.vUserWelcome);
            Logger.Log($"RequestWelcomeReward = {p.vUserWelcome!.aReward1Status}, {p.vUserWelcome.aReward2Status}, {p.vUserWelcome.aReward3Status}");
        },
    });

    public HttpPacketDailyReward RequestDailyReward(int pAssetId, Action<ERRCODE, HttpPacketDailyReward>? pCallback = null) =>
        Send(new HttpPacketDailyReward { vAssetId = pAssetId }, new() { Free = Free.Never, Always = pCallback, Done = p => MergeDailyReward(p.vUserDailyReward!) });

    /// <summary>
    /// If the lock is taken, nothing is sent and pCallback is not called; only the returned packet
    /// tells, with NOT_SENT.
    /// </summary>
    public HttpPacketTutorialReward RequestTutorialReward(Action<ERRCODE, HttpPacketTutorialReward>? pCallback = null) => Send(new HttpPacketTutorialReward(), new("TutorialReward")
    {
        Free = Free.First, Always = pCallback,
        Done = p =>
        {
            User.AddTempGem(p.vAddGem); // they fly in when the popup closes
            User.UpdateGems(p.vGems);
            User.aProfile?.aUserInfo?.SetTutorialReward(1);
        },
    });
}
