namespace TeeSurge;

/// <summary>Shows what a bag may hold, and starts its timer.</summary>
public partial class GolfBoxPopup : BasePopup
{
    public Node vOpenButton = null!;

    public virtual void OnClickStartBox() { }
}
