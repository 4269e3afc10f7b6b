/*
 * Pins down the layout language: how attribute texts become values, how fields and references find
 * nodes, how files use, change and parameterise one another, and what is logged for mistakes. Each
 * test writes small XML files into the fixture, builds a tree, loads a scene or runs LayoutCheck,
 * then compares fields, events or log lines. The nested classes are there to be named in that XML:
 * Screen offers fields of many kinds, Strict has fields that must not stay unbound. Registry,
 * sources and loop are static, hence the shared Loop collection.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class LayoutTests : IDisposable
{
    public enum Mood { Calm, Wild }

    /// <summary>
    /// A plain class, not a component: as a field it is filled from its own element, from a node of
    /// that name or from a named asset. An attribute left out keeps the initial weight of 1.
    /// </summary>
    public class Slot
    {
        [Optional] public Node? vObj;
        [Optional] public Text? vCount;
        public float vWeight = 1;
    }

    public class Screen : Component
    {
        public int vNumber;
        public float vRatio;
        public Mood vMood;
        public Color vColor;
        public Vector2 vOffset;
        public int[] vCounts = [];
        public List<string> vWords = [];
        public Curve vCurve = new();
        public Gradient? vGradient;
        public Slot vSlot = new();
        public List<Slot> vSlots = [];
        [Optional] public Node? vPanel;
        [Optional] public Text? vTitle;
        [Optional] public Slider? vBar;
        [Optional] public Text[] vLines = [];
        [Optional] public List<Node> vTabs = [];
        [Optional] public Screen? vRow;
        public WiredEvent<int> vChosen = new();
        public string Heard = "";
        public void Choose(int tab) => Heard += $"choose {tab} ";
        public void Plain() => Heard += "plain ";
        public bool Built;
        /// <summary>
        /// Notes whether the node was still inactive in the tree, so a test can tell that this hook
        /// runs before the node goes live.
        /// </summary>
        protected override void WhenBuilt() => Built = !Node.ActiveInTree;
    }

    /// <summary>
    /// Fields without [Optional] must be bound: the log names vMissing, vGone and vNobody but
    /// passes over vQuiet.
    /// </summary>
    public class Strict : Component
    {
        public Text? vMissing;
        public Node? vGone;
        [Optional] public Node? vQuiet;
        public List<Node> vNobody = null!;
    }

    /// <summary>
    /// xUnit makes a new instance for each test case, so each has its own registry with these three
    /// types.
    /// </summary>
    readonly LayoutFixture mLayouts = new(typeof(Screen), typeof(Strict), typeof(Slot));
    public void Dispose() => mLayouts.Dispose();

    [Fact]
    public void ValuesOfAllKinds()
    {
        // vCounts splits its text at semicolons, while an item element keeps "a;b" as one word.
        // vCurve takes time:value pairs; vGradient has colour keys before the bar and opacity keys
        // after it.
        var screen = mLayouts.Build("""
            <node>
              <Screen vNumber="-7" vRatio=".5" vMood="Wild" vColor="#ff000080" vOffset="3,-4" vCounts="1;2;3" vCurve="0:0 0.5:2 1:1" vGradient="0:#000000 1:#ffffff | 0:1 1:0" Enabled="false">
                <vWords><item value="a;b"/><item value="c"/></vWords>
                <vSlot vWeight="2.5"/>
                <vSlots><item vWeight="4"/><item/></vSlots>
              </Screen>
            </node>
            """).Get<Screen>()!;
        Assert.Empty(mLayouts.Logged);
        Assert.Equal((-7, 0.5f, Mood.Wild, new Vector2(3, -4)), (screen.vNumber, screen.vRatio, screen.vMood, screen.vOffset));
        // The last two hex digits are opacity: 80 is 128 of 255.
        Assert.Equal(new(1, 0, 0, 128 / 255f), screen.vColor);
        Assert.Equal([1, 2, 3], screen.vCounts);
        Assert.Equal(["a;b", "c"], screen.vWords);
        // Linear between keys: 0.25 lies halfway from 0 to 2, 0.75 halfway from 2 to 1. Past the
        // last key its value, 1, holds.
        Assert.Equal((1f, 1.5f, 1f), (screen.vCurve.At(0.25f), screen.vCurve.At(0.75f), screen.vCurve.At(9)));
        Assert.Equal(new(0.5f, 0.5f, 0.5f, 0.5f), screen.vGradient!.At(0.5f));
        Assert.Equal(2.5f, screen.vSlot.vWeight);
        Assert.Equal([4f, 1f], screen.vSlots.Select(s => s.vWeight));
        Assert.False(screen.Enabled);
        // True although Enabled is false: a disabled component gets WhenBuilt too.
        Assert.True(screen.Built);
    }

    [Fact]
    public void FieldsFindWhatTheyAreNamedAfter()
    {
        // The Title and the inner Slider here are bait: Part stands before Deep, yet nodes inside
        // a used file must not bind to the outer Screen.
        mLayouts.Add(("part", """<node><Slider/><node name="Title"><Text/></node><node name="Inner"><Slider/></node></node>"""));
        var root = mLayouts.Build("""
            <node rect="fill">
              <Screen/>
              <node name="Part" use="part"/>
              <node name="Deep"><node name="panel"/><node name="Title"><Text/></node></node>
              <node name="Lines0"><Text/></node>
              <node name="Lines1"><Text/></node>
              <node name="Tabs"><node name="X"/><node name="Y"/></node>
              <node name="Slot"><node name="Count"><Text/></node></node>
              <node name="Slots"><node><node name="Count"><Text/></node></node><node><node name="Count"><Text/></node></node></node>
            </node>
            """);
        var screen = root.Get<Screen>()!;
        Assert.Empty(mLayouts.Logged);
        // The v is dropped and case ignored, so vPanel finds "panel", here two levels down.
        Assert.Same(root.Child("Deep/panel"), screen.vPanel);
        Assert.Same(root.Child("Deep/Title")!.Get<Text>(), screen.vTitle);
        // No node is called Bar, so the type decides: the Slider on Part itself counts, the one in
        // its Inner doesn't.
        Assert.Same(root.Child("Part")!.Get<Slider>(), screen.vBar);
        // Lines0 and Lines1 become elements 0 and 1; for vTabs the children of the one node Tabs
        // are the elements.
        Assert.Equal([root.Child("Lines0")!.Get<Text>()!, root.Child("Lines1")!.Get<Text>()!], screen.vLines);
        Assert.Equal([root.Child("Tabs/X")!, root.Child("Tabs/Y")!], screen.vTabs);
        // vObj takes the slot's own node, while vCount is sought below it.
        Assert.Same(root.Child("Slot"), screen.vSlot.vObj);
        Assert.Same(root.Child("Slot/Count")!.Get<Text>(), screen.vSlot.vCount);
        Assert.Equal(2, screen.vSlots.Count);
        Assert.Same(root.Child("Slots")!.Children[1].Child("Count")!.Get<Text>(), screen.vSlots[1].vCount);
    }

    /// <summary>
    /// The second value is the path from Home to the node expected. "#2" takes the second of two
    /// nodes with one name, "?" searches by name and reaches even into a used file, a leading "/"
    /// starts at the root of the file, and ".." climbs out of it. An empty text keeps the field
    /// null, although by its name it would have found a Title.
    /// </summary>
    [Theory]
    [InlineData("A/Title", "A/Title")]
    [InlineData("Same#2/Title", "Same#2/Title")]
    [InlineData("?Lost", "Part/Lost")]
    [InlineData("/A/Title", "A/Title")]
    [InlineData("../Home/A/Title", "A/Title")]
    [InlineData("", null)]
    public void ReferencesInAllForms(string text, string? found)
    {
        mLayouts.Add(("part", """<node><node name="Lost"><Text/></node></node>"""));
        mLayouts.Add(("home", $"""
            <node><Screen vTitle="{text}"/><node name="A"><node name="Title"><Text/></node></node><node name="Same"/><node name="Same"><node name="Title"><Text/></node></node>
            <node name="Part" use="part"/></node>
            """));
        // Home lies one level down, so that "/A/Title" can be told apart from a path that starts
        // at the root of the whole tree.
        var home = mLayouts.Build("""<node rect="fill"><node name="Home" use="home"/></node>""").Child("Home")!;
        Assert.Empty(mLayouts.Logged);
        Assert.Equal(found == null ? null : home.Child(found)!.Get<Text>(), home.Get<Screen>()!.vTitle);
    }

    [Fact]
    public void TemplatesMayReferToThemselves()
    {
        mLayouts.Add(("row", """<node><Screen vRow="@row"/></node>"""));
        var screen = mLayouts.Build("""<node><Screen vRow="@row"/></node>""").Get<Screen>()!;
        Assert.Same(Layouts.Template("row")!.Get<Screen>(), screen.vRow);
        Assert.Same(screen.vRow, screen.vRow!.vRow);
        Assert.False(screen.vRow.Node.ActiveInTree);
    }

    [Fact]
    public void TemplatesTakeWordsAlsoThroughTheirHeirs()
    {
        // params names the words with their defaults. offer fixes only note, so size and title
        // given to offer must pass on to frame.
        mLayouts.Add(("frame", """<node rect="center {size}"><params size="900x800" title="" note="-"/><node name="Title"><Text Value="{title}!"/><Screen vNumber="{title}"/></node><node name="Note"><Text Value="({note})"/></node><node if="{title}" name="Only"/></node>"""),
            ("offer", """<node use="frame" note="offer"/>"""));
        var root = mLayouts.Build("""<node rect="fill"><node name="A" use="offer" size="50x60" title="7"/><node name="B" use="offer"/></node>""");
        Assert.Empty(mLayouts.Logged);
        string Show(string name) => root.Child(name) is { } node
            ? $"{node.Rect!.Size.X} {node.Child("Title")!.Get<Text>()?.Value} {node.Child("Title")!.Get<Screen>()?.vNumber} {node.Child("Note")!.Get<Text>()!.Value} {node.Child("Only") is not null}" : "";
        // B has an empty title: neither the "!" nor a number appears. An int would print 0, so the
        // blank shows that the Screen isn't there at all, just as the node Only is left out by its
        // if.
        Assert.Equal(("50 7! 7 (offer) True", "900   (offer) False"), (Show("A"), Show("B")));
    }

    [Fact]
    public void EventsPassTheirValueOrAConstant()
    {
        // The text before the last dot says where, the rest which method: "." is the node itself,
        // "^Screen" the nearest Screen upwards, starting with the node itself. Without brackets
        // Choose gets the raised value 3, with them the constant 5. The calls run in the order
        // written.
        var screen = mLayouts.Build("""<node><Screen vChosen="..Choose; ..Choose(5);^Screen.Plain"/></node>""").Get<Screen>()!;
        Assert.Empty(mLayouts.Logged);
        screen.vChosen.Raise(3);
        Assert.Equal("choose 3 choose 5 plain ", screen.Heard);
    }

    /// <summary>
    /// Some cases are refused though a plain parse could take them: 7 as a Mood has no name, and
    /// 1e99 is too large for a float. The last case names three unbound fields in one line.
    /// </summary>
    [Theory]
    [InlineData("""<node titel="a"/>""", "it.xml:2: a node has no attribute titel")]
    [InlineData("""<Nobody/>""", "it.xml:2: there is no component Nobody")]
    [InlineData("""<Screen vNone="1"/>""", "it.xml:2: Screen has no field vNone")]
    [InlineData("""<Screen vNumber="x"/>""", "it.xml:2: vNumber=\"x\" is no Int32")]
    [InlineData("""<Screen vMood="7"/>""", "it.xml:2: vMood=\"7\" is no Mood")]
    [InlineData("""<Screen vRatio="1e99"/>""", "it.xml:2: vRatio=\"1e99\" is no Single")]
    [InlineData("""<Screen vTitle="A/B"/>""", "it.xml:2: vTitle=\"A/B\": there is no such node")]
    [InlineData("""<Screen vTitle="."/>""", "it.xml:2: vTitle=\".\": the node has no Text")]
    [InlineData("""<Screen vRow="@none"/>""", "it.xml:2: there is no layout none")]
    [InlineData("""<Screen vChosen="..Nothing"/>""", "it.xml:2: vChosen=\"..Nothing\": no component there has a method Nothing")]
    [InlineData("""<Screen vChosen="..Choose(x)"/>""", "it.xml:2: vChosen=\"..Choose(x)\": x is no Int32")]
    [InlineData("""<Image Sprite="none"/>""", "it.xml:2: there is no Sprite none")]
    [InlineData("""<change path="X"/>""", "it.xml:2: there is no node X to change")]
    [InlineData("""<node use="it"/>""", "it.xml:2: it uses it: a circle")]
    [InlineData("""<node rect="middle 3x3"/>""", "it.xml:2: rect=\"middle 3x3\" can't be read")]
    [InlineData("""<Strict/>""", "it.xml:2: Strict on .: nothing for vMissing, vGone, vNobody")]
    public void WhatIsWrongIsOneLineAndSkipped(string wrong, string line)
    {
        var root = mLayouts.Build($"<node>\n{wrong}\n<node name=\"Last\"/></node>");
        Assert.True(root.Child("Last"));
        Assert.Equal([line], mLayouts.Logged.Distinct());
        // Distinct above would hide a message logged twice; this catches it.
        Assert.Single(mLayouts.Logged);
    }

    /// <summary>
    /// The canvas is 1080 by 1920 with its origin at the bottom left and y upwards. "bottom 300x100
    /// 0,40" is centred: (1080-300)/2 = 390, and 40 up. "fill" takes margins left, top, right,
    /// bottom: 20,30,40,50 leaves 1080-60 = 1020 by 1920-80 = 1840 at (20, 50). For an edge come
    /// the thickness and the margins at both ends: "right-edge 60 100,200" starts 200 above the
    /// bottom and is 1920-300 = 1620 high.
    /// </summary>
    [Theory]
    [InlineData("bottom 300x100 0,40", 390, 40, 300, 100)]
    [InlineData("top-right 100x50 -10,-20", 970, 1850, 100, 50)]
    [InlineData("center 200x200", 440, 860, 200, 200)]
    [InlineData("fill 20,30,40,50", 20, 50, 1020, 1840)]
    [InlineData("fill", 0, 0, 1080, 1920)]
    [InlineData("top-edge 120 20,30", 20, 1800, 1030, 120)]
    [InlineData("right-edge 60 100,200", 1020, 200, 60, 1620)]
    public void PlacesOnACanvas(string form, float x, float y, float width, float height)
    {
        var root = mLayouts.Build($"""<node><Rect AnchorMin="0,0" AnchorMax="0,0" Size="1080,1920" Pivot="0,0"/><node name="A" rect="{form}"/></node>""");
        var node = root.Child("A")!;
        var local = node.Rect!.Local;
        // Local is relative to the pivot, so the node's position is added to get the lower left
        // corner.
        Assert.Equal(new(x, y, width, height), new Area(node.LocalPosition.X + local.X, node.LocalPosition.Y + local.Y, local.Width, local.Height));
    }

    [Fact]
    public void ChangesReachIntoIncludedFiles()
    {
        mLayouts.Add(("part", """<node name="P" tag="t"><Text Size="10" Value="old"/><Shadow/><Shadow/><node name="A"><node name="B"/></node><node name="C"/></node>"""));
        // A component written inside a use node changes the first one of its type rather than
        // adding another; attributes not given keep the values of the used file. Paths in a nested
        // change start at the node of the outer one.
        var part = mLayouts.Build("""
            <node rect="fill"><node use="part" active="false">
              <Text Value="new"/><Shadow Distance="5,5"/>
              <change path="A"><change path="B"><Image/></change><node name="D"/></change><change path="C" remove="true"/>
            </node></node>
            """).Children[0];
        Assert.Empty(mLayouts.Logged);
        Assert.Equal(("P", "t", false), (part.Name, part.Tag, part.Active));
        Assert.Equal(("new", 10), (part.Get<Text>()!.Value, part.Get<Text>()!.Size));
        // Only the first of the two shadows is changed; the second keeps the class's own distance
        // of 1,-1.
        Assert.Equal([new(5, 5), new(1, -1)], part.Components.OfType<Shadow>().Select(s => s.Distance));
        Assert.True(part.Child("A/B")!.Get<Image>());
        Assert.True(part.Child("A/D"));
        Assert.Null(part.Child("C"));
    }

    [Fact]
    public void NamedAssetsAreSharedAndLaterSourcesWin()
    {
        // Each Add makes a source of its own, so x/light from the second wins with weight 2, while
        // x/heavy still comes from the first.
        mLayouts.Add(("old", """<assets><data name="x/light" type="Slot" vWeight="1"/><data name="x/heavy" type="Slot" vWeight="8"/></assets>"""));
        mLayouts.Add(("new", """<assets><data name="x/light" type="Slot" vWeight="2"/></assets>"""));
        var root = mLayouts.Build("""<node><Screen vSlot="x/light"/><node><Screen vSlot="X/Light" vSlots="x/light;x/heavy"/></node></node>""");
        var below = root.Children[0].Get<Screen>()!;
        Assert.Empty(mLayouts.Logged);
        // Both screens hold one and the same object, even though one wrote the name in other
        // letters: changing it through one changes it for both.
        Assert.Same(root.Get<Screen>()!.vSlot, below.vSlot);
        Assert.Equal([2f, 8f], below.vSlots.Select(s => s.vWeight));
    }

    [Fact]
    public void ASceneWakesAsAWhole()
    {
        // The outer node is only a wrapper: its children become the roots of the scene, yet
        // "../Managers" still finds its neighbour. The empty attributes say that vMissing and
        // vNobody are left unbound on purpose, so nothing is logged.
        mLayouts.Add(("scenes/Test", """<node><node name="Managers"><Screen/></node><node name="World"><Strict vMissing="" vGone="../Managers" vNobody=""/></node></node>"""));
        Scenes.Load("Test");
        // The scene is looked at only after a step of the loop.
        Loop.Step(0.01f);
        Assert.Empty(mLayouts.Logged);
        Assert.Null(Node.Find("Managers")!.Parent);
        // A kept node outlives the next load, which builds a second Managers; hence two Screens at
        // the end.
        Node.Keep(Node.Find("Managers")!);
        Assert.Same(Node.Find("Managers"), Node.FindAny<Strict>()!.vGone);
        Scenes.Load("Test");
        Loop.Step(0.01f);
        Assert.Equal(2, Node.FindAll<Screen>().Length);
    }

    /// <summary>
    /// The fixture has already registered the nested Screen under this name, so another type may
    /// not take it.
    /// </summary>
    [Fact]
    public void TwoClassesOfOneNameAreAnError() =>
        Assert.Throws<InvalidOperationException>(() => TypeRegistry.Current.Add(typeof(LayoutTests), "Screen"));

    [Fact]
    public void TheCheckCountsErrorsButNotWhatIsLeftEmpty()
    {
        mLayouts.Add(
            ("part", """<node><Screen vTitle="^Screen"/></node>"""),
            ("good", """<node><Strict/></node>"""),
            ("bad", """<node><Screen vTitle="X"/><Screen vNumber="x"/></node>"""),
            ("user", """<node><Text/><node use="part"><Screen vTitle="../."/></node></node>"""),
            ("things", """<assets><data name="a" type="Slot" vWeight="x"/><material name="m" shader="s" Value="?"/></assets>"""));
        // Strict has unbound fields here, which building would log, but the check doesn't count
        // them.
        Assert.Equal(0, LayoutCheck.Run("good"));
        Assert.Equal(4, LayoutCheck.Run());
        // A name that no layout has counts as an error, so a mistyped name can't pass for a good
        // result.
        Assert.Equal(1, LayoutCheck.Run("nowhere"));
    }

    /// <summary>A clip writes whole places: it must begin or end where its node lies, or swing around that.</summary>
    [Theory]
    [InlineData("0,0", "sink", 0), InlineData("0,-40", "sink", 1), InlineData("0,110", "sink", 0), InlineData("7,0", "sway", 0), InlineData("90,0", "sway", 1)]
    public void NoClipTakesANodeAwayFromItsPlace(string place, string clip, int errors)
    {
        // sink runs from y 110 to 0, so a node at 0 or 110 fits and one at -40 would jump. sway
        // swings x between -20 and 20: 7 lies within that, 90 doesn't.
        mLayouts.Add(
            ("clips", """<assets><clip name="sink"><track value="Rect.Position" keys="0:0,110 0.3:0,0"/></clip><clip name="sway" loop="true"><track value="Rect.Position.x" keys="0:-20 1:20 2:-20"/></clip></assets>"""),
            ("screen", $"""<node><node rect="top 100x100 {place}"><Image/><ClipPlayer Clip="{clip}"/></node></node>"""));
        Assert.Equal(errors, LayoutCheck.Run("screen"));
    }
}
