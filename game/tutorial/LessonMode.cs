/*
 * Sets the rules of a stage while TutorialManager teaches, in two variants chosen by pIsWind.
 * Begin clears the field of panels and then starts the lesson through the view; from there aiming,
 * shooting, snapping and the ball's start are answered from the manager's current state. The mode
 * keeps no progress itself, so answers that need a living manager fall back to false or null
 * without one. GetLastWords closes the game with one more phase and waits for its callback.
 */
using System.Collections;
using static TeeSurge.TutorialManager;
using static TeeSurge.UIStageCheckAim;

namespace TeeSurge;

/// <summary>A new player's first game, or the lesson on wind: alone on the first hole, and for as long as it takes.</summary>
public sealed class LessonMode(bool pIsWind = false) : PlayMode
{
    static readonly (Vector3 Direction, float Force) sWind = (-Vector3.UnitZ, 4);

    static TutorialManager? Tutorial => _instance is { } tutorial && tutorial ? tutorial : null;

    public bool aIsWind => pIsWind;
    public override bool aTeaches => true;
    public override bool aStaysOpen => !pIsWind && Tutorial is { _bShotEnd: true };
    public override CHECK_AIM_STATUS aLeastAim => pIsWind ? CHECK_AIM_STATUS.GREAT : CHECK_AIM_STATUS.GOOD;
    public override bool aMayAim => Tutorial is { aMayAim: true };
    /// <summary>
    /// Aiming and shooting open separately: the shot is allowed in these two phases only, even if
    /// aMayAim already holds.
    /// </summary>
    public override bool aMayTakeShot => Tutorial is { _tutorialPhase: eTutorialPhase.Aim03 or eTutorialPhase.WindAim03 };

    public override void Join(StageDataBridge pBridge) => pBridge.StartOffline(true);

    /// <summary>
    /// The arguments are ignored, so the wind is the same on every turn: force 4 along -Z in the
    /// wind lesson, zero otherwise.
    /// </summary>
    public override (Vector3 Direction, float Force) GetWind(GolfHole pGolfHole, bool pIsNewTurn, Vector3 pDirection, float pForce) => pIsWind ? sWind : default;

    /// <summary>A missed putt is played again from where the tee shot came to rest.</summary>
    public override Vector3? GetStart(GolfHole pGolfHole) => Tutorial is { } tutorial && tutorial.GetGreenPos() is var green && green != default && !aView.IsAtTee(pGolfHole) ? green : null;

    public override Node? GetWayPoint() => pIsWind ? aView.aWindTutorialWayPoint : aView.aTutorialWayPoint;

    public override Vector2? GetSnap()
    {
        if (Tutorial is not { } tutorial || !tutorial.NeedAimSnap()) return null;
        // A call is more than a query: each one that yields a snap point also starts the effect.
        tutorial.ShowAimSnapEffect();
        var target = tutorial.GetAimSnapPos();
        return new(target.X, target.Y);
    }

    public override void PlaceCamera(StageCamControl pCamera)
    {
        // The tee shot of the wind lesson gets no camera here, because Begin sets TutorialWind for
        // it.
        if (aView.aPuttingShot) base.PlaceCamera(pCamera);
        else if (!pIsWind) pCamera.InitCamPos(StageCamControl.CamState.Tutorial);
    }

    public override IEnumerator Begin(bool pResumed)
    {
        HidePanels();
        if (pIsWind && !aView.aPuttingShot) aView.vStageCamControl.InitCamPos(StageCamControl.CamState.TutorialWind);
        aView.StartTutorialPlay();
        yield break;
    }

    /// <summary>Nothing draws the eye from what is learnt.</summary>
    void HidePanels()
    {
        aView.vUIEmoticonButton.CloseAllPopup(true);
        aView.vUIEmoticonButton.ShowButton(false);
        aView.vUIStageFieldAvatar.Node.Active = aView.vUIStageFieldOtherAvatar.Node.Active = aView.vUIChangeClub.Node.Active = false;
        aView.vUIChangeClub.ShowButton(false, false);
        aView.vUIShotGuideButton.SetActiveObj(false);
    }

    /// <summary>Waits until they are read.</summary>
    public override IEnumerator? GetLastWords()
    {
        // The wind lesson ends with its own phase; otherwise the manager picks one for the putt,
        // and None leaves nothing to wait for.
        var phase = pIsWind ? eTutorialPhase.WindGameEnd : Tutorial is { } tutorial ? tutorial.GetPuttingPhase() : eTutorialPhase.None;
        return phase == eTutorialPhase.None ? null : Say(phase);
    }

    static IEnumerator Say(eTutorialPhase pPhase)
    {
        var read = false;
        // Only the phase's callback sets read, so without a manager the wait below would never
        // end.
        if (Tutorial is not { } tutorial) yield break;
        tutorial.TutorialPhase(pPhase, () => read = true);
        yield return Wait.Until(() => read);
    }

    public override void PlayScore(SoundManager pSound, GolfRule.EHOLEIN_TYPE pType) => pSound.PlayVoxTutorial("31");

    /// <summary>A score means nothing yet to somebody who has just learned to putt.</summary>
    public override string GetScoreText(GolfRule.EHOLEIN_TYPE pType) => pIsWind ? base.GetScoreText(pType) : Words.Of("turorial_niceshot");

    public override bool Has(Component pPanel) => pPanel is not (UIEmoticonButton or UIShotGuideButton or UIChangeClub or UISetBallSpin);
}
