namespace TeeSurge;

[CsvObject]
public sealed class ChampionshipTourData
{
    [CsvColumn("Tour")] public int aTour { get; set; }
    [CsvColumn("EntryFee")] public int aEntryFee { get; set; }
    [CsvColumn("Prize")] public int aPrize { get; set; }
    [CsvColumn("RuleWindMin")] public int aRuleWindMin { get; set; }
    [CsvColumn("RuleWindMax")] public int aRuleWindMax { get; set; }
    [CsvColumn("RuleTee")] public int aRuleTee { get; set; }
    [CsvColumn("RuleArrowSpeed")] public int aRuleArrowSpeed { get; set; }
    [CsvColumn("RuleArrowIdx")] public int aRuleArrowIdx { get; set; }
    [CsvColumn("RuleSpin")] public int aRuleSpin { get; set; }
}
