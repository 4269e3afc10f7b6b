namespace TeeSurge;

/// <summary>Assets out of the content packs.</summary>
public partial class AssetBundleMgr
{
    static AssetBundleMgr? sInstance;
    static AssetBundleMgr() => Loop.Resetting += () => sInstance = null;
    public static AssetBundleMgr get => sInstance ??= new();

    public Sound? LoadSound(string pName, SOUND_CATEGORY pCategory) => Assets.Load<Sound>("sound/ambient/" + pName);
    public Font? GetAssetFont() => null;
}
