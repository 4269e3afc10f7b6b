using System.Numerics;

namespace Engine;

/// <summary>Moves a content behind a viewport: by hand, by momentum, by the wheel or by code.</summary>
public class ScrollView : Component, IDragBegin, IDrag, IDragEnd
{
    /// <summary>Momentum falls to 1/e in this part of a second; beyond an end the spring pulls with the second rate.</summary>
    const float cSlowing = 2, cSpring = 14;
    const float cNotice = 15, cNotch = 180, cRollRate = 16, cSlowest = 4, cNear = 0.25f, cRubber = 0.55f;

    public Rect? Viewport, Content;
    [Optional] public Slider? Bar;

    bool mInertia = true, mDragging, mMoving;
    Vector2 mGrip, mGripPosition, mRoll;
    Vector2 mShown, mShownSize, mShownView;

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Switching it off also ends the momentum that there is.</summary>
    public bool Inertia
    {
        get => mInertia;
        set
        {
            mInertia = value;
            if (!value) Velocity = Vector2.Zero;
        }
    }

    /// <summary>The content may be pulled beyond its ends and swings back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>Off: the content may lie anywhere, and somebody else brings it to rest.</summary>
    public bool Limited { get; set; } = true;

    /// <summary>Whoever moves the content himself takes the notches of the wheel, too.</summary>
    public Action<float>? Rolled { get; set; }

    /// <summary>Units a second.</summary>
    [State] public Vector2 Velocity { get; set; }

    /// <summary>How far it is scrolled, 0 to 1; Y is 1 at the top.</summary>
    [State]
    public Vector2 Normalized
    {
        get
        {
            if (!Content) return new(0, 1);
            Area view = ViewArea, all = ContentArea;
            return new(Part(all.X, all.Width, view.X, view.Width, 0), Part(all.Y, all.Height, view.Y, view.Height, 1));

            static float Part(float low, float size, float viewLow, float view, float ifAllFits) =>
                size - view > 0.01f ? (viewLow - low) / (size - view) : ifAllFits;
        }
        set
        {
            if (!Content) return;
            Area view = ViewArea, all = ContentArea;
            var hidden = Vector2.Max(Vector2.Zero, all.Size - view.Size);
            var low = new Vector2(view.X, view.Y) - value * hidden;
            var move = low - new Vector2(all.X, all.Y);
            Content.Position += new Vector2(hidden.X > 0 ? move.X : 0, hidden.Y > 0 ? move.Y : 0);
            Velocity = mRoll = Vector2.Zero;
        }
    }

    /// <summary>Raised once in each frame in which the content moved, whatever moved it, or changed its size.</summary>
    public WiredEvent<Vector2> Changed { get; set; } = new();

    /// <summary>In the coordinates in which the content lies.</summary>
    private protected Area ViewArea
    {
        get
        {
            var view = Viewport ? Viewport : Node.Rect;
            if (!view || !Content || Content.Node.Parent is not { } holder) return default;
            if (ReferenceEquals(holder, view.Node)) return view.Local;
            return Matrix4x4.Invert(holder.ToFrame, out var back) ? CanvasItems.Bounds(view.Local, view.Node.ToFrame * back) : view.Local;
        }
    }

    Area ContentArea
    {
        get
        {
            var area = Content!.Local;
            var scale = Content.Node.LocalScale;
            var place = Content.Place;
            return new(place.X + area.X * scale.X, place.Y + area.Y * scale.Y, area.Width * scale.X, area.Height * scale.Y);
        }
    }

    protected override void WhenCreated()
    {
        // A layout without these takes the nearest that fits, which may be this node itself or a part of the content.
        if (Content && ReferenceEquals(Content.Node, Node)) Content = null;
        if (!Bar) return;
        if (Content && IsBelow(Bar.Node, Content.Node)) Bar = null;
        else Bar.Changed.Add(FollowBar);
    }

    static bool IsBelow(Node node, Node above)
    {
        for (var up = node; up; up = up.Parent)
            if (ReferenceEquals(up, above)) return true;
        return false;
    }

    void FollowBar(float value)
    {
        var now = Normalized;
        if (MathF.Abs((Vertical ? now.Y : now.X) - value) > 0.0001f) Normalized = Vertical ? now with { Y = value } : now with { X = value };
    }

    protected override void WhenStarted()
    {
        Remember();
        ShowBar();
    }

    protected override void WhenDisabled()
    {
        mDragging = false;
        Velocity = mRoll = Vector2.Zero;
    }

    /// <summary>Stops at a touch.</summary>
    internal void Halt() => Velocity = mRoll = Vector2.Zero;

    private protected void GoOn() => mMoving = true;

    /// <summary>Scrolls by notches of the wheel.</summary>
    internal virtual void Roll(float notches)
    {
        if (Rolled is { } taken)
        {
            taken(notches);
            return;
        }
        Velocity = Vector2.Zero;
        mRoll += Vertical ? new Vector2(0, -notches * cNotch) : new(notches * cNotch, 0);
    }

    public virtual void DragBegin(PointerEvent e)
    {
        if (!Content || Content.Node.Parent is not { } holder || Canvas.ToLocal(holder, e.Position) is not { } point) return;
        Halt();
        mDragging = true;
        mGrip = point;
        mGripPosition = Content.Position;
    }

    public virtual void Drag(PointerEvent e)
    {
        if (!mDragging || !Content || Content.Node.Parent is not { } holder || Canvas.ToLocal(holder, e.Position) is not { } point) return;
        var to = mGripPosition + Allowed(point - mGrip);
        var beyond = Beyond(to - Content.Position);
        to += beyond;
        if (Elastic)
        {
            var view = ViewArea;
            to -= new Vector2(Rubber(beyond.X, view.Width), Rubber(beyond.Y, view.Height));
        }
        Content.Position = to;

        static float Rubber(float over, float room) =>
            room <= 0 ? 0 : (1 - 1 / (MathF.Abs(over) * cRubber / room + 1)) * room * MathF.Sign(over);
    }

    public virtual void DragEnd(PointerEvent e) => mDragging = false;

    private protected Vector2 Allowed(Vector2 move) => new(Horizontal ? move.X : 0, Vertical ? move.Y : 0);

    /// <summary>What is missing to show no gap beside the content, once it has moved.</summary>
    Vector2 Beyond(Vector2 move)
    {
        if (!Limited) return Vector2.Zero;
        Area view = ViewArea, all = ContentArea;
        var pivot = Content!.Pivot;
        return Allowed(new(
            Gap(all.X + move.X, all.Width, view.X, view.Width, pivot.X),
            Gap(all.Y + move.Y, all.Height, view.Y, view.Height, pivot.Y)));

        static float Gap(float low, float size, float viewLow, float view, float pivot)
        {
            var spare = view - size;
            if (spare > 0) (low, size) = (low - spare * pivot, view);
            var gap = viewLow + view - low - size;
            if (gap > 0.001f) return gap;
            return MathF.Min(0, viewLow - low) is var below && below < -0.001f ? below : 0;
        }
    }

    protected override void AfterFrame()
    {
        if (!Content) return;
        if (!mDragging && !mMoving && Velocity == Vector2.Zero && mRoll == Vector2.Zero && !HasChanged) return;
        var passed = MathF.Min(Clock.RealDelta, 0.1f);
        if (mDragging) Notice(passed);
        else mMoving = Coast(passed);
        if (!HasChanged) return;
        Remember();
        ShowBar();
        Changed.Raise(Normalized);
        mMoving = true; // the listeners may have left it beyond an end
    }

    bool HasChanged => Content!.Position != mShown || Content.Whole != mShownSize || (Viewport ? Viewport.Whole : default) != mShownView;

    void Remember()
    {
        if (!Content) return;
        (mShown, mShownSize, mShownView) = (Content.Position, Content.Whole, Viewport ? Viewport.Whole : default);
    }

    /// <summary>Takes the finger's speed, so that the content keeps it when it is let go.</summary>
    void Notice(float passed)
    {
        if (passed <= 0) return;
        var speed = (Content!.Position - mShown) / passed;
        Velocity = Inertia ? Vector2.Lerp(Velocity, speed, 1 - MathF.Exp(-cNotice * passed)) : Vector2.Zero;
    }

    /// <summary>Moves by itself; gives whether it goes on in the next frame.</summary>
    private protected virtual bool Coast(float passed)
    {
        var move = Vector2.Zero;
        if (mRoll != Vector2.Zero)
        {
            move = mRoll.LengthSquared() < 1 ? mRoll : mRoll * (1 - MathF.Exp(-cRollRate * passed));
            mRoll -= move;
            var over = Beyond(move);
            if (over != Vector2.Zero) mRoll = Vector2.Zero;
            Content!.Position += move + over;
            return mRoll != Vector2.Zero;
        }
        var beyond = Beyond(Vector2.Zero);
        var velocity = Allowed(Velocity);
        move.X = Axis(beyond.X, ref velocity.X, passed);
        move.Y = Axis(beyond.Y, ref velocity.Y, passed);
        if (!Elastic)
        {
            var over = Beyond(move);
            if (over.X != 0) velocity.X = 0;
            if (over.Y != 0) velocity.Y = 0;
            move += over;
        }
        Velocity = velocity;
        if (move != Vector2.Zero) Content!.Position += move;
        return move != Vector2.Zero || velocity != Vector2.Zero;
    }

    /// <summary>Exact for any length of frame: a slowing movement within the ends, a damped spring beyond them.</summary>
    float Axis(float beyond, ref float velocity, float passed)
    {
        if (beyond != 0)
        {
            if (!Elastic || MathF.Abs(beyond) < cNear && MathF.Abs(velocity) < cSlowest)
            {
                velocity = 0;
                return beyond;
            }
            var pull = velocity - cSpring * beyond;
            var left = MathF.Exp(-cSpring * passed);
            var to = (-beyond + pull * passed) * left;
            velocity = (velocity - cSpring * pull * passed) * left;
            return to + beyond;
        }
        if (!Inertia || MathF.Abs(velocity) < cSlowest)
        {
            velocity = 0;
            return 0;
        }
        var before = velocity;
        velocity *= MathF.Exp(-cSlowing * passed);
        return (before - velocity) / cSlowing;
    }

    void ShowBar()
    {
        if (!Bar || !Content) return;
        Vector2 view = ViewArea.Size, all = ContentArea.Size;
        var share = Vertical ? view.Y / MathF.Max(1, all.Y) : view.X / MathF.Max(1, all.X);
        Bar.Share = Math.Clamp(share, 0.08f, 1);
        Bar.Value = Vertical ? Normalized.Y : Normalized.X;
    }
}
