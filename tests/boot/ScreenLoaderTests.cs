/*
 * Checks how UIPrefabLoader hands out screens: one is made from a template on the first request,
 * and another comes ready with the scene and is only moved to its holder. The loader is reached
 * through a static instance, so the loop is reset before and after each test.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class ScreenLoaderTests : IDisposable
{
    public ScreenLoaderTests() => Loop.Reset();
    public void Dispose() => Loop.Reset();

    [Fact]
    public void AScreenIsMadeOnceWhenItIsAskedFor()
    {
        var loader = new Node("Loader").Add<UIPrefabLoader>();
        Assert.Same(loader, UIPrefabLoader.instance);
        var template = new Node("Template") { Active = false };
        template.Add<NewGolfTourSelect>();
        loader.vTempNewModeSelectPrefab = template;
        // The template is there, but without a layer and holder in the scene nothing can be made.
        Assert.Null(loader.Get_ModeSelect());

        Node layer = new("Canvas_01_00(MidLayer1)"), holder = new("Holder", layer);
        // Peek only looks: it still finds nothing here, and returns the screen once Get has made
        // it.
        Assert.Null(loader.Peek_ModeSelect());
        var screen = loader.Get_ModeSelect();
        Assert.Same(holder, screen!.Node.Parent);
        Assert.Same(screen, loader.Get_ModeSelect());
        Assert.Same(screen, loader.Peek_ModeSelect());
        Assert.Single(holder.Children);
    }

    [Fact]
    public void TheGolfBagsComeWithTheScene()
    {
        var loader = new Node("Loader").Add<UIPrefabLoader>();
        var page = new Node("Page") { Position = new(3, 0, 0) }.Add<MenuNewGolfBag>();
        (loader.vSceneGolfBagUIRoot, loader.v_GolfBagUIRoot) = (page, new("Holder"));
        Assert.Same(page, loader.Get_GolfBagUIRoot());
        // The page started at (3, 0, 0) and active; under its holder it is at zero and switched
        // off.
        Assert.Equal((loader.v_GolfBagUIRoot, default, false), (page.Node.Parent, page.Node.LocalPosition, page.Node.Active));
        EngineObject.DestroyNow(loader.Node);
        Assert.Null(UIPrefabLoader.instance);
    }
}
