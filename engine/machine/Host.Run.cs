using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Engine.Backend;

namespace Engine;

/// <summary>How the program was started.</summary>
public sealed class RunOptions
{
    public string Title = "";
    public string Scene = "";
    public string? Layout, Script;
    /// <summary>Checks this layout, or all if it is empty, instead of opening a window.</summary>
    public string? Check;
    public bool Bindings;
    public string ContentFolder = "", DataFolder = "";
    /// <summary>What must be there before the first scene; on another thread.</summary>
    public Action Prepare = () => { };
    /// <summary>None for a window as the player left it. What is only saved or tested doesn't depend on the screen.</summary>
    public int Width, Height;
    /// <summary>Only tells something: a small window in the middle of the screen, since the kept place may be another one's.</summary>
    public bool IsNotice;
    public int? Quality;
    /// <summary>Every frame counts 1/60 s, however long it takes.</summary>
    public bool Fixed;
    /// <summary>Gives the time of day before each frame of a fixed length.</summary>
    public Func<DateTime>? TimeOfDay;
    public bool Developer;
    /// <summary>Beginnings of the names of textures that the first picture needs, and of those that are read once it is seen. Reading takes as long as opening the window.</summary>
    public string[] First = [], Next = [];
    public float PictureAfter = -1;
    public string PictureFile = "";
}

public static partial class Host
{
    /// <summary>While a script plays at a pace of its own, one of so many frames is drawn, and those that it saves.</summary>
    const int SeenWhilePlaying = 30;
    /// <summary>When the first picture is not only drawn, but seen to move.</summary>
    const int CalmFrame = 10;
    /// <summary>Frames a second of a minimised window.</summary>
    const int cUnseenRate = 15;

    /// <summary>Somebody who plays in place of the person before the window, if he was brought along.</summary>
    internal static Func<IDevice, IPlayer>? Player;

    static readonly TaskCompletionSource sSeen = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public static bool Developer { get; internal set; }

    /// <summary>Ends with the first picture. What the player doesn't see yet leaves the machine to it until then.</summary>
    public static Task Seen => sSeen.Task;

    /// <summary>The quality was named at the start, for this run alone.</summary>
    public static bool QualityIsGiven { get; private set; }

    /// <summary>Opens the window and runs until the game ends; gives the exit code.</summary>
    public static int Run(RunOptions options)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Title = options.Title;
        Developer = options.Developer;
        DesktopNotice.IsOff = options.Script != null;
        DataFolder = Path.GetFullPath(options.DataFolder);
        MakeDataFolder();
        Preferences.Open(Path.Combine(DataFolder, "preferences.json"));
        KeepDeviceId();
        Assets.AddSource(new FolderSource(options.ContentFolder));
        var prepared = Task.Run(options.Prepare);
        if (options.Check != null) prepared.Wait();
        if (options.Check is { } check) return LayoutCheck.Run(check, options.Bindings) == 0 ? 0 : 1;
        if (options.Layout == null && !Assets.Has($"{Layouts.cFolder}scenes/{options.Scene}.xml"))
        {
            Log.Tell($"There is no scene {options.Scene}");
            return 2;
        }
        if (options.Width == 0 && (options.Fixed || options.Script != null || options.PictureAfter >= 0)) (options.Width, options.Height) = (540, 960);
        var (width, height) = options.Width > 0 ? (options.Width, options.Height) : WindowPlace.Expected();
        Display.Expect(width, height);
        Display.Hurries = options.Next.Length > 0;
        Read(options.First);
        // The window opens in the time that this takes.
        if (options.Layout == null) prepared.ContinueWith(_ => Layouts.PrepareScene(options.Scene), TaskContinuationOptions.OnlyOnRanToCompletion);
        // Whoever logs out, or closes the terminal that the game was started from, ends it as if by its window.
        using PosixSignalRegistration logout = EndWith(PosixSignal.SIGTERM), hangUp = EndWith(PosixSignal.SIGHUP), interrupt = EndWith(PosixSignal.SIGINT);
        using var device = new RaylibDevice(options.Title, options.Width, options.Height, options.IsNotice);
        var graphics = new RaylibGraphics();
        var script = options.Script is { } play ? new Script(play, device) : null;
        var player = Player?.Invoke(device);
        Display.Device = player?.Device ?? script?.Device ?? device;
        Display.Graphics = graphics;
        if (graphics.Software) (GraphicsApi, Quality) = ("OpenGL ES 3.0 software", 0);
        Quality = options.Quality ?? Math.Clamp(Preferences.GetInt("KvQualityLevel", Quality), 0, 2);
        QualityIsGiven = options.Quality != null;
        prepared.Wait();
        if (options.Layout is { } layout) LayoutPreview.Open(layout);
        else Scenes.Load(options.Scene);
        using var sounds = options.Fixed ? null : new RaylibSounds(); // frames that don't keep to the time would garble them
        Speaker.Device = sounds;
        var last = Stopwatch.GetTimestamp();
        var seen = DateTime.UtcNow;
        while (!Loop.Quitting)
        {
            if (options.Fixed) while (Underway.Any) Thread.Sleep(1);
            NoticeSleep(ref seen, options.Fixed ? options.TimeOfDay?.Invoke() ?? seen : DateTime.UtcNow);
            device.Next();
            script?.Next();
            player?.Next();
            Display.Forget();
            var now = Stopwatch.GetTimestamp();
            var passed = Stopwatch.GetElapsedTime(last, now);
            last = now;
            if (Developer && Input.Down(Key.F5))
            {
                Shader.ForgetAll();
                Layouts.Forget();
                Scenes.Load(Scenes.Active);
            }
            if (Developer && Input.Down(Key.F4)) Log.Info(Sight.At(Input.Mouse) is { } node ? TreeText.Describe(node) : "There is nothing of a canvas");
            Preferences.SaveSoon();
            // Some systems count a sleep and others don't. Whatever waits for something here has slept, too.
            Loop.Advance(options.Fixed || passed > sSleep ? 1 / 60f : (float)passed.TotalSeconds);
            var isSeen = DrawsFrames && (options.Fixed ? script is not { Ended: false } || Clock.Frame % SeenWhilePlaying == 0 : !device.Minimized);
            if (isSeen) Loop.Guard(Display.Draw);
            else Display.Skip();
            Loop.Finish();
            if (isSeen) device.Present();
            else if (!options.Fixed) device.Listen();
            sSeen.TrySetResult();
            if (Display.Hurries && Clock.Frame >= CalmFrame)
            {
                Display.Hurries = false;
                Loop.Guard(Read, options.Next);
            }
            if (device.CloseWanted)
            {
                Log.Info("The window was closed");
                Quit();
            }
            if (options.PictureAfter >= 0 && Clock.Now >= options.PictureAfter)
            {
                SavePicture(options.PictureFile);
                Quit();
            }
            if (!options.Fixed) Rest(device, last);
        }
        script?.End();
        Loop.Tell(Hook.Quitting);
        device.KeepPlace();
        Preferences.Save();
        KeepDeviceId(); // there may be room on the disk by now
        Log.Info("The game ends"); // a log without this tells of a crash
        return script is { Failed: true } ? 1 : 0;
    }

    /// <summary>Who asks again later ends it at once, whatever holds it up. A terminal that closes asks twice in the same moment: by its shell, and as that one ends.</summary>
    static PosixSignalRegistration EndWith(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        Log.Info($"The system ends the game: {signal}");
        if (!Loop.Quitting) sAsked = Stopwatch.GetTimestamp();
        context.Cancel = Stopwatch.GetElapsedTime(sAsked) < sSameMoment;
        Quit();
    });

    static readonly TimeSpan sSameMoment = TimeSpan.FromSeconds(2);
    /// <summary>When the system first did; 0 while a closed window ends the game.</summary>
    static long sAsked;

    /// <summary>Begins to read all textures whose names begin so, before anything shows them.</summary>
    static void Read(string[] starts)
    {
        foreach (var file in starts.SelectMany(Assets.List).Where(f => f.EndsWith(TextureFile.Ending))) Assets.Load<Texture>(file[..^TextureFile.Ending.Length]);
    }

    /// <summary>Only a sleeping computer goes without a frame for so long.</summary>
    static readonly TimeSpan sSleep = TimeSpan.FromSeconds(10);

    /// <summary>The wall clock tells, since others sleep too.</summary>
    static void NoticeSleep(ref DateTime seen, DateTime now)
    {
        if (now - seen > sSleep)
        {
            Loop.Tell(Hook.Paused, true);
            Loop.Tell(Hook.Paused, false);
        }
        seen = now;
    }

    /// <summary>Without one the game runs, and forgets everything at its end.</summary>
    static void MakeDataFolder()
    {
        try
        {
            OwnFolder.Make(DataFolder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Tell($"{DataFolder} can't be made: {e.Message}");
        }
    }

    /// <summary>
    /// What the platform keeps for a device is found by this id: a copy among the preferences counts for a file that is lost or damaged.
    /// </summary>
    internal static void KeepDeviceId()
    {
        const string copy = "device_id";
        var file = Path.Combine(DataFolder, "device");
        var stored = "";
        try
        {
            if (File.Exists(file)) stored = File.ReadAllText(file).Trim();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Tell($"{file} can't be read: {e.Message}");
        }
        DeviceId = Array.Find([stored, Preferences.GetString(copy), DeviceId], id => Guid.TryParseExact(id, "N", out _)) ?? Guid.NewGuid().ToString("N");
        Preferences.Set(copy, DeviceId);
        if (stored == DeviceId) return;
        try
        {
            File.WriteAllText(file, DeviceId);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Tell($"{file} can't be kept: {e.Message}");
        }
    }

    /// <summary>
    /// Frames come when the screen is ready for the next one. Where nothing waits for it, they keep to its pace here.
    /// </summary>
    static void Rest(RaylibDevice device, long began)
    {
        var length = 1.0 / (device.Minimized ? cUnseenRate : device.Rate);
        // A frame that waited for the screen is never much shorter.
        if (Stopwatch.GetElapsedTime(began).TotalSeconds > length * 0.9) return;
        for (double left; (left = length - Stopwatch.GetElapsedTime(began).TotalSeconds) > 0;)
        {
            if (left < 0.002) Thread.SpinWait(50);
            else
            {
                Thread.Sleep(Math.Min(4, (int)(left * 1000 - 1)));
                device.Listen();
            }
        }
    }
}
