using System.Collections;

namespace TeeSurge;

/// <summary>Ready, but called by nothing: a change here changes no play.</summary>
public partial class StageWindEffectControl
{
    /// <summary>The wind turns and grows while one looks on. The direction is taken as it is.</summary>
    public IEnumerator WindInfoLerp(Vector3 pDirection, float pForce)
    {
        var (speed, from, to) = (windSpeed, windDirection with { W = 0 }, new Vector4(pDirection, 0));
        for (var elapsed = 0f; elapsed < windBlendTime;)
        {
            yield return null;
            elapsed += Clock.Delta;
            var t = Math.Clamp(elapsed / windBlendTime, 0, 1);
            (windSpeed, windDirection) = (float.Lerp(speed, pForce, t), Vector4.Lerp(from, to, t));
        }
    }
}
