/*
 * Takes gifts and sells the next tier for gems, then plays what that changed. Claim and Buy both
 * note the standing first, send the request, put the reply into NewGolfPassMgr and let Celebrate
 * run from the old standing to the new one. Both end by saving the backup and redrawing. Enter
 * replays the difference between that backup and the present, so the save marks the progress as
 * seen.
 */
using System.Collections;

namespace TeeSurge;

public sealed partial class SurgePassMain
{
    const int cStarLayer = 16;
    const float cStars = 1.4f;

    /// <summary>Where points fly.</summary>
    public Node vPassPointIcon = null!;

    /// <summary>Takes the gift if it is the lowest of its line.</summary>
    public void OnClickReward(int pTier, int pSlot)
    {
        // Films such as Celebrate and OpenLocks hold this lock, so a tap during them is dropped.
        if (GameLock.GetInstance().aIsLock) return;
        // If tiers 3 and 4 can both be taken, a tap on 3 claims it, while a tap on 4 only shows
        // what it is.
        if (SurgePassItem.IsNext(pTier, pSlot)) GolfPass.WhileSeasonRuns(() => Run(Claim(pTier, pSlot)));
        else ShowGift(pTier, pSlot);
    }

    IEnumerator Claim(int pTier, int pSlot)
    {
        if (Pass.GetGoods(pTier) is not { } tier) yield break;
        // Must be read before UpdateData, which moves the standing on.
        var (gift, from, season) = (PassGift.Of(tier, pSlot), Pass.aStanding, Pass.GetSeasonId());
        using var ask = this.Ask(server => server.RequestGainSurgePassGoods(pTier, pSlot));
        yield return ask;
        // Released once the answer is in, so that the request isn't held through the show and the
        // flight of points.
        ask.Dispose();
        if (ask.aReply is not { } reply) yield break;
        Pass.UpdateData(reply);
        if (pSlot == 0) AccountBindNoticeMgr.instance.SurgePassIndex = true;
        // Give may call back at once or only when the show ends; the flag and the loop cover both.
        var isShown = false;
        Give(gift, reply, () => isShown = true);
        while (!isShown) yield return null;
        Sounds.Play("Fe_surge_pass_complete");
        vRewardList.Redraw(pTier);
        yield return FlyPoints(reply.vAddTierPoint + reply.vAddBonusPoint + reply.vAddHiddenPoint, vRewardList.ItemAt(pTier, pSlot));
        var to = Pass.aStanding;
        // Standings of two different seasons can't be compared, so nothing is celebrated if the
        // season changed meanwhile.
        if (season == Pass.GetSeasonId() && (to.TierPoint > from.TierPoint || to.BonusPoint > from.BonusPoint)) yield return Celebrate(from, to);
        Pass.BackupDataToFile();
        UpdateInfo();
    }

    /// <summary>From the gift to the gauge; a tap doesn't wait for them.</summary>
    IEnumerator FlyPoints(int pPoints, Node? pFrom)
    {
        if (pPoints <= 0 || !pFrom || RewardEffectMgr.instance is not { } effects || !effects) yield break;
        effects.ShowRewardEffectNew(pPoints, cStarLayer, REWARD_TYPE.PASS_POINT, REWARD_EFFECT_SETUP.MAIN_MENU, [pFrom], [pFrom], vPassPointIcon, Node);
        // The mask has to be up before the wait, as it takes the tap that ends it.
        vInputMask.Active = true;
        yield return UntilTap(cStars);
        vInputMask.Active = false;
    }

    /// <summary>The next tier for gems.</summary>
    public void OnClickGemLine() => GolfPass.WhileSeasonRuns(() =>
    {
        var tier = Pass.GetGemLineIndex();
        // Stops if there is no such tier or its day hasn't come: a locked tier isn't sold.
        if (Pass.GetGoods(tier) is not { aTierLock: 0 } goods) return;
        FrontPopupMgr.ShowSurgePassUnlockPopup(tier, goods.aTierPrice, isWanted =>
        {
            if (isWanted) Buy(tier, goods.aTierPrice);
        });
    });

    void Buy(int pTier, int pPrice)
    {
        if (HttpClient.main is not { } server) return;
        var (from, season) = (Pass.aStanding, Pass.GetSeasonId());
        Pay.Gems(pPrice, () => server.RequestSurgePassBuyTierPoint(season, pTier), (result, reply) =>
        {
            if (result != PayResult.Done || reply == null) return;
            GameUserData.main.UpdateGems(reply.vGems);
            Pass.UpdateData(reply);
            FETopInfo.UpdateUserInfo();
            // The payment may outlast the page. Gems and pass data are booked above regardless;
            // only the film needs the page.
            if (this && IsLive) Run(Bought(from));
        }, FETopInfo.ForceClickPrev);
    }

    IEnumerator Bought(PassStanding pFrom)
    {
        yield return Celebrate(pFrom, Pass.aStanding);
        Pass.BackupDataToFile();
        UpdateInfo();
    }

    /// <summary>Bags and clubs open in the show; the rest flies to where it belongs.</summary>
    static void Give(PassGift pGift, HttpPacketPassReward pReply, Action pEnd)
    {
        if (pGift.IsBag || pGift.Type == REWARD_TYPE.GOLFCLUB)
        {
            // The points lead the list, so the show presents them along with the goods. The final
            // balance goes to the show too, while other gifts book it here.
            var points = BoxRewardDirection.GetPassPointData(pReply.vAddTierPoint + pReply.vAddBonusPoint + pReply.vAddHiddenPoint, pReply.vAddEventPoint);
            Rewards.Show(new GolfRewardList([points, .. pReply.vRewardList?.aRewardList ?? []]), pReply.vFinalAfterReward, pGift.ShowGrade, pEnd);
            return;
        }
        if (pReply.vFinalAfterReward is { } final) GameUserData.main.UpdateAfterReward(final);
        if (pGift.Type != REWARD_TYPE.GOLFBALL) Rewards.Fly(pGift.Type, pGift.Amount);
        else Rewards.FlyBalls(pGift.Amount, pGift.Code);
        // Doesn't wait for the flight, so Claim goes on without losing a frame.
        pEnd();
    }
}
