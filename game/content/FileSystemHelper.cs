/*
 * Wraps file operations in Try, which turns any exception into a log entry and a false result, so
 * callers must look at the result.
 */
namespace TeeSurge;

/// <summary>Work on local files that tells a failure by its result and the log, never by an exception.</summary>
public static class FileSystemHelper
{
    static readonly char[] directorySeparators = ['\\', '/'];

    public static bool RenameFile(string pOldPath, string pNewPath) => Try(() => OwnFolder.Replace(pOldPath, pNewPath), PatchLogger.LogWarning);
    public static bool DeleteFile(string pPath) => Try(() => File.Delete(pPath), PatchLogger.LogWarning);
    public static bool SaveLocalFile(string pPath, byte[] pBytes) => Try(() => File.WriteAllBytes(pPath, pBytes), PatchLogger.LogError);

    public static bool LoadLocalFile(string pPath, out byte[]? pBytes)
    {
        // A lambda can't write to an out parameter, so the bytes go through a local; after a
        // failure it is still null.
        byte[]? bytes = null;
        var good = Try(() => bytes = File.ReadAllBytes(pPath), PatchLogger.LogError);
        pBytes = bytes;
        return good;
    }

    public static void CreateDirectoryByFilePath(string pPath)
    {
        // A path without a folder, or with its last separator at the very start, needs nothing.
        // "save\maps\a.bin" creates save/maps, including missing parents.
        if (pPath.LastIndexOfAny(directorySeparators) is > 0 and var end) Try(() => Directory.CreateDirectory(pPath[..end].Replace('\\', '/')), PatchLogger.LogError);
    }

    /// <summary>Isn't measured.</summary>
    public static long GetFreeStorageSpace() => 1000L << 30;

    static bool Try(Action pWork, Action<object> pTell)
    {
        try
        {
            pWork();
            return true;
        }
        catch (Exception e)
        {
            // Each caller chooses how loudly a failure is logged: warnings for renaming and
            // deleting, errors for the rest.
            pTell(e.Message);
            return false;
        }
    }
}
