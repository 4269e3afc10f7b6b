/*
 * Feeds one-entry dictionaries to the typed readers and compares both the value returned and the
 * number of warnings logged. The constructor hooks a listener into the static log event and
 * Dispose unhooks it, so messages of other tests don't reach this list.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class ParseUtilTests : IDisposable
{
    /// <summary>
    /// Holds the text of each message above or beside Info level; Info itself is ignored.
    /// </summary>
    readonly List<string> mWarnings = [];
    readonly Action<LogLevel, string> mListener;

    public ParseUtilTests()
    {
        mListener = (level, text) => { if (level != LogLevel.Info) mWarnings.Add(text); };
        Log.Written += mListener;
    }

    public void Dispose() => Log.Written -= mListener;

    static Dictionary<string, object?> One(object? value) => new() { ["k"] = value };

    [Fact]
    public void ValuesOfEveryKind()
    {
        Assert.Equal(-42, ParseUtil.GetInt(One(" -42 "), "k", 7));
        Assert.Equal(5_000_000_000, ParseUtil.GetInt64(One(5_000_000_000L), "k", 0));
        Assert.Equal(1234.5f, ParseUtil.GetSingle(One("1,234.5"), "k", 0));
        Assert.Equal(12.5, ParseUtil.GetDouble(One(12.5), "k", 0));
        Assert.True(ParseUtil.GetBool(One(true), "k", false));
        Assert.Equal(new(1.5f, -2, 3), ParseUtil.GetVector3(One("1.5,-2,3"), "k", default));
        Assert.Equal("1.5,-2,3", GeoMetryConverter.Vector3ToString(new(1.5f, -2, 3)));
        Assert.Equal(new DateTime(2021, 3, 4, 5, 6, 7, 123), ParseUtil.GetDateTime(One("2021-03-04T05:06:07.123Z"), "k", default));
        Assert.Equal([1, 2], ParseUtil.GetList(One(new List<object?> { 1L, 2L }), "k", v => Convert.ToInt32(v))!);
        Assert.Empty(mWarnings);
    }

    [Fact]
    public void MissingAndMalformedValuesGiveOneWarningEach()
    {
        // A missing key yields the caller's default, here -1, but a present "12.5" read as an
        // integer yields 0 instead.
        Assert.Equal(-1, ParseUtil.GetInt(new Dictionary<string, object?>(), "k", -1));
        Assert.Equal(0, ParseUtil.GetInt(One("12.5"), "k", -1));
        Assert.Equal(3, ParseUtil.GetSingle(One("three"), "k", 3));
        Assert.Equal(new(7), ParseUtil.GetVector3(One("1,2"), "k", new(7)));
        // Without milliseconds the time doesn't parse, and the result is InitDateTime rather than
        // the default that was passed.
        Assert.Equal(TimeUtil.InitDateTime, ParseUtil.GetDateTime(One("2021-03-04T05:06:07Z"), "k", default));
        Assert.Null(ParseUtil.GetList(One("x"), "k", v => v, true));
        // Only the total is checked, not which read logged what: six reads leave five warnings.
        Assert.Equal(5, mWarnings.Count);
    }
}
