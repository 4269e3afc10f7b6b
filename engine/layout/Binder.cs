/*
 * Make numbers the whole draft first and fills the parts afterwards, because references are stored
 * as indices and may point to nodes further down. For each part, Fill calls Fields, which gives
 * written settings to Explicit and the remaining bindable members to Automatic. Errors go to the
 * report and the work continues, so one run shows them together. The node and part lists are not
 * emptied, so a binder serves a single Make. Data uses the same steps for an asset without nodes.
 */
namespace Engine;

/// <summary>Turns a draft into a plan: values are read, references found, once for all buildings.</summary>
sealed partial class Binder(Report report)
{
    /// <summary>Where a field is being filled: its component, the node that paths and searches begin at, and what stayed empty.</summary>
    sealed record Scope(Part Part, Draft? Node, string Prefix, List<string> Unbound)
    {
        /// <summary>
        /// A null node keeps the current one. The copy shares the Unbound list, so names missed in
        /// nested records reach the component's note with their full prefix, such as
        /// "Rows[0].Icon".
        /// </summary>
        public Scope Within(string field, Draft? node) => this with { Prefix = $"{Prefix}{field}.", Node = node ?? Node };
    }

    readonly List<Draft> mNodes = [];
    readonly List<Part> mParts = [];

    public Plan Make(string path, Draft root)
    {
        List<Plan.Place> places = [];
        Number(root, -1, HasFlat(root), 0, places);
        return new(path, [.. places], [.. mParts.Select(p => new Plan.Piece(p.Type, p.Node!.Index, Fill(p)))]);
    }

    void Number(Draft draft, int parent, bool aboveFlat, int aboveLayer, List<Plan.Place> places)
    {
        // A node is counted and placed before its children, so its index is also its position in
        // places, and a parent comes before its children.
        draft.Index = mNodes.Count;
        mNodes.Add(draft);
        // Under a flat node or a canvas, a node is flat too unless it has a position of its own.
        var flat = IsFlat(draft) || aboveFlat && draft.Position == null;
        var canvas = draft.Find(typeof(Canvas)) != null;
        // Must happen before the parts are numbered, so that the added Rect gets an index, ahead
        // of the node's other parts.
        if (flat && draft.Find(typeof(Rect)) == null) draft.Parts.Insert(0, new(typeof(Rect), draft, draft.From));
        foreach (var part in draft.Parts)
        {
            part.Index = mParts.Count;
            mParts.Add(part);
        }
        // A written layer wins, then the canvas layer for flat nodes and canvases, then the
        // parent's. Under a parent on layer 8, a flat child still gets 5 and a plain one 8.
        var layer = draft.Layer ?? (flat || canvas ? cCanvasLayer : aboveLayer);
        var posed = draft.Position != null || draft.Angles != default || draft.Scale != System.Numerics.Vector3.One;
        places.Add(new(draft.Name, draft.Tag, layer, draft.Active, parent, flat ? draft.Rect ?? RectForm.Fill : null, posed,
            draft.Position ?? default, Turn.FromAngles(draft.Angles), draft.Scale));
        foreach (var child in draft.Children) Number(child, draft.Index, flat || canvas, layer, places);
    }

    const int cCanvasLayer = 5;

    static bool IsFlat(Draft draft) => draft.Rect != null || draft.Find(typeof(Rect)) != null || draft.Find(typeof(Graphic)) != null;

    /// <summary>Whether a file without a canvas of its own is meant to lie on one.</summary>
    static bool HasFlat(Draft draft) => IsFlat(draft) || draft.Find(typeof(Canvas)) == null && draft.Children.Any(HasFlat);

    Filling[] Fill(Part part)
    {
        var scope = new Scope(part, part.Node, "", []);
        var fillings = Fields(scope, part.Type, part.Settings);
        if (scope.Unbound.Count > 0 && !part.Type.IsDefined(typeof(CompletesItselfAttribute), true)) report.Note(part.From, $"{part.Type.Name} on {part.Node!.Path}: nothing for {string.Join(", ", scope.Unbound)}");
        return fillings;
    }

    /// <summary>An asset that is written as fields.</summary>
    public object Data(Type type, Element element)
    {
        // The part has no node, so Fields stops after the written settings and nothing is searched
        // for. The attributes "name" and "type" are skipped, as they aren't taken for fields.
        var part = new Part(type, null, element);
        foreach (var (name, text) in element.Attributes)
            if (name is not ("name" or "type")) part.Settings.Add(new(name, element, null) { Text = text });
        foreach (var child in element.Children) part.Settings.Add(Setting.Of(child, null));
        return new Filling.Record(null, type, true, Fields(new(part, null, "", []), type, part.Settings)).Make(new([], []));
    }

    Filling[] Fields(Scope scope, Type type, List<Setting> settings)
    {
        List<Filling> fillings = [];
        var members = Members.Of(type);
        foreach (var setting in settings)
        {
            if (!members.TryGetValue(setting.Name, out var member)) report.Error(setting.From, $"{type.Name} has no field {setting.Name}");
            else if (Explicit(scope, member, member.Type, setting) is { } filling) fillings.Add(filling);
        }
        if (scope.Node == null) return [.. fillings];
        // A setting counts as written even if it failed, so a wrong reference isn't quietly
        // replaced by a guess.
        foreach (var member in Bindable(type))
            if (!settings.Exists(s => s.Name == member.Name) && Automatic(scope, type, member) is { } filling) fillings.Add(filling);
        return [.. fillings];
    }

    /// <summary>
    /// The order of the cases matters: events, lists and records written as elements come first,
    /// then text, read by the field's type. The member is null for an item of a list.
    /// </summary>
    Filling? Explicit(Scope scope, Member? member, Type type, Setting setting)
    {
        if (typeof(IWired).IsAssignableFrom(type)) return setting.Text is { } calls ? Event(scope, member!, setting, calls) : Wrong(setting, type);
        var item = Values.ItemType(type);
        // An element with nothing in it reads as a record without fields; for a list type it means
        // an empty list.
        if (setting.Items != null || setting.Fields is { Count: 0 } && item != null)
            return item == null ? Wrong(setting, type) : ListOf(scope, member, type, item, setting.Items ?? []);
        if (setting.Fields is { } fields)
        {
            if (!TypeRegistry.IsRecord(type)) return Wrong(setting, type);
            return new Filling.Record(member, type, true, Fields(scope.Within(setting.Name, Named(scope, setting.Name)), type, fields));
        }
        var text = setting.Text!;
        if (IsObject(type)) return Reference(scope, member, type, setting, text);
        if (Nullable.GetUnderlyingType(type) != null && text == "") return new Filling.Constant(member, null);
        if (Values.Parse(type, text) is { } value) return new Filling.Constant(member, value);
        // The text is tried as a whole before it is split. Each piece becomes a setting of the
        // same name, so errors still name the field.
        if (item != null && !Values.Knows(item))
            return ListOf(scope, member, type, item, [.. Values.Split(text).Select(t => new Setting(setting.Name, setting.From, setting.Root) { Text = t })]);
        if (type.IsValueType || Values.Knows(type) || item != null) return Wrong(setting, type);
        if (text == "") return new Filling.Constant(member, null);
        var asset = new Filling.Asset(member, type, text);
        // Made once here only to see whether the asset exists; the filling is returned even after
        // the error.
        if (asset.Make(null!) == null) report.Error(setting.From, $"there is no {type.Name} {text}");
        return asset;
    }

    Filling.List? ListOf(Scope scope, Member? member, Type type, Type item, List<Setting> settings)
    {
        List<Filling> items = [];
        foreach (var setting in settings)
            if (Explicit(scope, null, item, setting) is { } filling) items.Add(filling);
        return new(member, type, item, [.. items]);
    }

    /// <summary>
    /// Gives null so that callers can return it directly, which leaves the field or list item out.
    /// </summary>
    Filling? Wrong(Setting setting, Type type)
    {
        report.Error(setting.From, setting.Text is { } text ? $"{setting.Name}=\"{text}\" is no {Describe(type)}" : $"{setting.Name} is a {Describe(type)}");
        return null;
    }

    static string Describe(Type type) => Values.ItemType(type) is { } item ? $"list of {item.Name}" : (Nullable.GetUnderlyingType(type) ?? type).Name;

    static bool IsObject(Type type) => type == typeof(Node) || typeof(Component).IsAssignableFrom(type);
}
