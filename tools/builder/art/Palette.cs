/*
 * Reads the palette file once, when created, into a table from colour name to its "#rrggbb" stops.
 */
using System.Text.RegularExpressions;

namespace TeeSurge.Builder;

/// <summary>The named gradients of three colours that all pictures share.</summary>
sealed partial class Palette(string file)
{
    /// <summary>
    /// A line without a space is skipped; a name that occurs twice throws.
    /// </summary>
    readonly Dictionary<string, string[]> colours = File.ReadLines(file).Select(l => l.Split(' ', 2)).Where(l => l.Length == 2)
        .ToDictionary(l => l[0], l => Hex().Matches(l[1]).Select(m => m.Value).ToArray());

    public bool Has(string name) => colours.ContainsKey(name);

    public string[] Stops(string name) => colours.GetValueOrDefault(name) ?? throw new SourceError(file, 1, $"no colour \"{name}\"");

    /// <summary>
    /// Only lower-case digits match.
    /// </summary>
    [GeneratedRegex("#[0-9a-f]{6}")]
    private static partial Regex Hex();
}
