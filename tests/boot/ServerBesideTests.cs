/*
 * Checks how ServerCopy finds or starts the server that runs beside the game, and how OwnFolder
 * guards the folder it works in. Most tests make a temporary folder, create a ServerCopy on it,
 * await Ready and then compare Address and Id; Id is the process of a server that this copy
 * started, and null if it uses another's. The copy must be disposed before its folder is deleted.
 * The tests of failing starts run the TeeSurge program itself and read its error output and exit
 * code.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using TeeSurge.Server;

namespace TeeSurge.Tests;

public class ServerBesideTests
{
    [Fact]
    public async Task AServerThatEndedComesBack()
    {
        var folder = Directory.CreateTempSubdirectory("server-beside-").FullName;
        using (ServerCopy server = new(new() { DataFolder = folder, Port = 0 }))
        {
            await server.Ready();
            var first = server.Id!.Value;
            Process.GetProcessById(first).Kill();
            // Waits at most 300 times 100 ms, about 30 seconds, for the killed process to be
            // replaced. The loop also ends while Id is null, so Ready is awaited again before the
            // test goes on.
            for (var i = 0; i < 300 && server.Id == first; i++) await Task.Delay(100);
            await server.Ready();
        }
        Directory.Delete(folder, true);
    }

    /// <summary>Windows of one player share a server; other people on the machine have their own.</summary>
    [Fact]
    public async Task EachPlayersFolderHasItsServer()
    {
        var (anna, ben) = (Directory.CreateTempSubdirectory("server-anna-").FullName, Directory.CreateTempSubdirectory("server-ben-").FullName);
        using (ServerCopy first = new(new() { DataFolder = anna, Port = 0 }))
        {
            await first.Ready();
            using ServerCopy other = new(new() { DataFolder = ben, Port = first.Address.Port });
            // The port asked for already belongs to the first player's server, so this one has to
            // take another.
            await other.Ready();
            using ServerCopy again = new(new() { DataFolder = Path.Combine(ben, "second"), PlayersFolder = ben, Port = first.Address.Port });
            Assert.NotEqual(first.Address, other.Address);
            Assert.NotNull(other.Id);
            // The third copy has its own data folder but names ben as the players' folder. It
            // therefore gets the address of ben's server and starts no process, which its null Id
            // shows.
            Assert.Equal((other.Address, null), (again.Address, again.Id));
        }
        Directory.Delete(anna, true);
        Directory.Delete(ben, true);
    }

    /// <summary>Windows keeps whole ranges of ports for itself: nobody is seen to listen there, and nobody else may.</summary>
    [Fact]
    public async Task APortThatCantBeHadIsPassedOver()
    {
        using TcpListener listener = new(IPAddress.Loopback, 0);
        listener.Start();
        using TcpClient kept = new();
        await kept.ConnectAsync((IPEndPoint)listener.LocalEndpoint);
        // This is the client's end of the connection: the port is in use, yet nobody listens on
        // it, so looking for a listener would not reveal that it is taken.
        var port = ((IPEndPoint)kept.Client.LocalEndPoint!).Port;
        var folder = Directory.CreateTempSubdirectory("server-beside-").FullName;
        using (ServerCopy server = new(new() { DataFolder = folder, Port = port }))
        {
            await server.Ready();
            Assert.NotEqual(port, server.Address.Port);
        }
        Directory.Delete(folder, true);
    }

    [Fact]
    public async Task TwoPeopleWhoStartInTheSameMomentEachHaveTheirServer()
    {
        var (anna, ben) = (Directory.CreateTempSubdirectory("server-anna-").FullName, Directory.CreateTempSubdirectory("server-ben-").FullName);
        // Both copies are given the same free port and started together, so at most one can have
        // it and the other must move on.
        var port = LocalListener.FreePort();
        using (ServerCopy first = new(new() { DataFolder = anna, Port = port }), second = new(new() { DataFolder = ben, Port = port }))
        {
            await Task.WhenAll(first.Ready(), second.Ready());
            Assert.NotEqual(first.Address, second.Address);
        }
        Directory.Delete(anna, true);
        Directory.Delete(ben, true);
    }

    /// <summary>The last server still writes its copy of the players' file; before that one was ended in the middle of it.</summary>
    [Fact]
    public async Task AStartWaitsForTheServerThatIsEnding()
    {
        var folder = Directory.CreateTempSubdirectory("server-beside-").FullName;
        var half = Path.Combine(folder, "server.db.good.new");
        // These are the leftovers of a copy that was broken off; the new server has to clear them
        // away.
        foreach (var left in (string[])[half, half + "-journal"]) await File.WriteAllTextAsync(left, "half a copy");
        using (var ending = OwnFolder.Take(Path.Combine(folder, "server.lock"), 0))
        {
            Assert.NotNull(ending);
            // While the lock is held, a second Take gives up after its 0.1 seconds and returns
            // null.
            Assert.Null(OwnFolder.Take(Path.Combine(folder, "server.lock"), 0.1));
            // The lock is let go after three seconds on another thread, while Ready below is
            // already waiting for it.
            _ = Task.Delay(3000).ContinueWith(_ => ending.Dispose(), TaskScheduler.Default);
            using ServerCopy server = new(new() { DataFolder = folder, Port = 0 });
            await server.Ready();
            // A disposed stream can't be read, so this proves that Ready didn't return before the
            // lock was free.
            Assert.False(ending.CanRead);
        }
        // The pattern ends in a star and so covers both the half copy and its journal.
        Assert.Empty(Directory.GetFiles(folder, Path.GetFileName(half) + "*"));
        Assert.True(File.Exists(Path.Combine(folder, "server.db.good")));
        Directory.Delete(folder, true);
    }

    /// <summary>Before any window opens, which this machine may not have.</summary>
    [Fact]
    public async Task AGameWhoseServerCantStartSaysWhy()
    {
        var folder = Directory.CreateTempSubdirectory("server-beside-").FullName;
        var file = Path.Combine(folder, "file");
        await File.WriteAllTextAsync(file, "");
        // The players' folder is given as a path to a plain file, which makes the start fail on
        // any machine.
        ProcessStartInfo start = new(Path.Combine(AppContext.BaseDirectory, "TeeSurge"), ["--scene", "Lobby", "--port", "0", "--data", folder, "--players", file]) { RedirectStandardError = true };
        using var game = Process.Start(start)!;
        // The errors are read to their end before the wait for the exit; otherwise a full pipe
        // could hold the game up for good.
        var told = await game.StandardError.ReadToEndAsync();
        await game.WaitForExitAsync();
        Assert.Equal(1, game.ExitCode);
        Assert.StartsWith("The server can't start: ", told);
        Directory.Delete(folder, true);
    }

    /// <summary>The database alone would try for half a minute, and then say that another program has it. Some disks in a network refuse each lock, as another program does here.</summary>
    [Fact]
    public async Task AServerThatCantLockFilesSaysSo()
    {
        if (!OperatingSystem.IsLinux()) return;
        var folder = Directory.CreateTempSubdirectory("server-beside-").FullName;
        var file = Path.Combine(folder, "server.try");
        using (FileStream refused = new(file, FileMode.Create, FileAccess.ReadWrite, FileShare.ReadWrite))
        {
            // The file is opened for sharing, so the other process can open it too and fails only
            // when it asks for the lock.
            refused.Lock(0, 1);
            ProcessStartInfo start = new(Path.Combine(AppContext.BaseDirectory, "TeeSurge"), ["--serve", "--beside", "--port", "0", "--data", folder]) { RedirectStandardError = true, RedirectStandardInput = true };
            using var server = Process.Start(start)!;
            server.StandardInput.Close();
            Assert.Contains(file, await server.StandardError.ReadToEndAsync());
            await server.WaitForExitAsync();
            Assert.Equal(1, server.ExitCode);
        }
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// The modes are octal 755, 555 and 777 in hexadecimal. The first two lose the rights of group
    /// and others: 0x1ed becomes 0x1c0 (700) and 0x16d becomes 0x140 (500), without gaining a right
    /// for the owner. A folder open to everybody, 0x1ff, is left as it is.
    /// </summary>
    [Theory]
    [InlineData("rwxr-xr-x", 0x1ed, 0x1c0), InlineData("r-x for all", 0x16d, 0x140), InlineData("shared by all", 0x1ff, 0x1ff)]
    public void NobodyElseLooksIntoAPlayersFolder(string before, int mode, int after)
    {
        if (OperatingSystem.IsWindows()) return;
        var folder = Directory.CreateTempSubdirectory("own-folder-").FullName;
        File.SetUnixFileMode(folder, (UnixFileMode)mode);
        OwnFolder.Make(folder);
        // The name of the case stands on both sides only so that a failure shows it.
        Assert.Equal((before, (UnixFileMode)after), (before, File.GetUnixFileMode(folder)));
        Directory.Delete(folder);
        // Now the folder doesn't exist, and Make has to create it with rights for its owner alone.
        OwnFolder.Make(folder);
        Assert.Equal((UnixFileMode)0x1c0, File.GetUnixFileMode(folder));
        Directory.Delete(folder);
    }
}
