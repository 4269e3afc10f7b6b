/*
 * Opens a match with a single seat once the ball is owned and the matchmaker finds the player
 * free; otherwise it throws or quietly returns.
 */
namespace TeeSurge.Server;

/// <summary>Matches that one golfer plays alone: a hole of a championship or of a clan battle.</summary>
public sealed class SoloMatches : Area
{
    public override void Register() { }

    public void Enter(Player me, SocketRequestEnterChannel wish)
    {
        if (!me.HasBall(wish.vGolfBallCode)) throw new GameError(ERRCODE.CANNOT_ENTER_CHANNEL);
        if (!World.Area<Matchmaker>().IsFree(me, made => wish.vGameMode == GAMEMODE.CHAMPIONSHIP ? made.aChampStageID != 0 : made.aMatchClanBattle?.aHole == wish.vChannel)) return;
        // Read before NextHole, so that the difference below is what that call took: 100 before
        // and 90 after give Gems = 10.
        var gems = me.Info.aGems!.aTotal;
        var match = wish.vGameMode == GAMEMODE.CHAMPIONSHIP ? World.Area<Championship>().NextHole(me) : World.Area<ClanBattles>().NextHole(me, wish.vChannel);
        match.aWinningShotID = 1;
        match.aRandomSeed = Random.Shared.Next(1000);
        World.Area<Matchmaker>().Open(match, [new() { Gsn = me.Gsn, Bag = wish.vBagId, BallCode = wish.vGolfBallCode, Gems = gems - me.Info.aGems.aTotal }]);
    }
}
