namespace TeeSurge;

public sealed partial class GameUserData
{
    /// <summary>The recorded turn that is being replayed.</summary>
    public class ReplayInfo
    {
        public MatchRecord aMatchRecord { get; init; } = new();
        public MatchReplay aMatchReplay { get; init; } = new();
        public List<GolfBehaviour> aReplayBehaviour { get; init; } = [];
        public MatchInfo.MatchClanBattle? aMatchClanBattle { get; init; }
    }

    public GameChampsData aChampsData { get; } = new();
    public GameLeagueData aLeagueData { get; } = new();
    public NewGolfPassMgr aPass { get; } = new();

    public MatchInfo? aMatchInfo { get; set; }
    /// <summary>Opens this player's place in the room of that match.</summary>
    public string? aRoomSecret { get; set; }
    /// <summary>The turn at which an interrupted match goes on.</summary>
    public MatchReplay? aInteruptedReplay { get; set; }
    /// <summary>The state of that match's room.</summary>
    public SocketResponsePlaySummary? aInteruptedPlaySummary { get; set; }
    public ReplayInfo? aReplayInfo { get; set; }

    /// <summary>Where a match that is resumed is in its shoot-out.</summary>
    public int aShootOutCourse { get; private set; }
    /// <inheritdoc cref="aShootOutCourse"/>
    public int aShootOutHole { get; private set; }
    /// <inheritdoc cref="aShootOutCourse"/>
    public int aWinningShotID { get; private set; }

    public void SetShootOutCourses(int pCourse) => aShootOutCourse = pCourse;
    public void SetShootOutHole(int pHole) => aShootOutHole = pHole;
    public void SetWinningShotID(int pId) => aWinningShotID = pId;
}
