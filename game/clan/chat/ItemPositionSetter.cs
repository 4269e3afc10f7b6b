namespace TeeSurge.ClanChatSystem;

/// <summary>
/// Where the lines of the chat lie, the newest at the foot. Depths count from the top of the content downward;
/// a scroll position is how much of it lies above the view.
/// </summary>
public sealed class ItemPositionSetter
{
    /// <summary>The place of one line.</summary>
    /// <param name="vPos">Its upper edge, as a negative depth.</param>
    public readonly record struct PosLen(long vIdx, float vPos, float vLen, bool vIsBookmark);

    const float cFocusBottomPadding = 80;

    List<PosLen> mPosList = [];
    float mView;

    public IReadOnlyList<PosLen> aPlaces => mPosList;
    public float TotalHeight { get; private set; }
    public float GetLowestPosition => TotalHeight - mView;
    public bool CanScroll => TotalHeight > mView;

    /// <summary>Fewer lines than fill the view lie at its foot.</summary>
    public void InitPosList(IReadOnlyList<UIChatItem> pLines, Func<int, float> pHeight, float pView, float pTop, float pBottom)
    {
        mView = pView;
        var heights = Enumerable.Range(0, pLines.Count).Select(pHeight).ToArray();
        TotalHeight = Math.Max(pView, heights.Sum() + pTop + pBottom);
        mPosList = [];
        var depth = -TotalHeight + pBottom;
        for (var i = pLines.Count - 1; i >= 0; i--)
        {
            depth += heights[i];
            mPosList.Add(new(pLines[i].vIdx, depth, heights[i], pLines[i].vType == UIChatType.Bookmark));
        }
        mPosList.Reverse();
    }

    /// <summary>Whether a line is near enough to the view to exist.</summary>
    public bool IsLive(int pSlot, float pScroll, float pMargin) =>
        IntersectLine(mPosList[pSlot].vPos - mPosList[pSlot].vLen, mPosList[pSlot].vPos, -pScroll - mView - pMargin, -pScroll + pMargin);

    /// <summary>Touching counts; an empty or reversed line meets nothing.</summary>
    public static bool IntersectLine(float pStartA, float pEndA, float pStartB, float pEndB) => pStartA < pEndA && pStartB < pEndB && pStartA <= pEndB && pStartB <= pEndA;

    /// <summary>The scroll position that shows a line in the middle, or a little above the foot.</summary>
    public float Focus(int pSlot, bool pToBottom)
    {
        var (p, h) = (mPosList[pSlot].vPos, mPosList[pSlot].vLen);
        return Math.Clamp(pToBottom ? h - p - mView + cFocusBottomPadding : h / 2 - p - mView / 2, 0, GetLowestPosition);
    }

    /// <summary>The last line that is wholly seen; neither the newest nor the marker.</summary>
    public long GetBottomItemIdx(float pScroll)
    {
        var below = mPosList.FindIndex(place => place.vPos - place.vLen < -pScroll - mView);
        var slot = (below < 0 ? mPosList.Count : below) - 1;
        if (slot == mPosList.Count - 1) slot--;
        if (slot >= 0 && mPosList[slot].vIsBookmark) slot--;
        return slot < 0 ? -1 : mPosList[slot].vIdx;
    }

    /// <summary>The scroll position with a line at the top of the view; with the newest if that one is gone.</summary>
    public float ToTop(long pIdx) => mPosList.Count == 0 ? 0 : -mPosList[GetSlot(pIdx) is >= 0 and var slot ? slot : ^1].vPos;

    public int GetSlot(long pIdx) => mPosList.FindIndex(place => place.vIdx == pIdx && !place.vIsBookmark);
    public long GetCenterIdx => mPosList.Count == 0 ? -1 : mPosList[mPosList.Count / 2].vIdx;
    public float GetItemPos(long pIdx) => pIdx < 0 ? 0 : mPosList.Find(place => place.vIdx == pIdx).vPos;
}
