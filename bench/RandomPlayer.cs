/*
 * Puts random input into the lobby's screens through a made-up device, Hand, and gathers what goes
 * wrong. Run opens the lobby and has Visit open each screen that has no world, act on it, back out
 * and destroy what is left; when a tap has led away, the next Visit opens the lobby anew. The game
 * sees a change of sHand only while the loop steps, so Frames has to follow it. Errors heard by
 * Listen and locks found by Visit both end in Note, which counts them in sFaults for the report.
 */
using System.Text;

namespace TeeSurge.Bench;

/// <summary>
/// Somebody who taps, drags, types and goes back without a plan, on each screen of the list in turn, four times.
/// No server answers him. Tells each other error, whatever holds the game's lock afterwards, and what memory is left in use after each round.
/// </summary>
public static class RandomPlayer
{
    sealed class Hand : IDevice
    {
        public Vector2 At;
        public bool Pressed;
        public Key Struck;
        public readonly Queue<int> Letters = [];

        public int Width => 1080;
        public int Height => 1920;
        public bool Focused => true;
        public bool CloseWanted => false;
        /// <summary>
        /// The vertical axis is turned over here: an At.Y of 300 is reported as 1620.
        /// </summary>
        public Vector2 Mouse => new(At.X, Height - At.Y);
        public float Wheel => 0;
        public int TouchCount => 0;
        public string Clipboard { get; set; } = "";
        public bool Button(int button) => button == 0 && Pressed;
        /// <summary>
        /// A key counts as down for as long as Struck holds it, so Strike has to clear it again.
        /// </summary>
        public bool Key(Key key) => key == Struck;
        public int NextCharacter() => Letters.TryDequeue(out var letter) ? letter : 0;
        public (int Id, Vector2 Position) Touch(int index) => default;
        public void Present() { }
        public void SetTitle(string title) { }
    }

    const float cFrame = 1 / 30f;
    const int cRounds = 4, cActions = 12, cPatience = 40;

    static readonly string[] sTyped = ["Mia", "<b>", "12", "{0}", "서준", "'; --", " "];
    /// <summary>
    /// Listen drops an error that contains one of these anywhere, in the same case, since they are
    /// expected without a server. A text added here also hides real faults that happen to contain
    /// it.
    /// </summary>
    static readonly string[] sUnanswered = ["Connection refused", "COULDNT_CONNECT", "NO_SERVER", "NoServer", "cdn/", "goes on without"];
    static readonly Dictionary<string, int> sFaults = [];
    static readonly Hand sHand = new();
    /// <summary>
    /// The fixed seed gives the same row of numbers on each run, but what they lead to also depends
    /// on which buttons are there when they are drawn.
    /// </summary>
    static Random sRandom = new(1);
    static float sPlayed;
    static string sScreen = "";

    public static void Run()
    {
        HoleRun.FindContent();
        Preferences.KeepInMemory();
        // What he loads on the way stays out of the folder that this was started in.
        var folder = Host.DataFolder = Directory.CreateTempSubdirectory("random-player-").FullName;
        Display.Device = sHand;
        Display.Graphics = new CountedGraphics(false);
        GameNetworkManager.ServerAddress = "http://127.0.0.1:9/";
        Log.Written += Listen;
        Open();
        List<string> memory = [];
        var (screens, actions) = (0, 0);
        for (var round = 1; round <= cRounds; round++)
        {
            foreach (var list in ScreenList.All)
            {
                foreach (var entry in list.Screens.Where(s => !s.HasWorld))
                {
                    sScreen = $"{list.Subject}, {entry.Name}";
                    actions += Visit(entry);
                    screens++;
                }
            }
            // Finalizers may let go of further objects, so they run before GetTotalMemory(true)
            // collects once more. A figure that grows from round to round then points to objects
            // that something still holds.
            GC.Collect();
            GC.WaitForPendingFinalizers();
            memory.Add($"{GC.GetTotalMemory(true) / 1e6:0} MB");
        }
        // From here on errors are no longer noted, so those of the last Reset don't count.
        Log.Written -= Listen;
        Console.WriteLine($"{sPlayed / 60:0} minutes of the game's time, {screens} screens, {actions} actions; in use after each round: {string.Join("; ", memory)}");
        Console.WriteLine(sFaults.Count == 0 ? "no error, nothing stuck" : $"{sFaults.Count} kinds of faults:");
        foreach (var (fault, times) in sFaults.OrderByDescending(f => f.Value).Take(40)) Console.WriteLine($"  {times,4} x {fault}");
        Loop.Reset();
        Host.DataFolder = "";
        Directory.Delete(folder, true);
    }

    /// <summary>A tap led to another scene, or out of the game.</summary>
    static bool IsAway => Loop.Quitting || !FrontPopupMgr.aPopupRoot;

    /// <summary>
    /// Starts over with empty preferences and freshly loaded tables, so that what an earlier screen
    /// changed there doesn't reach the next one. The tables come before the scene, and 60 frames
    /// let the lobby settle.
    /// </summary>
    static void Open()
    {
        Loop.Reset();
        Preferences.DeleteAll();
        GameStart.Prepare();
        GameStart.LoadTables();
        GameStart.LoadServerTables(TableSource.aAssetFolder!);
        // He may have chosen another language, or been on the way to a server's texts.
        LocalizingTable.get.SetLanguage(LocalizingLanguage.English);
        LocalizingTable.get.aFuncLoadCSVText = name => TableSource.Texts.LoadText(name) ?? "";
        LocalizingTable.get.Reload();
        Scenes.Load("Lobby");
        Frames(60);
    }

    /// <summary>
    /// Returns how many actions were really made, fewer than 12 if one of them led away. The caller
    /// sets sScreen first, because Note prints it with each new fault.
    /// </summary>
    static int Visit(ScreenEntry entry)
    {
        if (IsAway) Open();
        var screen = entry.Open(FrontPopupMgr.aPopupRoot!);
        Frames(30);
        var actions = 0;
        for (; actions < cActions && !IsAway; actions++) Act();
        // Eight strikes at most, so that a screen which won't close can't hold up the run.
        for (var left = 8; left > 0 && !IsAway && BackButtonStackManager.instance.countMgr() > 0; left--) Strike(Key.Escape);
        // A request without a server asks whether to try again.
        for (var left = cPatience; left > 0 && GameLock.GetInstance().aIsLock; left--)
        {
            // Real time has to pass too, not only the game's. The most is 40 rounds of 50 ms, 2 s
            // of sleep, with 31 frames each, about 41 s of the game's time.
            Thread.Sleep(50);
            Frames(20);
            Strike(Key.Escape);
        }
        if (entry.Stays && screen) EngineObject.DestroyNow(screen); // its end is another scene
        if (GameLock.GetInstance().aIsLock)
        {
            Note($"the lock of {GameLock.GetInstance().aHost} stays");
            // Without this the next screen would begin under the old lock and be blamed for it.
            GameLock.GetInstance().ReleaseLock();
        }
        // A screen that was destroyed meanwhile counts as false, so nothing is destroyed twice.
        if (screen) EngineObject.DestroyNow(screen);
        // These are popups that the actions opened beside the screen. Each is tested again before
        // its turn, as destroying one may have taken others with it.
        foreach (var rest in FrontPopupMgr.aPopupRoot ? FrontPopupMgr.aPopupRoot!.AllBelow<BasePopup>(true) : [])
            if (rest) EngineObject.DestroyNow(rest.Node);
        Frames(2);
        return actions;
    }

    /// <summary>Mostly a tap on something that can be tapped.</summary>
    static void Act()
    {
        // Of 20 equal chances, 0 strikes Escape, 1 types, 2 to 4 press anywhere and 5 to 19 press
        // a button if there is one. Two of the presses, 2 and 5, become drags.
        var chance = sRandom.Next(20);
        if (chance == 0) Strike(Key.Escape);
        else if (chance == 1)
        {
            // Runes are whole code points, so no letter is split into two halves.
            foreach (var letter in sTyped[sRandom.Next(sTyped.Length)].EnumerateRunes()) sHand.Letters.Enqueue(letter.Value);
            Frames(2);
        }
        else
        {
            sHand.At = chance < 5 ? Anywhere() : Control() ?? Anywhere();
            sHand.Pressed = true;
            Frames(2);
            // Eight equal steps lead to a second random point with the finger still down: from
            // (100, 200) to (900, 1000) each step adds (100, 100).
            if (chance is 2 or 5)
                for (var (step, way) = (0, (Anywhere() - sHand.At) / 8); step < 8; step++)
                {
                    sHand.At += way;
                    Frames(1);
                }
            sHand.Pressed = false;
        }
        // The upper bound is exclusive: 3 to 39 frames, or 0.1 to 1.3 s.
        Frames(sRandom.Next(3, 40));
    }

    static Vector2 Anywhere() => new(sRandom.Next(1080), sRandom.Next(1920));

    /// <summary>
    /// Takes the middle of a random live button, in screen coordinates, or null if there is none.
    /// Whether something covers the button isn't checked, so the tap may land on what lies above
    /// it.
    /// </summary>
    static Vector2? Control()
    {
        List<BaseButton> seen = [.. Node.FindAll<BaseButton>().Where(b => b.IsLive && b.Node.Rect)];
        if (seen.Count == 0) return null;
        var node = seen[sRandom.Next(seen.Count)].Node;
        var area = node.Rect!.Local;
        return Canvas.ToScreen(node, new(area.X + area.Width / 2, area.Y + area.Height / 2));
    }

    /// <summary>
    /// The key is down for a single frame, and ten more give the game time to react.
    /// </summary>
    static void Strike(Key key)
    {
        sHand.Struck = key;
        Frames(1);
        sHand.Struck = Key.None;
        Frames(10);
    }

    static void Frames(int count)
    {
        sPlayed += count * cFrame;
        for (; count > 0; count--) Loop.Step(cFrame);
    }

    static void Listen(LogLevel level, string text)
    {
        if (level == LogLevel.Error && !sUnanswered.Any(text.Contains)) Note(text);
    }

    /// <summary>The same fault on several screens counts once.</summary>
    static void Note(string fault)
    {
        // A fault's name is its first line and the first line that mentions the game's namespace,
        // so that the same error from two places counts as two kinds. Only its first occurrence is
        // printed at once, with the screen.
        StringBuilder line = new(fault.Split('\n')[0]);
        if (fault.Split('\n').FirstOrDefault(l => l.Contains("TeeSurge.")) is { } place) line.Append(" | ").Append(place.Trim());
        var name = line.ToString();
        if (!sFaults.TryAdd(name, 1)) sFaults[name]++;
        else Console.WriteLine($"{sScreen}: {name}");
    }
}
