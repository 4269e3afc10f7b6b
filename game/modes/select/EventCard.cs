namespace TeeSurge;

/// <summary>The card of an event on the mode page: it is there while the event runs, tells how the player does.</summary>
public abstract class EventCard : Component
{
    /// <summary>Who hasn't come so far can't play.</summary>
    internal const int cLeastTour = 3;
    const float cLookEvery = 1;

    enum State { Locked, Soon, Open, Counting }

    public Countdown vTime = null!;
    public Text vShots = null!, vRecord = null!, vWhy = null!;
    public Node vGo = null!, vLocked = null!, vTimeRoot = null!, vRecordRoot = null!, vDownload = null!;
    public DownloadMapGauge vDownloadGauge = null!;
    /// <summary>Places lost since the player last looked.</summary>
    [Optional] public Text? vRecordChange;
    /// <summary>Beside a record that counts gems.</summary>
    [Optional] public Node? vRewardObj;
    [Optional] public BtnTooltipChristmasEvent? vHoliday;
    [Optional] public TourEventInfoChristmasEvent? vHolidayInfo;

    /// <summary>A place wins a bag.</summary>
    const string cBag = "event_christmas_tooltip";

    float mNextLook;
    GMEventSpec? mSeason;

    protected (int Course, int Hole) mMap { get; private set; }

    protected static GameUserData User => GameUserData.main;

    /// <summary>The season that runs, begins soon, or was just played.</summary>
    protected abstract GMEventSpec? FindSeason();
    protected abstract (int Course, int Hole) FindMap(GMEventSpec pSeason);
    protected abstract NewAssetBundleMgr.ChannelType aChannel { get; }
    protected abstract int aFreeShot { get; }
    protected abstract int aPayShot { get; }
    /// <summary>How the player has done in this season; empty before his first attempt.</summary>
    protected abstract string aRecord { get; }
    protected virtual bool aIsCounted => false;
    protected virtual int aPlacesLost => 0;
    /// <summary>Still to be won in this season, where the record tells of it.</summary>
    protected virtual int aGemsLeft => 0;
    /// <summary>When the event belongs to a holiday, and what that brings.</summary>
    protected virtual (string Open, string Close, string TextKey) aHoliday => ("", "", cBag);
    /// <summary>Between the last attempt and the next season.</summary>
    protected virtual string aOverKey => "EventCard_Counting";
    /// <summary>On to the tee.</summary>
    protected abstract void Play();

    State Now => User.aMaxTour < cLeastTour ? State.Locked : mSeason is not { } season ? State.Counting
        : TimeUtil.ServerUtcNow < season.aStartDate ? State.Soon : aIsCounted || TimeUtil.ServerUtcNow >= season.aEndDate ? State.Counting : State.Open;

    public bool aCanPlay => mSeason != null && Now == State.Open;
    protected bool aIsFree => aCanPlay && aFreeShot > 0;

    /// <returns>Whether it can be seen.</returns>
    public bool Init()
    {
        Show();
        if (vHoliday) vHoliday.SetInactiveUI();
        if (vHolidayInfo) vHolidayInfo.SetInactiveUI();
        if (aCanPlay && vHolidayInfo) vHolidayInfo.Init(aHoliday.Open, aHoliday.Close, Words.Of(aHoliday.TextKey == cBag ? "event_christmas_desc" : aHoliday.TextKey));
        else if (vHoliday) vHoliday.Init(aHoliday.Open, aHoliday.Close, Words.Of(aHoliday.TextKey), 1);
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
        vWhy.Value = Words.Of(state switch { State.Locked => "EventCard_Locked", State.Soon => "EventCard_Soon", _ => aOverKey });
        vTimeRoot.Active = state != State.Counting;
        vTime.Begin(state == State.Soon ? season.aStartDate : season.aEndDate);
        var shots = aFreeShot + aPayShot;
        vShots.Value = shots > 0 ? Words.Of("EventCard_Shots", shots) : Words.Of("Lobby_Play_Match");
        vRecord.Value = state == State.Open ? aRecord : "";
        vRecordRoot.Active = vRecord.Value != "";
        vRewardObj.Show(aGemsLeft > 0);
        if (!vRecordChange) return;
        vRecordChange.Node.Parent.Show(vRecordRoot.Active && aPlacesLost > 0);
        vRecordChange.Value = $"-{aPlacesLost}";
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
        if (aCanPlay && !vDownload.Active) Play();
    }
}
