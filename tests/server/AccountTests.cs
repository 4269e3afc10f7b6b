using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

public sealed class AccountTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Fact]
    public async Task LinkingAnAccountBringsOneBag()
    {
        using var me = await server.Login("linker", "mine");
        foreach (var type in (int[])[0, 3, 0, 1]) Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketPlatformProfileInfo { vMembershipType = type, vProfileImageUrl = "", vId = "linker", vOs = "" }));
        HttpPacketInbox inbox = new();
        Assert.Equal(ERRCODE.NONE, await me.Ask(inbox));
        var gift = Assert.Single(inbox.vMailList!, mail => mail.aMessage == "Mail_Account_Linked");
        Assert.Equal((REWARD_TYPE.GOLFBOX, 11400101), (gift.aRewardData.aRewardType, gift.aRewardData.aCode));
        HttpPacketOpenMail open = new() { vMailIdx = gift.aIdx };
        Assert.Equal(ERRCODE.NONE, await me.Ask(open));
        Assert.NotEmpty(open.vRewardList!.aRewardList);
    }

    /// <summary>Nobody gets in with the number alone, and nobody at all once it is deleted.</summary>
    [Fact]
    public async Task ADeletedGolferIsGone()
    {
        HttpGetUserInfo look = new() { vId = "leaver" };
        using var other = await server.Login("looker");
        using (var me = await server.Login("leaver", "mine"))
        {
            Assert.Equal(ERRCODE.NONE, await other.Ask(look));
            Assert.True(look.vUserInfo!.aGSN > 0);
            await Assert.ThrowsAnyAsync<Exception>(() => server.Login("leaver"));
            Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketAccountDeleteStart { vAccessToken = "", vAuthorizationCode = "" }));
            // The window is still open.
            Assert.Equal((ERRCODE.SESSION_EXPIRED, ERRCODE.SESSION_EXPIRED), (await me.Ask(new HttpPacketBuyShopGold { vShopGoldId = 1 }), await me.Ask(new HttpPacketChangeNickname { vNewNickname = "Ghost" })));
        }
        await Assert.ThrowsAnyAsync<Exception>(() => server.Login("leaver", "mine"));
        look = new() { vId = "leaver" };
        Assert.Equal(ERRCODE.NONE, await other.Ask(look));
        Assert.Equal(0, look.vUserInfo!.aGSN);
    }
}
