using System.Numerics;

namespace Engine;

public enum TextureFormat { Gray8, GrayAlpha8, Rgb8, Rgba8, R32F, Rgba16F, Rgba32F, R16F, Rgb16F }
public enum Blend { None, Alpha, Premultiplied, Additive, Multiply }
public enum Cull { None, Back, Front }

/// <summary>Where a value lies in a vertex: floats, or bytes that stand for 0 to 1.</summary>
public readonly record struct VertexPart(int Location, int Count, int Offset, bool Bytes = false);

/// <summary>A texture that can be drawn to, with a depth buffer of its own.</summary>
public readonly record struct GpuTarget(int Id, int Texture, int Depth, int Width, int Height);

public readonly record struct DrawState(Blend Blend = Blend.None, bool DepthTest = false, bool DepthWrite = false, Cull Cull = Cull.None);

/// <summary>
/// All that drawing needs of a graphics card. Everything is a small number, 0 for none. Matrices come as
/// System.Numerics makes them (row vectors); rows of textures run from the top down.
/// </summary>
public interface IGraphics
{
    bool Software { get; }

    /// <param name="pixels">With <see cref="Mipmaps.Chain"/> behind them they need not be made.</param>
    int CreateTexture(int width, int height, TextureFormat format, ReadOnlySpan<byte> pixels, bool mipmaps = false, bool smooth = true, bool repeat = false);
    void UpdateTexture(int texture, int x, int y, int width, int height, TextureFormat format, ReadOnlySpan<byte> pixels);
    void DeleteTexture(int texture);
    /// <summary>How many levels earlier its smaller copies are taken.</summary>
    void SetMipBias(int texture, float levels);

    GpuTarget CreateTarget(int width, int height, bool depth, TextureFormat format = TextureFormat.Rgba8);
    void DeleteTarget(in GpuTarget target);
    /// <summary>Draws to a target from now on; to the window for the default value.</summary>
    void SetTarget(in GpuTarget target);
    void Viewport(int x, int y, int width, int height);
    void Clear(Vector4? color, bool depth);
    /// <summary>Draws and clears only within these pixels, counted from the lower left; null ends that.</summary>
    void Clip((int X, int Y, int Width, int Height)? pixels);
    /// <summary>RGBA bytes, top row first.</summary>
    byte[] Read(in GpuTarget target);
    /// <summary>RGBA bytes as they lie in the texture, first row first.</summary>
    byte[] ReadTexture(int texture, int width, int height);

    /// <summary>
    /// Compiles a shader; on an error gives 0 and logs the compiler's lines. Attribute locations are set in the source.
    /// Files are the names behind the source numbers of its #line directives.
    /// </summary>
    int CreateShader(string name, string vertex, string fragment, IReadOnlyList<string>? files = null);
    void DeleteShader(int shader);
    /// <summary>The place of a uniform, or -1.</summary>
    int Uniform(int shader, string name);
    void UseShader(int shader);
    void Set(int place, float value);
    void Set(int place, int value);
    void Set(int place, Vector2 value);
    void Set(int place, Vector3 value);
    void Set(int place, Vector4 value);
    void Set(int place, ReadOnlySpan<float> values);
    void Set(int place, ReadOnlySpan<Vector4> values);
    void Set(int place, in Matrix4x4 value);
    void SetTexture(int place, int slot, int texture);

    /// <summary>A mesh with 16-bit indices, or without any. Dynamic ones are written with <see cref="UpdateMesh"/>, up to the sizes given here.</summary>
    int CreateMesh(ReadOnlySpan<VertexPart> parts, int stride, ReadOnlySpan<byte> vertices, ReadOnlySpan<ushort> indices, bool dynamic = false);
    /// <param name="vertexAt">The byte from which on vertices are replaced.</param>
    /// <param name="indexAt">The index from which on indices are replaced.</param>
    void UpdateMesh(int mesh, ReadOnlySpan<byte> vertices, ReadOnlySpan<ushort> indices, int vertexAt = 0, int indexAt = 0);
    void DeleteMesh(int mesh);
    /// <summary>To be called before <see cref="UseShader"/>: a change of blending lets go of shader and textures.</summary>
    void SetState(in DrawState state);
    /// <summary>Draws triangles: indices if the mesh has some, else vertices.</summary>
    void Draw(int mesh, int first, int count);
    /// <summary>Draws the whole mesh once for each pose; the shader takes the pose's rows at location 8 to 11.</summary>
    void DrawMany(int mesh, int count, ReadOnlySpan<Matrix4x4> poses);
}
