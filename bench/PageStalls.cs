using System.Diagnostics;
using TeeSurge.Tests;

namespace TeeSurge.Bench;

/// <summary>
/// What the built game works in the longest frame while a page of the lobby opens, comes back or is left, beyond a usual frame: twice,
/// since the first time makes more. Wanted: under 20 ms each. Counted is the main thread's own time, so that a busy machine changes little.
/// </summary>
public static class PageStalls
{
    const int cDay = 40;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("pages-").FullName;
        try
        {
            var data = Directory.CreateDirectory(Path.Combine(folder, "data")).FullName;
            HoleRun.FindContent();
            StoredGolfer.Make(data, data, "pages", cDay, null);
            var preferences = Path.Combine(data, "preferences.json");
            File.WriteAllText(preferences, File.ReadAllText(preferences).Replace("{", "{\"KvTutorialClubChange\":\"1\","));
            ProcessStartInfo start = new(Path.Combine(Repository.Top, "tools/screenless.sh")) { WorkingDirectory = folder, RedirectStandardOutput = true, RedirectStandardError = true };
            foreach (var argument in (string[])[PlayerRun.Program, "--fixed", "--port", "0", "--developer", "--size", "180x320", "--quality", "0", "--data", data]) start.ArgumentList.Add(argument);
            start.Environment["DOTNET_STARTUP_HOOKS"] = typeof(PageStalls).Assembly.Location;
            start.Environment[PageWatch.cFile] = Path.Combine(folder, "pages.txt");
            using var process = Process.Start(start)!;
            process.OutputDataReceived += (_, _) => { };
            process.ErrorDataReceived += (_, _) => { };
            process.BeginOutputReadLine();
            process.BeginErrorReadLine();
            process.WaitForExit();
            Console.Write(File.ReadAllText(Path.Combine(folder, "pages.txt")));
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
