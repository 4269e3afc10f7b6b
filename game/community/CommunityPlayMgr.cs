namespace TeeSurge;

/// <summary>Replays of other players.</summary>
public partial class CommunityPlayMgr : MonoSingleton<CommunityPlayMgr>
{
    public E_PLAY_TYPE vLastPlayType;

    public bool CanGoNext() => false;
}
