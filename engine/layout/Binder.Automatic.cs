/*
 * Fills the fields for which nothing was written, going by their names and types. Fields calls
 * Automatic for each such member, which sends a single object to Single, a list to Row or Records
 * and a record to RecordFields; that one calls Fields again with a narrower scope, so records may
 * nest. What reflection finds out is kept in static dictionaries that all binders share.
 */
using System.Collections.Concurrent;

namespace Engine;

sealed partial class Binder
{
    static readonly ConcurrentDictionary<Type, bool> sHoldsObjects = [];
    static readonly ConcurrentDictionary<Type, Member[]> sBindable = [];
    static readonly ConcurrentDictionary<Type, object?> sPrototypes = [];

    /// <summary>The fields that may find something by themselves.</summary>
    static Member[] Bindable(Type type) => sBindable.GetOrAdd(type, t =>
        [.. Members.Of(t).Values.Where(m => (Values.ItemType(m.Type) ?? m.Type) is var item && (IsObject(item) || TypeRegistry.IsRecord(item) && HoldsObjects(item)))]);

    /// <summary>Finds what a field without an attribute means.</summary>
    Filling? Automatic(Scope scope, Type owner, Member member)
    {
        var type = member.Type;
        if (IsObject(type)) return Single(scope, member) ?? Missing();
        if (Values.ItemType(type) is { } item)
        {
            // Missing only notes the field and gives null, so a list of objects without a match
            // still becomes an empty list, while a list of records without one is left alone and
            // not noted.
            if (IsObject(item)) return Row(scope, member, item) is { } row ? row : Missing() ?? new Filling.List(member, type, item, []);
            return Records(scope, member, item);
        }
        var start = Named(scope, member.Name);
        // With no node of its name, a record is filled only if its owner's constructor makes one;
        // its fields are then searched from the owner's node, since Within keeps the node when it
        // gets null.
        if (start == null && !MakesItself(owner, member)) return null;
        return new Filling.Record(member, type, start != null, RecordFields(scope.Within(member.Name, start), type, start));

        Filling? Missing()
        {
            // An optional field goes into the report at once; the others gather in Unbound, from
            // which Fill makes one note for the whole component.
            if (member.Optional) report.Bound(scope.Part, scope.Prefix + member.Name, "nothing");
            else scope.Unbound.Add(scope.Prefix + member.Name);
            return null;
        }
    }

    /// <summary>
    /// Tries the surest match first: a near node of the field's name, then another component on the
    /// same node, then the one fitting component near by. A node that has the name but lacks the
    /// component doesn't end the first search.
    /// </summary>
    Filling? Single(Scope scope, Member member)
    {
        var type = member.Type;
        foreach (var node in scope.Node!.Near)
        {
            if (!Means(member.Name, node.Name)) continue;
            if (type == typeof(Node)) return At(scope, member, member.Name, node);
            if (node.Find(type) is { } named) return At(scope, member, member.Name, named);
        }
        // Nodes and graphics are bound by name alone; their type says too little to choose by.
        if (type == typeof(Node) || typeof(Graphic).IsAssignableFrom(type)) return null;
        foreach (var own in scope.Node.Parts)
            if (own != scope.Part && type.IsAssignableFrom(own.Type)) return At(scope, member, member.Name, own);
        Part? only = null;
        foreach (var node in scope.Node.Near)
        {
            foreach (var part in node.Parts)
            {
                if (!type.IsAssignableFrom(part.Type)) continue;
                // Two candidates leave the field unbound, as picking one would depend on the order
                // of the nodes.
                if (only != null) return null;
                only = part;
            }
        }
        return only == null ? null : At(scope, member, member.Name, only);
    }

    /// <summary>The nodes "Name0", "Name1" and so on, else the children of a node of that name.</summary>
    static List<Draft> Series(Scope scope, string field, Func<Draft, bool> fits)
    {
        // The count so far is the number wanted next, so the row starts at 0 and ends at the first
        // gap: Slot0, Slot1, Slot3 gives two nodes.
        List<Draft> found = [];
        while (scope.Node!.Near.FirstOrDefault(n => Means(field, n.Name, found.Count) && fits(n)) is { } next) found.Add(next);
        return found.Count > 0 ? found : Named(scope, field) is { } holder ? holder.Children.FindAll(c => fits(c)) : found;
    }

    Filling.List? Row(Scope scope, Member member, Type item)
    {
        var found = Series(scope, member.Name, n => item == typeof(Node) || n.Find(item) != null);
        if (found.Count == 0) return null;
        return new(member, member.Type, item, [.. found.Select((n, i) => item == typeof(Node)
            ? (Filling)At(scope, null, $"{member.Name}[{i}]", n)
            : At(scope, null, $"{member.Name}[{i}]", n.Find(item)!))]);
    }

    Filling.List? Records(Scope scope, Member member, Type item)
    {
        var found = Series(scope, member.Name, _ => true);
        if (found.Count == 0) return null;
        return new(member, member.Type, item, [.. found.Select((n, i) => new Filling.Record(null, item, true, RecordFields(scope.Within($"{member.Name}[{i}]", n), item, n)))]);
    }

    Filling[] RecordFields(Scope scope, Type type, Draft? start)
    {
        // Fields may already have bound vObj or noted it as missing, so both results are dropped
        // here and the record's own start node takes their place.
        var fields = Fields(scope, type, []);
        if (start == null || !Members.Of(type).TryGetValue("vObj", out var self) || self.Type != typeof(Node)) return fields;
        scope.Unbound.Remove($"{scope.Prefix}vObj");
        return [.. fields.Where(f => f.Member != self), At(scope, self, self.Name, start)];
    }

    static Draft? Named(Scope scope, string field) => scope.Node?.Near.FirstOrDefault(n => Means(field, n.Name));

    /// <summary>Whether a field means a node of this name: its own name, or that without the leading "v".</summary>
    static bool Means(ReadOnlySpan<char> field, ReadOnlySpan<char> node, int number = -1)
    {
        if (number >= 0)
        {
            // Splits off as many characters as the number has digits: for Slot12 and 12, 6 - 2 = 4
            // leaves "Slot" and reads "12". Slot01 doesn't match 1, because "Slot0" remains as the
            // name.
            var digits = node.Length - (number < 10 ? 1 : number < 100 ? 2 : 3);
            if (digits <= 0 || !int.TryParse(node[digits..], out var found) || found != number) return false;
            node = node[..digits];
        }
        return field.Equals(node, StringComparison.OrdinalIgnoreCase)
            || field.Length > 1 && field[0] == 'v' && field[1..].Equals(node, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Whether a record has fields that a layout binds by itself.</summary>
    static bool HoldsObjects(Type type)
    {
        // Bindable asks this method about record fields, so a record with a list of its own kind
        // comes back here; it then meets the provisional false, and its other fields decide.
        if (sHoldsObjects.TryGetValue(type, out var known)) return known;
        sHoldsObjects[type] = false; // a record may hold its own kind
        return sHoldsObjects[type] = Bindable(type).Length > 0;
    }

    /// <summary>Whether a class makes the record in a field itself.</summary>
    static bool MakesItself(Type owner, Member member)
    {
        try
        {
            // One instance per owner is made and kept, only to look at its fields. A constructor
            // that throws leaves nothing in the dictionary, so it runs again at the next question.
            return sPrototypes.GetOrAdd(owner, t => Activator.CreateInstance(t)) is { } made && member.Get(made) != null;
        }
        catch (Exception e)
        {
            Log.Error($"A new {owner.Name}", e);
            return false;
        }
    }
}
