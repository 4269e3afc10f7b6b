using System.Text.Json;
using System.Text.Json.Serialization;

namespace TeeSurge;

/// <summary>
/// All that the platform keeps: members, their accounts, what is paid but not delivered, reminders, consents.
/// Two windows may share the file; each device has its own part of it, accounts belong to all.
/// </summary>
public sealed class PlatformState
{
    /// <summary>A file that several data folders share.</summary>
    const string cSetting = "TEESURGE_PLATFORM_FILE";
    const string cCopy = ".last";
    /// <summary>For two seconds; the time between two is in milliseconds.</summary>
    const int cTries = 200, cTryEvery = 10;
    static readonly JsonSerializerOptions sForm = new() { WriteIndented = true };
    /// <summary>What the disk doesn't hold: without a data folder everything, else what found no room there.</summary>
    static PlatformState? sMemory;

    static PlatformState() => Loop.Resetting += () => sMemory = null;

    public sealed class Device
    {
        public string Member { get; set; } = "";
        /// <summary>The Google account that the phone remembers.</summary>
        public string GoogleUser { get; set; } = "";
        /// <summary>Who is signed in to the social network.</summary>
        public string SocialUser { get; set; } = "";
        public List<Purchase> Unfinished { get; set; } = [];
        public Dictionary<int, Alarm> Alarms { get; set; } = [];
        public Dictionary<string, bool> Consents { get; set; } = [];
    }

    public sealed record Purchase(string Transaction, string Token, string PayId, string UserPayload)
    {
        /// <summary>Who has paid; empty if he is unknown or gone. Then it is for whoever plays here.</summary>
        public string Member { get; init; } = "";
    }

    /// <param name="Due">Milliseconds since 1970.</param>
    public sealed record Alarm(long Due, string Message);

    public Dictionary<string, Device> Devices { get; set; } = [];
    /// <summary>The member of each account, by "provider/user".</summary>
    public Dictionary<string, string> Accounts { get; set; } = [];
    /// <summary>What the game server asks for, by login id.</summary>
    public Dictionary<string, string> Secrets { get; set; } = [];
    public int LastPay { get; set; }

    [JsonIgnore] public Device This
    {
        get
        {
            if (Devices.TryGetValue(Host.DeviceId, out var known)) return known;
            // The file in a data folder is of one device: without its id it is still the same.
            if (Devices.Count != 1 || File == "" || aIsShared) return Devices[Host.DeviceId] = new();
            var only = Devices.Values.Single();
            Devices.Clear();
            return Devices[Host.DeviceId] = only;
        }
    }

    /// <summary>What a golfer has paid and not got, on whichever device, and on this one what belongs to nobody.</summary>
    public IEnumerable<Purchase> UnfinishedOf(string pMember) =>
        This.Unfinished.Where(p => p.Member == "").Concat(Devices.Values.SelectMany(device => device.Unfinished).Where(p => p.Member != "" && p.Member == pMember));

    /// <summary>Whether the last change is on the disk, if there is one.</summary>
    public static bool aIsKept => sMemory == null || File == "";

    static bool aIsShared => Environment.GetEnvironmentVariable(cSetting) is { Length: > 0 };

    // Without a data folder nothing outlives the run.
    static string File => aIsShared ? Environment.GetEnvironmentVariable(cSetting)! : Host.DataFolder == "" ? "" : Path.Combine(Host.DataFolder, "platform.json");

    /// <summary>Keeps other windows out meanwhile: what one of them writes, such as a purchase, must not be lost.</summary>
    public static T Change<T>(Func<PlatformState, T> pChange)
    {
        using var only = File == "" ? null : Lock();
        var state = Read();
        var result = pChange(state);
        state.Save();
        return result;
    }

    /// <summary>None if the folder takes no file; then there is nothing to keep others from either.</summary>
    static FileStream? Lock()
    {
        for (var tries = sMemory == null ? cTries : 1; tries > 0; tries--)
            try
            {
                return new(File + ".lock", FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(cTryEvery);
            }
        return null;
    }

    /// <summary>Read afresh each time, since another window may have written.</summary>
    public static PlatformState Read()
    {
        if (File == "") return sMemory ??= new();
        if (sMemory != null) return sMemory;
        return Read(File) ?? Read(File + cCopy) ?? new();
    }

    static PlatformState? Read(string pFile)
    {
        if (!System.IO.File.Exists(pFile)) return null;
        try
        {
            return JsonSerializer.Deserialize<PlatformState>(System.IO.File.ReadAllBytes(pFile));
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Tell($"{pFile} can't be read and is put aside: {e.Message}");
            FileSystemHelper.RenameFile(pFile, pFile + ".broken");
            return null;
        }
    }

    void Save()
    {
        if (File == "") return;
        var fresh = $"{File}.{Environment.ProcessId}";
        try
        {
            // One of the two is whole at any moment.
            foreach (var file in (string[])[File, File + cCopy])
            {
                System.IO.File.WriteAllBytes(fresh, JsonSerializer.SerializeToUtf8Bytes(this, sForm));
                OwnFolder.Replace(fresh, file);
            }
            sMemory = null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Tell($"{File} can't be saved: {e.Message}");
            sMemory = this;
            FileSystemHelper.DeleteFile(fresh);
        }
    }
}
