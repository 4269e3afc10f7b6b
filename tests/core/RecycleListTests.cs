/*
 * Checks a scroll list that shows many rows with a small pool of reused items. Make builds a view
 * 500 high with cells of 100, and the tests then call ClearRecycleList and InitRecycleListItems,
 * in that order, before moving anything. Scrolling is done by setting the content's position and
 * calling UpdateRecycleList directly, without waiting for a frame. The loop is static, so it is
 * reset before and after each test.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class RecycleListTests : IDisposable
{
    public RecycleListTests()
    {
        Loop.Reset();
        Loop.ThrowErrors = true;
    }

    public void Dispose()
    {
        Loop.ThrowErrors = false;
        Loop.Reset();
    }

    /// <summary>
    /// Anchors and pivot sit at the top middle, so position zero puts the node's upper edge on its
    /// parent's, and a greater height reaches downwards.
    /// </summary>
    static Node Sized(string name, Node parent, Vector2 size)
    {
        var node = new Node(name, parent);
        var rect = node.Add<Rect>();
        rect.AnchorMin = rect.AnchorMax = new(0.5f, 1);
        rect.Pivot = new(0.5f, 1);
        rect.Size = size;
        return node;
    }

    static ScrollViewRecycleList Make(int columns, bool reversed)
    {
        var canvas = new Node("Canvas");
        var view = Sized("View", canvas, new(400, 500));
        var content = Sized("Content", view, new(400, 500));
        var item = Node.Asleep("Item");
        item.Add<Rect>().Size = new(100, 100);
        item.Add<ScrollViewRecycleListItem>();
        var scroll = view.Add<ScrollView>();
        (scroll.Viewport, scroll.Content) = (view.Rect, content.Rect);
        var list = view.Add<ScrollViewRecycleList>();
        (list.vScrollRect, list.vViewPort, list.vContent) = (scroll, view.Rect!, content.Rect!);
        (list.vRecycleListItemPrefab, list.vCellSize, list.vCellCountX) = (item, new(100, 100), columns);
        list.vAlignment = reversed ? Align.LowerCenter : Align.UpperCenter;
        return list;
    }

    /// <summary>Whatever way it is scrolled, each place in view shows the index that belongs there.</summary>
    [Theory]
    [InlineData(1, 1000, false), InlineData(3, 100, false), InlineData(1, 300, true), InlineData(4, 7, false)]
    public void EveryVisibleRowShowsWhatItsPlaceDemands(int columns, int total, bool reversed)
    {
        var list = Make(columns, reversed);
        List<int> bound = [];
        list.aOnItemLoadedDelegate = i => bound.Add(i.aRecycleListIndex);
        list.ClearRecycleList();
        list.InitRecycleListItems(total);
        var created = list.GetRecycleListItemCount();
        // Five rows fill the view and up to four more may be spare: with 3 columns at most 27
        // items for 100 entries.
        Assert.True(created <= columns * (5 + 4));
        // Rounds up, so that a last row partly filled counts: 100 entries in 3 columns make 34
        // rows and a content height of 3400.
        var rows = (total + columns - 1) / columns;
        Assert.Equal(rows * 100, list.vContent.Size.Y);
        var random = new Random(5);
        // The distance that can be scrolled. Seven entries in 4 columns are only 200 high, which
        // gives 0, and the list then stays at its start.
        var room = Math.Max(0, rows * 100 - 500);
        for (var move = 0; move < 200; move++)
        {
            // A list from the bottom begins at its lower end.
            var at = random.Next(room + 1);
            list.vContent.Position = new(0, reversed ? -at : at);
            list.UpdateRecycleList(default);
            for (var row = at / 100; row < Math.Min(rows, (at + 499) / 100); row++)
                for (var c = 0; c < columns && row * columns + c < total; c++)
                {
                    var item = list.FindRecycleListItem(row * columns + c);
                    Assert.NotNull(item);
                    // Positions are item centres, so row 2 lies 250 from the edge: below the top
                    // as -250, or above the bottom as +250 when reversed.
                    Assert.Equal(reversed ? row * 100 + 50 : -(row * 100 + 50), item.aAnchoredPosition.Y);
                }
        }
        // After 200 jumps the pool has not grown, which shows that items are reused.
        Assert.Equal(created, list.GetRecycleListItemCount());
    }

    [Fact]
    public void FocusingComparesRows()
    {
        var list = Make(3, false);
        list.ClearRecycleList();
        list.InitRecycleListItems(60);
        // Entry 5 is in row 1, already in view, so nothing moves. Entry 59 is in row 19, whose
        // lower edge at 2000 less the view's 500 gives 1500.
        list.ForceFocusItem(5);
        Assert.Equal(0, list.vContent.Position.Y);
        list.ForceFocusItem(59);
        Assert.Equal(1500, list.vContent.Position.Y);
        Assert.NotNull(list.FindRecycleListItem(59));
    }
}
