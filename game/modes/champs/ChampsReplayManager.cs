namespace TeeSurge;

/// <summary>Replays of championship plays, shot after shot.</summary>
public class ChampsReplayManager : MonoSingleton<ChampsReplayManager>
{
    public int vCurShot => ReplayPlayer.aCurrent;
    public bool CanGoNext() => ReplayPlayer.CanGo(1);
    public void ShowShotReplay(GolfTour pTour, ViewGolfHole pView, int pOffset) => ReplayPlayer.Go(pTour, pView, pOffset);
}
