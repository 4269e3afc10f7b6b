namespace TeeSurge.Tests;

/// <summary>The store, the game and its real server, over several runs of the game on one device.</summary>
public sealed class PurchaseTests : UiFixture, IClassFixture<RealServerTests.StartedServer>, ISocketResponseListener
{
    readonly string mFolder = Directory.CreateTempSubdirectory("purchase-test").FullName;
    readonly RealServerTests.StartedServer mServer;
    bool mIsLoggedIn;

    public PurchaseTests(RealServerTests.StartedServer server)
    {
        mServer = server;
        TestTables.Load();
        Host.DataFolder = mFolder;
    }

    public override void Dispose()
    {
        base.Dispose();
        Host.DataFolder = "";
        Directory.Delete(mFolder, true);
    }

    void ISocketResponseListener.OnRecvSocketResponse(SocketResponse pResponse) => mIsLoggedIn |= pResponse is SocketResponseLogin or SocketResponseRefreshLogin;

    static int Unfinished => PlatformState.Read().This.Unfinished.Count;

    /// <summary>From the login to the lobby, as each start of the game goes.</summary>
    void Enter()
    {
        GameNetworkManager.ServerAddress = mServer.Address.ToString();
        var network = new Node("Network").Add<GameNetworkManager>();
        Frames();
        mIsLoggedIn = false;
        Preferences.Set("editor_login_id", Path.GetFileName(mFolder));
        HttpPacketLobbyLogin? login = null;
        network.StartLogin(this, packet => login = packet);
        Until(() => login != null);
        network.vHttpClient.PostProcessLobbyLogin();
        network.StartCenterSocketIO();
        Until(() => mIsLoggedIn);
        PurchaseManager.instance.RetryUnFinishedPurchase();
        new Node("Lobby").Add<GolfFront>();
    }

    [Fact]
    public void WhatWasPaidBeforeTheGameClosedIsDeliveredOnce()
    {
        var product = ShopCashSpecTable.get.aSpecs.Values.First();
        Enter();
        var before = GameUserData.main.aTotalGems;
        (PurchaseManager.PurchaseError Error, PurchaseManager.PurchaseResultInfo? Result)? answer = null;
        PurchaseManager.instance.Purchase(product.GetStoreID(), "7", (error, result, _, _) => answer = (error, result));
        Seconds(0.5f);
        Tap(Node.Find("PlatformSheet")!.Child("Panel/First")!);
        Until(() => answer != null);
        Assert.Equal((PurchaseManager.PurchaseError.Success, product.GetStoreID(), "7"), (answer!.Value.Error, answer.Value.Result!.vProductId, answer.Value.Result.vUserPayload));
        Assert.Equal(1, Unfinished);

        Loop.Reset(); // the game is closed before it could ask the server for the gems
        Enter();
        Until(() => GameUserData.main.aTotalGems == before + product.aGetCash);
        Assert.Equal(0, Unfinished);

        Loop.Reset();
        Enter();
        for (var i = 0; i < 100; i++) Frames();
        Assert.Equal(before + product.aGetCash, GameUserData.main.aTotalGems);
        Assert.DoesNotContain(Logged, line => line.Contains("Purchase"));
    }

    [Theory]
    [InlineData("onPurchase", """{"response_code":7}""", PurchaseManager.PurchaseError.PurchaseFailed, 7, 0, "P7")]
    [InlineData("onPurchase", """{}""", PurchaseManager.PurchaseError.NoResponseCode, 0, 0, "P0")]
    [InlineData("onPurchase", "no answer", PurchaseManager.PurchaseError.NoResponseCode, 0, 0, "P0")]
    [InlineData("onPurchaseFail", """{"response_code":500,"value":{"result_code":20000,"result_msg":""}}""", PurchaseManager.PurchaseError.CancelledByUser, 500, 20000, "P500.20000")]
    [InlineData("onPurchaseFail", """{"response_code":1,"value":{"result_code":20001,"result_msg":""}}""", PurchaseManager.PurchaseError.PurchaseFailed, 1, 20001, "P1.20001")]
    public void AFailureSaysWhoFailed(string pMethod, string pAnswer, PurchaseManager.PurchaseError pError, int pResponse, int pResult, string pShown)
    {
        (PurchaseManager.PurchaseError, int, int)? answer = null;
        PurchaseManager.instance.Purchase("unknown", "", (error, result, response, code) => answer = result == null ? (error, response, code) : null);
        QJPlugController.Instance.OnEvent($"main|{pMethod}|{pAnswer}");
        Assert.Equal((pError, pResponse, pResult), answer);
        Assert.Equal(pShown, PurchaseManager.GetResponseStr(pResponse, pResult));
    }
}
