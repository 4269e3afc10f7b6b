/*
 * Copies the alpha bytes of a sprite's part of its texture when it is made and answers later
 * lookups from that copy. Without a texture, or when reading it throws InvalidOperationException,
 * the array stays null and At gives 1 everywhere.
 */
namespace TeeSurge;

/// <summary>How opaque a sprite's picture is at each point, read from its texture once.</summary>
sealed class SpriteAlpha
{
    readonly byte[]? mAlpha;
    readonly int mWidth, mHeight;

    public SpriteAlpha(Sprite sprite)
    {
        Of = sprite;
        if (sprite.Texture is not { } texture) return;
        try
        {
            var pixels = texture.Read();
            // Uv holds shares of the texture: an X of 0.25 in a texture 256 wide begins at column
            // 64.
            int left = (int)MathF.Round(sprite.Uv.X * texture.Width), top = (int)MathF.Round(sprite.Uv.Y * texture.Height);
            mWidth = Math.Clamp((int)MathF.Round(sprite.Uv.Width * texture.Width), 1, texture.Width - left);
            mHeight = Math.Clamp((int)MathF.Round(sprite.Uv.Height * texture.Height), 1, texture.Height - top);
            mAlpha = new byte[mWidth * mHeight];
            // The row is i / mWidth and the column i % mWidth; a pixel takes four bytes, with
            // alpha as the last.
            for (var i = 0; i < mAlpha.Length; i++) mAlpha[i] = pixels[((top + i / mWidth) * texture.Width + left + i % mWidth) * 4 + 3];
        }
        catch (InvalidOperationException e)
        {
            Log.Error($"Using alphaHitTestMinimumThreshold greater than 0 on ADVImage whose sprite texture cannot be read. {e.Message} Also make sure to disable sprite packing for this sprite.");
        }
    }

    public Sprite Of { get; }

    /// <summary>Between the four nearest pixels, at shares of the picture from its lower left. What can't be read counts as opaque.</summary>
    public float At(Vector2 place)
    {
        if (mAlpha == null) return 1;
        // Pixel centres lie at halves: with a width of 4, a place of 0.5 gives 1.5, midway between
        // columns 1 and 2.
        var x = Math.Clamp(place.X, 0, 1) * mWidth - 0.5f;
        // Rows count from the top but place.Y from the bottom, hence the flip.
        var y = (1 - Math.Clamp(place.Y, 0, 1)) * mHeight - 0.5f;
        int left = (int)MathF.Floor(x), top = (int)MathF.Floor(y);
        return float.Lerp(float.Lerp(Pixel(left, top), Pixel(left + 1, top), x - left), float.Lerp(Pixel(left, top + 1), Pixel(left + 1, top + 1), x - left), y - top) / 255;
        // At the rim left or top can be -1, or the neighbour one too far; clamping repeats the
        // edge pixel.
        float Pixel(int column, int row) => mAlpha[Math.Clamp(row, 0, mHeight - 1) * mWidth + Math.Clamp(column, 0, mWidth - 1)];
    }
}
