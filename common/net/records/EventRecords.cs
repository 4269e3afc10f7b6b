namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    public enum SPECIALSHOT_DIFFICULTY { MEDIUM = 1, HARD }

    /// <summary>The player's standing in the special shot.</summary>
    public class UserSpecialShot
    {
        [Key("id")] public int aId { get; set; }
        [Key("PayShot")] public int aPayShot { get; set; }
        [Key("FreeShot")] public int aFreeShot { get; set; }
        [Key("FreeShotDate")] public DateTime aFreeShotDate { get; set; }
        [Key("sp")] public int aSP { get; set; }
        [Key("itembox1")] public int aItemBox1 { get; set; }
        [Key("itembox2")] public int aItemBox2 { get; set; }
        [Key("itembox3")] public int aItemBox3 { get; set; }
        [Key("itembox4")] public int aItemBox4 { get; set; }
        [Key("itembox5")] public int aItemBox5 { get; set; }
    }

    /// <summary>The key of an interrupted special shot.</summary>
    public class SpecialShotRecover
    {
        [Key("id")] public int aId { get; set; }
        [Key("publickey")] public string? aPublicKey { get; set; }
        [Key("difficulty")] public SPECIALSHOT_DIFFICULTY aDifficulty { get; set; }
    }

    /// <summary>An interrupted long drive.</summary>
    public class LongDriverRecover
    {
        [Key("season")] public int aSeason { get; set; }
        [Key("no")] public int aNo { get; set; }
        [Key("publickey")] public string? aPublicKey { get; set; }
    }

    /// <summary>An interrupted putt of the putting event.</summary>
    public class PuttRecover
    {
        [Key("season")] public int aSeason { get; set; }
        [Key("publickey")] public string? aPublicKey { get; set; }
    }

    /// <summary>Shots left in an event. A player that the server doesn't know yet has one free shot.</summary>
    public abstract class EventUser : IWireHook
    {
        [Key("pay_shot")] public int aPayShot { get; set; }
        [Key("free_shot")] public int aFreeShot { get; set; }

        void IWireHook.AfterRead(bool pHadObject)
        {
            if (!pHadObject) aFreeShot = 1;
        }
    }

    public class LDUser : EventUser;
    public class PuttUser : EventUser;

    /// <summary>The player's progress in the season of the putting event.</summary>
    public class Putt
    {
        [Key("season")] public int aSeason { get; set; }
        [Key("play_count")] public int aPlayCount { get; set; }
        [Key("success_count")] public int aSuccessCount { get; set; }
        [Key("gain_reward_count")] public int aGainRewardCount { get; set; }
        [Key("total_reward_count")] public int aTotalRewardCount { get; set; }

        public void SetSuccessCount(int pSuccessCount) => aSuccessCount = pSuccessCount;
    }
}
