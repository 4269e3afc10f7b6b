namespace TeeSurge;

public enum BUTTON_STATE { NORMAL, OVER, DISABLE }
public enum BUTTON_ICON_TYPE { COIN, GEM, NONE }

/// <summary>A button: silent while the global input lock is held, animated, with a click sound.</summary>
public class BaseButton : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    const float cUnderFinger = 0.78f;
    /// <summary>Seconds and units between the two taps of a double tap.</summary>
    const float cTwice = 0.4f, cNear = 40;

    static Vector2 sClickedAt;
    static double sClicked = double.MinValue;
    static long sClickFrame = -1;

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
    bool mIsMouseIn, mIsPressed;
    double mClicked;

    static BaseButton() => Loop.Resetting += () => (sClicked, sClickFrame) = (double.MinValue, -1);

    /// <summary>What opens now was asked for.</summary>
    internal static bool aIsClicking => Clock.Frame == sClickFrame;

    protected virtual string DefaultSound => "FE_click_close";

    protected override void WhenCreated()
    {
        if (!buttonAnim && !animControl) buttonAnim = Node.Get<Animator>();
        KeepFaces();
    }

    /// <summary>Its own pictures, before a grey one takes their place: a page may grey it before it is first shown.</summary>
    void KeepFaces()
    {
        if (!vNormalImg && vButtonImg) vNormalImg = vButtonImg.Sprite;
        if (vPressedFace && !mPressed) mPressed = vPressedFace.Sprite;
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
        if (IsForAnother(e) || BasePopup.IsUnread(Node)) return;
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
        sClickedAt = e.Position;
        (mClicked, sClicked, sClickFrame) = (Clock.SteadyNow, Clock.SteadyNow, Clock.Frame);
        onClickEvent.Raise();
    }

    /// <summary>The second tap of two was meant for what the first one hit, not for what has come under the finger since: it might buy that.</summary>
    bool IsForAnother(PointerEvent e) =>
        mClicked != sClicked && Clock.SteadyNow - sClicked < cTwice && Vector2.Distance(e.Position, sClickedAt) < cNear;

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
        else if (!animControl) Darken(pIsPressed);
        if (!animControl) return;
        if (pIsPressed) animControl.ActivateAnim();
        else if (animControl.aActivate) animControl.DeactivateAnim();
    }

    /// <summary>What has no animation of its own lies in the finger's shadow. An unseen field darkens the picture that it stands for.</summary>
    void Darken(bool pIsPressed)
    {
        var shown = vButtonImg && vButtonImg.Node.GetAbove<BaseButton>() != this ? vButtonImg.Node : Node;
        var group = shown.Get<PanelGroup>();
        if (!group && pIsPressed) group = shown.Add<PanelGroup>();
        if (group) group.Light = pIsPressed ? cUnderFinger : 1;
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
        KeepFaces();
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
