/*
 * Checks that a texture takes only as much graphics memory as the window needs, and that it comes
 * in full once the window grows. A 64 by 64 sheet of stripes is served from memory, read back from
 * the card in the small window, and read again after Resize has enlarged it. Dispose restores the
 * shared window's size for the tests that follow.
 */
namespace TeeSurge.Tests;

[Collection("Loop"), Trait("Category", "Window")]
public sealed class SheetSizeTests : IDisposable
{
    const int cSize = 64;

    sealed class Files(Dictionary<string, byte[]> files) : IAssetSource
    {
        IEnumerable<string> IAssetSource.Files => files.Keys;
        public byte[]? Read(string file) => files.GetValueOrDefault(file);
    }

    public void Dispose() => Resize(TestWindow.Width, TestWindow.Height);

    static void Resize(int width, int height)
    {
        TestWindow.Open().Resize(width, height);
        // Who waits for the window must also hear of it.
        for (var i = 0; i < 500 && TestWindow.Open().Height != height; i++, TestWindow.Frame()) TestWindow.Open().Listen();
        TestWindow.Frame();
    }

    /// <summary>What can't be seen needs no memory. When the window grows, all of the sheet comes.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void ASheetIsAsLargeAsTheWindowShowsIt(bool withCopies)
    {
        Loop.Reset();
        TestWindow.Open();
        Resize(TestWindow.Width, TestWindow.Height);
        var stripes = new byte[cSize * cSize * 4];
        // Even columns are white and odd ones black, all opaque: bytes 0 to 3 are 255, then come
        // 0, 0, 0, 255.
        for (var i = 0; i < stripes.Length; i++) stripes[i] = (byte)(i % 4 == 3 || i / 4 % 2 == 0 ? 255 : 0);
        Files source = new(new() { ["stripes.sheet"] = "page stripes_0.tex 64 64"u8.ToArray(), ["stripes_0.tex"] = new TextureFile(cSize, cSize, TextureFormat.Rgba8, stripes).Write(withCopies) });
        Assets.AddSource(source);
        try
        {
            var sheet = Assets.Load<Texture>("stripes_0")!;
            byte[] OnCard(int size) => Display.Graphics!.ReadTexture(sheet.OnCard(Display.Graphics), size, size)[..8];
            // Shrunk to 16 pixels, white and black columns blend to about 127; unblended stripes
            // would give a 0 and fail.
            Assert.All(OnCard(cSize / 4), value => Assert.InRange(value, 126, 255)); // grey
            Resize(720, 1280);
            Until(() => OnCard(cSize)[3] != 0);
            Assert.Equal([255, 255, 255, 255, 0, 0, 0, 255], OnCard(cSize));
            Assert.Equal(stripes, sheet.Read());
        }
        finally
        {
            Assets.RemoveSource(source);
        }
    }
}
