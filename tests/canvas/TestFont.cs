using System.Text;

namespace TeeSurge.Tests;

/// <summary>A font whose characters are all half as wide as the text size, with lines as high as it, and a look "test".</summary>
sealed class TestFont : IAssetSource, IDisposable
{
    readonly byte[] mFile;

    public TestFont()
    {
        var text = new StringBuilder("page test.tex 512 512 64 0.2\nface Test 0.75 0.25 0.7\nglyph 32 0.5 0 0 0 0 0 0\n");
        for (var c = 33; c < 127; c++) text.Append($"glyph {c} 0.5 -0.2 0.9 0 0 60 70\n");
        mFile = Encoding.UTF8.GetBytes(text.ToString());
        Assets.AddSource(this);
    }

    public Font Font => Assets.Load<Font>("Test")!;
    public IEnumerable<string> Files => ["test.font", "layouts/test_looks.xml"];
    public byte[]? Read(string file) => file == "test.font" ? mFile : """
        <assets><data name="test" type="TextLook" Size="20" Weight="Test" Fill="#00ff00" Outline="2 #000000" Shadow="1,-2 #000000"/></assets>
        """u8.ToArray();
    public void Dispose() => Assets.RemoveSource(this);
}
