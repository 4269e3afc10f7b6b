using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>A finger, or the left mouse button, on the virtual screen.</summary>
public record struct Touch(int Id, Vector2 Position, Vector2 Delta);

/// <summary>Keys and touches as they stand in this frame. While somebody types into a field, the keys belong to it alone.</summary>
public static class Input
{
    const float cFirstRepeat = 0.4f, cNextRepeat = 0.035f;

    static readonly Key[] sAll = [.. Enum.GetValues<Key>().Where(k => k != Key.None)];
    static readonly bool[] sHeld = new bool[(int)sAll[^1] + 1], sBefore = new bool[sHeld.Length];
    static readonly List<Touch> sTouches = [], sLast = [];
    static readonly StringBuilder sTyped = new();
    static Key sRepeating;
    static double sRepeatAt;
    static bool sFocused = true, sTyping;

    static Input() => Loop.Resetting += Clear;

    public static IReadOnlyList<Touch> Touches => sTouches;

    /// <summary>Went down in this frame.</summary>
    public static bool Down(Key k) => !sTyping && sHeld[(int)k] && !sBefore[(int)k];
    public static bool Held(Key k) => !sTyping && sHeld[(int)k];
    public static bool Up(Key k) => !sTyping && UpInField(k);

    /// <summary>Notches of the mouse wheel that no gesture took; upwards is positive.</summary>
    internal static float Wheel { get; private set; }
    internal static Vector2 Mouse { get; private set; }

    /// <summary>The touches ended because the window lost its focus.</summary>
    internal static bool Lost { get; private set; }

    internal static StringBuilder Typed => sTyped;
    internal static bool HeldInField(Key k) => sHeld[(int)k];
    public static bool UpInField(Key k) => !sHeld[(int)k] && sBefore[(int)k];

    /// <summary>Whether a field should act on a key: when it goes down, and again and again while it is held.</summary>
    internal static bool Strikes(Key k) => sHeld[(int)k] && (!sBefore[(int)k] || sRepeating == k && sRepeatAt == Clock.RealNow);

    /// <summary>The same for the key that writes a letter.</summary>
    internal static bool StrikesLetter(Key letter) => Strikes(Display.Device?.KeyOf(letter) ?? letter);

    /// <summary>Takes over what the device reports, once a frame.</summary>
    internal static void Take()
    {
        sTyping = InputField.Focused;
        sHeld.CopyTo(sBefore, 0);
        sLast.Clear();
        sLast.AddRange(sTouches);
        sTouches.Clear();
        sTyped.Clear();
        Wheel = 0;
        Lost = false;
        if (Display.Device is not { } device) return;
        if (device.Focused != sFocused)
        {
            sFocused = device.Focused;
            Lost = !sFocused;
            Loop.Tell(Hook.Focused, sFocused);
        }
        if (!sFocused)
        {
            Array.Clear(sHeld);
            MouseGestures.Clear();
            return;
        }
        TakeKeys(device);
        TakeTouches(device);
    }

    static void TakeKeys(IDevice device)
    {
        foreach (var key in sAll)
        {
            var held = sHeld[(int)key] = device.Key(key);
            if (!held || sBefore[(int)key]) continue;
            sRepeating = key;
            sRepeatAt = Clock.RealNow + cFirstRepeat;
        }
        // The time of the repetition is also its mark for this frame.
        if (sRepeating != Key.None && Clock.RealNow >= sRepeatAt + cNextRepeat) sRepeatAt = Clock.RealNow;
        for (var c = device.NextCharacter(); c != 0; c = device.NextCharacter())
            if (Rune.TryCreate(c, out var rune) && !Rune.IsControl(rune)) sTyped.Append(rune.ToString());
    }

    static void TakeTouches(IDevice device)
    {
        var picture = Display.Fit(device.Width, device.Height);
        Mouse = Point(device.Mouse);
        for (var i = 0; i < device.TouchCount; i++)
        {
            var (id, position) = device.Touch(i);
            AddTouch(id, Point(position));
        }
        if (sTouches.Count == 0 && device.Button(0)) AddTouch(0, Mouse);
        Wheel = MouseGestures.Take(Mouse, device.Wheel, device.Button(1));

        Vector2 Point(Vector2 pixel) =>
            new Vector2((pixel.X - picture.X) / picture.Width, 1 - (pixel.Y - picture.Y) / picture.Height) * Host.Screen;
    }

    internal static void AddTouch(int id, Vector2 position)
    {
        var delta = Vector2.Zero;
        foreach (var last in sLast)
            if (last.Id == id) delta = position - last.Position;
        sTouches.Add(new(id, position, delta));
    }

    static void Clear()
    {
        sTouches.Clear();
        Array.Clear(sHeld);
        Array.Clear(sBefore);
        MouseGestures.Clear();
        sFocused = true;
        sTyping = false;
    }
}
