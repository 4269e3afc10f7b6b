/*
 * Plays recordings by wrapping the mode in which they were made. Questions about rules and looks,
 * such as the ball's start, the arrow and the result screen, are passed on to that mode, while
 * wind, panels and the end of a turn are handled for watching. For may exchange the wrapped mode
 * and has to come before Enter, which gives the tour to the mode held at that moment.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Shows recorded turns again, as they were played in another mode.</summary>
public sealed class ReplayMode(PlayMode pPlayed, E_REPLAY_TYPE pType = E_REPLAY_TYPE.ESOCIALHUB) : PlayMode
{
    PlayMode mPlayed = pPlayed;

    public override E_PLAY_TYPE aPlayType => E_PLAY_TYPE.ERECORD_PLAY;
    public override E_PLAY_MODE aPlayMode => mPlayed.aPlayMode;
    public override E_REPLAY_TYPE aReplayType => pType;

    internal override void Enter(GolfTour pTour)
    {
        base.Enter(pTour);
        // The wrapped mode answers from its own tour and view, so it must be given the tour as
        // well.
        mPlayed.Enter(pTour);
    }

    public override MatchKind For(TourInfo pTourInfo)
    {
        // A match can turn into a championship or a clan battle here. The cast demands that the
        // result is a PlayMode. Returning this keeps the replay around it.
        mPlayed = (PlayMode)mPlayed.For(pTourInfo);
        return this;
    }

    public override void Join(StageDataBridge pBridge) => pBridge.StartReplay();
    public override int aBagSlot => mPlayed.aBagSlot;
    public override Vector3? GetStart(GolfHole pGolfHole) => mPlayed.GetStart(pGolfHole);
    /// <summary>
    /// The wind passed in is used even offline, where the base would draw another and the ball
    /// would no longer fit its recording.
    /// </summary>
    public override (Vector3 Direction, float Force) GetWind(GolfHole pGolfHole, bool pIsNewTurn, Vector3 pDirection, float pForce) => (pDirection, pForce);
    public override (int Index, int Rule) GetArrow() => mPlayed.GetArrow();
    public override IUIMatchResultBase GetResult() => mPlayed.GetResult();
    public override bool Has(Component pPanel) => pPanel is not (UIEmoticonButton or UISetBallSpin or UIChangeClub or UIShotGuideButton or UIToggleViewButton) && mPlayed.Has(pPanel);

    public override bool aReadsGreen => mPlayed.aReadsGreen;
    public override bool aShowsWaiting => false;
    public override bool aComparesRest => mPlayed.aComparesRest;
    public override string GetScoreText(GolfRule.EHOLEIN_TYPE pType) => mPlayed.GetScoreText(pType);
    public override void PlayScore(SoundManager pSound, GolfRule.EHOLEIN_TYPE pType) => mPlayed.PlayScore(pSound, pType);

    public override IEnumerator Begin(bool pResumed) => aView.AnimateReplayIntro();

    /// <summary>Goes on with the next recording of the list that this one was chosen from.</summary>
    public override void EndTurn(GolfHole pGolfHole, TurnMsg pEnd)
    {
        if (ReplayPlayer.CanGo(1)) aView.ReplayNext();
        else aView.OnClickReplayExit();
    }
}
