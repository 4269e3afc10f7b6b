namespace TeeSurge;

/// <summary>The match is over.</summary>
public sealed class MatchResultMsg() : GolfMessage(1090)
{
    /// <summary>What one golfer gets.</summary>
    public sealed class UserRewardInfo
    {
        public int vIndex;
        public bool vIsWin;
        public bool vIsGiveup;
        public int vCoins;
        public int vTrohpies;
        /// <summary>0 none, below 0 no slot free.</summary>
        public int vBox;
        public int vScore;
        /// <summary>Scores against par of the holes played before.</summary>
        public List<int> vScoreHistory = [];
        /// <summary>Empty or "-" when the play timed out.</summary>
        public string vChampionShipTotal = "";
        public bool vChampionShipFullCourse;
        /// <summary>Of the round; 0 where nobody says.</summary>
        public int vChampionShipHoles;
        public bool vContainRemainDistance;
        /// <summary>Yards.</summary>
        public float vRemainDistance;
        public bool vContainShotCount;
        public int vShotCount;
        public int vClanAdditionalTrophies;
        public int vClanPoint;
        public GameNetworkProtocol.UserMatchResult.ResultClanBattle? vResultClanBattle;
    }

    public Dictionary<int, UserRewardInfo> aRewardInfo { get; init; } = [];
    /// <summary>Account number as text.</summary>
    public string aWinnerID { get; set; } = "";
    public bool aIsDraw { get; init; }
    public bool aIsMatchCanceled { get; init; }
    public bool aInvalidShot { get; init; }
    public int aAddTierPoint { get; init; }
    public int aAddBonusPoint { get; init; }
    public int aAddEventPoint { get; init; }
    public int aAddHiddenPoint { get; init; }
    public int aAddEventCoin { get; init; }
    public GameNetworkProtocol.CommunityRecommend? aCommunityRecommend { get; init; }
    public GameNetworkProtocol.MatchRecord? aCommunityMatchRecord { get; init; }
    public GameNetworkProtocol.CommunityRecommend? aCommunityRecommend_touropen { get; init; }
    public GameNetworkProtocol.MatchRecord? aCommunityMatchRecord_touropen { get; init; }
}

/// <summary>Leaves the stage.</summary>
public sealed class ReturnToFrontMsg() : GolfMessage(2000)
{
    public enum ENoticeType { ENone }

    public SceneEState aSceneState { get; private set; } = SceneEState.EFront;
    public ENoticeType aNoticeType { get; set; }

    public void SetSceneState(SceneEState pState)
    {
        Logger.Log($"SetSceneState()= state: {pState}");
        aSceneState = pState;
    }
}

/// <summary>Where both golfers stand when a turn begins.</summary>
public sealed class TurnStartMsg() : GolfMessage(1010)
{
    public DateTime aServerUtc { get; init; }
    public int aPlayerIdx { get; init; }
    /// <summary>Strokes played, by golfer.</summary>
    public int[] aShots { get; init; } = [0, 0];
    /// <summary>(0, 0, 0): not yet struck, on the tee.</summary>
    public Vector3[] aBallPos { get; init; } = [default, default];
    public int[] aGroundType { get; init; } = [0, 0];
    public Vector3 aWindDirection { get; init; }
    public float aWindForce { get; init; }
    public bool aShotGuide { get; init; }
}

/// <summary>The state of a room that the device enters or enters again.</summary>
public sealed class PlaySummaryMsg() : GolfMessage(1011)
{
    public GameNetworkProtocol.MatchInfo aMatchInfo { get; init; } = new();
    public int aCourse { get; init; }
    public int aHole { get; init; }
    public int aWeatherType { get; init; }
    public int aWinningShotID { get; init; }
    public bool aShootout { get; init; }
    /// <summary>0 gone, 1 trying, 2 there.</summary>
    public int aOtherConnectState { get; init; }
    public int aShotGuideCount { get; init; }
}

public sealed class ConnectStateMsg() : GolfMessage(1012)
{
    public int aPlayerIdx { get; init; }
    /// <summary>0 gone, 1 trying, 2 there.</summary>
    public int aState { get; init; }
}

/// <summary>The room has ended the turn for lack of time.</summary>
public sealed class TurnTimeOverMsg() : GolfMessage(1013);

public sealed class RoomAliveMsg() : GolfMessage(1014)
{
    /// <summary>Milliseconds left by the server's clock.</summary>
    public int aShotTimeout { get; init; }
    public int aRoomState { get; init; }
}
