namespace TeeSurge;

[CsvObject]
public sealed class GolfTourData
{
    [CsvColumn("Tour")] public int aTour { get; set; }
    [CsvColumn("TourName")] public string aTourName { get; set; } = "";
    [CsvColumn("TitleImage")] public string aTitleImage { get; set; } = "";
    [CsvColumn("Course1")] public int aCourse1 { get; set; }
    [CsvColumn("Course2")] public int aCourse2 { get; set; }
    [CsvColumn("Course3")] public int aCourse3 { get; set; }
    [CsvColumn("Course4")] public int aCourse4 { get; set; }
    [CsvColumn("Course5")] public int aCourse5 { get; set; }
    [CsvColumn("EntryFee")] public int aEntryFee { get; set; }
    [CsvColumn("Prize")] public int aPrize { get; set; }
    [CsvColumn("ClanPoint")] public int aCClanPoint { get; set; }
    [CsvColumn("WinningTrophy")] public int aWinningTrophy { get; set; }
    [CsvColumn("LosingTrophy")] public int aLosingTrophy { get; set; }
    [CsvColumn("MaxTrophy")] public int aMaxTrophy { get; set; }
    [CsvColumn("RuleTee")] public int aRuleTee { get; set; }
    [CsvColumn("RuleWindMin")] public int aRuleWindMin { get; set; }
    [CsvColumn("RuleWindMax")] public int aRuleWindMax { get; set; }
    [CsvColumn("RuleArrowSpeed")] public int aRuleArrowSpeed { get; set; }
    [CsvColumn("ArrowIdx")] public int aArrowIdx { get; set; }
    [CsvColumn("RuleSpin")] public int aRuleSpin { get; set; }
    [CsvColumn("GoalTrophy")] public int aGoalTrophy { get; set; }
    [CsvColumn("TabColor")] public string aTabColor { get; set; } = "";
    [CsvColumn("TopColor")] public string aTopColor { get; set; } = "";
    [CsvColumn("BGColor")] public string aBGColor { get; set; } = "";
    [CsvColumn("TrophyReward")] public int aTrophyReward { get; set; }
}
