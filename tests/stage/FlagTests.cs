/*
 * Strikes the flag or sets a wind, lets the loop run, and reads the outcome from the pole, the
 * cloth's material and the shadow's spread. Each test has its own CameraStage, but Steps advances
 * the loop alone and leaves the stage's camera where it is. A lean is caught within 0.12 s of the
 * hit, while the cloth gets 3 s to settle.
 */
namespace TeeSurge.Tests;

/// <summary>The flag tells the wind's force, and from where a ball has struck its pole.</summary>
[Collection("Loop")]
public sealed class FlagTests
{
    const float cFrame = 1 / 60f;

    static void Steps(float seconds)
    {
        for (var time = 0f; time < seconds; time += cFrame) Loop.Step(cFrame);
    }

    [Fact]
    public void AStruckPoleLeansAwayFromTheBall()
    {
        using var stage = new CameraStage("112");
        var flag = stage.Hole.vStageFlag;
        Steps(0.5f);
        float Lean(float degrees, float power)
        {
            var radians = degrees * MathF.PI / 180;
            // HitFlag takes the direction as a part of a full turn, so 90 degrees becomes 0.25.
            flag.HitFlag(degrees / 360, power);
            var most = 0f;
            for (var time = 0f; time < 0.12f; time += cFrame)
            {
                Loop.Step(cFrame);
                var up = flag.vPole!.Up;
                // The pole's tilt away from the direction (sin, cos): at 90 degrees it is -up.X,
                // and 0.16 means about 9 degrees.
                most = Math.Max(most, -up.X * MathF.Sin(radians) - up.Z * MathF.Cos(radians));
            }
            // The pole must be upright again, or the next lean would start from this one.
            Steps(2);
            Assert.Equal(1, flag.vPole!.Up.Y, 0.0001f);
            return most;
        }
        Assert.All((float[])[360, 90, 180, 250], degrees => Assert.InRange(Lean(degrees, 0.3f), 0.08f, 0.16f));
        Assert.True(Lean(90, 0.6f) > 1.5f * Lean(90, 0.3f));
    }

    [Fact]
    public void TheClothHangsInACalmAndStandsOutInAStorm()
    {
        using var stage = new CameraStage("112");
        var (wind, pin) = (stage.Hole.vStageFlag.Node.Get<StageWindEffectControl>()!, stage.Hole.vStageFlag.Node.Get<CoursePin>()!);
        var cloth = pin.vCloth!.Node.Get<MeshView>()!.Shared[0];
        List<(float Hangs, float Waves, float Shadow)> seen = [];
        foreach (var force in (float[])[0, 3, 7])
        {
            wind.SetWindInfo(Vector3.UnitX, force);
            Steps(3);
            seen.Add((cloth.GetFloat("_gravity"), cloth.GetFloat("_WindIMainPow"), pin.Spread));
            // The wind blows along X. In a calm the cloth lies along the camera's right axis, to
            // either side.
            if (force > 5) Assert.True(pin.vCloth.Node.Forward.X > 0.95f);
            else if (force == 0) Assert.True(MathF.Abs(Vector3.Dot(pin.vCloth.Node.Forward, stage.Rig.mainCam.Node.Right)) > 0.9f);
        }
        Assert.Equal((1, 0), (seen[0].Hangs, seen[2].Hangs));
        Assert.True(seen[1].Hangs is > 0.2f and < 0.8f && seen[0].Waves < seen[1].Waves && seen[1].Waves < seen[2].Waves && seen[0].Shadow < seen[1].Shadow && seen[1].Shadow < seen[2].Shadow);
    }
}
