/*
 * Fills the options popup and passes each choice on as soon as it is made. Init reads account,
 * quality, voice, push and volume into the controls; the toggle and volume handlers write to
 * GameOptionManager, LocalNotificationMgr or SoundManager and repaint what depends on them. Init
 * also keeps the push settings it found, which OnDeactiveEnd hands over when the popup is gone, so
 * Init must have run by then. The other handlers lead to further popups, pages and services.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>The player's options.</summary>
public partial class NewPopupOption : BasePopup
{
    public Slider vVolumeSlider = null!;
    public Text vValueText = null!, vOnOffText = null!, vTextVersion = null!, vLanguage = null!;
    public Image vVolumeIcon = null!;
    public ByteColor vOnColor = new(15, 88, 169, 255), vOffColor = new(96, 110, 120, 255);
    public ToggleLists vQualityLists = null!, vVoiceLists = null!, vPushLists = null!, vNightPushLists = null!;
    public Node vKorNightPush = null!, vGuest = null!, vLinked = null!, vEarlier = null!;
    public Text vTime = null!;
    [Optional] public Node? vAssetFontRedDot;

    /// <summary>
    /// The push settings as Init found them. The toggles don't touch these, so at the end old and
    /// new can be compared.
    /// </summary>
    bool mWasAllowed, mWasNight;

    static GameOptionManager Options => GameOptionManager.get;
    static LocalNotificationMgr Reminders => LocalNotificationMgr.instance;

    public virtual void Init()
    {
        ActivePopup();
        ShowAccount();
        // Comes before the list is selected: it stores and applies level 0, which GetQualityLevel
        // then returns.
        if (Options.IsQualityLevel_AlwaysLow()) Options.OnChangeQuality(0);
        vQualityLists.Select(Options.GetQualityLevel());
        vVoiceLists.Select(Options.GetVoiceType());
        ShowPush();
        (mWasAllowed, mWasNight) = (Reminders.aIsPushAllow, Reminders.aIsNightPush);
        vAssetFontRedDot.Show(AssetBundleMgr.get.aAssetFontRedDot);
        // Without a sound manager the slider stands at 1, which reads 100%.
        var volume = SoundManager.main is { } sound ? sound.aMasterVolume : 1;
        vVolumeSlider.Value = volume;
        // Painted directly, so that text, icon and colours are right even if setting the slider
        // reports no change.
        ChangeVolume(volume);
        vLanguage.Value = Words.Of("Language_Name");
        vTextVersion.Value = $"{Words.Of("PopupOption_Version")} {AssetBundleMgr.get.GetAssetBundleVersion()}   ID : {GameUserData.main.aGSN.ToString(CultureInfo.InvariantCulture)}";
    }

    /// <summary>
    /// Item 0 is on and item 1 is off in both lists, the same order in which the toggle handlers
    /// read them.
    /// </summary>
    void ShowPush()
    {
        vKorNightPush.Active = IsKorean;
        vPushLists.Select(Reminders.aIsPushAllow ? 0 : 1);
        vNightPushLists.Select(Reminders.aIsNightPush ? 0 : 1);
    }

    public void OnVolumeChange(float pValue)
    {
        ChangeVolume(pValue);
        if (SoundManager.main is not { } sound) return;
        sound.SetMasterVolume(pValue);
        sound.SetMusicVolume(pValue);
    }

    void ChangeVolume(float pValue)
    {
        // 0.456 reads 46%, and a half goes to the even number: 0.125 reads 12%. On or off goes by
        // the value before rounding, so 0.004 reads 0% and still counts as on.
        vValueText.Value = $"{MathF.Round(pValue * 100, MidpointRounding.ToEven):0}%";
        var isOn = pValue > 0;
        vVolumeIcon.Sprite = Assets.Load<Sprite>(isOn ? "sound_on" : "sound_off");
        vOnOffText.Value = Words.Of(isOn ? "Common_On" : "Common_Off");
        vOnOffText.Color = vValueText.Color = isOn ? vOnColor : vOffColor;
    }

    public void OnToggleQuality(int pLevel)
    {
        // The mark for always low beats the tap: level 2 becomes 0, and selecting the list again
        // moves it back to 0.
        var level = Options.IsQualityLevel_AlwaysLow() ? 0 : pLevel;
        Options.OnChangeQuality(level);
        vQualityLists.Select(level);
        // The club effects below this node are told after the new level is applied, so they can go
        // by it.
        foreach (var effect in Node.FindAll<ClubEffectSetter>()) effect.GraphicOptionChanged();
    }

    public void OnToggleVoice(int pType) => Options.SaveVoiceType(pType);

    public void OnToggleCommonPush(int pItem)
    {
        Reminders.aIsPushAllow = pItem == 0;
        // Paints from what the reminders now hold, not from the tapped item.
        ShowPush();
    }

    public void OnToggleNightPush(int pItem)
    {
        Reminders.aIsNightPush = pItem == 0;
        ShowPush();
    }

    /// <summary>The popup is gone.</summary>
    public void OnDeactiveEnd() => Reminders.OnDisablePopupOption(mWasAllowed, mWasNight);

    public void OnClickLanguage() => FrontPopupMgr.ShowOptionLanguagePopup();
    public virtual void OnClickTutorial() => FrontPopupMgr.ShowOptionTutorialPopup(this);
    public void OnClickCoupon() => FrontPopupMgr.ShowCouponPopup();

    void ShowAccount()
    {
        (vGuest.Active, vLinked.Active, vEarlier.Active) = (AccountLink.aIsGuest, !AccountLink.aIsGuest, AccountLink.aHasOtherGuest);
        // The clocks show only on a developer host that isn't connected to Live or Review. Having
        // no network manager counts as a test, too.
        var isTest = Host.Developer && GameNetworkManager.main is not { vConnectionServer: GameNetworkProtocol.ConnectionServer.Live or GameNetworkProtocol.ConnectionServer.Review };
        vTime.Value = isTest ? $"Local : {TimeUtil.Now:g}   UTC : {TimeUtil.UtcNow:g}" : "";
    }

    public void OnClickAccountBind() => AccountLink.Offer();

    public virtual void OnClickRecoverGuest()
    {
        // Runs on the lobby's popup manager and not on this popup, so the search doesn't depend on
        // the popup staying open.
        if (FrontPopupMgr.sMain is { } lobby) lobby.Run(AccountLink.FindGuest("Connect_Account_Profile_Msg07"));
    }

    /// <summary>A clan isn't left by a golfer who vanishes.</summary>
    public void OnClickAccountDelete()
    {
        if (GameUserData.main.aIsInClan) UIPopupComm.MessageBox("", "PopupOption_account_Delete_Text01");
        else FrontPopupMgr.ShowOptionAccountDelete();
    }

    public void OnClickGooglePlay()
    {
        if (GameUserData.main.aProfile?.aUserInfo is { } user) AchievementManager.instance.Open(user);
    }

    /// <summary>
    /// Goes by the language chosen in the game, not by the player's country. It decides on the
    /// night push row, the customer center's language and the privacy page.
    /// </summary>
    static bool IsKorean => LocalizingTable.get.aLanguage == LocalizingLanguage.Korean;

    public void OnClickCustomerCenter() => QJPlugController.Instance.OpenCustomerCenter(IsKorean ? "KO" : "EN", "b");
    public void OnClickTerms() => QJFacade.OpenPage(GameConfig.get.aCorvaneSoftwareURL);
    public void OnClickPrivacy() => QJFacade.OpenPage(IsKorean ? GameConfig.get.aCorvanePrivacySummaryURL_KR : GameConfig.get.aCorvanePrivacySummaryURL);
}
