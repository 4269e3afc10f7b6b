/*
 * Averages the frame time and writes the rate with the quality's name, touching the text just when
 * the whole number changes. The quality is read once at the start.
 */
namespace TeeSurge;

/// <summary>Shows the frame rate and the quality.</summary>
public sealed class FramerateChecker : Component
{
    const float cSmoothing = 0.1f;

    public Text fpsText = null!;
    float deltaTime;
    int mShown = -1;

    public string currentQ { get; private set; } = "";

    protected override void WhenStarted()
    {
        if (Preferences.Has(AutoQualityDetect.cQualityPrefKey)) currentQ = ((QualityLevel)Preferences.GetInt(AutoQualityDetect.cQualityPrefKey)).ToString();
    }

    protected override void EachFrame()
    {
        // Moves a tenth of the way to the newest frame time. Starting from 0, a first frame of
        // 0.02 s gives 0.002, so about 500 is shown before the rate settles near 50.
        deltaTime += (Clock.Delta - deltaTime) * cSmoothing;
        if (deltaTime <= 0) return;
        var rate = (int)MathF.Ceiling(1 / deltaTime);
        if (rate == mShown) return;
        mShown = rate;
        fpsText.Value = $"{rate}/{currentQ}";
    }
}
