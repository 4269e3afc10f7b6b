/*
 * Checks what the server does with a golfer's account: linking it, showing a portrait, renaming it
 * and deleting it. Each test logs in under a name of its own through the fixture, sends packets
 * with Ask, and reads both the returned code and the fields that the answer filled into the same
 * packet. A second golfer is logged in wherever it matters what others see. The class shares one
 * ServerFixture, so golfers of one test remain on the server for the next, and the cases of a
 * theory log in under the same name.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

public sealed class AccountTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Fact]
    public async Task LinkingAnAccountBringsOneBag()
    {
        using var me = await server.Login("linker", "mine");
        // The type goes 0, 3, 0, 1, so the account leaves 0 twice. All four reports have to be
        // accepted, and Assert.Single below fails if the second change sends another mail.
        foreach (var type in (int[])[0, 3, 0, 1]) Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketPlatformProfileInfo { vMembershipType = type, vProfileImageUrl = "", vId = "linker", vOs = "" }));
        HttpPacketInbox inbox = new();
        Assert.Equal(ERRCODE.NONE, await me.Ask(inbox));
        var gift = Assert.Single(inbox.vMailList!, mail => mail.aMessage == "Mail_Account_Linked");
        Assert.Equal((REWARD_TYPE.GOLFBOX, 11400101), (gift.aRewardData.aRewardType, gift.aRewardData.aCode));
        // The mail carries a bag as type and code; its contents are drawn into vRewardList by
        // opening it, which needs the mail's own index.
        HttpPacketOpenMail open = new() { vMailIdx = gift.aIdx };
        Assert.Equal(ERRCODE.NONE, await me.Ask(open));
        Assert.NotEmpty(open.vRewardList!.aRewardList);
    }

    /// <summary>Others' games fetch what he names, so it can only be one of the game's own portraits.</summary>
    [Theory]
    [InlineData("golfer_12", 1, "golfer_12"), InlineData("golfer_12", 0, ""), InlineData("http://127.0.0.1:1/golfer_12.png", 1, ""), InlineData("../BotPicture/golfer_12", 1, ""), InlineData("golfer_0", 1, "")]
    public async Task OnlyAShippedPortraitIsKeptAsAPhoto(string picture, int shown, string seen)
    {
        using var me = await server.Login("posing");
        using var other = await server.Login("looking");
        HttpPacketPlatformProfileInfo photo = new() { vMembershipType = 1, vProfileImageUrl = picture, vProfileImageToggle = shown, vId = "posing", vOs = "" };
        // A picture that is refused doesn't make the packet fail: the answer is NONE in all five
        // cases, and the refusal shows in what the other golfer reads.
        Assert.Equal(ERRCODE.NONE, await me.Ask(photo));
        HttpPacketProfile profile = new() { vTarget = me.Gsn };
        Assert.Equal(ERRCODE.NONE, await other.Ask(profile));
        // The picture and its switch are kept apart. A web address sent with 1 is seen as an empty
        // picture with the switch still at 1, while "golfer_12" sent with 0 keeps the switch at 0
        // and hides the name. A missing picture counts like an empty one.
        Assert.Equal((seen, shown), (profile.vProfile!.aUserInfo!.aProfileImageUrl ?? "", profile.vProfile.aUserInfo.aProfileImageToggle));
    }

    /// <summary>
    /// The name that GameFaceBook gives for a person is used as a file name in cdn/BotPicture with
    /// ".png" added, so whoever adds a person there needs a picture of that name too.
    /// </summary>
    [Theory, InlineData("carla"), InlineData("david")]
    public void WhoSignsInHasAPhotoThatTheServerHas(string person) =>
        Assert.True(File.Exists(Path.Combine(TestTables.Content, "cdn/BotPicture", new GameFaceBook().GetProfileImageURL(person) + ".png")));

    /// <summary>Nobody gets in with the number alone, and nobody at all once it is deleted.</summary>
    [Fact]
    public async Task ADeletedGolferIsGone()
    {
        HttpGetUserInfo look = new() { vId = "leaver" };
        using var other = await server.Login("looker");
        // This block keeps the session open across the deletion, because the refusals below must
        // come from the account's state and not from a closed connection.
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
        // A new packet is needed: the old one still holds the number from the first answer, and
        // the check for 0 has to read what this answer brought.
        look = new() { vId = "leaver" };
        Assert.Equal(ERRCODE.NONE, await other.Ask(look));
        // Looking for somebody who is gone is no error; the answer is NONE with the number 0.
        Assert.Equal(0, look.vUserInfo!.aGSN);
    }

    /// <summary>His session goes on sending for a moment; nothing of it counts, not even what was on its way.</summary>
    [Fact]
    public async Task ADeletedGolferDoesNothingMore()
    {
        using var me = await server.Login("ghost", "mine");
        using var other = await server.Login("witness");
        HttpPacketRecommendClan found = new();
        Assert.Equal(ERRCODE.NONE, await me.Ask(found));
        // A clan that confirms its members leaves the request waiting, so something of his is
        // still under way when the account is deleted.
        var asked = found.vClans!.Find(clan => clan.aJoinType == Clan_Jointype.Confirm)!.aID;
        Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketTryClanJoin { vClanId = asked }));
        Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketAccountDeleteStart { vAccessToken = "", vAuthorizationCode = "" }));

        var open = found.vClans.Find(clan => clan.aJoinType == Clan_Jointype.Auto)!.aID;
        foreach (var packet in (HttpPacket[])[new HttpPacketBuyShopGold { vShopGoldId = 1 }, new HttpPacketChangeNickname { vNewNickname = "Back again" }, new HttpPacketTryClanJoin { vClanId = open }])
            Assert.Equal(ERRCODE.SESSION_EXPIRED, await me.Ask(packet));
        // The old session can't be renewed by connecting again either.
        await Assert.ThrowsAnyAsync<Exception>(me.Connect);

        // The house clan would have let him in by now.
        await server.Live(6);
        foreach (var clan in (long[])[asked, open])
        {
            // Both clans are looked at: the one that still had his request, and the one that would
            // have taken him in at once if the packet after the deletion had counted.
            HttpPacketOtherClanInfo info = new() { vClanId = clan };
            Assert.Equal(ERRCODE.NONE, await other.Ask(info));
            Assert.DoesNotContain(info.vClanUsers!, member => member.aGSN == me.Gsn);
        }
        HttpPacketProfile profile = new() { vTarget = me.Gsn };
        Assert.Equal(ERRCODE.NONE, await other.Ask(profile));
        // His number still finds a profile, so lists that hold the number go on working, but the
        // nickname he had is replaced.
        Assert.Equal("Former golfer", profile.vProfile!.aUserInfo!.aNickname);
    }

    /// <summary>
    /// The refused names hold nothing visible, turn the direction of writing, break the line or
    /// contain half a surrogate pair. The last good one is an emoji built with a joiner (U+200D)
    /// and variation selectors, so a rule that simply forbids invisible characters would refuse too
    /// much.
    /// </summary>
    [Theory]
    [InlineData("\u200b\u200b\u200b", false), InlineData("\u3164\u3164", false), InlineData("\u2800\u00ad", false), InlineData("Tee\u202eeeT", false), InlineData("Tee\nTime", false)]
    [InlineData("Tee\u2028Time", false), InlineData("\ud83d Tee", false), InlineData("홍길동", true), InlineData("Zoë B.", true), InlineData("\U0001f3cc\ufe0f\u200d\u2642\ufe0f", true)]
    public async Task ANameCanBeRead(string name, bool good)
    {
        using var me = await server.Login("named");
        Assert.Equal(good ? ERRCODE.NONE : ERRCODE.DBERROR, await me.Ask(new HttpPacketChangeNickname { vNewNickname = name }));
        // The server's answer and both rule methods are checked with the same texts, so that a
        // name and an introduction are judged alike; null means that no fault was found.
        Assert.Equal(good ? null : "ClanName_Rule_Unseen", ClanRules.NameFault(name, out _));
        Assert.Equal(good ? null : "ClanName_Rule_Unseen", ClanRules.IntroductionFault(name, out _));
    }

    /// <summary>As a game sends them that was built before the field put them together.</summary>
    [Theory]
    [InlineData("Jo\u0308rg", "Jörg"), InlineData("\u1100\u1175\u11b7\u1106\u1175\u11ab 가\u11a8", "김민 각"), InlineData("Vie\u0323\u0302t", "Việt"), InlineData("И\u0306 g\u0303", "Й g\u0303")]
    public async Task LettersInPiecesBecomeWhole(string sent, string kept)
    {
        using var me = await server.Login("pieces");
        HttpPacketChangeNickname change = new() { vNewNickname = sent };
        // The tuple is evaluated from left to right, so vNickname is read after the answer has
        // filled it. "o" and U+0308 become the single letter "ö"; "g" and U+0303 remain two
        // characters, because Unicode has no single one for them.
        Assert.Equal((ERRCODE.NONE, kept), (await me.Ask(change), change.vNickname));
    }
}
