using System.Collections;

namespace TeeSurge;

/// <summary>Tells flags, trees and grass about the wind.</summary>
public partial class StageWindEffectControl : Component
{
    const float cFullWind = 20;

    /// <summary>Seconds of a change that is seen.</summary>
    public float windBlendTime = 2;
    public Curve windWeightCurve = new((0, 0), (cFullWind, 1));

    public float windSpeed { get; private set; }
    public Vector4 windDirection { get; private set; } = new(1, 0, 1, 0);
    public float windPowLerp { get; private set; }

    /// <summary>Without a direction the last one stays, and nothing moves.</summary>
    public void SetWindInfo(Vector3 pDirection, float pForce)
    {
        var size = MathF.Abs(pDirection.X) + MathF.Abs(pDirection.Z);
        if (size > 1e-5f && float.IsFinite(size)) windDirection = new(pDirection.X / size, pDirection.Y, pDirection.Z / size, 0);
        windSpeed = size > 1e-5f && float.IsFinite(pForce) ? pForce : 0;
    }

    protected override void EachFrame()
    {
        Material.Global.Set("_WindDirection", windDirection);
        Material.Global.Set("_GlobalWind", windWeightCurve.At(windSpeed));
        windPowLerp = Math.Clamp(windSpeed / cFullWind, 0, 1);
    }
}
