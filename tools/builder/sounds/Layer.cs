namespace TeeSurge.Builder;

/// <summary>
/// One line of a recipe: a tone or noise and how it sounds, such as
/// <c>sine pitch 900>300 attack .002 decay .1 gain .5</c>. Times are in seconds.
/// </summary>
sealed class Layer
{
    public enum Source { Sine, Triangle, Saw, Square, Noise, Pluck }

    // Each setting with its usual values.
    static readonly Dictionary<string, float[]> sUsual = new()
    {
        ["at"] = [0], // begins after
        ["pitch"] = [440],
        ["attack"] = [.002f], // rises
        ["hold"] = [0], // stays
        ["decay"] = [.2f], // falls until it can't be heard
        ["steady"] = [0], // 1: sounds all through a loop, without a seam
        ["gain"] = [1],
        ["pan"] = [0], // -1 left to 1 right
        ["low"] = [0], // lets only lower frequencies pass
        ["high"] = [0], // lets only higher ones pass
        ["band"] = [0], // lets only those around it pass
        ["peak"] = [.7f], // how sharp the filter is
        ["fm"] = [0, 0], // bends the wave: frequency as a multiple, strength
        ["wobble"] = [0, 0], // pitch up and down: times a second, by which part
        ["pulse"] = [0, 0], // loudness up and down: times a second, by which part
        ["repeat"] = [1, .1f, 1, 1], // times, seconds apart, loudness and pitch of each against the one before
        ["scatter"] = [0, 1], // so many at random within so many seconds
        ["vary"] = [0], // random part of pitch and loudness
    };

    readonly Dictionary<string, Slide[]> values = [];

    public Source Wave { get; private init; }

    public static Layer Parse(string file, int line, string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (!Enum.TryParse<Source>(words[0], true, out var wave)) throw new SourceError(file, line, $"\"{words[0]}\" is no source of sound");
        var layer = new Layer { Wave = wave };
        for (var i = 1; i < words.Length;)
        {
            var key = words[i++];
            if (!sUsual.TryGetValue(key, out var usual)) throw new SourceError(file, line, $"there is no setting \"{key}\"");
            var given = new List<Slide>();
            while (i < words.Length && given.Count < usual.Length && Slide.TryParse(words[i], out var value))
            {
                given.Add(value);
                i++;
            }
            if (given.Count == 0) throw new SourceError(file, line, $"\"{key}\" needs a number, or a note such as G4");
            for (var n = given.Count; n < usual.Length; n++) given.Add(new(usual[n], usual[n]));
            layer.values[key] = [.. given];
        }
        return layer;
    }

    public Slide Range(string key) => values.TryGetValue(key, out var v) ? v[0] : new(sUsual[key][0], sUsual[key][0]);
    public float Value(string key, int index = 0) => values.TryGetValue(key, out var v) ? v[index].From : sUsual[key][index];
}
