namespace TeeSurge;

/// <summary>The signs of a tour's rules, in colours that tell how hard each makes it.</summary>
public static class TourRuleSign
{
    static readonly int[] sWinds = [4, 6, 9, 17];

    public static Sprite? Tee(GolfTourSpec tour) => Load("tee", tour.aRuleTee);
    public static Sprite? Wind(GolfTourSpec tour) => Load("wind", Step(tour.aRuleWindMax, sWinds));

    /// <param name="limits">The highest speed of each sign but the last.</param>
    public static Sprite? Arrow(GolfTourSpec tour, int[] limits) => Load("arrow", Step(tour.aRuleArrowSpeed, limits));

    static int Step(int value, int[] limits) => 1 + limits.Count(limit => value > limit);
    static Sprite? Load(string rule, int step) => Assets.Load<Sprite>($"tour_rule_icon_{rule}{step:D2}");
}
