/*
 * Turns the course of one touch into pointer events for the components of nodes. Press finds the
 * node to press and the node to drag, and both stay fixed while Move follows the touch; only the
 * entered node changes on the way. Press must therefore come first and Release last. Handlers
 * receive the same event object throughout, so its fields hold only for the moment of the call.
 */
using System.Numerics;

namespace Engine;

/// <summary>One touch from press to release, and who takes part in it.</summary>
sealed class Finger(Touch touch)
{
    enum Kind { Down, Up, Enter, Exit, Begin, Drag, End }

    readonly PointerEvent mEvent = new() { Id = touch.Id, Position = touch.Position, PressPosition = touch.Position };
    Node? mDragged, mEntered;

    public int Id => mEvent.Id;

    public void Press()
    {
        mEvent.Over = HitTest.At(mEvent.Position);
        // A node that takes only the release can be pressed too, if none from the hit node upwards
        // takes the press.
        mEvent.Pressed = Nearest(mEvent.Over, Kind.Down, Kind.Up);
        mDragged = Nearest(mEvent.Over, Kind.Drag, Kind.Drag);
        if (mDragged is { } list && list.Get<ScrollView>() is { } moving) moving.Halt();
        if (InputField.Focused is { } field && !ReferenceEquals(field.Node, mEvent.Pressed)) field.EndSoon(false);
        EnterOver();
        Send(mEvent.Pressed, Kind.Down);
    }

    public void Move(in Touch touch)
    {
        mEvent.Position = touch.Position;
        mEvent.Delta = touch.Delta;
        mEvent.Over = HitTest.At(touch.Position);
        EnterOver();
        if (touch.Delta == Vector2.Zero || !mDragged) return;
        if (!mEvent.Dragging)
        {
            // Measured from where the press began, not from the last move, so that slow drags
            // count as well.
            if (Vector2.Distance(touch.Position, mEvent.PressPosition) <= Pointer.DragThreshold) return;
            Send(mDragged, Kind.Begin);
            mEvent.Dragging = true;
            // A drag that belongs to another node, such as a list around a button, ends the
            // button's press early; Dragging is already true when its Up arrives.
            if (mEvent.Pressed != mDragged) EndPress();
        }
        Send(mDragged, Kind.Drag);
    }

    /// <summary>A lost touch leaves first, so that it clicks nothing.</summary>
    public void Release(bool lost)
    {
        mEvent.Delta = Vector2.Zero;
        if (lost) Enter(null);
        EndPress();
        if (mEvent.Dragging) Send(mDragged, Kind.End);
        mEvent.Dragging = false;
        Enter(null);
    }

    void EndPress()
    {
        // A drag may have ended the press before, and Up must not come twice.
        if (mEvent.Pressed is not { } pressed) return;
        Send(pressed, Kind.Up);
        mEvent.LastPressed = pressed;
        mEvent.Pressed = null;
    }

    void EnterOver() => Enter(Nearest(mEvent.Over, Kind.Enter, Kind.Exit));

    void Enter(Node? node)
    {
        if (ReferenceEquals(node, mEntered)) return;
        var left = mEntered;
        mEntered = node;
        Send(left, Kind.Exit);
        Send(node, Kind.Enter);
    }

    /// <summary>The nearest node that takes the first kind, else the nearest that takes the second.</summary>
    static Node? Nearest(Node? from, Kind first, Kind second)
    {
        for (var node = from; node; node = node.Parent)
            foreach (var c in node.mComponents)
                if (Takes(c, first)) return node;
        // The second search passes the same kind twice, which ends the recursion.
        return first == second ? null : Nearest(from, second, second);
    }

    static bool Takes(Component c, Kind kind) => c.IsLive && !c.mDoomed && kind switch
    {
        Kind.Down => c is IPointerDown,
        Kind.Up => c is IPointerUp,
        Kind.Enter => c is IPointerEnter,
        Kind.Exit => c is IPointerExit,
        Kind.Begin => c is IDragBegin,
        Kind.Drag => c is IDrag,
        _ => c is IDragEnd,
    };

    void Send(Node? node, Kind kind)
    {
        if (!node) return;
        // Handlers may change the components, so the count is read anew and each component is
        // checked just before its call.
        for (var i = 0; i < node.mComponents.Count; i++)
        {
            var c = node.mComponents[i];
            if (!Takes(c, kind)) continue;
            try
            {
                switch (kind)
                {
                    case Kind.Down: ((IPointerDown)c).PointerDown(mEvent); break;
                    case Kind.Up: ((IPointerUp)c).PointerUp(mEvent); break;
                    case Kind.Enter: ((IPointerEnter)c).PointerEnter(mEvent); break;
                    case Kind.Exit: ((IPointerExit)c).PointerExit(mEvent); break;
                    case Kind.Begin: ((IDragBegin)c).DragBegin(mEvent); break;
                    case Kind.Drag: ((IDrag)c).Drag(mEvent); break;
                    case Kind.End: ((IDragEnd)c).DragEnd(mEvent); break;
                }
            }
            catch (Exception e)
            {
                // One failing handler keeps neither the other components nor the rest of the
                // gesture from going on.
                Loop.Report(c.ToString(), e);
            }
        }
    }
}
