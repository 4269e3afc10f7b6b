namespace TeeSurge;

/// <summary>Writes the time left into the text on its node, by the server's clock, and tells once when it is over.</summary>
public sealed class Countdown : Component
{
    /// <summary>A text with {0} for the time; none: the time alone.</summary>
    public string vKey = "";
    [Optional] public Text? vText;

    DateTime mEnd = DateTime.MinValue;
    Func<TimeSpan, string>? mFormat;
    Action? mOver;
    long mShown = -1;

    public TimeSpan aLeft => mEnd > TimeUtil.ServerUtcNow ? mEnd - TimeUtil.ServerUtcNow : TimeSpan.Zero;

    /// <param name="end">In universal time.</param>
    /// <param name="over">Runs once, also if the end has passed already; never after another start.</param>
    /// <param name="format">Another form than that of the layout.</param>
    public void Begin(DateTime end, Action? over = null, Func<TimeSpan, string>? format = null)
    {
        (mEnd, mOver, mFormat, mShown) = (end, over, format, -1);
        Tick();
    }

    public void End() => mOver = null;

    protected override void EachFrame()
    {
        if (mEnd != DateTime.MinValue) Tick();
    }

    void Tick()
    {
        var left = aLeft;
        var seconds = (long)Math.Ceiling(left.TotalSeconds);
        if (seconds != mShown)
        {
            mShown = seconds;
            Write(TimeSpan.FromSeconds(seconds));
        }
        if (left > TimeSpan.Zero || mOver is not { } over) return;
        mOver = null;
        over();
    }

    void Write(TimeSpan pLeft)
    {
        if (!vText) vText = Node.Get<Text>();
        if (!vText) return;
        var time = mFormat?.Invoke(pLeft) ?? StringBuilderUtil.get.GetTimeLeft(pLeft);
        vText.Value = vKey == "" ? time : Words.Of(vKey, time);
    }
}
