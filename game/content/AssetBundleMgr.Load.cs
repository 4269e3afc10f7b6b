/*
 * Gives typed assets out of packs, with a fallback for some of them to the files that ship with
 * the game. The typed loaders choose a pack and perhaps a folder and pass them to Load<T>, which
 * asks Find for the pack and tries the folder when that yields nothing. LoadMap and LoadAtlas call
 * Find themselves and mount the pack, since layouts and atlases are then created by name alone.
 * Find reads local folders in editor resource mode or without a loader; otherwise it sees only
 * packs already in memory and starts no download.
 */
using System.Collections.Concurrent;

namespace TeeSurge;

/// <summary>Typed loads. Each names its pack and the folder that ships with the game.</summary>
public sealed partial class AssetBundleMgr
{
    public enum IMG_CATEGORY { CHAMPS, TOUR, SPECIAL_SHOT, BAG_ICON, PASS }
    public enum ATLAS_CATEGORY { BALL, BAG }

    public const string cEditorCSVPath = "Assets/AssetData/Bundles/CSV/";
    public const string cResourceBallPath = "Balls/", cResourceMapPath = "maps/", cResourceAssetFontPath = "assetfont/";
    public const string cCSVAssetKey = TableSource.cPackName, cChampsCSVAssetKey = "champscsv/champscsv", cBallAssetKey = "balls/balls", cFontAssetKey = "assetfont/assetfont";
    public const string cSoundCommonAssetKey = "sound/common", cSoundFEAssetKey = "sound/fe", cSoundBEAssetKey = "sound/be", cSoundFemaleAssetKey = "sound/female",
        cSoundMaleAssetKey = "sound/male", cSoundAmbientAssetKey = "sound/ambient";
    public const string cChampsImgAssetKey = "champsimg/champsimg", cTourImgAssetKey = "tourimage/tourimage", cSpecialShotImgAssetKey = "special/special",
        cBagIconAssetKey = "bagicon/bagicon", cPassImgAssetKey = "passimg/passimg", cBallAtlasAssetKey = "ballatlas/ballatlas", cBagAtlasAssetKey = "bagatlas/bagatlas";

    /// <summary>
    /// Filled by Find when packs are read from folders. A null answer is kept as well, so the same
    /// folder isn't tried again.
    /// </summary>
    readonly ConcurrentDictionary<string, Pack?> mResourcePacks = [];

    /// <summary>
    /// No folder is passed on, so the text comes from the pack or not at all.
    /// </summary>
    public string? LoadCSV(string pPack, string pFileName, string pEditorPath) => Load<TextAsset>(pPack, pFileName) is { } text ? text.Value : null;
    public string? LoadLocalizing(string pFileName, string pNational) => LoadCSV("localizing/" + pNational.ToLowerInvariant(), pFileName, "");

    /// <summary>A ball's model, as a template.</summary>
    public Node? LoadBall(int pCode) => Load<Node>(cBallAssetKey, $"{pCode}", cResourceBallPath);

    /// <summary>A course, built into the scene.</summary>
    public Node? LoadMap(string pPack, string pFileName)
    {
        pPack = pPack.ToLowerInvariant();
        if (Find(pPack) is { } pack && pack.Has(pFileName))
        {
            pack.Mount();
            return Layouts.Create(pFileName);
        }
        // The part before the first underscore names the folder: maps/t1_01 with Hole1 gives
        // maps/t1/Hole1, looked up as layouts/maps/t1/Hole1.xml. The bytes are tested first so
        // that a missing layout gives null.
        var file = $"{pPack.Split('_')[0]}/{pFileName}";
        return Assets.Bytes($"layouts/{file}.xml") == null ? null : Layouts.Create(file);
    }

    /// <summary>
    /// When SkyFolder knows no folder for the pack it gives null, and then only the pack is tried.
    /// </summary>
    public Material? LoadMat(string pPack, string pFileName) => Load<Material>(pPack, pFileName, SkyFolder(pPack));
    public Texture? LoadBallCubeTexture(string pPack, string pFileName) => Load<Texture>(pPack, pFileName, SkyFolder(pPack));

    /// <summary>Tours 1 and 2 ship with the game.</summary>
    static string? SkyFolder(string pPack) => pPack.Contains("t1") ? "maps/tm1/" : pPack.Contains("t2") ? "maps/tm2/" : null;

    /// <summary>
    /// The whole pack name serves as the folder, as in sound/fe/, whereas pictures use just the
    /// part up to the slash. An unknown category gives null without a log entry.
    /// </summary>
    public Sound? LoadSound(string pFileName, SOUND_CATEGORY pCategory) => pCategory switch
    {
        SOUND_CATEGORY.COMMON => cSoundCommonAssetKey,
        SOUND_CATEGORY.FE => cSoundFEAssetKey,
        SOUND_CATEGORY.BE => cSoundBEAssetKey,
        SOUND_CATEGORY.MALE => cSoundMaleAssetKey,
        SOUND_CATEGORY.FEMALE => cSoundFemaleAssetKey,
        SOUND_CATEGORY.AMBIENT => cSoundAmbientAssetKey,
        _ => null,
    } is { } pack ? Load<Sound>(pack, pFileName, pack + "/") : null;

    public Sprite? LoadImg(string pFileName, IMG_CATEGORY pCategory)
    {
        if (PackOf(pCategory) is { } pack) return Load<Sprite>(pack, pFileName, FolderOf(pack));
        Logger.LogErrorFormat("LoadImg is Fail : {0}, {1}", pFileName, pCategory);
        return null;
    }

    /// <summary>A photograph has a page of its own, so its texture is the picture.</summary>
    public Texture? LoadTexture(string pFileName, IMG_CATEGORY pCategory)
    {
        if (pCategory is IMG_CATEGORY.CHAMPS or IMG_CATEGORY.TOUR) return LoadImg(pFileName, pCategory) is { } picture ? picture.Texture : null;
        Logger.LogErrorFormat("LoadTexture is Fail : {0}, {1}", pFileName, pCategory);
        return null;
    }

    static string? PackOf(IMG_CATEGORY pCategory) => pCategory switch
    {
        IMG_CATEGORY.CHAMPS => cChampsImgAssetKey,
        IMG_CATEGORY.TOUR => cTourImgAssetKey,
        IMG_CATEGORY.SPECIAL_SHOT => cSpecialShotImgAssetKey,
        IMG_CATEGORY.BAG_ICON => cBagIconAssetKey,
        IMG_CATEGORY.PASS => cPassImgAssetKey,
        _ => null,
    };

    /// <summary>
    /// For example, bagicon/bagicon gives bagicon/, and a name without a slash gives an empty
    /// folder.
    /// </summary>
    static string FolderOf(string pPack) => pPack[..(pPack.IndexOf('/') + 1)];

    public Font? LoadFont(string pFileName) => Load<Font>(cFontAssetKey, pFileName, cResourceAssetFontPath);
    public Node? LoadObject(string pPack, string pFileName, string pEditorPath, string pResourcePath) => Load<Node>(pPack, pFileName, pResourcePath);

    public SpriteAtlas? LoadAtlas(string pFileName, ATLAS_CATEGORY pCategory)
    {
        // The file name alone is the key, so an atlas name has to be unique across both
        // categories.
        if (mAtlasDict.TryGetValue(pFileName, out var known)) return known;
        if (Find(pCategory == ATLAS_CATEGORY.BALL ? cBallAtlasAssetKey : cBagAtlasAssetKey) is { } pack) pack.Mount();
        return mAtlasDict[pFileName] = new(pFileName);
    }

    T? Load<T>(string pPack, string pFileName, string? pResourcePath = null) where T : class
    {
        // The folder is tried both when the pack is absent and when it lacks the asset.
        if (Find(pPack.ToLowerInvariant()) is { } pack && pack.Load<T>(pFileName) is { } asset) return asset;
        if (pResourcePath == null) return null;
        return typeof(T) == typeof(Node) ? Layouts.Template(pResourcePath + pFileName) as T : Assets.Load<T>(pResourcePath + pFileName);
    }

    Pack? Find(string pPack)
    {
        if (vIsEditorResourceMode || !vAssetBundleLoader)
            return mResourcePacks.GetOrAdd(pPack, name => Pack.ReadFolder(name, Path.Combine(AppContext.GetData("ContentRoot") as string ?? "", "packs", name)));
        return vAssetBundleLoader.aDictAllAssetBundles.GetValueOrDefault(pPack);
    }
}
