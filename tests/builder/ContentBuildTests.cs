/*
 * Runs a small build of two steps in a temporary folder and checks which jobs run again after a
 * change. The constructor writes two sources, and a test then calls Build, alters a source or a
 * result, and calls Build again. Build makes a new ContentBuild with each call, so what one run
 * knows of the last can only come from the folder. One test looks at the jobs of the real project
 * instead, without running them.
 */
using TeeSurge.Builder;

namespace TeeSurge.Tests;

public sealed class ContentBuildTests : IDisposable
{
    readonly DirectoryInfo root = Directory.CreateTempSubdirectory("content");
    /// <summary>
    /// Worked out anew with each use, so after root has moved the same property leads to the new
    /// place.
    /// </summary>
    BuildFolders folders => new(Path.Combine(root.FullName, "assets"), Path.Combine(root.FullName, "out"));

    public ContentBuildTests()
    {
        Write("words/a.txt", "one");
        Write("words/b.txt", "two");
    }
    public void Dispose() => root.Delete(true);

    void Write(string path, string text)
    {
        var file = Path.Combine(folders.Assets, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
    /// <summary>
    /// Null tells a result that is missing from one that is empty.
    /// </summary>
    string? Built(string path) => File.Exists(Path.Combine(folders.Output, path)) ? File.ReadAllText(Path.Combine(folders.Output, path)) : null;

    // One job a file that writes it in capitals, and one that joins all results.
    ContentBuild Build()
    {
        // The joining step stands first in the list though it reads what the other one makes; Last
        // is what puts it behind.
        var build = new ContentBuild(folders, [
            new("all", f => [new("joined", f.Built("words", "*"), to => to.Write("all.txt", string.Concat(f.Built("words", "*").Select(File.ReadAllText))))], Last: true),
            new("words", f => f.Sources("words", "*").Select(file => new BuildJob(f.Below("words", file), [file], to =>
            {
                var text = File.ReadAllText(file);
                if (text.Contains('?')) throw new SourceError(file, 3, "no questions");
                to.Write("words/" + Path.GetFileName(file), text.ToUpperInvariant());
            }))),
        ]);
        build.Run();
        return build;
    }

    [Fact]
    public void Only_what_changed_is_built_again()
    {
        // Two files in capitals and the joined one make three jobs.
        Assert.Equal(3, Build().Ran);
        Assert.Equal("ONETWO", Built("all.txt"));
        Assert.Equal(0, Build().Ran);

        Write("words/b.txt", "three");
        // The job of b.txt and the joining one; a.txt is left alone.
        Assert.Equal(2, Build().Ran);
        Assert.Equal("ONETHREE", Built("all.txt"));

        File.Delete(Path.Combine(folders.Output, "words/a.txt"));
        // The lost result comes back with the same bytes, so the joining job has no reason to run.
        Assert.Equal(1, Build().Ran);
        Assert.Equal("ONE", Built("words/a.txt"));
    }

    [Fact]
    public void A_moved_folder_has_its_results()
    {
        Build();
        root.MoveTo(root.FullName + "-moved");
        Assert.Equal(0, Build().Ran);
    }

    /// <summary>The builder finds it by the names of its folders. One that was renamed would be passed over without a word.</summary>
    [Fact]
    public void Tables_texts_and_holes_follow_the_code_that_shapes_them()
    {
        BuildFolders project = new(TestTables.Assets, folders.Output);
        // A job that lists no .cs file among its inputs would keep its old result when the code
        // that shapes it changes.
        Assert.All([.. TableStep.Jobs(project), .. CoursesStep.Jobs(project).Where(job => job.Inputs.Any())], job => Assert.Contains(job.Inputs, file => file.EndsWith(".cs")));
    }

    [Fact]
    public void Results_of_deleted_files_go()
    {
        Build();
        File.Delete(Path.Combine(folders.Assets, "words/a.txt"));
        Build();
        Assert.Null(Built("words/a.txt"));
        Assert.Equal("TWO", Built("all.txt"));
    }

    [Fact]
    public void A_mistake_is_reported_with_its_place_until_it_is_mended()
    {
        Build();
        Write("words/a.txt", "why?");
        // Nothing changes between the two rounds, yet the second must report the mistake too: a
        // job that failed may not count as done.
        for (var i = 0; i < 2; i++)
        {
            var error = Assert.IsType<SourceError>(Assert.Single(Build().Errors));
            Assert.EndsWith("a.txt(3): error : no questions", error.ToString());
        }
        Write("words/a.txt", "so");
        Assert.Empty(Build().Errors);
        Assert.Equal("SOTWO", Built("all.txt"));
    }
}
