using System.Collections.Concurrent;

namespace TeeSurge;

/// <summary>Shows lines as they are written, the newest last; the oldest give way.</summary>
public sealed class SampleLog : Component
{
    const int KMaxLogSize = 16382;
    /// <summary>Frames until a longer text has its size, to whose end the view then goes.</summary>
    const int cSettling = 3;

    public Text vText = null!;
    public ScrollView vScroll = null!;
    /// <summary>Shows all that the game logs, and not only what it is given.</summary>
    public bool vListens;

    /// <summary>Any thread may write to the log.</summary>
    readonly ConcurrentQueue<string> mLines = [];

    int mFresh;

    public string logText { get; private set; } = "";

    protected override void WhenCreated()
    {
        if (vListens) Log.Written += Listen;
    }

    protected override void WhenDestroyed() => Log.Written -= Listen;

    void Listen(LogLevel pLevel, string pText) => mLines.Enqueue(pText);

    protected override void EachFrame()
    {
        if (mFresh > 0)
        {
            mFresh--;
            vScroll.Normalized = default;
        }
        if (mLines.IsEmpty) return;
        while (mLines.TryDequeue(out var line)) Append(line);
        Show();
    }

    public void Add(string pEntry)
    {
        Append(pEntry);
        Show();
    }

    void Append(string pEntry)
    {
        logText += pEntry + "\n";
        while (logText.Length > KMaxLogSize) logText = logText[(logText.IndexOf('\n') + 1)..];
    }

    void Show()
    {
        vText.Value = logText.Replace('\t', ' '); // fonts have no tab
        mFresh = cSettling;
    }
}
