namespace TeeSurge;

/// <summary>A pack that the content server offers.</summary>
public sealed class AssetBundleInfo
{
    /// <summary>Lower case, "GROUP/NAME".</summary>
    public string vAssetName { get; private set; } = "";
    /// <summary>The file that tells the pack's hash.</summary>
    public string vAssetHashKey { get; private set; } = "";
    public UInt128 vHash { get; set; }
    public bool IsHashNull => vHash == 0;

    public void SetAssetName(string pName) => (vAssetName, vAssetHashKey) = (pName, pName.Replace('/', '_'));
}

/// <summary>A pack that isn't fetched at launch unless it is marked.</summary>
public sealed class AssetBundleManifestInfo
{
    public string vBundleName = "";
    [State] public bool vMustDownload;
}
