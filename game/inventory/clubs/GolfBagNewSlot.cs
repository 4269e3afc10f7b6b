namespace TeeSurge;

/// <summary>The numbered tab of a golf bag.</summary>
public sealed class GolfBagNewSlot : Component
{
    public Text vNumber = null!;
    public Image vSelect = null!;
    public Node vButton = null!;
    public SpriteAtlas vAtlas = new("GolfBag");

    int mIdx;
    bool mOpen;
    Action<int>? mCallback;

    /// <param name="pOpen">The player has that bag.</param>
    public void Init(int pIdx, bool pOpen, bool pSelected, Action<int>? pCallback)
    {
        (mIdx, mOpen, mCallback) = (pIdx, pOpen, pCallback);
        vButton.Active = pOpen;
        if (!pOpen) return;
        vNumber.Value = pIdx.ToString();
        vSelect.Sprite = vAtlas.GetSprite(pSelected ? "Club_mybag_btn_se" : "Club_mybag_btn_no");
    }

    public void OnClickSlot()
    {
        if (mOpen) mCallback?.Invoke(mIdx);
    }
}
