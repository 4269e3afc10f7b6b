using System.Collections;
using static TeeSurge.GolfRule;

namespace TeeSurge;

/// <summary>Dresses the word for a score: the better the score, the more there is around it.</summary>
public sealed class UIHoleResult : Component
{
    const float cBurst = 0.2f, cOwnRibbon = 640, cOtherRibbon = 760;
    const int cOwnWord = 228, cOtherWord = 170;

    public Text vText = null!, vStrokes = null!;
    public Image vRibbon = null!;
    public Node vShine = null!;
    public Particles vConfetti = null!, vMoreConfetti = null!;

    /// <summary>Called when the word appears. Other words than that of a score stand alone.</summary>
    public void Dress()
    {
        var tour = Node.FindAny<GolfTour>();
        var hole = tour ? tour.aCurrentGolfHole : null;
        var scored = hole != null && vText.Value == hole.GetHoleInTypeString();
        var other = scored && tour!.aIsRivalsTurn;
        Show(scored ? hole!.GetHoleInType() : EHOLEIN_TYPE.None, hole?.aTurnCount ?? 0, other ? hole!.aGolfer.aUserStatus.vName : null);
        // One attempt has no strokes to count.
        if (tour && tour.aMode.aIsAttempt) vRibbon.Node.Active = false;
    }

    /// <param name="pOther">Whose it is, if it is nothing to celebrate here.</param>
    internal void Show(EHOLEIN_TYPE pType, int pStrokes, string? pOther = null)
    {
        var own = pOther == null;
        var great = pType <= EHOLEIN_TYPE.Birdie;
        vText.Size = great ? own ? cOwnWord : cOtherWord : pType is EHOLEIN_TYPE.Par or EHOLEIN_TYPE.None ? 110 : 90;
        vText.BestFitMax = vText.Size;
        vShine.Active = great && own;
        vRibbon.Node.Active = pType <= EHOLEIN_TYPE.Par;
        vRibbon.Sprite = Assets.Load<Sprite>(!own ? "ribbon_coral" : pType <= EHOLEIN_TYPE.Eagle ? "ribbon_violet" : "ribbon_sky");
        vRibbon.Node.Rect!.Size = vRibbon.Node.Rect.Size with { X = own ? cOwnRibbon : cOtherRibbon };
        vStrokes.Value = own ? Words.Of("Stage_HoledIn", pStrokes) : Words.Of("Stage_HoledIn_Other", pOther, pStrokes);
        if (great && own) Run(Burst(pType <= EHOLEIN_TYPE.Eagle));
    }

    IEnumerator Burst(bool pTwice)
    {
        yield return Wait.Seconds(cBurst);
        vConfetti.Play();
        if (pTwice) vMoreConfetti.Play();
    }
}
