/*
 * Swaps the model when another ball's code comes in, and gives the new one its layer, scale and
 * brightness.
 */
namespace TeeSurge;

/// <summary>Holds the model of a ball.</summary>
public sealed class UIStageBall : Component
{
    const float cScale = 0.708f, cBrightness = 1.15f;
    const int cLayer = 5;

    string itemCode = "";
    Node? currentModel;

    public void UpdateUiBall(string pItemCode)
    {
        if (itemCode == pItemCode) return;
        if (currentModel) Destroy(currentModel);
        currentModel = Layouts.Template("Balls/Lobby_" + pItemCode) is { } template ? ObjectUtil.AddChild(Node, template) : null;
        // Kept even where no template was found, so the same code isn't looked up again on the
        // next call.
        itemCode = pItemCode;
        if (!currentModel) return;
        currentModel.SetLayerOfTree(cLayer);
        currentModel.LocalScale = new(cScale);
        // The course's sun may stand behind the panel.
        if (currentModel.GetBelow<MeshView>() is { } view) view.Own.Set("_LightMulti", cBrightness);
    }
}
