/*
 * Two helpers for trying out the sky view. InputTester holds a point fixed from the start of a
 * drag to its end and passes the movement to StageCamControl as zoom, rotation or both.
 * StageCamSpeedTester changes the rising speed in the camera's setup step by step and shows the
 * new value.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>One finger in place of two: dragged up or down, it zooms or turns the sky view around a fixed point.</summary>
public sealed class InputTester : Component, IDragBegin, IDrag, IDragEnd
{
    const float cHeight = 1920, cMost = 0.5f;

    [Optional] public StageCamControl? stageCamControl;
    /// <summary>The fixed point; by itself the aim.</summary>
    [Optional] public Node? raypos;
    public bool isZoomInTest = true, isRotTest;
    Vector3 screenPos;

    protected override void WhenStarted()
    {
        if (!stageCamControl) stageCamControl = Node.FindAny<StageCamControl>();
        // A point set beforehand is kept; the aim marker only fills the gap.
        if (!raypos && Node.FindAny<UIStageAimMarker>() is { } marker) raypos = marker.moveRoot;
    }

    public void DragBegin(PointerEvent e)
    {
        if (!stageCamControl || !raypos) return;
        // Switched on here and off in DragEnd, so the two calls have to stay a pair.
        stageCamControl.SetFlyRotDummy(raypos.Position, true);
        // Taken once for the whole drag, so each zoom step refers to the same spot on the screen
        // though the camera moves.
        screenPos = stageCamControl.mainCam.ToScreen(raypos.Position);
    }

    public void Drag(PointerEvent e)
    {
        if (!stageCamControl || !raypos) return;
        // The delta is scaled to a height of 1920. On a screen 960 high, 0.2 becomes 0.4, while
        // 0.3 becomes 0.6 and is cut to 0.5.
        if (isZoomInTest) stageCamControl.CamDragZoomInOut(raypos.Position, Math.Clamp(e.Delta.Y * cHeight / Host.Screen.Y, -cMost, cMost), screenPos);
        if (isRotTest) stageCamControl.CamRotateControl(default, e.Delta.Y);
    }

    public void DragEnd(PointerEvent e)
    {
        if (stageCamControl) stageCamControl.SetFlyRotDummy(default, false);
    }

    public void SetZoomTest(bool pOn) => isZoomInTest = pOn;
    public void SetRotTest(bool pOn) => isRotTest = pOn;
}

/// <summary>Tunes how fast the sky view rises, for all cameras with this setup.</summary>
public sealed class StageCamSpeedTester : Component
{
    const float cStep = 0.02f, cMost = 10;

    public Text currentCamSpeed = null!;
    [Optional] public StageCamControlSetup? controlSetup;

    protected override void WhenStarted()
    {
        if (!controlSetup && Node.FindAny<StageCamControl>() is { } camera) controlSetup = camera.controlSetup;
        // A step of 0 leaves a speed between 0 and cMost as it is and just fills in the text.
        Change(0);
    }

    public void SpeedUp() => Change(cStep);
    public void SpeedDown() => Change(-cStep);

    void Change(float pBy)
    {
        if (!controlSetup) return;
        controlSetup.flyCamMoveYSpeed = Math.Clamp(controlSetup.flyCamMoveYSpeed + pBy, 0, cMost);
        currentCamSpeed.Value = controlSetup.flyCamMoveYSpeed.ToString("0.##", CultureInfo.InvariantCulture);
    }
}
