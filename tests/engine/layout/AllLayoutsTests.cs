/*
 * Loads the built-in folder and the pack folders as asset sources, runs LayoutCheck over them and
 * fails with the logged lines if it counts an error.
 */
namespace TeeSurge.Tests;

/// <summary>Every layout file of the game, built with the game's own classes.</summary>
[Collection("Loop")]
public class AllLayoutsTests
{
    [Fact]
    public void NoLayoutHasErrors()
    {
        using var fixture = new LayoutFixture();
        // The fixture has just put in an empty registry, so these types vanish with it.
        GameStart.AddTypes(TypeRegistry.Current);
        var content = (string)AppContext.GetData("ContentRoot")!;
        var packs = Path.Combine(content, "packs");
        string[] folders = [Path.Combine(content, "builtin"), .. Directory.Exists(packs) ? Directory.GetDirectories(packs).SelectMany(Directory.GetDirectories) : []];
        FolderSource[] sources = [.. folders.Select(f => new FolderSource(f))];
        foreach (var source in sources) Assets.AddSource(source);
        try
        {
            if (LayoutCheck.Run() > 0) Assert.Fail(string.Join('\n', fixture.Logged));
        }
        finally
        {
            // Sources are registered globally and would leak into later tests.
            foreach (var source in sources) Assets.RemoveSource(source);
        }
    }
}
