/*
 * Carries the league and long drive rankings, the mails and a few small server records. Both
 * ranking records keep the picture's name in plain form and convert it in WirePicture, where Coded
 * decides from the golfer's number and type whether PictureUrl uses Base64. The two decide
 * differently, so they can't share one rule.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>A golfer in the league ranking.</summary>
    public class RankerProfile : IWireHook
    {
        /// <summary>A golfer of this type has the plain name of a picture.</summary>
        const int cPlainPicture = 2;

        [Key("gsn")] public long aGSN { get; set; }
        [Key("score")] public long aScore { get; set; }
        [Key("rankertype", Need.Quiet)] public int aRankerType { get; set; }
        [Key("nickname")] public string? aNickname { get; set; }
        public string? aProfileImageUrl { get; set; }
        [Key("profile_image_url")] internal string? WirePicture { get => PictureUrl.Encode(aProfileImageUrl, Coded); set => aProfileImageUrl = PictureUrl.Decode(value, Coded); }
        [Key("clan_id", Need.Quiet)] public int aClanId { get; set; }
        [Key("clan_name")] public string? aClanName { get; set; }
        [Key("clan_emblem_list", Need.Quiet, As.Text)] public List<int> aClanEmblemList { get; set; } = [];
        public int aClanIcon { get; set; }

        /// <summary>
        /// Number 77 with type 0 or 1 is coded; type 2, or a number of 0 or less, is plain.
        /// WirePicture asks this at the moment it is set, so aGSN and aRankerType must be filled
        /// before the picture.
        /// </summary>
        bool Coded => aGSN > 0 && aRankerType != cPlainPicture;

        void IWireHook.AfterRead(bool pHadObject)
        {
            // Clan id 0 means no clan, so a name or emblem that came along is thrown away and
            // neither is left null.
            if (aClanId == 0) (aClanName, aClanEmblemList) = ("", []);
        }

        /// <summary>
        /// Expects the picture's plain name, as it goes past the decoding in WirePicture.
        /// </summary>
        public void SetProfile(string pNickname, string pProfileImageUrl, string pClanName, int pClanIcon) =>
            (aNickname, aProfileImageUrl, aClanName, aClanIcon) = (pNickname, pProfileImageUrl, pClanName, pClanIcon);
        public void SetTestScore(long pScore) => aScore = pScore;
    }

    /// <summary>
    /// Inherits the picture rule and the clan reset. Implementing IWireHook again here would
    /// replace that reset.
    /// </summary>
    public class GlobalRankerProfile : RankerProfile
    {
        [Key("rank")] public long aRank { get; set; }
    }

    /// <summary>A golfer in the ranking of the long drive.</summary>
    public class LDRankerProfile
    {
        [Key("gsn")] public long aGSN { get; set; }
        [Key("score")] public int aScore { get; set; }
        [Key("rankertype", Need.Quiet)] public int aRankerType { get; set; }
        [Key("rank")] public int aRank { get; set; }
        [Key("nickname")] public string? aNickname { get; set; }
        public string? aProfileImageUrl { get; set; }
        [Key("profile_image_url")] internal string? WirePicture { get => PictureUrl.Encode(aProfileImageUrl, Coded); set => aProfileImageUrl = PictureUrl.Decode(value, Coded); }
        [Key("games")] public int aGames { get; set; }
        [Key("reward")] public int aReward { get; set; }
        [Key("distance_reward_1")] public int aDistanceReward1 { get; set; }
        [Key("distance_reward_2")] public int aDistanceReward2 { get; set; }
        [Key("distance_reward_3")] public int aDistanceReward3 { get; set; }
        [Key("distance_reward_4")] public int aDistanceReward4 { get; set; }
        [Key("distance_reward_5")] public int aDistanceReward5 { get; set; }
        [Key("clan_id", Need.Quiet)] public long aClanId { get; set; }
        [Key("clan_name", Need.Quiet)] public string aClanName { get; set; } = "";
        public int[] aClanEmblem { get; set; } = new int[4];
        /// <summary>
        /// Reading always leaves four numbers: 5, 6 becomes 5, 6, 0, 0, and a fifth number is cut
        /// off. Setting aClanEmblem directly has no such guard.
        /// </summary>
        [Key("clan_emblem_list", Need.Quiet, As.Text)] internal List<int> WireEmblem { get => [.. aClanEmblem]; set => aClanEmblem = [.. value.Concat(new int[4]).Take(4)]; }

        /// <summary>
        /// Stricter than in RankerProfile: only type 0 is coded here, so type 1 is plain in this
        /// ranking and coded in the league's.
        /// </summary>
        bool Coded => aGSN > 0 && aRankerType == 0;

        public void SetRank(int pRank) => aRank = pRank;

        public LDRankerProfile Clone()
        {
            var copy = (LDRankerProfile)MemberwiseClone();
            // MemberwiseClone copies only the reference to the array, so without this line a
            // change to one record's emblem would show in the other. The remaining members are
            // numbers and strings, which need no such step.
            copy.aClanEmblem = [.. aClanEmblem];
            return copy;
        }
    }

    /// <summary>One mail of the inbox with the reward it holds.</summary>
    public class Mail
    {
        [Key("idx")] public long aIdx { get; set; }
        /// <summary>
        /// Starts as an empty record, so a mail made in code can be filled in without a null check.
        /// </summary>
        [Key("", how: As.Same)] public RewardData aRewardData { get; set; } = new();
        [Key("title")] public string? aTitle { get; set; }
        [Key("message")] public string? aMessage { get; set; }
        [Key("rating")] public int aRating { get; set; }
        [Key("recv_date")] public DateTime aRecvDate { get; set; }
        [Key("valid_date")] public DateTime aValidDate { get; set; }
    }

    /// <summary>The checksum of each table that the server sends, by the table's key.</summary>
    public class CrcServerData { [Key("")] public Dictionary<string, string?> aCrcDic { get; set; } = []; }

    /// <summary>Until when the two extra training slots are bought.</summary>
    public class BuyTrainingSlot
    {
        [Key("end_date")] public DateTime endDate { get; set; }
        [Key("end_date2")] public DateTime endDate2 { get; set; }
    }
}
