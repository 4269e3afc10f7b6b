namespace TeeSurge;

/// <summary>One gift of the clan's road: far, ready or taken.</summary>
public sealed class ClanQuestListItem : Component
{
    const float cTaken = 0.6f;

    public enum EProgressType { Progressing, Completed, CollectReward }

    public Text vTextTrophyCount = null!, vName = null!, vLegendName = null!, vLeft = null!, vNextLeft = null!;
    public Image vCard = null!, vIcon = null!;
    public PanelGroup vFade = null!;
    public ClipPlayer vRewardTweenScale = null!;
    public Node vGlow = null!, vClaim = null!, vDone = null!, vTooltipRef = null!;
    /// <summary>The gift that the player is on his way to, and the gate at the road's end.</summary>
    public Node vBarNext = null!, vLegendBar = null!;
    /// <summary>The piece of the gauge that leads up to this step.</summary>
    public Rect vGauge = null!;

    ClanQuestReward mStep = new();
    int mPoints;
    bool mIsNext;

    public static bool IsLegend(ClanQuestReward step) => step.aReward.aRewardType == REWARD_TYPE.TROPHY_QUEST_LEGEND;

    public EProgressType aProgressType => mStep.aItemGet != 0 ? EProgressType.Completed : mPoints < mStep.aClanPoint ? EProgressType.Progressing : EProgressType.CollectReward;

    /// <summary>A bag by its kind is one of the golfer's highest tour.</summary>
    public static RewardData Opened(RewardData gift) => new PassGift(gift.aRewardType, gift.aCode, gift.aCount) is { Type: REWARD_TYPE.GOLFBOX_RATE, Bag: { } bag } ? new(REWARD_TYPE.GOLFBOX, bag.aID, gift.aCount) : gift;

    /// <param name="from">The points of the step before.</param>
    /// <param name="isNext">The first one that the points haven't reached.</param>
    public void Set(ClanQuestReward step, int from, int points, bool isNext)
    {
        (mStep, mPoints, mIsNext) = (step, points, isNext);
        vTextTrophyCount.Value = Words.Of(step.aClanPoint);
        PassGift gift = new(IsLegend(step) ? REWARD_TYPE.GOLFBOX : step.aReward.aRewardType, step.aReward.aCode, step.aReward.aCount);
        ClanEmblemIcon.Draw(vIcon, gift.Picture);
        vName.Value = vLegendName.Value = gift.Name;
        vName.Show(!IsLegend(step));
        vLegendBar.Active = IsLegend(step);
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
        var stands = mIsNext || IsLegend(mStep);
        vBarNext.Active = state == EProgressType.Progressing && mIsNext;
        vLeft.Show(state == EProgressType.Progressing && !stands);
        vNextLeft.Node.Parent.Show(state == EProgressType.Progressing && stands);
        if (state == EProgressType.Progressing) vLeft.Value = vNextLeft.Value = Words.Of("Clan_Road_Left", Words.Of(mStep.aClanPoint - mPoints));
    }

    public void ShowTaking(bool isTaking)
    {
        vRewardTweenScale.Stop();
        vIcon.Node.LocalScale = Vector3.One;
        if (isTaking) vRewardTweenScale.Play();
    }

    public void OnClickReward()
    {
        if (Node.GetAbove<ClanInnerPoint>() is not { } road) return;
        if (aProgressType == EProgressType.CollectReward) road.Claim(this, mStep);
        else road.Tell(this, mStep);
    }
}
