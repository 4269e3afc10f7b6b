/*
 * Yields one job that lists the built packs with their sizes and one that publishes the
 * maintenance notice. The set of packs is fixed when the jobs are enumerated, but their sizes are
 * read when the job runs.
 */
using Engine;

namespace TeeSurge.Builder;

/// <summary>Writes the texts that a starting game asks the content server for: which packs there are, and whether it may play.</summary>
static class CatalogStep
{
    const int cNoticeLines = 21;

    public static IEnumerable<BuildJob> Jobs(BuildFolders folders)
    {
        // Only files in subfolders count, which keeps out the two lists that the job itself writes
        // beside them.
        var packs = folders.Built(PackStep.Folder, "*").Where(f => Path.GetRelativePath(Path.Combine(folders.Output, PackStep.Folder), f).Contains(Path.DirectorySeparatorChar)).ToArray();
        yield return new("packs", packs, to =>
        {
            var sizes = packs.ToDictionary(f => Path.GetRelativePath(Path.Combine(folders.Output, PackStep.Folder), f).Replace('\\', '/'), f => new FileInfo(f).Length);
            to.Write(PackStep.Folder + "AssetBundleList.txt", string.Concat(sizes.Keys.Select(n => n + "\n")));
            to.Write(PackStep.Folder + "FileSizeList.txt", string.Concat(sizes.Select(s => $"{s.Key},{s.Value}\n")));
        });
        foreach (var file in folders.Sources("cdn", "maintenance.txt"))
            yield return new("maintenance", [file], to =>
            {
                var lines = File.ReadAllLines(file);
                if (lines.Length != cNoticeLines) throw new SourceError(file, lines.Length, $"{cNoticeLines} lines are needed");
                to.Write("cdn/maintenance.txt", string.Concat(lines.Select(l => l.Replace("VERSION", Host.Version) + "\n")));
            }, Host.Version);
    }
}
