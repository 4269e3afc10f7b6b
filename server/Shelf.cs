namespace TeeSurge.Server;

public interface IShelf
{
    /// <summary>Writes what the action changed.</summary>
    void Save();
    /// <summary>Puts back what the action touched.</summary>
    void Undo();
    /// <summary>Forgets everything, to be read anew.</summary>
    void Clear();
    void Forget(TimeSpan unused);
}

/// <summary>
/// Documents in memory, each with the text that is stored. Whoever changes one gets it here within his
/// action and doesn't keep it: after an error another object stands in its place.
/// </summary>
/// <param name="isDone">Such documents are stored, but don't stay in memory.</param>
public sealed class Shelf<K, T>(Func<K, string?> read, Action<K, T, string> write, Predicate<T>? isDone = null) : IShelf where K : notnull where T : class
{
    sealed class Entry
    {
        public required T Doc;
        public string? Text;
        public long Used;
    }

    readonly Dictionary<K, Entry> entries = [];
    readonly HashSet<K> touched = [];

    public T? Get(K key)
    {
        if (Find(key) is not { } entry) return null;
        entries[key] = entry;
        touched.Add(key);
        return entry.Doc;
    }

    /// <summary>Only to look at.</summary>
    public T? Peek(K key)
    {
        if (Find(key) is not { } entry) return null;
        if (!IsDone(entry)) entries[key] = entry;
        return entry.Doc;
    }

    Entry? Find(K key)
    {
        if (!entries.TryGetValue(key, out var entry)) entry = read(key) is { } text ? new() { Doc = Wire.Read<T>(Json.Parse(text)), Text = text } : null;
        if (entry != null) entry.Used = Environment.TickCount64;
        return entry;
    }

    /// <summary>Between two actions: what nobody has asked for lately is read again when somebody does.</summary>
    public void Forget(TimeSpan unused)
    {
        var oldest = Environment.TickCount64 - (long)unused.TotalMilliseconds;
        foreach (var (key, entry) in entries)
            if (entry.Used < oldest) entries.Remove(key);
    }

    bool IsDone(Entry entry) => isDone?.Invoke(entry.Doc) == true;

    public T Add(K key, T doc)
    {
        entries[key] = new() { Doc = doc, Used = Environment.TickCount64 };
        touched.Add(key);
        return doc;
    }

    public void Remove(K key)
    {
        entries.Remove(key);
        touched.Remove(key);
    }

    public void Save()
    {
        foreach (var key in touched)
        {
            var entry = entries[key];
            var text = Json.Text(Wire.Out(entry.Doc));
            if (text != entry.Text) write(key, entry.Doc, text);
            entry.Text = text;
            if (IsDone(entry)) entries.Remove(key);
        }
        touched.Clear();
    }

    public void Undo()
    {
        foreach (var key in touched)
        {
            var entry = entries[key];
            if (entry.Text == null) entries.Remove(key);
            else entry.Doc = Wire.Read<T>(Json.Parse(entry.Text));
        }
        touched.Clear();
    }

    public void Clear()
    {
        entries.Clear();
        touched.Clear();
    }
}
