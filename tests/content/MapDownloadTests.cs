/*
 * Takes tour maps through their whole way: asked for by a tap, downloaded from a local server,
 * kept on disk, loaded into memory and unloaded again. The constructor builds the pack manager,
 * its loader and a gauge on nodes, points them at the started server and loads the list of packs,
 * so each test begins with a known list and an empty data folder. Tests then change the server
 * address or the receive speed to bring about failures and slow downloads, and wait with Until or
 * Finish. Addresses, speed and folder are static state shared with other tests.
 */
using TeeSurge.Server;
using static TeeSurge.NewAssetBundleMgr;

namespace TeeSurge.Tests;

/// <summary>The holes of a later tour come from the game's own server, as its card asks for them.</summary>
[Collection("Loop")]
public sealed class MapDownloadTests : IClassFixture<RealServerTests.StartedServer>, IDisposable
{
    const int cTour = 3;
    const string cMap = "maps/t3_31", cHole = "map_311";

    readonly string mData = Directory.CreateTempSubdirectory("tee-surge-maps-").FullName;
    readonly string mBefore = Host.DataFolder;
    readonly AssetBundleMgr mPacks;
    readonly DownloadMapGauge mGauge;
    /// <summary>
    /// Two different ends of a tap: mArrived counts downloads that have finished, mPlayed counts
    /// taps that found the map already there. A first tap gives (0, 1), and the next one (1, 1).
    /// </summary>
    int mPlayed, mArrived;

    public MapDownloadTests(RealServerTests.StartedServer server)
    {
        TestTables.Load();
        Loop.Reset();
        Host.DataFolder = mData;
        GameNetworkManager.ServerAddress = server.Address.ToString();
        new Node("Network").Add<GameNetworkManager>();
        mPacks = new Node("Packs").Add<AssetBundleMgr>();
        mPacks.vAssetBundleLoader = mPacks.Node.Add<AssetBundleLoader>();
        mPacks.SetAssetBundleVersion("1");
        mGauge = new Node("Gauge").Add<DownloadMapGauge>();
        (mGauge.vRoot, mGauge.vDownloadText) = (new("Root"), new Node("Percent").Add<Text>());
        (mGauge.vLoadingSliderImg, mGauge.vDownloadFiles) = (new Node("Fill").Add<Image>(), new Node("Files").Add<Text>());
        // Packs are looked up in this list, so it has to be complete before a test taps.
        Finish(Catalogue._RequestAssetBundleManifestload(mPacks.GetFileServerUrl(), AssetBundleLoader.cAssetBundleTextFileName));
    }

    public void Dispose()
    {
        // The speed limit is static and would slow the tests that follow. The loop is reset before
        // the folder that its work may use is deleted.
        CurlBundleOptions.aMaxReceiveSpeed = 0;
        Loop.Reset();
        Host.DataFolder = mBefore;
        Directory.Delete(mData, true);
    }

    AssetBundleLoader Catalogue => mPacks.vAssetBundleLoader!;

    /// <summary>
    /// Runs a routine to its end from ordinary test code. The wrapper yields the work first, so the
    /// flag is set only after the work has ended.
    /// </summary>
    static void Finish(System.Collections.IEnumerator work)
    {
        var done = false;
        System.Collections.IEnumerator Whole()
        {
            yield return work;
            done = true;
        }
        Routine.RunGlobal(Whole());
        Until(() => done);
    }

    void Tap(int tour = cTour, Action<ErrorType>? failed = null) => NewAssetBundleMgr.instance.Download(new(ChannelType.Tour, tour)
    {
        mDownloadCompleteCallback = () => mPlayed++, mDownloadCompleteActionCallback = () => mArrived++, mErrorPopupCallback = failed, mSkipErrorPopup = true,
    });

    [Fact]
    public void TheFirstTapDownloadsAndTheNextOnePlays()
    {
        // The limit stretches the download so that the gauge can be seen at several steps in
        // between.
        CurlBundleOptions.aMaxReceiveSpeed = 2_000_000;
        Tap();
        Assert.True(mGauge.Follow(ChannelType.Tour, cTour)); // while it's still asked what is missing
        // The lock is open again while the download still runs, so it isn't the lock that turns
        // the next two taps away.
        Until(() => !GameLock.GetInstance().aIsLock);

        // Another tour has to wait, and a second tap on the same one changes nothing.
        List<ErrorType> refused = [];
        Tap(4, refused.Add);
        Tap(cTour, refused.Add);
        List<float> shown = [];
        // Collects the fill of the gauge until Follow returns false, which is the sign that this
        // tour's download is over.
        Until(() =>
        {
            if (!mGauge.Follow(ChannelType.Tour, cTour)) return true;
            shown.Add(mGauge.vLoadingSliderImg!.FillAmount);
            return false;
        });
        Assert.Equal([ErrorType.AlreadyDownloading, ErrorType.AlreadyDownloading], refused);
        // Equal to its own sorted copy means that the bar never ran backwards. The next check
        // wants at least one value well inside the range, so a jump from empty to full fails.
        Assert.Equal(shown.Order(), shown);
        Assert.Contains(shown, share => share is > 0.2f and < 0.8f);
        Assert.EndsWith("/5", mGauge.vDownloadFiles!.Value);
        Assert.False(mGauge.vRoot.Active);
        Assert.Equal((0, 1), (mPlayed, mArrived));

        Tap();
        Assert.Equal((1, 1), (mPlayed, mArrived));
        Assert.True(mPacks.CheckMap(cMap, cHole));

        // After the hole its pack leaves the memory, but not the disk.
        Catalogue.MapUnload();
        Assert.False(mPacks.CheckMap(cMap, cHole));
        // Nothing answers at this address, so the third tap can succeed only from the disk. That
        // mArrived stays at 1 shows that nothing was downloaded.
        GameNetworkManager.ServerAddress = "http://127.0.0.1:1/";
        Tap();
        Until(() => mPlayed == 2);
        Assert.True(mPacks.CheckMap(cMap, cHole));
        Assert.Equal(1, mArrived);
    }

    [Fact, Trait("Category", "Slow")]
    public void AServerThatEndsIsToldOfAndTheNextTapTriesAgain()
    {
        var before = GameNetworkManager.ServerAddress;
        using HalfServer server = new(Path.Combine(Repository.Top, "out/content"));
        GameNetworkManager.ServerAddress = server.Address;
        List<ErrorType> errors = [];
        Tap(failed: errors.Add);
        // The server has to be cut off in the middle of a file, so the test waits until one is
        // held back. The extra step after the first error gives a second one the chance to show
        // up.
        Until(() => server.Holds);
        server.Dispose();
        Until(() => errors.Count > 0);
        Loop.Step(0.02f);
        Assert.Equal([ErrorType.NetworkError], errors);
        Assert.False(mGauge.Follow(ChannelType.Tour, cTour));

        GameNetworkManager.ServerAddress = before;
        Tap(failed: errors.Add);
        Until(() => mArrived == 1);
        // Still the one error from before, so the second tap succeeded without adding another.
        Assert.Single(errors);
    }

    /// <summary>A new start takes the place of one that couldn't download.</summary>
    [Fact]
    public void ADownloadThatWasLeftBehindDoesntHoldUpTheNext()
    {
        var before = GameNetworkManager.ServerAddress;
        GameNetworkManager.ServerAddress = "http://127.0.0.1:1/";
        var scene = new Node("Scene");
        // The routine runs on a component of the scene, so it is left behind when the scene is
        // destroyed. The wait before that makes sure its download has already failed and its
        // record is gone.
        scene.Add<Text>().Run(NewAssetBundleMgr.instance.DownloadTourOrChamps(cTour));
        Until(() => NewAssetBundleMgr.instance.GetDownloadData(ChannelType.Tour, cTour, 0, 0) == null);
        EngineObject.Destroy(scene);
        Loop.Step(0.02f);
        GameNetworkManager.ServerAddress = before;
        Finish(NewAssetBundleMgr.instance.DownloadTourOrChamps(cTour));
        Assert.True(mPacks.CheckMap(cMap, cHole));
    }

    /// <summary>The room tells of the match again when its connection was lost meanwhile.</summary>
    [Fact]
    public void AnInterruptedMatchWaitsForItsCourse()
    {
        // Slow enough that the map is still missing after the few frames that are checked below.
        CurlBundleOptions.aMaxReceiveSpeed = 2_000_000;
        GameUserData.main.aProfile = new() { aUserInfo = new() { aGSN = 7 } };
        new Node("GameManager").Add<GameManager>();
        var loading = BackToMatchTests.Begin("http://127.0.0.1:1/");
        // The same match is announced twice, the second time while the map is still on its way.
        // Both times the loading has to stay in its state, and it may go on only once the map is
        // there.
        for (var i = 0; i < 2; i++)
        {
            loading.OnRecvSocketResponse(new SocketResponsePlaySummary { vMatchInfo = new() { aId = "m1", aChannel = cTour } });
            for (var frame = 0; frame < 5; frame++) Loop.Step(0.02f);
            Assert.Equal((GolfLoadingEState.EStageLoadingScene, false), (loading.aState, mPacks.CheckMap(cMap, cHole)));
        }
        Until(() => loading.aState == GolfLoadingEState.EStageScene);
        Assert.True(mPacks.CheckMap(cMap, cHole));
    }

    /// <summary>Who wants to watch an own match can go back when its course can't be had.</summary>
    [Fact]
    public void OneTryEndsWithoutTheServer()
    {
        var before = GameNetworkManager.ServerAddress;
        var failed = 0;
        GameNetworkManager.ServerAddress = "http://127.0.0.1:1/";
        // An unreachable server and an unknown tour each report one failure and still end the
        // routine. The third try succeeds, so the count stays at 2.
        Finish(NewAssetBundleMgr.instance.TryTourOrChamps(cTour, () => failed++));
        Finish(NewAssetBundleMgr.instance.TryTourOrChamps(99, () => failed++)); // nobody knows such a tour
        Assert.Equal(2, failed);

        GameNetworkManager.ServerAddress = before;
        Finish(NewAssetBundleMgr.instance.TryTourOrChamps(cTour, () => failed++));
        Assert.Equal((2, true), (failed, mPacks.CheckMap(cMap, cHole)));
    }

    /// <summary>A tour, a round of a clan battle, a championship: each record of a match names its channel, and nothing else.</summary>
    [Theory, InlineData(3), InlineData(101), InlineData(11000)]
    public void AMatchsChannelLeadsToItsCourses(int pChannel)
    {
        // The way from a channel to its packs goes through these tables. A channel without packs
        // may give null, which becomes an empty list here and fails the check.
        GameStart.LoadServerTables(TestTables.Assets);
        Assert.Contains(mPacks.GetMapAssetBudlePaths(pChannel) ?? [], pack => pack.StartsWith("maps/", StringComparison.OrdinalIgnoreCase));
    }

    [Fact]
    public void WithoutRoomOnTheDiskAHoleIsPlayedAllTheSame()
    {
        // A file where the folder should be lets every write fail.
        var folder = Path.Combine(mData, "packs");
        File.WriteAllText(folder, "");
        Tap();
        Until(() => mArrived == 1);
        Assert.True(mPacks.CheckMap(cMap, cHole));
        // The failed write mustn't leave its unfinished file behind.
        Assert.Empty(Directory.GetFiles(Path.Combine(mData, "temp_dn")));

        File.Delete(folder);
        // With the pack gone from memory and never stored, the next tap has to download again, so
        // mArrived goes to 2. This time the folder can be made and the pack is kept.
        Catalogue.MapUnload();
        Tap();
        Until(() => mArrived == 2);
        Assert.Contains(Directory.GetFiles(folder), file => Path.GetFileName(file).StartsWith("maps_t3_31."));
    }

    [Fact]
    public void ASecondWindowLeavesTheFirstOnesDownloadAlone()
    {
        var temp = Directory.CreateDirectory(Path.Combine(mData, "temp_dn")).FullName;
        var (fresh, old) = (Path.Combine(temp, "fresh"), Path.Combine(temp, "old"));
        foreach (var file in (string[])[fresh, old]) File.WriteAllText(file, "");
        // Only age tells the two apart: a file an hour old counts as abandoned, while a fresh one
        // may belong to a download that is still running.
        File.SetLastWriteTimeUtc(old, DateTime.UtcNow.AddHours(-1));
        PackCache.DropUnfinished();
        Assert.Equal([fresh], Directory.GetFiles(temp));
    }

    [Fact]
    public void NewContentIsFoundByTheNextTryAfterAFailure()
    {
        const string pack = "balls/balls", place = "cdn/AssetBundle/1/Android/";
        using FileServer files = new();
        // Publishes a pack together with a manifest that holds its hash as 32 hex digits, so the
        // two always match each other on the server.
        void Offer(string text)
        {
            var bytes = files.Files[place + pack] = BootTests.Zip("note.txt", text);
            files.Files[place + "balls_balls"] = BootTests.Zip("AssetBundleManifest.json", $$"""{"{{pack}}":"{{PackHash.Of(bytes):x32}}"}""");
        }
        // Returns the note's text, or null when the pack couldn't be loaded. The callback comes
        // after a failure too, otherwise the wait would never end.
        string? Fetch()
        {
            var ended = false;
            NewAssetBundleMgr.instance.Download(new(ChannelType.Font) { mDownloadList = [pack], mDownloadCompleteCallback = () => ended = true, mCallbackWhenComplete = true, mSkipErrorPopup = true });
            Until(() => ended);
            return Catalogue.Load<TextAsset>(pack, "note") is { } note ? note.Value : null;
        }

        GameNetworkManager.ServerAddress = files.Address;
        // Of these lines only "balls/balls" is kept: upper case and the carriage return are evened
        // out, and a path that leads out of the folder is dropped.
        files.Files[place + "AssetBundleList.txt"] = "Balls/balls\r\n../x\n"u8.ToArray();
        Finish(Catalogue._RequestAssetBundleManifestload(mPacks.GetFileServerUrl(), AssetBundleLoader.cAssetBundleTextFileName));
        Assert.Equal([pack], Catalogue.GetAssetBundleList()!.Keys);
        Offer("old");
        Assert.Equal("old", Fetch());

        Offer("new");
        // Memory and disk are both emptied, so the pack has to come from the server again. The
        // tuple below is evaluated from left to right: the first try fails, the second gets the
        // new text.
        Catalogue.Init();
        PackCache.Clear();
        Assert.Equal((null, "new"), (Fetch(), Fetch()));
    }

    /// <summary>The way of loading packs one after the other.</summary>
    [Fact]
    public void AStoppedLoadGoesOnWhereItWas()
    {
        CurlBundleOptions.aMaxReceiveSpeed = 1_000_000;
        bool? fetched = null;
        mPacks.LoadAssetBundles(mPacks.GetMapAssetBudlePaths(cTour)!, mGauge, null, all => fetched = all);
        // Waits for the moment when one pack is in and the next is under way, so that the pause
        // interrupts a running download.
        Until(() => Catalogue.aDictAllAssetBundles.Count == 1 && mPacks.aIsDownloading && Catalogue.mIsDownloading);
        mPacks.PauseAssetDownload();
        for (var i = 0; i < 20; i++) Loop.Step(0.02f);
        // Twenty frames later there is still one pack, no download and no call of the callback: a
        // pause isn't reported as an end.
        Assert.Equal((null, false, 1), (fetched, Catalogue.mIsDownloading, Catalogue.aDictAllAssetBundles.Count));
        Finish(mPacks.CheckMapDownload(mPacks.GetMapAssetBudlePaths(cTour)!));
        Assert.False(Catalogue.aAssetReloadResult);

        CurlBundleOptions.aMaxReceiveSpeed = 0;
        mPacks.LoadAssetBundles(mPacks.GetMapAssetBudlePaths(cTour)!, mGauge, null, all => fetched = all);
        Until(() => fetched != null);
        Assert.Equal((true, 1f), (fetched, mGauge.vLoadingSliderImg!.FillAmount));
        Assert.True(mPacks.CheckMap(cMap, cHole));
        Finish(mPacks.CheckMapDownload(mPacks.GetMapAssetBudlePaths(cTour)!));
        Assert.True(Catalogue.aAssetReloadResult);
        List<JsonObj> sent = [];
        GameBundleLogger.GetInstance().LoadLog("1.0.0", "me", "Android", 1, sent.Add);
        Assert.Contains(sent, record => record["file"] is cMap && record["status"] is 3);
    }
}
