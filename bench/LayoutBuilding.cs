/*
 * Measures the layout system with texts made in memory: a row, a page that uses it 50 times and a
 * scene that uses the page 20 times. Files serves these texts as if they were asset files. Each of
 * five rounds forgets the layouts, prepares the scene, builds it and clones one page, with each of
 * the last three timed by itself. The first round shows the cold start and the later ones the
 * repeat.
 */
using System.Diagnostics;
using System.Text;

namespace TeeSurge.Bench;

/// <summary>How long a scene takes from its files to its first frame, cold and again.</summary>
public static class LayoutBuilding
{
    sealed class Files(Dictionary<string, string> files) : IAssetSource
    {
        IEnumerable<string> IAssetSource.Files => files.Keys;
        /// <summary>
        /// An unknown name gives null instead of an exception.
        /// </summary>
        public byte[]? Read(string file) => files.TryGetValue(file, out var text) ? Encoding.UTF8.GetBytes(text) : null;
    }

    public static void Run()
    {
        var began = Stopwatch.GetTimestamp();
        var types = new TypeRegistry();
        GameStart.AddTypes(types);
        Console.WriteLine($"registry of {typeof(GameStart).Assembly.GetTypes().Length} classes {Stopwatch.GetElapsedTime(began).TotalMilliseconds:0.0} ms");
        const string row = """<node><Button/><Image Color="#ff8800"/><node name="Icon" rect="left 80x80 10,0"><Image/></node><node name="Name" rect="fill 100,0,20,0"><Text Size="30" Value="Row"/></node></node>""";
        var page = new StringBuilder("<node>");
        for (var i = 0; i < 50; i++) page.Append($"""<node name="Row{i}" use="row" rect="top-edge 120 20,20"><change path="Name"><Text Value="{i}"/></change></node>""");
        page.Append("</node>");
        var scene = new StringBuilder("<node><node name=\"Canvas\"><Canvas/>");
        for (var i = 0; i < 20; i++) scene.Append($"""<node name="Page{i}" use="page" active="false"/>""");
        scene.Append("</node></node>");
        Assets.AddSource(new Files(new() { ["layouts/row.xml"] = row, ["layouts/page.xml"] = page.ToString(), ["layouts/scenes/S.xml"] = scene.ToString() }));
        for (var round = 0; round < 5; round++)
        {
            // Without this a later round could use layouts that the round before had read, and
            // reading would seem free.
            Layouts.Forget();
            var start = Stopwatch.GetTimestamp();
            // PrepareScene returns the action that builds, which lets reading and building be
            // timed apart.
            var build = Layouts.PrepareScene("S");
            var read = Stopwatch.GetElapsedTime(start);
            start = Stopwatch.GetTimestamp();
            build();
            var built = Stopwatch.GetElapsedTime(start);
            start = Stopwatch.GetTimestamp();
            var copy = EngineObject.Clone(Layouts.Template("page")!, null);
            var cloned = Stopwatch.GetElapsedTime(start);
            Console.WriteLine($"4000 nodes: read {read.TotalMilliseconds:0.0} ms, built {built.TotalMilliseconds:0.0} ms; copy of 200 nodes {cloned.TotalMilliseconds:0.0} ms");
            Loop.Reset();
        }
    }
}
