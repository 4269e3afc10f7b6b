/*
 * Defines a reward as a kind, a code and a count, with the JSON keys under which it travels.
 */
namespace TeeSurge;

/// <summary>What tables and messages both speak of.</summary>
public static partial class GameNetworkProtocol
{
    /// <summary>A match's set-up names championships 2 and clan battles 3.</summary>
    public enum GAMEMODE { TOUR, CHAMPIONSHIP, CHAMSSINGLE, CLANBATTLE }

    public enum REWARD_TYPE
    {
        /// <summary>
        /// Values count up from 0 in this order, so COIN is 3 and SHOTGUIDE 12; one put in between
        /// would shift the numbers after it.
        /// </summary>
        NONE, GOLFCLUB, GOLFBALL, COIN, GEM, GOLFBOX, GOLFBOX_RATE, EPIC_GUARANTEE, PASS_POINT,
        TROPHY_QUEST_LEGEND, SURGE_PASS_GOLFBOX_RATE, CLAN_POINT, SHOTGUIDE, ITEM_SELECT = 9999,
    }

    public class RewardData
    {
        [Key("reward_type")] public REWARD_TYPE aRewardType { get; set; }
        [Key("reward_code")] public int aCode { get; set; }
        [Key("reward_count")] public int aCount { get; set; }

        public RewardData() { }
        public RewardData(REWARD_TYPE pRewardType, int pCode, int pCount) => (aRewardType, aCode, aCount) = (pRewardType, pCode, pCount);
        /// <summary>
        /// Copies all three values, so changing the copy leaves the source alone; the source must
        /// not be null.
        /// </summary>
        public RewardData(RewardData pSrcData) : this(pSrcData.aRewardType, pSrcData.aCode, pSrcData.aCount) { }
    }
}
