/*
 * Holds an animation as read from an element: tracks, timed method calls, a length and whether it
 * loops. Read goes through the children once, reports those it can't use and builds the clip from
 * the rest.
 */
namespace Engine;

/// <summary>How values of a node tree change over time, and which methods are called on the way.</summary>
public sealed class Clip : EngineObject
{
    internal readonly record struct Event(float At, string Method, string? Argument);

    internal Track[] Tracks { get; private init; } = [];
    internal Event[] Events { get; private init; } = [];
    public float Length { get; private init; }
    public bool Loop { get; private init; }

    internal static Clip Read(Element element, Report report)
    {
        List<Track> tracks = [];
        List<Event> events = [];
        foreach (var child in element.Children)
        {
            if (child.Name == "track")
            {
                if (Track.Read(child, report) is { } track) tracks.Add(track);
            }
            else if (child.Name == "event" && child["call"] is { Length: > 0 } call && Values.Number(child["at"] ?? "0", out var at))
            {
                // "step(left)" calls step with "left"; plain "step" has a null argument, and
                // "step()" an empty one.
                var open = call.IndexOf('(');
                events.Add(open < 0 ? new(at, call, null) : new(at, call[..open], call[(open + 1)..].TrimEnd(')')));
            }
            else report.Error(child, $"{child.Name} is no track or event");
        }
        // Without a length of its own the clip ends with its last track or event, or at 0 if it
        // has neither. A written length replaces this one, be it longer or shorter.
        var length = tracks.Select(t => t.End).Concat(events.Select(e => e.At)).DefaultIfEmpty().Max();
        if (element["length"] is { } text && (!Values.Number(text, out length) || length < 0)) report.Error(element, $"length=\"{text}\" can't be read");
        return new() { Tracks = [.. tracks], Events = [.. events], Length = length, Loop = element["loop"] == "true" };
    }
}
