using System.Collections;

namespace TeeSurge;

public partial class GolfFront
{
    /// <summary>The shop has announced an offer in this visit; others wait for the next one.</summary>
    public bool aSpecialOfferShow { get; set; }

    /// <summary>What comes up by itself in this visit, or nothing.</summary>
    SortedList<FrontFlow.EFLOW, FrontFlow> mFlows = [];

    IEnumerator CheckFrontFlow()
    {
        var previous = GameManager.main is { } game && game ? game.GetPrevState() : SceneEState.ELoading;
        mFlows = FrontFlow.GetFlow(this);
        if (previous is not (SceneEState.EStage or SceneEState.ELoading)) yield break;
        yield return CheckFrontFlow(mFlows, previous == SceneEState.EStage);
    }

    /// <param name="pIsFromStage">The player comes from a hole.</param>
    internal static IEnumerator CheckFrontFlow(SortedList<FrontFlow.EFLOW, FrontFlow> pFlows, bool pIsFromStage)
    {
        var league = GameUserData.main.aLeagueData;
        var isWeekOver = pIsFromStage && league.aLeagueSeasonChanged;
        if (isWeekOver && HttpClient.main is { } server)
        {
            var reply = server.RequestLeagueResult();
            yield return reply;
            if (reply.aCode == ERRCODE.NONE && league.aFinalAfterReward is { } final) GameUserData.main.UpdateAfterReward(final);
        }
        FrontFlow.Choose(pFlows, new(pIsFromStage, !pIsFromStage || isWeekOver), TutorialHooks.IsAny);
        league.aShowRankUp = false;
    }

    IEnumerator ShowFlows()
    {
        var isFirst = true;
        foreach (var flow in mFlows.Values.Where(flow => flow.aOnFlow))
        {
            yield return TryFlow(flow.aFlow.ToString(), flow.FlowExecute(isFirst));
            // An offer closes when it is bought, and then its goods are shown.
            while (BoxRewardDirection.aIsOpen) yield return null;
            yield return RewardEffectMgr.Landed();
            isFirst = false;
        }
        mFlows = [];
    }

    /// <summary>A season that ended while the game was closed may have left gifts, which would else lie unseen in the inbox.</summary>
    static void TellOfLastSeason()
    {
        var season = NewGolfPassMgr.instance.aEndOfLast;
        if (!GameUserData.main.aInbox.Exists(mail => mail.aTitle == MailTitle.cLeftBehind) || SeenOnce.Is(season)) return;
        SeenOnce.Mark(season);
        UIPopupComm.MessageBox("", "SurgePass_Lobybanner_Desc1");
    }

    /// <summary>What has happened to the player's championship since he last looked.</summary>
    public IEnumerator CheckChamps(bool pUIControl, bool pRequestPacket)
    {
        var champs = Node.Get<GolfChampionship>();
        if (!champs) champs = Node.Add<GolfChampionship>();
        if (pUIControl) ShowBars(false);
        yield return champs.Show(pRequestPacket);
        if (pUIControl) ShowBars(true);
    }

    public void ChampsStartGolfFront() => Run(CheckChamps(true, true));

    void ShowBars(bool pShown)
    {
        ShowTop(pShown);
        ShowBottom(pShown);
    }

    public static bool CheckLongDriverResult() => GameUserData.main.aLongDriverEventInfo?.vTallying > 0;

    /// <summary>The last season's table, then the bag of the player's place. The bag comes even if no season follows.</summary>
    public IEnumerator ShowLongDriverResult()
    {
        var user = GameUserData.main;
        if (user.aLongDriverEventInfo is not { } result) yield break;
        GolfPlayerPref.aAccount?.Set(HttpClient.cShownDrives, result.vSeason);
        // The long drive stays closed as long as a season is being counted.
        user.SetLDEventInfo(result.vSeason, result.vNo, 0, null, null, 0, result.vGroupCount);
        var asset = EventSpecTable.get.GetActiveEvent(GMEVENT.LONGDRIVER) is GMEventLongDriver season ? LongDriverAssetSpecTable.get.GetSpec(season.aID) : null;
        if (asset != null && LongDriverRewardRankSpecTable.get.GetSpec(asset.aRewardRank, user.aMaxTour) is { } rewards)
        {
            var popup = FrontPopupMgr.ShowLongDriverRankResultPopup(rewards, asset, user.GetLastRankers(), user.aGSN);
            yield return null;
            while (popup && !popup.aClose) yield return null;
        }
        // Nobody has a place in the new season yet.
        user.SetLDInfo(user.aUserLongDriver, []);
        if (result.vRewadBoxId == 0) yield break;
        var isOver = false;
        Rewards.Show(result.vRewardList, result.vFinalAfterReward, GolfBoxSpecTable.get.GetSpec(result.vRewadBoxId)?.aBoxRating ?? 1, () => isOver = true, isAlreadyAdded: result.vIsOwned);
        while (!isOver) yield return null;
    }

    /// <summary>A bag that was opened, but whose choice was never made: it opens again as it did, with what is in the inventory already.</summary>
    public IEnumerator ShowItemSelecct()
    {
        var open = ItemSelect.instance;
        if (!open.HasLoginSelectItem() || GolfBoxSpecTable.get.GetSpec(open.aBagId) is not { } bag) yield break;
        using (GameLock.Hold("ShowItemSelecct", this)) yield return Wait.Seconds(cBeforeChoice);
        NewGolfPassMgr.instance.AddTempPassPoint(GolfPassMgr.PassPointType.BagReward, open.aPassPoint);
        var points = BoxRewardDirection.GetPassPointData(open.aPassPoint, Math.Max(0, open.aPassPoint - bag.aPassPoint));
        var inven = GameUserData.main.aGolfInven;
        var seen = open.aItemList.Where(item => item.aRewardType != GameNetworkProtocol.REWARD_TYPE.GOLFCLUB || inven.GetClub(item.aCode) != null);
        var isOver = false;
        Rewards.Show(new GolfRewardList([points, .. seen]), new() { aBagID = open.aBagId }, bag.aBoxRating, () => isOver = true, isAlreadyAdded: true);
        while (!isOver) yield return null;
    }

    /// <summary>Seconds until a choice opens.</summary>
    const float cBeforeChoice = 0.2f;

    static List<LobbyNewsEvent> News => GameUserData.main.aLobbyNewsEvent;

    /// <summary>An announcement for the lobby, with a picture, that the player hasn't put away for today. That of a new version is only for older ones.</summary>
    public static bool IsShowNewsEventNoticePopup(int pIndex) =>
        News.ElementAtOrDefault(pIndex) is { aLobbyNotice: not 0, aEventDesc.aImageLobby: not (null or "") } news
        && SocialNewsEventPopup.CheckReadMorePlayerPrefs(news.aId) && (GameUserData.main.GetNoticeUpdateType(news.aId) != 0 || GameUserData.aIsOldVersion);

    public static bool CheckShowNewsEventNoticePopup() => Enumerable.Range(0, News.Count).Any(IsShowNewsEventNoticePopup);

    public IEnumerator ShowNewsEventNoticePopup()
    {
        for (var i = 0; i < News.Count; i++)
        {
            if (!IsShowNewsEventNoticePopup(i)) continue;
            var isClosed = false;
            var popup = FrontPopupMgr.ShowNewsEventPopup(News[i].aId, () => isClosed = true);
            while (popup && !isClosed) yield return null;
        }
    }
}
