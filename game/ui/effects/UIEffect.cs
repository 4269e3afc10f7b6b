/*
 * Adds deformation and a gradient over the whole rectangle to UITextEffect. The base's ModifyMesh
 * calls the CalcGradient overridden here and lays the copies; only then are the vertices bent and
 * skewed. UIEffectSyncSwitch stands apart and passes its own switching on and off to a list of
 * nodes.
 */
namespace TeeSurge;

/// <summary>A label's or image's gradient, shadow and outline, with bent and leaning corners.</summary>
public class UIEffect : UITextEffect
{
    public ADVImage.GradientMode gradientMod;
    public bool useDeformation;
    public ADVImage.AlignType targetVert;
    public float targetPointRatioX = 1, targetPointRatioY = 1, areaXMultiX = 1, areaXMultiY = 1;
    public bool useSkew;
    public float skewX, skewY;

    public override void ModifyMesh(CanvasMesh mesh)
    {
        // Has to come first: the copies behind the graphic are then in the mesh and deform along
        // with it, and the gradient is measured on positions not yet bent.
        base.ModifyMesh(mesh);
        if (!useDeformation && !useSkew) return;
        var area = Node.Rect!.Local;
        for (var i = 0; i < mesh.Count; i++)
        {
            var v = mesh[i];
            // The factors scale the bent position about the node's origin. Skew then works from
            // that result, so swapping the two steps changes the shape.
            if (useDeformation) v.Position = UIGradientUtils.Bend(v.Position, area, targetVert, targetPointRatioX, targetPointRatioY) * new Vector3(areaXMultiX, areaXMultiY, 1);
            if (useSkew) v.Position = UIGradientUtils.Skew(v.Position, area, skewX, skewY);
            mesh[i] = v;
        }
    }

    protected override void CalcGradient(CanvasMesh mesh)
    {
        if (gradientMod == ADVImage.GradientMode.Local)
        {
            base.CalcGradient(mesh);
            return;
        }
        var area = Node.Rect!.Local;
        for (var i = 0; i < mesh.Count; i++)
        {
            var v = mesh[i];
            // All quads share one gradient, which tints the vertex's colour instead of replacing
            // it. At angle 0, a vertex halfway up gets an even mix of both colours. useMatGradient
            // plays no part in this mode.
            v.Color = Color.Lerp(gradientColorFrom, gradientColorTo, UIGradientUtils.Along(UIGradientUtils.PlaceIn(area, v.Position), gradientAngle)) * v.Color;
            mesh[i] = v;
        }
    }
}

/// <summary>Other objects are shown exactly while this one is.</summary>
public sealed class UIEffectSyncSwitch : Component
{
    public List<Node> syncTarget = [];

    protected override void WhenEnabled() => EffectOnOff(true);
    protected override void WhenDisabled() => EffectOnOff(false);

    public void EffectOnOff(bool pOn)
    {
        foreach (var target in syncTarget)
            if (target) target.Active = pOn;
    }
}
