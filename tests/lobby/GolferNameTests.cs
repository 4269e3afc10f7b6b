namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class GolferNameTests : UiFixture
{
    /// <summary>Whoever calls himself so makes nobody's screen jump.</summary>
    [Fact]
    public void TagsInANameAreLetters()
    {
        LoadTables();
        BackButtonStackManager.Init();
        GameUserData.main.CreateDummyData();
        var popup = Make<PlayerProfilePopup>("popup/profile");
        popup.Init(new(new() { aGSN = 5, aNickname = "<size=300>Mia</size>" }, new(), null, []));
        Frames(3);
        var places = popup.vProfileInfo.vNickName.CharacterX;
        Assert.True(places[1] > places[0]); // a tag would take no room
    }
}
