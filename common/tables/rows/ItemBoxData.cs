namespace TeeSurge;

[CsvObject]
public sealed class ItemBoxData
{
    [CsvColumn("ID")] public int aItemBoxID { get; set; }
    [CsvColumn("Rating")] public int aBoxRating { get; set; }
    [CsvColumn("Tour")] public int aTourLevel { get; set; }
    [CsvColumn("PassPoint")] public int aPassPoint { get; set; }
    [CsvColumn("TotalCardCount")] public int aTotalCardCount { get; set; }
    [CsvColumn("NormalCardCount")] public int aNormalCard { get; set; }
    [CsvColumn("RareCardCount")] public int aRareCard { get; set; }
    [CsvColumn("HeroCardCount")] public int aHeroCard { get; set; }
    [CsvColumn("LegendCardCount")] public int aLegendCard { get; set; }
    [CsvColumn("GoldMin")] public int aGameMoney_Min { get; set; }
    [CsvColumn("GoldMax")] public int aGameMoney_Max { get; set; }
    [CsvColumn("GemMin")] public int aCash_Min { get; set; }
    [CsvColumn("GemMax")] public int aCash_Max { get; set; }
    [CsvColumn("GolfBagItemSelectID")] public int aItemSelectID { get; set; }
    [CsvColumn("GuaranteeItem1Type")] public int aType_1 { get; set; }
    [CsvColumn("GuaranteeItem1Id")] public int aCode_1 { get; set; }
    [CsvColumn("GuaranteeItem1Count")] public int aCardCount_1 { get; set; }
    [CsvColumn("GuaranteeItem2Type")] public int aType_2 { get; set; }
    [CsvColumn("GuaranteeItem2Id")] public int aCode_2 { get; set; }
    [CsvColumn("GuaranteeItem2Count")] public int aCardCount_2 { get; set; }
    [CsvColumn("GuaranteeItem3Type")] public int aType_3 { get; set; }
    [CsvColumn("GuaranteeItem3Id")] public int aCode_3 { get; set; }
    [CsvColumn("GuaranteeItem3Count")] public int aCardCount_3 { get; set; }
    [CsvColumn("ClanPoint")] public int aClanPoint { get; set; }
}
