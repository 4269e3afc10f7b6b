/*
 * Carries one quest as a plain row: its id and version, the reward as type, code and count, a
 * trophy count, and two codes kept as text.
 */
namespace TeeSurge;

[CsvObject]
public sealed class QuestData
{
    [CsvColumn("quest_id")] public int aQuestId { get; set; }
    [CsvColumn("quest_version")] public int aQuestVersion { get; set; }
    [CsvColumn("reward_type")] public int aRewardType { get; set; }
    [CsvColumn("reward_code")] public int aRewardCode { get; set; }
    [CsvColumn("reward_count")] public int aRewardCount { get; set; }
    [CsvColumn("trophy_count")] public int aTrophyCount { get; set; }
    /// <summary>
    /// Both codes start as empty text, so code reading a fresh row meets "" and not null.
    /// </summary>
    [CsvColumn("aos_code")] public string aAosCode { get; set; } = "";
    [CsvColumn("ios_code")] public string aIosCode { get; set; } = "";
}
