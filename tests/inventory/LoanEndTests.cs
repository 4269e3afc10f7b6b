namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class LoanEndTests : NetworkFixture
{
    /// <summary>It ended while the game was closed: the club isn't in the inventory, and the page must not ask about it again.</summary>
    [Fact]
    public void ALoanIsSaidGoodbyeToOnce()
    {
        const int lent = 1303;
        var loans = GameUserData.main.golfClubExperience;
        loans.SetClubRentInfo(new() { aCloseClubCode = lent });
        Assert.Equal(GolfClubExperience.Status.Expire, loans.status);
        Server.Answer = (_, _) => (200, $$"""{"errcode":0,"code":{{lent}}}""");
        var reply = HttpClient.main!.RequestCloseRentClub(lent);
        Until(() => reply.aEnded);
        Assert.Equal(GolfClubExperience.Status.None, loans.status);
    }
}
