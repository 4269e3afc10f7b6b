namespace TeeSurge;

/// <summary>The points inside the tier that fills, a step for each, with what it will bring.</summary>
public sealed class SurgePassGauge : Component
{
    const float cOverlap = 6;

    public Text vTierPoint = null!, vLabel = null!, vTier = null!;
    public Node vSteps = null!;
    public Image vPassItem = null!;
    /// <summary>On the gift of a tier whose day hasn't come, and on a bonus that is full.</summary>
    public Node vLock = null!, vComplete = null!;

    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;

    /// <param name="pPoint">Points to show; those of the standing, or fewer while they count up.</param>
    public void Init(PassStanding pStanding, int pPoint)
    {
        var most = pStanding.Track.PointsPerTier;
        vTier.Value = pStanding.Reached.ToString();
        vTierPoint.Value = Words.Of("SurgePass_Main_GaugeCount", pPoint, most);
        vLabel.Value = pStanding.IsLast ? Words.Of("SurgePass_Complete") : pStanding.GemLine < 0 ? Words.Of("SurgePass_Waits")
            : pPoint < most ? Words.Of("SurgePass_PointsTo", most - pPoint, pStanding.Current) : "";
        var (room, on, off) = (vSteps.Rect!.Whole.X, Assets.Load<Sprite>("step_on"), Assets.Load<Sprite>("step_off"));
        var width = (room - cOverlap) / most + cOverlap;
        Rows.Fill(vSteps.Children[0], Enumerable.Range(0, most), (step, index) =>
        {
            var place = step.Rect!;
            (place.Size, place.Position) = (new(width, place.Size.Y), new(index * (width - cOverlap), 0));
            step.Get<Image>()!.Sprite = index < pPoint ? on : off;
        });
        var isRush = Pass.CanOpenGemRush();
        vComplete.Active = isRush && Pass.IsMaxGemRushAccGem();
        vLock.Active = !isRush && (pStanding.IsLast || Pass.IsCurrenTierRewardLocked());
        if (pStanding.IsLast) vPassItem.Sprite = Assets.Load<Sprite>("gems_2");
        else if (Pass.GetGoods(pStanding.Current) is { } next) vPassItem.Sprite = PassGift.Of(next, Pass.IsActiveSurgePassB() ? 2 : Pass.IsActiveSurgePass() ? 1 : 0).Picture;
    }
}
