/*
 * Holds the popups around a clan battle round: the paid uncovering of the other clan's result, the
 * ranking of a hole, and two help popups. The uncovering goes from Init, which notes the price
 * shown, through OnClickCheckConfirm, which checks it again, to Open, which asks the server and
 * writes the reply into the shared ClanMatchData. The ranking loads its list on opening and gives
 * each row to ClanMatchHighScoreItem.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>Asks before a result of the other clan is uncovered.</summary>
public sealed class ClanMatchScoreConfirmPopup : BasePopup
{
    public ClanNameNationEmblemItem vEmblem = null!;
    public Text vHoleText = null!, vCostText = null!, vFreeText = null!;
    public NewUIButton vCostButton = null!;

    int mRound, mHole;
    /// <summary>
    /// The price as written on the button, to be compared with the current one when the golfer
    /// confirms.
    /// </summary>
    long mCost;
    /// <summary>
    /// Gets NONE after an uncovering or a changed price, and the error code when the server says
    /// that the score can't be opened. Other errors don't reach it.
    /// </summary>
    Action<ERRCODE>? mCompleteAction;

    /// <summary>
    /// How many holes are already uncovered, which sets the next price; 0 while no battle data is
    /// held.
    /// </summary>
    static int Opened => ClanMatchData.main.aClanBattleMainInfo?.vScoreOpenHoles.Count ?? 0;

    public void Init(int pRound, int pHole, Action<ERRCODE>? pDone)
    {
        (mRound, mHole, mCompleteAction) = (pRound, pHole, pDone);
        vEmblem.Set(ClanNameNationEmblemItem.Of(ClanMatchData.main.GetOtherClan(pRound)));
        vHoleText.Value = $"{Words.Of("Common_Hole")} {pHole}";
        var cost = mCost = GetScoreOpenCost();
        vCostText.Value = Words.Of(cost);
        vCostText.Node.Parent.Show(cost > 0);
        vFreeText.Show(cost == 0);
        // Open switches the button off, so a popup used again must switch it on.
        vCostButton.SetButtonActive(true, true);
        ActivePopup();
    }

    /// <summary>In coins; the first ones are free.</summary>
    public long GetScoreOpenCost() => ClanRules.OpenCost((ClanNameNationEmblemItem.aMine ?? ClanBattleSamples.Mine).aDivisionValue, Opened);

    public void OnClickCheckConfirm()
    {
        // A mate has opened one since, and the next costs more than the button says.
        if (GetScoreOpenCost() != mCost)
        {
            OnClickClose();
            mCompleteAction?.Invoke(ERRCODE.NONE);
            UIPopupComm.MessageBox("", "ClanMatch_RefreshData");
        }
        else if (GameUserData.main.aTotalCoins < GetScoreOpenCost()) UIPopupComm.MessageBox("", "Common_CoinNeed");
        else Run(Open());
    }

    IEnumerator Open()
    {
        using var ask = this.Ask(server => server.RequestClanBattleScoreOpen(mRound, mHole));
        if (!ask.aIsSent) yield break;
        // Off before the wait, so a second press can't send the same purchase again.
        vCostButton.SetButtonActive(false, true);
        yield return ask;
        // Ends the request here rather than at the end of the routine, before the popup closes and
        // others may open.
        ask.Dispose();
        var data = ClanMatchData.main;
        if (ask.aReply is { } reply)
        {
            // Parts that the reply leaves out keep their present values.
            if (reply.vCoins != null) GameUserData.main.UpdateCoins(reply.vCoins);
            if (reply.vMyClanBattleRound != null) data.UpdateMyClanBattleRound(reply.vMyClanBattleRound);
            if (reply.vTargetClanBattleRound != null) data.UpdateOtherClanBattleRound(reply.vTargetClanBattleRound);
            data.UpdateScoreOpenHoles(mRound, reply.vScoreOpenHoles);
            OnClickClose();
            mCompleteAction?.Invoke(ERRCODE.NONE);
            // The uncovering has gone through even here; a state other than 0 only adds the notice
            // that data was refreshed.
            if (reply.vState != 0) UIPopupComm.MessageBox("", "ClanMatch_RefreshData");
            yield break;
        }
        Logger.LogError($"A clan's score stays covered: {ask.aCode}");
        OnClickClose();
        // Only a refusal to open the score means that the data here is outdated; other errors just
        // close the popup.
        if (ask.aCode != ERRCODE.ERRCODE_CLANBATTLE_CANNOT_OPEN_SCORE) yield break;
        mCompleteAction?.Invoke(ask.aCode);
        UIPopupComm.MessageBox("", "ClanMatch_RefreshData");
        // The fresh data comes through the battle's home, if there is one, and only if that page
        // is open and not already asking.
        if (Node.FindAny<ClanMainMatch>() is { } home && home) home.RequestClanBattleMainInfo();
    }

    public void Sample()
    {
        ClanMatchData.main.aClanBattleMainInfo = ClanBattleSamples.Info();
        Init(4, 8, null);
    }
}

/// <summary>Who of the clan has played a hole, the best first.</summary>
public sealed class ClanMatchHighScorePopup : BasePopup
{
    public ListState vList = null!;

    public void Init(int pSeason, int pRound, int pHole)
    {
        ActivePopup();
        // Puts the list in its loading state until Create fills it or a failed request clears it.
        vList.Load();
        Run(Load(pSeason, pRound, pHole));
    }

    IEnumerator Load(int pSeason, int pRound, int pHole)
    {
        if (HttpClient.main is not { } server) yield break;
        var reply = server.RequestClanBattleHoleScoreRank(pHole, pSeason, pRound);
        yield return reply;
        if (reply.aCode == ERRCODE.NONE)
        {
            Create(reply.vRankers);
            yield break;
        }
        Logger.LogError("RequestClanBattleHoleScoreRank Error!");
        vList.Show(false, false, false); // no answer doesn't mean that nobody has played
    }

    public void Create(List<ClanBattleHoleScoreRanker> pRankers) => vList.Fill(pRankers, (row, golfer) =>
    {
        row.Get<ClanMatchHighScoreItem>()!.Init(golfer);
        // The golfer's place in the list sets the order in which the rows enter; nothing is sorted
        // here.
        ClanOffers.Enter(row, pRankers.IndexOf(golfer));
    });

    public void Sample()
    {
        ActivePopup();
        // Four golfers with points from -1 to 2, whose play counts alternate between 1 and 2.
        Create([.. Enumerable.Range(0, 4).Select(i => new ClanBattleHoleScoreRanker { aGSN = i + 1, aNickname = ClanScreens.Members().Members[i].aProfile!.aNickname, aScorePoint = i - 1, aGolfScore = GolfScore.Birdie + i, aPlayCount = 1 + i % 2 })]);
    }
}

public sealed class ClanMatchHighScoreItem : Component
{
    public CommonUserSlot vSlot = null!;
    public Text vName = null!, vPosition = null!, vScoreText = null!, vScore = null!, vHolePlayCount = null!;
    public Image vPositionIcon = null!;

    public void Init(ClanBattleHoleScoreRanker pRanker)
    {
        var profile = GameUserData.main.GetDetailClanUserProfile(pRanker.aGSN)?.aDetailProfileData.vProfile;
        // A golfer whose profile isn't held gets a minimal one, built from the number and picture
        // in the ranking.
        vSlot.Init(profile ?? new() { aUserInfo = new() { aGSN = pRanker.aGSN, aProfileImageUrl = pRanker.aProfileImageUrl } }, false);
        (vName.Value, vScore.Value, vScoreText.Value) = (pRanker.aNickname ?? "", ClanHoleSelectAccScore.Signed($"{pRanker.aScorePoint}"), CommunityLogic.GetGolfScoreText(pRanker.aGolfScore));
        vHolePlayCount.Value = Words.Of("ClanMatch_Plays", pRanker.aPlayCount);
        // The role isn't part of the ranking, so it is looked up in the clan page's member list.
        // Without that page or that member the text is empty and the icon hidden.
        var member = UIPrefabLoader.instance is { } loader && loader && loader.Peek_Clan_Main() is { } page && page ? page.vClanMember.aClanUserList.Find(user => user.aGSN == pRanker.aGSN) : null;
        vPosition.Value = member?.aClanUserAuthText ?? "";
        vPositionIcon.Show(member != null);
        if (member != null) vPositionIcon.Sprite = Assets.Load<Sprite>(ClanMemberListItem.PositionIcon(member.aAuth));
    }
}

/// <summary>How the battle goes, in two pages.</summary>
public sealed class ClanMatchRoundTutorial : BasePopup
{
    public Node[] vPhases = [], vPrevButtons = [], vNextButtons = [];

    public void Init()
    {
        ActivePopup();
        // Goes back to the first page, whichever one was left open last time.
        OnClickPrev();
    }

    public void OnClickPrev() => Show(0);
    public void OnClickNext() => Show(1);
    public void OnClickReward() => FrontPopupMgr.ShowClanBattleRewards();

    void Show(int pPage)
    {
        // The index picks one page; the others are switched off.
        for (var i = 0; i < vPhases.Length; i++) vPhases[i].Active = i == pPage;
        foreach (var button in vPrevButtons) button.Active = pPage == 0;
        foreach (var button in vNextButtons) button.Active = pPage == 1;
    }

    public void Sample() => Init();
}

/// <summary>What the marks of the card mean.</summary>
public sealed class ClanMatchHoleTutorial : BasePopup
{
    public void Init() => ActivePopup();
    public void Sample() => Init();
}
