namespace TeeSurge.Server;

/// <summary>Matches that one golfer plays alone.</summary>
public sealed class SoloMatches : Area
{
    public override void Register() { }

    public void Enter(Player me, SocketRequestEnterChannel wish) => throw new GameError(ERRCODE.CANNOT_ENTER_CHANNEL);
}
