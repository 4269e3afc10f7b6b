namespace TeeSurge;

public sealed partial class GameUserData
{
    const int cStoreUpdate = 0, cOtherNotice = -1;

    public List<Mail> aInbox { get; private set; } = [];
    /// <summary>Sharing the feed is offered: it was not rewarded today.</summary>
    public bool aShowFeed { get; private set; }
    public long aFacebookNews { get; set; }
    public List<LobbyNews> aLobbyNews { get; private set; } = [];
    /// <summary>The most important first.</summary>
    public List<LobbyNewsEvent> aLobbyNewsEvent { get; private set; } = [];
    /// <summary>The player's own recorded matches.</summary>
    public List<MatchRecord> aMatchRecords { get; private set; } = [];
    /// <summary>Recorded matches that the player has reported.</summary>
    public List<long> aAbuseReports { get; private set; } = [];

    public void UpdateMail(List<Mail>? pMails)
    {
        aInbox = pMails ?? [];
        Changed.Raise();
    }

    public void UpdateFacebookState(DateTime pRewarded) => aShowFeed = !IsTodayForPlayer(pRewarded);
    public void UpdateNews(List<LobbyNews>? pNews) => aLobbyNews = pNews ?? [];
    public void UpdateNewsEvent(List<LobbyNewsEvent>? pEvents) => aLobbyNewsEvent = [.. (pEvents ?? []).OrderBy(e => e.aExposurePriority).ThenBy(e => e.aId)];
    public void UpdateReplay(List<MatchRecord>? pRecords) => aMatchRecords = pRecords ?? [];

    public LobbyNewsEvent? GetLobbyNewsEvent(int pId) => aLobbyNewsEvent.Find(e => e.aId == pId);

    /// <summary>The store has a newer version.</summary>
    public static bool aIsOldVersion => MaintenanceChecker.GetVersion(Host.Version) < MaintenanceChecker.GetVersion(MaintenanceChecker.Instance is { } checker ? checker.aAppVersionStr : "");

    /// <summary>The current announcements. That of a new version is only for older ones.</summary>
    /// <param name="pLimit">0 for all.</param>
    public List<LobbyNewsEvent> GetNewsEventList(int pLimit)
    {
        var now = TimeUtil.ServerUtcNow;
        var isOld = aIsOldVersion;
        var events = aLobbyNewsEvent.Where(e => e.aEventDesc != null && e.aNewsNotice != 0 && e.aStartDate <= now && now < e.aEndDate
                                                && (isOld || GetNoticeUpdateType(e.aId) != cStoreUpdate));
        return [.. pLimit > 0 ? events.Take(pLimit) : events];
    }

    /// <summary>0 for an announcement that leads to the store's update, -1 for any other.</summary>
    public int GetNoticeUpdateType(int pEventId)
    {
        if (GetLobbyNewsEvent(pEventId)?.aEventDesc?.aUrl is not { } link) return cOtherNotice;
        if (Uri.TryCreate(link, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps)) return cOtherNotice;
        return link.Split(':') is [_, "0"] ? cStoreUpdate : cOtherNotice;
    }

    public void AddAbuseRecordId(long pRecordId)
    {
        if (!IsAbuseReported(pRecordId)) aAbuseReports.Add(pRecordId);
    }

    public bool IsAbuseReported(long pRecordId) => aAbuseReports.Contains(pRecordId);
}
