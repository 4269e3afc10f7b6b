/*
 * UIImgAnimData holds a named value, and every frame UIImgAnimSync writes those of its list to the
 * material of the graphic that syncType selects. SyncAnimData can also be called directly, for
 * values that can't wait for the next frame.
 */
namespace TeeSurge;

/// <summary>A value that clips write and <see cref="UIImgAnimSync"/> hands to a material.</summary>
public sealed class UIImgAnimData : Component
{
    public string profName = "";
    public float floatValue;
    public Vector4 VectorValue;
    public bool isVector;

    public void SetShaderValue(Material pMaterial)
    {
        // The flag decides which of the two fields is sent; the other is ignored.
        if (isVector) pMaterial.Set(profName, VectorValue);
        else pMaterial.Set(profName, floatValue);
    }
}

/// <summary>Keeps the material of a text or image at the values that clips write.</summary>
public sealed class UIImgAnimSync : Component
{
    public enum SyncType { Text, Image }

    public SyncType syncType;
    public List<UIImgAnimData> animDatas = [];
    [Optional] public Text? targetText;
    [Optional] public Image? targetImage;
    [Optional] public Material? targetMat;

    Graphic? Shown => syncType == SyncType.Text ? targetText : targetImage;

    public void SetMaterialInstance()
    {
        if (Shown is { } shown && shown) shown.Material = targetMat;
    }

    protected override void EachFrame() => SyncAnimData();

    public void SyncAnimData()
    {
        if (Shown is not { } shown || !shown) return;
        // Materials are compared by name: one with another name on the graphic becomes the target,
        // while one of the same name leaves targetMat as it is.
        if (shown.Material is { } used && (!targetMat || used.Name != targetMat.Name)) targetMat = used;
        if (!targetMat || !shown.Node.ActiveInTree) return;
        foreach (var data in animDatas)
            if (data && data.IsLive) data.SetShaderValue(targetMat);
    }
}
