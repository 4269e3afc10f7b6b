namespace TeeSurge.Tests;

/// <summary>An account is linked, found or deleted, and something goes wrong on the way.</summary>
[Collection("Loop")]
public sealed class AccountFailureTests : VisitFixture
{
    const string cCancel = "cancel";

    /// <summary>One of its services says nothing.</summary>
    sealed class HalfPlatform(string silent) : QJFacade
    {
        public override object? Call(string pMethod, params object?[] pArgs) => pMethod == silent ? null : base.Call(pMethod, pArgs);
    }

    void EnterLobby()
    {
        Loop.ThrowErrors = false;
        Scenes.Load("Launch");
        Await(() => GolfFront.IsStarted() && GolfFront.sMain!.IsCanClickPlay());
    }

    /// <summary>The lobby tells of it, and the same golfer plays on.</summary>
    void ExpectSameGolfer(long gsn)
    {
        UIPopupAccountResult? told = null;
        Await(() => (told = FrontPopupMgr.aLayer!.AllBelow<UIPopupAccountResult>().Find(popup => popup.aActiveStatus)) is not (null or UIPopupNetworkWaitingFacebook) && !GameLock.GetInstance().aIsLock, 45);
        Assert.Equal(Words.Of("Connect_Account_Profile_Failedtolink"), told!.vTextContent.Value);
        told.OnClickClose();
        mGate.Holds = _ => false;
        GolfFront.sMain!.OnClickStartMenu((int)EMainMenu.EShop);
        Await(() => GolfFront.sMain.mNowMenu == EMainMenu.EShop && !GolfFront.sMain.MenuChanging(), 5);
        Assert.Equal((gsn, true, "Lobby"), (GameUserData.main.aGSN, AccountLink.aIsGuest, Scenes.Active));
    }

    [Theory, InlineData(cCancel), InlineData("ConflictCheck"), InlineData("/api/getuserinfo"), InlineData("/api/profile"), InlineData("LoginByProviderSNS")]
    public void AFailedLinkChangesNothing(string step)
    {
        EnterLobby();
        var gsn = GameUserData.main.aGSN;
        // The account is that of another golfer; only the last step is for a free one.
        if (step[0] == '/') PlatformState.Change(state => state.Accounts["GOOGLE/anna"] = step == "/api/profile" ? GameUserData.main.aLoginId : "123456789");
        if (step[0] == '/') QJPlugController.qjFacade = new Elsewhere();
        else QJPlugController.qjFacade = new HalfPlatform(step);
        mGate.Holds = path => path == step;
        FrontPopupMgr.sMain!.Run(AccountLink.Connect(AccountLink.cPlayer));
        Await(() => Node.FindAny<PlatformSheet>() is { } sheet && sheet);
        Pass(1);
        Node.FindAny<PlatformSheet>()!.Choose(step == cCancel ? -1 : 0);
        ExpectSameGolfer(gsn);
    }

    /// <summary>Another device's: each account belongs to somebody else.</summary>
    sealed class Elsewhere : QJFacade
    {
        public override object? Call(string pMethod, params object?[] pArgs)
        {
            if (pMethod != "ConflictCheck") return base.Call(pMethod, pArgs);
            var key = (string)pArgs[0]!;
            var member = PlatformState.Read().Accounts["GOOGLE/anna"];
            Loop.Post(() => Node.Find(Constants.QUORRALINK_OBJECT)!.Send(nameof(QJPlugController.OnEvent),
                $$$"""{{{key}}}|onConflict|{"response_code":0,"value":{"conflict_yn":"Y","conflict_member_id":"{{{member}}}","provider":"GOOGLE","provider_user_srl":"anna"}}"""));
            return null;
        }
    }
}
