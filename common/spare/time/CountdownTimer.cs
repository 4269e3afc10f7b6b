using System.Collections;

namespace TeeSurge;

/// <summary>Counts down to zero, shows it, and calls back.</summary>
public sealed class CountdownTimer : Component
{
    public bool vIsStartOnEnable = true;
    public float vStartTime = 15;
    [Optional] public Text? vUIText;
    float mTimer;
    int mShown = -1;
    bool mIsUpdating, mHasRoutine;

    public bool aIsPaused { get; set; }
    public Action? aOnCountdownEndDelegate { get; set; }

    public float aTimer
    {
        get => mTimer;
        set
        {
            mTimer = value;
            Show();
        }
    }

    protected override void WhenEnabled()
    {
        if (vIsStartOnEnable) StartCountdown(vStartTime);
    }

    protected override void WhenDisabled()
    {
        mIsUpdating = mHasRoutine = false;
        StopAll();
    }

    /// <summary>Starts, or goes on from a new value.</summary>
    public void StartCountdown(float pStartTime)
    {
        mTimer = pStartTime;
        mIsUpdating = true;
        // One that was stopped in this frame goes on: two would count twice as fast.
        if (!mHasRoutine) Run(Count());
    }

    public void SetCountdown(float pStartTime) => aTimer = pStartTime;
    public void StopCountdown() => mIsUpdating = false;

    IEnumerator Count()
    {
        mHasRoutine = true;
        while (mIsUpdating)
        {
            Show();
            if (!aIsPaused && (mTimer -= Clock.Delta) <= 0)
            {
                mTimer = 0;
                break;
            }
            yield return null;
        }
        Show();
        mIsUpdating = mHasRoutine = false;
        aOnCountdownEndDelegate?.Invoke();
    }

    /// <summary>Seconds and hundredths below a minute, else minutes and seconds.</summary>
    void Show()
    {
        if (!vUIText) return;
        var minutes = (int)(mTimer / 60);
        var rest = mTimer - 60 * minutes;
        var (whole, part) = minutes < 1 ? ((int)rest, (int)((rest - (int)rest) * 100)) : (minutes, (int)rest);
        var shown = (minutes < 1 ? 0 : 1 << 30) | whole << 8 | part;
        if (shown == mShown) return;
        mShown = shown;
        vUIText.Value = minutes < 1 ? $"{whole:00}:{part:00}" : $"{whole}:{part:00}";
    }
}
