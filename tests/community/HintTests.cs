namespace TeeSurge.Tests;

/// <summary>What other golfers' plays are recommended for, and whether the game has a sentence for it.</summary>
[Collection("Loop")]
public sealed class HintTests : UiFixture
{
    static readonly GameNetworkProtocol.MatchRecord sPlay = Play();

    static GameNetworkProtocol.MatchRecord Play()
    {
        GameNetworkProtocol.MatchRecord record = new();
        (record.aMatchInfo.aCourse, record.aMatchInfo.aHole) = (11, 2);
        record.aMatchInfo.aMatchUsers = [new() { aProfile = new() { aUserInfo = new() { aNickname = "Aino" } } }];
        return record;
    }

    [Theory]
    [InlineData(0, 0, ""), InlineData(13, 0, "")]
    [InlineData(4, 0, "Aino needed fewer strokes here. See how!"), InlineData(4, 1, "")] // nobody plays there
    [InlineData(7, 0, "Trouble on Hole 2? See how it goes."), InlineData(9, 5, "A shot you don't see every day.")]
    [InlineData(5, 0, "")] // no driver was used
    public void ASentenceIsWholeOrMissing(int pReason, int pGolfer, string pSentence)
    {
        TestTables.Load();
        LocalizingTable.get.SetLanguage(LocalizingLanguage.English);
        LocalizingTable.get.aFuncLoadCSVText = name => TableSource.Texts.LoadText(name) ?? "";
        LocalizingTable.get.Reload();
        Assert.Equal(pSentence, CommunityMessage.Sentence(new() { aRecommendReason = pReason, aPlayerIndex = pGolfer }, sPlay));
    }
}
