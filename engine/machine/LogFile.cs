using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>The lines of this start in "log.txt", and those of the one before in "log-before.txt". Only the player can read them.</summary>
sealed class LogFile : IDisposable
{
    internal const string cName = "log.txt", cBefore = "log-before.txt";
    internal const int cMost = 5 << 20;

    readonly FileStream mFile;

    LogFile(FileStream file) => mFile = file;

    public string Path => mFile.Name;

    /// <summary>None where nothing can be written, or while another program writes there.</summary>
    public static LogFile? Open(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            // On Windows others could not even read a file that is shared with nobody; elsewhere only that keeps other games away.
            var file = Make(System.IO.Path.Combine(folder, cName), OperatingSystem.IsWindows() ? FileShare.Read : FileShare.None);
            try
            {
                using var before = Make(System.IO.Path.Combine(folder, cBefore), FileShare.Read);
                before.SetLength(0);
                file.CopyTo(before);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // Then that one is lost.
            }
            file.SetLength(0);
            return new(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    static FileStream Make(string path, FileShare share)
    {
        FileStreamOptions options = new() { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, Share = share, BufferSize = 0 };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new(path, options);
    }

    public void Write(string line)
    {
        try
        {
            var bytes = Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:HH:mm:ss.fff} {line}\n"));
            if (mFile.Length + bytes.Length > cMost) DropOlderHalf();
            mFile.Write(bytes.AsSpan(0, Math.Min(bytes.Length, cMost / 2)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ObjectDisposedException)
        {
            // The game goes on without its log, for example on a full disk.
        }
    }

    /// <summary>What came last tells most.</summary>
    void DropOlderHalf()
    {
        var newer = new byte[cMost / 2];
        mFile.Position = Math.Max(0, mFile.Length - newer.Length);
        var count = mFile.ReadAtLeast(newer, newer.Length, false);
        var line = Array.IndexOf(newer, (byte)'\n', 0, count) + 1;
        mFile.SetLength(0);
        mFile.Write(newer, line, count - line);
    }

    public void Dispose() => mFile.Dispose();
}
