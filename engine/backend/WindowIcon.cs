/*
 * Decodes each PNG of the icon file into a Raylib image and hands them all to the window at once.
 * They are collected in a list, so that those already made are freed even when a damaged entry
 * ends the loop.
 */
using System.Buffers.Binary;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>The icon of title bar and task bar, from a file with a PNG picture for each size.</summary>
static unsafe class WindowIcon
{
    const string cFile = "icon.ico";

    public static void Show()
    {
        // A dock shows the program's own.
        if (OperatingSystem.IsMacOS() || Assets.Bytes(cFile) is not { } file) return;
        List<Raylib_cs.Image> images = [];
        try
        {
            for (var i = 0; i < file[4]; i++)
            {
                // A header of 6 bytes, then 16 for each entry; the picture's length stands at byte
                // 8 of it, its offset at 12. For i = 1 this begins at byte 30.
                var entry = file.AsSpan(6 + 16 * i + 8);
                var picture = Png.Read(file.AsSpan(BinaryPrimitives.ReadInt32LittleEndian(entry[4..]), BinaryPrimitives.ReadInt32LittleEndian(entry)));
                Raylib_cs.Image image = new() { Width = picture.Width, Height = picture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
                // Taken from the library's allocator, because UnloadImage gives it back there.
                image.Data = Raylib.MemAlloc((uint)(image.Width * image.Height * 4));
                picture.Pixels.CopyTo(new Span<byte>(image.Data, image.Width * image.Height * 4));
                images.Add(image);
            }
            fixed (Raylib_cs.Image* all = images.ToArray()) Raylib.SetWindowIcons(all, images.Count);
        }
        catch (Exception e) when (e is InvalidDataException or ArgumentException or IndexOutOfRangeException)
        {
            Log.Warning($"{cFile} is no icon: {e.Message}");
        }
        foreach (var image in images) Raylib.UnloadImage(image);
    }
}
