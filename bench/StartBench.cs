using System.Diagnostics;

namespace TeeSurge.Bench;

/// <summary>From starting the built program to its first picture, without a graphics card. Wanted: under 2 s.</summary>
public static class StartBench
{
    public static void Run()
    {
        var top = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(top, "Directory.Build.props"))) top = Path.GetDirectoryName(top)!;
        var folder = Directory.CreateTempSubdirectory("start-").FullName;
        var picture = Path.Combine(folder, "first.png");
        var screen = Time("true");
        for (var i = 0; i < 3; i++)
        {
            File.Delete(picture);
            var whole = Time(Path.Combine(top, "app/bin/Release/net10.0/TeeSurge"), "--data", folder, "--picture", "0", picture);
            Console.WriteLine(File.Exists(picture) ? $"first picture after {whole - screen:0.00} s" : "no picture came: is app built for Release?");
        }
        Directory.Delete(folder, true);

        double Time(params string[] command)
        {
            var began = Stopwatch.GetTimestamp();
            using var process = Process.Start(new ProcessStartInfo(Path.Combine(top, "tools/screenless.sh"), command) { RedirectStandardError = true, RedirectStandardOutput = true })!;
            process.ErrorDataReceived += (_, _) => { };
            process.BeginErrorReadLine();
            process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            return Stopwatch.GetElapsedTime(began).TotalSeconds;
        }
    }
}
