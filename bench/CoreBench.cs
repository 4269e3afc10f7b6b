/*
 * Prints the speed of the shared random numbers, then the time and bytes of two text helpers and
 * of one move in a list of 100,000 rows. Allocated measures the last three by calling an action
 * many times and dividing. The list is built by LongList on a fresh loop and moved directly
 * through its content's position, without running frames.
 */
using System.Diagnostics;

namespace TeeSurge.Bench;

/// <summary>Shared random numbers, texts of countdowns, and a long list that scrolls.</summary>
public static class CoreBench
{
    public static void Run()
    {
        var random = new SyncRandom();
        random.RandomizeStatic(7);
        const int draws = 200_000_000;
        // The sum may wrap around. It is printed below so that the draws have a use and can't be
        // optimized away.
        var sum = 0u;
        var began = Stopwatch.GetTimestamp();
        for (var i = 0; i < draws; i++) sum += random.Generate();
        Console.WriteLine($"shared random numbers: {draws / Stopwatch.GetElapsedTime(began).TotalSeconds / 1e6:F0} million a second ({sum & 1})");

        var texts = StringBuilderUtil.get;
        var time = new TimeSpan(1, 2, 3, 4);
        Allocated("a countdown (its result alone takes 40)", 100_000, _ => texts.GetRemainTimeString(time));
        Allocated("a price (its result alone takes 40)", 100_000, i => texts.GetNumberComma(1_234_567 + i % 10));

        Loop.Reset();
        var list = LongList(100_000);
        var turn = 0;
        void Scroll(int i)
        {
            // 100 moves of 37 one way, then 100 of 31 back, so both directions are measured and
            // each 200 moves gain 600. In all that stays below 70,000, far from the end of rows
            // 10,000,000 high together.
            turn += i % 200 < 100 ? 37 : -31;
            list.vContent.Position = new(0, turn);
            list.UpdateRecycleList(default);
        }
        // Warms up with five such turns before anything is counted.
        for (var i = 0; i < 1000; i++) Scroll(i);
        Allocated("a move in a list of 100,000 rows", 20_000, Scroll);
        Loop.Reset();
    }

    static void Allocated(string what, int times, Action<int> action)
    {
        // One uncounted call, so that what is made only once doesn't spoil the average.
        action(0);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var began = Stopwatch.GetTimestamp();
        for (var i = 0; i < times; i++) action(i);
        Console.WriteLine($"{what}: {(GC.GetAllocatedBytesForCurrentThread() - before) / (double)times:F1} bytes, {Stopwatch.GetElapsedTime(began).TotalMicroseconds / times:F2} us");
    }

    static ScrollViewRecycleList LongList(int rows)
    {
        Node Sized(string name, Node parent, Vector2 size)
        {
            var node = new Node(name, parent);
            var rect = node.Add<Rect>();
            (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.Size) = (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1), size);
            return node;
        }
        var view = Sized("View", new("Canvas"), new(400, 1000));
        var content = Sized("Content", view, new(400, 1000));
        // The pattern for the rows lies under an inactive parent, so it takes no part in the scene
        // itself.
        var item = Sized("Item", new("Templates") { Active = false }, new(400, 100));
        item.Add<ScrollViewRecycleListItem>();
        var scroll = view.Add<ScrollView>();
        (scroll.Viewport, scroll.Content) = (view.Rect, content.Rect);
        var list = view.Add<ScrollViewRecycleList>();
        (list.vScrollRect, list.vViewPort, list.vContent) = (scroll, view.Rect!, content.Rect!);
        (list.vRecycleListItemPrefab, list.vCellSize, list.vCellCountX) = (item, new(400, 100), 1);
        // Filling a row does nothing here, so the figure is that of the list's own work.
        list.aOnItemLoadedDelegate = _ => { };
        list.ClearRecycleList();
        list.InitRecycleListItems(rows);
        return list;
    }
}
