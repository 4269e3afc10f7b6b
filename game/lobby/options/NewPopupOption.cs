using System.Globalization;

namespace TeeSurge;

/// <summary>The player's options.</summary>
public partial class NewPopupOption : BasePopup
{
    public Slider vVolumeSlider = null!;
    public Text vValueText = null!, vTextVersion = null!, vLanguage = null!;
    public Image vVolumeIcon = null!;
    public ToggleLists vQualityLists = null!, vVoiceLists = null!, vPushLists = null!, vNightPushLists = null!;
    public Node vKorNightPush = null!;

    static GameOptionManager Options => GameOptionManager.get;
    static LocalNotificationMgr Reminders => LocalNotificationMgr.instance;

    public void Init()
    {
        ActivePopup();
        if (Options.IsQualityLevel_AlwaysLow()) Options.OnChangeQuality(0);
        vQualityLists.Select(Options.GetQualityLevel());
        vVoiceLists.Select(Options.GetVoiceType());
        ShowPush();
        var volume = SoundManager.main is { } sound ? sound.aMasterVolume : 1;
        vVolumeSlider.Value = volume;
        ChangeVolume(volume);
        vLanguage.Value = Words.Of("Language_Name");
        vTextVersion.Value = $"{Words.Of("PopupOption_Version")} {AssetBundleMgr.get.GetAssetBundleVersion()}   ID : {GameUserData.main.aGSN.ToString(CultureInfo.InvariantCulture)}";
    }

    void ShowPush()
    {
        vKorNightPush.Active = LocalizingTable.get.aLanguage == LocalizingLanguage.Korean;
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
        vValueText.Value = $"{MathF.Round(pValue * 100, MidpointRounding.ToEven):0}%";
        vVolumeIcon.Sprite = Assets.Load<Sprite>(pValue > 0 ? "sound_on" : "sound_off");
    }

    public void OnToggleQuality(int pLevel)
    {
        var level = Options.IsQualityLevel_AlwaysLow() ? 0 : pLevel;
        Options.OnChangeQuality(level);
        vQualityLists.Select(level);
        foreach (var effect in Node.FindAll<ClubEffectSetter>()) effect.GraphicOptionChanged();
    }

    public void OnToggleVoice(int pType) => Options.SaveVoiceType(pType);

    public void OnToggleCommonPush(int pItem)
    {
        Reminders.aIsPushAllow = pItem == 0;
        ShowPush();
    }

    public void OnToggleNightPush(int pItem)
    {
        Reminders.aIsNightPush = pItem == 0;
        ShowPush();
    }

    public void OnClickLanguage() => FrontPopupMgr.ShowOptionLanguagePopup();
    public void OnClickTutorial() => FrontPopupMgr.ShowOptionTutorialPopup(this);
    public void OnClickCoupon() => FrontPopupMgr.ShowCouponPopup();
}
