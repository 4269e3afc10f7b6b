/*
 * Reads tables as plain text from the build's pack folders on disk, and pictures through the asset
 * store, without asking for a manifest or a hash. Both text loaders go through Text, which gives
 * null for a file that isn't there, so callers must be ready for that.
 */
namespace TeeSurge;

public partial class AssetBundleMgr
{
    public enum IMG_CATEGORY { CHAMPS, TOUR, SPECIAL_SHOT, BAG_ICON, PASS }
    public enum ATLAS_CATEGORY { BALL, BAG }

    public const string cCSVAssetKey = "csv/csv";
    public const string cEditorCSVPath = "Assets/AssetData/Bundles/CSV/";

    public string? LoadCSV(string pCSVAssetKey, string pFileName, string pEditorPath) => Text(pCSVAssetKey, pFileName);
    /// <summary>
    /// The language picks the folder: "KR" reads from packs/localizing/kr.
    /// </summary>
    public string? LoadLocalizing(string pFileName, string pNational) => Text("localizing/" + pNational.ToLowerInvariant(), pFileName);
    public Sprite? LoadImg(string pFileName, IMG_CATEGORY pCategory) => Assets.Load<Sprite>(pFileName);

    public SpriteAtlas? LoadAtlas(string pFileName, ATLAS_CATEGORY pCategory) => new(pFileName);

    /// <summary>Straight from the builder's output.</summary>
    static string? Text(string pPack, string pFileName)
    {
        var file = Path.Combine(AppContext.GetData("ContentRoot") as string ?? "", "packs", pPack, pFileName + ".csv");
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }
}
