using System.Collections;
using static TeeSurge.CommunityLogic;

namespace TeeSurge;

/// <summary>Other golfers' plays, over the Play page: those for the player, and the best ones of the championship.</summary>
public sealed class MenuCommunity : PlayListPage
{
    public TabStrip vTabs = null!;

    Action? mPrevClickDelegate;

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
        // The lobby's news came before there were any plays.
        if (tab == PlayType.Recommend && Plays.Count == 0) Run(FetchFirst());
    }

    IEnumerator FetchFirst()
    {
        using var ask = this.Ask(server => server.RequestCommunityRecommends(0));
        if (ask.aIsSent) yield return FillFrom(ask, () =>
        {
            if (ask.aReply is { } reply && vCommunityPlay[PlayType.Recommend].Count == 0) AppendRecommendPacket(reply);
            return ask.aReply != null;
        });
    }

    public void HideCommunity()
    {
        Appear(false);
        ImageDownloader.instance.ClearSpriteCache();
    }

    /// <summary>The championship's plays are fetched once after each return to the lobby.</summary>
    public void OnChooseTab(int pTab)
    {
        Fill();
        if ((PlayType)pTab == PlayType.Champs && vCommunityFlag.NeedUpdate(PlayType.Champs)) Run(FetchChamps());
    }

    IEnumerator FetchChamps()
    {
        using var ask = this.Ask(server => server.RequestCommunityChampionshipBest(GameUserData.main.aProfile?.aUserInfo?.aDivisionForChamps ?? 1));
        if (ask.aIsSent) yield return FillFrom(ask, () =>
        {
            if (ask.aReply is not { } reply) return false;
            vCommunityFlag.SetFlag(PlayType.Champs, false);
            ParseChampsBestPacket(reply);
            return true;
        });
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
