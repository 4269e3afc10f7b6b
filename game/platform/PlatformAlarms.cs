namespace TeeSurge;

/// <summary>Reminds the player while he looks elsewhere: by the desktop, or where that shows nothing by a line over the game. One that falls due at another time is dropped.</summary>
public sealed class PlatformAlarms : Component
{
    const long cLate = 10_000;
    const float cBriefly = 5;

    /// <summary>Those of this device. The game cancels many numbers that were never set, which must not touch the file.</summary>
    static Dictionary<int, PlatformState.Alarm>? sAlarms;
    static long sNext;
    static bool sIsChanged;
    static PlatformAlarms? sMain;
    /// <summary>Late is what fell due while the computer slept: much may come at once then.</summary>
    readonly List<(Task<bool> IsShown, string Text, bool IsLate)> mNotices = [];
    bool mFocused = true;

    static PlatformAlarms() => Loop.Resetting += () => (sAlarms, sNext, sIsChanged, sMain) = (null, 0, false, null);

    protected override void WhenCreated() => sMain = this;

    protected override void WhenDestroyed()
    {
        if (sIsChanged) Write();
        if (ReferenceEquals(sMain, this)) sMain = null;
    }

    static long Now => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
    static Dictionary<int, PlatformState.Alarm> Alarms => sAlarms ??= PlatformState.Read().This.Alarms;

    public static void Set(int pId, long pDelay, string pMessage)
    {
        Alarms[pId] = new(Now + pDelay, pMessage);
        Keep();
    }

    /// <param name="pId">All if there is none.</param>
    public static void Cancel(int? pId)
    {
        if (Alarms.Count == 0 || pId is { } id && !Alarms.Remove(id)) return;
        if (pId == null) Alarms.Clear();
        Keep();
    }

    /// <summary>The game sets many at once; the file is written once for all of them, in the next frame.</summary>
    static void Keep()
    {
        Plan();
        sIsChanged = true;
        if (!sMain) Write();
    }

    static void Write()
    {
        sIsChanged = false;
        PlatformState.Change(state => state.This.Alarms = Alarms);
    }

    static void Plan() => sNext = Alarms.Values.Select(a => a.Due).DefaultIfEmpty(long.MaxValue).Min();

    protected override void WhenFocused(bool focused) => mFocused = focused;

    protected override void EachFrame()
    {
        if (sIsChanged) Write();
        TellWhatWasNotShown();
        if (Now < sNext) return;
        var due = Alarms.Where(a => a.Value.Due <= Now).OrderBy(a => a.Value.Due).ToList();
        foreach (var (id, alarm) in due)
        {
            Alarms.Remove(id);
            if (mFocused || TextsOf(alarm.Message) is not ({ } text, var title) || mNotices.Any(n => n.Text == text)) continue;
            mNotices.Add((DesktopNotice.Show(title ?? "", text), text, Now - alarm.Due > cLate));
        }
        if (due.Count > 0) Keep();
        else Plan();
    }

    /// <summary>Late ones wait for each other, so that each can be read.</summary>
    void TellWhatWasNotShown()
    {
        mNotices.RemoveAll(n => n.IsShown is { IsCompletedSuccessfully: true, Result: true });
        var next = mNotices.FindIndex(n => n.IsShown.IsCompleted && !(n.IsLate && AlertUI.aIsShown));
        if (next < 0) return;
        var (_, text, isLate) = mNotices[next];
        mNotices.RemoveAt(next);
        if (isLate) AlertUI.ShowInlineNotice(text, cBriefly);
        else AlertUI.ShowInlineNotice(text);
    }

    static (string? Text, string? Title) TextsOf(string pMessage)
    {
        try
        {
            return Json.Parse(pMessage) is JsonObj message ? (message.GetValueOrDefault("content") as string, message.GetValueOrDefault("title") as string) : default;
        }
        catch (System.Text.Json.JsonException e)
        {
            Log.Error("A reminder can't be read: " + e.Message);
            return default;
        }
    }
}
