/*
 * Marks a received message as done at once through DoneMessage; Init, ShowButton and the closing
 * calls have empty bodies and change nothing.
 */
namespace TeeSurge;

/// <summary>Opens the golf bag before a tee shot.</summary>
public partial class UIChangeClub : Component
{
    [Optional] public UIGolfBag? vUIGolfBag;

    public void Init() { }
    public void ShowButton(bool pShow, bool pForce) { }
    public void OnRecvMsg(IGolfMessage pMessage) => pMessage.DoneMessage();
    public void CloseChangeClub() { }
    public void CloseAllPopup() { }
    public void UpdateSolotText() { }
}
