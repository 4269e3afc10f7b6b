using System.Numerics;
using Raylib_cs;

namespace Engine.Backend;

sealed unsafe partial class RaylibGraphics
{
    DrawState mState;
    bool mStateKnown;

    public int CreateMesh(ReadOnlySpan<VertexPart> parts, int stride, ReadOnlySpan<byte> vertices, ReadOnlySpan<ushort> indices, bool dynamic)
    {
        var b = new Buffers { Array = Rlgl.LoadVertexArray(), Stride = stride, Parts = parts.ToArray(), VertexRoom = vertices.Length, IndexRoom = indices.Length };
        Rlgl.EnableVertexArray(b.Array);
        fixed (byte* p = vertices) b.Vertices = Rlgl.LoadVertexBuffer(p, vertices.Length, dynamic);
        Bind(b);
        if (indices.Length > 0) fixed (ushort* p = indices) b.Indices = Rlgl.LoadVertexBufferElement(p, indices.Length * 2, dynamic);
        Rlgl.DisableVertexArray();
        return Keep(b);
    }

    static void Bind(Buffers b)
    {
        foreach (var part in b.Parts)
        {
            Rlgl.SetVertexAttribute((uint)part.Location, part.Count, part.Bytes ? cByte : cFloat, part.Bytes, b.Stride, part.Offset);
            Rlgl.EnableVertexAttribute((uint)part.Location);
        }
    }

    int Keep(Buffers b)
    {
        var free = mMeshes.IndexOf(null, 1);
        if (free < 0)
        {
            mMeshes.Add(b);
            return mMeshes.Count - 1;
        }
        mMeshes[free] = b;
        return free;
    }

    public void UpdateMesh(int mesh, ReadOnlySpan<byte> vertices, ReadOnlySpan<ushort> indices, int vertexAt, int indexAt)
    {
        var b = mMeshes[mesh]!;
        if (vertexAt + vertices.Length > b.VertexRoom || indexAt + indices.Length > b.IndexRoom) throw new ArgumentException("The mesh has no room for that many vertices");
        Rlgl.EnableVertexArray(b.Array);
        if (vertices.Length > 0) fixed (byte* p = vertices) Rlgl.UpdateVertexBuffer(b.Vertices, p, vertices.Length, vertexAt);
        if (indices.Length > 0) fixed (ushort* p = indices) Rlgl.UpdateVertexBufferElements(b.Indices, p, indices.Length * 2, indexAt * 2);
        Rlgl.DisableVertexArray();
    }

    public void DeleteMesh(int mesh)
    {
        if (mesh <= 0 || mesh >= mMeshes.Count || mMeshes[mesh] is not { } b) return;
        mMeshes[mesh] = null;
        Rlgl.UnloadVertexArray(b.Array);
        Rlgl.UnloadVertexBuffer(b.Vertices);
        if (b.Indices != 0) Rlgl.UnloadVertexBuffer(b.Indices);
    }

    public void SetState(in DrawState state)
    {
        if (mStateKnown && state == mState) return;
        mStateKnown = true;
        mState = state;
        if (state.Blend == Blend.None) Rlgl.DisableColorBlend();
        else
        {
            Rlgl.EnableColorBlend();
            var (from, to) = state.Blend switch
            {
                Blend.Premultiplied => (1, 0x0303),
                Blend.Additive => (0x0302, 1),
                Blend.Multiply => (0x0306, 0x0303),
                _ => (0x0302, 0x0303),
            };
            var light = state.Blend is Blend.Additive or Blend.Multiply;
            // Added light leaves the target's own alpha alone, or a picture laid over another one would darken it.
            Rlgl.SetBlendFactorsSeparate(from, to, light ? 0 : 1, light ? 1 : 0x0303, cFuncAdd, cFuncAdd);
            Rlgl.SetBlendMode(BlendMode.Alpha); // the mode is applied only when it changes
            Rlgl.SetBlendMode(BlendMode.CustomSeparate);
            Rlgl.EnableShader(mShader); // the mode's change may draw Raylib's own empty batch
        }
        if (state.DepthTest) Rlgl.EnableDepthTest(); else Rlgl.DisableDepthTest();
        if (state.DepthWrite) Rlgl.EnableDepthMask(); else Rlgl.DisableDepthMask();
        if (state.Cull == Cull.None) Rlgl.DisableBackfaceCulling();
        else
        {
            Rlgl.EnableBackfaceCulling();
            // Our front faces are clockwise, OpenGL's are not: its front is our back.
            Rlgl.SetCullFace(state.Cull == Cull.Back ? 0 : 1);
        }
    }

    public void Clip((int X, int Y, int Width, int Height)? pixels)
    {
        if (pixels is not { } p)
        {
            Rlgl.DisableScissorTest();
            return;
        }
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(p.X, p.Y, p.Width, p.Height);
    }

    public void Clear(Vector4? color, bool depth)
    {
        mStateKnown = false;
        Rlgl.EnableDepthMask();
        var keepColor = color == null;
        if (keepColor) Rlgl.ColorMask(false, false, false, false);
        if (color is { } c) Rlgl.ClearColor(Byte(c.X), Byte(c.Y), Byte(c.Z), Byte(c.W));
        if (depth || !keepColor) Rlgl.ClearScreenBuffers();
        if (keepColor) Rlgl.ColorMask(true, true, true, true);
        static byte Byte(float v) => (byte)Math.Clamp(v * 255 + 0.5f, 0, 255);
    }

    /// <summary>Since the program began, for figures.</summary>
    internal long Calls { get; private set; }
    internal long Triangles { get; private set; }

    void Count(int vertices, int times)
    {
        Calls++;
        Triangles += vertices / 3 * times;
    }

    public void Draw(int mesh, int first, int count)
    {
        Count(count, 1);
        var b = mMeshes[mesh]!;
        Rlgl.EnableVertexArray(b.Array);
        if (b.Indices != 0) Rlgl.DrawVertexArrayElements(first, count, null);
        else Rlgl.DrawVertexArray(first, count);
        Rlgl.DisableVertexArray();
    }

    public void DrawMany(int mesh, int count, ReadOnlySpan<Matrix4x4> poses)
    {
        if (poses.IsEmpty) return;
        Count(count, poses.Length);
        var b = mMeshes[mesh]!;
        Rlgl.EnableVertexArray(b.Array);
        var size = poses.Length * sizeof(Matrix4x4);
        fixed (Matrix4x4* p = poses)
        {
            if (size > mPoseRoom)
            {
                if (mPoses != 0) Rlgl.UnloadVertexBuffer(mPoses);
                mPoses = Rlgl.LoadVertexBuffer(p, size, true);
                mPoseRoom = size;
            }
            else
            {
                Rlgl.UpdateVertexBuffer(mPoses, p, size, 0);
            }
        }
        Rlgl.EnableVertexBuffer(mPoses);
        for (uint row = 0; row < 4; row++)
        {
            Rlgl.SetVertexAttribute(cPoseLocation + row, 4, cFloat, false, sizeof(Matrix4x4), (int)row * 16);
            Rlgl.EnableVertexAttribute(cPoseLocation + row);
            Rlgl.SetVertexAttributeDivisor(cPoseLocation + row, 1);
        }
        if (b.Indices != 0) Rlgl.DrawVertexArrayElementsInstanced(0, count, null, poses.Length);
        else Rlgl.DrawVertexArrayInstanced(0, count, poses.Length);
        for (uint row = 0; row < 4; row++)
        {
            Rlgl.SetVertexAttributeDivisor(cPoseLocation + row, 0);
            Rlgl.DisableVertexAttribute(cPoseLocation + row);
        }
        Rlgl.DisableVertexArray();
    }
}
