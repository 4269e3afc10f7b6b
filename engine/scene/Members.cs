using System.Reflection;

namespace Engine;

/// <summary>Marks a field that may stay empty in a layout without a log line.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OptionalAttribute : Attribute;

/// <summary>Marks a component that looks through its scene for what its layout doesn't name, and says itself what is missing then.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CompletesItselfAttribute : Attribute;

/// <summary>Marks an engine property that is run-time state: layouts can't set it, copies don't take it over.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class StateAttribute : Attribute;

/// <summary>A field or property of a component or data class that can be authored.</summary>
public sealed class Member(MemberInfo info)
{
    public string Name => info.Name;
    public Type Type { get; } = info is FieldInfo f ? f.FieldType : ((PropertyInfo)info).PropertyType;
    public MemberInfo Info => info;
    public bool Optional { get; } = info.IsDefined(typeof(OptionalAttribute));
    public object? Get(object owner) => info is FieldInfo f ? f.GetValue(owner) : ((PropertyInfo)info).GetValue(owner);
    public void Set(object owner, object? value)
    {
        if (info is FieldInfo f) f.SetValue(owner, value);
        else ((PropertyInfo)info).SetValue(owner, value);
    }
}

/// <summary>What can be authored on a type: public fields, and the public properties of the engine's own classes.</summary>
public static class Members
{
    static readonly Dictionary<Type, Dictionary<string, Member>> sPlans = [];

    public static IReadOnlyDictionary<string, Member> Of(Type type)
    {
        lock (sPlans)
        {
            if (sPlans.TryGetValue(type, out var plan)) return plan;
            plan = [];
            for (var t = type; t != null && t != typeof(object) && t != typeof(EngineObject); t = t.BaseType)
            {
                const BindingFlags own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
                foreach (var f in t.GetFields(own))
                    if (!f.IsInitOnly && !f.IsDefined(typeof(StateAttribute))) plan.TryAdd(f.Name, new(f));
                if (t.Assembly != typeof(Members).Assembly) continue;
                foreach (var p in t.GetProperties(own))
                    if (p.GetMethod is { IsPublic: true } && p.SetMethod is { IsPublic: true } && p.GetIndexParameters().Length == 0
                        && p.Name != nameof(EngineObject.Name) && !p.IsDefined(typeof(StateAttribute)))
                        plan.TryAdd(p.Name, new(p));
            }
            return sPlans[type] = plan;
        }
    }
}
