using System.Numerics;

namespace Engine;

/// <summary>What lies beside the picture in a window of another shape: the picture goes on there, mirrored, blurred and dark.</summary>
static class Margin
{
    const int cWidth = 36, cHeight = 64;

    const string cVertex = """
        #version 330
        layout(location=0) in vec2 corner;
        out vec2 uv;
        void main() { uv = corner; gl_Position = vec4(corner*2.0 - 1.0, 0.0, 1.0); }
        """;
    // Each pixel takes the middle of 8 x 8 places around it, so that small things don't flicker.
    const string cBlur = """
        #version 330
        in vec2 uv; out vec4 color; uniform sampler2D image; uniform vec4 reach;
        void main() {
            vec3 sum = vec3(0.0);
            for (int y = 0; y < 8; y++) for (int x = 0; x < 8; x++) sum += texture(image, uv + (vec2(x, y) - 3.5)/8.0*reach.xy).rgb;
            color = vec4(sum/64.0, 1.0);
        }
        """;
    const string cBeside = """
        #version 330
        in vec2 uv; out vec4 color; uniform sampler2D image; uniform vec4 place;
        void main() {
            vec2 at = (uv - place.xy)/place.zw;
            vec2 away = max(max(-at, at - 1.0), 0.0);
            at = 1.0 - abs(mod(at, 2.0) - 1.0);
            color = vec4(texture(image, at).rgb*0.5/(1.0 + 0.6*(away.x + away.y)), 1.0);
        }
        """;

    static IGraphics? sOwner;
    static int sBlur, sBeside;
    static GpuTarget sSmall, sSoft;

    /// <param name="picture">Where the frame comes, in pixels of the window; y counts from its top.</param>
    public static void Draw(IGraphics graphics, in GpuTarget frame, Area picture, int width, int height)
    {
        if (picture.Width >= width - 1 && picture.Height >= height - 1) return;
        if (!ReferenceEquals(sOwner, graphics))
        {
            sOwner = graphics;
            sBlur = graphics.CreateShader("margin blur", cVertex, cBlur);
            sBeside = graphics.CreateShader("margin", cVertex, cBeside);
            sSmall = graphics.CreateTarget(cWidth, cHeight, false);
            sSoft = graphics.CreateTarget(cWidth, cHeight, false);
        }
        Blur(graphics, frame.Texture, sSmall, 1);
        Blur(graphics, sSmall.Texture, sSoft, 14);
        graphics.SetTarget(default);
        Pass(graphics, sBeside, sSoft.Texture, width, height, "place",
            new(picture.X / width, 1 - picture.Top / height, picture.Width / width, picture.Height / height));
    }

    static void Blur(IGraphics graphics, int from, in GpuTarget to, float reach)
    {
        graphics.SetTarget(to);
        Pass(graphics, sBlur, from, cWidth, cHeight, "reach", new(reach / cWidth, reach / cHeight, 0, 0));
    }

    static void Pass(IGraphics graphics, int shader, int texture, int width, int height, string name, Vector4 value)
    {
        var quad = Blit.Quad(graphics);
        graphics.Viewport(0, 0, width, height);
        graphics.SetState(new());
        graphics.UseShader(shader);
        graphics.SetTexture(graphics.Uniform(shader, "image"), 0, texture);
        graphics.Set(graphics.Uniform(shader, name), value);
        graphics.Draw(quad, 0, 6);
    }
}
