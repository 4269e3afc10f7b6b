/*
 * Checks how stored preferences survive a second writer, a sudden end and an unreadable file. Each
 * test writes JSON to a temporary file, hands it to the static Preferences with Open, changes
 * values and compares what Stored parses from the disk afterwards. Preferences is shared by the
 * whole process, so Dispose takes it off the file before deleting that and its side files.
 */
using System.Text.Json;

namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class PreferencesTests : IDisposable
{
    readonly string mFile = Path.GetTempFileName();

    public void Dispose()
    {
        Preferences.KeepInMemory();
        foreach (var ending in (string[])["", ".last", ".new", ".damaged"]) File.Delete(mFile + ending);
    }

    Dictionary<string, string> Stored => JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(mFile))!;

    [Fact]
    public void TwoWindowsKeepEachOthersValues()
    {
        File.WriteAllText(mFile, """{"volume":"1","name":"Anna","old":"x"}""");
        Preferences.Open(mFile);
        Preferences.Set("volume", 5);
        Preferences.Delete("old");
        // Plays the other window, which writes after our Open. Only volume and old were touched
        // here, so Bella and lessons must survive the save.
        File.WriteAllText(mFile, """{"volume":"1","name":"Bella","old":"x","lessons":"7"}""");
        Preferences.Save();
        Assert.Equal(new Dictionary<string, string> { ["volume"] = "5", ["name"] = "Bella", ["lessons"] = "7" }, Stored);

        // Half a JSON object can't be merged, so the name falls back to Anna, as it was at Open.
        File.WriteAllText(mFile, "{");
        Preferences.Set("volume", 6);
        Preferences.Save();
        Assert.Equal(("6", "Anna"), (Stored["volume"], Stored["name"]));
    }

    [Fact]
    public void AKilledProgramLosesOneSecond()
    {
        File.WriteAllText(mFile, """{"volume":"1"}""");
        Preferences.Open(mFile);
        Preferences.Set("volume", 5);
        Preferences.SaveSoon();
        Assert.False(IsSaved());
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Preferences.SaveSoon();
            return IsSaved();
        }, 10_000));

        bool IsSaved()
        {
            try
            {
                return Stored["volume"] == "5";
            }
            catch (IOException) // it is just being replaced
            {
                return false;
            }
        }
    }

    [Fact]
    public void AFileThatNobodyMayReadCountsAsDamaged()
    {
        // Closed even to the administrator, who runs many tests.
        const string closed = "/proc/sys/vm/compact_memory";
        if (!File.Exists(closed)) return;
        File.WriteAllText(mFile + ".last", """{"name":"Anna"}""");
        // GetTempFileName has created the file, and a link can't take the place of an existing
        // one.
        File.Delete(mFile);
        File.CreateSymbolicLink(mFile, closed);
        Preferences.Open(mFile);
        Assert.Equal("Anna", Preferences.GetString("name"));
        Preferences.Set("volume", 5);
        Preferences.Save();
        Assert.Equal(("5", "Anna"), (Stored["volume"], Stored["name"]));
        Assert.Contains("Anna", File.ReadAllText(mFile + ".last"));
    }
}
