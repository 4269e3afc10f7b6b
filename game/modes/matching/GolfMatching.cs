namespace TeeSurge;

/// <summary>An older search. It shows the tour's title picture and no clans, and the lobby is heard on.</summary>
public sealed class GolfMatching : NewGolfMatching
{
    protected override float aBackAfter => 0.5f;
    protected override bool aHasClans => false;
    protected override void StopLobby() { }

    protected override Sprite? GetPicture(GolfTourSpec pTour) => !pTour.IsChampionShipTour ? Assets.Load<Sprite>(pTour.aTitleImgName)
        : EventSpecTable.get.GetActiveChampionShipEvent() is { } current && ChampionShipAssetSpecTable.get.GetSpec(current.aId) is { } asset
            ? AssetBundleMgr.get.LoadImg(asset.aTitle, AssetBundleMgr.IMG_CATEGORY.CHAMPS) : null;
}
