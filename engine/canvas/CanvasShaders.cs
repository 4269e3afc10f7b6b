namespace Engine;

/// <summary>Draws a part of a mesh of <see cref="CanvasVertex"/>, with a material or as it is.</summary>
static class CanvasShaders
{
    /// <summary>What canvas.glsl declares for itself; a material can't set it.</summary>
    public static readonly string[] Names = ["canvasView", "canvasGlyphs", "canvasField", "canvasMask", "canvasMaskPlace", "canvasMaskGain"];

    const int cGlyphSlot = 6, cMaskSlot = 7; // behind those of any material
    static readonly Material sAll = new("canvas"), sPictures = new("canvas_pictures"), sGlyphs = new("canvas_glyphs");

    static int sStamp;

    /// <summary>Something else may have used the graphics card since the last time.</summary>
    public static void Begin()
    {
        sStamp++;
        ShaderProgram.Forget();
    }

    public static void Draw(IGraphics graphics, in CanvasFrame frame, int mesh, int first, int count, Texture? picture, Texture? glyphs, Material? material, in MaskPicture mask)
    {
        var used = material ?? (mask.Texture != 0 || picture && glyphs ? sAll : glyphs ? sGlyphs : sPictures);
        var program = used.Shader.Program(graphics, false);
        graphics.SetState(used.Shader.State);
        program.Use(used, null, picture);
        var places = program.CanvasPlaces;
        if (program.CanvasStamp == sStamp && program.CanvasFrame == frame && ReferenceEquals(program.CanvasGlyphs, glyphs) && mask == default)
        {
            graphics.Draw(mesh, first, count);
            return;
        }
        (program.CanvasStamp, program.CanvasFrame, program.CanvasGlyphs) = (mask == default ? sStamp : 0, frame, glyphs);
        if (places[0] >= 0) graphics.Set(places[0], frame.View);
        if (places[1] >= 0 && glyphs is { } page) graphics.SetTexture(places[1], cGlyphSlot, page.OnCard(graphics));
        if (places[2] >= 0) graphics.Set(places[2], Font.Field);
        if (places[3] >= 0 && mask.Texture != 0) graphics.SetTexture(places[3], cMaskSlot, mask.Texture);
        if (places[4] >= 0 && mask.Texture != 0) graphics.Set(places[4], frame.Onto(mask.Area));
        if (places[5] >= 0) graphics.Set(places[5], mask.Gain);
        graphics.Draw(mesh, first, count);
    }
}
