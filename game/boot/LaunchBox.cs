using System.Collections;

namespace TeeSurge;

/// <summary>Message boxes that must work before the texts are loaded.</summary>
public static class LaunchBox
{
    const string cThreeButtons = "Prefab/NewPopup/N_Popup_SmallBase_Comm2";

    /// <summary>The text that ships with the game, then the loaded one, then the default.</summary>
    public static string Text(string pKey, string pDefault)
    {
        if (MaintenanceChecker.Find(pKey) is { } text) return text;
        return TableBuilder.aHasTexts && LocalizingTable.get.HasText(pKey) ? Words.Of(pKey) : pDefault;
    }

    /// <summary>One button goes on; closing the box ends the game.</summary>
    public static void Ask(string pMessage, Action pOK, Action? pClose = null) => Show(pMessage, "", pOK, pClose ?? Quit, null);

    /// <summary>There is no way on.</summary>
    public static void End(string pMessage) => Show(pMessage, "", Quit, Quit, null);

    /// <summary>A second button ends the game.</summary>
    /// <param name="pClose">What closing the box does, if not that.</param>
    public static void AskOrQuit(string pMessage, string pButton, Action pOK, Action? pQuit = null, Action? pClose = null) => Show(pMessage, pButton, pOK, pClose ?? pQuit ?? Quit, pQuit ?? Quit);

    public static void Quit()
    {
        if (GameManager.main is { } game) game.QuitApp();
        else Host.Quit();
    }

    static void Show(string pMessage, string pButton, Action pOK, Action pClose, Action? pThird) => Routine.RunGlobal(ShowLater(pMessage, pButton, pOK, pClose, pThird));

    /// <summary>In the loading scene a box never takes the place of another: its answer would be lost, and somebody waits for it.</summary>
    static IEnumerator ShowLater(string pMessage, string pButton, Action pOK, Action pClose, Action? pThird)
    {
        var isLeft = false;
        void Leave(string pScene) => isLeft = true;
        Scenes.Opening += Leave;
        while (!isLeft && Scenes.Active == "Launch" && UIPopupComm.aOpenBox is { } open && open) yield return null;
        Scenes.Opening -= Leave;
        // A new start has the same name, but asks for itself.
        if (isLeft) yield break;
        GameLock.GetInstance().ReleaseLock();
        var quit = Text("Common_Quit_Button", "Quit");
        var box = UIPopupComm.MessageBox(pMessage, pOKCallback: _ => pOK(), pCancelCallback: _ => pClose(), pThirdCallback: pThird == null ? null : _ => pThird(),
            pTitle: Text("Common_Notice", "Notice"), pButtonText: pButton == "" ? Text("Common_OK_Button", "OK") : pButton, pSilentClosePrevPopup: true,
            pPrefabPath: pThird == null ? "" : cThreeButtons, pThirdButtonText: quit);
        if (!box) pClose();
    }
}
