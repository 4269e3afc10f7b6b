/*
 * Shows how many gems the points beyond the last tier have brought, and lets the player collect
 * them. Init draws the row from NewGolfPassMgr and keeps the page, which a tap on the button
 * needs. That tap goes through the season check to Collect, which asks the server, applies the
 * reply and has the page redraw itself. The row keeps no amounts of its own, so it is only as
 * fresh as the last Init.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The row after the last tier: points go on to bring gems, for who holds a pass.</summary>
public sealed class SurgePassGemRushItem : Component
{
    public Text vDesc = null!, vAccGem = null!, vGemCount = null!, vLockDesc = null!;
    public Slider vStore = null!;
    public Node vGemRushOn = null!, vLockImg = null!, vRecvGemBtn = null!;
    /// <summary>For sale here until it is held or the store opens.</summary>
    public Node vBuyPass = null!, vBuyPassB = null!;
    /// <summary>A pass that is held twice gives twice.</summary>
    public Node vDoublePassX2 = null!;
    /// <summary>What each pass gives.</summary>
    public UITooltip vTooltip = null!;

    SurgePassMain? mPassMain;

    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;

    public void Init(SurgePassMain pPassMain)
    {
        mPassMain = pPassMain;
        var (isOpen, gems) = (Pass.CanOpenGemRush(), Pass.GetGemRushGem());
        // One ceiling serves the description, the count and the slider, so they can't disagree.
        var most = Pass.GetMaxGemRushAccGem(!isOpen);
        // The divisor is at least 1, so a box count of zero doesn't throw.
        vDesc.Value = Words.Of(isOpen ? "SurgePass2_Gemrush1" : "SurgePass2_Gemrush2", Pass.vSurgePassMaxTierPoint, most / Math.Max(1, Pass.vMaxSurgePassBounsBoxCount), Words.Of(most));
        (vGemRushOn.Active, vLockImg.Active, vLockDesc.Node.Active) = (isOpen, !isOpen, !isOpen);
        (vBuyPass.Active, vBuyPassB.Active) = (!isOpen && !Pass.IsActiveSurgePass(), !isOpen && Pass.IsNewPassType && !Pass.IsActiveSurgePassB());
        vLockDesc.Value = Words.Of(Pass.IsActiveAnySurgePass() ? "SurgePass_Rush_Tiers" : "GemRush_Unlock_desc");
        vAccGem.Value = $"{Words.Of(Pass.GetGemRushAccGem())}/{Words.Of(most)}";
        // The cast keeps the fraction: 30 of 120 gives 0.25, where whole numbers would give 0.
        vStore.Value = Pass.GetGemRushAccGem() / (float)Math.Max(1, most);
        vRecvGemBtn.Active = isOpen && gems > 0;
        vGemCount.Value = Words.Of(gems);
        vDoublePassX2.Active = Pass.IsActiveSurgePassDouble() || Pass.IsActiveSurgePassBDouble();
        vTooltip.Node.Active = false;
    }

    /// <summary>Without a pass, what both would give.</summary>
    public void OnClickInformation()
    {
        var (a, b) = (Pass.IsActiveSurgePass(), Pass.IsActiveSurgePassB());
        List<string> lines = [Words.Of("SurgePass2_Gemrush_TextBalloon_Text1", Pass.vSurgePassMaxTierPoint)];
        // With one pass held only its own line is added; with both or neither, both lines are.
        if (a || !b) lines.Add(Words.Of(Pass.IsActiveSurgePassDouble() ? "SurgePass2_Gemrush_TextBalloon_Text4" : "SurgePass2_Gemrush_TextBalloon_Text2", Pass.vSurgePassBonusGemAmountA));
        if (b || !a) lines.Add(Words.Of(Pass.IsActiveSurgePassBDouble() ? "SurgePass2_Gemrush_TextBalloon_Text5" : "SurgePass2_Gemrush_TextBalloon_Text3", Pass.vSurgePassBonusGemAmountB));
        vTooltip.vText!.Value = string.Join('\n', lines);
        vTooltip.Node.Active = true;
    }

    /// <summary>
    /// Asks the manager again, since the row may have been drawn before its state changed. Before
    /// Init there is no page and the tap does nothing.
    /// </summary>
    public void OnClickRecvGem()
    {
        if (mPassMain && Pass.CanOpenGemRush() && Pass.GetGemRushGem() > 0) GolfPass.WhileSeasonRuns(() => Run(Collect()));
    }

    IEnumerator Collect()
    {
        using var ask = this.Ask(server => server.RequestGainSurgePassBonus());
        if (!ask.aIsSent) yield break;
        yield return ask;
        // Without a reply nothing has been changed yet, so the player only gets the message for
        // the code.
        if (ask.aReply is not { } reply)
        {
            Pass.ShowErrorMessageBox(ask.aCode, null);
            yield break;
        }
        if (reply.vFinalAfterReward is { } final) GameUserData.main.UpdateAfterReward(final);
        if (reply.vRewardList?.aRewardList is [var gift, ..]) Rewards.Fly(REWARD_TYPE.GEM, gift.aCount);
        Pass.UpdateData(reply);
        // The page may have gone while the request ran; the account and pass data are updated by
        // then either way.
        if (mPassMain) mPassMain.UpdateInfo();
    }
}
