/*
 * Adds event records to the shared protocol, plain counters that start at zero and are neither
 * checked nor computed here, and gives UserInfo three getters with constant results.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    public class LDUser
    {
        public int aPayShot { get; set; }
        public int aFreeShot { get; set; }
    }

    /// <summary>
    /// This type and the two after it carry no data of their own; they only give signatures a type
    /// to name.
    /// </summary>
    public class LDRanker;
    public class GolfRewardList;
    public class FinalAfterReward;

    public class PuttUser
    {
        public int aPayShot { get; set; }
        public int aFreeShot { get; set; }
    }

    public class Putt
    {
        public int aSeason { get; set; }
        public int aPlayCount { get; set; }
        public int aSuccessCount { get; set; }
        public int aGainRewardCount { get; set; }
        public int aTotalRewardCount { get; set; }
    }

    public class UserSpecialShot
    {
        public int aItemBox1 { get; set; }
        public int aItemBox2 { get; set; }
        public int aItemBox3 { get; set; }
        public int aItemBox4 { get; set; }
        public int aItemBox5 { get; set; }
    }

    public partial class UserInfo
    {
        public int GetShard() => 1;
        public int GetChampsSeason() => 0;
        public int GetChampsEventUid() => 0;
    }
}
