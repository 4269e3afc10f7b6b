using System.Numerics;

namespace Engine;

/// <summary>The alpha of the node's graphic.</summary>
public sealed class TweenAlpha : Tween
{
    public float From { get; set; }
    public float To { get; set; } = 1;

    protected override void Show(float place)
    {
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

/// <summary>The colour of the node's graphic.</summary>
public sealed class TweenColor : Tween
{
    public Color From { get; set; } = Color.White;
    public Color To { get; set; } = Color.White;

    protected override void Show(float place)
    {
        if (Node.Get<Graphic>() is { } graphic) graphic.Color = Color.Lerp(From, To, place);
    }
}

/// <summary>The local position; on a canvas, that seen from the anchors.</summary>
public sealed class TweenPos : Tween
{
    public Vector3 From { get; set; }
    public Vector3 To { get; set; }

    protected override void Show(float place)
    {
        var at = Vector3.Lerp(From, To, place);
        if (Node.Rect is { } rect) rect.Position = new(at.X, at.Y);
        else Node.LocalPosition = at;
    }
}

/// <summary>The local angles in degrees.</summary>
public sealed class TweenRotation : Tween
{
    public Vector3 From { get; set; }
    public Vector3 To { get; set; }
    protected override void Show(float place) => Node.LocalAngles = Vector3.Lerp(From, To, place);
}

public sealed class TweenScale : Tween
{
    public Vector3 From { get; set; } = Vector3.One;
    public Vector3 To { get; set; } = Vector3.One;
    protected override void Show(float place) => Node.LocalScale = Vector3.Lerp(From, To, place);
}

/// <summary>The value of the node's slider.</summary>
public sealed class TweenSlider : Tween
{
    public float From { get; set; }
    public float To { get; set; } = 1;

    protected override void Show(float place)
    {
        if (Node.Get<Slider>() is { } slider) slider.Value = float.Lerp(From, To, place);
    }
}
