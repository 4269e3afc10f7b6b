namespace TeeSurge;

/// <summary>The shine around an item: one for legends, one for all others.</summary>
public abstract class GradeEffectSlot : Component
{
    protected void ShowGrade(bool pIsLegend, ReadOnlySpan<Image?> pNormal, ReadOnlySpan<Image?> pLegend)
    {
        Show(pNormal, !pIsLegend);
        Show(pLegend, pIsLegend);

        static void Show(ReadOnlySpan<Image?> pImages, bool pOn)
        {
            foreach (var image in pImages)
                if (image) image.Node.Active = pOn;
        }
    }
}
