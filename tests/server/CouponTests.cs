/*
 * Redeems coupons and changes nicknames for golfers logged in to one shared server, and compares
 * the answer codes and the filled-in packets with what is expected.
 */
namespace TeeSurge.Tests;

public sealed class CouponTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Fact]
    public async Task ACodeGivesItsBagOnce()
    {
        using var me = await server.Login("coupons");
        // Lower case and the spaces around it don't matter: typed as FIRSTTEE below, it is the
        // same coupon and counts as used already.
        HttpPacketUseCoupon coupon = new() { vKeyNum = " firsttee " };
        Assert.Equal(ERRCODE.NONE, await me.Ask(coupon));
        Assert.NotEmpty(coupon.vRewardList!.aRewardList);
        Assert.Equal(11200101, coupon.vRewardBoxId);
        Assert.Equal(ERRCODE.COUPON_USED, await me.Ask(new HttpPacketUseCoupon { vKeyNum = "FIRSTTEE" }));
        Assert.Equal(ERRCODE.DBERROR, await me.Ask(new HttpPacketUseCoupon { vKeyNum = "NOSUCHCODE" }));
        // Of the twelve months' codes one runs.
        Assert.Equal(ERRCODE.COUPON_EXPIRED, await me.Ask(new HttpPacketUseCoupon { vKeyNum = "MAYBIRDIE" }));
    }

    [Theory]
    [InlineData("Al", true), InlineData("A", false), InlineData("Mia Fairway", true), InlineData("Mia  Fairway", false), InlineData(" Mia", false), InlineData("Mia ", false), InlineData("Mia,", false)]
    [InlineData("Abcdefghijklmnopqrstuvwxy", true), InlineData("Abcdefghijklmnopqrstuvwxyz", false)]
    public async Task OnlyAllowedNamesAreTaken(string name, bool allowed)
    {
        using var me = await server.Login("names");
        HttpPacketChangeNickname change = new() { vNewNickname = name };
        // A refused name gets the general DBERROR. The longest name taken here has 25 letters, and
        // one of 26 is refused.
        Assert.Equal(allowed ? ERRCODE.NONE : ERRCODE.DBERROR, await me.Ask(change));
        if (allowed) Assert.Equal(name, change.vNickname);
    }
}
