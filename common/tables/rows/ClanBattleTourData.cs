/*
 * Gives clan battle tours their own row type, adding no columns.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ClanBattleTourData : EventTourData;
