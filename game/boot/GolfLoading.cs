namespace TeeSurge;

/// <summary>The loading screen.</summary>
public partial class GolfLoading : Component
{
    public void UIInteracting() { }
}
