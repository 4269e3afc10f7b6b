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
        aIsLoading = true;
        var clan = ClanId;
        while (true)
        {
            mWaitingForStateChange = true;
            if (GameNetworkManager.sMain is { } network && network) network.vCenterIOClient.OnRequestClanChatState(clan, 1);
            var state = mReqStateTimeOut;
            while (mWaitingForStateChange && (state -= Clock.Delta) > 0) yield return null;
            var reply = mWaitingForStateChange ? null : HttpClient.main?.RequestLoadClanChatList(clan, 0);
            for (var left = mReqTimeOut; reply is { aEnded: false } && left > 0; left -= Clock.Delta) yield return null;
            if (reply is { aEnded: true, aCode: ERRCODE.NONE })
            {
                (vNeedLoadingChatList, mChatClanID, aIsLoading) = (false, clan, false);
                Data.InitChatListFromPacket(reply);
                vClanChatLastIdx = Math.Max(vClanChatLastIdx, Data.GetLastIdx);
                vUpdateScrollViewDelegate?.Invoke(false);
                pDone(true);
                yield break;
            }
            bool? again = null;
            if (!ShowMessageBox(() => again = true, () => again = false)) again = false;
            // An answer that comes after all closes the question by itself.
            while (again == null) yield return null;
            if (again == true) continue;
            aIsLoading = false;
            pDone(false);
            yield break;
        }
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
        var reply = HttpClient.main?.RequestLoadClanChatList(ClanId, pFirst);
        for (var left = mReqTimeOut; reply is { aEnded: false } && left > 0; left -= Clock.Delta) yield return null;
        mIsReloading = false;
        if (reply is not { aEnded: true, aCode: ERRCODE.NONE })
        {
            vNeedLoadingChatList = true;
            ShowMessageBox(() => ReloadClanChatList(pFirst), () => { });
            yield break;
        }
        Data.AddChatListFromPacket(reply, false);
        vClanChatLastIdx = Math.Max(vClanChatLastIdx, Data.GetLastIdx);
        vUpdateScrollViewDelegate?.Invoke(false);
    }

    static bool ShowMessageBox(Action pOk, Action pCancel) =>
        UIPopupComm.MessageBox("", "Clan_Chat_Load_Chat_List_Fail", pOKCallback: _ => pOk(), pCancelCallback: _ => pCancel(), pButtonText: Words.Of("Common_Retry_Button"));

    public void OnResponseClanChat(SocketResponseClanChat pResponse)
    {
        if (!IsHere) return;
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
