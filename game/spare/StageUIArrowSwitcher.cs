/*
 * On start, and whenever SwitchPadMod is called, padType picks an entry of uIArrowDatas, whose
 * meshes and materials Dress puts on the pad and aim views.
 */
namespace TeeSurge;

/// <summary>How one type of shot pad looks.</summary>
public sealed class UIArrowData
{
    public bool isContainArrowMesh;
    [Optional] public Mesh? padMesh, aimMesh, ArrowMesh;
    [Optional] public Material? padMat, aimMat, arrowMat;
}

/// <summary>Gives the shot pad and its arrow the look of the chosen type.</summary>
public sealed class StageUIArrowSwitcher : Component
{
    public int padType;
    public List<UIArrowData> uIArrowDatas = [];
    public MeshView padTarget = null!, aimTarget = null!, arrowTarget = null!;

    protected override void WhenStarted() => SwitchPadMod();

    public void SwitchPadMod()
    {
        // A type without an entry leaves the present look as it is.
        if (padType < 0 || padType >= uIArrowDatas.Count) return;
        var look = uIArrowDatas[padType];
        Dress(padTarget, look.padMesh, look.padMat);
        Dress(aimTarget, look.aimMesh, look.aimMat);
        if (!look.isContainArrowMesh) return;
        arrowTarget.Node.Active = aimTarget.Node.Active = false;
        // The arrow is a copy of the pad made after the pad was dressed, so a missing arrow mesh
        // or material leaves it with the pad's.
        Dress(Clone(padTarget, padTarget.Node.Parent), look.ArrowMesh, look.arrowMat);
    }

    static void Dress(MeshView pView, Mesh? pMesh, Material? pMaterial)
    {
        if (pMesh) pView.Mesh = pMesh;
        if (pMaterial) pView.Shared = [pMaterial];
    }
}
