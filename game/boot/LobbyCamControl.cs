/*
 * Flies the lobby camera to the places listed in moveDataList. SetCamMove is the way in: it stops
 * what is running, makes the camera draw again and starts Move, which blends position, rotation,
 * field of view and fog frame by frame. Move then hands over to Stay, which strolls until the next
 * StopAll, or on quality 0 to KeepPicture, which replaces the live camera with a captured picture.
 * CamInit has to find the camera first; without it SetCamMove still gives the waiting time but
 * moves nothing. currentPosType and isBallPlayed carry over from call to call and decide what the
 * ball does.
 */
using System.Collections;
using System.Numerics;
using static TeeSurge.LobbyCamMoveData;

namespace TeeSurge;

/// <summary>Moves the camera of the lobby from page to page.</summary>
public sealed class LobbyCamControl : Component
{
    public LobbyCamMoveData[] moveDataList = [];
    [Optional] public Animator? ballAnim;
    /// <summary>On the weakest machines the course is drawn only while the camera flies; then this shows its last picture.</summary>
    [Optional] public Picture? Kept;

    const float cUntilStill = 0.8f;

    Node? mPlace;
    Camera? lobby3dCam;
    LobbyCamMoveData? targetData;
    PosType currentPosType;
    bool isBallPlayed;
    int aStayIndex;

    protected override void WhenEnabled() => CamInit();

    /// <summary>
    /// Jumps to the first place without a blend. The camera is looked up before the place, so later
    /// moves work even if no CamInit entry exists.
    /// </summary>
    public void CamInit()
    {
        mPlace = Node.Find("Camera_3D");
        lobby3dCam = mPlace ? mPlace.GetBelow<Camera>() : null;
        if (!mPlace || !lobby3dCam || FetchCamData(PosType.CamInit) is not { } first) return;
        (mPlace.Position, mPlace.Rotation, lobby3dCam.FieldOfView) = (first.Node.Position, first.Node.Rotation, first.fovTarget);
    }

    public LobbyCamMoveData? FetchCamData(PosType pType) => Array.Find(moveDataList, data => data.posType == pType);

    /// <summary>Begins a move from wherever the camera is. Gives the seconds that the caller waits; none without such a place.</summary>
    public float SetCamMove(PosType pType)
    {
        Logger.Log($"SetCamMove: {pType}");
        // Stops Stay and KeepPicture as well; a KeepPicture still waiting would otherwise switch
        // the camera off in the middle of the new flight.
        StopAll();
        DrawAgain();
        targetData = FetchCamData(pType);
        // Compares with the page being left, so currentPosType may change only after this. Intro
        // to SelectModPage plays the ball, Menu0 to SelectModPage doesn't.
        if (pType == PosType.Menu2 && isBallPlayed) Direct("Reset", false);
        else if (pType == PosType.SelectModPage && currentPosType is PosType.Intro or PosType.Menu2) Direct("Play", true);
        if (pType == PosType.Menu2 && ballAnim) ballAnim.Trigger("Show");
        currentPosType = pType;
        if (targetData is not { } target) return 0;
        if (mPlace && lobby3dCam && IsLive) Run(Move(mPlace, lobby3dCam, target));
        // Not the length of the flight: with the defaults callers go on after 1 second while the
        // camera flies for 3.
        return target.callBackTime;
    }

    public float SetIntro() => SetCamMove(PosType.Intro);

    public void DirectBallPlay()
    {
        if (!isBallPlayed) Direct("Play", true);
    }

    /// <summary>
    /// The flag changes even without an animator, so the page logic stays the same.
    /// </summary>
    void Direct(string pTrigger, bool pIsPlayed)
    {
        if (ballAnim) ballAnim.Trigger(pTrigger);
        isBallPlayed = pIsPlayed;
    }

    public void TestIntro() => SetCamMove(PosType.Intro);
    public void TestPos0() => SetCamMove(PosType.Menu0);
    public void TestPos2() => SetCamMove(PosType.Menu2);
    public void TestPosStart() => SetCamMove(PosType.SelectModPage);

    IEnumerator Move(Node pPlace, Camera pCamera, LobbyCamMoveData pTarget)
    {
        var aim = pTarget.Node;
        // Taken from the current state, so a flight that interrupts another starts without a jump.
        var (position, rotation, field, near, far) = (pPlace.Position, pPlace.Rotation, pCamera.FieldOfView, Surroundings.FogStart, Surroundings.FogEnd);
        for (var elapsed = 0f; elapsed < pTarget.moveDuration;)
        {
            // Counted before the blend, so the last frame reaches t = 1: 3.02 of 3 seconds is
            // clamped to 1.
            elapsed += Clock.Delta;
            var t = Math.Clamp(elapsed / pTarget.moveDuration, 0, 1);
            float Part(Curve pCurve) => Math.Clamp(pCurve.At(t), 0, 1);
            pPlace.Position = Vector3.Lerp(position, aim.Position, Part(pTarget.moveTransitCurve));
            pPlace.Rotation = Quaternion.Lerp(rotation, aim.Rotation, Part(pTarget.rotTransitCurve));
            pCamera.FieldOfView = float.Lerp(field, pTarget.fovTarget, Part(pTarget.fovTransitCurve));
            var fog = Part(pTarget.fogTransitCurve);
            (Surroundings.FogStart, Surroundings.FogEnd) = (float.Lerp(near, pTarget.fogMin, fog), float.Lerp(far, pTarget.fogMax, fog));
            // With 3 seconds and a start of 0.25 the stroll takes over at 0.75 seconds, from
            // wherever the blend has come; the rest of the blend is dropped.
            if (Host.Quality > 0 && pTarget.vStayTarget.Length > 1 && elapsed >= pTarget.moveDuration * pTarget.vStayStart)
            {
                Run(Stay(pPlace, pTarget));
                yield break;
            }
            yield return null;
        }
        if (Host.Quality > 0 || !Kept) yield break;
        yield return KeepPicture(Kept, pCamera);
        // Until the player chooses another quality, or goes to another page.
        while (Host.Quality == 0) yield return null;
        DrawAgain();
        if (pTarget.vStayTarget.Length > 1) yield return Stay(pPlace, pTarget);
    }

    IEnumerator KeepPicture(Picture pKept, Camera pCamera)
    {
        // The ball comes to rest on its tee.
        yield return Wait.Seconds(cUntilStill);
        // The capture needs a completely drawn frame.
        yield return Wait.FrameEnd;
        // The picture is on before the camera goes off, so no frame is left empty.
        pKept.Texture = pCamera.Capture();
        pKept.Enabled = true;
        pCamera.Enabled = false;
    }

    void DrawAgain()
    {
        if (lobby3dCam) lobby3dCam.Enabled = true;
        if (Kept is not { Texture: { } old } kept || !kept) return;
        (kept.Enabled, kept.Texture) = (false, null);
        // The capture belongs to this class; it is destroyed once the picture has let go of it, or
        // each flight would leave one behind.
        Destroy(old);
    }

    /// <summary>From point to point until the next move, at the same speed whatever the way.</summary>
    IEnumerator Stay(Node pPlace, LobbyCamMoveData pTarget)
    {
        for (aStayIndex = 0; ; aStayIndex = (aStayIndex + 1) % pTarget.vStayTarget.Length)
        {
            var (position, rotation, target) = (pPlace.Position, pPlace.Rotation, pTarget.vStayTarget[aStayIndex]);
            // At 20 seconds a metre, half a metre gives 10; passed grows by 0.8 a second, so the
            // way takes 12.5 seconds.
            var time = pTarget.vStayDuration * Vector3.Distance(position, target.Position);
            float part = 0, passed = 0;
            while (part < 1)
            {
                passed += Clock.StepTime * pTarget.vStayWeight;
                // No distance counts as arrived, which avoids dividing by zero; the yield below
                // still gives up a frame, so the endless loop can't hang.
                part = time > 0 ? Math.Min(1, passed / time) : 1;
                pPlace.Position = Vector3.Lerp(position, target.Position, part);
                pPlace.Rotation = Quaternion.Lerp(rotation, target.Rotation, part);
                yield return null;
            }
        }
    }
}
