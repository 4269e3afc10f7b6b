namespace TeeSurge;

[CsvObject]
public sealed class LongDriverInAppMetaData : ShotPackData;
