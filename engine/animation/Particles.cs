/*
 * Simulates particles on the processor: Advance moves the living, then lets new ones be born from
 * the steady rate and from bursts. Bear draws a particle's start values by chance, and Add stores
 * it in the first free slot. The living fill mAlive from 0 to mCount without gaps, and mTrails
 * holds a block of points for the same slot, so whatever moves a particle must move its block too.
 * Stop ends births only, so EachFrame goes on until the last particle has died.
 */
using System.Numerics;

namespace Engine;

public struct Particle
{
    public Vector3 Position, Velocity;
    /// <summary>Degrees; the third turns it in the picture's plane.</summary>
    public Vector3 Angles;
    public float Size, Age, Life;
    public Color Color;
    /// <summary>
    /// Source of the choices that must stay the same for life, such as sprite and spin, which Lot
    /// works out anew each time instead of storing them.
    /// </summary>
    public int Seed;
}

/// <summary>Gives birth to particles, moves and shows them.</summary>
public sealed partial class Particles : Shape
{
    const int cTrailPoints = 12;
    static Random sRandom = new(1);

    Particle[] mAlive = [];
    /// <summary>
    /// Holds cTrailPoints places for each slot of mAlive, the newest first; empty until a particle
    /// is added under a spec with a trail.
    /// </summary>
    Vector3[] mTrails = [];
    int mCount;
    /// <summary>
    /// mTime is the time within the present round, negative during the delay. Bursts due up to
    /// mBurstsUntil have been fired, and mOwed keeps the fraction of a particle that the rate has
    /// not yet made whole.
    /// </summary>
    float mTime, mBurstsUntil, mOwed, mTrailTime;
    ParticleSpec? mSpec;

    static Particles() => Loop.Resetting += () => sRandom = new(1);

    public ParticleSpec? Spec
    {
        get => mSpec;
        set
        {
            if (ReferenceEquals(mSpec, value)) return;
            mSpec = value;
            Clear();
        }
    }

    /// <summary>Among see-through things, higher ones lie on top.</summary>
    public int Order { get; set; }

    /// <summary>Begins by itself whenever it is enabled.</summary>
    public bool Automatic { get; set; } = true;

    /// <summary>In place of the start frame that the spec names, as a share of the sheet.</summary>
    public float? StartFrame { get; set; }

    public bool Playing { get; private set; }
    public int Alive => mCount;

    public void Play()
    {
        Playing = true;
        mTime = mSpec is { } spec ? -spec.Delay : 0;
        mOwed = 0;
        // Lies before 0 because Burst fires only what is due later than this; a burst at time 0
        // would be skipped otherwise.
        mBurstsUntil = -1;
        // Runs in steps of 0.05 seconds, about 20 for a duration of 1. The delay is counted in
        // these steps as well.
        if (mSpec is { Ahead: true } early)
            for (var t = 0f; t < early.Duration; t += 0.05f) Advance(early, 0.05f);
    }

    /// <summary>No more are born; those alive live on.</summary>
    public void Stop() => Playing = false;

    public void Clear() => mCount = 0;

    /// <summary>A copy of the living particles, seen from the node or, for those that stay behind, from its canvas or the world.</summary>
    public Particle[] Read() => mAlive[..mCount];

    public void Write(Particle[] live)
    {
        mCount = 0;
        // Add applies the spec's limit and starts the trails afresh; without a spec nothing is
        // taken.
        foreach (var particle in live) Add(particle);
    }

    protected override void WhenEnabled()
    {
        if (Automatic) Play();
    }

    protected override void WhenDisabled()
    {
        Playing = false;
        Clear();
    }

    protected override void EachFrame()
    {
        if (mSpec is { } spec && (Playing || mCount > 0)) Advance(spec, Clock.Delta);
    }

    void Advance(ParticleSpec spec, float delta)
    {
        // Moves before the births, so new particles are shown first where they were born.
        Move(spec, delta);
        if (!Playing) return;
        mTime += delta;
        if (mTime < 0) return;
        // In the frame in which the delay ends, only the time after it counts: at a rate of 50, a
        // delta of 0.1 and mTime at 0.02 owe about 1 particle, not 5.
        mOwed += spec.Rate * Math.Min(delta, mTime);
        for (; mOwed >= 1; mOwed--) Bear(spec);
        Burst(spec);
        if (mTime < spec.Duration) return;
        Playing = spec.Loop && spec.Duration > 0;
        if (!Playing) return;
        // Keeps the overshoot, so 1.03 of a duration of 1 becomes 0.03, and the second Burst fires
        // what is due in that remainder.
        mTime %= spec.Duration;
        mBurstsUntil = -1;
        Burst(spec);
    }

    void Burst(ParticleSpec spec)
    {
        // Time 0, Times 3 and Every 0.1 are due at 0, 0.1 and 0.2. Each fires in the frame whose
        // span contains it, provided it lies before the end of the round; the floor of 0.001 lets
        // a burst at 0 fire even with no duration.
        foreach (var burst in spec.Bursts)
            for (var i = 0; i < burst.Times; i++)
                if (burst.Time + i * burst.Every is var due && due > mBurstsUntil && due <= mTime && due < Math.Max(spec.Duration, 0.001f))
                    for (var n = (int)MathF.Round(burst.Count.At(sRandom.NextSingle())); n > 0; n--) Bear(spec);
        mBurstsUntil = mTime;
    }

    void Move(ParticleSpec spec, float delta)
    {
        // The exponential makes the loss independent of the frame rate: a drag of 1 leaves about
        // 37 percent after a second, however it is divided.
        var slower = MathF.Exp(-spec.Drag * delta);
        // Twelve points have 11 gaps, so a trail life of 0.3 sets a point about every 0.027
        // seconds.
        var step = spec.Trail is { } trail ? trail.Life / (cTrailPoints - 1) : 0;
        mTrailTime += delta;
        var mark = step > 0 && mTrailTime >= step;
        if (mark) mTrailTime %= step;
        for (var i = 0; i < mCount; i++)
        {
            ref var p = ref mAlive[i];
            p.Age += delta;
            if (p.Age >= p.Life)
            {
                mCount--;
                // The last living particle fills the gap, and i steps back so that it is still
                // moved in this frame. Order within the array is therefore not kept.
                p = mAlive[mCount];
                if (mTrails.Length > 0) TrailOf(mCount).CopyTo(TrailOf(i));
                i--;
                continue;
            }
            p.Velocity = (p.Velocity + spec.Gravity * delta) * slower;
            p.Position += p.Velocity * delta;
            p.Angles += delta * new Vector3(spec.Tumble.At(Lot(p.Seed, 1)), spec.Tumble.At(Lot(p.Seed, 2)), spec.Spin.At(Lot(p.Seed, 3)));
            if (mTrails.Length == 0) continue;
            var way = TrailOf(i);
            // Shifts the points back by one and drops the oldest. Between marks only the first
            // point follows the particle.
            if (mark) way[..^1].CopyTo(way[1..]);
            way[0] = p.Position;
        }
    }

    Span<Vector3> TrailOf(int particle) => mTrails.AsSpan(particle * cTrailPoints, cTrailPoints);

    /// <summary>A number from 0 to 1 that stays the same for a particle and a purpose.</summary>
    static float Lot(int seed, int purpose)
    {
        var h = (uint)seed * 2654435761u ^ (uint)purpose * 2246822519u;
        h = (h ^ h >> 15) * 2246822519u;
        // Keeps 24 bits, which a float holds exactly, so the quotient stays below 1.
        return ((h ^ h >> 13) & 0xffffff) / (float)0x1000000;
    }

    void Bear(ParticleSpec spec)
    {
        var flat = Node.mFrame is not null;
        var (place, away) = Start(spec, flat);
        var direction = spec.Outwards ? away : Around(spec.Angle, flat);
        var particle = new Particle
        {
            Position = place,
            Velocity = direction * spec.Speed.At(sRandom.NextSingle()),
            Angles = new(0, 0, spec.Turn.At(sRandom.NextSingle())),
            Size = spec.Size.At(sRandom.NextSingle()),
            Life = Math.Max(0.001f, spec.Life.At(sRandom.NextSingle())),
            Color = spec.Colors?.At(sRandom.NextSingle()) ?? Color.White,
            Seed = sRandom.Next(),
        };
        if (!spec.Tumble.IsZero) particle.Angles = particle.Angles with { X = sRandom.NextSingle() * 360, Y = sRandom.NextSingle() * 360 };
        if (spec.World)
        {
            // The particle leaves the node's space at birth. The unit is 1 here because ToWorld
            // brings in the frame's own scale when drawing.
            var pose = Pose(spec, out var size, Node.ToFrame, 1);
            particle.Position = Vector3.Transform(particle.Position, pose);
            particle.Velocity = Vector3.TransformNormal(particle.Velocity, pose);
            particle.Size *= size;
        }
        Add(particle);
    }

    void Add(in Particle particle)
    {
        if (mSpec is not { } spec || mCount >= spec.Most) return;
        if (mCount == mAlive.Length) Array.Resize(ref mAlive, Math.Max(16, mCount * 2));
        if (spec.Trail != null && mTrails.Length < mAlive.Length * cTrailPoints) Array.Resize(ref mTrails, mAlive.Length * cTrailPoints);
        mAlive[mCount] = particle;
        // Starts the ribbon with no length and overwrites the points of whoever held the slot
        // before.
        if (mTrails.Length > 0) TrailOf(mCount).Fill(particle.Position);
        mCount++;
    }

    static (Vector3 Place, Vector3 Away) Start(ParticleSpec spec, bool flat)
    {
        if (spec.Source == ParticleSource.Box)
        {
            var place = spec.Extent * new Vector3(Side(), Side(), flat ? 0 : Side());
            return (place, place.LengthSquared() > 0 ? Vector3.Normalize(place) : Vector3.UnitY);
        }
        var away = Around(180, flat || spec.Source is ParticleSource.Disc or ParticleSource.Ring);
        // Off a canvas a disc or ring lies level, so the flat direction's y becomes z.
        if (!flat && spec.Source is ParticleSource.Disc or ParticleSource.Ring) away = new(away.X, 0, away.Y);
        // The roots even out the spread, since outer rings hold more area and outer shells more
        // volume: a quarter of a disc's particles fall within half its radius.
        var distance = spec.Source switch
        {
            ParticleSource.Point => 0,
            ParticleSource.Ring => 1,
            ParticleSource.Disc => MathF.Sqrt(sRandom.NextSingle()),
            _ => flat ? MathF.Sqrt(sRandom.NextSingle()) : MathF.Cbrt(sRandom.NextSingle()),
        };
        return (away * distance * spec.Extent.X, away);
        static float Side() => sRandom.NextSingle() * 2 - 1;
    }

    /// <summary>A direction at most so many degrees away from upwards, evenly by area.</summary>
    static Vector3 Around(float angle, bool flat)
    {
        if (angle <= 0) return Vector3.UnitY;
        var most = Math.Min(angle, 180) * MathF.PI / 180;
        if (flat)
        {
            var (sine, cosine) = MathF.SinCos((sRandom.NextSingle() * 2 - 1) * most);
            return new(sine, cosine, 0);
        }
        // Equal bands of height on a sphere have equal area, so an even height gives even
        // directions; 90 degrees allows heights from 0 to 1.
        var height = 1 - sRandom.NextSingle() * (1 - MathF.Cos(most));
        var (y, x) = MathF.SinCos(sRandom.NextSingle() * MathF.Tau);
        return new Vector3(0, height, 0) + MathF.Sqrt(Math.Max(0, 1 - height * height)) * new Vector3(x, 0, y);
    }
}
