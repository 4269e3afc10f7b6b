namespace Engine;

/// <summary>Draws a mesh; each part with the material of the same number, or else the first.</summary>
public sealed class MeshView : Shape
{
    Material? mOwn;

    public Mesh? Mesh { get; set; }
    public Material[] Shared { get; set; } = [];

    /// <summary>The first material as a private copy, which takes its place on first use.</summary>
    [State]
    public Material Own
    {
        get
        {
            if (mOwn && Shared.Length > 0 && ReferenceEquals(Shared[0], mOwn)) return mOwn;
            return Own = Shared.Length > 0 && Shared[0] ? new(Shared[0]) : new("lit");
        }
        set
        {
            mOwn = value;
            Shared = Shared.Length > 1 ? [value, .. Shared[1..]] : [value];
        }
    }

    internal override void Queue(DrawQueue queue)
    {
        if (!Mesh) return;
        var pose = Node.ToWorld;
        for (var i = 0; i < Mesh.PartCount; i++) queue.Add(Mesh, i, i < Shared.Length ? Shared[i] : Shared.Length > 0 ? Shared[0] : null, pose);
    }
}
