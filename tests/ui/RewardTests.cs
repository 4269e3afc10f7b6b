/*
 * Checks the icon flights of RewardEffectMgr and the number counter UITextNumAnim by stepping
 * frames. The constructor gives the manager its prefab. Fly starts a flight whose end callback
 * raises mEnds, and Flying counts the icons that exist at that moment. The flight tests compare
 * both numbers between steps, so an expected mEnds includes the ends counted earlier in the same
 * test. The counter tests use no flight: they read the text around SetAnimate.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class RewardTests : UiFixture
{
    readonly RewardEffectMgr mRewards;
    int mEnds;

    public RewardTests()
    {
        mRewards = new Node("Rewards").Add<RewardEffectMgr>();
        mRewards.vEffectPrefab = Layouts.Template("Prefab/Reward/RewardEffect")!.Get<RewardEffect>()!;
        Frames();
    }

    void Fly(int amount, REWARD_TYPE type = REWARD_TYPE.COIN, Node[]? from = null) =>
        mRewards.ShowRewardEffectNew(amount, 16, type, REWARD_EFFECT_SETUP.MAIN_MENU, from, null, null, null, () => mEnds++);

    static int Flying => Node.FindAll<RewardEffectItem>().Length;

    /// <summary>So nothing opens over coins that still fly.</summary>
    [Fact]
    public void WhoeverWaitsForTheLandingGoesOnAfterTheLastIcon()
    {
        Fly(5);
        var waiting = Routine.RunGlobal(RewardEffectMgr.Landed());
        Seconds(0.3f);
        Assert.Equal((true, false), (Flying > 0, waiting.Ended));
        // Bounded at 600 frames, so a routine that doesn't end can't hang the run.
        for (var i = 0; i < 600 && !waiting.Ended; i++) Frames();
        Assert.Equal((0, 1), (Flying, mEnds));
    }

    [Fact]
    public void TheEndComesOnceAfterTheLastIcon()
    {
        Fly(35);
        // A request for 35 puts only 20 icons in the air.
        Assert.Equal(20, Flying);
        Seconds(1);
        Assert.InRange(Flying, 1, 19);
        Assert.Equal(0, mEnds);
        Seconds(1);
        Assert.Equal((0, 1, false), (Flying, mEnds, mRewards.IsPlayAnimation()));

        Fly(5, from: [PopupLayer, PopupLayer, PopupLayer]);
        Frames();
        // Five icons from each of the three start nodes make 15.
        Assert.Equal(15, Flying);
        Fly(2); // replaces what still flies
        Frames();
        // mEnds is still 1, because the flight of 15 was replaced without its callback.
        // StopAllRewardEffect below does call the callback of the flight it breaks off, and an
        // amount of 0 calls it before Fly returns.
        Assert.Equal((2, 1), (Flying, mEnds));
        mRewards.StopAllRewardEffect();
        Assert.Equal((2, false), (mEnds, mRewards.IsPlayAnimation()));
        Fly(0);
        Assert.Equal(3, mEnds);
        mRewards.ShowRewardEffectBall(3, 999, 0, REWARD_EFFECT_SETUP.BALL, null, () => mEnds++, null, null, null, null); // a ball without a picture
        Assert.Equal(4, mEnds);
    }

    [Fact]
    public void AScreenThatGoesWithItsSceneHearsOfNoEnd()
    {
        Fly(3);
        Node.Find("UI")!.Active = false;
        Frames(2);
        // Hiding the UI ends the flight early, and that end is still told.
        Assert.Equal(1, mEnds);
        Node.Find("UI");
        Scenes.Register("Next", () => Layouts.Create("Prefab/Canvases"));
        // The manager has to outlive the scene change, or the flights below would have nobody to
        // run them.
        Node.Keep(mRewards.Node);
        Scenes.Load("Next");
        Frames(2);
        Fly(3);
        Scenes.Load("Next");
        Seconds(3);
        // Loading a scene drops the callback of the running flight for good, even after 3 seconds.
        // The next flight reports again, so the manager itself still works.
        Assert.Equal(1, mEnds);
        Fly(1);
        Seconds(2);
        Assert.Equal(2, mEnds);
    }

    /// <summary>
    /// 1,200 less 2000 is -800, which an unsigned counter stops at 0. 2,147,483,000 plus 2000
    /// exceeds the largest int, 2,147,483,647, and must not wrap. A text that is no number stays as
    /// it is.
    /// </summary>
    [Theory]
    [InlineData("1,200", -2000, false, "0")]
    [InlineData("1,200", -2000, true, "-800")]
    [InlineData("0", 123456789, false, "123,456,789")]
    [InlineData("2,147,483,000", 2000, false, "2,147,485,000")]
    [InlineData("many", 5, false, "many")]
    public void CountersEndOnTheExactNumber(string shown, int added, bool signed, string end)
    {
        var counter = Make<UITextNumAnim>("widget/counter");
        counter.vText.Value = shown;
        Frames();
        counter.SetAnimate(signed, added, pWaitTime: 0.2f);
        Seconds(0.1f);
        Assert.Equal(shown, counter.vText.Value);
        Seconds(1.2f);
        Assert.Equal(end, counter.vText.Value);
        Assert.False(counter.aIsAnim);
    }

    [Fact]
    public void ASecondCountGoesOnFromTheEndOfTheFirst()
    {
        var counter = Make<UITextNumAnim>("widget/counter");
        var calls = 0;
        Frames();
        counter.SetAnimate(false, 3, pAction: () => calls++);
        Seconds(1.2f);
        Assert.Equal(3, calls);
        counter.SetAnimate(false, 100);
        Seconds(0.5f);
        counter.SetAnimate(false, 1000);
        Seconds(1.2f);
        // 3 + 100 + 1000: the last count builds on the 103 that the one before was heading for,
        // whatever the text showed when it was interrupted.
        Assert.Equal("1,103", counter.vText.Value);
    }
}
