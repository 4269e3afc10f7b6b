/*
 * Checks copying and pasting between X11 programs, including ones that never answer. The game's
 * window serves as one side, and a second display connection takes over the clipboard to play a
 * mute owner.
 */
using System.Runtime.InteropServices;
using Engine.Backend;

namespace TeeSurge.Tests;

[Collection("Loop"), Trait("Category", "Window")]
public sealed partial class ClipboardTests
{
    readonly RaylibDevice mDevice = TestWindow.Open();

    [Fact]
    public void ATextIsTakenFromAProgramThatAnswersAndNobodyWaitsForAnother()
    {
        if (!OperatingSystem.IsLinux()) return;
        const string text = "Grün 골프";
        // Its own window plays the other program.
        mDevice.Clipboard = text;
        Assert.Equal(text, mDevice.Clipboard);
        string? read = null;
        // Reading waits for the owner, which is this very window; on another thread it can wait
        // while the loop below lets the window answer.
        Thread reader = new(() => read = XClipboard.ReadOthers());
        reader.Start();
        while (reader.IsAlive) mDevice.Listen();
        Assert.Equal(text, read);
        mDevice.Clipboard = text + text;
        Assert.Equal(text + text, mDevice.Clipboard);

        var display = XDisplay.Open(0);
        var clipboard = XDisplay.GetAtom(display, "CLIPBOARD", 0);
        // Makes the root window the owner, for which no program replies. The request for an atom
        // needs an answer, and the server works in order, so the change is in force once it
        // returns.
        XClipboard.SetOwner(display, clipboard, XDisplay.GetRoot(display), 0);
        XDisplay.GetAtom(display, "the last is done once this is answered", 0);
        Assert.Equal("", mDevice.Clipboard);

        // The game ends all the same, and gives up what it has copied.
        mDevice.Clipboard = text;
        XClipboard.LetGo();
        Assert.Equal(text, mDevice.Clipboard);
        // Now the clipboard manager is mute as well: LetGo must still return, and the text is gone
        // afterwards.
        XClipboard.SetOwner(display, XDisplay.GetAtom(display, "CLIPBOARD_MANAGER", 0), XDisplay.GetRoot(display), 0);
        XDisplay.GetAtom(display, "that one, too", 0);
        XClipboard.LetGo();
        Assert.Equal("", mDevice.Clipboard);
        Close(display);
    }

    [LibraryImport(XDisplay.Library, EntryPoint = "XCloseDisplay")]
    private static partial int Close(nint display);
}
