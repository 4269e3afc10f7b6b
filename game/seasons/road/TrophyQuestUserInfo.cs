namespace TeeSurge;

/// <summary>The road on the lobby's panel: the gift that comes next, and how many wait to be taken.</summary>
public sealed class TrophyQuestUserInfo : Component
{
    public Node vTrophyAlert = null!;
    [Optional] public Text? vNotice;
    public CommonRewardSlot vNext = null!;

    public void UpdateTrophyQuest()
    {
        if (GolfQuest.aRoad is not { } road) return;
        var open = road.aList.Count(GolfQuest.IsOpen);
        vTrophyAlert.Active = open > 0;
        if (vNotice) vNotice.Value = Words.Of(open);
        var next = road.aList.Find(quest => !GolfQuest.IsTaken(quest));
        vNext.Node.Active = next != null;
        if (next != null) NewTrophyQuestListItem.ShowGoods(vNext, next.aReward);
        GameUserData.main.ResetTempTrophy();
    }
}
