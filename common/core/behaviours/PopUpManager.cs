/*
 * Keeps a stack of open popups and gives simple popups their size, place and way of closing. A
 * PopUpManagerObject puts itself on the stack when it is enabled and takes itself off when it is
 * disabled, so other code need not call AddItem or RemoveItem for it. The stack's height also
 * decides how far forward a new popup is placed. Without a manager in the scene popups still work,
 * but are neither stacked nor moved to the layer.
 */
namespace TeeSurge;

public interface IPopUpItem
{
    void ClosePopUp();
    bool TryClosePopUp();
}

/// <summary>The simple popups that are open, the last one on top.</summary>
public sealed class PopUpManager : KeptSingleton<PopUpManager>
{
    public Key vExitButtonKeyCode1 = Key.Backspace, vExitButtonKeyCode2 = Key.Escape;
    readonly List<IPopUpItem> mItemStack = [];

    public Action? aOnQuitDelegate { get; set; }
    public int aStackCount => mItemStack.Count;

    public void AddItem(IPopUpItem pItem) => mItemStack.Add(pItem);

    /// <summary>Takes out the popup itself, also from below others.</summary>
    public void RemoveItem(IPopUpItem pItem)
    {
        // Removal out of order is logged but still carried out; an item that is not in the list
        // changes nothing.
        if (PeekItem() != pItem) Logger.LogError("RemoveItem() invalid item");
        mItemStack.Remove(pItem);
    }

    public void ClearItem()
    {
        while (PeekItem() is { } top)
        {
            // The entry goes before the popup is asked to close, so the loop ends even if the
            // popup ignores the request and stays open.
            mItemStack.RemoveAt(mItemStack.Count - 1);
            top.TryClosePopUp();
        }
    }

    public IPopUpItem? PeekItem() => mItemStack.LastOrDefault();
}

/// <summary>A popup without animation: open while it is enabled, gone when it is closed.</summary>
public class PopUpManagerObject : Component, IPopUpItem
{
    public enum POPUP_SIZE_TYPE { CUSTOM, SMALL, MEDIUM, BIG }
    public enum UIPopupState { OK, CANCEL }

    const float cDepthStep = -15;

    /// <summary>Where popups open that name no parent.</summary>
    internal static Func<Node?>? aLayer { get; set; }

    public POPUP_SIZE_TYPE vPopupSizeType;
    public Vector2 vBGSmallSize = new(622, 545), vBGMediumSize = new(622, 685), vBGBigSize = new(622, 1005);
    public Vector2 vTitleBGSmallPosition = new(0, 232), vTitleBGMediumPosition = new(0, 302), vTitleBGBigPosition = new(0, 462);
    public Vector2 vTitleBGSize = new(492, 64), vCloseBtnPosition = new(281, 4);
    [Optional] public Image? vOuterBG, vTitleBG, vCloseBtn;
    public bool vActiveCloseBtn = true, vSetTransformActive = true, vIgnoreBackBtn;
    public Action<UIPopupState>? vCancelAction;

    protected override void WhenCreated() => UpdatePopupImgSize();

    /// <summary>
    /// Applies the preset size and title position; CUSTOM keeps what the layout set. Background and
    /// title are both needed, the close button may be missing.
    /// </summary>
    public void UpdatePopupImgSize()
    {
        if (vPopupSizeType == POPUP_SIZE_TYPE.CUSTOM) return;
        if (!vOuterBG || !vTitleBG)
        {
            Logger.Log("<color=red>UpdatePopupImgSize Inspector is null!!! </color>");
            return;
        }
        (vOuterBG.Node.Rect!.Size, vTitleBG.Node.Rect!.Position) = vPopupSizeType switch
        {
            POPUP_SIZE_TYPE.SMALL => (vBGSmallSize, vTitleBGSmallPosition),
            POPUP_SIZE_TYPE.MEDIUM => (vBGMediumSize, vTitleBGMediumPosition),
            _ => (vBGBigSize, vTitleBGBigPosition),
        };
        if (vCloseBtn)
        {
            vCloseBtn.Node.Rect!.Position = vCloseBtnPosition;
            vCloseBtn.Node.Active = vActiveCloseBtn;
        }
        vTitleBG.Node.Rect!.Size = vTitleBGSize;
    }

    protected override void WhenEnabled()
    {
        if (PopUpManager.main is not { } manager) return;
        // Must come before AddItem, because the depth is taken from the number of popups already
        // open.
        if (vSetTransformActive) SetTransform(Node, null);
        manager.AddItem(this);
    }

    protected override void WhenDisabled()
    {
        if (PopUpManager.main is { } manager) manager.RemoveItem(this);
    }

    public void SetTransform(Node pGoPopupUI, Node? pParentUI)
    {
        // A given parent wins over the shared layer; with neither, the popup stays where it is.
        var parent = pParentUI ? pParentUI : aLayer?.Invoke();
        if (parent && parent != pGoPopupUI.Parent) pGoPopupUI.SetParent(parent, false);
        pGoPopupUI.LocalScale = Vector3.One;
        // The first popup lies at 0, the second at -15, the third at -30.
        pGoPopupUI.LocalPosition = new(0, 0, cDepthStep * (PopUpManager.main is { } manager ? manager.aStackCount : 0));
    }

    /// <summary>
    /// Only deactivates the node: vCancelAction is not called and the node is not destroyed, unlike
    /// in OnClickDestroy.
    /// </summary>
    public virtual void ClosePopUp() => Node.Active = false;

    /// <summary>
    /// Answers true even when vIgnoreBackBtn keeps the popup open.
    /// </summary>
    public virtual bool TryClosePopUp()
    {
        if (!vIgnoreBackBtn) OnClickDestroy();
        return true;
    }

    public virtual void OnClickDestroy()
    {
        // The action is cleared before it is called, so a callback that closes the popup again
        // can't trigger it twice.
        var cancel = vCancelAction;
        vCancelAction = null;
        cancel?.Invoke(UIPopupState.CANCEL);
        Destroy(Node);
    }
}
