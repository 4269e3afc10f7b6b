/*
 * Puts two shell scripts named busctl and gdbus at the front of PATH and checks which of them a
 * notice starts and with what arguments. Each script writes its arguments to a .told file and
 * exits with a chosen code. Dispose restores PATH, which the whole process shares, and deletes the
 * folder.
 */
namespace TeeSurge.Tests;

/// <summary>Other programs are asked to show it; their arguments are taken as they are, whatever stands in them.</summary>
[Collection("Loop")]
public sealed class DesktopNoticeTests : IDisposable
{
    readonly string mFolder = Directory.CreateTempSubdirectory("tee-surge-test-").FullName;
    readonly string mPath = Environment.GetEnvironmentVariable("PATH")!;

    public void Dispose()
    {
        Environment.SetEnvironmentVariable("PATH", mPath);
        Directory.Delete(mFolder, true);
    }

    void Program(string name, int answer)
    {
        var file = Path.Combine(mFolder, name);
        File.WriteAllText(file, $"#!/bin/sh\nprintf '%s\\n' \"$@\" >{file}.told\nexit {answer}\n");
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserExecute);
    }

    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(1, 0, true)]
    [InlineData(1, 1, false)]
    public void TheDesktopTellsWhatTheGameReminds(int first, int second, bool isShown)
    {
        if (!OperatingSystem.IsLinux()) return;
        DesktopNotice.IsOff = false;
        Program("busctl", first);
        Program("gdbus", second);
        Environment.SetEnvironmentVariable("PATH", mFolder + ":" + mPath);
        const string cTitle = "$(touch x) 'Green bag' \"1\"", cText = "-1 \\ ready; open it";
        bool? answer = null;
        // Started without being awaited, since a test of the loop may not return a task; Until
        // steps the loop until the answer is in.
        _ = Ask();
        Until(() => answer != null);
        Assert.Equal(isShown, answer);
        var told = File.ReadAllLines(Path.Combine(mFolder, "busctl.told"));
        Assert.Equal([cTitle, cText], told[^5..^3]);
        // The second program is asked only if the first one fails.
        Assert.Equal(first != 0, File.Exists(Path.Combine(mFolder, "gdbus.told")));

        async Task Ask() => answer = await DesktopNotice.Show(cTitle, cText);
    }
}
