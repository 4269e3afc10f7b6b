using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Base of nodes, components and loaded assets. A destroyed object equals null.</summary>
public abstract class EngineObject
{
    internal bool mDestroyed;

    public virtual string Name { get; set; } = "";

    /// <summary>The form in which all log texts name an object.</summary>
    public override string ToString() => mDestroyed ? "null" : $"{Name} ({GetType().Name})";

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        var first = a is null || a.mDestroyed;
        var second = b is null || b.mDestroyed;
        return first || second ? first && second : ReferenceEquals(a, b);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);
    public static implicit operator bool([NotNullWhen(true)] EngineObject? o) => o is { mDestroyed: false };
    public override bool Equals(object? other) => other is EngineObject o ? this == o : other is null && mDestroyed;
    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    /// <summary>Queues the object; it goes at the end of the frame, or after so many seconds of game time.</summary>
    public static void Destroy(EngineObject? o, float delay = 0) => Graveyard.Add(o, delay);
    public static void DestroyNow(EngineObject? o) => Graveyard.Bury(o);

    /// <summary>Copies a node, or the node of a component, and gives the copy's counterpart; assets get a plain copy.</summary>
    public static T Clone<T>(T template, Node? parent = null) where T : EngineObject => Cloning.Clone(template, parent);

    /// <summary>Releases what the object holds outside of managed memory.</summary>
    protected virtual void Release() { }
    internal void Bury()
    {
        if (mDestroyed) return;
        Release();
        mDestroyed = true;
    }
}

/// <summary>What this member gives is alive, or it is null: its callers may use "?." on it.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property)]
public sealed class LivingAttribute : Attribute;
