namespace Engine;

/// <summary>A picture on the graphics card; without one it only knows its size. It is uploaded when it is first drawn.</summary>
public class Texture : EngineObject
{
    readonly TextureFormat mFormat = TextureFormat.Rgba8;
    readonly bool mMipmaps, mSmooth = true, mRepeat;
    byte[]? mPixels;
    int mId;

    public Texture() { }

    /// <param name="pixels">Taken over, not copied.</param>
    public Texture(int width, int height, TextureFormat format, byte[] pixels, bool mipmaps = false, bool smooth = true, bool repeat = false)
    {
        (Width, Height, mFormat) = (width, height, format);
        (mPixels, mMipmaps, mSmooth, mRepeat) = (pixels, mipmaps, smooth, repeat);
    }

    public int Width { get; protected set; }
    public int Height { get; protected set; }

    /// <summary>The number that <see cref="IGraphics"/> knows it by; 0 for an empty one.</summary>
    internal int OnCard(IGraphics graphics)
    {
        if (mPixels == null) return mId;
        mId = graphics.CreateTexture(Width, Height, mFormat, mPixels, mMipmaps, mSmooth, mRepeat);
        mPixels = null;
        return mId;
    }
}
