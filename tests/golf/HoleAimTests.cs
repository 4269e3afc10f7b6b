/*
 * Checks how a hole picks the aim for a golfer, how wind shifts the landing point, and what a
 * simulated shot gives without a course. The constructor resets the global Loop, then builds a
 * view with a ball at the origin, a cup 400 m away, a driver and a wedge. Loop is shared state, so
 * Dispose resets it again and the collection keeps these tests from running beside others that use
 * it.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class HoleAimTests : IDisposable
{
    sealed class View : StillHole
    {
        public void Blow(Vector3 direction, float force) => (aWindDirection, aWindForce) = (direction, force);
    }

    readonly View mView;
    readonly GolfCustomClub mDriver, mWedge;
    readonly GolfCustomBall mBall;

    public HoleAimTests()
    {
        TestTables.Load();
        Loop.Reset();
        mView = new Node("Hole").Add<View>();
        mView.vBall = new Node("Ball");
        mView.vGoalPos = new Node("Cup") { Position = new(0, 0, 400) };
        GolfCustomClub Club(int type)
        {
            var club = GolfCustomClub.GetInstance(TestShots.Spec(type))!;
            club.aGolfClubSpec.SetPenalty(1);
            club.aGolfClubSpec.SetWeather(0); // it may have rained on another test
            return club;
        }
        (mDriver, mWedge, mBall) = (Club(1), Club(6), GolfCustomBall.GetInstance(2001)!);
    }

    public void Dispose() => Loop.Reset();

    /// <summary>A wind of 5 moves a full shot by the radius of the aim marker, whatever the length of its direction.</summary>
    [Theory]
    [InlineData(230, 5, 1f), InlineData(230, 2.5f, 0.5f), InlineData(23, 5, 0.3f), InlineData(115, 5, 0.5f)]
    public void WindCarriesTheLandingPoint(float distance, float force, float radii)
    {
        mView.Blow(new(0.3f, 0, 0), force);
        Vector3 aim = new(0, 1, distance), landing = mView.GetWindEffectPosition(aim, mDriver, mBall);
        // The expected shift is force / 5 times the distance's share of the club's 230 m, but that
        // share doesn't go below 0.3: 115 m gives 0.5, while 23 m gives 0.3 instead of 0.1.
        Assert.Equal(radii * GolfSim.AimRadius(distance, ShotData.Config), landing.X, 0.01);
        Assert.Equal((1f, distance), (landing.Y, landing.Z));
    }

    [Fact]
    public void AimsAtTheCupOrTheFarthestWayPointInReach()
    {
        Vector3 Target(float z, GolfCustomClub club) => mView.GetStartTargetPoint(new(0, 0, z), club, mBall, false);
        mView.aWayPoints.AddRange([new(9, 0, 120), new(5, 0, 60), new(5, 0, 180), new(5, 0, 240), new(5, 0, 300)]);
        // From z = 180 the cup is 220 m away, within the driver's 230. From 0 it isn't, and
        // neither is the way point at 240, so 180 wins.
        Assert.Equal(new(0, 0, 400), Target(180, mDriver));
        Assert.Equal(new(5, 0, 180), Target(0, mDriver));
        // Nothing in reach: as far as the club goes towards the next point.
        mView.aWayPoints.RemoveRange(0, 3);
        var target = Target(0, mWedge);
        Assert.Equal(95, target.Length(), 0.1);
        // The next point is now (5, 0, 240); 95 m towards it gives an x of 5 * 95 / 240, about 2.
        Assert.InRange(target.X, 1.5f, 2.5f);
    }

    [Fact]
    public void WithoutACourseTheShotIsOutOfBounds()
    {
        var drag = new ViewGolfHole.DragInfo();
        drag.Init(new(0, 0, 100), new(0, 0, 100), default, default, 1000);
        foreach (var path in new[] { mView.Simulate(drag, mDriver, mBall, 300, 0, true, false, true, true), mView.SimulatePutting(drag, mWedge, false, true, false) })
            Assert.True(path.aOutOfBounds && path.aHitPoints.Count > 0 && path.aPoints.TrueForAll(p => float.IsFinite(p.X + p.Y + p.Z)));
    }
}
