/*
 * Lists the languages, keeps the picked one apart from the one in use, and applies it only on OK.
 * If the pick needs a font that isn't downloaded, OK opens the font popup instead, and that popup
 * later calls ChangeScene here. ChangeScene stores the language, rebuilds the tables and loads the
 * game anew.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Chooses the language. Texts that code has filled don't change by themselves, so the game begins again with it.</summary>
public sealed class UIPopupOptionLanguage : BasePopup
{
    const float cBeforeLoading = 0.7f;

    public ListState vList = null!;
    public NewUIButton vOKButton = null!;

    LocalizingLanguage mSelectedLangauge, mOriginalLangauge;

    /// <summary>Those that there are texts for.</summary>
    static IEnumerable<LocalizingLanguage> Languages => Enum.GetValues<LocalizingLanguage>().Where(LocalizingTable.aSystemLocalizeLanguage.ContainsValue);

    /// <summary>Its own name for itself.</summary>
    static string NameOf(LocalizingLanguage pLanguage) => $"PopupOption_Language_{pLanguage}" is var key && LocalizingTable.get.HasText(key) ? Words.Of(key) : pLanguage.ToString();

    public void Init()
    {
        ActivePopup();
        // The language in use must be noted before the first selection, which compares with it to
        // set the OK button.
        mOriginalLangauge = LocalizingTable.get.aLanguage;
        OnSelectLangauge(mOriginalLangauge);
    }

    public void OnSelectLangauge(LocalizingLanguage pLanguage)
    {
        mSelectedLangauge = pLanguage;
        vOKButton.SetButtonActive(pLanguage != mOriginalLangauge, true);
        // Each pick fills the whole list again, so that the mark moves to the new row.
        vList.Fill([.. Languages], (row, language) => row.Get<OptionItemBase>()!.InitLanguage(NameOf(language), language == mSelectedLangauge, () => OnSelectLangauge(language)));
    }

    public override void OnClickOK()
    {
        // This popup stays open with its selection while the font question is shown, because the
        // font popup looks for it to finish the change.
        if (mSelectedLangauge != mOriginalLangauge && LocalizingTable.NeedsFont(mSelectedLangauge) && !AssetBundleMgr.get.aIsDownloadedFont) FrontPopupMgr.ShowFontDownloaderPopup()?.Init_Check();
        else Routine.RunGlobal(ChangeScene());
    }

    internal IEnumerator ChangeScene()
    {
        // The font popup calls this too, so the checks stand here and not only in OnClickOK. An
        // unchanged language or a lock that can't be had ends it before anything is stored.
        if (mSelectedLangauge == mOriginalLangauge) yield break;
        using var hold = GameLock.Hold("ChangeLanguage", this);
        if (hold == null) yield break;
        // The language is set before Save and InitTable, so both run with the new one.
        LocalizingTable.get.SetLanguage(mSelectedLangauge);
        if (mSelectedLangauge == LocalizingLanguage.Korean) LocalNotificationMgr.instance.EndNight();
        if (GameManager.main) GameManager.main!.aHalcyController.ForgetPrices();
        Preferences.Save();
        TableBuilder.InitTable();
        yield return Wait.Seconds(cBeforeLoading);
        // The lock is freed before the scene changes. The using covers an earlier end of the
        // routine.
        hold.Dispose();
        if (GameManager.main is { } game && game) game.ChangeScene(SceneEState.ELoading);
    }
}
