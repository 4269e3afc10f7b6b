using System.Numerics;

namespace Engine;

/// <summary>What an event handler learns about a press or drag. Points are those of the virtual screen.</summary>
public sealed class PointerEvent
{
    public int Id;
    public Vector2 Position, Delta, PressPosition;
    public bool Dragging;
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
    /// <summary>Units that a touch may move before a drag begins.</summary>
    public static int DragThreshold { get; set; } = 10;

    internal static void Dispatch() { }
}
