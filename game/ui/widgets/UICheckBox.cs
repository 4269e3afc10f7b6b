/*
 * Shows a tick that a press flips, and a separate badge that hides at a count of zero. The tick's
 * state is the Active of vSelect's node, with no field beside it. SetCheckBox changes it without
 * calling the action; only a press does that.
 */
namespace TeeSurge;

public sealed class UICheckBox : Component, IPointerDown, IPointerUp
{
    public Image vSelect = null!;
    public bool vAutoSelect;
    public int mNum;
    Action<int>? mAction;

    public bool aIsSelect => vSelect.Node.Active;

    protected override void WhenStarted()
    {
        if (vAutoSelect) SetCheckBox(true);
    }

    public void Init(Action<int> pAction, int pNum) => (mAction, mNum) = (pAction, pNum);
    public void SetCheckBox(bool pOn) => vSelect.Node.Active = pOn;

    public void PointerDown(PointerEvent e)
    {
        // Flipped first, so that the action already reads the new aIsSelect.
        SetCheckBox(!aIsSelect);
        mAction?.Invoke(mNum);
    }

    public void PointerUp(PointerEvent e) { }
}

/// <summary>A badge with how many things wait.</summary>
public sealed class UICommonNotice : Component
{
    public Text vTextCount = null!;
    [Optional] public Node? vMarkObj;

    public void UpdateCount(int pCount)
    {
        vTextCount.Value = pCount.ToString();
        Node.Active = pCount > 0;
    }
}
