using System.Collections.Concurrent;

namespace Engine;

/// <summary>Drives everything, one frame after the other.</summary>
public static class Loop
{
    static readonly ConcurrentQueue<Action> sPosted = [];

    /// <summary>Raised by <see cref="Reset"/>, for statics that outlive scenes.</summary>
    public static event Action? Resetting;

    /// <summary>For tests: <see cref="Step"/> throws the first exception of a hook, event or routine.</summary>
    public static bool ThrowErrors { get; set; }

    public static bool Quitting { get; internal set; }
    static Exception? sFirstError;

    /// <summary>Runs an action on the main loop at the start of its next frame; for other threads.</summary>
    public static void Post(Action action) => sPosted.Enqueue(action);

    /// <summary>One frame of exactly this length, without drawing.</summary>
    public static void Step(float seconds)
    {
        Advance(seconds);
        Finish();
    }

    internal static void Advance(float seconds)
    {
        Clock.Advance(seconds);
        Guard(Input.Take);
        for (var left = sPosted.Count; left > 0 && sPosted.TryDequeue(out var action); left--) Guard(action);
        Scenes.Change();
        Frame.Start();
        for (var steps = 0; Clock.StepsDue >= Clock.StepTime; steps++)
        {
            Clock.StepsDue -= Clock.StepTime;
            if (steps > 10) continue; // After a halt the rest is left out, or catching up would halt it again.
            Frame.Step();
            Routine.AtStep();
        }
        Guard(Pointer.Dispatch);
        Frame.Each();
        Routine.AtFrame();
        Guard(Animation.Write);
        Frame.After();
        Graveyard.Empty();
        Guard(Canvas.Prepare);
    }

    /// <summary>What follows drawing.</summary>
    internal static void Finish()
    {
        Routine.AtEnd();
        if (sFirstError is not { } error) return;
        sFirstError = null;
        throw new InvalidOperationException(error.Message, error);
    }

    /// <summary>Destroys everything and starts afresh; preferences stay in memory from then on.</summary>
    public static void Reset()
    {
        Scenes.Reset();
        SceneTree.Clear(true);
        Graveyard.Clear();
        Routine.Clear();
        Frame.Clear();
        sPosted.Clear();
        Preferences.KeepInMemory();
        Resetting?.Invoke();
        Clock.Reset();
        sFirstError = null;
        Quitting = false;
    }

    internal static void Report(string where, Exception e)
    {
        if (ThrowErrors) sFirstError ??= e;
        Uncaught?.Invoke(e);
        Log.Error(where, e);
    }

    /// <summary>Raised for every exception that a hook, event or routine let out.</summary>
    internal static event Action<Exception>? Uncaught;

    internal static void Guard(Action action)
    {
        try { action(); }
        catch (Exception e) { Report(Target(action), e); }
    }

    internal static void Guard<T>(Action<T> action, T value)
    {
        try { action(value); }
        catch (Exception e) { Report(Target(action), e); }
    }

    static string Target(Delegate d) => d.Target as EngineObject is { } o ? o.ToString() : $"{d.Method.DeclaringType?.Name}.{d.Method.Name}";

    /// <summary>Tells all components of the scene that the application was paused, lost its focus or ends.</summary>
    internal static void Tell(Hook hook, bool flag = false)
    {
        foreach (var root in SceneTree.sRoots.ToArray())
            foreach (var c in root.AllBelow<Component>()) c.Call(hook, flag);
    }
}
