using System.Reflection;
using SkiaSharp;

namespace TeeSurge.Builder;

/// <summary>The font files that the game's glyphs are drawn from.</summary>
static class Typefaces
{
    static readonly string[] sHangulFolders = ["/usr/share/fonts/truetype/nanum", "/usr/share/fonts/nanum"];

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
    public static string? Hangul(string weight)
    {
        var file = weight switch { "Bold" => "NanumSquareB.ttf", "SemiBold" => "NanumBarunGothicBold.ttf", _ => "NanumBarunGothic.ttf" };
        return sHangulFolders.Select(f => Path.Combine(f, file)).FirstOrDefault(File.Exists);
    }
}
