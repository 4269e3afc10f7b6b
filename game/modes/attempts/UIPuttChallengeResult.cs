namespace TeeSurge;

/// <summary>After a putt: its gems, or how close it was, and the row of flags.</summary>
public sealed class UIPuttChallengeResult : AttemptResultPanel
{
    public Text vTitle = null!, vGems = null!;
    public Node vReward = null!;
    public PuttSteps vSteps = null!;

    protected override AttemptResetMsg NewReset() => new PuttChallengeResetMsg();

    protected override void Fill(AttemptResult pResult)
    {
        if (pResult.aPutt is not { } spec) return;
        // The server has counted this one already; without one it counts with the next attempt.
        var dropped = GameUserData.main.putt?.aSuccessCount ?? 0;
        if (pResult.aSuccess && GameConfig.get.aOnline < 1) dropped++;
        Sounds.Play(pResult.aSuccess ? "BE_LongDriver_efx_congratulation" : "BE_result");
        vTitle.Value = Words.Of(pResult.aSuccess ? "PuttingChallenge_Holed" : "PuttingChallenge_Missed");
        vTextButton.Value = Words.Of(!pResult.aSuccess ? "PuttingChallenge_Again" : dropped < spec.aPosMaxCount ? "PuttingChallenge_Next" : "BE_LongDriver_Result_Continue");
        vReward.Active = pResult.aSuccess;
        vGems.Value = $"+{PuttSteps.Gems(spec).ElementAtOrDefault(dropped - 1)}";
        vSteps.Fill(spec, dropped);
    }
}
