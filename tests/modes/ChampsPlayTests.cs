/*
 * Takes a player through a championship with the client's own card, page and popups, against the
 * server that ServerFixture starts. Open stands for a visit to the lobby: it starts the server
 * with the settings of a day, logs in, brings the tables up to date and builds mPage, mCard and
 * mFlow anew, so each test has to call it first. Told runs the flow, notes and closes what pops
 * up, while Stage puts card and page into one string. Preferences in mFolder carry the player from
 * one Open to the next.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

/// <summary>A whole championship against the game's own server: at each stage its card, its page and what pops up tell the same.</summary>
[Collection("Loop")]
public sealed class ChampsPlayTests : UiFixture, ISocketResponseListener
{
    readonly ServerFixture mServer = new() { Settings = ServerEventTests.At(0, true) };
    readonly List<SocketResponse> mHeard = [];
    string mAccount = "", mSecret = "";
    ChampionShipMain mPage = null!;
    ModeSelectChampionShip mCard = null!;
    GolfChampionship mFlow = null!;

    static GameChampsData Champs => GameUserData.main.aChampsData;

    /// <summary>Where the device knows its player from.</summary>
    readonly string mFolder = Directory.CreateTempSubdirectory("champs-test").FullName;

    public ChampsPlayTests() => Host.DataFolder = mFolder;

    /// <summary>
    /// The nodes go first and the server last. DataFolder is cleared before its folder is deleted.
    /// Task.Run puts the asynchronous work on the thread pool, so that waiting here can't hold up a
    /// continuation that needs this thread.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        GameHttpNetwork.Line = null;
        Host.DataFolder = "";
        Directory.Delete(mFolder, true);
        Task.Run(mServer.DisposeAsync).Wait();
    }

    void ISocketResponseListener.OnRecvSocketResponse(SocketResponse pResponse) => mHeard.Add(pResponse);

    /// <summary>The lobby on one of the championship's days.</summary>
    void Open(int day) => Open(ServerEventTests.At(day, true));

    void Open(string settings)
    {
        // What the device remembers is saved before the reset and read back after it, so it lives
        // on into the next visit while the nodes are built anew.
        Preferences.Save();
        Loop.Reset();
        Preferences.Open(Path.Combine(mFolder, "preferences.json"));
        Task.Run(() => mServer.Start(settings)).Wait();
        // A SocketResponseRefreshLogin left over from the last visit would satisfy the wait
        // further down at once.
        mHeard.Clear();
        LoadTables();
        GameNetworkManager.ServerAddress = mServer.Address.ToString();
        var network = new Node("Network").Add<GameNetworkManager>();
        Loop.Step(0.02f);
        // The folder's random name serves as login id: the same at each Open of one test, another
        // one in the next test.
        Preferences.Set("editor_login_id", Path.GetFileName(mFolder));
        HttpPacketLobbyLogin? login = null;
        // A server that has only just started may answer later than the game waits, if the machine is busy.
        for (var tries = 0; tries < 5 && login?.vCrcServerData == null; tries++)
        {
            login = null;
            network.StartLogin(this, packet => login = packet);
            Until(() => login != null);
        }
        network.vHttpClient.PostProcessLobbyLogin();
        // Only tables whose checksum differs from the server's are fetched, and the step is
        // skipped when there are none. They must have arrived before BuildAllServerSpecTable runs.
        if (TableBuilder.CompareCRCs(login!.vCrcServerData!.aCrcDic) is { Count: > 0 } changed)
        {
            var tables = network.vHttpClient.RequestServerSpecData(changed);
            Until(() => tables.aEnded);
        }
        TableBuilder.BuildAllServerSpecTable();
        network.StartCenterSocketIO();
        Until(() => mHeard.OfType<SocketResponseRefreshLogin>().Any());
        (mAccount, mSecret) = (GameUserData.main.aLoginId, LoginSecret.Of(GameUserData.main.aLoginId));
        BackButtonStackManager.Init();
        var screen = Layouts.Create("Prefab/Canvases")!.Child("Canvas_03_00(PopupLayer)")!;
        new Node("Popups", screen).Add<FrontPopupMgr>();
        mFlow = new Node("Champs", screen).Add<GolfChampionship>();
        mPage = Layouts.Create("Prefab/Championship", screen)!.Get<ChampionShipMain>()!;
        mCard = Layouts.Create("modes/champs_card", screen)!.Get<ModeSelectChampionShip>()!;
        mPage.mShowTutorial = true;
        HttpPacketLobbyInfo? news = null;
        network.vHttpClient.RequestLobbyInfo(1, Champs.CheckPrevData() ? 1 : 0, LocalizingLanguage.English, 0, (_, packet) => news = packet);
        Until(() => news != null);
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
                // A popup that isn't open, such as one closed on an earlier turn, must not be told
                // again.
                if (!popup.aActiveStatus) continue;
                // A result is told by its title, which says how the stage went. A popup of a kind
                // not listed is told by its node's name, so an unexpected one shows up in the
                // failed comparison.
                told.Add(popup switch { ChampionShipResultPopup result => result.vTitle.Value, ChampionShipRoundPopup => "rounds", ChampionShipRankChangePopup => "climb", _ => popup.Node.Name });
                popup.OnClickClose();
            }
            // The trophy counts only once vTap is active. The pattern just checks the reference,
            // so the component's own truth value is asked as well.
            if (Node.FindAny<ChampionShipTrophyEffect>() is { vTap.Active: true } trophy && trophy)
            {
                told.Add(trophy.vTitle.Value);
                trophy.OnClickClose();
            }
            if (BoxRewardDirection.aIsOpen)
            {
                // The bag can take several taps, one on each turn, but is told once. It needs an
                // entry before it, since told[^1] throws on an empty list; in the championship's
                // last stage that is the trophy's title.
                if (told[^1] != "bag") told.Add("bag");
                Node.FindAny<BoxRewardDirection>()!.OnClickNext();
            }
            return flow.Ended;
        });
        return told;
    }

    /// <summary>
    /// Opens the page, reads it after one frame and leaves it again. An active vEntry means that
    /// the player may still enter and gives, say, "entry 70"; otherwise it is the round and the
    /// play button, as in "Final, Play hole 1 of 9".
    /// </summary>
    string Page()
    {
        mPage.PlayAnim(false, () => { });
        Loop.Step(0.02f);
        var text = mPage.vEntry.Node.Active ? $"entry {mPage.vEntry.vEntryFeeButton.Value}" : $"{mPage.vProgress.vRound.Value}, {mPage.vProgress.vContentRank.vPlay.Value}";
        mPage.GetBackToMainLobby();
        return text;
    }

    /// <summary>
    /// Plays past the client: a second login with the same account goes straight to the server. The
    /// client's page and card learn of the hole only at the next Open, which also sets the account
    /// and secret used here.
    /// </summary>
    void PlayHole()
    {
        Task.Run(async () =>
        {
            using var golfer = await mServer.Login(mAccount, mSecret);
            await ServerEventTests.Hole(golfer);
        }).Wait();
    }

    /// <summary>
    /// The page has to be open, because the wait watches its progress view as well as the lock. The
    /// card is filled again afterwards, as it would otherwise still show the state before entering.
    /// </summary>
    void Enter()
    {
        mPage.PlayAnim(false, () => { });
        FrontPopupMgr.ShowChampsEnterPopup(1);
        FrontPopupMgr.PeekChampsEnterPopup()!.OnClickEnter();
        Until(() => mPage.vProgress.Node.Active && !GameLock.GetInstance().aIsLock);
        mPage.GetBackToMainLobby();
        mCard.Init(null!);
    }

    string Stage() => $"{mCard.aPlayState}: {Page()}";

    /// <summary>With everything to be seen, whoever plays a hole of each round wins.</summary>
    [Fact, Trait("Category", "Slow")]
    public void AtEachStageCardPageAndPopupsAgree()
    {
        Open(0);
        Assert.Equal("NO_ENTER: entry 70", Stage());
        Enter();
        Assert.Equal("QUALIFYING: Qualifying round 1, Play hole 1 of 3", Stage());
        PlayHole();
        // Days 0 and 1 are the two qualifying sessions, 2 the opening round, 3 the final, and on
        // day 4 all is over. Whoever passed the first session has nothing to play in the second,
        // hence "Done for now".
        Open(1);
        Assert.Equal(["You're in!", "rounds"], Told());
        Assert.Equal("QUALIFYING_PASS: Qualifying round 2, Done for now", Stage());
        Open(2);
        Assert.Equal("OPENING: Opening round, Play hole 1 of 6", Stage());
        PlayHole();
        Open(3);
        Assert.Equal(["You're in!", "rounds"], Told());
        Assert.Equal("FINAL: Final, Play hole 1 of 9", Stage());
        PlayHole();
        Open(4);
        // The reward's answers are lost for 20 seconds, yet title, trophy and bag must still come,
        // and only once: the second Told is empty.
        Delay("getChamsSingleReward", 20);
        Assert.Equal(["1st", "Champion!", "bag"], Told());
        Assert.Empty(Told());
        Assert.StartsWith("NO_ENTER: entry ", Stage());
    }

    /// <summary>The first answers to one kind of request get lost for some seconds.</summary>
    static void Delay(string route, double seconds)
    {
        var due = Clock.RealNow + seconds;
        // "is var reply" matches whatever comes, so each request is really sent and only its
        // answer is replaced, by one with status 0. The server has thus already acted when the
        // client asks again. The hook stays in place until Dispose.
        GameHttpNetwork.Line = async (url, send) => await send() is var reply && url == route && Clock.RealNow < due ? new(0, "", "no answer in time") : reply;
    }

    /// <summary>A slow server doesn't keep anybody from the hole, and nobody says before it does that there are no plays.</summary>
    [Fact, Trait("Category", "Slow")]
    public void BestPlaysThatComeLateFillTheHolesPopup()
    {
        Open(0);
        Enter();
        mPage.PlayAnim(false, () => { });
        Delay("communitychampssingle", 20);
        mPage.vProgress.vContentRank.OnClickPlay();
        Until(() => FrontPopupMgr.PeekChampsPlayPopup() is { aActiveStatus: true });
        var plays = FrontPopupMgr.PeekChampsPlayPopup()!.vBestPlay;
        // While the answer is outstanding a hole shows neither its "none" mark nor its button.
        // Each must have one of the two in the end.
        Assert.All(plays, play => Assert.False(play.vNone.Active || play.vButton.Active));
        Until(() => plays.TrueForAll(play => play.vNone.Active || play.vButton.Active));
    }

    /// <summary>Around a stage's end nothing can be played, and what came of it is told once it is certain.</summary>
    [Fact, Trait("Category", "Slow")]
    public void WhoComesWhileResultsAreCountedHearsThemLater()
    {
        Open(0);
        Enter();
        PlayHole();
        // -50 / 3600.0 is 50 seconds expressed in hours, which puts the visit just before day 1's
        // time, while results are still being counted.
        Open(ServerEventTests.At(1, true, -50 / 3600.0));
        Assert.Equal((CHAMPS_STATUS.CALCULATING, false, "Opens soon"), (mCard.aPlayState, ChampsManager.instance.aServerOpen, mCard.vHoles.Value));
        Assert.Empty(Told());
        Open(1);
        Assert.Equal(["You're in!", "rounds"], Told());
        Assert.Empty(Told());
    }

    /// <summary>Whoever stays on the page is led back, hears how it went, and may enter anew.</summary>
    [Fact, Trait("Category", "Slow")]
    public void AStageEndsWhileThePlayerLooksOn()
    {
        Open("""{"WaitFactor":0.002,"Everything":true}""");
        // The server's clock goes on with these frames.
        SharedTime time = new();
        void Live(Func<bool> holds) => Until(() =>
        {
            time.Next();
            return holds();
        }, 1 / 60f);
        // The server lives through the seconds first, then frames run until the client's clock is
        // there too. The end is fixed beforehand, so time that passes during the server's part
        // counts towards it.
        void Sleep(double seconds)
        {
            var end = TimeUtil.UtcNow.AddSeconds(seconds);
            Task.Run(() => mServer.Live(seconds)).Wait();
            Live(() => TimeUtil.UtcNow >= end);
        }
        static GMEventChampionShip Current() => EventSpecTable.get.GetActiveChampionShipEvent()!;
        var first = TimeUtil.UtcNow;
        // Before any span is measured, the client's clock must be seen to move.
        Live(() => TimeUtil.UtcNow > first);
        // The next one, once nothing is counted any more.
        Sleep((Current().aEndDate - TimeUtil.UtcNow).TotalSeconds + 20);
        // ChampsManager looks for results by itself only in the lobby, so without this scene name
        // the result popup awaited at the end wouldn't come.
        MemPlayerPrefs.instance.SetString(GameSceneManager.cCurrentScene, "Lobby");
        Wait(ChampsManager.instance.Renew(false, true));
        Enter();
        // Counts the calls of the page's callback; the player must be led back exactly once.
        var back = 0;
        mPage.PlayAnim(false, () => back++);
        // Stops one second before the round ends. No box may be open yet, and the next wait shows
        // that the end itself opens it.
        Sleep(Current().GetRoundRemainTime() - 1);
        Assert.Null(UIPopupComm.aOpenBox);
        Live(() => UIPopupComm.aOpenBox);
        Seconds(0.5f); // a box hears no tap that was meant for what lay below
        UIPopupComm.aOpenBox!.OnClickOk();
        Live(() => back == 1);
        mCard.Init(null!);
        Assert.Equal(CHAMPS_STATUS.CALCULATING, mCard.aPlayState);
        Live(() => FrontPopupMgr.aIsOpen);
        // The player entered but played no hole, so the stage is lost.
        Assert.Equal("Out this time", Node.FindAny<ChampionShipResultPopup>()!.vTitle.Value);
    }

    /// <summary>The server begins no hole that could not end in its round, and takes nobody in.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void InTheLastMinuteOfARoundPlayTellsThatResultsAreCounted(bool isEntering)
    {
        Open(0);
        var now = TimeUtil.aDeviceUtcNow;
        var left = ChampsClock.FindStage(EventSpecTable.get.GetActiveChampionShipEvent()!, TimeUtil.UtcNow).aEnd - TimeUtil.UtcNow;
        // The clock is moved to 30 seconds before the stage's end and runs on from there. The
        // previous clock is kept in a variable of its own, since the lambda would otherwise call
        // itself without end.
        TimeUtil.aDeviceUtcNow = () => now() + left - TimeSpan.FromSeconds(30);
        if (isEntering)
        {
            FrontPopupMgr.ShowChampsEnterPopup(1);
            FrontPopupMgr.PeekChampsEnterPopup()!.OnClickEnter();
        }
        else mPage.OnPlayChampionShip();
        Assert.Equal(Words.Of("Championship_Popup_CalMsg"), UIPopupComm.aOpenBox?.vText!.Value);
    }
}
