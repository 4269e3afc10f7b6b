namespace TeeSurge;

/// <summary>Arrows at both sides of a popup; its owner shows and hides them.</summary>
public sealed class PopupSideArrow : Component
{
    public Node vLeft = null!, vRight = null!;
    Action? mLeftAction, mRightAction;

    public void Init(Action? pLeft, Action? pRight) => (mLeftAction, mRightAction) = (pLeft, pRight);
    public void OnClickLeft() => mLeftAction?.Invoke();
    public void OnClickRight() => mRightAction?.Invoke();
}
