using System.Globalization;

namespace TeeSurge;

/// <summary>The device's, the server's and the player's clock; the instance owns the game's time scale.</summary>
public sealed class TimeUtil : Component
{
    /// <summary>Milliseconds. What a message and a long frame take makes this machine look ahead, too.</summary>
    const double cLeastOffset = 30, cLongestWay = 60_000;
    static double _serverOffset;
    static TimeUtil? sInstance;

    public Key vSlowTimeKeyCode = Key.LeftShift, vFastTimeKeyCode = Key.Space;
    public float vSlowTimeScale = 0.1f, vFastTimeScale = 5;

    DateTime mSyncTime, mPreSyncTime;
    float mAccelTimeScale = 1, mNormalTimeScale = 1, mDebugAccelTimeScale = 1;
    bool mIsDebugTimeAcceled;

    static TimeUtil() => Loop.Resetting += () =>
    {
        sInstance = null;
        _serverOffset = 0;
        aDeviceUtcNow = () => DateTime.UtcNow;
    };

    /// <summary>The machine's clock; tests set their own.</summary>
    internal static Func<DateTime> aDeviceUtcNow { get; set; } = () => DateTime.UtcNow;

    /// <summary>The seconds that this machine's clock is ahead of the server's, as the session measured them.</summary>
    internal static Func<double>? aServerLag { get; set; }
    /// <summary>The player's time zone in minutes.</summary>
    internal static Func<int>? aPlayerZone { get; set; }
    internal static Func<bool>? aIsLive { get; set; }

    public static DateTime UtcNow => aDeviceUtcNow().AddMilliseconds(_serverOffset);
    public static DateTime Now => aDeviceUtcNow().ToLocalTime().AddMilliseconds(_serverOffset);

    /// <summary>The game server's time, by the difference measured at login.</summary>
    public static DateTime ServerUtcNow => _serverOffset != 0 ? UtcNow : aDeviceUtcNow().AddSeconds(-(aServerLag?.Invoke() ?? 0));

    /// <summary>The wall clock in the player's time zone.</summary>
    public static DateTime TimeZoneNow => GetLocalTime(UtcNow);

    /// <summary>Stands for "not set" in all records.</summary>
    public static DateTime InitDateTime { get; } = new(1970, 1, 1);

    public static DateTime GetLocalTime(DateTime pTime) => pTime.AddMinutes(ZoneOffset);
    static int ZoneOffset => aPlayerZone?.Invoke() ?? 0;

    /// <summary>The next midnight in the player's zone, when the day's counters begin anew.</summary>
    public static DateTime GetLocalUtcMidnightTime() => ServerUtcNow.AddMinutes(ZoneOffset).Date.AddDays(1).AddMinutes(-ZoneOffset);

    /// <summary>Only development servers may move the clock: forward, or back if this machine's is wrong, or rounds would end before their time.</summary>
    public static void SetServerOffset(double pOffset)
    {
        _serverOffset = aIsLive?.Invoke() == true || pOffset is > -cLongestWay and < cLeastOffset ? 0 : pOffset;
    }

    /// <summary>Reads fourteen digits: year, month, day, hour, minute, second.</summary>
    public static DateTime ConvertStrToDateTime(string pText)
    {
        int Part(int from, int count) => int.Parse(pText.AsSpan(from, count), CultureInfo.InvariantCulture);
        if (pText.Length < 14) throw new FormatException($"\"{pText}\" is no date");
        return new(Part(0, 4), Part(4, 2), Part(6, 2), Part(8, 2), Part(10, 2), Part(12, 2));
    }

    public static DateTime ConvertStrToDateTimeInClient(string pText)
    {
        var p = pText.Split('/', ' ', ':', '-');
        if (p.Length < 6) throw new FormatException($"\"{pText}\" is no date");
        int Part(int i) => int.Parse(p[i], CultureInfo.InvariantCulture);
        return new(Part(0), Part(1), Part(2), Part(3), Part(4), Part(5));
    }

    public static bool valid => sInstance;

    public static TimeUtil get
    {
        get
        {
            if (sInstance) return sInstance;
            new Node("").Add<TimeUtil>();
            return sInstance!;
        }
    }

    public bool aIsTimePaused { get; private set; }
    public bool aIsTimeAcceled { get; private set; }

    public float aNormalTimeScale
    {
        get => mNormalTimeScale;
        set
        {
            mNormalTimeScale = value;
            UpdateTimeScale();
        }
    }

    public float aAccelTimeScale
    {
        get => mIsDebugTimeAcceled ? mAccelTimeScale * mDebugAccelTimeScale : mAccelTimeScale;
        set
        {
            mAccelTimeScale = value;
            UpdateTimeScale();
        }
    }

    /// <summary>A time that goes on with the device's clock from whatever it was set to.</summary>
    public DateTime aSyncTime
    {
        get => mSyncTime;
        set
        {
            mSyncTime = value;
            mPreSyncTime = UtcNow;
        }
    }

    public TimeSpan GetRemainTime(DateTime pStart, DateTime pEnd) => pEnd - pStart;
    public TimeSpan GetRemainTime(DateTime pEnd) => pEnd - mSyncTime;
    public bool IsAvailableTime(DateTime pStart, DateTime pEnd) => pStart <= mSyncTime && mSyncTime <= pEnd;

    public void PauseTime(bool pIsTimePaused)
    {
        aIsTimePaused = pIsTimePaused;
        UpdateTimeScale();
    }

    public void AccelTime(bool pIsTimeAcceled)
    {
        aIsTimeAcceled = pIsTimeAcceled;
        UpdateTimeScale();
    }

    public void AccelTime(float pAccelTimeScale)
    {
        mAccelTimeScale = pAccelTimeScale;
        AccelTime(true);
    }

    public void DebugAccelTime(bool pIsDebugTimeAcceled)
    {
        mIsDebugTimeAcceled = pIsDebugTimeAcceled;
        UpdateTimeScale();
    }

    public void DebugAccelTime(float pDebugAccelTimeScale)
    {
        mDebugAccelTimeScale = pDebugAccelTimeScale;
        DebugAccelTime(true);
    }

    /// <summary>The only place that writes the engine's time scale.</summary>
    public void UpdateTimeScale() => Clock.Scale = aIsTimePaused ? 0
        : (aIsTimeAcceled ? mAccelTimeScale : mNormalTimeScale) * (mIsDebugTimeAcceled ? mDebugAccelTimeScale : 1);

    protected override void WhenCreated()
    {
        if (sInstance)
        {
            Destroy(Node);
            return;
        }
        OnCreate();
    }

    public void OnCreate()
    {
        sInstance = this;
        Node.Keep(Node);
        mPreSyncTime = UtcNow;
    }

    protected override void EachFrame()
    {
        var now = UtcNow; // a clock on the wall is put back once a year
        // Somebody may set this one back, too; the server's time goes on all the same.
        if (now > mPreSyncTime) mSyncTime += now - mPreSyncTime;
        mPreSyncTime = now;
        if (!Host.Developer) return;
        DebugKey(vSlowTimeKeyCode, vSlowTimeScale);
        DebugKey(vFastTimeKeyCode, vFastTimeScale);
    }

    void DebugKey(Key pKey, float pScale)
    {
        if (Input.Down(pKey)) DebugAccelTime(pScale);
        if (Input.Up(pKey)) DebugAccelTime(false);
    }
}
