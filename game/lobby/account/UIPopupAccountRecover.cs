namespace TeeSurge;

/// <summary>The ways back to another golfer of the same player, a line for each; the one that is played has a check mark.</summary>
public sealed class UIPopupAccountRecover : BasePopup
{
    const string cTitle = "Recover_Account";

    public NewUIButton vButtonRecoverGuest = null!, vButtonRecoverFaceBook = null!;
    public Node vCheckMarkRecoverGuest = null!, vCheckMarkRecoverFaceBook = null!;

    public void Init()
    {
        ActivePopup();
        Show(vButtonRecoverGuest, vCheckMarkRecoverGuest, !AccountLink.aHasOtherGuest);
        Show(vButtonRecoverFaceBook, vCheckMarkRecoverFaceBook, AccountLink.aIsSocial);
        // Who keeps his game with another account has no social one to go back to.
        vButtonRecoverFaceBook.Node.Active = AccountLink.aIsGuest || AccountLink.aIsSocial;
    }

    static void Show(NewUIButton pButton, Node pMark, bool pIsPlayed)
    {
        pButton.SetButtonActive(!pIsPlayed, true);
        pMark.Active = pIsPlayed;
    }

    public void Sample() => Init();

    public void OnClickRecoverGuest()
    {
        if (GameLock.GetInstance().aIsLock || FrontPopupMgr.sMain is not { } lobby) return;
        OnClickClose();
        lobby.Run(AccountLink.FindGuest(cTitle));
    }

    public void OnClickRecoverFacebook()
    {
        if (GameLock.GetInstance().aIsLock || FrontPopupMgr.sMain is not { } lobby) return;
        OnClickClose();
        lobby.Run(AccountLink.Connect(AccountLink.cSocial));
    }
}
