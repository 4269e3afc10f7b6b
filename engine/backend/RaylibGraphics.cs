using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>Draws through the low level of Raylib.</summary>
sealed unsafe partial class RaylibGraphics : IGraphics
{
    const int cRepeat = 0x2901, cClamp = 0x812F, cNearest = 0x2600, cLinear = 0x2601, cLinearMipLinear = 0x2703, cLinearMipNearest = 0x2701;
    /// <summary>In hundredths; a number of Raylib's own.</summary>
    const int cMipBias = 0x4000;
    const int cWrapS = 0x2802, cWrapT = 0x2803, cMagFilter = 0x2800, cMinFilter = 0x2801;
    const int cFloat = 0x1406, cByte = 0x1401, cFuncAdd = 0x8006;
    const int cPoseLocation = 8;

    /// <summary>Textures are made and read here, since that takes the slot's present texture away.</summary>
    const int cWorkSlot = 15;

    sealed class Buffers
    {
        public uint Array, Vertices, Indices;
        public VertexPart[] Parts = [];
        public int Stride, VertexRoom, IndexRoom;
    }

    /// <summary>Renderers that draw on the processor. The last is what Windows has without a card's driver.</summary>
    static readonly string[] sWithoutCard = ["llvmpipe", "softpipe", "SwiftShader", "Microsoft Basic Render Driver"];

    readonly List<Buffers?> mMeshes = [null];
    readonly Dictionary<int, (int Width, int Height)> mSizes = [];
    uint mPoses, mShader;
    int mPoseRoom;
    GpuTarget mProbe;

    public RaylibGraphics()
    {
        var renderer = GetRenderer();
        Software = Array.Exists(sWithoutCard, name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase));
    }

    public bool Software { get; }

    /// <summary>The binding doesn't wrap glGetString, but the native library exports the functions it loaded.</summary>
    static string GetRenderer()
    {
        try
        {
            if (!NativeLibrary.TryLoad("raylib", typeof(Raylib).Assembly, null, out var library)) return "";
            if (!NativeLibrary.TryGetExport(library, "glad_glGetString", out var slot)) return "";
            var get = *(delegate* unmanaged<uint, byte*>*)slot;
            return get == null ? "" : Marshal.PtrToStringUTF8((nint)get(0x1F01)) ?? "";
        }
        catch (Exception e) when (e is DllNotFoundException or BadImageFormatException)
        {
            return "";
        }
    }

    static PixelFormat Format(TextureFormat f) => f switch
    {
        TextureFormat.Gray8 => PixelFormat.UncompressedGrayscale,
        TextureFormat.GrayAlpha8 => PixelFormat.UncompressedGrayAlpha,
        TextureFormat.Rgb8 => PixelFormat.UncompressedR8G8B8,
        TextureFormat.R16F => PixelFormat.UncompressedR16,
        TextureFormat.R32F => PixelFormat.UncompressedR32,
        TextureFormat.Rgb16F => PixelFormat.UncompressedR16G16B16,
        TextureFormat.Rgba16F => PixelFormat.UncompressedR16G16B16A16,
        TextureFormat.Rgba32F => PixelFormat.UncompressedR32G32B32A32,
        _ => PixelFormat.UncompressedR8G8B8A8,
    };

    public int CreateTexture(int width, int height, TextureFormat format, ReadOnlySpan<byte> pixels, bool mipmaps, bool smooth, bool repeat)
    {
        var made = mipmaps && pixels.Length > width * height * TextureFile.PixelSize(format);
        if (mipmaps && !made && Mipmaps.Can(format))
        {
            pixels = Mipmaps.Chain(width, height, format, pixels);
            made = true;
        }
        Rlgl.ActiveTextureSlot(cWorkSlot);
        uint id;
        fixed (byte* p = pixels) id = Rlgl.LoadTexture(p, width, height, Format(format), made ? Mipmaps.Levels(width, height) : 1);
        if (id == 0) return 0;
        if (mipmaps && !made)
        {
            int levels;
            Rlgl.GenTextureMipmaps(id, width, height, Format(format), &levels);
        }
        Rlgl.TextureParameters(id, cMinFilter, mipmaps ? Software ? cLinearMipNearest : cLinearMipLinear : smooth ? cLinear : cNearest);
        Rlgl.TextureParameters(id, cMagFilter, smooth ? cLinear : cNearest);
        Rlgl.TextureParameters(id, cWrapS, repeat ? cRepeat : cClamp);
        Rlgl.TextureParameters(id, cWrapT, repeat ? cRepeat : cClamp);
        mSizes[(int)id] = (width, height);
        return (int)id;
    }

    public void UpdateTexture(int texture, int x, int y, int width, int height, TextureFormat format, ReadOnlySpan<byte> pixels)
    {
        Rlgl.ActiveTextureSlot(cWorkSlot);
        fixed (byte* p = pixels) Rlgl.UpdateTexture((uint)texture, x, y, width, height, Format(format), p);
    }

    public void SetMipBias(int texture, float levels)
    {
        Rlgl.ActiveTextureSlot(cWorkSlot);
        Rlgl.TextureParameters((uint)texture, cMipBias, (int)(levels * 100));
    }

    public void DeleteTexture(int texture)
    {
        if (mSizes.Remove(texture)) Rlgl.UnloadTexture((uint)texture);
    }

    public GpuTarget CreateTarget(int width, int height, bool depth, TextureFormat format)
    {
        var id = Rlgl.LoadFramebuffer();
        var texture = CreateTexture(width, height, format, default, false, true, false);
        Rlgl.EnableFramebuffer(id);
        Rlgl.FramebufferAttach(id, (uint)texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        uint depthId = 0;
        if (depth)
        {
            depthId = Rlgl.LoadTextureDepth(width, height, true);
            Rlgl.FramebufferAttach(id, depthId, FramebufferAttachType.Depth, (FramebufferAttachTextureType)200, 0);
        }
        if (!Rlgl.FramebufferComplete(id)) Log.Error($"A target of {width} x {height} can't be drawn to");
        Rlgl.DisableFramebuffer();
        return new((int)id, texture, (int)depthId, width, height);
    }

    public void DeleteTarget(in GpuTarget target)
    {
        if (target.Id == 0) return;
        Rlgl.UnloadFramebuffer((uint)target.Id); // takes the depth buffer along
        DeleteTexture(target.Texture);
    }

    public void SetTarget(in GpuTarget target)
    {
        if (target.Id == 0) Rlgl.DisableFramebuffer();
        else Rlgl.EnableFramebuffer((uint)target.Id);
    }

    public void Viewport(int x, int y, int width, int height) => Rlgl.Viewport(x, y, width, height);

    public byte[] Read(in GpuTarget target)
    {
        var pixels = ReadTexture(target.Texture, target.Width, target.Height);
        var row = target.Width * 4;
        for (int top = 0, bottom = target.Height - 1; top < bottom; top++, bottom--)
        {
            var upper = pixels.AsSpan(top * row, row);
            var lower = pixels.AsSpan(bottom * row, row);
            for (var i = 0; i < row; i++) (upper[i], lower[i]) = (lower[i], upper[i]);
        }
        return pixels;
    }

    public byte[] ReadTexture(int texture, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        // The driver writes as much as the texture has, whatever room it gets.
        if (mSizes.GetValueOrDefault(texture) != (width, height)) return pixels;
        if (Software) Finish();
        Rlgl.ActiveTextureSlot(cWorkSlot);
        var data = (byte*)Rlgl.ReadTexturePixels((uint)texture, width, height, PixelFormat.UncompressedR8G8B8A8);
        if (data == null) return pixels;
        new ReadOnlySpan<byte>(data, pixels.Length).CopyTo(pixels);
        Raylib.MemFree(data);
        return pixels;
    }

    /// <summary>
    /// Waits until everything is drawn. Mesa's software renderer draws on threads of its own and gives old pixels of a texture
    /// that later drawing only reads from; it works in order, though, and waits for what is read from the present target.
    /// </summary>
    void Finish()
    {
        if (mProbe.Id == 0) mProbe = CreateTarget(1, 1, false, TextureFormat.Rgba8);
        var before = Rlgl.GetActiveFramebuffer();
        SetTarget(mProbe);
        Clear(Vector4.Zero, false);
        Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));
        Rlgl.EnableFramebuffer(before);
    }

    public int CreateShader(string name, string vertex, string fragment, IReadOnlyList<string>? files)
    {
        var id = ShaderLog.Watch(name, files ?? [], () =>
        {
            var vs = Compile(vertex, 0x8B31);
            var fs = Compile(fragment, 0x8B30);
            return vs == 0 || fs == 0 ? 0 : Rlgl.LoadShaderProgram(vs, fs);
        });
        if (id == 0) Log.Error($"Shader {name} can't be used");
        return (int)id;
    }

    static uint Compile(string code, int kind)
    {
        fixed (byte* p = Encoding.UTF8.GetBytes(code + "\0")) return Rlgl.CompileShader((sbyte*)p, kind);
    }

    public void DeleteShader(int shader) => Rlgl.UnloadShaderProgram((uint)shader);

    public int Uniform(int shader, string name)
    {
        Span<byte> text = stackalloc byte[128];
        text[Encoding.UTF8.GetBytes(name, text[..127])] = 0;
        fixed (byte* p = text) return Rlgl.GetLocationUniform((uint)shader, (sbyte*)p);
    }

    public void UseShader(int shader)
    {
        mShader = (uint)shader;
        Rlgl.EnableShader(mShader);
    }

    public void Set(int place, float value) => Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Float, 1);
    public void Set(int place, int value) => Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Int, 1);
    public void Set(int place, Vector2 value) => Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec2, 1);
    public void Set(int place, Vector3 value) => Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec3, 1);
    public void Set(int place, Vector4 value) => Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec4, 1);

    public void Set(int place, ReadOnlySpan<float> values)
    {
        fixed (float* p = values) Rlgl.SetUniform(place, p, (int)ShaderUniformDataType.Float, values.Length);
    }

    public void Set(int place, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* p = values) Rlgl.SetUniform(place, p, (int)ShaderUniformDataType.Vec4, values.Length);
    }

    // The call hands over the matrix's columns as it would with its own, column-vector matrices: that needs the transposed one.
    public void Set(int place, in Matrix4x4 value) => Rlgl.SetUniformMatrix(place, Matrix4x4.Transpose(value));

    public void SetTexture(int place, int slot, int texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture((uint)texture);
        Rlgl.SetUniform(place, &slot, (int)ShaderUniformDataType.Int, 1);
    }
}
