/*
 * Tests what happens before the lobby: fetching and checking packs, reading the maintenance file,
 * the version gate, the log of downloads and the gauge. For the packs, FileServer plays the server
 * and notes each request, which tells a download from a pack taken off the disk. Offer publishes a
 * pack with its manifest, and Download runs the loader on the game loop until it reports its end.
 * Loop and Host are global, so they are reset or put back around each test.
 */
using System.Net;
using System.Text;

namespace TeeSurge.Tests;

/// <summary>Serves files over plain HTTP and counts what was asked for.</summary>
sealed class FileServer : IDisposable
{
    readonly HttpListener mListener;
    /// <summary>
    /// Keyed by the path without its leading slash, as in "csv/csv".
    /// </summary>
    public Dictionary<string, byte[]> Files { get; } = [];
    /// <summary>
    /// In order of arrival, with the names that were answered by 404 among them.
    /// </summary>
    public List<string> Asked { get; } = [];
    /// <summary>These begin, but never end.</summary>
    public HashSet<string> Broken { get; } = [];
    public string Address { get; }

    public FileServer()
    {
        (mListener, Address) = LocalListener.Start();
        _ = Serve();
    }

    /// <summary>
    /// Answers one request after another until Dispose closes the listener; the waiting call then
    /// throws, and the catch below takes that as the normal end.
    /// </summary>
    async Task Serve()
    {
        try
        {
            while (true)
            {
                var context = await mListener.GetContextAsync();
                var name = context.Request.Url!.AbsolutePath[1..];
                lock (Asked) Asked.Add(name);
                if (!Files.TryGetValue(name, out var bytes)) context.Response.StatusCode = 404;
                else
                {
                    context.Response.ContentLength64 = bytes.Length;
                    if (Broken.Contains(name))
                    {
                        // The header has promised the full length, so half of the bytes and an
                        // abort are a broken transfer for the client, not a shorter file.
                        await context.Response.OutputStream.WriteAsync(bytes.AsMemory(0, bytes.Length / 2));
                        context.Response.Abort();
                        continue;
                    }
                    await context.Response.OutputStream.WriteAsync(bytes);
                }
                context.Response.Close();
            }
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException) { }
    }

    /// <summary>
    /// The "gone" case calls this in mid-test and the test's own Dispose calls it again; closing a
    /// closed listener does nothing.
    /// </summary>
    public void Dispose() => mListener.Close();
}

/// <summary>
/// xUnit makes a new instance for each case, so every row of a theory has its own server and data
/// folder. Classes of one collection don't run side by side, which the global Loop and Host need.
/// </summary>
[Collection("Loop")]
public sealed class BootTests : IDisposable
{
    readonly string mData = Directory.CreateTempSubdirectory("tee-surge-packs-").FullName;
    /// <summary>
    /// Field initialisers run before the constructor's body, so this is still the folder from
    /// before the test.
    /// </summary>
    readonly string mBefore = Host.DataFolder;
    readonly FileServer mServer = new();

    public BootTests()
    {
        Loop.Reset();
        Host.DataFolder = mData;
    }

    public void Dispose()
    {
        mServer.Dispose();
        Loop.Reset();
        Host.DataFolder = mBefore;
        Directory.Delete(mData, true);
    }

    internal static byte[] Zip(string name, string text)
    {
        using MemoryStream stream = new();
        // The archive must be disposed before ToArray, since a zip's directory is written only
        // then; the last argument keeps the stream open after that.
        using (System.IO.Compression.ZipArchive zip = new(stream, System.IO.Compression.ZipArchiveMode.Create, true))
        {
            using var entry = zip.CreateEntry(name).Open();
            entry.Write(Encoding.UTF8.GetBytes(text));
        }
        return stream.ToArray();
    }

    /// <summary>
    /// The manifest gets the pack's name with '_' for '/': "csv/csv" has "csv_csv", a zip with a
    /// JSON file that maps the pack's name to its hash in 32 hex digits. Bytes that a test changes
    /// in Files afterwards no longer fit that hash.
    /// </summary>
    void Offer(string pack, byte[] bytes)
    {
        mServer.Files[pack] = bytes;
        mServer.Files[pack.Replace('/', '_')] = Zip("AssetBundleManifest.json", $$"""{"{{pack}}":"{{PackHash.Of(bytes):x32}}"}""");
    }

    sealed record Outcome(Dictionary<string, Pack> Packs, CurlBundleLoader.DownloadInfo Job);

    /// <summary>
    /// Returns the job even if it failed, with the packs that were reported until then. The
    /// callbacks collect them while Until waits for the end.
    /// </summary>
    Outcome Download(params string[] packs)
    {
        Dictionary<string, Pack> loaded = [];
        var ended = 0;
        CurlBundleLoader.DownloadInfo job = new(mServer.Address, [.. packs.Select(p => new CurlBundleLoader.BundleInfo(p, p.Replace('/', '_'), 0))])
        {
            vBundleCallback = (pack, _, _) => loaded.Add(pack.aName, pack), vEndCallback = () => ended++,
        };
        CurlBundleLoader.instance.DownloadBundles(job);
        Until(() => ended > 0);
        // One step more, so that an end reported twice would show in the count below.
        Loop.Step(0.02f);
        Assert.Equal(1, ended);
        return new(loaded, job);
    }

    [Fact]
    public void PacksAreFetchedOnceAndCheckedAlways()
    {
        Offer("csv/csv", Zip("AlphaCSV.csv", "one"));
        Offer("balls/balls", Zip("note.txt", "two"));
        var first = Download("csv/csv", "balls/balls");
        Assert.False(first.Job.vHasError);
        // The asset is found without its extension and in another case than in the zip.
        Assert.Equal("one", first.Packs["csv/csv"].Load<TextAsset>("alphacsv")!.Value);

        mServer.Asked.Clear();
        Assert.Equal(2, Download("csv/csv", "balls/balls").Packs.Count);
        // Only the manifests were asked for: their hashes fit the packs on the disk. Sorting
        // leaves the order of the two requests open.
        Assert.Equal(["balls_balls", "csv_csv"], mServer.Asked.Order());

        // Damaged on the disk: fetched again.
        var file = Directory.GetFiles(Path.Combine(mData, "packs"), "csv_csv.*").Single();
        var bytes = File.ReadAllBytes(file);
        // One bit flips and the length stays, so only a check of the content can notice it.
        bytes[^30] ^= 1;
        File.WriteAllBytes(file, bytes);
        mServer.Asked.Clear();
        Assert.Equal("one", Download("csv/csv").Packs["csv/csv"].Load<TextAsset>("AlphaCSV")!.Value);
        Assert.Equal(["csv_csv", "csv/csv"], mServer.Asked);

        // New content replaces the old.
        Offer("csv/csv", Zip("AlphaCSV.csv", "three"));
        Assert.Equal("three", Download("csv/csv").Packs["csv/csv"].Load<TextAsset>("AlphaCSV")!.Value);
        Assert.Single(Directory.GetFiles(Path.Combine(mData, "packs"), "csv_csv.*"));

        // One byte changed on the server: refused, and nothing of it stays.
        Offer("csv/csv", Zip("AlphaCSV.csv", "four"));
        // The manifest still names the hash of the bytes before this change, so the pack arrives
        // whole but doesn't fit.
        mServer.Files["csv/csv"][^30] ^= 1;
        var bad = Download("csv/csv");
        Assert.True(bad.Job.vHasError);
        Assert.Empty(bad.Packs);
    }

    /// <summary>
    /// The flags by case: a 404 is an HTTP error alone, a transfer that breaks off is a network
    /// error alone, and a server that no longer listens sets both.
    /// </summary>
    [Theory]
    [InlineData("missing", false, true), InlineData("broken", true, false), InlineData("gone", true, true)]
    public void AFailureIsToldOnceWithItsKind(string how, bool network, bool http)
    {
        Offer("csv/csv", Zip("AlphaCSV.csv", new string('x', 5000)));
        Offer("balls/balls", Zip("note.txt", "two"));
        if (how == "missing") mServer.Files.Remove("csv/csv");
        // Of this 1 MiB the server sends 512 KiB before it aborts.
        if (how == "broken") mServer.Files["csv/csv"] = new byte[1 << 20];
        if (how == "broken") mServer.Broken.Add("csv/csv");
        if (how == "gone") mServer.Dispose();
        var job = Download("csv/csv", "balls/balls").Job;
        Assert.True(job.vHasError);
        Assert.Equal((network, http), (job.vErrorInfo.isNetworkError, job.vErrorInfo.isHttpError));
        // Nothing can be offered by a closed server. In the other cases the same packs must load
        // now, so a failure may leave nothing behind that blocks the next try.
        if (how == "gone") return;
        mServer.Broken.Clear();
        Offer("csv/csv", Zip("AlphaCSV.csv", "again"));
        Assert.False(Download("csv/csv", "balls/balls").Job.vHasError);
    }

    /// <summary>
    /// Builds the file line by line: versions, "1", the window as start and end, "0", sixteen
    /// notices, the review flag and an empty last line. The window lasts one second in 2020 and is
    /// long over. Each notice holds a backslash and an n as two characters, which Read has to turn
    /// into a line break.
    /// </summary>
    static string Maintenance(string versions = "1.0.0,0,1.0.0", string window = "2020-01-01T00:00:00,2020-01-01T00:00:01", string review = "0") =>
        string.Join('\n', [versions, "1", window, "0", .. Enumerable.Range(0, 16).Select(i => $"notice {i}\\nmore"), review, ""]);

    [Fact]
    public void ABrokenMaintenanceFileIsNoticed()
    {
        var checker = new Node("Checker").Add<MaintenanceChecker>();
        Assert.Equal(MaintenanceChecker.eMaintenanceErrType.None, checker.Read(Maintenance(review: "1").Replace("\n", "\r\n")));
        Assert.True(checker.IsAppReview);
        Assert.StartsWith("notice 3\nmore", checker.aNoticeList[3]);
        // In turn: nothing, a web page in place of the file, a version part that is no number, a
        // window without its end, and a start date that can't be read.
        foreach (var text in (string[])["", "<html>", Maintenance(versions: "1.x.0"), Maintenance(window: "2020-01-01"), Maintenance().Replace("1\n2020", "1\n20x0")])
            Assert.Equal(MaintenanceChecker.eMaintenanceErrType.DownloadFailed, checker.Read(text));
        Assert.Equal(MaintenanceChecker.eMaintenanceErrType.NotFoundIsAppReviewLine, checker.Read(Maintenance(review: "")));
    }

    /// <summary>
    /// A lone version is also the least one, so 1.0.3 must update to 1.0.4; in "1.0.4,0,1.0.3" the
    /// third field is the least, and 1.0.3 may start. A build newer than the listed version is
    /// early unless the review flag is 1. Parts compare as numbers: 1.10.0 is above 1.9.9, though
    /// as text it would be below.
    /// </summary>
    [Theory]
    [InlineData("1.0.3", "1.0.4", "1.0.4", "0", MaintenanceChecker.eCheckAppVersionType.NeedForceUpdate)]
    [InlineData("1.0.3", "1.0.4,0,1.0.3", null, "0", MaintenanceChecker.eCheckAppVersionType.None)]
    [InlineData("1.0.5", "1.0.4", null, "1", MaintenanceChecker.eCheckAppVersionType.None)]
    [InlineData("1.0.5", "1.0.4", null, "0", MaintenanceChecker.eCheckAppVersionType.EarlyBuild)]
    [InlineData("1.10.0", "1.9.9", null, "0", MaintenanceChecker.eCheckAppVersionType.EarlyBuild)]
    public void TheGateKnowsWhoMayStart(string own, string versions, string? least, string review, MaintenanceChecker.eCheckAppVersionType verdict)
    {
        var before = Host.Version;
        try
        {
            Host.Version = own;
            var checker = new Node("Checker").Add<MaintenanceChecker>();
            Assert.Equal(MaintenanceChecker.eMaintenanceErrType.None, checker.Read(Maintenance(versions, review: review)));
            // Without an expected least version the value is compared with itself, so such rows
            // leave it open.
            Assert.Equal(least ?? checker.aMinAppVersionStr, checker.aMinAppVersionStr);
            Assert.Equal(verdict == MaintenanceChecker.eCheckAppVersionType.None, checker.CheckAppVersion());
            Assert.Equal(verdict, checker.checkAppVersionType);
        }
        finally
        {
            Host.Version = before;
        }
    }

    /// <summary>
    /// Speed counts whole seconds: 5000 bytes in 2040 ms give 5000 / 2 = 2500, not 2450. In 40 ms
    /// no whole second passes, and int.MinValue is expected. The status is one above the completed
    /// value, and the host is the word after "from" in the header.
    /// </summary>
    [Theory]
    [InlineData(2040, 5000, 2, "TCP_MISS from edge7 (x)", "edge7", 1, 3, 2500)]
    [InlineData(1000, 5000, 1, "", "", 0, 2, 5000)]
    [InlineData(40, 5000, 2, "HIT", "", 0, 3, int.MinValue)]
    public void FinishedDownloadsAreReportedOnce(int milliseconds, long bytes, int completed, string header, string host, int misses, int status, int speed)
    {
        var log = GameBundleLogger.GetInstance();
        var time = new DateTime(2026, 5, 1, 12, 0, 0, 900);
        log.SetStartLog("csv/csv", time);
        Assert.True(log.IsDownLoading());
        log.SetEndLog(time.AddMilliseconds(milliseconds), bytes, completed, header);
        // This one never ends, and is reported all the same, with status 0.
        log.SetStartLog("maps/t3_31", time);
        List<JsonObj> sent = [];
        log.LoadLog("1.0.0", "me", "Android", 1, sent.Add);
        Assert.Equal(("csv/csv", host, misses, status, speed), (sent[0]["file"], sent[0]["edge_host"], sent[0]["cache_miss_count"], sent[0]["status"], sent[0]["speed"]));
        Assert.Equal(("maps/t3_31", 0), (sent[1]["file"], sent[1]["status"]));
        Assert.Equal(2, sent.Count);
    }

    /// <summary>
    /// Each limit belongs to the faster level: 5 MiB gives 0, 1 MiB gives 1, 100 KiB gives 2, and
    /// one byte less falls to 3.
    /// </summary>
    [Theory]
    [InlineData(5242880ul, 0), InlineData(1048576ul, 1), InlineData(102400ul, 2), InlineData(102399ul, 3)]
    public void TheGaugeRunsAsFastAsTheDownload(ulong bytes, int level) => Assert.Equal(level, DownloadMapGauge.LevelOf(bytes));
}
