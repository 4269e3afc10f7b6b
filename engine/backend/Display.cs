using System.Numerics;

namespace Engine;

/// <summary>Puts the picture together: cameras by depth, each with its canvases, in a target of the window's size.</summary>
static class Display
{
    static GpuTarget sFrame;

    /// <summary>None without a window.</summary>
    public static IGraphics? Graphics { get; set; }
    public static IDevice? Device { get; set; }

    /// <summary>The largest 9:16 rectangle in the window, in pixels from its top left.</summary>
    public static Area Picture { get; private set; }

    public static void Draw()
    {
        if (Graphics is not { } graphics || Device is not { } device) return;
        Resize(graphics, device.Width, device.Height);
        graphics.SetTarget(sFrame);
        graphics.Viewport(0, 0, sFrame.Width, sFrame.Height);
        graphics.Clear(new Vector4(0, 0, 0, 1), true);
        foreach (var camera in Node.FindAll<Camera>().Where(c => c.IsLive).OrderBy(c => c.Depth))
        {
            Camera.RaiseBeforeDraw(camera);
            camera.Draw(graphics, sFrame);
            graphics.SetTarget(sFrame);
            graphics.Viewport(0, 0, sFrame.Width, sFrame.Height);
            Canvas.DrawAll(graphics, sFrame, camera);
        }
        Canvas.DrawAll(graphics, sFrame, null);
        graphics.SetTarget(default);
        graphics.Viewport(0, 0, device.Width, device.Height);
        graphics.Clear(new Vector4(0, 0, 0, 1), true);
        Blit.Draw(graphics, sFrame.Texture, (int)Picture.X, device.Height - (int)Picture.Top, sFrame.Width, sFrame.Height);
        graphics.Viewport(0, 0, device.Width, device.Height);
    }

    static void Resize(IGraphics graphics, int width, int height)
    {
        var unit = Math.Min(width / 9f, height / 16f);
        int w = Math.Max(9, (int)(unit * 9)), h = Math.Max(16, (int)(unit * 16));
        Picture = new((width - w) / 2, (height - h) / 2, w, h);
        if (w == sFrame.Width && h == sFrame.Height) return;
        graphics.DeleteTarget(sFrame);
        sFrame = graphics.CreateTarget(w, h, true);
    }

    public static void SavePicture(string file)
    {
        if (Graphics is not { } graphics || sFrame.Id == 0) return;
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        Png.Write(file, sFrame.Width, sFrame.Height, graphics.Read(sFrame));
    }
}

/// <summary>Copies a whole texture to a rectangle of the present target.</summary>
static class Blit
{
    const string cVertex = """
        #version 330
        layout(location=0) in vec2 corner;
        out vec2 uv;
        void main() { uv = corner; gl_Position = vec4(corner*2.0 - 1.0, 0.0, 1.0); }
        """;
    const string cFragment = """
        #version 330
        in vec2 uv; out vec4 color; uniform sampler2D image;
        void main() { color = vec4(texture(image, uv).rgb, 1.0); }
        """;
    static int sShader, sPlace;
    static int sQuad;

    public static int Quad(IGraphics graphics)
    {
        if (sQuad != 0) return sQuad;
        ReadOnlySpan<float> corners = [0, 0, 1, 0, 1, 1, 0, 0, 1, 1, 0, 1];
        return sQuad = graphics.CreateMesh([new(0, 2, 0)], 8, System.Runtime.InteropServices.MemoryMarshal.AsBytes(corners), []);
    }

    public static void Draw(IGraphics graphics, int texture, int x, int y, int width, int height)
    {
        if (sShader == 0)
        {
            sShader = graphics.CreateShader("blit", cVertex, cFragment);
            sPlace = graphics.Uniform(sShader, "image");
        }
        graphics.Viewport(x, y, width, height);
        graphics.SetState(new());
        graphics.UseShader(sShader);
        graphics.SetTexture(sPlace, 0, texture);
        graphics.Draw(Quad(graphics), 0, 6);
    }
}
