using System.Numerics;

namespace Engine;

public enum Side { Left, Right, Bottom, Top }

/// <summary>A value on a line. "Fill" reaches up to it and "Handle" stands at it; both lie in parents as long as the line.</summary>
public class Slider : Control, IPointerDown, IDragBegin, IDrag, IDragEnd
{
    float mMin, mMax = 1, mValue, mShare;
    Side mFrom;

    [Optional] public Node? Fill, Handle;

    public float Min { get => mMin; set => SetRange(value, mMax); }
    public float Max { get => mMax; set => SetRange(mMin, value); }

    /// <summary>The side on which the lowest value lies.</summary>
    public Side From
    {
        get => mFrom;
        set
        {
            mFrom = value;
            Show();
        }
    }

    public float Value
    {
        get => mValue;
        set
        {
            if (float.IsNaN(value)) return;
            // Until it is built, the range may still come after the value.
            if (!IsSilent) value = Limit(value);
            if (mValue == value) return;
            mValue = value;
            Show();
            if (!IsSilent) Changed.Raise(value);
        }
    }

    public WiredEvent<float> Changed { get; set; } = new();

    /// <summary>The part of the line that the handle covers, for scroll bars; 0 leaves the handle its own size.</summary>
    internal float Share
    {
        get => mShare;
        set
        {
            if (mShare == value) return;
            mShare = value;
            Show();
        }
    }

    protected override void WhenCreated()
    {
        mValue = Limit(mValue);
        Show();
    }

    void SetRange(float min, float max)
    {
        (mMin, mMax) = (min, max);
        if (!IsSilent) Value = mValue;
        Show();
    }

    float Limit(float value) => mMax > mMin ? Math.Clamp(value, mMin, mMax) : mMin;
    bool IsUpright => mFrom is Side.Bottom or Side.Top;
    bool IsReversed => mFrom is Side.Right or Side.Top;

    void Show()
    {
        var at = mMax > mMin ? (Limit(mValue) - mMin) / (mMax - mMin) : 0;
        if (Fill) Span(Fill, 0, at);
        if (!Handle) return;
        var start = at * (1 - mShare);
        Span(Handle, start, start + mShare);
    }

    /// <summary>Puts the anchors of a node to a part of the line, counted from the lowest value.</summary>
    void Span(Node node, float from, float to)
    {
        if (node.Rect is not { } rect) return;
        if (IsReversed) (from, to) = (1 - to, 1 - from);
        Vector2 low = rect.AnchorMin, high = rect.AnchorMax;
        if (IsUpright) (low.Y, high.Y) = (from, to);
        else (low.X, high.X) = (from, to);
        (rect.AnchorMin, rect.AnchorMax) = (low, high);
    }

    public void PointerDown(PointerEvent e) => Follow(e);
    public void DragBegin(PointerEvent e) { }
    public void Drag(PointerEvent e) => Follow(e);
    public void DragEnd(PointerEvent e) { }

    void Follow(PointerEvent e)
    {
        if (!Usable) return;
        var line = Handle && Handle.Parent is { Rect: not null } track ? track : Node;
        if (line.Rect is not { } rect || Canvas.ToLocal(line, e.Position) is not { } point) return;
        var area = rect.Local;
        var at = IsUpright ? (point.Y - area.Y) / MathF.Max(1, area.Height) : (point.X - area.X) / MathF.Max(1, area.Width);
        if (IsReversed) at = 1 - at;
        if (mShare is > 0 and < 1) at = (at - mShare / 2) / (1 - mShare);
        Value = mMin + Math.Clamp(at, 0, 1) * (mMax - mMin);
    }
}
