using System.Collections;

namespace TeeSurge;

/// <summary>Deletes the account. The player types the game's name, so that it can't happen by a slip.</summary>
public sealed class UIPopupAccountDelete : BasePopup
{
    const string cQuestionBox = "Prefab/NewPopup/N_Popup_SmallBase_Comm2";
    const float cFocusDelay = 0.1f;

    public InputField checkInputField = null!;
    public NewUIButton okButton = null!;
    public Node loadingIcon = null!, vCheck = null!;
    public CommonUserSlot vFace = null!;
    public Text vText = null!, vClubs = null!, vCoins = null!, vGems = null!;
    public string TeeSurge = "Tee Surge";

    public bool IsCorrectText => checkInputField.Value == TeeSurge;

    public void Init()
    {
        var user = GameUserData.main;
        vFace.Init(user.aProfile, false);
        vText.Value = Words.Of("PopupOption_account_Delete_Text02", TeeSurge);
        vClubs.Value = Words.Of("Account_Delete_Clubs", Enum.GetValues<GolfClubSpec.ECLUB_TYPE>().Sum(type => user.aGolfInven.GetClubDic(type)?.Count ?? 0));
        (vCoins.Value, vGems.Value) = (Words.Of(user.aTotalCoins), Words.Of(user.aTotalGems));
        ActivePopup();
        ResetCheckInputField();
    }

    public void Sample() => Init();

    IEnumerator Focus()
    {
        yield return Wait.Seconds(cFocusDelay);
        checkInputField.Focus();
    }

    /// <summary>Also after the question was refused, perhaps by the back key, which must not close this popup, too.</summary>
    void ResetCheckInputField()
    {
        checkInputField.Value = "";
        loadingIcon.Active = false;
        Check();
        Run(Focus());
    }

    public void OnEndEdit()
    {
        if (Input.UpInField(Key.Escape)) OnClickClose();
        Check();
    }

    /// <summary>While it is typed, so that the first tap on the button counts.</summary>
    public void Check()
    {
        okButton.SetButtonActive(IsCorrectText, true);
        vCheck.Active = IsCorrectText;
    }

    public override void OnClickOK()
    {
        if (!IsCorrectText) return;
        UIPopupComm.MessageBox("", "PopupOption_account_Delete_Text04", pOKCallback: _ => Run(Delete()), pCancelCallback: _ => ResetCheckInputField(), pThirdCallback: _ => ResetCheckInputField(),
            pTitle: Words.Of("PopupOption_account_Delete"), pSilentClosePrevPopup: true, pPrefabPath: cQuestionBox);
    }

    /// <summary>The client tells how it went, and begins anew if the account is gone.</summary>
    IEnumerator Delete()
    {
        using var ask = this.Ask(server => server.RequestAccountDeleteStart());
        if (!ask.aIsSent) yield break;
        loadingIcon.Active = true;
        yield return ask;
        loadingIcon.Active = false;
        base.OnClickClose();
    }
}
