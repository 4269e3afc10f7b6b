using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>The classes that layout files may name: components, records and data classes, nested ones as "Outer.Inner".</summary>
public sealed class TypeRegistry
{
    readonly ConcurrentDictionary<string, Type?> mTypes = [];
    readonly List<(Assembly Assembly, string Space)> mAssemblies = [];

    public TypeRegistry() => Add(typeof(TypeRegistry).Assembly, nameof(Engine));

    /// <summary>What layout files are read with.</summary>
    public static TypeRegistry Current { get; internal set; } = new();

    /// <summary>Takes all classes of an assembly in this namespace. Each is looked up when a file names it: to load thousands would hold up the start.</summary>
    public void Add(Assembly assembly, string space)
    {
        if (mAssemblies.Contains((assembly, space))) return;
        mAssemblies.Add((assembly, space));
        // What a file has asked for in vain may be in it.
        foreach (var (name, type) in mTypes)
            if (type == null) mTypes.TryRemove(name, out _);
    }

    internal void Add(Type type, string? name = null)
    {
        if (!CanBeNamed(type)) return;
        name ??= NameOf(type);
        if (Find(name) is { } known) throw Doubled(name, known, type);
        mTypes[name] = type;
    }

    /// <summary>Two equal names are an error, since a file could mean either.</summary>
    public Type? Find(string name) => mTypes.GetOrAdd(name, static (name, assemblies) =>
    {
        Type? found = null;
        foreach (var (assembly, space) in assemblies)
        {
            if (assembly.GetType($"{space}.{name.Replace('.', '+')}") is not { } type || !CanBeNamed(type)) continue;
            if (assembly == typeof(TypeRegistry).Assembly ? !type.IsVisible : type.IsNestedPrivate) continue;
            found = found == null ? type : throw Doubled(name, found, type);
        }
        return found != null && CanBeMade(found) ? found : null;
    }, mAssemblies);

    static InvalidOperationException Doubled(string name, Type one, Type other) => new($"Two classes are called {name}: {one.FullName} and {other.FullName}");

    /// <summary>A plain class or structure whose fields stand in the file that uses it.</summary>
    internal static bool IsRecord(Type type) =>
        type is { IsPrimitive: false, IsEnum: false, IsAbstract: false, IsArray: false, IsGenericType: false } && type.Namespace?.StartsWith("System") != true
        && !typeof(EngineObject).IsAssignableFrom(type) && !typeof(Delegate).IsAssignableFrom(type) && !typeof(IWired).IsAssignableFrom(type)
        && !Values.Knows(type) && (type.IsValueType || type.GetConstructor([]) != null);

    static bool CanBeNamed(Type type) =>
        type is { IsGenericType: false, IsInterface: false, IsEnum: false } && !(type.IsAbstract && type.IsSealed) && type.FullName?.Contains('<') == false
        && !typeof(Delegate).IsAssignableFrom(type) && !typeof(Attribute).IsAssignableFrom(type) && !typeof(Exception).IsAssignableFrom(type);

    // Asked only for what a file names, since it takes long for thousands of classes.
    static bool CanBeMade(Type type) => type.IsValueType || type.IsAbstract && typeof(Component).IsAssignableFrom(type) || type.GetConstructor([]) != null;

    static string NameOf(Type type) => type.DeclaringType is { } outer ? $"{NameOf(outer)}.{type.Name}" : type.Name;
}
