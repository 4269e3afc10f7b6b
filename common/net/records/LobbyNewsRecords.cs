/*
 * Holds what the lobby shows: mail, articles, event announcements and the player's own matches.
 * LobbyInfo is the container, and its lists refer to the article and announcement classes below.
 * The only derived value is the feed reward date, which falls back to the smallest date when there
 * is no feed information.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>Mail, news and own matches as the lobby gets them.</summary>
    public class LobbyInfo
    {
        /// <summary>
        /// Wraps a single date so that its absence can be told by a null aFeedInfo.
        /// </summary>
        public class FeedInfo { [Key("recv_date", Need.Quiet)] public DateTime aRecvDate { get; set; } }

        /// <summary>
        /// Starts as an empty list, unlike the lists below, which start as null and need a check
        /// before they are walked.
        /// </summary>
        [Key("inboxes", Need.Quiet)] public List<Mail> aMailList { get; set; } = [];
        [Key("feedinfo", Need.Quiet)] public FeedInfo? aFeedInfo { get; set; }
        [Key("lobbynews", Need.Quiet)] public List<LobbyNews>? aLobbyNewsList { get; set; }
        [Key("lobbynewsevent", Need.Quiet)] public List<LobbyNewsEvent>? aLobbyNewsEventList { get; set; }
        [Key("matchrecords", Need.Quiet)] public List<MatchRecord>? aMatchRecord { get; set; }
        [Key("facebooknews", Need.Quiet)] public long aFacebookNews { get; set; }

        /// <summary>When a feed was last rewarded; the smallest date for never.</summary>
        public DateTime aFeedRewardDate => aFeedInfo?.aRecvDate ?? default;
    }

    /// <summary>One article with its texts by language, such as "english".</summary>
    public class LobbyNews
    {
        public class NewsContent
        {
            [Key("title")] public string? aTitle { get; set; }
            [Key("message")] public string? aMessage { get; set; }
        }

        [Key("start_date")] public DateTime aStartDate { get; set; }
        [Key("end_date")] public DateTime aEndDate { get; set; }
        /// <summary>
        /// The default comparer is case-sensitive, so "English" doesn't find "english", and
        /// indexing a language that isn't there throws; use TryGetValue.
        /// </summary>
        [Key("contents", Need.Must)] public Dictionary<string, NewsContent> aContents { get; set; } = [];
    }

    /// <summary>The announcement of an event.</summary>
    public class LobbyNewsEvent
    {
        [Key("id")] public int aId { get; set; }
        [Key("title")] public string? aTitle { get; set; }
        [Key("exposure_priority")] public int aExposurePriority { get; set; }
        [Key("lobby_notice")] public int aLobbyNotice { get; set; }
        [Key("news_notice")] public int aNewsNotice { get; set; }
        [Key("show_event_mark", Need.Quiet)] public int aShowEventMark { get; set; }
        [Key("start_date")] public DateTime aStartDate { get; set; }
        [Key("end_date")] public DateTime aEndDate { get; set; }
        /// <summary>
        /// Has no Key attribute, unlike the other members of this class.
        /// </summary>
        public string? aRegion { get; set; }
        /// <summary>
        /// Null on a new announcement until one is assigned, so code that builds one by hand has to
        /// supply it.
        /// </summary>
        [Key("eventdesc", Need.Must)] public LobbyNewsEventDesc? aEventDesc { get; set; }
    }

    /// <summary>
    /// Texts and images for one language, given as a number; LobbyNews instead keeps several
    /// languages in a dictionary by name.
    /// </summary>
    public class LobbyNewsEventDesc
    {
        [Key("id")] public int aId { get; set; }
        [Key("language")] public int aLanguage { get; set; }
        [Key("image_lobby")] public string? aImageLobby { get; set; }
        [Key("url")] public string? aUrl { get; set; }
        [Key("image_title")] public string? aImageTitle { get; set; }
        [Key("image_text")] public string? aImageText { get; set; }
        [Key("text")] public string? aText { get; set; }
    }
}
