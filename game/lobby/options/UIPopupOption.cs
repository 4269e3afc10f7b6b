namespace TeeSurge;

/// <summary>The older options, with sound on or off. Nothing opens them any more.</summary>
public sealed class UIPopupOption : NewPopupOption
{
    const float cOn = 0.5f;

    public ToggleLists vSoundToggle = null!;

    public override void Init()
    {
        base.Init();
        vSoundToggle.Select(SoundManager.main is { } sound && sound.aMasterVolume < cOn ? 1 : 0);
        vTime.Value = "";
        vEarlier.Active = true;
    }

    public void OnToggleSound(int pItem) => OnVolumeChange(pItem == 0 ? 1 : 0);

    /// <summary>Who has an account finds here all ways back.</summary>
    public override void OnClickRecoverGuest() => FrontPopupMgr.ShowOptionAccountRecoverPopup();

    public override void OnClickTutorial()
    {
        OnClickClose();
        TutorialHooks.Do(tutorial => tutorial.AgainGameTutorial());
    }
}
