/*
 * Shows the road of gifts at a given number of points and checks what its rows say and where its
 * buttons lead. The constructor builds the whole clan page, opens its first tab and samples the
 * road at 190 points; one test samples it again at 60. Rows are found by the points written on
 * them.
 */
namespace TeeSurge.Tests;

/// <summary>The clan's road of gifts.</summary>
[Collection("Loop")]
public sealed class ClanRoadTests : UiFixture
{
    readonly ClanInnerPoint mRoad;

    public ClanRoadTests()
    {
        LoadTables();
        Samples.Player();
        var page = Make<MenuClan>("Prefab/MenuClan");
        page.Sample(true);
        page.vClanMember.vTabs.Choose(0, true);
        mRoad = page.vClanMember.vPoint;
        mRoad.Sample(190);
        Seconds(0.2f);
    }

    /// <summary>
    /// Single throws unless exactly one row bears this number, so a missing or doubled step fails
    /// the test here.
    /// </summary>
    ClanQuestListItem Step(int points) => mRoad.vList.Node.AllBelow<ClanQuestListItem>().Single(row => row.vTextTrophyCount.Value == $"{points}");

    /// <summary>
    /// Measured against 190 points: 155 is behind him and already taken, 230 and 400 are still
    /// ahead.
    /// </summary>
    [Theory]
    [InlineData(155, "You have this one"), InlineData(230, "Opens at 230 points"), InlineData(400, "Opens at 400 points")]
    public void AGiftThatCannotBeTakenTellsWhy(int points, string told)
    {
        Step(points).OnClickReward();
        Seconds(0.1f);
        Assert.Equal((true, told), (mRoad.vTooltip.Node.Active, mRoad.vTooltip.vText!.Value));
    }

    [Fact]
    public void TheNextGiftAndTheLegendStandOut()
    {
        string Shining(Func<ClanQuestListItem, bool> shines) => string.Join(' ', mRoad.vList.Node.AllBelow<ClanQuestListItem>().Where(shines).Select(row => row.vTextTrophyCount.Value));
        // At 190 the step of 190 can be claimed, 230 is the next one and 400 the legend.
        Assert.Equal(("230", "400", "190"), (Shining(row => row.vBarNext.Active), Shining(row => row.vLegendBar.Active), Shining(row => row.vClaim.Active)));
    }

    /// <summary>It opens at what can be taken; from there a button leads to the legend, and others lead back.</summary>
    [Fact]
    public void ButtonsLeadToWhatIsOutOfSight()
    {
        mRoad.Sample(60);
        Seconds(0.2f);
        Assert.Equal((false, true), (mRoad.vGotoCurrentBtn.Active, mRoad.vLegendBtn.Active));
        mRoad.StartFindLegendReward();
        // Gives the list time to finish scrolling; IsSeen depends on where it has come to rest.
        Seconds(1.5f);
        Assert.Equal((true, false, true), (mRoad.vGotoCurrentBtn.Active, mRoad.vLegendBtn.Active, mRoad.vList.IsSeen(Step(400).Node)));
        mRoad.OnClickGotoCurrent();
        Seconds(1.5f);
        Assert.Equal((false, true), (mRoad.vGotoCurrentBtn.Active, mRoad.vList.IsSeen(Step(60).Node)));
    }
}
