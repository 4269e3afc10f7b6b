/*
 * Gives championship stages their own row type, with StageData's columns unchanged.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ChampionshipStageData : StageData;
