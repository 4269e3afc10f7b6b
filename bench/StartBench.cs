using System.Globalization;
using System.Text.RegularExpressions;

namespace TeeSurge.Bench;

/// <summary>
/// The built program from its start to the first picture, to the first tee of a new player, and to the lobby of a known one, without a graphics card.
/// Wanted: the first picture within twice the time of a bare window, from there the tee under 6 s; the lobby under 5 s, and PLAY 2.5 s after the cover has gone, or 1.8 s
/// if the player comes from a match. On a busy machine only the ratio and the processor time tell something.
/// </summary>
public static class StartBench
{
    const int Times = 3;

    public static void Run()
    {
        List<double> ratios = [];
        for (var i = 0; i < Times; i++)
        {
            using PlayerRun player = new();
            var bare = player.OpenBareWindow()["bare"];
            var marks = player.Play("wait 0.01\npicture first.png\nwait StartButton 90\npicture tee.png\nwait 0.5\n", _ => { });
            var (first, tee) = (marks["first"], marks["tee"]);
            ratios.Add(first.Seconds / bare.Seconds);
            Console.WriteLine($"bare window:  {Text(bare)}");
            Console.WriteLine($"new player:   first picture after {Text(first)}, x {ratios[^1]:0.0}; first tee {tee.Seconds - first.Seconds:0.00} s later");
            player.MakeKnown();
            marks = player.Play($"wait 0.01\npicture first.png\nwait Match 90\npicture lobby.png\n{PlayerRun.ToHole}{PlayerRun.ToLobby.Replace("tap OnlyToLobby\n", "picture end.png\ntap OnlyToLobby\n")}picture again.png\nwait 0.5\n", _ => { });
            Console.WriteLine($"known player: first picture after {Text(marks["first"])}, lobby after {Text(marks["lobby"])}");
            string[] log = File.ReadAllLines(Path.Combine(player.Data, "log.txt"));
            double[] uncovered = [.. TimesOf("The lobby is uncovered")], open = [.. TimesOf("MenuPlay is open")];
            Console.WriteLine($"PLAY after the cover: {open[0] - uncovered[0]:0.00} s, after a match {open[^1] - uncovered[^1]:0.00} s");

            IEnumerable<double> TimesOf(string line) =>
                log.Select(l => Regex.Match(l, $@"{line}, time = ([\d.]+)")).Where(m => m.Success).Select(m => double.Parse(m.Groups[1].Value, CultureInfo.InvariantCulture));
        }
        Console.WriteLine($"first picture against a bare window: x {ratios.Order().ElementAt(Times / 2):0.0}");
    }

    static string Text((double Seconds, double Work) mark) => $"{mark.Seconds:0.00} s ({mark.Work:0.00} s of work)";
}
