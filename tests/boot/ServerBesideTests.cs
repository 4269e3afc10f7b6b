using System.Diagnostics;
using TeeSurge.Server;

namespace TeeSurge.Tests;

public class ServerBesideTests
{
    [Fact]
    public async Task AServerThatEndedComesBack()
    {
        var folder = Directory.CreateTempSubdirectory("server-beside-").FullName;
        using (ServerCopy server = new(new() { DataFolder = folder, Port = LocalServer.FreePort() }))
        {
            await server.Ready();
            var first = server.Id!.Value;
            Process.GetProcessById(first).Kill();
            for (var i = 0; i < 300 && server.Id == first; i++) await Task.Delay(100);
            await server.Ready();
        }
        Directory.Delete(folder, true);
    }
}
