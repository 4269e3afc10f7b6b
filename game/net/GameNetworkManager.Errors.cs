namespace TeeSurge;

/// <summary>What the codes mean that concern the whole session.</summary>
public sealed partial class GameNetworkManager
{
    /// <summary>Another window plays with the same account; this one only waits to be closed.</summary>
    public bool aIsReplaced { get; private set; }

    public void OnRecvErrorCode(ERRCODE pErrCode)
    {
        Logger.Log($"{Name} OnRecvErrorCode {pErrCode}");
        if (TutorialManager._instance is { } tutorial && tutorial && tutorial.IsFirstTutorial() && tutorial.IsTutorialOn(TutorialManager.eTutorialType.Game, false))
        {
            tutorial.OnRecvErrorCode(pErrCode);
            return;
        }
        switch (pErrCode)
        {
            case ERRCODE.SESSION_EXPIRED:
                GameLock.GetInstance().ReleaseLock();
                Logger.Log(Name + " Session Expired");
                ToLoading();
                break;
            case ERRCODE.SESSION_DUPLICATED:
                aIsReplaced = true;
                StopCenterSocketIO(false);
                StopGameSocketIO(false);
                // It would log in again after half an hour, and throw out the window where somebody plays.
                StopHttpNetwork();
                Quit("Server_ErrorMsg_SessionDuplicate");
                // A scene that is on its way already takes the message with it. A new start logs in again, with a network of its own.
                Scenes.Loaded += _ => { if (this) Quit("Server_ErrorMsg_SessionDuplicate"); };
                break;
            case ERRCODE.PROCESSING_PREV_REQ: UIPopupComm.MessageBox("", "Server_ErrorMsg_Retry"); break;
            case ERRCODE.INVALID_PACKETVERSION: Quit("Server_ErrorMsg_NewVersion"); break;
            case ERRCODE.CLAN_INVALID when Scenes.Active == "Lobby":
                GameLock.GetInstance().ReleaseLock();
                UIPopupComm.MessageBox("", "Clan_Restart_Popup_Desc", pOKCallback: _ => ToLoading(), pCancelCallback: _ => ToLoading());
                break;
            case ERRCODE.NO_SERVER:
                GameLock.GetInstance().ReleaseLock();
                if (Scenes.Active == "Launch")
                {
                    LaunchBox.AskOrQuit(LaunchBox.Text("Loading_Error_08", "The server isn't answering. Start again?"), LaunchBox.Text("Common_Restart_Button", "Restart"), HttpClient.ReturnToLoading);
                    break;
                }
                // One request without an answer may be all that is wrong: who closes the box plays on. A new start also goes back to a match that was under way.
                LaunchBox.AskOrQuit(LaunchBox.Text("Server_ErrorMsg_Update", "Servers will be down while we update the contents of the game."), LaunchBox.Text("Common_Restart_Button", "Restart"),
                    HttpClient.ReturnToLoading, pClose: () => { });
                break;
            case ERRCODE.NO_HALCY_SERVER: Quit("Server_ErrorMsg_PlatformServerConn"); break;
            case ERRCODE.NO_PLATFORM: Quit("Server_ErrorMsg_SNSServerConn"); break;
        }
    }

    static void ToLoading()
    {
        if (GameManager.main is { } game) game.ChangeScene(SceneEState.ELoading);
    }

    static void Quit(string pTextKey) => MessageBoxApplicationQuit(LaunchBox.Text(pTextKey, pTextKey));

    /// <summary>Both buttons end the game. Another such box waits for the first, whose answer would end the game unasked.</summary>
    public static void MessageBoxApplicationQuit(string pMessage) => LaunchBox.End(pMessage);
}
