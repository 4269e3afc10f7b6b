namespace TeeSurge;

/// <summary>One gift of the clan's road: far, ready or taken.</summary>
public sealed class ClanQuestListItem : Component
{
    const float cTaken = 0.6f;

    public enum EProgressType { Progressing, Completed, CollectReward }

    public Text vTextTrophyCount = null!, vName = null!, vLeft = null!;
    public Image vCard = null!, vIcon = null!;
    public PanelGroup vFade = null!;
    public Node vGlow = null!, vClaim = null!, vDone = null!;
    /// <summary>The piece of the gauge that leads up to this step.</summary>
    public Rect vGauge = null!;

    ClanQuestReward mStep = new();
    int mPoints;

    public EProgressType aProgressType => mStep.aItemGet != 0 ? EProgressType.Completed : mPoints < mStep.aClanPoint ? EProgressType.Progressing : EProgressType.CollectReward;

    /// <summary>A bag by its kind is one of the golfer's highest tour.</summary>
    public static RewardData Opened(RewardData gift) => new PassGift(gift.aRewardType, gift.aCode, gift.aCount) is { Type: REWARD_TYPE.GOLFBOX_RATE, Bag: { } bag } ? new(REWARD_TYPE.GOLFBOX, bag.aID, gift.aCount) : gift;

    /// <param name="from">The points of the step before.</param>
    public void Set(ClanQuestReward step, int from, int points)
    {
        (mStep, mPoints) = (step, points);
        vTextTrophyCount.Value = Words.Of(step.aClanPoint);
        var type = step.aReward.aRewardType == REWARD_TYPE.TROPHY_QUEST_LEGEND ? REWARD_TYPE.GOLFBOX : step.aReward.aRewardType;
        PassGift gift = new(type, step.aReward.aCode, step.aReward.aCount);
        ClanEmblemIcon.Draw(vIcon, gift.Picture);
        vName.Value = gift.Name;
        vGauge.AnchorMax = new(1, Math.Clamp((points - from) / (float)Math.Max(1, step.aClanPoint - from), 0, 1));
        ShowState();
    }

    public void ShowState()
    {
        var state = aProgressType;
        vCard.Sprite = Assets.Load<Sprite>(state == EProgressType.CollectReward ? "row_own" : "row");
        vGlow.Active = vClaim.Active = state == EProgressType.CollectReward;
        vDone.Active = state == EProgressType.Completed;
        vFade.Alpha = state == EProgressType.Completed ? cTaken : 1;
        vLeft.Show(state == EProgressType.Progressing);
        vLeft.Value = state == EProgressType.Progressing ? Words.Of("Clan_Quest_Tooltip_Require", Words.Of(mStep.aClanPoint - mPoints)) : "";
    }

    public void OnClickReward()
    {
        if (aProgressType == EProgressType.CollectReward && Node.GetAbove<ClanInnerPoint>() is { } road) road.Claim(this, mStep);
    }
}
