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

    public override PlayMode For(TourInfo pTourInfo)
    {
        mMatch = mMatch.For(pTourInfo);
        return this;
    }

    public override Vector3? GetStart(GolfHole pGolfHole) => aView.GetWinningPlace(aTour.aWinningShotId);
    public override IUIMatchResultBase GetResult() => mMatch.GetResult();
    public override bool Has(Component pPanel) => pPanel is not (UIChangeClub or UIStageFieldAvatar) && mMatch.Has(pPanel);
}
