namespace TeeSurge;

/// <summary>Prices that a button shows and the server takes.</summary>
public static class Costs
{
    const float cSecondsPerMinute = 60, cMinutesPerGem = 12;

    /// <summary>Gems for opening a box now: one for every 12 minutes left, at least one.</summary>
    public static int SkipBox(float pSeconds) => (int)Math.Max(1, Math.Round((double)(pSeconds / cSecondsPerMinute / cMinutesPerGem)));

    /// <summary>Gems for ending a training now.</summary>
    public static int FinishTraining(double pSeconds, int pSecondsPerGem) =>
        pSeconds <= 0 ? 0 : pSecondsPerGem <= 0 ? 1 : Math.Max(1, (int)MathF.Ceiling((float)(pSeconds / pSecondsPerGem)));

    /// <summary>A price with a discount.</summary>
    public static int Less(int pAmount, int pPercent) => pAmount - Part(pAmount, pPercent);
    /// <summary>A prize with a bonus.</summary>
    public static int More(int pAmount, int pPercent) => pAmount + Part(pAmount, pPercent);

    static int Part(int pAmount, int pPercent) => (int)((long)pAmount * pPercent / 100);
}
