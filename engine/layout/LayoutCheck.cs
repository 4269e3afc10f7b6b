namespace Engine;

/// <summary>Builds layouts without waking them, to find what is wrong with their files.</summary>
public static class LayoutCheck
{
    /// <summary>Checks one layout, or all of them; every fault is a log line. Gives the number of errors.</summary>
    public static int Run(string path = "", bool bindings = false)
    {
        var errors = 0;
        Log.Written += Count;
        try
        {
            Report.Forget();
            var all = path == "";
            string[] files = all ? [.. Files()] : [path];
            // Included files are checked where they are used: only there is everything above them.
            var used = all ? files.Select(Layouts.Markup).SelectMany(Used).ToHashSet(StringComparer.OrdinalIgnoreCase) : [];
            foreach (var file in files)
            {
                if (Layouts.Markup(file) is not { } markup) Log.Error($"There is no layout {file}");
                else if (markup.Name == "node" && !used.Contains(file)) Build(file, bindings);
            }
            if (all) NamedAssets.MakeAll();
            return errors;
        }
        finally
        {
            Log.Written -= Count;
        }

        void Count(LogLevel level, string text) => errors += level == LogLevel.Error ? 1 : 0;
    }

    static IEnumerable<string> Files() =>
        Assets.List(Layouts.cFolder).Where(f => f.EndsWith(".xml")).Select(f => f[Layouts.cFolder.Length..^4]).Order(StringComparer.OrdinalIgnoreCase);

    static IEnumerable<string> Used(Element? element) =>
        element == null ? [] : element.Children.SelectMany(Used).Concat(element["use"] is { } use ? [use] : []);

    /// <summary>A clip writes whole places. One that neither begins nor ends at the place of its node takes it away from there.</summary>
    static void CheckPlace(string file, ClipPlayer player)
    {
        if (player is not { Clip: { } clip, Node: { Rect: { } rect } node }) return;
        foreach (var track in clip.Tracks)
            if (track is { Path: "", Member.Name: nameof(Rect.Position) } && track.Component == typeof(Rect) && !track.Meets(new(rect.Position, 0, 0), clip.Loop))
                Log.Error($"{file}: {clip.Name} moves {node.Name} away from its place; a node inside it can be moved");
    }

    static void Build(string file, bool bindings)
    {
        var report = new Report { Bindings = bindings ? [] : null };
        if (Layouts.MakePlan(file, report) is { } plan)
        {
            var root = plan.Build();
            foreach (var player in root.AllBelow<ClipPlayer>(true)) CheckPlace(file, player);
            EngineObject.DestroyNow(root);
        }
        foreach (var line in report.Bindings ?? []) Log.Info($"{file}: {line}");
    }
}
