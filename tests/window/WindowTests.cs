/*
 * Starts the real window through WindowRun and judges it by what it leaves behind: exit code,
 * output text and files in the run's folder. Good() marks the runs that have to succeed; the
 * failing script is kept as a plain run so that its code and message can be read.
 */
namespace TeeSurge.Tests;

[Trait("Category", "Window")]
public class WindowTests
{
    [Fact]
    public void A_picture_has_the_size_of_the_window()
    {
        var run = WindowRun.Start("--picture", "0.1", "first.png").Good();
        // A PNG has 8 bytes of signature, 4 of length and 4 of chunk name before its width and
        // height, so these lie at bytes 16 to 23, high byte first.
        var header = File.ReadAllBytes(Path.Combine(run.Folder, "first.png")).AsSpan(16, 8);
        Assert.Equal((270, 480), (System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(header), System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(header[4..])));
    }

    [Fact]
    public void AFailedScriptLeavesAPictureAndATree()
    {
        var run = WindowRun.Script("wait 0.1\nwait Nobody 0.5");
        Assert.Equal(1, run.ExitCode);
        Assert.Contains("line 2: wait Nobody 0.5: there is no active node Nobody", run.Output);
        Assert.All(["script.failed.png", "script.failed.txt"], f => Assert.True(File.Exists(Path.Combine(run.Folder, f)), f));
        WindowRun.Script("wait 0.1").Good();
    }

    [Fact]
    public void AScriptTypesIntoAFieldAndDragsASlider()
    {
        WindowRun.Script("""
            wait field
            expect Caret hidden
            tap field
            type "Anna Bell"
            wait 0.1
            expect Caret shown
            expect field text "Anna Bell"
            key Enter
            """, "--layout", "look/field").Good();
        var run = WindowRun.Script("""
            wait slider
            drag Handle 1000,960 0.2
            tree tree.txt
            """, "--layout", "look/slider").Good();
        // The drag aims at x 1000, yet the handle is expected near 670: it stops before the
        // pointer does.
        Assert.Contains("Handle  670,924 72x72", File.ReadAllText(Path.Combine(run.Folder, "tree.txt")));
    }
}
