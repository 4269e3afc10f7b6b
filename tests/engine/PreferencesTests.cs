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
        File.WriteAllText(mFile, """{"volume":"1","name":"Bella","old":"x","lessons":"7"}""");
        Preferences.Save();
        Assert.Equal(new Dictionary<string, string> { ["volume"] = "5", ["name"] = "Bella", ["lessons"] = "7" }, Stored);

        File.WriteAllText(mFile, "{");
        Preferences.Set("volume", 6);
        Preferences.Save();
        Assert.Equal(("6", "Anna"), (Stored["volume"], Stored["name"]));
    }
}
