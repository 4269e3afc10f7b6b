/*
 * Opens each of the lobby's screens that has no world, times it up to the end of its first frame,
 * and destroys it again. A popup that outlives its closing is shown a second time before that, and
 * its nodes are compared with those it had. The times gather in two lists, first and next, which
 * Tell sorts and prints once all screens are through.
 */
namespace TeeSurge.Bench;

/// <summary>
/// From the tap to a screen's first frame, drawing left out (wanted: under 50 ms), and what opening it again makes anew (wanted: nothing).
/// Counted is the time that the main thread works, so that other programs don't disturb it.
/// </summary>
public static class ScreenSpeed
{
    const float cFrame = 1 / 60f;
    const double cWanted = 50;

    public static void Run()
    {
        HoleRun.FindContent();
        Loop.Reset();
        Preferences.KeepInMemory();
        Display.Device = new NoDevice();
        Display.Graphics = new CountedGraphics(false);
        GameStart.Prepare();
        GameStart.LoadTables();
        GameStart.LoadServerTables(TableSource.aAssetFolder!);
        Scenes.Load("Lobby");
        Frames(120);
        var layer = FrontPopupMgr.aPopupRoot!;

        List<(double Time, string Name)> first = [], next = [];
        List<string> again = [];
        foreach (var list in ScreenList.All)
        {
            foreach (var entry in list.Screens.Where(s => !s.HasWorld))
            {
                var name = $"{list.Subject}, {entry.Name}";
                Node? screen = null;
                first.Add((Time(() => screen = entry.Open(layer)), name));
                Frames(60);
                if (!screen) continue;
                if (screen.Get<BasePopup>() is { } popup && popup)
                {
                    popup.OnClickClose();
                    Frames(60);
                    if (!screen) continue; // it goes when it closes
                    // Nodes are compared one by one, not by their number, so a list that throws
                    // away ten rows and makes ten new ones still counts as ten.
                    HashSet<Node> known = [.. screen.AllBelow<Component>(true).Select(c => c.Node)];
                    next.Add((Time(() => Show(screen, entry)), name));
                    var made = screen.AllBelow<Component>(true).Select(c => c.Node).Distinct().Count(n => !known.Contains(n));
                    if (made > 0) again.Add($"{name}: {made}");
                }
                EngineObject.DestroyNow(screen);
                Frames(2);
            }
        }
        Tell("for the first time", first);
        Tell("again", next);
        Console.WriteLine(again.Count == 0 ? "nothing is made a second time" : $"made a second time, in nodes: {string.Join("; ", again)}");
        Loop.Reset();
    }

    /// <summary>
    /// Does by hand what opening would do to a screen that is kept: it is switched on, then filled
    /// by its entry or, if that has no Fill, by the preview.
    /// </summary>
    static void Show(Node screen, ScreenEntry entry)
    {
        screen.Active = true;
        if (entry.Fill != null) entry.Fill(screen);
        else LayoutPreview.Show(screen);
    }

    static void Tell(string when, List<(double Time, string Name)> times)
    {
        // Sorted with the slowest first, in the caller's own list. The middle one is the median,
        // index 2 of 5, so the list must not be empty.
        times.Sort((a, b) => b.Time.CompareTo(a.Time));
        Console.WriteLine($"{times.Count} screens opened {when}: half within {times[times.Count / 2].Time:0.0} ms, {times.Count(t => t.Time > cWanted)} above {cWanted} ms; the slowest:");
        foreach (var (time, name) in times.Take(12)) Console.WriteLine($"  {time,6:0.0} ms  {name}");
    }

    /// <summary>
    /// The frame belongs to the time, since work that opening puts off until the next frame would
    /// otherwise be missed.
    /// </summary>
    static double Time(Action open)
    {
        var start = LoopBench.Now;
        open();
        Frames(1);
        return LoopBench.Now - start;
    }

    static void Frames(int count)
    {
        for (; count > 0; count--)
        {
            Loop.Advance(cFrame);
            Display.Draw();
            Loop.Finish();
        }
    }
}
