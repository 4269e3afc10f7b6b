using System.Collections.Concurrent;
using System.Diagnostics;
using TeeSurge.Tests;

namespace TeeSurge.Bench;

/// <summary>Plays a script in the built program, as a player has it, and looks at its process meanwhile.</summary>
sealed class PlayerRun : IDisposable
{
    /// <summary>From the lobby's Play page into a match; it ends with the first look at the hole.</summary>
    public const string ToHole = $"clear Match\n{Ways.Search}wait Setup 90\nwait 5\n";
    /// <summary>Gives the match up, as far as its result. On a busy machine a turn may run out meanwhile, which closes what is open.</summary>
    public const string ToResult = """
        until UISetting/AnimRoot/BG/Forfeit "tap Setup" "wait 1"
        until UISettingForfeit/AnimRoot/BG/Forfeit "tap UISetting/AnimRoot/BG/Forfeit" "wait 1"
        tap UISettingForfeit/AnimRoot/BG/Forfeit
        wait OnlyToLobby 60
        wait 1

        """;
    public const string ToLobby = $"{ToResult}tap OnlyToLobby\nclear Match\nwait 5\n";

    readonly string mFolder = Directory.CreateTempSubdirectory("player-").FullName;
    /// <summary>A number of its own, but not 0: then the game would wait for its server before it opens its window.</summary>
    readonly string mPort = Random.Shared.Next(30_000, 60_000).ToString(System.Globalization.CultureInfo.InvariantCulture);

    public static string Program => Path.Combine(Repository.Top, "app/bin/Release/net10.0/TeeSurge");

    public string Data => Path.Combine(mFolder, "data");

    /// <summary>A golfer who has played his first game and has an account.</summary>
    public PlayerRun MakeKnown()
    {
        Directory.CreateDirectory(Data);
        File.WriteAllText(Path.Combine(Data, "preferences.json"), """{"KvTutorialType":"7"}""");
        Play("clear Match\nwait 3\n", _ => { });
        return this;
    }

    /// <summary>What the script marks with "picture NAME" is told as soon as it is reached.</summary>
    /// <returns>Seconds since the start, and of processor time, at each mark.</returns>
    public Dictionary<string, (double Seconds, double Work)> Play(string script, Action<Process> look, params string[] options)
    {
        var file = Path.Combine(mFolder, "script.txt");
        File.WriteAllText(file, script + "quit\n");
        return Start(look, [Program, "--data", Data, "--port", mPort, "--script", file, .. options]);
    }

    /// <summary>What each program with a window needs; its mark is "bare".</summary>
    public Dictionary<string, (double Seconds, double Work)> OpenBareWindow() =>
        Start(_ => { }, ["env", "BARE_PICTURE=" + Path.Combine(mFolder, "bare.png"), .. Self, nameof(BareWindow)]);

    /// <summary>This program may have been started as "dotnet Bench.dll".</summary>
    static string[] Self => Environment.ProcessPath is { } path && Path.GetFileNameWithoutExtension(path) != "dotnet" ? [path] : ["dotnet", typeof(PlayerRun).Assembly.Location];

    Dictionary<string, (double Seconds, double Work)> Start(Action<Process> look, string[] command)
    {
        var id = Path.Combine(mFolder, "id");
        foreach (var old in Directory.GetFiles(mFolder, "*.png")) File.Delete(old);
        File.Delete(id);
        ProcessStartInfo start = new(Path.Combine(Repository.Top, "tools/screenless.sh")) { RedirectStandardError = true, RedirectStandardOutput = true, WorkingDirectory = mFolder };
        foreach (var argument in (string[])["sh", "-c", "echo $$ >\"$0\"; exec \"$@\"", id, .. command]) start.ArgumentList.Add(argument);
        using var process = Process.Start(start)!;
        ConcurrentQueue<string> said = [];
        process.OutputDataReceived += (_, line) => said.Enqueue(line.Data ?? "");
        process.ErrorDataReceived += (_, line) => said.Enqueue(line.Data ?? "");
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        Dictionary<string, (double, double)> marks = [];
        Process? game = null;
        while (!process.WaitForExit(20))
        {
            if (game == null && File.Exists(id) && int.TryParse(File.ReadAllText(id), out var number)) game = Process.GetProcessById(number);
            if (game == null) continue;
            try
            {
                game.Refresh();
                foreach (var mark in Directory.GetFiles(mFolder, "*.png").Select(picture => Path.GetFileNameWithoutExtension(picture)!).Where(mark => !marks.ContainsKey(mark)))
                    marks[mark] = ((DateTime.Now - game.StartTime).TotalSeconds, game.TotalProcessorTime.TotalSeconds);
                look(game);
            }
            catch (Exception e) when (e is InvalidOperationException or ArgumentException)
            {
                // It has just ended.
            }
        }
        game?.Dispose();
        return process.ExitCode == 0 ? marks : throw new InvalidOperationException($"It ended with {process.ExitCode}:\n{string.Join('\n', said.TakeLast(20))}");
    }

    public void Dispose() => Directory.Delete(mFolder, true);
}
