/*
 * Checks when ReviewManager lets the question appear, which depends on the trigger, the menu
 * switch, trophies, win streak, the days since the last question and earlier refusals. Each test
 * sets these up through Be, SetMenuOnOff, SetTrigger and Preferences, then reads the verdict from
 * CanShowReviewPopup. Saved settings are emptied before and after, since they would outlast a
 * test.
 */
namespace TeeSurge.Tests;

/// <summary>When the player is asked how he likes the game.</summary>
[Collection("Loop")]
public sealed class ReviewTests : IDisposable
{
    static readonly DateTime sNow = new(2026, 5, 12, 12, 0, 0);

    readonly ReviewManager mReviews;

    public ReviewTests()
    {
        Loop.Reset();
        Preferences.DeleteAll();
        MemPlayerPrefs.instance.DeleteAll();
        TimeUtil.aDeviceUtcNow = () => sNow;
        mReviews = ReviewManager.instance;
    }

    public void Dispose()
    {
        Preferences.DeleteAll();
        Loop.Reset();
    }

    static void Be(int pTrophies, int pStreak = 0, int pReviewed = 0) =>
        GameUserData.main.SetProfileInfo(new() { aUserInfo = new() { aMaxTrophies = pTrophies, aWinStreak = pStreak, aReviewed = pReviewed } });

    /// <summary>
    /// Below 150 trophies a gold bag is enough, and three days must have passed since the last
    /// question; from 150 on a gold bag no longer counts and it takes seven days. Wins count from a
    /// streak of two.
    /// </summary>
    [Theory]
    [InlineData(ReviewManager.TriggerType.GoldBag, 149, 0, null, true), InlineData(ReviewManager.TriggerType.GoldBag, 150, 0, null, false)]
    [InlineData(ReviewManager.TriggerType.ConsecutiveWin, 200, 1, null, false), InlineData(ReviewManager.TriggerType.ConsecutiveWin, 200, 2, null, true)]
    [InlineData(ReviewManager.TriggerType.FirstView, 200, 0, null, true), InlineData(ReviewManager.TriggerType.FirstView, 200, 0, 30, false)]
    [InlineData(ReviewManager.TriggerType.ConsecutiveWin, 149, 2, 2, false), InlineData(ReviewManager.TriggerType.ConsecutiveWin, 149, 2, 3, true)]
    [InlineData(ReviewManager.TriggerType.ConsecutiveWin, 150, 2, 6, false), InlineData(ReviewManager.TriggerType.ConsecutiveWin, 150, 2, 7, true)]
    public void AGoodMomentLeadsToTheQuestion(ReviewManager.TriggerType pMoment, int pTrophies, int pStreak, int? pDaysSinceLast, bool pIsAsked)
    {
        Be(pTrophies);
        mReviews.SetMenuOnOff(true);
        MemPlayerPrefs.instance.DeleteAll();
        // For null no last time is written, as for a player who was never asked.
        if (pDaysSinceLast is { } days) Preferences.Set("Review_LastPopupTime", sNow.AddDays(-days).Ticks.ToString());
        Be(pTrophies, pStreak);
        mReviews.SetTrigger(pMoment);
        Assert.Equal(pIsAsked, mReviews.CanShowReviewPopup());
    }

    [Fact]
    public void ThreeRefusalsOrOneAnswerEndIt()
    {
        Be(10);
        mReviews.SetTrigger(ReviewManager.TriggerType.GoldBag);
        Assert.False(mReviews.CanShowReviewPopup()); // switched off
        mReviews.SetMenuOnOff(true);
        // The clock stands still, so a refusal by itself starts no waiting time; the third one
        // ends the asking.
        for (var i = 0; i < 3; i++)
        {
            Assert.True(mReviews.CanShowReviewPopup());
            mReviews.CancelReview();
        }
        Assert.False(mReviews.CanShowReviewPopup());
        // The refusals are kept in Preferences, so emptying them lets the question come again,
        // with the trigger still set.
        Preferences.DeleteAll();
        Assert.True(mReviews.CanShowReviewPopup());
        mReviews.SetAnswered();
        Assert.False(mReviews.CanShowReviewPopup());
    }
}
