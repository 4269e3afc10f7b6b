namespace TeeSurge;

/// <summary>After a putt: its gems, or how close it was, and the row of flags.</summary>
public sealed class UIPuttChallengeResult : AttemptResultPanel
{
    public Text vGems = null!;
    public Node vHoled = null!, vMissed = null!, vReward = null!;
    public PuttSteps vSteps = null!;

    protected override AttemptResetMsg NewReset() => new PuttChallengeResetMsg();

    protected override void Fill(AttemptResult pResult)
    {
        if (pResult.aPutt is not { } spec) return;
        var user = GameUserData.main;
        var dropped = user.putt?.aSuccessCount ?? 0;
        // The server has counted this one already, unless there is none or the result still waits for it.
        if (pResult.aSuccess && (GameConfig.get.aOnline < 1 || user.aGolfPuttChallengeTimerPref.GetPlayEventShot() != "")) dropped++;
        Sounds.Play(pResult.aSuccess ? "BE_LongDriver_result" : "BE_sp_popup_fail");
        (vHoled.Active, vMissed.Active) = (pResult.aSuccess, !pResult.aSuccess);
        var isLast = GameConfig.get.aOnline > 0 && user.puttUser is not ({ aFreeShot: > 0 } or { aPayShot: > 0 });
        vTextButton.Value = Words.Of(isLast || dropped >= spec.aPosMaxCount ? "BE_LongDriver_Result_Continue" : pResult.aSuccess ? "PuttingChallenge_Next" : "PuttingChallenge_Again");
        vReward.Active = pResult.aSuccess;
        vGems.Value = $"+{PuttSteps.Gems(spec).ElementAtOrDefault(dropped - 1)}";
        vSteps.Fill(spec, dropped, (aTour ? aTour.aPuttChallengeInfo?.aMissed : null) ?? []);
    }
}
