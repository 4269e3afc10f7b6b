/*
 * Checks what a button shows while it is held and which taps it refuses. Button makes one from a
 * layout and notes its presses and clicks in mEvents, and PressOn holds a finger on it until the
 * test calls Release. The later tests are about time: something that has just come under the
 * finger must not take a tap meant for what was there before. They tap shortly after the change
 * and again after a longer pause, and compare the notes.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class PressedButtonTests : UiFixture
{
    readonly List<string> mEvents = [];

    NewUIButton Button(string layout)
    {
        var button = Make<NewUIButton>(layout);
        button.onPressEvent.Add(() => mEvents.Add("press"));
        button.onClickEvent.Add(() => mEvents.Add("click"));
        Frames(2);
        return button;
    }

    /// <summary>
    /// Presses the middle of the node and stays down for 0.2 seconds, so that the pressed look can
    /// set in. The caller has to release.
    /// </summary>
    void PressOn(Node node)
    {
        var at = Canvas.ToScreen(node, node.Rect!.Local.Center);
        Press(at.X, at.Y);
        Seconds(0.2f);
    }

    [Fact]
    public void AFaceSinksUnderTheFingerAndAGreyOneStaysGrey()
    {
        var button = Button("button/sun");
        var down = button.Node.Child("Down")!;
        // The grey round stands between two coloured ones, so the third shows that the button
        // finds its own pressed face again. A grey button sinks too, but reports neither press nor
        // click.
        foreach (var (enabled, face, events) in ((bool, string, string[])[])[(true, "button_sun_down", ["press", "click"]), (false, "button_stone_down", []), (true, "button_sun_down", ["press", "click"])])
        {
            button.SetButtonActive(enabled, true);
            mEvents.Clear();
            PressOn(button.Node);
            Assert.Equal((true, face), (down.Active, down.Get<Image>()!.Sprite!.Name));
            Release();
            Seconds(0.2f);
            Assert.False(down.Active);
            Assert.Equal(events, mEvents);
        }
    }

    /// <summary>A row on a tab that wasn't opened yet.</summary>
    [Fact]
    public void AButtonThatWasGreyBeforeItWasSeenFindsItsColourAgain()
    {
        // The layer is off while the button is made and turned grey. It must not take the grey
        // pictures for its own when it is first shown.
        PopupLayer.Active = false;
        var button = Make<NewUIButton>("button/leaf");
        button.SetButtonActive(false, true);
        PopupLayer.Active = true;
        Frames(2);
        button.SetButtonActive(true, true);
        Assert.Equal(("button_leaf", "button_leaf_down"), (button.vButtonImg!.Sprite!.Name, button.vPressedFace!.Sprite!.Name));
    }

    /// <summary>Rows, tabs and arrows have no pressed picture.</summary>
    [Fact]
    public void WithoutASunkenFaceAButtonDarkensAsLongAsItIsHeld()
    {
        var button = Button("button/sun");
        // Without its animator the button has no sunken face left and has to darken instead.
        EngineObject.DestroyNow(button.Node.Get<Animator>()!);
        button.buttonAnim = null;
        // A button without a PanelGroup counts as fully lit, so the test needn't care when the
        // group is added.
        float Light() => button.Node.Get<PanelGroup>() is { } group ? group.Light : 1;
        // Three ways for a press to end: on the button, away from it, and with the button switched
        // off under the finger. Light must return at once in each case, but only the first makes a
        // click.
        foreach (var end in (Action[])[Release, () => { MoveTo(5, 5); Release(); }, () => { button.Node.Active = false; Release(); button.Node.Active = true; }])
        {
            PressOn(button.Node);
            Assert.InRange(Light(), 0.5f, 0.9f);
            end();
            Assert.Equal(1, Light());
        }
        Assert.Equal(["press", "click", "press", "press"], mEvents);
        // While the lock is held a press is refused, so the button must not darken either.
        using var hold = GameLock.Hold("Test", button);
        PressOn(button.Node);
        Assert.Equal(1, Light());
        Release();
    }

    /// <summary>It may be the price of what the first tap has opened.</summary>
    [Fact]
    public void TheSecondOfTwoTapsIsNotForWhatHasComeUnderTheFinger()
    {
        var (first, second) = (Button("button/sun"), Button("button/violet"));
        second.Node.Active = false;
        first.onClickEvent.Add(() => (first.Node.Active, second.Node.Active) = (false, true));
        second.onClickEvent.Add(() => mEvents.Add("bought"));
        Tap(first.Node);
        // One long frame must not use up the time in which taps are refused.
        Frames(1, 0.5f); // what opens may take a while to be built
        // The taps after 0.05 and again 0.05 seconds are refused, as the check at the start of the
        // next round shows. The one after another 0.3 seconds counts.
        foreach (var pause in (float[])[0.05f, 0.05f, 0.3f])
        {
            Assert.DoesNotContain("bought", mEvents);
            Seconds(pause);
            Tap(second.Node);
        }
        Tap(second.Node);
        // One from the last round and one from the tap right after it: once the wait is over,
        // quick taps all count.
        Assert.Equal(2, mEvents.Count(e => e == "bought"));
    }

    /// <summary>The golfer's face comes where the arrow back was.</summary>
    [Fact]
    public void TheSecondOfTwoTapsOpensNoProfile()
    {
        TestTables.Load();
        var face = Make<CommonUserSlot>("slot/face");
        face.InitExclusiveChampsHistory(new() { aUserInfo = new() { aGSN = 2 } }, () => mEvents.Add("profile"));
        var back = Button("button/sun");
        // The button vanishes with its own click, which leaves the face to be hit by a second tap.
        back.onClickEvent.Add(() => back.Node.Active = false);
        Tap(back.Node);
        Seconds(0.05f);
        Tap(face.vHit!);
        Assert.DoesNotContain("profile", mEvents);
        // The refusal is only for a moment. After this pause the same tap opens the profile.
        Seconds(0.3f);
        Tap(face.vHit!);
        Assert.Contains("profile", mEvents);
    }

    /// <summary>Who taps just then meant what lay there before. What he has opened himself answers at once.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void APopupThatComesByItselfIsFirstSeen(bool byItself)
    {
        var popup = Make<FreeGoldPopup>("popup/FreeGoldPopup");
        var opener = Button("button/sun");
        opener.onClickEvent.Add(popup.ActivePopup);
        var button = popup.vBackButtonManager!.Node.Get<NewUIButton>()!;
        button.onClickEvent.Add(() => mEvents.Add("answered"));
        // The same method opens the popup both ways. The only difference is whether a tap of the
        // player led to it.
        if (byItself) popup.ActivePopup();
        else Tap(opener.Node);
        opener.Node.Active = false;
        // Only 0.1 seconds, too short for a popup that came by itself to answer, while one that
        // was asked for must do so already.
        Frames(2, 0.05f);
        Tap(button.Node);
        Assert.Equal(!byItself, mEvents.Contains("answered"));
        if (!byItself) return;
        Seconds(0.3f);
        Tap(button.Node);
        Assert.Contains("answered", mEvents);
    }
}
