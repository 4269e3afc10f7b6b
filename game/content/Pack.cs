using System.IO.Compression;

namespace TeeSurge;

/// <summary>An open content pack. Its files are in memory; what they hold is made at the first request, on the main loop.</summary>
public sealed class Pack : IAssetSource
{
    const long cLargest = 256 << 20;
    const string cLayouts = "layouts/", cLayout = ".xml";
    static readonly string[] sTexts = [".csv", ".txt", ".json"];

    readonly Dictionary<string, byte[]> mFiles;
    readonly List<EngineObject> mMade = [];
    /// <summary>Files of equal names in several packs are told apart by it.</summary>
    readonly string mOwn;
    bool mIsMounted;

    Pack(string pName, Dictionary<string, byte[]> pFiles) => (aName, mFiles, mOwn) = (pName, pFiles, $"packs/{pName}/");

    public string aName { get; }

    /// <summary>Reads a pack as it is downloaded. Nothing of it is ever unpacked to the disk.</summary>
    public static Pack Read(string pName, byte[] pBytes)
    {
        using ZipArchive zip = new(new MemoryStream(pBytes, false));
        Dictionary<string, byte[]> files = new(StringComparer.OrdinalIgnoreCase);
        var left = cLargest;
        foreach (var entry in zip.Entries)
        {
            if (entry.FullName.AsSpan().ContainsAny('/', '\\')) throw new InvalidDataException($"pack {pName} has a folder: {entry.FullName}");
            if (entry.Length > left) throw new InvalidDataException($"pack {pName} is too large");
            var data = new byte[entry.Length];
            using var stream = entry.Open();
            stream.ReadExactly(data);
            left -= data.Length;
            files[entry.Name] = data;
        }
        return new(pName, files);
    }

    /// <summary>The same files where the build left them, for starts past the boot.</summary>
    public static Pack? ReadFolder(string pName, string pFolder) => !Directory.Exists(pFolder) ? null
        : new(pName, Directory.EnumerateFiles(pFolder).ToDictionary(f => Path.GetFileName(f), File.ReadAllBytes, StringComparer.OrdinalIgnoreCase));

    public bool Has(string pName) => mFiles.Keys.Any(f => Path.GetFileNameWithoutExtension(f.AsSpan()).Equals(pName, StringComparison.OrdinalIgnoreCase));

    /// <summary>The asset of that name and type, or none.</summary>
    public T? Load<T>(string pName) where T : class
    {
        if (typeof(T) == typeof(TextAsset)) return Text(pName) as T;
        Mount();
        object? asset = typeof(T) == typeof(Node) ? Has(pName) ? Layouts.Template(pName) : null : Assets.Load<T>(mOwn + pName) is { } own ? own : Assets.Load<T>(pName);
        if (asset is EngineObject made && !mMade.Any(m => ReferenceEquals(m, made))) mMade.Add(made);
        return asset as T;
    }

    TextAsset? Text(string pName)
    {
        foreach (var ending in sTexts)
            if (mFiles.TryGetValue(pName + ending, out var bytes)) return new(bytes);
        return null;
    }

    /// <summary>From now on the engine finds its files too.</summary>
    public void Mount()
    {
        if (mIsMounted) return;
        mIsMounted = true;
        Assets.AddSource(this);
    }

    /// <param name="pWithAssets">What was made of it goes too; references to that equal null then.</param>
    public void Unload(bool pWithAssets)
    {
        if (mIsMounted) Assets.RemoveSource(this);
        mIsMounted = false;
        if (!pWithAssets) return;
        foreach (var asset in mMade) EngineObject.Destroy(asset);
        mMade.Clear();
    }

    IEnumerable<string> IAssetSource.Files => mFiles.Keys.SelectMany(f => f.EndsWith(cLayout) ? (string[])[cLayouts + f] : f.EndsWith(".sheet") ? [f] : [f, mOwn + f]);

    byte[]? IAssetSource.Read(string pFile) => mFiles.GetValueOrDefault(pFile[(pFile.LastIndexOf('/') + 1)..]);
}
