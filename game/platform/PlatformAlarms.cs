namespace TeeSurge;

/// <summary>Shows reminders over the game while the player looks elsewhere. One that falls due at another time is dropped.</summary>
public sealed class PlatformAlarms : Component
{
    static long sNext;
    bool mFocused = true;

    static PlatformAlarms() => Loop.Resetting += () => sNext = 0;

    static long Now => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    public static void Set(int pId, long pDelay, string pMessage)
    {
        var state = PlatformState.Read();
        state.This.Alarms[pId] = new(Now + pDelay, pMessage);
        Keep(state);
    }

    /// <param name="pId">All if there is none.</param>
    public static void Cancel(int? pId)
    {
        var state = PlatformState.Read();
        if (pId is { } one) state.This.Alarms.Remove(one);
        else state.This.Alarms.Clear();
        Keep(state);
    }

    static void Keep(PlatformState pState)
    {
        pState.Save();
        Plan(pState);
    }

    static void Plan(PlatformState pState) => sNext = pState.This.Alarms.Count == 0 ? long.MaxValue : pState.This.Alarms.Values.Min(a => a.Due);

    protected override void WhenFocused(bool focused) => mFocused = focused;

    protected override void EachFrame()
    {
        if (Now < sNext) return;
        var state = PlatformState.Read();
        var alarms = state.This.Alarms;
        var due = alarms.Where(a => a.Value.Due <= Now).OrderBy(a => a.Value.Due).ToList();
        foreach (var (id, alarm) in due)
        {
            alarms.Remove(id);
            if (!mFocused && TextOf(alarm.Message) is { } text) AlertUI.ShowInlineNotice(text);
        }
        if (due.Count > 0) Keep(state);
        else Plan(state);
    }

    static string? TextOf(string pMessage)
    {
        try
        {
            return (Json.Parse(pMessage) as JsonObj)?.GetValueOrDefault("content") as string;
        }
        catch (System.Text.Json.JsonException e)
        {
            Log.Error("A reminder can't be read: " + e.Message);
            return null;
        }
    }
}
