/*
 * Checks how the lobby camera moves between places, strolls at one of them and gives way to a
 * still picture at the lowest quality. The constructor sets the places along the x axis, so one
 * number tells where the camera is. Pass lets game time run, and the tests compare x with what the
 * durations give. Loop is global and therefore reset before and after each test.
 */
using static TeeSurge.LobbyCamMoveData;

namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class LobbyCamTests : IDisposable
{
    readonly LobbyCamControl mControl;
    readonly Node mCamera;

    public LobbyCamTests()
    {
        Loop.Reset();
        mCamera = new("Camera_3D");
        mCamera.Add<Camera>();
        LobbyCamMoveData Place(PosType type, float x, params Node[] stay)
        {
            var place = new Node(type.ToString()) { Position = new(x, 0, 0) }.Add<LobbyCamMoveData>();
            (place.posType, place.moveDuration, place.vStayTarget) = (type, 2, stay);
            // Each move takes 2 s, however far the place is.
            return place;
        }
        // Inactive until the list of places is complete. The first test then finds the camera at
        // CamInit, x = 1, before any step has run.
        Node root = new("Control") { Active = false };
        mControl = root.Add<LobbyCamControl>();
        // Two metres apart: 1 s for a metre at full speed.
        Node[] walk = [new("A") { Position = new(20, 0, 0) }, new("B") { Position = new(22, 0, 0) }];
        mControl.moveDataList = [Place(PosType.CamInit, 1), Place(PosType.Menu0, 11), Place(PosType.Menu2, 20, walk)];
        (mControl.moveDataList[2].vStayDuration, mControl.moveDataList[2].vStayWeight, mControl.moveDataList[2].vStayStart) = (1, 1, 1);
        root.Active = true;
    }

    public void Dispose() => Loop.Reset();

    static void Pass(float seconds)
    {
        // Steps of 0.02 s make 50 a second.
        for (var i = 0; i < seconds * 50; i++) Loop.Step(0.02f);
    }

    [Fact]
    public void TheCameraGoesOnFromWhereItIs()
    {
        Assert.Equal(1, mCamera.Position.X);
        Assert.Equal(1, mControl.SetCamMove(PosType.Menu0));
        Pass(1);
        // After 1 s of 2 the camera is midway from 1 to 11.
        Assert.Equal(6, mCamera.Position.X, 0.3f);
        mControl.SetCamMove(PosType.CamInit);
        Pass(1);
        // The way back began at 6, not at 11, so midway is now (6 + 1) / 2 = 3.5.
        Assert.Equal(3.5f, mCamera.Position.X, 0.3f);
        Pass(2);
        Assert.Equal(1, mCamera.Position.X);
        // The list has no place for Match: the answer is 0 and the camera stays.
        Assert.Equal(0, mControl.SetCamMove(PosType.Match));
        Pass(1);
        Assert.Equal(1, mCamera.Position.X);
    }

    [Fact]
    public void ItStrollsBetweenItsPointsUntilTheNextMove()
    {
        mControl.SetCamMove(PosType.Menu2);
        // The move ends after 2 s at A. The two metres to B then take about 2 s each way, so x is
        // near 22 at 4.1 s and near 20 again at 6.1 s.
        Pass(2.1f);
        Assert.Equal(20, mCamera.Position.X, 0.2f);
        Pass(2);
        Assert.Equal(22, mCamera.Position.X, 0.3f);
        Pass(2);
        Assert.Equal(20, mCamera.Position.X, 0.4f);
        mControl.SetCamMove(PosType.Menu0);
        // Twice the length of the move, so a stroll that still went on would show.
        Pass(4);
        Assert.Equal(11, mCamera.Position.X);
    }

    /// <summary>A player who asks for more than the still sees it behind the options.</summary>
    [Fact]
    public void AStillLivesAgainWithABetterQuality()
    {
        var (camera, still, before) = (mCamera.Get<Camera>()!, new Node("Still").Add<Picture>(), Host.Quality);
        (mControl.Kept, still.Enabled, Host.Quality) = (still, false, 0);
        try
        {
            mControl.SetCamMove(PosType.Menu2);
            Pass(4);
            // At quality 0 the picture replaces the camera, which has arrived at 20 and doesn't
            // stroll.
            Assert.Equal((false, true, 20f), (camera.Enabled, still.Enabled, mCamera.Position.X));
            Host.Quality = 2;
            Pass(1);
            // The change of quality is enough; no new move was asked for.
            Assert.Equal((true, false), (camera.Enabled, still.Enabled));
            Pass(1.1f);
            Assert.Equal(22, mCamera.Position.X, 0.3f);
        }
        finally
        {
            Host.Quality = before;
        }
    }
}
