namespace TeeSurge;

/// <summary>A reply that grants rewards. Quests and season pass come with it when they moved on.</summary>
public abstract class HttpPacketReward : HttpPacket
{
    [Key("rewards", Need.Must)] public GolfRewardList? vRewardList;
    [Key("final", Need.Must)] public FinalAfterReward? vFinalAfterReward;
    [Key("quest_daily", Need.Quiet)] public QuestDaily? vQuestDaily;
    [Key("newpass_achieve", Need.Quiet)] public SurgePassAchieve? vSurgePassAchieve;
    [Key("add_tier_point", Need.Quiet)] public int vAddTierPoint;
    [Key("add_bonus_point", Need.Quiet)] public int vAddBonusPoint;
    [Key("add_event_point", Need.Quiet)] public int vAddEventPoint;
    [Key("add_hidden_point", Need.Quiet)] public int vAddHiddenPoint;
}
