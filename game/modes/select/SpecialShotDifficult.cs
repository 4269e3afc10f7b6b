/*
 * Presents one difficulty of the running special shot event and starts its hole. Init goes from
 * the event to its assets, from there to the stage and the reward, and keeps the course and hole
 * that the later steps need. EachFrame swaps the go button for the download gauge, a tap fetches
 * the hole, and DownloadCompleteAction checks the event once more before it enters the stage.
 */
using static TeeSurge.GameUserData;

namespace TeeSurge;

/// <summary>One difficulty of the special shot: its hole and wind, the bag that can be won, and the way to its tee.</summary>
public sealed class SpecialShotDifficult : Component
{
    const int cWidestWind = 100;

    public SPECIALSHOT_DIFFICULT vDifficult = SPECIALSHOT_DIFFICULT.NORMAL;
    public Text vDifficultTitle = null!, vMapName = null!, vWind = null!, vDesc = null!, vTotalCnt = null!, vHeroCardCnt = null!, vRareCardCnt = null!, vBallName = null!, vBallCardCnt = null!;
    public Image vBagImg = null!, vBallImg = null!;
    public HoleMap vMap = null!;
    public Node vBall = null!, vGo = null!, vDownload = null!;
    public DownloadMapGauge vDownloadGauge = null!;

    int mCourses, mHole;

    public void Init()
    {
        if (EventSpecTable.get.GetActiveSpecialShotEvent() is not { } current || SpecialShotAssetSpecTable.get.GetSpec(current.aID) is not { } asset) return;
        var isHard = vDifficult != SPECIALSHOT_DIFFICULT.NORMAL;
        var stage = SpecialShotStageSpecTable.get.GetSpec(isHard ? asset.aHardStage : asset.aMediumStage);
        // A difficulty for which the event has no stage hides its panel. Without an event or its
        // assets the method has already returned and the panel stays as it was.
        Node.Active = stage != null;
        if (stage == null) return;
        vDifficultTitle.Value = Words.Of("Special_Shot_BE_Level_" + (isHard ? "Hard" : "Normal"));
        vDesc.Value = Words.Of($"Special_Shot_FE_{(isHard ? "Hard" : "Normal")}_Desc");
        (mCourses, mHole) = (stage.aCourses, stage.aHole);
        vWind.Value = GetWind(stage);
        if (GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(mCourses, mHole)) is { } map)
        {
            vMapName.Value = map.GetSpecificMapNameOriginal();
            vMap.Init(map);
        }
        // The bag depends on the highest tour of the player as well as on the event.
        ShowReward(SpecialShotRewardSpecTable.get.GetSpec(asset.aReward, GameUserData.main.aMaxTour));
    }

    /// <summary>From the weakest to the strongest that can blow.</summary>
    internal static string GetWind(SpecialShotStageSpec pStage)
    {
        // The least starts at the upper bound and the most at zero, so the first wind that counts
        // replaces them. Entries with a probability below 1 are skipped: probabilities 0, 60, 40
        // with minima 0, 3, 5 and maxima 2, 6, 9 give 3-9.
        var (least, most) = (cWidestWind, 0);
        for (var i = 0; i < pStage.aRuleWindProb.Length; i++)
            if (pStage.aRuleWindProb[i] >= 1) (least, most) = (Math.Min(least, pStage.aRuleWindMin[i]), Math.Max(most, pStage.aRuleWindMax[i]));
        return $"{least}-{most}{Words.Of("TourSelect_Wind_Unit")}";
    }

    void ShowReward(SpecialShotRewardSpec? pReward)
    {
        // Only the first box of the reward is shown. With no box or no spec for it, an error is
        // logged and the bag and ball keep their former look.
        if (pReward is not { aItemBoxID: [var id, ..] } || GolfBoxSpecTable.get.GetSpec(id) is not { } bag)
        {
            Logger.LogError($"[SpecialShotDifficult] {(pReward == null ? "SpecialShotRewardSpec" : "GolfBoxSpec")} is null!");
            return;
        }
        if (bag.GetSpriteName() is { } picture) vBagImg.Sprite = Assets.Load<Sprite>(picture);
        (vTotalCnt.Value, vRareCardCnt.Value, vHeroCardCnt.Value) = (Words.Of(bag.aTotalCardCount), Words.Of(bag.aRareCard), Words.Of(bag.aHeroCard));
        var ball = Array.Find(bag.aGuaranteedItems, item => item.aType == GameNetworkProtocol.REWARD_TYPE.GOLFBALL);
        // When no golf ball is guaranteed, Array.Find returns a default item whose aCode is 0, and
        // that hides the ball.
        vBall.Active = ball.aCode != 0;
        if (ball.aCode == 0) return;
        vBallImg.Sprite = Assets.Load<Sprite>(ball.aCode.ToString());
        vBallName.Value = GolfBallSpecTable.get.GetSpec(ball.aCode)?.GetBallNameString() ?? "";
        vBallCardCnt.Value = $"X{ball.aCount}";
    }

    protected override void EachFrame()
    {
        // Asked each frame, so the go button gives way while the hole is loading and returns
        // without another call to Init.
        vDownload.Active = vDownloadGauge.Follow(NewAssetBundleMgr.ChannelType.LongDriver, 0, mCourses, mHole);
        vGo.Active = !vDownload.Active;
    }

    public void OnClickGotoSpecialShot()
    {
        if (!vDownload.Active) EventHole.Fetch(this, NewAssetBundleMgr.ChannelType.LongDriver, mCourses, mHole, DownloadCompleteAction);
    }

    void DownloadCompleteAction()
    {
        var current = EventSpecTable.get.GetActiveSpecialShotEvent();
        // The event is looked up again because it may have ended while the hole was loading. The
        // end is tested first; after it come the start and the least tour a player must have
        // reached.
        if (current == null || TimeUtil.ServerUtcNow >= current.aEndDate) UIPopupComm.MessageBox("", "Common_Event_End_Msg");
        else if (TimeUtil.UtcNow < current.aStartDate || GameUserData.main.aMaxTour < EventCard.cLeastTour) UIPopupComm.MessageBox("", "Championship_Popup_NotYetMsg");
        else
        {
            // The difficulty is stored in the user data before the stage change, as this panel
            // belongs to the screen being left.
            main.aSpecialShotDifficult = vDifficult;
            GolfFront.ToStage(new(new SpecialShotMode(vDifficult == SPECIALSHOT_DIFFICULT.HARD), aGolfers: 1));
        }
    }
}
