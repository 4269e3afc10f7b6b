/*
 * Makes separate materials from shared ones, so that a value set for one graphic doesn't change
 * the rest. MaterialScriptableObj hands out a new material on each call and leaves keeping it to
 * the caller; MaterialInitializer makes one, keeps it and puts it on its graphic. The static
 * setters pass over a missing material silently.
 */
namespace TeeSurge;

/// <summary>The materials of what is locked or out of use, and of tour pictures.</summary>
public sealed class MaterialScriptableObj
{
    [Optional] public Material? vGrayScaleMat, vTourImgMat;
    public float mDefaultGrayValue = 0.764f;
    /// <summary>
    /// Held apart from the number above, so a change of the default grey has to be made in both.
    /// </summary>
    public Color mDefaultGrayColor = new(0.764f, 0.764f, 0.764f);

    public float aDefaultGrayValue => mDefaultGrayValue;
    public Color aDefaultGrayColor => mDefaultGrayColor;

    public Material? GetClone_GrayScale() => _materialInstantiate(vGrayScaleMat);
    public Material? GetClone_TourImgMat() => _materialInstantiate(vTourImgMat);

    static Material? _materialInstantiate(Material? pMat)
    {
        if (pMat) return new(pMat);
        Logger.LogError("_materialInstantiate pMat is NULL");
        return null;
    }

    public static void SetDesaturateValue(Material? pMat, float pValue) => SetMatFloat(pMat, "_DesaturateValue", pValue);

    public static void SetColorValue(Material? pMat, Color pColor)
    {
        if (pMat) pMat.Set("_Color", pColor);
    }

    public static void SetMatFloat(Material? pMat, string pName, float pValue)
    {
        if (pMat) pMat.Set(pName, pValue);
    }
}

/// <summary>Gives one graphic a material of its own.</summary>
public sealed class MaterialInitializer
{
    [Optional] public Graphic? vRenderer;
    [Optional] public Material? vMaterial;
    Material? mCreateMat;

    /// <summary>
    /// Looks at what was assigned beforehand, not at whether the own material has been made yet.
    /// </summary>
    public bool aIsRenderMatNull => !vRenderer || aIsMatNull;
    public bool aIsMatNull => !vMaterial;
    public Material? aCreateMat => mCreateMat;

    public void InitMaterial()
    {
        // Calling again keeps the first material along with the values set on it.
        if (!vMaterial) Logger.LogError("vMaterial is Null !!");
        else if (!mCreateMat) mCreateMat = new(vMaterial);
    }

    public void InitMaterialRenderer()
    {
        if (!vRenderer)
        {
            Logger.LogError("vRenderer is Null!");
            return;
        }
        InitMaterial();
        if (mCreateMat) vRenderer.Material = mCreateMat;
    }

    /// <summary>
    /// Has no effect before InitMaterial or InitMaterialRenderer has made the material.
    /// </summary>
    public void UpdateMaterial(string pName, float pValue) => MaterialScriptableObj.SetMatFloat(mCreateMat, pName, pValue);
}
