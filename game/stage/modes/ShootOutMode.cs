/*
 * Puts itself in front of the drawn match's mode for the deciding shot. The winner, the result and
 * most questions about panels go on to the wrapped mode, while the start, the texts and the
 * comparison by remaining distance are answered here. Enter runs for both modes, the shoot-out's
 * own base first.
 */
using EHOLEIN_TYPE = TeeSurge.GolfRule.EHOLEIN_TYPE;

namespace TeeSurge;

/// <summary>Decides a match that ended in a draw: one shot each from the same place, and the closer ball wins.</summary>
public sealed class ShootOutMode(PlayMode pMatch) : PlayMode
{
    PlayMode mMatch = pMatch;

    public override E_PLAY_MODE aPlayMode => E_PLAY_MODE.ESHOOT_OUT;

    internal override void Enter(GolfTour pTour)
    {
        base.Enter(pTour);
        mMatch.Enter(pTour);
    }

    public override MatchKind GetShootOut() => this;

    public override MatchKind For(TourInfo pTourInfo)
    {
        // The wrapped mode may answer with another object, so the field takes that one. Returning
        // this keeps the shoot-out in front of it.
        mMatch = (PlayMode)mMatch.For(pTourInfo);
        return this;
    }

    public override void TakeResult(GolfHole? pWinner) => mMatch.TakeResult(pWinner);
    /// <summary>
    /// The hole passed in plays no part: the place depends on the tour's winning shot id alone.
    /// </summary>
    public override Vector3? GetStart(GolfHole pGolfHole) => aView.GetWinningPlace(aTour.aWinningShotId);
    public override IUIMatchResultBase GetResult() => mMatch.GetResult();
    public override bool Has(Component pPanel) => pPanel is not UIChangeClub && mMatch.Has(pPanel);
    public override bool aAllowsGuide => false;
    public override bool aShowsWaiting => false;
    public override bool aComparesRest => true;
    public override List<BETextInfo> GetOpening() => [ViewIntroText.Line("BE_ShootOut_Msg1", "tie_breaker", 1), ViewIntroText.Line("BE_ShootOut_Msg2")];

    public override string GetScoreText(EHOLEIN_TYPE pType) =>
        pType == EHOLEIN_TYPE.HoleInOne ? Words.Of("HoleInType_ShootoutHoleInOne") : base.GetScoreText(pType);

    public override void PlayScore(SoundManager pSound, EHOLEIN_TYPE pType)
    {
        if (pType == EHOLEIN_TYPE.HoleInOne) pSound.PlayVox(77, 2, "niceshot", 0, 0);
        else base.PlayScore(pSound, pType);
    }
}
