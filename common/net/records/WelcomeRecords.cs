/*
 * Holds the records for the welcome event, daily rewards, item choices and watched videos. Most
 * are plain data, but UserWelcome and ItemSelectData also act in IWireHook.AfterRead, which works
 * on the values already read. ItemSelectData keeps its items twice, as a list for the program and
 * as JSON text for the wire: its constructor derives the text from the list, and AfterRead derives
 * the list from the text.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>
    /// Numbering starts at 1, so eEvent is 2 and the default value 0 matches neither name.
    /// </summary>
    public enum eStartPackageType { eNormal = 1, eEvent }

    /// <summary>The player's progress in the welcome event; state 1 is ready and 2 taken.</summary>
    public class UserWelcome : IWireHook
    {
        [Key("asset_id")] public int aAssetId { get; set; }
        [Key("reward1_status")] public int aReward1Status { get; set; }
        [Key("reward2_status")] public int aReward2Status { get; set; }
        [Key("reward3_status")] public int aReward3Status { get; set; }

        void IWireHook.AfterRead(bool pHadObject)
        {
            // Without an object all three rewards count as taken; the default 0 would be neither
            // ready nor taken.
            if (!pHadObject) aReward1Status = aReward2Status = aReward3Status = 2;
        }
    }

    public class WelcomeAsset
    {
        [Key("id")] public int aId { get; set; }
        [Key("reward_1")] public int aReward1 { get; set; }
        [Key("reward_2")] public int aReward2 { get; set; }
        [Key("reward_3")] public int aReward3 { get; set; }
    }

    /// <summary>One reward of the welcome event with the contents of its box.</summary>
    public class WelcomeReward
    {
        [Key("reward_id")] public int aRewardId { get; set; }
        [Key("reward_type")] public int aRewardType { get; set; }
        [Key("reward_count")] public int aRewardCount { get; set; }
        [Key("box_reward", Need.MustOrNull)] public GolfRewardList? aGolfRewardList { get; set; }
        [Key("box_reward_final", Need.Quiet)] public FinalAfterReward? aFinalAfterReward { get; set; }
    }

    /// <summary>The player's standing in one event of daily rewards.</summary>
    public class UserDailyReward
    {
        [Key("asset_id")] public int aAssetId { get; set; }
        [Key("login_day")] public int aLoginDay { get; set; }
        [Key("status")] public int aStatus { get; set; }
    }

    public class DailyRewardEvent
    {
        [Key("max_trophy")] public int max_trophy { get; set; }
        [Key("event_end_date")] public DateTime event_end_date { get; set; }
        [Key("available_reward_end_date")] public DateTime available_reward_end_date { get; set; }
    }

    /// <summary>A choice among items that comes with a box.</summary>
    public class ItemSelectData : IWireHook
    {
        [Key("bag_id", Need.Quiet)] public int aBagId { get; set; }
        [Key("pass_point", Need.Quiet)] public int aPassPoint { get; set; }
        public List<RewardData> aItemList { get; private set; } = [];
        [Key("reward", Need.Quiet)] internal string? WireItems { get; set; }

        public ItemSelectData() { }

        public ItemSelectData(int pBagId, int pPassPoint, List<RewardData> pItemList)
        {
            (aBagId, aPassPoint, aItemList) = (pBagId, pPassPoint, pItemList);
            // Each item becomes an inner array of type, code and count, in the order AfterRead
            // expects. An item of type 1, code 0 and count 5 is written as the numbers 1, 0, 5.
            // The text is made once, so later changes to the list don't reach it.
            WireItems = Json.Text(pItemList.ConvertAll(item => new List<int> { (int)item.aRewardType, item.aCode, item.aCount }));
        }

        public void Clear()
        {
            (aBagId, aPassPoint, WireItems) = (0, 0, null);
            // The list is emptied in place, and the constructor keeps the list it was given, so a
            // caller still holding that list sees it emptied too.
            aItemList.Clear();
        }

        void IWireHook.AfterRead(bool pHadObject)
        {
            if (!pHadObject) return;
            // A bag id of 0 means that there is no choice, so any pass points and text that came
            // along are dropped as well.
            if (aBagId == 0)
            {
                Logger.Log("ItemSelectData: bag_id == 0");
                Clear();
                return;
            }
            if (string.IsNullOrEmpty(WireItems))
            {
                Logger.Log("ItemSelectData: rewardJson == null or empty");
                return;
            }
            if (Items(WireItems) is not { } items)
            {
                Logger.Log("ItemSelectData: rewardDeserialize == null");
                return;
            }
            // The list is replaced only after the text has been parsed; the early returns for
            // missing or unreadable text leave the former list as it was.
            aItemList = [];
            // An entry must start with three whole numbers. Further values are ignored and other
            // entries are skipped without a log line, so [[1,0,5],[2,0]] gives one item.
            foreach (var item in items)
                if (item is List<object?> and [long type, long code, long count, ..]) aItemList.Add(new((REWARD_TYPE)type, (int)code, (int)count));
        }

        /// <summary>The text travels within the login reply, which is worth more than the choice.</summary>
        static List<object?>? Items(string pText)
        {
            try
            {
                // JSON of another shape, such as an object, becomes null through the cast, so
                // AfterRead treats it like malformed text.
                return Json.Parse(pText) as List<object?>;
            }
            catch (Exception e) when (e is FormatException or System.Text.Json.JsonException)
            {
                return null;
            }
        }
    }

    /// <summary>How often videos of each kind were watched.</summary>
    public class AdWatchList
    {
        /// <summary>
        /// Counting starts at 1, so the training slots are 2 to 4.
        /// </summary>
        public enum AD_TYPE { PASS_POINT = 1, TRAINING_SLOT_1, TRAINING_SLOT_2, TRAINING_SLOT_3 }

        public class AdWatchData
        {
            [Key("adtype")] public int aType { get; set; }
            [Key("watch_count")] public int aCount { get; set; }
            [Key("watch_cooltime")] public DateTime aCoolTime { get; set; }
        }

        [Key("")] public List<AdWatchData> aAdWatchList { get; set; } = [];
    }
}
