namespace TeeSurge.Tests;

/// <summary>What a golfer reads when a friend was faster.</summary>
[Collection("Loop")]
public sealed class FriendTests : UiFixture
{
    readonly StandInServer mServer = new();

    public FriendTests()
    {
        LoadTables();
        Samples.Player();
        GameNetworkManager.ServerAddress = mServer.Address;
        new Node("Network").Add<GameNetworkManager>();
        Frames(2);
    }

    public override void Dispose()
    {
        base.Dispose();
        mServer.Dispose();
    }

    [Theory]
    [InlineData(true, ERRCODE.ERRCODE_CLAN_DISBAND, "Clan_Already_Disband"), InlineData(false, ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST, "Clan_Mailbox_Exception_Desc_5")]
    public void NoAnswerOfAClanIsSilence(bool asks, ERRCODE code, string text)
    {
        mServer.Answer = (_, _) => (200, $$"""{"errcode":{{(int)code}}}""");
        HttpPacket reply = asks ? HttpClient.main!.RequestJoinClan(9) : HttpClient.main!.RequestAcceptClanJoin(9, 71);
        Until(() => reply.aEnded);
        Assert.Equal((code, Words.Of(text)), (reply.aCode, UIPopupComm.aOpenBox?.vText!.Value));
    }
}
