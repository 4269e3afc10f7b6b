/*
 * Shows one golfer's card with a tab for each round. Init keeps the golfer's data, fills the head
 * and chooses a tab; the handler added in WhenCreated passes the choice on to OnClickTab, which
 * draws that round. The data must be set before a tab is chosen, because OnClickTab reads it.
 */
namespace TeeSurge;

/// <summary>A golfer's scores in the rounds of a championship, hole by hole.</summary>
public sealed class ChampionShipScoreCard : BasePopup
{
    public CommonUserSlot vCommonUserSlot = null!;
    public Text vNickName = null!, vPlace = null!;
    public TabStrip vTab = null!;
    public UIScoreCard vScoreBoard = null!;

    CustomChampsData? mData;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // Tabs count from 0 and rounds from 1.
        vTab.Chosen.Add(tab => OnClickTab(tab + 1));
    }

    public void Init(int pRound, CustomChampsData pData)
    {
        ActivePopup();
        mData = pData;
        vNickName.Value = ChampionShipRankListItem.NameOf(pData);
        vPlace.Value = Words.Of("Championship_Place", StringBuilderUtil.get.GetPlace(pData.vRank), pData.vRank);
        if (pData.aChampsInfo is { } score && score.aGsn == GameUserData.main.aGSN && !score.aIsBot) vCommonUserSlot.Init(GameUserData.main.aProfile, false);
        else vCommonUserSlot.Init(pData.aChampsInfo);
        // Rounds that the player hasn't reached stay closed on everybody's card.
        var tabs = vTab.Node.AllBelow<BaseButton>(true);
        // The first tab is open even when the player's round is 0; in round 2 the first two are.
        for (var i = 0; i < tabs.Count; i++) tabs[i].SetButtonActive(i < Math.Max(1, GameUserData.main.aChampsData.aRound), true);
        vTab.Choose(Math.Clamp(pRound, 1, tabs.Count) - 1, true);
    }

    public void OnClickTab(int pRound)
    {
        if (mData?.aChampsInfo is not { } info) return;
        var scores = info.aScoreDic.GetValueOrDefault(pRound) ?? [];
        var current = EventSpecTable.get.GetActiveChampionShipEvent();
        // Without an active event the number of scores stands in for the number of holes.
        var holes = pRound switch { ChampsClock.cFinal => current?.aFinalHole, ChampsClock.cOpening => current?.aOpeningHole, _ => current?.aQualifyingHole } ?? scores.Count;
        vScoreBoard.Clear();
        // The larger number leaves room for each score and still shows the holes to come: 4 scores
        // in a round of 9 give 9 columns.
        vScoreBoard.SetHoles(Math.Max(holes, scores.Count));
        vScoreBoard.SetScores(scores);
    }

    public void Sample() => ChampsScreens.ShowCard(this);
}
