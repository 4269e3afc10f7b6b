/*
 * Opens the text entry with the current name and sends a changed one to the server. The popup
 * closes only when the name is unchanged or the server has answered with success; otherwise the
 * field gets the keys back for another try.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Gives the golfer another name.</summary>
public sealed class PopupPlayerRename : TextEntryPopup
{
    public CommonUserSlot vFace = null!;
    Action? mRenameDelegate;

    public void Init(Action? pRenamed)
    {
        foreach (var table in TableBuilder.GetForbiddenSceneTable()) TableBuilder.BuildGolfTable(table);
        mRenameDelegate = pRenamed;
        // The limit is set before Open puts the current name into the field.
        vInput.Limit = Nickname.Longest;
        vFace.Init(GameUserData.main.aProfile, false);
        Open(GameUserData.main.aNickname);
    }

    public override void OnClickOK()
    {
        if (vInput.Value == GameUserData.main.aNickname) OnClickClose();
        else if (!Nickname.IsAllowed(vInput.Value)) Type(UIPopupComm.MessageBox("", "ChangeNamePopup_Err"));
        else Run(Rename(vInput.Value));
    }

    IEnumerator Rename(string pName)
    {
        using var ask = this.Ask(server => server.RequestChangeNickname(pName));
        // A request that wasn't sent ends here without a message.
        if (!ask.aIsSent) yield break;
        yield return ask;
        if (ask.aReply == null)
        {
            // Only a refusal is explained by a box. After any other failure Type gets null and
            // just returns the keys to the field.
            Type(ask.aIsRefused ? UIPopupComm.MessageBox("", "ChangeNamePopup_Err") : null);
            yield break;
        }
        // The caller hears of the new name only after success, and before the popup closes.
        mRenameDelegate?.Invoke();
        OnClickClose();
    }
}
