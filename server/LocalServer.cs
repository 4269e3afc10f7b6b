using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace TeeSurge.Server;

/// <summary>The game and content server of this machine.</summary>
public static class LocalServer
{
    public const int DefaultPort = 28711;
    /// <summary>Client and server must agree on it.</summary>
    public const int Protocol = 1;
    /// <summary>What a server ends with when somebody else has its port.</summary>
    public const int PortTaken = 2;
    const string Listening = "The server listens on ", Stranger = "This server answers only to its own name, and to no web page.\n";

    /// <summary>The game's own have a few thousand letters. Anybody can send any number at once, and each is in memory until its last letter has come.</summary>
    const int LargestForm = 1 << 16;
    /// <summary>Seconds for a whole form, after which the game itself gives up.</summary>
    const int LongestForm = 10;

    /// <summary>
    /// What a server answers to "hello": its kind, and whose players it keeps. People who share a machine have servers of their own.
    /// </summary>
    public static string Hello(ServerSettings settings)
    {
        var players = Path.TrimEndingDirectorySeparator(Path.GetFullPath(settings.PlayersFolder ?? settings.DataFolder));
        return $"Tee Surge server {Protocol} {Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(players)))[..16]}";
    }

    /// <summary>The address in a line of a server's output that tells it.</summary>
    public static Uri? AddressIn(string? line) => line?.StartsWith(Listening) == true ? new(line[Listening.Length..]) : null;

    /// <summary>Runs until it is told to stop.</summary>
    public static int Run(ServerSettings settings)
    {
        try
        {
            Serve(settings);
            return 0;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException or SqliteException or SocketException)
        {
            var isTaken = e.InnerException is AddressInUseException;
            ServerLog.Write($"The server can't start: {e.Message}{(isTaken ? " Another port can be named by --port." : "")}");
            return isTaken ? PortTaken : 1;
        }
    }

    static void Serve(ServerSettings settings)
    {
        Engine.OwnFolder.Make(settings.DataFolder);
        var players = settings.PlayersFolder ?? settings.DataFolder;
        Engine.OwnFolder.Make(players);
        // Players are kept in memory: a second server with the same folder would overwrite them. One that is ending still writes its copy.
        using var alone = Engine.OwnFolder.Take(Path.Combine(players, "server.lock"), ServerCopy.LongestEnd.TotalSeconds + 1) ?? throw new IOException($"another server keeps {players}. Close your own game before you start or restart the server.");
        // Some disks in a network lock no files. The database would try for half a minute, and then blame another program.
        Engine.OwnFolder.TryLock(Path.Combine(players, "server.try"));
        settings = settings.WithFile();
        // The tables take as long as the web server, and the game waits for both.
        var loading = Task.Run(() => new World(settings));
        using var app = Build(settings);
        using var world = loading.GetAwaiter().GetResult();
        Api api = new(world);
        Sockets sockets = new(world);
        app.MapPost("/api/{route}", api.Answer);
        app.Map("/{channel}/socket.io/", sockets.Serve);
        if (settings.FollowsGames) app.MapPost("/clock/{seconds:double}/{game?}", async (double seconds, string? game) =>
            (await world.Follow(game, seconds)).ToString(CultureInfo.InvariantCulture));
        app.Start();
        world.Port = new Uri(app.Urls.First()).Port;
        ServerLog.Tell($"{Listening}{app.Urls.First()}/");
        var life = app.Lifetime;
        life.ApplicationStopping.Register(world.Stop);
        // A terminal that closes is no reason to break off.
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, signal =>
        {
            signal.Cancel = true;
            life.StopApplication();
        });
        if (settings.EndsWithInput)
            new Thread(() =>
            {
                while (Console.In.Read() >= 0) { }
                life.StopApplication();
            }) { IsBackground = true }.Start();
        app.WaitForShutdown();
    }

    static WebApplication Build(ServerSettings settings)
    {
        // Else it watches for a file of settings that it doesn't have. A system lets its user watch few files at once, and without one left nothing would start.
        const string watchesNothing = "--hostBuilder:reloadConfigOnChange=false";
        var builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions { ContentRootPath = settings.ContentFolder, Args = [watchesNothing] });
        builder.Logging.SetMinimumLevel(LogLevel.Warning);
        builder.Logging.AddFilter("Microsoft.Extensions.Hosting", LogLevel.None); // a page of it; Run says why in a sentence
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(1));
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(IPAddress.Loopback, settings.Port);
            kestrel.Limits.MaxRequestBodySize = LargestForm;
            kestrel.Limits.MinRequestBodyDataRate = new(LargestForm / LongestForm, TimeSpan.FromSeconds(LongestForm));
            kestrel.AddServerHeader = false;
        });
        var app = builder.Build();
        app.Use((http, next) => IsOurs(http.Request, http.Connection.LocalPort, settings.Public) ? next(http) : Refuse(http));
        app.Use(new Crowd().Admit);
        app.UseWebSockets();
        // Packs have no file extension.
        app.UseStaticFiles(new StaticFileOptions
        {
            RequestPath = "/cdn", ServeUnknownFileTypes = true, FileProvider = new PhysicalFileProvider(Path.Combine(Path.GetFullPath(settings.ContentFolder), "cdn")),
        });
        var hello = Hello(settings);
        app.MapGet("/hello", () => hello);
        app.MapGet("/pages/{name}", (string name, HttpRequest request) => ShowPage(name, request, settings.Public != null));
        return app;
    }

    static IResult ShowPage(string name, HttpRequest request, bool isAway) =>
        Pages.Get(name, request.Query["nation_cd"] == "KR", isAway) is { } page ? TypedResults.Content(page, "text/html; charset=utf-8") : TypedResults.NotFound();

    /// <summary>Every web page may call this machine. Its browser names the page, or the name under which the page reached us; the game does neither.</summary>
    static bool IsOurs(HttpRequest request, int port, Uri? known) =>
        (request.Host.Host is "127.0.0.1" or "localhost" && request.Host.Port == port || known?.Host.Equals(request.Host.Host, StringComparison.OrdinalIgnoreCase) == true)
        && !request.Headers.ContainsKey("Origin");

    static Task Refuse(HttpContext http)
    {
        http.Response.StatusCode = StatusCodes.Status403Forbidden;
        return http.Response.WriteAsync(Stranger);
    }
}
