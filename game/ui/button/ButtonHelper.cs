/*
 * Answers which colours and sprites a button template has in a given state. The getters go through
 * GetColorHelperItem, which searches the list that a concrete class hands over as Items. A
 * template without an entry is logged as an error and gives white or a null sprite, so callers
 * need no check for colours but do need one for sprites. The two sealed helpers differ in their
 * template enum and entry type.
 */
namespace TeeSurge;

/// <summary>How one template of buttons looks in its states.</summary>
public abstract class ButtonColors<T> where T : struct, Enum
{
    public string vName = "";
    public T vTemplateName;
    /// <summary>
    /// Font colours start as white, but shadow and outline colours start as the type's default
    /// value, so a template with such effects has to set them.
    /// </summary>
    public Color vNormalFontColor = Color.White, vDisableFontColor = Color.White, vNormalShadowColors, vDisableShadowColors, vNormalOutlineColors, vDisableOutlineColors;
    [Optional] public Sprite? vNormalImg, vOverImg, vDisableImg;
}

/// <summary>The looks of all templates, shared by all buttons.</summary>
public abstract class ButtonHelper<T> where T : struct, Enum
{
    /// <summary>
    /// Indexed by the number of BUTTON_ICON_TYPE: the coin's picture has to come first and the
    /// gem's second.
    /// </summary>
    public Sprite[] vIconLists = [];

    /// <summary>
    /// The interface is covariant, so a subclass can return its list of derived entries as it is,
    /// without copying it.
    /// </summary>
    protected abstract IReadOnlyList<ButtonColors<T>>? Items { get; }

    public ButtonColors<T>? GetColorHelperItem(T pType)
    {
        // The first of several entries for one template wins. No match gives null without a log
        // here; the callers log it. The comparer is needed because == isn't defined for a generic
        // T.
        if (Items is { } items) return items.FirstOrDefault(i => EqualityComparer<T>.Default.Equals(i.vTemplateName, pType));
        Logger.LogError("vHelperLists is null!");
        return null;
    }

    /// <summary>
    /// The selector runs on a found entry, so it needs no null check of its own. A null list logs
    /// twice, once in the search and once here.
    /// </summary>
    Color GetColor(T pType, Func<ButtonColors<T>, Color> pColor)
    {
        if (GetColorHelperItem(pType) is { } item) return pColor(item);
        Logger.LogError("ButtonHelper.ColorHelperItem is NULL!");
        return Color.White;
    }

    /// <summary>
    /// Colours know two looks: OVER takes the normal one, here and in the shadow and outline
    /// getters. Sprites have a third for OVER.
    /// </summary>
    public Color GetButtonFontColor(T pType, BUTTON_STATE pState) => GetColor(pType, i => pState == BUTTON_STATE.DISABLE ? i.vDisableFontColor : i.vNormalFontColor);
    public Color GetShadowColor(T pType, BUTTON_STATE pState) => GetColor(pType, i => pState == BUTTON_STATE.DISABLE ? i.vDisableShadowColors : i.vNormalShadowColors);
    public Color GetOutLineColor(T pType, BUTTON_STATE pState) => GetColor(pType, i => pState == BUTTON_STATE.DISABLE ? i.vDisableOutlineColors : i.vNormalOutlineColors);

    public Sprite? GetButtonSprite(T pType, BUTTON_STATE pState)
    {
        if (GetColorHelperItem(pType) is { } item)
            return pState switch { BUTTON_STATE.NORMAL => item.vNormalImg, BUTTON_STATE.OVER => item.vOverImg, _ => item.vDisableImg };
        Logger.LogError("ButtonHelper.ColorHelperItem is NULL!: pType = " + pType);
        return null;
    }

    /// <summary>
    /// NONE has the number 2, so it gives null while the list holds just the two currencies; a
    /// third picture would be returned for it. TemplateButton.ShowIcon avoids asking for NONE.
    /// </summary>
    public Sprite? GetButtonIconSprite(BUTTON_ICON_TYPE pType) => (int)pType < vIconLists.Length ? vIconLists[(int)pType] : null;
}

public enum BUTTON_TEMPLATE_TYPE
{
    POPUP_BTN_BLUE, COMMON_BTN_ORANGE, COMMON_BTN_BLUE, CLUB_BTN_BAGS, LIST_BTN_BLUE, LIST_BTN_RED, CLUB_BTN_SELECTED, CLUB_BTN_BAGS_SELECT,
    POPUP_BTN_ORANGE, POPUP_BTN_STITCH, COMMON_BTN_RED, POPUP_BTN_RED, RANKING_TAB_NORMAL, RANKING_TAB_SELECTED, POPUP_BTN_ORANGE_RAD,
    TOURSELECT_TAB_NORMAL, TOURSELECT_TAB_SELECT, BTN_BLUE_TEXT_RED, COMMON_BTN_ORANGE_RAD, SPEICAL_SHOT_BE_TAB_BTN, SPECIAL_SHOT_BE_TAB_SELECT_BTN,
    COMMON_BTN_ARROW, PASS_BTN_ORANGE, PASS_BTN_PURPLE,
}

public enum NEW_BUTTON_TEMPLATE_TYPE
{
    N_Popup_Btn_Blue, N_popup_Btn_Red, N_popup_Btn_arrow, N_Popup_Btn_Orange, N_Popup_Btn_Green, N_Popup_Btn_Blue_small, N_Common_Btn_Blue_small,
    N_Popup_Club_Btn_Blue, N_Pass_Btn_Purple, N_Common_Btn_Green, N_tab_btn_champ_select, N_Common_notice, N_tab_btn_02_normal, N_tab_btn_02_select,
    N_Common_Btn_Blue, N_Common_Btn_Orange, N_List_Btn_base, N_Common_btn_Percentage, N_Shop_Btn_Orange, N_ClubUpgrade_Btn_Orange, N_Popup_Btn_Green2,
    N_Popup_Btn_Purple, N_tab_btn_longdriver_select, N_tab_btn_longdriver_normal, N_tab_btn_champ_normal, N_tooltip_Btn_Orange, N_DoublePass_Btn, N_AD_Btn,
}

// Layout files name these, and they know no generic classes.
public sealed class ColorHelperItem : ButtonColors<BUTTON_TEMPLATE_TYPE>;
public sealed class New_ColorHelperItem : ButtonColors<NEW_BUTTON_TEMPLATE_TYPE>;

public sealed class ButtonHelperScriptableObj : ButtonHelper<BUTTON_TEMPLATE_TYPE>
{
    public List<ColorHelperItem> vHelperLists = [];
    protected override IReadOnlyList<ButtonColors<BUTTON_TEMPLATE_TYPE>>? Items => vHelperLists;
}

public sealed class New_ButtonHelperScriptableObj : ButtonHelper<NEW_BUTTON_TEMPLATE_TYPE>
{
    public List<New_ColorHelperItem> vHelperLists = [];
    protected override IReadOnlyList<ButtonColors<NEW_BUTTON_TEMPLATE_TYPE>>? Items => vHelperLists;
}
