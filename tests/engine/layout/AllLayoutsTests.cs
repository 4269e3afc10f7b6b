namespace TeeSurge.Tests;

/// <summary>Every layout file of the game, built with the game's own classes.</summary>
[Collection("Loop")]
public class AllLayoutsTests
{
    [Fact]
    public void NoLayoutHasErrors()
    {
        using var fixture = new LayoutFixture();
        TypeRegistry.Current.Add(typeof(Logger).Assembly);
        var content = new FolderSource((string)AppContext.GetData("ContentRoot")!);
        Assets.AddSource(content);
        try
        {
            if (LayoutCheck.Run() > 0) Assert.Fail(string.Join('\n', fixture.Logged));
        }
        finally
        {
            Assets.RemoveSource(content);
        }
    }
}
