namespace TeeSurge;

// Pictures of what the tables list, from the content packs.

public sealed partial class GolfBallSpecTable
{
    public SpriteAtlas? GetSpecAtlas(int pCode)
    {
        if (Find(pCode) is { } spec) return AssetBundleMgr.get.LoadAtlas(spec.aAtlasName, AssetBundleMgr.ATLAS_CATEGORY.BALL);
        Logger.LogError("GolfBallSpec is null!");
        return null;
    }

    public Sprite? GetSpecSprite(int pCode, string pImageName)
    {
        if (GetSpecAtlas(pCode) is { } atlas) return atlas.GetSprite(pImageName);
        Logger.LogError("SpriteAtlas is null!");
        return null;
    }
}

public sealed partial class GolfBoxDetailSpecTable
{
    public Sprite? GetSpecSprite(string pImageName)
    {
        var sprite = AssetBundleMgr.get.LoadImg(pImageName, AssetBundleMgr.IMG_CATEGORY.BAG_ICON);
        if (sprite == null) Logger.LogError("SpriteAtlas is null! " + pImageName);
        return sprite;
    }
}
