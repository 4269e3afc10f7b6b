namespace TeeSurge;

/// <summary>What flies up when the ball is struck.</summary>
public partial class StageShotEffect : Component
{
    public enum EFFECT_DIR_TYPE { LONG, SHORT }

    public void InitShotEffect() { }
    public void ActiveShotUIEffect(GolfClubSpec.ECLUB_TYPE pClubType) { }
    public void ActiveTeeShotEffect(Vector3 pPosition, bool pOverPower, GolfClubSpec.ECLUB_TYPE pClubType) { }
    public void ActiveShotDirEffect(Vector3 pPosition, EFFECT_DIR_TYPE pType) { }
    public void ActiveShotGroundEffect(Vector3 pPosition, GolfGroundSpec.EGROUND_TYPE pGroundType) { }
}
