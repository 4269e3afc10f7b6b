using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>A server with an empty folder of its own. It can be killed and started again on what it left behind.</summary>
public sealed class ServerFixture : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("server-test").FullName;
    ServerCopy? server;

    public Uri Address => server!.Address;
    public string Database => Path.Combine(folder, "server.db");
    /// <summary>What "server.json" says. Two who look for each other never meet a house golfer, however late one of them comes.</summary>
    public string Settings { get; init; } = """{"PairAfter":600}""";

    public Task InitializeAsync() => Start();

    public async Task Start(string? settings = null)
    {
        await File.WriteAllTextAsync(Path.Combine(folder, "server.json"), settings ?? Settings);
        server?.Dispose();
        server = new(new() { DataFolder = folder, Port = LocalServer.FreePort(), Developer = true });
        await server.Ready();
    }

    public void Kill() => server!.Kill();
    public Task<ServerClient> Login(string id) => new ServerClient(Address).Login(id);

    public Task DisposeAsync()
    {
        server?.Dispose();
        Directory.Delete(folder, true);
        return Task.CompletedTask;
    }
}
