using System.Collections.Concurrent;

namespace Engine;

/// <summary>What is wrong with layout files: each line once, however many files include the place.</summary>
sealed class Report
{
    static readonly ConcurrentDictionary<string, bool> sSaid = new();

    /// <summary>How each reference was bound, if someone wants to know.</summary>
    public List<string>? Bindings { get; init; }

    public void Error(Element at, string text) => Once($"{at.Where}: {text}", Log.Error);
    public void Note(Element at, string text) => Once($"{at.Where}: {text}", Log.Warning);
    public void Bound(Part part, string field, string to) => Bindings?.Add($"{part.Node?.Path} {part.Type.Name}.{field} = {to}");

    static void Once(string line, Action<string> write)
    {
        if (sSaid.TryAdd(line, true)) write(line);
    }

    public static void Forget() => sSaid.Clear();
}
