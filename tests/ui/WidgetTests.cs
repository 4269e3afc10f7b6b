/*
 * Tests single widgets: balls, carousel, slots, tooltip, notice, check box and switch, plus two
 * calculations about machine and screen. Most tests clone a layout with Make, let a few frames
 * pass so it can settle, then act through its methods or through simulated touches and compare the
 * visible state. Time passes only through Frames and Seconds, so long waits cost little. Tests
 * that look things up in tables load them first, and expected errors are read from Logged.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class WidgetTests : UiFixture
{
    [Fact]
    public void OneBallHopsForAllThatIsOnItsWay()
    {
        BusyBall lobby = Make<BusyBall>("list/loading"), list = Make<BusyBall>("list/loading");
        // Only the ball marked this way hides while another one is showing, and it returns as soon
        // as the other goes.
        lobby.vGivesWay = true;
        Frames(2);
        Assert.Equal((false, true), (lobby.vBall.Active, list.vBall.Active));
        list.Node.Active = false;
        Frames(2);
        Assert.True(lobby.vBall.Active);
    }

    /// <summary>
    /// The last two rows have the most memory and cores, yet rate Low: a software or unknown
    /// graphics interface outweighs the rest of the machine.
    /// </summary>
    [Theory]
    [InlineData("OpenGL ES 3.2", 8, 5000, 3000, QualityLevel.Mid)]
    [InlineData("OpenGL ES 3.2", 6, 6000, 3000, QualityLevel.Mid)]
    [InlineData("OpenGL ES 3.2", 8, 3000, 1800, QualityLevel.Low)]
    [InlineData("OpenGL ES 3.2", 8, 16000, 3000, QualityLevel.High)]
    [InlineData("OpenGL ES 3.0 software", 16, 64000, 3000, QualityLevel.Low)]
    [InlineData("Something else entirely", 16, 64000, 3000, QualityLevel.Low)]
    public void MachinesAreRated(string api, int cores, int memory, int frequency, QualityLevel level) =>
        Assert.Equal(level, AutoQualityDetect.Rate(new(api, cores, memory, frequency)));

    /// <summary>
    /// The result isn't always the reduced fraction. 1080 by 2340 is exactly 6 to 13, but 1440 by
    /// 3200 is 0.45 while 4.5 to 9.5 is about 0.474.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 9, 16), InlineData(1080, 2340, 6, 13), InlineData(1536, 2048, 3, 4), InlineData(1440, 3200, 4.5, 9.5)]
    public void ScreensHaveAShape(float width, float height, float across, float upwards) =>
        Assert.Equal(new Vector2(across, upwards), SetCanvasMatchMod.GetAspectRatio(width, height));

    /// <summary>
    /// Each case starts at card 1 of 0 to 4, and a swipe to the left leads to higher cards. A swipe
    /// of 2 is too short to count and 3 is enough for one card; -130 gets from 1 to 4, and -900
    /// stops there too, at the last card.
    /// </summary>
    [Theory]
    [InlineData(-2, 1), InlineData(-3, 2), InlineData(3, 0), InlineData(-130, 4), InlineData(-900, 4), InlineData(900, 0)]
    public void ASwipeMovesAsManyCardsAsItIsLong(float swipe, int card)
    {
        var carousel = Make<HorizonSnapCustom>("widget/carousel");
        for (var i = 0; i < 5; i++) Panel($"Card{i}", carousel.panel.Node, 540, 960, 300, 300);
        Frames();
        carousel.Init(null, 1);
        Frames();
        // Cards lie 320 apart, so card n is in the middle when the panel stands at -320 * n. Here
        // that is card 1.
        Assert.Equal(-320, carousel.panel.Position.X);
        var drag = new PointerEvent { Delta = new(swipe, 0) };
        carousel.OnBeginDrag(drag);
        carousel.OnDrag(drag);
        carousel.OnEndDrag(drag);
        Seconds(3);
        Assert.Equal((card, -320f * card), (carousel.aSelectIdx, carousel.panel.Position.X));
        Assert.Equal(Vector3.One, carousel.panel.Node.Children[card].LocalScale);
        carousel.MoveAction(10);
        Seconds(0.25f);
        // Index 10 is beyond the five cards and ends at the last one, 4.
        Assert.Equal(-320 * 4, carousel.panel.Position.X);
    }

    [Fact]
    public void CardsThatWereLeftWhileTheyMovedCanBeDraggedAgain()
    {
        var carousel = Make<HorizonSnapCustom>("widget/carousel");
        for (var i = 0; i < 5; i++) Panel($"Card{i}", carousel.panel.Node, 540, 960, 300, 300);
        Frames();
        carousel.Init(null, 1);
        carousel.MoveAction(3);
        Frames(2);
        // Hidden two frames into the move, so the move can't finish by itself. Init has to bring
        // the carousel back to a state that takes drags, which the ScrollView check below
        // confirms.
        carousel.Node.Active = false;
        Frames();
        carousel.Node.Active = true;
        carousel.Init(null, 1);
        Assert.True(carousel.Node.Get<ScrollView>()!.Enabled);
        var drag = new PointerEvent { Delta = new(-50, 0) };
        carousel.OnBeginDrag(drag);
        carousel.OnDrag(drag);
        carousel.OnEndDrag(drag);
        Seconds(3);
        // One card on from the 1 given to Init, not from the 3 of the broken move.
        Assert.Equal(2, carousel.aSelectIdx);
    }

    /// <summary>Touchpads send parts of a notch.</summary>
    [Theory]
    [InlineData(new[] { -1f }, 2), InlineData(new[] { 1f }, 0), InlineData(new[] { -1f, -1f }, 3), InlineData(new[] { -0.4f, -0.4f, -0.4f }, 2), InlineData(new[] { 1f, 1f, 1f }, 0)]
    public void ANotchOfTheWheelIsACard(float[] notches, int card)
    {
        var carousel = Make<HorizonSnapCustom>("widget/carousel");
        for (var i = 0; i < 5; i++) Panel($"Card{i}", carousel.panel.Node, 540, 960, 300, 300);
        Frames();
        carousel.Init(null, 1);
        carousel.UpdateButtonIdx(1);
        Frames();
        foreach (var notch in notches)
        {
            // Parts add up until they make a whole notch: three times -0.4 is -1.2, which moves
            // one card and not three. Whole notches each move one, and rolling past card 0 stays
            // there.
            carousel.Node.Get<ScrollView>()!.Roll(notch);
            Frames(2);
        }
        Seconds(2);
        Assert.Equal((card, -320f * card), (carousel.aSelectIdx, carousel.panel.Position.X));
    }

    [Fact]
    public void SlotsWithoutARowOrAPictureKeepTheirOwn()
    {
        TestTables.Load();
        var reward = Make<CommonRewardSlot>("slot/reward");
        string Shown(GameNetworkProtocol.REWARD_TYPE type, int code, int count, int rating = 0)
        {
            reward.Init(new(type, code, count), rating);
            // One place each for icon, bag, club and count, hidden ones being empty. Coins
            // therefore give three spaces between picture and count, while Trim leaves a lone
            // picture bare.
            string[] parts = [Name(reward.vIcon), Name(reward.vBagIcon), Name(reward.vClubIcon!), reward.vText.Node.Active ? reward.vText.Value : ""];
            return string.Join(' ', parts).Trim();
            static string Name(Image image) => image.Node.ActiveInTree ? image.Sprite!.Name : "";
        }
        Assert.Equal("goodsicon_gold   500", Shown(GameNetworkProtocol.REWARD_TYPE.COIN, 0, 500));
        Assert.Equal("1101", Shown(GameNetworkProtocol.REWARD_TYPE.GOLFCLUB, 77, 1));
        Assert.Equal("golf_bag_01", Shown(GameNetworkProtocol.REWARD_TYPE.GOLFBOX, 5, 1));
        // The same bag code with a rating of 3 takes its picture from the rating instead.
        Assert.Equal("bag_3", Shown(GameNetworkProtocol.REWARD_TYPE.GOLFBOX, 5, 1, 3));
        Assert.Equal("", Shown(GameNetworkProtocol.REWARD_TYPE.EPIC_GUARANTEE, 5, 1));

        var ball = Make<CommonBallSlot>("slot/ball");
        ball.Init(2007, 3);
        var name = ball.vBallName.Value;
        Assert.True(ball.vBallBGLineLegendLight!.Node.Active);
        ball.Init(1, 9);
        // The count stays at X3 although 9 was passed: an unknown ball code logs an error and
        // leaves the slot as the last good Init filled it.
        Assert.Equal((name, "X3"), (ball.vBallName.Value, ball.vTotal.Value));
        Assert.Contains("CommonBallSlot, Cannot get ball spec : 1", Logged);
    }

    [Fact]
    public void OnePictureServesAllSlotsThatWaitForIt()
    {
        var slots = Enumerable.Range(0, 3).Select(_ => Make<CommonUserSlot>("slot/user")).ToArray();
        Frames();
        static string At(string portrait) => ImageDownloader.GetFullPath($"BotPicture/{portrait}.png");
        foreach (var slot in slots) slot.Init("golfer_1");
        // This slot now waits for another portrait, so the first picture must pass it by.
        slots[1].Init("golfer_2");
        var anna = new Texture(4, 4);
        CommonUserSlot.GetImageCallback(slots[0], anna, null, At("golfer_1"), 0);
        // The picture goes by its path and not only to the slot named in the call: the third slot
        // gets it too.
        Assert.Equal([anna, null, anna], slots.Select(s => s.vMyDefaultImg!.Texture));
        // A slot that is gone must not disturb the pictures that arrive later for the others.
        EngineObject.DestroyNow(slots[0].Node);
        CommonUserSlot.GetImageCallback(slots[1], anna, null, At("golfer_2"), 0);
        // A failed download brings no texture, and the slot keeps the one it has.
        CommonUserSlot.GetImageCallback(slots[1], null, null, "", 9);
        Assert.Equal(anna, slots[1].vMyDefaultImg!.Texture);
        // Only the middle number differs between the three texts, so it decides the grade; no text
        // at all gives the first.
        Assert.Equal(["user_slot_grade01", "user_slot_grade02", "user_slot_grade04", "user_slot_grade05"], ((string?[])[null, "3,1004,1", "3,1008,1", "3,1020,1"]).Select(CommonUserSlot.DivisionSprite));
    }

    [Fact]
    public void ATooltipClosesAtTheNextTouch()
    {
        var tip = Make<UITooltip>("widget/tooltip");
        var calls = 0;
        tip.SetAction(() => calls++);
        Frames(3);
        // Without a touch the tooltip stays open, so the closing below is due to the press.
        Assert.True(tip.Node.Active);
        Press(20, 20);
        Frames(10);
        Release();
        Seconds(0.3f);
        Assert.Equal((false, 1), (tip.Node.Active, calls));
    }

    [Fact]
    public void ANewNoticeTakesThePlaceOfTheLast()
    {
        AlertUI.ShowInlineNotice("one");
        Frames(30);
        var notice = AlertUI.sMain!;
        AlertUI.ShowInlineNotice("two");
        // Checked without a frame in between: the same notice object takes the new text within the
        // call.
        Assert.Equal("two", notice.vInlineNoticeMsg.Value);
        // Steps of half a second: the notice is still up 59.5 seconds after the second call and
        // down at 61.
        Frames(119, 0.5f);
        Assert.True(notice.vInlineNoticeAnim.GetBool("Notice"));
        Frames(3, 0.5f);
        Assert.False(notice.vInlineNoticeAnim.GetBool("Notice"));
    }

    [Fact]
    public void ACheckBoxTellsOfEachTap()
    {
        var box = Make<UICheckBox>("widget/checkbox");
        var calls = new List<int>();
        box.Init(calls.Add, 7);
        Frames();
        Tap(540, 960);
        Tap(540, 960);
        // The callback gets the number given to Init, not the new state, on both taps. The second
        // tap leaves the box unselected.
        Assert.Equal([7, 7], calls);
        Assert.False(box.aIsSelect);
    }

    /// <summary>Which switch sounds otherwise than the rest is told.</summary>
    [Theory]
    [InlineData("", new string[0]), InlineData("FE_click", new[] { "!!!!!!!!!!!!!!  : FE_click" })]
    public void ASwitchMayHaveASoundOfItsOwn(string sound, string[] warnings)
    {
        Layouts.Create("Prefab/Managers");
        List<string> all = [];
        void Note(LogLevel level, string text)
        {
            if (level == LogLevel.Warning) all.Add(text);
        }
        // Logged holds errors only, so warnings need a listener of their own. Log.Written is
        // static, hence the removal in the finally block.
        Log.Written += Note;
        try
        {
            var node = Panel("Switch", PopupLayer, 540, 960, 100, 60);
            node.Add<BaseToggle>().vSoundName = sound;
            Frames();
            Tap(540, 960);
            Assert.True(node.Get<BaseToggle>()!.vOn);
            Assert.Equal(warnings, all);
        }
        finally
        {
            Log.Written -= Note;
        }
    }

    /// <summary>The own face leads to the own profile. A tap on another one is for the row behind it, unless the slot was told what to do.</summary>
    [Theory]
    [InlineData(1, false, true), InlineData(2, false, false), InlineData(2, true, true), InlineData(-5, false, false)]
    public void AFaceTakesATapThatIsItsOwn(long golfer, bool hasAction, bool takes)
    {
        TestTables.Load();
        // The slot compares a golfer with this profile, so it must be set before the first Init.
        GameUserData.main.aProfile = new() { aUserInfo = new() { aGSN = 1 } };
        var slot = Make<CommonUserSlot>("slot/face");
        slot.Init(new GameNetworkProtocol.UserProfile { aUserInfo = new() { aGSN = 1 } }, false);
        // The tap area is switched on with the own face first, so the cases that expect it off
        // prove that a reused slot switches it off again.
        Assert.True(slot.Node.Child("Hit")!.Active);
        GameNetworkProtocol.UserProfile profile = new() { aUserInfo = new() { aGSN = golfer } };
        if (hasAction) slot.InitExclusiveChampsHistory(profile, () => { });
        else slot.Init(profile, false);
        Assert.Equal(takes, slot.Node.Child("Hit")!.Active);
    }
}
