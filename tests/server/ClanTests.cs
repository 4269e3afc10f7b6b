namespace TeeSurge.Tests;

public sealed class ServerClanTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Fact]
    public async Task AClanIsFoundedJoinedAndLeft()
    {
        using var master = await server.Login("master");
        using var guest = await server.Login("guest");
        HttpPacketCreateClan found = new() { vName = "The, Divots", vJoinType = (int)Clan_Jointype.Confirm, vMsg = "Hello" };
        Assert.Equal((ERRCODE.NONE, "The Divots"), (await master.Ask(found), found.vClan!.aName));
        var clan = found.vClan.aID;

        Assert.Equal((ERRCODE.NONE, ERRCODE.CLANJOINRQUEST_ALREADY_EXIST), (await guest.Ask(new HttpPacketTryClanJoin { vClanId = clan }), await guest.Ask(new HttpPacketTryClanJoin { vClanId = clan })));
        Assert.Equal(ERRCODE.CLAN_INVALID, await guest.Ask(new HttpPacketAcceptClanJoin { vClanId = clan, vAllowedGSN = guest.Gsn }));
        Assert.Equal(ERRCODE.NONE, await master.Ask(new HttpPacketAcceptClanJoin { vClanId = clan, vAllowedGSN = guest.Gsn }));
        Assert.Equal(CLAN_CHANGE_REASON.JOIN_ACCEPT, (await guest.Lobby!.Next<SocketResponseClanChange>()).vChangeReason);

        HttpPacketCheckClan check = new();
        HttpPacketLobbyInfo lobby = new() { vWantLobbyLogin = 1 };
        HttpPacketClanInfo own = new();
        Assert.Equal((ERRCODE.NONE, ERRCODE.NONE, ERRCODE.NONE), (await guest.Ask(check), await guest.Ask(lobby), await guest.Ask(own)));
        foreach (var detail in new[] { check.vClanUserProfileDetail, lobby.vClanUserProfileDetail, own.vDetailClanUserProfiles!.Find(member => member.vProfile!.aUserInfo!.aGSN == guest.Gsn) })
            Assert.Equal(("The Divots", guest.Gsn), (detail!.vProfile!.aClanInfo!.aClan!.aName, detail.vProfile.aClanInfo.aClanUser!.aGSN));

        for (var i = 0; i < 3; i++) await guest.Lobby.Send(new SocketRequestClanChat { aGSN = guest.Gsn, vClanId = clan, vMessage = $"line {i}" });
        for (var i = 0; i < 3; i++) Assert.Equal((i + 1L, $"line {i}"), await master.Lobby!.Next<SocketResponseClanChat>() is var line ? (line.vIDX, line.vMessage) : default);
        HttpPacketLoadClanChatList chat = new() { vClanId = clan, vLastIdx = 1 };
        Assert.Equal(ERRCODE.NONE, await master.Ask(chat));
        Assert.Equal([2L, 3L], chat.vClanChatList!.aClanChatList.Select(line => line.aIDX));

        Assert.Equal(ERRCODE.NONE, await master.Ask(new HttpPacketLeaveClan { vClanId = clan }));
        HttpPacketClanInfo info = new() { vClanId = clan };
        Assert.Equal(ERRCODE.NONE, await guest.Ask(info));
        Assert.Equal((guest.Gsn, eClanUserAuth.MASTER), (info.vClan!.aMaster, Assert.Single(info.vClanUsers!).aAuth));
    }
}
