namespace TeeSurge;

/// <summary>The championship's flow in the lobby.</summary>
public partial class ChampsManager : MonoSingleton<ChampsManager>
{
    public bool aServerOpen { get; private set; }

    public void SetServerOpen(bool pOpen) => aServerOpen = pOpen;
    /// <summary>Shows the standings anew where they are open.</summary>
    public void Refresh() { }
}
