/*
 * Builds small methods at run time that get and set a member, so animated values need neither
 * reflection nor boxing at each use. To makes both delegates at the first request for a member and
 * caches them, once per T.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;

namespace Engine;

delegate T Getter<out T>(object owner);
delegate void Setter<in T>(object owner, T value);

/// <summary>Reads and writes a field or property of a known type without boxing its value.</summary>
sealed class Access<T>(Getter<T> get, Setter<T> set)
{
    static readonly ConcurrentDictionary<MemberInfo, Access<T>> sKnown = [];

    public Getter<T> Get => get;
    public Setter<T> Set => set;

    /// <summary>
    /// T must be the exact type of the member, since the emitted code converts nothing. A property
    /// needs both accessors, because both delegates are made at once.
    /// </summary>
    public static Access<T> To(MemberInfo member) => sKnown.GetOrAdd(member, m => new(MakeGetter(m), MakeSetter(m)));

    static Getter<T> MakeGetter(MemberInfo member)
    {
        // The last argument skips visibility checks, which lets private members be reached.
        var method = new DynamicMethod($"get {member.Name}", typeof(T), [typeof(object)], typeof(Access<T>).Module, true);
        var code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Castclass, member.DeclaringType!);
        if (member is FieldInfo field) code.Emit(OpCodes.Ldfld, field);
        else code.Emit(OpCodes.Callvirt, ((PropertyInfo)member).GetMethod!);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Getter<T>>();
    }

    static Setter<T> MakeSetter(MemberInfo member)
    {
        var method = new DynamicMethod($"set {member.Name}", typeof(void), [typeof(object), typeof(T)], typeof(Access<T>).Module, true);
        var code = method.GetILGenerator();
        // Stfld and the setter call expect the owner below the value on the stack, so it is loaded
        // first.
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Castclass, member.DeclaringType!);
        code.Emit(OpCodes.Ldarg_1);
        if (member is FieldInfo field) code.Emit(OpCodes.Stfld, field);
        else code.Emit(OpCodes.Callvirt, ((PropertyInfo)member).SetMethod!);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Setter<T>>();
    }
}
