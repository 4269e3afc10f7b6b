using System.Collections;

namespace TeeSurge;

/// <summary>Ready, but called by nothing: a change here changes no play.</summary>
public partial class ViewGolfHole
{
    /// <summary>Brings spin, marker and view to what another device shows.</summary>
    public IEnumerator UpdateSync(Vector2 pSpin, int pViewType, Vector3 pAimPoint)
    {
        mBallSpinInfo.UpdateSpin(pSpin);
        vUISetBallSpin.SyncBallSpin(pSpin);
        UpdateAimMarkerPos(default, pAimPoint, true);
        var view = (EViewType)pViewType;
        if (!StopChangeView() && (view == aViewType || view == EViewType.EPutting)) yield break;
        yield return ChangeView(view, aTeeShot, true);
        if (aViewType == EViewType.ESky) UpdateAimMarkerPos(default, pAimPoint, true);
    }

    /// <summary>Where a shot at the aim lands in this wind.</summary>
    public Vector3 GetWindEffectPosition(Vector3 pAim, GolfCustomClub pClub, GolfCustomBall? pBall) =>
        InWind(pClub, pBall).Landing(GetBallPosition(), pAim);

    public int GetBallCount() => vBallCount;
}
