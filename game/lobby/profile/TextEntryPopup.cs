using System.Collections;

namespace TeeSurge;

/// <summary>One line to type in, and a button that wakes when it isn't empty. Enter presses it.</summary>
public abstract class TextEntryPopup : BasePopup
{
    const float cFocusDelay = 0.1f;

    public InputField vInput = null!;
    public NewUIButton vOk = null!;

    protected void Open(string pText)
    {
        ActivePopup();
        vInput.Value = pText;
        OnChangeText();
        Type();
    }

    /// <summary>The keys go to the field as soon as neither this box nor any other lies over it.</summary>
    protected void Type(UIPopupComm? pAfter = null) => Run(Focus(pAfter));

    IEnumerator Focus(UIPopupComm? pAfter)
    {
        do yield return Wait.Seconds(cFocusDelay);
        while (pAfter || UIPopupComm.aOpenBox);
        vInput.Focus();
    }

    public void OnChangeText() => vOk.SetButtonActive(vInput.Value != "", true);

    /// <summary>The field was left, perhaps by Enter.</summary>
    public void OnEnded()
    {
        if (GameLock.GetInstance().aIsLock) return;
        if (Input.UpInField(Key.Escape)) OnClickClose();
        else if (vInput.Submitted && vOk.vIsEnable) OnClickOK();
    }
}
