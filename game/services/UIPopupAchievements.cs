namespace TeeSurge;

/// <summary>The games service's own page: the trophy goals, and which of them the player has reached.</summary>
public sealed class UIPopupAchievements : BasePopup
{
    public ListState vList = null!;

    public void Init(Action? pClosed)
    {
        ActivePopup();
        SetAction(pClosed);
        if (GameUserData.main.aProfile?.aUserInfo is not { } user) return;
        var goals = QuestSpecTable.get.GetQuestSpecSortedList(user.aQuestVersion)?.aList.FindAll(SocialAchievement.IsGoal) ?? [];
        vList.Fill(goals, (row, goal) =>
        {
            var isReached = goal.aTrophyCount <= user.aMaxTrophies;
            row.Child("Name")!.Get<Text>()!.Value = Words.Of("Achievements_Goal", Words.Of(goal.aTrophyCount));
            row.Child("Reached")!.Show(isReached);
            row.Child("Open")!.Show(!isReached);
        });
    }
}
