using System.Text;

namespace Engine;

/// <summary>The engine's own kinds of assets.</summary>
static class AssetReaders
{
    public static void Register()
    {
        Assets.Register<TextAsset>((_, _, bytes) => new TextAsset(bytes), ".csv", ".txt", ".json", ".xml");
        Assets.Register<Texture>((path, ending, bytes) => ReadTexture(path + ending, bytes), TextureFile.Ending);
        Assets.Register<Sound>((_, ending, bytes) => new Sound(ending, bytes), ".ogg", ".wav", ".qoa");
        Assets.RegisterNamed<Sprite>(SpriteSheets.Find);
        Assets.RegisterNamed<Font>(Font.Find);
        Assets.RegisterNamed<Mesh>(MeshShapes.Find);
    }

    /// <summary>Gives the texture at once; its pixels follow.</summary>
    static Texture ReadTexture(string file, byte[] bytes)
    {
        var (width, height, format) = TextureFile.ReadHead(bytes);
        // Only canvases show the pages of sprites and glyphs, whose lists lie beside them.
        var page = file[..^TextureFile.Ending.Length];
        var isPage = Assets.Has(page + ".font") || page.LastIndexOf('_') is > 0 and var end && Assets.Has(page[..end] + ".sheet");
        return new(width, height, format, Task.Run(() => TextureFile.ReadForCard(bytes, isPage ? Display.Halvings : 0)), true) { File = file, FitsWindow = isPage };
    }
}

/// <summary>A file as it is.</summary>
public sealed class TextAsset(byte[] bytes) : EngineObject
{
    string? mText;
    public byte[] Bytes => bytes;
    public string Value => mText ??= Encoding.UTF8.GetString(bytes);
}
