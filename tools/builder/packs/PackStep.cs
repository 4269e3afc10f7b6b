using System.IO.Compression;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace TeeSurge.Builder;

/// <summary>Turns each folder <c>packs/F/N</c> of the output into a zip file that the game downloads, with a second one that tells its hash.</summary>
static partial class PackStep
{
    // Raised only when the form of the packs changes; changed contents are noticed by their hash.
    const int cContentVersion = 1;
    public static readonly string Folder = $"cdn/AssetBundle/{cContentVersion}/Android/";

    // Already as small as they get.
    static readonly string[] sStored = [".tex", ".qoa", ".ogg", ".png", ".course"];
    static readonly DateTimeOffset sTime = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static IEnumerable<BuildJob> Jobs(BuildFolders folders) =>
        folders.Built("packs", "*").GroupBy(Path.GetDirectoryName).Select(pack =>
        {
            var name = Path.GetRelativePath(Path.Combine(folders.Output, "packs"), pack.Key!).Replace('\\', '/');
            return new BuildJob(name, pack, to => Write(name, pack, to));
        });

    static void Write(string name, IEnumerable<string> files, BuildOutput to)
    {
        // The second file has "_" in place of "/": names must not meet there.
        if (!Name().IsMatch(name)) throw new SourceError("packs/" + name, 1, "a pack is named with small letters and digits, and \"_\" only after the slash");
        var pack = Zip(files.Select(f => (Path.GetFileName(f), File.ReadAllBytes(f))));
        to.Write(Folder + name, pack);
        var manifest = JsonSerializer.SerializeToUtf8Bytes(new Dictionary<string, string> { [name] = PackHash.Of(pack).ToString(PackHash.Format) });
        to.Write(Folder + name.Replace('/', '_'), Zip([("AssetBundleManifest.json", manifest)]));
    }

    // The same files give the same bytes.
    static byte[] Zip(IEnumerable<(string Name, byte[] Data)> files)
    {
        using var result = new MemoryStream();
        using (var zip = new ZipArchive(result, ZipArchiveMode.Create, true, Encoding.UTF8))
            foreach (var (name, data) in files.OrderBy(f => f.Name, StringComparer.Ordinal))
            {
                var entry = zip.CreateEntry(name, sStored.Contains(Path.GetExtension(name)) ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
                entry.LastWriteTime = sTime;
                using var stream = entry.Open();
                stream.Write(data);
            }
        return result.ToArray();
    }

    [GeneratedRegex("^[a-z0-9]+/[a-z0-9_]+$")]
    private static partial Regex Name();
}
