/*
 * A drop-down field for one choice out of a list, with the rows it opens. Init must come first, as
 * it sets the entries and picks the first one; then a tap on the arrow fills and shows the list,
 * and a tap on a row stores its index, closes the list and calls back. Inside a
 * CommunitySearchPopup the closing goes through SetInputMask, which shuts all of its lists;
 * without a popup the field closes itself.
 */
namespace TeeSurge;

/// <summary>A field with the chosen entry, which opens its list below itself.</summary>
public sealed class CommunityDropDown : Component
{
    public sealed record DropDownInfo(string vText, int vValue, string vIcon);

    public Text vSelectedText = null!;
    public Image vIcon = null!, vArrow = null!;
    public Node vSign = null!, vList = null!;
    public ListState vRows = null!;
    public Rect vListRect = null!;
    public float vItemSizeY = 106, vPadding = 36, vMostHeight = 640;

    CommunitySearchPopup? mPopup;
    List<DropDownInfo> mInfoList = [];
    Action<int>? mClickCallback;
    /// <summary>
    /// -1 only while there are no entries, otherwise a place in mInfoList.
    /// </summary>
    int mSelectedIndex = -1;

    /// <param name="pPopup">Has a mask that closes an open list; without one the field itself does.</param>
    public void Init(CommunitySearchPopup? pPopup, List<DropDownInfo> pEntries, Action<int>? pChosen)
    {
        (mPopup, mInfoList, mClickCallback, mSelectedIndex) = (pPopup, pEntries, pChosen, pEntries.Count > 0 ? 0 : -1);
        // Three entries need 3 * 106 + 36 = 354; six would need 672 and are cut to 640.
        vListRect.Size = vListRect.Size with { Y = Math.Min(vMostHeight, pEntries.Count * vItemSizeY + vPadding) };
        Close();
        Show();
    }

    public int GetSelectedValue() => mSelectedIndex >= 0 ? mInfoList[mSelectedIndex].vValue : 0;

    /// <summary>The first entry if there is none of that value.</summary>
    public void SetSelectedValue(int pValue)
    {
        // Max turns the -1 of a value not found into 0. The callback isn't called, so the caller
        // has to refresh whatever depends on the choice.
        if (mInfoList.Count > 0) mSelectedIndex = Math.Max(0, mInfoList.FindIndex(entry => entry.vValue == pValue));
        Show();
    }

    void Show()
    {
        vSelectedText.Value = mSelectedIndex >= 0 ? mInfoList[mSelectedIndex].vText : "";
        if (mSelectedIndex >= 0) vIcon.Sprite = Assets.Load<Sprite>(mInfoList[mSelectedIndex].vIcon);
    }

    public void Close()
    {
        vList.Active = false;
        vArrow.Sprite = Assets.Load<Sprite>("round_sky");
        vSign.LocalScale = new(1, 1, 1);
    }

    public void OnClickArrow()
    {
        if (GameLock.GetInstance().aIsLock) return;
        if (vList.Active)
        {
            End();
            return;
        }
        // Closes the other lists and lifts this field above the mask.
        if (mPopup is { } popup) popup.SetInputMask(this);
        vList.Active = true;
        vArrow.Sprite = Assets.Load<Sprite>("round_sun");
        vSign.LocalScale = new(1, -1, 1);
        // Records compare by content, so entries alike in text, value and icon would be marked
        // together and lead to the first of them.
        vRows.Fill(mInfoList, (row, entry) => row.Get<CommunityDropDownItem>()!.Init(entry, entry == mInfoList[mSelectedIndex], () => OnClickItem(mInfoList.IndexOf(entry))));
    }

    void OnClickItem(int pIndex)
    {
        // Stored before the callback, which may read GetSelectedValue, as the one of the course
        // field does; it is given the index, not the value.
        mSelectedIndex = pIndex;
        Show();
        End();
        mClickCallback?.Invoke(pIndex);
    }

    void End()
    {
        if (mPopup is { } popup) popup.SetInputMask(null);
        else Close();
    }
}

/// <summary>An entry of an opened list.</summary>
public sealed class CommunityDropDownItem : Component
{
    public Image vIcon = null!;
    public Text vText = null!;
    public Node vBG = null!, vCheck = null!;

    Action? mClickCallback;

    public void Init(CommunityDropDown.DropDownInfo pEntry, bool pIsChosen, Action pClick)
    {
        (vText.Value, vIcon.Sprite, mClickCallback) = (pEntry.vText, Assets.Load<Sprite>(pEntry.vIcon), pClick);
        vBG.Active = vCheck.Active = pIsChosen;
    }

    public void OnClickItem() => mClickCallback?.Invoke();
}
