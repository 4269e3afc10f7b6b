/*
 * Holds the value pairs that QuaterViewCameraSet.UpdateZoom blends between: vClose at a zoom of 0
 * percent, vFar at 100.
 */
namespace TeeSurge;

/// <summary>The settings of a quarter view between its closest and farthest zoom.</summary>
public abstract class ZoomInfo
{
    public float vNearClipPlane = 1, vFarClipPlane = 1000, vZoomSpeed, vInstantZoomOutPercentOffset = -50;
    public Vector3 vCloseViewOffset, vFarViewOffset, vFarViewCneteringOffset;
    public Area vCloseViewArea, vFarViewArea;
}

public sealed class OrthographicZoomInfo : ZoomInfo
{
    /// <summary>
    /// UpdateZoom overwrites vViewSize from the close and far sizes, so a value set here lasts
    /// until its next run; vCameraDistance stays fixed over the zoom.
    /// </summary>
    public float vCameraDistance = 11, vViewSize = 8, vCloseViewSize = 2, vFarViewSize = 11;

    public OrthographicZoomInfo() => (vZoomSpeed, vCloseViewArea) = (10, new(-10, -10, 20, 20));
}

public sealed class PerspectiveZoomInfo : ZoomInfo
{
    public enum FIELD_OF_VIEW_FIT { Width, Height }

    public FIELD_OF_VIEW_FIT vFieldOfViewFit = FIELD_OF_VIEW_FIT.Height;
    /// <summary>
    /// vFieldOfView, like vViewDistance below, is a result that UpdateZoom writes; adjust the close
    /// and far values instead.
    /// </summary>
    public float vFieldOfView = 30, vCloseFieldOfView = 30, vFarFieldOfView = 30;
    public float vViewDistance = 100, vCloseViewDistance = 10, vFarViewDistance = 100;
    public float vCloseViewPitchOffset, vFarViewPitchOffset;
    public float vFarViewSlideZoomOutPercent = 16150;

    public PerspectiveZoomInfo()
    {
        vZoomSpeed = -50;
        vCloseViewArea = vFarViewArea = new(-50, 100, 50, 100);
        vFarViewCneteringOffset = new(0, 0, -25);
    }
}
