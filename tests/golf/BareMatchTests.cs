/*
 * Plays matches with BareView in place of the game's stage and compares what it saw, written as
 * one line. In that line "0:1" is golfer 0 at stroke 1. A test starts the match, then sets Script,
 * which decides how each shot ends, and lets the loop run until the awaited word or the time
 * limit.
 */
namespace TeeSurge.Tests;

/// <summary>The match by itself: no scene, no course, no panel.</summary>
[Collection("Loop")]
public sealed class BareMatchTests : MatchFixture
{
    readonly BareView mView;
    private protected override List<string> Seen => mView.Seen;

    public BareMatchTests() => mView = mStage.Add<BareView>();

    /// <summary>Golfer 0 plays first while the strokes are equal; a mark tells the turns that aren't new.</summary>
    [Fact]
    public void TwoGolfersPlayByTurnsToAResult()
    {
        Start();
        // Strokes 1 and 2 give 20 and 10, and no ball is holed; at the third only golfer 1 holes
        // out.
        mView.Script = hole => hole.aTurnCount < 3 ? new Played(30 - 10 * hole.aTurnCount) : new Played(2, Holed: hole.aGolfer.aIndex == 1);
        Assert.Equal("0:1 1:1' 0:2 1:2' 0:3 1:3' won 1", Play(60, "won"));
        Assert.True(mView.Result!.aRewardInfo[1].vCoins > 0 && mView.Result.aRewardInfo[0].vCoins == 0);
    }

    /// <summary>Both hole out, both miss alike in the first shoot-out, and the second decides.</summary>
    [Fact]
    public void ADrawGoesThroughShootOuts()
    {
        var tour = Start();
        var round = 0;
        mView.Script = hole =>
        {
            if (tour.aPlayMode != E_PLAY_MODE.ESHOOT_OUT) return new Played(0, true);
            // Golfer 0 opens each shoot-out, so his turn counts the rounds. Round 1 gives 4 to
            // both, round 2 gives 4 and 5, and the smaller wins.
            if (hole.aGolfer.aIndex == 0) round++;
            return new Played(round == 1 ? 4 : 4 + hole.aGolfer.aIndex);
        };
        Assert.Equal("0:1 1:1' draw 0:1 1:1' draw 0:1 1:1' won 0", Play(60, "won"));
        Assert.Equal(2, tour.aWinningShotId);
    }

    [Fact]
    public void ATurnRunsOutOfTimeOnceAndCostsTheStroke()
    {
        var tour = Start();
        // Null means that no shot is struck, so the clock runs out for golfer 0.
        mView.Script = hole => hole is { aTurnCount: 1, aGolfer.aIndex: 0 } ? null : new Played(0, true);
        tour.OnRecvMsg(new AliveMsg());
        Play(GameConfig.get.aTurnTimeOverSec + 0.5f);
        // Forced as well as waited for, yet "time" may appear only once.
        mView.ForceTurnTimeOver();
        Assert.Equal("0:1 time 1:1' won 1", Play(20, "won"));
    }

    [Fact]
    public void AForfeitEndsTheMatchForTheOther()
    {
        Start();
        mView.Script = hole => new Played(9, Forfeit: hole.aTurnCount == 2);
        Assert.Equal("0:1 1:1' 0:2 won 1", Play(30, "won"));
        Assert.True(mView.Result!.aRewardInfo[0].vIsGiveup);
    }

    [Fact]
    public void ALoneGolferPicksTheBallUpAfterEightStrokes()
    {
        GameConfig.get.aGolferCount = 1;
        Start(false);
        mView.Script = _ => new Played(5);
        Assert.Equal("0:1 0:2 0:3 0:4 0:5 0:6 0:7 0:8 lost", Play(60, "lost"));
    }

    /// <summary>A computer golfer answers now and then, but never chatters.</summary>
    [Fact]
    public void TheBotAnswersAnImpressiveShot()
    {
        var tour = Start(false);
        mView.Script = _ => null;
        // 400 steps of 0.1 are 40 seconds, with an impressive shot reported in each; 3 to 7
        // answers are allowed.
        for (var i = 0; i < 400; i++)
        {
            var shot = new FeedBackEventMsg();
            shot.SetEventCode(FeedBackEventMsg.EEventCode.EImpressedShot, 1001);
            tour.OnRecvMsg(shot);
            Loop.Step(0.1f);
        }
        var answers = FeedBackDefSpecTable.get.GetSpecs(4001, 1001).Select(a => (1, a.aFeedBackCode));
        Assert.All(mView.Emoticons, e => Assert.Contains(e, answers));
        Assert.InRange(mView.Emoticons.Count, 3, 7);
    }
}
