/*
 * Checks layout, text and meshes of the canvas by their numbers, without a window. The constructor
 * clears the loop and makes a root canvas; Make and MakeText hang parts below it, and Places steps
 * the loop and returns the corners of a part's mesh. The root canvas has 1080 by 1920 units with
 * zero in the middle, and a letter of the test font is half as wide as its size, from which most
 * expected numbers follow. The loop is static, so these tests belong to the Loop collection and
 * clear it again.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class CanvasTests : IDisposable
{
    readonly TestFont mFont = new();
    readonly Node mRoot;

    public CanvasTests()
    {
        Loop.Reset();
        Loop.ThrowErrors = true;
        mRoot = new Node("Canvas");
        mRoot.Add<Canvas>();
    }

    public void Dispose()
    {
        mFont.Dispose();
        Loop.ThrowErrors = false;
        Loop.Reset();
    }

    /// <summary>
    /// Hangs the part below the root canvas unless a parent is given. The anchors lie in the
    /// middle, so a position counts from the middle of the parent.
    /// </summary>
    T Make<T>(float width, float height, Node? parent = null) where T : Component, new()
    {
        var part = new Node(typeof(T).Name, parent ?? mRoot).Add<T>();
        var rect = part.Node.Add<Rect>();
        rect.AnchorMin = rect.AnchorMax = new(0.5f);
        rect.Size = new(width, height);
        return part;
    }

    Text MakeText(string value, int size = 20, float width = 100, float height = 100)
    {
        // Literal is off, so tags in the value are read and not shown.
        var text = Make<Text>(width, height);
        (text.Value, text.Size, text.Font, text.Literal) = (value, size, mFont.Font, false);
        return text;
    }

    /// <summary>
    /// The mesh follows changes only when the loop steps, so this is called again after each of
    /// them; some tests call it for the step alone.
    /// </summary>
    static Vector2[] Places(Graphic graphic)
    {
        Loop.Step(0.02f);
        return [.. Enumerable.Range(0, graphic.Mesh.Count).Select(i => new Vector2(graphic.Mesh[i].Position.X, graphic.Mesh[i].Position.Y))];
    }

    [Fact]
    public void StandsBeforeItsCameraWhereverThatLooks()
    {
        var image = Make<Image>(100, 100);
        image.Node.Rect!.Position = new(0, -403.2f);
        // 1920 units are 10 in the world, so -403.2 * 10 / 1920 = -2.1.
        Assert.Equal(-2.1f, image.Node.Position.Y, 3);

        var camera = new Node("Camera").Add<Camera>();
        camera.Orthographic = true;
        mRoot.Get<Canvas>()!.Camera = camera;
        // Turned a quarter about y, the camera has its right side toward negative z, so a move of
        // 540 to the right shows in z and no longer in x.
        camera.Node.LocalAngles = new(0, 90, 0);
        image.Node.Rect.Position = new(540, 0);
        Assert.Equal(-540f * 10 / 1920, image.Node.Position.Z, 3);
    }

    [Fact]
    public void ScreenPointsFindTurnedAndScaledNodes()
    {
        var image = Make<Image>(200, 100);
        image.Node.LocalAngles = new(0, 0, 90);
        image.Node.LocalScale = new(2, 2, 1);
        // Turned and doubled, the image is 200 wide and 400 high around 540, 960. So 190 upwards
        // is within it and 110 to the side is not.
        Assert.True(image.Hit(new(540, 960 + 190)));
        Assert.False(image.Hit(new(540 + 110, 960)));
    }

    [Theory]
    [InlineData(100, 60, 20, 20)] // fits: margins keep their size
    [InlineData(20, 60, 10, 20)] // too narrow: they shrink together
    public void MarginsOfSlicesShrinkOnlyWhereTheyMust(float width, float height, float wantedX, float wantedY)
    {
        // Two margins of 20 need 40. A width of 20 leaves each of them half, 10, while the height
        // of 60 has room for both.
        var image = Make<Image>(width, height);
        image.Sprite = new() { Size = new(60), Margins = new(20) };
        var places = Places(image);
        Assert.Equal(new(-width / 2, -height / 2), places[0]);
        Assert.Equal(new(-width / 2 + wantedX, -height / 2 + wantedY), places[2]); // clockwise from the lower left
    }

    [Fact]
    public void BleedLiesOutsideTheRectangle()
    {
        var image = Make<Image>(80, 80);
        // Size includes the bleed: 50 less 2 and 8 leaves 40, which is stretched to 80. The bleed
        // doubles with it, to 4 on the left, 8 above, 16 on the right and 12 below.
        image.Sprite = new() { Size = new(50, 50), Bleed = new(2, 4, 8, 6) };
        var places = Places(image);
        Assert.Equal(new(-40 - 4, -40 - 12), places[0]);
        Assert.Equal(new(40 + 16, 40 + 8), places[2]);
    }

    /// <summary>
    /// The last two numbers say where the middle of the filled part should lie. Half of Radial90 is
    /// the triangle between the left edge and the diagonal, with its middle at -16.67, 16.67; half
    /// of Radial180 is the left half.
    /// </summary>
    [Theory]
    [InlineData(FillKind.Horizontal, 0, true, 0.25f, -25, 0)]
    [InlineData(FillKind.Vertical, 1, true, 0.5f, 0, 25)]
    [InlineData(FillKind.Radial360, 0, true, 0.25f, -25, -25)] // from the bottom over the left
    [InlineData(FillKind.Radial360, 0, false, 0.25f, 25, -25)]
    [InlineData(FillKind.Radial90, 0, true, 0.5f, -16.67f, 16.67f)]
    [InlineData(FillKind.Radial180, 0, true, 0.5f, -25, 0)]
    public void FilledPartLiesWhereItShould(FillKind kind, int origin, bool clockwise, float amount, float x, float y)
    {
        var image = Make<Image>(100, 100);
        (image.Sprite, image.Kind, image.FillKind) = (new() { Size = new(10) }, ImageKind.Filled, kind);
        (image.FillOrigin, image.Clockwise, image.FillAmount) = (origin, clockwise, amount);
        var places = Places(image);
        float area = 0;
        var center = Vector2.Zero;
        for (var i = 0; i < image.Mesh.Triangles.Count; i += 3)
        {
            Vector2 a = places[image.Mesh.Triangles[i]], b = places[image.Mesh.Triangles[i + 1]], c = places[image.Mesh.Triangles[i + 2]];
            // Half the cross product of two sides. A triangle that winds the other way counts
            // negative, so it spoils the area below instead of hiding in it.
            var part = ((c.X - a.X) * (b.Y - a.Y) - (c.Y - a.Y) * (b.X - a.X)) / 2; // clockwise ones count
            area += part;
            // Each triangle's middle counts by its area; the sum is divided by the whole area
            // further down.
            center += (a + b + c) / 3 * part;
        }
        // The whole square has 10000 units, so a quarter must cover 2500.
        Assert.Equal(amount * 10000, area, 0);
        var off = center / area - new Vector2(x, y);
        if (kind is not (FillKind.Horizontal or FillKind.Vertical)) Assert.True(off.Length() < 1, $"{center / area}");
        else Assert.True(Math.Abs(off.X) < 13 && Math.Abs(off.Y) < 1, $"{center / area}");
    }

    /// <summary>What a heavy look would fill to a block.</summary>
    [Fact]
    public void SyllablesOfManyLayersAreKnown() =>
        Assert.Equal("를홀틀볼을", string.Concat("를고홀승틀날볼을원A힣".Where(c => TextLines.IsDense(c))));

    /// <summary>
    /// Tags take no room themselves, but their size counts: three letters of 20 and six of 10 make
    /// 120, too much for one line. A word that is too long is broken inside, a lone &lt; is an
    /// ordinary letter, and an empty text still has one line.
    /// </summary>
    [Theory]
    [InlineData("one two three", true, 2)] // 100 units hold ten characters of size 20
    [InlineData("one two", true, 1)]
    [InlineData("one two three", false, 1)]
    [InlineData("a\nb", false, 2)]
    [InlineData("twelveletters", true, 2)]
    [InlineData("<size=40>one</size> three", true, 2)]
    [InlineData("<color=#ff0000>one</color> two", true, 1)]
    [InlineData("a < b", true, 1)]
    [InlineData("", true, 1)]
    public void TextBreaksIntoLines(string value, bool wrap, int lines)
    {
        var text = MakeText(value);
        text.Wrap = wrap;
        Assert.Equal(lines, text.LineCount);
    }

    /// <summary>
    /// The bar marks where a line breaks. Centred text moves words down to even out its lines
    /// without needing more of them: 9 and 1 letters become 4 and 6. Text on the left fills each
    /// line first, and a line break in the value starts the evening out afresh.
    /// </summary>
    [Theory]
    [InlineData("aaaa bbbb c", Align.MiddleCenter, "aaaa |bbbb c")]
    [InlineData("aaaa bbbb c", Align.MiddleLeft, "aaaa bbbb |c")]
    [InlineData("aaaaaaaaa b c", Align.MiddleCenter, "aaaaaaaaa |b c")]
    [InlineData("aaaa\nbbb bbb ccc d", Align.MiddleCenter, "aaaa\n|bbb bbb |ccc d")]
    public void LinesInTheMiddleAreAboutEvenlyLong(string value, Align align, string broken)
    {
        var text = MakeText(value);
        (text.Wrap, text.Align) = (true, align);
        Assert.Equal(broken.Count(c => c == '|') + 1, text.LineCount);
        var places = text.CharacterX;
        // A character that lies further left than the one before it begins a new line.
        Assert.Equal(broken, string.Concat(value.Select((c, i) => i > 0 && places[i] < places[i - 1] ? $"|{c}" : $"{c}")));
    }

    [Fact]
    public void BestFitTakesTheLargestSizeThatFits()
    {
        var text = MakeText("1234567890", 60, 150, 40);
        text.BestFit = true;
        // Ten letters are five times as wide as their size, and 5 * 30 = 150.
        Assert.Equal(30, text.UsedSize);
        text.Value = "12";
        // Two letters of size 60 would take only 60 of the 150 units.
        Assert.Equal(42, text.UsedSize); // now its height limits it
    }

    [Fact]
    public void ANameThatDoesNotFitEndsWithDots()
    {
        // At the smallest size of 40 a letter takes 20, so ten would need 200 of the 70 units and
        // the name has to be cut.
        var text = MakeText("1234567890", 60, 70, 60);
        (text.BestFit, text.BestFitMin, text.Cut) = (true, 40, true);
        var places = text.CharacterX;
        Assert.InRange(places[^1] - places[0], 41, 70); // two letters and the dots
        // Only what is shown is cut; the value stays whole.
        Assert.Equal("1234567890", text.Value);
        text.Value = "123";
        // Three letters take 60 at size 40 and fit, so they keep their full width and get no dots.
        Assert.Equal(3 * text.UsedSize / 2f, text.CharacterX[^1] - text.CharacterX[0]);
    }

    [Fact]
    public void ANameOfTwoLinesIsBrokenBetweenItsWords()
    {
        var text = MakeText("1234567", 60, 105, 80);
        (text.BestFit, text.BestFitMin, text.Wrap, text.Cut) = (true, 20, true, true);
        // Seven letters of size 30 take 7 * 15 = 105, just the width.
        Assert.Equal((30, 1), (text.UsedSize, text.LineCount)); // halved it would be larger
        // In one line these eight characters would allow only size 26, as 8 * 13 = 104. Broken at
        // the space, the longer line has four letters and can be larger.
        text.Value = "123 4567";
        Assert.Equal(2, text.LineCount);
    }

    [Theory]
    [InlineData(true, "HOLE 8: É <")]
    [InlineData(false, "Hole 8: é <")]
    public void ALookOfCapitalsLeavesTheTextAsItIs(bool capitals, string shown)
    {
        var lines = new TextLines();
        lines.Read("Hole <color=red>8</color>: é <", mFont.Font, false, capitals);
        // The codes are those of the shown characters, so the tag is gone while the value that was
        // read keeps its small letters.
        Assert.Equal(shown, string.Concat(Enumerable.Range(0, lines.Count).Select(i => (char)lines.Code(i))));
    }

    /// <summary>Half the size each, and a box for what the font lacks.</summary>
    [Theory]
    [InlineData("Jo\u0308rg", 42), InlineData("\u1100\u1175\u11b7", 12), InlineData("a\u0336\u0337\u0338\u200d\ufe0f!", 20)]
    public void PiecesOfLettersTakeNoPlaceOfTheirOwn(string value, float width) => Assert.Equal(width, MakeText(value).PreferredWidth, 0.01);

    [Fact]
    public void CharacterPlacesSkipTags()
    {
        var text = MakeText("a<color=#00ff00>b</color>c");
        var x = text.CharacterX;
        // One place for each character of the value, tags included, and one for the end.
        Assert.Equal(text.Value.Length + 1, x.Length);
        // Three letters of 10 units around the middle reach from -15 to 15. The search for c
        // starts at 20 to get past those in the two tags.
        Assert.Equal([-15, -5, 5, 15], [x[0], x[text.Value.IndexOf('b')], x[text.Value.IndexOf("c", 20)], x[^1]]);
    }

    [Fact]
    public void EffectsGetFourCornersForEachGlyphFromTheUpperLeft()
    {
        var text = MakeText("a b");
        var places = Places(text);
        // The space has no glyph and therefore no corners.
        Assert.Equal(8, places.Length);
        Assert.True(places[0].X < places[1].X && places[0].Y == places[1].Y && places[2].Y < places[1].Y && places[3].X == places[0].X);
        text.Node.Add<Shadow>().Distance = new(3, -4);
        var shadowed = Places(text);
        // Behind an effect each triangle has corners of its own: two glyphs make 12, once for the
        // shadow and once for the text. The shadow comes first so that it lies below.
        Assert.Equal(24, shadowed.Length);
        Assert.Equal(places[0] + new Vector2(3, -4), shadowed[0]);
        Assert.Equal(places[0], shadowed[12]);
    }

    [Fact]
    public void EffectsColourThePassesOfALook()
    {
        var text = MakeText("ab");
        text.Look = "test";
        var plain = Places(text);
        Assert.Equal(2 * 4 * 3, plain.Length); // shadow, outline, glyphs
        text.Node.Add<Outline>().EffectColor = new(1, 0, 0);
        text.Node.Add<Shadow>().EffectColor = new(0, 0, 1);
        var places = Places(text);
        // A text with a look already has passes for shadow and outline, so the effects tint these
        // and add no corners of their own.
        Assert.Equal(plain, places);
        // Each pass has 8 corners for the two letters, so the passes start at 0, 8 and 16.
        Assert.Equal([new(0, 0, 255, 255), new(255, 0, 0, 255), new(0, 255, 0, 255)], [text.Mesh[0].Color, text.Mesh[8].Color, text.Mesh[16].Color]);

        text.Color = new(1, 1, 1, 0.5f); // fades as a whole
        Places(text);
        Assert.All(Enumerable.Range(0, text.Mesh.Count), i => Assert.Equal(128, text.Mesh[i].Color.A));
    }

    [Fact]
    public void StackPlacesFittedTextsSideBySide()
    {
        var stack = Make<Stack>(400, 100);
        (stack.Across, stack.Spacing, stack.Align) = (true, 10, Align.MiddleRight);
        var left = MakeText("12345", 20, 10, 50);
        var right = MakeText("12", 20, 10, 50);
        foreach (var text in (Text[])[left, right])
        {
            text.Node.SetParent(stack.Node, false);
            text.Node.Add<FitContent>().Width = true;
        }
        Canvas.RebuildNow();
        // Five letters of 10 units; the width of 10 given above is replaced by FitContent.
        Assert.Equal(50, left.Node.Rect!.Whole.X);
        // The row ends at 200, the right edge. The right text is 20 wide with its middle at 190;
        // the left one, 50 wide, ends at 170 behind the gap of 10, with its middle at 145.
        Assert.Equal([200 - 20 - 10 - 25, 200 - 10], [left.Node.LocalPosition.X, right.Node.LocalPosition.X]);

        right.Node.Active = false;
        Loop.Step(0.02f);
        // A hidden text gives up its width and the gap beside it.
        Assert.Equal(200 - 25, left.Node.LocalPosition.X);
    }

    [Fact]
    public void DrawsOnlyWhatIsShown()
    {
        var group = Make<PanelGroup>(100, 100);
        var image = Make<Image>(10, 10, group.Node);
        // Fetched just once, so the canvas has to keep its state in this same list from step to
        // step.
        var items = mRoot.Get<Canvas>()!.Items;
        (string, Action, int)[] cases =
        [
            ("all", () => { }, 1),
            ("group without alpha", () => group.Alpha = 0, 0),
            ("group back", () => group.Alpha = 0.5f, 1),
            ("scale 0", () => group.Node.LocalScale = Vector3.Zero, 0),
            ("scale back", () => group.Node.LocalScale = Vector3.One, 1),
            ("disabled", () => image.Enabled = false, 0),
            ("enabled", () => image.Enabled = true, 1),
            ("beside the screen", () => image.Node.Rect!.Position = new(546, 0), 0),
            ("just in it", () => image.Node.Rect!.Position = new(544, 0), 1),
            ("clipped away", () => group.Node.Add<ClipArea>(), 0),
            ("within the clip", () => image.Node.Rect!.Position = new(50, 0), 1),
            ("inactive", () => group.Node.Active = false, 0),
        ];
        // The cases build on each other: each starts from what the ones before it left, so their
        // order matters. The image is 10 wide and the screen ends at 540: at 546 it starts at 541
        // and is out, at 544 it starts at 539 and is in. The clip ends at 50, where half of the
        // image still shows.
        foreach (var (name, change, count) in cases)
        {
            change();
            Loop.Step(0.02f);
            Assert.True(items.Count == count, name);
        }
    }

    [Fact]
    public void CanvasesLieInOrderAndThenAsInTheTree()
    {
        var front = new Node("Front").Add<Canvas>();
        front.Order = 1;
        var group = new Node("Group");
        var second = new Node("Second", group).Add<Canvas>();
        var first = new Node("First", group).Add<Canvas>();
        // Moves First before its sibling, which was made earlier, so the place in the tree decides
        // and not the age.
        first.Node.Place = 0;
        Loop.Step(0.02f);
        // Front was made before the group, but its higher order puts it last.
        Assert.Equal([mRoot.Get<Canvas>()!, first, second, front], Canvas.Live);
    }

    [Fact]
    public void OddInputBreaksNothing()
    {
        // A hundred thousand letters at four corners each would be 400000, and the rectangle has
        // no room for even one.
        var text = MakeText(new string('x', 100_000), 20, 0, 0);
        text.Wrap = text.BestFit = true;
        // One tile for each unit would come to a million times a million.
        var tiles = Make<Image>(1e6f, 1e6f);
        (tiles.Sprite, tiles.Kind) = (new() { Size = new(1) }, ImageKind.Tiled);
        Make<Image>(-50, 0).Sprite = new();
        // A size of zero, a colour that is none, half of a surrogate pair and a tag without its
        // end, with no space between lines.
        MakeText("<size=0><color=#zz>\ud800</size").LineSpacing = 0;
        Loop.Step(0.02f);
        // No mesh may outgrow what an index of 16 bits can reach, yet something is still drawn.
        Assert.InRange(tiles.Mesh.Count, 4, 65535);
        Assert.InRange(text.Mesh.Count, 4, 65535);
    }
}
