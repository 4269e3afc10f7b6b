using System.Reflection;

namespace Engine;

/// <summary>The classes that layout files may name: components, records and data classes, nested ones as "Outer.Inner".</summary>
public sealed class TypeRegistry
{
    readonly Dictionary<string, Type> mTypes = [];
    readonly HashSet<Assembly> mAssemblies = [];

    public TypeRegistry() => Add(typeof(TypeRegistry).Assembly);

    /// <summary>What layout files are read with.</summary>
    public static TypeRegistry Current { get; internal set; } = new();

    /// <summary>Takes all classes of an assembly. Two equal names are an error, since a file could mean either.</summary>
    public void Add(Assembly assembly)
    {
        if (!mAssemblies.Add(assembly)) return;
        var own = assembly == typeof(TypeRegistry).Assembly;
        foreach (var type in assembly.GetTypes())
            if (own ? type.IsVisible : !type.IsNestedPrivate) Add(type);
    }

    internal void Add(Type type, string? name = null)
    {
        if (!CanBeNamed(type)) return;
        name ??= NameOf(type);
        if (!mTypes.TryAdd(name, type)) throw new InvalidOperationException($"Two classes are called {name}: {mTypes[name].FullName} and {type.FullName}");
    }

    public Type? Find(string name) => mTypes.TryGetValue(name, out var type) && CanBeMade(type) ? type : null;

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
