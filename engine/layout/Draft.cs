using System.Numerics;

namespace Engine;

/// <summary>A node of a layout with everything that its file, included files and changes say about it.</summary>
sealed class Draft(Element from, Draft? parent)
{
    public string Name = "-", Tag = "";
    public int? Layer;
    public bool Active = true;
    /// <summary>It has a "use" of its own, so what lies below belongs to another file.</summary>
    public bool Included;
    public RectForm? Rect;
    public Vector3? Position;
    public Vector3 Angles, Scale = Vector3.One;
    public int Index;
    public readonly List<Part> Parts = [];
    public readonly List<Draft> Children = [];
    public Element From => from;
    public Draft? Parent => parent;

    public Part? Find(Type type)
    {
        foreach (var part in Parts)
            if (type.IsAssignableFrom(part.Type)) return part;
        return null;
    }

    /// <summary>Everything below, the nearest first.</summary>
    public IEnumerable<Draft> Below(bool intoIncluded = false)
    {
        Queue<Draft> waiting = new(Children);
        while (waiting.TryDequeue(out var next))
        {
            yield return next;
            if (next.Included && !intoIncluded) continue;
            foreach (var child in next.Children) waiting.Enqueue(child);
        }
    }

    /// <summary>What a component here finds by name: everything below except the inside of included files.</summary>
    public Draft[] Near => mNear ??= [.. Below()];
    Draft[]? mNear;

    public Draft? Walk(string path)
    {
        var at = this;
        foreach (var step in path.Split('/'))
        {
            at = step switch { "" or "." => at, ".." => at.Parent, _ => at.Step(step) };
            if (at == null) return null;
        }
        return at;
    }

    Draft? Step(string name)
    {
        foreach (var child in Children)
            if (child.Name == name) return child;
        var hash = name.LastIndexOf('#');
        if (hash < 0 || !int.TryParse(name[(hash + 1)..], out var wanted)) return null;
        foreach (var child in Children)
            if (child.Name == name[..hash] && --wanted == 0) return child;
        return null;
    }

    /// <summary>The path from the root, for texts.</summary>
    public string Path => Parent == null ? "." : Parent.Parent == null ? Name : $"{Parent.Path}/{Name}";
}

/// <summary>A component of a draft.</summary>
sealed class Part(Type type, Draft? node, Element from)
{
    public Type Type => type;
    public Draft? Node => node;
    public Element From => from;
    public int Index;
    public readonly List<Setting> Settings = [];
}

/// <summary>What a file says about one field: a text, the fields of a record, or the items of a list.</summary>
sealed class Setting(string name, Element from, Draft? root)
{
    public string Name => name;
    public Element From => from;
    /// <summary>The root of the file that says it.</summary>
    public Draft? Root => root;
    public string? Text;
    public List<Setting>? Fields, Items;

    public static Setting Of(Element element, Draft? root)
    {
        var setting = new Setting(element.Name, element, root);
        if (element.Children.Any(c => c.Name == "item"))
        {
            setting.Items = [.. element.Children.Select(c => Of(c, root))];
            return setting;
        }
        if (element.Children.Count == 0 && element.Attributes is [("value", var text)])
        {
            setting.Text = text;
            return setting;
        }
        setting.Fields = [];
        Merge(setting.Fields, element, root);
        return setting;
    }

    /// <summary>Adds what an element says; later ones win, records field by field.</summary>
    public static void Merge(List<Setting> into, Element element, Draft? root)
    {
        foreach (var (name, text) in element.Attributes) Put(into, new(name, element, root) { Text = text });
        foreach (var child in element.Children) Put(into, Of(child, root));
    }

    static void Put(List<Setting> into, Setting setting)
    {
        var known = into.FindIndex(s => s.Name == setting.Name);
        if (known < 0) into.Add(setting);
        else if (into[known].Fields is { } old && setting.Fields is { } fresh)
            foreach (var field in fresh) Put(old, field);
        else into[known] = setting;
    }
}
