/*
 * Lights one item of a row and moves a stone to its cell. Select sets the texts and the stone's
 * start and goal, and EachFrame then carries the stone there. A click goes through Select too, but
 * it also raises Chosen, which a call of Select from code doesn't.
 */
namespace TeeSurge;

/// <summary>Choices side by side, one of them lit by a stone that slides there.</summary>
public sealed class ToggleLists : Component
{
    const float cSlideTime = 0.12f, cInset = 4;

    public Node vStone = null!;
    public Text[] vToggleItems = [];
    public WiredEvent<int> Chosen = new();

    /// <summary>
    /// The time starts at its end, so EachFrame leaves the stone alone until a later Select sets it
    /// to 0.
    /// </summary>
    float mFrom, mTo, mTime = cSlideTime;

    public int aActiveIdx { get; private set; } = -1;

    /// <summary>Only shows it.</summary>
    public void Select(int pIndex)
    {
        // A negative index means that nothing is chosen yet. The first choice puts the stone in
        // place at once, and later ones slide.
        var isFirst = aActiveIdx < 0;
        aActiveIdx = pIndex;
        for (var i = 0; i < vToggleItems.Length; i++) vToggleItems[i].Look = i == pIndex ? "small" : "note";
        // An index outside the items is still stored and dims them all, but the stone stays where
        // it is.
        if (pIndex < 0 || pIndex >= vToggleItems.Length || vToggleItems[pIndex].Node.Parent is not { Rect: { } cell }) return;
        (mFrom, mTo, mTime) = (Stone.Position.X, cell.Position.X + cInset, isFirst ? cSlideTime : 0);
        if (isFirst) Place(1);
    }

    public void OnClick(int pIndex)
    {
        if (pIndex == aActiveIdx) return;
        Select(pIndex);
        Chosen.Raise(pIndex);
    }

    protected override void EachFrame()
    {
        if (mTime >= cSlideTime) return;
        mTime += Clock.RealDelta;
        // With cells at 0 and 100 the stone goes from 4 to 104; after 0.06 of the 0.12 seconds it
        // is at 54.
        Place(Math.Min(1, mTime / cSlideTime));
    }

    Rect Stone => vStone.Rect!;
    void Place(float pPart) => Stone.Position = Stone.Position with { X = float.Lerp(mFrom, mTo, pPart) };
}
