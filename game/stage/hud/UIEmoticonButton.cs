/*
 * Marks a received message as done at once; ShowButton and CloseAllPopup change nothing.
 */
namespace TeeSurge;

public partial class UIEmoticonButton : Component
{
    public void ShowButton(bool pShow) { }
    public void CloseAllPopup(bool pForce) { }
    public void OnRecvMsg(IGolfMessage pMessage) => pMessage.DoneMessage();
}
