using System.Collections;

namespace TeeSurge;

/// <summary>
/// How a kind of play looks: hole and panels ask it wherever kinds differ, so another kind is another class and nothing else.
/// What a class leaves alone is as in a match of two golfers.
/// </summary>
public abstract class PlayMode : MatchKind
{
    protected ViewGolfHole aView => aTour.aHoleView!;

    public override MatchKind GetShootOut() => new ShootOutMode(this);

    /// <summary>Nothing covers the picture between turns: the camera goes on from where it is.</summary>
    public virtual bool aStaysOpen => false;

    /// <summary>How well the arrow must be stopped to be named, and in a lesson to count.</summary>
    public virtual CHECK_AIM_STATUS aLeastAim => default;

    /// <summary>The bag that everybody plays with; 0 lets each golfer choose.</summary>
    public virtual int aBagSlot => 0;

    /// <summary>Tickets for the wind's line can be spent.</summary>
    public virtual bool aAllowsGuide => true;

    /// <summary>The line shows only how a putt begins. The rest is read from the green.</summary>
    public virtual bool aReadsGreen => false;

    /// <summary>The spin that each shot begins with.</summary>
    public virtual Vector2 aSpin => default;

    /// <summary>Where the turn's ball starts; none: where it lies, at first on the tee.</summary>
    public virtual Vector3? GetStart(GolfHole pGolfHole) => null;

    /// <summary>The turn's wind: as the server says, without one drawn here.</summary>
    public virtual (Vector3 Direction, float Force) GetWind(GolfHole pGolfHole, bool pIsNewTurn, Vector3 pDirection, float pForce) =>
        GameConfig.get.aOnline > 0 ? (pDirection, pForce) : aView.aManualWind ?? DrawWind(pGolfHole, pIsNewTurn);

    /// <summary>It changes once everybody has had his turn.</summary>
    (Vector3 Direction, float Force) DrawWind(GolfHole pHole, bool pIsNewTurn)
    {
        if (!pIsNewTurn || aView.aSyncRandom is not { } random) return (aView.aWindDirection, aView.aWindForce);
        var tour = aView.aTourInfo?.aGolfTourSpec;
        pHole.GenerateWindDirection(random);
        pHole.GenerateWindForce((int)((tour?.aRuleWindMin ?? 0) * 1000), (int)((tour?.aRuleWindMax ?? 0) * 1000), random);
        return (pHole.aWindDirection, pHole.aWindForce);
    }

    /// <summary>The row of the table that holds for the swinging arrow, and the per cent by which a half swing is shorter.</summary>
    public virtual (int Index, int Rule) GetArrow() => aTour is { aTourInfo.aGolfTourSpec: { } tour } ? (tour.aArrowIdx, tour.aRuleArrowSpeed) : (1, 0);

    /// <summary>The course's own point to aim at from the tee, if it has one.</summary>
    public virtual Node? GetWayPoint() => aView.aForceWayPoint;

    /// <summary>The marker can be moved, and the shot be taken.</summary>
    public virtual bool aMayAim => true;
    public virtual bool aMayTakeShot => true;

    /// <summary>Where on the screen a marker goes that is let go close to its target.</summary>
    public virtual Vector2? GetSnap() => null;

    /// <summary>Puts the camera where the turn begins.</summary>
    public virtual void PlaceCamera(StageCamControl pCamera) =>
        pCamera.InitCamPos(aView.aPuttingShot ? StageCamControl.CamState.PuttingCam : aView.aIsControl ? StageCamControl.CamState.FlyCam : StageCamControl.CamState.FlyCamSync);

    /// <summary>Brings it behind the ball once the golfer may putt.</summary>
    public virtual void AimPutt(StageCamControl pCamera) => pCamera.StartCamPuttingPos();

    /// <summary>Uncovers the turn and opens it; a resumed one without a word.</summary>
    public virtual IEnumerator Begin(bool pResumed) => pResumed ? aView.AnimateReplayIntro() : aView.AnimateIntro();

    /// <summary>What is still said when the ball has come to rest.</summary>
    public virtual IEnumerator? GetLastWords() => null;

    /// <summary>What is told before the first shot; followed by whose turn it is, unless that is clear.</summary>
    public virtual List<BETextInfo> GetOpening() => [];

    /// <summary>The strokes are compared with those of others, so each is announced with its number.</summary>
    public virtual bool aCountsStrokes => false;

    /// <summary>Where a ball that rests there is measured to.</summary>
    public virtual Vector3 GetMeasured(Vector3 pFrom, Vector3 pRest) => pRest;

    /// <summary>The distance left to the pin decides, so that is what is shown after a shot.</summary>
    public virtual bool aComparesRest => false;

    /// <summary>The voice that says what a holed ball is called.</summary>
    public virtual void PlayScore(SoundManager pSound, GolfRule.EHOLEIN_TYPE pType) => ViewGroundText.PlayScore(pSound, pType);

    /// <summary>The screen that shows how it ended.</summary>
    public virtual IUIMatchResultBase GetResult() => aView.vUIMatchResult;

    /// <summary>Whether a panel of the stage takes part.</summary>
    public virtual bool Has(Component pPanel) => true;

    /// <summary>The balls of those who wait are marked on the course.</summary>
    public virtual bool aShowsWaiting => true;

    /// <summary>Fills the top of the screen where it isn't the one of two golfers.</summary>
    public virtual void FillTop(UIPanelUpper pPanel) { }
}
