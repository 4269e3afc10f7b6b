/*
 * Flies the camera rig between marked places of the scene to show a new player the first hole.
 * InitTutorialCam or InitTutorialWindCam comes first: both go through StartTour, which looks up
 * the markers, puts the rig at a start and sets off a flight; the other public methods start the
 * later ones. Every flight is the same coroutine, which picks its ends, curve and duration by
 * action, moves camMoveRoot frame by frame and raises CameraRested at the end. A flight to the sky
 * then hands over to the FlyCam state through CalcTutorialSkyData.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The flights that show a new player the first hole.</summary>
public partial class StageCamControl
{
    enum TutorialCamAction { TutorialInit, TutorialShowFlag, TutorialSetAim, TutorialSetSky, TutorialZoomIn, TutorialZoomInSec, TutorialZoomOut }

    const string cSkyPlace = "TutorialSkyCamPos";
    const float cLoginAt = 0.8f;

    /// <summary>
    /// Filled by StartTour and kept for the later flights. PoseOf puts the rig's own pose in place
    /// of a missing one, so a flight between two missing markers runs its full time without moving
    /// camMoveRoot.
    /// </summary>
    Node? tutorialInitPos, tutorialStartPos, tutorialFlagPos, tutorialSkyCamPos, tutorialZoomInPos, tutorialZoomInSecPos;

    record struct Pose(Vector3 Place, Quaternion Rotation);

    Pose PoseOf(Node? node) => node ? new(node.Position, node.Rotation) : new(camMoveRoot.Position, camMoveRoot.Rotation);

    [TestMember] public void TestCallTutorialInit() => InitCamPos(CamState.Tutorial);

    void InitTutorialCam() => StartTour(false);
    void InitTutorialWindCam() => StartTour(true);

    void StartTour(bool wind)
    {
        tutorialInitPos = Node.Find("TutorialCamInitRot");
        tutorialStartPos = Node.Find("TutorialCamStartPos");
        tutorialFlagPos = Node.Find("TutorialFlagCamPos");
        tutorialSkyCamPos = Node.Find(cSkyPlace);
        tutorialZoomInPos = Node.Find("TutorialZoomInPos");
        tutorialZoomInSecPos = Node.Find("tutorialZoomInSecPos");
        currentState = CamState.Aim;
        var from = PoseOf(wind ? tutorialStartPos : tutorialInitPos);
        // Yaw and pitch turn the view below camMoveRoot, so they are cleared to let the marker's
        // rotation alone decide it.
        camYawRoot.LocalRotation = camPitchRoot.LocalRotation = Quaternion.Identity;
        (camMoveRoot.Position, camMoveRoot.Rotation) = (from.Place, from.Rotation);
        StartMove(TutorialInitActon(wind ? TutorialCamAction.TutorialSetSky : TutorialCamAction.TutorialInit));
        CheckAltitude();
    }

    public void TutorialShowFlag() => StartMove(TutorialInitActon(TutorialCamAction.TutorialShowFlag));
    public void TutorialSetAim() => StartMove(TutorialInitActon(TutorialCamAction.TutorialSetAim));
    public void TutorialSetSky() => StartMove(TutorialInitActon(TutorialCamAction.TutorialSetSky));

    public void TutorialZoomIn()
    {
        mainCam.Near = 0.1f;
        StartMove(TutorialInitActon(TutorialCamAction.TutorialZoomIn));
    }

    public void TutorialZoomInSec() => StartMove(TutorialInitActon(TutorialCamAction.TutorialZoomInSec));
    public void TutorialZoomOut() => StartMove(TutorialInitActon(TutorialCamAction.TutorialZoomOut));

    IEnumerator TutorialInitActon(TutorialCamAction action)
    {
        // An iterator's body waits for its first step, so the poses are those of that moment. The
        // wind tour relies on this: by then StartTour has put the rig at its start.
        var setup = controlSetup;
        Pose init = PoseOf(tutorialInitPos), start = PoseOf(tutorialStartPos), flag = PoseOf(tutorialFlagPos), sky = PoseOf(tutorialSkyCamPos);
        Pose zoom = PoseOf(tutorialZoomInPos), zoomSec = PoseOf(tutorialZoomInSecPos);
        // The flag flight mixes markers: its place goes from init to start while its rotation goes
        // from start to flag. The sky flight and the first zoom begin wherever the rig is, the
        // second zoom and the way out at a marker.
        var (from, to, curve, duration) = action switch
        {
            TutorialCamAction.TutorialInit => (init, start, setup.tutorialInitCurv, setup.tutorialCamInitDuration),
            TutorialCamAction.TutorialShowFlag => (start with { Place = init.Place }, flag with { Place = start.Place }, setup.tutorialMoveToFlagCurv, setup.tutorialCamMoveToFlagDuration),
            TutorialCamAction.TutorialSetAim => (flag, PoseOf(camPosAim), setup.tutorialMoveAimCurv, setup.tutorialCamMoveToAimDuration),
            TutorialCamAction.TutorialSetSky => (PoseOf(camMoveRoot), sky, setup.tutorialMoveSkyCurv, setup.tutorialCamMoveToSkyDuration),
            TutorialCamAction.TutorialZoomIn => (PoseOf(camMoveRoot), zoom, setup.tutorialZoomInCurv, setup.tutorialCamMoveToSkyDuration),
            TutorialCamAction.TutorialZoomInSec => (zoom, zoomSec, setup.tutorialMoveSkyCurv, setup.tutorialCamMoveToSkyDuration),
            _ => (zoomSec, sky, setup.tutorialMoveSkyCurv, setup.tutorialCamMoveToSkyDuration),
        };
        Quaternion yawFrom = camYawRoot.LocalRotation, pitchFrom = camPitchRoot.LocalRotation;
        var toSky = action == TutorialCamAction.TutorialSetSky;
        var tutorial = TutorialManager._instance;
        // True from the outset for all but the first flight, so only that one starts the login,
        // and just once: at 0.8 of its time, which is 0.8 s with the default duration of 1.
        var loggedIn = action != TutorialCamAction.TutorialInit;
        var t = 0f;
        // The frame in which t reaches 1 still sets its pose before the loop ends, so the flight
        // finishes on the curve's last value whatever the frame rate.
        for (var elapsed = 0f; t < 1; elapsed += Clock.Delta)
        {
            yield return null;
            t = Part(elapsed / duration);
            var place = Vector3.Lerp(from.Place, to.Place, Part(curve.At(t)));
            if (toSky)
            {
                place.Y = float.Lerp(from.Place.Y, to.Place.Y, Part(setup.tutorialMoveSkyYCurv.At(t)));
                camPitchRoot.LocalRotation = Blend(pitchFrom, Turn.FromAngles(new(setup.tutorialPitch, 0, 0)), t);
                camYawRoot.LocalRotation = Blend(yawFrom, Turn.FromAngles(new(0, setup.tutorialYaw, 0)), t);
            }
            camMoveRoot.Position = place;
            camMoveRoot.Rotation = Blend(from.Rotation, to.Rotation, curve.At(t));
            if (loggedIn || t < cLoginAt) continue;
            loggedIn = true;
            if (tutorial) tutorial.StartServerLogin();
        }
        if (action == TutorialCamAction.TutorialInit) yield return Wait.Seconds(0.1f);
        // Comes before CalcTutorialSkyData, so listeners of a sky flight run before the rig and
        // the state are set up for FlyCam.
        if (viewGolfHole) viewGolfHole.aEvents.CameraRested?.Invoke();
        if (toSky) CalcTutorialSkyData();
    }

    /// <summary>Makes a normal sky view of where the flight ended.</summary>
    void CalcTutorialSkyData()
    {
        tutorialSkyCamPos = Node.Find(cSkyPlace);
        isMoveing = false;
        currentMoveTime = 0;
        FindLimits();
        TakeFog();
        SetFieldOfView(controlSetup.fovSky);
        // Read before the rig gets its new parent and goes to the ball: without the marker this is
        // the rig's own place, which is given back to it below.
        var place = PoseOf(tutorialSkyCamPos).Place;
        camMoveRoot.SetParent(Node);
        PutRigOnBall();
        camMoveRoot.LocalRotation = Quaternion.Identity;
        camYawRoot.LocalAngles = new(0, controlSetup.tutorialYaw, 0);
        camPitchRoot.LocalAngles = new(controlSetup.tutorialPitch, 0, 0);
        camMoveRoot.Position = place;
        CheckAltitude();
        SetGuidLineWidthByDist();
        if (Lines is { } lines && lines) lines.SetGuidMaterial(false);
        currentState = CamState.FlyCam;
        initAltitude = currentAltitude;
    }
}
