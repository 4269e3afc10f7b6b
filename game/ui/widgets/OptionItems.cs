/*
 * Fills the rows of a selection popup and hands a click back through an action. The base keeps the
 * row's value, whether it is the present one, and the action; Init stores these before it colours
 * the row, and OnClickItem later passes the value on. The subclasses run the base Init first and
 * then add their text and picture.
 */
namespace TeeSurge;

/// <summary>A row of a selection popup. The present value is marked also while another row is selected.</summary>
public class OptionItemBase : Component
{
    public Image vBG = null!;
    public Text vText = null!;
    public ByteColor vBGColor = new(255, 255, 255, 255), vBGColorSelect = new(0, 127, 245, 255),
        vNormalFontColor = new(59, 73, 85, 255), vSelectFontColor = new(228, 228, 229, 255), vSelectedFontColor = new(1, 114, 226, 255);
    protected int mValue;
    protected bool mIsSelect;
    Action<int>? mAction;

    public void Init(int pValue, bool pCurrent, Action<int>? pAction)
    {
        (mValue, mIsSelect, mAction) = (pValue, pCurrent, pAction);
        SetSelect(pCurrent);
    }

    /// <summary>A row that is chosen by what it does.</summary>
    public void InitLanguage(string pText, bool pSelected, Action pChosen)
    {
        (mIsSelect, mAction) = (pSelected, _ => pChosen());
        SetText(pText);
        SetSelect(pSelected);
    }

    public void SetSelect(bool pSelected)
    {
        // Being selected wins over being the present value, and mIsSelect must be set before this
        // runs. A present row that loses the selection keeps a font colour of its own, but gets
        // the plain background.
        vText.Color = pSelected ? vSelectFontColor : mIsSelect ? vSelectedFontColor : vNormalFontColor;
        vBG.Color = pSelected ? vBGColorSelect : vBGColor;
    }

    public void SetText(string pText) => vText.Value = pText;
    public void OnClickItem() => mAction?.Invoke(mValue);
}

public sealed class OptionItemMinLeague : OptionItemBase
{
    public Image vIcon = null!;
    public SpriteAtlas vAtlas = new("Common");

    public void Init(int pValue, bool pCurrent, string pText, string pSpriteName, Action<int>? pAction)
    {
        Init(pValue, pCurrent, pAction);
        SetText(pText);
        // An empty name hides the icon and leaves its sprite as it was.
        vIcon.Node.Active = pSpriteName != "";
        if (pSpriteName != "") vIcon.Sprite = vAtlas.GetSprite(pSpriteName);
    }
}

public sealed class OptionItemNation : OptionItemBase
{
    public NationFlag vFlag = null!;

    public new void Init(int pNation, bool pCurrent, Action<int>? pAction)
    {
        base.Init(pNation, pCurrent, pAction);
        var nations = NationSpecTable.get;
        SetText(Words.Of(nations.GetNationKey(pNation)));
        vFlag.SetFlag(nations.GetIconName(pNation) ?? "");
    }
}
