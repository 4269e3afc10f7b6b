/*
 * Stops the lobby's socket, waits until the chat gives up and opens a box, and then hands the chat
 * its state answer directly; the load that is still pending must end with success.
 */
namespace TeeSurge.Tests;

/// <summary>The lobby's channel is slower than the chat's patience.</summary>
[Collection("Loop")]
public sealed class LateChatTests : VisitFixture
{
    [Fact]
    public void AnAnswerThatComesLateOpensTheChat()
    {
        JoinClan();
        var (isKnown, isRead) = (false, false);
        GameUserData.main.RequestClanInfo(() => isKnown = true);
        Await(() => isKnown && GameUserData.main.aIsInClan);
        GameNetworkManager.sMain!.StopCenterSocketIO(false);
        var chat = ClanChatNetwork.instance!;
        chat.Run(chat.LoadClanChat(isGood => isRead = isGood));
        Await(() => UIPopupComm.aOpenBox);
        chat.OnResponseClanChatState(new());
        Await(() => isRead, 2);
    }
}
