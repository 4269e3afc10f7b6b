namespace TeeSurge.Server;

public interface IShelf
{
    /// <summary>Writes what the action changed.</summary>
    void Save();
    /// <summary>Puts back what the action touched.</summary>
    void Undo();
    /// <summary>Forgets everything, to be read anew.</summary>
    void Clear();
}

/// <summary>
/// Documents in memory, each with the text that is stored. Whoever changes one gets it here within his
/// action and doesn't keep it: after an error another object stands in its place.
/// </summary>
/// <param name="done">Tells which documents leave memory after the present action. They are read again when somebody asks.</param>
public sealed class Shelf<K, T>(Func<K, string?> read, Action<K, T, string> write, Func<K, bool>? done = null) : IShelf where K : notnull where T : class
{
    sealed class Entry
    {
        public required T Doc;
        public string? Text;
    }

    readonly Dictionary<K, Entry> entries = [];
    readonly HashSet<K> touched = [], found = [];

    public int Count => entries.Count;

    public T? Get(K key)
    {
        var doc = Peek(key);
        if (doc != null) touched.Add(key);
        return doc;
    }

    /// <summary>Only to look at.</summary>
    public T? Peek(K key)
    {
        if (entries.TryGetValue(key, out var entry)) return entry.Doc;
        if (read(key) is not { } text) return null;
        entries[key] = entry = new() { Doc = Wire.Read<T>(Json.Parse(text)), Text = text };
        found.Add(key);
        return entry.Doc;
    }

    public T Add(K key, T doc)
    {
        entries[key] = new() { Doc = doc };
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
            if (text == entry.Text) continue;
            write(key, entry.Doc, text);
            entry.Text = text;
        }
        if (done != null)
        {
            found.UnionWith(touched);
            foreach (var key in found)
                if (done(key)) entries.Remove(key);
        }
        touched.Clear();
        found.Clear();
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
        found.Clear();
    }

    public void Clear()
    {
        entries.Clear();
        touched.Clear();
        found.Clear();
    }
}
