using System.Diagnostics;
using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>Folders of one player on this machine, and files in them that one program at a time keeps.</summary>
public static partial class OwnFolder
{
    const UnixFileMode cOwner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    const int cTries = 10;

    /// <summary>What the system says of a file that another program keeps: Windows, Linux, macOS.</summary>
    static readonly int[] sTaken = [unchecked((int)0x80070020), 11, 35];

    /// <summary>Makes it if need be. What a device signs in with lies there, so nobody else may look inside.</summary>
    public static void Make(string folder)
    {
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(folder);
            return;
        }
        var mode = Directory.CreateDirectory(folder, cOwner).UnixFileMode;
        // One that all may write into, such as that of temporary files, isn't ours alone.
        if ((mode & ~cOwner) == 0 || (mode & UnixFileMode.OtherWrite) != 0) return;
        try
        {
            File.SetUnixFileMode(folder, mode & cOwner);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Others can look into {folder}: {e.Message}");
        }
    }

    /// <summary>Puts a file that was just written in the place of an older one. On Windows a virus scanner or a backup may be reading either of them for a moment.</summary>
    public static void Replace(string fresh, string file, string? copy = null)
    {
        for (var tries = OperatingSystem.IsWindows() ? cTries : 1; ; Thread.Sleep(50))
            try
            {
                // Half of the work may have been done: then the old one is the copy already.
                if (copy != null && File.Exists(file)) File.Replace(fresh, file, copy);
                else File.Move(fresh, file, true);
                return;
            }
            catch (Exception e) when (--tries > 0 && e is IOException or UnauthorizedAccessException)
            {
            }
    }

    /// <summary>Keeps a file for this program until it is closed; none while another one has it.</summary>
    /// <param name="patience">Seconds for a program that is just ending.</param>
    public static FileStream? Take(string file, double patience)
    {
        for (var began = Stopwatch.GetTimestamp(); ; Thread.Sleep(50))
        {
            try
            {
                return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1);
            }
            catch (IOException e) when (sTaken.Contains(e.HResult))
            {
                if (Stopwatch.GetElapsedTime(began).TotalSeconds >= patience) return null;
            }
        }
    }

    /// <summary>
    /// Fails where parts of files can't be locked, as on some disks in a network, and nothing keeps golfers without. It takes a file that nobody keeps:
    /// on other such disks both kinds of locks are one, and a program that keeps a whole file can't lock a part of it besides.
    /// </summary>
    public static void TryLock(string file)
    {
        if (OperatingSystem.IsMacOS()) return; // it can't be tried there
        using FileStream stream = new(file, FileMode.Create, FileAccess.ReadWrite, FileShare.ReadWrite, 1, FileOptions.DeleteOnClose);
        // .NET keeps each open file as a whole against those who want it alone.
        if (OperatingSystem.IsLinux()) ChangeClaim(stream.SafeFileHandle, cLetGo);
        stream.Lock(0, 1);
    }

    const int cLetGo = 8;

    [LibraryImport("libc", EntryPoint = "flock")]
    private static partial int ChangeClaim(SafeFileHandle file, int change);
}
