/*
 * Measures the frame rate and writes it into a Text on the same node. FPSDisplay counts frames in
 * a coroutine and shows the figures from EachFrame; FpsGuiText derives its value straight from the
 * smoothed frame time.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Frames a second, now and over the last second.</summary>
public sealed class FPSDisplay : Component
{
    const float cFPSUpdateDelay = 1;
    public Key applicationExitKey;

    public float aFPSCurrent { get; private set; } = 1;
    public float aFPSAverage { get; private set; } = 1;

    protected override void WhenStarted() => Run(Measure());

    IEnumerator Measure()
    {
        float sum = 0, timer = cFPSUpdateDelay;
        for (var counter = 0; ; )
        {
            yield return null;
            // A frame without elapsed time would divide by zero below.
            if (Clock.Delta == 0) continue;
            sum += Clock.Delta;
            counter++;
            aFPSCurrent = 1 / Clock.Delta;
            if ((timer -= Clock.Delta) > 0) continue;
            // Divides by the time really summed, not by the one second planned: three frames of
            // 0.4 give 3 / 1.2 = 2.5.
            aFPSAverage = counter / sum;
            (sum, counter, timer) = (0, 0, cFPSUpdateDelay);
        }
    }

    protected override void EachFrame()
    {
        // Multiplying by Clock.Scale takes the time scale out again: 120 at a scale of 0.5 shows
        // as 60.
        if (Node.Get<Text>() is { } text) text.Value = $"FPS {aFPSAverage * Clock.Scale:F} ({aFPSCurrent * Clock.Scale:F})";
        if (applicationExitKey == Key.None || !Input.Up(applicationExitKey)) return;
        Log.Info("Application.Quit() - " + this);
        Host.Quit();
    }
}

public sealed class FpsGuiText : Component
{
    [Optional] public Text? vGUIText;

    protected override void WhenStarted()
    {
        if (!vGUIText) Log.Error("vGUIText is empty - " + this);
    }

    protected override void EachFrame()
    {
        if (Node.Get<Text>() is { } text && Clock.SmoothDelta > 0) text.Value = $"FPS {1 / Clock.SmoothDelta}";
    }
}
