/*
 * Checks the fee and prize that TourPrice.Of gives for tour 2 under different lists of promotions
 * at one fixed moment. Each row of Cases feeds the theory, which loads the shared tables first,
 * because the spec comes from GolfTourSpecTable.
 */
namespace TeeSurge.Tests;

/// <summary>One price for all who show it and for the server, which takes it.</summary>
public class TourPriceTests
{
    static readonly DateTime sNow = new(2030, 5, 2, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Null tours become [0], while an empty array stays empty and matches no tour. The window
    /// spans an hour either side of sNow plus hours, so 2 has yet to start and -2 is over.
    /// </summary>
    static UserGameEvent Event(eUSER_GAME_EVENT_TYPE type, int percent = 20, int[]? tours = null, int most = 0, int left = 0, int hours = 0) => new()
    {
        event_type = type, value = percent, channel_list = [.. tours ?? [0]], max_count = most, count = left, start_date = sNow.AddHours(hours - 1), end_date = sNow.AddHours(hours + 1),
    };

    /// <summary>
    /// Without promotions the price is 250 and 450. A fee cut of 33 gives 167.5, rounded to 168,
    /// and 400 stops at 0. The gold bonus of 20 makes 540, but not beside a fee cut that applies.
    /// </summary>
    public static TheoryData<int, int, UserGameEvent[]> Cases => new()
    {
        { 250, 450, [] },
        { 200, 450, [Event(eUSER_GAME_EVENT_TYPE.TOUR_FEE)] },
        { 200, 450, [Event(eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD), Event(eUSER_GAME_EVENT_TYPE.TOUR_FEE, tours: [1, 2], most: 5, left: 1)] },
        { 250, 540, [Event(eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD), Event(eUSER_GAME_EVENT_TYPE.TOUR_FEE, tours: [1])] },
        { 250, 450, [Event(eUSER_GAME_EVENT_TYPE.TOUR_FEE, most: 5), Event(eUSER_GAME_EVENT_TYPE.TOUR_FEE, hours: 2), Event(eUSER_GAME_EVENT_TYPE.TOUR_FEE, hours: -2), Event(eUSER_GAME_EVENT_TYPE.TOUR_FEE, tours: []), Event(eUSER_GAME_EVENT_TYPE.LONG_DRIVE)] },
        { 0, 450, [Event(eUSER_GAME_EVENT_TYPE.TOUR_FEE, percent: 400)] },
        { 168, 450, [Event(eUSER_GAME_EVENT_TYPE.TOUR_FEE, percent: 33)] },
    };

    [Theory, MemberData(nameof(Cases))]
    public void APromotionCountsForItsToursWhileItRunsAndHasUses(int fee, int prize, UserGameEvent[] events)
    {
        TestTables.Share();
        var price = TourPrice.Of(GolfTourSpecTable.get.GetSpec(2)!, events, sNow);
        Assert.Equal((fee, prize), (price.Fee, price.Prize));
    }
}
