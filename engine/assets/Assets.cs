using System.Collections.Concurrent;

namespace Engine;

/// <summary>A place that assets come from: a folder, or a content pack.</summary>
public interface IAssetSource
{
    /// <summary>The names of all files in it, with endings, separated by "/".</summary>
    IEnumerable<string> Files { get; }
    byte[]? Read(string file);
    /// <summary>For large files of which perhaps only a part is wanted.</summary>
    Stream? Open(string file) => Read(file) is { } bytes ? new MemoryStream(bytes) : null;
}

/// <summary>Turns the bytes of a file into an asset. Path and type together name an asset.</summary>
public delegate object? AssetReader(string path, string ending, byte[] bytes);

/// <summary>Loaded assets by path, without ending and ignoring case.</summary>
public static class Assets
{
    static readonly Dictionary<Type, (string[] Endings, AssetReader Read)> sReaders = [];
    static readonly List<(IAssetSource Source, Dictionary<string, string> Files)> sSources = [];
    static readonly ConcurrentDictionary<(Type, string), object?> sLoaded = new();
    static readonly Dictionary<Type, Func<string, object?>> sNamed = [];

    static Assets() => AssetReaders.Register();

    /// <summary>Files with one of these endings give an asset of this type.</summary>
    public static void Register<T>(AssetReader read, params string[] endings) where T : class => sReaders[typeof(T)] = (endings, read);

    /// <summary>Assets that don't lie in files of their own, such as sprites of an atlas or clips of a layout file.</summary>
    public static void RegisterNamed<T>(Func<string, object?> find) where T : class => sNamed[typeof(T)] = find;

    /// <summary>Grows whenever a source comes or goes.</summary>
    internal static int Version { get; private set; }

    /// <summary>A later source hides equal names of earlier ones.</summary>
    public static void AddSource(IAssetSource source)
    {
        Dictionary<string, string> files = new(StringComparer.OrdinalIgnoreCase);
        foreach (var file in source.Files) files[file] = file;
        lock (sSources) sSources.Add((source, files));
        Version++;
        sLoaded.Clear();
        Layouts.SourceAdded(files.Keys);
    }

    internal static IAssetSource[] Sources
    {
        get
        {
            lock (sSources) return [.. sSources.Select(s => s.Source)];
        }
    }

    public static void RemoveSource(IAssetSource source)
    {
        lock (sSources) sSources.RemoveAll(s => ReferenceEquals(s.Source, source));
        Version++;
    }

    /// <summary>Gives null, without a log line, for what is not there.</summary>
    public static T? Load<T>(string path) where T : class => (T?)Load(typeof(T), path);

    public static object? Load(Type type, string path)
    {
        var key = (type, path.ToLowerInvariant());
        if (sLoaded.TryGetValue(key, out var known) && known is not EngineObject { mDestroyed: true }) return known;
        return sLoaded[key] = sNamed.GetValueOrDefault(type)?.Invoke(path) ?? Read(type, path) ?? NamedAssets.Find(type, path);
    }

    static object? Read(Type type, string path)
    {
        if (!sReaders.TryGetValue(type, out var reader)) return null;
        foreach (var ending in reader.Endings)
        {
            if (Bytes(path + ending) is not { } bytes) continue;
            try
            {
                var asset = reader.Read(path, ending, bytes);
                if (asset is EngineObject { Name: "" } o) o.Name = path[(path.LastIndexOf('/') + 1)..];
                return asset;
            }
            catch (Exception e)
            {
                Log.Error($"{path}{ending} can't be read: {e.Message}");
                return null;
            }
        }
        return null;
    }

    public static bool Has(string file)
    {
        lock (sSources) return sSources.Exists(s => s.Files.ContainsKey(file));
    }

    /// <summary>The bytes of a file by its full name.</summary>
    public static byte[]? Bytes(string file) => Find(file, static (source, real) => source.Read(real));

    internal static Stream? Open(string file) => Find(file, static (source, real) => source.Open(real));

    static T? Find<T>(string file, Func<IAssetSource, string, T?> get) where T : class
    {
        lock (sSources)
        {
            for (var i = sSources.Count - 1; i >= 0; i--)
                if (sSources[i].Files.TryGetValue(file, out var real) && get(sSources[i].Source, real) is { } found) return found;
        }
        return null;
    }

    /// <summary>All files whose names begin so, once each.</summary>
    public static IEnumerable<string> List(string start)
    {
        lock (sSources)
            return [.. sSources.SelectMany(s => s.Files.Keys).Where(f => f.StartsWith(start, StringComparison.OrdinalIgnoreCase)).Distinct(StringComparer.OrdinalIgnoreCase)];
    }

    /// <summary>Forgets an asset, so that the next load reads it again.</summary>
    public static void Forget(string path)
    {
        foreach (var key in sLoaded.Keys.Where(k => k.Item2 == path.ToLowerInvariant())) sLoaded.TryRemove(key, out _);
    }
}

/// <summary>Assets from a folder of plain files.</summary>
public sealed class FolderSource(string folder) : IAssetSource
{
    public IEnumerable<string> Files => Directory.Exists(folder)
        ? Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(f => Path.GetRelativePath(folder, f).Replace('\\', '/'))
        : [];

    public byte[]? Read(string file)
    {
        var path = Path.Combine(folder, file);
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    public Stream? Open(string file)
    {
        var path = Path.Combine(folder, file);
        return File.Exists(path) ? File.OpenRead(path) : null;
    }
}
