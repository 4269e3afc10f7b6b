namespace TeeSurge;

[CsvObject]
public sealed class GolfLeagueData
{
    [CsvColumn("Division")] public int aDivision { get; set; }
    [CsvColumn("Key")] public string aKey { get; set; } = "";
    [CsvColumn("Color")] public string aColor { get; set; } = "";
    [CsvColumn("Ranking_1")] public int aRanking_1 { get; set; }
    [CsvColumn("Ranking_2")] public int aRanking_2 { get; set; }
    [CsvColumn("Ranking_3")] public int aRanking_3 { get; set; }
    [CsvColumn("Ranking_4")] public int aRanking_4 { get; set; }
    [CsvColumn("Ranking_5")] public int aRanking_5 { get; set; }
    [CsvColumn("Ranking_6")] public int aRanking_6 { get; set; }
    [CsvColumn("Ranking_7")] public int aRanking_7 { get; set; }
    [CsvColumn("Ranking_8")] public int aRanking_8 { get; set; }
    [CsvColumn("Ranking_9")] public int aRanking_9 { get; set; }
    [CsvColumn("Ranking_10")] public int aRanking_10 { get; set; }
    [CsvColumn("Ranking_11")] public int aRanking_11 { get; set; }
    [CsvColumn("Ranking_12")] public int aRanking_12 { get; set; }
    [CsvColumn("Ranking_13")] public int aRanking_13 { get; set; }
    [CsvColumn("Ranking_14")] public int aRanking_14 { get; set; }
    [CsvColumn("Ranking_15")] public int aRanking_15 { get; set; }
    [CsvColumn("Ranking_16")] public int aRanking_16 { get; set; }
    [CsvColumn("Ranking_17")] public int aRanking_17 { get; set; }
    [CsvColumn("Ranking_18")] public int aRanking_18 { get; set; }
    [CsvColumn("Ranking_19")] public int aRanking_19 { get; set; }
    [CsvColumn("Ranking_20")] public int aRanking_20 { get; set; }
    [CsvColumn("Promotion")] public int aPromotion { get; set; }
    [CsvColumn("Keep")] public int aKeep { get; set; }
    [CsvColumn("Relegation")] public int aRelegation { get; set; }
    [CsvColumn("Add_ClubCard")] public int aAdd_ClubCard { get; set; }
    [CsvColumn("Division_Icon")] public string aDivision_Icon { get; set; } = "";
    [CsvColumn("IsLockImage")] public int aIsLockImage { get; set; }
    [CsvColumn("DivisionGem")] public int aDivisionGem { get; set; }
    [CsvColumn("AchieveDivisionGem")] public int aAchieveDivisionGem { get; set; }
}
