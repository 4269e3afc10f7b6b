/*
 * Loads the shipped tables while one list gathers repeated keys and logged errors, and expects it
 * to stay empty. Two known values then show that cells were really read.
 */
namespace TeeSurge.Tests;

[Collection("Tables")]
public class TableDataTests
{
    [Fact]
    public void EveryTableLoads()
    {
        var errors = new List<string>();
        void Listen(LogLevel level, string text) { if (level == LogLevel.Error) errors.Add(text); }
        CsvSerializer.OnRepeatedKey = errors.Add;
        Log.Written += Listen;
        TableBuilder.InitTable();
        TestTables.Load();
        Log.Written -= Listen;
        CsvSerializer.OnRepeatedKey = null;
        Assert.Empty(errors);
        Assert.Equal(230, GolfClubSpecTable.get.GetSpec(1100, 1)!.aNPower);
        Assert.Equal(4300, GameConfig.get.aBallRadiusMilli);
    }
}
