/*
 * Drives a finger or mouse over small panels and compares which nodes hear of it, and in which
 * order. Presses and Drags hand their events to Say, which writes one line per event into the
 * shared sSeen; Expect compares that list as a whole and empties it. Other tests ask HitTest
 * directly, count clicks, or let Fingers measure the two touches made from the mouse.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class PointerTests : InputFixture
{
    static readonly List<string> sSeen = [];

    abstract class Teller : Component
    {
        /// <summary>
        /// The suffixes show the state of the event at the moment of the call: "up dragging" means
        /// that Dragging was already set but LastPressed not yet.
        /// </summary>
        protected void Say(string what, PointerEvent e) =>
            sSeen.Add($"{Node.Name} {what}{(e.Dragging ? " dragging" : "")}{(e.LastPressed is { } last ? $" after {last.Name}" : "")}");
    }

    sealed class Presses : Teller, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
    {
        public void PointerDown(PointerEvent e) => Say("down", e);
        public void PointerUp(PointerEvent e) => Say("up", e);
        public void PointerEnter(PointerEvent e) => Say("enter", e);
        public void PointerExit(PointerEvent e) => Say("exit", e);
    }

    sealed class Drags : Teller, IDragBegin, IDrag, IDragEnd
    {
        public void DragBegin(PointerEvent e) => Say("begin", e);
        public void Drag(PointerEvent e) => Say("drag", e);
        public void DragEnd(PointerEvent e) => Say("end", e);
    }

    /// <summary>
    /// sSeen is static and outlives the test, while xUnit makes a new instance for each test, so it
    /// is emptied here.
    /// </summary>
    public PointerTests() => sSeen.Clear();

    static void Expect(params string[] events)
    {
        Assert.Equal(events, sSeen);
        sSeen.Clear();
    }

    [Fact]
    public void AListScrollsUnderAPressedButton()
    {
        var list = Panel("List", mCanvas, 540, 960, 800, 800);
        list.Add<Drags>();
        var button = Panel("Button", list, 540, 960, 200, 100);
        button.Add<Presses>();
        Panel("Label", button, 540, 960, 100, 50);

        Press(540, 960);
        Expect("Button enter", "Button down");
        // With a threshold of 15 the 10 points up to 970 are no drag. At 980 the way from the
        // press is 20, though this step was again 10, so the list takes over and the button is let
        // go early.
        MoveTo(540, 970);
        Expect();
        MoveTo(540, 980);
        Expect("List begin", "Button up dragging", "List drag dragging after Button");
        // The button reaches up to 1010 and the list to 1360, so the finger leaves the button and
        // goes on dragging the list.
        MoveTo(540, 1100);
        Expect("Button exit dragging after Button", "List drag dragging after Button");
        Frames();
        Expect();
        Release();
        Expect("List end dragging after Button");

        Tap(540, 960);
        Expect("Button enter", "Button down", "Button up", "Button exit after Button");
    }

    [Fact]
    public void TheTouchAreaSeesTheMarkerAsLastPressed()
    {
        var area = Panel("Area", mCanvas, 540, 960, 1080, 1920);
        area.Add<Drags>();
        area.Add<Presses>();
        Panel("Marker", area, 300, 1200, 100, 100).Add<Presses>();
        Pointer.DragThreshold = 0;

        Press(300, 1200);
        MoveTo(301, 1200);
        Release();
        Expect("Marker enter", "Marker down", "Area begin", "Marker up dragging", "Area drag dragging after Marker",
            "Area end dragging after Marker", "Marker exit after Marker");

        // Here one node takes both press and drag, so nothing is let go early: the up comes with
        // the release, and LastPressed is set between up and end.
        Press(600, 600);
        MoveTo(620, 600);
        Release();
        Expect("Area enter", "Area down", "Area begin", "Area drag dragging", "Area up dragging", "Area end dragging after Area", "Area exit after Area");
    }

    public enum Cover { Open, Transparent, NoTarget, NoBlock, CanvasOff, Clipped, Scaled, Inactive }

    [Theory]
    [InlineData(Cover.Open, "Cover")]
    [InlineData(Cover.Transparent, "Cover")]
    [InlineData(Cover.NoTarget, "Below")]
    [InlineData(Cover.NoBlock, "Below")]
    [InlineData(Cover.CanvasOff, "Below")]
    [InlineData(Cover.Clipped, "Below")]
    [InlineData(Cover.Scaled, "Below")]
    [InlineData(Cover.Inactive, "Below")]
    public void TheTopMostTargetIsHit(Cover how, string hit)
    {
        Panel("Below", mCanvas, 540, 960, 400, 400);
        // For Clipped the holder spans 1150 to 1450. Cover stays at 960, as Panel places by
        // screen, and so lies outside the clip area.
        var holder = Panel("Holder", mCanvas, 540, how == Cover.Clipped ? 1300 : 960, 300, 300, false);
        var cover = Panel("Cover", holder, 540, 960, 300, 300);
        switch (how)
        {
            case Cover.Transparent: cover.Get<Picture>()!.Color = Color.Clear; holder.Add<PanelGroup>().Alpha = 0; break;
            case Cover.NoTarget: cover.Get<Picture>()!.HitTarget = false; break;
            case Cover.NoBlock: holder.Add<PanelGroup>().BlocksInput = false; break;
            case Cover.CanvasOff: holder.Add<Canvas>().Enabled = false; break;
            case Cover.Clipped: holder.Add<ClipArea>(); break;
            case Cover.Scaled: holder.LocalScale = Vector3.Zero; break;
            case Cover.Inactive: holder.Active = false; break;
        }
        Frames();
        Assert.Equal(hit, HitTest.At(new(540, 960))!.Name);
    }

    [Fact]
    public void LosingTheFocusReleasesWithoutAClick()
    {
        var node = Panel("Button", mCanvas, 540, 960, 200, 100);
        var button = node.Add<Button>();
        node.Add<Presses>();
        var clicks = 0;
        button.Clicked.Add(() => clicks++);

        Press(540, 960);
        mDevice.Focused = false;
        Frames();
        // The exit comes before the up, the reverse of a tap, and no click is counted.
        Expect("Button enter", "Button down", "Button exit", "Button up");
        Assert.Empty(Input.Touches);
        mDevice.Left = false;
        mDevice.Focused = true;
        Frames();
        Assert.Equal(0, clicks);
        Tap(540, 960);
        Assert.Equal(1, clicks);
    }

    /// <summary>Keeps how two fingers stood in each frame.</summary>
    sealed class Fingers : Component
    {
        public readonly List<(float Distance, float Angle)> Pairs = [];

        protected override void EachFrame()
        {
            // A frame without exactly two touches adds no pair. Zero degrees means that the second
            // finger is straight to the right of the first.
            if (Input.Touches is not [var a, var b]) return;
            var line = b.Position - a.Position;
            Pairs.Add((line.Length(), MathF.Atan2(line.Y, line.X) * 180 / MathF.PI));
        }
    }

    [Fact]
    public void TheMousePinchesAndTwistsInTheTouchArea()
    {
        var area = Panel("Area", mCanvas, 540, 960, 1080, 1920);
        area.Add<TouchGestures>();
        area.Add<Presses>();
        var fingers = area.Add<Fingers>();
        MoveTo(500, 900);

        mDevice.Notches = 1;
        Frames();
        mDevice.Notches = 0;
        // One notch for one frame starts the fingers 120 apart; within the next second they spread
        // and are lifted again.
        Frames(60);
        Assert.Equal(120, fingers.Pairs[0].Distance, 0.01);
        Assert.True(fingers.Pairs[^1].Distance > 150, "The wheel spreads the fingers");
        Assert.Empty(Input.Touches);
        fingers.Pairs.Clear();

        mDevice.Right = true;
        Frames();
        // 100 points to the right turn the fingers by about 30 degrees and leave their distance at
        // 120.
        MoveTo(600, 900);
        Assert.Equal((0, 30), (fingers.Pairs[0].Angle, MathF.Round(fingers.Pairs[1].Angle)));
        Assert.Equal(120, fingers.Pairs[1].Distance, 0.01);
        mDevice.Right = false;
        Frames();
        Assert.Empty(Input.Touches);
    }
}
