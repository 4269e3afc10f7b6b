/*
 * Feeds a UIPress drag events without a real pointer and checks how far it presses, what padding
 * its rows get and when it takes the next pull.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class PressTests : UiFixture
{
    /// <summary>
    /// The press is a thousandth of the way, held at 1: a pull of 500 gives 0.5 and 0.5 * 80 = 40
    /// of padding, one of 1500 gives 1 and 80.
    /// </summary>
    [Theory, InlineData(500, 0.5f), InlineData(1500, 1)]
    public void AListFollowsAPullAtItsBeginningAndComesBack(float way, float press)
    {
        var node = new Node("List");
        var list = node.Add<UIPress>();
        (list.vHistoryList, list.vRows) = (node.Add<ScrollView>(), new Node("Rows").Add<Stack>());
        Frames(1);
        list.DragBegin(new());
        list.Drag(new() { Delta = new(0, -way) });
        Assert.Equal((press, 80 * press), (list.aPosition, list.vRows.Padding.Y));
        list.DragEnd(new());
        Seconds(0.15f);
        Assert.Equal((0, 0), (list.aPosition, list.vRows.Padding.Y));
        list.DragBegin(new());
        list.Drag(new() { Delta = new(0, -way) });
        Assert.Equal(0, list.aPosition); // it rests for a moment
    }
}
