/*
 * Binds TemplateButton to the two families of templates. Each family's button has a style field of
 * a concrete type, which layout files can name, and passes it to the base through Helper. The
 * subclasses first let the base apply the template or state, then adjust the tab's height or the
 * old price's colour.
 */
namespace TeeSurge;

public class UIButton : TemplateButton<BUTTON_TEMPLATE_TYPE>
{
    [Optional] public ButtonHelperScriptableObj? vButtonHelper;
    protected override ButtonHelper<BUTTON_TEMPLATE_TYPE>? Helper => vButtonHelper;
}

public class NewUIButton : TemplateButton<NEW_BUTTON_TEMPLATE_TYPE>
{
    [Optional] public New_ButtonHelperScriptableObj? vButtonHelper;
    protected override ButtonHelper<NEW_BUTTON_TEMPLATE_TYPE>? Helper => vButtonHelper;
}

/// <summary>A tab that grows when it is chosen.</summary>
public sealed class NewUIButton2 : NewUIButton
{
    public float vTabNormalY = 90, vTabSelectY = 115;

    public override void ChangeTabButton(bool pSelected, NEW_BUTTON_TEMPLATE_TYPE pType)
    {
        base.ChangeTabButton(pSelected, pType);
        // Checked after the base call, which may just have found an Animator. With an animation of
        // either kind the size is left alone.
        if (buttonAnim || animControl || !vButtonImg) return;
        var rect = vButtonImg.Node.Rect!;
        rect.Size = rect.Size with { Y = pSelected ? vTabSelectY : vTabNormalY };
    }
}

/// <summary>A button that also shows the price from before a sale.</summary>
public sealed class NewUIButton3 : NewUIButton
{
    [Optional] public Text? vPrevText;
    [Optional] public Image? vPrevIcon;
    /// <summary>The currency of that price.</summary>
    public BUTTON_ICON_TYPE vPrevIconType = BUTTON_ICON_TYPE.NONE;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // ShowIcon would hide the icon for NONE; skipping the call leaves it as the layout has it.
        if (vPrevIconType != BUTTON_ICON_TYPE.NONE) ShowIcon(vPrevIcon, vPrevIconType);
    }

    public override void _SetButtonByState(BUTTON_STATE pState, bool pEnableSet)
    {
        base._SetButtonByState(pState, pEnableSet);
        // The base colours vText alone, so the old price has to follow the state here.
        if (vPrevText && vButtonHelper != null) vPrevText.Color = vButtonHelper.GetButtonFontColor(vTemplateType, pState);
    }
}

public sealed class UIInventoryNumberBtn : BaseButton
{
    [Optional] public Text? vInvenNumber;
    [Optional] public Image? vLockImg;
}
