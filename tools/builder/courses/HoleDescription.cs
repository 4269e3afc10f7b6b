using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace TeeSurge.Builder;

/// <summary>What a person writes about a hole; world x and z in metres. The rest is grown from it.</summary>
public sealed record HoleDescription
{
    static readonly JsonSerializerOptions sOptions = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    public required int Map { get; init; }
    /// <summary>What the hole asks of a player; for whoever changes it.</summary>
    public string Plan { get; init; } = "";
    public required string Theme { get; init; }
    public required int Par { get; init; }
    public required int Seed { get; init; }
    /// <summary>Points of the centre line, tee first, green centre last.</summary>
    public required float[][] Line { get; init; }
    /// <summary>Fairway widths, then ground heights, evenly spaced along the line.</summary>
    public required float[] Width { get; init; }
    public required float[] Rise { get; init; }
    /// <summary>Metres from the tee to the first mown grass.</summary>
    public required float Fairway { get; init; }
    public required GreenShape Green { get; init; }
    /// <summary>The cup, seen from the green's centre.</summary>
    public required float[] Pin { get; init; }
    /// <summary>x, z, radius.</summary>
    public float[][] Bunkers { get; init; } = [];
    /// <summary>x, z, two radii, degrees that the first radius is turned from x towards z.</summary>
    public float[][] Lakes { get; init; } = [];
    /// <summary>An open line with the sea on the right as one walks along it.</summary>
    public float[][] Coast { get; init; } = [];
    public float Relief { get; init; } = 3;
    public float Hills { get; init; } = 24;
    public float Trees { get; init; } = 0.7f;
    /// <summary>Metres from the line to out of bounds.</summary>
    public float Ob { get; init; } = 70;
    /// <summary>Places of named points that differ from the usual ones.</summary>
    public Dictionary<string, float[]> Marks { get; init; } = [];

    [JsonIgnore] public Vector2 Cup => Point(Line[^1]) + Point(Pin);

    public static Vector2 Point(float[] p) => new(p[0], p[1]);

    public static HoleDescription Read(string file)
    {
        HoleDescription? hole;
        try { hole = JsonSerializer.Deserialize<HoleDescription>(File.ReadAllBytes(file), sOptions); }
        catch (JsonException e) { throw new SourceError(file, (int)(e.LineNumber ?? 0) + 1, e.Message); }
        if (hole == null) throw new SourceError(file, 1, "the file describes no hole");
        hole.Check(file);
        return hole;
    }

    public void Check(string file)
    {
        if (Mistake() is { } mistake) throw new SourceError(file, 1, $"hole {Map}: {mistake}");
        if (Path.GetFileNameWithoutExtension(file) != $"map_{Map}") throw new SourceError(file, 1, $"hole {Map} belongs in map_{Map}.json");
    }

    /// <summary>What makes a description useless before anything is grown from it.</summary>
    string? Mistake()
    {
        if (Map is < 100 or > 999) return "the map number has three digits: course, then hole";
        if (Par is < 3 or > 5) return "par is 3, 4 or 5";
        if (Line.Length < 2 || Line.Any(p => p.Length != 2)) return "the line needs two or more points of x and z";
        if (Width.Length == 0 || Rise.Length < 2) return "the line needs a width and two heights";
        if (Green.R.Length != 2 || Green.R.Min() < 8) return "the green needs two radii of 8 m or more";
        if (Pin.Length != 2) return "the pin is x and z from the green's centre";
        if (Bunkers.Any(b => b.Length != 3 || b[2] <= 0)) return "a bunker is x, z and radius";
        if (Lakes.Any(l => l.Length != 5 || l[2] <= 0 || l[3] <= 0)) return "a lake is x, z, two radii and degrees";
        if (Coast.Length == 1 || Coast.Any(p => p.Length != 2)) return "a coast needs two or more points of x and z";
        if (Marks.Values.Any(m => m.Length is not (2 or 3))) return "a mark is x and z, or x, height and z";
        var all = Line.SelectMany(p => p).Concat(Width).Concat(Rise).Concat(Bunkers.SelectMany(b => b)).Concat(Lakes.SelectMany(l => l)).Concat(Coast.SelectMany(p => p));
        if (all.Any(v => !float.IsFinite(v) || MathF.Abs(v) > 5000)) return "a number is out of range";
        if (Crosses(Line)) return "the line crosses itself";
        if (Crosses(Coast)) return "the coast crosses itself";
        return null;
    }

    static bool Crosses(float[][] line)
    {
        for (int i = 1; i < line.Length; i++)
            for (int j = i + 2; j < line.Length; j++)
            {
                Vector2 a = Point(line[i - 1]), b = Point(line[i]), c = Point(line[j - 1]), d = Point(line[j]);
                if (Side(a, b, c) * Side(a, b, d) < 0 && Side(c, d, a) * Side(c, d, b) < 0) return true;
            }
        return false;
    }

    static float Side(Vector2 a, Vector2 b, Vector2 p) => (b.X - a.X) * (p.Y - a.Y) - (b.Y - a.Y) * (p.X - a.X);
}

/// <summary>An ellipse: two radii, and the degrees that the first is turned from x towards z.</summary>
public sealed record GreenShape(float[] R, float Turn);
