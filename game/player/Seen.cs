using System.Globalization;

namespace TeeSurge;

/// <summary>What the signed-in golfer was shown already today, by his own calendar; or within a span of time.</summary>
public static class SeenToday
{
    const string cKey = "seen_";

    public static bool Is(string key) => At(key) is { } seen && TimeUtil.GetLocalTime(seen).Date == TimeUtil.GetLocalTime(TimeUtil.ServerUtcNow).Date;

    /// <summary>A clock that was set back doesn't hide a thing for longer.</summary>
    public static bool Is(string key, TimeSpan span) => At(key) is { } seen && (TimeUtil.ServerUtcNow - seen).Duration() < span;

    public static void Mark(string key) => GolfPlayerPref.aAccount?.Set(cKey + key, TimeUtil.ServerUtcNow.Ticks.ToString(CultureInfo.InvariantCulture));

    static DateTime? At(string key) =>
        long.TryParse(GolfPlayerPref.aAccount?.GetText(cKey + key), CultureInfo.InvariantCulture, out var ticks) && ticks > 0 && ticks < DateTime.MaxValue.Ticks ? new(ticks) : null;
}

/// <summary>What the signed-in golfer was shown already, ever.</summary>
public static class SeenOnce
{
    const string cKey = "once_";

    public static bool Is(string key) => GolfPlayerPref.aAccount?.GetInt(cKey + key) > 0;
    public static void Mark(string key) => GolfPlayerPref.aAccount?.Set(cKey + key, 1);
}
