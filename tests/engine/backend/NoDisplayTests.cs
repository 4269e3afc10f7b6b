/*
 * Starts the game where it can't open its window and checks that it ends with code 1 and a
 * sentence that tells the player why. The cases are a missing display, a display without GLX and
 * an OpenGL that is too old.
 */
using System.Diagnostics;

namespace TeeSurge.Tests;

[Trait("Category", "Window")]
public class NoDisplayTests
{
    [Theory]
    [InlineData(":9999", "Is there a display")]
    [InlineData(null, "needs Xwayland")]
    public async Task WithoutADisplayTheGameSaysSo(string? display, string sentence) => Assert.Contains(sentence, await Refusal(display));

    /// <summary>Some remote desktops don't know it at all.</summary>
    [Fact]
    public async Task OnADisplayWithoutOpenGlTheGameSaysSo()
    {
        using var screen = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-nolisten", "tcp", "-extension", "GLX"]) { RedirectStandardOutput = true })!;
        try
        {
            // The server picks a free display itself and writes its number once it is ready, so
            // reading the line also waits for the start.
            Assert.Contains("needs OpenGL 3.3", await Refusal(":" + await screen.StandardOutput.ReadLineAsync()));
        }
        finally
        {
            screen.Kill();
            await screen.WaitForExitAsync();
        }
    }

    /// <summary>What a game says that can't begin there.</summary>
    static async Task<string> Refusal(string? display)
    {
        var data = Directory.CreateTempSubdirectory("tee-surge-test-").FullName;
        ProcessStartInfo start = new(Path.Combine(AppContext.BaseDirectory, "TeeSurge"), ["--layout", "popup/FreeGoldPopup", "--data", data]) { RedirectStandardError = true, RedirectStandardOutput = true };
        start.Environment["DISPLAY"] = display;
        // Otherwise the game could still see the Wayland session of the desktop on which the tests
        // run.
        start.Environment.Remove("WAYLAND_DISPLAY");
        using var game = Process.Start(start)!;
        // Reading starts before the errors are awaited, so that the game can't get stuck on a full
        // output pipe.
        var output = game.StandardOutput.ReadToEndAsync();
        var errors = await game.StandardError.ReadToEndAsync();
        await game.WaitForExitAsync();
        // Deleted before the exit code is checked, so a failed check leaves no folder behind.
        Directory.Delete(data, true);
        Assert.Equal(1, game.ExitCode);
        return errors + await output;
    }

    /// <summary>Old drivers, remote desktops and virtual machines have none.</summary>
    [Fact]
    public void WithoutOpenGlTheGameSaysSo()
    {
        // Makes Mesa report version 2.1, so the refusal can be tested on a machine with a newer
        // one.
        var run = WindowRun.ScriptWith(new() { ["MESA_GL_VERSION_OVERRIDE"] = "2.1" }, "wait 1", "--layout", "popup/FreeGoldPopup");
        Assert.Equal(1, run.ExitCode);
        Assert.Contains("needs OpenGL 3.3", run.Output);
    }
}
