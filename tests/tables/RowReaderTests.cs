/*
 * Reads small CSV texts into row objects through CsvSerializer and checks how cells find their
 * members and what happens to missing, surplus and too large values. Plain stands for types
 * without a prepared resolver, while the last test checks that each type marked CsvObject has one.
 */
using System.Text;

namespace TeeSurge.Tests;

public class RowReaderTests
{
    public RowReaderTests() => TestTables.Share();

    static List<T> Read<T>(string pText) where T : class, new() => new CsvSerializer().Deserialize<T>(Encoding.UTF8.GetBytes(pText));

    [Fact]
    public void HeadersNameTheColumns()
    {
        var row = Assert.Single(Read<CashPackageData>("PriceTier,id,_remark,ID,PriceTier_KRW\r\n4.99,7,any,3,1200.7\r\n"));
        // aID is 3 from the column ID, not 7 from id. A member without a column keeps its default,
        // here an empty text.
        Assert.Equal((4.99, 3, 1200.7, ""), (row.aPriceTier, row.aID, row.aPriceTier_KRW, row.aAndroid_InAppID));
    }

    [Fact]
    public void ShortLinesKeepDefaultsAndLongOnesFailWithTheirPlace()
    {
        Assert.Equal([5, 0], Read<BoxSettingData>("Key,value\r\na,5\r\nb\r\n").Select(r => r.aValue));
        var error = Assert.Throws<IndexOutOfRangeException>(() => Read<BoxSettingData>("Key,value\r\na,5,6\r\n"));
        // The place counts the header as row 1.
        Assert.Equal("row 2, column 3 (beyond the header)", error.Data["Place"]);
    }

    [Fact]
    public void IntegersKeepTheirLowBits()
    {
        // 4294967297 is 2^32 + 1, so an int keeps 1, while a long takes its largest value whole.
        var row = Assert.Single(Read<ChampionshipDefaultData>("User1_Trophy,Replay_1\n4294967297,9223372036854775807\n"));
        Assert.Equal((1, long.MaxValue), (row.aUser1_Trophy, row.aReplay_1));
    }

    public class Plain
    {
        public int ItemCount { get; set; } = 3;
        public bool aIsOn { get; set; }
        public byte Small { get; set; }
        [CsvIgnore] public int Hidden { get; set; } = 8;
    }

    [Fact]
    public void OtherTypesAreReadByTheirPropertyNames()
    {
        // Names match across item_count and ItemCount. An empty cell leaves the initial 3, 257
        // becomes 1 in a byte, and the ignored member stays 8 although it has a column.
        var rows = Read<Plain>("item_count,a_is_on,small,hidden\n,yes,257,1\n4,n,2,1\n");
        Assert.Equal([(3, true, 1, 8), (4, false, 2, 8)], rows.Select(r => (r.ItemCount, r.aIsOn, (int)r.Small, r.Hidden)));
    }

    [Fact]
    public void EveryRowTypeHasAResolver()
    {
        var types = typeof(CsvObject).Assembly.GetTypes().Where(t => t.IsDefined(typeof(CsvObject), false));
        Assert.Equal(types.OrderBy(t => t.Name), CsvSerializerResolver.Current.resolverMap.Keys.OrderBy(t => t.Name));
    }
}
