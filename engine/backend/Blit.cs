using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Copies a whole texture to a rectangle of the present target.</summary>
static class Blit
{
    const string cVertex = """
        #version 330
        layout(location=0) in vec2 corner;
        uniform float turned;
        out vec2 uv;
        void main() { uv = vec2(corner.x, turned > 0.5 ? 1.0 - corner.y : corner.y); gl_Position = vec4(corner*2.0 - 1.0, 0.0, 1.0); }
        """;
    const string cFragment = """
        #version 330
        in vec2 uv; out vec4 color; uniform sampler2D image;
        void main() { color = texture(image, uv); }
        """;
    static IGraphics? sOwner;
    static int sShader, sImage, sTurned, sQuad;

    /// <summary>Two triangles over everything; their corners, 0 to 1, are at location 0.</summary>
    public static int Quad(IGraphics graphics)
    {
        Prepare(graphics);
        return sQuad;
    }

    /// <param name="turned">For textures, whose rows run from the top down.</param>
    /// <param name="over">Lets what is there show through, in place of overwriting it.</param>
    public static void Draw(IGraphics graphics, int texture, int x, int y, int width, int height, bool turned = false, bool over = false)
    {
        Prepare(graphics);
        graphics.Viewport(x, y, width, height);
        graphics.SetState(new(over ? Blend.Premultiplied : Blend.None));
        graphics.UseShader(sShader);
        graphics.SetTexture(sImage, 0, texture);
        graphics.Set(sTurned, turned ? 1f : 0);
        graphics.Draw(sQuad, 0, 6);
    }

    static void Prepare(IGraphics graphics)
    {
        if (ReferenceEquals(sOwner, graphics)) return;
        sOwner = graphics;
        sShader = graphics.CreateShader("blit", cVertex, cFragment);
        sImage = graphics.Uniform(sShader, "image");
        sTurned = graphics.Uniform(sShader, "turned");
        ReadOnlySpan<float> corners = [0, 0, 1, 1, 1, 0, 0, 0, 0, 1, 1, 1];
        sQuad = graphics.CreateMesh([new(0, 2, 0)], 8, MemoryMarshal.AsBytes(corners), []);
    }
}
