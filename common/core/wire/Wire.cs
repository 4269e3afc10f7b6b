/*
 * Turns parsed JSON into typed records and back, by reflection over the key attributes of their
 * members. Reading starts in Read or the public Fill and goes member by member through the private
 * Fill to In, which calls Fill again for nested records. Writing runs the other way, with Members
 * and Out calling each other. Both directions take their member lists from Of, which caches them
 * in sMembers, so keys and order agree. A form that In reads differently needs the matching change
 * in Out.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace TeeSurge;

/// <summary>JSON that doesn't have the form of its record.</summary>
public sealed class WireException(string message, Exception? inner = null) : FormatException(message, inner);

/// <summary>For what follows from a record's other members.</summary>
public interface IWireHook
{
    /// <summary>
    /// Runs once the record's own keyed members are set. The flag is false when the value was null
    /// or no object, so the required members still hold what the constructor gave them.
    /// </summary>
    void AfterRead(bool pHadObject);
}

/// <summary>Reads and writes records by the keys that their members name. Client and server use the same classes.</summary>
public static class Wire
{
    sealed record Member(KeyAttribute Key, Type Type, Func<object, object?> Get, Action<object, object?> Set);

    const BindingFlags cMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    /// <summary>
    /// Keyed by record type and exact attribute type, so reflection over a type's members is not
    /// repeated for each record.
    /// </summary>
    static readonly ConcurrentDictionary<(Type, Type), Member[]> sMembers = new();

    /// <summary>
    /// A bad member surfaces as WireException, but a list or map of the wrong form at the very top
    /// throws a plain FormatException. Catching FormatException covers both.
    /// </summary>
    public static T Read<T>(object? pJson) => (T)In(pJson, typeof(T), As.Value)!;

    /// <param name="pKind">Which attribute names the keys; <see cref="FormAttribute"/> for a form.</param>
    public static void Fill(object pRecord, JsonObj? pRaw, Type? pKind = null)
    {
        foreach (var member in Of(pRecord.GetType(), pKind ?? typeof(KeyAttribute)))
        {
            try
            {
                Fill(pRecord, pRaw, member);
            }
            catch (Exception e) when (e is not WireException)
            {
                // Reflection wraps what a setter throws, so the inner exception carries the useful
                // message. A WireException from a nested record passes the filter untouched and
                // thus names the innermost record and key.
                var reason = (e as TargetInvocationException)?.InnerException ?? e;
                throw new WireException($"{pRecord.GetType().Name} \"{member.Key.Name}\": {reason.Message}", reason);
            }
        }
        // The hook waits for the loop because it may depend on any member, and it is skipped when
        // another attribute kind was asked for.
        if (pKind == null) (pRecord as IWireHook)?.AfterRead(pRaw != null);
    }

    static void Fill(object pRecord, JsonObj? pRaw, Member pMember)
    {
        var (key, type) = (pMember.Key, pMember.Type);
        // Without an object, required members keep their initial values instead of failing; a key
        // missing from an object that does exist throws further down.
        if (pRaw == null && key.Need >= Need.Must) return;
        if (key.How == As.Same)
        {
            // The member shares its parent's object instead of having a key of its own. It is set
            // only if at least one of its keys is present, and otherwise keeps its initial value.
            if (type == typeof(JsonObj) ? pRaw != null : Of(type, typeof(KeyAttribute)).Any(m => pRaw?.ContainsKey(m.Key.Name) == true))
                pMember.Set(pRecord, In(pRaw, type, As.Value));
            return;
        }
        if (key.Last >= 0)
        {
            // The key is a format for the number: "slot{0}" from 1 to 3 reads slot1, slot2 and
            // slot3. Absent ones are filled by One, so the count stays fixed.
            pMember.Set(pRecord, Numbered(type, key.First, key.Last, i => One(pRaw, string.Format(CultureInfo.InvariantCulture, key.Name, i), Item(type), key)));
            return;
        }
        // Null stands for an absent key as well as for an explicit null, which is why the next
        // check asks ContainsKey.
        var value = pRaw?.GetValueOrDefault(key.Name);
        if (key.Need >= Need.Must && !pRaw!.ContainsKey(key.Name)) throw new WireException($"{pRecord.GetType().Name} \"{key.Name}\" is missing");
        // ParseUtil.Get decides the value even for an absent key, so the initial value is
        // overwritten. In the other branch a null reaches In only for Need.Must, and an optional
        // list of the wrong form is ignored rather than refused.
        if (key.Need == Need.Plain && key.How == As.Value && IsPlain(type)) pMember.Set(pRecord, ParseUtil.Get(pRaw, key.Name, type));
        else if (value == null ? key.Need == Need.Must : key.Need >= Need.Must || key.How != As.Value || !IsList(type) || value is List<object?>)
            pMember.Set(pRecord, In(value, type, key.How));
    }

    static object? One(JsonObj? pRaw, string pName, Type pType, KeyAttribute pKey) =>
        pKey.Need == Need.Plain ? ParseUtil.Get(pRaw, pName, pType)
        : pRaw?.GetValueOrDefault(pName) is { } value ? In(value, pType, pKey.How)
        : pType == typeof(DateTime) ? TimeUtil.InitDateTime
        : pType.IsValueType || IsList(pType) ? Activator.CreateInstance(pType) : null;

    public static JsonMembers Members(object pRecord, Type? pKind = null)
    {
        JsonMembers to = [];
        foreach (var member in Of(pRecord.GetType(), pKind ?? typeof(KeyAttribute)))
        {
            var (key, type, value) = (member.Key, member.Type, member.Get(pRecord));
            if (key.How == As.Same)
            {
                if (value is JsonObj raw) to.AddRange(raw.Select(pair => (pair.Key, pair.Value)));
                else if (value != null) to.AddRange(Members(value));
            }
            else if (key.Last >= 0)
            {
                // A numbered member must hold a value for the whole range: lists and arrays count
                // from 0, maps by the number itself. An empty value type is written as its
                // default, while an empty reference leaves its key out.
                for (var i = key.First; i <= key.Last; i++)
                {
                    var item = value is IDictionary map ? map[i] : ((IList)value!)[i - key.First];
                    if (item == null && Item(type).IsValueType) item = Activator.CreateInstance(Item(type));
                    if (item != null) to.Add((string.Format(CultureInfo.InvariantCulture, key.Name, i), Out(item, key.How)));
                }
            }
            else if (value != null) to.Add((key.Name, Out(value, key.How)));
            else if (key.Need == Need.MustOrNull) to.Add((key.Name, null));
            else if (key.Need == Need.Must) to.Add((key.Name, IsPlain(type) ? null : Out(type.IsArray ? Array.CreateInstance(Item(type), 0) : Activator.CreateInstance(type))));
        }
        return to;
    }

    /// <summary>
    /// The order of the arms matters: special forms come first, and maps by text before other maps,
    /// which lose their keys because Map finds them again in the records. Floor and Cut differ
    /// below zero: -0.0015 becomes -2 with Floor and -1 with Cut. Whole numbers and enums all
    /// become long, other value types text.
    /// </summary>
    public static object? Out(object? pValue, As pHow = As.Value) => (pHow, pValue) switch
    {
        (As.Json, _) => Json.Text(Out(pValue)),
        (As.One, _) => pValue is true ? 1L : 0L,
        (As.Floor, float f) => (long)MathF.Floor(f * 1000),
        (As.Cut, float f) => (long)(f * 1000),
        (As.Text, IList list) => string.Join(',', list.Cast<object>().Select(ParseUtil.Text)),
        (_, null or string or bool or JsonMembers or JsonObj) => pValue,
        (As.Value, int or long or short or Enum) => Convert.ToInt64(pValue, CultureInfo.InvariantCulture),
        (_, ValueType) => ParseUtil.Text(pValue),
        (_, IDictionary { Keys: ICollection<string> } map) => Named(map),
        (_, IDictionary map) => map.Values.Cast<object?>().Select(e => Out(e)).ToList(),
        (_, IList list) => list.Cast<object?>().Select(e => Out(e)).ToList(),
        _ => Whole(pValue.GetType()) is { } own ? Out(own.Get(pValue)) ?? new List<object?>() : Members(pValue),
    };

    static JsonMembers Named(IDictionary pMap)
    {
        JsonMembers to = [];
        foreach (string name in pMap.Keys) to.Add((name, Out(pMap[name])));
        return to;
    }

    static object? In(object? pValue, Type pType, As pHow)
    {
        switch (pHow)
        {
            case As.Json: pValue = Json.Parse((string)pValue!); break;
            case As.Text when IsList(pType):
                // Splitting an empty text would give one empty element, so it is turned into an
                // empty list first.
                pValue = pValue is "" ? new List<object?>() : ((string)pValue!).Split(',').ToList<object?>();
                break;
            case As.One: return ParseUtil.Text(pValue) == "1";
            // Undoes the factor of 1000 from Out: 1235 becomes 1.235.
            case As.Floor or As.Cut: return int.Parse(ParseUtil.Text(pValue)!, CultureInfo.InvariantCulture) / 1000f;
        }
        if (IsPlain(pType)) return ParseUtil.Strict(pValue, pType);
        // Anything but an object gives null here, whereas maps and lists of the wrong form throw.
        if (pType == typeof(JsonObj)) return pValue as JsonObj;
        if (IsMap(pType)) return Map(pValue, pType);
        if (IsList(pType))
        {
            var list = pValue as List<object?> ?? throw new FormatException("no list");
            return Numbered(pType, 0, list.Count - 1, i => In(list[i], Item(pType), As.Value));
        }
        var record = Activator.CreateInstance(pType)!;
        if (Whole(pType) is not { } own)
        {
            // A value that is no object arrives as null, so the result is a record with defaults,
            // not null.
            Fill(record, pValue as JsonObj);
            return record;
        }
        // This path sets the only member without going through Fill, so it has to call the hook
        // itself.
        own.Set(record, In(pValue, own.Type, As.Value));
        (record as IWireHook)?.AfterRead(true);
        return record;
    }

    /// <summary>A map by text is an object; one by number is a list of records, each kept under its first member.</summary>
    static IDictionary Map(object? pValue, Type pType)
    {
        var map = (IDictionary)Activator.CreateInstance(pType)!;
        var (code, item) = (pType.GetGenericArguments()[0], Item(pType));
        if (code == typeof(string))
        {
            foreach (var (name, value) in pValue as JsonObj ?? throw new FormatException("no object")) map[name] = In(value, item, As.Value);
            return map;
        }
        foreach (var element in pValue as List<object?> ?? throw new FormatException("no list"))
        {
            var record = In(element, item, As.Value)!;
            // The key comes from the first member in the order of Of, base classes first, so
            // moving members can change it. Of two records with the same key the later one stays.
            map[Convert.ChangeType(Of(item, typeof(KeyAttribute))[0].Get(record)!, code, CultureInfo.InvariantCulture)] = record;
        }
        return map;
    }

    /// <summary>
    /// Arrays are shifted to start at 0, maps keep the number as key, and lists just append. An
    /// empty list comes in as 0 to -1 and gives length 0.
    /// </summary>
    static object Numbered(Type pType, int pFirst, int pLast, Func<int, object?> pItem)
    {
        if (pType.IsArray)
        {
            var array = Array.CreateInstance(Item(pType), pLast - pFirst + 1);
            for (var i = pFirst; i <= pLast; i++) array.SetValue(pItem(i), i - pFirst);
            return array;
        }
        var to = Activator.CreateInstance(pType)!;
        for (var i = pFirst; i <= pLast; i++)
        {
            if (to is IDictionary map) map[i] = pItem(i);
            else ((IList)to).Add(pItem(i));
        }
        return to;
    }

    /// <summary>Base classes first, then as written.</summary>
    static Member[] Of(Type pType, Type pKind) => sMembers.GetOrAdd((pType, pKind), of => [..
        from m in of.Item1.GetMembers(cMembers)
        from key in m.GetCustomAttributes<KeyAttribute>()
        where key.GetType() == of.Item2
        orderby Depth(m.DeclaringType), key.Line
        select m is FieldInfo field ? new Member(key, field.FieldType, field.GetValue, field.SetValue)
            : new Member(key, ((PropertyInfo)m).PropertyType, ((PropertyInfo)m).GetValue, ((PropertyInfo)m).SetValue)]);

    /// <summary>
    /// Counts the steps up to object, which has depth 1, so a base class sorts before what derives
    /// from it.
    /// </summary>
    static int Depth(Type? pType) => pType == null ? 0 : 1 + Depth(pType.BaseType);

    /// <summary>The only member of a record that is a list or a map itself.</summary>
    static Member? Whole(Type pType) => Of(pType, typeof(KeyAttribute)) is [{ Key: { Name: "", How: As.Value } } member] ? member : null;

    static bool IsList(Type pType) => pType.IsArray || pType.IsGenericType && pType.GetGenericTypeDefinition() == typeof(List<>);
    static bool IsMap(Type pType) => pType.IsGenericType && pType.GetGenericTypeDefinition() == typeof(Dictionary<,>);
    /// <summary>
    /// Includes every struct, enum and nullable value, so none of these is read as a nested record.
    /// </summary>
    static bool IsPlain(Type pType) => pType.IsValueType || pType == typeof(string);
    /// <summary>
    /// The last type argument is the element for both kinds: Foo for List&lt;Foo&gt; and for
    /// Dictionary&lt;int, Foo&gt;.
    /// </summary>
    static Type Item(Type pType) => pType.GetElementType() ?? pType.GetGenericArguments()[^1];
}
