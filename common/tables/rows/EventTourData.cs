namespace TeeSurge;

/// <summary>How an event's tour is played.</summary>
public abstract class EventTourData
{
    [CsvColumn("Tour")] public int aTour { get; set; }
    [CsvColumn("RuleWindMin")] public int aRuleWindMin { get; set; }
    [CsvColumn("RuleWindMax")] public int aRuleWindMax { get; set; }
    [CsvColumn("RuleTee")] public int aRuleTee { get; set; }
    [CsvColumn("RuleArrowSpeed")] public int aRuleArrowSpeed { get; set; }
    [CsvColumn("RuleArrowIdx")] public int aRuleArrowIdx { get; set; }
    [CsvColumn("RuleSpin")] public int aRuleSpin { get; set; }
}
