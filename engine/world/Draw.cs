using System.Numerics;

namespace Engine;

/// <summary>Meshes drawn for this frame only. Without a window nothing is kept.</summary>
public static class Draw
{
    record struct Item(Mesh Mesh, int Part, int Parts, Material With, Matrix4x4 Pose, Matrix4x4[]? Poses, int Layer, Camera? Only);

    static readonly List<Item> sItems = [];

    /// <param name="only">The only camera that shows it.</param>
    /// <param name="part">One part of the mesh, or -1 for all.</param>
    /// <param name="parts">How many from that part on are drawn in one go.</param>
    public static void Mesh(Mesh m, Material with, Matrix4x4 pose, int layer, Camera? only = null, int part = -1, int parts = 1)
    {
        if (Display.Graphics == null || !m) return;
        if (part >= 0) sItems.Add(new(m, part, parts, with, pose, null, layer, only));
        else
            for (var i = 0; i < m.PartCount; i++) sItems.Add(new(m, i, 1, with, pose, null, layer, only));
    }

    /// <summary>Draws the first part once for each pose, in one go. The array must not change before the frame is drawn.</summary>
    public static void Instances(Mesh m, Material with, Matrix4x4[] poses, int layer)
    {
        if (Display.Graphics != null && m) sItems.Add(new(m, 0, 1, with, default, poses, layer, null));
    }

    internal static void Queue(DrawQueue queue, Camera camera)
    {
        foreach (ref readonly var item in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(sItems))
        {
            if ((camera.Layers >> item.Layer & 1) == 0 || item.Only is { } only && only != camera) continue;
            if (item.Poses != null) queue.AddMany(item.Mesh, item.With, item.Poses);
            else queue.Add(item.Mesh, item.Part, item.With, item.Pose, parts: item.Parts);
        }
    }

    internal static void EndFrame() => sItems.Clear();
}
