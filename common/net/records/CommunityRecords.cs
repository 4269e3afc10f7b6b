/*
 * Holds comments on recorded plays and several kinds of selected plays as plain keyed properties,
 * without logic. A play is identified by aMatchIdx together with aPlayerGSN and aPlayerIndex, so
 * the match itself has to be looked up elsewhere by these numbers. The classes are independent of
 * each other except for the weekly best, which takes all its members from the daily one.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>A comment on a recorded play.</summary>
    public class CommunityComment
    {
        [Key("gsn")] public long aGSN { get; set; }
        [Key("match_idx")] public long aMatchIdx { get; set; }
        [Key("player_gsn")] public long aPlayerGSN { get; set; }
        [Key("player_index")] public int aPlayerIndex { get; set; }
        /// <summary>
        /// A value type, so a date that was not set is the smallest DateTime and not null.
        /// </summary>
        [Key("date")] public DateTime aDate { get; set; }
        [Key("comment")] public string? aComment { get; set; }
        [Key("region")] public string? aRegion { get; set; }
        [Key("nickname")] public string? aNickname { get; set; }
        [Key("profile_image_url")] public string? aProfileImageUrl { get; set; }
    }

    /// <summary>A recommended play; the match record it names comes beside it.</summary>
    public class CommunityRecommend
    {
        [Key("recommend_reason")] public int aRecommendReason { get; set; }
        [Key("recommend_date")] public DateTime aRecommendDate { get; set; }
        [Key("match_idx")] public long aMatchIdx { get; set; }
        /// <summary>
        /// An int here but a long in the other classes of this group: comparing the two widens by
        /// itself, while copying a long into it needs a cast that can lose digits above
        /// 2,147,483,647.
        /// </summary>
        [Key("player_gsn")] public int aPlayerGSN { get; set; }
        [Key("player_index")] public int aPlayerIndex { get; set; }
        /// <summary>
        /// Property and key differ in name; MatchRecord pairs aShootout with "winningshot" too, so
        /// search for both.
        /// </summary>
        [Key("winningshot")] public int aShootout { get; set; }
        [Key("good")] public int aGood { get; set; }
        [Key("channel")] public int aChannel { get; set; }
        [Key("course")] public int aCourse { get; set; }
        [Key("hole")] public int aHole { get; set; }
        [Key("basebot")] public int aBaseBot { get; set; }
    }

    /// <summary>One of the best plays of a championship.</summary>
    public class CommunityChampionshipBest
    {
        [Key("id")] public int aId { get; set; }
        [Key("round")] public int aRound { get; set; }
        [Key("session")] public int aSession { get; set; }
        [Key("division")] public int aDivision { get; set; }
        /// <summary>
        /// Plain number under "reason", whereas CommunityRecommend uses "recommend_reason" for its
        /// own.
        /// </summary>
        [Key("reason")] public int aReason { get; set; }
        [Key("date")] public DateTime aDate { get; set; }
        [Key("match_idx")] public long aMatchIdx { get; set; }
        [Key("player_gsn")] public long aPlayerGSN { get; set; }
        [Key("player_index")] public int aPlayerIndex { get; set; }
        [Key("channel")] public int aChannel { get; set; }
        [Key("course")] public int aCourse { get; set; }
        [Key("hole")] public int aHole { get; set; }
    }

    /// <summary>A best play of the day.</summary>
    public class CommunityDailyBest
    {
        /// <summary>
        /// Members added to this class also become part of CommunityWeeklyBest, which inherits it
        /// and adds nothing.
        /// </summary>
        [Key("match_idx")] public long aMatchIdx { get; set; }
        [Key("date")] public DateTime aDate { get; set; }
        [Key("good")] public int aGood { get; set; }
        [Key("player_gsn")] public long aPlayerGSN { get; set; }
        [Key("player_index")] public int aPlayerIndex { get; set; }
    }

    /// <summary>A best play of the week.</summary>
    public class CommunityWeeklyBest : CommunityDailyBest;
}
