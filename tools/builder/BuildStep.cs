namespace TeeSurge.Builder;

/// <summary>
/// One kind of asset. <paramref name="Jobs"/> lists the pieces of work for the files that exist now.
/// The step's code lies in the folder of its name beside this file: when that changes, its jobs run again.
/// A step that is <paramref name="Last"/> reads what the others wrote.
/// </summary>
public sealed record BuildStep(string Name, Func<BuildFolders, IEnumerable<BuildJob>> Jobs, bool Last = false);

/// <summary>
/// A piece of work that runs again only when one of its input files has changed, or the text <paramref name="Also"/>.
/// Jobs run side by side.
/// </summary>
public sealed record BuildJob(string Name, IEnumerable<string> Inputs, Action<BuildOutput> Run, string Also = "");

public sealed record BuildFolders(string Assets, string Output)
{
    /// <summary>Full paths below a folder of the assets, in a fixed order; none if there is no such folder.</summary>
    public string[] Sources(string folder, string pattern) => List(Path.Combine(Assets, folder), pattern);
    /// <summary>The same below the output, for steps that run last.</summary>
    public string[] Built(string folder, string pattern) => List(Path.Combine(Output, folder), pattern);
    /// <summary>Code that shapes results. Found from the assets on: the builder may have been compiled before the whole folder was moved.</summary>
    public string[] Code(string folder) => List(Path.Combine(Assets, "..", folder), "*.cs");
    /// <summary>Path below a folder of the assets, with forward slashes.</summary>
    public string Below(string folder, string file) => Path.GetRelativePath(Path.Combine(Assets, folder), file).Replace('\\', '/');

    static string[] List(string folder, string pattern)
    {
        if (!Directory.Exists(folder)) return [];
        var files = Directory.GetFiles(folder, pattern, SearchOption.AllDirectories);
        Array.Sort(files, StringComparer.Ordinal);
        return files;
    }
}

/// <summary>Where a job puts its results. Files of an earlier run that it no longer writes are deleted.</summary>
public sealed class BuildOutput(string root)
{
    readonly List<string> files = [];
    public IReadOnlyList<string> Files => files;

    public void Write(string path, ReadOnlySpan<byte> data)
    {
        var full = Path.Combine(root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllBytes(full, data);
        lock (files) files.Add(path);
    }
    public void Write(string path, string text) => Write(path, System.Text.Encoding.UTF8.GetBytes(text));
}
