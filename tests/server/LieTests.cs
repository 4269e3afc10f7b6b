/*
 * Compares shots as the client's stage shows them with the same shots as Lie reckons them for the
 * server. A Lie is made from the state before a stroke: course, match, place, ground, ball and
 * wind. Play reckons a shot, Tell writes the result into an event, and Differs returns null on
 * agreement or else the server's own result. The first test runs a real stage turn by turn; the
 * others build a Lie by hand.
 */
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>The server plays each shot again: an honest one must end where the golfer saw it end.</summary>
[Collection("Loop")]
public class LieTests
{
    const int Shots = 6;

    // The loop stays on its thread.
    static HoleCourse Course(int map) => TrueShots.Course(map).Result;

    [Theory, InlineData(111, 0), InlineData(113, 1), InlineData(212, 0), InlineData(412, 1)]
    public void TheServerSeesWhatTheGolferSaw(int map, int weather)
    {
        // This setting is shared by all stages, so it is set before the stage is made and put back
        // in the finally block even when the test fails.
        StageSettings.aWeather = weather;
        try
        {
            using var stage = new HoleStage(map);
            // The map is the seed, so a failing shot comes again in the next run.
            var (hole, random) = (stage.Hole, new Random(map));
            // The digits of the map give the three keys: 212 is channel 2, course 21, hole 2.
            MatchInfo match = new() { aChannel = map / 100, aCourse = map / 10, aHole = map % 10, aWeatherType = weather, aMatchUsers = [new()] };
            var (ball, ground) = (default(Vector3), 1);
            for (var turn = 0; turn < Shots && !stage.Tour.aRecvMatchResult; turn++)
            {
                var before = hole.aHoleSequence;
                stage.Until(() => hole.aEnableShot, "the turn");
                // Made before the stroke, while the stage still shows the state it starts from.
                // The wind is passed in whole thousandths, so 2.5 becomes 2500.
                Lie lie = new(Course(map), match, false, 0, ball, ground, stage.Golfer!.aGolfer.aCurrentBallCode, hole.aWindDirection, (int)MathF.Round(hole.aWindForce * 1000));
                Assert.Equal((hole.aTeeShot, hole.aPuttingShot), (lie.OnTee, lie.OnGreen));
                var spin = new BallSpinMsg();
                spin.SetSpinInfo(BallSpinMsg.EAlarmType.EClose, new(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f));
                if (!hole.aPuttingShot) stage.Tour.OnRecvMsg(spin);
                stage.Release(hole.mTargetInfo!.aSimulationTargetPos, 800 + random.NextSingle() * 300, random.NextSingle() - 0.5f, hole.aPuttingShot ? 1.3f : 0);
                var told = stage.Golfer.aRecord.aBehaviours.Select(behaviour => behaviour.aGolfMessage).OfType<BallDragMsg>().Last(message => message.aCanShot);
                // As it arrives.
                var shot = (PlayEventShot)PlayEventData.GetInstance(StageDataBridge.ToPlayEvent(told)!.ToText().Split(':'))!;
                shot.aPlayEventLog = StageDataBridge.ToLog(told);
                // A server's own tables know nothing of this turn.
                foreach (var club in GolfClubSpecTable.get.aSpecs.Values)
                {
                    club.SetLaunchAngleType("A");
                    club.SetPenalty(0);
                }
                Assert.True(lie.Differs(shot) == null, Difference(lie, shot, turn));
                if (!shot.aOB) (ball, ground) = (shot.aBallPos, shot.aGroundType);
                // The sequence must have passed the value noted before the stroke, since a shot
                // may still be enabled from the old turn. The last stroke brings a result instead
                // of a turn.
                stage.Until(() => hole.aHoleSequence > before && hole.aEnableShot || stage.Tour.aRecvMatchResult, "the next turn", 60);
            }
        }
        finally
        {
            StageSettings.aWeather = 0;
        }
    }

    static string Difference(Lie lie, PlayEventShot shot, int turn)
    {
        PlayEventShot own = new();
        // The server's result is written into an event of its own, so that both sides can be
        // printed in the same form.
        lie.Tell(lie.Play(shot), own);
        string Text(PlayEventShot s) => $"{s.aBallPos} ground {s.aGroundType} holed {s.aHoleIn} out {s.aOB} {s.aDistance} {s.aRemainDistance}";
        return $"shot {turn} with {shot.aPlayEventLog?.aClubCode}, tee {lie.OnTee}, green {lie.OnGreen}:\n{Text(shot)}\n{Text(own)}";
    }

    /// <summary>At the cup's rim chance decides: a ball drops at some strokes and not at others, and nobody chooses which.</summary>
    [Fact]
    public void NobodyChoosesHisLuck()
    {
        var (course, random) = (Course(111), new Random(1));
        MatchInfo match = new() { aChannel = 1, aCourse = 11, aHole = 1, aRandomSeed = 7, aMatchUsers = [new()] };
        Lie lie = new(course, match, false, 0, course.Cup + new Vector3(2, 0, 0), (int)GolfGroundSpec.EGROUND_TYPE.Green, 2001, Vector3.UnitX, 0);
        for (var tries = 0; tries < 20000; tries++)
        {
            // Aims four fifths of the way to the cup, up to 0.2 to either side, with varying
            // force, until a putt comes by for which chance matters.
            PlayEventShot shot = new() { aCanShot = true, aAim = Vector3.Lerp(lie.Place, lie.Cup, 0.8f) + new Vector3(0, 0, random.NextSingle() * 0.4f - 0.2f), aRelativeMilliForce = random.Next(600, 1500) };
            bool Drops(int stroke)
            {
                shot.aStroke = stroke;
                return lie.Play(shot).aHoleIn.aHoleIn;
            }
            // The lookup groups strokes 1 to 16 by whether the ball drops. Two groups mean that
            // the stroke number alone decides, as everything else about the shot is unchanged.
            if (Enumerable.Range(1, 16).ToLookup(Drops) is not { Count: 2 } strokes) continue;
            shot.aStroke = strokes[true].First();
            lie.Tell(lie.Play(shot), shot);
            Assert.Null(lie.Differs(shot));
            // The shot still claims to have dropped, but now under a stroke number at which it
            // doesn't. The server must notice and answer with a ball that stays out.
            shot.aStroke = strokes[false].First();
            Assert.False(lie.Differs(shot)!.aHoleIn.aHoleIn);
            return;
        }
        Assert.Fail("no ball came to the rim");
    }

    [Fact]
    public void NoClubReachesFartherThanItDoes()
    {
        MatchInfo match = new() { aChannel = 1, aCourse = 11, aHole = 5, aMatchUsers = [new()] };
        Lie lie = new(Course(115), match, false, 0, default, 1, 2001, Vector3.UnitX, 0);
        var shot = TrueShots.Find(lie, 1, TrueShots.Wish.Near);
        // Find gives a playable shot for a near target; with the aim moved to the cup, the first
        // landing shows how far the club really carries.
        shot.aAim = lie.Cup;
        Assert.InRange(Vector3.Distance(lie.Play(shot).aHitPoints[0], lie.Place), 50, 320);
    }
}
