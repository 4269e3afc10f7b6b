namespace TeeSurge;

/// <summary>A ring on the course, what its bag is called, and a stamp once it is won. A tap tells what the bag may hold.</summary>
public sealed class RingRow : Component
{
    const float cFirstStamp = 0.3f, cStampApart = 0.15f;

    public Text vDistance = null!, vUnit = null!, vName = null!;
    public Image vBag = null!;
    public ClipPlayer vStamp = null!;
    public Node vOpen = null!;

    GolfBoxSpec? mBox;

    /// <param name="place">In the order in which the stamps fall.</param>
    public void Init(Color color, string distance, string unit, int box, bool isWon, int place)
    {
        mBox = GolfBoxSpecTable.get.GetSpec(box);
        Node.Get<Image>()!.Color = color;
        (vDistance.Value, vUnit.Value, vName.Value) = (distance, unit, mBox?.GetBoxName() ?? "");
        if (mBox?.GetSpriteName() is { } picture) vBag.Sprite = Assets.Load<Sprite>(picture);
        vStamp.Delay = cFirstStamp + cStampApart * place;
        (vStamp.Node.Active, vOpen.Active) = (isWon, !isWon);
    }

    public void OnClickInfo()
    {
        if (mBox is { } box) FrontPopupMgr.ShowBoxInfo(box.aID, box.GetBoxName(), null);
    }
}
