/*
 * Sets the clock to 23:12 on Monday, when the bubble must stay away, and lets an hour pass, after
 * which it must come.
 */
namespace TeeSurge.Tests;

/// <summary>On the Play page a bubble tells of a new round of the clan's battle.</summary>
[Collection("Loop")]
public sealed class NewRoundTests() : VisitFixture($$"""{"PairAfter":600,"ClockShift":{{ServerFixture.HoursTo(ServerFixture.Monday.AddHours(23.2))}}}""")
{
    [Fact]
    public void NothingBeginsWhileTheCardsAreCounted()
    {
        JoinClan();
        var known = false;
        GameUserData.main.RequestClanInfo(() => known = true);
        Await(() => known && GameUserData.main.aIsInClan);
        var hint = Node.FindAny<ClanTooltip>()!;
        bool IsTold()
        {
            // Switched off and on, so that whatever the bubble does on appearing runs again at the
            // present time.
            hint.Node.Active = false;
            hint.Node.Active = true;
            return hint.CanShowTooltip();
        }
        Assert.False(IsTold());
        Sleep(3600);
        Assert.True(IsTold());
    }
}
