/*
 * Tweens that turn the eased place from the base class into an alpha or a scale. Lerp doesn't
 * clamp, so a curve that overshoots goes past the ends: from 1 to 3, a place of 1.25 gives 3.5.
 */
using System.Numerics;

namespace Engine;

/// <summary>The alpha of the node's graphic.</summary>
public sealed class TweenAlpha : Tween
{
    public float From { get; set; }
    public float To { get; set; } = 1;

    protected override void Show(float place)
    {
        // Reads the colour anew each time, so changes to its other numbers survive the tween.
        if (Node.Get<Graphic>() is { } graphic) graphic.Color = graphic.Color.WithAlpha(float.Lerp(From, To, place));
    }
}

/// <summary>The alpha of the node's panel group.</summary>
public sealed class TweenCGAlpha : Tween
{
    public float From { get; set; }
    public float To { get; set; } = 1;

    protected override void Show(float place)
    {
        if (Node.Get<PanelGroup>() is { } group) group.Alpha = float.Lerp(From, To, place);
    }
}

public sealed class TweenScale : Tween
{
    public Vector3 From { get; set; } = Vector3.One;
    public Vector3 To { get; set; } = Vector3.One;
    protected override void Show(float place) => Node.LocalScale = Vector3.Lerp(From, To, place);
}
