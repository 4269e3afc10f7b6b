/*
 * Keeps an on or off state and shows it through an animator and a background picture. The start
 * applies whatever vOn and vLocked hold by then, so values from the layout or from an earlier Init
 * both survive it. A tap flips vOn, copies it to vLocked and redraws, then tells the listeners and
 * plays the sound.
 */
namespace TeeSurge;

/// <summary>The on and off switch of option screens. It ignores the global input lock.</summary>
public class BaseToggle : Component, IPointerDown, IPointerUp
{
    [Optional] public Animator? buttonAnim;
    [Optional] public Image? vToggelBG;
    [Optional] public Text? vTextOn, vTextOff;
    public SOUND_CATEGORY vSoundCategory;
    public string vSoundName = "";
    public WiredEvent onClickEvent = new();
    public bool vOn, vLocked;
    [State] public string vStrOn = "", vStrOff = "";

    protected override void WhenCreated()
    {
        if (!buttonAnim) buttonAnim = Node.Get<Animator>();
        vStrOn = KeyOf(vTextOn);
        vStrOff = KeyOf(vTextOff);
        // The key is an empty string when the label is missing or carries no LocalizingText.
        static string KeyOf(Text? pText) => pText && pText.Node.Get<LocalizingText>() is { } text ? text.aKey : "";
    }

    protected override void WhenStarted()
    {
        setOnOff(vOn);
        setLocked(vLocked);
    }

    /// <summary>The background follows the switch; the second argument changes nothing.</summary>
    public void Init(bool pOn, bool pLocked)
    {
        setOnOff(pOn);
        setLocked(pOn);
    }

    public bool IsOn() => vOn;

    public void setOnOff(bool pOn)
    {
        vOn = pOn;
        // The animator's flag has the opposite sense: switching on clears "Disabled".
        if (buttonAnim) buttonAnim.Set("Disabled", !pOn);
    }

    public void setLocked(bool pLocked)
    {
        vLocked = pLocked;
        // When the picture can't be loaded the old one stays, though vLocked has already changed.
        if (vToggelBG && Assets.Load<Sprite>(pLocked ? "Togglebtn_button_bg" : "Togglebtn_button_bg_off") is { } sprite) vToggelBG.Sprite = sprite;
    }

    public void PointerDown(PointerEvent e) { }

    public void PointerUp(PointerEvent e)
    {
        if (e.Dragging) return; // a list that scrolls under the finger
        setOnOff(!vOn);
        setLocked(vOn);
        // Raised after both setters, so a listener that asks IsOn() gets the new state.
        onClickEvent.Raise();
        PlayClickSound();
    }

    public void PlayClickSound()
    {
        if (SoundManager.main is not { } sound) return;
        if (vSoundName == "")
        {
            sound.PlayFx("FE_click_close", SOUND_CATEGORY.COMMON);
            return;
        }
        Log.Warning("!!!!!!!!!!!!!!  : " + vSoundName);
        sound.PlayFx(vSoundName, vSoundCategory);
    }
}
