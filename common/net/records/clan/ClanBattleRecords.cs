/*
 * Holds the records of the clan battle: clan totals for a season or round, the best players of a
 * hole, member profiles and histories, and the rewards at a season's end. The totals share their
 * counts of hole results through ClanBattleCounts. Most types only carry data; ClanBattleRound
 * also decides who won, ClanUserProfile can be cut from a whole profile, and
 * ClanBattleSeasonResult offers shortcuts into its reward.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>Holes finished with each result.</summary>
    public abstract class ClanBattleCounts
    {
        [Key("holes_in_one")] public int aHolesInOne { get; set; }
        [Key("albatross")] public int aAlbatross { get; set; }
        [Key("eagles")] public int aEagles { get; set; }
        [Key("birdies")] public int aBirdies { get; set; }
        [Key("pars")] public int aPars { get; set; }
    }

    /// <summary>One clan's totals for a season of the clan battle.</summary>
    public class ClanBattleSeason : ClanBattleCounts
    {
        [Key("season")] public int aSeason { get; set; }
        [Key("clan_id")] public long aClanId { get; set; }
        [Key("ranking")] public int aRanking { get; set; }
        [Key("totalscore")] public int aTotalScore { get; set; }
        [Key("playcount")] public int aPlayCount { get; set; }
        [Key("players")] public int aPlayers { get; set; }
    }

    /// <summary>
    /// Pairs a clan's season totals with its public data, so that a ranking can show both. Either
    /// is null until it is filled in.
    /// </summary>
    public class ClanBattleRanker
    {
        [Key("clanbattleseason", Need.Must)] public ClanBattleSeason? aSeasonRankInfo { get; set; }
        [Key("claninfo", Need.Must)] public Clan? aClanInfo { get; set; }
    }

    /// <summary>One of the best players of a hole.</summary>
    public class ClanBattleHoleScoreRanker
    {
        [Key("hole")] public int aHole { get; set; }
        [Key("gsn")] public long aGSN { get; set; }
        [Key("nickname")] public string? aNickname { get; set; }
        [Key("profile_image_url")] public string? aProfileImageUrl { get; set; }
        [Key("profile_image_toggle")] public int aProfileImageToggle { get; set; }
        [Key("scorepoint")] public int aScorePoint { get; set; }
        [Key("golfscore")] public GolfScore aGolfScore { get; set; }
        [Key("playcount")] public int aPlayCount { get; set; }
    }

    /// <summary>One clan's side of one round.</summary>
    public class ClanBattleRound : ClanBattleCounts
    {
        [Key("season")] public int aSeason { get; set; }
        [Key("round")] public int aRound { get; set; }
        [Key("groupno")] public int aGroupNo { get; set; }
        [Key("clan_id")] public long aClanId { get; set; }
        [Key("target_clan_id")] public long aTargetClanId { get; set; }
        [Key("totalscore")] public int aTotalScore { get; set; }
        [Key("scores")] public string? aScores { get; set; }
        [Key("playcount")] public int aPlayCount { get; set; }
        [Key("players")] public int aPlayers { get; set; }
        [Key("result")] public int aResult { get; set; }

        /// <summary>
        /// NONE is -1, so PROGRESS is 0 and is what an unset RESULT holds. The rest follow as WIN
        /// 1, LOSE 2, DRAW 3 and ABSTAIN 4.
        /// </summary>
        public enum RESULT { NONE = -1, PROGRESS, WIN, LOSE, DRAW, ABSTAIN }
        /// <summary>
        /// The numbers follow the order of the names, from NONE 0 to PLAYERS 9, so a name inserted
        /// in the middle would shift those after it.
        /// </summary>
        public enum REASON { NONE, MINIMUN_PLAY, TOTALSCORE, HOLES_IN_ONE, ALBATROSS, EAGLES, BIRDIES, PARS, PLAYCOUNT, PLAYERS }

        /// <summary>The lower total wins; a side that didn't play abstains unless it wins.</summary>
        public void GetRoundResult(ClanBattleRound pTarget, out RESULT pMyResult, out RESULT pTargetResult)
        {
            // Each side is judged on its own by the same rule with the roles swapped, so the two
            // results need not mirror each other. Totals of 68 and 72, both played, give WIN and
            // LOSE; two sides without plays and with equal totals both get ABSTAIN. The results go
            // only to the out parameters, and aResult stays unchanged.
            pMyResult = Result(this, pTarget);
            pTargetResult = Result(pTarget, this);
        }

        /// <summary>
        /// The order of the tests matters. The lower total is tested first, so a side without plays
        /// can still win. Abstaining comes before the draw: at 70 each, with 3 plays against 0, the
        /// first side gets DRAW and the second ABSTAIN.
        /// </summary>
        static RESULT Result(ClanBattleRound pSide, ClanBattleRound pOther) =>
            pSide.aTotalScore < pOther.aTotalScore ? RESULT.WIN
            : pSide.aPlayCount == 0 ? RESULT.ABSTAIN
            : pSide.aTotalScore == pOther.aTotalScore ? RESULT.DRAW : RESULT.LOSE;
    }

    /// <summary>The short public profile of a clan member.</summary>
    public class ClanUserProfile
    {
        [Key("gsn")] public long aGSN { get; set; }
        [Key("nickname")] public string? aNickname { get; set; }
        [Key("profile_image_url")] public string? aProfileImageUrl { get; set; }
        [Key("login_date")] public DateTime aLoginDate { get; set; }
        [Key("connected", Need.Quiet, As.One)] public bool aConnected { get; set; }

        public ClanUserProfile() { }

        public ClanUserProfile(UserProfile pProfile)
        {
            // A profile without user info leaves the defaults: gsn 0, no name or picture, not
            // connected. Otherwise the values are taken once, so later assignments to the user's
            // properties don't show here.
            if (pProfile.aUserInfo is not { } user) return;
            (aGSN, aNickname, aProfileImageUrl, aLoginDate, aConnected) = (user.aGSN, user.aNickname, user.aProfileImageUrl, user.aLoginDate, user.aConnected);
        }
    }

    /// <summary>A member's whole profile with the clan battles played.</summary>
    public class DetailClanUserProfile
    {
        [Key("profile", Need.Must)] public UserProfile? vProfile { get; set; }
        /// <summary>
        /// Null when no history was given, which differs from an empty list.
        /// </summary>
        [Key("clanbattlehistory", Need.Quiet)] public List<ClanBattleUserSeason>? vClanBattleUserSeasonHistory { get; set; }
    }

    /// <summary>One member's season of the clan battle.</summary>
    public class ClanBattleUserSeason : ClanBattleCounts
    {
        [Key("season")] public int aSeason { get; set; }
        [Key("round")] public int aRound { get; set; }
        [Key("freecount")] public int aFreeCount { get; set; }
        [Key("paycount")] public int aPayCount { get; set; }
    }

    /// <summary>The player's score on one hole of the round.</summary>
    public class ClanBattleUserRoundHole
    {
        [Key("hole")] public int aHole { get; set; }
        [Key("score")] public int aScore { get; set; }
        [Key("playcount")] public int aPlayCount { get; set; }
    }

    /// <summary>The end of a season of the clan battle with its rewards.</summary>
    public class ClanBattleSeasonResult : PassGain
    {
        [Key("season")] public int aSeason { get; set; }
        [Key("totalscore")] public int aTotalScore { get; set; }
        /// <summary>The totals of the rounds, joined by commas; 9999 for none.</summary>
        [Key("round_scores")] public string? aRoundScores { get; set; }
        [Key("max_ranking")] public int aMaxRanking { get; set; }
        [Key("rankers", Need.Quiet)] public List<ClanBattleRanker> aRankers { get; set; } = [];
        [Key("reward", Need.MustOrNull)] public SeasonReward? aReward { get; set; }
        [Key("quest_daily", Need.MustOrNull)] public QuestDaily? aQuestDaily { get; set; }

        /// <summary>
        /// This and the next two read aReward at each call, so they follow a reward set later.
        /// Without a reward the box id is 0 and the others are null.
        /// </summary>
        public int aBoxId => aReward?.aBoxId ?? 0;
        public GolfRewardList? aRewardList => aReward?.aRewardList;
        public FinalAfterReward? aFinalAfterReward => aReward?.aFinalAfterReward;
    }
}
