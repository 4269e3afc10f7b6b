/*
 * Checks the lobby's news and the rewards for rare plays in a world whose clock, mNow, the tests
 * move by hand. Played writes finished matches straight into the played table, Rewards logs the
 * golfer in and takes away the mails this brings, and Look asks for the lobby as a client would.
 * The order counts: a play is stored under the date of its moment, and its reward comes only with
 * a login on a later day.
 */
using TeeSurge.Server;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

public sealed class NewsTests : LocalWorld
{
    LobbyInfo Look(LocalizingLanguage pLanguage = LocalizingLanguage.English) => Ask(new HttpPacketLobbyInfo { vLanguage = (int)pLanguage })!.vLobbyInfo;

    void Played(int pResult, long pWinner) => Do(() =>
    {
        MatchRecord record = new() { aIdx = mWorld.Area<Recorder>().NextIndex(), aPlayDate = mNow, aWinnerGSN = pWinner, aWinnerScore = pResult, aShotCount = 1 };
        (record.aMatchInfo.aChannel, record.aMatchInfo.aCourse, record.aMatchInfo.aHole) = (1, 11, 1);
        // The nickname contains {0}, so a news text that formatted it once more would lose or
        // break it. The last test looks for it unchanged.
        record.aMatchInfo.aMatchUsers = [new() { aProfile = new() { aUserInfo = new() { aGSN = pWinner, aNickname = "Mia{0}" } } }];
        var doc = Wire.Members(record);
        doc.Add(("feat", 0L));
        mWorld.Write("INSERT INTO played VALUES(@0, @1, 0, 11, 1, @2, @3)", record.aIdx, pWinner, ParseUtil.Text(mNow), Json.Text(doc));
    });

    List<string?> Rewards()
    {
        Do(() => mWorld.Area<Community>().Login(Me, new()));
        var titles = Me.Mails.ConvertAll(mail => mail.aTitle);
        // Emptied so that each call returns only what its own login brought; a second call can
        // then show that a reward comes once.
        Do(Me.Mails.Clear);
        return titles;
    }

    /// <summary>Each has its time, in the player's language, and at most one a day comes up by itself.</summary>
    [Fact]
    public void NewsComeAndGo()
    {
        Begin();
        var first = Look();
        Assert.Contains(first.aLobbyNewsEventList!, news => news.aEventDesc!.aText!.Contains("MAYBIRDIE"));
        Assert.DoesNotContain(first.aLobbyNewsEventList!, news => news.aLobbyNotice != 0);
        Assert.Equal(["english", "korean"], Assert.Single(first.aLobbyNewsList!).aContents.Keys);
        mNow = mNow.AddDays(1);
        Assert.Single(Look().aLobbyNewsEventList!, news => news.aLobbyNotice != 0);
        Assert.Contains("이달의 코드", Look(LocalizingLanguage.Korean).aLobbyNewsEventList!.Select(news => news.aTitle));
        mNow = new(2030, 5, 8, 12, 0, 0, DateTimeKind.Utc); // a Wednesday
        Assert.DoesNotContain(Look().aLobbyNewsEventList!, news => news.aEventDesc!.aText!.Contains("MAYBIRDIE"));
        Assert.Empty(Look().aLobbyNewsList!);
    }

    /// <summary>An eagle is the best of its day and of its week, once; a birdie or a rarer play of somebody else isn't.</summary>
    [Fact]
    public void TheRarestPlaysOfPeopleBringGems()
    {
        Begin();
        var me = Me.Gsn;
        Played(4, me);
        mNow = mNow.AddDays(1);
        Assert.Empty(Rewards());
        Played(3, me);
        Assert.Empty(Rewards());
        mNow = mNow.AddDays(1);
        Assert.Equal(["DAILYBEST"], Rewards());
        Played(3, me);
        Played(2, me + 1);
        Played(1, -1);
        // A Monday, so the week of the plays is over. The golfer is rewarded although scores of 2
        // and 1 were stored for the winners me + 1 and -1.
        mNow = new(2030, 5, 6, 9, 0, 0, DateTimeKind.Utc);
        Assert.Equal(["WEEKLYBEST,2"], Rewards());
        Assert.Empty(Rewards());
        var news = Look().aLobbyNewsList![0].aContents["english"].aMessage;
        Assert.Contains("Mia{0}, ", news);
        Assert.DoesNotContain("Course_", news);
    }
}
