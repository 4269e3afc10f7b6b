/*
 * Passes each tap on: to FrontPopupMgr for further popups, to the language table, or to GolfFront
 * for practice.
 */
namespace TeeSurge;

/// <summary>The player's options.</summary>
public partial class NewPopupOption : BasePopup
{
    public void Init() => ActivePopup();

    public void OnClickCoupon() => FrontPopupMgr.ShowCouponPopup();
    public void OnClickTutorial() => FrontPopupMgr.ShowOptionTutorialPopup(this);

    public void OnClickLanguage(LocalizingLanguage pLanguage)
    {
        // Set before Reload, so that the new language is the one loaded.
        LocalizingTable.get.SetLanguage(pLanguage);
        LocalizingTable.get.Reload();
        Preferences.Save();
    }

    public void OnClickPractice()
    {
        if (GolfFront.sMain is { } front && front) front.OnClickPractice();
    }
}
