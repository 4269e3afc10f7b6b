/*
 * Holds the records of clans: their public data, members, requests to join, chat and point
 * rewards, with the enums for their states. Most are plain data filled through their Key
 * attributes. ClanMailUser and ClanQuestReward differ: internal Wire properties translate between
 * the form on the wire and the properties that the rest of the program uses.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    public enum eClanState { NONE, CLAN_ACTIVE, CLAN_DISBAND }
    /// <summary>NONE is an ordinary member.</summary>
    public enum eClanUserAuth { NONE, MASTER, MANAGER }
    /// <summary>
    /// After NONE, which is 0, the numbers jump to 1002 and run to 1010. Division n is therefore
    /// 1001 + n, for example DIVISION_4 is 1005.
    /// </summary>
    public enum eClanDivision { NONE, DIVISION_1 = 1002, DIVISION_2, DIVISION_3, DIVISION_4, DIVISION_5, DIVISION_6, DIVISION_7, DIVISION_8, DIVISION_9 }
    /// <summary>
    /// All is 0, so a clan whose tendency was never set reads as All.
    /// </summary>
    public enum Clan_Tendency { All, High, Middle, Low }
    public enum Clan_Jointype { None, Auto, Confirm }
    public enum eClanMailState { NONE, REQUEST, REJECTED, KICKED, ACCEPTED }
    public enum eClanUserKickReason { NONE, INACTIVE_USER, CHAT_NO_MANNER, PLAY_NO_MANNER, DISBAND, OTHER_REASONS }
    public enum CLAN_CHANGE_REASON { NONE, LEAVE_CLAN, KICK_USER, JOIN_CLAN, JOIN_ACCEPT, AUTH_CHANGE, SYSTEM_KICK }

    /// <summary>One clan's public data.</summary>
    public class Clan
    {
        [Key("id")] public long aID { get; set; }
        [Key("name")] public string? aName { get; set; }
        [Key("nation")] public int aNation { get; set; }
        [Key("emblem1")] public int aEmblem01 { get; set; }
        [Key("emblem2")] public int aEmblem02 { get; set; }
        [Key("emblem3")] public int aEmblem03 { get; set; }
        [Key("emblem4")] public int aEmblem04 { get; set; }
        [Key("point")] public long aPoint { get; set; }
        [Key("battle_point")] public long aBattlePoint { get; set; }
        [Key("season")] public int aSeason { get; set; }
        [Key("division")] public eClanDivision aDivision { get; set; }
        [Key("mem_no")] public int aMemNo { get; set; }
        [Key("mem_max")] public int aMemMax { get; set; }
        [Key("reg_date")] public DateTime aRegDate { get; set; }
        [Key("disband_date")] public DateTime aDisbandDate { get; set; }
        [Key("msg")] public string? aMsg { get; set; }
        [Key("master")] public long aMaster { get; set; }
        [Key("character")] public Clan_Tendency aCharacter { get; set; }
        [Key("join_type")] public Clan_Jointype aJoinType { get; set; }
        [Key("state")] public eClanState aState { get; set; }

        /// <summary>
        /// The clone is shallow, which suffices while the members are numbers, enums, dates and
        /// strings: assigning to the copy doesn't touch this clan. A list added here would be
        /// shared by both.
        /// </summary>
        public Clan Copy() => (Clan)MemberwiseClone();
    }

    /// <summary>One member's standing in a clan.</summary>
    public class ClanUser
    {
        [Key("gsn")] public long aGSN { get; set; }
        [Key("clan_id")] public long aClanID { get; set; }
        [Key("auth")] public eClanUserAuth aAuth { get; set; }
        [Key("reg_date")] public DateTime aRegDate { get; set; }
        [Key("keep_point")] public long aKeepPoint { get; set; }
    }

    /// <summary>A request to join a clan and its outcome.</summary>
    public class ClanMail
    {
        [Key("idx")] public long aIdx { get; set; }
        [Key("gsn")] public long aGSN { get; set; }
        [Key("clan_id")] public long aClanID { get; set; }
        [Key("reg_date")] public DateTime aRegDate { get; set; }
        [Key("state")] public eClanMailState aState { get; set; }
        [Key("reason")] public eClanUserKickReason aReason { get; set; }

        /// <summary>
        /// Changes the state alone; aReason keeps its value and must be set separately for a
        /// refusal or a kick.
        /// </summary>
        public void SetState(eClanMailState pState) => aState = pState;
    }

    /// <summary>The player behind a request to join.</summary>
    public class ClanMailUser
    {
        [Key("gsn")] public long aGSN { get; set; }
        [Key("nickname")] public string? aNickname { get; set; }
        public string? aProfileImageUrl { get; set; }
        /// <summary>
        /// Both directions pass along whether aGSN is above 0, and the setter looks at aGSN as it
        /// is at that moment. The gsn must therefore be set before the picture; with it still 0,
        /// the address would be decoded with false.
        /// </summary>
        [Key("profile_image_url")] internal string? WirePicture { get => PictureUrl.Encode(aProfileImageUrl, aGSN > 0); set => aProfileImageUrl = PictureUrl.Decode(value, aGSN > 0); }
        [Key("current_league")] public string? aCurrentLeague { get; set; }
        [Key("trophy")] public int aTrophy { get; set; }
    }

    /// <summary>One line of a clan's chat.</summary>
    public class ClanChatInfo
    {
        [Key("gsn")] public long aGSN { get; set; }
        [Key("idx")] public long aIDX { get; set; }
        [Key("type")] public int aType { get; set; }
        [Key("msg")] public string? aMessage { get; set; }
        [Key("date")] public DateTime aDate { get; set; }
    }

    /// <summary>A former member who still has lines in the chat.</summary>
    public class ClanChatLeaveUserInfo
    {
        [Key("gsn")] public long aGSN { get; set; }
        [Key("nickname")] public string? aNickname { get; set; }
        [Key("profile_image_url")] public string? aProfileImageUrl { get; set; }
    }

    /// <summary>
    /// Joins the chat's lines with the data of members who left. The lines have a Key of their own,
    /// while the dictionary has none and stays null until code assigns it.
    /// </summary>
    public class ClanChatList
    {
        [Key("")] public List<ClanChatInfo> aClanChatList { get; set; } = [];
        public Dictionary<long, ClanChatLeaveUserInfo>? aClanChatLeaveUserInfo { get; set; }
    }

    /// <summary>What a number of clan points unlocks.</summary>
    public class ClanQuestReward
    {
        [Key("clanquest_id")] public int aID { get; set; }
        public RewardData aReward { get; set; } = new();
        /// <summary>
        /// The wire has type, code and amount side by side, while the program wants one RewardData.
        /// These three properties store nothing themselves but read and write aReward, so an
        /// item_amount of 5 sets aReward.aCount to 5. aReward must not be null when they are used.
        /// </summary>
        [Key("item_type")] internal REWARD_TYPE WireType { get => aReward.aRewardType; set => aReward.aRewardType = value; }
        [Key("item_code")] internal int WireCode { get => aReward.aCode; set => aReward.aCode = value; }
        [Key("item_amount")] internal int WireAmount { get => aReward.aCount; set => aReward.aCount = value; }
        [Key("clanquest_point")] public int aClanPoint { get; set; }
        [Key("item_get")] public int aItemGet { get; set; }
        [Key("settle")] public int aSettle { get; set; }
    }
}
