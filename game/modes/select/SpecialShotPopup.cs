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
        if (SpecialShotAssetSpecTable.get.aSpecs.Count == 0 && TableSource.aAssetFolder is { } assets) GameStart.LoadServerTables(assets);
        Init();
    }
}
