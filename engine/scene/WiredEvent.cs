using System.Reflection;

namespace Engine;

/// <summary>A call that a layout file wires to an event: a component's method, with a constant or the event's own value.</summary>
/// <param name="Above">The target only tells where to look: the nearest component of the method's class on its node or above is called.</param>
public sealed record WiredCall(EngineObject Target, MethodInfo Method, object? Argument, bool HasArgument, bool Above = false)
{
    /// <summary>For whoever wants to know which of them are ever made.</summary>
    internal static Action<MethodInfo>? Made;

    internal void Invoke(object? argument)
    {
        if (!Target) return;
        Made?.Invoke(Method);
        if (!Above)
        {
            Calls.Invoke(Target, Method, argument);
            return;
        }
        for (var node = ((Component)Target).Node; node; node = node.Parent)
        {
            if (node.Get(Method.ReflectedType!) is not { } found) continue;
            Calls.Invoke(found, Method, argument);
            return;
        }
        Log.Error($"{Target}: there is no {Method.ReflectedType!.Name} above that could {Method.Name}");
    }
}

/// <summary>An event with listeners from code and calls from layout files.</summary>
public sealed class WiredEvent : IWired
{
    WiredCall[] mCalls = [];
    Action[] mActions = [];

    public void Raise()
    {
        foreach (var call in mCalls) call.Invoke(call.Argument);
        foreach (var action in mActions) Loop.Guard(action);
    }

    public void Add(Action a) => mActions = [.. mActions, a];
    public void Remove(Action a) => mActions = WiredLists.Without(mActions, a);

    /// <summary>Forgets the listeners from code; what a layout wired stays.</summary>
    public void Clear() => mActions = [];
    public int Count => mCalls.Length + mActions.Length;

    WiredCall[] IWired.Wired => mCalls;
    void IWired.Wire(WiredCall call) => mCalls = [.. mCalls, call];
    object IWired.CopyWired(Dictionary<object, object> twins) => new WiredEvent { mCalls = WiredLists.Turned(mCalls, twins) };
}

/// <summary>As <see cref="WiredEvent"/>, with a value.</summary>
public sealed class WiredEvent<T> : IWired
{
    WiredCall[] mCalls = [];
    Action<T>[] mActions = [];

    public void Raise(T value)
    {
        foreach (var call in mCalls) call.Invoke(call.HasArgument ? call.Argument : value);
        foreach (var action in mActions) Loop.Guard(action, value);
    }

    public void Add(Action<T> a) => mActions = [.. mActions, a];
    public void Remove(Action<T> a) => mActions = WiredLists.Without(mActions, a);
    public void Clear() => mActions = [];
    public int Count => mCalls.Length + mActions.Length;

    WiredCall[] IWired.Wired => mCalls;
    void IWired.Wire(WiredCall call) => mCalls = [.. mCalls, call];
    object IWired.CopyWired(Dictionary<object, object> twins) => new WiredEvent<T> { mCalls = WiredLists.Turned(mCalls, twins) };
}

static class WiredLists
{
    public static T[] Without<T>(T[] list, T item)
    {
        var i = Array.IndexOf(list, item);
        return i < 0 ? list : [.. list[..i], .. list[(i + 1)..]];
    }

    public static WiredCall[] Turned(WiredCall[] calls, Dictionary<object, object> twins) =>
        [.. calls.Select(c => c with { Target = (EngineObject)twins.GetValueOrDefault(c.Target, c.Target) })];
}
