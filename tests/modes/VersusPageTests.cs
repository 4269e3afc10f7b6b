/*
 * Checks the page that shows the two opponents: its motion, the clan of the player and the roll of
 * faces. Each test loads the tables and the dummy player before it makes the page, then lets time
 * pass or fills in a sample and reads the nodes.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class VersusPageTests : UiFixture
{
    /// <summary>In a rematch the pair can be there before the page has come in.</summary>
    [Theory, InlineData(0.05f), InlineData(0.25f), InlineData(1)]
    public void WhoIsFoundEarlySeesTheWholePage(float after)
    {
        LoadTables();
        Preferences.KeepInMemory();
        GameUserData.main.CreateDummyData();
        var page = Make<NewGolfMatching>("modes/versus").Node;
        var motion = page.Get<Animator>()!;
        motion.Trigger("Start");
        Seconds(after);
        // The shorter waits interrupt the motion of the start. Half a second later the page must
        // still be opaque, with its edge visible and its sky at 0.
        motion.Trigger("Matched");
        Seconds(0.5f);
        Assert.Equal(1, page.Child("Page")!.Get<PanelGroup>()!.Alpha);
        Assert.True(page.Child("Edge")!.Active);
        Assert.Equal(0, page.Child("Sky")!.Get<Rect>()!.Position.Y);
    }

    /// <summary>Who started the game in the middle of a match hasn't asked for his clan's members when he plays the next one.</summary>
    [Fact]
    public void TheOwnClanStandsThereBeforeItsMembersAreKnown()
    {
        LoadTables();
        Preferences.KeepInMemory();
        var user = GameUserData.main;
        user.CreateDummyData();
        // Takes the clan's details away, so the id and name written into the profile next are what
        // the page has to go by.
        user.RemoveClanInfo();
        (user.aProfile!.aUserInfo!.aClanId, user.aProfile.aUserInfo.aClanName) = (3, "Early Birds");
        var page = Make<NewGolfMatching>("modes/versus");
        page.ShowSample(true);
        Assert.True(page.vMatchUserUIs[0].vClanObj.Active);
        Assert.Equal("Early Birds", page.vMatchUserUIs[0].vClanName.Value);
    }

    [Fact]
    public void NobodyIsOfferedHisOwnFace()
    {
        LoadTables();
        Preferences.KeepInMemory();
        GameUserData.main.CreateDummyData();
        var roll = Make<NewGolfMatching>("modes/versus").vRoll;
        var own = CommonUserSlot.Portrait(GameUserData.main.aGSN)!.Name;
        HashSet<string> seen = [];
        roll.Roll();
        // Looks at both pictures every 0.05 seconds for 2 seconds. Exactly five different faces
        // must turn up, which also proves that the roll moves; a roll at rest could pass the check
        // for the own face by chance.
        for (var i = 0; i < 40; i++)
        {
            Seconds(0.05f);
            seen.UnionWith([roll.vFirst.Sprite!.Name, roll.vSecond.Sprite!.Name]);
        }
        Assert.Equal(5, seen.Count);
        Assert.DoesNotContain(own, seen);
    }
}
