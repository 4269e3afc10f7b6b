using System.Diagnostics;

namespace TeeSurge.Bench;

/// <summary>What the built program takes of the machine's memory while a hole is looked at, at full quality (wanted: under 600 MB). Without a graphics card that includes all textures and meshes.</summary>
public static class MemoryBench
{
    public static void Run()
    {
        var top = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(top, "Directory.Build.props"))) top = Path.GetDirectoryName(top)!;
        var folder = Directory.CreateTempSubdirectory("memory-").FullName;
        string script = Path.Combine(folder, "script.txt"), id = Path.Combine(folder, "id");
        File.WriteAllText(script, "wait UIToggleViewButton 90\nwait 4\nquit\n");
        ProcessStartInfo start = new(Path.Combine(top, "tools/screenless.sh")) { RedirectStandardError = true, RedirectStandardOutput = true };
        foreach (var argument in (string[])["sh", "-c", "echo $$ >\"$0\"; exec \"$@\"", id, Path.Combine(top, "app/bin/Release/net10.0/TeeSurge"), "--data", folder, "--map", "112", "--quality", "2", "--script", script])
            start.ArgumentList.Add(argument);
        using var process = Process.Start(start)!;
        process.OutputDataReceived += (_, _) => { };
        process.ErrorDataReceived += (_, _) => { };
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        long last = 0, most = 0;
        while (!process.WaitForExit(500))
        {
            if (!File.Exists(id) || !int.TryParse(File.ReadAllText(id), out var number)) continue;
            try
            {
                using var game = Process.GetProcessById(number);
                if (game.WorkingSet64 is > 0 and var now) (last, most) = (now, Math.Max(most, now));
            }
            catch (ArgumentException) { } // it has just ended
        }
        Directory.Delete(folder, true);
        Console.WriteLine($"a hole at full quality: {last >> 20} MB, at most {most >> 20} MB while it loads");
    }
}
