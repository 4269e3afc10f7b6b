using System.Globalization;

namespace TeeSurge.Builder;

/// <summary>A line of a recipe: how far it is indented, if at all, and its words.</summary>
sealed record RecipeLine(string File, int Line, bool Inner, string Text)
{
    public string[] Words { get; } = Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The lines without comments, which begin with "//".</summary>
    public static IEnumerable<RecipeLine> Read(string file)
    {
        var number = 0;
        foreach (var line in System.IO.File.ReadLines(file))
        {
            number++;
            var end = line.IndexOf("//", StringComparison.Ordinal);
            var text = end < 0 ? line : line[..end];
            if (!string.IsNullOrWhiteSpace(text)) yield return new(file, number, char.IsWhiteSpace(text[0]), text.Trim());
        }
    }

    public float Number(int word) => word < Words.Length && float.TryParse(Words[word], CultureInfo.InvariantCulture, out var value) ? value : throw Wrong($"word {word + 1} should be a number");
    public SourceError Wrong(string text) => new(File, Line, text);
}

/// <summary>
/// One sound: its name stands alone on a line, its layers follow, indented. Between them may stand
/// <c>level</c> (the loudest point, 0 to 1), <c>room</c> (echo: loudness, seconds), <c>loop</c> (seconds) and
/// <c>like</c> (the layers of an earlier sound of the file; pitch, loudness; also its level and room, where it has none of its own).
/// </summary>
sealed class Recipe(string name)
{
    readonly List<(IReadOnlyList<Layer> Layers, float Pitch, float Gain)> parts = [];
    readonly List<Layer> own = [];
    float? level;
    float room, roomSeconds = 1, loop;

    public string Name => name;

    public static List<Recipe> Read(string file)
    {
        var recipes = new List<Recipe>();
        foreach (var line in RecipeLine.Read(file))
        {
            if (line.Inner) (recipes.LastOrDefault() ?? throw line.Wrong("a sound begins with its name, not indented")).Add(line, recipes);
            else if (line.Words.Length > 1) throw line.Wrong("a sound has one word as its name");
            else if (recipes.Any(r => r.Name == line.Text)) throw line.Wrong($"there is another sound \"{line.Text}\"");
            else recipes.Add(new(line.Text));
        }
        return recipes;
    }

    void Add(RecipeLine line, List<Recipe> others)
    {
        switch (line.Words[0])
        {
            case "level": level = line.Number(1); break;
            case "room": (room, roomSeconds) = (line.Number(1), line.Number(2)); break;
            case "loop": loop = line.Number(1); break;
            case "like":
                var other = others.Find(r => r.Name == line.Words[1] && r != this) ?? throw line.Wrong($"no sound \"{line.Words[1]}\" stands before");
                float pitch = line.Number(2), gain = line.Number(3);
                parts.AddRange(other.Parts.Select(p => (p.Layers, p.Pitch * pitch, p.Gain * gain)));
                level ??= other.level;
                if (room == 0) (room, roomSeconds) = (other.room, other.roomSeconds);
                break;
            default: own.Add(Layer.Parse(line.File, line.Line, line.Text)); break;
        }
    }
    IEnumerable<(IReadOnlyList<Layer> Layers, float Pitch, float Gain)> Parts => parts.Append((own, 1, 1));

    public byte[] Render()
    {
        var mix = loop > 0 ? new Mix(loop) : new Mix(false);
        var voice = new Voice(name.Aggregate(0, (h, c) => h * 31 + c));
        foreach (var (layers, pitch, gain) in Parts) voice.Play(layers, mix, pitch, gain);
        mix.AddRoom(room, roomSeconds);
        return mix.Write(level ?? .8f);
    }
}
