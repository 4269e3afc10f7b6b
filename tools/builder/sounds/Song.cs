namespace TeeSurge.Builder;

/// <summary>
/// A piece of music that can be repeated without a gap. Its file tells tempo (beats a minute, four a bar), swing, room and level,
/// then the instruments with their layers, the sections, and their order. A line of a section names an instrument and what it does:
/// <list type="bullet">
/// <item><c>notes</c>: bars between "|", of notes, "." for silence and "-" to hold on</item>
/// <item><c>strum</c>, <c>beat</c>: the bar's chord, or the bare instrument, at each "X" (loud), "x" or "o" (soft)</item>
/// <item><c>pick</c>: a note of the chord by its number; <c>bass</c>: 1, 5 or 8 above its root</item>
/// </list>
/// </summary>
sealed class Song
{
    const float cStrum = .013f; // seconds from string to string

    sealed record Instrument(float Gain, float Pan, List<Layer> Layers);
    sealed record Part(RecipeLine Line, Instrument Instrument, string Kind, string[][] Bars);
    sealed record Chord(int Root, int[] Notes);
    sealed class Section
    {
        public List<Chord[]> Chords { get; } = [];
        public List<Part> Parts { get; } = [];
    }

    readonly Dictionary<string, Instrument> instruments = [];
    readonly Dictionary<string, Section> sections = [];
    readonly List<Section> order = [];
    float tempo = 110, swing, room, roomSeconds = 1, level = .7f;

    public Song(string file)
    {
        Instrument? instrument = null;
        Section? section = null;
        foreach (var line in RecipeLine.Read(file))
        {
            var words = line.Words;
            if (line.Inner && section != null) Add(section, line);
            else if (line.Inner) (instrument ?? throw line.Wrong("belongs to no instrument")).Layers.Add(Layer.Parse(file, line.Line, line.Text));
            else switch (words[0])
                {
                    case "tempo": tempo = line.Number(1); break;
                    case "swing": swing = line.Number(1); break;
                    case "level": level = line.Number(1); break;
                    case "room": (room, roomSeconds) = (line.Number(1), line.Number(2)); break;
                    case "instrument": instruments[words[1]] = instrument = new(line.Number(2), line.Number(3), []); break;
                    case "section": sections[words[1]] = section = new(); break;
                    case "order": order.AddRange(words.Skip(1).Select(w => sections.GetValueOrDefault(w) ?? throw line.Wrong($"there is no section \"{w}\""))); break;
                    default: throw line.Wrong($"\"{words[0]}\" is unknown");
                }
        }
        if (order.Count == 0) throw new SourceError(file, 1, "a song needs an order of its sections");
    }

    void Add(Section section, RecipeLine line)
    {
        var words = line.Words;
        if (words[0] == "chords")
        {
            section.Chords.AddRange(words.Skip(1).Select(bar => bar.Split('/').Select(c =>
                Note.TryChord(c, out var root, out var notes) ? new Chord(root, notes) : throw line.Wrong($"\"{c}\" is no chord")).ToArray()));
            return;
        }
        if (!instruments.TryGetValue(words[0], out var instrument)) throw line.Wrong($"there is no instrument \"{words[0]}\"");
        var kind = words.Length > 2 ? words[1] : throw line.Wrong("needs what is played");
        var bars = string.Join(' ', words.Skip(2)).Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(bar => kind == "notes" ? bar.Split(' ', StringSplitOptions.RemoveEmptyEntries) : [.. bar.Where(c => c != ' ').Select(c => c.ToString())]).ToArray();
        section.Parts.Add(new(line, instrument, kind, bars));
    }

    public byte[] Render()
    {
        var bar = 4 * 60 / tempo;
        var mix = new Mix(bar * order.Sum(s => s.Chords.Count));
        var voice = new Voice(1);
        var start = 0f;
        foreach (var section in order)
        {
            foreach (var part in section.Parts) Play(part, section, mix, voice, start, bar);
            start += bar * section.Chords.Count;
        }
        mix.AddRoom(room, roomSeconds);
        return mix.Write(level);
    }

    void Play(Part part, Section section, Mix mix, Voice voice, float start, float bar)
    {
        var random = new Random(part.Line.Line);
        for (var b = 0; b < section.Chords.Count; b++)
        {
            var steps = part.Bars[b % part.Bars.Length];
            var step = bar / steps.Length;
            for (var i = 0; i < steps.Length; i++)
            {
                if (steps[i] is "." or "-") continue;
                var length = 1;
                while (i + length < steps.Length && steps[i + length] == "-") length++;
                var chord = section.Chords[b][i * section.Chords[b].Length / steps.Length];
                // Every second eighth comes late; nobody plays like a clock.
                var late = i * 8 % steps.Length == 0 && i * 8 / steps.Length % 2 == 1 ? swing * bar / 8 : 0;
                var at = start + b * bar + i * step + late + random.NextSingle() * .006f;
                var loudness = part.Instrument.Gain * (.9f + .2f * random.NextSingle()) * (steps[i] == "o" ? .45f : steps[i] == "x" ? .75f : 1);
                var delay = 0f;
                foreach (var note in Notes(part, steps[i], chord, i * 4 % steps.Length == 0))
                {
                    // The drums of "beat" have pitches of their own.
                    voice.Play(part.Instrument.Layers, mix, at + delay, note < 0 ? 1 : Note.Frequency(note), loudness, length * step * .95f, part.Instrument.Pan);
                    delay += cStrum;
                }
            }
        }
    }

    // On the beat the hand strums down, between two beats up.
    static IEnumerable<int> Notes(Part part, string step, Chord chord, bool onBeat) => part.Kind switch
    {
        "beat" => [-1],
        "notes" => [Note.TryParse(step, out var note) ? note : throw part.Line.Wrong($"\"{step}\" is no note")],
        "pick" => [int.TryParse(step, out var n) && n > 0 ? chord.Notes[(n - 1) % chord.Notes.Length] : throw part.Line.Wrong($"\"{step}\" is no note of a chord")],
        "bass" => [chord.Root + step switch { "1" => 0, "5" => 7, "8" => 12, _ => throw part.Line.Wrong($"\"{step}\" is no step of the bass") }],
        "strum" => onBeat ? chord.Notes : chord.Notes.Reverse(),
        _ => throw part.Line.Wrong($"\"{part.Kind}\" is no way to play"),
    };
}
