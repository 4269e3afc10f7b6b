namespace TeeSurge;

/// <summary>The bag of a place in the long drive. A tap tells what it may hold.</summary>
public sealed class BagPicture : Component
{
    /// <summary>A holiday marks the first place.</summary>
    [Optional] public BaseChristmasEvent? vChristmasEvent;

    GolfBoxSpec? mBox;
    bool mIsFirst;

    /// <summary>Hidden without a bag.</summary>
    /// <param name="isFirst">That of the first place.</param>
    public void Init(int box, bool isFirst = true)
    {
        mBox = GolfBoxSpecTable.get.GetSpec(box);
        var picture = mBox?.GetSpriteName();
        Node.Active = picture != null;
        if (picture != null) Node.Get<Image>()!.Sprite = Assets.Load<Sprite>(picture);
        if (!vChristmasEvent) return;
        mIsFirst = isFirst;
        if (!isFirst) vChristmasEvent.SetInactiveUI();
        else vChristmasEvent.Init(GameConfig.get.aChristmas_Event_LongDrive_Opendate, GameConfig.get.aChristmas_Event_LongDrive_Closedate);
    }

    public void OnClickInfo()
    {
        if (mBox is not { } box) return;
        var popup = FrontPopupMgr.ShowBoxInfoNobtnPopup(box.aID, box.GetBoxName(), false, null, GolfBoxSpec.aWinterItems);
        if (popup && mIsFirst) popup.SetChristmasEvent(GameConfig.get.aChristmas_Event_LongDrive_Opendate, GameConfig.get.aChristmas_Event_LongDrive_Closedate);
    }
}
