namespace TeeSurge;

public enum BUTTON_STATE { NORMAL, OVER, DISABLE }
public enum BUTTON_ICON_TYPE { COIN, GEM, NONE }

/// <summary>A button: silent while the global input lock is held, animated, with a click sound.</summary>
public class BaseButton : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    [Optional] public Animator? buttonAnim;
    [Optional] public UIAnimControl? animControl;
    public SOUND_CATEGORY vSoundCategory;
    public string vSoundName = "";
    public WiredEvent onPressEvent = new(), onClickEvent = new();
    [Optional] public Image? vButtonImg;
    [Optional] public Sprite? vNormalImg, vOverImg, vDisableImg;
    /// <summary>The face under the finger, and what a grey button shows there.</summary>
    [Optional] public Image? vPressedFace;
    [Optional] public Sprite? vPressedGrey;
    Sprite? mPressed;
    public bool vIsEnable = true;
    static readonly Color sShade = new(0.76f, 0.79f, 0.86f);
    bool mIsMouseIn, mIsPressed;
    readonly List<(Graphic Part, Color Own, Color Shaded)> mShaded = [];

    protected virtual string DefaultSound => "FE_click_close";

    protected override void WhenCreated()
    {
        if (!buttonAnim && !animControl) buttonAnim = Node.Get<Animator>();
        if (!vNormalImg && vButtonImg) vNormalImg = vButtonImg.Sprite;
        if (vPressedFace) mPressed = vPressedFace.Sprite;
    }

    protected override void WhenDisabled()
    {
        mIsMouseIn = mIsPressed = false;
        ShowPressed(false);
    }

    public void PointerEnter(PointerEvent e) => mIsMouseIn = true;
    public void PointerExit(PointerEvent e) => mIsMouseIn = false;
    public void PointerDown(PointerEvent e) => OnPointerDown(e);
    public void PointerUp(PointerEvent e) => OnPointerUp(e);

    protected virtual void OnPointerDown(PointerEvent e)
    {
        if (GameLock.GetInstance().aIsLock)
        {
            Logger.Log("OnPointerDown - not yet");
            return;
        }
        ShowPressed(true);
        if (!vIsEnable) return;
        mIsPressed = true;
        onPressEvent.Raise();
    }

    protected virtual void OnPointerUp(PointerEvent e)
    {
        // The look returns in any case; a lock that came in between only swallows the click.
        ShowPressed(false);
        var pressed = EndPress();
        if (GameLock.GetInstance().aIsLock)
        {
            Logger.Log("OnPointerUp - not yet");
            return;
        }
        if (!pressed || !vIsEnable || e.Dragging || !mIsMouseIn) return;
        PlayClickSound();
        onClickEvent.Raise();
    }

    /// <summary>Whether there was a press that counted: what was refused isn't clicked either.</summary>
    protected bool EndPress()
    {
        var pressed = mIsPressed;
        mIsPressed = false;
        return pressed;
    }

    void ShowPressed(bool pIsPressed)
    {
        if (buttonAnim && buttonAnim.Knows("IsPress")) buttonAnim.Set("IsPress", pIsPressed);
        else if (!animControl) Shade(pIsPressed);
        if (!animControl) return;
        if (pIsPressed) animControl.ActivateAnim();
        else if (animControl.aActivate) animControl.DeactivateAnim();
    }

    /// <summary>A button without an animation darkens under the finger. A colour that a part gets meanwhile stays.</summary>
    void Shade(bool pIsPressed)
    {
        foreach (var (part, own, shaded) in mShaded)
            if (part && part.Color == shaded) part.Color = own;
        mShaded.Clear();
        if (!pIsPressed) return;
        var parts = Node.AllBelow<Graphic>();
        if (vButtonImg && !parts.Contains(vButtonImg)) parts.Add(vButtonImg);
        foreach (var part in parts)
        {
            mShaded.Add((part, part.Color, part.Color * sShade));
            part.Color = mShaded[^1].Shaded;
        }
    }

    public virtual void PlayClickSound()
    {
        if (SoundManager.main is not { } sound) return;
        if (vSoundName == "") sound.PlayFx(DefaultSound, SOUND_CATEGORY.COMMON);
        else sound.PlayFx(vSoundName, vSoundCategory);
    }

    public void SetButtonActive(bool pActive, bool pEnableSet) => _SetButtonByState(pActive ? BUTTON_STATE.NORMAL : BUTTON_STATE.DISABLE, pEnableSet);

    public virtual void _SetButtonByState(BUTTON_STATE pState, bool pEnableSet)
    {
        var sprite = pState switch { BUTTON_STATE.OVER => vOverImg, BUTTON_STATE.NORMAL => vNormalImg, _ => vDisableImg };
        if (pEnableSet && pState != BUTTON_STATE.OVER) vIsEnable = pState == BUTTON_STATE.NORMAL;
        if (vButtonImg && sprite) vButtonImg.Sprite = sprite;
        if (vPressedFace) vPressedFace.Sprite = pState == BUTTON_STATE.DISABLE ? vPressedGrey : mPressed;
    }

    public void SetImgColor(Color pColor)
    {
        if (vButtonImg) vButtonImg.Color = pColor;
    }
}
