/*
 * Runs a text file of commands against the game, one frame at a time. Each command is a lazy
 * sequence in which a yielded value means "let one frame pass"; Play strings them together, and
 * each call of Next advances that sequence to its next yield. Commands act by filling the fingers
 * and keys of mDevice, which the game reads as its window, and they look at the result through
 * Sight and HitTest. A Failure, a file error or an exception reported by Loop.Uncaught ends the
 * run through Fail. End must be called once the game has stopped, since no later Next would notice
 * what the last frame did.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Operates the game line by line, as a person would, and looks at what comes of it.</summary>
sealed class Script
{
    /// <summary>
    /// Seconds: how long "wait" tries without a time of its own, how long a finger or key stays
    /// down, and how long Clear wants a node to be free or covered before it decides.
    /// </summary>
    const float cPatience = 10, cTouch = 0.05f, cQuiet = 2;
    /// <summary>
    /// Bounds both the closings in Clear and the rounds in Repeat, so neither can go on forever.
    /// </summary>
    const int cTries = 40;
    /// <summary>Frames of a fixed length may be much faster than the server and what is read beside them, above all on a busy machine.</summary>
    const float cRealPatience = 2;

    /// <summary>
    /// Next turns this and file errors into a failed script; other exceptions pass through it.
    /// </summary>
    sealed class Failure(string text) : Exception(text);

    readonly record struct Line(int Number, string Text, string[] Words);

    readonly string mFile;
    readonly ScriptDevice mDevice;
    readonly IEnumerator<bool> mSteps;
    Line mLine;
    Exception? mThrown;
    bool mQuit;

    /// <summary>
    /// Nothing is read here: Play is lazy, so a missing file shows up in the first Next, which
    /// reports it.
    /// </summary>
    public Script(string file, IDevice window)
    {
        mFile = file;
        mDevice = new(window);
        mSteps = Play().GetEnumerator();
        // Only the first exception is kept, as later ones may merely follow from it.
        Loop.Uncaught += e => mThrown ??= e;
    }

    public IDevice Device => mDevice;
    public bool Failed { get; private set; }
    public bool Ended => mDevice.Ended;

    /// <summary>Goes on to the next frame.</summary>
    public void Next()
    {
        if (Failed) return;
        try
        {
            // This comes before the test for the end, so an exception thrown after the last
            // command still fails the script.
            if (mThrown is { } thrown) throw new Failure($"an exception came through: {thrown.Message}");
            if (!mDevice.Ended && !mSteps.MoveNext()) mDevice.Ended = true;
        }
        catch (Exception e) when (e is Failure or IOException or UnauthorizedAccessException)
        {
            Fail(e.Message);
        }
    }

    /// <summary>What the last frame threw, or a game that ended before the script, still counts.</summary>
    public void End()
    {
        if (Failed) return;
        if (mThrown is { } thrown) Fail($"an exception came through: {thrown.Message}");
        else if (!mQuit && !mDevice.Ended) Fail("the game ended first");
    }

    void Fail(string why)
    {
        Failed = true;
        // The number is 0 until a line has been parsed, for example when the file can't be read.
        Log.Error(mLine.Number == 0 ? $"{mFile}: {why}" : $"{mFile}, line {mLine.Number}: {mLine.Text}: {why}");
        // For "a/b.txt" this gives "a/b.failed.png" and "a/b.failed.txt", both saved before the
        // game is told to quit.
        var beside = Path.ChangeExtension(Path.GetFullPath(mFile), null) + ".failed";
        if (Directory.Exists(Path.GetDirectoryName(beside)))
        {
            Host.SavePicture(beside + ".png");
            TreeText.Save(beside + ".txt");
        }
        Host.Quit();
    }

    IEnumerable<bool> Play()
    {
        // Lines are numbered before the empty ones and remarks are dropped, so the numbers match
        // the file.
        var lines = File.ReadAllLines(mFile).Select((text, i) => new Line(i + 1, text.Trim(), Split(text))).Where(l => l.Words.Length > 0).ToArray();
        List<(Line Line, IEnumerable<bool> Steps)> commands = [];
        foreach (var line in lines)
        {
            mLine = line;
            // Command picks the sequence at once but its steps run later. An unknown command, a
            // bad number or a wrong key name therefore fails before the first command has touched
            // the game; nodes are looked up only when their command's turn comes.
            commands.Add((line, Command(line.Words)));
        }
        foreach (var (line, steps) in commands)
        {
            // Set again, because the loop above left it at the last line, and Fail names this one.
            mLine = line;
            foreach (var step in steps) yield return step;
        }
    }

    /// <summary>Words are parted by blanks unless they are quoted; "#" begins a remark.</summary>
    internal static string[] Split(string line)
    {
        List<string> words = [];
        for (var i = 0; i < line.Length;)
        {
            if (char.IsWhiteSpace(line[i]))
            {
                i++;
                continue;
            }
            if (line[i] == '#') break;
            // A quote or "#" counts only where a word begins: a#b is one word, while "Main Menu"
            // in quotes gives one word without them. A quote that is not closed runs to the end of
            // the line.
            var quoted = line[i] == '"';
            var start = quoted ? ++i : i;
            while (i < line.Length && (quoted ? line[i] != '"' : !char.IsWhiteSpace(line[i]))) i++;
            words.Add(line[start..i]);
            if (quoted) i++;
        }
        return [.. words];
    }

    /// <summary>What is tapped or dragged is a node's name, or "x,y": points of the virtual screen from its lower left corner, as "tree" writes them.</summary>
    IEnumerable<bool> Command(string[] w) => w switch
    {
        ["wait", var time] when IsNumber(time, out var seconds) => Pause(seconds),
        ["wait", var name] => Await(name, cPatience),
        ["wait", var name, var time] => Await(name, Number(time)),
        ["clear", var name] => Clear(name),
        ["until", var name, .. { Length: > 0 } lines] when lines.All(line => Command(Split(line)) != null) => Repeat(name, lines),
        ["tap", var at] => Tap(at),
        ["drag", var from, var to, var time] => Drag(from, to, Number(time)),
        ["lose", var from, var to, var time] => Lose(from, to, Number(time)),
        ["pinch", var at, var from, var to, var time] => Two(at, Number(from), Number(to), 0, Number(time)),
        ["twist", var at, var degrees, var time] => Two(at, 240, 240, Number(degrees), Number(time)),
        ["key", var name] => Strike(Enum.TryParse<Key>(name, true, out var key) ? key : throw new Failure($"there is no key {name}")),
        ["type", var text] => Type(text),
        ["expect", var name, "shown"] => Expect(name, true),
        ["expect", var name, "hidden"] => Expect(name, false),
        ["expect", var name, "text", var text] => ExpectText(name, text),
        ["picture", var file] => Do(() => Host.SavePicture(file)),
        ["tree", var file] => Do(() => TreeText.Save(file)),
        ["quit"] => Do(Quit),
        _ => throw new Failure("there is no such command"),
    };

    /// <summary>
    /// The invariant culture makes 0.5 read alike on every machine. In "wait 5" the number wins,
    /// even over a node named 5.
    /// </summary>
    static bool IsNumber(string text, out float number) => float.TryParse(text, CultureInfo.InvariantCulture, out number);
    static float Number(string text) => IsNumber(text, out var number) ? number : throw new Failure($"{text} is no number");

    static Vector2? Point(string text) =>
        text.Split(',') is [var x, var y] && IsNumber(x, out var px) && IsNumber(y, out var py) ? new(px, py) : null;

    /// <summary>
    /// The action waits for its command's turn and takes no frame, so the next command begins
    /// within the same one.
    /// </summary>
    static IEnumerable<bool> Do(Action action)
    {
        action();
        yield break;
    }

    void Quit()
    {
        // Tells End that the game stopped because the script wanted it to.
        mQuit = true;
        Host.Quit();
    }

    static IEnumerable<bool> Pause(float seconds)
    {
        // The small slack keeps rounding in the summed frame times from costing one more frame.
        // Zero seconds take no frame at all.
        for (var end = Clock.NowExact + seconds - 0.0001; Clock.NowExact < end;) yield return true;
    }

    /// <summary>Patience counts frames and real time, since frames may be faster than what they wait for.</summary>
    static IEnumerable<bool> Await(string name, float patience)
    {
        var end = Clock.RealNow + patience;
        var began = Stopwatch.GetTimestamp();
        while (Reachable(name) == null)
        {
            // Both clocks must have run out: with a patience of 10, more than 10 seconds of
            // Clock.RealNow and more than 20 of the stopwatch.
            if (Clock.RealNow > end && Stopwatch.GetElapsedTime(began).TotalSeconds > patience * cRealPatience) throw new Failure(Why(name));
            yield return true;
        }
    }

    /// <summary>Closes whatever opens by itself, until nothing has covered the node for a while.</summary>
    IEnumerable<bool> Clear(string name)
    {
        // Seconds without a break in which the node was free or covered; each resets the other.
        // Two free seconds end the command, two covered ones lead to an attempt at closing.
        var (free, covered, closings) = (0f, 0f, 0);
        Node? last = null;
        while (free < cQuiet)
        {
            yield return true;
            if (Reachable(name, true) != null) (free, covered) = (free + Clock.RealDelta, 0);
            else (free, covered) = (0, covered + Clock.RealDelta);
            if (covered < cQuiet) continue;
            covered = 0;
            if (++closings > cTries) throw new Failure(Why(name));
            // What no key closes is a guide: a tap leads on. Or it shows something that it doesn't let one miss; then the next key counts.
            var point = Sight.Find(name).Find(Sight.IsShown) is { } node ? Sight.Middle(node) : default;
            // The first attempt is Escape. If the same node still covers the point at the next
            // one, it is tapped instead; last is then forgotten, so Escape has its turn again.
            var cover = HitTest.At(point);
            var isSame = cover && ReferenceEquals(cover, last);
            foreach (var step in isSame ? Touch(point) : Strike(Key.Escape)) yield return step;
            last = isSame ? null : cover;
        }
    }

    /// <summary>The quoted lines again and again. They break off as soon as the node can be tapped.</summary>
    IEnumerable<bool> Repeat(string name, string[] lines)
    {
        for (var i = 0; i < cTries; i++)
        {
            foreach (var step in lines.SelectMany(line => Command(Split(line))))
            {
                // The step has already run up to its yield, perhaps with a finger or key down.
                // Breaking off skips the part that would lift it, so both are cleared here.
                if (Reachable(name) != null)
                {
                    mDevice.Fingers.Clear();
                    mDevice.Keys.Clear();
                    yield break;
                }
                yield return step;
            }
        }
        throw new Failure(Why(name));
    }

    static Vector2? Reachable(string name, bool bare = false)
    {
        foreach (var node in Sight.Find(name))
            if (Sight.IsShown(node) && Sight.Reach(node, bare) is { } point) return point;
        return null;
    }

    /// <summary>
    /// Coordinates are tried first and taken as they are; a name must have a point that a finger
    /// can reach.
    /// </summary>
    static Vector2 Target(string text) => Point(text) ?? Reachable(text) ?? throw new Failure(Why(text));

    static string Why(string name)
    {
        var all = Sight.Find(name);
        if (all.Count == 0) return $"there is no active node {name}";
        if (!all.Exists(Sight.IsShown)) return $"{name} can't be seen";
        var over = HitTest.At(Sight.Middle(all.Find(Sight.IsShown)!));
        return over ? $"{name} can't be hit: {over} is in the way" : $"{name} can't be hit: touches pass through it";
    }

    IEnumerable<bool> Tap(string at)
    {
        var target = Target(at);
        // A tap by coordinates logs the path of the node it hits, such as /Canvas/Menu/Start,
        // which helps to see what the numbers referred to.
        if (Point(at) != null) Log.Info($"{at} is {Way(HitTest.At(target))}, meant {Way(HitTest.At(target)?.Get<IStandIn>()?.Meant(target))}");
        foreach (var step in Touch(target)) yield return step;
    }

    IEnumerable<bool> Touch(Vector2 point)
    {
        mDevice.Fingers.Add((0, point));
        foreach (var step in Frames(cTouch)) yield return step;
        mDevice.Fingers.Clear();
        // One frame without the finger, so that the game sees it lifted before the next command
        // can put it down again.
        yield return true;
    }

    static string Way(Node? node) => node is null ? "" : $"{Way(node.Parent)}/{node.Name}";

    /// <summary>At least one frame, and as many as fit into the time.</summary>
    static IEnumerable<bool> Frames(float seconds)
    {
        // If the clock rises by 1/60 a frame, 0.05 seconds give three frames; the slack keeps
        // rounding from adding a fourth.
        var end = Clock.RealNow + seconds - 0.0001;
        do yield return true;
        while (Clock.RealNow < end);
    }

    IEnumerable<bool> Drag(string from, string to, float seconds)
    {
        (Vector2 Start, Vector2 End)? way = null;
        return Move(seconds, part =>
        {
            // Found when the first position is asked for and then kept, so nodes that move during
            // the drag don't bend its path. The start must be reachable, but the end need only
            // exist, as it may be covered.
            way ??= (Target(from), Point(to) ?? (Sight.Find(to) is [var node, ..] ? Sight.Middle(node) : throw new Failure(Why(to))));
            return [(0, Vector2.Lerp(way.Value.Start, way.Value.End, part))];
        });
    }

    /// <summary>A drag that ends because another window comes before this one.</summary>
    IEnumerable<bool> Lose(string from, string to, float seconds)
    {
        var before = mDevice.Fingers.Count;
        foreach (var step in Drag(from, to, seconds))
        {
            // The finger has arrived, and is still down.
            if (before > 0 && mDevice.Fingers.Count == 0) break;
            before = mDevice.Fingers.Count;
            yield return step;
        }
        // Move has emptied the fingers, but the loop broke before passing that frame on. The game
        // thus sees the finger vanish together with the focus, and not an ordinary lift before it.
        mDevice.IsAway = true;
        foreach (var step in Frames(cTouch)) yield return step;
        mDevice.IsAway = false;
        yield return true;
    }

    IEnumerable<bool> Two(string at, float from, float to, float degrees, float seconds)
    {
        Vector2? center = null;
        return Move(seconds, part =>
        {
            center ??= Target(at);
            var (sin, cos) = MathF.SinCos(degrees * part * MathF.PI / 180);
            // The fingers lie opposite each other, each half the distance from the centre. A pinch
            // from 100 to 300 has them 100 away at half time; a twist of 90 degrees ends with
            // finger 1 at 120 above the centre.
            var half = new Vector2(cos, sin) * (from + (to - from) * part) / 2;
            return [(0, center.Value - half), (1, center.Value + half)];
        });
    }

    IEnumerable<bool> Move(float seconds, Func<float, (int, Vector2)[]> fingers)
    {
        Put(0);
        yield return true;
        var began = Clock.RealNow;
        for (float part = 0; part < 1;)
        {
            // The current frame's length is added so that the first step already moves: 0.5
            // seconds at 0.1 a frame give 0.2, 0.4 and so on. The limit makes the last position
            // exactly the end, held for a frame before the lift.
            part = seconds <= 0 ? 1 : Math.Min(1, (float)(Clock.RealNow - began + Clock.RealDelta) / seconds);
            Put(part);
            yield return true;
        }
        mDevice.Fingers.Clear();
        yield return true;

        void Put(float part)
        {
            mDevice.Fingers.Clear();
            mDevice.Fingers.AddRange(fingers(part));
        }
    }

    IEnumerable<bool> Strike(Key key)
    {
        // As in Touch, the key is held for a while and then up for one frame, so that striking it
        // twice counts as two strikes.
        mDevice.Keys.Add(key);
        foreach (var step in Frames(cTouch)) yield return step;
        mDevice.Keys.Remove(key);
        yield return true;
    }

    IEnumerable<bool> Type(string text)
    {
        mDevice.Type(text);
        yield return true;
    }

    static IEnumerable<bool> Expect(string name, bool shown) => Do(() =>
    {
        // One visible node of the name is enough for "shown"; "hidden" needs all of them unseen,
        // and also holds when there is none.
        if (Sight.Find(name).Exists(Sight.IsShown) == shown) return;
        throw new Failure(shown ? Why(name) : $"{name} can be seen");
    });

    /// <summary>Where a text breaks its lines is a matter of looks: a break reads as a blank.</summary>
    static IEnumerable<bool> ExpectText(string name, string text) => Do(() =>
    {
        var texts = Sight.Find(name).SelectMany(n => n.AllBelow<Text>()).Select(t => t.Value.Replace('\n', ' ')).ToArray();
        // One of the texts must match as a whole, not just contain the words.
        if (!texts.Contains(text)) throw new Failure(texts.Length == 0 ? $"{name} shows no text" : $"it says \"{string.Join("\", \"", texts)}\"");
    });
}
