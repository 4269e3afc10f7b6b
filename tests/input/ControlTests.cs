/*
 * Tests scroll views, sliders and text fields through a simulated device, as a finger or keyboard
 * would use them. The fixture supplies the canvas, the panels and the helpers that press, move,
 * strike keys and run frames. Input is put on mDevice first and takes effect only when frames run,
 * so the order of these calls is part of what is tested. Expected positions follow from the
 * panels' sizes, mostly a view of 600 by 600 around (540, 960).
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class ControlTests : InputFixture
{
    /// <summary>
    /// Pins the content's upper left corner to that of the view, so position (0, 0) is the
    /// beginning. Scrolling down raises Y, scrolling right lowers X, and the range is the content's
    /// size less 600. The frame at the end lets the view take in its content before a test touches
    /// it.
    /// </summary>
    T MakeScroll<T>(float contentWidth, float contentHeight) where T : ScrollView, new()
    {
        var view = Panel("View", mCanvas, 540, 960, 600, 600);
        var scroll = view.Add<T>();
        var content = Panel("Content", view, 540, 960, contentWidth, contentHeight, false).Rect!;
        content.AnchorMin = content.AnchorMax = content.Pivot = new(0, 1);
        content.Position = Vector2.Zero;
        (scroll.Content, scroll.Viewport) = (content, view.Rect);
        Frames();
        return scroll;
    }

    [Fact]
    public void MomentumCarriesAsFarAtAnyFrameRate()
    {
        List<float> ends = [], passed = [];
        foreach (var rate in (int[])[20, 60, 144])
        {
            var scroll = MakeScroll<ScrollView>(600, 6000);
            scroll.Velocity = new(0, 2000);
            // Half a second at each rate, then four more, compares the way in motion as well as
            // the resting place. A step that slowed the content by a fixed share per frame would
            // stop sooner at 144 frames than at 20. The content is long enough that its end isn't
            // reached.
            Frames(rate / 2, 1f / rate);
            passed.Add(scroll.Content!.Position.Y);
            Frames(rate * 4, 1f / rate);
            ends.Add(scroll.Content!.Position.Y);
            EngineObject.DestroyNow(scroll.Node);
        }
        Assert.All(passed, y => Assert.Equal(passed[0], y, 0.5));
        Assert.All(ends, y => Assert.Equal(ends[0], y, 3.0));
        Assert.InRange(ends[0], 900, 1000);
    }

    [Fact]
    public void AListFollowsTheFingerAndSwingsBackFromItsEnds()
    {
        var scroll = MakeScroll<ScrollView>(600, 1600);
        List<float> seen = [];
        scroll.Changed.Add(at => seen.Add(at.Y));
        Assert.Equal(1, scroll.Normalized.Y);

        Press(540, 900);
        MoveTo(540, 920);
        MoveTo(700, 1120);
        // The first 20 units only start the drag, so the content moves by 1120 - 920 = 200. The
        // sideways part is ignored, as the width just fits. Of a range of 1000 this leaves 1 - 0.2
        // = 0.8.
        Assert.Equal(200, scroll.Content!.Position.Y, 0.01);
        Assert.Equal(0, scroll.Content.Position.X);
        Assert.Equal(0.8f, scroll.Normalized.Y, 0.001);
        MoveTo(700, 500);
        // The finger is 420 beyond the start, but the content gives way by less and less, and
        // swings back to 0 once released.
        Assert.InRange(scroll.Content.Position.Y, -350, -100);
        Release();
        Frames(120);
        Assert.Equal(0, scroll.Content.Position.Y, 0.01);
        Assert.Equal([0.8f, 1], [MathF.Round(seen[0], 3), seen[^1]]);

        seen.Clear();
        scroll.Normalized = new(0, 0);
        Frames(3);
        // Setting the position from code is told once, not again in the frames that follow.
        Assert.Equal([0f], seen);
        Assert.Equal(1000, scroll.Content.Position.Y, 0.01);

        scroll.Velocity = new(0, -800);
        // Switching inertia off drops the speed. If it survived, the content would move away from
        // 1000 when inertia comes back.
        scroll.Inertia = false;
        scroll.Inertia = true;
        Frames(3);
        Assert.Equal(1000, scroll.Content.Position.Y, 0.01);

        MoveTo(540, 960);
        // The notch is there for a single frame, or it would be counted again in the next. It
        // moves the content by 180 in total, spread over some frames, which is why 60 are run
        // before reading 820.
        mDevice.Notches = 1;
        Frames();
        mDevice.Notches = 0;
        Frames(60);
        Assert.Equal(820, scroll.Content.Position.Y, 0.5);
    }

    [Fact]
    public void AContentThatFitsStaysInPlace()
    {
        var scroll = MakeScroll<ScrollView>(600, 300);
        // Without elasticity, content shorter than its view has no way to go at all, not even
        // while dragged.
        scroll.Elastic = false;
        Press(540, 900);
        MoveTo(540, 700);
        Release();
        Frames(10);
        Assert.Equal(Vector2.Zero, scroll.Content!.Position);
    }

    [Fact]
    public void PagesStopWhole()
    {
        var scroll = MakeScroll<PagedScroll>(1800, 600);
        List<int> pages = [];
        scroll.PageChanged.Add(pages.Add);
        scroll.Next = Panel("Next", mCanvas, 900, 200, 100, 100).Add<Button>();
        for (var i = 0; i < 3; i++) Panel($"Page{i}", scroll.Content!.Node, 540 + i * 600, 960, 600, 600);
        Frames(2);
        Assert.True(scroll.Next.Interactable);

        Press(700, 960); // a short swipe
        // Only 100 of 600 units, less than half a page, but fast: the speed at release turns the
        // page.
        for (var x = 680; x >= 600; x -= 20) MoveTo(x, 960);
        Release();
        Frames(90);
        Assert.Equal((1, -600), (scroll.Page, MathF.Round(scroll.Content!.Position.X, 2)));

        Press(700, 960); // a slow drag back
        for (var x = 700; x <= 850; x += 1) MoveTo(x, 960);
        // The finger rests until its speed is forgotten. What counts then is the distance, and 150
        // is too little to leave page 1.
        Frames(30);
        Release();
        Frames(90);
        Assert.Equal((1, -600), (scroll.Page, MathF.Round(scroll.Content!.Position.X, 2)));

        // Pages outside 0 to 2 are ignored and not reported, so the list holds only 1 from the
        // swipe and 2 from here. ResetPosition goes to the page at once, without the glide.
        scroll.Page = 3;
        scroll.Page = -1;
        scroll.Page = 2;
        scroll.ResetPosition();
        Assert.Equal(-1200, scroll.Content!.Position.X, 0.01);
        Assert.False(scroll.Next.Interactable);
        Assert.Equal([1, 2], pages);
    }

    [Fact]
    public void ASliderFollowsTheFinger()
    {
        var node = Panel("Slider", mCanvas, 540, 960, 400, 50);
        var slider = node.Add<Slider>();
        slider.Fill = Panel("Fill", node, 540, 960, 0, 0);
        (slider.Min, slider.Max) = (10, 20);
        List<float> seen = [];
        slider.Changed.Add(v => seen.Add(MathF.Round(v, 2)));
        Press(540, 960);
        MoveTo(640, 960);
        MoveTo(2000, 960);
        Release();
        // The slider reaches from 340 to 740. A press at 540 is half, 15; 640 is three quarters,
        // 17.5; and 2000 is held at the maximum of 20.
        Assert.Equal([15, 17.5f, 20], seen);
        // Counted from the right, 440 is again three quarters and gives 17.5. The fill then covers
        // the anchors from 0.25 to 1.
        slider.From = Side.Right;
        Tap(440, 960);
        Assert.Equal(17.5f, slider.Value);
        Assert.Equal((0.25f, 1), (slider.Fill.Rect!.AnchorMin.X, slider.Fill.Rect.AnchorMax.X));
        mCanvas.Add<PanelGroup>().Interactable = false;
        Tap(540, 960);
        Assert.Equal(17.5f, slider.Value);
    }

    [Fact]
    public void AFieldTakesWhatIsTyped()
    {
        var node = Panel("Field", mCanvas, 540, 960, 400, 80);
        Panel("Text", node, 540, 960, 380, 60, false).Add<Text>();
        var field = node.Add<InputField>();
        field.Limit = 8;
        List<string> ended = [];
        field.Ended.Add(ended.Add);

        // Typed before the field has the focus, so it must not turn up later.
        mDevice.Type("lost");
        Frames();
        Tap(540, 960);
        mDevice.Type("Annab⛳😀");
        Frames();
        // The limit counts UTF-16 units: five letters, one for the flag and two for the face make
        // 8, so nothing more fits.
        Assert.Equal("Annab⛳😀", field.Value);
        mDevice.Type("more");
        Frames();
        Assert.Equal("Annab⛳😀", field.Value);
        // The two strokes remove the face and the flag, each as a whole. Left then steps before
        // the b, which Delete takes away.
        Strike(Key.Backspace);
        Strike(Key.Backspace);
        Strike(Key.Left);
        Strike(Key.Delete);
        Assert.Equal("Anna", field.Value);
        Strike(Key.A, Key.LeftControl);
        Strike(Key.C, Key.LeftControl);
        // End gives up the selection, so the paste is added to the text and doesn't replace it.
        // The result fills the limit of 8 exactly.
        Strike(Key.End);
        Strike(Key.V, Key.LeftControl);
        Assert.Equal("AnnaAnna", field.Value);

        mDevice.Keys.Add(Key.Backspace);
        // A key held down repeats, and a second is enough to clear eight letters.
        Frames(60);
        mDevice.Keys.Clear();
        Assert.Equal("", field.Value);
        mDevice.Type("Bo\tb");
        Frames();
        Strike(Key.Enter);
        Frames();
        Assert.True(field.Submitted);
        field.Focus();
        Tap(540, 300);
        Assert.False(field.Submitted);
        // Leaving the field by Enter or by a tap elsewhere reports its text in both cases; only
        // Submitted tells them apart.
        Assert.Equal(["Bob", "Bob"], ended);
    }

    /// <summary>
    /// Line breaks and tabs become spaces, those at the end are dropped, and invisible characters
    /// vanish. If nothing is left, the selected text stays instead of being replaced by nothing.
    /// </summary>
    [Theory]
    [InlineData("", "Anna"), InlineData("\r\n\u0001", "Anna")] // a picture or a file is no text
    [InlineData("one\ntwo\tthree\r\n", "one two three")]
    [InlineData("\uFEFFGOLF\u200B-2\u00AD4\u202E", "GOLF-24")]
    [InlineData("⛳ 골프 é", "⛳ 골프 é")]
    public void WhatIsPastedIsOneLineAndOnlyWhatIsSeen(string copied, string value)
    {
        var node = Panel("Field", mCanvas, 540, 960, 400, 80);
        Panel("Text", node, 540, 960, 380, 60, false).Add<Text>();
        var field = node.Add<InputField>();
        field.Value = "Anna";
        field.Focus();
        Strike(Key.A, Key.LeftControl);
        mDevice.Clipboard = copied;
        // Both keys within a frame, of which the first was seen before.
        mDevice.Keys.Add(Key.LeftControl);
        Frames();
        mDevice.Keys.Remove(Key.LeftControl);
        Strike(Key.V);
        Assert.Equal(value, field.Value);
    }

    /// <summary>The last one is written only when something else is pressed.</summary>
    [Fact]
    public void ASyllableInTheMakingIsNotLost()
    {
        var node = Panel("Field", mCanvas, 540, 960, 400, 80);
        Panel("Text", node, 540, 960, 380, 60, false).Add<Text>();
        var field = node.Add<InputField>();
        List<string> ended = [];
        field.Ended.Add(ended.Add);

        field.Focus();
        mDevice.Type("김");
        Frames();
        // Enter ends the typing, but characters still arrive in the next frames. The field has to
        // wait for them and then report the whole name once; reporting at the key press would give
        // only the first syllable.
        mDevice.Keys.Add(Key.Enter);
        Frames();
        mDevice.Type("민");
        Frames();
        mDevice.Keys.Clear();
        Frames();
        mDevice.Type("수");
        Frames(2);
        Assert.Equal(["김민수"], ended);

        field.Value = "이";
        field.Focus();
        Press(540, 300);
        // Arrives between the press outside the field and its release, and still belongs to the
        // text.
        mDevice.Type("름");
        Release();
        Frames();
        Assert.Equal(["김민수", "이름"], ended);

        field.Focus();
        // A syllable still being composed is taken over when the focus goes, though the device
        // never types it.
        mDevice.Making = "표";
        Tap(540, 300);
        Frames();
        Assert.Equal("이름표", ended[^1]);
    }

    /// <summary>A Mac's file names come so, and some keyboards write the accent after its letter.</summary>
    [Fact]
    public void LettersInPiecesBecomeWhole()
    {
        var node = Panel("Field", mCanvas, 540, 960, 400, 80);
        Panel("Text", node, 540, 960, 380, 60, false).Add<Text>();
        var field = node.Add<InputField>();
        field.Limit = 6;
        field.Focus();
        mDevice.Clipboard = "Jo\u0308rg\u1100\u1175\u11b7";
        Strike(Key.V, Key.LeftControl);
        // The eight units pasted join into five, and only these count against the limit of 6. The
        // e fills it, and its accent still gets in because it joins the letter before it.
        Assert.Equal("Jörg김", field.Value);
        mDevice.Type("e");
        Frames();
        mDevice.Type("\u0301");
        Frames();
        Assert.Equal("Jörg김é", field.Value);

        field.Limit = 0;
        field.Value = "a👨\u200d👩\u200d👧g\u0303\u0303";
        Strike(Key.End);
        // One stroke takes the g with both tildes, for which no single character exists; the next
        // takes the whole joined family.
        Strike(Key.Backspace);
        Strike(Key.Backspace);
        Assert.Equal("a", field.Value);
    }

    /// <summary>Where the top row begins with A and Z.</summary>
    [Fact]
    public void ShortcutsGoByTheLetterThatAKeyWrites()
    {
        const string french = "AZERTYUIOP", second = "QSDFGHJKLM", third = "WXCVBN,;:!";
        char Writes(int place) => place switch { < 0x1A => french[place - 0x10], < 0x28 => second[place - 0x1E], > 0x2B => third[place - 0x2C], _ => ' ' };
        // Find returns the key at the place that writes the wanted letter. A is first in the top
        // row, where Key.Q sits; M is tenth in the second row, at 0x1E + 9 = 0x27, the place of
        // Key.Semicolon.
        Assert.Equal([Key.Q, Key.C, Key.V, Key.X, Key.Semicolon], ((Key[])[Key.A, Key.C, Key.V, Key.X, Key.M]).Select(letter => Engine.Backend.KeyLetters.Find(letter, Writes)));
        // If no place writes the letter, as on a Cyrillic layout, the key itself is kept.
        Assert.Equal(Key.A, Engine.Backend.KeyLetters.Find(Key.A, _ => 'ф'));
    }

    sealed class BackKey : Component
    {
        public int Count;
        /// <summary>
        /// Counts on release, so a key that is held adds nothing until it is let go.
        /// </summary>
        protected override void EachFrame() => Count += Input.Up(Key.Escape) ? 1 : 0;
    }

    [Fact]
    public void TheBackKeyFirstEndsTheTyping()
    {
        var node = Panel("Field", mCanvas, 540, 960, 400, 80);
        Panel("Text", node, 540, 960, 380, 60, false).Add<Text>();
        var back = mCanvas.Add<BackKey>();
        var field = node.Add<InputField>();
        field.Focus();
        // The first Escape is used up by the field, including its release. Only the next one,
        // pressed without focus, reaches the counter.
        Strike(Key.Escape);
        Assert.Equal(0, back.Count);
        mDevice.Keys.Add(Key.Escape);
        Frames(5);
        Assert.Equal(0, back.Count);
        mDevice.Keys.Clear();
        Frames(2);
        Assert.Equal(1, back.Count);
    }

    sealed class Counter : Component, IPointerUp
    {
        public int Frames, Taps;
        protected override void EachFrame() => Frames++;
        public void PointerUp(PointerEvent e) => Taps++;
    }

    [Fact]
    public void WhatAFieldOrTheWheelThrowsEndsNeitherTheGameNorTheFrame()
    {
        // Lets errors go to Loop.Uncaught, where Note collects them, and not out of the frame into
        // the test.
        Loop.ThrowErrors = false;
        List<string> thrown = [];
        void Note(Exception e) => thrown.Add(e.Message);
        Loop.Uncaught += Note;
        try
        {
            var node = Panel("Field", mCanvas, 540, 960, 400, 80);
            Panel("Text", node, 540, 960, 380, 60, false).Add<Text>();
            var field = node.Add<InputField>();
            var button = Panel("Button", mCanvas, 540, 200, 300, 300).Add<Counter>();
            var scroll = MakeScroll<ScrollView>(600, 1600);
            scroll.Rolled = _ => throw new FormatException("wheel");
            field.Focus();
            Frames();
            var before = button.Frames;
            mDevice.Broken = new FormatException("clipboard");
            mDevice.Keys.UnionWith([Key.V, Key.LeftControl]);
            Press(540, 200);
            mDevice.Keys.Clear();
            Release();
            Assert.Equal(["clipboard"], thrown);
            // Press and release take a frame each. Both were counted and the tap arrived, so the
            // clipboard's error cost the other components nothing.
            Assert.Equal((2, 1), (button.Frames - before, button.Taps));

            mDevice.Notches = 1;
            MoveTo(540, 960);
            mDevice.Notches = 0;
            Assert.Equal(["clipboard", "wheel"], thrown);
            Frames();
            // The move with the wheel's error and the frame after it bring the count from 2 to 4.
            Assert.Equal(4, button.Frames - before);
        }
        finally
        {
            // The event is static and would go on calling Note in later tests.
            Loop.Uncaught -= Note;
        }
    }
}
