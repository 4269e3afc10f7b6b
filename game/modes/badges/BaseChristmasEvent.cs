using System.Collections;

namespace TeeSurge;

/// <summary>A badge of a holiday: it is seen between two dates, and comes and goes by itself.</summary>
public class BaseChristmasEvent : Component
{
    const float cCheckEvery = 0.5f;

    Routine? mCheck;

    protected DateTime mOpenDate { get; private set; }
    protected DateTime mCloseDate { get; private set; }

    /// <summary>Dates that don't read leave the badge as it is.</summary>
    public void Init(string pOpenDate, string pCloseDate)
    {
        mCheck?.Stop();
        mCheck = null;
        if (GameConfig.GetSpan(pOpenDate, pCloseDate) is not { } span) return;
        (mOpenDate, mCloseDate) = span;
        // A hidden badge has no routines of its own, and yet it must come back.
        mCheck = Routine.RunGlobal(Check());
    }

    IEnumerator Check()
    {
        while (this)
        {
            invokeChristmasEvent();
            yield return Wait.Seconds(cCheckEvery);
        }
    }

    public void SetInactiveUI()
    {
        mCheck?.Stop();
        mCheck = null;
        Node.Active = false;
    }

    public bool IsCurrentTime() => TimeUtil.UtcNow is var now && mOpenDate <= now && now <= mCloseDate;

    protected virtual void invokeChristmasEvent() => Node.Active = IsCurrentTime();
}
