/*
 * Builds packs from a small folder of assets and reads them back through the pack manager. Author
 * copies real assets and Put writes made-up ones, both below "assets" in a temporary folder. The
 * build turns them into pack files, which are placed straight into the loader's dictionary, so no
 * server or download is involved. Each kind is then asked for through its own Load method.
 */
using TeeSurge.Builder;

namespace TeeSurge.Tests;

/// <summary>Whatever lies in a folder for a pack is found in the pack by its plain name.</summary>
[Collection("Loop")]
public sealed class PackAssetTests : IDisposable
{
    readonly DirectoryInfo mFolder = Directory.CreateTempSubdirectory("pack-assets");

    public PackAssetTests() => Loop.Reset();

    public void Dispose()
    {
        Loop.Reset();
        mFolder.Delete(true);
    }

    void Author(string path, string from) => Put(path, File.ReadAllBytes(Path.Combine(TestTables.Assets, from)));

    void Put(string path, byte[] bytes)
    {
        var file = Path.Combine(mFolder.FullName, "assets", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    [Fact]
    public void PicturesSoundsAndModelsComeOutOfPacks()
    {
        Author("art/palette.txt", "art/palette.txt");
        Put("art/names.csv", "sprite,picture,change\n"u8.ToArray());
        Author("art/packs/tourimage/tourimage/new_tour.jpg", "art/tourimage/tour_01.jpg");
        Author("art/packs/ballatlas/ballatlas/balls/9001.svg", "art/ballatlas/balls/2001.svg");
        Author("sounds/packs/sound/ambient/nature.txt", "sounds/ambient/nature.txt");
        // The image names sprite 9001, which lies in the ballatlas pack and not in this one. The
        // check on the bag below shows that a layout finds sprites across packs.
        Put("layouts/packs/bagdirection/golden/golden_bag.xml", """<node name="Bag"><Image Sprite="9001"/><node name="Inside"><Text Value="hello"/></node></node>"""u8.ToArray());
        // Packs are marked to come last because they are made from what the other steps put out.
        ContentBuild build = new(new(Path.Combine(mFolder.FullName, "assets"), mFolder.FullName),
            [new("art", ArtStep.Jobs), new("sounds", SoundStep.Jobs), new("copy", CopyStep.Jobs), new("packs", PackStep.Jobs, Last: true)]);
        build.Run();
        Assert.Empty(build.Errors);

        var packs = new Node("Packs").Add<AssetBundleMgr>();
        packs.vAssetBundleLoader = packs.Node.Add<AssetBundleLoader>();
        foreach (var name in (string[])["tourimage/tourimage", "ballatlas/ballatlas", "sound/ambient", "bagdirection/golden"])
            packs.vAssetBundleLoader.aDictAllAssetBundles[name] = Pack.Read(name, File.ReadAllBytes(Path.Combine(mFolder.FullName, PackStep.Folder, name)));

        // The file was new_tour.jpg two folders deep; folder and extension are no part of the name
        // asked for.
        var picture = packs.LoadImg("new_tour", AssetBundleMgr.IMG_CATEGORY.TOUR);
        Assert.True(picture);
        Assert.True(packs.LoadTexture("new_tour", AssetBundleMgr.IMG_CATEGORY.TOUR));
        var ball = packs.LoadAtlas("balls", AssetBundleMgr.ATLAS_CATEGORY.BALL)!.GetSprite("9001");
        Assert.True(ball);
        Assert.True(packs.LoadSound("AMB_crickets", SOUND_CATEGORY.AMBIENT));
        var bag = packs.LoadObject("bagdirection/golden", "golden_bag", "", "bagdirection/")!;
        Assert.Equal("hello", bag.GetBelow<Text>(true)!.Value);
        Assert.Equal(ball, bag.Get<Image>()!.Sprite);

        // With a new launch all of it goes.
        packs.vAssetBundleLoader.Init();
        // The step lets the destruction take effect. After it, the picture that the test still
        // holds counts as false, and asking again gives null.
        Loop.Step(0.02f);
        Assert.False(picture);
        Assert.Null(packs.LoadImg("new_tour", AssetBundleMgr.IMG_CATEGORY.TOUR));
    }
}
