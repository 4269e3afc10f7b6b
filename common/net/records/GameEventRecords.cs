/*
 * Describes timed game events and wraps a list of them; the one conversion is between channel_list
 * and its wire form, which allows nulls.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>
    /// Members count up from NONE = 0, so inserting one in the middle would renumber those after
    /// it; add new ones at the end.
    /// </summary>
    public enum eUSER_GAME_EVENT_TYPE { NONE, TOUR_FEE, TOUR_REWARD_GOLD, PASS_POINT, LONG_DRIVE, CHAMS_FEE, PUTT, SHOTGUIDE, TRAINING_LV_BONUS }

    /// <summary>A game event that changes prices or rewards for a while.</summary>
    public class UserGameEvent
    {
        [Key("event_uid")] public int event_uid { get; set; }
        [Key("event_type")] public eUSER_GAME_EVENT_TYPE event_type { get; set; }
        /// <summary>Tours; a first entry of 0 or below stands for all.</summary>
        public List<int> channel_list { get; set; } = [];
        /// <summary>
        /// OfType drops nulls while reading, so [1, null, 3] becomes [1, 3]; writing turns the
        /// plain numbers back into nullable ones.
        /// </summary>
        [Key("channel", Need.Must)] internal List<int?> WireChannels { get => channel_list.ConvertAll(channel => (int?)channel); set => channel_list = [.. value.OfType<int>()]; }
        [Key("max_count")] public int max_count { get; set; }
        [Key("count")] public int count { get; set; }
        [Key("value")] public int value { get; set; }
        [Key("repeat_type")] public int repeat_type { get; set; }
        [Key("start_date")] public DateTime start_date { get; set; }
        [Key("end_date")] public DateTime end_date { get; set; }
    }

    public class UserGameEventList { [Key("")] public List<UserGameEvent> aUserEventList { get; set; } = []; }
}
