/*
 * Shows a long vertical list by re-using a limited set of item objects. InitRecycleListItems sizes
 * the content for the whole list, creates the items through AddItem and sets the row counters; it
 * adds to the items already there, so ClearRecycleList must come first when a list is filled
 * again. After that UpdateRecycleList turns the distance scrolled into whole rows and calls
 * NextRow or PreviousRow, which either shift the two spare-row counters or let RecycleRow move a
 * row to the other end. FocusListItem and ForceFocusItem place the content through MoveTo, which
 * runs the same update.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>
/// A vertical list of any length with a few item objects: rows that leave the view on one side come back on the
/// other with new data. The screen owns the data; the list owns the items, their places and their indices.
/// </summary>
public partial class ScrollViewRecycleList : Component
{
    public sealed class Padding
    {
        public int left, right, top, bottom;
    }

    const int cSpareRows = 4;

    public ScrollView vScrollRect = null!;
    public Rect vViewPort = null!, vContent = null!;
    public Padding vPadding = new();
    public Vector2 vCellSize, vCellScale = Vector2.One;
    public int vCellCountX = 4;
    public Node vRecycleListItemPrefab = null!;
    public Align vAlignment = Align.UpperCenter;
    public int vDefaultSiblingIndex;
    public bool vReverseDepth;

    public Func<Rect, ScrollViewRecycleListItem>? aOnCreateListItemDelegate;
    public Action<ScrollViewRecycleListItem>? aOnDestroyListItemDelegate;

    /// <summary>Fills an item for its index, or hides it when there is no such data.</summary>
    public Action<ScrollViewRecycleListItem>? aOnItemLoadedDelegate;
    public Action? aOnScrollRectValueChanged;

    /// <summary>
    /// Kept in index order: RecycleRow takes items from one end and puts them in at the other, so
    /// the first and last entries are the outermost rows.
    /// </summary>
    readonly List<ScrollViewRecycleListItem> mRecycleListItems = [];
    /// <summary>
    /// mLastRowIndex is the data row shown by the last created row; the first created row shows
    /// mLastRowIndex - mCreatedRowCount + 1.
    /// </summary>
    int mTotalRowCount, mVisibleRowCount, mCreatedRowCount, mLastRowIndex, mRecycleRowsHalfCount, mRowCountRecycleBefore, mRowCountRecycleAfter;
    /// <summary>
    /// -1 means that no starting position is known yet; the next UpdateRecycleList then only
    /// records where the content is.
    /// </summary>
    float mLastContentPositionY = -1;
    bool mIsInit, mUpdateRecycle = true;
    Vector3 mContentInitPos;
    Vector2 mCellSize;

    /// <summary>Rows are laid from the bottom upwards.</summary>
    bool IsReversed => vAlignment == Align.LowerCenter;

    void CheckInitialize()
    {
        // Must run once only: a later run would take a scrolled position for the starting one and
        // subscribe to the scroll view twice.
        if (mIsInit) return;
        mIsInit = true;
        mContentInitPos = vContent.Node.LocalPosition;
        vScrollRect.Changed.Add(UpdateRecycleList);
    }

    public void ClearRecycleList()
    {
        CheckInitialize();
        mLastContentPositionY = -1;
        foreach (var item in mRecycleListItems)
        {
            // With a delegate set, disposing of the item is the delegate's job; the list merely
            // forgets it.
            if (aOnDestroyListItemDelegate is { } destroy) destroy(item);
            else Destroy(item.Node);
        }
        // The items go before the scroll position is reset, so an update raised by that move finds
        // no rows to recycle.
        mRecycleListItems.Clear();
        vScrollRect.Inertia = false;
        vScrollRect.Normalized = vScrollRect.Normalized with { Y = 1 };
        vScrollRect.Inertia = true;
    }

    public void InitRecycleListItems(int pTotalItemCount, float addsizeDeltaY = 0, int addVisibleRowCount = 0)
    {
        CheckInitialize();
        var cols = vCellCountX = Math.Max(1, vCellCountX);
        mCellSize = vCellSize * vCellScale;
        // Rounds up so that a part-filled row counts: 10 items in 4 columns make 3 rows.
        mTotalRowCount = (pTotalItemCount + cols - 1) / cols;
        vContent.Size = new(cols * mCellSize.X + vPadding.left + vPadding.right,
            mTotalRowCount * mCellSize.Y + vPadding.top + vPadding.bottom + addsizeDeltaY);
        mVisibleRowCount = (int)MathF.Ceiling(vViewPort.Whole.Y / mCellSize.Y);
        // Spare rows are added only if the items can fill the view. With 4 columns, 5 visible rows
        // and 100 items this gives 4 * (5 + 4) = 36 items; with 10 items it gives 10, and nothing
        // is ever recycled.
        var count = cols * mVisibleRowCount > pTotalItemCount ? pTotalItemCount
            : cols * (mVisibleRowCount + (addVisibleRowCount >= 1 ? addVisibleRowCount : cSpareRows));
        for (var i = 0; i < count; i++) AddItem(i, pTotalItemCount);

        mCreatedRowCount = (count + cols - 1) / cols;
        mLastRowIndex = mCreatedRowCount - 1;
        var spare = mCreatedRowCount - mVisibleRowCount;
        mRecycleRowsHalfCount = spare / 2;
        (mRowCountRecycleBefore, mRowCountRecycleAfter) = IsReversed ? (spare, 0) : (0, spare);
        vContent.Node.LocalPosition = mContentInitPos;
        UpdateRecycleList(default);
    }

    /// <summary>For trying a list out while its screen is built.</summary>
    public void TestCreate()
    {
        ClearRecycleList();
        InitRecycleListItems(20);
    }

    void AddItem(int pIndex, int pTotalItemCount)
    {
        ScrollViewRecycleListItem item;
        // An item from the delegate is not scaled here, whereas one made from the prefab gets
        // vCellScale.
        if (aOnCreateListItemDelegate is { } create) item = create(vContent);
        else
        {
            item = ObjectUtil.AddChild(vContent.Node, vRecycleListItemPrefab)!.Get<ScrollViewRecycleListItem>()!;
            item.Node.LocalScale = new(vCellScale, 1);
        }
        var rect = item.Node.Rect!;
        int column = pIndex % vCellCountX, row = pIndex / vCellCountX;
        // Places are cell centres. With cells of 100 by 50, 4 columns and no padding, index 6 is
        // column 2, row 1: x is 250 and y is -75 from the top, or 75 from the bottom in a reversed
        // list.
        var x = mCellSize.X * column + vPadding.left + mCellSize.X / 2;
        if (IsReversed)
        {
            item.Node.Name = pIndex.ToString();
            rect.AnchorMin = rect.AnchorMax = Vector2.Zero;
            rect.Pivot = new(0.5f);
            rect.Position = new(x, mCellSize.Y * row + vPadding.bottom + mCellSize.Y / 2);
        }
        else
        {
            rect.AnchorMin = rect.AnchorMax = Vector2.UnitY;
            rect.Position = new(x, -(mCellSize.Y * row + vPadding.top + mCellSize.Y / 2));
            if (vReverseDepth) item.Node.Place = 0;
        }
        item.aRecycleListIndex = pIndex;
        mRecycleListItems.Add(item);
        // Whole rows are created, so with 22 items and 36 created the last 14 have no data and
        // stay hidden.
        if (pIndex >= pTotalItemCount) item.Node.Active = false;
        else if (aOnItemLoadedDelegate is { } loaded)
        {
            item.Node.Active = true;
            loaded(item);
        }
    }

    /// <summary>Runs after every move of the content.</summary>
    public void UpdateRecycleList(Vector2 pPos)
    {
        // While updates are off the last position stays as it was, so the first update afterwards
        // catches up on the whole distance.
        if (!mUpdateRecycle) return;
        aOnScrollRectValueChanged?.Invoke();
        var y = vContent.Position.Y;
        if (mLastContentPositionY == -1)
        {
            mLastContentPositionY = y;
            return;
        }
        // Only whole rows count. A smaller move leaves the last position alone, so slow scrolling
        // adds up until a row is reached.
        var steps = (int)(MathF.Abs(y - mLastContentPositionY) / mCellSize.Y);
        if (steps == 0 || mRecycleListItems.Count == 0) return;
        var next = IsReversed ? y <= mLastContentPositionY : y >= mLastContentPositionY;
        // A long jump is replayed row by row, so the loaded delegate also runs for rows that are
        // merely passed.
        for (var i = 0; i < steps; i++)
        {
            if (next) NextRow();
            else PreviousRow();
        }
        // Advances by the rows handled, not to y, to keep the remainder: with rows of 100, a move
        // from 0 to 250 handles 2 rows and leaves 200 here.
        mLastContentPositionY += steps * (y >= mLastContentPositionY ? mCellSize.Y : -mCellSize.Y);
    }

    // "Before" and "after" count created rows above and below the view; in a reversed list later rows lie above.
    ref int Passed => ref IsReversed ? ref mRowCountRecycleAfter : ref mRowCountRecycleBefore;
    /// <summary>
    /// Returned by reference so that NextRow and PreviousRow change the field itself. They raise
    /// one counter as they lower the other, so the sum stays at the number of spare rows.
    /// </summary>
    ref int Coming => ref IsReversed ? ref mRowCountRecycleBefore : ref mRowCountRecycleAfter;

    void NextRow()
    {
        // Half of the spare rows collect behind the view before any is moved. With 4 spare rows
        // the first two steps only count and the third recycles; once the last data row is in
        // place, steps only count again.
        if (Passed >= mRecycleRowsHalfCount && mLastRowIndex < mTotalRowCount - 1)
        {
            mLastRowIndex++;
            RecycleRow(true);
            return;
        }
        Passed++;
        Coming--;
    }

    void PreviousRow()
    {
        // The mirror of NextRow: it only counts until enough rows lie ahead again, or when the
        // created rows are back at the start of the data. mLastRowIndex must not fall below
        // mCreatedRowCount - 1, or items would get negative indices.
        if (Coming < mRecycleRowsHalfCount || mLastRowIndex <= mCreatedRowCount - 1)
        {
            Passed--;
            Coming++;
            return;
        }
        RecycleRow(false);
        mLastRowIndex--;
    }

    /// <summary>Moves the first row behind the last one, or the last before the first.</summary>
    void RecycleRow(bool pNextRow)
    {
        var count = mRecycleListItems.Count;
        // Read before the loop, which changes what stands at both ends. Only Y is set for the
        // moved items, since a row moves as a whole and its items keep their columns.
        var reference = mRecycleListItems[pNextRow ? count - 1 : 0].aAnchoredPosition.Y;
        var y = reference + (pNextRow == IsReversed ? mCellSize.Y : -mCellSize.Y);
        for (var i = 0; i < vCellCountX; i++)
        {
            var from = pNextRow ? 0 : count - 1;
            var item = mRecycleListItems[from];
            mRecycleListItems.RemoveAt(from);
            mRecycleListItems.Insert(pNextRow ? count - 1 : 0, item);
            item.aAnchoredPosition = item.aAnchoredPosition with { Y = y };
            // A moved item skips the whole created range: with 36 items, 0 to 3 become 36 to 39,
            // and going back they return to 0 to 3.
            item.aRecycleListIndex += pNextRow ? count : -count;
            item.Node.Place = DrawingPlace(pNextRow);
            // Active isn't touched here, so a delegate that hid an item for lack of data must show
            // it again when the item gets an index that has some.
            aOnItemLoadedDelegate?.Invoke(item);
        }
        Canvas.RebuildNow();
    }

    int DrawingPlace(bool pNextRow)
    {
        if (IsReversed) return pNextRow ? vDefaultSiblingIndex : int.MaxValue;
        if (pNextRow) return vReverseDepth ? 0 : int.MaxValue;
        return vReverseDepth ? int.MaxValue : vDefaultSiblingIndex;
    }

    /// <summary>Scrolls so that an index is in view.</summary>
    public void FocusListItem(int pIndex, Action? pCallback = null, bool waitForPopupAni = false)
    {
        // If the list isn't active in the tree nothing happens and the callback isn't called;
        // ForceFocusItem has no such condition and finishes within the call.
        if (Node.ActiveInTree) Run(Focus(pIndex, pCallback, waitForPopupAni));
    }

    IEnumerator Focus(int pIndex, Action? pCallback, bool pWaitForPopupAni)
    {
        if (pWaitForPopupAni) yield return null;
        MoveTo(pIndex);
        if (pWaitForPopupAni) yield return Wait.Seconds(0.5f);
        vScrollRect.Inertia = true;
        pCallback?.Invoke();
    }

    public void ForceFocusItem(int pIndex, Action? pCallback = null)
    {
        MoveTo(pIndex);
        vScrollRect.Inertia = true;
        pCallback?.Invoke();
    }

    void MoveTo(int pIndex)
    {
        vScrollRect.Inertia = false;
        // Rows up to this one can't be centred without leaving the top, so they keep the starting
        // position. Five visible rows give 2; six give 2.5, which rounds to the even 2.
        var centre = (int)MathF.Round((mVisibleRowCount - 1) * 0.5f);
        var row = pIndex / vCellCountX;
        var room = vScrollRect.Node.Rect!.Whole.Y;
        var y = mContentInitPos.Y;
        // With rows of 100, a view of 500 and no padding, row 10 gives 1000 + 50 - 250 = 800,
        // which puts its middle in the middle of the view. Rows near the end use the lowest
        // position instead.
        if (row > centre && mTotalRowCount >= mVisibleRowCount)
            y += row < mTotalRowCount - centre
                ? mCellSize.Y * row + mCellSize.Y / 2 + vPadding.top / 2f - room / 2
                : vContent.Size.Y - room;
        vContent.Node.LocalPosition = new(0, y, 0);
        UpdateRecycleList(default);
    }

    public void IterateItems(Action<ScrollViewRecycleListItem>? pAction)
    {
        if (pAction == null) return;
        foreach (var item in mRecycleListItems) pAction(item);
    }

    public ScrollViewRecycleListItem? FindRecycleListItem(int pRecycleListIndex)
    {
        foreach (var item in mRecycleListItems)
            if (item.aRecycleListIndex == pRecycleListIndex) return item;
        return null;
    }

    public ScrollViewRecycleListItem? GetLastItem() => mRecycleListItems.LastOrDefault();
    public int GetRecycleListItemCount() => mRecycleListItems.Count;
    /// <summary>
    /// Only moves the content; unlike MoveTo it leaves the items to the next UpdateRecycleList.
    /// </summary>
    public void ResetScroll() => vContent.Node.LocalPosition = new(0, mContentInitPos.Y, 0);
    public void SetAcitveUpdateRecycle(bool pActive) => mUpdateRecycle = pActive;
}
