using System.Numerics;

namespace Engine;

/// <summary>How the node's scale reaches its particles: all of it, only the node's own, or only as the size of the source.</summary>
public enum ParticleScale { Hierarchy, Local, Source }

public enum ParticleSource { Point, Box, Disc, Ring, Ball }

/// <summary>So many particles at once, perhaps several times.</summary>
public sealed class ParticleBurst
{
    public float Time;
    public Spread Count = 10;
    public int Times = 1;
    public float Every = 0.1f;
}

/// <summary>A ribbon along the way that a particle came.</summary>
public sealed class ParticleTrail
{
    /// <summary>Seconds until the ribbon reaches its end.</summary>
    public float Life = 0.3f;
    /// <summary>Along the ribbon, as a share of the particle's size.</summary>
    public Curve Width = new((0, 1), (1, 0));
    public Gradient Colors = new() { Alphas = [new(1, 0), new(0, 1)] };
    public Material? Material;
}

/// <summary>How particles are born, move and look. They start upwards as the node sees it; on a canvas all stay flat.</summary>
public sealed class ParticleSpec : EngineObject
{
    public float Duration = 1;
    public bool Loop = true;
    /// <summary>Begins as if it had run for one duration already.</summary>
    public bool Ahead;
    public float Delay;

    public float Rate;
    public List<ParticleBurst> Bursts = [];
    public int Most = 500;

    public ParticleSource Source;
    /// <summary>Half the width, height and depth of a box; else the first is the radius.</summary>
    public Vector3 Extent = Vector3.One;
    /// <summary>Away from the middle of the source instead of upwards.</summary>
    public bool Outwards;
    /// <summary>The widest angle between the start direction and the way up.</summary>
    public float Angle;

    public Spread Life = 1;
    public Spread Speed = 1;
    public Spread Size = 1;
    /// <summary>Degrees at the start.</summary>
    public Spread Turn;
    /// <summary>Degrees a second; tumbling turns a particle out of the picture's plane, as falling leaves do.</summary>
    public Spread Spin, Tumble;

    /// <summary>Change of the speed in units a second, each second.</summary>
    public Vector3 Gravity;
    /// <summary>The share of the speed that is lost each second, at first.</summary>
    public float Drag;

    /// <summary>Each particle takes one colour of it by lot.</summary>
    public Gradient? Colors;
    /// <summary>Colour, alpha and size over a particle's life.</summary>
    public Gradient? Fade;
    public Curve? Grow;

    /// <summary>Moves on when the node does not: particles stay where they were born.</summary>
    public bool World;
    public ParticleScale Scale;
    /// <summary>Each particle takes one by lot.</summary>
    public List<Sprite> Sprites = [];
    public int Across = 1, Down = 1;
    /// <summary>The picture of the sheet that a particle starts with, as a share of all.</summary>
    public Spread StartFrame;
    /// <summary>Shares of the sheet over a particle's life, added to the start.</summary>
    public Curve? Frames;

    /// <summary>Longer by so many seconds of its way, along which it then lies.</summary>
    public float Stretch;
    public ParticleTrail? Trail;
    public Material? Material;
}
