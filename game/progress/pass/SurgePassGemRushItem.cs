/*
 * Shows the gems gathered after the last tier and collects them on a click. Init draws the row
 * from NewGolfPassMgr. A click goes through WhileSeasonRuns before Collect asks the server, and
 * the reply updates the session and the pass before the page redraws.
 */
namespace TeeSurge;

/// <summary>The row after the last tier: points go on to bring gems, for who holds a pass.</summary>
public partial class SurgePassGemRushItem : Component
{
    public Text vDesc = null!, vAccGem = null!, vGemCount = null!;
    public Node vLockImg = null!, vRecvGemBtn = null!;

    SurgePassMain? mPassMain;

    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;

    public void Init(SurgePassMain pPassMain)
    {
        mPassMain = pPassMain;
        var (isOpen, gems) = (Pass.CanOpenGemRush(), Pass.GetGemRushGem());
        var most = Pass.GetMaxGemRushAccGem(!isOpen);
        // A total of 500 over 10 boxes shows 50 for each; Math.Max keeps a box count of 0 from
        // dividing by zero.
        vDesc.Value = Words.Of("SurgePass2_Gemrush2", Pass.vSurgePassMaxTierPoint, most / Math.Max(1, Pass.vMaxSurgePassBounsBoxCount), most);
        vLockImg.Active = !isOpen;
        vAccGem.Node.Active = isOpen;
        vAccGem.Value = $"{Words.Of(Pass.GetGemRushAccGem())}/{Words.Of(most)}";
        vRecvGemBtn.Active = isOpen && gems > 0;
        vGemCount.Value = Words.Of(gems);
    }

    public void OnClickRecvGem()
    {
        // Asked again at the click, since the pass may have changed after the row was drawn.
        if (mPassMain && Pass.CanOpenGemRush() && Pass.GetGemRushGem() > 0) GolfPass.WhileSeasonRuns(Collect);
    }

    /// <summary>Without a pass nothing is gathered here.</summary>
    public void OnClickSurgePass()
    {
        if (mPassMain && !Pass.IsActiveAnySurgePass()) mPassMain.OnClickPurchaseSurgePassA();
    }

    void Collect()
    {
        if (HttpClient.main is not { } server) return;
        server.RequestGainSurgePassBonus((code, reply) =>
        {
            if (code != ERRCODE.NONE)
            {
                Pass.ShowErrorMessageBox(code, null);
                return;
            }
            if (reply.vFinalAfterReward is { } final) GameUserData.main.UpdateAfterReward(final);
            if (reply.vRewardList?.aRewardList is [var gift, ..]) Rewards.Fly(REWARD_TYPE.GEM, gift.aCount);
            Pass.UpdateData(reply);
            // The page may be gone when the reply comes; the data above is taken over regardless.
            if (mPassMain) mPassMain.UpdateInfo();
        });
    }
}
