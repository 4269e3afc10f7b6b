namespace TeeSurge;

/// <summary>Replays of championship plays, shot after shot.</summary>
public class ChampsReplayManager : MonoSingleton<ChampsReplayManager>
{
    public bool CanGoNext() => false;
}
