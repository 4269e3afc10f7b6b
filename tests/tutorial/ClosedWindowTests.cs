/*
 * Starts the game once for each step of the first lesson, with the same data folder, and checks
 * that the database ends with a single player. The steps are joined into ever longer scripts,
 * which WindowRun plays in a row. The last start plays no lesson and expects the match with its
 * coins.
 */
using Microsoft.Data.Sqlite;

namespace TeeSurge.Tests;

[Trait("Category", "Window"), Trait("Category", "Slow")]
public class ClosedWindowTests
{
    /// <summary>What a new player does until the window is closed, step after step.</summary>
    static readonly string[] sSteps =
    [
        "wait StartButton 60\nwait 1",
        "tap StartButton\nwait TutorialStartButton",
        "tap TutorialStartButton\nwait 2.5\nexpect Text text \"Drag the white ring into the golden one.\"",
        "drag 623,1161 758,1255 0.6\nwait 1\nexpect Text text \"Great aim! Now tap Take shot.\"",
        "tap UIToggleViewButton\nwait 1.2\nexpect Text text \"Pull the ball all the way down!\"",
        "drag 540,730 540,40 1.2\nwait 2",
        "wait 10.5\nexpect Text text \"On the green! Pull until the line reaches the cup.\"",
        "drag 540,730 540,120 2\nwait 4\nexpect Text text \"In the hole! From the fairway, drag the ring to the flag yourself.\"",
    ];

    /// <summary>Each start begins the lesson again until the ball was holed; all of them are the same player's.</summary>
    [Fact]
    public void TheWindowMayBeClosedAtEveryStep()
    {
        var data = Directory.CreateTempSubdirectory("tee-surge-window-").FullName;
        // Start n plays steps 0 to n, so the eight steps give eight scripts and only the last of
        // these holes the ball.
        var starts = sSteps.Select((_, last) => string.Join('\n', sSteps.Take(last + 1)));
        WindowRun.InARow([.. starts, "wait Match 60\nwait 1\nexpect Coins shown"], "--data", data, "--port", "0");
        // Without pooling the file is let go when the connection is disposed, so the folder can be
        // deleted below.
        using (SqliteConnection database = new($"Data Source={Path.Combine(data, "server.db")};Mode=ReadOnly;Pooling=false"))
        {
            database.Open();
            using var command = database.CreateCommand();
            command.CommandText = "SELECT count(*) FROM player";
            Assert.Equal(1L, command.ExecuteScalar());
        }
        Directory.Delete(data, true);
    }
}
