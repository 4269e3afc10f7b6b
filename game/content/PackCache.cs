namespace TeeSurge;

/// <summary>A pack that is being read by another thread; none when it is damaged or missing.</summary>
public sealed class PackLoad
{
    volatile bool mDone;
    public bool Done => mDone;
    public Pack? Pack { get; private set; }

    internal static PackLoad Start(Func<Pack?> pRead)
    {
        PackLoad load = new();
        Task.Run(() =>
        {
            try
            {
                load.Pack = pRead();
            }
            catch (Exception e)
            {
                Logger.LogError("A content pack can't be read: " + e.Message);
            }
            load.mDone = true;
        });
        return load;
    }
}

/// <summary>Downloaded packs on the disk, one file for each pack and hash.</summary>
public static class PackCache
{
    const long cLeastSpace = 1 << 19;
    static readonly TimeSpan sWriting = TimeSpan.FromMinutes(1);

    static string Folder => Path.Combine(Host.DataFolder, "packs");
    static string TempFolder => Path.Combine(Host.DataFolder, "temp_dn");

    static string FileOf(string pName, UInt128 pHash) => Path.Combine(Folder, NameOf(pName) + "." + pHash.ToString(PackHash.Format));
    static string NameOf(string pName) => pName.Replace('/', '_');

    public static bool Has(string pName, UInt128 pHash) => File.Exists(FileOf(pName, pHash));

    /// <summary>A damaged file goes, so that the pack is fetched again.</summary>
    public static PackLoad Load(string pName, UInt128 pHash) => PackLoad.Start(() =>
    {
        var file = FileOf(pName, pHash);
        var bytes = File.ReadAllBytes(file);
        if (PackHash.Of(bytes) == pHash) return Pack.Read(pName, bytes);
        Logger.LogWarning($"pack {pName} is damaged on the disk");
        FileSystemHelper.DeleteFile(file);
        return null;
    });

    /// <summary>Takes over a download if it has the right hash. Without room on the disk the game goes on with what is in memory.</summary>
    public static PackLoad Store(string pName, UInt128 pHash, byte[] pBytes) => PackLoad.Start(() =>
    {
        if (PackHash.Of(pBytes) != pHash)
        {
            Logger.LogError($"pack {pName} arrived damaged");
            return null;
        }
        var pack = Pack.Read(pName, pBytes);
        var (temp, file) = (Path.Combine(TempFolder, $"{NameOf(pName)}_{pHash.ToString(PackHash.Format)}.{Environment.ProcessId}"), FileOf(pName, pHash));
        FileSystemHelper.CreateDirectoryByFilePath(temp);
        FileSystemHelper.CreateDirectoryByFilePath(file);
        if (!FileSystemHelper.SaveLocalFile(temp, pBytes) || !FileSystemHelper.RenameFile(temp, file))
        {
            FileSystemHelper.DeleteFile(temp);
            aIsUnsaved = true;
        }
        return pack;
    });

    /// <summary>A pack couldn't be kept, and will be fetched again at the next start.</summary>
    public static bool aIsUnsaved { get; private set; }

    /// <summary>The last check for unsaved packs told the player of some.</summary>
    public static bool aIsTold { get; private set; }

    /// <param name="pThen">Follows the player's answer, or at once when there is nothing to tell.</param>
    public static void TellUnsaved(Action? pThen = null)
    {
        (aIsTold, aIsUnsaved) = (aIsUnsaved, false);
        void Go() => pThen?.Invoke();
        if (!aIsTold) Go();
        else LaunchBox.Ask(WhyUnsaved ?? AssetBundleLoader.DownloadFailed, Go, Go);
    }

    /// <summary>What keeps the game from saving anything, for the player; none if nothing does.</summary>
    public static string? WhyUnsaved => IsDiskFull() ? LaunchBox.Text("Loading_Disk_Full", "The disk is full.")
        : !CanWrite() ? LaunchBox.Text("Loading_Not_Saved", "The game can't write to this folder:\n{0}").Replace("{0}", Host.DataFolder)
        : !CanLock() ? LaunchBox.Text("Loading_Not_Locked", "The disk of this folder can't lock files:\n{0}").Replace("{0}", Host.DataFolder) : null;

    static bool CanWrite()
    {
        var file = Path.Combine(Host.DataFolder, $"try.{Environment.ProcessId}");
        return FileSystemHelper.SaveLocalFile(file, []) && FileSystemHelper.DeleteFile(file);
    }

    static bool CanLock()
    {
        var file = Path.Combine(Host.DataFolder, $"try.{Environment.ProcessId}");
        try
        {
            OwnFolder.TryLock(file);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Logger.LogWarning($"{file} can't be locked: {e.Message}");
            return false;
        }
    }

    public static bool IsDiskFull()
    {
        try
        {
            return new DriveInfo(Host.DataFolder).AvailableFreeSpace < cLeastSpace;
        }
        catch (Exception e) when (e is IOException or ArgumentException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>A pack that isn't kept.</summary>
    public static PackLoad Open(string pName, byte[] pBytes) => PackLoad.Start(() => Pack.Read(pName, pBytes));

    public static void DropOthers(string pName, UInt128 pKeep)
    {
        if (!Directory.Exists(Folder)) return;
        var keep = FileOf(pName, pKeep);
        foreach (var file in Directory.EnumerateFiles(Folder, NameOf(pName) + ".*"))
            if (file != keep) FileSystemHelper.DeleteFile(file);
    }

    /// <summary>Half a download of an earlier run is worth nothing. A fresh one may belong to another window.</summary>
    public static void DropUnfinished()
    {
        try
        {
            if (!Directory.Exists(TempFolder)) return;
            foreach (var file in Directory.EnumerateFiles(TempFolder))
                if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) > sWriting) File.Delete(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Logger.LogWarning($"{TempFolder} can't be emptied: {e.Message}");
        }
    }

    public static void Clear()
    {
        if (Directory.Exists(Folder)) Directory.Delete(Folder, true);
    }
}
