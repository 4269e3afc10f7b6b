using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace TeeSurge;

public sealed record ThemeTree(PropKind Kind, float Share);

/// <summary>
/// The palette of a course. Colours are RRGGBB. It is stored with every baked hole, so a downloaded course
/// can bring colours that the game has never seen.
/// </summary>
public sealed record CourseTheme
{
    static readonly JsonSerializerOptions sOptions = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        Converters = { new JsonStringEnumConverter(JsonNamingPolicy.CamelCase) },
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectRequiredConstructorParameters = true,
        RespectNullableAnnotations = true,
    };

    public required string Name { get; init; }
    /// <summary>Two tones that alternate in the mowing pattern.</summary>
    public required string[] Fairway { get; init; }
    public required string[] Rough { get; init; }
    public required string RoughFar { get; init; }
    public required string[] Green { get; init; }
    public required string TallGrass { get; init; }
    public required float TallGrassShare { get; init; }
    /// <summary>Light, then dark; likewise rock. Water: shallow, then deep.</summary>
    public required string[] Sand { get; init; }
    public required string[] Rock { get; init; }
    public required string[] Water { get; init; }
    /// <summary>Zenith, then horizon.</summary>
    public required string[] Sky { get; init; }
    /// <summary>Far, near and the haze between them; empty for none.</summary>
    public string[] Hills { get; init; } = [];
    public HillShape HillShape { get; init; }
    /// <summary>Light to dark.</summary>
    public required string[] Clouds { get; init; }
    public float CloudCover { get; init; } = 1;
    public int SkySeed { get; init; }
    /// <summary>Degrees: yaw as seen from the tee (0 is ahead), then height.</summary>
    public required float[] Sun { get; init; }
    public required string SunColor { get; init; }
    public required string Ambient { get; init; }
    /// <summary>The cloth in the cup, which must be found before the far ground and trees.</summary>
    public string Flag { get; init; } = "F22B36";
    public required ThemeTree[] Trees { get; init; }
    /// <summary>Colours of leaves, bark and stone by material, dark to light.</summary>
    public required Dictionary<string, string[]> Ramps { get; init; }

    /// <summary>Towards the sun.</summary>
    [JsonIgnore]
    public Vector3 SunDirection
    {
        get
        {
            float yaw = float.DegreesToRadians(Sun[0]), height = float.DegreesToRadians(Sun[1]);
            return new(MathF.Sin(yaw) * MathF.Cos(height), MathF.Sin(height), MathF.Cos(yaw) * MathF.Cos(height));
        }
    }

    /// <summary>Snow falls on alpine holes, rain on all others.</summary>
    [JsonIgnore] public bool HasSnow => HillShape == HillShape.Peaks;

    /// <summary>The same course under a closed sky.</summary>
    public CourseTheme InBadWeather() => HasSnow
        ? this with
        {
            Sky = ["86A9CC", "E3EDF5"], SunColor = "726A58", Ambient = "94A3BD",
            Clouds = ["F2F6FA", "D6E0EC", "B1C1D6"], CloudCover = 2.2f, Hills = Hazy("C3D2E4", "9DB2C2", "E3EDF5"),
        }
        : this with
        {
            Sky = ["8296A8", "C3CED6"], SunColor = "4D4B43", Ambient = "9EADBD",
            Clouds = ["D5DDE4", "B4C0CB", "8B99A8"], CloudCover = 3.2f, Hills = Hazy("A9B7C4", "7F958F", "C3CED6"),
        };

    string[] Hazy(params string[] colors) => Hills.Length > 0 ? colors : [];

    public static Vector3 Rgb(string text)
    {
        if (text.Length != 6 || !int.TryParse(text, System.Globalization.NumberStyles.AllowHexSpecifier, null, out int value))
            throw new InvalidDataException($"\"{text}\" is no colour");
        return new Vector3(value >> 16, (value >> 8) & 255, value & 255) / 255;
    }

    public static CourseTheme Read(ReadOnlySpan<byte> json) => Check(JsonSerializer.Deserialize<CourseTheme>(json, sOptions));

    public static CourseTheme[] ReadAll(ReadOnlySpan<byte> json) =>
        (JsonSerializer.Deserialize<CourseTheme[]>(json, sOptions) ?? []).Select(Check).ToArray();

    public byte[] Write() => JsonSerializer.SerializeToUtf8Bytes(this, sOptions);

    static CourseTheme Check(CourseTheme? theme)
    {
        if (theme == null) throw new InvalidDataException("the theme is empty");
        if (theme.Sun.Length != 2 || theme.Trees.Length == 0 || theme.Clouds.Length != 3 || theme.Hills.Length is not (0 or 3))
            throw new InvalidDataException($"theme {theme.Name}: sun, trees, clouds or hills have a wrong number of values");
        string[][] pairs = [theme.Fairway, theme.Rough, theme.Green, theme.Sand, theme.Rock, theme.Water, theme.Sky];
        if (pairs.Any(p => p.Length != 2)) throw new InvalidDataException($"theme {theme.Name}: every surface has two colours");
        if (theme.Ramps.Values.Any(r => r.Length < 2)) throw new InvalidDataException($"theme {theme.Name}: a ramp needs two colours");
        foreach (var text in pairs.SelectMany(p => p).Concat(theme.Ramps.Values.SelectMany(r => r)).Concat(theme.Hills).Concat(theme.Clouds)
                     .Append(theme.RoughFar).Append(theme.TallGrass).Append(theme.SunColor).Append(theme.Ambient).Append(theme.Flag)) Rgb(text);
        return theme;
    }
}

public enum HillShape { Rolling, Peaks, Mesas }
