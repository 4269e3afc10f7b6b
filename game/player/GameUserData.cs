namespace TeeSurge;

/// <summary>The player's session: filled at login, kept current by every reply.</summary>
public sealed partial class GameUserData
{
    static GameUserData? sMain;
    static GameUserData() => Loop.Resetting += Clear;

    public static GameUserData main => sMain ??= new();
    public static void Clear() => sMain = null;

    /// <summary>Seconds that the device's clock runs ahead of the server's.</summary>
    public double aServerClientDiffValue { get; private set; }
    public float aServerClientPacketDelay { get; private set; }
    public int aTimeZoneOffset { get; set; }
    public GameChampsData aChampsData { get; } = new();

    public void SetServerDateTime(DateTime pServerUtc, double pDelay)
    {
        aServerClientPacketDelay = (float)pDelay;
        aServerClientDiffValue = 0;
        if (pServerUtc != TimeUtil.InitDateTime) aServerClientDiffValue = (TimeUtil.UtcNow.AddSeconds(pDelay) - pServerUtc).TotalSeconds;
        Log.Warning($"SetServerDateTime aServerClientDiffValue: {aServerClientDiffValue}, pDelay : {pDelay}, \npServerUTC : {pServerUtc}, TimeUtil.UtcNow : {TimeUtil.UtcNow}, OriginalDateUTC : {DateTime.UtcNow}");
    }
}
