/*
 * Passes the caret's place to the Windows input method, or has it complete the syllable in the
 * making when the place is null; the context is fetched and released within each call.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Backend;

static unsafe partial class InputMethod
{
    const uint cSyllable = 0x15, cCompletes = 1, cAtPoint = 2;

    /// <summary>On Windows the window library passes on what is typed; it doesn't say where the field is, or that the typing there has ended.</summary>
    static void TellWindows(Vector2? place)
    {
        // Finds only a window of the calling thread, so call this on the thread that owns the
        // window.
        var window = GetActiveWindow();
        var context = ImmGetContext(window);
        if (context == 0) return;
        if (place is { } at)
        {
            Place spot = new() { Style = cAtPoint, X = (int)at.X, Y = (int)at.Y };
            ImmSetCompositionWindow(context, &spot);
        }
        else ImmNotifyIME(context, cSyllable, cCompletes, 0);
        ImmReleaseContext(window, context);
    }

    /// <summary>
    /// The system reads 28 bytes: 12 for these fields and 16 for a rectangle, left zero because
    /// cAtPoint doesn't use it.
    /// </summary>
    [StructLayout(LayoutKind.Sequential, Size = 28)]
    struct Place
    {
        public uint Style;
        public int X, Y;
    }

    [LibraryImport("user32")]
    private static partial nint GetActiveWindow();

    [LibraryImport("imm32")]
    private static partial nint ImmGetContext(nint window);

    [LibraryImport("imm32")]
    private static partial int ImmReleaseContext(nint window, nint context);

    [LibraryImport("imm32")]
    private static partial int ImmSetCompositionWindow(nint context, Place* place);

    [LibraryImport("imm32")]
    private static partial int ImmNotifyIME(nint context, uint action, uint index, uint value);
}
