namespace TeeSurge;

/// <summary>A promotion's badge: what it is, and how long still. Whoever fills it shows and hides it.</summary>
public sealed class TourEventInfo : Component
{
    [Optional] public Text? vTextDesc;
    [Optional] public Text? vTextTime;

    protected override void WhenCreated()
    {
        if (!vTextDesc) Logger.LogError("vTextDesc is empty - " + Node.Name);
        if (!vTextTime) Logger.LogError("vTextTime is empty - " + Node.Name);
    }

    public void Init(string pEventDesc, string pEventTime)
    {
        if (vTextDesc) vTextDesc.Value = pEventDesc;
        if (vTextTime) vTextTime.Value = pEventTime;
    }
}
