/*
 * Declares the requests about the player's session, account and profiles as plain data. A caller
 * fills the Form members and yields the packet, and the inherited Parse fills the Key members from
 * a successful reply. Those members say nothing reliable until aCode has been checked.
 */
namespace TeeSurge;

/// <summary>Keeps the session alive.</summary>
[Route("alive")]
public class HttpPacketAlive : HttpPacket;

/// <summary>Code 0 marks a tester's device; the usual answer is 1.</summary>
[Route("checktester", Retry = false, Silent = true)]
public class HttpPacketCheckTester : HttpPacket
{
    [Form("udid")] public string vUdid = "";
}

[Route("region", Retry = false)]
public class HttpPacketRegion : HttpPacket
{
    [Key("region", Need.Must)] public string? vRegion;
}

/// <summary>
/// With Retry off the constructor sets vErrorRetry to false, so a lost connection ends the request
/// instead of sending the form again.
/// </summary>
[Route("accountdeletestart", Retry = false)]
public class HttpPacketAccountDeleteStart : HttpPacket
{
    [Form("access_token")] public string vAccessToken = "";
    [Form("authorization_code")] public string vAuthorizationCode = "";
    [Key("started_at")] public DateTime started_at;
    [Key("reserved_at")] public DateTime reserved_at;
    [Key("step")] public int step;
}

[Route("getuserinfo", Asks = true)]
public class HttpGetUserInfo : HttpPacket
{
    [Form("id")] public string vId = "";
    [Key("userinfo", Need.Must)] public UserInfo? vUserInfo;
}

[Route("profile", Asks = true)]
public class HttpPacketProfile : HttpPacket
{
    [Form("target")] public long vTarget;
    [Key("profile", Need.Must)] public UserProfile? vProfile;
    [Key("clanbattlehistory", Need.Quiet)] public List<ClanBattleUserSeason>? vClanBattleUserSeasonHistory;
}

[Route("changenickname")]
public class HttpPacketChangeNickname : HttpPacket
{
    [Form("nickname")] public string vNewNickname = "";
    /// <summary>
    /// Shares its wire name with vNewNickname but is a separate member, so the reply doesn't
    /// overwrite the name that was asked for.
    /// </summary>
    [Key("nickname")] public string? vNickname;
}
