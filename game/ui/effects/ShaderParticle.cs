using System.Collections;

namespace TeeSurge;

/// <summary>How the pictures of a <see cref="ShaderParticle"/> begin, in units of the canvas and degrees.</summary>
public sealed class ParticleProperties
{
    public int particleCount = 12;
    public float radiusX, radiusY, baseAlpha = 1, velocity = 200, rotSpeed;
    public Sprite srcImg = null!;
    public Vector2 scaleMinMax = Vector2.One, dirAngleMinMax = new(0, 360), initAngleMinMax;
}

/// <summary>Many pictures that a shader moves, each from one value in its colour: a burst whenever it is shown, or a stream without end.</summary>
public sealed class ShaderParticle : Component
{
    public enum PlayMode { Loop, Once }

    public PlayMode playMode = PlayMode.Once;
    public ParticleProperties properties = new();
    /// <summary>Seconds in which a burst lets all of them go, and that each one lives.</summary>
    public float fullDuration = 0.3f, duration = 1;
    public float rectsize = 10;
    /// <summary>A row of flights, and how many pictures of a flip-book lie side by side.</summary>
    public int atlasIndex, timelineIndex, flipBookXYCount = 1;
    /// <summary>They face the way they fly.</summary>
    public bool lookDestination;

    readonly List<ADVImage> particles = [];
    readonly Material mLook = new("canvas_particles");
    float time;

    public bool isOnPlay { get; private set; }

    protected override void WhenCreated() => GenerateParticle();
    protected override void WhenEnabled() => StartPlay();

    public void GenerateParticle()
    {
        foreach (var old in particles) Destroy(old.Node);
        particles.Clear();
        var (from, area) = (properties, properties.srcImg.Uv);
        mLook.Set("_Area", new Vector4(area.X, area.Y, area.Width, area.Height));
        mLook.Set("_Kind", playMode == PlayMode.Loop ? 1f : 0);
        mLook.Set("_Life", duration);
        mLook.Set("_Velocity", from.velocity);
        mLook.Set("_RotationSpeed", from.rotSpeed);
        for (var i = 0; i < from.particleCount; i++)
        {
            var way = Within(from.dirAngleMinMax) / 360;
            var image = new Node($"{i}", Node).Add<ADVImage>();
            (image.Sprite, image.Material, image.Kind, image.HitTarget) = (from.srcImg, mLook, ImageKind.Simple, false);
            (image.useParticleMod, image.atlasIndex, image.flipCount) = (true, atlasIndex, flipBookXYCount);
            image.Color = new(playMode == PlayMode.Loop ? (float)i / from.particleCount : 0, way, timelineIndex / 255f, from.baseAlpha);
            image.Node.Rect!.Size = new(rectsize);
            image.Node.Rect.Position = new(Within(new(-from.radiusX, from.radiusX)), Within(new(-from.radiusY, from.radiusY)));
            image.Node.LocalScale = new(Within(from.scaleMinMax));
            image.Node.LocalAngles = new(0, 0, lookDestination ? way * 360 : Within(from.initAngleMinMax));
            image.Node.Active = playMode == PlayMode.Loop;
            if (playMode == PlayMode.Once) image.Node.Add<ShaderParticlePlayer>().duration = duration;
            particles.Add(image);
        }
    }

    static float Within(Vector2 range) => float.Lerp(range.X, range.Y, Random.Shared.NextSingle());

    /// <summary>Lets a burst go again; a stream never stops.</summary>
    public void StartPlay()
    {
        if (playMode == PlayMode.Once) (time, isOnPlay) = (0, true);
    }

    /// <summary>Lets one after the other go, each by itself.</summary>
    public IEnumerator PlayParticles()
    {
        isOnPlay = false;
        yield return Wait.Seconds(0.01f);
        foreach (var particle in particles.ToArray())
        {
            Show(particle);
            yield return Wait.Seconds(fullDuration / particles.Count);
        }
    }

    /// <summary>Lets all go at once.</summary>
    public void PlayParticleAll()
    {
        isOnPlay = false;
        foreach (var particle in particles) Show(particle);
    }

    static void Show(ADVImage pParticle)
    {
        pParticle.Node.Active = true;
        if (pParticle.Node.Get<ShaderParticlePlayer>() is { } player) player.Run(player.PlayParticle());
    }

    /// <summary>Makes the whole effect larger or smaller, its flights too.</summary>
    public void RescaleParticle(float pScale)
    {
        foreach (var particle in particles) particle.Node.LocalScale *= pScale;
        mLook.Set("_Velocity", mLook.GetFloat("_Velocity") * pScale);
    }

    protected override void EachFrame()
    {
        if (playMode == PlayMode.Loop) mLook.Set("_Now", (float)(Clock.RealNow % (duration * 1000)));
        else if (isOnPlay) Play(Clock.Delta);
    }

    public void Play(float delta)
    {
        time += delta;
        isOnPlay = false;
        for (var i = 0; i < particles.Count; i++)
        {
            var life = (time - fullDuration / particles.Count * i) / duration;
            isOnPlay |= life < 1;
            particles[i].Node.Active = life is >= 0 and < 1;
            if (life >= 0) particles[i].Color = particles[i].Color with { R = Math.Min(life, 1) };
        }
    }
}
