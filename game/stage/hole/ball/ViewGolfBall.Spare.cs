using System.Collections;

namespace TeeSurge;

/// <summary>Ready, but called by nothing: a change here changes no play.</summary>
public sealed partial class ViewGolfBall
{
    public IEnumerator PlayMarkerSound(bool pSuccess, float pDelay)
    {
        yield return Seconds(pDelay);
        Sounds.Play(pSuccess ? "BE_sp_pointsign_disappear_success" : "BE_sp_pointsign_disappear_fail");
    }

    public Vector3 GetDestination() => mCurrentPoint;
    public void MoveObject(Vector3 pPosition) => Node.Position = pPosition;
}
