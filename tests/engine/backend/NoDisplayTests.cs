using System.Diagnostics;

namespace TeeSurge.Tests;

[Trait("Category", "Window")]
public class NoDisplayTests
{
    [Fact]
    public async Task WithoutADisplayTheGameSaysSo()
    {
        var data = Directory.CreateTempSubdirectory("tee-surge-test-").FullName;
        ProcessStartInfo start = new(Path.Combine(AppContext.BaseDirectory, "TeeSurge"), ["--layout", "popup/FreeGoldPopup", "--data", data]) { RedirectStandardError = true, RedirectStandardOutput = true };
        start.Environment["DISPLAY"] = ":9999";
        start.Environment.Remove("WAYLAND_DISPLAY");
        using var game = Process.Start(start)!;
        var output = game.StandardOutput.ReadToEndAsync();
        var errors = await game.StandardError.ReadToEndAsync();
        await game.WaitForExitAsync();
        Directory.Delete(data, true);
        Assert.Equal(1, game.ExitCode);
        Assert.Contains("Is there a display", errors + await output);
    }

    /// <summary>Old drivers, remote desktops and virtual machines have none.</summary>
    [Fact]
    public void WithoutOpenGlTheGameSaysSo()
    {
        var run = WindowRun.ScriptWith(new() { ["MESA_GL_VERSION_OVERRIDE"] = "2.1" }, "wait 1", "--layout", "popup/FreeGoldPopup");
        Assert.Equal(1, run.ExitCode);
        Assert.Contains("needs OpenGL 3.3", run.Output);
    }
}
