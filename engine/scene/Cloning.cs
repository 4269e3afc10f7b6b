/*
 * Copies a node tree in two passes that share one dictionary, twins, which leads from each source
 * object to its copy. Twin first builds the nodes and bare components; Fill then copies the
 * members, by which time a reference to any of them finds its counterpart. Value decides whether
 * something is shared, redirected or copied, and returns to Fill through Copy for nested records.
 * The finished tree is given its parent last, by Settle.
 */
using System.Collections;
using System.Collections.Concurrent;

namespace Engine;

/// <summary>Copies node trees: values, records and lists are copied, assets shared, references within the tree turned to the copy.</summary>
static class Cloning
{
    /// <summary>What is copied of a type, and whether its values can be taken as they are.</summary>
    static readonly ConcurrentDictionary<Type, (Member Member, bool Plain)[]> sPlans = [];

    public static T Clone<T>(T template, Node? parent) where T : EngineObject
    {
        if (!template) throw new ArgumentException("There is nothing to copy", nameof(template));
        if (template is ICopied asset) return (T)(object)asset.Copy();
        var source = template as Node ?? ((Component)(object)template).Node;
        Dictionary<object, object> twins = new(ReferenceEqualityComparer.Instance);
        var copy = Twin(source, null, twins);
        // Records join the twins while they are copied.
        foreach (var (from, to) in twins.ToArray())
            if (from is Component) Fill(from, to, twins);
        copy.Settle(parent);
        return (T)twins[template];
    }

    static Node Twin(Node source, Node? parent, Dictionary<object, object> twins)
    {
        var copy = Node.Asleep(source.Name);
        copy.TakeFrom(source);
        twins[source] = copy;
        if (parent is not null) copy.Hang(parent);
        foreach (var c in source.mComponents)
            if (!c.mDoomed) twins[c] = copy.Add(c.GetType());
        foreach (var child in source.mChildren)
            if (!child.mDoomed) Twin(child, copy, twins);
        return copy;
    }

    static void Fill(object from, object to, Dictionary<object, object> twins)
    {
        foreach (var (member, plain) in sPlans.GetOrAdd(from.GetType(), Examine))
        {
            var value = member.Get(from);
            member.Set(to, plain ? value : Value(value, twins));
        }
    }

    /// <summary>
    /// Delegates are left out, so the copy doesn't take over the source's handlers. An int or a
    /// Vector3 is plain and is assigned directly; a List&lt;int&gt; isn't, and goes through Value.
    /// </summary>
    static (Member, bool)[] Examine(Type type) =>
        [.. Members.Of(type).Values.Where(m => !typeof(Delegate).IsAssignableFrom(m.Type)).Select(m => (m, m.Type == typeof(string) || m.Type.IsValueType && !HoldsObjects(m.Type)))];

    internal static object? Value(object? value, Dictionary<object, object> twins)
    {
        switch (value)
        {
            case null or string or Type or Delegate: return value;
            // This stands before ICopied, so an asset that is both is shared when a member refers
            // to it, though it is copied when it is itself the template.
            case EngineObject: return twins.GetValueOrDefault(value, value);
            case ICopied own: return own.Copy();
            case IWired wired: return wired.CopyWired(twins);
        }
        var type = value.GetType();
        if (type.IsPrimitive || type.IsEnum) return value;
        if (type.IsValueType) return HoldsObjects(type) ? Copy(value, type, twins) : value;
        if (value is Array array)
        {
            var copy = (Array)array.Clone();
            // The array's clone is shallow, which is enough for an int[]; elements that may hold
            // references are replaced one by one.
            if (HoldsObjects(type.GetElementType()!))
                for (var i = 0; i < copy.Length; i++) copy.SetValue(Value(copy.GetValue(i), twins), i);
            return copy;
        }
        if (value is IList list && type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var copy = (IList)Activator.CreateInstance(type)!;
            foreach (var item in list) copy.Add(Value(item, twins));
            return copy;
        }
        // System classes other than List, such as a Dictionary, and classes without a public
        // parameterless constructor stay shared with the source.
        return type.Namespace?.StartsWith("System") == true || type.GetConstructor([]) == null ? value : Copy(value, type, twins);
    }

    static object Copy(object value, Type type, Dictionary<object, object> twins)
    {
        if (twins.TryGetValue(value, out var known)) return known;
        var copy = Activator.CreateInstance(type)!;
        // Entered before Fill, so records that refer to each other in a circle end here, and two
        // members with the same record share one copy. Boxed structs have no identity worth
        // keeping.
        if (!type.IsValueType) twins[value] = copy;
        Fill(value, copy, twins);
        return copy;
    }

    /// <summary>
    /// Structs of System namespaces and of this assembly count as holding none, so they are
    /// assigned whole, including any references inside.
    /// </summary>
    static bool HoldsObjects(Type type) =>
        !type.IsPrimitive && !type.IsEnum && type != typeof(string) && (!type.IsValueType || type.Namespace?.StartsWith("System") != true && type.Assembly != typeof(Cloning).Assembly);
}

/// <summary>An asset that knows how to copy itself.</summary>
interface ICopied
{
    object Copy();
}

/// <summary>Wired events take their authored calls, not their listeners, to the copy.</summary>
interface IWired
{
    WiredCall[] Wired { get; }
    object CopyWired(Dictionary<object, object> twins);
    void Wire(WiredCall call);
}
