/*
 * Runs the game in windows of its own, led by scripts that wait for, tap and check what is on the
 * screen. Where a match is needed, a server is started for the test and a ScriptedGolfer plays the
 * opponent, who gives up so that the window's player wins. Trees and settings written to disk by a
 * run are read afterwards. Each run gets a data folder, and runs that share one continue the same
 * player's story.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace TeeSurge.Tests;

/// <summary>What a player does between two matches.</summary>
[Trait("Category", "Window"), Trait("Category", "Slow")]
public sealed class LobbyWindowTests
{
    /// <summary>The bar's buttons, and what is only on their pages.</summary>
    static readonly (string Button, string Page)[] sPages = [("Social", "Pages/Social"), ("Shop", "Pages/Shop"), ("Bags", "Pages/GolfBags/MenuNewGolfBag"), ("Clan", "Pages/Clan"), ("Play", "Pages/Play/Match")];

    /// <summary>A match is won; its coins fly in. Then all pages, another name, and another language, in which the golfer is still the same.</summary>
    [Fact]
    public async Task AWinnerComesBackAndLooksAround()
    {
        await using ServerFixture server = new() { Settings = """{"PairAfter":600}""" };
        await server.InitializeAsync();
        // The purse is written down before the search and again after the return, so the two trees
        // can be compared at the end. The marks in sPages give three lines for each page: tap its
        // button, wait for something on that page, and let it settle.
        var script = $"""
            wait Match 60
            wait 1
            tree before.txt
            {Ways.Search}
            wait OnlyToLobby 15
            wait 1
            tap OnlyToLobby
            wait Ok 60 # his place in the league has changed
            wait 4
            tap Ok
            wait Match 20
            wait Close 20 # a newcomer is welcomed after his first match
            wait 5 # the first gift is stamped and flies
            tap Close
            wait 2
            tree after.txt
            {string.Join('\n', sPages.Select(page => $"tap Bottom/{page.Button}\nwait {page.Page}\nwait 1"))}
            tap Top/Face
            wait Golfer/Rename
            wait 1
            tap Golfer/Rename
            wait Field
            wait 1
            tap Field
            type " Jr"
            tap Ok
            wait 2
            tree renamed.txt
            key Escape
            wait 1
            tap Options
            wait Rows/Language
            wait 1
            tap Rows/Language
            wait 1.5
            tap 540,885 # the second one
            wait 0.5
            tap Ok
            wait GolfLoading 20
            wait Match 30
            wait 1
            expect Match/Text text "플레이"
            """;
        // Together is awaited for the start; what it returns is a task that still runs. The window
        // therefore plays on while the golfer below acts, and is awaited once he has given up.
        var window = (await WindowRun.Together(script, ["--data", WindowRun.NewPlayer(), "--server", server.Address.ToString()]))[0];
        using var client = await server.Login("generous");
        ScriptedGolfer golfer = new(client, 9);
        await golfer.Match(1);
        await golfer.Enter();
        await golfer.Turns(1); // both stand on the tee
        // Giving up ends the match in the other's favour, and the script in the window goes on
        // from there.
        await golfer.Say(new SocketRequestGiveup());
        var run = (await window).Good();
        // The typed text has to follow at least one character, so the old name was extended and
        // not replaced.
        Assert.Matches(@"Name .*""[^""]+ Jr""", File.ReadAllText(Path.Combine(run.Folder, "renamed.txt")));
        Assert.True(Coins(run, "after.txt") > Coins(run, "before.txt"), "The winner's purse is as it was");
    }

    /// <summary>A gift opens by its request, and the lobby goes on: each button answers after it.</summary>
    [Fact]
    public void TheLobbyAnswersAfterABag() => WindowRun.Script($"""
        wait Match 60
        clear Bags/Free
        tap Bags/Free
        wait All/Tap 10
        until Match "tap 540,900" "wait 1"
        {string.Join('\n', sPages.Select(page => $"tap Bottom/{page.Button}\nwait {page.Page}\nwait 1"))}
        """, "--data", WindowRun.NewPlayer()).Good();

    /// <summary>A new player has won his first match, and closes the window while he is led to his bag: before it opens, and while it does.</summary>
    [Fact]
    public async Task TheGuideToTheFirstBagComesBack()
    {
        await using ServerFixture server = new() { Settings = """{"PairAfter":600}""" };
        await server.InitializeAsync();
        var data = WindowRun.NewPlayer();
        string[] options = ["--data", data, "--server", server.Address.ToString()];
        // This script stops at the button that leads to the lobby and doesn't tap it: the window
        // closes with the match won and the way to the bag still ahead.
        var window = (await WindowRun.Together($"wait Match 60\nwait 1\n{Ways.Search}\nwait OnlyToLobby 20", options))[0];
        using var client = await server.Login("generous");
        ScriptedGolfer golfer = new(client, 9);
        await golfer.Match(1);
        await golfer.Enter();
        await golfer.Turns(1);
        await golfer.Say(new SocketRequestGiveup());
        (await window).Good();

        var preferences = Path.Combine(data, "preferences.json");
        // Puts the stored step of the guide from 7 back to 3, where the steps below begin. The
        // braces in ${1}3 are needed, since $13 would mean a group 13.
        File.WriteAllText(preferences, Regex.Replace(File.ReadAllText(preferences), """("KvTutorialType": ?")7""", "${1}3"));
        string[] steps =
        [
            "tap 756,90 # not what the window shows\nwait 1\nexpect ToolTip text \"A bag for you! Tap it.\"",
            "tap Slot1\nwait 2\nexpect ToolTip text \"Let's open it.\"\ntap N_Popup_Box_Info_Pass/Start\nwait 1",
            "expect ToolTip text \"It's ready. See what's inside!\"\ntap Slot1\nwait 1\nexpect ToolTip hidden",
        ];
        // Each step is a window of its own with the same data and server. What one leaves behind,
        // such as the bag whose opening was started, is what the next one finds, so their order
        // can't be changed.
        foreach (var step in steps) WindowRun.Script("wait Match 60\nwait ToolTip 20\nwait 0.5\n" + step, options).Good();
    }

    /// <summary>
    /// Looks for the line of the Coins button, then for the nearest Value line below it with digits
    /// in quotes, and reads "1,234" as 1234. If the tree holds no such lines, the group is empty
    /// and the parse throws, so a missing purse fails the test instead of counting as 0.
    /// </summary>
    static int Coins(WindowRun run, string tree) => int.Parse(Regex.Match(File.ReadAllText(Path.Combine(run.Folder, tree)), @"\n +Coins  .*NewUIButton\n(?:.*\n)*? +Value .*""([\d,]+)""").Groups[1].Value, NumberStyles.AllowThousands, CultureInfo.InvariantCulture);
}
