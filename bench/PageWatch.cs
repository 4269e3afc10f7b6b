namespace TeeSurge.Bench;

/// <summary>Goes through the lobby's pages, and notes the longest frame of each step.</summary>
sealed class PageWatch : IPlayer
{
    public const string cFile = "PAGES_FILE";

    const int cTurns = 2;
    const string cHome = "clear Match\nwait 0.5";

    /// <summary>Each with the lines of a script; what comes before the last bar isn't measured.</summary>
    static readonly (string Name, string Lines)[] sSteps =
    [
        .. from page in (string[])["Social", "Shop", "Bags", "Clan"] select (page, $"{cHome}|tap Bottom/{page}\nwait 2"),
        ("from there to Play", "tap Bottom/Play\nwait 2"),
        .. from popup in (string[])["Community", "League", "TrophyRoad", "Pass", "Match", "Options", "Welcome"]
           from step in ((string, string)[])[(popup, $"{cHome}|tap {popup}\nwait 2"), ($"back from {popup}", "key Escape\nwait 2")]
           select step,
        ("Tours", $"{cHome}\ntap Match\nwait Tours\nwait 1|tap Tours\nwait 2"),
        ("back from Tours", "key Escape\nwait 2"),
        ("clan tab 2", $"{cHome}\ntap Bottom/Clan\nwait 3|tab 1\nwait 2"),
        ("clan tab 3", "tab 2\nwait 2"),
        ("clan tab 1", "tab 0\nwait 2"),
        ("back from a watched play", $"{cHome}\ntap Community\nwait play_card/Play 20\nwait 1\ntap play_card/Play\nwait Exit 90\nwait 3|tap Exit\nwait 12"),
    ];

    readonly IDevice mWindow;
    readonly string mFile = Environment.GetEnvironmentVariable(cFile)!, mScriptFile = Path.GetTempFileName();
    readonly List<(double Work, int Collections, int Methods)> mFrames = [];
    readonly IEnumerator<bool> mSteps;
    Script? mScript;
    double mBegan;
    int mCollections, mMethods;

    public PageWatch(IDevice window)
    {
        mWindow = window;
        mSteps = Play().GetEnumerator();
    }

    public IDevice Device => mWindow;

    public void Next()
    {
        // What is behind the cover holds up nobody.
        if (Scenes.Active == "Lobby" && Node.FindAny<NewPopup_LoadingToolTip>() is not { aIsIn: true })
            mFrames.Add((LoopBench.Now - mBegan, GC.CollectionCount(0) - mCollections, (int)System.Runtime.JitInfo.GetCompiledMethodCount(true) - mMethods));
        if (!mSteps.MoveNext()) Host.Quit();
        (mCollections, mMethods) = (GC.CollectionCount(0), (int)System.Runtime.JitInfo.GetCompiledMethodCount(true));
        mBegan = LoopBench.Now;
    }

    IEnumerable<bool> Play()
    {
        foreach (var s in Do("clear Match\nwait 6\nclear Match")) yield return s;
        for (var turn = 1; turn <= cTurns; turn++)
        {
            Tell($"time {turn}");
            foreach (var (name, lines) in sSteps)
            {
                var parts = lines.Split('|');
                foreach (var before in parts[..^1])
                    foreach (var s in Do(before)) yield return s;
                mFrames.Clear();
                foreach (var s in Do(parts[^1])) yield return s;
                if (mFrames.Count == 0) continue;
                var usual = mFrames.Select(f => f.Work).Order().ElementAt(mFrames.Count / 2);
                var worst = mFrames.OrderByDescending(f => f.Work).Take(2).ToArray();
                Tell($"{worst[0].Work - usual,6:0.0} ms  {name} (then {worst[^1].Work - usual:0.0}; the worst is frame {mFrames.IndexOf(worst[0])}, with {worst[0].Collections} collections and {worst[0].Methods} methods compiled)");
            }
        }
        File.Delete(mScriptFile);
    }

    IEnumerable<bool> Do(string lines)
    {
        // Tabs have no names of their own.
        if (lines.StartsWith("tab "))
        {
            if (Node.FindAny<MenuClan>()?.vClanMember is { vTabs: { } tabs }) tabs.Choose(lines[4] - '0');
            lines = lines[(lines.IndexOf('\n') + 1)..];
        }
        File.WriteAllText(mScriptFile, lines);
        mScript = new(mScriptFile, mWindow);
        Display.Device = mScript.Device;
        while (!mScript.Ended)
        {
            mScript.Next();
            if (mScript.Failed)
            {
                Tell($"       ?     {lines.ReplaceLineEndings(", ")}: see the log");
                yield break;
            }
            yield return true;
        }
    }

    void Tell(string text) => File.AppendAllText(mFile, text + "\n");
}
