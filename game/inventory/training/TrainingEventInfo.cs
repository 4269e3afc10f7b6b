namespace TeeSurge;

/// <summary>Tells of the days on which a training gives two levels, as long as they last.</summary>
public sealed class TrainingEventInfo : Component
{
    public Node vRoot = null!;
    public Text vText = null!;
    public Countdown vRemainTime = null!;

    public void Init(string pKey)
    {
        var running = GameUserData.main.GetUserGameEvent(eUSER_GAME_EVENT_TYPE.TRAINING_LV_BONUS);
        vRoot.Active = running != null;
        if (running == null) return;
        vText.Value = Words.Of(pKey);
        vRemainTime.Begin(running.end_date, () => vRoot.Show(false));
    }
}
