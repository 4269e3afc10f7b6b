/*
 * Carries the outcome of a match for one player, from the distance to the cup up to rewards and an
 * optional clan-battle part. The base class pairs distance and stroke count with flags that tell a
 * real 0 from a value that isn't there. Its Wire properties translate between those pairs and
 * nullable numbers, and UserMatchResult inherits them.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>How far a golfer was from the cup, and after how many strokes.</summary>
    public class SimpleUserMatchResult
    {
        /// <summary>
        /// Raised by the WireDistance setter; code that sets aRemainDistance directly must raise it
        /// too, or the getter gives null.
        /// </summary>
        public bool aContainRemainDistance { get; set; }
        /// <summary>Yards.</summary>
        public float aRemainDistance { get; set; }
        public bool aContainShotCount { get; set; }
        public int aShotCount { get; set; }

        /// <summary>
        /// The wire number is in thousandths of the property's unit: 2.5 is written as 2500, and
        /// the cast cuts off anything finer.
        /// </summary>
        [Key("remaindistance", Need.Quiet)] internal int? WireDistance
        {
            get => aContainRemainDistance ? (int)(aRemainDistance * 1000) : null;
            // Being assigned at all raises the flag, so an explicit null counts as present with
            // distance 0. Dividing by 1000f keeps the fraction: 2500 gives 2.5, where whole-number
            // division would give 2.
            set => (aContainRemainDistance, aRemainDistance) = (true, (value ?? 0) / 1000f);
        }

        /// <summary>
        /// Follows the same scheme as WireDistance but without scaling.
        /// </summary>
        [Key("shotcount", Need.Quiet)] internal int? WireShots
        {
            get => aContainShotCount ? aShotCount : null;
            set => (aContainShotCount, aShotCount) = (true, value ?? 0);
        }
    }

    /// <summary>One player's result of a match.</summary>
    public class UserMatchResult : SimpleUserMatchResult
    {
        /// <summary>The clan-battle part of a result.</summary>
        public class ResultClanBattle
        {
            /// <summary>One clan's side.</summary>
            public class ResultClanInfo
            {
                [Key("clan_name")] public string? aClanName { get; set; }
                [Key("clan_emblem_list", Need.Quiet, As.Text)] public List<int> aClanEmblemList { get; set; } = [];
                /// <summary>
                /// Kept as texts, not numbers, and null until assigned, unlike the emblem list
                /// above.
                /// </summary>
                [Key("scores", Need.Quiet, As.Text)] public List<string>? aScores { get; set; }
            }

            [Key("timeout", Need.Quiet, As.One)] public bool aTimeOut { get; set; }
            [Key("hole")] public int aHole { get; set; }
            [Key("gems", Need.MustOrNull)] public UserInfo.Gems? aGems { get; set; }
            [Key("reward_code")] public int aRewardCode { get; set; }
            [Key("reward_count")] public int aRewardCount { get; set; }
            [Key("newrecord", Need.Quiet, As.One)] public bool aNewRecord { get; set; }
            /// <summary>
            /// Both sides start as blank objects, so they can be filled or read without a null
            /// check once there is a clan-battle part.
            /// </summary>
            [Key("mine", Need.Must)] public ResultClanInfo aMyClan { get; set; } = new();
            [Key("target", Need.Must)] public ResultClanInfo aTargetClan { get; set; } = new();
            [Key("scoreopenholes", Need.Must)] public List<int> aScoreOpenHoles { get; set; } = [];
        }

        [Key("win")] public bool aIsWin { get; set; }
        [Key("giveup")] public bool aIsGiveup { get; set; }
        [Key("coins")] public int aCoins { get; set; }
        /// <summary>
        /// The property is spelled differently from its key "trophies", so a search for one misses
        /// the other.
        /// </summary>
        [Key("trophies")] public int aTrohpies { get; set; }
        [Key("box", Need.Quiet)] public int aBox { get; set; }
        [Key("scorepoint")] public int aScore { get; set; }
        [Key("championship")] public string? aChampionShipTotal { get; set; }
        [Key("championshipscore")] public string? aChampionShipScore { get; set; }
        [Key("championshipholecount")] public int aChampionShipHoleCount { get; set; }
        /// <summary>
        /// Null for a result without a clan-battle part; check it before reaching for the clans.
        /// </summary>
        [Key("clanbattle", Need.Quiet)] public ResultClanBattle? aResultClanBattle { get; set; }
    }
}
