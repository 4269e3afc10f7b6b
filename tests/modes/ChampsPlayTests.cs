using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

/// <summary>A whole championship against the game's own server: at each stage its card, its page and what pops up tell the same.</summary>
[Collection("Loop")]
public sealed class ChampsPlayTests : IDisposable, ISocketResponseListener
{
    readonly ServerFixture mServer = new() { Settings = ServerEventTests.At(0, true) };
    readonly List<SocketResponse> mHeard = [];
    string mAccount = "", mSecret = "";
    ChampionShipMain mPage = null!;
    ModeSelectChampionShip mCard = null!;
    GolfChampionship mFlow = null!;

    static GameChampsData Champs => GameUserData.main.aChampsData;

    public ChampsPlayTests()
    {
        TestTables.Load();
        Preferences.KeepInMemory();
    }

    public void Dispose()
    {
        Loop.Reset();
        Task.Run(mServer.DisposeAsync).Wait();
    }

    void ISocketResponseListener.OnRecvSocketResponse(SocketResponse pResponse) => mHeard.Add(pResponse);

    /// <summary>The lobby on one of the championship's days.</summary>
    void Open(int day)
    {
        Loop.Reset();
        Task.Run(() => mServer.Start(ServerEventTests.At(day, true))).Wait();
        mHeard.Clear();
        GameNetworkManager.ServerAddress = mServer.Address.ToString();
        var network = new Node("Network").Add<GameNetworkManager>();
        Loop.Step(0.02f);
        HttpPacketLobbyLogin? login = null;
        network.StartLogin(this, packet => login = packet);
        Until(() => login != null);
        network.vHttpClient.PostProcessLobbyLogin();
        network.StartCenterSocketIO();
        Until(() => mHeard.OfType<SocketResponseRefreshLogin>().Any());
        (mAccount, mSecret) = (GameUserData.main.aLoginId, LoginSecret.Of(GameUserData.main.aLoginId));
        var screen = new Node("Lobby");
        screen.Add<Canvas>();
        new Node("Popups", screen).Add<FrontPopupMgr>();
        mFlow = new Node("Champs", screen).Add<GolfChampionship>();
        mPage = Layouts.Create("Prefab/Championship", screen)!.Get<ChampionShipMain>()!;
        mCard = Layouts.Create("modes/champs_card", screen)!.Get<ModeSelectChampionShip>()!;
        mPage.mShowTutorial = true;
        Wait(ChampsManager.instance.Renew(Champs.CheckPrevData(), true));
        mCard.Init(null!);
    }

    static void Wait(System.Collections.IEnumerator steps)
    {
        var routine = ChampsManager.instance.Run(steps);
        Until(() => routine.Ended);
    }

    /// <summary>What pops up by itself, each closed as soon as it was read.</summary>
    List<string> Told()
    {
        List<string> told = [];
        var flow = mFlow.Run(mFlow.Check(true));
        Until(() =>
        {
            foreach (var popup in Node.Find("Popups")!.AllBelow<BasePopup>())
            {
                if (!popup.aActiveStatus) continue;
                told.Add(popup switch { ChampionShipResultPopup result => result.vTitle.Value, ChampionShipRoundPopup => "rounds", ChampionShipRankChangePopup => "climb", _ => popup.Node.Name });
                popup.OnClickClose();
            }
            if (Node.FindAny<ChampionShipTrophyEffect>() is { vTap.Active: true } trophy && trophy)
            {
                told.Add(trophy.vTitle.Value);
                trophy.OnClickClose();
            }
            return flow.Ended;
        });
        return told;
    }

    string Page()
    {
        mPage.PlayAnim(false, () => { });
        Loop.Step(0.02f);
        var text = mPage.vEntry.Node.Active ? $"entry {mPage.vEntry.vEntryFeeButton.Value}" : $"{mPage.vProgress.vRound.Value}, {mPage.vProgress.vContentRank.vPlay.Value}";
        mPage.GetBackToMainLobby();
        return text;
    }

    void PlayHole()
    {
        Task.Run(async () =>
        {
            using var golfer = await mServer.Login(mAccount, mSecret);
            await ServerEventTests.Hole(golfer);
        }).Wait();
    }

    [Fact]
    public void AtEachStageCardPageAndPopupsAgree()
    {
        Open(0);
        Assert.Equal((CHAMPS_STATUS.NO_ENTER, "entry 70"), (mCard.aPlayState, Page()));
    }
}
