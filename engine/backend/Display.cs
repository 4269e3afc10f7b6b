using System.Numerics;

namespace Engine;

/// <summary>Puts the picture together: cameras by depth, each with its canvases, in a target of the window's size.</summary>
static class Display
{
    static GpuTarget sFrame, sAside;
    static bool sSkipped;
    /// <summary>On the commonest screens the window is a little more than half as high as the virtual one.</summary>
    const float cNearly = 1.1f;

    /// <summary>None without a window.</summary>
    public static IGraphics? Graphics { get; set; }
    public static IDevice? Device { get; set; }

    /// <summary>The place of the picture in the window, in pixels from its top left.</summary>
    public static Area Picture { get; private set; }

    /// <summary>How often the virtual screen could be halved and still be as large as the picture, or nearly so.</summary>
    public static int Halvings { get; private set; }

    /// <summary>Until the first pictures are seen. Glyphs, by far the largest sheet, come at half their size, which small texts hardly show.</summary>
    public static bool Hurries { get; set; }

    /// <summary>The largest 9:16 rectangle in a window of this size.</summary>
    public static Area Fit(int width, int height)
    {
        var unit = Math.Min(width / 9f, height / 16f);
        int w = Math.Max(9, (int)(unit * 9)), h = Math.Max(16, (int)(unit * 16));
        return new((width - w) / 2, (height - h) / 2, w, h);
    }

    /// <summary>A point of the virtual screen in such a window, from its top left.</summary>
    public static Vector2 ToPixel(Vector2 point, int width, int height)
    {
        var picture = Fit(width, height);
        point /= Host.Screen;
        return new(picture.X + point.X * picture.Width, picture.Y + (1 - point.Y) * picture.Height);
    }

    /// <summary>For a frame that nobody looks at; it can still be drawn until the next one begins.</summary>
    public static void Skip() => sSkipped = true;

    /// <summary>Before the next frame: what was to be drawn only in the last one is dropped.</summary>
    public static void Forget()
    {
        if (sSkipped) Engine.Draw.EndFrame();
        sSkipped = false;
    }

    public static void Draw()
    {
        sSkipped = false;
        if (Graphics is not { } graphics || Device is not { } device) return;
        CardObject.DeleteUnneeded();
        Resize(graphics, device.Width, device.Height);
        Begin(graphics, sFrame, new(0, 0, 0, 1));
        for (var i = 0; i < Camera.sLive.Count; i++)
        {
            var camera = Camera.sLive[i];
            try
            {
                Camera.RaiseBeforeDraw(camera);
                if (camera.Target is { } target && target) DrawAside(graphics, camera, target);
                else DrawOne(graphics, camera, sFrame);
            }
            catch (Exception e)
            {
                Loop.Report($"{camera} can't draw", e);
            }
        }
        Engine.Draw.EndFrame();
        graphics.SetTarget(sFrame);
        graphics.Viewport(0, 0, sFrame.Width, sFrame.Height);
        Canvas.DrawAll(graphics, sFrame, null);
        Begin(graphics, default, new(0, 0, 0, 1));
        Margin.Draw(graphics, sFrame, Picture, device.Width, device.Height);
        Blit.Draw(graphics, sFrame.Texture, (int)Picture.X, device.Height - (int)Picture.Top, sFrame.Width, sFrame.Height);
        graphics.Viewport(0, 0, device.Width, device.Height);
    }

    static void DrawOne(IGraphics graphics, Camera camera, in GpuTarget frame)
    {
        camera.Draw(graphics, frame);
        graphics.SetTarget(frame);
        graphics.Viewport(0, 0, frame.Width, frame.Height);
        Canvas.DrawAll(graphics, frame, camera);
    }

    /// <summary>Draws to a texture. Its rows run the other way, so the picture is made beside it and turned over.</summary>
    static void DrawAside(IGraphics graphics, Camera camera, Texture texture)
    {
        if ((sAside.Width, sAside.Height) != (texture.Width, texture.Height))
        {
            graphics.DeleteTarget(sAside);
            sAside = graphics.CreateTarget(texture.Width, texture.Height, true);
        }
        Begin(graphics, sAside, default);
        DrawOne(graphics, camera, sAside);
        var target = texture.AsTarget(graphics);
        if (texture.mCleared != Clock.Frame) Begin(graphics, target, default);
        else graphics.SetTarget(target);
        texture.mCleared = Clock.Frame;
        Blit.Draw(graphics, sAside.Texture, 0, 0, texture.Width, texture.Height, true, true);
    }

    static void Begin(IGraphics graphics, in GpuTarget target, Vector4 color)
    {
        graphics.SetTarget(target);
        if (target.Id != 0) graphics.Viewport(0, 0, target.Width, target.Height);
        graphics.Clear(color, true);
    }

    /// <summary>What is read before the window opens need not be larger than this one shows it.</summary>
    public static void Expect(int width, int height) => Halvings = HalvingsFor(Fit(width, height).Height);

    static int HalvingsFor(float height) => (int)MathF.Log2(Math.Max(1, Host.Screen.Y * cNearly / height));

    static void Resize(IGraphics graphics, int width, int height)
    {
        Picture = Fit(width, height);
        int w = (int)Picture.Width, h = (int)Picture.Height;
        if (w == sFrame.Width && h == sFrame.Height) return;
        Halvings = HalvingsFor(h);
        graphics.DeleteTarget(sFrame);
        sFrame = graphics.CreateTarget(w, h, true);
    }

    /// <summary>The last picture as RGBA, top row first.</summary>
    public static byte[] Read() => Graphics is { } graphics && sFrame.Id != 0 ? graphics.Read(sFrame) : [];

    public static void SavePicture(string file)
    {
        if (sSkipped) Draw();
        if (Read() is not { Length: > 0 } pixels) return;
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        Png.Write(file, sFrame.Width, sFrame.Height, pixels);
    }
}
