using System.Numerics;

namespace Engine;

/// <summary>What an event handler learns about a press or drag. Points are those of the virtual screen.</summary>
public sealed class PointerEvent
{
    public int Id;
    public Vector2 Position, Delta, PressPosition;
    public bool Dragging;

    /// <summary>What lies under the finger, what took its press, and what had taken it until the press ended.</summary>
    public Node? Over, Pressed, LastPressed;
}

public interface IPointerDown { void PointerDown(PointerEvent e); }
public interface IPointerUp { void PointerUp(PointerEvent e); }
public interface IPointerEnter { void PointerEnter(PointerEvent e); }
public interface IPointerExit { void PointerExit(PointerEvent e); }
public interface IDragBegin { void DragBegin(PointerEvent e); }
public interface IDrag { void Drag(PointerEvent e); }
public interface IDragEnd { void DragEnd(PointerEvent e); }

/// <summary>Finds what is under each touch and hands out the events.</summary>
public static class Pointer
{
    static readonly List<Finger> sFingers = [];

    static Pointer() => Loop.Resetting += sFingers.Clear;

    /// <summary>Units that a touch may move before a drag begins; at 0 any movement begins one.</summary>
    public static int DragThreshold { get; set; } = 15;

    internal static void Dispatch()
    {
        if (InputField.Focused is { } field) Loop.Guard(field.Type);
        for (var i = sFingers.Count - 1; i >= 0; i--)
        {
            if (IsDown(sFingers[i].Id)) continue;
            var finger = sFingers[i];
            sFingers.RemoveAt(i);
            finger.Release(Input.Lost);
        }
        for (var i = 0; i < Input.Touches.Count; i++)
        {
            var touch = Input.Touches[i];
            if (Find(touch.Id) is { } finger) finger.Move(touch);
            else
            {
                finger = new(touch);
                sFingers.Add(finger);
                finger.Press();
            }
        }
        if (Input.Wheel != 0 && HitTest.At(Input.Mouse) is { } under && under.GetAbove<ScrollView>() is { } list) Loop.Guard(list.Roll, Input.Wheel);
    }

    static bool IsDown(int id)
    {
        for (var i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i].Id == id) return true;
        return false;
    }

    static Finger? Find(int id)
    {
        foreach (var finger in sFingers)
            if (finger.Id == id) return finger;
        return null;
    }
}
