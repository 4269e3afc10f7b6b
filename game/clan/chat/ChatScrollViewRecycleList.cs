/*
 * Shows the chat as a scrolling list that keeps items only for the lines near the view. LayOut
 * puts the items back in the pool and measures all lines anew; a Place must follow, as it scrolls
 * and lets MoveRecycleList fill the view again. Scrolling by hand reaches MoveRecycleList too,
 * through the scroll view's Changed event. While enabled, the list hands the chat network its
 * update method and a test of whether it is on show.
 */
using System.Collections;

namespace TeeSurge.ClanChatSystem;

/// <summary>The lines of the chat. Only those near the view exist; the line that is being read stays in its place while others come.</summary>
public sealed class ChatScrollViewRecycleList : Component
{
    const string cLobby = "Lobby";
    const float cFocusTime = 0.3f;

    public ScrollView vScrollRect = null!;
    public Rect vContent = null!;
    /// <summary>The pattern; it also measures.</summary>
    public ClanChatItem vItemTemplate = null!;
    public Node vItemPool = null!, vBookmarkButton = null!, vEmpty = null!;
    public float vPaddingTop = 20, vPaddingBottom = 24, vPaddingView = 200, vBottomButtonToggleArea = 100, vAutoFocusArea = 100;

    /// <summary>A golfer's picture begins above his line.</summary>
    const float cFaceRises = 4;

    /// <summary>While a keyboard lies over the lower half of the screen, what was read last stands at the top.</summary>
    public enum ViewMode { Normal, Input }

    readonly ItemPositionSetter mPosSetter = new();
    /// <summary>
    /// Items in view by slot, the line's index in Lines. Items that are not here wait in vItemPool.
    /// </summary>
    readonly Dictionary<int, ClanChatItem> mItems = [];

    ViewMode mViewMode;
    /// <summary>
    /// Both are noted on entering input mode, to find the reading place again on leaving it.
    /// </summary>
    bool vIsNormalModeBottom;
    long vInputModeItemIdx = -1;

    static IReadOnlyList<UIChatItem> Lines => ClanChatStore.get.vUICurrentChatItemList;
    float View => Node.Rect!.Local.Height;
    float Scroll { get => vContent.Position.Y; set => vContent.Position = new(vContent.Position.X, value); }

    protected override void WhenCreated() => vScrollRect.Changed.Add(_ => MoveRecycleList());

    protected override void WhenEnabled()
    {
        if (ClanChatNetwork.instance is not { } network) return;
        network.vUpdateScrollViewDelegate = UpdateRecycleListItems;
        network.vIsShowingScrollViewDelegate = () => Scenes.Active == cLobby && Node.ActiveInTree;
    }

    protected override void WhenDisabled()
    {
        // When the game quits or the network is gone there is nothing to take the callbacks from.
        if (Loop.Quitting || !ClanChatNetwork.aExists) return;
        (ClanChatNetwork.instance.vUpdateScrollViewDelegate, ClanChatNetwork.instance.vIsShowingScrollViewDelegate) = (null, null);
    }

    /// <summary>Everything anew, with the newest line in sight.</summary>
    public void InitRecycleListItems()
    {
        LayOut();
        FocusLastItem();
    }

    void LayOut()
    {
        foreach (var item in mItems.Values) Put(item);
        mItems.Clear();
        mPosSetter.InitPosList(Lines, i => vItemTemplate.Measure(Lines[i]), View, vPaddingTop, vPaddingBottom);
        // The template was used for measuring and must not stay visible as a line.
        vItemTemplate.Node.Active = false;
        vEmpty.Active = Lines.Count == 0;
        vContent.Size = vContent.Size with { Y = mPosSetter.TotalHeight };
    }

    void Put(ClanChatItem pItem)
    {
        pItem.Node.Active = false;
        pItem.Node.SetParent(vItemPool, false);
    }

    public void SetViewMode(ViewMode pMode)
    {
        if (pMode == mViewMode) return;
        mViewMode = pMode;
        if (pMode == ViewMode.Input)
        {
            (vIsNormalModeBottom, vInputModeItemIdx) = (IsLow, mPosSetter.GetBottomItemIdx(Scroll));
            UpdateInputMode();
            return;
        }
        // Also takes away the extra height that input mode added.
        LayOut();
        // The noted line is found by its own index, as its slot may have changed. If it is gone,
        // or the view was at the bottom before, the newest line is shown.
        if (vIsNormalModeBottom || mPosSetter.GetSlot(vInputModeItemIdx) is not (>= 0 and var slot)) FocusLastItem();
        else SetPos(mPosSetter.Focus(slot, true));
    }

    /// <summary>Below the lines is room for the keyboard.</summary>
    void UpdateInputMode()
    {
        vContent.Size = vContent.Size with { Y = mPosSetter.TotalHeight + View };
        // Place and not SetPos, whose limit would keep the last lines from reaching the top.
        Place(mPosSetter.ToTop(vIsNormalModeBottom ? -1 : vInputModeItemIdx) - cFaceRises);
    }

    /// <summary>
    /// With a lowest position of 1000 and an area of 100, the view counts as low from 900 on.
    /// </summary>
    bool IsLow => Scroll >= mPosSetter.GetLowestPosition - vAutoFocusArea;

    /// <param name="pKeep">The line in the middle stays where it is.</param>
    public void UpdateRecycleListItems(bool pKeep)
    {
        if (!Node.ActiveInTree) return;
        // Taken before LayOut, which changes the positions that these values rest on.
        var (scroll, middle, isLow) = (Scroll, mPosSetter.GetCenterIdx, IsLow);
        var before = mPosSetter.GetItemPos(middle);
        LayOut();
        // Input mode keeps its own place and a low view follows the newest line. Otherwise the
        // scroll makes up for the middle line's move: from -500 to -560 adds 60.
        if (mViewMode == ViewMode.Input) UpdateInputMode();
        else if (isLow) FocusLastItem();
        else SetPos(pKeep && middle >= 0 ? scroll - (mPosSetter.GetItemPos(middle) - before) : scroll);
    }

    /// <summary>
    /// The lowest position must not be negative, as Math.Clamp throws when the upper limit is under
    /// the lower.
    /// </summary>
    void SetPos(float pScroll) => Place(Math.Clamp(pScroll, 0, mPosSetter.GetLowestPosition));

    void Place(float pScroll)
    {
        // Stops a swipe that is still rolling, which would carry the view away from the new place.
        vScrollRect.Velocity = default;
        Scroll = pScroll;
        MoveRecycleList();
    }

    public void FocusLastItem() => SetPos(mPosSetter.GetLowestPosition);
    public void OnClickBottomButton() => Run(Glide());

    IEnumerator Glide()
    {
        using var hold = GameLock.Hold("_ClanChat_Focus", this);
        var start = Scroll;
        for (var passed = 0f; passed < cFocusTime; passed += Clock.Delta)
        {
            var part = passed / cFocusTime;
            // Fast first, then slower: at half the time, three quarters of the way is done. The
            // goal is read again each frame, so lines that arrive meanwhile are included.
            SetPos(start + (mPosSetter.GetLowestPosition - start) * part * (2 - part));
            yield return Wait.FrameEnd;
        }
        // The loop ends before the part reaches 1, so the last step is made here.
        FocusLastItem();
    }

    void MoveRecycleList()
    {
        var lines = Lines;
        // The store may already have more or fewer lines than were last measured; only slots known
        // to both are used.
        var count = Math.Min(lines.Count, mPosSetter.aPlaces.Count);
        // Goes over a copy, because entries are removed on the way.
        foreach (var (slot, item) in mItems.ToArray())
        {
            if (slot < count && mPosSetter.IsLive(slot, Scroll, vPaddingView)) continue;
            Put(item);
            mItems.Remove(slot);
        }
        for (var slot = 0; slot < count; slot++)
        {
            if (mItems.ContainsKey(slot) || !mPosSetter.IsLive(slot, Scroll, vPaddingView)) continue;
            // Takes a waiting item first and clones only when the pool is empty. Moving it to the
            // content below takes it out of the pool, so the next slot can't get the same one.
            var item = vItemPool.Children is [var free, ..] ? free.Get<ClanChatItem>()! : EngineObject.Clone(vItemTemplate.Node, vItemPool).Get<ClanChatItem>()!;
            item.Node.SetParent(vContent.Node, false);
            item.Node.Active = true;
            item.Node.Rect!.Position = new(0, mPosSetter.aPlaces[slot].vPos);
            item.Init(lines[slot]);
            mItems[slot] = item;
        }
        vBookmarkButton.Active = mPosSetter.CanScroll && Scroll < mPosSetter.GetLowestPosition - vBottomButtonToggleArea;
    }
}
