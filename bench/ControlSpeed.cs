/*
 * Measures controls in two ways on the shared loop, which is reset before each scene. Idle times
 * frames of an untouched canvas, once empty and once with 200 controls, so that the difference is
 * what the controls cost. Run then sets a list of 50 buttons in motion and prints its time in a
 * frame and the bytes of 100 frames together.
 */
using System.Diagnostics;

namespace TeeSurge.Bench;

/// <summary>What 200 controls cost while nobody touches them, and what a moving list allocates.</summary>
public static class ControlSpeed
{
    public static void Run()
    {
        var empty = Idle(0);
        var full = Idle(200);
        Console.WriteLine($"idle frame: {empty:0.00} us without controls, {full:0.00} us with 200 (40 each of buttons, switches, sliders, fields and lists)");

        Loop.Reset();
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        var list = Control(canvas).Add<ScrollView>();
        list.Content = Control(list.Node).Rect!;
        list.Content.Size = new(0, 100_000);
        for (var i = 0; i < 50; i++) Control(list.Content.Node).Add<Button>();
        var moves = 0;
        list.Changed.Add(_ => moves++);
        // Even at undiminished speed, the 130 frames below cover only about 10,800 of the
        // content's 100,000.
        list.Velocity = new(0, 5000);
        Frames(30);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        // The 30 frames before have counted moves too; from here on the count belongs to the same
        // 100 frames as the bytes.
        moves = 0;
        Frames(100);
        var time = Stopwatch.GetElapsedTime(start).TotalMicroseconds / 100;
        Console.WriteLine($"list in motion: {GC.GetAllocatedBytesForCurrentThread() - before} bytes in {moves} moves, {time:0.0} us a frame");
        Loop.Reset();
    }

    static double Idle(int controls)
    {
        Loop.Reset();
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        for (var i = 0; i < controls; i++)
        {
            var node = Control(canvas);
            // Takes the five kinds in turn, so 200 controls are 40 of each.
            switch (i % 5)
            {
                case 0: node.Add<Button>(); break;
                case 1: node.Add<Toggle>(); break;
                case 2: node.Add<Slider>(); break;
                case 3: node.Add<InputField>(); break;
                default: node.Add<ScrollView>().Content = Control(node).Rect; break;
            }
        }
        // Uncounted frames, so that neither building the canvas nor the first runs of the code
        // weigh on the 5,000 that follow.
        Frames(2000);
        var start = Stopwatch.GetTimestamp();
        Frames(5000);
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds / 5000;
    }

    /// <summary>
    /// The callers use the node's Rect at once, so adding the picture has to bring one.
    /// </summary>
    static Node Control(Node parent)
    {
        var node = new Node("Control", parent);
        node.Add<Picture>();
        return node;
    }

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Loop.Step(1 / 60f);
    }
}
