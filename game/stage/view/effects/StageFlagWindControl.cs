using System.Collections;

namespace TeeSurge;

/// <summary>The flag's cloth in the wind: it hangs in a calm, stands out in a storm, and waves now in one way, now in another.</summary>
public sealed class StageFlagWindControl : Component
{
    /// <summary>Radians: by which the cloth hangs without wind, as in course/cloth.glsl, and of its wave in a second.</summary>
    const float cHang = 1.15f, cSpeed = 5;

    static readonly Vector4[] sSamples = [Vector4.UnitX, Vector4.UnitY, Vector4.UnitZ, Vector4.UnitW];

    /// <summary>In a calm, and in the strongest wind that the effects know. No tour has more than a third of it.</summary>
    public Vector2 gravityMinMax = new(1, -2), smallWaveMinMax = new(0.15f, 1.6f), smallWaveHMinMax = new(0.2f, 1), impulseMinMax = new(0.08f, 0.7f), mainPowMinMax = new(0.2f, 2.6f), animSpeedMinMax = new(0.25f, 3.2f);
    public StageWindEffectControl effectControl = null!;
    /// <summary>The cloth, which looks where the wind blows.</summary>
    public Node rotRoot = null!;

    Material? targetMat;
    float currentWindPow, mPhase;
    Vector4 windSample = Vector4.UnitX, currentWindSample = Vector4.UnitX;
    int currentWindID;

    protected override void WhenStarted()
    {
        targetMat = rotRoot.Get<MeshView>()!.Own;
        rotRoot.Rotation = GetWay();
        Run(WindSample());
    }

    float Gravity => Math.Clamp(float.Lerp(gravityMinMax.X, gravityMinMax.Y, currentWindPow), 0, 1);

    /// <summary>With the wind; but where hardly any blows it hangs across the view, or from afar one would see its edge alone.</summary>
    Quaternion GetWay()
    {
        var way = Vector3.Normalize(new(effectControl.windDirection.X, 0, effectControl.windDirection.Z));
        if (Camera.Main is { } camera && camera)
        {
            var aside = camera.Node.Right with { Y = 0 };
            way = Vector3.Lerp(way, Vector3.Dot(aside, way) < 0 ? -aside : aside, Gravity);
        }
        return Turn.Towards(way, Vector3.UnitY);
    }

    IEnumerator WindSample()
    {
        while (true)
        {
            SetWindSample();
            yield return Wait.Seconds(3 + 9 * Random.Shared.NextSingle());
        }
    }

    /// <summary>Another way of waving than now.</summary>
    public void SetWindSample()
    {
        var drawn = Random.Shared.Next(sSamples.Length);
        if (drawn == currentWindID) drawn += drawn > 2 ? -1 : 1;
        (currentWindID, currentWindSample) = (drawn, sSamples[drawn]);
    }

    protected override void EachFrame()
    {
        ApplyWind();
        currentWindPow = effectControl.windPowLerp;
        rotRoot.Rotation = Quaternion.Slerp(rotRoot.Rotation, GetWay(), Math.Clamp(Clock.Delta * 2, 0, 1));
    }

    void ApplyWind()
    {
        if (targetMat == null) return;
        var gravity = Gravity;
        targetMat.Set("_gravity", gravity);
        targetMat.Set("_smallWaveweight", At(smallWaveMinMax));
        targetMat.Set("_smallWaveBoostH", At(smallWaveHMinMax));
        targetMat.Set("_WindImpulse", At(impulseMinMax));
        targetMat.Set("_WindIMainPow", At(mainPowMinMax));
        windSample = Vector4.Lerp(windSample, currentWindSample, Math.Clamp(Clock.Delta * 8, 0, 1));
        targetMat.Set("_windMainswitch", windSample);
        // The shader's own time would leap with each change of speed.
        mPhase = (mPhase + Clock.Delta * cSpeed * At(animSpeedMinMax)) % (20 * MathF.PI);
        targetMat.Set("_Phase", mPhase);
        if (CoursePin.Current is { } pin) pin.Spread = MathF.Cos(cHang * gravity);

        float At(Vector2 range) => float.Lerp(range.X, range.Y, currentWindPow);
    }

}
