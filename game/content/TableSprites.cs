/*
 * Finds the pictures for balls and bags as extension methods of their tables, and gives null where
 * a spec, atlas or image is missing.
 */
namespace TeeSurge;

/// <summary>Pictures of what the tables list, from the content packs.</summary>
public static class TableSprites
{
    extension(GolfBallSpecTable pTable)
    {
        public SpriteAtlas? GetSpecAtlas(int pCode)
        {
            if (pTable.GetSpec(pCode) is { } spec) return AssetBundleMgr.get.LoadAtlas(spec.aAtlasName, AssetBundleMgr.ATLAS_CATEGORY.BALL);
            Logger.LogError("GolfBallSpec is null!");
            return null;
        }

        public Sprite? GetSpecSprite(int pCode, string pImageName)
        {
            // A code without a spec logs two errors, the other in GetSpecAtlas. A missing image
            // gives null with no error from here, since the atlas only passes the name on to
            // Assets.
            if (pTable.GetSpecAtlas(pCode) is { } atlas) return atlas.GetSprite(pImageName);
            Logger.LogError("SpriteAtlas is null!");
            return null;
        }
    }

    extension(GolfBoxDetailSpecTable pTable)
    {
        public Sprite? GetSpecSprite(string pImageName)
        {
            var sprite = AssetBundleMgr.get.LoadImg(pImageName, AssetBundleMgr.IMG_CATEGORY.BAG_ICON);
            if (sprite == null) Logger.LogError("SpriteAtlas is null! " + pImageName);
            return sprite;
        }
    }
}
