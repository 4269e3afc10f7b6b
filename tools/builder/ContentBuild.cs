using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace TeeSurge.Builder;

/// <summary>Runs the jobs whose inputs have changed, all at once, and remembers in a stamp file what it has seen.</summary>
public sealed class ContentBuild(BuildFolders folders, IReadOnlyList<BuildStep> steps)
{
    const string StampFile = ".stamp";
    sealed record Done(string Hash, IReadOnlyList<string> Files);

    readonly ConcurrentDictionary<string, byte[]> hashes = [];
    readonly ConcurrentDictionary<string, string[]> code = [];
    readonly ConcurrentDictionary<string, Done> stamps = [];
    readonly ConcurrentQueue<Exception> errors = [];
    Dictionary<string, Done> before = [];
    int ran;

    /// <summary>How many jobs had to run.</summary>
    public int Ran => ran;
    public IReadOnlyCollection<Exception> Errors => errors;

    public bool Run()
    {
        Directory.CreateDirectory(folders.Output);
        using var alone = TakeLock();
        before = ReadStamp();
        Run([.. steps.Where(s => !s.Last)]);
        foreach (var step in steps.Where(s => s.Last))
            if (errors.IsEmpty) Run([step]);
        if (errors.IsEmpty) DeleteLeftovers(before);
        else foreach (var (job, old) in before) stamps.TryAdd(job, old with { Hash = "" }); // keeps their files known
        if (ran > 0 || stamps.Count != before.Count) WriteStamp();
        return errors.IsEmpty;
    }

    void Run(BuildStep[] some)
    {
        var jobs = new List<(string Step, BuildJob Job)>();
        foreach (var step in some)
            try { jobs.AddRange(step.Jobs(folders).Select(j => (step.Name, j))); }
            catch (SourceError e) { errors.Enqueue(e); }
        Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), j => Run(j.Step, j.Job));
        // Later steps read whole folders, so what is no longer made must go first.
        if (errors.IsEmpty) DeleteLeftovers(before.Where(b => some.Any(s => b.Key.StartsWith(s.Name + ":"))));
    }

    void Run(string step, BuildJob job)
    {
        var name = step + ":" + job.Name;
        var hash = Hash(job.Inputs.Concat(code.GetOrAdd(step, s => folders.Code("tools/builder/" + s))), job.Also);
        if (before.TryGetValue(name, out var old) && old.Hash == hash && old.Files.All(f => File.Exists(Path.Combine(folders.Output, f))))
        {
            stamps[name] = old;
            return;
        }
        // A build that is killed may leave half of its files; without a stamp the next one makes them all again.
        if (Interlocked.Increment(ref ran) == 1) File.Delete(Path.Combine(folders.Output, StampFile));
        try
        {
            var output = new BuildOutput(folders.Output);
            job.Run(output);
            stamps[name] = new(hash, [.. output.Files]);
        }
        catch (Exception e)
        {
            var all = e is AggregateException many ? many.Flatten().InnerExceptions : [e]; // jobs may themselves work side by side
            foreach (var one in all) errors.Enqueue(one is SourceError ? one : new InvalidOperationException($"{name}: {one}", one));
        }
    }

    string Hash(IEnumerable<string> files, string also)
    {
        using var all = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        all.AppendData(Encoding.UTF8.GetBytes(also));
        foreach (var file in files)
        {
            // Not the whole path: a copied or moved folder has all its results.
            all.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(folders.Assets, file)));
            all.AppendData(hashes.GetOrAdd(file, f => SHA256.HashData(File.ReadAllBytes(f))));
        }
        return Convert.ToHexStringLower(all.GetHashAndReset());
    }

    // Two builds of the same tree may run at once, and a slow machine takes long for the first.
    FileStream TakeLock()
    {
        var file = Path.Combine(folders.Output, ".lock");
        for (var tries = 0; ; tries++)
        {
            try { return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (tries < 18_000) { Thread.Sleep(100); }
        }
    }

    Dictionary<string, Done> ReadStamp()
    {
        var file = Path.Combine(folders.Output, StampFile);
        if (!File.Exists(file)) return [];
        return File.ReadLines(file).Select(l => l.Split('\t')).Where(c => c.Length >= 2).ToDictionary(c => c[0], c => new Done(c[1], c[2..]));
    }
    void WriteStamp() => File.WriteAllLines(Path.Combine(folders.Output, StampFile),
        stamps.OrderBy(s => s.Key, StringComparer.Ordinal).Select(s => string.Join('\t', [s.Key, s.Value.Hash, .. s.Value.Files])));

    void DeleteLeftovers(IEnumerable<KeyValuePair<string, Done>> old)
    {
        var kept = stamps.Values.SelectMany(d => d.Files).ToHashSet();
        foreach (var file in old.SelectMany(d => d.Value.Files).Where(f => !kept.Contains(f))) File.Delete(Path.Combine(folders.Output, file));
    }
}
