using System.Numerics;

namespace Engine;

/// <summary>Shows where the next letter goes, and what is selected.</summary>
sealed class Caret : Graphic
{
    const double cBlink = 0.5;
    /// <summary>Half of its height, as a part of the text size.</summary>
    const float cHalf = 0.6f;
    public const float Width = 4;
    double mSince;
    bool mShown;

    internal InputField? Field;

    public override bool HitTarget => false;

    /// <summary>Just moved, it stands still for a moment.</summary>
    public void Restart()
    {
        mSince = Clock.RealNow;
        mShown = true;
        MarkChanged();
    }

    public void Blink()
    {
        var shown = (Clock.RealNow - mSince) % (2 * cBlink) < cBlink;
        if (shown == mShown) return;
        mShown = shown;
        MarkChanged();
    }

    /// <summary>Its lower end, on the virtual screen.</summary>
    public Vector2 Foot => Field is { Text: { } text } && Node.Rect is { } rect && text.CharacterX is var places
        ? Canvas.ToScreen(Node, new(places[Math.Min(Field.CaretPlace, places.Length - 1)], rect.Local.Center.Y - text.UsedSize * cHalf)) : default;

    protected override void Fill(CanvasMesh mesh)
    {
        if (!Field || InputField.Focused != Field || Field.Text is not { } text || Node.Rect is not { } rect) return;
        var places = text.CharacterX;
        var middle = rect.Local.Center.Y;
        var half = text.UsedSize * cHalf;
        float caret = places[Math.Min(Field.CaretPlace, places.Length - 1)], anchor = places[Math.Min(Field.AnchorPlace, places.Length - 1)];
        var color = text.Ink;
        if (caret != anchor) Bar(MathF.Min(caret, anchor), MathF.Abs(caret - anchor), color with { A = 0.3f });
        if (mShown) Bar(caret - Width / 2, Width, color);

        void Bar(float x, float width, Color tint) => ImageShape.Quad(mesh, new(x, middle - half, width, half * 2), null, tint);
    }
}
