namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class HoleGainTests : UiFixture
{
    /// <summary>Later ones promise nothing that the server doesn't give.</summary>
    [Theory, InlineData(0, true), InlineData(1, false)]
    public void OnlyAGolfersFirstHoleOfARoundBringsBallsAndPoints(int played, bool brings)
    {
        LoadTables();
        var battle = Make<ClanMainMatch>("clan/battle");
        battle.Sample(true);
        ClanMatchData.main.aClanBattleMainInfo!.vUserSeason!.aFreeCount = played;
        var hole = battle.vHoleSelectPopup.vClanMatchPreStartPopup;
        hole.Refresh();
        Assert.Equal((brings, brings), (hole.vBall.Node.Active, hole.vPoints.Node.Active));
    }
}
