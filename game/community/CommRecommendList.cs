namespace TeeSurge;

/// <summary>The scroll view of a list of plays, which tells when a finger lets go.</summary>
public sealed class CommunityScrollRect : ScrollView
{
    public bool aIsDragged { get; private set; }

    public override void DragBegin(PointerEvent e)
    {
        aIsDragged = true;
        base.DragBegin(e);
    }

    public override void DragEnd(PointerEvent e)
    {
        aIsDragged = false;
        base.DragEnd(e);
    }

    protected override void WhenDisabled()
    {
        aIsDragged = false;
        base.WhenDisabled();
    }
}

/// <summary>Plays one below the other. The upper one that is wholly seen glows.</summary>
public sealed class CommRecommendList : Component
{
    const float cFocusVelocity = 200, cFocusInterval = 0.5f, cFocusPadding = 150, cEnd = 0.001f;

    public ScrollViewRecycleList vRows = null!;
    public CommunityScrollRect vScroll = null!;

    List<CommunityLogic.CommunityPlay> mPlays = [];
    int mTab;
    float mUntilFocus;
    bool mIsEndTold;

    /// <summary>The player scrolled to the end, by finger or by wheel.</summary>
    public Action? aOnEnd { get; set; }

    const int cReady = 6;

    /// <summary>Rows that the list doesn't need now. A row has many parts, and making it anew each time held the picture up.</summary>
    readonly Queue<ScrollViewRecycleListItem> mSpare = [];

    protected override void WhenCreated()
    {
        vRows.aOnItemLoadedDelegate = item =>
        {
            item.Node.Active = item.aRecycleListIndex < mPlays.Count;
            if (item.Node.Active) ((CommunityItem)item).Init(mPlays[item.aRecycleListIndex], mTab);
        };
        vRows.aOnCreateListItemDelegate = _ => mSpare.TryDequeue(out var item) ? item : Make();
        vRows.aOnDestroyListItemDelegate = Keep;
    }

    /// <summary>Makes the first rows before they are needed.</summary>
    public void Prepare()
    {
        for (var i = 0; i < cReady; i++) Keep(Make());
    }

    ScrollViewRecycleListItem Make()
    {
        var item = ObjectUtil.AddChild(vRows.vContent.Node, vRows.vRecycleListItemPrefab)!.Get<ScrollViewRecycleListItem>()!;
        item.Node.LocalScale = new(vRows.vCellScale, 1);
        return item;
    }

    void Keep(ScrollViewRecycleListItem pItem)
    {
        pItem.Node.Active = false;
        mSpare.Enqueue(pItem);
    }

    /// <param name="pFocus">The place of a play that is to be in sight; -1 for the top.</param>
    public void InitList(int pTab, int pFocus = -1)
    {
        (mTab, mPlays) = (pTab, CommunityLogic.vCommunityPlay[(CommunityLogic.PlayType)pTab]);
        vRows.ClearRecycleList();
        vRows.InitRecycleListItems(mPlays.Count);
        if (pFocus >= 0) vRows.ForceFocusItem(pFocus);
        (mUntilFocus, mIsEndTold) = (0, true);
    }

    /// <summary>After a further page: the player sees what he saw.</summary>
    public void Extend()
    {
        var at = vRows.vContent.Node.LocalPosition;
        InitList(mTab);
        vRows.vContent.Node.LocalPosition = at;
        vRows.UpdateRecycleList(default);
    }

    protected override void EachFrame()
    {
        TellEnd();
        if ((mUntilFocus -= Clock.Delta) > 0 || MathF.Abs(vScroll.Velocity.Y) >= cFocusVelocity) return;
        mUntilFocus = cFocusInterval;
        Focus();
    }

    void TellEnd()
    {
        if (vScroll.Normalized.Y > cEnd)
        {
            mIsEndTold = false;
            return;
        }
        if (mIsEndTold || vScroll.aIsDragged) return;
        mIsEndTold = true;
        aOnEnd?.Invoke();
    }

    void Focus()
    {
        CommunityItem? highest = null;
        var top = vRows.vContent.Position.Y;
        vRows.IterateItems(item =>
        {
            var y = item.aAnchoredPosition.Y + vRows.vCellSize.Y / 2;
            if (item.Node.Active && top < -y + cFocusPadding && (highest == null || y > highest.aAnchoredPosition.Y + vRows.vCellSize.Y / 2)) highest = (CommunityItem)item;
        });
        vRows.IterateItems(item => ((CommunityItem)item).SetFocus(ReferenceEquals(item, highest)));
    }
}
