/*
 * Shows a notification through whatever the running system offers and reports whether it was
 * accepted. Show does the work on a pool thread, so its caller can go on with its frames. On
 * Windows it puts a temporary icon with texts into the taskbar, tied to a visible window of this
 * process. Elsewhere it starts command line programs one after another until one exits with 0. A
 * missing program, a failed call or a timeout ends in false.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A notification of the desktop, for who has another window before him.</summary>
public static partial class DesktopNotice
{
    /// <summary>
    /// The first limits each helper program on its own, so two that hang can take ten seconds
    /// together. The second is how long the Windows icon stays before it is deleted.
    /// </summary>
    static readonly TimeSpan sPatience = TimeSpan.FromSeconds(5), sIconStays = TimeSpan.FromSeconds(15);

    /// <summary>Nobody who plays by a script is to be disturbed.</summary>
    internal static bool IsOff { get; set; }

    /// <summary>Says whether the desktop took it. Texts are handed over as arguments, so nothing in them can mean anything.</summary>
    public static Task<bool> Show(string title, string text) => IsOff ? Task.FromResult(false) : Task.Run(async () =>
    {
        if (OperatingSystem.IsWindows()) return ShowByIcon(title, text);
        // Order matters: the first program that succeeds ends the search, so a notice isn't shown
        // twice.
        foreach (var (program, arguments) in OperatingSystem.IsMacOS() ? Mac(title, text) : Linux(title, text))
            if (await Run(program, arguments)) return true;
        return false;
    });

    /// <summary>
    /// The -e lines form the script, and the two arguments after them arrive in it as items 1 and
    /// 2.
    /// </summary>
    static (string, string[])[] Mac(string title, string text) =>
        [("osascript", ["-e", "on run texts", "-e", "display notification (item 2 of texts) with title (item 1 of texts)", "-e", "end run", title, text])];

    static (string, string[])[] Linux(string title, string text)
    {
        const string cName = "org.freedesktop.Notifications", cPath = "/org/freedesktop/Notifications";
        // Both programs make the same call. The "--" keeps a text that begins with a dash from
        // being read as an option. Of busctl's values, the two "0" after the text are the lengths
        // of an empty array and an empty dictionary. gdbus parses its values, so its strings need
        // Quoted: it's becomes 'it\'s'.
        return
        [
            ("busctl", ["--user", "call", "--", cName, cPath, cName, "Notify", "susssasa{sv}i", Host.Title, "0", "", title, text, "0", "0", "-1"]),
            ("gdbus", ["call", "--session", "--dest", cName, "--object-path", cPath, "--method", cName + ".Notify", "--", Quoted(Host.Title), "uint32 0", "''", Quoted(title), Quoted(text), "@as []", "@a{sv} {}", "int32 -1"]),
        ];
    }

    /// <summary>This program reads values in a notation of its own.</summary>
    static string Quoted(string text) => $"'{text.Replace("\\", "\\\\").Replace("'", "\\'").Replace("\n", "\\n")}'";

    static async Task<bool> Run(string program, string[] arguments)
    {
        try
        {
            // Start throws a Win32Exception if the program isn't installed, which the outer catch
            // turns into false, so that Show tries the next one.
            using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;
            using CancellationTokenSource late = new(sPatience);
            try
            {
                await process.WaitForExitAsync(late.Token);
                return process.ExitCode == 0;
            }
            catch (OperationCanceledException)
            {
                process.Kill();
                return false;
            }
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException)
        {
            return false;
        }
    }

    /// <summary>Windows shows texts beside an icon in its bar, which has to go again.</summary>
    static unsafe bool ShowByIcon(string title, string text)
    {
        const uint cAdd = 0, cDelete = 2, cHasIcon = 2, cHasText = 0x10;
        const nint cOwnIcon = 32512;
        IconData data = new() { Size = (uint)sizeof(IconData), Window = FindWindow(0, Environment.ProcessId), Number = 1, Flags = cHasIcon | cHasText, Icon = LoadIcon(GetModule(0), cOwnIcon) };
        // Without an icon of that number in the program itself, module 0 asks for the one that
        // Windows brings along.
        if (data.Icon == 0) data.Icon = LoadIcon(0, cOwnIcon);
        Write(title, new(data.Title, 64));
        Write(text, new(data.Text, 256));
        if (data.Window == 0 || ChangeIcon(cAdd, data) == 0) return false;
        // The lambda needs a copy: if it captured data itself, the fixed buffers could no longer
        // be used directly above. Window and Number in it tell Windows which icon to delete.
        var shown = data;
        Task.Delay(sIconStays).ContinueWith(_ => ChangeIcon(cDelete, shown));
        return true;

        // Cuts to one character less than the buffer, whose last zero ends the text: of a title of
        // 70 characters, 63 remain.
        static void Write(string from, Span<char> to) => from.AsSpan(0, Math.Min(from.Length, to.Length - 1)).CopyTo(to);
    }

    /// <summary>The first window of a program.</summary>
    static nint FindWindow(nint after, int process)
    {
        // Walks the top-level windows, each search starting behind the last one found, and passes
        // over hidden ones and those of other processes.
        while ((after = NextWindow(0, after, null, null)) != 0)
            if (OwnerOf(after, out var owner) != 0 && owner == process && IsSeen(after) != 0) return after;
        return 0;
    }

    /// <summary>
    /// Windows reads this memory directly, so order, types and buffer lengths must stay as its own
    /// structure has them, unused fields included.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    unsafe struct IconData
    {
        public uint Size;
        public nint Window;
        public uint Number, Flags, Message;
        public nint Icon;
        public fixed char Tip[128];
        public uint State, StateMask;
        public fixed char Text[256];
        public uint Patience;
        public fixed char Title[64];
        public uint Kind;
        public Guid Id;
        public nint LargeIcon;
    }

    [LibraryImport("shell32", EntryPoint = "Shell_NotifyIconW")]
    private static partial int ChangeIcon(uint change, in IconData data);

    [LibraryImport("user32", EntryPoint = "LoadIconW")]
    private static partial nint LoadIcon(nint module, nint name);

    [LibraryImport("kernel32", EntryPoint = "GetModuleHandleW")]
    private static partial nint GetModule(nint name);

    [LibraryImport("user32", EntryPoint = "FindWindowExW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial nint NextWindow(nint parent, nint after, string? kind, string? title);

    [LibraryImport("user32", EntryPoint = "GetWindowThreadProcessId")]
    private static partial uint OwnerOf(nint window, out int process);

    [LibraryImport("user32", EntryPoint = "IsWindowVisible")]
    private static partial int IsSeen(nint window);
}
