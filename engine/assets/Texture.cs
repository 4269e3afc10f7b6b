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
    Task<CardPixels>? mComing;
    CardObject? mCard;
    /// <summary>So many of the largest copies are not there.</summary>
    int mLeftOut;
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
    internal Texture(int width, int height, TextureFormat format, Task<CardPixels> coming, bool mipmaps) : this(width, height, format) =>
        (mComing, mMipmaps) = (coming, mipmaps);

    public int Width { get; protected set; }
    public int Height { get; protected set; }

    /// <summary>Whether it goes on beyond its edges; to be set before it is first drawn.</summary>
    public bool Repeat { get; set; }

    /// <summary>How many levels earlier its smaller copies are drawn; below 0 later, which is sharper and flickers.</summary>
    public float MipBias
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (mCard is { } card && Display.Graphics is { } graphics) graphics.SetMipBias(card.Id, value);
        }
    }

    /// <summary>Drawn on canvases alone: in a small window the card gets smaller copies only, until the window grows.</summary>
    internal bool FitsWindow { get; init; }

    /// <summary>A page of glyphs.</summary>
    internal bool HasGlyphs { get; init; }

    int Halvings => Display.Halvings + (HasGlyphs && Display.Hurries ? 1 : 0);

    /// <summary>Where its pixels can be read once more.</summary>
    internal string? File { get; init; }

    /// <summary>None any more once it is on the card.</summary>
    internal ReadOnlySpan<byte> Pixels => mPixels is { } pixels ? pixels.Span : default;

    /// <summary>When a camera last cleared it, to draw to it.</summary>
    internal long mCleared = -1;

    /// <summary>The number that <see cref="IGraphics"/> knows it by; 0 for an empty one.</summary>
    internal int OnCard(IGraphics graphics)
    {
        if (mCard != null && mLeftOut > Halvings) Grow();
        if (mCard != null) return mTarget.Id != 0 ? mTarget.Texture : mCard.Id;
        Arrive();
        if (mPixels is not { } pixels) return Width == 0 ? 0 : AsTarget(graphics).Texture;
        // What was read before the window opened has more than it needs.
        var there = mLeftOut;
        if (FitsWindow && mOwner != null && Mipmaps.Can(mFormat)) mLeftOut = Math.Max(there, Halvings);
        var (at, width, height) = Mipmaps.Find(mLeftOut, Width, Height, mFormat);
        at -= Mipmaps.Find(there, Width, Height, mFormat).At;
        mCard = new(graphics, graphics.CreateTexture(width, height, mFormat, pixels.Span[at..], mMipmaps, mSmooth, Repeat), static (g, id) => g.DeleteTexture(id));
        ForgetPixels();
        if (MipBias != 0) graphics.SetMipBias(mCard.Id, MipBias);
        return mCard.Id;
    }

    /// <summary>The window has grown. The small copies are drawn until the large ones are read.</summary>
    void Grow()
    {
        var wanted = Halvings;
        if (mComing == null && Assets.Open(File!) is { } file) mComing = AssetReaders.ReadPixels(file, wanted);
        if (mComing is { IsCompleted: false }) return;
        mLeftOut = 0;
        if (mComing == null) return; // its pack is gone
        mCard!.Free();
        mCard = null;
    }

    void Arrive()
    {
        if (mComing is not { } coming) return;
        mComing = null;
        try
        {
            (mOwner, mLeftOut) = coming.GetAwaiter().GetResult();
            mPixels = mOwner.Memory;
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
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

    /// <summary>Replaces a part, counted from the top left; not of a sheet. A texture with mipmaps keeps its smaller copies as they are.</summary>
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
        if (FitsWindow && File != null && Assets.Bytes(File) is { } bytes) return TextureFile.Read(bytes).Pixels;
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
        mComing?.ContinueWith(static t => t.Result.Memory.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        mComing = null;
    }
}
