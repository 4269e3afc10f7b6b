/*
 * Checks the rules that say, after each stroke, who plays next, who has won or whether it is a
 * draw, in a normal match, in a shoot-out and after a forfeit. Standings go in as plain values and
 * a step with a golfer's index comes out, so no game loop is needed.
 */
using TeeSurge.Server;
using static TeeSurge.MatchRules;

namespace TeeSurge.Tests;

public class MatchRulesTests
{
    /// <summary>
    /// A remaining distance of exactly 0 means holed.
    /// </summary>
    static Standing S(int strokes, double remain, bool forfeited = false) => new(strokes, remain == 0, remain, Forfeited: forfeited);

    /// <summary>
    /// The last column is the golfer who plays or has won, and 0 for a draw. At eight strokes each
    /// the match ends and the distance decides, compared as it reads with two decimals.
    /// </summary>
    public static TheoryData<Standing, Standing, Step, int> Cases => new()
    {
        { S(0, 200), S(0, 200), Step.Play, 0 },
        { S(1, 50), S(0, 200), Step.Play, 1 },
        { S(3, 0), S(2, 9), Step.Play, 1 }, // the one who is behind has a last stroke
        { S(3, 0), S(3, 9), Step.Won, 0 },
        { S(3, 4), S(3, 0), Step.Won, 1 },
        { S(3, 0), S(3, 0), Step.Draw, 0 },
        { S(8, 4), S(7, 9), Step.Play, 1 },
        { S(8, 4), S(8, 3), Step.Won, 1 },
        { S(8, 4), S(8, 4), Step.Draw, 0 },
        { S(8, 10.669), S(8, 10.67), Step.Draw, 0 }, // both read 10.67
        { S(8, 10.67), S(8, 10.66), Step.Won, 1 },
        { S(8, double.PositiveInfinity), S(8, 300), Step.Won, 1 },
        { S(1, 4, true), S(0, 300), Step.Won, 1 },
    };

    [Theory, MemberData(nameof(Cases))]
    public void TwoGolfers(Standing a, Standing b, Step step, int golfer) => Assert.Equal((step, golfer), Next([a, b]));

    [Fact]
    public void ShootOutsEndWithTheThird()
    {
        // Both lie equally far from the cup and differ only in the fourth value, which decides in
        // the third shoot-out but not in the second.
        Standing slow = new(1, false, 5, 9), quick = new(1, false, 5, 4);
        // The default standing has no stroke yet, so golfer 1 is up.
        Assert.Equal((Step.Play, 1), NextShootOut([slow, default], 1));
        Assert.Equal((Step.Won, 0), NextShootOut([S(1, 3), S(1, 4)], 1));
        Assert.Equal((Step.Won, 1), NextShootOut([S(1, 3), S(1, 0)], 1));
        Assert.Equal((Step.Draw, 0), NextShootOut([slow, quick], 2));
        Assert.Equal((Step.Won, 1), NextShootOut([slow, quick], 3));
    }

    /// <summary>A play's card names the same distance as the match's result, and a ball beside the cup isn't in it.</summary>
    [Fact]
    public void ARecordKeepsTheDistancesThatWereRead()
    {
        TestTables.Share();
        static RoomGolfer Golfer(double remain) => new() { BallCode = 2001, Remain = remain };
        // Distances are kept in rounded hundredths: 10.669 becomes 1067, and 0.009 becomes 1
        // rather than the 0 of a holed ball.
        var record = Recorder.Record(new() { ShootOut = 1, Golfers = [Golfer(10.669), Golfer(0.009)] }, 1, true, DateTime.UnixEpoch);
        Assert.Equal((1067, 1, 1), (record.aWinningShot0, record.aWinningShot1, record.aShootOutYard));
    }

    /// <summary>
    /// The larger of par + 3 and strokes + 1 counts: 4 + 3 = 7 beats 6, and 9 + 1 = 10 beats 7.
    /// </summary>
    [Fact]
    public void ForfeitCountsTripleBogeyOrOneMore() => Assert.Equal((7, 10), (ForfeitStrokes(4, 5), ForfeitStrokes(4, 9)));
}
