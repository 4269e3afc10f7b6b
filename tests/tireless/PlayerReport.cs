using System.Text.Json;

namespace TeeSurge.Tests;

/// <summary>What the tireless player did and found: report.txt, trail.txt, pictures, and how often he used each control.</summary>
sealed class PlayerReport : IDisposable
{
    const int cMostPictures = 60, cLastTaps = 14;

    readonly string mFolder;
    readonly Lock mGate = new();
    readonly StreamWriter mReport, mTrailFile;
    readonly List<string> mTrail = [];
    readonly Dictionary<string, int> mFaults = [];
    readonly HashSet<string> mScreens = [];
    readonly int mStart;
    string? mPicture;
    int mPictures;

    /// <summary>How often each control was pressed, in all games of this folder.</summary>
    public Dictionary<string, int> Uses { get; } = [];
    /// <summary>What layouts have called, as they write it; <c>unused.sh</c> lists the rest.</summary>
    public SortedSet<string> Calls { get; } = [];
    public IReadOnlyCollection<string> Faults => mFaults.Keys;
    /// <summary>What is open, for the head of a fault.</summary>
    public Func<string> Where { get; set; } = () => Scenes.Active;

    public PlayerReport(string folder)
    {
        mFolder = Directory.CreateDirectory(folder).FullName;
        Directory.CreateDirectory(File("seen"));
        if (System.IO.File.Exists(File("uses.json"))) Uses = JsonSerializer.Deserialize<Dictionary<string, int>>(System.IO.File.ReadAllText(File("uses.json")))!;
        if (System.IO.File.Exists(File("calls.txt"))) Calls.UnionWith(System.IO.File.ReadAllLines(File("calls.txt")));
        (mReport, mTrailFile) = (new(File("report.txt"), true) { AutoFlush = true }, new(File("trail.txt"), true) { AutoFlush = true });
        mStart = Directory.GetFiles(File("seen")).Length;
    }

    public void Dispose()
    {
        mReport.Dispose();
        mTrailFile.Dispose();
    }

    string File(string name) => Path.Combine(mFolder, name);

    public void Line(string text)
    {
        lock (mGate) mReport.WriteLine(text);
    }

    /// <summary>A step of the player, or of what happens to him.</summary>
    public void Step(string what)
    {
        lock (mGate)
        {
            mTrail.Add(what);
            if (mTrail.Count > 200) mTrail.RemoveRange(0, 100);
            mTrailFile.WriteLine($"{Clock.RealNow:0.0} {what}");
        }
    }

    /// <summary>The same fault is told once, with the last steps and a picture, and then counted.</summary>
    public void Fault(string kind, string what, string more = "")
    {
        lock (mGate)
        {
            var name = $"{kind}: {what}";
            mFaults[name] = mFaults.GetValueOrDefault(name) + 1;
            if (mFaults[name] > 1)
            {
                if (mFaults[name] is 2 or 5 or 10 or 30 or 100) mReport.WriteLine($"[{Clock.RealNow:0}] again, {mFaults[name]} times: {name}");
                return;
            }
            mReport.WriteLine($"\n[{Clock.RealNow:0} s, {Where()}] FAULT {name}");
            if (more != "" && more != what) mReport.WriteLine("    " + string.Join("\n    ", more.Split('\n').Take(14)));
            mReport.WriteLine("    after: " + string.Join(" > ", mTrail.TakeLast(cLastTaps)));
            if (mPictures >= cMostPictures || mPicture is { } asked && !asked.StartsWith("seen")) return;
            mPicture = $"{mStart:000}-{++mPictures:00}-{kind}";
            mReport.WriteLine($"    picture {mPicture}.png");
        }
    }

    /// <summary>A picture of each screen that was open for a moment.</summary>
    public void Seen(string screen)
    {
        lock (mGate)
            if (mPicture == null && mScreens.Add(screen)) mPicture = $"seen/{mStart + mScreens.Count:000}-{screen.Replace('/', '_')}";
    }

    /// <summary>Between two frames, when the last one is there to be saved.</summary>
    public void SavePicture()
    {
        if (Clock.Frame % 30 == 0 && System.IO.File.Exists(File("peek")))
        {
            System.IO.File.Delete(File("peek"));
            mPicture ??= "peek";
        }
        if (mPicture is not { } name) return;
        mPicture = null;
        if (!Host.IsSeen) return;
        try
        {
            Host.SavePicture(File(name + ".png"));
            TreeText.Save(File(name + ".txt"));
        }
        catch (Exception e)
        {
            Line($"no picture {name}: {e.Message}");
        }
    }

    public void SaveUses()
    {
        System.IO.File.WriteAllText(File("uses.json"), JsonSerializer.Serialize(Uses.OrderBy(u => u.Key).ToDictionary(), new JsonSerializerOptions { WriteIndented = true }));
        System.IO.File.WriteAllLines(File("calls.txt"), Calls);
    }
}
