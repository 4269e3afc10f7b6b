using System.Buffers;

namespace Engine;

/// <summary>
/// A picture on the graphics card; without one it only knows its size and pixels. It is uploaded when it is first drawn.
/// Rows run from the top down. Without pixels it can be drawn to (<see cref="Camera.Target"/>).
/// </summary>
public class Texture : EngineObject
{
    readonly TextureFormat mFormat = TextureFormat.Rgba8;
    readonly bool mMipmaps, mSmooth = true;
    Memory<byte>? mPixels;
    IMemoryOwner<byte>? mOwner;
    Task<IMemoryOwner<byte>>? mComing;
    CardObject? mCard;
    GpuTarget mTarget;

    public Texture() { }

    /// <summary>An empty texture to draw to.</summary>
    public Texture(int width, int height, TextureFormat format = TextureFormat.Rgba8)
    {
        (Width, Height, mFormat) = (width, height, format);
    }

    /// <param name="pixels">Taken over, not copied.</param>
    public Texture(int width, int height, TextureFormat format, byte[] pixels, bool mipmaps = false, bool smooth = true, bool repeat = false) : this(width, height, format)
    {
        if (pixels.Length != width * height * TextureFile.PixelSize(format)) throw new ArgumentException($"{width} x {height} pixels of {format} don't fill {pixels.Length} bytes", nameof(pixels));
        (mPixels, mMipmaps, mSmooth, Repeat) = (pixels, mipmaps, smooth, repeat);
    }

    /// <param name="coming">Pixels that are still being read; whoever needs them first waits.</param>
    internal Texture(int width, int height, TextureFormat format, Task<IMemoryOwner<byte>> coming, bool mipmaps) : this(width, height, format) =>
        (mComing, mMipmaps) = (coming, mipmaps);

    public int Width { get; protected set; }
    public int Height { get; protected set; }

    /// <summary>Whether it goes on beyond its edges; to be set before it is first drawn.</summary>
    public bool Repeat { get; set; }

    /// <summary>None any more once it is on the card.</summary>
    internal ReadOnlySpan<byte> Pixels => mPixels is { } pixels ? pixels.Span : default;

    /// <summary>When a camera last cleared it, to draw to it.</summary>
    internal long mCleared = -1;

    /// <summary>The number that <see cref="IGraphics"/> knows it by; 0 for an empty one.</summary>
    internal int OnCard(IGraphics graphics)
    {
        if (mCard != null) return mTarget.Id != 0 ? mTarget.Texture : mCard.Id;
        Arrive();
        if (mPixels is not { } pixels) return Width == 0 ? 0 : AsTarget(graphics).Texture;
        mCard = new(graphics, graphics.CreateTexture(Width, Height, mFormat, pixels.Span, mMipmaps, mSmooth, Repeat), static (g, id) => g.DeleteTexture(id));
        ForgetPixels();
        return mCard.Id;
    }

    void Arrive()
    {
        if (mComing is not { } coming) return;
        mComing = null;
        try
        {
            mOwner = coming.GetAwaiter().GetResult();
            mPixels = mOwner.Memory;
        }
        catch (InvalidDataException e)
        {
            Log.Error($"{this} can't be read: {e.Message}");
        }
    }

    void ForgetPixels()
    {
        mPixels = null;
        mOwner?.Dispose();
        mOwner = null;
    }

    internal GpuTarget AsTarget(IGraphics graphics)
    {
        if (mCard != null) return mTarget;
        mTarget = graphics.CreateTarget(Width, Height, false, mFormat);
        mCard = CardObject.Of(graphics, mTarget);
        return mTarget;
    }

    /// <summary>Replaces a part, counted from the top left. A texture with mipmaps keeps its smaller copies as they are.</summary>
    public void Update(int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (mCard != null)
        {
            if (Display.Graphics is { } graphics) graphics.UpdateTexture(OnCard(graphics), x, y, width, height, mFormat, pixels);
            return;
        }
        Arrive();
        var size = TextureFile.PixelSize(mFormat);
        var all = (mPixels ??= new byte[Width * Height * size]).Span;
        for (var row = 0; row < height; row++) pixels.Slice(row * width * size, width * size).CopyTo(all[(((y + row) * Width + x) * size)..]);
    }

    /// <summary>All pixels as RGBA bytes, top row first; only for textures of that format.</summary>
    public byte[] Read()
    {
        if (mFormat != TextureFormat.Rgba8) throw new InvalidOperationException($"{this}: only textures of four bytes a pixel can be read");
        Arrive();
        if (mCard == null || Display.Graphics is not { } graphics) return mPixels?[..(Width * Height * 4)].ToArray() ?? new byte[Width * Height * 4];
        return graphics.ReadTexture(OnCard(graphics), Width, Height);
    }

    protected override void Release()
    {
        if (mCard is { } card) card.Free();
        mCard = null;
        mTarget = default;
        ForgetPixels();
        mComing?.ContinueWith(static t => t.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        mComing = null;
    }
}
