using SkiaSharp;

namespace TeeSurge.Builder;

/// <summary>Pictures that the game took of its own courses.</summary>
static class Photo
{
    const int cWidth = 600, cHeight = 498; // the window of a tour card
    const float cSky = .08f; // share of the height that is left out at the top

    public static Bitmap Read(string file)
    {
        using var photo = SKBitmap.Decode(file) ?? throw new SourceError(file, 1, "is no picture");
        var result = new Bitmap(photo.Width, photo.Height);
        using var pixels = photo.PeekPixels();
        unsafe
        {
            fixed (uint* to = result.Pixels)
                pixels.ReadPixels(new(photo.Width, photo.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)to, photo.Width * 4);
        }
        return result;
    }

    /// <summary>Cuts a view of a whole hole so that it fits a tour card.</summary>
    public static int Cut(string[] args)
    {
        using var view = SKBitmap.Decode(args[0]);
        using var card = new SKBitmap(cWidth, cHeight);
        using (var canvas = new SKCanvas(card))
        using (var image = SKImage.FromBitmap(view))
        {
            var from = SKRect.Create(0, view.Height * cSky, view.Width, view.Width * cHeight / (float)cWidth);
            canvas.DrawImage(image, from, SKRect.Create(cWidth, cHeight), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        using var data = card.Encode(SKEncodedImageFormat.Jpeg, 90);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(args[1]))!);
        File.WriteAllBytes(args[1], data.ToArray());
        return 0;
    }
}
