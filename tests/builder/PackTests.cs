/*
 * Sends a few files through a build of three steps and checks the packs and lists that come out in
 * the server folder. The first step writes the given texts, the other two are the real pack and
 * catalog steps and run after it. A second call of Build works on the same folder, so leaving
 * files out shows what is cleared away.
 */
using System.IO.Compression;
using TeeSurge.Builder;

namespace TeeSurge.Tests;

public sealed class PackTests : IDisposable
{
    readonly DirectoryInfo root = Directory.CreateTempSubdirectory("packs");
    string Server => Path.Combine(root.FullName, PackStep.Folder);
    public void Dispose() => root.Delete(true);

    IReadOnlyCollection<Exception> Build(params (string Path, string Text)[] files)
    {
        // The output is root itself, so that PackStep.Folder lies directly below it. The file jobs
        // have no inputs; their text is handed over as the last argument besides being written.
        var build = new ContentBuild(new(Path.Combine(root.FullName, "assets"), root.FullName), [
            new("files", _ => files.Select(f => new BuildJob(f.Path, [], to => to.Write(f.Path, f.Text), f.Text))),
            new("packs", PackStep.Jobs, Last: true),
            new("catalog", CatalogStep.Jobs, Last: true),
        ]);
        build.Run();
        return build.Errors;
    }

    [Fact]
    public void Folders_become_packs_that_their_hash_and_the_lists_describe()
    {
        Assert.Empty(Build(("packs/csv/csv/b.csv", "bb"), ("packs/csv/csv/a.csv", "a"), ("packs/maps/t3_31/map.course", "x"), ("builtin/no.txt", "")));

        var pack = File.ReadAllBytes(Path.Combine(Server, "csv/csv"));
        // The entries are sorted by name, though b.csv was handed in first.
        using (var zip = new ZipArchive(new MemoryStream(pack))) Assert.Equal(["a.csv", "b.csv"], zip.Entries.Select(e => e.FullName));
        // The slash of the pack's name becomes an underscore in the name of this second zip, whose
        // single entry gives the pack's hash in 32 hex digits.
        using (var zip = ZipFile.OpenRead(Path.Combine(Server, "csv_csv")))
        using (var text = new StreamReader(Assert.Single(zip.Entries).Open()))
            Assert.Equal($$"""{"csv/csv":"{{PackHash.Of(pack):x32}}"}""", text.ReadToEnd());
        Assert.Equal("csv/csv\nmaps/t3_31\n", File.ReadAllText(Path.Combine(Server, "AssetBundleList.txt")));
        Assert.StartsWith($"csv/csv,{pack.Length}\n", File.ReadAllText(Path.Combine(Server, "FileSizeList.txt")));

        // A pack without sources goes from the server and the list; the other one keeps its bytes.
        Assert.Empty(Build(("packs/csv/csv/b.csv", "bb"), ("packs/csv/csv/a.csv", "a")));
        Assert.Equal(pack, File.ReadAllBytes(Path.Combine(Server, "csv/csv")));
        Assert.False(File.Exists(Path.Combine(Server, "maps/t3_31")));
        Assert.Equal("csv/csv\n", File.ReadAllText(Path.Combine(Server, "AssetBundleList.txt")));
    }

    /// <summary>
    /// With slashes turned to underscores, a_b/c and a/b_c would both become a_b_c. Csv/csv would
    /// meet csv/csv wherever file names ignore case.
    /// </summary>
    [Theory]
    [InlineData("packs/a_b/c/x.txt")]
    [InlineData("packs/Csv/csv/x.txt")]
    public void Names_that_could_meet_are_refused(string path) => Assert.IsType<SourceError>(Assert.Single(Build((path, ""))));
}
