/*
 * Shows the button that opens UIEmoticonSub, and hides it again when a RollBackMsg arrives.
 * Messages wait in a queue until EachFrame, which marks each as done whether it meant something
 * here or not.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Opens the choice of emoticons.</summary>
public sealed class UIEmoticonButton : Component, IStagePanel
{
    public UIAnimControl animControl = null!;
    public UIEmoticonSub vEmoticonSub = null!;
    readonly Queue<IGolfMessage> aGolfMsgQueue = [];
    bool mIsShow;

    public void ShowButton(bool pShow)
    {
        if (!Node.Active) return;
        animControl.Show(pShow);
        mIsShow = pShow;
    }

    public void OnClickEmoticon()
    {
        // Follows the last ShowButton, so a tap while the button is still sliding out does
        // nothing.
        if (!mIsShow) return;
        if (Node.FindAny<UIStageInputReceiver>() is { } touch) touch.ClosePopups(UIStageInputReceiver.UI_BE_POPUP.EMOTICION);
        vEmoticonSub.Node.Active = true;
        vEmoticonSub.Run(vEmoticonSub.PopEmoticonSub());
    }

    public void CloseAllPopup(bool pForce) => vEmoticonSub.HideSub(pForce);
    public void OnRecvMsg(IGolfMessage pMessage) => aGolfMsgQueue.Enqueue(pMessage);

    protected override void EachFrame()
    {
        while (aGolfMsgQueue.TryDequeue(out var message))
        {
            if (message is RollBackMsg) ShowButton(false);
            message.DoneMessage();
        }
    }

    /// <summary>It stays while the ball flies and after the match: that is when there is something to say.</summary>
    public void BeginTurn(ViewGolfHole pHole)
    {
        CloseAllPopup(true);
        Node.Active = pHole.aMode.Has(this);
    }

    public void Show(ViewGolfHole pHole, bool pShow)
    {
        // Runs on the hole view, so starting it doesn't depend on this node; ShowButton tests the
        // node a frame later. A call to hide is ignored.
        if (pShow) pHole.Run(SlideIn());
    }

    IEnumerator SlideIn()
    {
        yield return null;
        ShowButton(true);
    }
}
