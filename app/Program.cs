using System.Globalization;
using TeeSurge.Server;

// A published program has its content beside itself, a built one below the top. What the build says is last: its folder may have been copied.
string[] places = [.. new[] { "content/", "../../../../out/content/" }.Select(place => Path.GetFullPath(place, AppContext.BaseDirectory)), AppContext.GetData("ContentRoot") as string ?? ""];
var content = Array.Find(places, Directory.Exists) ?? places[0];
AppContext.SetData("ContentRoot", content);
if (!Directory.Exists(content))
{
    Host.Refuse($"The game's content is missing: {content}");
    return 1;
}
TeeSurge.LocalProxy.Use();
var options = new RunOptions
{
    Title = "Tee Surge",
    Scene = "",
    ContentFolder = Path.Combine(content, "builtin"),
    DataFolder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "tee-surge"),
};
var home = options.DataFolder;
Uri? server = null;
var serves = false;
ServerSettings settings = new();
var i = 0;

string Next() => i + 1 < args.Length ? args[++i] : throw new ArgumentException($"{args[i]} wants a value");
string? Perhaps() => i + 1 < args.Length && args[i + 1][0] != '-' ? args[++i] : null;
int Number() => int.Parse(Next(), CultureInfo.InvariantCulture);
// What proves who a golfer is goes over no open line.
static Uri Address(string text) =>
    Uri.TryCreate((text.Contains("://") ? "" : "https://") + text.Trim().TrimEnd('/') + "/", UriKind.Absolute, out var address) && address is { Scheme: "https" } or { Scheme: "http", IsLoopback: true } && address is { UserInfo: "", Query: "", Fragment: "" }
        ? address : throw new ArgumentException($"\"{text.Trim()}\" can't be the server: on another machine its address is like https://golf.example.org/");

(string Usage, string Meaning, Action Read)[] known =
[
    ("--help", "this list", () => { }),
    ("--scene NAME", "a scene other than the loading screen: Lobby, Stage, Screens, CourseViewer", () => options.Scene = Next()),
    ("--developer", "F4 tells what is under the mouse, F5 reads changed layouts and shaders again, F1 to F3 change the scene", () => options.Developer = true),
    ("--data FOLDER", "another golfer: where settings and accounts lie", () => options.DataFolder = Next()),
    ("--size WxH", "the window's size", () =>
    {
        var size = Next().Split('x');
        (options.Width, options.Height) = (int.Parse(size[0]), int.Parse(size[1]));
    }),
    ("--quality 0-2", "how much is drawn", () => options.Quality = Number()),

    ("--map NUMBER", "a hole at once", () => TeeSurge.StageSettings.aMap = Number()),
    ("--mode NAME", "an event without a server: drive, putt or special", () =>
    {
        TeeSurge.StageSettings.aMode = Next();
        _ = TeeSurge.PracticeEntry.Get();
    }),
    ("--golfers NUMBER", "how many golfers play it", () => TeeSurge.StageSettings.aGolfers = Number()),
    ("--computer", "the second golfer plays by itself", () => TeeSurge.StageSettings.aComputer = true),
    ("--seed NUMBER", "the same wind and luck each time", () => TeeSurge.StageSettings.aSeed = Number()),
    ("--weather NUMBER", "1 for rain or snow", () => TeeSurge.StageSettings.aWeather = Number()),
    ("--tutorial [wind]", "a lesson", () =>
    {
        options.Scene = "Stage";
        TeeSurge.StageSettings.aTutorial = true;
        if (i + 1 >= args.Length || args[i + 1] != "wind") return;
        i++;
        TeeSurge.StageSettings.aWindLesson = true;
    }),

    ("--layout FILE", "one screen with sample data, which follows its file", () => options.Layout = Next()),
    ("--watch", "must come first: the running game also follows its code", () => { }),
    ("--picture SECONDS FILE", "saves what is seen then, and ends", () => (options.PictureAfter, options.PictureFile) = (float.Parse(Next(), CultureInfo.InvariantCulture), Next())),
    ("--pictures FOLDER [SUBJECT]", "a picture of every screen, English and Korean", () =>
        (options.Scene, options.Fixed, TeeSurge.ScreenViewer.aPictures, TeeSurge.ScreenViewer.aSubject) = ("Screens", true, Path.GetFullPath(Next()), Perhaps())),
    ("--check [FILE]", "mistakes in all layouts or in one", () => options.Check = Perhaps() ?? ""),
    ("--bindings", "with --check: what each field of a layout's classes was bound to, \"nothing\" for those that may stay empty", () => options.Bindings = true),
    ("--script FILE", "plays by itself; engine/script/Script.cs has the commands", () => options.Script = Next()),
    ("--fixed", "each frame counts 1/60 s, however long it takes, and the server's clock follows", () => options.Fixed = true),

    ("--server ADDRESS", "a server that is already running; a file server.txt beside the program can name it, too", () => server = Address(Next())),
    ("--serve", "only the server", () => serves = true),
    ("--public ADDRESS", "with --serve: the https address of a proxy on this machine, by which golfers on others come", () => settings = settings with { Public = Address(Next()) }),
    ("--beside", "with --serve: it ends with its input", () => settings = settings with { EndsWithInput = true }),
    ("--players FOLDER", "where the server keeps its golfers", () => settings = settings with { PlayersFolder = Next() }),
    ("--port NUMBER", "where the server listens", () => settings = settings with { Port = Number() }),
    ("--download-speed BYTES", "the most that is downloaded in a second", () => TeeSurge.CurlBundleOptions.aMaxReceiveSpeed = Number()),
];

if (args.Contains("--help"))
{
    Host.JoinConsole();
    foreach (var (usage, meaning, _) in known) Console.WriteLine($"  {usage,-28} {meaning}");
    return 0;
}
try
{
    for (; i < args.Length; i++)
    {
        if (Array.Find(known, o => o.Usage.Split(' ')[0] == args[i]) is not { Read: { } read })
        {
            Host.Refuse($"Unknown option {args[i]}; --help lists all");
            return 2;
        }
        read();
    }
    if (settings.Public != null && !serves) throw new ArgumentException("--public is for --serve");
    if (settings.Public is { IsLoopback: false } && (options.Developer || options.Fixed)) throw new ArgumentException("A server for others takes neither --developer nor --fixed: with them everybody changes its clock and his goods");
    if (!serves && server == null && Path.Combine(AppContext.BaseDirectory, "server.txt") is var invitation && File.Exists(invitation))
        try
        {
            server = Address(File.ReadAllText(invitation));
        }
        catch (ArgumentException e)
        {
            throw new ArgumentException($"Please correct the file {invitation}. {e.Message}");
        }
}
catch (Exception e) when (e is ArgumentException or FormatException or OverflowException or IndexOutOfRangeException)
{
    Host.Refuse(e is ArgumentException ? e.Message : $"{args[i - 1]} can't be {args[i]}");
    return 2;
}
// Whoever asks for a hole wants to play it at once.
if (options.Scene == "") options.Scene = args.Any(a => a is "--map" or "--mode" or "--golfers" or "--computer" or "--seed" or "--weather") ? "Stage" : "Launch";
// Each server far away knows another golfer, and mustn't learn what proves to the next one who he is.
if (server is { IsLoopback: false }) options.DataFolder = Path.Combine(options.DataFolder, "servers", Uri.EscapeDataString((server.Authority + server.AbsolutePath).TrimEnd('/')));
settings = settings with { DataFolder = options.DataFolder, ContentFolder = Path.Combine(options.ContentFolder, ".."), Developer = options.Developer, FollowsGames = options.Fixed };
if (serves)
{
    Host.JoinConsole();
    // Compiled ways to properties pay where thousands of messages go through them.
    AppContext.SetSwitch("Switch.System.Reflection.ForceInterpretedInvoke", false);
    // Each number that a message lacks is a line, and strangers could fill the disk with them. What the server itself has to say still comes.
    if (settings.Public != null) Log.Open(null, !options.Developer);
    return LocalServer.Run(settings);
}
// Windows with data folders of their own share a server, and each must find its golfer again whichever of them it ends with.
if (settings is { Port: LocalServer.DefaultPort, PlayersFolder: null }) settings = settings with { PlayersFolder = home };
// Past the loading screen edited tables show at once; that itself reads what the server sends.
if (options.Scene != "Launch" || options.Layout != null)
{
    var assets = Path.Combine(options.ContentFolder, "../../../assets");
    if (!Directory.Exists(assets))
    {
        Console.Error.WriteLine("Holes, scenes and layouts open by themselves only in the project's folder, where their tables are");
        return 2;
    }
    TeeSurge.TableSource.aAssetFolder = assets;
}
if (options.Scene == "Stage") TeeSurge.StageEntry.aCurrent = TeeSurge.PracticeEntry.Get();
// A stage or a layout opened by itself needs nobody to talk to.
var online = options is { Layout: null or "", Check: null, Bindings: false }
    && (options.Scene is "Launch" or "Lobby" or "NetworkPanel" or "MapDownload" || options.Scene.Contains("Sample") || TeeSurge.StageSettings.aTutorial);
// Two games with one data folder would play as the same golfer.
if (online && !Host.Claim(options.DataFolder, 1.5)) (options.Scene, options.IsNotice, online) = ("AlreadyOpen", true, false);
// The loading screen has small pictures of its own.
if (options is { Scene: "Launch", Layout: null }) (options.First, options.Next) = (["fonts", "first_", "title/"], ["ui_"]);
else options.First = ["fonts", "ui_"];
// Whoever only plays is told what he can do something about, and finds the rest in a file.
Log.Open(options.IsNotice ? null : options.DataFolder, options is { Developer: false, Script: null, Check: null, Layout: null });
AppDomain.CurrentDomain.UnhandledException += (_, e) => Log.Error($"The game ends: {e.ExceptionObject}");
options.Prepare = TeeSurge.GameStart.Prepare;
if (server != null) TeeSurge.GameNetworkManager.ServerAddress = server.AbsoluteUri;
var beside = online && server == null ? Task.Run(StartServer) : null;
if (beside != null)
{
    TeeSurge.GameNetworkManager.ServerStart = Task.Run(async () =>
    {
        var copy = await beside;
        await Host.Seen; // asking is work of its own, and nobody wants to know before
        await copy.Ready();
    });
    TeeSurge.GameNetworkManager.StartServerAgain = async () =>
    {
        // On any free port there is nothing to start again before one has said where it listens.
        if (beside.IsFaulted) beside = Task.Run(StartServer);
        await (await beside).StartAgain();
    };
    // The loading screen waits for the server by itself; other scenes, and frames that share its time, want to know where it is.
    if (options.Scene != "Launch" || options.Fixed)
        try
        {
            beside.GetAwaiter().GetResult();
        }
        catch (InvalidOperationException e)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
}
if (online && options.Fixed) options.TimeOfDay = new TeeSurge.SharedTime().Next;
var end = Host.Run(options);
// The next start may begin while our server still writes its copy.
Host.Release();
if (beside is { IsFaulted: false }) beside.Result.Dispose();
return end;

ServerCopy StartServer()
{
    // Its start is much work. On a small machine the first picture comes before it.
    ServerCopy copy = new(settings, Environment.ProcessorCount > 4 ? null : Host.Seen);
    copy.Moved += TeeSurge.GameNetworkManager.FollowServer;
    TeeSurge.GameNetworkManager.FollowServer(copy.Address);
    return copy;
}
