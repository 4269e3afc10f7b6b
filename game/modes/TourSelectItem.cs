namespace TeeSurge;

/// <summary>The card of a tour.</summary>
public partial class TourSelectItem : Component
{
    public bool aIsLocked { get; private set; }
    public void SetLock(bool pLock) => aIsLocked = pLock;
}
