namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class HoleGainTests : UiFixture
{
    /// <summary>Later ones promise nothing that the server doesn't give. Who gave his first hole up still has it to win.</summary>
    [Theory, InlineData(0, 0, true), InlineData(1, 0, true), InlineData(1, 1, false)]
    public void OnlyAGolfersFirstResultOfARoundBringsBallsAndPoints(int played, int finished, bool brings)
    {
        LoadTables();
        var battle = Make<ClanMainMatch>("clan/battle");
        battle.Sample(true);
        var info = ClanMatchData.main.aClanBattleMainInfo!;
        info.vUserSeason!.aFreeCount = played;
        info.vUserRoundHoles = [.. Enumerable.Range(1, finished).Select(hole => new GameNetworkProtocol.ClanBattleUserRoundHole { aHole = hole })];
        var hole = battle.vHoleSelectPopup.vClanMatchPreStartPopup;
        hole.Refresh();
        Assert.Equal((brings, brings), (hole.vBall.Node.Active, hole.vPoints.Node.Active));
    }
}
