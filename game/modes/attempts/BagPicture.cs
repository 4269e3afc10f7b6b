namespace TeeSurge;

/// <summary>A bag that a place brings. A tap tells what it may hold.</summary>
public sealed class BagPicture : Component
{
    GolfBoxSpec? mBox;

    /// <summary>Hidden without a bag.</summary>
    public void Init(int box)
    {
        mBox = GolfBoxSpecTable.get.GetSpec(box);
        var picture = mBox?.GetSpriteName();
        Node.Active = picture != null;
        if (picture != null) Node.Get<Image>()!.Sprite = Assets.Load<Sprite>(picture);
    }

    public void OnClickInfo()
    {
        if (mBox is { } box) FrontPopupMgr.ShowBoxInfo(box.aID, box.GetBoxName(), null);
    }
}
