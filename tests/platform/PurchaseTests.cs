/*
 * Buys products through the store's sheet and a running server, breaks the purchase off at a
 * chosen point, and checks that the player gets what he paid for exactly once. Enter plays one
 * start of the game and Loop.Reset ends it. Between two starts the data folder keeps the store's
 * open payments, and the login id made from its name leads back to the same player. Goods that
 * come late are fetched from the inbox by TakeMails before Owned is compared.
 */
namespace TeeSurge.Tests;

/// <summary>The store, the game and its real server, over several runs of the game on one device.</summary>
[Collection("Loop")]
public sealed class PurchaseTests : UiFixture, IClassFixture<RealServerTests.StartedServer>, ISocketResponseListener
{
    readonly string mFolder = Directory.CreateTempSubdirectory("purchase-test").FullName;
    readonly RealServerTests.StartedServer mServer;
    bool mIsLoggedIn;

    public PurchaseTests(RealServerTests.StartedServer server)
    {
        mServer = server;
        TestTables.Load();
        TestTables.LoadSold();
        Host.DataFolder = mFolder;
        Host.Developer = true;
    }

    public override void Dispose()
    {
        base.Dispose();
        GameHttpNetwork.Line = null;
        Host.DataFolder = "";
        Host.Developer = false;
        Directory.Delete(mFolder, true);
    }

    void ISocketResponseListener.OnRecvSocketResponse(SocketResponse pResponse) => mIsLoggedIn |= pResponse is SocketResponseLogin or SocketResponseRefreshLogin;

    static int Unfinished => PlatformState.Read().This.Unfinished.Count;

    /// <summary>From the login to the lobby, as each start of the game goes.</summary>
    void Enter()
    {
        // The steps build on each other: the lobby login must be answered before its packet is
        // processed, the socket starts after that, and the retry of unfinished payments waits for
        // the socket login. The lobby opens last.
        GameNetworkManager.ServerAddress = mServer.Address.ToString();
        var network = new Node("Network").Add<GameNetworkManager>();
        Frames();
        mIsLoggedIn = false;
        // The folder's name is new for each test and stays the same over its runs, so a test has a
        // player of its own and finds him again.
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

    /// <summary>Where a purchase breaks off.</summary>
    public enum Break { No, Cancelled, Failed, StillAtWork, StoreAnswerLost, ClosedAtTheSheet, ClosedWhenPaid, ClosedWhenAsked, MatchInstead }

    /// <summary>
    /// Places of the sheet's buttons in sChoices: pay, fail, stay at work, and pay with the answer
    /// lost.
    /// </summary>
    const int cBuy = 0, cFail = 1, cAtWork = 2, cLoseAnswer = 3;
    static readonly string[] sChoices = ["First", "Second", "Third", "Fourth"];

    /// <summary>
    /// The request that reports a payment to the server, by product. Purchases skips the first
    /// entry, so gem_1 has to stay there.
    /// </summary>
    static readonly Dictionary<string, Func<PurchaseResultInfo, HttpPacket>> sRequests = new()
    {
        ["gem_1"] = receipt => HttpClient.main!.RequestBuyShopCash(60003, receipt),
        ["start_package"] = receipt => HttpClient.main!.RequestBuyShopSpecialOffer(1101, receipt),
        ["premium_training"] = receipt => HttpClient.main!.RequestBuyTrainingPremiumSlot(receipt),
        ["pass_a"] = receipt => HttpClient.main!.RequestBuySurgePass(NewGolfPassMgr.instance.GetSeasonId(), 0, receipt),
        ["secret_safe"] = receipt => HttpClient.main!.RequestBuySurgePass2(NewGolfPassMgr.instance.GetSeasonId(), receipt),
        ["long_drive_5"] = receipt => HttpClient.main!.RequestLDBuyCashShot(1, 2, receipt),
    };

    /// <summary>
    /// gem_1 goes through all nine breaks, the five others through the two where the money is taken
    /// but an answer gets lost on the way. That makes 9 + 5 + 5 = 19 cases.
    /// </summary>
    public static TheoryData<string, Break> Purchases()
    {
        TheoryData<string, Break> all = [];
        foreach (var at in Enum.GetValues<Break>()) all.Add("gem_1", at);
        foreach (var product in sRequests.Keys.Skip(1)) all.Add(product, Break.ClosedWhenAsked);
        foreach (var product in sRequests.Keys.Skip(1)) all.Add(product, Break.StoreAnswerLost);
        return all;
    }

    /// <summary>What the purchases of this table can change.</summary>
    static (long Gems, bool Place, bool Pass, int Drives) Owned =>
        (GameUserData.main.aTotalGems, TrainingPurchaseManager.instance.aBuyTrainingSlot?.endDate2 > TimeUtil.UtcNow, NewGolfPassMgr.instance.IsActiveSurgePass(), GameUserData.main.aUserLongDriver?.aPayShot ?? 0);

    [Theory]
    [MemberData(nameof(Purchases))]
    public void WhatIsPaidArrivesOnceAndWhatIsNotNever(string product, Break at)
    {
        Enter();
        var deal = Deal.OfProduct(product)!;
        Until(GolfFront.IsStarted);
        var before = Owned;
        HttpPacket? request = null;
        // For ClosedWhenPaid an empty packet takes the place of the request, so the payment is
        // made but the server isn't told.
        var payment = Store.Buy(deal, $"{deal.Id},0,0", receipt => request = at is Break.ClosedWhenPaid ? new HttpPacketBuyShopCash() : sRequests[product](receipt));
        var isDone = false;
        if (at == Break.ClosedWhenAsked)
            GameHttpNetwork.Line = async (url, ask) =>
            {
                // The server is asked first, so it has dealt with the purchase by the time isDone
                // is set. Replies from other addresses pass through, or the rest of the game would
                // stall.
                var reply = await ask();
                if (url != request?.vUrl) return reply;
                isDone = true;
                return await new TaskCompletionSource<GameHttpNetwork.Reply>().Task; // the server has done its part, and nobody hears of it
            };
        // One sheet, one payment.
        Assert.Equal(PayResult.NotSent, Store.Buy(deal, "", sRequests[product]).aResult);
        Seconds(0.5f);
        if (at != Break.ClosedAtTheSheet)
        {
            Tap(at == Break.Cancelled ? Node.Find("PlatformSheet")!.Child("Panel/Cancel")! : Node.Find("PlatformSheet")!.Child("Panel/" + sChoices[at switch { Break.Failed => cFail, Break.StillAtWork => cAtWork, Break.StoreAnswerLost or Break.MatchInstead => cLoseAnswer, _ => cBuy }])!);
            Until(() => at switch { Break.ClosedWhenPaid => request != null, Break.ClosedWhenAsked => isDone, _ => payment.Ended });
        }
        // Refused covers three cases: a plain failure, and the two in which the store took the
        // money but its answer was lost. The game can't tell them apart.
        if (payment.Ended) Assert.Equal(at switch { Break.No => PayResult.Done, Break.Cancelled => PayResult.Cancelled, Break.StillAtWork => PayResult.Working, _ => PayResult.Refused }, payment.aResult);
        if (at != Break.ClosedAtTheSheet && payment.Ended) Assert.False(GameLock.GetInstance().aIsLock);
        if (at == Break.No) Assert.Equal(0, Unfinished);
        // Only the player knows whether he has paid.
        if (at is Break.Failed or Break.StoreAnswerLost) Assert.Contains(Words.Of("Shop_If_Paid"), UIPopupComm.aOpenBox!.vText!.Value);

        // A lost answer counts as paid although the game was told Refused; its goods must still
        // arrive.
        var isPaid = at is not (Break.Cancelled or Break.Failed or Break.StillAtWork or Break.ClosedAtTheSheet);
        // Unpaid leaves everything as before. Paid adds the gems and drives of the deal; the
        // training place and the pass come with one product each, and a new player starts without
        // them.
        var expected = !isPaid ? before : (before.Gems + deal.Gives.Sum(given => given.aRewardType == REWARD_TYPE.GEM ? given.aCount : 0), product == "premium_training", product == "pass_a", before.Drives + deal.Attempts.Count);
        // Here the game goes on: the lobby is torn down and built anew in the same run, and the
        // goods have to arrive without a restart.
        if (at == Break.MatchInstead)
        {
            PurchaseManager.instance.ForceResetUnfinishedPurchase();
            EngineObject.DestroyNow(Node.FindAny<GolfFront>()!.Node);
            new Node("Lobby").Add<GolfFront>();
            TakeMails();
            Until(() => Owned == expected);
        }
        GameHttpNetwork.Line = null;
        // Twice, since what was given once must not come again.
        for (var visit = 0; visit < 2; visit++)
        {
            Loop.Reset();
            Enter();
            TakeMails();
            Until(() => Owned == expected);
            // Whoever has paid and sees nothing looks for it.
            if (at == Break.ClosedWhenPaid) Assert.Equal(visit == 0 ? Words.Of("Shop_Arrived") : null, Node.FindAny<AlertUI>()?.vInlineNoticeMsg.Value);
            // A second delivery could come a little later, so some frames pass before goods and
            // open payments are compared.
            Frames(30);
            Assert.Equal((expected, 0), (Owned, Unfinished));
        }
    }

    [Fact]
    public void ABagForMoneyIsPaidInTheStoreAndOpens()
    {
        const int epicBag = 50107;
        Enter();
        Until(GolfFront.IsStarted);
        var (coins, answers) = (GameUserData.main.aTotalCoins, new List<PayResult>());
        ShopTill.Buy(Deal.Of(DealKind.Bag, epicBag)!, answers.Add);
        Seconds(0.5f);
        Tap(Node.Find("PlatformSheet")!.Child("Panel/" + sChoices[cBuy])!);
        Until(() => answers.Count > 0);
        Assert.Equal([PayResult.Done], answers);
        Assert.Equal(0, Unfinished);
        Loop.Reset();
        Enter();
        // Read after a new start, so the coins are those the server knows. The check asks for no
        // more than the least the bag can give, found from the bag's spec through its item box id
        // to aCoinMin.
        Assert.True(GameUserData.main.aTotalCoins >= coins + GolfBoxSpecTable.get.GetSpec(ShopGolfBagSpecTable.get.GetSpec(epicBag)!.aItemBoxID)!.aCoinMin);
    }

    /// <summary>A pass on which the store is still at work isn't sold a second time until the lobby has looked again.</summary>
    [Fact]
    public void APassAtWorkIsNotSoldAgain()
    {
        Enter();
        Until(GolfFront.IsStarted);
        var isClosed = false;
        PassTill.Buy(3, () => { }, () => isClosed = true);
        Seconds(0.5f);
        Tap(Node.Find("PlatformSheet")!.Child("Panel/" + sChoices[cAtWork])!);
        Until(() => isClosed);
        // Pass 3 is marked as being bought, the other kind isn't (-1). While the mark stands,
        // ShowPassPurchasePopup returns null instead of a popup, until EndPurchases clears it.
        Assert.Equal((3, -1), (NewGolfPassMgr.instance.GetPurchasePass(false), NewGolfPassMgr.instance.GetPurchasePass(true)));
        Assert.Equal(Words.Of("Pass_ReBuy_Msg01"), UIPopupComm.aOpenBox!.vText!.Value);
        Assert.Null(FrontPopupMgr.ShowPassPurchasePopup(false));
        NewGolfPassMgr.instance.EndPurchases();
        Assert.Equal(-1, NewGolfPassMgr.instance.GetPurchasePass(false));
    }

    /// <summary>What came late lies in the inbox until the player takes it.</summary>
    static void TakeMails()
    {
        Until(GolfFront.IsStarted);
        foreach (var mail in GameUserData.main.aInbox.Where(mail => mail.aTitle?.StartsWith(MailTitle.cBought, StringComparison.Ordinal) == true).ToList())
        {
            var goods = HttpClient.main!.RequestOpenMail(mail.aIdx);
            Until(() => ((IEnds)goods).Ended);
            if (goods.vFinalAfterReward is { } final) GameUserData.main.UpdateAfterReward(final);
        }
    }

    /// <summary>
    /// An answer through onPurchase can still be a failure: code 7 is one, and an answer without a
    /// code, or that isn't JSON, gives NoResponseCode. Result code 20000 means the player
    /// cancelled. The shown text is P and the response code, then a dot and the result code unless
    /// that is 0.
    /// </summary>
    [Theory]
    [InlineData("onPurchase", """{"response_code":7}""", PurchaseManager.PurchaseError.PurchaseFailed, 7, 0, "P7")]
    [InlineData("onPurchase", """{}""", PurchaseManager.PurchaseError.NoResponseCode, 0, 0, "P0")]
    [InlineData("onPurchase", "no answer", PurchaseManager.PurchaseError.NoResponseCode, 0, 0, "P0")]
    [InlineData("onPurchaseFail", """{"response_code":500,"value":{"result_code":20000,"result_msg":""}}""", PurchaseManager.PurchaseError.CancelledByUser, 500, 20000, "P500.20000")]
    [InlineData("onPurchaseFail", """{"response_code":1,"value":{"result_code":20001,"result_msg":""}}""", PurchaseManager.PurchaseError.PurchaseFailed, 1, 20001, "P1.20001")]
    public void AFailureSaysWhoFailed(string pMethod, string pAnswer, PurchaseManager.PurchaseError pError, int pResponse, int pResult, string pShown)
    {
        (PurchaseManager.PurchaseError, int, int)? answer = null;
        // A result other than null leaves answer empty, so a success fails the check. The event
        // below is handed in before a frame runs, ahead of the platform's own answer.
        PurchaseManager.instance.Purchase("unknown", "", (error, result, response, code) => answer = result == null ? (error, response, code) : null);
        QJPlugController.Instance.OnEvent($"main|{pMethod}|{pAnswer}");
        Assert.Equal((pError, pResponse, pResult), answer);
        Assert.Equal(pShown, PurchaseManager.GetResponseStr(pResponse, pResult));
    }
}
