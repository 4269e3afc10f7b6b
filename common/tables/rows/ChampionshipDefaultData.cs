/*
 * Holds default figures for a stage and round: trophies for two users, then two records and two
 * rewards for each of three users, and two replay numbers.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ChampionshipDefaultData
{
    [CsvColumn("StageID")] public int aStageID { get; set; }
    [CsvColumn("Round")] public int aRound { get; set; }
    [CsvColumn("User1_Trophy")] public int aUser1_Trophy { get; set; }
    [CsvColumn("User2_Trophy")] public int aUser2_Trophy { get; set; }
    /// <summary>
    /// The first number in the name is the user and the last is the entry, so aUser2_Record_1 is
    /// the first record of the second user.
    /// </summary>
    [CsvColumn("User1_Record_1")] public int aUser1_Record_1 { get; set; }
    [CsvColumn("User1_Record_2")] public int aUser1_Record_2 { get; set; }
    [CsvColumn("User2_Record_1")] public int aUser2_Record_1 { get; set; }
    [CsvColumn("User2_Record_2")] public int aUser2_Record_2 { get; set; }
    [CsvColumn("User3_Record_1")] public int aUser3_Record_1 { get; set; }
    [CsvColumn("User3_Record_2")] public int aUser3_Record_2 { get; set; }
    [CsvColumn("User1_Reward_1")] public int aUser1_Reward_1 { get; set; }
    [CsvColumn("User1_Reward_2")] public int aUser1_Reward_2 { get; set; }
    [CsvColumn("User2_Reward_1")] public int aUser2_Reward_1 { get; set; }
    [CsvColumn("User2_Reward_2")] public int aUser2_Reward_2 { get; set; }
    [CsvColumn("User3_Reward_1")] public int aUser3_Reward_1 { get; set; }
    [CsvColumn("User3_Reward_2")] public int aUser3_Reward_2 { get; set; }
    /// <summary>
    /// The replay numbers are long, so they can exceed 2,147,483,647, the limit of the int columns
    /// above.
    /// </summary>
    [CsvColumn("Replay_1")] public long aReplay_1 { get; set; }
    [CsvColumn("Replay_2")] public long aReplay_2 { get; set; }
}
