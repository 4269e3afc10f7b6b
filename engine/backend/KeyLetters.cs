using System.Runtime.InteropServices;

namespace Engine.Backend;

/// <summary>Which key writes a letter. Keys are known by their place on a US keyboard; others have some letters elsewhere.</summary>
static partial class KeyLetters
{
    // Numbers of the places, the same for all systems that are asked.
    static readonly (int First, Key[] Keys)[] sRows =
    [
        (0x10, [Key.Q, Key.W, Key.E, Key.R, Key.T, Key.Y, Key.U, Key.I, Key.O, Key.P]),
        (0x1E, [Key.A, Key.S, Key.D, Key.F, Key.G, Key.H, Key.J, Key.K, Key.L, Key.Semicolon, Key.Quote]),
        (0x2C, [Key.Z, Key.X, Key.C, Key.V, Key.B, Key.N, Key.M, Key.Comma, Key.Point, Key.Slash]),
    ];

    /// <summary>The letter's own place where the keyboard writes other scripts.</summary>
    public static Key Find(Key letter)
    {
        try
        {
            var display = XDisplay.OfWindow();
            if (display == 0 && !OperatingSystem.IsWindows()) return letter;
            return Find(letter, place => char.ToUpperInvariant((char)(display != 0 ? (uint)GetSymbol(display, (byte)(place + 8), 0, 0) : GetLetter((uint)place, 1))));
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            return letter;
        }
    }

    internal static Key Find(Key letter, Func<int, char> writes)
    {
        foreach (var (first, keys) in sRows)
            for (var i = 0; i < keys.Length; i++)
                if (writes(first + i) == (char)letter) return keys[i];
        return letter;
    }

    [LibraryImport(XDisplay.Library, EntryPoint = "XkbKeycodeToKeysym")]
    private static partial nint GetSymbol(nint display, byte code, int group, int level);

    [LibraryImport("user32", EntryPoint = "MapVirtualKeyW")]
    private static partial uint GetLetter(uint code, uint kind);
}
