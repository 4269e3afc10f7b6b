/*
 * Checks how message boxes, popups and buttons open, close and share the back key. Tests about the
 * back key call BackButtonStackManager.Init before they make their popups, so that they start with
 * a fresh stack. They then tap, strike keys and let time pass, because opening and closing are
 * animated and input in between is just what is being tried. Results are read from the popups'
 * status, from click counters, and from the answers that Box collects.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class PopupTests : UiFixture
{
    readonly List<string> mAnswers = [];

    /// <summary>
    /// Each answer is noted as title and word, such as "first OK", so the list shows which box
    /// answered, how, and in what order. The extra action runs only after OK and after the note, so
    /// a box opened there answers later in the list.
    /// </summary>
    UIPopupComm Box(string name, Action? then = null) => UIPopupComm.MessageBox("Really?", pTitle: name,
        pOKCallback: s => { mAnswers.Add($"{name} {s}"); then?.Invoke(); }, pCancelCallback: s => mAnswers.Add($"{name} {s}"), pThirdCallback: s => mAnswers.Add($"{name} {s}"))!;

    static Node Button(UIPopupComm box, string name) => box.Node.Child($"AnimRoot/BG/{name}")!;

    [Fact]
    public void NothingHopsBeforeABox()
    {
        // The ball is there before the box. It has to vanish while the box is open and come back
        // by itself, with two frames given to it each time.
        var busy = Make<BusyBall>("list/network_load");
        var box = Box("first");
        Frames(2);
        Assert.Equal((false, false), (busy.vBall.Active, busy.vWord!.Active));
        box.ClosePopupWithoutCallback();
        Frames(2);
        Assert.Equal((true, true), (busy.vBall.Active, busy.vWord.Active));
    }

    [Fact]
    public void EachBoxGivesOneAnswer()
    {
        BackButtonStackManager.Init();
        // The second box is opened from within the first one's answer, while the first is still
        // about to close.
        var first = Box("first", () => Box("second"));
        Seconds(0.3f);
        var button = Button(first, "N_Popup_Btn_Blue");
        Tap(button);
        Tap(button); // meets the second box, which doesn't stand yet
        // The first box has given its answer, so closing it now must not add a CANCEL.
        first.OnClickClose();
        Assert.Equal(["first OK"], mAnswers);
        var second = UIPopupComm.aOpenBox!;
        Seconds(0.4f);
        // The box itself is tested as a bool and is false once it is gone.
        Assert.False(first);

        // A new box takes the place of an open one, which counts as closed; the back key answers once, however often it comes.
        var third = Box("third");
        Seconds(0.3f);
        Strike(Key.Escape);
        Strike(Key.Escape);
        Seconds(0.4f);
        // Opening the third box answers for the second with CANCEL, though nobody touched it. Of
        // the two Escapes only one reaches the third.
        Assert.Equal(["first OK", "second CANCEL", "third CANCEL"], mAnswers);
        Assert.False(second);
        Assert.Null(UIPopupComm.aOpenBox);
        // Messages about localizing text keys are let through; any other logged line fails the
        // test.
        Assert.DoesNotContain(Logged, l => !l.Contains("localizing text key"));
    }

    [Fact]
    public void TheKeyThatRefusesTheDeletionOfAnAccountClosesOnlyItsQuestion()
    {
        LoadTables();
        Samples.Player();
        BackButtonStackManager.Init();
        var popup = Make<UIPopupAccountDelete>("Prefab/NewPopup/N_Popup_Option_Account");
        popup.Init();
        Seconds(1);
        // The field must hold the popup's own word, or OK wouldn't lead to the question.
        popup.checkInputField.Value = popup.TeeSurge;
        popup.checkInputField.End();
        popup.OnClickOK();
        Seconds(1);
        Assert.True(UIPopupComm.aOpenBox);
        Strike(Key.Escape);
        Seconds(1);
        // Escape has refused the question only. The popup stays open, its field is emptied and has
        // the focus again, so the word can be typed anew.
        Assert.Equal((false, true, ""), ((bool)UIPopupComm.aOpenBox, popup.aActiveStatus, popup.checkInputField.Value));
        Assert.Same(popup.checkInputField, InputField.Focused);
    }

    [Fact]
    public void PopupsOpenAndCloseInAnyOrder()
    {
        BackButtonStackManager.Init();
        FreeGoldPopup first = Make<FreeGoldPopup>("popup/FreeGoldPopup"), second = Make<FreeGoldPopup>("popup/FreeGoldPopup");
        var done = 0;
        Frames(2);
        Strike(Key.Escape); // nothing is open yet
        first.Init(() => done++);
        // Far shorter than the opening, so the close comes in the middle of it. The callback must
        // still run, and only once.
        Seconds(0.05f);
        first.OnClickClose();
        second.Init(null); // while the first one closes
        Seconds(0.9f);
        Assert.Equal((false, true, 1), (first.aActiveStatus, second.aActiveStatus, done));
        // A scale of zero shows that the closing ran to its end and wasn't stopped halfway.
        Assert.Equal(Vector3.Zero, first.Node.Child("AnimRoot")!.LocalScale);

        first.Init(null);
        first.OnClickClose();
        first.Init(null); // opened again before it was gone
        // Long enough for the broken-off closing to have ended. It must not switch off the popup
        // that was opened again meanwhile.
        Seconds(0.6f);
        Assert.True(first.aActiveStatus);
        Assert.Equal(Vector3.One, first.Node.Child("AnimRoot")!.LocalScale);
        Strike(Key.Escape);
        Seconds(0.4f);
        // Opening it again put the first popup above the second, so the back key takes the first
        // and then the second. The order of opening counts, not that of making.
        Assert.Equal((false, true), (first.aActiveStatus, second.aActiveStatus));
        Strike(Key.Escape);
        Seconds(0.4f);
        Assert.False(second.aActiveStatus);
    }

    /// <summary>A popup comes up by itself just as somebody closes the one below. The frame in which it is made may last long.</summary>
    [Theory]
    [InlineData(0, true), InlineData(0.5f, true), InlineData(0, false), InlineData(0.5f, false)]
    public void WhoeverDoesNotSeeAPopupYetClosesNothing(float frame, bool hasKey)
    {
        BackButtonStackManager.Init();
        FreeGoldPopup below = Make<FreeGoldPopup>("popup/FreeGoldPopup"), above = Make<FreeGoldPopup>("popup/FreeGoldPopup");
        below.Init(null);
        Seconds(1);
        // The key goes down before the upper popup exists and is let go after it has come. Neither
        // popup may take that release as meant for it.
        if (hasKey) mDevice.Keys.Add(Key.Escape);
        Frames();
        above.Init(null);
        // A single frame of half a second must not count as time in which the popup could be seen.
        if (frame > 0) Frames(1, frame);
        if (hasKey) mDevice.Keys.Clear();
        else Tap(below.Node.Child("AnimRoot/BG/Close")!);
        // Only a few short frames have passed since the popup came, so the key or the tap must
        // have closed neither of them.
        Frames(4);
        Assert.Equal((true, true), (below.aActiveStatus, above.aActiveStatus));
        Seconds(0.3f);
        // The popup has now been visible for a while, so the same key closes it, and only it.
        Strike(Key.Escape);
        Seconds(0.3f);
        Assert.Equal((true, false), (below.aActiveStatus, above.aActiveStatus));
    }

    /// <summary>An event's page tells of its clubs as soon as it opens.</summary>
    [Fact]
    public void APopupThatOpensWithItsPageComesBeforeIt()
    {
        BackButtonStackManager.Init();
        var popup = Make<FreeGoldPopup>("popup/FreeGoldPopup");
        Frames(2);
        // The page is switched on just before the popup opens, with no frame between them. The
        // popup must still end up above the page and get the key first.
        Make<UIPuttChallengeStart>("stage/events/putt_start").Node.Active = true;
        popup.Init(null);
        Seconds(0.4f);
        Strike(Key.Escape);
        Assert.False(popup.aActiveStatus);
    }

    [Fact]
    public void OnThePlayPageTheBackKeyAsksWhetherToQuit()
    {
        BackButtonStackManager.Init();
        var root = Panel("Root", PopupLayer, 100, 100, 80, 80);
        var clicks = 0;
        root.Add<BaseButton>().onClickEvent.Add(() => clicks++);
        // With this flag the back key asks whether to quit, but only in the lobby scene and on the
        // play page. Elsewhere it clicks the button as usual.
        root.Add<BackButtonManager>().vQuitCheck = true;
        var lobby = new Node("Lobby").Add<GolfFront>();
        Frames(2);
        Strike(Key.Escape); // another scene
        MemPlayerPrefs.instance.SetString(GameSceneManager.cCurrentScene, "Lobby");
        lobby.mNowMenu = EMainMenu.EShop;
        Strike(Key.Escape);
        // One click came in the other scene, one on the shop page.
        Assert.Equal(2, clicks);
        lobby.mNowMenu = EMainMenu.EPlay;
        // Under a lock the key does nothing at all: no question now, and no click in the count at
        // the end.
        GameLock.GetInstance().GetLock("test");
        Strike(Key.Escape);
        Assert.Null(UIPopupComm.aOpenBox);
        GameLock.GetInstance().ReleaseLock();
        Strike(Key.Escape);
        Assert.NotNull(UIPopupComm.aOpenBox);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void TheBackKeyAnswersOnceNobodyHoldsItAnyMore()
    {
        BackButtonStackManager.Init();
        var root = Panel("Root", PopupLayer, 100, 100, 80, 80);
        var clicks = 0;
        root.Add<BaseButton>().onClickEvent.Add(() => clicks++);
        root.Add<BackButtonManager>();
        Node store = new("Store"), show = new("Show");
        // Two hold the back key. One lets go by disposing its hold, the other by its node being
        // destroyed, and both ways have to work.
        var bought = BackButtonStackManager.instance.Hold(store.Add<BaseButton>());
        BackButtonStackManager.instance.Hold(show.Add<BaseButton>());
        Frames(2);
        bought.Dispose();
        Strike(Key.Escape);
        // The first hold is gone but the second remains, so the button below still gets nothing.
        Assert.Equal(0, clicks);
        EngineObject.DestroyNow(show);
        Strike(Key.Escape);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void ASpeechBubbleEndsWithWhatItSays()
    {
        var bubble = Make<UIEmoticon>("stage/hud/bubble");
        Frames(2);
        bubble.vUIAnimControl.ActivateAnim();
        Seconds(0.5f);
        // Near full size is enough while it is open, but after closing the scale must be exactly
        // 0.
        Assert.True(bubble.Node.Child("AnimRoot")!.LocalScale.X > 0.9f);
        bubble.EmoticonClose();
        Seconds(0.5f);
        Assert.Equal(0, bubble.Node.Child("AnimRoot")!.LocalScale.X);
    }

    [Theory]
    [InlineData(0), InlineData(1), InlineData(4000)]
    public void TextsStayInsideTheFrame(int length)
    {
        // A word and its space take 5 characters, so length / 5 + 1 words are never too few to cut
        // from: 4000 gives 801 words with 4004 characters. A length of 0 gives an empty text.
        var message = string.Join(' ', Enumerable.Repeat("word", length / 5 + 1))[..length];
        var box = UIPopupComm.MessageBox(message, pTitle: message, pButtonText: message)!;
        Seconds(0.4f);
        foreach (var text in box.Node.AllBelow<Text>())
        {
            // The value is dropped; it is read before the mesh is looked at.
            _ = text.UsedSize;
            var room = text.Node.Rect!.Local;
            // Each vertex may stand out by less than 40 units on any side, which leaves room for
            // glyph edges and effects.
            foreach (var v in Enumerable.Range(0, text.Mesh.Count).Select(i => text.Mesh[i].Position))
                Assert.True(v.Y > room.Y - 40 && v.Y < room.Top + 40 && v.X > room.X - 40 && v.X < room.Right + 40, $"{text} leaves its frame at {v}");
        }
    }

    [Fact]
    public void ALockThatComesBetweenPressAndReleaseLeavesNoButtonPressed()
    {
        var button = Make<NewUIButton>("button/sky");
        var clicks = 0;
        button.onClickEvent.Add(() => clicks++);
        Frames(2);
        Press(540, 960);
        Assert.True(button.buttonAnim!.GetBool("IsPress"));
        // The lock comes while the finger is down. The release must still lift the button, though
        // it may not click.
        GameLock.GetInstance().GetLock("test");
        Release();
        Assert.False(button.buttonAnim.GetBool("IsPress"));
        GameLock.GetInstance().ReleaseLock();
        Press(540, 960);
        // Let go away from the button, which is no click.
        MoveTo(100, 100);
        Release();
        GameLock.GetInstance().GetLock("test");
        // Refused at the press, so the release counts for nothing even though the lock is gone by
        // then.
        Press(540, 960); // refused
        GameLock.GetInstance().ReleaseLock();
        Release();
        Assert.Equal(0, clicks);
        Tap(540, 960);
        Assert.Equal(1, clicks);
        button.SetButtonActive(false, true);
        Tap(540, 960);
        // The tap on the grey button left the count at 1, and its picture has changed. Made active
        // again, it must find its own picture.
        Assert.Equal((1, "button_stone"), (clicks, button.vButtonImg!.Sprite!.Name));
        button.SetButtonActive(true, true);
        Assert.Equal("button_sky", button.vButtonImg.Sprite!.Name);
    }

    [Fact]
    public void APanelRaisesOnlyTheEventsOfTheLastDirection()
    {
        List<string> events = [];
        var panel = Make<UIAnimControl>("popup/FreeGoldPopup");
        panel.activateStartEvent.Add(() => events.Add("show"));
        panel.activateEndEvent.Add(() => events.Add("shown"));
        panel.deactivateStartEvent.Add(() => events.Add("hide"));
        panel.deactivateEndEvent.Add(() => events.Add("hidden"));
        Frames(2);
        panel.ActivateAnim();
        // Two frames are too few for the opening to end, so "shown" must not come later, after the
        // direction has changed.
        Frames(2);
        panel.DeactivateAnim();
        Seconds(1.3f);
        Assert.Equal(["show", "hide", "hidden"], events);
        Assert.False(panel.animRootCanvasGroup!.BlocksInput);
        events.Clear();
        // With isPassThru one call runs through showing and hiding by itself. "shown" is left out
        // here too, and the animator is off at the end.
        panel.isPassThru = true;
        panel.ActivateAnim();
        Seconds(2.5f);
        Assert.Equal(["show", "hide", "hidden"], events);
        Assert.False(panel.anim.Enabled);
    }
}
