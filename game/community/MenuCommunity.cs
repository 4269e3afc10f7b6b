using System.Collections;
using static TeeSurge.CommunityLogic;

namespace TeeSurge;

/// <summary>Other golfers' plays, over the Play page: those for the player, and the best ones of the championship.</summary>
public sealed class MenuCommunity : PlayListPage
{
    public TabStrip vTabs = null!;

    /// <summary>Seconds between two looks at a list that was empty.</summary>
    const float cAskAgain = 5;

    Action? mPrevClickDelegate;
    int mLook;

    protected override int aTab => Math.Max(0, vTabs.aChosen);

    /// <summary>After a play was watched it stands where it stood, also among those that were searched for.</summary>
    /// <param name="pBack">What the arrow does.</param>
    public void ShowCommunity(Action? pBack)
    {
        mPrevClickDelegate = pBack;
        if (UIPrefabLoader.instance is { } screens && screens && screens.Get_Community_Message() is { } hint && hint) hint.HideMessage(true);
        vLobbyMsg.Clear();
        vTourOpenMsg.Clear();
        var mgr = CommunityPlayMgr.instance;
        var (watched, hinted, play) = (mgr.vLastPlayKey, mgr.vGotoMatchIdx, mgr.vGotoPlay);
        (mgr.vGotoMatchIdx, mgr.vGotoPlay, vRecommendReason) = (0, null, 0);
        if (watched != "" && HasPlayKey(PlayType.Search, watched) && !HasPlayKey(PlayType.Recommend, watched) && !HasPlayKey(PlayType.Champs, watched))
        {
            SetSearchPage(null);
            return;
        }
        mgr.vLastPlayKey = "";
        // The list was fetched anew meanwhile, again without it.
        if (mgr.vPlayData is { vIsHinted: true } last && last.GetKey() == watched) (hinted, play) = (last.vMatchIdx, last);
        var tab = GetPlayIndexByKey((int)PlayType.Champs, watched) >= 0 && !HasPlayKey(PlayType.Recommend, watched) ? PlayType.Champs : PlayType.Recommend;
        Appear(true);
        if (tab == PlayType.Champs) vCommunityFlag.SetFlag(PlayType.Champs, false);
        var place = hinted != 0 ? FindHinted(hinted, play) : GetPlayIndexByKey((int)tab, watched);
        vTabs.Choose((int)tab, true);
        if (place >= 0) Fill(place);
    }

    IEnumerator FetchFirst()
    {
        using var ask = this.Ask(server => server.RequestCommunityRecommends(0));
        if (!ask.aIsSent) yield break;
        yield return FillFrom(ask, () =>
        {
            if (ask.aReply is { } reply) TakeFirst(reply);
            return ask.aReply != null;
        });
        ask.Dispose();
        yield return AwaitFirst(() => HttpClient.main?.RequestCommunityRecommends(0), TakeFirst);
    }

    static void TakeFirst(HttpPacketCommunityRecommends pReply)
    {
        if (vCommunityPlay[PlayType.Recommend].Count == 0) AppendRecommendPacket(pReply);
    }

    /// <summary>On a new server the first golfers are still on the course. Who doesn't want to wait for them goes on.</summary>
    IEnumerator AwaitFirst<T>(Func<T?> pAsk, Action<T> pTake) where T : HttpPacket
    {
        var (tab, look) = (aTab, ++mLook);
        while (Plays.Count == 0)
        {
            yield return Wait.Seconds(cAskAgain);
            if (look != mLook || aTab != tab || pAsk() is not { } reply) yield break;
            yield return reply;
            if (look != mLook || aTab != tab) yield break;
            if (reply.aCode == ERRCODE.NONE) pTake(reply);
            if (Plays.Count > 0) Fill();
        }
    }

    public void HideCommunity()
    {
        mLook++;
        Appear(false);
        ImageDownloader.instance.ClearSpriteCache();
    }

    /// <summary>The championship's plays are fetched once after each return to the lobby. The first of the others may be made after its news came.</summary>
    public void OnChooseTab(int pTab)
    {
        Fill();
        if ((PlayType)pTab == PlayType.Recommend && Plays.Count == 0) Run(FetchFirst());
        if ((PlayType)pTab == PlayType.Champs && vCommunityFlag.NeedUpdate(PlayType.Champs)) Run(FetchChamps());
    }

    IEnumerator FetchChamps()
    {
        using var ask = this.Ask(server => server.RequestCommunityChampionshipBest(Division));
        if (!ask.aIsSent) yield break;
        yield return FillFrom(ask, () =>
        {
            if (ask.aReply is not { } reply) return false;
            TakeChamps(reply);
            return true;
        });
        ask.Dispose();
        yield return AwaitFirst(() => HttpClient.main?.RequestCommunityChampionshipBest(Division, null), TakeChamps);
    }

    static int Division => GameUserData.main.aProfile?.aUserInfo?.aDivisionForChamps ?? 1;

    static void TakeChamps(HttpPacketCommunityChampionshipBest pReply)
    {
        ParseChampsBestPacket(pReply);
        vCommunityFlag.SetFlag(PlayType.Champs, vCommunityPlay[PlayType.Champs].Count == 0);
    }

    protected override HttpPacket? RequestMore() => aTab == (int)PlayType.Recommend ? HttpClient.main?.RequestCommunityRecommends(vRecommendPage + 1) : null;

    protected override int Append(HttpPacket pReply)
    {
        var count = AppendRecommendPacket((HttpPacketCommunityRecommends)pReply);
        if (count > 0) vRecommendPage++;
        return count;
    }

    public void OnClickSearch() => FrontPopupMgr.ShowCommunitySearchPopup(SetSearchPage);

    /// <param name="pCondition">None shows what was found before.</param>
    void SetSearchPage(CommunitySearch.SearchCondition? pCondition)
    {
        if (UIPrefabLoader.instance is not { } screens || !screens || screens.Get_Community_Search() is not { } search || !search) return;
        if (Node.Active) Appear(false);
        search.Init(pCondition);
        FETopInfo.UpdatePrevClickDelegate(() =>
        {
            search.Close();
            Appear(true);
            vTabs.Choose((int)PlayType.Recommend, true);
            FETopInfo.UpdatePrevClickDelegate(mPrevClickDelegate);
        });
    }

    public void Sample() => Sample(CommunityScreens.Plays());

    internal void Sample(IEnumerable<CommunityPlay> pPlays) => ShowSample(pPlays);
}
