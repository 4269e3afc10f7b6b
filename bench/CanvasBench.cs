/*
 * Fills one canvas with a grid of images and texts and times its frames at rest, with their parent
 * moved, and with each graphic marked as changed. Bare then sends the corners of the same meshes
 * straight to Raylib, and Run prints the other times as multiples of that. Last come two real
 * screens, each on a fresh loop. The figures pass through Time, which also leaves the allocated
 * bytes in a shared field. Without a display nothing is measured.
 */
using System.Diagnostics;
using Engine.Backend;
using Raylib_cs;
using Image = Engine.Image;

namespace TeeSurge.Bench;

/// <summary>2,000 graphics, 500 of them texts: what they cost while they rest, and while all of them change, against Raylib alone.</summary>
public static class CanvasBench
{
    const int cGraphics = 2000, cFrames = 20, cRounds = 8;
    /// <summary>
    /// Bytes that this thread allocated in the last round of the latest Time call, for cFrames
    /// frames together. The next call overwrites it, so Run copies it before it measures again.
    /// </summary>
    static long sAllocated;

    public static void Run()
    {
        if (Environment.GetEnvironmentVariable("DISPLAY") is null or "")
        {
            Console.WriteLine("needs a screen: xvfb-run -a -s \"-screen 0 1280x1280x24\" dotnet run ...");
            return;
        }
        using var device = new RaylibDevice("Bench", 540, 960);
        Display.Device = device;
        Display.Graphics = new RaylibGraphics();
        Assets.AddSource(new FolderSource(Path.Combine(AppContext.GetData("ContentRoot") as string ?? "out/content", "builtin")));
        Loop.Reset();
        var graphics = Build();
        // Ten frames go uncounted, so that the first building of meshes and loading of textures
        // stays out of the figures at rest.
        for (var i = 0; i < 10; i++) Frame();

        var step = Time(() => Loop.Step(1 / 60f), true);
        var allocated = sAllocated;
        var resting = Time(Frame);
        Console.WriteLine($"at rest: main loop {step:0.000} ms and {allocated / cFrames} bytes, with drawing {resting:0.00} ms and {sAllocated / cFrames} bytes");

        var shift = 0f;
        var moved = Time(() =>
        {
            // Flips between 0 and 1, so the parent has really moved in each frame; setting the
            // same position again might cost nothing.
            shift = 1 - shift;
            graphics[0].Node.Parent!.LocalPosition = new(shift, 0, 0);
            Frame();
        });
        var changed = Time(() =>
        {
            foreach (var g in graphics) g.MarkChanged();
            Frame();
        });
        // Needs the meshes that the frames above have built, and so comes before the loop is
        // reset.
        var (vertices, bare) = Bare(graphics);
        Console.WriteLine($"{vertices} vertices; Raylib alone {bare:0.00} ms; all moved {moved:0.00} ms ({moved / bare:0.00} times), all built anew {changed:0.00} ms ({changed / bare:0.00} times)");
        foreach (var screen in (string[])["lobby/play", "inventory/bag_page"])
        {
            Loop.Reset();
            if (Layouts.Template(screen) is not { } template) continue;
            EngineObject.Clone(template, new Node("Canvas").Add<Canvas>().Node);
            for (var i = 0; i < 10; i++) Frame();
            Console.WriteLine($"{screen}: {Time(Frame):0.00} ms");
        }
        Loop.Reset();
    }

    static Graphic[] Build()
    {
        var panel = new Node("Panel", new Node("Canvas").Add<Canvas>().Node);
        panel.Add<Rect>();
        string[] sprites = ["coin", "gem", "button_sun", "row", "trophy"];
        string[] looks = ["value", "label", "small", "body"];
        return [.. Enumerable.Range(0, cGraphics).Select(i =>
        {
            var node = new Node("Graphic", panel);
            var rect = node.Add<Rect>();
            rect.AnchorMin = rect.AnchorMax = new(0.5f);
            rect.Size = new(44, 30);
            // 40 columns 26 apart and 50 rows 36 apart: graphic 41 lies in column 1 of row 1, at
            // -490, -864. A graphic is 44 wide, so neighbours in a row overlap.
            rect.Position = new(-516 + i % 40 * 26, -900 + i / 40 * 36);
            if (i % 4 != 0)
            {
                var image = node.Add<Image>();
                image.Sprite = Assets.Load<Sprite>(sprites[i % sprites.Length]);
                image.Scale = 0.2f;
                return (Graphic)image;
            }
            // Only multiples of 4 get here, so i % 4 would pick the first look each time. i / 4
            // goes through them: 0, 4, 8 and 12 take looks 0, 1, 2 and 3.
            var text = node.Add<Text>();
            (text.Look, text.Size, text.Value) = (looks[i / 4 % looks.Length], 24, $"{i} yd");
            return text;
        })];
    }

    /// <summary>
    /// Draws between Advance and Finish but presents nothing, so swapping the window's buffers is
    /// not in the figures.
    /// </summary>
    static void Frame()
    {
        Loop.Advance(1 / 60f);
        Display.Draw();
        Loop.Finish();
    }

    /// <summary>The fastest of several rounds: other programs may run beside it. The time of all processors, since a software renderer uses them all.</summary>
    static double Time(Action frame, bool ownThread = false)
    {
        var best = double.MaxValue;
        for (var round = 0; round < cRounds; round++)
        {
            Display.Read(); // waits for what was drawn before
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            var processors = Environment.CpuUsage.TotalTime;
            for (var i = 0; i < cFrames; i++) frame();
            sAllocated = GC.GetAllocatedBytesForCurrentThread() - before;
            // Waits for this round's drawing too, so that its time counts. The bytes are taken
            // before, which keeps those of reading the picture out.
            Display.Read();
            var time = ownThread ? Stopwatch.GetElapsedTime(start) : Environment.CpuUsage.TotalTime - processors;
            best = Math.Min(best, time.TotalMilliseconds / cFrames);
        }
        return best;
    }

    /// <summary>The same triangles through Raylib's own batches and shader, as a program without an engine draws them.</summary>
    static (int, double) Bare(Graphic[] graphics)
    {
        var card = Display.Graphics!;
        (CanvasVertex[] Corners, uint Texture)[] quads = [.. graphics.Select(g =>
        {
            var pose = g.Node.ToFrame;
            // Corners are moved to their place in the frame here, once and outside the measured
            // part, so Raylib's figure holds no work on positions but the scaling below.
            var corners = Enumerable.Range(0, g.Mesh.Count).Select(i => g.Mesh[i] with { Position = Vector3.Transform(g.Mesh[i].Position, pose) }).ToArray();
            return (corners, (uint)(g is Text ? g.GlyphTexture : g.MainTexture)!.OnCard(card));
        })];
        var target = Raylib.LoadRenderTexture(540, 960);
        var time = Time(() =>
        {
            Raylib.BeginDrawing();
            Raylib.BeginTextureMode(target);
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            Rlgl.DisableBackfaceCulling();
            foreach (var (corners, texture) in quads)
            {
                Rlgl.SetTexture(texture);
                Rlgl.Begin(DrawMode.Quads);
                foreach (ref readonly var v in corners.AsSpan())
                {
                    Rlgl.Color4ub(v.Color.R, v.Color.G, v.Color.B, v.Color.A);
                    Rlgl.TexCoord2f(v.Uv0.X, v.Uv0.Y);
                    // From units around the middle to pixels from the corner, two units to a
                    // pixel: x from -540 to 540 becomes 0 to 540, and y from -960 to 960 becomes 0
                    // to 960.
                    Rlgl.Vertex2f((v.Position.X + 540) / 2, (v.Position.Y + 960) / 2);
                }
                Rlgl.End();
            }
            Rlgl.SetTexture(0);
            Raylib.EndTextureMode();
            Raylib.DrawTexture(target.Texture, 0, 0, Raylib_cs.Color.White);
            // No EndDrawing follows that would send the last batch, so it is sent by hand.
            Rlgl.DrawRenderBatchActive();
        });
        return (quads.Sum(q => q.Corners.Length), time);
    }
}
