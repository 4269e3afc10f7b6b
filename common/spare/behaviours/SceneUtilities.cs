/*
 * Collects small, independent components that are set up through their public fields and driven by
 * the engine's callbacks. Those that change something for a while record the old state on creation
 * or enabling and put it back on disabling: ChildrenSharingObject, PositionLock and
 * TimePauseObject. Those that wait, such as IntervalActive, NonPlayObject and SceneLoadingObject,
 * start a coroutine with Run. They share no state with each other, though TimePauseObject changes
 * the game-wide time through TimeUtil.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Passes the events of a clip on to another object, by method name.</summary>
public sealed class AnimationEventTrigger : Component
{
    public Node vListener = null!;
    public string vAnimationCompletedMethod = "OnAnimationCompleted", vAnimationEventTriggeredMethod = "OnAnimationEventTriggered";

    /// <summary>
    /// The receiving method is found by the name held in the field, so renaming that method on the
    /// listener means changing the field as well.
    /// </summary>
    public void AnimationCompleted(float pEventValue) => vListener.Send(vAnimationCompletedMethod, pEventValue);
    public void AnimationEventTriggered(float pEventValue) => vListener.Send(vAnimationEventTriggeredMethod, pEventValue);
}

/// <summary>Leaves the scene, or the game, by key.</summary>
public sealed class ApplicationQuitObject : Component
{
    public Key vButtonKeyCode1 = Key.Backspace, vButtonKeyCode2 = Key.Escape;
    public string vQuitToSceneName = "";

    protected override void EachFrame()
    {
        // Reacts when either key is let go, not while it is held, so one press acts once.
        if (!Input.Up(vButtonKeyCode1) && !Input.Up(vButtonKeyCode2)) return;
        if (vQuitToSceneName != "")
        {
            Scenes.Load(vQuitToSceneName);
            return;
        }
        Logger.Log("Application.Quit() - " + this);
        Host.Quit();
    }
}

/// <summary>Lends objects to another parent while it is enabled.</summary>
public sealed class ChildrenSharingObject : Component
{
    public Node vSharingRoot = null!;
    public Node[] vSharingTransforms = [];
    (Node? Parent, Vector3 Position, Quaternion Rotation)[] mOwn = [];

    protected override void WhenCreated()
    {
        if (!vSharingRoot) Logger.LogError("vSharingRoot is empty - " + this);
        // Records home parents and local poses before anything is moved. Move reads mOwn with the
        // index of vSharingTransforms, so this must run before the first enabling, and the array
        // must keep its length and order afterwards.
        mOwn = Array.ConvertAll(vSharingTransforms, t => (t.Parent, t.LocalPosition, t.LocalRotation));
    }

    protected override void WhenEnabled() => Move(_ => vSharingRoot);
    protected override void WhenDisabled() => Move(i => mOwn[i].Parent);

    void Move(Func<int, Node?> pParent)
    {
        for (var i = 0; i < vSharingTransforms.Length; i++)
        {
            var shared = vSharingTransforms[i];
            if (!shared) continue;
            // Passing false doesn't keep the world position. The recorded local pose is then set
            // again, so an object at local (1, 0, 0) sits at (1, 0, 0) under either parent.
            shared.SetParent(pParent(i), false);
            (shared.LocalPosition, shared.LocalRotation) = (mOwn[i].Position, mOwn[i].Rotation);
        }
    }
}

/// <summary>Shows objects one after the other.</summary>
public sealed class IntervalActive : Component
{
    public Node[] vActiveObjects = [];
    public float vIntervalTime = 0.5f;

    protected override void WhenCreated()
    {
        foreach (var o in vActiveObjects) o.Active = false;
    }

    protected override void WhenEnabled() => Run(Show());

    IEnumerator Show()
    {
        // The first object appears a frame after enabling. With an interval of 0.5 the second
        // follows about 0.5 seconds later and the third about 1 second later.
        yield return null;
        var interval = Wait.Seconds(vIntervalTime);
        foreach (var o in vActiveObjects)
        {
            o.Active = true;
            yield return interval;
        }
    }
}

/// <summary>An object that only serves whoever writes the layout.</summary>
public sealed class NonPlayObject : Component
{
    public enum OnPlayAction { Disable, Destroy }

    public OnPlayAction vOnPlayAction = OnPlayAction.Destroy;
    public float vActionDelay;
    public int vActionFrameCount = 1;

    protected override void WhenEnabled() => Run(Act());

    IEnumerator Act()
    {
        // A delay above 0 wins and the frame count is then ignored. With no delay and a count of
        // 0, nothing is waited for.
        if (vActionDelay > 0) yield return Wait.Seconds(vActionDelay);
        else for (var i = 0; i < vActionFrameCount; i++) yield return null;
        if (vOnPlayAction == OnPlayAction.Destroy) Destroy(Node);
        else Node.Active = false;
    }
}

/// <summary>Holds an object's world position on some axes.</summary>
public sealed class PositionLock : Component
{
    [Optional] public Node? vLockTransform;
    public bool vIsLockX = true, vIsLockY = true, vIsLockZ = true;
    /// <summary>
    /// Two positions for two purposes: the local one, taken on creation, is restored on disabling;
    /// the world one, taken anew at each enabling, is what is held meanwhile.
    /// </summary>
    Vector3 mLocalPosition, mLockPosition;

    Node Locked => vLockTransform ? vLockTransform : Node;

    protected override void WhenCreated() => mLocalPosition = Locked.LocalPosition;
    protected override void WhenEnabled() => mLockPosition = Locked.Position;
    protected override void WhenDisabled() => Locked.LocalPosition = mLocalPosition;

    protected override void EachFrame()
    {
        var p = Locked.Position;
        // Unlocked axes keep their current value: with only X locked at 1, an object moved to (5,
        // 6, 7) goes to (1, 6, 7).
        Locked.Position = new(vIsLockX ? mLockPosition.X : p.X, vIsLockY ? mLockPosition.Y : p.Y, vIsLockZ ? mLockPosition.Z : p.Z);
    }
}

/// <summary>Brings a template into the scene.</summary>
public sealed class PrefabLoader : Component
{
    public string vPrefabPath = "";
    protected override void WhenStarted() => ResourceUtil.InstantiateObject(vPrefabPath);
}

/// <summary>Shows one of several objects, by chance.</summary>
public sealed class RandomEnableObject : Component
{
    public Node[] vObjects = [];

    protected override void WhenEnabled() => RandomEnable();

    public void RandomEnable()
    {
        if (vObjects.Length == 0) return;
        // The upper bound is exclusive, so each index is equally likely. Empty entries take part
        // in the draw too; if one is drawn, the other objects are switched off.
        var chosen = Random.Shared.Next(vObjects.Length);
        for (var i = 0; i < vObjects.Length; i++)
            if (vObjects[i]) vObjects[i].Active = i == chosen;
    }
}

/// <summary>Opens a scene after a while.</summary>
public sealed class SceneLoadingObject : Component
{
    public string vLoadingSceneName = "";
    public float vLoadingDelay;

    protected override void WhenStarted() => Run(Load());

    IEnumerator Load()
    {
        if (vLoadingDelay > 0) yield return Wait.Seconds(vLoadingDelay);
        Scenes.Load(vLoadingSceneName);
    }
}

/// <summary>Follows another object, lagging behind.</summary>
public sealed class TensionObject : Component
{
    public Node vLinkTransform = null!;
    public Vector3 vLinkOffset;
    public float vTensionStrength = 4;
    public bool vIsUpdateRotation = true, vIsAutoUpdate = true;
    Vector3 mTensionPosition;
    Quaternion mTentionRotation;

    protected override void WhenEnabled()
    {
        // The lag starts from the object's own pose, so enabling doesn't make it jump to the
        // target.
        if (!vLinkTransform) Logger.LogError("vLinkTransform is empty - " + this);
        (mTensionPosition, mTentionRotation) = (Node.Position, Node.Rotation);
    }

    protected override void AfterFrame()
    {
        if (vIsAutoUpdate) UpdateTension(Clock.Delta);
    }

    /// <summary>
    /// Can be called from elsewhere with its own time step when vIsAutoUpdate is off.
    /// </summary>
    public void UpdateTension(float pUpdateDelay)
    {
        if (!vLinkTransform) return;
        // The share of the remaining way covered in this step. With strength 4, a step of 0.02
        // seconds gives 0.08; from 0.25 seconds on it is 1 and the object reaches the target at
        // once. The clamp prevents overshooting.
        var f = Math.Clamp(vTensionStrength * pUpdateDelay, 0, 1);
        // The offset turns with the target, so it is given in the target's own axes.
        var target = vLinkTransform.Position + Vector3.Transform(vLinkOffset, vLinkTransform.Rotation);
        // Moves on from the stored position, not the node's current one, so a move of the node
        // made elsewhere is overwritten.
        Node.Position = mTensionPosition = Vector3.Lerp(mTensionPosition, target, f);
        if (vIsUpdateRotation) Node.Rotation = mTentionRotation = Quaternion.Lerp(mTentionRotation, vLinkTransform.Rotation, f);
    }
}

/// <summary>Time runs at its normal pace while this is enabled.</summary>
public sealed class TimePauseObject : Component
{
    /// <summary>
    /// Whether time was accelerated at enabling. Only then does disabling accelerate it again, so
    /// normal time isn't sped up by mistake.
    /// </summary>
    bool mIsTimeAcceled;

    protected override void WhenEnabled()
    {
        mIsTimeAcceled = TimeUtil.get.aIsTimeAcceled;
        if (mIsTimeAcceled) TimeUtil.get.AccelTime(false);
    }

    protected override void WhenDisabled()
    {
        if (mIsTimeAcceled) TimeUtil.get.AccelTime(true);
    }
}
