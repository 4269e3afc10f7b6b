/*
 * Measures the mesh's height, then multiplies each vertex's colour by the gradient's colour at
 * that height. The property setters mark the target as changed; code that writes the public fields
 * directly has to do so itself.
 */
namespace TeeSurge;

/// <summary>Tints a graphic from its lowest to its highest vertex.</summary>
public abstract class Gradient2 : MeshEffect
{
    /// <summary>Moves the gradient upwards, in parts of the height.</summary>
    public float _offset;
    public Gradient _effectGradient = new() { Colors = [new(Color.Black, 0), new(Color.White, 1)] };

    public float Offset
    {
        get => _offset;
        set
        {
            _offset = value;
            MarkTarget();
        }
    }

    public Gradient EffectGradient
    {
        get => _effectGradient;
        set
        {
            _effectGradient = value;
            MarkTarget();
        }
    }

    public static Color BlendColor(Color a, Color b) => a * b;

    public override void ModifyMesh(CanvasMesh mesh)
    {
        if (mesh.Count == 0) return;
        float bottom = mesh[0].Position.Y, top = bottom;
        for (var i = 1; i < mesh.Count; i++)
        {
            bottom = MathF.Min(bottom, mesh[i].Position.Y);
            top = MathF.Max(top, mesh[i].Position.Y);
        }
        // The lower bound keeps a flat mesh from dividing by zero; its vertices then take the
        // gradient's colour at -_offset.
        var height = MathF.Max(top - bottom, 1e-6f);
        for (var i = 0; i < mesh.Count; i++)
        {
            var v = mesh[i];
            // On a mesh from 0 to 200, a vertex at 150 with an offset of 0.25 reads the gradient
            // at 0.75 - 0.25 = 0.5. Multiplying keeps the earlier tint, so several gradients on
            // one node combine.
            v.Color = BlendColor(v.Color, _effectGradient.At((v.Position.Y - bottom) / height - _offset));
            mesh[i] = v;
        }
    }
}

// One node may carry one of each.
public sealed class Gradient2_check1 : Gradient2;
public sealed class Gradient2_check2 : Gradient2;
public sealed class Gradient2_check3 : Gradient2;
public sealed class Gradient2_check4 : Gradient2;
