/*
 * Tells Assets how to make the engine's kinds of assets, by file ending or through a finder that
 * gets the path. Textures use a finder because they are opened as a stream: ReadTexture reads only
 * the head, and a task reads the pixels later.
 */
using System.Text;

namespace Engine;

/// <summary>The engine's own kinds of assets.</summary>
static class AssetReaders
{
    public static void Register()
    {
        // Endings are tried in this order, so a .csv hides a .txt of the same path.
        Assets.Register<TextAsset>((_, _, bytes) => new TextAsset(bytes), ".csv", ".txt", ".json", ".xml");
        Assets.Register<Sound>((_, ending, bytes) => new Sound(ending, bytes), ".ogg", ".wav", ".qoa");
        Assets.RegisterNamed<Texture>(ReadTexture);
        Assets.RegisterNamed<Sprite>(SpriteSheets.Find);
        Assets.RegisterNamed<Font>(Font.Find);
        Assets.RegisterNamed<Mesh>(MeshShapes.Find);
    }

    /// <summary>Gives the texture at once; its pixels follow.</summary>
    static Texture? ReadTexture(string path)
    {
        var file = path + TextureFile.Ending;
        if (Assets.Open(file) is not { } stream) return null;
        try
        {
            Span<byte> head = stackalloc byte[TextureFile.HeadSize];
            // A file that is too short gives a shorter head here instead of an exception from the
            // stream.
            var (width, height, format) = TextureFile.ReadHead(head[..stream.ReadAtLeast(head, head.Length, false)]);
            // Only canvases show the pages of sprites and glyphs, whose lists lie beside them.
            var hasGlyphs = Assets.Has(path + ".font");
            // For "icons_2" this looks for "icons.sheet"; an underscore at the very start doesn't
            // count.
            var isPage = hasGlyphs || path.LastIndexOf('_') is > 0 and var end && Assets.Has(path[..end] + ".sheet");
            var leftOut = isPage ? Display.Halvings + (hasGlyphs && Display.Hurries ? 1 : 0) : 0;
            // From here the task owns the stream and closes it, and its failures stay in the task.
            // The catch below closes it only for errors before that.
            return new(width, height, format, ReadPixels(stream, leftOut), true) { Name = path[(path.LastIndexOf('/') + 1)..], File = file, FitsWindow = isPage, HasGlyphs = hasGlyphs };
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            stream.Dispose();
            Log.Error($"{file} can't be read: {e.Message}");
            return null;
        }
    }

    /// <param name="file">Is closed at the end.</param>
    internal static Task<CardPixels> ReadPixels(Stream file, int leftOut) => Task.Run(() =>
    {
        using (file) return TextureFile.ReadForCard(file, leftOut);
    });
}

/// <summary>A file as it is.</summary>
public sealed class TextAsset(byte[] bytes) : EngineObject
{
    string? mText;
    public byte[] Bytes => bytes;
    public string Value => mText ??= Encoding.UTF8.GetString(bytes);
}
