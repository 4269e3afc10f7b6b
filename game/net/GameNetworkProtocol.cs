/*
 * Names the servers, game modes and kinds of reward, and describes one reward by kind, code and
 * count.
 */
namespace TeeSurge;

/// <summary>What the client and the game server share: enumerations and records.</summary>
public static partial class GameNetworkProtocol
{
    public enum ConnectionServer { LocalDev, Local, DQ, Live, Review }

    public enum GAMEMODE { TOUR, CHAMPIONSHIP, CHAMSSINGLE, CLANBATTLE }

    public enum REWARD_TYPE
    {
        /// <summary>
        /// Numbered in order from NONE = 0 to SHOTGUIDE = 12; a name put in between shifts those
        /// behind it, except ITEM_SELECT.
        /// </summary>
        NONE, GOLFCLUB, GOLFBALL, COIN, GEM, GOLFBOX, GOLFBOX_RATE, EPIC_GUARANTEE, PASS_POINT,
        TROPHY_QUEST_LEGEND, SURGE_PASS_GOLFBOX_RATE, CLAN_POINT, SHOTGUIDE, ITEM_SELECT = 9999,
    }

    public class RewardData(REWARD_TYPE pRewardType, int pCode, int pCount)
    {
        public REWARD_TYPE aRewardType { get; set; } = pRewardType;
        public int aCode { get; set; } = pCode;
        public int aCount { get; set; } = pCount;
    }
}
