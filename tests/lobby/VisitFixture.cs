namespace TeeSurge.Tests;

/// <summary>The whole game without a window, from its start on, in front of a server that a test can silence in part.</summary>
public abstract class VisitFixture : UiFixture
{
    private protected readonly ServerFixture mServer;
    private protected readonly Gate mGate;
    readonly string mFolder = Directory.CreateTempSubdirectory("visit-").FullName;
    readonly (string Folder, string Device) mBefore = (Host.DataFolder, Host.DeviceId);

    protected VisitFixture(string settings = """{"PairAfter":600}""")
    {
        mServer = new() { Settings = settings };
        Task.Run(() => mServer.Start()).Wait();
        mGate = new(mServer.Address);
        (Host.DataFolder, Host.DeviceId) = (mFolder, "");
        Preferences.Open(Path.Combine(mFolder, "preferences.json"));
        Preferences.Set("KvTutorialType", "7");
        Preferences.Set("KvTutorialClubChange", "1");
        Host.KeepDeviceId();
        GameNetworkManager.ServerAddress = mGate.Address;
    }

    public override void Dispose()
    {
        base.Dispose();
        Preferences.KeepInMemory();
        (Host.DataFolder, Host.DeviceId) = mBefore;
        mGate.Dispose();
        Task.Run(mServer.DisposeAsync).Wait();
        Directory.Delete(mFolder, true);
    }

    /// <summary>Time passes for the server and the game, as while the computer sleeps.</summary>
    protected void Sleep(double seconds)
    {
        Task.Run(() => mServer.Live(seconds)).Wait();
        var before = TimeUtil.aDeviceUtcNow;
        TimeUtil.aDeviceUtcNow = () => before().AddSeconds(seconds);
    }

    /// <summary>From the start into the lobby.</summary>
    protected void EnterLobby()
    {
        Loop.ThrowErrors = false;
        Scenes.Load("Launch");
        Await(() => GolfFront.IsStarted() && GolfFront.sMain!.IsCanClickPlay());
    }

    /// <summary>From the start into the lobby, and into a clan that takes everybody.</summary>
    protected void JoinClan()
    {
        EnterLobby();
        var server = HttpClient.main!;
        var clans = server.RequestRecommendClan();
        Await(() => clans.aEnded);
        var join = server.RequestJoinClan(clans.vClans!.First(clan => clan.aJoinType == Clan_Jointype.Auto && clan.aMemNo < clan.aMemMax).aID);
        Await(() => join.aEnded);
        Assert.Equal(ERRCODE.NONE, join.aCode);
    }

    /// <summary>Game time stands nearly still while the server works, so that a busy machine changes nothing.</summary>
    protected void Pass(float seconds)
    {
        for (var end = Clock.RealNow + seconds; Clock.RealNow < end;) Frame();
    }

    protected void Frame()
    {
        Thread.Sleep(1);
        // A request is under way before the gate has it; one that the gate holds stays so.
        Loop.Step(mGate.IsBusy || Underway.Any && mGate.Held.Count == 0 ? 0.001f : 1 / 60f);
    }

    /// <summary>Seconds of game time until something holds.</summary>
    protected double Await(Func<bool> holds, double patience = 60)
    {
        for (var began = Clock.RealNow; ; Frame())
        {
            if (holds()) return Clock.RealNow - began;
            Assert.True(Clock.RealNow - began < patience, string.Join('\n', [$"It never came in {Scenes.Active}, {(Node.FindAny<GolfLoading>() is { } loading ? loading.aState : null)}. Box: {(UIPopupComm.aOpenBox is { } box && box ? box.vText?.Value : null)}. Held: {string.Join(' ', mGate.Held)}", .. Logged.TakeLast(20)]));
        }
    }
}
