namespace TeeSurge;

/// <summary>The bar of one property of a club.</summary>
public partial class GolfBagInfoSlider : Component
{
    /// <summary>The bar's length for an impact value; sections of the scale differ in length.</summary>
    public float GetSectionValue(float pImpactUI)
    {
        var sections = TrainingClubGaugeSpecTable.get.vGauge;
        if (sections.Count == 0) return pImpactUI / 100;
        float all = sections.Sum(section => section.aRate), passed = 0, from = 0;
        foreach (var section in sections)
        {
            if (section.aSurgeGauge >= pImpactUI)
                return Math.Clamp((passed + Math.Clamp((pImpactUI - from) / (section.aSurgeGauge - from), 0, 1) * section.aRate) / all, 0, 1);
            passed += section.aRate;
            from = section.aSurgeGauge;
        }
        return 1;
    }
}
