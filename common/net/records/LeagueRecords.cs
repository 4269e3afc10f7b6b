/*
 * Models a player's league standing together with the season reward and the pass points that came
 * with it. UserLeague inherits the pass members from PassGain and holds an optional LeagueReward,
 * whose contents it also offers directly through read-only properties.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>What the end of a season brings.</summary>
    public class SeasonReward
    {
        [Key("boxid")] public int aBoxId { get; set; }
        [Key("rewards", Need.MustOrNull)] public GolfRewardList? aRewardList { get; set; }
        [Key("final", Need.MustOrNull)] public FinalAfterReward? aFinalAfterReward { get; set; }
    }

    /// <summary>
    /// Adds the league's numbers to the box, rewards and final part that SeasonReward already has.
    /// </summary>
    public class LeagueReward : SeasonReward
    {
        [Key("gem_type")] public int aGemType { get; set; }
        [Key("division_gem")] public int aDivisionGem { get; set; }
        [Key("max_division")] public int aMaxDivision { get; set; }
    }

    /// <summary>The season pass after it gained points, and how many of each kind it gained.</summary>
    public class PassGain
    {
        /// <summary>
        /// Null unless a pass was set, while the point counts below then simply stay 0.
        /// </summary>
        [Key("newpass_achieve", Need.Quiet)] public SurgePassAchieve? aSurgePassAchieve { get; set; }
        [Key("add_tier_point", Need.Quiet)] public int aAddTierPoint { get; set; }
        [Key("add_bonus_point", Need.Quiet)] public int aAddBonusPoint { get; set; }
        [Key("add_event_point", Need.Quiet)] public int aAddEventPoint { get; set; }
        [Key("add_hidden_point", Need.Quiet)] public int aAddHiddenPoint { get; set; }
    }

    /// <summary>The player's league standing.</summary>
    public class UserLeague : PassGain
    {
        [Key("last", Need.Quiet)] public List<RankerProfile>? aLastSeasonRank { get; set; }
        [Key("current", Need.Quiet)] public List<RankerProfile>? aCurrentSeasonRank { get; set; }
        [Key("end")] public DateTime aLeagueEndTime { get; set; }
        /// <summary>
        /// The properties below read through this one at each access and store nothing, so
        /// replacing it changes them all at once.
        /// </summary>
        [Key("reward", Need.MustOrNull)] public LeagueReward? aReward { get; set; }

        /// <summary>
        /// Without a reward this is 0, the same as for a reward whose box is 0; check aReward
        /// itself to tell them apart.
        /// </summary>
        public int aBoxId => aReward?.aBoxId ?? 0;
        public GolfRewardList? aRewardList => aReward?.aRewardList;
        public FinalAfterReward? aFinalAfterReward => aReward?.aFinalAfterReward;
        public int aGemType => aReward?.aGemType ?? 0;
        public int aDivisionGem => aReward?.aDivisionGem ?? 0;
        public int aMaxDivision => aReward?.aMaxDivision ?? 0;
    }
}
