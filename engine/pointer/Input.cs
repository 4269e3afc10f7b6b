using System.Numerics;

namespace Engine;

/// <summary>A finger, or the left mouse button, on the virtual screen.</summary>
public record struct Touch(int Id, Vector2 Position, Vector2 Delta);

/// <summary>Keys and touches as they stand in this frame.</summary>
public static class Input
{
    static readonly List<Touch> sTouches = [];

    public static IReadOnlyList<Touch> Touches => sTouches;
    public static bool Down(Key k) => false;
    public static bool Held(Key k) => false;
    public static bool Up(Key k) => false;

    /// <summary>Takes over what the device reports, once a frame.</summary>
    internal static void Take() { }
}
