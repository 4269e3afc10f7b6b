/*
 * Plays linking from end to end: real game windows driven by scripts, against a real server with
 * its database. Each Play begins with an empty data folder and so stands for another device, while
 * the platform file and the server are shared between them. The scripts write the options screen
 * to numbered text files, and Golfers reads from these whose number was shown at each point.
 */
using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;

namespace TeeSurge.Tests;

/// <summary>An account keeps a golfer: another device takes him over, and finds its own one again.</summary>
[Trait("Category", "Window"), Trait("Category", "Slow")]
public sealed class AccountWindowTests
{
    /// <summary>
    /// The empty last line ends the text with a line break, so that the next command can be joined
    /// on directly.
    /// </summary>
    const string cOptions = """
        wait Match 60
        wait 1
        tap Options
        wait 1

        """;
    const string cLink = """
        tap Link
        wait Player
        wait 1
        tap Player
        wait First
        wait 1
        tap First

        """;
    const string cYes = """
        wait Stage 20
        wait 1
        tap Ok
        wait 1
        tap Ok

        """;

    [Fact]
    public async Task ALinkedGolferPlaysOnAnotherDevice()
    {
        ServerFixture server = new();
        await server.InitializeAsync();
        var platform = Path.Combine(Directory.CreateTempSubdirectory("accounts-").FullName, "platform.json");
        try
        {
            var linked = Golfers(Play($"{cOptions}tree 1.txt\n{cLink}wait GolfLoading 20\n{cOptions}tree 2.txt"), 2);
            Assert.Equal(linked[0], linked[1]);
            // The second device begins with a golfer of its own, takes over the linked one, and
            // returns through Earlier: B, A, B.
            var golfers = Golfers(Play($"{cOptions}tree 1.txt\n{cLink}{cYes}wait GolfLoading 20\n{cOptions}tree 2.txt\ntap Earlier\n{cYes}wait GolfLoading 20\n{cOptions}tree 3.txt"), 3);
            Assert.NotEqual(linked[0], golfers[0]);
            Assert.Equal([golfers[0], linked[0], golfers[0]], golfers);
            // The account was used on two devices, but the thanks were sent once.
            Assert.Equal(1, Gifts(server.Database));
        }
        finally
        {
            await server.DisposeAsync();
            Directory.Delete(Path.GetDirectoryName(platform)!, true);
        }

        // A run that fails is reported by Good here, before its files are read.
        WindowRun Play(string script) =>
            WindowRun.ScriptWith(new() { ["TEESURGE_PLATFORM_FILE"] = platform }, script, "--data", WindowRun.NewPlayer(), "--server", server.Address.ToString()).Good();
    }

    /// <summary>Whose numbers the options showed, one after the other.</summary>
    static string[] Golfers(WindowRun run, int count) =>
        [.. Enumerable.Range(1, count).Select(i => Regex.Match(File.ReadAllText(Path.Combine(run.Folder, $"{i}.txt")), @"ID : (\d+)").Groups[1].Value)];

    /// <summary>The thanks for linking that lie in inboxes.</summary>
    static long Gifts(string file)
    {
        using SqliteConnection database = new($"Data Source={file};Mode=ReadOnly;Pooling=false");
        // The database is opened for reading and without a pool, so no handle stays behind that
        // would hold the file.
        database.Open();
        using var command = database.CreateCommand();
        // Counts a word by how much shorter the text gets without it: the name has 19 letters, so
        // a loss of 38 means two mails.
        command.CommandText = "SELECT SUM((LENGTH(doc) - LENGTH(REPLACE(doc, 'Mail_Account_Linked', ''))) / LENGTH('Mail_Account_Linked')) FROM player";
        // A sum over no rows is null in the database and not a number, which becomes 0 here.
        return command.ExecuteScalar() as long? ?? 0;
    }
}
