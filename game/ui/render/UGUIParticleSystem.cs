namespace TeeSurge;

/// <summary>
/// The particles of a popup, button or reward. They play while it is enabled, and all that lie in one another take their scale
/// from the outermost. The canvas draws them at their place in the tree.
/// </summary>
public sealed class UGUIParticleSystem : Component
{
    [Optional] public Particles? refParticleSystem;
    public float baseScale = 1;
    public bool isIgnoreParent;
    UGUIParticleSystem? mParent;
    Vector3 mAuthored = Vector3.One;

    public bool isRoot => !mParent;

    public float scale
    {
        get => mParent ? mParent.scale : baseScale;
        set
        {
            baseScale = value;
            foreach (var each in Node.AllBelow<UGUIParticleSystem>(true)) each.ApplyScale();
        }
    }

    public bool ignoreParent
    {
        get => isIgnoreParent;
        set
        {
            if (isIgnoreParent == value) return;
            isIgnoreParent = value;
            FindParent();
        }
    }

    protected override void WhenCreated()
    {
        if (!refParticleSystem) refParticleSystem = Node.Get<Particles>();
        mAuthored = Node.LocalScale;
    }

    protected override void WhenEnabled()
    {
        foreach (var each in Node.AllBelow<UGUIParticleSystem>()) each.FindParent();
        if (refParticleSystem) refParticleSystem.Play();
    }

    protected override void WhenDisabled()
    {
        foreach (var each in Node.AllBelow<UGUIParticleSystem>(true))
            if (ReferenceEquals(each.mParent, this)) each.FindParent();
        mParent = null;
        if (refParticleSystem) refParticleSystem.Stop();
    }

    protected override void WhenParentChanged() => FindParent();

    void FindParent()
    {
        mParent = null;
        if (IsLive && !isIgnoreParent)
            for (var node = Node.Parent; node && !mParent; node = node.Parent)
                if (node.Get<UGUIParticleSystem>() is { IsLive: true } above) mParent = above;
        ApplyScale();
    }

    // A scale above reaches particles by itself, unless they only take their own node's.
    void ApplyScale() => Node.LocalScale = isRoot || refParticleSystem is { Spec.Scale: ParticleScale.Local } ? mAuthored * scale : mAuthored;
}

/// <summary>Lets a looping animation rest while a canvas above is switched off.</summary>
public sealed class UGUILoopAnimSwitch : Component
{
    [Optional] public Animator? loopAnim;
    readonly List<Canvas> subCanv = [];

    protected override void WhenStarted() => FindCanvases();
    protected override void WhenParentChanged() => FindCanvases();
    protected override void WhenCanvasChanged() => FindCanvases();

    void FindCanvases()
    {
        subCanv.Clear();
        for (var node = Node; node; node = node.Parent)
            if (node.Get<Canvas>() is { } canvas) subCanv.Add(canvas);
    }

    protected override void EachFrame()
    {
        if (!loopAnim) return;
        var isShown = true;
        foreach (var canvas in subCanv) isShown &= !canvas || canvas.Enabled;
        loopAnim.Enabled = isShown;
    }
}
