using System.Numerics;

namespace Engine;

/// <summary>Brings a camera's picture to where it is seen: enlarges it, smooths its edges and gives it some depth.</summary>
static class Finishing
{
    static readonly Material sMaterial = new("finish");

    /// <summary>On finer screens nobody sees more, and a small card would draw four times as much.</summary>
    const float cMostRows = 1620;

    /// <summary>The size of a camera's picture, seen from where it goes.</summary>
    public static float Scale(int rows) => Host.Quality switch
    {
        0 => 0.5f,
        1 => 1,
        _ => Display.Graphics is { Software: false } ? Math.Clamp(cMostRows / rows, 1, 1.5f) : 1,
    };

    /// <param name="with">In place of the usual way; its shader takes the same values.</param>
    /// <param name="main">Whether it is the picture of the world, and not of something before it.</param>
    /// <param name="turned">For textures, whose rows run from the top down.</param>
    public static void Draw(IGraphics graphics, in GpuTarget picture, Material? with, int x, int y, int width, int height, bool main, bool turned)
    {
        var material = with ? with : sMaterial;
        if (!material.Shader.Exists)
        {
            Blit.Draw(graphics, picture.Texture, x, y, width, height, turned);
            return;
        }
        graphics.Viewport(x, y, width, height);
        graphics.SetState(new(Blend.Premultiplied));
        ShaderProgram.Forget();
        var program = material.Shader.Program(graphics, false);
        program.Use(material);
        graphics.SetTexture(program.Place("image"), program.Textures, picture.Texture);
        graphics.Set(program.Place("pixel"), new Vector2(1f / picture.Width, 1f / picture.Height));
        graphics.Set(program.Place("depth"), main ? 1f : 0);
        graphics.Set(program.Place("turned"), turned ? 1f : 0);
        graphics.Draw(Blit.Quad(graphics), 0, 6);
    }
}
