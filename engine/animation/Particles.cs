using System.Numerics;

namespace Engine;

public struct Particle
{
    public Vector3 Position, Velocity;
    public Vector3 Angles;
    public float Size, Age, Life;
    public Color Color;
    public int Seed;
}

/// <summary>How particles are born, move and look.</summary>
public sealed class ParticleSpec : EngineObject;

public sealed class Particles : Shape
{
    public ParticleSpec? Spec { get; set; }
    public int Order { get; set; }
    public int Alive => 0;
    public void Play() { }
    public void Stop() { }
    internal override void Queue(DrawQueue queue) { }
    public Particle[] Read() => [];
    public void Write(Particle[] live) { }
}

/// <summary>Pictures shown one after the other, as a film.</summary>
public sealed class PictureSequence : Graphic
{
    public WiredEvent Prepared { get; set; } = new();
    public WiredEvent EndReached { get; set; } = new();
    public void Play() { }
    public void Stop() { }
    protected override void Fill(CanvasMesh mesh) { }
}
