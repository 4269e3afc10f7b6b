/*
 * Gives the shot columns of ShotPackData a concrete, sealed row type that carries the CsvObject
 * mark.
 */
namespace TeeSurge;

[CsvObject]
public sealed class PuttInAppMetaData : ShotPackData;
