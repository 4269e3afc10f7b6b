namespace TeeSurge;

/// <summary>The holes of a special shot side by side.</summary>
public sealed class SpecialShotPopup : BasePopup
{
    public List<SpecialShotDifficult> vPanels = [];

    public void Init()
    {
        ActivePopup();
        foreach (var panel in vPanels) panel.Init();
    }

    public void Sample()
    {
        ChampsScreens.Stand(0, 1, 0);
        Init();
    }
}
