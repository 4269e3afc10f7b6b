/*
 * Takes the place of the graphics card and the window, so that the game's loop can run and be
 * measured with nothing on screen. CreateShader notes a name, UseShader picks it, and the draws
 * after it are added up by Count under that name and in the totals, until Restart clears them. Ids
 * come from plain counters, and uploads, state changes and deletions do nothing. NoDevice is the
 * window's half: a fixed size and a player who touches nothing.
 */
namespace TeeSurge.Bench;

/// <summary>Draws nothing, but counts what it is asked for, by shader. So figures need no display, and no software renderer disturbs them.</summary>
sealed class CountedGraphics(bool software) : IGraphics
{
    /// <summary>
    /// Place 0 holds an empty name, so draws before the first UseShader still find an entry, and
    /// the first shader made gets id 1.
    /// </summary>
    readonly List<string> mShaders = [""];
    readonly Dictionary<string, int> mPlaces = [];
    /// <summary>
    /// One counter serves textures, targets and meshes, so no two of them share an id and none gets
    /// 0.
    /// </summary>
    int mLast, mShader;

    public readonly Dictionary<string, (int Calls, long Triangles)> ByShader = [];
    public int Calls;
    public long Triangles;

    public bool Software => software;

    /// <summary>
    /// Only the figures go. Shaders, places and the chosen shader stay, since the game goes on
    /// using the ids it was given.
    /// </summary>
    public void Restart()
    {
        ByShader.Clear();
        (Calls, Triangles) = (0, 0);
    }

    void Count(int corners, int times)
    {
        var (calls, triangles) = ByShader.GetValueOrDefault(mShaders[mShader]);
        // Three corners make a triangle, and the division comes first: 36 corners drawn for 10
        // poses are 36 / 3 * 10 = 120 triangles, but one call.
        ByShader[mShaders[mShader]] = (calls + 1, triangles + corners / 3 * times);
        Calls++;
        Triangles += corners / 3 * times;
    }

    public int CreateShader(string name, string vertex, string fragment, IReadOnlyList<string>? files = null)
    {
        mShaders.Add(name);
        return mShaders.Count - 1;
    }

    public int Uniform(int shader, string name)
    {
        // The count is read before the name is stored, so the first name gets 0 and the next 1. A
        // name has the same place in all shaders.
        if (!mPlaces.TryGetValue(name, out var place)) mPlaces[name] = place = mPlaces.Count;
        return place;
    }

    public void UseShader(int shader) => mShader = shader;
    public void Draw(int mesh, int first, int count) => Count(count, 1);
    public void DrawMany(int mesh, int count, ReadOnlySpan<Matrix4x4> poses) => Count(count, poses.Length);

    public int CreateTexture(int width, int height, TextureFormat format, ReadOnlySpan<byte> pixels, bool mipmaps = false, bool smooth = true, bool repeat = false) => ++mLast;
    public GpuTarget CreateTarget(int width, int height, bool depth, TextureFormat format = TextureFormat.Rgba8) => new(++mLast, ++mLast, ++mLast, width, height);
    public int CreateMesh(ReadOnlySpan<VertexPart> parts, int stride, ReadOnlySpan<byte> vertices, ReadOnlySpan<ushort> indices, bool dynamic = false) => ++mLast;
    /// <summary>
    /// Four zero bytes for each pixel, whatever the target's format: 2 x 3 pixels give 24.
    /// </summary>
    public byte[] Read(in GpuTarget target) => new byte[target.Width * target.Height * 4];
    public byte[] ReadTexture(int texture, int width, int height) => new byte[width * height * 4];

    public void UpdateTexture(int texture, int x, int y, int width, int height, TextureFormat format, ReadOnlySpan<byte> pixels) { }
    public void DeleteTexture(int texture) { }
    public void SetMipBias(int texture, float levels) { }
    public void DeleteTarget(in GpuTarget target) { }
    public void SetTarget(in GpuTarget target) { }
    public void Viewport(int x, int y, int width, int height) { }
    public void Clear(Vector4? color, bool depth) { }
    public void Clip((int X, int Y, int Width, int Height)? pixels) { }
    public void DeleteShader(int shader) { }
    public void Set(int place, float value) { }
    public void Set(int place, int value) { }
    public void Set(int place, Vector2 value) { }
    public void Set(int place, Vector3 value) { }
    public void Set(int place, Vector4 value) { }
    public void Set(int place, ReadOnlySpan<float> values) { }
    public void Set(int place, ReadOnlySpan<Vector4> values) { }
    public void Set(int place, in Matrix4x4 value) { }
    public void SetTexture(int place, int slot, int texture) { }
    public void UpdateMesh(int mesh, ReadOnlySpan<byte> vertices, ReadOnlySpan<ushort> indices, int vertexAt = 0, int indexAt = 0) { }
    public void DeleteMesh(int mesh) { }
    public void SetState(in DrawState state) { }
}

sealed class NoDevice : IDevice
{
    public int Width => 540;
    public int Height => 960;
    public bool Focused => true;
    public bool CloseWanted => false;
    public Vector2 Mouse => default;
    public float Wheel => 0;
    public int TouchCount => 0;
    public string Clipboard { get; set; } = "";
    public bool Button(int button) => false;
    public bool Key(Key key) => false;
    public int NextCharacter() => 0;
    public (int Id, Vector2 Position) Touch(int index) => default;
    public void Present() { }
    public void SetTitle(string title) { }
}
