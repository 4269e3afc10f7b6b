using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace TeeSurge.Bench;

/// <summary>
/// The built program from its start to the first picture, to the first tee of a new player, and to the lobby of a known one, without a graphics card.
/// Wanted: the first picture under 2 s, from there the tee under 6 s; the lobby under 4 s, and PLAY 2.5 s after the cover has gone, or 1.8 s if the player comes from a match.
/// </summary>
public static class StartBench
{
    const int Times = 3;
    /// <summary>From the lobby into a match, which is given up.</summary>
    const string Match = """
        wait Match 60
        wait 1
        tap Match
        wait Tours
        wait 0.6
        tap Tours
        wait Play
        wait 0.6
        tap Play
        wait Setup 60
        wait 2
        tap Setup
        wait UISetting/AnimRoot/BG/Forfeit
        wait 0.6
        tap UISetting/AnimRoot/BG/Forfeit
        wait UISettingForfeit/AnimRoot/BG/Forfeit
        wait 0.6
        tap UISettingForfeit/AnimRoot/BG/Forfeit
        wait OnlyToLobby 30
        wait 1

        """;

    public static void Run()
    {
        var top = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(top, "Directory.Build.props"))) top = Path.GetDirectoryName(top)!;
        var program = Path.Combine(top, "app/bin/Release/net10.0/TeeSurge");
        if (!File.Exists(program))
        {
            Console.WriteLine("app is not built for Release");
            return;
        }
        var folder = Directory.CreateTempSubdirectory("start-").FullName;
        var log = "";
        for (var i = 0; i < Times; i++)
        {
            var data = Path.Combine(folder, i.ToString());
            var (first, tee) = Start(data, "StartButton");
            Console.WriteLine($"new player:   first picture after {first:0.00} s, first tee {tee - first:0.00} s later");
            File.WriteAllText(Path.Combine(data, "preferences.json"), """{"KvTutorialType":"7"}""");
            Start(data, "Match"); // brings the account
            (first, var lobby) = Start(data, "Match");
            Console.WriteLine($"known player: first picture after {first:0.00} s, lobby after {lobby:0.00} s, PLAY {PlayAfterCover():0.00} s after the cover");
            (first, lobby) = Start(data, "Match", Match, "tap OnlyToLobby");
            Console.WriteLine($"from a match: lobby after {lobby - first:0.00} s, PLAY {PlayAfterCover():0.00} s after the cover");
        }
        Directory.Delete(folder, true);

        double PlayAfterCover() => TimeOf("MenuPlay is open") - TimeOf("The lobby is uncovered");

        // The last time.
        double TimeOf(string line) => double.Parse(Regex.Match(log, $@"{line}, time = ([\d.]+)", RegexOptions.RightToLeft).Groups[1].Value, CultureInfo.InvariantCulture);

        // Seconds until the loading screen, or until the step, and until that node is seen after it.
        (double First, double Then) Start(string data, string node, string before = "wait 0.01\n", string step = "")
        {
            string script = Path.Combine(folder, "script.txt"), first = Path.Combine(folder, "first.png"), then = Path.Combine(folder, "then.png");
            File.WriteAllText(script, $"{before}picture {first}\n{step}\nwait {node} 60\npicture {then}\nwait 0.5\nquit\n");
            ProcessStartInfo start = new(Path.Combine(top, "tools/screenless.sh")) { RedirectStandardError = true, RedirectStandardOutput = true };
            foreach (var argument in (string[])["sh", "-c", "date +%s.%N >\"$0\"; exec \"$@\"", Path.Combine(folder, "began"), program, "--data", data, "--port", "0", "--script", script])
                start.ArgumentList.Add(argument);
            using var process = Process.Start(start)!;
            process.ErrorDataReceived += (_, _) => { };
            process.BeginErrorReadLine();
            log = process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            var began = File.GetLastWriteTimeUtc(Path.Combine(folder, "began"));
            return ((File.GetLastWriteTimeUtc(first) - began).TotalSeconds, (File.GetLastWriteTimeUtc(then) - began).TotalSeconds);
        }
    }
}
