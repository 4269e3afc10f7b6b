using System.Globalization;

namespace TeeSurge.Bench;

/// <summary>Goes through the lobby's pages, and notes the longest frame of each step.</summary>
/// <remarks>Beside the lines of a script a step may have "tab N", since the clan's tabs have no names of their own, "enter NAME", which taps until the stage opens, and "rest N", which lasts until the game has run so many real seconds.</remarks>
sealed class PageWatch : IPlayer
{
    public const string cFile = "PAGES_FILE";

    const int cTurns = 2, cMostTaps = 30;
    /// <summary>A server's house golfers play what can be watched in its second minute.</summary>
    const int cPlaysAfter = 100;
    const string cHome = "clear Match\nwait 0.5";
    /// <summary>News of the clan may lie over its page.</summary>
    const string cClan = $"{cHome}\ntap Bottom/Clan\nclear Member/Head/Info";
    const string cModes = $"{cHome}\ntap Match\nwait Tours\nwait 1";

    /// <summary>Each with the lines of a script; what comes before the last bar isn't measured.</summary>
    static readonly (string Name, string Lines)[] sOften =
    [
        .. from page in (string[])["Social", "Shop", "Bags", "Clan"] select (page, $"{cHome}|tap Bottom/{page}\nwait 2"),
        ("from there to Play", "clear Bottom/Play|tap Bottom/Play\nwait 2"),
        .. from popup in (string[])["Community", "League", "TrophyRoad", "Pass", "Match", "Options", "Welcome"]
           from step in ((string, string)[])[(popup, $"{cHome}|tap {popup}\nwait 2"), ($"back from {popup}", "key Escape\nwait 2")]
           select step,
        ("Tours", $"{cModes}|tap Tours\nwait 2"),
        ("back from Tours", "key Escape\nwait 2"),
        ("clan tab 2", $"{cClan}|tab 1\nwait 2"),
        ("clan tab 3", "tab 2\nwait 2"),
        ("clan tab 1", "tab 0\nwait 2"),
        ("back from a watched play", $"rest {cPlaysAfter}|{cHome}\ntap Community\nwait play_card/Play 20|enter play_card/Play|wait Exit 90\nwait 3|tap Exit\nwait 12"),
        ("back from a match", $"{cModes}\ntap Tours\nwait Play\nwait 1|enter Play|wait Setup 90\nwait 5\n{PlayerRun.ToResult}|tap OnlyToLobby\nwait 12"),
    ];

    /// <summary>What is opened now and then: only its first time is of interest.</summary>
    static readonly (string Name, string Lines)[] sOnce =
    [
        ("Profile", $"{cHome}|tap 91,1839\nwait 2"),
        ("its clan", "tap Tabs/ToClan\nwait 2"),
        ("Languages", $"{cHome}\ntap Options\nwait 1|tap Rows/Language\nwait 2"),
        ("Goals", $"{cHome}\ntap Options\nwait 1|tap Buttons/Achievements\nwait 2"),
        ("All golfers", $"{cHome}\ntap Info/League\nwait 2|tap 730,1360\nwait 2"),
        ("An offer", $"{cHome}|tap TileRight/Offer\nwait 2"),
        ("Shop, coins", $"{cHome}|tap Top/AnimRoot/Coins\nwait 2"),
        ("Clubs of a kind", $"{cHome}\ntap Bottom/Bags\nwait 2|tap club_driver/N_Club_Slot\nwait 2"),
        ("One club", "tap BG/Club4\nwait 2"),
        ("Balls", $"{cHome}\ntap Bottom/Bags\nwait 2|tap MenuNewGolfBag/AnimRoot/Ball\nwait 2"),
        ("Training", $"{cHome}\ntap Bottom/Bags\nwait 2|tap MenuNewGolfBag/AnimRoot/Training\nwait 2"),
        .. from node in (string[])["Head/Info", "Head/Search", "Battle", "List/League/Grants"] select ($"Clan: {node}", $"{cClan}|tap Member/{node}\nwait 2"),
        ("Special shot", $"{cModes}\ndrag 540,700 540,1300 0.4\nwait 1|tap Special/Go\nwait 2"),
        ("Championship", $"{cModes}|tap Championship/Go\nwait 2"),
    ];

    readonly IDevice mWindow;
    readonly string mFile = Environment.GetEnvironmentVariable(cFile)!, mScriptFile = Environment.GetEnvironmentVariable(cFile) + ".script";
    readonly List<(double Work, int Collections, int Methods)> mFrames = [];
    readonly IEnumerator<bool> mSteps;
    Script? mScript;
    double mBegan;
    int mCollections, mMethods;
    /// <summary>Why the last script failed.</summary>
    string mWhy = "";

    public PageWatch(IDevice window)
    {
        mWindow = window;
        mSteps = Play().GetEnumerator();
        Log.Written += (level, text) =>
        {
            if (level == LogLevel.Error && text.StartsWith(mScriptFile)) mWhy = text[mScriptFile.Length..];
        };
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
            foreach (var s in Measure(sOften)) yield return s;
        }
        Tell("once");
        foreach (var s in Measure(sOnce)) yield return s;
    }

    IEnumerable<bool> Measure((string Name, string Lines)[] steps)
    {
        foreach (var (name, lines) in steps)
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

    IEnumerable<bool> Do(string lines)
    {
        if (lines.StartsWith("enter "))
        {
            foreach (var s in Enter(lines[6..])) yield return s;
            yield break;
        }
        if (lines.StartsWith("rest "))
        {
            while (Clock.SinceStart < int.Parse(lines[5..], CultureInfo.InvariantCulture)) yield return true;
            yield break;
        }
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
                Tell($"       ?     {mWhy}");
                Loop.Quitting = false; // the other steps are measured all the same
                yield break;
            }
            yield return true;
        }
    }

    /// <summary>The first tap may only fetch the hole's map.</summary>
    IEnumerable<bool> Enter(string button)
    {
        for (var taps = 0; taps < cMostTaps && Scenes.Active == "Lobby"; taps++)
        {
            if (Sight.Find(button).Exists(node => Sight.Reach(node) != null))
                foreach (var s in Do("tap " + button)) yield return s;
            foreach (var s in Do("wait 1")) yield return s;
        }
    }

    void Tell(string text) => File.AppendAllText(mFile, text + "\n");
}
