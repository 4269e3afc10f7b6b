namespace TeeSurge;

/// <summary>Stands before each attempt: what there is to win, and the ways to begin.</summary>
public abstract class AttemptStartPanel : Component
{
    /// <param name="pReset">After an attempt, not on arrival.</param>
    public abstract void Init(bool pReset);

    /// <summary>The attempt begins.</summary>
    public abstract void CloseUI();
}
