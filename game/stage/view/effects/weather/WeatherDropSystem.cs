using System.Collections;

namespace TeeSurge;

/// <summary>Rain on the lens, and thunder. The drops are made once; the camera's last pass draws them.</summary>
public sealed class WeatherDropSystem : Component
{
    public enum WeatherType { Rain, Snow }

    // Of the places for drops; those that run down begin where they have a way.
    const int cNoRun = 6;
    const int cGlass = 32;

    public WeatherType weatherType;
    public StagePostEffectControl stagePostEffectControl = null!;
    /// <summary>From whose values the others are copied.</summary>
    public RainObject simpleRainPrefab = new(), frictionRainPrefab = new() { rainType = RainObject.RainObjectType.DropTrail };
    public int simpleRainMaxCount = 10, frictionRainMaxCount = 4;
    /// <summary>Seconds from one to the next, at least and at most.</summary>
    public Vector2 simapleRainInterval = Vector2.One, frictionRainInterval = Vector2.One, thunderInterval = new(9, 22), vRumbleDelay = new(0.6f, 2.4f);
    /// <summary>The light that a flash adds, over seconds.</summary>
    public List<Curve> thunderClips = [];
    public float thunderMulti = 1;
    public string vThunderClip = "";
    [Optional] public Speaker? vThunder;
    public Material screenBaseMat = null!;
    public bool isOnRain = true, isOnThunder = true;

    readonly List<RainObject> rainObjCache = [];
    readonly float[] mGlass = new float[cGlass * cGlass];
    float[] mDrops = [], mTrails = [], mTrailEnds = [];
    readonly HashSet<RainObject.RainObjectType> mHidden = [];
    Light? directLight;
    float mUsualLight;

    protected override void WhenStarted() => InitSystem();

    protected override void WhenDisabled() => Material.Global.Set("_Flash", 0);

    /// <summary>Begins anew, also while it rains.</summary>
    public void InitSystem()
    {
        StopAll();
        if (directLight) Flash(directLight, mUsualLight, 0);
        rainObjCache.Clear();
        for (var i = 0; i < simpleRainMaxCount; i++) rainObjCache.Add(simpleRainPrefab.Copy());
        for (var i = 0; i < frictionRainMaxCount; i++) rainObjCache.Add(frictionRainPrefab.Copy());
        (mDrops, mTrails, mTrailEnds) = (new float[4 * rainObjCache.Count], new float[4 * frictionRainMaxCount], new float[4 * frictionRainMaxCount]);
        for (var i = 0; i < mGlass.Length; i++) mGlass[i] = Random.Shared.NextSingle() - 0.5f;
        directLight = Node.FindAny<Light>();
        Run(Spawn(RainObject.RainObjectType.simpleDrop, simapleRainInterval));
        Run(Spawn(RainObject.RainObjectType.DropTrail, frictionRainInterval));
        if (!directLight) return;
        mUsualLight = directLight.Intensity;
        if (isOnThunder && thunderClips.Count > 0) Run(Thunder(directLight));
    }

    public RainObject? GetRainObj(RainObject.RainObjectType type) => rainObjCache.Find(r => r.rainType == type && !r.isOnSimulated);

    /// <summary>Shows drops of a kind no more, or again from the beginning.</summary>
    public void Toggle(RainObject.RainObjectType type)
    {
        if (mHidden.Remove(type)) InitSystem();
        else mHidden.Add(type);
    }

    /// <summary>How many drops are on the lens.</summary>
    internal int Live => rainObjCache.Count(r => r.isOnSimulated);

    IEnumerator Spawn(RainObject.RainObjectType type, Vector2 interval)
    {
        var areas = stagePostEffectControl.dropAreas;
        var runs = type == RainObject.RainObjectType.DropTrail;
        var last = -1;
        do
        {
            yield return Wait.Seconds(Within(interval));
            if (GetRainObj(type) is not { } drop) continue;
            last = Other(runs ? Math.Max(areas.Count - cNoRun, 1) : areas.Count, last);
            if (runs && last == 1 && areas.Count > 2) last = 2;
            drop.SetInitRain(areas[last].GetRandomPos());
        }
        while (isOnRain);
    }

    IEnumerator Thunder(Light light)
    {
        var last = -1;
        do
        {
            yield return Wait.Seconds(Within(thunderInterval));
            last = Other(thunderClips.Count, last);
            var clip = thunderClips[last];
            Run(Rumble());
            for (var time = 0f; time < clip.End && light; time += Clock.Delta)
            {
                Flash(light, mUsualLight, clip.At(time) * thunderMulti);
                yield return null;
            }
            if (!light) yield break;
            Flash(light, mUsualLight, 0);
        }
        while (isOnThunder);
    }

    static void Flash(Light light, float usual, float added)
    {
        light.Intensity = usual + added;
        Material.Global.Set("_Flash", added);
    }

    /// <summary>The farther the flash, the later and the quieter.</summary>
    IEnumerator Rumble()
    {
        var delay = Within(vRumbleDelay);
        yield return Wait.Seconds(delay);
        if (!vThunder || SoundManager.main is not { } sound || !sound || sound.LoadSound(vThunderClip) is not { } clip) yield break;
        vThunder.Volume = 1 - 0.65f * (delay - vRumbleDelay.X) / Math.Max(vRumbleDelay.Y - vRumbleDelay.X, 0.01f);
        vThunder.PlayOnce(clip);
    }

    protected override void EachFrame()
    {
        // Software renderers go through all of them at each pixel, so only those on the lens come.
        int drops = 0, trails = 0;
        for (var i = 0; i < rainObjCache.Count; i++)
        {
            var drop = rainObjCache[i];
            drop.Move(Clock.Delta, GetFriction(drop.Position));
            if (drop.Radius <= 0 || mHidden.Contains(drop.rainType)) continue;
            Put(mDrops, drops++, drop.Position, new(drop.Radius, drop.Strength));
            if (drop.rainType != RainObject.RainObjectType.DropTrail) continue;
            Put(mTrails, trails, drop.Start, drop.Between);
            Put(mTrailEnds, trails++, drop.Position, new(drop.Radius, drop.Strength));
        }
        screenBaseMat.Set("drops", mDrops);
        screenBaseMat.Set("trails", mTrails);
        screenBaseMat.Set("trailEnds", mTrailEnds);
        screenBaseMat.Set("counts", new Vector4(drops, trails, 0, 0));

        static void Put(float[] numbers, int at, Vector2 a, Vector2 b) => (numbers[4 * at], numbers[4 * at + 1], numbers[4 * at + 2], numbers[4 * at + 3]) = (a.X, a.Y, b.X, b.Y);
    }

    /// <summary>How the glass leads a drop aside; it goes on beyond the picture.</summary>
    public float GetFriction(Vector2 pos)
    {
        var (x, y) = ((int)MathF.Round(pos.X * cGlass) & cGlass - 1, (int)MathF.Round(pos.Y * cGlass) & cGlass - 1);
        return mGlass[y * cGlass + x];
    }

    /// <summary>Not the same one again, where there is a choice.</summary>
    static int Other(int count, int last)
    {
        var next = Random.Shared.Next(count);
        return next == last && count > 1 ? (next + 1 + Random.Shared.Next(count - 1)) % count : next;
    }

    static float Within(Vector2 range) => float.Lerp(range.X, range.Y, Random.Shared.NextSingle());
}
