/*
 * Draws the emblem in several sizes as PNG and joins them into one ICO file: a header, an entry
 * for each picture, then the pictures in the same order. Without the emblem's file there is no
 * job.
 */
namespace TeeSurge.Builder;

/// <summary>The emblem as the icon of window and program, in the sizes that systems ask for.</summary>
static class IconStep
{
    static readonly int[] sSizes = [16, 24, 32, 48, 64, 256];

    public static IEnumerable<BuildJob> Jobs(BuildFolders folders)
    {
        var emblem = Path.Combine(folders.Assets, "art/brand/emblem.svg");
        var palette = Path.Combine(folders.Assets, "art/palette.txt");
        return File.Exists(emblem) ? [new("icon", [emblem, palette], to => to.Write(Packs.Place("icon.ico"), Draw(new(emblem, "", new(palette)))))] : [];
    }

    static byte[] Draw(Picture emblem)
    {
        byte[][] pictures = [.. sSizes.Select(size => emblem.Draw(size, size).ToPng())];
        using MemoryStream file = new();
        using BinaryWriter to = new(file);
        to.Write([0, 0, 1, 0, (byte)sSizes.Length, 0]);
        // The pictures start behind the header and six entries of 16 bytes, at 102; each later one
        // starts where the one before it ends.
        var at = 6 + 16 * sSizes.Length;
        for (var i = 0; i < sSizes.Length; i++)
        {
            to.Write([(byte)sSizes[i], (byte)sSizes[i], 0, 0, 1, 0, 32, 0]); // 256 is written as 0
            to.Write(pictures[i].Length);
            to.Write(at);
            at += pictures[i].Length;
        }
        foreach (var picture in pictures) to.Write(picture);
        return file.ToArray();
    }
}
