/*
 * Checks that a login naming a room leads to that match, and that a refusal from the room brings
 * the player to the lobby without spoiling the next match. Begin puts the loading state machine at
 * its login step and hands it the login data itself; the test then counts the "enter" frames that
 * reach the server.
 */
namespace TeeSurge.Tests;

/// <summary>On the way back to a match that was interrupted, when it ends or its connection does.</summary>
[Collection("Loop")]
public sealed class BackToMatchTests : NetworkFixture
{
    /// <summary>A start whose login named a room.</summary>
    internal static GolfLoading Begin(string room)
    {
        var loading = new Node("Loading").Add<GolfLoading>();
        // Each name leads from the state found before to the next, so the result is the state five
        // transitions on, where Init can start directly.
        var login = ((string[])[GolfLoading.cAnalytic, GolfLoading.cFirebaseMsg, GolfLoading.cMaintenance, GolfLoading.cAssetBundle, GolfLoading.cLogin])
            .Aggregate(loading.aStateMgr.aCurrentState!, (state, name) => state.GetTransition(name)!);
        GameNetworkManager.sMain!.AddSocketResponseListener(loading);
        loading.aStateMgr.Init(login);
        loading.LobbyLogin(new() { vRoom = new() { aUrl = room, aId = "m1" } });
        Until(() => loading.aState == GolfLoadingEState.EStageLoadingScene);
        return loading;
    }

    [Theory, InlineData(ERRCODE.INVALID_ROOM), InlineData(ERRCODE.GAMEROOM_MATCH_FINISHED)]
    public void AMatchThatEndedMeanwhileLeadsToTheLobbyAndTheNextOneOpens(ERRCODE code)
    {
        new Node("GameManager").Add<GameManager>();
        var room = Server.Address + "room/";
        Server.Reply = (name, _) => name == "roommsg" ? [SocketFrame.Event("errmsg", new JsonMembers { ("errcode", (int)code) })] : [];
        var loading = Begin(room);
        Until(() => loading.aState == GolfLoadingEState.EFrontScene);
        // Still one: the way to the lobby hasn't entered the room again.
        Assert.Equal(1, Server.CountFrames("\"enter\""));
        Network.StartGameSocketIO(room);
        Until(() => Server.CountFrames("\"enter\"") == 2);
    }
}
