using System.Collections.Concurrent;
using System.Diagnostics;

namespace Engine;

/// <summary>Builds node trees from layout files.</summary>
public static class Layouts
{
    internal const string cFolder = "layouts/";
    static readonly ConcurrentDictionary<string, Element?> sMarkup = new(StringComparer.OrdinalIgnoreCase);
    static readonly ConcurrentDictionary<string, Plan?> sPlans = new(StringComparer.OrdinalIgnoreCase);
    static readonly Dictionary<string, Node> sTemplates = new(StringComparer.OrdinalIgnoreCase);
    static readonly Lock sPlanning = new();

    /// <summary>Milliseconds; more of them are seen as a jerk.</summary>
    const double cSlow = 8;
    static double sInside;

    static Layouts() => Loop.Resetting += sTemplates.Clear;

    /// <summary>Reads a scene's file, which may happen on any thread, and gives the action that builds it.</summary>
    internal static Action PrepareScene(string name)
    {
        if (PlanOf($"scenes/{name}") is not { } plan) return () => Log.Error($"There is no scene {name}");
        plan.LoadAssets();
        return () =>
        {
            var root = plan.Build();
            // The children of a plain root become roots themselves, so that single ones can be kept.
            if (plan.HasPlainRoot) Node.SettleAll([.. root.Children]);
            else root.Settle(null);
        };
    }

    /// <summary>The template of a layout file: built once, outside the scene. Copy it with Clone.</summary>
    [Living]
    public static Node? Template(string path)
    {
        if (sTemplates.TryGetValue(path, out var known) && known) return known;
        // It is known before its references are bound, since it may hold a reference to itself.
        return Watch(path, () => PlanOf(path)?.Build(root => sTemplates[path] = root));
    }

    /// <summary>Builds a layout file into the scene, where it wakes; null, with a log line, if there is none.</summary>
    public static Node? Create(string path, Node? parent = null) => Watch(path, () => Make(path, parent));

    static Node? Make(string path, Node? parent)
    {
        if (PlanOf(path) is not { } plan)
        {
            Log.Error($"There is no layout {path}");
            return null;
        }
        var root = plan.Build();
        root.Settle(parent);
        return root;
    }

    /// <summary>Tells developers which layout held the game up. What it needs on its way speaks for itself.</summary>
    static Node? Watch(string path, Func<Node?> make)
    {
        if (!Host.Developer || Scenes.IsOpening) return make();
        var began = Stopwatch.GetTimestamp();
        var before = sInside;
        sInside = 0;
        var made = make();
        var took = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        if (took - sInside > cSlow) Log.Warning($"The layout {path} held the game up for {took - sInside:0} ms");
        sInside = before + took;
        return made;
    }

    internal static Plan? PlanOf(string path)
    {
        if (sPlans.TryGetValue(path, out var known)) return known;
        lock (sPlanning) return sPlans.GetOrAdd(path, p => MakePlan(p, new()));
    }

    internal static Plan? MakePlan(string path, Report report)
    {
        try
        {
            return new Expander(report).File(path) is { } root ? new Binder(report).Make(path, root) : null;
        }
        catch (LayoutException e)
        {
            Log.Error(e.Message);
            return null;
        }
        catch (Exception e)
        {
            // Whoever loads a scene ahead would wait for ever.
            Log.Error($"Layout {path}", e);
            return null;
        }
    }

    /// <summary>The content of a layout file; null if there is none or it can't be read.</summary>
    internal static Element? Markup(string path) => sMarkup.GetOrAdd(path, ReadMarkup);

    static Element? ReadMarkup(string path)
    {
        if (Assets.Bytes($"{cFolder}{path}.xml") is not { } bytes) return null;
        try
        {
            return Element.Read(path, bytes);
        }
        catch (System.Xml.XmlException e)
        {
            Log.Error($"{path}.xml can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>Another source may replace or complete files that are known already.</summary>
    internal static void SourceAdded(IEnumerable<string> files)
    {
        if (!files.Any(f => f.StartsWith(cFolder, StringComparison.OrdinalIgnoreCase))) return;
        sMarkup.Clear();
        sPlans.Clear();
    }

    /// <summary>Forgets everything that was read, so that changed files count.</summary>
    public static void Forget()
    {
        sMarkup.Clear();
        sPlans.Clear();
        sTemplates.Clear();
        Report.Forget();
        NamedAssets.Forget();
    }
}
