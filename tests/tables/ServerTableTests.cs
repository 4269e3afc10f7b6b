/*
 * Follows server tables from the checksum to the loaded spec. CompareCRCs tells which tables to
 * fetch, SaveServerSpecData stores packed text with its checksum, and BuildAllServerSpecTable
 * loads what is stored. A table that can't be unpacked or loaded must lose its checksum, or it
 * would not be asked for again. All this state is static, so the constructor resets it and the
 * class runs in the Loop collection.
 */
using System.IO.Compression;
using System.Text;

namespace TeeSurge.Tests;

[Collection("Loop")]
public class ServerTableTests : IDisposable
{
    /// <summary>
    /// 901 is there twice on purpose: the later row, with rating 5, wins.
    /// </summary>
    const string cBoxes = "ID,Rating\r\n901,4\r\n901,5\r\n902,1\r\n";

    public ServerTableTests()
    {
        Loop.Reset();
        GolfBoxSpecTable.CreateSingleton();
    }

    /// <summary>Who needs boxes next loads them again.</summary>
    public void Dispose() => TableBuilder.InitTable();

    static string Pack(string pText)
    {
        using var bytes = new MemoryStream();
        // The stream must be closed before the bytes are read, since closing writes the end of the
        // packed data.
        using (var stream = new ZLibStream(bytes, CompressionLevel.Fastest)) stream.Write(Encoding.UTF8.GetBytes(pText));
        return Convert.ToBase64String(bytes.ToArray());
    }

    static IEnumerable<string> Wanted(params (string, string?)[] pCrcs) =>
        TableBuilder.CompareCRCs(pCrcs.ToDictionary(c => c.Item1, c => c.Item2)).Select(c => $"{c.Key}:{c.Value}");

    [Fact]
    public void ATableIsFetchedWhenItsChecksumChanges()
    {
        // A table without a checksum isn't asked for.
        Assert.Equal(["box:a", "event:x"], Wanted(("box", "a"), ("event", "x"), ("map", null)));
        TableBuilder.SaveServerSpecData("a", new Dictionary<string, string?> { ["errcode"] = "0", ["box"] = Pack(cBoxes) });
        TableBuilder.SaveServerSpecData("event", "x", Pack("event_uid\r\n"));
        // errcode comes in the same answer as the tables but isn't one, so no checksum is kept for
        // it.
        Assert.Equal("", TableBuilder.GetCRC("errcode"));

        Assert.Empty(Wanted(("box", "a"), ("event", "x")));
        TableBuilder.BuildAllServerSpecTable();
        Assert.Equal(5, GolfBoxSpecTable.get.GetSpec(901)!.aBoxRating);

        Assert.Equal(["box:b"], Wanted(("box", "b"), ("event", "x")));
        // A newer checksum alone changes nothing: until new data is saved, box still counts as a.
        // The event table is missing from this list, and so its checksum is dropped.
        Assert.Empty(Wanted(("box", "a")));
        Assert.Equal("", TableBuilder.GetCRC("event"));
    }

    [Theory]
    [InlineData("no Base64!")]
    [InlineData("AAAA")]
    [InlineData("")]
    [InlineData(null)]
    public void DamagedDataIsNeverStored(string? pData)
    {
        TableBuilder.SaveServerSpecData("box", "a", pData);
        Assert.Equal(["box:a"], Wanted(("box", "a")));
    }

    [Fact]
    public void ADamagedTableIsForgottenAndTheOthersLoad()
    {
        // The broken table is saved first, so the box loads only if one failure doesn't stop the
        // rest.
        TableBuilder.SaveServerSpecData("event", "x", Pack("event_uid,event_idx,event_type\r\n1,1,5\r\n")); // without its dates
        TableBuilder.SaveServerSpecData("box", "a", Pack(cBoxes));
        TableBuilder.BuildAllServerSpecTable();
        Assert.NotNull(GolfBoxSpecTable.get.GetSpec(902));
        Assert.Equal(["event:x"], Wanted(("event", "x"), ("box", "a")));

        TableBuilder.SaveServerSpecData("event", "x", Pack("event_uid\r\n"));
        TableBuilder.BuildAllServerSpecTable();
        Assert.Empty(Wanted(("event", "x"), ("box", "a")));
    }

    [Fact]
    public void ATableThatUnfoldsWithoutEndIsRefused()
    {
        // 17 << 20 is 17825792 characters, though they pack into very little; the size must be
        // checked on the unpacked data.
        TableBuilder.SaveServerSpecData("box", "a", Pack(new string('0', 17 << 20)));
        Assert.Equal("", TableBuilder.GetCRC("box"));
    }
}
