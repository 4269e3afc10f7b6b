namespace TeeSurge;

/// <summary>One golfer's state after a finished turn.</summary>
/// <param name="Remain">Yards left to the cup.</param>
/// <param name="Time">How long the last shot took to play; decides the last shoot-out.</param>
public readonly record struct Standing(int Strokes, bool Holed, double Remain, double Time = 0, bool Forfeited = false);

/// <summary>Who plays next and who has won. Device and server decide with the same rules.</summary>
public static class MatchRules
{
    public enum Step { Play, Draw, Won }

    public const int cMaxStrokes = 8, cShootOuts = 3;

    /// <summary>
    /// The golfer to play, or the winner. A lone golfer has "won" when the hole is over. A draw leads to a shoot-out.
    /// </summary>
    public static (Step Step, int Golfer) Next(IReadOnlyList<Standing> s, bool limited = true)
    {
        if (s.Count == 1) return s[0].Holed || s[0].Forfeited || limited && s[0].Strokes >= cMaxStrokes ? (Step.Won, 0) : (Step.Play, 0);
        if (s[0].Forfeited || s[1].Forfeited) return (Step.Won, s[0].Forfeited ? 1 : 0);
        if (s[0].Strokes != s[1].Strokes) return (Step.Play, s[0].Strokes < s[1].Strokes ? 0 : 1);
        if (s[0].Holed && s[1].Holed) return (Step.Draw, 0);
        if (s[0].Holed || s[1].Holed) return (Step.Won, s[0].Holed ? 0 : 1);
        return s[0].Strokes >= cMaxStrokes ? Nearest(s) : (Step.Play, 0);
    }

    /// <summary>The same for a shoot-out, where each golfer has one shot. Rounds count from 1.</summary>
    public static (Step Step, int Golfer) NextShootOut(IReadOnlyList<Standing> s, int round)
    {
        if (s[0].Forfeited || s[1].Forfeited) return (Step.Won, s[0].Forfeited ? 1 : 0);
        if (s[0].Strokes != s[1].Strokes) return (Step.Play, s[0].Strokes < s[1].Strokes ? 0 : 1);
        if (s[0].Strokes == 0) return (Step.Play, 0);
        if (s[0].Holed != s[1].Holed) return (Step.Won, s[0].Holed ? 0 : 1);
        var result = s[0].Holed ? (Step.Draw, 0) : Nearest(s);
        return result.Item1 == Step.Draw && round >= cShootOuts ? (Step.Won, s[1].Time < s[0].Time ? 1 : 0) : result;
    }

    /// <summary>What a hole counts for a golfer who gave up.</summary>
    public static int ForfeitStrokes(int par, int turnCount) => Math.Max(par + 3, turnCount + 1);

    /// <summary>Hundredths of a yard, as distances are read. On its way from a device one may lose a thousandth.</summary>
    public static double Hundredths(double yards) => Math.Round(yards * 100);

    /// <summary>A difference that nobody can read decides nothing.</summary>
    static (Step, int) Nearest(IReadOnlyList<Standing> s)
    {
        var (first, second) = (Hundredths(s[0].Remain), Hundredths(s[1].Remain));
        return first == second ? (Step.Draw, 0) : (Step.Won, first < second ? 0 : 1);
    }
}
