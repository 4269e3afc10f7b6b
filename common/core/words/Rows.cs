using System.Runtime.CompilerServices;

namespace TeeSurge;

/// <summary>Lists that all fit: one row of the layout serves as the pattern of the others. Long ones need a <see cref="ScrollViewRecycleList"/>.</summary>
public static class Rows
{
    static readonly ConditionalWeakTable<Node, List<Node>> sRows = [];
    /// <summary>All rows that were made here.</summary>
    static readonly ConditionalWeakTable<Node, object> sCopies = [];

    /// <summary>Fills the template and copies of it beside it, one for each item. Rows of earlier calls are used again, what is left over is hidden.</summary>
    public static void Fill<T>(Node template, IEnumerable<T> items, Action<Node, T> fill)
    {
        var rows = sRows.GetValue(template, first => [first]);
        rows.RemoveAll(r => !r);
        var count = 0;
        foreach (var item in items)
        {
            if (count == rows.Count)
            {
                rows.Add(EngineObject.Clone(template, template.Parent));
                sCopies.Add(rows[count], rows);
                Strip(template, rows[count]);
                Wake(rows[count]);
            }
            var row = rows[count++];
            row.Active = true;
            fill(row, item);
        }
        for (; count < rows.Count; count++) rows[count].Active = false;
    }

    /// <summary>Lists within the template may be filled already. Each copy begins with their patterns alone.</summary>
    static void Strip(Node template, Node copy)
    {
        // What is about to be destroyed was not copied.
        foreach (var (child, twin) in template.Children.Where(c => c).Zip(copy.Children).ToArray())
            if (sCopies.TryGetValue(child, out _)) EngineObject.DestroyNow(twin);
            else Strip(child, twin);
    }

    /// <summary>A copy of something in a panel that rests: its masks rest too, and no panel knows them.</summary>
    static void Wake(Node copy)
    {
        foreach (var mask in copy.AllBelow<Mask>(true)) mask.Enabled = true;
        foreach (var clip in copy.AllBelow<ClipArea>(true)) clip.Enabled = true;
        foreach (var tween in copy.AllBelow<Tween>(true)) tween.Frozen = false;
    }

    /// <summary>Whether something is seen; a part that the layout leaves out may be none.</summary>
    public static void Show(this Node? node, bool on)
    {
        if (node) node.Active = on;
    }

    /// <inheritdoc cref="Show(Node?, bool)"/>
    public static void Show(this Component? part, bool on)
    {
        if (part) part.Node.Active = on;
    }
}
