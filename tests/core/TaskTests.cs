/*
 * Covers frame tasks, path finding, an object chain and a sorted dictionary with several values
 * per key. The frame tests build their own updater and advance it by hand, so the frame numbers
 * they expect are exact. The rest work on small literal data, and each test stands alone.
 */
namespace TeeSurge.Tests;

public class TaskTests
{
    sealed class Thing : FrameObject
    {
        public int mUpdates;
        protected override void OnFrameUpdate(FrameTask pTask, int pFrameDelta) => mUpdates++;
    }

    static Thing Make(FrameUpdater updater)
    {
        var thing = new Thing();
        thing.OnCreateObject(updater);
        return thing;
    }

    [Fact]
    public void ObjectsSpreadOverTheSlicesAndDelaysTravelInHops()
    {
        var updater = new FrameUpdater(40, 4, 100);
        var things = Enumerable.Range(0, 5).Select(_ => Make(updater)).ToArray();
        // Objects are dealt out over the four slices in turn, so the fifth is back in slice 0.
        // Once the object in slice 1 is destroyed, the next new one fills that gap.
        Assert.Equal([0, 1, 2, 3, 0], things.Select(t => t.aUpdateFrameSliceIdx));
        things[1].Destroy();
        Assert.Equal(1, Make(updater).aUpdateFrameSliceIdx);

        things[2].RepeatUpdate();
        Dictionary<int, int> ranAt = [];
        // Notes the frame in which each delayed task runs, keyed by its delay.
        foreach (var delay in (int[])[0, 100, 250]) things[3].ReserveTask((_, _) => ranAt[delay] = updater.aFrameIdx, delay);
        // 100 holds two whole frames of 40, so the index reaches 2 and the remaining 20 run no
        // frame.
        updater.UpdateFrameDelta(100, 1000);
        Assert.Equal((2, 2), (updater.aFrameIdx, things[2].mUpdates));
        for (var i = 0; i < 10; i++) updater.UpdateFrame();
        Assert.Equal(1, ranAt[0]);
        Assert.Equal(3, ranAt[100]);
        Assert.Equal(8, ranAt[250]); // hops of 100, 100 and 50 take 3, 3 and 2 frames
        var before = things[2].mUpdates;
        things[2].Destroy();
        updater.UpdateFrame();
        Assert.Equal(before, things[2].mUpdates);
    }

    [Fact]
    public void WaysLeadAroundWalls()
    {
        var tiles = new NodeWeight[5, 5];
        // Column 2 is a wall of greatest weight with one gap in row 4, so each way from left to
        // right must pass tile (4, 2).
        for (var r = 0; r < 5; r++)
            for (var c = 0; c < 5; c++) tiles[r, c] = new(r, c, c == 2 && r != 4 ? int.MaxValue : 1);
        var finder = new AStarPathFinder<NodeWeight>();
        finder.InitNode(tiles, 5, 5, 10, 10, 0, 5, 1);
        var way = new NodeWeight[25];
        finder.Search(tiles[0, 0], tiles[0, 4], null, way, out var length);
        // The way is written backwards into the caller's array: the target is at 0 and the start
        // at length - 1.
        Assert.Same(tiles[0, 4], way[0]);
        Assert.Same(tiles[0, 0], way[length - 1]);
        Assert.Contains(tiles[4, 2], way[..length]);
        tiles[4, 2].aWeight = int.MaxValue;
        // With the gap closed there is no way: length is 0, and only the returned value, at least
        // 9 here, tells this from the 0 for a start that is its own target.
        Assert.True(finder.Search(tiles[0, 0], tiles[0, 4], null, way, out length) >= 9);
        Assert.Equal(0, length);
        Assert.Equal(0, finder.Search(tiles[1, 1], tiles[1, 1], null, way, out _));
    }

    [Fact]
    public void DeadLinksLeaveAChainThatIsWalkedAlone()
    {
        var updater = new FrameUpdater(40, 4, 100);
        var things = Enumerable.Range(0, 3).Select(_ => Make(updater)).ToArray();
        var chain = new GuidObjectChain<Thing>();
        foreach (var thing in things) chain.AddLast(thing);
        things[1].Destroy();
        List<Thing> seen = [];
        // While another enumerator is open, a walk skips the dead link but leaves it in the list,
        // which keeps 3 entries. The next walk is alone and removes it.
        using (chain.CreateEnumerator()) chain.Enumerate(seen.Add);
        Assert.Equal([things[0], things[2]], seen);
        Assert.Equal(3, chain.mGuidObjectChainItemList.Count);
        chain.Enumerate(_ => { });
        Assert.Equal(2, chain.mGuidObjectChainItemList.Count);
    }

    [Fact]
    public void SortedValuesKeepTheirOrderWithinAKey()
    {
        var many = new MultiValueSortedDictionary<int, string> { { 2, "b" }, { 1, "x" }, { 2, "a" }, { 1, "y" } };
        // Keys are sorted, but values within a key keep the order of adding: x, y under 1, then b,
        // a under 2. The indexer gives the first of them.
        Assert.Equal("xyba", string.Concat(many.Values));
        Assert.Equal("b", many[2]);
        Assert.Equal(4, many.Count);
        using var walk = many.GetEnumerator();
        Assert.Throws<InvalidOperationException>(() => walk.Current);
        while (walk.MoveNext()) { }
        Assert.Throws<InvalidOperationException>(() => walk.Current);
        walk.Reset();
        walk.MoveNext();
        Assert.Equal("x", walk.Current.Value);
        many.Add(3, "c");
        // Adding makes an enumerator already open invalid, so its next step throws.
        Assert.Throws<InvalidOperationException>(() => walk.MoveNext());
        many.Remove(new KeyValuePair<int, string>(3, "c"));
        // Removing the last value of a key takes the key away as well.
        Assert.Equal([1, 2], many.Keys);
    }
}
