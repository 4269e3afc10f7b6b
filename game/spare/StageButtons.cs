namespace TeeSurge;

/// <summary>Opens a chat's panel while a match is played.</summary>
public sealed class UIChatButton : Component
{
    public Animator vPanAnimator = null!;

    protected override void WhenCreated()
    {
        if (!vPanAnimator) Logger.LogError("vPanAnimator is empty - " + Node.Name);
    }

    public void OnClickChat() => vPanAnimator.Trigger("IsChatPress");
}

/// <summary>A button of the spin that knows its match.</summary>
public sealed class UIBallSpinButton : Component
{
    public GolfTour? aGolfTour { get; private set; }

    protected override void WhenCreated()
    {
        aGolfTour = Node.FindAny<GolfTour>();
        if (!aGolfTour) Logger.LogError("aGolfTour is empty - " + Node.Name);
    }
}
