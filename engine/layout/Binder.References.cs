/*
 * Turns written text into references and event calls. Reference serves fields that hold a node or
 * a component; Event splits its text with SplitCalls and has Call resolve each piece. Both look up
 * paths with Find and classes marked "^" with Above, and their results carry the indices of nodes
 * and parts, so the draft must be numbered before. Text that can't be resolved is reported and
 * gives null, which the callers leave out.
 */
using System.Reflection;

namespace Engine;

sealed partial class Binder
{
    Filling? Reference(Scope scope, Member? member, Type type, Setting setting, string text)
    {
        // This has to come first, as the next tests read the first character. Empty text sets the
        // field to null on purpose, and being written it also keeps Automatic away.
        if (text == "") return new Filling.Constant(member, null);
        if (text[0] == '@')
        {
            // Only checks that the layout exists; the filling keeps its name, not its content.
            if (Layouts.Markup(text[1..]) == null)
            {
                report.Error(setting.From, $"there is no layout {text[1..]}");
                return null;
            }
            report.Bound(scope.Part, scope.Prefix + setting.Name, text);
            return new Filling.Template(member, type, text[1..], setting.From.Where);
        }
        if (text[0] == '^')
        {
            if (Class(setting, text[1..]) is not { } above) return null;
            // The class after "^" picks the part, but the field's type must accept it too; a field
            // of type Node gets the node that carries the part.
            if (Above(scope.Node, above) is { } part && (type == typeof(Node) || type.IsAssignableFrom(part.Type)))
                return type == typeof(Node) ? At(scope, member, setting.Name, part.Node!) : At(scope, member, setting.Name, part);
            report.Error(setting.From, $"{setting.Name}=\"{text}\": there is none here or above");
            return null;
        }
        if (Find(scope.Node, setting, text) is not { } node)
        {
            report.Error(setting.From, $"{setting.Name}=\"{text}\": there is no such node");
            return null;
        }
        if (type == typeof(Node)) return At(scope, member, setting.Name, node);
        if (node.Find(type) is { } found) return At(scope, member, setting.Name, found);
        report.Error(setting.From, $"{setting.Name}=\"{text}\": the node has no {type.Name}");
        return null;
    }

    /// <summary>
    /// Expects text that isn't empty. "/" walks from the setting's root, "?" searches by name below
    /// the node, and anything else is a path from the node; the second search runs only if the
    /// first finds nothing.
    /// </summary>
    static Draft? Find(Draft? from, Setting setting, string text) => text[0] switch
    {
        '/' => setting.Root?.Walk(text[1..]),
        '?' => from?.Below().FirstOrDefault(d => d.Name == text[1..]) ?? from?.Below(true).FirstOrDefault(d => d.Name == text[1..]),
        _ => from?.Walk(text),
    };

    Type? Class(Setting setting, string name)
    {
        if (TypeRegistry.Current.Find(name) is { } type && typeof(Component).IsAssignableFrom(type)) return type;
        report.Error(setting.From, $"there is no component {name}");
        return null;
    }

    /// <summary>
    /// Starts at the node itself, so a component there wins over those on its parents.
    /// </summary>
    static Part? Above(Draft? node, Type type)
    {
        for (; node != null; node = node.Parent)
            if (node.Find(type) is { } part) return part;
        return null;
    }

    /// <summary>
    /// Both forms of At write the match into the report and keep only its index, so the plan
    /// doesn't hold on to the draft.
    /// </summary>
    Filling.NodeAt At(Scope scope, Member? member, string field, Draft node)
    {
        report.Bound(scope.Part, scope.Prefix + field, node.Path);
        return new(member, node.Index);
    }

    Filling.ComponentAt At(Scope scope, Member? member, string field, Part part)
    {
        report.Bound(scope.Part, scope.Prefix + field, $"{part.Node!.Path} ({part.Type.Name})");
        return new(member, part.Index);
    }

    Filling.Event? Event(Scope scope, Member member, Setting setting, string text)
    {
        List<Filling.Event.Call> calls = [];
        // The type of the value that the event passes on, or null if it passes none.
        var value = member.Type.IsGenericType ? member.Type.GetGenericArguments()[0] : null;
        foreach (var call in SplitCalls(text))
            if (Call(scope, setting, call, value) is { } found) calls.Add(found);
        return new(member, [.. calls]);
    }

    static IEnumerable<string> SplitCalls(string text)
    {
        var start = 0;
        var depth = 0;
        // Runs one step past the end, so the last call needs no ";" after it. A ";" in brackets
        // doesn't split: "a.B(x;y); c.D" gives "a.B(x;y)" and "c.D".
        for (var i = 0; i <= text.Length; i++)
        {
            if (i < text.Length && (text[i] != ';' || depth > 0))
            {
                depth += text[i] == '(' ? 1 : text[i] == ')' ? -1 : 0;
                continue;
            }
            if (text[start..i].Trim() is { Length: > 0 } call) yield return call;
            start = i + 1;
        }
    }

    Filling.Event.Call? Call(Scope scope, Setting setting, string text, Type? value)
    {
        // For "Panel/Title:Label.Show(1.5)" the argument is "1.5", the target "Panel/Title:Label"
        // and the name "Show". The argument is cut off first so that its point isn't taken for the
        // one before the method.
        var open = text.IndexOf('(');
        var constant = open > 0 && text[^1] == ')' ? text[(open + 1)..^1] : null;
        var head = open > 0 ? text[..open] : text;
        var point = head.LastIndexOf('.');
        if (point < 0 || open > 0 && constant == null) return Broken("it wants a reference, a point and a method");
        var (target, name) = (head[..point], head[(point + 1)..]);
        Part? part;
        Type? type;
        if (target.StartsWith('^'))
        {
            if ((type = Class(setting, target[1..])) == null) return null;
            // This may find nothing, which is no error: the named class then serves to look up the
            // method, and the index becomes -1.
            part = Above(scope.Node, type);
        }
        else
        {
            var colon = target.LastIndexOf(':');
            type = colon < 0 ? typeof(Component) : Class(setting, target[(colon + 1)..]);
            if (type == null) return null;
            if (colon >= 0) target = target[..colon];
            if (Find(scope.Node, setting, target == "" ? "." : target) is not { } node) return Broken("there is no such node");
            // Without a class after the colon, any component with such a method fits, but there
            // must be exactly one, or the call would be ambiguous.
            var able = node.Parts.FindAll(p => type.IsAssignableFrom(p.Type) && Methods(p.Type, name).Any());
            if (able.Count != 1) return Broken(able.Count == 0 ? $"no component there has a method {name}" : $"several components there have it; name one, as in {target}:{able[0].Type.Name}.{name}");
            part = able[0];
        }
        type = part?.Type ?? type;
        if (!Methods(type, name).Any()) return Broken($"{type.Name} has no method {name} with at most one argument");
        var index = part?.Index ?? -1;
        report.Bound(scope.Part, scope.Prefix + setting.Name, part == null ? $"{type.Name}.{name}, above when it is raised" : $"{part.Node!.Path} ({type.Name}.{name})");

        var plain = Methods(type, name).FirstOrDefault(m => m.GetParameters().Length == 0);
        // Among overloads with one parameter, the one whose type equals the event's value comes
        // first; true sorts before false in descending order.
        var taking = Methods(type, name).Where(m => m.GetParameters().Length == 1).OrderByDescending(m => m.GetParameters()[0].ParameterType == value).FirstOrDefault();
        if (constant != null)
        {
            if (taking == null) return Broken($"{name} takes no argument");
            var wanted = taking.GetParameters()[0].ParameterType;
            if (Values.Parse(wanted, constant) is { } argument) return new(index, taking, argument, true);
            return Broken($"{constant} is no {Describe(wanted)}");
        }
        // With no written argument, a method that takes the event's value is preferred, then one
        // without parameters, and last a parameter's default value.
        if (taking != null && value != null) return new(index, taking, null, false);
        if (plain != null) return new(index, plain, null, false);
        // At least one method was found above and none without parameters, so taking is set here.
        var parameter = taking!.GetParameters()[0];
        return parameter.HasDefaultValue ? new(index, taking, parameter.DefaultValue, true) : Broken($"{name} wants an argument");

        Filling.Event.Call? Broken(string why)
        {
            report.Error(setting.From, $"{setting.Name}=\"{text}\": {why}");
            return null;
        }
    }

    /// <summary>
    /// Generic methods and those with more than one parameter are left out, so the callers need to
    /// tell apart only zero and one.
    /// </summary>
    static IEnumerable<MethodInfo> Methods(Type type, string name) =>
        type.GetMethods(BindingFlags.Public | BindingFlags.Instance).Where(m => m.Name == name && !m.IsGenericMethod && m.GetParameters().Length <= 1);
}
