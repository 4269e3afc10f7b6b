/*
 * Logs the player in for the lobby and fills the session from the answer. RequestLobbyLogin sends
 * the login under a watchdog, keeps code and packet, and stores at once what is needed early, such
 * as token, profile and server time. PostProcessLobbyLogin is called later by the flow, and either
 * shows why the player can't go on or stores the rest. AppleDeleteAndNewStart takes the opposite
 * way and clears the device after an account was deleted.
 */
namespace TeeSurge;

/// <summary>The lobby login, in two halves: the answer is kept until the flow that asked for it is ready.</summary>
public sealed partial class HttpClient
{
    /// <summary>
    /// Given to the restarter, whose popup asks the player to start again.
    /// </summary>
    const float cLoginPatience = 10;
    /// <summary>
    /// The position is the value of UserInfo.Sanctions. Entry 0 is empty because 0 means no
    /// sanction, so new reasons belong at the end.
    /// </summary>
    static readonly string[] cSanctions =
    [
        "", "UserBlock_ServerMsg_Policy_Breach", "UserBlock_Server_Msg_IllegalProgram", "UserBlock_Server_Msg_Data_Modulation",
        "UserBlock_Server_Msg_System_Exploit", "UserBlock_Server_Msg_Unusal_Purchase", "UserBlock_Server_Msg_Abusing",
    ];

    /// <summary>
    /// Cleared together with the packet when a new login starts. NONE with a null packet therefore
    /// means that no answer was taken yet, not that the login worked.
    /// </summary>
    public ERRCODE mErrCodeLobbyLogin { get; private set; }
    public HttpPacketLobbyLogin? mPacketLobbyLogin { get; private set; }

    /// <summary>The callback runs for every answer, unless it came so late that the player was asked to start again.</summary>
    public HttpPacketLobbyLogin RequestLobbyLogin(string pLoginId, Action<HttpPacketLobbyLogin>? pCallback = null)
    {
        Logger.LogWithRealTime("___ HttpPacketLobbyLogin...");
        (mPacketLobbyLogin, mErrCodeLobbyLogin) = (null, ERRCODE.NONE);
        var watchdog = RestartManager.instance.AddRestarter(new("Loading_Error_05", "[05]Login failed", SceneEState.ELoading, cLoginPatience));
        // Taken before sending, to measure how long the answer took.
        var begin = Clock.SinceStart;
        var social = Preferences.GetString("cSocialId");
        return Send(new HttpPacketLobbyLogin
        {
            vId = pLoginId, vSecret = LoginSecret.Of(pLoginId), vVersion = mNetworkManager.Version, vTimeZone = GameUserData.aDeviceZone, vSnsId = social == "" ? null : social,
        }, new()
        {
            Free = Free.Never,
            Always = (code, p) =>
            {
                // The player has already been asked to restart, so the late answer is dropped
                // whole: packet and code stay as they were reset, and PostProcessLobbyLogin then
                // finds nothing to do.
                if (watchdog is { mIsPopupShowing: true }) return;
                watchdog?.Clear();
                Logger.LogWithRealTime("___ HttpPacketLobbyLogin recv = " + code);
                StartLogManager.instance.SetEndTime(StartLogManager.TimeType.LobbyLogin);
                (mErrCodeLobbyLogin, mPacketLobbyLogin) = (code, p);
                // Runs for failed logins too; an answer without a token so clears the old one.
                User.aLoginToken = p.vToken ?? "";
                // Only profile and achievements are taken here. The full data waits for
                // PostProcessLobbyLogin, which checks for a sanction first.
                if (p.vLoginServerData is { } login)
                {
                    User.SetProfileInfo(login);
                    AchievementManager.instance.LoadAchievement(login.aSocialAchievements);
                    AchievementManager.instance.ReportMine(login.aUserInfo);
                }
                User.SetGameServerPingInfo(p.vGameServerPingInfos);
                User.SetRegion(p.vRegion ?? "");
                // Passes the server's time along with the seconds since the request began, for
                // example 0.8 if it was sent at 12.0 and answered at 12.8.
                User.SetServerDateTime(p.vServerUtc, Clock.SinceStart - begin);
                pCallback?.Invoke(p);
            },
        });
    }

    /// <summary>Fills the session, or tells why the player can't play.</summary>
    public void PostProcessLobbyLogin()
    {
        Logger.LogWithRealTime("___ HttpPacketLobbyLogin recv = " + mErrCodeLobbyLogin);
        if (StartLogManager.aExists) StartLogManager.instance.SetEndTime(StartLogManager.TimeType.LobbyLogin);
        // After an error nothing more is stored. The box appears only if Stops has not dealt with
        // the code, and not for NO_SERVER or a deleted account.
        if (mErrCodeLobbyLogin != ERRCODE.NONE)
        {
            // The loading screen has words of its own for a deleted account.
            if (!Stops(mErrCodeLobbyLogin) && mErrCodeLobbyLogin is not (ERRCODE.NO_SERVER or ERRCODE.ACCOUNTDELETE_ALREADY_DELETED)) ErrorBox(mErrCodeLobbyLogin);
            return;
        }
        if (mPacketLobbyLogin is not { } packet) return;
        User.SetRegion(packet.vRegion ?? "");
        if (packet.vLoginServerData is { } login)
        {
            // Must stay before SetServerData: a sanctioned player gets the message and the session
            // is not filled. Any value but 0 counts, even one without a text.
            if (login.aUserInfo.Sanctions != 0)
            {
                TellSanction(login.aUserInfo);
                return;
            }
            User.SetServerData(login);
            User.aWindTutorialData.mIsDoneRewardPopup = false;
        }
        User.SetGameServerPingInfo(packet.vGameServerPingInfos);
        if (GameAdMobMgr.aExists) GameAdMobMgr.instance.SetAdsRetryTime(packet.vAdsRetryTime);
        // Turns the fields of the answer into named limits, so other code can look them up by key.
        // The keys must match those used for reading.
        foreach (var (key, limit) in ((string, int)[])
            [
                ("Continued_defeat_Count1", packet.vContinued_defeat_Count1), ("Continued_defeat_DailyLimit1", packet.vContinued_defeat_DailyLimit1),
                ("Continued_defeat_Count2", packet.vContinued_defeat_Count2), ("Continued_defeat_DailyLimit2", packet.vContinued_defeat_DailyLimit2),
                ("shot_guide_max_use_count", packet.vShot_Guide_Max_Use_Count),
            ])
            User.AddServerCommonSpec(key, limit);
    }

    static void TellSanction(UserInfo pUser)
    {
        // The table has 7 entries, so 1 to 6 give a reason. A 7 or a negative value gives an empty
        // reason instead of an index error, and the message still shows the dates.
        var reason = pUser.Sanctions > 0 && pUser.Sanctions < cSanctions.Length ? Words.Of(cSanctions[pUser.Sanctions]) : "";
        var message = Words.Of("UserBlock_Server_Msg_Date", reason, $"{pUser.SanctionsStart:g}", $"{pUser.SanctionsEnd:g}");
        GameNetworkManager.MessageBoxApplicationQuit(message);
    }

    /// <summary>After the account was deleted: everything on the device is forgotten and the first tutorial game begins.</summary>
    public static void AppleDeleteAndNewStart()
    {
        if (GameManager.main is { } game)
        {
            // The second test asks the object itself whether it counts as true, since not being
            // null is not enough.
            if (game.aGameFaceBook is { } facebook && facebook) facebook.RequestLogout();
            if (game.GameGoole is { } google && google) google.Logout();
            game.aHalcyController.LogoutByProviderSNS();
            // Or this device would sign in as the deleted member for ever.
            game.aHalcyController.LeaveMember(null, 0);
        }
        Logger.Log("AppleDeleteAndNewStart");
        // Comes after the logouts and wipes the preferences as a whole, including the saved social
        // id that RequestLobbyLogin would otherwise send.
        Preferences.DeleteAll();
        if (GameAdMobMgr.aExists) GameAdMobMgr.instance.ReleaseAds();
        if (TutorialManager._instance is { } tutorial && tutorial)
        {
            tutorial.ClearTutorialRuntime();
            // A tutorial game that starts ends the method here. If there is no tutorial, or it
            // can't start, the loading screen takes over.
            if (tutorial.StartGame()) return;
        }
        ToLoading();
    }
}
