using System.Collections;
using static TeeSurge.GolfRule;

namespace TeeSurge;

/// <summary>Dresses the word for a score: the better the score, the more there is around it.</summary>
public sealed class UIHoleResult : Component
{
    const float cBurst = 0.2f;

    public Text vText = null!, vStrokes = null!;
    public Image vRibbon = null!;
    public Node vShine = null!;
    public Particles vConfetti = null!, vMoreConfetti = null!;

    /// <summary>Called when the word appears. Other words than that of a score stand alone.</summary>
    public void Dress()
    {
        var hole = Node.FindAny<GolfTour>() is { } tour ? tour.aCurrentGolfHole : null;
        var scored = hole != null && vText.Value == hole.GetHoleInTypeString();
        Show(scored ? hole!.GetHoleInType() : EHOLEIN_TYPE.None, hole?.aTurnCount ?? 0);
    }

    internal void Show(EHOLEIN_TYPE pType, int pStrokes)
    {
        var great = pType <= EHOLEIN_TYPE.Birdie;
        (vText.Look, vText.Size) = great ? ("hero", 228) : ("title", pType == EHOLEIN_TYPE.Par ? 110 : 90);
        vText.BestFitMax = vText.Size;
        vText.Value = vText.Value.ToUpperInvariant(); // both looks write capitals
        vShine.Active = great;
        vRibbon.Node.Active = pType <= EHOLEIN_TYPE.Par;
        vRibbon.Sprite = Assets.Load<Sprite>(pType <= EHOLEIN_TYPE.Eagle ? "ribbon_violet" : "ribbon_sky");
        vStrokes.Value = PanelMotion.Localize("Stage_HoledIn", pStrokes);
        if (great) Run(Burst(pType <= EHOLEIN_TYPE.Eagle));
    }

    IEnumerator Burst(bool pTwice)
    {
        yield return Wait.Seconds(cBurst);
        vConfetti.Play();
        if (pTwice) vMoreConfetti.Play();
    }
}
