namespace TeeSurge;

/// <summary>What helps to measure the weather; it goes unless a developer does so.</summary>
public sealed class DevWeatherTest : Component
{
    protected override void WhenStarted()
    {
        if (Node.FindAny<StageTester>() is { weatherPerfTest: false }) Node.Active = false;
    }
}
