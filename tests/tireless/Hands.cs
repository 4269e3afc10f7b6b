/*
 * Turns taps, drags and key strokes into iterators that change Device step by step, and finds the
 * controls they can be aimed at. Nothing happens until the caller enumerates, letting a frame pass
 * at each yield; an iterator left halfway leaves its finger or key down. Spots walks the scene
 * tree and uses Taker to learn who would really get a tap, and NameOf to label the control.
 */
using System.Reflection;

namespace TeeSurge.Tests;

/// <summary>Fingers and keys of somebody who plays the real game. Each movement goes on frame by frame.</summary>
sealed class Hands(IDevice window)
{
    /// <summary>A control that is hit at its own middle.</summary>
    public readonly record struct Spot(string Name, Node Node, Vector2 Point);

    public ScriptDevice Device { get; } = new(window);

    public static IEnumerable<bool> Pause(double seconds)
    {
        for (var end = Clock.RealNow + seconds; Clock.RealNow < end;) yield return true;
    }

    public IEnumerable<bool> Tap(Vector2 point)
    {
        Device.Fingers.Clear();
        Device.Fingers.Add((0, point));
        foreach (var s in Pause(0.05)) yield return s;
        Device.Fingers.Clear();
        // The finger is already lifted; this frame lets the game notice before the next movement
        // begins.
        yield return true;
    }

    public IEnumerable<bool> Drag(Vector2 from, Vector2 to, double seconds)
    {
        Device.Fingers.Clear();
        Device.Fingers.Add((0, from));
        yield return true;
        yield return true;
        for (var began = Clock.RealNow; Clock.RealNow - began < seconds;)
        {
            // The position follows elapsed time, not frames: after 0.3 of 0.6 seconds the finger
            // is halfway. The entry added above must still be in the list, or the index fails.
            Device.Fingers[0] = (0, Vector2.Lerp(from, to, (float)((Clock.RealNow - began) / seconds)));
            yield return true;
        }
        // The loop ends without surely having reached the end point, so it is set exactly. With 0
        // seconds the loop is skipped and the finger jumps.
        Device.Fingers[0] = (0, to);
        yield return true;
        yield return true;
        Device.Fingers.Clear();
        yield return true;
    }

    public IEnumerable<bool> Strike(Key key)
    {
        Device.Keys.Add(key);
        foreach (var s in Pause(0.05)) yield return s;
        Device.Keys.Remove(key);
        yield return true;
    }

    public static List<Spot> Spots()
    {
        List<Spot> spots = [];
        foreach (var root in SceneTree.sRoots) Look(root);
        return spots;

        void Look(Node node)
        {
            // The walk doesn't go below an inactive or doomed node, so its children are left out
            // too.
            if (!node.ActiveInTree || node.mDoomed) return;
            if (node.mFrame is not null && node.Rect is { } rect && node.mComponents.Exists(IsControl))
            {
                var point = Canvas.ToScreen(node, rect.Local.Center);
                if (new Area(1, 1, 1078, 1918).Contains(point) && HitTest.At(point) is { } hit
                    && (ReferenceEquals(Taker(hit), node) || ReferenceEquals(Taker(hit.Get<IStandIn>()?.Meant(point)), node)))
                    spots.Add(new($"{Scenes.Active}:{NameOf(node)}", node, point));
            }
            foreach (var child in node.mChildren) Look(child);
        }

        // Here "or" joins the two types inside the pattern, so IsLive applies to both. Taker lacks
        // these exceptions: a disabled button is no spot, yet still keeps the tap from its
        // parents.
        static bool IsControl(Component c) => c.IsLive && c is IPointerDown or IPointerUp
            && c is not (BaseButton { vIsEnable: false } or UIStageInputReceiver or UIDragBall or Slider);
    }

    /// <summary>Whoever gets a tap on this node.</summary>
    public static Node? Taker(Node? node)
    {
        for (; node is not null; node = node.Parent)
            if (node.mComponents.Exists(c => c.IsLive && c is IPointerDown or IPointerUp)) return node;
        return null;
    }

    /// <summary>What layouts have wired to it.</summary>
    public static IEnumerable<MethodInfo> CallsOf(Node node) =>
        from component in node.mComponents
        from member in Members.Of(component.GetType()).Values
        where typeof(IWired).IsAssignableFrom(member.Type)
        from call in (member.Get(component) as IWired)?.Wired ?? []
        select call.Method;

    /// <summary>Its last names, the same for each row of a list.</summary>
    public static string NameOf(Node node)
    {
        List<string> names = [];
        // Skipped names don't use up one of the five, and the outermost comes first: Buy in
        // AnimRoot in a topmost Shop(Clone) gives Shop/Buy.
        for (var at = node; at is not null && names.Count < 5; at = at.Parent)
            if (at.Name is not ("AnimRoot" or "BG" or "Text" or "Root")) names.Insert(0, Watch.WithoutNumbers(at.Name.Replace("(Clone)", "")));
        return string.Join('/', names);
    }
}
