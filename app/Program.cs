using System.Globalization;
using TeeSurge.Server;

// The build names the folder of its content. A program that was moved has it beside itself.
if (!Directory.Exists(AppContext.GetData("ContentRoot") as string)) AppContext.SetData("ContentRoot", Path.Combine(AppContext.BaseDirectory, "content/"));
var content = (string)AppContext.GetData("ContentRoot")!;
if (!Directory.Exists(content))
{
    Console.Error.WriteLine($"The game's content is missing: {content}");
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
string? server = null;
var serves = false;
ServerSettings settings = new();
var i = 0;
try
{
    for (; i < args.Length; i++)
    {
        string Next() => i + 1 < args.Length ? args[++i] : throw new ArgumentException($"{args[i]} wants a value");
        switch (args[i])
        {
            case "--scene": options.Scene = Next(); break;
            case "--layout": options.Layout = Next(); break;
            case "--check": options.Check = i + 1 < args.Length && args[i + 1][0] != '-' ? args[++i] : ""; break;
            case "--bindings": options.Bindings = true; break;
            case "--script": options.Script = Next(); break;
            case "--picture":
                options.PictureAfter = float.Parse(Next(), CultureInfo.InvariantCulture);
                options.PictureFile = Next();
                break;
            case "--pictures":
                (options.Scene, options.Fixed, TeeSurge.ScreenViewer.aPictures) = ("Screens", true, Path.GetFullPath(Next()));
                if (i + 1 < args.Length && args[i + 1][0] != '-') TeeSurge.ScreenViewer.aSubject = args[++i];
                break;
            case "--fixed": options.Fixed = true; break;
            case "--developer": options.Developer = true; break;
            case "--data": options.DataFolder = Next(); break;
            case "--serve": serves = true; break;
            case "--beside": settings = settings with { EndsWithInput = true }; break;
            case "--players": settings = settings with { PlayersFolder = Next() }; break;
            case "--port": settings = settings with { Port = int.Parse(Next(), CultureInfo.InvariantCulture) }; break;
            case "--server": server = Next().TrimEnd('/') + "/"; break;
            case "--download-speed": TeeSurge.CurlBundleOptions.aMaxReceiveSpeed = int.Parse(Next(), CultureInfo.InvariantCulture); break;
            case "--quality": options.Quality = int.Parse(Next(), CultureInfo.InvariantCulture); break;
            case "--map": TeeSurge.StageSettings.aMap = int.Parse(Next(), CultureInfo.InvariantCulture); break;
            case "--mode":
                TeeSurge.StageSettings.aMode = Next();
                _ = TeeSurge.StageSettings.GetEntry();
                break;
            case "--golfers": TeeSurge.StageSettings.aGolfers = int.Parse(Next(), CultureInfo.InvariantCulture); break;
            case "--tutorial":
                options.Scene = "Stage";
                TeeSurge.StageSettings.aTutorial = true;
                if (i + 1 >= args.Length || args[i + 1] != "wind") break;
                i++;
                TeeSurge.StageSettings.aWindLesson = true;
                break;
            case "--computer": TeeSurge.StageSettings.aComputer = true; break;
            case "--seed": TeeSurge.StageSettings.aSeed = int.Parse(Next(), CultureInfo.InvariantCulture); break;
            case "--weather": TeeSurge.StageSettings.aWeather = int.Parse(Next(), CultureInfo.InvariantCulture); break;
            case "--size":
                var size = Next().Split('x');
                (options.Width, options.Height) = (int.Parse(size[0]), int.Parse(size[1]));
                break;
            default:
                Console.Error.WriteLine($"Unknown option {args[i]}");
                return 2;
        }
    }
}
catch (Exception e) when (e is ArgumentException or FormatException or OverflowException or IndexOutOfRangeException)
{
    Console.Error.WriteLine(e is ArgumentException ? e.Message : $"{args[i - 1]} can't be {args[i]}");
    return 2;
}
// Whoever asks for a hole wants to play it at once.
if (options.Scene == "") options.Scene = args.Any(a => a is "--map" or "--mode" or "--golfers" or "--computer" or "--seed" or "--weather") ? "Stage" : "Launch";
settings = settings with { DataFolder = options.DataFolder, ContentFolder = Path.Combine(options.ContentFolder, ".."), Developer = options.Developer };
if (serves) return LocalServer.Run(settings);
// Windows with data folders of their own share a server, and each must find its golfer again whichever of them it ends with.
if (settings.Port == LocalServer.DefaultPort) settings = settings with { PlayersFolder = home };
// Past the loading screen edited tables show at once; that itself reads what the server sends.
if (options.Scene != "Launch" || options.Layout != null) TeeSurge.TableSource.aAssetFolder = Path.Combine(options.ContentFolder, "../../../assets");
if (options.Scene == "Stage") TeeSurge.StageEntry.aCurrent = TeeSurge.StageSettings.GetEntry();
// A stage or a layout opened by itself needs nobody to talk to.
var online = options is { Layout: null or "", Check: null, Bindings: false } && (options.Scene is "Launch" or "Lobby" or "NetworkPanel" or "MapDownload" || options.Scene.Contains("Sample") || TeeSurge.StageSettings.aTutorial);
// Two games with one data folder would play as the same golfer.
if (online && !Host.Claim(options.DataFolder, 1.5)) (options.Scene, online) = ("AlreadyOpen", false);
// The loading screen has small pictures of its own.
if (options is { Scene: "Launch", Layout: null }) (options.First, options.Next) = (["fonts", "first_", "title/"], ["ui_"]);
else options.First = ["fonts", "ui_"];
TeeSurge.GameStart.Prepare();
using var beside = online && server == null ? new ServerCopy(settings, Host.Seen) : null;
TeeSurge.GameNetworkManager.ServerStart = beside?.Ready();
TeeSurge.GameNetworkManager.StartServerAgain = beside == null ? null : beside.StartAgain;
TeeSurge.GameNetworkManager.ServerAddress = server ?? beside?.Address.ToString() ?? TeeSurge.GameNetworkManager.ServerAddress;
return Host.Run(options);
