/*
 * Shows how a championship hole ended: its heading, the card of the round and the bag it brought.
 * UIMatchResultChamps overrides the steps of ScoreResultScreen and hands the drawing to three
 * small classes that hold the nodes. ShowScore picks the half or the full card and starts its
 * count, ShowReward deals with bag and pass points, and AfterLate renews the championship's data.
 * The sign of vBox steers the reward: above zero is a bag, zero none, below zero a bag without a
 * free place. Clear hides what the later steps merely switch on.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Which championship and which of its holes.</summary>
public sealed class ChampionShipInfo
{
    public Node vObj = null!;
    public Image vChampsIcon = null!;
    public Text vCourseName = null!, vHolePar = null!;

    public void SetInfo(Sprite? pChampsIcon, string pCourseName, string pHolePar)
    {
        // A missing picture is logged and the old one stays; the texts are filled all the same.
        if (pChampsIcon) vChampsIcon.Sprite = pChampsIcon;
        else Logger.LogError("pChampsIcon is empty - " + nameof(ChampionShipInfo));
        (vCourseName.Value, vHolePar.Value) = (pCourseName, pHolePar);
        vObj.Active = true;
    }
}

/// <summary>The card of the round.</summary>
public sealed class ChampionShipScoreCardInfo
{
    public Node vObj = null!;
    public UIScoreCard vUIScoreCard = null!;

    public void SetScoreCard(List<int> pScore, int pHoles)
    {
        vObj.Active = true;
        vUIScoreCard.SetHoles(pHoles);
        vUIScoreCard.SetScoreCard(pScore);
    }

    public IEnumerator SetCurrentScoreCard(int pIndex, int pScore, float pEffTime, float pScoreTime, float pTotalTime) =>
        vUIScoreCard.SetEffectScoreCard(pIndex, pScore, pEffTime, pScoreTime, pTotalTime, true);
}

/// <summary>The bag that a score has brought.</summary>
public sealed class ChampionShipRewardInfo
{
    const string cSound_BE_Reward_Bag = "BE_championship_get_bag";

    public Node vBag = null!, vPoints = null!;
    public Image vIconBag = null!, vBoxRatingColor = null!;
    public Text vTextBag = null!, vTextPoints = null!;
    public List<Sprite> vBoxRatingColorRef = [];

    public void SetReward(int pBoxId, int pPassPoints)
    {
        if (GolfBoxSpecTable.get.GetSpec(pBoxId) is not { } box) return;
        vTextBag.Value = box.GetBoxName();
        if (CommonRewardSlot.BagSprite(box.GetSpriteName()) is { } picture) vIconBag.Sprite = picture;
        // Ratings count from 1, the list from 0. What is out of range takes the nearest: with five
        // pictures a rating of 0 gives the first and 9 the fifth. The list mustn't be empty, as
        // Clamp throws when its upper bound falls below 1.
        vBoxRatingColor.Sprite = vBoxRatingColorRef[Math.Clamp(box.aBoxRating, 1, vBoxRatingColorRef.Count) - 1];
        vPoints.Active = pPassPoints > 0;
        vTextPoints.Value = $"+{pPassPoints}";
        vBag.Active = true;
        Sounds.Play(cSound_BE_Reward_Bag);
    }
}

/// <summary>The end of a championship's hole.</summary>
public sealed class UIMatchResultChamps : ScoreResultScreen
{
    const float cFullAfter = 1.5f, cPatience = 10, cLower = 200;
    /// <summary>
    /// Keeps the first height seen of a card. Without it a card that was lowered once would sink by
    /// another 200 at the next showing.
    /// </summary>
    readonly Dictionary<Rect, float> mHeights = [];

    public ChampionShipInfo vChampionShipInfo = new();
    public ChampionShipScoreCardInfo vScoreCardHalf = new(), vScoreCardFull = new();
    public ChampionShipRewardInfo vChampionShipRewardInfo = new();
    /// <summary>There was a bag, but no place for it.</summary>
    public Node vFullSlot = null!;

    protected override string aLateText => "GameResult_Championship_Error";

    protected override void Clear() => vScoreCardHalf.vObj.Active = vScoreCardFull.vObj.Active = vChampionShipRewardInfo.vBag.Active = vFullSlot.Active = false;

    protected override bool ShowScore(Outcome pEnd)
    {
        var reward = pEnd.Reward;
        // The history holds the holes before this one, so with two entries this is hole 3.
        vChampionShipInfo.SetInfo(AssetBundleMgr.get.LoadImg(pEnd.Asset?.aTitle ?? "", AssetBundleMgr.IMG_CATEGORY.CHAMPS), Words.Of(pEnd.Map?.aMapNameKey ?? ""),
                                  FuncUIMatchResult.GetInstance().GetHoleParText(reward.vScoreHistory.Count + 1, pEnd.Map?.aPar ?? pEnd.Hole.aGolfRule.aPar, 0));
        var card = reward.vChampionShipFullCourse ? vScoreCardFull : vScoreCardHalf;
        card.SetScoreCard(reward.vScoreHistory, reward.vChampionShipHoles);
        // Without a bag the card has the room below it, too.
        var place = card.vObj.Rect!;
        mHeights.TryAdd(place, place.Position.Y);
        place.Position = place.Position with { Y = mHeights[place] - (reward.vIsGiveup || reward.vBox == 0 ? cLower : 0) };
        if (reward.vChampionShipTotal is "" or "-") return false;
        // Who gives up has more strokes in the table than he has played.
        var score = int.TryParse(reward.vChampionShipTotal, out var total) ? total - reward.vScoreHistory.Sum() : pEnd.Score;
        // The history's length is also the zero-based place of this hole. Its score is the total
        // less the earlier holes, so 12 after 4 and 5 gives 3; a total that isn't a number leaves
        // pEnd.Score.
        Run(card.SetCurrentScoreCard(reward.vScoreHistory.Count, score, vEffTime, vScoreTime, vTotalTime));
        return true;
    }

    protected override IEnumerator ShowReward(Outcome pEnd)
    {
        var points = 0;
        if (aGolfTour is { aPassSeasonType: SeasonType.Old })
        {
            // The points are booked whether or not a bag comes to show them. Without a profile the
            // first division counts.
            points = FuncUIMatchResult.GetInstance().GetPassQuestPoint(true, GameUserData.main.aProfile == null ? 1 : GameUserData.main.aChampsData.aDivision);
            NewGolfPassMgr.instance.AddTempPassPoint(GolfPassMgr.PassPointType.Champs, points);
        }
        if (pEnd.Reward.vBox > 0) vChampionShipRewardInfo.SetReward(pEnd.Reward.vBox, points);
        if (pEnd.Reward.vBox >= 0) yield break;
        yield return Wait.Seconds(cFullAfter);
        vFullSlot.Active = true;
    }

    /// <summary>The stage has ended meanwhile: the lobby must know before the player comes there.</summary>
    protected override IEnumerator AfterLate()
    {
        if (EventSpecTable.get.GetActiveChampionShipEvent() is not { } current) yield break;
        var renewal = ChampsManager.instance.Run(ChampsManager.instance.Renew(true, true));
        // Waits 2 * 10 = 20 s at most for the renewal, then the round is reckoned with whatever
        // data is there.
        for (var left = 2 * cPatience; !renewal.Ended && left > 0; left -= Clock.Delta) yield return null;
        current.CalculateRoundSession();
    }

    protected override void Recommend(MatchResultMsg pMessage) => FuncUIMatchResult.GetInstance().CommunityRecommend(pMessage, aView?.vCommunityMessage, OnClickReturnToLobby);
}
