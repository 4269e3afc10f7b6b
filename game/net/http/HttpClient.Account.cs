/*
 * Sends the requests for account deletion, region, user info, profiles and server tables, and
 * stores what comes back. Each request fills a packet, pairs it with a rule of handlers and
 * returns what Send returns, so the outcome has to be read from the handlers. Done handlers write
 * the answer into User or TableBuilder, while Success, Failed and Always lead to the caller's
 * callbacks. Account deletion is the exception, as its Always handler also chooses which box the
 * player sees.
 */
namespace TeeSurge;

/// <summary>Account, profile and server tables.</summary>
public sealed partial class HttpClient
{
    /// <summary>
    /// An exclusive lower bound: 1001 turns into platform code 1, while 1000 itself is shown by its
    /// enum name.
    /// </summary>
    const int cFromPlatform = 1000;

    /// <summary>
    /// The packet is dropped and only the code passed on, for success and failure alike.
    /// </summary>
    public HttpPacketCheckTester RequestCheckTester(Action<ERRCODE>? pCallback = null) =>
        Send(new HttpPacketCheckTester { vUdid = Host.DeviceId }, new() { Free = Free.Never, Always = (code, _) => pCallback?.Invoke(code) });

    public HttpPacketRegion RequestRegion() => Send(new HttpPacketRegion(), new()
    {
        Free = Free.Never,
        Done = p =>
        {
            // The region is stored before the socket starts, so whatever that start reads from
            // User is already the new one. A missing region becomes an empty string.
            User.SetRegion(p.vRegion ?? "");
            mNetworkManager.StartCenterSocketIO();
        },
    });

    public HttpPacketAccountDeleteStart RequestAccountDeleteStart(Action<ERRCODE, HttpPacketAccountDeleteStart>? pCallback = null)
    {
        // Without a GameManager the request still goes out, with an empty token.
        var token = GameManager.main is { } game ? game.aHalcyController.AccessToken : "";
        return Send(new HttpPacketAccountDeleteStart { vAccessToken = token, vAuthorizationCode = MemPlayerPrefs.instance.GetString("AUTH_CODE", "") }, new()
        {
            Free = Free.Never,
            Always = (code, p) =>
            {
                // The caller hears of the outcome first, before a box opens and on the paths below
                // that show none.
                pCallback?.Invoke(code, p);
                if (code == ERRCODE.NONE)
                {
                    // AppleDeleteAndNewStart is handed to the box as its action, not called here.
                    Box("Loby_account_Delete_Complete", AppleDeleteAndNewStart);
                    return;
                }
                Logger.LogWarning("RequestAccountDeleteStart Error : " + code);
                // These codes end here with the log line alone, without a second message.
                if (Stops(code) || code == ERRCODE.NO_SERVER) return;
                // Codes above belong to the platform, which counts its own from 1.
                var text = (int)code is > cFromPlatform and < (int)ERRCODE.NO_SERVER ? $"{ERRCODE.ACCOUNTDELETE_HALCY_API_FAIL} : {(int)code - cFromPlatform}" : code.ToString();
                UIPopupComm.MessageBox(text, pTitle: Words.Of("PopupOption_account_Delete"));
            },
        });
    }

    /// <summary>
    /// An answer without vUserInfo leaves User as it was, yet it still counts as a success, so
    /// pCallback must cope with the null.
    /// </summary>
    public HttpGetUserInfo RequestUserInfo(string pLoginId, Action<HttpGetUserInfo>? pCallback, Action<ERRCODE>? pFailed = null) => Send(new HttpGetUserInfo { vId = pLoginId }, new()
    {
        Done = p => { if (p.vUserInfo != null) User.SetUserInfo(p.vUserInfo); }, Success = pCallback, Failed = pFailed,
    });

    /// <summary>Fetches all named tables at once.</summary>
    /// <param name="pCrcs">The new checksum of each.</param>
    public HttpPacketServerSpecData RequestServerSpecData(IReadOnlyDictionary<string, string> pCrcs, Action<HttpPacketServerSpecData>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketServerSpecData { vTypes = [.. pCrcs.Keys] }, new()
        {
            Free = Free.Never, Done = p => TableBuilder.SaveServerSpecData(pCrcs, p.vServerDataDic), Success = pCallback, Failed = pFailed,
        });

    /// <summary>
    /// Unlike the overload for several tables, this one binds pCallback to Always, so it also sees
    /// failures and has to check the code. A failure can therefore reach both callbacks.
    /// </summary>
    public HttpPacketServerSpecData RequestServerSpecData(string pTableKey, string pCrc, Action<ERRCODE, HttpPacketServerSpecData>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketServerSpecData { vTypes = [pTableKey] }, new()
        {
            Free = Free.Never, Done = p => TableBuilder.SaveServerSpecData(pCrc, p.vServerDataDic), Always = pCallback, Failed = pFailed,
        });

    public HttpPacketProfile RequestProfile(long pTargetGSN, Action<HttpPacketProfile>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketProfile { vTarget = pTargetGSN }, new() { Free = Free.First, Success = pCallback, Failed = pFailed });

    /// <summary>
    /// The account, id and picture come from the caller; only vOs is filled in here, and it is
    /// empty while there is no GameManager.
    /// </summary>
    public HttpPacketPlatformProfileInfo RequestPlatformProfileInfo(long pTargetGSN, string pId, int pMembershipType, string pProfileImageUrl, int pProfileImageToggle,
                                                                    Action<ERRCODE, HttpPacketPlatformProfileInfo>? pCallback) => Send(new HttpPacketPlatformProfileInfo
        {
            vAccount = pTargetGSN, vId = pId, vMembershipType = pMembershipType, vProfileImageUrl = pProfileImageUrl, vProfileImageToggle = pProfileImageToggle,
            vOs = GameManager.main is { } game ? game.GetOSString() : "",
        }, new() { Free = Free.Never, Always = pCallback });

    /// <summary>
    /// User takes the name from the answer, not the one asked for, so it follows whatever the
    /// server settled on.
    /// </summary>
    public HttpPacketChangeNickname RequestChangeNickname(string pNickname, Action<ERRCODE, HttpPacketChangeNickname>? pCallback = null) =>
        Send(new HttpPacketChangeNickname { vNewNickname = pNickname }, new() { Free = Free.Never, Done = p => User.aNickname = p.vNickname ?? "", Always = pCallback });
}
