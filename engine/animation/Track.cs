/*
 * Turns an element's path and keys into the course of one value and writes it to a Slot at a given
 * time. Read finds the member with Target, splits the row with Keys, and then builds curves for
 * types that Slot knows as numbers, or steps for the others. A finished track has either curves or
 * steps, and Write and End tell them apart by the number of curves. Target's result only carries
 * path, member and part; the other constructors copy these and add the course.
 */
using System.Numerics;

namespace Engine;

/// <summary>The course of one value of one node.</summary>
sealed class Track
{
    readonly Curve[] mCurves = [];
    readonly (float Time, object? Value)[] mSteps = [];

    Track(string path, Type? component, Member member, int part) => (Path, Component, Member, Part) = (path, component, member, part);

    Track(Track head, Curve[] curves) : this(head.Path, head.Component, head.Member, head.Part) => mCurves = curves;
    Track(Track head, (float, object?)[] steps) : this(head.Path, head.Component, head.Member, head.Part) => mSteps = steps;

    public string Path { get; }
    /// <summary>The component that has the value; none if it is the node itself.</summary>
    public Type? Component { get; }
    public Member Member { get; }
    /// <summary>Which number of a vector or colour, or -1 for all.</summary>
    public int Part { get; }
    public bool IsAngle => Member.Name is nameof(Node.LocalAngles) or nameof(Node.Angles);
    /// <summary>
    /// Keys lets times only rise, so the last step is also the latest.
    /// </summary>
    public float End => mCurves.Length > 0 ? mCurves.Max(c => c.End) : mSteps[^1].Time;

    public void Write(Slot slot, float time, float weight)
    {
        // Steps can't be mixed, so the weight is ignored and the new value shows at once, even
        // during a blend.
        if (mCurves.Length == 0)
        {
            slot.Write(StepAt(time));
            return;
        }
        // The first curve fills all four numbers and the others then replace theirs: a LocalScale
        // key of "2" gives 2, 2, 2. A slot for a single part reads only X.
        var value = new Vector4(mCurves[0].At(time));
        for (var i = 1; i < mCurves.Length; i++) value[i] = mCurves[i].At(time);
        if (weight < 1) value = Blend(slot.From, value, weight);
        slot.Write(value);
    }

    /// <summary>Whether it begins or ends with that value; one that loops may also swing around it.</summary>
    public bool Meets(Vector4 value, bool loops)
    {
        const int looks = 24;
        const float near = 0.5f;
        return Is(0, 0) || Is(End, End) || loops && Is(0, End);

        bool Is(float from, float to)
        {
            for (var i = 0; i < mCurves.Length; i++)
            {
                // Takes 25 samples of the difference from the wanted value. A curve fails if all
                // of them lie on one side by more than 0.5: differences from 1 to 3 fail, those
                // from -3 to 2 pass, as the curve crosses the value. Each curve is judged by
                // itself, and a track of steps has none and passes.
                var all = Enumerable.Range(0, looks + 1).Select(look => mCurves[i].At(from + (to - from) * look / looks) - value[Part < 0 ? i : Part]).ToArray();
                if (all.Min() > near || all.Max() < -near) return false;
            }
            return true;
        }
    }

    Vector4 Blend(Vector4 from, Vector4 to, float weight)
    {
        if (!IsAngle) return Vector4.Lerp(from, to, weight);
        // The short way round.
        for (var i = 0; i < 3; i++) from[i] = to[i] + MathF.IEEERemainder(from[i] - to[i], 360);
        return Vector4.Lerp(from, to, weight);
    }

    /// <summary>
    /// The last key at or before the time holds; before the first key, the first one does.
    /// </summary>
    object? StepAt(float time)
    {
        var at = 0;
        while (at + 1 < mSteps.Length && mSteps[at + 1].Time <= time) at++;
        return mSteps[at].Value;
    }

    /// <summary>Null, after one log line, for what can't be animated.</summary>
    public static Track? Read(Element element, Report report)
    {
        if (element["value"] is not { } value || Target(element["path"] ?? "", value) is not { } head) return Wrong("can't be animated");
        if (Keys(element["keys"] ?? "", out var smooth) is not { } keys) return Wrong("has no keys that can be read");
        return Slot.Knows(head.Member.Type) ? Numbers() : Steps();

        Track? Numbers()
        {
            var rows = new float[keys.Length][];
            for (var i = 0; i < keys.Length; i++)
            {
                var text = keys[i].Text;
                // Keys refuses empty values, so there is a first character to look at. A colour
                // gives four numbers; other texts must give one more than they have commas.
                var row = text[0] == '#' && Color.TryParse(text, out var c) ? [c.R, c.G, c.B, c.A] : Values.Numbers(text, text.Count(',') + 1);
                // For the first key rows[0] is still null and the row is compared with itself.
                // Later keys need the same count, so "#" colours can't be mixed with rows of
                // three.
                if (row == null || row.Length > 4 || row.Length != (rows[0] ?? row).Length) return Wrong($"can't be {text}");
                rows[i] = row;
            }
            var curves = new Curve[rows[0].Length];
            for (var c = 0; c < curves.Length; c++)
            {
                // Turns rows by key into one curve for each number.
                curves[c] = new([.. rows.Select((r, i) => (keys[i].Time, r[c]))]);
                for (var i = 0; smooth && i < rows.Length; i++) curves[c].Smooth(i);
            }
            return new(head, curves);
        }

        Track? Steps()
        {
            var type = head.Member.Type;
            var steps = new (float, object?)[keys.Length];
            for (var i = 0; i < keys.Length; i++)
            {
                var text = keys[i].Text;
                // Flags may be written as 0 or 1. What Values can't parse is taken as an asset's
                // path, unless the type is a value type, and one key without a value rejects the
                // whole track.
                var made = type == typeof(bool) && text is "0" or "1" ? text == "1" : Values.Parse(type, text) ?? (type.IsValueType ? null : Assets.Load(type, text));
                if (made == null) return Wrong($"can't be {text}");
                steps[i] = (keys[i].Time, made);
            }
            return new(head, steps);
        }

        Track? Wrong(string why)
        {
            report.Error(element, $"{element["value"]} {why}");
            return null;
        }
    }

    /// <summary>Reads "0:0.7 0.18:1.04", with "smooth" in front for rounded curves; null if that is no row of times.</summary>
    static (float Time, string Text)[]? Keys(string text, out bool smooth)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        smooth = words is ["smooth", ..];
        if (smooth) words = words[1..];
        var keys = new (float Time, string Text)[words.Length];
        for (var i = 0; i < words.Length; i++)
        {
            var colon = words[i].IndexOf(':');
            // Times must rise strictly: "0:1 0:2" is refused. Only the first colon separates, so
            // the value may contain others.
            if (colon < 0 || !Values.Number(words[i].AsSpan(0, colon), out var time) || colon + 1 == words[i].Length || i > 0 && time <= keys[i - 1].Time) return null;
            keys[i] = (time, words[i][(colon + 1)..]);
        }
        return keys.Length == 0 ? null : keys;
    }

    /// <summary>"LocalScale", "LocalPosition.x", "Image.Color" or "Outer.Inner.field.y".</summary>
    static Track? Target(string path, string text)
    {
        var words = text.Split('.');
        // Tries the longest type name first, with at most a member and one letter after it. For
        // "Outer.Inner.field.y" that ends at Outer.Inner with field and part 1; with nothing
        // before the member, the node itself is meant. An unknown letter gives -2 and the search
        // goes on.
        for (var i = words.Length - 1; i >= 0; i--)
        {
            var type = i == 0 ? typeof(Node) : TypeRegistry.Current.Find(string.Join('.', words[..i]));
            if (type == null || i > 0 && !typeof(Component).IsAssignableFrom(type) || words.Length - i > 2 || !Members.Of(type).TryGetValue(words[i], out var member)) continue;
            var part = words.Length - i == 1 ? -1 : words[i + 1] switch { "x" or "r" => 0, "y" or "g" => 1, "z" or "b" => 2, "w" or "a" => 3, _ => -2 };
            if (part != -2) return new(path, i == 0 ? null : type, member, part);
        }
        return null;
    }
}
