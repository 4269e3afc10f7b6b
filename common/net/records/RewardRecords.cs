/*
 * Holds the rewards to show, the state of a player's boxes and pins, and received trophy quests as
 * plain records whose Key attributes name their fields on the wire. GolfBox changes through its
 * two update methods or its setters. Its three arrays run in parallel: index i is the same slot in
 * the ids, the start times and the end times.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>Rewards in the order in which they are shown.</summary>
    public class GolfRewardList
    {
        [Key("")] public List<RewardData> aRewardList { get; set; } = [];

        public GolfRewardList() { }
        public GolfRewardList(List<RewardData> pRewardList) => aRewardList = pRewardList;

        public static GolfRewardList Samples() => new([
            new(REWARD_TYPE.COIN, 0, 1234), new(REWARD_TYPE.GEM, 0, 5678), new(REWARD_TYPE.GOLFCLUB, 1502, 3),
            new(REWARD_TYPE.GOLFCLUB, 1103, 70), new(REWARD_TYPE.GOLFCLUB, 1202, 100), new(REWARD_TYPE.GOLFBALL, 2002, 3)]);
    }

    /// <summary>The boxes in the player's four slots, and the timers of the pinned and the free box.</summary>
    public class GolfBox
    {
        [Key("golf_box_{0}", first: 1, last: 4)] public int[] aArrBoxId { get; set; } = new int[4];
        [Key("box_start_date_{0}", Need.Quiet, first: 1, last: 4)] public DateTime[] aArrStartBoxTime { get; set; } = NoTimes();
        [Key("box_end_date_{0}", Need.Quiet, first: 1, last: 4)] public DateTime[] aArrEndBoxTime { get; set; } = NoTimes();
        [Key("receive_events")] public string? aReceiveEvents { get; set; }
        [Key("pin_count", Need.Quiet)] public int aPinCount { get; set; }
        [Key("pin_start_date_1", Need.Quiet)] public DateTime aPinStartBoxTime_1 { get; set; } = TimeUtil.InitDateTime;
        [Key("pin_start_date_2", Need.Quiet)] public DateTime aPinStartBoxTime_2 { get; set; } = TimeUtil.InitDateTime;
        [Key("free_start_date", Need.Quiet)] public DateTime aFreeStartBoxTime { get; set; } = TimeUtil.InitDateTime;

        /// <summary>
        /// Each call builds a new array, so the start and end times, and separate GolfBox objects,
        /// never share one.
        /// </summary>
        static DateTime[] NoTimes() => [.. Enumerable.Repeat(TimeUtil.InitDateTime, 4)];

        /// <summary>Changes nothing unless the lists have equal lengths.</summary>
        public void UpdateGolfBox(int[] pBoxLists, DateTime[] pCoolTimes, DateTime[] pEndCoolTimes)
        {
            // The checks come before the first copy, so a refused update can't leave the three
            // arrays half changed. Lists longer than the four slots are refused too. Shorter ones
            // are accepted and overwrite only the first slots: with three entries, slot 4 keeps
            // its old box and times.
            if (pBoxLists.Length != pEndCoolTimes.Length || pBoxLists.Length != pCoolTimes.Length || pBoxLists.Length > aArrBoxId.Length) return;
            pBoxLists.CopyTo(aArrBoxId, 0);
            pCoolTimes.CopyTo(aArrStartBoxTime, 0);
            pEndCoolTimes.CopyTo(aArrEndBoxTime, 0);
        }

        public void UpdatePinCount(int pPinCount) => aPinCount = pPinCount;

        /// <summary>
        /// Numbers the slots from 1, so index 0 appears as aBoxID1.
        /// </summary>
        public override string ToString() => string.Join(',', aArrBoxId.Select((id, i) => $"aBoxID{i + 1}:{id}"));
    }

    /// <summary>A quest of the trophy road whose reward was received.</summary>
    public class TrophyQuest
    {
        [Key("quest_id")] public int aQuestId { get; set; }
        [Key("recv_date")] public DateTime aRecvDate { get; set; }
    }
}
