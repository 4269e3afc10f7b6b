/*
 * Draws one gift of the quest pass and lets the player take it. Init works out the look from the
 * gift's data, the player's points and the held passes; that state stays until the next Init, so
 * the page must refill its rows when any of these change. A tap claims a gift that is ready;
 * otherwise it may open a popup about the contents that leads on to the pass purchase. A
 * successful claim ends in the page's UpdateInfo, which runs Init here again.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>A gift of the quest pass.</summary>
public sealed class GolfPassItem : Component
{
    public Image vFace = null!, vIcon = null!;
    public Text vAmount = null!;
    public Node vGlow = null!, vReady = null!, vDone = null!, vLock = null!;
    /// <summary>A lock that springs open, and the light over a great gift.</summary>
    public Node vUnlock = null!, vFirstEffect = null!;
    /// <summary>Nods when a pass would open the gift at once.</summary>
    public ClipPlayer vRecvRewardLine = null!;

    GolfPassMain? mPassMain;
    QuestGoods? mData;
    bool mIsNear;

    public bool aCanReceive { get; private set; }
    /// <summary>A great gift that waits.</summary>
    public bool aIsRewardLineEffect => mData is { aItemEffect: not 0, aItemGet: 0 };

    static GolfPassMgr Pass => GolfPassMgr.main;
    static bool IsHeld(int pLine) => pLine switch { 0 => true, 1 => Pass.IsActivePass1(), _ => Pass.IsActivePass2() };
    PassGift Gift => new((REWARD_TYPE)(mData?.aItemType ?? 0), mData?.aItemCode ?? 0, mData?.aItemAmount ?? 0);

    /// <param name="pIsNear">Its row is the next one, or behind the player.</param>
    public void Init(GolfPassMain pPassMain, QuestGoods? pGoods, bool pIsNear)
    {
        (mPassMain, mData, mIsNear) = (pPassMain, pGoods, pIsNear);
        Node.Active = pGoods != null;
        if (pGoods == null) return;
        var isTaken = pGoods.aItemGet != 0;
        // All three must hold. With 120 points, an untaken gift at 120 is ready and one at 130
        // isn't, whoever holds the pass.
        aCanReceive = !isTaken && IsHeld(pGoods.aPassType) && Pass.GetMyPoint() >= pGoods.aPoint;
        vIcon.Sprite = Gift.Picture;
        vAmount.Value = Gift.Label;
        // The first match wins, so the line's own colour is left for near gifts that are neither
        // taken nor ready, such as one still behind a lock.
        vFace.Sprite = Assets.Load<Sprite>(isTaken ? "tier_cell_done" : aCanReceive ? "tier_cell_ready" : !pIsNear ? "tier_cell_night"
            : pGoods.aPassType switch { 0 => "tier_cell_sky", 1 => "tier_cell_violet", _ => "tier_cell_leaf" });
        (vDone.Active, vGlow.Active, vReady.Active, vLock.Active) = (isTaken, aCanReceive, aCanReceive, !isTaken && !IsHeld(pGoods.aPassType));
        vUnlock.Active = vFirstEffect.Active = false;
    }

    public void ActiveFirstEffect() => vFirstEffect.Active = true;

    public void ActivePassLine()
    {
        // Reads the lock that Init has set, so the rows must be refilled before this is called.
        if (vLock.Active && mIsNear) vRecvRewardLine.Play();
    }

    /// <returns>Whether the lock was seen to open; those of rows far ahead aren't.</returns>
    public bool PassPurchaseEffect()
    {
        vUnlock.Active = mIsNear && mData is { aItemGet: 0 };
        // False ends the page's walk over the rows. A near gift that was already taken still
        // returns true, so the walk goes on past it.
        return mIsNear;
    }

    public void OnClickPassReward()
    {
        if (mData is not { aItemGet: 0 } data) return;
        if (aCanReceive) GolfPass.WhileSeasonRuns(() => Run(Claim(data, Gift)));
        else if (Gift.Bag is { } bag) FrontPopupMgr.ShowBoxInfo(bag.aID, bag.GetBoxName(), OfferPass);
        else if (Gift.Type == REWARD_TYPE.GEM) FrontPopupMgr.ShowPassRewardGemPopup(Gift.Amount, OfferPass);
        else if (Gift.Type == REWARD_TYPE.GOLFBALL) FrontPopupMgr.ShowShopBallInfoPopup(Gift.Code, OfferPass);

        void OfferPass()
        {
            // Checked only when the popup calls back, as the page may be gone or the pass bought
            // by then.
            if (mPassMain && !IsHeld(data.aPassType)) mPassMain.Offer(data.aPassType);
        }
    }

    IEnumerator Claim(QuestGoods pData, PassGift pGift)
    {
        using var ask = this.Ask(server => server.RequestGainQuestGoods(pData.aPassType, pData.aPoint));
        yield return ask;
        ask.Dispose();
        if (ask.aReply is not { } reply) yield break;
        // The show is handed the final state along with the rewards; for the other kinds it is
        // applied here, before anything flies.
        if (pGift.IsBag || pGift.Type == REWARD_TYPE.GOLFCLUB) Rewards.Show(reply.vRewardList, reply.vFinalAfterReward, pGift.ShowGrade);
        else
        {
            if (reply.vFinalAfterReward is { } final) GameUserData.main.UpdateAfterReward(final);
            if (pGift.Type != REWARD_TYPE.GOLFBALL) Rewards.Fly(pGift.Type, pGift.Amount);
            else Rewards.FlyBalls(pGift.Amount, pGift.Code);
        }
        // The page can be destroyed while the answer is awaited. UpdateInfo comes first because
        // ActivePassAction relies on the locks it refreshes.
        if (!mPassMain) yield break;
        mPassMain.UpdateInfo();
        mPassMain.ActivePassAction();
    }
}
