namespace TeeSurge;

/// <summary>Opens the session of a signed-in device.</summary>
[Route("lobbylogin", Retry = false)]
public class HttpPacketLobbyLogin : HttpPacket
{
    public class Room
    {
        [Key("url")] public string? aUrl { get; set; }
        [Key("id")] public string? aId { get; set; }
        [Key("secret", Need.Quiet)] public string? aSecret { get; set; }
    }

    [Form("id")] public string vId = "";
    /// <summary>Proves that the id is this device's own.</summary>
    [Form("secret")] public string vSecret = "";
    [Form("version")] public int vVersion;
    /// <summary>Minutes that the player's clock is ahead of UTC.</summary>
    [Form("timezone")] public int vTimeZone;
    [Form("sns_id")] public string? vSnsId;

    [Key("region", Need.Must)] public string? vRegion;
    /// <summary>Proves to the lobby's channel who connects.</summary>
    [Key("token", Need.Quiet)] public string? vToken;
    [Key("logindata", Need.MustOrNull)] public LoginServerData? vLoginServerData;
    /// <summary>The room of an interrupted match.</summary>
    [Key("room", Need.MustOrNull)] public Room? vRoom;
    [Key("crc", Need.Quiet)] public CrcServerData? vCrcServerData;
    [Key("gameserverinfo", Need.Quiet)] public List<GameServerPingInfo>? vGameServerPingInfos;
    /// <summary>Seconds.</summary>
    [Key("ads_retrytime", Need.Quiet)] public int vAdsRetryTime = 15;
    [Key("Continued_defeat_Count1", Need.Quiet)] public int vContinued_defeat_Count1;
    [Key("Continued_defeat_DailyLimit1", Need.Quiet)] public int vContinued_defeat_DailyLimit1;
    [Key("Continued_defeat_Count2", Need.Quiet)] public int vContinued_defeat_Count2;
    [Key("Continued_defeat_DailyLimit2", Need.Quiet)] public int vContinued_defeat_DailyLimit2;
    /// <summary>0 locks the shot guide.</summary>
    [Key("shot_guide_max_use_count", Need.Quiet)] public int vShot_Guide_Max_Use_Count;
    [Key("serverutc", Need.Quiet)] public DateTime vServerUtc = TimeUtil.InitDateTime;

    public string? vRoomUrl => vRoom?.aUrl;
    public string? vRoomId => vRoom?.aId;
}
