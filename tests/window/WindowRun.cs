using System.Diagnostics;

namespace TeeSurge.Tests;

/// <summary>
/// Plays a script in the built game, in a real window that nobody sees, small and with a data folder of its own.
/// Tests that use it carry [Trait("Category", "Window")].
/// </summary>
public sealed record WindowRun(int ExitCode, string Output, string Folder)
{
    /// <summary>What is worth a look after the tests.</summary>
    static readonly System.Collections.Concurrent.ConcurrentBag<string> sBad = [];
    static readonly System.Collections.Concurrent.ConcurrentBag<string> sFolders = [];
    static readonly string sGame = Path.Combine(AppContext.BaseDirectory, "TeeSurge");
    /// <summary>Somebody wants to see what happens: "./test --watch".</summary>
    static readonly bool sIsWatched = Environment.GetEnvironmentVariable("WATCH_TESTS") != null;
    // Each window draws in software on a core of its own; two may wait for each other.
    static readonly SemaphoreSlim sRoom = new(sIsWatched ? 2 : Math.Max(2, Environment.ProcessorCount * 3 / 4));

    static readonly SemaphoreSlim sOrder = new(1);
    /// <summary>A busy machine takes several times as long as a quiet one.</summary>
    static readonly TimeSpan sPatience = TimeSpan.FromMinutes(15);

    /// <summary>Ends after the last line. Files that the script names without a path lie in <see cref="Folder"/>.</summary>
    public static WindowRun Script(string script, params string[] options) => Play(script, null, options);

    /// <summary>Plays at its natural pace; all that one would hear lies then in <paramref name="recording"/>, a WAV file.</summary>
    public static WindowRun Record(string recording, string script, params string[] options) => Play(script, recording, options);

    /// <summary>With variables of the environment.</summary>
    public static WindowRun ScriptWith(Dictionary<string, string> environment, string script, params string[] options) => Play(script, null, options, environment);

    /// <summary>A second window while the first one waits for it, which must not wait for room in turn.</summary>
    public static WindowRun Beside(Dictionary<string, string> environment, string script, params string[] options) => Play(script, null, options, environment, false);

    /// <summary>Plays one script after the other without waiting for room in between: a long row would else end long after all others.</summary>
    public static void InARow(IEnumerable<string> scripts, params string[] options)
    {
        sRoom.Wait();
        try
        {
            foreach (var script in scripts) Play(script, null, options, takesRoom: false).Good();
        }
        finally
        {
            sRoom.Release();
        }
    }

    /// <summary>
    /// Windows that play with each other or with the test: one for each list of options, all at once as soon as there is room for them.
    /// Returns when they begin.
    /// </summary>
    public static async Task<Task<WindowRun>[]> Together(string script, params string[][] options)
    {
        // One group after the other, or two would each hold half of their room for ever.
        await sOrder.WaitAsync();
        try
        {
            foreach (var _ in options) await sRoom.WaitAsync();
        }
        finally
        {
            sOrder.Release();
        }
        return Array.ConvertAll(options, own => Task.Factory.StartNew(() =>
        {
            try
            {
                return Play(script, null, own, takesRoom: false);
            }
            finally
            {
                sRoom.Release();
            }
        }, TaskCreationOptions.LongRunning));
    }

    static WindowRun Play(string script, string? recording, string[] options, Dictionary<string, string>? environment = null, bool takesRoom = true)
    {
        var folder = NewFolder();
        var file = Path.Combine(folder, "script.txt");
        File.WriteAllText(file, script + "\nquit\n");
        return Start(folder, ["--script", file, .. options], recording, environment, takesRoom);
    }

    public static WindowRun Start(params string[] options) => Start(NewFolder(), options);

    /// <summary>Fails with the game's output if it did not end well.</summary>
    public WindowRun Good()
    {
        if (ExitCode != 0) sBad.Add(Folder);
        Assert.True(ExitCode == 0, $"Exit code {ExitCode}; files in {Folder}\n{Output}");
        return this;
    }

    static WindowRun Start(string folder, string[] options, string? recording = null, Dictionary<string, string>? environment = null, bool takesRoom = true)
    {
        var screenless = Path.Combine(Repository.Top, "tools/screenless.sh");
        string[] way = recording != null ? [Path.Combine(Repository.Top, "tools/record.sh"), recording, screenless, sGame] : sIsWatched ? [sGame] : [screenless, sGame];
        var start = new ProcessStartInfo(way[0])
        {
            WorkingDirectory = folder,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            RedirectStandardInput = true,
        };
        // Sounds take the time they take.
        string[] pace = recording != null || sIsWatched || environment?.ContainsKey("PULSE_SERVER") == true ? [] : ["--fixed"];
        // The usual server keeps the golfers of whoever runs the tests.
        string[] server = options.Contains("--server") || options.Contains("--port") ? [] : ["--port", "0"];
        string[] size = sIsWatched ? [] : ["--size", "270x480", "--quality", "0"];
        string[] all = [.. way[1..], .. pace, .. server, .. size, "--data", Path.Combine(folder, "data"), .. options];
        foreach (var option in all) start.ArgumentList.Add(option);
        foreach (var (name, value) in environment ?? []) start.Environment[name] = value;
        if (takesRoom) sRoom.Wait();
        try
        {
            using var process = Process.Start(start)!;
            process.StandardInput.Close();
            var output = process.StandardOutput.ReadToEndAsync();
            var errors = process.StandardError.ReadToEndAsync();
            if (!process.WaitForExit(sPatience))
            {
                process.Kill(true);
                process.WaitForExit();
                return new(-1, $"{output.Result}{errors.Result}\nThe game did not end within {sPatience.TotalMinutes} minutes", folder);
            }
            return new(process.ExitCode, output.Result + errors.Result, folder);
        }
        finally
        {
            if (takesRoom) sRoom.Release();
        }
    }

    /// <summary>A data folder that is empty, but for the first game, which is over.</summary>
    public static string NewPlayer()
    {
        var data = NewFolder();
        File.WriteAllText(Path.Combine(data, "preferences.json"), """{"KvTutorialType":"7","KvTutorialClubChange":"1"}""");
        return data;
    }

    static string NewFolder()
    {
        var folder = Directory.CreateTempSubdirectory("tee-surge-window-").FullName;
        sFolders.Add(folder);
        return folder;
    }

    // The runner leaves a process that ends no time to delete so much itself.
    static WindowRun() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Process.Start("rm", ["-rf", .. sFolders.Except(sBad)]);
}
