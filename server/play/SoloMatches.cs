namespace TeeSurge.Server;

/// <summary>Matches that one golfer plays alone: a hole of a championship or of a clan battle.</summary>
public sealed class SoloMatches : Area
{
    public override void Register() { }

    public void Enter(Player me, SocketRequestEnterChannel wish)
    {
        if (me.Room is { } room && World.Rooms.Get(room) is { IsOver: false } old)
        {
            if (old.State == ROOM_FSM_STATE.READY) return;
            World.Area<Rooms>().GiveUp(old, me.Gsn);
        }
        var match = wish.vGameMode == GAMEMODE.CHAMPIONSHIP ? World.Area<Championship>().NextHole(me) : World.Area<ClanBattles>().NextHole(me, wish.vChannel);
        World.Tell(me.Gsn, new SocketResponseEnterChannel { vResult = true });
        match.aWinningShotID = 1;
        match.aRandomSeed = Random.Shared.Next(1000);
        World.Area<Matchmaker>().Open(match, [new() { Gsn = me.Gsn, Bag = wish.vBagId, BallCode = wish.vGolfBallCode }]);
    }
}
