/*
 * Pins the number sequences of a seeded generator and which calls use up a number, since one draw
 * more or less shifts all that follow.
 */
namespace TeeSurge.Tests;

public class SyncRandomTests
{
    [Theory]
    [InlineData(0, new[] { 3463450792u, 2628785192u, 442513080u, 3516144376u })]
    [InlineData(7, new[] { 286264360u, 2900369528u, 3306423032u })]
    public void ASeedGivesTheSameNumbersEverywhere(int seed, uint[] expected)
    {
        var random = new SyncRandom();
        random.RandomizeStatic(seed);
        Assert.Equal(expected, expected.Select(_ => random.Generate()));
    }

    [Fact]
    public void OnlyRealChoicesDraw()
    {
        var random = new SyncRandom();
        random.RandomizeStatic(3);
        // The state index moves with a draw, so comparing it shows whether a call drew.
        var before = random.aCurStateIdx;
        Assert.Equal(5, random.Range(5, 5));
        Assert.False(random.CheckProb(0));
        Assert.Equal(before, random.aCurStateIdx);
        // An empty list gives -1 but still draws, unlike the two calls above.
        Assert.Equal(-1, random.RandomIndex([]));
        Assert.NotEqual(before, random.aCurStateIdx);
        Assert.Equal(1, random.RandomIndex([0, 5, 0]));
        random.RandomNotOverlap(3, 9, out var all);
        Assert.Equal([3, 4, 5, 6, 7, 8], all.Order());
    }
}
