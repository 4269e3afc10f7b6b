/*
 * Writes the scene, or one node with its ancestors, as plain text. Save goes down from each root
 * through Write, which indents by depth, while Describe climbs the parents without indenting. Both
 * leave the content to Line, which ends every node with a line break.
 */
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>The scene as text: nodes with their rectangles on the virtual screen, components and texts.</summary>
static class TreeText
{
    public static void Save(string file)
    {
        // The path is made full first, so that a bare file name yields the current folder.
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        StringBuilder text = new();
        text.AppendLine($"Scene {Scenes.Active}");
        foreach (var root in SceneTree.sRoots) Write(text, root, 0);
        File.WriteAllText(file, text.ToString());
    }

    /// <summary>A node and those above it.</summary>
    public static string Describe(Node node)
    {
        StringBuilder text = new();
        for (var at = node; at is not null; at = at.Parent) Line(text, at);
        return text.ToString().TrimEnd();
    }

    static void Write(StringBuilder text, Node node, int depth)
    {
        text.Append(' ', depth * 2);
        Line(text, node);
        foreach (var child in node.mChildren) Write(text, child, depth + 1);
    }

    static void Line(StringBuilder text, Node node)
    {
        text.Append(node.Name);
        if (!node.Active) text.Append(" (off)");
        // A node with a frame shows its lower left corner and size in screen units, one without
        // shows its position; a frame that has no Rect yet gets neither.
        if (node.mFrame is not null && node.Rect is { } rect)
        {
            var area = rect.Local;
            var low = Canvas.ToScreen(node, new(area.X, area.Y));
            var size = Canvas.ToScreen(node, new(area.Right, area.Top)) - low;
            text.Append(CultureInfo.InvariantCulture, $"  {low.X:0},{low.Y:0} {size.X:0}x{size.Y:0}");
        }
        else if (node.mFrame is null)
        {
            var at = node.Position;
            text.Append(CultureInfo.InvariantCulture, $"  {at.X:0.##},{at.Y:0.##},{at.Z:0.##}");
        }
        foreach (var c in node.mComponents)
        {
            if (c is Rect) continue;
            text.Append("  ").Append(c.GetType().Name);
            if (!c.Enabled) text.Append(" (off)");
            // Line breaks in the value become a backslash and an n, so that a node stays on one
            // line.
            if (c is Text { Value: var value }) text.Append(" \"").Append(value.ReplaceLineEndings("\\n")).Append('"');
        }
        text.AppendLine();
    }
}
