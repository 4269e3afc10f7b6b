namespace TeeSurge;

/// <summary>The gate of legendary clubs; it shines until its club is taken.</summary>
public sealed class NewTrophyQuestLegendItem : Component
{
    public Node vEffect = null!;

    public void Init(QuestSpec quest) => vEffect.Active = !GolfQuest.IsTaken(quest);
}
