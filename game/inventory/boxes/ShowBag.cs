namespace TeeSurge;

/// <summary>A closed bag in its parts. The light that leaks from under its hood tells what is the best thing inside.</summary>
public sealed class ShowBag : Component
{
    public Image vLight = null!, vFan = null!, vLeak = null!;
    /// <summary>For each grade, coins and the like first.</summary>
    public Color[] vColors = [];

    public void Leak(int pGrade)
    {
        var color = vColors[Math.Clamp(pGrade, 0, vColors.Length - 1)];
        vLight.Color = color;
        vFan.Color = Color.Lerp(color, Color.White, 0.45f);
        vLeak.Color = Color.Lerp(color, Color.White, 0.7f);
    }
}
