using System.Reflection;
using SkiaSharp;

namespace TeeSurge.Builder;

/// <summary>The font files that the game's glyphs are drawn from.</summary>
static class Typefaces
{
    /// <summary>Where systems and their users keep fonts.</summary>
    static readonly string[] sFolders =
    [
        "/usr/share/fonts/truetype/nanum", "/usr/share/fonts/nanum", Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Microsoft/Windows/Fonts"), "/Library/Fonts", "/System/Library/Fonts",
    ];

    /// <summary>Nanum looks best beside Inter. The others come with Windows and macOS, which has all weights in one file.</summary>
    static readonly (string Bold, string SemiBold, string Medium)[] sHangul =
    [
        ("NanumSquareB.ttf", "NanumBarunGothicBold.ttf", "NanumBarunGothic.ttf"),
        ("malgunbd.ttf", "malgunbd.ttf", "malgun.ttf"),
        ("AppleSDGothicNeo.ttc", "AppleSDGothicNeo.ttc", "AppleSDGothicNeo.ttc"),
    ];

    /// <summary>Inter comes embedded in a library of the package feed.</summary>
    public static byte[] Inter(string weight)
    {
        var library = typeof(Typefaces).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(a => a.Key == "InterFont").Value!;
        using var stream = Assembly.LoadFile(library).GetManifestResourceStream("!AvaloniaResources")!;
        using var reader = new BinaryReader(stream);
        var listSize = reader.ReadInt32();
        reader.ReadInt32();
        for (var count = reader.ReadInt32(); count > 0; count--)
        {
            string path = reader.ReadString();
            int start = reader.ReadInt32(), size = reader.ReadInt32();
            if (!path.EndsWith($"Inter-{weight}.ttf")) continue;
            stream.Position = 4 + listSize + start;
            return reader.ReadBytes(size);
        }
        throw new FileNotFoundException($"{library} has no Inter-{weight}.ttf");
    }

    /// <summary>An installed font with Korean letters, or null.</summary>
    public static string? Hangul(string weight, params string[] folders) =>
        (from names in sHangul
         from folder in folders.Length > 0 ? folders : sFolders
         let file = Path.Combine(folder, weight switch { "Bold" => names.Bold, "SemiBold" => names.SemiBold, _ => names.Medium })
         where File.Exists(file)
         select file).FirstOrDefault();

    /// <summary>Of several faces in the file the one that is nearest to the weight.</summary>
    public static SKTypeface? Open(string? file, string weight)
    {
        var wanted = (int)Enum.Parse<SKFontStyleWeight>(weight);
        SKTypeface? best = null;
        for (var i = 0; file != null && SKTypeface.FromFile(file, i) is { } face; i++)
        {
            var isBetter = best == null || Math.Abs(face.FontWeight - wanted) < Math.Abs(best.FontWeight - wanted);
            (isBetter ? best : face)?.Dispose();
            if (isBetter) best = face;
        }
        return best;
    }
}
