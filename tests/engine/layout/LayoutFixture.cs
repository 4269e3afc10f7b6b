/*
 * Gives a test its own layout world: the constructor resets the loop, swaps in an empty type
 * registry and listens to the log, and Dispose undoes this. Because that state is static, only one
 * fixture may live at a time.
 */
namespace TeeSurge.Tests;

/// <summary>Reads layouts from texts, with classes that only the test knows, and collects what is logged.</summary>
sealed class LayoutFixture : IDisposable
{
    readonly List<TextSource> mSources = [];
    readonly TypeRegistry mBefore = TypeRegistry.Current;
    public List<string> Logged { get; } = [];

    public LayoutFixture(params Type[] types)
    {
        Loop.Reset();
        Loop.ThrowErrors = true;
        Layouts.Forget();
        TypeRegistry.Current = new();
        foreach (var type in types) TypeRegistry.Current.Add(type, type.Name);
        Log.Written += Listen;
    }

    void Listen(LogLevel level, string text)
    {
        if (level != LogLevel.Info) Logged.Add(text);
    }

    public void Add(params (string Path, string Text)[] files)
    {
        var source = new TextSource([.. files.Select(f => ($"layouts/{f.Path}.xml", f.Text))]);
        mSources.Add(source);
        Assets.AddSource(source);
        // Layouts read earlier are dropped, so that the new source is seen.
        Layouts.Forget();
    }

    public Node Build(string text)
    {
        // A second Build adds another "it", which wins as the later source.
        Add(("it", text));
        return Layouts.Create("it")!;
    }

    public void Dispose()
    {
        Log.Written -= Listen;
        foreach (var source in mSources) Assets.RemoveSource(source);
        TypeRegistry.Current = mBefore;
        Layouts.Forget();
        Loop.ThrowErrors = false;
        Loop.Reset();
    }
}
