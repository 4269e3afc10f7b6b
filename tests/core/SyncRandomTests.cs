namespace TeeSurge.Tests;

public class SyncRandomTests
{
    static SyncRandom Seeded(int seed)
    {
        var random = new SyncRandom();
        random.RandomizeStatic(seed);
        return random;
    }

    [Fact]
    public void DrawsTheSharedSequence()
    {
        var random = Seeded(0);
        Assert.Equal(3463450792u, random.Generate());
        Assert.Equal(15, random.aCurStateIdx);
        SyncRandom a = Seeded(7), b = Seeded(23);
        for (var i = 0; i < 100; i++) Assert.Equal(a.Generate(), b.Generate());
    }

    [Fact]
    public void ReducesDrawsAndSkipsNeedlessOnes()
    {
        var random = Seeded(3);
        Assert.Equal((5, false, 3), (random.Range(5, 5), random.CheckProb(0), random.aCurStateIdx));
        Assert.Equal((-1, 2), (random.RandomIndex([]), random.aCurStateIdx));
        for (var i = 0; i < 100; i++)
        {
            Assert.True(random.CheckProb(10000));
            Assert.Equal(1, random.RandomIndex([0, 5, 0]));
            Assert.InRange(random.Range(-3, 4), -3, 3);
        }
        Assert.Equal((int)Seeded(1).Generate(), Seeded(1).Range(0));
        random.RandomNotOverlap(4, 9, out var values);
        Assert.Equal([4, 5, 6, 7, 8], values.Order());
    }
}
