using System.Numerics;

namespace Engine;

/// <summary>A shifted copy of the graphic behind it.</summary>
public class Shadow : MeshEffect
{
    public Color EffectColor = new(0, 0, 0, 0.5f);
    public Vector2 Distance = new(1, -1);
    public override void ModifyMesh(CanvasMesh mesh) { }
}

/// <summary>Four shifted copies, one to each corner.</summary>
public class Outline : Shadow;
