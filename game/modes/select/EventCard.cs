using System.Collections;

namespace TeeSurge;

/// <summary>The card of an event on the mode page: it is there while the event runs, tells how the player does, and leads straight to the tee.</summary>
public abstract class EventCard : Component
{
    const int cLeastTour = 3;
    const float cLookEvery = 1;

    enum State { Locked, Soon, Open, Counting }

    public Countdown vTime = null!;
    public Text vShots = null!, vRecord = null!, vWhy = null!;
    public Node vGo = null!, vLocked = null!, vTimeRoot = null!, vRecordRoot = null!, vDownload = null!;
    public DownloadMapGauge vDownloadGauge = null!;

    float mNextLook;
    GMEventSpec? mSeason;
    (int Course, int Hole) mMap;

    protected static GameUserData User => GameUserData.main;

    /// <summary>The season that runs, begins soon, or was just played.</summary>
    protected abstract GMEventSpec? FindSeason();
    protected abstract (int Course, int Hole) FindMap(GMEventSpec pSeason);
    protected abstract NewAssetBundleMgr.ChannelType aChannel { get; }
    protected abstract EventUser? aUser { get; }
    /// <summary>How the player has done in this season; empty before his first attempt.</summary>
    protected abstract string aRecord { get; }
    protected virtual bool aIsCounted => false;
    protected abstract HttpPacket Enter(HttpClient pServer);
    protected abstract AttemptMode NewMode();

    State Now => User.aMaxTour < cLeastTour ? State.Locked : mSeason is not { } season ? State.Counting
        : TimeUtil.ServerUtcNow < season.aStartDate ? State.Soon : aIsCounted || TimeUtil.ServerUtcNow >= season.aEndDate ? State.Counting : State.Open;

    public bool aCanPlay => mSeason != null && Now == State.Open;
    protected bool aIsFree => aCanPlay && aUser is { aFreeShot: > 0 };

    /// <returns>Whether it can be seen.</returns>
    public bool Init()
    {
        Show();
        return Node.Active = mSeason != null;
    }

    void Show()
    {
        mNextLook = cLookEvery;
        mSeason = FindSeason();
        if (mSeason is not { } season) return;
        mMap = FindMap(season);
        var state = Now;
        var isLoading = vDownload.Active;
        vGo.Active = state == State.Open && !isLoading;
        vLocked.Active = state != State.Open && !isLoading;
        vWhy.Value = Words.Of(state switch { State.Locked => "EventCard_Locked", State.Soon => "EventCard_Soon", _ => "EventCard_Counting" });
        vTimeRoot.Active = state != State.Counting;
        vTime.Begin(state == State.Soon ? season.aStartDate : season.aEndDate);
        var shots = aUser is { } user ? user.aFreeShot + user.aPayShot : 0;
        vShots.Value = shots > 0 ? Words.Of("EventCard_Shots", shots) : Words.Of("Lobby_Play_Match");
        vRecord.Value = state == State.Open ? aRecord : "";
        vRecordRoot.Active = vRecord.Value != "";
    }

    protected override void EachFrame()
    {
        var isLoading = vDownloadGauge.Follow(aChannel, 0, mMap.Course, mMap.Hole);
        if (isLoading == vDownload.Active && (mNextLook -= Clock.Delta) > 0) return;
        vDownload.Active = isLoading;
        Show();
    }

    public void OnClickGo()
    {
        if (aCanPlay && !vDownload.Active) Run(Go());
    }

    /// <summary>The server puts the golfer into this season's group, then the hole is fetched.</summary>
    IEnumerator Go()
    {
        using var hold = GameLock.Hold("EventCard", this);
        if (hold == null || HttpClient.main is not { } server) yield break;
        var reply = Enter(server);
        yield return reply;
        if (reply.aCode != ERRCODE.NONE) yield break;
        var (course, hole) = mMap;
        if (course > 0) yield return aChannel == NewAssetBundleMgr.ChannelType.LongDriver ? NewAssetBundleMgr.instance.DownloadLongDriver(course, hole) : NewAssetBundleMgr.instance.DownloadPuttChallenge(course, hole);
        hold.Dispose(); // the change of scene takes the lock
        new StageEntry(NewMode(), aGolfers: 1).Open();
    }
}
