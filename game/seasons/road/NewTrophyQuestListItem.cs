namespace TeeSurge;

/// <summary>A step of the trophy road with its gift.</summary>
public sealed class NewTrophyQuestListItem : ScrollViewRecycleListItem
{
    public enum EProgressType { Progressing, Completed, CollectReward }

    const float cSide = 300;

    public Text vTextTrophyCount = null!;
    /// <summary>The gift on its pedestal, and the gate that stands there for a legend.</summary>
    public Node vNormalBar = null!, vLegendBar = null!;
    public CommonRewardSlot vSlot = null!;
    public NewTrophyQuestLegendItem vLegendSlot = null!;
    /// <summary>The pedestal's looks.</summary>
    public Node vBarDefault = null!, vBarNext = null!, vBarReadyGet = null!, vBarGetFinish = null!;
    /// <summary>What the gift and the gate show when they can be taken, and when they were.</summary>
    public Node vReady = null!, vDone = null!, vLegendReady = null!, vLegendDone = null!;
    /// <summary>Plays while the gift is on its way.</summary>
    public ClipPlayer vRewardTweenScale = null!, vBreath = null!;
    public Node vTooltipRef = null!;

    [State] public EProgressType aProgressType { get; private set; }
    public QuestSpec? aQuest { get; private set; }

    /// <summary>What one taps.</summary>
    public Node aGift => IsLegend ? vLegendBar : vNormalBar;
    bool IsLegend => aQuest?.aReward.aRewardType == REWARD_TYPE.TROPHY_QUEST_LEGEND;

    /// <param name="isNext">The first one that the player hasn't reached.</param>
    public void Set(QuestSpec quest, int index, bool isNext)
    {
        aQuest = quest;
        vTextTrophyCount.Value = Words.Of(quest.aTrophyCount);
        vNormalBar.Active = !IsLegend;
        vLegendBar.Active = IsLegend;
        vNormalBar.Rect!.Position = vNormalBar.Rect.Position with { X = SideOf(index) * cSide };
        if (IsLegend) vLegendSlot.Init(quest);
        else ShowGoods(vSlot, quest.aReward);
        aProgressType = GolfQuest.IsTaken(quest) ? EProgressType.Completed : GolfQuest.IsOpen(quest) ? EProgressType.CollectReward : EProgressType.Progressing;
        SetBarState(isNext && aProgressType == EProgressType.Progressing);
        ShowTaking(false);
    }

    /// <summary>The gifts stand to the right and to the left in turn.</summary>
    public static int SideOf(int index) => index % 2 == 0 ? 1 : -1;

    void SetBarState(bool isNext)
    {
        var (isOpen, isTaken) = (aProgressType == EProgressType.CollectReward, aProgressType == EProgressType.Completed);
        vBarNext.Active = isNext;
        vBarDefault.Active = !isOpen && !isTaken;
        vBarReadyGet.Active = vReady.Active = vLegendReady.Active = isOpen;
        vBarGetFinish.Active = vDone.Active = vLegendDone.Active = isTaken;
        var material = isTaken ? Assets.Load<Material>("ui/gray") : null;
        vSlot.vIcon.Material = vSlot.vBagIcon.Material = material;
    }

    /// <summary>A gift that can be taken breathes; one that was tapped jumps.</summary>
    public void ShowTaking(bool isTaking)
    {
        vRewardTweenScale.Stop();
        vBreath.Stop();
        vRewardTweenScale.Node.LocalScale = vBreath.Node.LocalScale = Vector3.One;
        if (isTaking) vRewardTweenScale.Play();
        else if (aProgressType == EProgressType.CollectReward) vBreath.Play();
    }

    /// <summary>A gift in the goods cell, without its paper.</summary>
    public static void ShowGoods(CommonRewardSlot slot, RewardData reward)
    {
        var isLegend = reward.aRewardType == REWARD_TYPE.TROPHY_QUEST_LEGEND;
        var size = slot.vIcon.Node.Rect!.Size;
        slot.Init(isLegend ? new(REWARD_TYPE.GOLFBOX, reward.aCode, reward.aCount) : reward);
        slot.vIcon.Node.Rect.Size = size;
        slot.vText.Color = Color.White;
        if (reward.aRewardType == REWARD_TYPE.GOLFBALL) slot.vText.Value = Words.Of("Quest_Reward_Club", reward.aCount);
    }

    public void OnClickReward()
    {
        if (aQuest != null && TrophyQuestPopup.Of(this) is { } road) road.Tapped(this);
    }
}
