/*
 * Breaks off the linking, the return to a guest and the deletion of an account at each of their
 * steps, and checks that the golfer stays who he was. A step is silenced in one of two places:
 * mGate holds back or answers a server route, and a QJFacade put in place of the platform swallows
 * a call. Each test ends in ExpectSameGolfer, which opens the gate again and uses the lobby. Step
 * names that begin with a slash are routes, the others calls to the platform.
 */
namespace TeeSurge.Tests;

/// <summary>An account is linked, found or deleted, and something goes wrong on the way.</summary>
[Collection("Loop")]
public sealed class AccountFailureTests : VisitFixture
{
    /// <summary>
    /// No call or route has this name, so nothing is silenced, and the player closes the sheet
    /// himself.
    /// </summary>
    const string cCancel = "cancel";

    /// <summary>One of its services says nothing.</summary>
    sealed class HalfPlatform(string silent) : QJFacade
    {
        /// <summary>
        /// The silent call ends here with null and never reaches the base class; others pass
        /// through unchanged.
        /// </summary>
        public override object? Call(string pMethod, params object?[] pArgs) => pMethod == silent ? null : base.Call(pMethod, pArgs);
    }

    /// <summary>The lobby tells of it, and the same golfer plays on.</summary>
    void ExpectNothingChanged(long gsn, bool isGuest)
    {
        UIPopupAccountResult? told = null;
        // The waiting popup is itself an account result, so it must be ruled out, or the wait
        // would end before there is a result. The long limit leaves room for the client to give up
        // on a silent step.
        Await(() => (told = FrontPopupMgr.aLayer!.AllBelow<UIPopupAccountResult>().Find(popup => popup.aActiveStatus)) is not (null or UIPopupNetworkWaitingFacebook) && !GameLock.GetInstance().aIsLock, 45);
        Assert.Equal(Words.Of("Connect_Account_Profile_Failedtolink"), told!.vTextContent.Value);
        told.OnClickClose();
        ExpectSameGolfer(gsn, isGuest);
    }

    void ExpectSameGolfer(long gsn, bool isGuest)
    {
        // The gate has to open first, or a held route could still block the way. Moving to the
        // shop then proves that the lobby reacts and isn't just visible.
        mGate.Holds = _ => false;
        GolfFront.sMain!.OnClickStartMenu((int)EMainMenu.EShop);
        Await(() => GolfFront.sMain.mNowMenu == EMainMenu.EShop && !GolfFront.sMain.MenuChanging(), 5);
        Assert.Equal((gsn, isGuest, "Lobby"), (GameUserData.main.aGSN, AccountLink.aIsGuest, Scenes.Active));
    }

    void AnswerBox()
    {
        // A box can be open while the game is still locked, so both are awaited before the click.
        Await(() => UIPopupComm.aOpenBox && !GameLock.GetInstance().aIsLock);
        Pass(1);
        UIPopupComm.aOpenBox!.OnClickOk();
    }

    [Theory, InlineData(cCancel), InlineData("ConflictCheck"), InlineData("/api/getuserinfo"), InlineData("/api/profile"), InlineData("LoginByProviderSNS")]
    public void AFailedLinkChangesNothing(string step)
    {
        EnterLobby();
        var gsn = GameUserData.main.aGSN;
        // The account is that of another golfer; only the last step is for a free one.
        if (step[0] == '/') PlatformState.Change(state => state.Accounts["GOOGLE/anna"] = step == "/api/profile" ? GameUserData.main.aLoginId : "123456789");
        // The routes are reached only when the account already belongs to somebody, which
        // Elsewhere reports as a conflict. The other steps need a free account and a platform that
        // falls silent.
        if (step[0] == '/') QJPlugController.qjFacade = new Elsewhere();
        else QJPlugController.qjFacade = new HalfPlatform(step);
        mGate.Holds = path => path == step;
        FrontPopupMgr.sMain!.Run(AccountLink.Connect(AccountLink.cPlayer));
        Await(() => Node.FindAny<PlatformSheet>() is { } sheet && sheet);
        Pass(1);
        Node.FindAny<PlatformSheet>()!.Choose(step == cCancel ? -1 : 0);
        ExpectNothingChanged(gsn, true);
    }

    /// <summary>The game that began on this device is wanted back.</summary>
    [Theory, InlineData("/api/getuserinfo"), InlineData("/api/profile"), InlineData("LoginByProviderSNS")]
    public void AFailedWayBackToTheGuestChangesNothing(string step)
    {
        EnterLobby();
        var (user, account) = (GameUserData.main, GameUserData.main.aGolfAccountPref);
        // The golfer is made to look linked: his own id is kept as the guest to return to, beside
        // a Google account. He must therefore still not be a guest after the failure.
        account.SetGuestMemberID(user.aLoginId);
        account.SetGoogleMemberId("another one");
        account.SetMemberShipType(3);
        QJPlugController.qjFacade = new HalfPlatform(step);
        mGate.Holds = path => path == step;
        FrontPopupMgr.sMain!.Run(AccountLink.FindGuest("Connect_Account_Profile_Msg07"));
        // A failing route ends the search before a golfer is shown. The platform login comes
        // later, after the player has chosen the found game and confirmed it.
        if (step[0] != '/')
        {
            Await(() => Open<UIPopupAccountUser>() != null && !GameLock.GetInstance().aIsLock);
            Open<UIPopupAccountUser>()!.OnConnectRecover();
            Await(() => Open<UIPopupAccountMessage>() != null);
            Open<UIPopupAccountMessage>()!.OnClickOK();
        }
        ExpectNothingChanged(user.aGSN, false);
    }

    /// <summary>
    /// Closed popups stay below the layer, so only an active one counts; null if there is none.
    /// </summary>
    static T? Open<T>() where T : BasePopup => FrontPopupMgr.aLayer!.AllBelow<T>().Find(popup => popup.aActiveStatus);

    /// <summary>The server refuses it, or says nothing; then the game may have to begin again, with the same golfer.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void AFailedDeletionKeepsTheGolfer(bool answers)
    {
        const string route = "/api/accountdeletestart";
        EnterLobby();
        var gsn = GameUserData.main.aGSN;
        // Either the server answers with an error at once, or the route is held until the client
        // stops waiting.
        if (answers) mGate.Answers = path => path == route ? $$"""{"errcode":{{(int)ERRCODE.DBERROR}}}""" : null;
        else mGate.Holds = path => path == route;
        FrontPopupMgr.ShowOptionAccountDelete();
        var popup = Open<UIPopupAccountDelete>()!;
        Assert.False(popup.vCheck.Active);
        // The check mark appears only when the typed text matches the word that the popup asks
        // for.
        popup.checkInputField.Value = popup.TeeSurge;
        Assert.True(popup.vCheck.Active); // while it is still typed
        popup.OnClickOK();
        AnswerBox();
        Until(() => !popup.aActiveStatus, 0.001f); // in real time: the client waits ten seconds for an answer
        // After a silent server the game starts anew from the launch scene, which needs the route
        // to answer again.
        mGate.Holds = _ => false;
        AnswerBox();
        if (!answers) Await(() => Scenes.Active == "Launch");
        Await(() => GolfFront.IsStarted() && GolfFront.sMain!.IsCanClickPlay());
        ExpectSameGolfer(gsn, true);
    }

    /// <summary>Another device's: each account belongs to somebody else.</summary>
    sealed class Elsewhere : QJFacade
    {
        public override object? Call(string pMethod, params object?[] pArgs)
        {
            if (pMethod != "ConflictCheck") return base.Call(pMethod, pArgs);
            var key = (string)pArgs[0]!;
            var member = PlatformState.Read().Accounts["GOOGLE/anna"];
            // The answer is posted to the loop, so it arrives after this call has returned, as an
            // event does. Its text has three parts: the caller's key, the event's name and the
            // details, as in "k1|onConflict|{...}".
            Loop.Post(() => Node.Find(Constants.QUORRALINK_OBJECT)!.Send(nameof(QJPlugController.OnEvent),
                $$$"""{{{key}}}|onConflict|{"response_code":0,"value":{"conflict_yn":"Y","conflict_member_id":"{{{member}}}","provider":"GOOGLE","provider_user_srl":"anna"}}"""));
            return null;
        }
    }
}
