using System.Collections;

namespace TeeSurge;

/// <summary>Brings the clan's chat: everything when it opens, each new line, and what was lost on the way.</summary>
public partial class ClanChatNetwork : MonoSingleton<ClanChatNetwork>
{
    const float mReqStateTimeOut = 3, mReqTimeOut = 5;
    const string cLobby = "Lobby";

    /// <summary>The chat must be read anew when it opens next.</summary>
    bool vNeedLoadingChatList = true;
    /// <summary>Whether the line that is being read stays in its place.</summary>
    public Action<bool>? vUpdateScrollViewDelegate { get; set; }
    public Func<bool>? vIsShowingScrollViewDelegate { get; set; }
    public long vClanChatLastIdx { get; private set; } = -1;
    public bool aIsLoading { get; private set; }
    bool mWaitingForStateChange, mIsReloading;
    long mChatClanID;

    static ClanChatSystem.ClanChatStore Data => ClanChatSystem.ClanChatStore.get;
    static long ClanId => GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData?.aClanID ?? 0;
    static bool IsHere => Scenes.Active == cLobby && ClanId != 0;

    /// <summary>Lines that came after the last one read.</summary>
    public long aUnread => vClanChatLastIdx - Math.Max(0, Data.GetBookmark);

    /// <summary>The lobby's news name the newest line.</summary>
    public void TakeLobbyInfo(HttpPacketLobbyInfo pNews)
    {
        (vNeedLoadingChatList, vClanChatLastIdx) = (true, pNews.vClanChatLastIdx);
        Data.LoadBookmark(vClanChatLastIdx);
        if (ClanId > 0 && GameNetworkManager.sMain is { } network && network) network.vCenterIOClient.OnRequestClanChatState(ClanId, 1);
    }

    /// <summary>Another clan: nothing of the former one stays.</summary>
    public void Forget()
    {
        Data.ClearItemList();
        Data.ResetBookmark();
        (vClanChatLastIdx, vNeedLoadingChatList) = (-1, true);
    }

    public bool NeedLoading => ClanId != 0 && (mChatClanID != ClanId || vNeedLoadingChatList);

    /// <summary>Before the chat opens.</summary>
    public IEnumerator LoadClanChat(Action<bool> pDone)
    {
        if (!NeedLoading)
        {
            pDone(true);
            yield break;
        }
        var clan = ClanId;
        HttpPacketLoadClanChatList? reply = null;
        try
        {
            var goesOn = aIsLoading = mWaitingForStateChange = true;
            while (goesOn && !IsGood(reply))
            {
                // An answer that came late counts.
                if (mWaitingForStateChange && GameNetworkManager.sMain is { } network && network) network.vCenterIOClient.OnRequestClanChatState(clan, 1);
                var state = mReqStateTimeOut;
                while (mWaitingForStateChange && (state -= Clock.Delta) > 0) yield return null;
                reply = mWaitingForStateChange ? null : HttpClient.main?.RequestLoadClanChatList(clan, 0);
                for (var left = mReqTimeOut; reply is { aEnded: false } && left > 0; left -= Clock.Delta) yield return null;
                var waitsForState = mWaitingForStateChange;
                if (!IsGood(reply)) yield return AskAgain(() => IsGood(reply) || waitsForState && !mWaitingForStateChange, answer => goesOn = answer);
            }
        }
        finally
        {
            aIsLoading = false;
        }
        if (IsGood(reply))
        {
            (vNeedLoadingChatList, mChatClanID) = (false, clan);
            Data.InitChatListFromPacket(reply!);
            vClanChatLastIdx = Math.Max(vClanChatLastIdx, Data.GetLastIdx);
            vUpdateScrollViewDelegate?.Invoke(false);
        }
        pDone(IsGood(reply));
    }

    static bool IsGood(HttpPacketLoadClanChatList? pReply) => pReply is { aEnded: true, aCode: ERRCODE.NONE };

    /// <summary>Asks whether to try again. What comes after all closes the question by itself; a question that goes with its scene is a no.</summary>
    static IEnumerator AskAgain(Func<bool> pHasCome, Action<bool> pAnswer)
    {
        bool? again = null;
        var box = UIPopupComm.MessageBox("", "Clan_Chat_Load_Chat_List_Fail", pOKCallback: _ => again = true, pCancelCallback: _ => again = false, pThirdCallback: _ => again = false,
            pButtonText: Words.Of("Common_Retry_Button"), pSilentClosePrevPopup: true);
        while (again == null && !pHasCome())
        {
            if (!box) again = false;
            else yield return null;
        }
        if (again == null) box!.ClosePopupWithoutCallback();
        pAnswer(again ?? true);
    }

    /// <summary>The connection was away, and with it what the others wrote.</summary>
    public static void CatchUp()
    {
        if (IsHere && instance is { aIsLoading: false } chat && chat.mChatClanID == ClanId) chat.ReloadClanChatList(Data.GetLastIdx + 1);
    }

    /// <summary>Asks for the lines from a number on; who isn't looking gets them when he does.</summary>
    void ReloadClanChatList(long pFirst)
    {
        if (vIsShowingScrollViewDelegate?.Invoke() != true) vNeedLoadingChatList = true;
        else if (!mIsReloading) Run(ReloadClanChatListCR(pFirst));
    }

    IEnumerator ReloadClanChatListCR(long pFirst)
    {
        mIsReloading = true;
        var (clan, goesOn) = (ClanId, true);
        HttpPacketLoadClanChatList? reply = null;
        while (goesOn && !IsGood(reply))
        {
            reply = HttpClient.main?.RequestLoadClanChatList(clan, pFirst);
            for (var left = mReqTimeOut; reply is { aEnded: false } && left > 0; left -= Clock.Delta) yield return null;
            if (!IsGood(reply)) yield return AskAgain(() => IsGood(reply), answer => goesOn = answer);
        }
        mIsReloading = false;
        if (!IsGood(reply) || clan != ClanId)
        {
            vNeedLoadingChatList = true;
            yield break;
        }
        Data.AddChatListFromPacket(reply!, false);
        vClanChatLastIdx = Math.Max(vClanChatLastIdx, Data.GetLastIdx);
        vUpdateScrollViewDelegate?.Invoke(false);
    }

    public void OnResponseClanChat(SocketResponseClanChat pResponse)
    {
        if (!IsHere) return;
        if (pResponse.vType == 0 && pResponse.vGSN == GameUserData.main.aGSN) ClanChatSystem.ClanChatKeyboard.Hear();
        // What was said before he joined isn't unread.
        if (Data.GetBookmark < 0) Data.LoadBookmark(pResponse.vIDX - 1);
        vClanChatLastIdx = Math.Max(vClanChatLastIdx, pResponse.vIDX);
        if (mChatClanID != ClanId || aIsLoading) return; // the whole list comes, with this line in it
        if (Data.AddChatItemFromSocket(pResponse, () => vUpdateScrollViewDelegate?.Invoke(true)) is >= 0 and var missing) ReloadClanChatList(missing);
    }

    public void OnResponseClanChatState(SocketResponseClanChatState pResponse)
    {
        if (IsHere) mWaitingForStateChange = false;
    }

    public void OnResponseClanChange(SocketResponseClanChange pResponse) => ClanMembership.TakeNews(pResponse);
}
