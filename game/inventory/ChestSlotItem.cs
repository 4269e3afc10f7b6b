namespace TeeSurge;

public enum BOX_STATE { NONE, NOT_OPEN, OPENING, COMPLETE, AUTO_OPEN }

/// <summary>One of the four places for bags on the Play page.</summary>
public partial class ChestSlotItem : Component
{
    public BOX_STATE aBoxState { get; protected set; }
    /// <summary>What is left while it opens.</summary>
    public float aTotalSeconds { get; protected set; }

    public virtual void OnClickGolfBox() { }
}
