/*
 * Turns the messages and results of three event modes into steps of the current AttemptMode.
 * Starts, results and resets all end in RunAttempt, which asks the mode for a coroutine and runs
 * it; when aMode is no AttemptMode, no steps run. A reset first stops what is still running, so
 * that two attempts don't overlap. ShowRest stands apart: it arranges camera, panels and markers
 * for a ball at rest and starts no steps.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The event modes on the hole: what comes in goes to the mode, which runs the attempt.</summary>
public partial class ViewGolfHole
{
    [Optional] public AttemptStartPanel? vUILongDriverStart, vUIPuttChallengeStart, vUISpecialShotStart;
    [Optional] public AttemptResultPanel? vUILongDriverResult, vUIPuttChallengeResult, vUISpecialShotResult;
    [Optional] public StageSpecialShotProjector? vStageSpecialShotProjector;

    /// <summary>
    /// The message only triggers the start; its content isn't read, so null starts an attempt as
    /// well, unlike a reset.
    /// </summary>
    public virtual void ActionLongDriverStart(LongDriverStartMsg? pMessage) => RunAttempt(mode => mode.Begin());
    public virtual void ActionPuttChallengeStart(PuttChallengeStartMsg? pMessage) => RunAttempt(mode => mode.Begin());
    public virtual void ActionSpecialShotStart(SpecialShotStartMsg? pMessage) => RunAttempt(mode => mode.Begin());
    public virtual void ActionLongDriverReset(LongDriverResetMsg? pMessage) => ResetAttempt(pMessage);
    public virtual void ActionPuttChallengeReset(PuttChallengeResetMsg? pMessage) => ResetAttempt(pMessage);
    public virtual void ActionSpecialShotReset(SpecialShotResetMsg? pMessage) => ResetAttempt(pMessage);

    public virtual void SetLongDriverCurrentHole(GolfHole pGolfHole) => aGolfHole = pGolfHole;
    public virtual void SetPuttChallengeCurrentHole(GolfHole pGolfHole) => aGolfHole = pGolfHole;
    public virtual void SetSpecialShotCurrentHole(GolfHole pGolfHole) => aGolfHole = pGolfHole;

    public virtual void LongDriverResult(int pRecordYard, bool pNewRecord, bool pCompleted, int pRewardBoxId, bool pResult, int pGrade, GolfRewardList? pList,
                                         FinalAfterReward? pFinalAfterReward) =>
        RunAttempt(mode => mode.End(new(pResult, pRecordYard, pNewRecord, pRewardBoxId, pGrade, pList, pFinalAfterReward)));

    public virtual void PuttChallengeResult(bool pSuccess, PuttAssetSpec pPuttAssetSpec) => RunAttempt(mode => mode.End(new(pSuccess, aPutt: pPuttAssetSpec)));
    /// <summary>
    /// A ring below 5 is a success: 4 succeeds, 5 fails, and the ring is handed on either way.
    /// </summary>
    public virtual void SpecialShotResult(int pScoreCircle) => RunAttempt(mode => mode.End(new(pScoreCircle < 5, aRing: pScoreCircle)));

    void RunAttempt(Func<AttemptMode, IEnumerator> pSteps)
    {
        if (aMode is AttemptMode mode) Run(pSteps(mode));
    }

    void ResetAttempt(AttemptResetMsg? pMessage)
    {
        if (pMessage == null) return;
        // Has to come before RunAttempt, or it would stop the reset's own steps too.
        StopRoutines();
        RunAttempt(mode => mode.Reset(pMessage.aDirectStart));
    }

    /// <summary>Uncovers the ball at rest, with nothing else on the screen.</summary>
    public virtual void ShowRest()
    {
        if (SoundManager.main is { } sound) sound.StopBgm();
        ClearPanels();
        SetFade(false);
        // The cup is taken at the start's own height, so the start turns towards it but stays
        // level on a slope.
        vStartPos.LookAt(aCupPosition with { Y = vStartPos.Position.Y });
        vStageCamControl.SetLongDriverResult();
        aViewGolfBall.lineRendControl.StopGuide();
        vUIStageAimMarker.Node.Active = false;
        vUIStageFieldAvatar.Node.Active = vUIStageFieldOtherAvatar.Node.Active = false;
        aMode.FillTop(vUIPanelUpper);
        vUIPanelUpper.Node.Active = false;
    }
}
