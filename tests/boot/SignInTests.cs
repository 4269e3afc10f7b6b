namespace TeeSurge.Tests;

/// <summary>Who signs in with what a data folder still holds.</summary>
[Collection("Loop")]
public sealed class SignInTests : IDisposable
{
    readonly StandInServer mServer = new();
    readonly string mFolder = OldFolder.Copy();
    readonly (string Folder, string Device) mBefore = (Host.DataFolder, Host.DeviceId);

    public SignInTests() => TestTables.Load();

    public void Dispose()
    {
        Loop.Reset();
        Preferences.KeepInMemory();
        (Host.DataFolder, Host.DeviceId) = mBefore;
        mServer.Dispose();
        Directory.Delete(mFolder, true);
    }

    /// <summary>Starts anew and tells what the game server is asked for.</summary>
    (string Id, string Secret) SignIn()
    {
        Loop.Reset();
        (Host.DataFolder, Host.DeviceId) = (mFolder, "");
        Preferences.Open(Path.Combine(mFolder, "preferences.json"));
        Host.KeepDeviceId();
        GameNetworkManager.ServerAddress = mServer.Address;
        new Node("Network").Add<GameNetworkManager>();
        new Node("GameManager").Add<GameManager>().aHalcyController.Init();
        mServer.Posts.Clear();
        new Node("Loading").Add<GolfLoading>().GuestLogin();
        Until(() => mServer.Posts.Exists(post => post.Route == "lobbylogin"));
        var form = mServer.Posts.Find(post => post.Route == "lobbylogin").Form;
        return (form["id"], form["secret"]);
    }

    public static IEnumerable<object[]> Damages() =>
        from file in (string[])["device", "platform.json", "preferences.json"] from harm in Enum.GetValues<OldFolder.Harm>() select (object[])[file, harm];

    [Theory, MemberData(nameof(Damages))]
    public void WhicheverFileIsDamagedTheSameGolferIsBack(string file, OldFolder.Harm harm)
    {
        // At the first start of this version, when nothing has a copy yet, and later.
        OldFolder.Damage(Path.Combine(mFolder, file), harm);
        var first = SignIn();
        Assert.Equal(OldFolder.Member, first.Id);
        Assert.NotEqual("", first.Secret);
        OldFolder.Damage(Path.Combine(mFolder, file), harm);
        Assert.Equal(first, SignIn());
    }

    /// <summary>Nothing says who has played here but the platform's own records, of which there is always one copy more.</summary>
    [Theory, InlineData(OldFolder.Harm.Missing, false), InlineData(OldFolder.Harm.Noise, true)]
    public void WhoseSettingsAreLostIsBackWithoutTheFirstGame(OldFolder.Harm harm, bool isSeen)
    {
        SignIn();
        foreach (var file in (string[])["preferences.json", "preferences.json.last", "device", "platform.json"]) OldFolder.Damage(Path.Combine(mFolder, file), harm);
        Assert.Equal(OldFolder.Member, SignIn().Id);
        Assert.Equal(isSeen, Preferences.Damaged);
        foreach (var file in (string[])["preferences.json", "preferences.json.last"]) File.Delete(Path.Combine(mFolder, file));
        Preferences.Open(Path.Combine(mFolder, "preferences.json"));
        var tutorial = new Node("Tutorial").Add<TutorialManager>();
        Assert.Equal((true, false), (tutorial.aIsForgotten, tutorial.IsTutorialOn()));
    }

    /// <summary>The platform names another member: its records are lost, or somebody else has played here.</summary>
    [Fact]
    public void OnlyTheGameServerSaysThatAnAccountWasDeleted()
    {
        SignIn();
        PlatformState.Change(state => state.This.Member = "123456789");
        Assert.Equal(OldFolder.Member, SignIn().Id);
        HttpClient.AppleDeleteAndNewStart();
        Preferences.Save();
        Assert.DoesNotContain(SignIn().Id, (string[])[OldFolder.Member, "123456789"]);
    }
}
