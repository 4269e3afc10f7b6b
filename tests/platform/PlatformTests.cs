/*
 * Plays the calls between the game and its platform and checks the answers for logins, prices,
 * purchases and reminders. Tests go in through HalcyController or straight to
 * QJPlugController.Instance; answers come in a callback some frames later, so Answer or Frames
 * runs before a result is read. Accounts, open payments and alarms lie in PlatformState, outside
 * the game's objects. Tests that change the device or folder in the static Host put it back in a
 * finally block.
 */
namespace TeeSurge.Tests;

/// <summary>The game and the platform as they work together: accounts, prices, purchases.</summary>
[Collection("Loop")]
public sealed class PlatformTests : UiFixture
{
    readonly HalcyController mGame = new();

    public PlatformTests()
    {
        TestTables.Load();
        mGame.Init();
    }

    /// <summary>Calls something that answers on a later frame.</summary>
    static (bool Success, string Text) Answer(Action<Action<bool, string>> pCall)
    {
        (bool, string)? answer = null;
        // Null means not answered yet. The check right after the call fails if the answer comes
        // within the call itself instead of on a later frame.
        pCall((success, text) => answer = (success, text));
        Assert.Null(answer);
        Frames(2);
        return answer ?? throw new InvalidOperationException("no answer came");
    }

    [Fact]
    public void AnAccountLeadsToItsMemberAndAnotherDeviceSeesTheConflict()
    {
        var (success, guest) = Answer(a => mGame.LoginByGuest(a));
        Assert.True(success);
        Assert.Equal((9, guest, "US"), (guest.Length, mGame.aMemberShipId, mGame.aRegNation));
        Assert.NotEqual("", mGame.AccessToken);
        Assert.Equal((true, guest), Answer(a => mGame.LoginByGuest(a)));
        // The first login with an unknown account ties it to the member of this device, so the id
        // stays the guest's. With an empty account the login fails, yet the text still carries the
        // member id.
        Assert.Equal((true, guest), Answer(a => mGame.LoginByProviderSNS(a, "GOOGLE", "anna", "", "")));
        Assert.Equal((false, guest), Answer(a => mGame.LoginByProviderSNS(a, "GOOGLE", "", "", "")));

        var device = Host.DeviceId;
        try
        {
            Host.DeviceId = "other";
            var (_, other) = Answer(a => mGame.LoginByGuest(a));
            Assert.NotEqual(guest, other);
            // A conflict means that the account belongs to another member than the one logged in:
            // anna is the first guest's, ben is nobody's yet.
            Answer(a => mGame.ConflictCheck(a, "GOOGLE", "anna"));
            Assert.Equal((true, guest), (mGame.aIsConflict, mGame.aConflictId));
            Answer(a => mGame.ConflictCheck(a, "GOOGLE", "ben"));
            Assert.False(mGame.aIsConflict);
            // Logging in with anna moves this device to the first guest's member. Leaving then
            // frees the account, so the same login afterwards gives the device's own member again.
            Assert.Equal((true, guest), Answer(a => mGame.LoginByProviderSNS(a, "GOOGLE", "anna", "", "")));
            Answer(a => mGame.LeaveMember(a, 0));
            Assert.Equal((true, other), Answer(a => mGame.LoginByProviderSNS(a, "GOOGLE", "anna", "", "")));
        }
        finally
        {
            Host.DeviceId = device;
        }
    }

    /// <summary>Two windows with data folders of their own, and one platform between them.</summary>
    [Fact]
    public void TwoDataFoldersMeetInTheSharedFile()
    {
        var folder = Directory.CreateTempSubdirectory("platform-test").FullName;
        var (data, device) = (Host.DataFolder, Host.DeviceId);
        void Open(string name)
        {
            Loop.Reset();
            (Host.DataFolder, Host.DeviceId) = (Directory.CreateDirectory(Path.Combine(folder, name)).FullName, name);
        }

        // Both windows take the platform data from the file named here; without it the second
        // could not see the first one's account.
        Environment.SetEnvironmentVariable("TEESURGE_PLATFORM_FILE", Path.Combine(folder, "shared.json"));
        try
        {
            Open("first");
            var (_, first) = Answer(a => mGame.LoginByGuest(a));
            Answer(a => mGame.LoginByProviderSNS(a, "GOOGLE", "anna", "", ""));
            Open("second");
            var (_, second) = Answer(a => mGame.LoginByGuest(a));
            Assert.NotEqual(first, second);
            Answer(a => mGame.ConflictCheck(a, "GOOGLE", "anna"));
            Assert.Equal((true, first), (mGame.aIsConflict, mGame.aConflictId));
            Open("first");
            Answer(a => mGame.ConflictCheck(a, "GOOGLE", "anna"));
            Assert.False(mGame.aIsConflict);
            Assert.Equal((true, first), Answer(a => mGame.LoginByGuest(a)));

            // Both write at once, and nothing is lost.
            Parallel.For(0, 40, i => PlatformState.Change(state => state.Accounts["many/" + i] = first));
            // Forty keys from the parallel writes and one account from the logins before make 41.
            // Fewer would mean that one Change had overwritten another's entry.
            Assert.Equal(41, PlatformState.Read().Accounts.Count);
        }
        finally
        {
            Environment.SetEnvironmentVariable("TEESURGE_PLATFORM_FILE", null);
            (Host.DataFolder, Host.DeviceId) = (data, device);
            Directory.Delete(folder, true);
        }
    }

    [Fact]
    public void PricesAreFetchedOnceForAllWhoAsk()
    {
        var sold = ShopCashSpecTable.get.GetStoreKeys()[0];
        Assert.Equal("", mGame.GetPrice(sold));
        List<string> answers = [];
        // The second request comes while the first is still open. Both are answered in the order
        // they asked, and the unknown product spoils neither answer: its price just stays empty.
        mGame.GetLocalizingPrice(null, (success, _) => answers.Add("first " + success));
        mGame.GetLocalizingPrice([sold, "unknown"], (success, _) => answers.Add("second " + success));
        Frames(4);
        Assert.Equal(["first True", "second True"], answers);
        Assert.StartsWith("USD ", mGame.GetPrice(sold));
        Assert.Equal("", mGame.GetPrice("unknown"));
    }

    /// <summary>
    /// Numbers come in millionths of the currency: 4990000 / 1000000 is 4.99, and 5000000 is shown
    /// as 5 without decimals. A price that is text, such as free, is shown as it is.
    /// </summary>
    [Theory]
    [InlineData("JPY", "1200000000", "JPY 1,200"), InlineData("EUR", "4990000", "EUR 4.99"), InlineData("EUR", "5000000", "EUR 5"), InlineData("EUR", "\"free\"", "EUR free")]
    public void PricesAreWrittenAsTheirCurrencyIs(string pCurrency, string pPrice, string pShown)
    {
        mGame.GetLocalizingPrice(["x"], null);
        var answer = "{\"value\":{\"price_currency_code\":\"" + pCurrency + "\",\"price\":{\"x\":" + pPrice + "}}}";
        QJPlugController.Instance.OnEvent("main|onPriceLocalization|" + answer);
        Assert.Equal(pShown, mGame.GetPrice("x"));
    }

    [Fact]
    public void APaidPurchaseWaitsUntilItIsDelivered()
    {
        var bridge = QJPlugController.Instance;
        List<string> heard = [];
        // A failure is noted with a leading minus, which Value strips before it parses the JSON.
        var handler = new QJEventHandler(t => heard.Add(t), t => heard.Add("-" + t));
        JsonObj Value(string text) => (JsonObj)((JsonObj)Json.Parse(text.TrimStart('-'))!)["value"]!;
        var product = ShopCashSpecTable.get.GetStoreKeys()[0];

        // An unknown product is refused with 20001 without a tap on any sheet; the Cancel button
        // below gives 20000 instead.
        bridge.Purchase("no such thing", "3", handler);
        Frames(2);
        Assert.Equal(20001L, Value(heard[^1])["result_code"]);

        bridge.Purchase(product, "3", handler);
        Seconds(0.5f);
        Tap(Node.Find("PlatformSheet")!.Child("Panel/Cancel")!);
        Frames(3);
        Assert.Equal(20000L, Value(heard[^1])["result_code"]);
        Assert.Null(Node.Find("PlatformSheet"));

        bridge.Purchase(product, "3", handler);
        Seconds(0.5f);
        Tap(Node.Find("PlatformSheet")!.Child("Panel/First")!);
        Frames(3);
        var bought = Value(heard[^1]);
        Assert.StartsWith(product + ":", (string)bought["purchase_token"]!);
        Assert.Equal("3", bought["user_payload"]);

        int Unfinished()
        {
            bridge.RetryUnfinishedPurchase(handler);
            Frames(2);
            return ((List<object?>)((JsonObj)Json.Parse(heard[^1])!)["value"]!).Count;
        }

        Assert.Equal(1, Unfinished());
        // Being paid doesn't settle a purchase: a retry still lists it until FinishPurchase has
        // named its transaction and pay id.
        bridge.FinishPurchase((string)bought["transaction_id"]!, (string)bought["pay_id"]!, null);
        Assert.Equal(0, Unfinished());
    }

    [Fact]
    public void AReminderIsShownOnlyToWhoLooksElsewhere()
    {
        var bridge = QJPlugController.Instance;
        DesktopNotice.IsOff = true; // the game tells it itself then
        Frames(1);
        bridge.RegisterAlarm(1, 0, """{"content":"Missed"}""");
        Frames(2);
        Assert.Null(Node.FindAny<AlertUI>());
        Loop.Tell(Hook.Focused, false);
        bridge.RegisterAlarm(2, 0, """{"content":"Come back"}""");
        // The delay is in milliseconds, so this one is a minute away: it isn't shown yet, and
        // CancelAllAlarm has to remove it from the stored list.
        bridge.RegisterAlarm(3, 60_000, """{"content":"Later"}""");
        Frames(2);
        Assert.Equal("Come back", Node.FindAny<AlertUI>()!.vInlineNoticeMsg.Value);
        bridge.CancelAllAlarm();
        Assert.Empty(PlatformState.Read().This.Alarms);
    }

    [Fact]
    public void WhatFellDueDuringASleepIsToldOnceAndBriefly()
    {
        const int cAnHour = 3_600_000;
        var bridge = QJPlugController.Instance;
        DesktopNotice.IsOff = true;
        Loop.Tell(Hook.Focused, false);
        // Negative delays are times already past: three, two and one hours ago. The notices come
        // in the order they fell due, and the third is left out because its text repeats the
        // first.
        bridge.RegisterAlarm(1, -3 * cAnHour, """{"content":"A free drive"}""");
        bridge.RegisterAlarm(2, -2 * cAnHour, """{"content":"A bag"}""");
        bridge.RegisterAlarm(3, -1 * cAnHour, """{"content":"A free drive"}""");
        List<string> told = [];
        for (var i = 0; i < 30; i++)
        {
            Frames(1, 0.5f);
            // A notice seen over several frames is noted once, while a return of the first text
            // after A bag would give a third entry and fail the test.
            if (Node.FindAny<AlertUI>() is { } line && line.vInlineNoticeMsg.Value != told.LastOrDefault()) told.Add(line.vInlineNoticeMsg.Value);
        }
        Assert.Equal(["A free drive", "A bag"], told);
        Assert.False(AlertUI.aIsShown);
    }
}
