namespace TeeSurge;

/// <summary>What the screens of the clan battle know.</summary>
public partial class ClanMatchData
{
    public static ClanMatchData main { get; private set; } = new();
    static ClanMatchData() => Loop.Resetting += () => main = new();

    public HttpPacketClanBattleMainInfo? aClanBattleMainInfo { get; set; }
}
