using System.Collections;

namespace TeeSurge;

/// <summary>Turns about the world's upright axis, 100 degrees a second.</summary>
public sealed class Rotate : Component
{
    const float cSpeed = 100;
    public Vector3 angle;

    protected override void WhenStarted() => angle = Node.Angles;

    protected override void EachFrame()
    {
        angle.Y += Clock.Delta * cSpeed;
        Node.Angles = angle;
    }
}

/// <summary>Turns about its own upright axis.</summary>
public sealed class RotateLocal : Component
{
    public Vector3 angle;
    public float RotSpeed = 60;

    protected override void WhenStarted() => angle = Node.LocalAngles;

    protected override void EachFrame()
    {
        angle.Y += Clock.Delta * RotSpeed;
        Node.LocalAngles = angle;
    }
}

/// <summary>Draws what is near as sharply as its picture is, whatever was set for it elsewhere.</summary>
public sealed class TextureMipControl : Component
{
    public Texture closeTex = null!;
    [Optional] public Texture? farTex;

    protected override void WhenStarted() => closeTex.MipBias = 0;
}

/// <summary>Hands rows of numbers to a ground material.</summary>
public sealed class GroundArrayControl : Component
{
    public Material targetMat = null!;
    public float[] matBlendColor = [], matMipMod = [];

    protected override void EachFrame()
    {
        targetMat.Set("_UvArray", matBlendColor);
        targetMat.Set("_MipMod", matMipMod);
    }
}

/// <summary>Reads a material's direction back, for a look at it.</summary>
public sealed class TestShaderPerp : Component
{
    [Optional] public Material? targetMat;
    public Color dir;

    protected override void EachFrame()
    {
        if (targetMat) dir = targetMat.GetColor("_Dir");
    }
}

/// <summary>The mean of measured times.</summary>
public sealed class AVRGpuDuration : Component
{
    public Text avrDuration = null!;
    readonly List<float> timeMsList = [];

    public float currentMs { get; private set; }

    public void SetTimes(float pMilliseconds)
    {
        timeMsList.Add(pMilliseconds);
        currentMs = timeMsList.Average();
        avrDuration.Value = currentMs.ToString();
    }

    public void ClearTimes() => timeMsList.Clear();
}

/// <summary>Lists what moves or masks below it, except for what a panel switches by itself.</summary>
public sealed class DetactAnimator : Component
{
    public bool useDetactOnlyActive;
    [State] public List<Animator> activatedAnims = [];
    [State] public List<Particles> particleSystems = [];
    [State] public List<UGUIParticleSystem> UGUIparticleSystems = [];
    [State] public List<ClipArea> rect2d = [];
    [State] public List<Tween> tweenList = [];
    [State] public List<Mask> mask = [];

    protected override void WhenEnabled() => CollectData();

    public void CollectData()
    {
        activatedAnims.Clear();
        Collect(particleSystems);
        Collect(UGUIparticleSystems);
        Collect(rect2d);
        Collect(tweenList);
        Collect(mask);
        foreach (var animator in Node.AllBelow<Animator>(true))
            if (Counts(animator) && (animator.Enabled || !animator.Node.Get<UIAnimControl>())) activatedAnims.Add(animator);
    }

    void Collect<T>(List<T> pList) where T : Component
    {
        pList.Clear();
        foreach (var found in Node.AllBelow<T>(true))
            if (Counts(found)) pList.Add(found);
    }

    bool Counts(Component pFound) => !pFound.Node.Get<UIAnimCtrTag>() && (!useDetactOnlyActive || pFound.Node.ActiveInTree);

    public IEnumerator FindTrash()
    {
        while (true)
        {
            yield return Wait.Seconds(0.5f);
            CollectData();
        }
    }
}
