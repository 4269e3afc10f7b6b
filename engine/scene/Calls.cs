/*
 * Finds public instance methods by name through reflection and calls them on components. Send asks
 * Find for the method of each component's type and passes it to Invoke, which has Fit convert the
 * argument and hands exceptions to Loop.Report. Find keeps its answers per type and name, under a
 * lock.
 */
using System.Reflection;

namespace Engine;

/// <summary>Public methods called by name, with no or one argument.</summary>
static class Calls
{
    static readonly Dictionary<(Type, string), MethodInfo?> sMethods = [];

    public static MethodInfo? Find(Type type, string name)
    {
        lock (sMethods)
        {
            if (sMethods.TryGetValue((type, name), out var known)) return known;
            // With both Hit() and Hit(int), Hit() wins and the argument is dropped. A miss is
            // stored as null, so it isn't searched for again.
            var found = type.GetMethods(BindingFlags.Public | BindingFlags.Instance)
                .Where(m => m.Name == name && m.GetParameters().Length <= 1 && !m.IsGenericMethod)
                .OrderBy(m => m.GetParameters().Length).FirstOrDefault();
            return sMethods[(type, name)] = found;
        }
    }

    public static void Send(Node node, string method, object? argument)
    {
        var known = false;
        // An index survives a called method that changes the component list; a foreach would
        // throw.
        for (var i = 0; i < node.mComponents.Count; i++)
        {
            var component = node.mComponents[i];
            if (component.mDoomed || Find(component.GetType(), method) is not { } found) continue;
            known = true;
            Invoke(component, found, argument);
        }
        if (!known) Log.Error($"{node}: no component has a method {method}");
    }

    public static void Invoke(EngineObject target, MethodInfo method, object? argument)
    {
        try
        {
            // Fit runs inside the try, so an argument that can't be converted is reported like an
            // exception of the method.
            if (method.GetParameters() is [var one]) method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, [Fit(argument, one.ParameterType)], null);
            else method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, [], null);
        }
        catch (Exception e)
        {
            Loop.Report($"{target}.{method.Name}", e);
        }
    }

    static object? Fit(object? value, Type type)
    {
        if (value == null || type.IsInstanceOfType(value)) return value;
        if (type.IsEnum) return value is string name ? Enum.Parse(type, name, true) : Enum.ToObject(type, value);
        // The invariant culture reads "1.5" alike on every machine.
        return value is IConvertible ? Convert.ChangeType(value, type, System.Globalization.CultureInfo.InvariantCulture) : value;
    }
}
