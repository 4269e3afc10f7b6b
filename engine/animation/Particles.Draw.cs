/*
 * Turns the living particles into quads that face the view, and their trails into ribbons, and
 * queues both for drawing. Queue gets the pose and size factor from ToWorld, and the vertices are
 * written in world space already, so the meshes are queued with the identity matrix. The vertex
 * and triangle lists are static and shared: QueueTrails has to be done with them before Queue
 * fills them again for the quads.
 */
using System.Numerics;

namespace Engine;

public sealed partial class Particles
{
    static readonly Material sPlain = new("sprite"), sTrail = new("line");
    static readonly List<MeshVertex> sVertices = [];
    static readonly List<int> sTriangles = [];
    static readonly List<Texture?> sTextures = [];
    Mesh? mMesh, mWays;

    /// <summary>From where particles live to the world, and what that makes of their sizes.</summary>
    Matrix4x4 ToWorld(ParticleSpec spec, out float size)
    {
        var frame = Node.mFrame is { mFrameSource: { } source } ? source.ToWorld : Matrix4x4.Identity;
        // The length of a matrix row is the scale of that axis, so this is how much the frame
        // enlarges along x.
        var unit = new Vector3(frame.M11, frame.M12, frame.M13).Length();
        size = unit;
        return spec.World ? frame : Pose(spec, out size, Node.ToWorld, unit);
    }

    /// <summary>The node's pose with as much of its scale as the spec wants.</summary>
    Matrix4x4 Pose(ParticleSpec spec, out float size, in Matrix4x4 whole, float unit)
    {
        var scale = new Vector3(new Vector3(whole.M11, whole.M12, whole.M13).Length(), new Vector3(whole.M21, whole.M22, whole.M23).Length(), new Vector3(whole.M31, whole.M32, whole.M33).Length());
        size = spec.Scale switch
        {
            ParticleScale.Hierarchy => (scale.X + scale.Y) / 2,
            ParticleScale.Local => unit * (Node.LocalScale.X + Node.LocalScale.Y) / 2,
            _ => unit,
        };
        // A scale of zero on an axis leaves no rotation to take out of the matrix, so the whole
        // pose is used as it is. Outside Local the positions follow the full scale, and only the
        // size differs.
        if (spec.Scale != ParticleScale.Local || scale.X * scale.Y * scale.Z == 0) return whole;
        var pose = Matrix4x4.CreateScale(Node.LocalScale * unit) * Turn.WithoutScale(whole);
        // Set after the product, so that the node's place is not scaled along.
        pose.Translation = whole.Translation;
        return pose;
    }

    internal override void Queue(DrawQueue queue)
    {
        if (mCount == 0 || mSpec is not { } spec) return;
        var pose = ToWorld(spec, out var size);
        var view = queue.View;
        if (spec.Trail is { } trail) QueueTrails(queue, spec, trail, pose, size);
        sTextures.Clear();
        foreach (var sprite in spec.Sprites)
            if (!sTextures.Contains(sprite.Texture)) sTextures.Add(sprite.Texture);
        // Without sprites one part with no texture remains, and the particles are drawn as plain
        // quads.
        if (sTextures.Count == 0) sTextures.Add(null);

        mMesh ??= new();
        sVertices.Clear();
        for (var part = 0; part < sTextures.Count; part++)
        {
            // Each texture gets its own part of triangles, while the vertices of all parts share
            // one list; indices therefore run on from part to part.
            sTriangles.Clear();
            for (var i = 0; i < mCount; i++)
            {
                ref var p = ref mAlive[i];
                // Lot depends on the seed alone, so a particle keeps its sprite from frame to
                // frame. It stays below 1, which keeps the index in range: 0.5 of 3 sprites is
                // index 1.
                var sprite = spec.Sprites.Count == 0 ? null : spec.Sprites[(int)(Lot(p.Seed, 4) * spec.Sprites.Count)];
                if (ReferenceEquals(sprite?.Texture, sTextures[part])) AddQuad(spec, p, sprite, pose, size, view);
            }
            mMesh.SetTriangles(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(sTriangles), part);
        }
        mMesh.SetVertices(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(sVertices));
        for (var part = 0; part < sTextures.Count; part++) queue.Add(mMesh, part, spec.Material ? spec.Material : sPlain, Matrix4x4.Identity, sTextures[part], Order);
    }

    void AddQuad(ParticleSpec spec, in Particle p, Sprite? sprite, in Matrix4x4 pose, float size, View view)
    {
        var life = p.Age / p.Life;
        var center = Vector3.Transform(p.Position, pose);
        var half = p.Size * size * (spec.Grow?.At(life) ?? 1) / 2;
        Vector3 right = view.Right, up = view.Up;
        var color = (p.Color * (spec.Fade?.At(life) ?? Color.White)).Vector;
        if (p.Angles != default)
        {
            var turn = Quaternion.CreateFromYawPitchRoll(p.Angles.Y * MathF.PI / 180, p.Angles.X * MathF.PI / 180, p.Angles.Z * MathF.PI / 180);
            // Only the shares along the view's right and up are used below. A turn of 60 degrees
            // about X leaves y.Y = 0.5, so the quad is half as high, and its alpha is still full
            // because 4 * 0.5 exceeds 1.
            Vector3 x = Vector3.Transform(Vector3.UnitX, turn), y = Vector3.Transform(Vector3.UnitY, turn);
            // What turns out of the plane only gets narrower, so that nothing is cut by what is near.
            (right, up) = (view.Right * x.X + view.Up * x.Y, view.Right * y.X + view.Up * y.Y);
            // Seen from the side it would be a dark line, since pictures have dark rims.
            color.W *= Math.Min(1, 4 * MathF.Abs(x.X * y.Y - x.Y * y.X));
        }
        var longer = 1f;
        if (spec.Stretch > 0)
        {
            var way = Vector3.TransformNormal(p.Velocity, pose) * spec.Stretch;
            // Takes away the part of the way that leads into the picture, so the quad is stretched
            // only by the movement that can be seen.
            way -= view.Ahead * Vector3.Dot(way, view.Ahead);
            if (way.Length() is > 1e-6f and var length)
            {
                up = way / length;
                right = Vector3.Cross(up, view.Ahead);
                // The way is added to the side of the quad: a side of 1 and a way of 2 make it 3
                // times as long. The lower bound avoids a division by zero for a particle without
                // size.
                longer = 1 + length / Math.Max(2 * half, 1e-6f);
            }
        }
        Vector2 from = Vector2.Zero, to = Vector2.One;
        if (sprite != null)
        {
            from = new(sprite.Uv.X, sprite.Uv.Y);
            to = from + sprite.Uv.Size;
            var cell = sprite.Size / new Vector2(spec.Across, spec.Down);
            var wide = Math.Max(cell.X, cell.Y);
            // The longer side of the picture keeps the particle's size and the other shrinks: a
            // cell of 64 by 32 halves the height.
            if (wide > 0) (right, up) = (right * (cell.X / wide), up * (cell.Y / wide));
        }
        if (spec.Across * spec.Down > 1)
        {
            var count = spec.Across * spec.Down;
            // The small addend keeps a product that falls just short of a whole number from being
            // cut to the picture before. On a sheet of 4 by 2, a start of 0.25 and a Frames value
            // of 0.5 give 2 + 4 = 6, which is column 2 in row 1. Beyond the last picture it wraps
            // round.
            var frame = (int)((StartFrame ?? spec.StartFrame.At(Lot(p.Seed, 5))) * count + (spec.Frames?.At(life) ?? 0) * count + 0.001f) % count;
            var cell = (to - from) / new Vector2(spec.Across, spec.Down);
            from += cell * new Vector2(frame % spec.Across, frame / spec.Across);
            to = from + cell;
        }
        right *= half;
        up *= half * longer;
        var at = sVertices.Count;
        // Corners go from lower left over upper left and upper right to lower right; the texture's
        // y grows downwards, so the lower corners take to.Y.
        sVertices.Add(new(center - right - up, -view.Ahead, new(from.X, to.Y), color));
        sVertices.Add(new(center - right + up, -view.Ahead, from, color));
        sVertices.Add(new(center + right + up, -view.Ahead, new(to.X, from.Y), color));
        sVertices.Add(new(center + right - up, -view.Ahead, to, color));
        AddTriangles(at, at + 1, at + 2, at + 2, at + 3, at);
    }

    static void AddTriangles(int a, int b, int c, int d, int e, int f)
    {
        sTriangles.Add(a);
        sTriangles.Add(b);
        sTriangles.Add(c);
        sTriangles.Add(d);
        sTriangles.Add(e);
        sTriangles.Add(f);
    }

    void QueueTrails(DrawQueue queue, ParticleSpec spec, ParticleTrail trail, in Matrix4x4 pose, float size)
    {
        // Room for the points is made in Add, so particles born before the spec had a trail can be
        // without them.
        if (mTrails.Length < mCount * cTrailPoints) return;
        sVertices.Clear();
        sTriangles.Clear();
        for (var i = 0; i < mCount; i++)
        {
            ref var p = ref mAlive[i];
            var life = p.Age / p.Life;
            var width = p.Size * size * (spec.Grow?.At(life) ?? 1) / 2;
            var tint = p.Color * (spec.Fade?.At(life) ?? Color.White);
            var way = TrailOf(i);
            for (var n = 0; n < way.Length; n++)
            {
                var part = n / (way.Length - 1f);
                // Runs from the older neighbour to the newer one; at both ends of the ribbon the
                // point itself stands in for the missing neighbour.
                var along = Vector3.TransformNormal(way[Math.Max(0, n - 1)] - way[Math.Min(n + 1, way.Length - 1)], pose);
                var side = Vector3.Cross(along, queue.View.Ahead);
                // Points that coincide, or a way straight along the view, give no sideways
                // direction; the ribbon then has no width there instead of an invalid normal.
                side = side.LengthSquared() > 1e-16f ? Vector3.Normalize(side) * width * trail.Width.At(part) : default;
                var center = Vector3.Transform(way[n], pose);
                var color = (tint * trail.Colors.At(part)).Vector;
                var at = sVertices.Count;
                sVertices.Add(new(center + side, -queue.View.Ahead, new(part, 0), color));
                sVertices.Add(new(center - side, -queue.View.Ahead, new(part, 1), color));
                // Each pair of vertices is joined to the pair before it, which the first point
                // does not have.
                if (n > 0) AddTriangles(at - 2, at, at - 1, at - 1, at, at + 1);
            }
        }
        mWays ??= new();
        mWays.SetVertices(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(sVertices));
        mWays.SetTriangles(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(sTriangles));
        queue.Add(mWays, 0, trail.Material ? trail.Material : sTrail, Matrix4x4.Identity, null, Order);
    }

    protected override void Release()
    {
        // Either mesh is created only when first drawn, so it may be missing here.
        if (mMesh) EngineObject.DestroyNow(mMesh);
        if (mWays) EngineObject.DestroyNow(mWays);
    }
}
