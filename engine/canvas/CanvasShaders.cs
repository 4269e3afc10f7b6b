using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>Draws a part of a mesh of <see cref="CanvasVertex"/>.</summary>
static class CanvasShaders
{
    static IGraphics? sGraphics;
    static int sShader, sWhite, sView, sPicture, sGlyphs, sField, sMask, sMaskPlace, sMaskGain;

    public static void Draw(IGraphics graphics, in CanvasFrame frame, int mesh, int first, int count, Texture? picture, Texture? glyphs, Material? material, in MaskPicture mask)
    {
        if (!ReferenceEquals(graphics, sGraphics)) Prepare(graphics);
        graphics.SetState(new(Blend.Alpha));
        graphics.UseShader(sShader);
        graphics.Set(sView, frame.View);
        graphics.SetTexture(sPicture, 0, picture ? picture.OnCard(graphics) : sWhite);
        graphics.SetTexture(sGlyphs, 1, glyphs ? glyphs.OnCard(graphics) : sWhite);
        graphics.Set(sField, Font.Field);
        graphics.SetTexture(sMask, 2, mask.Texture != 0 ? mask.Texture : sWhite);
        graphics.Set(sMaskPlace, frame.Onto(mask.Area.Width > 0 ? mask.Area : new(0, 0, 1, 1)));
        graphics.Set(sMaskGain, mask.Gain);
        graphics.Draw(mesh, first, count);
    }

    static void Prepare(IGraphics graphics)
    {
        sGraphics = graphics;
        StringBuilder[] parts = [new(), new(), new()];
        var part = 0;
        foreach (var line in Encoding.UTF8.GetString(Assets.Bytes("shaders/canvas.glsl") ?? []).Split('\n'))
        {
            if (line.StartsWith("#vertex")) part = 1;
            else if (line.StartsWith("#fragment")) part = 2;
            else if (!line.StartsWith("#state")) parts[part].Append(line).Append('\n');
        }
        sShader = graphics.CreateShader("canvas", $"#version 330\n{parts[0]}{parts[1]}", $"#version 330\n{parts[0]}{parts[2]}");
        sWhite = graphics.CreateTexture(1, 1, TextureFormat.Rgba8, [255, 255, 255, 255]);
        sView = graphics.Uniform(sShader, "_CanvasView");
        sPicture = graphics.Uniform(sShader, "_MainTex");
        sGlyphs = graphics.Uniform(sShader, "_CanvasGlyphs");
        sField = graphics.Uniform(sShader, "_CanvasField");
        sMask = graphics.Uniform(sShader, "_CanvasMask");
        sMaskPlace = graphics.Uniform(sShader, "_CanvasMaskPlace");
        sMaskGain = graphics.Uniform(sShader, "_CanvasMaskGain");
    }
}
