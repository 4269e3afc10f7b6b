/*
 * Dresses a BaseButton from the shared style that a subclass supplies as Helper.
 * ChangeTemplateType is the main path: it copies the template's three sprites into the base's
 * fields, then _SetButtonByState picks one of them and colours the text with its outline and
 * shadow. vTemplateType has to be set before that. Without a Helper the button keeps its own
 * pictures, and its text fades when disabled.
 */
namespace TeeSurge;

/// <summary>A button whose pictures and colours come from a shared style, by template.</summary>
public abstract class TemplateButton<T> : BaseButton where T : struct, Enum
{
    const float cDisabledAlpha = 0.7f;

    public T vTemplateType;
    public BUTTON_ICON_TYPE vIconType = BUTTON_ICON_TYPE.NONE;
    [Optional] public Text? vText;
    [Optional] public Image? vIcon;

    protected abstract ButtonHelper<T>? Helper { get; }
    protected override string DefaultSound => "FE_click";

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (Helper == null)
        {
            // A button with pictures of its own needs no style.
            if (!vButtonImg || !vButtonImg.Sprite) Logger.LogError("ButtonHelperScriptableObj vButtonHelper is null - " + this);
            return;
        }
        // The state is derived from vIsEnable, so a button that was disabled before its creation
        // stays disabled.
        ChangeTemplateType(vIsEnable ? BUTTON_STATE.NORMAL : BUTTON_STATE.DISABLE);
    }

    /// <summary>
    /// Stores the template without redrawing; ChangeTemplateType has to follow for it to show.
    /// </summary>
    public void SetTemplateType(T pType) => vTemplateType = pType;

    public void ChangeTemplateType(BUTTON_STATE pState, bool pEnableSet = true)
    {
        SetOutlineColor(pState);
        SetShadowColor(pState);
        // Has to come before _SetButtonByState, which chooses among the sprites loaded here and
        // would otherwise show the previous template's.
        InitImage();
        _SetButtonByState(pState, pEnableSet);
    }

    /// <summary>
    /// Missing sprites overwrite the old ones with null. The base then keeps the picture on show,
    /// and KeepFaces takes that picture as the normal one if the normal sprite is null.
    /// </summary>
    public void InitImage()
    {
        if (Helper == null) return;
        vNormalImg = Helper.GetButtonSprite(vTemplateType, BUTTON_STATE.NORMAL);
        vOverImg = Helper.GetButtonSprite(vTemplateType, BUTTON_STATE.OVER);
        vDisableImg = Helper.GetButtonSprite(vTemplateType, BUTTON_STATE.DISABLE);
    }

    public override void _SetButtonByState(BUTTON_STATE pState, bool pEnableSet)
    {
        base._SetButtonByState(pState, pEnableSet);
        // Outline and shadow sit on the text's node, so without a text there is nothing left to
        // colour.
        if (!vText) return;
        if (Helper == null)
        {
            vText.Color = vText.Color.WithAlpha(pState == BUTTON_STATE.DISABLE ? cDisabledAlpha : 1);
            return;
        }
        vText.Color = Helper.GetButtonFontColor(vTemplateType, pState);
        SetOutlineColor(pState);
        SetShadowColor(pState);
    }

    Outline? TextOutline => vText ? vText.Node.Get<Outline>() : null;
    /// <summary>
    /// An Outline can turn up in a search for Shadow, so it is filtered out, as are shadows on
    /// nodes below the text.
    /// </summary>
    Shadow? TextShadow => vText ? vText.Node.AllBelow<Shadow>(true).Find(s => s is not Outline && s.Node == vText.Node) : null;

    public void SetOutlineColor(BUTTON_STATE pState)
    {
        // Setting the colour also switches the outline on, as SetShadowColor does for the shadow.
        // To keep one hidden, call SetEnableOutline(false) or SetEnableShadow(false) after a
        // change of state.
        if (TextOutline is { } outline && Helper != null) (outline.Enabled, outline.EffectColor) = (true, Helper.GetOutLineColor(vTemplateType, pState));
    }

    public void SetShadowColor(BUTTON_STATE pState)
    {
        if (TextShadow is { } shadow && Helper != null) (shadow.Enabled, shadow.EffectColor) = (true, Helper.GetShadowColor(vTemplateType, pState));
    }

    public void SetEnableOutline(bool pOn)
    {
        if (TextOutline is { } outline) outline.Enabled = pOn;
    }

    public void SetEnableShadow(bool pOn)
    {
        if (TextShadow is { } shadow) shadow.Enabled = pOn;
    }

    public void SetEnableOutlineShadow(bool pOn)
    {
        SetEnableOutline(pOn);
        SetEnableShadow(pOn);
    }

    public void UpdateIcon(BUTTON_ICON_TYPE pType)
    {
        vIconType = pType;
        ShowIcon(vIcon, pType);
    }

    protected void ShowIcon(Image? pIcon, BUTTON_ICON_TYPE pType)
    {
        if (!pIcon) return;
        pIcon.Node.Active = pType != BUTTON_ICON_TYPE.NONE;
        // Without a style the icon is still shown or hidden, but keeps its own sprite.
        if (pType != BUTTON_ICON_TYPE.NONE && Helper != null) pIcon.Sprite = Helper.GetButtonIconSprite(pType);
    }

    public virtual void ChangeTabButton(bool pSelected, T pType)
    {
        vTemplateType = pType;
        // Chosen or not, the tab takes the normal state, which also enables it again; the
        // difference in looks comes from pType.
        ChangeTemplateType(BUTTON_STATE.NORMAL);
        if (!buttonAnim) buttonAnim = Node.Get<Animator>();
        // A tab that isn't live gets its template but not the animator's flag.
        if (buttonAnim && IsLive) buttonAnim.Set("Press", pSelected);
    }

    public void EditorUpdateText() => ChangeTemplateType(BUTTON_STATE.NORMAL);
    public void EditorUpdateIcon() => UpdateIcon(vIconType);
}
