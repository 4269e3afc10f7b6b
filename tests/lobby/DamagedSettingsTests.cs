/*
 * Begins the game with two unreadable files of settings and checks which line stands on the launch
 * screen once the loading reaches the front scene.
 */
namespace TeeSurge.Tests;

/// <summary>The file of settings can't be read any more; the server still knows the golfer.</summary>
[Collection("Loop")]
public sealed class DamagedSettingsTests : VisitFixture
{
    [Theory, InlineData(null), InlineData("The saved game was damaged.")]
    public void ALineSaysSoUnlessTheServerHasWorseNews(string? news)
    {
        var file = Path.Combine(Host.DataFolder, "preferences.json");
        // Both files get half an object, so neither of the two can supply the settings.
        foreach (var copy in (string[])[file, file + ".last"]) File.WriteAllText(copy, "{ half");
        Preferences.Open(file);
        Preferences.Set("KvTutorialType", "7");
        Loop.ThrowErrors = false;
        Scenes.Load("Launch");
        // This notice is up before the loading has gone through, so the line about the settings
        // has to leave it standing.
        if (news != null) AlertUI.ShowInlineNotice(news);
        Await(() => Node.FindAny<GolfLoading>() is { aState: GolfLoadingEState.EFrontScene });
        Assert.Equal(news ?? "The settings on this device were damaged. Your golfer is back, with all that is yours.", Node.FindAny<AlertUI>()?.vInlineNoticeMsg.Value);
    }
}
