/*
 * Checks localized texts, amounts, durations and plurals against small tables held in memory, and
 * a round trip of string encryption. Use sets up the table singleton for a language and returns
 * the formatter, so tests of localized text call it first. Singleton and loop are static, and the
 * loop is reset before and after each test.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class TextTests : IDisposable
{
    const string cUnits = "Common_Time_Day,d\r\nCommon_Time_Hour,h\r\nCommon_Time_Min,m\r\nCommon_Time_Sec,s\r\nCommon_ValueUnit_K,K\r\nCommon_ValueUnit_M,M\r\nCommon_ValueUnit_B,B\r\n";
    /// <summary>
    /// Stands in for the table files. Hello appears twice and the first entry wins; its backslash
    /// and n become a line break; Cards is quoted because it contains a comma.
    /// </summary>
    static readonly Dictionary<string, string> sFiles = new()
    {
        ["localizingtable_english"] = "Key,ENG\r\n" + cUnits + "Hello,Hello\\nyou\r\nHello,twice\r\nCards,\"{0} more {0:card|cards}, {1:0.0}\"\r\n",
        ["localizingtable_korean"] = "Key,KOR\r\n" + cUnits + "Hello,안녕\r\n",
        ["localizingquest_english"] = "Key,ENG\r\n", ["localizingshop_english"] = "Key,ENG\r\n",
        ["localizingquest_korean"] = "Key,KOR\r\n", ["localizingshop_korean"] = "Key,KOR\r\n",
    };

    public TextTests() => Loop.Reset();
    public void Dispose() => Loop.Reset();

    static StringBuilderUtil Use(LocalizingLanguage language)
    {
        LocalizingTable.AddAssetLanguage("english");
        LocalizingTable.AddAssetLanguage("korean");
        var table = LocalizingTable.CreateSingleton();
        // Must be set before Reload, which reads the tables through it; a name not listed yields
        // empty text.
        table.aFuncLoadCSVText = name => sFiles.GetValueOrDefault(name, "");
        table.SetLanguage(language);
        table.Reload();
        return StringBuilderUtil.get;
    }

    /// <summary>
    /// One decimal is kept and the rest cut, so 999999 stays 999.9K instead of turning into 1000K.
    /// A zero decimal is dropped: 1099999 gives 1M.
    /// </summary>
    [Theory]
    [InlineData(999, "999"), InlineData(1000, "1K"), InlineData(12345, "12.3K"), InlineData(999999, "999.9K"), InlineData(1099999, "1M"), InlineData(2000000000, "2B")]
    public void AmountsAreCutNotRounded(long amount, string text) => Assert.Equal(text, Use(LocalizingLanguage.English).GetCoinKM(amount));

    /// <summary>
    /// Korean steps by ten thousand: 12345 is 1.2 of the first unit and 123456789 is 1.2 of the
    /// second, a hundred million. Up to 9999 the number is written out.
    /// </summary>
    [Theory]
    [InlineData(9999, "9,999"), InlineData(12345, "1.2M"), InlineData(99999999, "9,999.9M"), InlineData(123456789, "1.2B")]
    public void KoreanCountsInTenThousands(long amount, string text) => Assert.Equal(text, Use(LocalizingLanguage.Korean).GetCoinKM(amount));

    /// <summary>
    /// The count may also come as text. Only 1 takes the singular; 0 and 21 take the plural.
    /// </summary>
    [Theory, InlineData(1, "1 more card, 2.5"), InlineData("1", "1 more card, 2.5"), InlineData(0, "0 more cards, 2.5"), InlineData(21, "21 more cards, 2.5")]
    public void OneIsNoneOfMany(object count, string text)
    {
        Use(LocalizingLanguage.English);
        Assert.Equal(text, Words.Of("Cards", count, 2.5f));
    }

    [Fact]
    public void DurationsInAllStyles()
    {
        var texts = Use(LocalizingLanguage.English);
        // One day, 2 hours, 3 minutes and 4 seconds, which the styles without days show as 26
        // hours. The negative span must read as zero in each style.
        TimeSpan long1 = new(1, 2, 3, 4), past = -long1;
        Assert.Equal("26:03:04", texts.GetRemainTimeString(long1));
        Assert.Equal(["26h,3m", "5m,0s", "30s", "1h", "0h,0m,0s"],
            new[] { long1, TimeSpan.FromMinutes(5), TimeSpan.FromSeconds(30), new(1, 0, 20), past }.Select(texts.GetRemainTimeStringHMS));
        Assert.Equal(["26h,3m", "0m", "0h,0m"], new[] { long1, TimeSpan.FromSeconds(45), past }.Select(texts.GetRemainTimeStringHM));
        Assert.Equal(["1d,2h,3m", "1d,5m"], new[] { long1, new(1, 0, 5, 0) }.Select(texts.GetRemainTimeStringDHM));
        Assert.Equal("1d,0m", texts.GetRemainTimeStringDHMS(new(1, 0, 0, 5), 2, true, ","));
        // With false, units that are zero are left out, here the minutes.
        Assert.Equal("2h 9s", texts.GetRemainTimeStringDHMS(new(2, 0, 9), 3, false, " "));
        // Shows the largest unit and the one right below it even when that is zero: 2 days and 5
        // minutes read 2d 0h.
        Assert.Equal(["2d 0h", "1d 2h", "1h 0m", "5m 0s", "9s", "0s"],
            new[] { new TimeSpan(2, 0, 5, 0), long1, new(1, 0, 20), new(0, 5, 0), new(0, 0, 9), past }.Select(texts.GetTimeLeft));
        Assert.Equal(["3s", "48m", "1m 30s", "1h", "9h 36m"], new[] { 3, 2880, 90, 3600, 34560 }.Select(texts.GetLengthString));
        // 11 and 112 take th in spite of their last digits, and 0 has no ending.
        Assert.Equal(["st", "th", "nd", "th", ""], new[] { 1, 11, 22, 112, 0 }.Select(texts.GetPostfixOrdinal));
    }

    [Fact]
    public void TheLanguageChangesEveryLabelAndIsKept()
    {
        Use(LocalizingLanguage.English);
        var label = new Node("Label").Add<Text>();
        label.Node.Add<LocalizingText>().aKey = "Hello";
        // The label gets its text once a frame has run; after the later Reload it changes without
        // one.
        Loop.Step(0.01f);
        Assert.Equal("Hello\nyou", label.Value);
        LocalizingTable.get.SetLanguage(LocalizingLanguage.Korean);
        LocalizingTable.get.Reload();
        Assert.Equal("안녕", label.Value);
        Assert.Equal("Korean", LocalizingTable.GetLocalizingLanguage());
        Assert.Equal("No_Such_Key", LocalizingTable.get.GetLocalizingText("No_Such_Key"));
    }

    [Fact]
    public void EncryptedTextsDifferAndComeBack()
    {
        string a = StringEncryption.Encrypt("Grün", "phrase"), b = StringEncryption.Encrypt("Grün", "phrase");
        Assert.NotEqual(a, b);
        // A plus sign turned into a space, as form decoding does, must not spoil the decryption.
        Assert.Equal("Grün", StringEncryption.Decrypt(a.Replace('+', ' '), "phrase"));
        Assert.ThrowsAny<Exception>(() => StringEncryption.Decrypt("AAAA", "phrase"));
        Assert.Equal("plain", StringEncryption.Encrypt("plain", ""));
    }
}
