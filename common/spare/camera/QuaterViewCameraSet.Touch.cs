/*
 * Turns drags and pinches into movements of the view centre and changes of vZoomOutPercent. Screen
 * points are projected onto a plane given by the caller, and the difference between two such hits
 * moves the centre. Zooming goes through SetZoom, whether it comes from a pinch, a direct call or
 * the instant zoom. DragStart, DragMove and DragEnd belong together: they share the mInstantZoom
 * fields and mRestoreInstantZoom with the InstantZoom coroutine, which runs on across frames.
 */
using System.Collections;

namespace TeeSurge;

public sealed partial class QuaterViewCameraSet
{
    Vector3 mCurrentZoomPosition;
    Plane mInstantZoomPlane;
    Vector2 mInstantZoomPoint;
    bool mRestoreInstantZoom;

    public bool GetTouchPosition(Plane pPlane, Vector2 pPoint, out Vector3 oPosition)
    {
        // Needed because the part after && is skipped when there is no main camera, and the out
        // value must still be set.
        oPosition = default;
        return aMainCamera is { } camera && CameraUtil.GetTouchPosition(camera, pPlane, pPoint, out oPosition);
    }

    public Ray ScreenPointToRay(Vector2 pPosition) => aMainCamera!.ScreenRay(pPosition);

    public void DragStart(Plane pPlane, Vector2 pPoint)
    {
        if (!vIsInstantZoom) return;
        (mInstantZoomPlane, mInstantZoomPoint, mRestoreInstantZoom) = (pPlane, pPoint, false);
        if (vProjection == PROJECTION.Perspective) Run(InstantZoom());
    }

    public void DragMove(Plane pPlane, Vector2 pLastPoint, Vector2 pNewPoint, float pDelay, int pTouchCount)
    {
        if (!GetTouchPosition(pPlane, pLastPoint, out var from) || !GetTouchPosition(pPlane, pNewPoint, out var to)) return;
        // Old point minus new point: the view moves against the finger, so the ground seems to
        // move with it. Height is left out.
        var way = ((from - to) * vDragMoveScale) with { Y = 0 };
        vViewPlaneCenter += way;
        mCurrentZoomPosition += way;
        if (vIsInstantZoom) (mInstantZoomPlane, mInstantZoomPoint) = (pPlane, (pLastPoint + pNewPoint) / 2);
    }

    public void DragEnd(Plane pPlane, Vector2 pEndPoint) => mRestoreInstantZoom = true;

    /// <summary>A pinch: the ground under the fingers stays there.</summary>
    public void Zoom(Plane pPlane, Vector2 pCenter, float pDelta)
    {
        var change = Info.vZoomSpeed * pDelta;
        // At a limit only the way back is open: at 0 a negative change is ignored and a positive
        // one goes through.
        if (change < 0 && vZoomOutPercent <= 0 || change > 0 && vZoomOutPercent >= cMaxZoomOutPercent) return;
        SetZoom(pPlane, pCenter, vZoomOutPercent + change);
    }

    public void SetOrthographicZoom(Plane pPlane, Vector2 pCenter, float pPercent) => SetZoom(pPlane, pCenter, pPercent);
    public void SetPerspectiveZoom(Plane pPlane, Vector2 pCenter, float pPercent) => SetZoom(pPlane, pCenter, pPercent);

    void SetZoom(Plane pPlane, Vector2 pCenter, float pPercent)
    {
        if (!GetTouchPosition(pPlane, pCenter, out var before)) return;
        vZoomOutPercent = pPercent;
        UpdateZoom();
        // The cameras must be placed before the second measurement, or after would equal before
        // and the correction would be nothing.
        PlaceCameras(0);
        aIsZoomed = vZoomOutPercent < cMaxZoomOutPercent;
        if (vIsCenteringZoom || !GetTouchPosition(pPlane, pCenter, out var after)) return;
        // If the point under the fingers was (4, 0, 2) and is now (6, 0, 3), the centre moves by
        // (-2, 0, -1), which brings the old point back under them. With vIsCenteringZoom this is
        // skipped.
        vViewPlaneCenter += (before - after) with { Y = 0 };
        mCurrentZoomPosition = after;
    }

    /// <summary>Zooms in while the finger is down.</summary>
    IEnumerator InstantZoom()
    {
        var start = vZoomOutPercent;
        var end = start + Info.vInstantZoomOutPercentOffset;
        var timer = 0f;
        // The timer runs up while the finger is down and back down after DragEnd. The last pass
        // reaches 0 and so sets the starting zoom exactly before the loop ends.
        while (!mRestoreInstantZoom || timer > 0)
        {
            timer = Math.Clamp(timer + (mRestoreInstantZoom ? -Clock.Delta : Clock.Delta), 0, cInstantZoomDelay);
            SetZoom(mInstantZoomPlane, mInstantZoomPoint, float.Lerp(start, end, timer / cInstantZoomDelay));
            yield return null;
        }
    }
}
