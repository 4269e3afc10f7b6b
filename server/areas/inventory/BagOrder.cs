namespace TeeSurge.Server;

/// <summary>Which bags victories bring: everybody meets all of them soon, and again in each round.</summary>
static class BagOrder
{
    static readonly int[] First = [1, 2, 1, 1, 3, 1, 2, 1, 1, 4];
    /// <summary>Green, blue, violet, royal in a round.</summary>
    static readonly int[] Round = [20, 7, 2, 1];

    /// <param name="won">How many he has won before.</param>
    public static int Rating(long player, int won)
    {
        if (won < First.Length) return First[won];
        var (round, place) = Math.DivRem(won - First.Length, Round.Sum());
        var bags = Round.SelectMany((count, grade) => Enumerable.Repeat(grade + 1, count)).ToArray();
        new Random(unchecked((int)(player * 7919 + round))).Shuffle(bags);
        return bags[place];
    }
}
