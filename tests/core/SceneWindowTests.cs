namespace TeeSurge.Tests;

[Trait("Category", "Window")]
public class SceneWindowTests
{
    /// <summary>The second run has the first one's data.</summary>
    [Fact]
    public void ALanguageChangesEveryLabelAtOnceAndStays()
    {
        var first = WindowRun.Script("""
            wait Korean
            expect Note text "Every screen changes at once."
            tap Korean
            wait 0.2
            expect Note text "모든 화면이 바로 바뀝니다."
            """, "--layout", "lobby/LanguagePanel");
        first.Good();
        var second = WindowRun.Script("""
            wait Korean
            expect Note text "모든 화면이 바로 바뀝니다."
            """, "--layout", "lobby/LanguagePanel", "--data", Path.Combine(first.Folder, "data"));
        second.Good();
    }
}
