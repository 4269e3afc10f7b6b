/*
 * Turns the markup of a layout into one tree of drafts with its includes and changes already
 * worked in. File fills in the template's words and hands the root element to Node; Node calls
 * File again for a "use", then lays the element's own attributes and content over what came back.
 * Content runs in document order and branches into nodes, changes and components. Faults in single
 * elements go to the report and the work goes on, so one run can tell several of them.
 */
using System.Numerics;

namespace Engine;

/// <summary>Puts together what a layout file, its includes and their changes say.</summary>
sealed class Expander(Report report)
{
    /// <summary>
    /// Paths being expanded now, outermost first. File adds its path after its own checks have
    /// passed, so a throw from them leaves nothing behind when Node catches it.
    /// </summary>
    readonly List<string> mOpen = [];

    /// <summary>The tree of a file; null if there is none.</summary>
    /// <param name="said">What the user says for the words of the template.</param>
    public Draft? File(string path, Draft? parent = null, Func<string, string?>? said = null)
    {
        if (mOpen.Contains(path, StringComparer.OrdinalIgnoreCase)) throw new LayoutException($"{string.Join(" uses ", mOpen)} uses {path}: a circle");
        if (Layouts.Markup(path) is not { } element) return null;
        if (element.Name != "node") throw new LayoutException($"{element.Where}: this file holds no node");
        // An answer of "" counts and hides the default, since ?? passes over null alone. A word
        // that neither side knows stays in the text with its braces.
        if (element.Params is { } words) element = element.Filled(word => said?.Invoke(word) ?? words[word]);
        mOpen.Add(path);
        var root = Node(element, parent, null, said);
        // Without a name, ui/Button becomes Button. Either way this replaces the name that an
        // included root brought along.
        root.Name = element["name"] ?? path[(path.LastIndexOf('/') + 1)..];
        mOpen.RemoveAt(mOpen.Count - 1);
        return root;
    }

    /// <summary>Whether a template takes a word, itself or through the one that it is made from.</summary>
    static bool Takes(string template, string word) =>
        Layouts.Markup(template) is { } element && (element.Params?[word] != null || element["use"] is { } origin && origin != template && Takes(origin, word));

    Draft Node(Element element, Draft? parent, Draft? root, Func<string, string?>? said = null)
    {
        Draft? draft = null;
        if (element["use"] is { } path)
        {
            try
            {
                // What the element says goes before what its file was told, so words pass down a
                // chain of templates.
                draft = File(path, parent, word => element[word] ?? said?.Invoke(word));
                if (draft == null) report.Error(element, $"there is no layout {path}");
            }
            catch (LayoutException e)
            {
                report.Error(element, e.Message);
            }
        }
        // After a failed include an empty draft takes the place, so the element's attributes and
        // content are still checked.
        draft ??= new(element, parent);
        draft.Included = element["use"] != null;
        Attributes(element, draft);
        // Settings written here get the root of this file, even on an included draft, whose own
        // settings keep the root of theirs.
        Content(element, draft, root ?? draft);
        return draft;
    }

    void Attributes(Element element, Draft draft)
    {
        foreach (var (name, text) in element.Attributes)
        {
            var good = true;
            switch (name)
            {
                case "use" when element.Name == "node": break;
                // Stands before the node's own attributes: if the template takes a word "layer",
                // then layer="3" fills that word and leaves the draft's layer alone.
                case var word when element["use"] is { } template && Takes(template, word): break;
                case "path" or "remove" when element.Name == "change": break;
                case "name": draft.Name = text; good = text.Length > 0 && !text.Contains('/'); break;
                case "tag": draft.Tag = text; break;
                case "active": draft.Active = text != "false"; good = text is "true" or "false"; break;
                case "layer": good = int.TryParse(text, out var layer) && layer is >= 0 and < 32; draft.Layer = layer; break;
                case "rect":
                    draft.Rect = RectForm.Parse(text);
                    good = draft.Rect != null;
                    // The short form replaces a Rect component that came with an include. A Rect
                    // element inside this one is read later, by Content, and adds a new one.
                    draft.Parts.RemoveAll(p => p.Type == typeof(Rect));
                    break;
                case "position": good = Three(text, out var position); draft.Position = position; break;
                case "rotation": good = Three(text, out draft.Angles); break;
                case "scale":
                    good = Values.Number(text, out var all);
                    // One number serves all three axes: "2" gives (2, 2, 2). Other texts must hold
                    // three numbers.
                    if (good) draft.Scale = new(all);
                    else good = Three(text, out draft.Scale);
                    break;
                default: report.Error(element, $"a node has no attribute {name}"); break;
            }
            if (!good) report.Error(element, $"{name}=\"{text}\" can't be read");
        }

        static bool Three(string text, out Vector3 value)
        {
            var numbers = Values.Numbers(text, 3);
            value = numbers == null ? default : new(numbers[0], numbers[1], numbers[2]);
            return numbers != null;
        }
    }

    void Content(Element element, Draft draft, Draft root)
    {
        // Counts anew for each element, so a change begins again at the first component of a type.
        Dictionary<Type, int> seen = [];
        foreach (var child in element.Children)
        {
            // A child is added once it is complete, so a change has to stand after the node that
            // it names.
            if (child.Name == "node") draft.Children.Add(Node(child, draft, root));
            else if (child.Name == "change") Change(child, draft, root);
            else if (char.IsUpper(child.Name[0])) Component(child, draft, root, seen);
            else report.Error(child, $"{child.Name} is no component, node or change");
        }
    }

    void Change(Element element, Draft draft, Draft root)
    {
        if (element["path"] is not { } path || draft.Walk(path) is not { } target)
        {
            report.Error(element, $"there is no node {element["path"]} to change");
            return;
        }
        // A removed node takes everything below it along, and the rest of the change isn't read.
        if (element["remove"] == "true")
        {
            if (target.Parent is { } parent) parent.Children.Remove(target);
            else report.Error(element, "the root can't be removed");
            return;
        }
        Attributes(element, target);
        Content(element, target, root);
    }

    /// <summary>The first element of a type changes the first component of that type, and so on; what is left over adds one.</summary>
    void Component(Element element, Draft draft, Draft root, Dictionary<Type, int> seen)
    {
        if (TypeRegistry.Current.Find(element.Name) is not { } type || !typeof(Component).IsAssignableFrom(type) || type.IsAbstract)
        {
            report.Error(element, $"there is no component {element.Name}");
            return;
        }
        // If an include brought two components of a type, the first two elements of that type here
        // change them and the third finds none at index 2 and adds one. Types must be equal; a
        // derived class counts separately.
        var place = seen[type] = seen.GetValueOrDefault(type) + 1;
        var part = draft.Parts.Where(p => p.Type == type).ElementAtOrDefault(place - 1);
        if (part == null) draft.Parts.Add(part = new(type, draft, element));
        Setting.Merge(part.Settings, element, root);
    }
}

/// <summary>A layout file that can't be built at all.</summary>
sealed class LayoutException(string message) : Exception(message);
