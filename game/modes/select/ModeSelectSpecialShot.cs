namespace TeeSurge;

/// <summary>The special shot's card, with the points that the player has. It asks which hole he wants.</summary>
public sealed class ModeSelectSpecialShot : EventCard
{
    protected override NewAssetBundleMgr.ChannelType aChannel => NewAssetBundleMgr.ChannelType.LongDriver;
    protected override int aFreeShot => aIsOver ? 0 : User.aUserSpecialShot?.aFreeShot ?? 0;
    protected override int aPayShot => aIsOver ? 0 : User.aUserSpecialShot?.aPayShot ?? 0;
    /// <summary>Whoever has won all bags of the season needs no more attempts.</summary>
    bool aIsOver => SpecialShotMode.FindAsset(FindSeason() as GMEventSpecialShot) is { } asset && SpecialRings.IsOver(asset, User.aUserSpecialShot);
    protected override string aRecord => User.aUserSpecialShot is { aSP: > 0 } mine ? Words.Of("SpecialShot_Points", mine.aSP) : "";

    /// <summary>There is no table to count.</summary>
    protected override string aOverKey => "EventCard_Next";

    protected override GMEventSpec? FindSeason() => EventSpecTable.get.GetAvailableSpecialShotEvent() ?? EventSpecTable.get.GetActiveSpecialShotEvent();
    protected override (int, int) FindMap(GMEventSpec pSeason) =>
        SpecialShotMode.FindAsset(pSeason as GMEventSpecialShot) is { } asset && SpecialShotStageSpecTable.get.GetSpec(asset.aMediumStage) is { } stage ? (stage.aCourses, stage.aHole) : default;
    protected override void Play() => FrontPopupMgr.ShowSpecialShotPopup();
}
