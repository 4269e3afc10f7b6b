/*
 * Measures how well the camera keeps the ball in view by playing seeded strokes on golf holes and
 * reporting how long each fault lasted. Run deals the holes out to copies of its own process; each
 * copy comes back into Run, goes on to Play and prints one line of JSON for a stroke. The parent
 * collects those lines with Read and sums them up in Report. When pictures are wanted, everything
 * is played in the one process with a display, and no report is made. All settings come from
 * environment variables, which is also how the parent instructs its children.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Engine.Backend;
using TeeSurge.Tests;

namespace TeeSurge.Bench;

/// <summary>
/// Whether one sees the ball: strokes on all holes through the real stage, new ones each time. CAMERA_SEED repeats some, CAMERA_HOLES
/// chooses holes, CAMERA_STROKES says how many there are on each. With a folder in CAMERA_FILM, and a display, it saves four pictures a second;
/// then CAMERA_ONLY may name the strokes, and CAMERA_WEATHER=1 is bad weather. CAMERA_FROM=x,z and CAMERA_AIM=x,z play one straight stroke from there.
/// </summary>
public static class CameraSight
{
    /// <summary>
    /// Holes are dealt to the processes in turn by their position modulo cProcesses; cStrokes is
    /// the number for each hole when CAMERA_STROKES is not set.
    /// </summary>
    const int cProcesses = 3, cStrokes = 24;
    const float cPicture = 0.25f;
    /// <summary>
    /// These are keys of StrokeView.Faults and must match them letter for letter: a name that is
    /// not found there counts as 0 seconds, without an error.
    /// </summary>
    static readonly string[] sHides = ["ball outside the picture", "ball behind ground", "ball behind leaves", "ball behind a trunk", "leaves over the picture"];

    /// <summary>
    /// An empty variable counts as not set, so the usual value is taken for it too.
    /// </summary>
    static string Set(string name, object usual) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : $"{usual}";

    static string? Film => Environment.GetEnvironmentVariable("CAMERA_FILM");

    /// <summary>A place on the course that is named by its x and z.</summary>
    static Vector3? Place(string name)
    {
        // An unset variable gives one empty piece, not two, and so null. The height below comes
        // from the current course, so a stage must be loaded before this is called with a value.
        if (Set(name, "").Split(',') is not [var x, var z]) return null;
        var (at, ahead) = (float.Parse(x, CultureInfo.InvariantCulture), float.Parse(z, CultureInfo.InvariantCulture));
        return new(at, (float)CourseView.Current!.Course!.Height(at, ahead), ahead);
    }

    public static void Run()
    {
        HoleRun.FindContent();
        var holes = Set("CAMERA_HOLES", "all");
        // The slice drops "map_", so map_12.json gives "12". The order is that of text, with "10"
        // before "2", and it decides which process gets which hole.
        if (holes == "all") holes = string.Join(',', Directory.EnumerateFiles(TestTables.Assets + "/courses", "map_*.json").Select(f => Path.GetFileNameWithoutExtension(f)[4..]).Order());
        // The mask keeps a seed from the clock within 0 to 65535, so that seed * 1000 + map in
        // Stroke.Of fits an int.
        var seed = Set("CAMERA_SEED", Environment.TickCount & 0xFFFF);
        // A child finds CAMERA_PART set and plays its holes here. Without this test each child
        // would start children of its own.
        if (Film != null || Environment.GetEnvironmentVariable("CAMERA_PART") != null)
        {
            foreach (var hole in holes.Split(',')) Play(int.Parse(hole), int.Parse(seed));
            return;
        }
        // The stage is one to a process.
        var parts = holes.Split(',').Select((hole, i) => (hole, i)).GroupBy(h => h.i % cProcesses, h => h.hole).Select(p => Start(string.Join(',', p), seed)).ToArray();
        // All children are read at the same time. Read one after another, a child whose output
        // pipe is full would stand still until its turn came.
        var read = parts.Select(p => Task.Run(() => Read(p))).ToArray();
        Report([.. read.SelectMany(r => r.Result)], seed);
    }

    static Process Start(string holes, string seed)
    {
        // Only standard output is redirected, so messages about strokes that timed out still reach
        // the parent's error stream.
        var start = new ProcessStartInfo(Environment.ProcessPath!, nameof(CameraSight)) { RedirectStandardOutput = true };
        (start.Environment["CAMERA_PART"], start.Environment["CAMERA_HOLES"], start.Environment["CAMERA_SEED"]) = ("1", holes, seed);
        return Process.Start(start)!;
    }

    /// <summary>
    /// Takes the lines that begin with a brace as strokes and passes over whatever else the child
    /// prints. The reading ends when the child closes its output.
    /// </summary>
    static List<StrokeView> Read(Process part)
    {
        List<StrokeView> found = [];
        while (part.StandardOutput.ReadLine() is { } line)
            if (line.StartsWith('{')) found.Add(JsonSerializer.Deserialize<StrokeView>(line)!);
        part.WaitForExit();
        return found;
    }

    static void Report(List<StrokeView> all, string seed)
    {
        // The count is tested first, so an empty selection gives "none" and no division by zero. 3
        // of 24 gives 12.5 %.
        string Share(IEnumerable<StrokeView> some, Func<StrokeView, bool> which) => some.Count() is > 0 and var n ? $"{100.0 * some.Count(which) / n:0.0} % ({some.Count(which)} of {n})" : "none";
        // A single fault must last 0.3 s by itself: 0.2 s behind ground and 0.2 s behind leaves do
        // not add up to a hidden ball.
        static bool Hidden(StrokeView s) => sHides.Any(f => s.Faults.GetValueOrDefault(f) >= 0.3f);
        Console.WriteLine($"seed {seed}; the ball hidden or lost, or leaves over the picture, for 0.3 s: {Share(all, Hidden)}");
        foreach (var fault in all.SelectMany(s => s.Faults.Keys).Distinct().Order()) Console.WriteLine($"  {fault}, for 0.2 s: {Share(all, s => s.Faults.GetValueOrDefault(fault) >= 0.2f)}");
        Console.WriteLine($"the landing mostly against the sky: {Share(all.Where(s => s.Lands), s => s.AgainstSky)}");
        Console.WriteLine($"a landing within 60 yards of the cup without the flag: {Share(all.Where(s => s.NearCup), s => !s.ShowsFlag)}");
        Console.WriteLine("worst:");
        // Sorted by the seconds of all the hiding faults together, so strokes listed just for a
        // cut into a crown or a missing flag come after those with hidden time.
        foreach (var s in all.Where(s => Hidden(s) || s.Faults.ContainsKey("a cut into a crown") || s.NearCup && !s.ShowsFlag).OrderByDescending(s => sHides.Sum(f => s.Faults.GetValueOrDefault(f))).Take(40))
            Console.WriteLine($"  {s.Map} {s.Number} {s.Lie}, {s.Kind}: {string.Join(", ", s.Faults.Select(f => $"{f.Key} {f.Value:0.0}"))}{(s.NearCup && !s.ShowsFlag ? ", no flag" : "")}");
    }

    static void Play(int map, int seed)
    {
        RaylibDevice? device = null;
        if (Film is { } folder)
        {
            Directory.CreateDirectory(folder);
            Display.Device = device = new RaylibDevice("Camera", 540, 960);
            Display.Graphics = new RaylibGraphics();
        }
        using var window = device;
        var only = Set("CAMERA_ONLY", "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse).ToArray();
        // Filled after the first stage is loaded, because Stroke.Of needs its course, tee and cup.
        // Later stages go on with the same list.
        List<Stroke>? strokes = null;
        // Each round loads a fresh stage, and next carries on through the list. Strokes 0 to 2
        // (tee, fairway, rough) can share a stage and 3 to 5 the next; a stroke without a ball
        // place always opens a new one.
        for (var next = 0; strokes == null || next < strokes.Count;)
        {
            var stage = new StageRun(map, int.Parse(Set("CAMERA_WEATHER", 0)));
            // The choice by number comes after the strokes are generated, so stroke 7 is the same
            // whether it is played alone or among all.
            strokes ??= [.. Stroke.Of(map, CourseView.Current!.Course!, stage.Hole.GetBallPosition(), stage.Hole.aCupPosition, int.Parse(Set("CAMERA_STROKES", cStrokes)), seed).Where(s => only.Length == 0 || only.Contains(s.Number))];
            // A given place replaces the whole list with one stroke of number 0. Without
            // CAMERA_AIM its aim is null, and the hole's own target is used.
            if (Place("CAMERA_FROM") is { } from) strokes = [new(map, 0, "given", "straight", from, Place("CAMERA_AIM"), 1000, 0, 0)];
            // The tee is where a new hole begins, and a golfer has so many strokes on one.
            for (var here = 0; next < strokes.Count && here < 3 && !stage.IsOver && (here == 0 || strokes[next].Ball != null); here++, next++)
                try
                {
                    var (n, time) = (0, 0f);
                    var seen = stage.Play(strokes[next], () =>
                    {
                        // Time advances by one frame for each call, and picture n is due at n *
                        // 0.25 s: the first frame is saved, then the first one at or after 0.25 s.
                        if (Film is not { } to || (time += CameraMeter.FrameTime) < n * cPicture) return;
                        Display.Draw();
                        Display.SavePicture(Path.Combine(to, $"{map}-{strokes[next].Number:00}-{n++:000}.png"));
                    });
                    // Read in the parent relies on this being a single line that begins with a
                    // brace.
                    Console.WriteLine(JsonSerializer.Serialize(seen));
                }
                catch (TimeoutException e)
                {
                    Console.Error.WriteLine($"{map}, stroke {strokes[next].Number}: {e.Message}");
                    // The break skips the loop's own increment. Without this step the stroke that
                    // timed out would be tried again on every new stage.
                    next++;
                    break;
                }
        }
        Loop.Reset();
    }
}
