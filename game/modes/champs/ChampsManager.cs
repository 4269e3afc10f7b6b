using System.Collections;

namespace TeeSurge;

/// <summary>The only one who asks the server where the player's championship stands. Whoever shows it follows <see cref="Changed"/>.</summary>
public sealed class ChampsManager : MonoSingleton<ChampsManager>
{
    public const float cUpdateInterval = 60, cMaxEnterDelay = 10;
    const float cLongestAnswer = 10, cLookEvery = 1;
    const string cLobby = "Lobby";

    Routine? mEnterDelay;
    Hold? mEntering;
    /// <summary>The stage that the last open answer was about.</summary>
    (int Uid, int Round, int Session) mStage;
    float mAsked;

    /// <summary>What the server said last: between two stages it counts results.</summary>
    public bool aServerOpen { get; private set; }
    /// <summary>The championship's card is shown and wants to hear of a new stage.</summary>
    public bool aGolfTourSelectActive { get; set; }
    /// <summary>The round in which the last best play was watched, to come back to; -1 for none.</summary>
    public int aLastReplayRound { get; set; } = -1;
    /// <summary>An entry was sent and not confirmed yet.</summary>
    public bool aIsEntering => mEnterDelay != null;
    public WiredEvent Changed { get; } = new();

    /// <summary>Another stage runs than the one that the session knows.</summary>
    public bool aIsStale => aServerOpen && GetStage() is { Round: > 0 } stage && stage != mStage;

    static (int Uid, int Round, int Session) GetStage() =>
        EventSpecTable.get.GetActiveChampionShipEvent() is { } current && ChampsClock.FindStage(current, TimeUtil.UtcNow) is var stage ? (current.aEventUid, stage.aRound, stage.aSession) : default;

    public void SetServerOpen(bool pOpen)
    {
        aServerOpen = pOpen;
        if (pOpen) mStage = GetStage();
        Logger.Log($">> ChampsManager.SetServerOpen: open = {pOpen}");
    }

    /// <summary>The server has confirmed an entry.</summary>
    public void Refresh()
    {
        SetEnterDelayCallback(false);
        Changed.Raise();
    }

    /// <summary>An entry is confirmed by a message of its own. If that doesn't come in time, the session starts over.</summary>
    public void SetEnterDelayCallback(bool pOn)
    {
        mEnterDelay?.Stop();
        mEnterDelay = null;
        mEntering?.Dispose();
        if (!pOn) return;
        // Usually the popup that sent the entry has the lock, and keeps it.
        mEntering = GameLock.Hold(nameof(SetEnterDelayCallback), this);
        mEnterDelay = Run(RestartAfterEnterDelay());
    }

    IEnumerator RestartAfterEnterDelay()
    {
        // It can't come before the server has read the request, which may take longer.
        for (var left = cMaxEnterDelay; left > 0; left -= HttpClient.main is { aIsWaiting: true } ? 0 : Clock.Delta) yield return null;
        mEnterDelay = null;
        GameLock.GetInstance().ReleaseLock();
        if (GameNetworkManager.sMain is { } network && network && network.vCenterIOClient) network.vCenterIOClient.StartAliveCoroutine();
        if (GameManager.main is { } game && game) game.ChangeScene(SceneEState.ELoading);
    }

    /// <param name="pPrev">The table of the stage that ended last.</param>
    /// <param name="pWithUser">Once it is open, the player's entries too.</param>
    public IEnumerator Renew(bool pPrev, bool pWithUser = false)
    {
        mAsked = Clock.Now;
        if (HttpClient.main is { } client)
        {
            yield return Answer(client.RequestMyChampsInfo(pPrev, null));
            if (pWithUser && aServerOpen) yield return Answer(client.RequestUserInfo(GameUserData.main.aLoginId, null));
        }
        Changed.Raise();
    }

    /// <summary>Waits for a request, but not for ever.</summary>
    internal static IEnumerator Answer(HttpPacket pRequest)
    {
        for (var left = cLongestAnswer; !pRequest.aEnded && left > 0; left -= Clock.Delta) yield return null;
    }

    /// <summary>Whoever comes back after a sleep doesn't wait for the next look.</summary>
    protected override void WhenPaused(bool paused) => mAsked = float.NegativeInfinity;

    protected override void WhenStarted()
    {
        StopAll();
        Run(UpdateServerOpen());
    }

    /// <summary>Looks whether results are counted, while somebody is in the lobby.</summary>
    IEnumerator UpdateServerOpen()
    {
        mAsked = Clock.Now;
        while (true)
        {
            yield return Wait.Seconds(cLookEvery);
            if (aServerOpen && !(aGolfTourSelectActive && aIsStale) || MemPlayerPrefs.instance.GetString(GameSceneManager.cCurrentScene) != cLobby) continue;
            if (EventSpecTable.get.GetActiveChampionShipEvent() is not { } champs || ChampsClock.IsCounting(champs, TimeUtil.UtcNow)) continue;
            if (Clock.Now - mAsked < Math.Min(cUpdateInterval, Math.Max(1, ChampsClock.GetCountingSeconds(champs)))) continue;
            yield return Renew(true, true);
            if (!aServerOpen) continue;
            champs.CalculateRoundSession();
            if (aGolfTourSelectActive && Node.FindAny<GolfChampionship>() is { } flow && flow) yield return flow.Show(true);
        }
    }
}
