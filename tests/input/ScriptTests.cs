/*
 * Runs small scripts against a scene with a list, a button, a covered panel and an input field.
 * Play writes the text to a file, lets Script act before each step of the loop through its own
 * device, and returns the logged errors, so an empty string means success. The tests then look at
 * that text, at the scene or at the files the script left.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class ScriptTests : InputFixture
{
    readonly string mFolder = Directory.CreateTempSubdirectory("tee-surge-script-").FullName;
    readonly Button mButton;
    readonly ScrollView mList;

    public ScriptTests()
    {
        var view = Panel("List", mCanvas, 540, 960, 600, 600);
        mList = view.Add<ScrollView>();
        // The content is 1200 high in a view of 600, so it has 300 to scroll either way from the
        // middle.
        mList.Content = Panel("Content", view, 540, 960, 600, 1200).Rect!;
        mButton = Panel("Buy now", mList.Content.Node, 540, 960, 200, 100).Add<Button>();
        var label = Panel("Label", mButton.Node, 540, 960, 200, 100).Add<Text>();
        label.Value = "Buy";
        label.HitTarget = false;
        mButton.Clicked.Add(() => label.Value = "Sold");
        Panel("Shade", mCanvas, 540, 300, 400, 200);
        // Place 0 puts it before its siblings and so below Shade, which covers it whole.
        Panel("Covered", mCanvas, 540, 300, 100, 100).Place = 0;
        var field = Panel("Name", mCanvas, 540, 1700, 400, 80);
        Panel("Text", field, 540, 1700, 380, 60, false).Add<Text>();
        field.Add<InputField>();
        Frames(2);
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(mFolder, true);
    }

    /// <summary>Gives the log line of a failure, or nothing.</summary>
    string Play(string text)
    {
        var file = Path.Combine(mFolder, "play.txt");
        File.WriteAllText(file, text);
        var log = "";
        void Keep(LogLevel level, string line) => log += level == LogLevel.Error ? line : "";
        Log.Written += Keep;
        var script = new Script(file, mDevice);
        // Whatever the script presses or types reaches the loop through this device.
        Display.Device = script.Device;
        // A script that does not quit is cut off after 2000 frames, about 33 seconds of its own
        // time.
        for (var i = 0; i < 2000 && !Loop.Quitting; i++)
        {
            script.Next();
            Loop.Step(1 / 60f);
        }
        script.End();
        Log.Written -= Keep;
        // Failure and logged error must go together.
        Assert.Equal(log != "", script.Failed);
        return log;
    }

    [Fact]
    public void AScriptOperatesTheScene()
    {
        Assert.Equal("", Play("""
            wait "Buy now"       # found by its name
            expect Label text "Buy"
            tap "Buy now"
            expect "Buy now" text Sold
            tap Name
            type "Anna B"
            key Enter
            expect Name text "Anna B"
            drag List 540,1200 0.3
            wait 1.5
            tree tree.txt
            expect Missing hidden
            expect Shade shown
            quit
            """.Replace("tree.txt", Path.Combine(mFolder, "tree.txt"))));
        // 300 is the tolerance here: the list has moved but rests within its ends.
        Assert.Equal(0, mList.Content!.Node.LocalPosition.Y, 300f);
        Assert.NotEqual(0, mList.Content!.Node.LocalPosition.Y);
        // The label is 200 wide around 540, so its left edge is 440.
        Assert.Contains("Label  440,", File.ReadAllText(Path.Combine(mFolder, "tree.txt")));
    }

    [Fact]
    public void LinesAreRepeatedUntilSomethingAppears()
    {
        var taps = 0;
        var sold = Panel("Sold out", mCanvas, 540, 1400, 200, 100);
        sold.Active = false;
        // Active holds on the third tap alone; a fourth would hide the node again, so until has to
        // stop in time.
        mButton.Clicked.Add(() => sold.Active = ++taps == 3);
        Assert.Equal("", Play("""
            until "Sold out" "tap 540,960" "wait 0.2"
            tap "Sold out"
            quit
            """));
        Assert.Equal(3, taps);
    }

    [Theory]
    [InlineData("until Nowhere \"tap 540,960\"", "there is no active node Nowhere")]
    [InlineData("until Nowhere \"jump up\"", "there is no such command")]
    [InlineData("wait Nowhere 0", "line 1: wait Nowhere 0: there is no active node Nowhere")]
    [InlineData("tap Covered", "Covered can't be hit: Shade (Node) is in the way")]
    [InlineData("wait 0.1\njump up", "line 2: jump up: there is no such command")]
    [InlineData("expect Label text \"Gone\"", "it says \"Buy\"")]
    [InlineData("expect Shade hidden", "Shade can be seen")]
    [InlineData("key Any", "there is no key Any")]
    public void AFailedLineEndsTheScript(string text, string why)
    {
        Assert.Contains(why, Play(text + "\nquit"));
        Assert.True(File.Exists(Path.Combine(mFolder, "play.failed.txt")));
    }

    [Fact]
    public void AnUncaughtExceptionFailsTheScript()
    {
        // Otherwise the exception would leave Loop.Step and end the test instead of reaching the
        // log.
        Loop.ThrowErrors = false;
        mButton.Clicked.Add(() => throw new InvalidOperationException("sold out"));
        Assert.Contains("sold out", Play("tap \"Buy now\"\nwait 5\nquit"));
    }
}
