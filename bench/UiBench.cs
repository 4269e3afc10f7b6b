/*
 * Measures, without opening a window, what the main loop spends on opening a popup, on a frame
 * with it open, and on a frame with flying coins. Game time moves only through Step, which
 * advances the loop by a fixed 1/60 s and finishes it, so waits are counted in frames and don't
 * depend on the machine's speed. Run registers types and the asset source before it creates the
 * first layout, and resets Loop before and after.
 */
using System.Diagnostics;

namespace TeeSurge.Bench;

/// <summary>What popups and flying rewards cost the main loop. A frame has 16.7 ms.</summary>
public static class UiBench
{
    const float cFrame = 1 / 60f;

    public static void Run()
    {
        GameStart.AddTypes(TypeRegistry.Current);
        Assets.AddSource(new FolderSource(Path.Combine(AppContext.GetData("ContentRoot") as string ?? "out/content", "builtin")));
        Loop.Reset();
        var layer = Layouts.Create("Prefab/Canvases")!.Child("Canvas_03_00(PopupLayer)")!;
        Popup(layer);
        Coins();
        Loop.Reset();
    }

    static void Popup(Node layer)
    {
        FreeGoldPopup? popup = null;
        var template = Layouts.Template("popup/FreeGoldPopup")!.Get<FreeGoldPopup>()!;
        for (var i = 1; i <= 4; i++)
        {
            // The first opening includes creating the popup. A later one creates it again only if
            // the variable tests false after closing; otherwise it costs just Init and one frame.
            var opening = Time(() =>
            {
                if (!popup) popup = ObjectUtil.InstantiatePopup(template, layer);
                popup.Init(null);
                Step();
            });
            // 1.5 s of game time, so that the frames of the opening are over before the popup is
            // measured or closed.
            Frames(90);
            // The fourth popup stays open to be compared with the same scene after it is switched
            // off; the difference is its cost per frame. The return leaves out this round's
            // opening time.
            if (i == 4)
            {
                var (rest, bytes) = Best(Step);
                popup!.Node.Active = false;
                Frames(30);
                var (without, alsoBytes) = Best(Step);
                Console.WriteLine($"a frame with an open popup {rest:0.0000} ms and {bytes} bytes, without {without:0.0000} ms and {alsoBytes} bytes");
                return;
            }
            popup!.OnClickClose();
            Frames(60);
            Console.WriteLine($"popup opened, time {i}: {opening:0.00} ms with its first frame");
        }
    }

    static void Coins()
    {
        var rewards = new Node("Rewards").Add<RewardEffectMgr>();
        rewards.vEffectPrefab = Layouts.Template("Prefab/Reward/RewardEffect")!.Get<RewardEffect>()!;
        Frames(2);
        var from = Enumerable.Range(0, 10).Select(_ => RewardEffectMgr.DefaultParent!).ToArray();
        for (var round = 0; round < 3; round++)
        {
            // Times the call alone; the frames in which the coins fly are measured separately
            // below.
            var start = Time(() => rewards.ShowRewardEffectNew(20, 16, GameNetworkProtocol.REWARD_TYPE.COIN, REWARD_EFFECT_SETUP.MAIN_MENU, from, null, null, null));
            Frames(5);
            // Counted in the scene, so the line reports what really flies and not what was asked
            // for.
            var count = Node.FindAll<RewardEffectItem>().Length;
            List<double> times = [];
            for (var i = 0; i < 20; i++) times.Add(Time(Step));
            times.Sort();
            // Of 20 sorted times, index 10 is the median. Divided by 1000 and by the frame's
            // length it becomes a share: 1.67 ms is 0.10 of a frame.
            Console.WriteLine($"{count} flying coins with trails: started in {start:0.00} ms, then {times[10]:0.00} ms a frame, {times[10] / 1000 / cFrame:0.00} of it; longest {times[^1]:0.00} ms");
            // Three seconds of game time give these coins time to finish before the next round
            // counts.
            Frames(180);
        }
    }

    static void Step()
    {
        Loop.Advance(cFrame);
        Loop.Finish();
    }

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Step();
    }

    static double Time(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>The quickest of many: other programs may run beside it.</summary>
    static (double, long) Best(Action action)
    {
        var best = double.MaxValue;
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 200; i++) best = Math.Min(best, Time(action));
        // The time is the minimum, but the bytes are a mean over the 200 runs, rounded down.
        return (best, (GC.GetAllocatedBytesForCurrentThread() - bytes) / 200);
    }
}
