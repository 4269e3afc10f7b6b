/*
 * Plays written scripts of waits, taps and keys against the game in a real window and demands with
 * Good that the run succeeded. A script can check nodes itself with expect, or write the tree to
 * files that the test reads afterwards from the run's folder. The Window category lets a test run
 * pick or leave out these tests.
 */
namespace TeeSurge.Tests;

[Trait("Category", "Window")]
public class PopupScriptTests
{
    [Fact]
    public void TheBackKeyClosesFromTheTopDownAndThenAsksWhetherToQuit()
    {
        // Four Escapes in a row: the first takes away the topmost box, the second the review, the
        // third the popup below. Only the fourth, with nothing left to close, brings the question.
        // The pauses let each closing end before the next key.
        WindowRun.Script("""
            wait OpenStack
            wait 0.3
            tap OpenStack
            wait N_Popup_Btn_Blue
            wait 0.4
            expect FreeGoldPopup shown
            expect FreeGoldPopup_Review shown
            picture three.png
            key Escape
            wait 0.5
            expect FreeGoldPopup_Review shown
            key Escape
            wait 0.5
            expect FreeGoldPopup_Review hidden
            expect FreeGoldPopup shown
            key Escape
            wait 0.5
            expect FreeGoldPopup hidden
            key Escape
            wait N_Popup_Btn_Blue
            expect Text_Message text "Quit the game? A bag that you have started opens while you're away."
            wait 0.4
            picture question.png
            """, "--layout", "widget/gallery").Good();
    }

    [Fact]
    public void CoinsFlyIntoACounterThatEndsOnTheRightNumber()
    {
        var run = WindowRun.Script("""
            wait Widgets
            tap Widgets
            wait Rewards
            tap Rewards
            wait FlyCOIN
            wait 0.3
            tap FlyCOIN
            wait 0.4
            tree flying.txt
            wait 2.5
            tree tree.txt
            """, "--scene", "Screens").Good();
        // Two trees are compared: flying.txt is written 0.4 seconds after the tap, when the trail
        // must still be there, and tree.txt 2.5 seconds later, when the counter must have settled.
        var tree = File.ReadAllText(Path.Combine(run.Folder, "tree.txt"));
        Assert.Contains("Text \"26,100\"", tree);
        Assert.Contains("RewardTrail", File.ReadAllText(Path.Combine(run.Folder, "flying.txt")));
    }
}
