/*
 * Holds a state machine as read from an element: parameters, states with clips, and moves with
 * conditions. Read resolves names to indexes into these arrays, so that an Animator can run it
 * without searching states by name. What can't be resolved goes to the report, and reading
 * continues. An Animator starts in the first state and tries moves in the order written here, so
 * both orders matter.
 */
using System.Globalization;

namespace Engine;

/// <summary>States with a clip each, and the moves between them.</summary>
public sealed class Controller : EngineObject
{
    internal enum Kind { Bool, Trigger, Int, Float }
    internal readonly record struct Parameter(string Name, Kind Kind, float Default);
    internal readonly record struct State(string Name, Clip? Clip, int Time);

    /// <summary>A parameter compared with a number, or with "end" whether the clip has run once.</summary>
    internal readonly record struct Condition(int Parameter, char Sign, float Value);
    internal readonly record struct Move(int From, int To, float Blend, Condition[] Conditions);

    /// <summary>
    /// Both are -1 but never meet: AnyState stands in a move's From, End in a condition's
    /// Parameter.
    /// </summary>
    internal const int AnyState = -1, End = -1;

    internal Parameter[] Parameters { get; private init; } = [];
    internal State[] States { get; private init; } = [];
    internal Move[] Moves { get; private init; } = [];

    /// <summary>
    /// Gives -1 for an unknown name.
    /// </summary>
    internal int Find(string parameter) => Array.FindIndex(Parameters, p => p.Name == parameter);

    internal static Controller Read(Element element, Report report)
    {
        List<Parameter> parameters = [];
        List<State> states = [];
        List<Move> moves = [];
        // Three passes, because states refer to parameters and moves to both; the elements may
        // thus stand in any order.
        foreach (var child in element.Children)
        {
            if (child.Name != "parameter") continue;
            // Without a kind it is a bool. A missing or unreadable value counts as 0.
            if (child["name"] is not { } name || !Enum.TryParse<Kind>(child["kind"] ?? "bool", true, out var kind)) report.Error(child, "a parameter wants a name and a kind: bool, trigger, int or float");
            else parameters.Add(new(name, kind, child["value"] switch { null or "false" => 0, "true" => 1, var v => Values.Number(v, out var n) ? n : 0 }));
        }
        foreach (var child in element.Children)
        {
            if (child.Name != "state") continue;
            var clip = child["clip"] is { Length: > 0 } path ? Assets.Load<Clip>(path) : null;
            if (clip == null && child["clip"] is { Length: > 0 }) report.Error(child, $"there is no clip {child["clip"]}");
            var time = child["time"] is { } by ? parameters.FindIndex(p => p.Name == by) : -1;
            if (time < 0 && child["time"] != null) report.Error(child, $"there is no parameter {child["time"]}");
            // Added even if its clip or parameter wasn't found, so that moves to this state still
            // resolve.
            states.Add(new(child["name"] ?? "", clip, time));
        }
        foreach (var child in element.Children)
        {
            if (child.Name is "parameter" or "state") continue;
            if (child.Name != "move") report.Error(child, $"{child.Name} is no parameter, state or move");
            else if (ReadMove(child, parameters, states, report) is { } move) moves.Add(move);
        }
        if (states.Count == 0) report.Error(element, "a controller wants a state");
        return new() { Parameters = [.. parameters], States = [.. states], Moves = [.. moves] };
    }

    static Move? ReadMove(Element element, List<Parameter> parameters, List<State> states, Report report)
    {
        var from = element["from"] == "*" ? AnyState : states.FindIndex(s => s.Name == element["from"]);
        var to = states.FindIndex(s => s.Name == element["to"]);
        // A from of "*" and an unknown name both give -1, so the text itself has to tell them
        // apart.
        if (to < 0 || from < 0 && element["from"] != "*")
        {
            report.Error(element, $"there is no state {(to < 0 ? element["to"] : element["from"])}");
            return null;
        }
        List<Condition> conditions = [];
        // Without "when" the move waits for the clip to end. The words are joined by "and"; an
        // empty text gives no condition at all.
        foreach (var word in (element["when"] ?? "end").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == "end")
            {
                // The Animator reads End as 1 once the clip has run through and as 0 before, so
                // "greater than 0" means finished.
                conditions.Add(new(End, '>', 0));
                continue;
            }
            // "speed>1.5" splits at index 5 into speed, '>' and 1.5. Without a sign, "open" asks
            // for a value other than 0 and "!open" for 0. A word that begins with a sign has no
            // name and is reported.
            var sign = word.IndexOfAny(['<', '>', '=']);
            var name = sign > 0 ? word[..sign] : word.TrimStart('!');
            var value = 0f;
            var parameter = parameters.FindIndex(p => p.Name == name);
            if (parameter < 0 || sign > 0 && !float.TryParse(word.AsSpan(sign + 1), CultureInfo.InvariantCulture, out value))
            {
                report.Error(element, $"{word} is no condition");
                // One bad word drops the whole move; without that condition it would be taken too
                // easily.
                return null;
            }
            conditions.Add(new(parameter, sign > 0 ? word[sign] : word[0] == '!' ? '!' : '?', value));
        }
        Values.Number(element["blend"] ?? "0", out var blend);
        return new(from, to, blend, [.. conditions]);
    }
}
