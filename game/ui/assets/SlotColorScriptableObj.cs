/*
 * Looks up a slot's text colour by grade. Grades are clamped to the list, so with three colours
 * grade 7 gets the last one, and an empty list gives opaque white.
 */
namespace TeeSurge;

/// <summary>Text colours of ball and club slots, by grade.</summary>
public sealed class SlotColorScriptableObj
{
    public List<Color> vBallNameColor = [], vBallCountColor = [], vClubNameColor = [];

    public Color GetBallNameColor(int pGrade) => Of(vBallNameColor, pGrade);
    public Color GetBallCountColor(int pGrade) => Of(vBallCountColor, pGrade);

    static Color Of(List<Color> pColors, int pGrade) => pColors.Count == 0 ? new(255, 255, 255, 255) : pColors[Math.Clamp(pGrade, 0, pColors.Count - 1)];
}
