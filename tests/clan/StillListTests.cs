/*
 * Scrolls two lists of the clan's page away from where they open, reports that somebody has
 * joined, and expects the very same position afterwards.
 */
namespace TeeSurge.Tests;

/// <summary>Somebody comes or goes while a member reads his clan's lists.</summary>
[Collection("Loop")]
public sealed class StillListTests : VisitFixture
{
    [Fact]
    public void NewsOfTheClanLeaveTheListsWhereTheyAre()
    {
        JoinClan();
        GolfFront.sMain!.OnClickStartMenu((int)EMainMenu.EClan);
        var home = default(ClanMainMember);
        Await(() => (home = Node.FindAny<ClanMainMember>()) && home!.aClanUserList.Count > 0 && !GolfFront.sMain.MenuChanging());
        Pass(2);
        if (home!.vGuide.aStep >= 0) home.vGuide.End();
        Pass(1);
        foreach (var (tab, list) in new[] { (2, home.vLeaguePage.vList), (0, home.vPoint.vList) })
        {
            home.vTabs.Choose(tab);
            Pass(0.5f);
            var rows = list.vRows.Rect!;
            // How far the list can scroll: rows 900 high in a view of 600 give 300, and rows that
            // all fit give 0.
            var end = Math.Max(0, rows.Whole.Y - list.vRows.Parent!.Rect!.Whole.Y);
            // Each opens at the player's own place.
            Assert.True(rows.Position.Y > 0);
            // Takes the end that is farther away: with 300 in all, 200 goes to 0 and 100 to 300. A
            // jump back to the player's place then can't be missed.
            var to = rows.Position.Y > end / 2 ? 0 : end;
            rows.Position = rows.Position with { Y = to };
            Pass(0.2f);
            ClanMembership.TakeNews(new() { vGSN = -5, vGSNTarget = -5, vChangeReason = GameNetworkProtocol.CLAN_CHANGE_REASON.JOIN_CLAN });
            Pass(1.5f);
            Assert.Equal(to, rows.Position.Y);
        }
    }
}
