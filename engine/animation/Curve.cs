/*
 * Interpolates a value over time with one cubic piece between each pair of neighbouring keys.
 * AddKey inserts in time order and refuses equal times, so At can search by halving and divide by
 * the distance between two keys. A new key gets straight slopes towards its neighbours, so Smooth
 * belongs after the last AddKey, as Parse does it.
 */
namespace Engine;

/// <summary>A value over time; it holds its end values outside its keys.</summary>
public sealed class Curve : ICopied
{
    struct Key
    {
        /// <summary>
        /// In and Out are the slopes, in value per unit of time, with which the curve arrives at
        /// the key and leaves it.
        /// </summary>
        public float Time, Value, In, Out;
    }

    Key[] mKeys = [];

    public Curve() { }
    public Curve(params (float Time, float Value)[] keys)
    {
        foreach (var (time, value) in keys) AddKey(time, value);
    }

    public int Count => mKeys.Length;
    public float End => mKeys.Length == 0 ? 0 : mKeys[^1].Time;

    public float At(float time)
    {
        var keys = mKeys;
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        if (time >= keys[^1].Time) return keys[^1].Value;
        int low = 0, high = keys.Length - 1;
        // Holds keys[low].Time <= time < keys[high].Time throughout, so the loop ends on the two
        // neighbours around the time.
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            if (keys[middle].Time <= time) low = middle;
            else high = middle;
        }
        ref var a = ref keys[low];
        ref var b = ref keys[high];
        var span = b.Time - a.Time;
        var t = (time - a.Time) / span;
        float t2 = t * t, t3 = t2 * t;
        // The slopes are multiplied by span because t runs from 0 to 1. From 0:0 to 1:1 with
        // slopes of 1, t = 0.5 gives 0.5 + 0.125 - 0.125 = 0.5, a straight line.
        return a.Value * (2 * t3 - 3 * t2 + 1) + b.Value * (3 * t2 - 2 * t3) + span * (a.Out * (t3 - 2 * t2 + t) + b.In * (t3 - t2));
    }

    /// <summary>Refused at a taken time. The curve runs straight to the neighbours.</summary>
    public bool AddKey(float time, float value)
    {
        var place = 0;
        while (place < mKeys.Length && mKeys[place].Time < time) place++;
        if (place < mKeys.Length && mKeys[place].Time == time) return false;
        mKeys = [.. mKeys[..place], new Key { Time = time, Value = value }, .. mKeys[place..]];
        // The new key splits one interval in two, and both get fresh slopes; what Smooth had set
        // on these sides is lost.
        Straighten(place - 1);
        Straighten(place);
        return true;
    }

    /// <summary>Rounds the curve at a key: one slope on both sides, the mean of the slopes to its neighbours.</summary>
    public void Smooth(int key)
    {
        if (key < 0 || key >= mKeys.Length) return;
        // An end key has one neighbour at most and Slope gives 0 for the missing side, so the sum
        // is not halved there.
        var slope = (Slope(key - 1) + Slope(key)) / (key == 0 || key == mKeys.Length - 1 ? 1 : 2);
        mKeys[key].In = mKeys[key].Out = slope;
    }

    float Slope(int from) => from < 0 || from + 1 >= mKeys.Length ? 0 : (mKeys[from + 1].Value - mKeys[from].Value) / (mKeys[from + 1].Time - mKeys[from].Time);

    void Straighten(int from)
    {
        if (from < 0 || from + 1 >= mKeys.Length) return;
        mKeys[from].Out = mKeys[from + 1].In = Slope(from);
    }

    object ICopied.Copy() => new Curve { mKeys = [.. mKeys] };

    /// <summary>Reads "0:0 0.3:1.1 1:1", with "smooth" in front for a rounded one; null if it is none.</summary>
    internal static Curve? Parse(ReadOnlySpan<char> text)
    {
        var curve = new Curve();
        var smooth = false;
        foreach (var range in text.Split(' '))
        {
            var word = text[range];
            if (word.IsEmpty) continue;
            if (curve.Count == 0 && !smooth && word is "smooth")
            {
                smooth = true;
                continue;
            }
            var colon = word.IndexOf(':');
            if (colon < 0 || !Values.Number(word[..colon], out var time) || !Values.Number(word[(colon + 1)..], out var value) || !curve.AddKey(time, value)) return null;
        }
        for (var i = 0; smooth && i < curve.Count; i++) curve.Smooth(i);
        return curve.Count == 0 ? null : curve;
    }
}
