namespace TeeSurge;

/// <summary>Shows a feature one step after the other; a tap anywhere leads on. What a step opens is up to the guide.</summary>
public abstract class GuideOverlay : Component
{
    public GuideMask vMask = null!;
    public List<GuideStep> vSteps = [];
    /// <summary>Nothing else can be started before the first window is open.</summary>
    public bool vLocksAtStart;

    Action? mEnded;
    Routine? mOpening;
    Hold? mHold;

    /// <summary>-1 while it doesn't run.</summary>
    public int aStep { get; private set; } = -1;

    protected override void WhenCreated()
    {
        vMask.vPress = false;
        vMask.Tapped.Add(Next);
        vMask.Lost.Add(End);
    }

    public void Start(Action? pEnded)
    {
        if (aStep >= 0 || vSteps.Count == 0) return;
        mEnded = pEnded;
        if (vLocksAtStart) Lock();
        Open(0);
    }

    bool Lock()
    {
        if (GameLock.Hold(vMask.Node.Name, this) is not { } hold) return false;
        mHold = hold;
        return true;
    }

    public virtual void Next()
    {
        if (aStep < 0 || !Lock()) return;
        if (aStep + 1 < vSteps.Count) Open(aStep + 1);
        else End();
    }

    public void End()
    {
        if (aStep < 0) return;
        aStep = -1;
        Stop(mOpening);
        vMask.Close();
        mHold?.Dispose();
        mEnded?.Invoke();
    }

    void Open(int pStep)
    {
        aStep = pStep;
        ShowStep(pStep);
        Stop(mOpening);
        mOpening = Run(Show());

        System.Collections.IEnumerator Show()
        {
            yield return vMask.Open(vSteps[pStep], SecondOf(pStep));
            mHold?.Dispose();
        }
    }

    /// <summary>Opens the page, tab or popup that the step is about.</summary>
    protected virtual void ShowStep(int pStep) { }

    protected virtual GuideStep? SecondOf(int pStep) => null;
}
