using System.Numerics;

namespace Engine;

/// <summary>What one view shows, in order: by the materials' orders; solid things near first, see-through ones far first.</summary>
sealed class DrawQueue
{
    /// <summary>Without a mesh it is the sky, which fills everything.</summary>
    record struct Entry(Mesh? Mesh, int Part, int Parts, Material Material, Matrix4x4 Pose, Texture? Image, Matrix4x4[]? Poses);

    static readonly Material sPlain = new("lit");

    Entry[] mEntries = new Entry[64];
    ulong[] mKeys = new ulong[64];
    int[] mPlaces = new int[64];

    public View View { get; } = new();
    public int Count { get; private set; }

    /// <summary>What is drawn to at most, from -1 to 1; more than that if it isn't known.</summary>
    Vector2 mLow, mHigh;

    public void Clear()
    {
        (mLow, mHigh) = (new(float.MaxValue), new(float.MinValue));
        Array.Clear(mEntries, 0, Count);
        Count = 0;
    }

    /// <param name="image">Stands in for the material's "_MainTex".</param>
    /// <param name="order">Among see-through things of the same material order, a higher one lies on top.</param>
    /// <param name="parts">How many from that part on are drawn in one go.</param>
    public void Add(Mesh mesh, int part, Material? with, in Matrix4x4 pose, Texture? image = null, int order = 0, int parts = 1)
    {
        var material = with ? with : sPlain;
        var center = pose.Translation;
        if (mesh.HasBounds)
        {
            var (min, max) = mesh.Bounds;
            center = Vector3.Transform((min + max) / 2, pose);
            var radius = (max - min).Length() / 2 * Scale(pose);
            if (Hidden(center, radius)) return;
            Cover(center, radius);
        }
        else CoverAll();
        Add(new(mesh, part, parts, material, pose, image, null), Vector3.Dot(center - View.Eye, View.Ahead), order);
    }

    public void AddMany(Mesh mesh, Material with, Matrix4x4[] poses)
    {
        if (poses.Length == 0) return;
        CoverAll();
        Add(new(mesh, 0, 1, with, Matrix4x4.Identity, null, poses), Vector3.Dot(poses[0].Translation - View.Eye, View.Ahead), 0);
    }

    public void AddSky(Material with)
    {
        CoverAll();
        Add(new(null, 0, 1, with, Matrix4x4.Identity, null, null), 0, 0);
    }

    void CoverAll() => (mLow, mHigh) = (new(-1), new(1));

    void Cover(Vector3 center, float radius)
    {
        for (var corner = 0; corner < 8; corner++)
        {
            var off = new Vector3((corner & 1) == 0 ? -radius : radius, (corner & 2) == 0 ? -radius : radius, (corner & 4) == 0 ? -radius : radius);
            var at = Vector4.Transform(center + off, View.ToClip);
            if (at.W < 0.01f)
            {
                CoverAll(); // some of it is behind the eye
                return;
            }
            var place = new Vector2(at.X, at.Y) / at.W;
            (mLow, mHigh) = (Vector2.Min(mLow, place), Vector2.Max(mHigh, place));
        }
    }

    /// <summary>The pixels of the view that may be drawn to, with some around them; counted from the lower left.</summary>
    public (int X, int Y, int Width, int Height) Covered(int around)
    {
        var size = new Vector2(View.Width, View.Height);
        var low = Vector2.Clamp((mLow + Vector2.One) / 2 * size - new Vector2(around), Vector2.Zero, size);
        var high = Vector2.Clamp((mHigh + Vector2.One) / 2 * size + new Vector2(around), Vector2.Zero, size);
        int x = (int)low.X, y = (int)low.Y;
        return (x, y, Math.Max(0, (int)MathF.Ceiling(high.X) - x), Math.Max(0, (int)MathF.Ceiling(high.Y) - y));
    }

    void Add(in Entry entry, float distance, int order)
    {
        if (Count == mEntries.Length)
        {
            Array.Resize(ref mEntries, Count * 2);
            Array.Resize(ref mKeys, Count * 2);
            Array.Resize(ref mPlaces, Count * 2);
        }
        // Whole numbers that sort like the distances; of equal ones the earlier comes first.
        var first = entry.Material.Order;
        var far = (uint)Math.Clamp((distance + 1000) * 16, 0, (1 << 20) - 1);
        if (first >= Material.Blended) far = (1 << 20) - 1 - far;
        mKeys[Count] = (ulong)(uint)Math.Clamp(first + 2048, 0, 4095) << 52 | (ulong)(uint)Math.Clamp(order + 128, 0, 255) << 44 | (ulong)far << 24 | (uint)Count;
        mEntries[Count++] = entry;
    }

    static float Scale(in Matrix4x4 m) => MathF.Sqrt(Math.Max(m.M11 * m.M11 + m.M12 * m.M12 + m.M13 * m.M13, Math.Max(m.M21 * m.M21 + m.M22 * m.M22 + m.M23 * m.M23, m.M31 * m.M31 + m.M32 * m.M32 + m.M33 * m.M33)));

    /// <summary>Whether a sphere lies wholly beyond one side of what the view shows.</summary>
    bool Hidden(Vector3 center, float radius)
    {
        var m = View.ToClip;
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        return Beyond(w + x) || Beyond(w - x) || Beyond(w + y) || Beyond(w - y) || Beyond(w + z) || Beyond(w - z);

        bool Beyond(Vector4 side)
        {
            var normal = new Vector3(side.X, side.Y, side.Z);
            return Vector3.Dot(normal, center) + side.W < -radius * normal.Length();
        }
    }

    public void Draw(IGraphics graphics)
    {
        for (var i = 0; i < Count; i++) mPlaces[i] = i;
        Array.Sort(mKeys, mPlaces, 0, Count);
        ShaderProgram.Forget();
        View.Changed();
        for (var i = 0; i < Count; i++)
        {
            ref readonly var e = ref mEntries[mPlaces[i]];
            int first = 0, count = 6;
            var mesh = e.Mesh is { } m ? m.OnCard(graphics, e.Part, e.Parts, out first, out count) : Blit.Quad(graphics);
            if (mesh == 0 || count == 0) continue;
            var shader = e.Material.Shader;
            var program = shader.Program(graphics, e.Poses != null);
            graphics.SetState(View.Fade < 1 && shader.State.Blend == Blend.None ? shader.State with { Blend = Blend.Alpha } : shader.State);
            program.Use(e.Material, View, e.Image);
            if (e.Poses != null)
            {
                graphics.DrawMany(mesh, count, e.Poses);
                continue;
            }
            program.SetPose(e.Pose);
            graphics.Draw(mesh, first, count);
        }
    }
}
