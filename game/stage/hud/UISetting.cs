/*
 * Fills the settings popup and passes its volume slider on to the sound. SetStatistics turns a
 * map's par into the scores worth listing and hands the texts to SettingStatistics, which picks
 * the table for four or for five. A move of the slider goes through OnVolumeChange to
 * ChangeVolume, which redraws, and to SetVolume, which is heard. SetForfeit must have handed over
 * the forfeit popup before its button can open it.
 */
namespace TeeSurge;

/// <summary>How often players score what on this hole.</summary>
public sealed class SettingStatistics
{
    /// <summary>For four results, and for five.</summary>
    public Node vSamllObj = null!, vMidObj = null!;
    public Text vMapName = null!, vParInfo = null!;
    public List<Text> vSmallStatTitle = [], vSmallTextStatistics = [], vStatTitle = [], vTextStatistics = [];

    public void SetStatistics(string pMapName, string pParInfo, List<string> lStatTittles, List<string> pTextStatistics)
    {
        vMapName.Value = pMapName;
        vParInfo.Value = pParInfo;
        var five = lStatTittles.Count > 4;
        vMidObj.Active = five;
        vSamllObj.Active = !five;
        var (titles, values) = five ? (vStatTitle, vTextStatistics) : (vSmallStatTitle, vSmallTextStatistics);
        // Surplus titles are dropped, but each title that is shown needs a value text and a
        // statistic at the same index.
        for (var i = 0; i < Math.Min(titles.Count, lStatTittles.Count); i++) (titles[i].Value, values[i].Value) = (lStatTittles[i], pTextStatistics[i]);
    }
}

/// <summary>What lies behind the gear: facts on the hole, the volume, and the way out.</summary>
public sealed class UISetting : BasePopup
{
    /// <summary>
    /// The index is the score's number, as in the "score_4" keys of the statistics; 0 stands for
    /// none.
    /// </summary>
    static readonly string[] sScores = ["", "HoleInOne", "Albatross", "Eagle", "Birdie", "Par", "Bogey"];

    public UIPanelUpper vUIPanelUpper = null!;
    public NewUIButton vUIForfeitButton = null!;
    public SettingStatistics vUISettingStatistics = new();
    public Slider vVolumeSlider = null!;
    public Image vSliderHandle = null!;
    public Text vTextSoundOnOff = null!, vTextSoundValue = null!;
    public ByteColor vTextColorOn = new(15, 88, 169, 255), vTextColorOff = new(96, 110, 122, 255);
    UISettingForfeit? vUISettingForfeit;
    bool mShowing;

    /// <summary>
    /// Also true while there is no tour or no mode: only a mode that is an attempt forbids it.
    /// </summary>
    bool CanForfeit => vUIPanelUpper.aGolfTour is not { aMode.aIsAttempt: true };

    protected override void WhenStarted()
    {
        if (!CanForfeit) vUIForfeitButton.SetButtonActive(false, true);
    }

    public void SetForfeit(UISettingForfeit pUISettingForfeit) => vUISettingForfeit = pUISettingForfeit;

    public void SetStatistics(GolfMapSpec? pGolfMapSpec, bool pChampionShipTour, bool pClanMatch, bool pNoScore, Dictionary<string, object?> pStatistics)
    {
        if (pGolfMapSpec is not { } map) return;
        // A clan match goes before a championship if both are set.
        var hole = pClanMatch ? map.aClanMatchHole : pChampionShipTour ? map.aChampionShipHole : map.aHole;
        // Par 3 lists hole in one, birdie, par and bogey; par 4 has the eagle instead of the hole
        // in one; higher pars add the albatross and so need the table for five.
        int[] scores = map.aPar switch { <= 3 => [1, 4, 5, 6], 4 => [3, 4, 5, 6], _ => [2, 3, 4, 5, 6] };
        vUISettingStatistics.SetStatistics(Words.Of(map.aMapNameKey),
            FuncUIMatchResult.GetInstance().GetHoleParText(hole, map.aPar, 0),
            [.. scores.Select(s => Words.Of("HoleInType_" + sScores[s]).TrimEnd('!'))],
            [.. scores.Select(s => pNoScore ? "-" : $"{pStatistics.GetValueOrDefault($"score_{s}") ?? 0}%")]);
    }

    /// <summary>
    /// Only shows the value; the sound itself is left as it is.
    /// </summary>
    public void InitSoundVolume(float pValue) => ChangeVolume(pValue);

    public void ChangeVolume(float pValue)
    {
        // Writing the slider may report a change; the flag makes OnVolumeChange ignore it, or the
        // two would call each other.
        mShowing = true;
        vVolumeSlider.Value = pValue;
        mShowing = false;
        var on = pValue > 0;
        vSliderHandle.Sprite = Assets.Load<Sprite>(on ? "popup_slider_btn_on" : "popup_slider_btn_off");
        vTextSoundOnOff.Color = vTextSoundValue.Color = on ? vTextColorOn : vTextColorOff;
        vTextSoundOnOff.Value = Words.Of(on ? "Common_On" : "Common_Off");
        vTextSoundValue.Value = $"{Percent(pValue)}%";
    }

    /// <summary>
    /// Rounds down, but the small addition lets a product just below a whole number count as that
    /// number: 28.9999 gives 29, 28.5 gives 28.
    /// </summary>
    static int Percent(float pValue) => (int)MathF.Floor(pValue * 100 + 1e-3f);

    public void OnVolumeChange()
    {
        if (mShowing) return;
        // Snaps to whole per cents, so that slider, text and sound agree: 0.437 becomes 0.43.
        var volume = Percent(vVolumeSlider.Value) / 100f;
        ChangeVolume(volume);
        SetVolume(volume);
    }

    public static void SetVolume(float pVolume)
    {
        if (SoundManager.main is not { } sound || !sound) return;
        sound.SetMasterVolume(pVolume);
        sound.SetMusicVolume(pVolume);
    }

    public void OnClickSetupForfeit()
    {
        // Without a popup to open, this one stays open too.
        if (!CanForfeit || !vUISettingForfeit) return;
        vUISettingForfeit.ActivePopup();
        OnClickClose();
    }
}
