/*
 * Copies the real start scripts into a temporary folder and runs them with a shell script that
 * poses as dotnet. Its "build" writes a program that prints the .NET variables and the arguments
 * it was started with. The output therefore tells both whether a build took place and which .NET
 * the game would use.
 */
using System.Diagnostics;

namespace TeeSurge.Tests;

/// <summary>The command that builds and starts the game, with a small .NET in place of the real one.</summary>
public sealed class PlayCommandTests : IDisposable
{
    // It tells where a built program would look for .NET.
    const string DotNet = """
        #!/bin/sh
        here=$(dirname "$0")
        case $1 in
            --list-sdks) echo "10.0.100 [$here/sdk]" ;;
            --list-runtimes) for name in AspNetCore NETCore; do echo "Microsoft.$name.App 10.0.0 [$here/shared/Microsoft.$name.App]"; done ;;
            build)
                mkdir -p "$2/bin/Release/net10.0" "$2/../out/content"
                printf '#!/bin/sh\necho "$DOTNET_ROOT|$DOTNET_ROOT_X64|$*"\n' >"$2/bin/Release/net10.0/TeeSurge"
                chmod +x "$2/bin/Release/net10.0/TeeSurge" ;;
        esac
        """;

    readonly string mFolder = Directory.CreateTempSubdirectory("play-command-").FullName;

    public void Dispose() => Directory.Delete(mFolder, true);

    [Fact]
    public void TheGameStartsFromAnywhereWithTheDotNetThatHasBuiltIt()
    {
        if (!OperatingSystem.IsLinux()) return;
        var home = Path.Combine(mFolder, "my .NET");
        // Spaces and letters beyond ASCII in both paths break a script that forgets its quotes.
        var top = Path.Combine(mFolder, "Spiele für 골프");
        Directory.CreateDirectory(home);
        Directory.CreateDirectory(Path.Combine(top, "app"));
        Directory.CreateDirectory(Path.Combine(top, "tools"));
        // A shell's cd also searches CDPATH, which points here below. A script that changes to its
        // folder by a relative name could land in this empty namesake.
        Directory.CreateDirectory(Path.Combine(mFolder, "elsewhere", Path.GetFileName(top)));
        foreach (var file in (string[])["play", "tools/begin.sh"]) File.Copy(Path.Combine(Repository.Top, file), Path.Combine(top, file));
        // What this machine lacks is no matter here.
        File.WriteAllText(Path.Combine(top, "tools/setup.sh"), "#!/bin/sh\n");
        File.SetUnixFileMode(Path.Combine(top, "tools/setup.sh"), UnixFileMode.UserRead | UnixFileMode.UserExecute);
        File.WriteAllText(Path.Combine(home, "dotnet"), DotNet);
        File.SetUnixFileMode(Path.Combine(home, "dotnet"), UnixFileMode.UserRead | UnixFileMode.UserExecute);
        // Started through this link, the script has to follow it to find its own folder.
        File.CreateSymbolicLink(Path.Combine(mFolder, "golf"), Path.Combine(top, "play"));

        const string Building = "Building the game; the first time takes some minutes\n";
        // The fake program prints DOTNET_ROOT, DOTNET_ROOT_X64 and its arguments with bars
        // between. The first must be the .NET that built it and the second empty, although both
        // are set to another path below.
        var started = $"{home}||--help two words\n";
        (string Folder, string[] Command, string Output)[] cases =
        [
            (mFolder, ["./golf"], Building + started),
            (mFolder, ["./golf"], started),
            (mFolder, ["Spiele für 골프/play"], started),
            (top, ["sh", "play"], started),
        ];
        // The order counts: only the first start builds, and the others must find its result and
        // stay silent about building.
        foreach (var (folder, command, output) in cases)
        {
            ProcessStartInfo start = new("/usr/bin/env", [.. command, "--help", "two words"]) { WorkingDirectory = folder, RedirectStandardOutput = true };
            // In front of the rest, so that the fake dotnet is found before a real one.
            start.Environment["PATH"] = $"{home}:{Environment.GetEnvironmentVariable("PATH")}";
            start.Environment["CDPATH"] = Path.Combine(mFolder, "elsewhere");
            start.Environment["DOTNET_ROOT"] = start.Environment["DOTNET_ROOT_X64"] = "/an/older/one";
            using var play = Process.Start(start)!;
            // Read to the end before waiting, or a full pipe could hold up the program for ever.
            Assert.Equal(output, play.StandardOutput.ReadToEnd());
            play.WaitForExit();
        }
    }
}
