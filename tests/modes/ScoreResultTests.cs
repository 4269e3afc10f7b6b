/*
 * Brings a real stage to its first turn, turns it into a championship and hands it a result
 * message, then reads the screen that appears. End sends the message and waits, Card puts the
 * score card into one line, and the test compares that line and the visible parts with its row.
 */
namespace TeeSurge.Tests;

/// <summary>The end of a championship's hole on the real stage.</summary>
[Collection("Loop")]
public sealed class ScoreResultTests : IDisposable
{
    readonly HoleStage mStage = new(111, 1, false);

    public ScoreResultTests()
    {
        mStage.Until(() => mStage.Hole.aGolfHole != null, "the first turn");
        GameUserData.main.CreateDummyData();
        // The mode is exchanged before the result panel is set up and before any result arrives.
        mStage.Tour.aMode = new ChampionshipMode();
        mStage.Hole.SetPanelResult(mStage.Tour.aGolfHoles[0]);
    }

    public void Dispose() => mStage.Dispose();

    UIMatchResultChamps Screen => mStage.Hole.vUIMatchResultChamps!;

    /// <summary>
    /// The history 0, +1 sums to 1, and the new hole is what leads from there to the total: 0 gives
    /// -1, and 3 gives +2. An empty total leaves the hole open, and the card stays at +1. Six holes
    /// make six places, unplayed ones shown as dashes.
    /// </summary>
    void End(string total, int box, bool givesUp = false)
    {
        mStage.Tour.OnRecvMsg(new MatchResultMsg
        {
            aRewardInfo = new()
            {
                [0] = new() { vContainShotCount = true, vShotCount = 2, vIsWin = true, vIsGiveup = givesUp, vBox = box, vScoreHistory = [0, 1], vChampionShipTotal = total, vChampionShipHoles = 6 },
            },
        });
        mStage.Until(Screen.GetActiveSelf, "the result");
        mStage.Step(4);
    }

    string Card => string.Join(' ', Screen.vScoreCardHalf.vUIScoreCard.vScoreCardItems.Where(item => item.Node.ActiveInTree).Select(item => item.vScore.Value)) + " = " + Screen.vScoreCardHalf.vUIScoreCard.vTextTotal!.Value;

    [Theory]
    [InlineData("0", 11300010, false, "0 +1 -1 - - - = 0", "word bag lobby")]
    [InlineData("0", 0, false, "0 +1 -1 - - - = 0", "word lobby")]
    [InlineData("0", -1, false, "0 +1 -1 - - - = 0", "word full lobby")]
    [InlineData("3", 0, true, "0 +1 +2 - - - = +3", "forfeit lobby")] // the table counts more than he has played
    [InlineData("", 0, false, "0 +1 - - - - = +1", "")] // the box that says so waits to be read
    public void TheScoreComesOntoTheCardOfTheRound(string total, int box, bool givesUp, string card, string shown)
    {
        End(total, box, givesUp);
        Assert.Equal(card, Card);
        // The names come in the order of this array, whatever the layout does. A positive box
        // shows the bag, 0 shows neither bag nor warning, and -1 shows the full slots.
        Assert.Equal(shown, string.Join(' ', new (string Name, Node Node)[]
        {
            ("word", Screen.vResultInfo.vObj), ("forfeit", Screen.vForfeit), ("bag", Screen.vChampionShipRewardInfo.vBag), ("full", Screen.vFullSlot), ("lobby", Screen.vButtonToLobby.Node),
        }.Where(part => part.Node.ActiveInTree).Select(part => part.Name)));
        // Only the row without a total opens a box, and the way to the lobby appears after it is
        // confirmed.
        Assert.Equal(total == "", UIPopupComm.aOpenBox);
        if (total != "") return;
        Thread.Sleep(300); // a box hears no tap that was meant for what lay below
        UIPopupComm.aOpenBox!.OnClickOk();
        mStage.Until(() => Screen.vButtonToLobby.Node.ActiveInTree, "the way to the lobby", 5);
    }
}
