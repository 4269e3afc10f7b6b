using System.Diagnostics;

namespace TeeSurge.Tests;

/// <summary>What the commands do about packages that a machine lacks, with a small system in place of the real one.</summary>
public sealed class SetupCommandTests : IDisposable
{
    /// <summary>It asks the variables for the machine, has the packages that lie in "sources", and installs all that it is asked for at once or nothing.</summary>
    static readonly Dictionary<string, string> sSystem = new()
    {
        ["uname"] = """[ "$1" = -s ] && echo Linux || echo "$MACHINE" """,
        ["getconf"] = """case $LIBC in musl*) exit 1 ;; *) echo "$LIBC" ;; esac""",
        ["ldd"] = """echo "$LIBC" >&2; exit 1""",
        ["id"] = """echo "$USER_ID" """,
        ["sudo"] = "exit 1",
        ["ldconfig"] = "ls libraries",
        ["apt-cache"] = """[ -e "sources/$2" ]""",
        ["apt-get"] = """
            [ "$1" = install ] || exit 0
            for name; do
                case $name in lib*) [ -e "sources/$name" ] || { echo "E: Unable to locate package $name"; exit 100; } ;; esac
            done
            for name; do case $name in lib*) cp sources/$name/* libraries ;; esac; done
            """,
    };
    /// <summary>
    /// These files make a machine that lacks nothing; a case takes away those it names.
    /// </summary>
    static readonly string[] sLibraries =
    [
        "libGL.so.1", "libGLX_mesa.so.0", "libX11.so.6", "libXcursor.so.1", "libXext.so.6", "libXi.so.6", "libXinerama.so.1", "libXrandr.so.2", "libXrender.so.1",
        "libssl.so.3", "libasound.so.2", "libcurl.so.4", "libXss.so.1", "libraylib.so",
    ];
    /// <summary>
    /// Only these packages can be had. Neither libxi6 nor libxss1 is among them, so installing
    /// either fails with apt-get's message, and the cases show the difference: without libxi6 the
    /// script ends with 1, without libxss1 it goes on.
    /// </summary>
    static readonly (string Package, string Library)[] sSources = [("libssl3", "libssl.so.3"), ("libasound2t64", "libasound.so.2"), ("libcurl4", "libcurl.so.4")];

    readonly string mFolder = Directory.CreateTempSubdirectory("setup-command-").FullName;

    public void Dispose() => Directory.Delete(mFolder, true);

    /// <summary>
    /// The columns are the libraries left out, the variables that differ, the exit code, and the
    /// exact output and errors. A user who isn't root has nothing installed: a missing libssl then
    /// gives 1, while libasound and libXss alone are only recommended and give 0. An old glibc does
    /// no harm as long as libraylib is found.
    /// </summary>
    [Theory]
    [InlineData("", "", 0, "", "")]
    [InlineData("libssl libasound libXss libcurl", "", 0, "Installing libssl3 libasound2 libcurl4 libxss1", "The game does without libxss1, which could not be installed: E: Unable to locate package libxss1")]
    [InlineData("libasound", "", 0, "Installing libasound2", "")]
    [InlineData("libXi libasound", "", 1, "Installing libxi6 libasound2", "E: Unable to locate package libxi6\nThese packages could not be installed: libxi6")]
    [InlineData("libssl libasound", "USER_ID=1000", 1, "", "These packages are missing; install them as root: apt-get install libssl3; the game would be better with these, too: libasound2")]
    [InlineData("libasound libXss", "USER_ID=1000", 0, "", "The game would be better with these; they have Debian's names: libasound2 libxss1")]
    [InlineData("libraylib", "", 0, "", "")]
    [InlineData("libraylib libssl", "MACHINE=aarch64", 1, "", "The game needs Linux on x86_64 with glibc 2.35 or later, as Ubuntu 22.04 and Debian 12 have; here is aarch64 with glibc 2.36\nElsewhere it starts only if the system has Raylib 5.5 of its own (libraylib.so)")]
    [InlineData("libraylib", "LIBC=glibc 2.34", 1, "", "The game needs Linux on x86_64 with glibc 2.35 or later, as Ubuntu 22.04 and Debian 12 have; here is x86_64 with glibc 2.34\nElsewhere it starts only if the system has Raylib 5.5 of its own (libraylib.so)")]
    [InlineData("libraylib libGL", "LIBC=musl libc (x86_64)", 1, "", "The game needs Linux on x86_64 with glibc 2.35 or later, as Ubuntu 22.04 and Debian 12 have; here is x86_64 with musl libc (x86_64)\nElsewhere it starts only if the system has Raylib 5.5 of its own (libraylib.so)")]
    [InlineData("", "LIBC=glibc 2.31", 0, "", "")]
    public async Task WhatAMachineLacksIsInstalledOrNamed(string missing, string unusual, int code, string output, string errors)
    {
        if (!OperatingSystem.IsLinux()) return;
        foreach (var (name, lines) in sSystem)
        {
            var file = Path.Combine(mFolder, name);
            File.WriteAllText(file, "#!/bin/sh\n" + lines);
            // The kernel refuses to start a script without the right to execute it, and the shell
            // has to read it as well.
            File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        }
        var libraries = Directory.CreateDirectory(Path.Combine(mFolder, "libraries")).FullName;
        // Names are compared up to the first dot, so "libGL" takes away libGL.so.1 but leaves
        // libGLX_mesa.so.0.
        foreach (var library in sLibraries)
            if (!missing.Split(' ').Contains(library[..library.IndexOf('.')])) File.WriteAllText(Path.Combine(libraries, library), "");
        foreach (var (package, library) in sSources) File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(mFolder, "sources", package)).FullName, library), "");

        ProcessStartInfo start = new(Path.Combine(Repository.Top, "tools/setup.sh"), ["play"]) { WorkingDirectory = mFolder, RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true };
        // The temporary folder comes first in PATH, so its commands hide the real ones, while the
        // rest of PATH still supplies tools such as cp and ls. The case's own variables come last
        // and replace the usual values: USER_ID=1000 overrides USER_ID=0. Splitting at the first
        // equals sign keeps any later one in the value.
        foreach (var variable in (string[])[$"PATH={mFolder}:{Environment.GetEnvironmentVariable("PATH")}", "MACHINE=x86_64", "LIBC=glibc 2.36", "USER_ID=0", .. unusual.Split(',', StringSplitOptions.RemoveEmptyEntries)])
            start.Environment[variable[..variable.IndexOf('=')]] = variable[(variable.IndexOf('=') + 1)..];
        using var setup = Process.Start(start)!;
        setup.StandardInput.Close();
        // Reading of the errors begins before the output is awaited, so neither pipe can fill up
        // and block the script.
        var said = setup.StandardError.ReadToEndAsync();
        Assert.Equal((output, errors), ((await setup.StandardOutput.ReadToEndAsync()).TrimEnd(), (await said).TrimEnd()));
        setup.WaitForExit();
        Assert.Equal(code, setup.ExitCode);
        // After a successful installation libXss is there only if it was there before, since no
        // source has it.
        if (output != "" && code == 0) Assert.Equal(!missing.Contains("libXss"), File.Exists(Path.Combine(libraries, "libXss.so.1")));
    }
}
