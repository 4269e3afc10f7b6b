namespace TeeSurge;

/// <summary>The numbered tab of a golf bag.</summary>
public sealed class GolfBagNewSlot : Component
{
    public Text vNumber = null!;
    public Image vSelect = null!;
    public Node vButton = null!;
    /// <summary>Of a bag that is still to come.</summary>
    [Optional] public Node? vLock;
    public SpriteAtlas vAtlas = new("GolfBag");

    int mIdx;
    bool mOpen;
    Action<int>? mCallback, mLocked;

    /// <param name="pOpen">The player has that bag.</param>
    /// <param name="pLocked">For a tap on a bag that he lacks; without it the tab is hidden.</param>
    public void Init(int pIdx, bool pOpen, bool pSelected, Action<int>? pCallback, Action<int>? pLocked = null)
    {
        (mIdx, mOpen, mCallback, mLocked) = (pIdx, pOpen, pCallback, pLocked);
        vButton.Active = pOpen;
        vLock.Show(!pOpen && pLocked != null);
        if (!pOpen) return;
        vNumber.Value = pIdx.ToString();
        vSelect.Sprite = vAtlas.GetSprite(pSelected ? "Club_mybag_btn_se" : "Club_mybag_btn_no");
    }

    public void OnClickSlot()
    {
        if (mOpen) mCallback?.Invoke(mIdx);
    }

    public void OnClickLock() => mLocked?.Invoke(mIdx);
}
