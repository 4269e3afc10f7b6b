/*
 * Passes focus changes of the application on to whoever subscribed. The static event reaches the
 * one BrumeComponent through the factory, which finds or makes the shared scene object and adds
 * the component if it is missing.
 */
namespace TeeSurge;

/// <summary>Tells modules when the player turns to the game or away.</summary>
public sealed class BrumeComponent : Component
{
    public event Action<bool>? OnApplicationFocusEvent;

    public static event Action<bool> OnAppFocusEvent
    {
        // Subscribing is enough to bring the component into being; AddNew makes sure the result is
        // not null.
        add => BrumeComponentFactory.GetComponent<BrumeComponent>(BrumeComponentFactory.IfNotExist.AddNew)!.OnApplicationFocusEvent += value;
        remove => BrumeComponentFactory.GetComponent<BrumeComponent>(BrumeComponentFactory.IfNotExist.AddNew)!.OnApplicationFocusEvent -= value;
    }

    protected override void WhenCreated() => Node.Keep(Node);

    protected override void WhenFocused(bool focused)
    {
        BrumeLogger.Debug($"OnApplicationFocus: {focused}");
        OnApplicationFocusEvent?.Invoke(focused);
    }
}

/// <summary>The components of the library stand on one scene object.</summary>
public static class BrumeComponentFactory
{
    public enum IfNotExist { AddNew, ReturnNull }

    const string cName = "Brume";
    static Node? sObject;

    /// <summary>
    /// The static field would otherwise still hold the old node after a reset.
    /// </summary>
    static BrumeComponentFactory() => Loop.Resetting += () => sObject = null;

    /// <summary>
    /// Looks for a node of that name before making one, and remembers the result for later calls.
    /// </summary>
    public static Node GameObject => sObject ? sObject : sObject = Node.Find(cName) is { } found ? found : new(cName);

    public static T? GetComponent<T>(IfNotExist ifNotExist) where T : Component, new() =>
        GameObject.Get<T>() is { } found ? found : ifNotExist == IfNotExist.AddNew ? AddComponent<T>() : null;

    public static T AddComponent<T>() where T : Component, new() => GameObject.Add<T>();
}
