namespace TeeSurge;

/// <summary>Asks before a player leaves the lesson on wind without its reward.</summary>
public sealed class UIPopupTutorialWindForfeit : BasePopup
{
    Action? _onClickOk;

    public void Init(Action onClickOk)
    {
        Node.Active = true;
        _onClickOk = onClickOk;
        ActivePopup();
    }

    public override void OnClickOK()
    {
        _onClickOk?.Invoke();
        base.OnClickOK();
    }
}
