/*
 * Shows one choice in the emblem editor, either a shape or a colour, and reports a click with its
 * row and value. Init has to come first, because SetPieceInfo reads the editor's current emblem
 * through mMgr. Colour pieces copy the shapes in that emblem, so SetPieceInfo must run again after
 * another shape is chosen.
 */
namespace TeeSurge;

/// <summary>One choice of the emblem editor. Colours are shown on the shape that is chosen.</summary>
public sealed class ClanEmblemPiece : Component
{
    /// <summary>
    /// Cast from the row number given to Init, so the order here must match the caller's rows: 0 is
    /// Icon, 3 is BGColor.
    /// </summary>
    enum Row { Icon, IconColor, BG, BGColor }

    public EmblemColorScriptableObj vEmblemData = null!;
    public BaseButton vButton = null!;
    public Image vEmblemIcon = null!, vEmblemIconFrame = null!, vColor = null!, vColorFix = null!;
    public Node vSelect = null!;

    ClanCreateEmblem mMgr = null!;
    int mOrder, mValue;

    public void Init(ClanCreateEmblem pMgr, int pRow, int pValue, Action<int, int> pAction)
    {
        (mMgr, mOrder, mValue) = (pMgr, pRow, pValue);
        // A piece can be set up again; without this, one click would run the old action as well.
        vButton.onClickEvent.Clear();
        vButton.onClickEvent.Add(() => pAction(mOrder, mValue));
        SetPieceInfo();
    }

    public void SetPieceInfo()
    {
        var result = mMgr.vEmblemResult;
        switch ((Row)mOrder)
        {
            case Row.Icon: ShowShape(vEmblemData.GetEmblemIconSprite(mValue), vEmblemData.GetEmblemIconFixSprite(mValue)); break;
            case Row.IconColor: ShowColor(result.vIcon, result.vIconFix, vEmblemData.GetEmblemIconColor(mValue)); break;
            case Row.BG: ShowShape(vEmblemData.GetEmblemBGSprite(mValue), vEmblemData.GetEmblemBGFixSprite(mValue)); break;
            case Row.BGColor: ShowColor(result.vBG, result.vBGFix, vEmblemData.GetEmblemBGColor(mValue)); break;
            // An unknown row is only logged; the piece keeps its last picture.
            default: Logger.LogError("?"); break;
        }
    }

    public void SetSelect(int pValue) => vSelect.Show(pValue == mValue);

    /// <summary>The button's own listener chooses.</summary>
    public void OnClickSelect() { }

    void ShowShape(Sprite? pBody, Sprite? pLine)
    {
        ShowParts(true);
        ClanEmblemIcon.Draw(vEmblemIcon, pBody);
        ClanEmblemIcon.Draw(vEmblemIconFrame, pLine);
    }

    /// <summary>
    /// Only the body takes the colour; the line is drawn over the same shape untinted by this
    /// method.
    /// </summary>
    void ShowColor(Image pBody, Image pLine, Color pColor)
    {
        ShowParts(false);
        vColor.Color = pColor;
        ClanEmblemIcon.Draw(vColor, pBody.Sprite);
        ClanEmblemIcon.Draw(vColorFix, pLine.Sprite);
    }

    void ShowParts(bool pShape)
    {
        vEmblemIcon.Show(pShape);
        vEmblemIconFrame.Show(pShape);
        vColor.Show(!pShape);
        vColorFix.Show(!pShape);
    }
}
