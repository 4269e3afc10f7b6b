/*
 * Gives clan battle stages their own row type, with StageData's columns unchanged.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ClanBattleStageData : StageData;
