/*
 * Tests the bridge between the game and the platform by putting a recorder in place of the native
 * side. Calls on QJPlugController end in Recorder.mCalls, where method names and argument order
 * are compared. Answers are played back as text through OnEvent and OnEvent2, in the form key,
 * callback name and content, separated by bars. What handlers hear goes to mHeard and log lines to
 * mLogged. The facade and the log event are static, so the constructor sets them up and Dispose
 * detaches the listener.
 */
namespace TeeSurge.Tests;

/// <summary>What goes out to the platform, and where its answers arrive.</summary>
[Collection("Loop")]
public sealed class BridgeTests : IDisposable
{
    /// <summary>
    /// Stands in for the platform: it notes the call and returns null, so the bridge never gets an
    /// immediate result here.
    /// </summary>
    sealed class Recorder : QJFacade
    {
        public readonly List<(string Method, object?[] Args)> mCalls = [];

        public override object? Call(string pMethod, params object?[] pArgs)
        {
            mCalls.Add((pMethod, pArgs));
            return null;
        }
    }

    readonly Recorder mFacade = new();
    readonly List<string> mHeard = [], mLogged = [];
    readonly QJPlugController mBridge;

    public BridgeTests()
    {
        // The reset comes first, so that Instance below is taken in a fresh loop and with the
        // recorder already in place.
        Loop.Reset();
        QJPlugController.qjFacade = mFacade;
        mBridge = QJPlugController.Instance;
        Log.Written += Listen;
    }

    public void Dispose()
    {
        // Log.Written outlives the test. Without this the next test would still write into the
        // list of this one.
        Log.Written -= Listen;
        Loop.Reset();
    }

    void Listen(LogLevel pLevel, string pText) => mLogged.Add(pText);
    /// <summary>
    /// Success is noted with "+" and failure with "-", so one list shows who heard what and in
    /// which order.
    /// </summary>
    QJEventHandler Hearing(string pName = "") => new(t => mHeard.Add($"{pName}+{t}"), t => mHeard.Add($"{pName}-{t}"));
    (string Method, object?[] Args) Last => mFacade.mCalls[^1];

    [Fact]
    public void AKeyIsAnsweredOnceAndAnswersWithoutOneReachTheLastCaller()
    {
        mBridge.LoginByProviderSNS("GUEST", "", "", "", "code", Hearing("first"));
        // A call with a handler sends a key of 36 characters as its first argument, and the answer
        // has to bring it back.
        var key = (string)Last.Args[0]!;
        Assert.Equal(("LoginByProviderSNS", 36, 5), (Last.Method, key.Length, Last.Args.Length));
        // The content after the second bar stays whole, so "a|b" is one text. This use also spends
        // the key: the next answer with it reaches nobody and is logged.
        mBridge.OnEvent($"{key}|onLogin|a|b");
        mBridge.OnEvent($"{key}|onLogin|again");
        Assert.Contains("Unregistered callback handler: onLogin", mLogged);
        // With "main" in place of a key the answer goes to the last login caller. After the
        // logout, which has no handler and sends an empty key, a further onLogin is heard by
        // nobody.
        mBridge.OnEvent("main|onLoginFail|c");
        mBridge.LogoutWithGooglePlay(null);
        Assert.Equal("", Last.Args[0]);
        mBridge.OnEvent("main|onLogin|nobody");
        mBridge.OnEvent("main|onSomething|x");
        Assert.Contains("Callback handler method : onSomething", mLogged);
        Assert.Equal(["first+a|b", "first-c"], mHeard);
    }

    [Fact]
    public void APurchaseThatNobodyWaitsForIsAnOldOne()
    {
        // A purchase that arrives before anyone has asked goes to OnRetryPurchase. Once Purchase
        // has set a handler, the same kind of answer goes there instead.
        mBridge.OnRetryPurchase += t => mHeard.Add("old " + t);
        mBridge.OnEvent("main|onPurchase|a");
        mBridge.Purchase("gem_1", Hearing());
        mBridge.OnEvent("main|onPurchase|b");
        Assert.Equal(["old a", "+b"], mHeard);
    }

    [Theory]
    [InlineData("b", "k|onRequest|2|2|b|2", "k|onRequest|1|2|a|1")]
    [InlineData("a piece is missing", "k|onRequest|3|3|c", "k|onRequest|1|2|a")]
    [InlineData("there is no such piece", "k|onRequest|0|1|a")]
    [InlineData("there is no such piece", "k|onRequest|3|2|a")]
    [InlineData("the piece is there already", "k|onRequest|1|2|a", "k|onRequest|1|2|b")]
    [InlineData("no number", "k|onRequest|one|2|a")]
    [InlineData("a part is missing", "k|onRequest|1")]
    public void PiecesComeInAnyOrderButNoneMayLack(string pResult, params string[] pPieces)
    {
        var key = mBridge.registerCallback(Hearing());
        // The leading k in the rows is a placeholder; the key that registerCallback returned takes
        // its place.
        foreach (var piece in pPieces) mBridge.OnEvent2(key + piece[1..]);
        if (pPieces.Length == 2 && pResult == "b") Assert.Equal(["+a|1b|2"], mHeard);
        else
        {
            Assert.Empty(mHeard);
            Assert.Contains(mLogged, l => l.StartsWith("OnEveent2 QJListener parse error. source:") && l.EndsWith(pResult));
        }
    }

    [Fact]
    public void WhatIsWrongIsLoggedWithoutTokens()
    {
        mBridge.OnEvent("""onLogin {"access_token":"se\"cret","a":1}""");
        // The token is blanked up to its real closing quote, past the escaped one inside it, and
        // the rest of the line stays readable. The text has no bars, hence the message at the end.
        Assert.Equal("""OnEvent1 QJListener parse error. source:onLogin {"access_token":"","a":1},e:a part is missing""", mLogged[^1]);
        mBridge.Initialize(new PropertyBuilder(5, "mykey", "mysecret").ToJSON());
        Assert.DoesNotContain("mykey", mLogged[^1]);
        Assert.DoesNotContain("mysecret", mLogged[^1]);
        // The secret does go to the platform; it is just kept out of the log line.
        Assert.Contains("mysecret", (string)Last.Args[0]!);
    }

    [Fact]
    public void ArgumentsStandInThePlatformsOrder()
    {
        void Sent(string pMethod, params object?[] pArgs)
        {
            Assert.Equal(pMethod, Last.Method);
            Assert.Equal(pArgs, Last.Args);
        }

        mBridge.SetPushGroup("group", "KR", null);
        // Country and group change places on the way, and the empty first argument stands for the
        // missing handler.
        Sent("setPushGroup", "", "KR", "group");
        mBridge.GrantPermissions([Constants.Permission.CAMERA, Constants.Permission.POST_NOTIFICATIONS], null);
        Sent("grantPermissions", "", "android.permission.CAMERA:android.permission.POST_NOTIFICATIONS");
        mBridge.GetPriceLocalization(["a", "b"], 7, null);
        // Neither this call nor the purchase below sends a key, and the number goes out as a long.
        Sent("getPriceLocalization", (string[])["a", "b"], 7L);
        mBridge.OpenTermsAndPolicy("", "top");
        // The number of arguments matters to the platform: an empty second text is left out, as is
        // a null policy, while an empty policy is sent as "".
        Sent("openTermsAndPolicy", "", "top");
        mBridge.OpenTermsAndPolicy("KR", "");
        Sent("openTermsAndPolicy", "KR");
        mBridge.CheckPublisherPolicy(null, null);
        Sent("checkPublisherPolicy", "");
        mBridge.CheckPublisherPolicy("", null);
        Sent("checkPublisherPolicy", "", "");
        mBridge.PurchaseSub("to", "from", "payload", "up", Constants.RatioType.DEFERRED, null);
        Sent("purchaseSub", "to", "from", "payload", 4);
        mBridge.SetUserIdAndProperties("7", null);
        Assert.Equal(["appId"], ((Dictionary<string, string>)Last.Args[1]!).Keys);
        // None of the calls from here on may reach the platform, so the count has to be the same
        // at the end.
        var sent = mFacade.mCalls.Count;
        mBridge.LeaveMember(1, Hearing()); // credentials are switched off
        Assert.Null(mBridge.OnLeave);
        Assert.Throws<NullReferenceException>(() => mBridge.EventTracking("event", []));
        Assert.Throws<NotImplementedException>(() => mBridge.PushPublish(["1"], "text", null));
        Assert.Equal(sent, mFacade.mCalls.Count);
    }

    [Fact]
    public void OnlyWhatWasSetIsSentAtTheStart()
    {
        const string tail = "\"android_target_market\":0,\"android_screen_orientation\":0,\"android_csboard_orientation\":0";
        Assert.Equal("{\"app_id\":5,\"app_key\":\"k\",\"app_secret\":\"s\",\"target_server\":0,\"log_level\":0,\"external_platform_code\":0," + tail + "}", new PropertyBuilder(5, "k", "s").ToJSON());
        // Keys stand in a fixed order, not in that of the calls. A value set to false is written,
        // while the empty session info, the iOS switch and the platform code NONE are left out.
        // The three values in tail appear even when nobody set them.
        Assert.Equal("{\"app_id\":0,\"app_key\":null,\"app_secret\":null,\"share_udid\":false,\"target_server\":4,\"log_level\":0," + tail + ",\"use_imei\":true}",
            new PropertyBuilder().ShareUdid(false).AndroidUseImei(true).ExtraSessionInfo("").IOSUseNewPurchase(true)
                .TargetServer(Constants.TargetServer.HALCY_LIVE).ExternalPlatformCode(Constants.PlatformCode.NONE).ToJSON());
        Assert.Equal("{\"response_code\":300,\"result_msg\":\"LOGIC_FAIL\"}", Constants.RESPONSE_LOGIC_FAIL);
    }

    [Fact]
    public void JsonIsSpreadOverLinesAndPicturesAreScaled()
    {
        Assert.Equal("{\n   \"a\":1,\n   \"b\":2\n}", QJUtils.ArrangeJSON("""{"a":1,"b":2}"""));
        Assert.Equal("plain", QJUtils.ArrangeJSON("plain"));
        var small = QJPlugController.ScaleTexture(new(2, 2, TextureFormat.Rgba8, [.. Enumerable.Repeat((byte)9, 16)]), 1000, 50);
        // A width of 1000 is cut to 300 and the height is left at 50. All 16 source bytes are 9,
        // so scaling must not change the last one.
        Assert.Equal((300, 50, (byte)9), (small.Width, small.Height, small.Read()[^1]));
    }
}
