/*
 * Plays clips, controllers, tweens, curves and gradients on a small node tree and checks what they
 * write into it. The constructor registers the assets of cClips and builds a node with a Panel and
 * a child called Root; tests then attach an Animator, a ClipPlayer or a tween and move time on
 * with Steps. Checks read the written values back from Panel and through Scale and Alpha. Loop and
 * Assets are reached statically, so the classes in the "Loop" collection must not run side by
 * side.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class AnimationTests : IDisposable
{
    /// <summary>
    /// The target of the clips: they reach its fields and methods by name, as in "Panel.vLevel" or
    /// call="Count(2)", so a renamed member must be renamed in cClips too.
    /// </summary>
    public class Panel : Component
    {
        public float vLevel;
        public bool vActive;
        public Vector4 vValue;
        public int vCalls;
        public string vWord = "";
        public void EventCallback() => vCalls++;
        public void Count(int by) => vCalls += by;
    }

    /// <summary>
    /// Keys are written as time:value with the time in seconds. A track or event without a path
    /// means the node that plays the clip, here the one with the Panel.
    /// </summary>
    const string cClips = """
        <assets>
          <clip name="show" length="0.4">
            <track path="Root" value="LocalScale" keys="0:0.5 0.2:1.5 0.4:1"/>
            <track path="Root" value="PanelGroup.Alpha" keys="0:0 0.2:1"/>
          </clip>
          <clip name="hide" length="0.2">
            <track path="Root" value="PanelGroup.Alpha" keys="0:1 0.2:0"/>
            <event at="0.2" call="EventCallback"/>
          </clip>
          <clip name="fields" length="1">
            <track value="Panel.vLevel" keys="0:0 1:10"/>
            <track value="Panel.vActive" keys="0:false 0.5:true"/>
            <track value="Panel.vValue.z" keys="0:3"/>
            <track value="Panel.vWord" keys="0:a 0.5:b"/>
            <track value="LocalPosition" keys="0:0,0,0 1:10,20,30"/>
            <track path="Root" value="Active" keys="0:true 0.5:false"/>
            <track path="Root" value="Image.Color" keys="0:#000000 1:#ffffff00"/>
          </clip>
          <clip name="round" length="0.5" loop="true"><event at="0.25" call="Count(2)"/></clip>
          <clip name="bend" length="2"><track value="Panel.vLevel" keys="0:0 2:1"/></clip>
          <controller name="show"><state name="Show" clip="show"/></controller>
          <controller name="hide"><state name="Hide" clip="hide"/></controller>
          <controller name="button">
            <parameter name="Down" kind="bool"/><parameter name="Hit" kind="trigger"/><parameter name="Level" kind="int"/><parameter name="Bend" kind="float"/>
            <state name="Rest" clip="hide"/><state name="Pressed" clip="show"/><state name="Flash" clip="hide"/><state name="High"/><state name="Bent" clip="bend" time="Bend"/>
            <move from="Rest" to="Pressed" when="Down" blend="0.2"/>
            <move from="Pressed" to="Rest" when="!Down"/>
            <move from="*" to="Flash" when="Hit"/>
            <move from="Flash" to="Rest" when="end"/>
            <move from="Rest" to="High" when="Level>2 !Down"/>
            <move from="High" to="Bent" when="Level=9"/>
          </controller>
        </assets>
        """;

    /// <summary>
    /// The fixture is handed Panel's type because the layout below names it as an element.
    /// </summary>
    readonly LayoutFixture mLayouts = new(typeof(Panel));
    readonly Node mNode;
    readonly Panel mPanel;
    readonly Node mRoot;

    public AnimationTests()
    {
        mLayouts.Add(("clips", cClips));
        mNode = mLayouts.Build("""<node><Panel/><node name="Root" scale="0"><PanelGroup Alpha="0.3"/><Image/></node></node>""");
        mPanel = mNode.Get<Panel>()!;
        mRoot = mNode.Child("Root")!;
    }

    public void Dispose()
    {
        // Makes an empty log part of every test here, so an unexpected message fails a test whose
        // own checks all held.
        Assert.Empty(mLayouts.Logged);
        mLayouts.Dispose();
    }

    /// <summary>
    /// Reuses the Animator that is already there, so a second call swaps the controller on the same
    /// component and a variable from the first call stays valid.
    /// </summary>
    Animator Play(string controller)
    {
        var animator = mNode.Get<Animator>() ?? mNode.Add<Animator>();
        animator.Controller = Assets.Load<Controller>(controller);
        return animator;
    }

    /// <summary>
    /// One step is 0.05 s. For clips the first step after a start shows time 0, so n steps reach (n
    /// - 1) * 0.05 s.
    /// </summary>
    static void Steps(int count)
    {
        for (var i = 0; i < count; i++) Loop.Step(0.05f);
    }

    /// <summary>
    /// Both are rounded to three digits so that sums of 0.05 can be compared exactly within a
    /// tuple.
    /// </summary>
    float Alpha => MathF.Round(mRoot.Get<PanelGroup>()!.Alpha, 3);
    float Scale => MathF.Round(mRoot.LocalScale.X, 3);

    [Fact]
    public void APanelPopsInAndOutAndTellsOnce()
    {
        var animator = Play("show");
        Steps(1);
        Assert.Equal((0.5f, 0f), (Scale, Alpha));
        // Three steps stand at 0.1 s: the scale is halfway from 0.5 to 1.5 and the alpha halfway
        // from 0 to 1.
        Steps(2);
        Assert.Equal((1f, 0.5f), (Scale, Alpha));
        Steps(30);
        Assert.Equal((1f, 1f), (Scale, Alpha));
        // The time runs on past the end of a clip that doesn't loop: 33 steps are 1.6 s, four
        // times the length of 0.4 s.
        Assert.Equal(4, animator.NormalizedTime, 0.01f);

        Play("hide");
        Assert.Equal(0, animator.NormalizedTime);
        // Four steps only reach 0.15 s, so the event at 0.2 s must still be waiting; the ten after
        // them pass it, and it may fire only once.
        Steps(4);
        Assert.Equal(0, mPanel.vCalls);
        Steps(10);
        // The scale stays at 1 because "hide" has no track for it.
        Assert.Equal((1f, 0f, 1), (Scale, Alpha, mPanel.vCalls));

        // What the authors set, not what an earlier controller left.
        animator.Rebind();
        Assert.Equal((0f, 0.3f), (Scale, Alpha));
    }

    [Fact]
    public void ClipsWriteAnyField()
    {
        var player = mNode.Add<ClipPlayer>();
        player.Clip = Assets.Load<Clip>("fields");
        player.Play();
        Steps(1);
        Assert.Equal((false, "a", true), (mPanel.vActive, mPanel.vWord, mRoot.Active));
        // Thirteen steps are 0.6 s. Numbers, vectors and colours lie between their keys, while the
        // bools and the word jump at 0.5 s.
        Steps(12);
        Assert.Equal((6f, true, "b", false), (MathF.Round(mPanel.vLevel, 3), mPanel.vActive, mPanel.vWord, mRoot.Active));
        // The track names only the z part, so the other three must keep their zeros.
        Assert.Equal(new(0, 0, 3, 0), mPanel.vValue);
        Assert.True(Vector3.Distance(new(6, 12, 18), mNode.LocalPosition) < 0.001f);
        Assert.Equal(0.4f, mRoot.Get<Image>()!.Color.A, 0.001f);
        Steps(20);
        Assert.False(player.Playing);
        // The clip ended at 1 s, and a player that has ended must no longer write over values set
        // from elsewhere.
        mPanel.vLevel = 99;
        Steps(1);
        Assert.Equal(99, mPanel.vLevel);
    }

    [Fact]
    public void ALoopTellsEachRound()
    {
        mNode.Add<ClipPlayer>().Clip = Assets.Load<Clip>("round");
        mNode.Get<ClipPlayer>()!.Play();
        // 37 steps are 1.8 s, with the event due at 0.25, 0.75, 1.25 and 1.75 s: four calls of
        // Count(2).
        Steps(1 + 36);
        Assert.Equal(2 * 4, mPanel.vCalls);
    }

    [Fact]
    public void MovesFollowTheirConditions()
    {
        var animator = Play("button");
        Steps(20);
        Assert.Equal("Rest", animator.State);
        animator.Set("Down", true);
        // No such parameter exists in the controller; setting it must neither throw nor log, which
        // Dispose checks.
        animator.Set("Unknown", 4);
        Steps(1);
        Assert.Equal(("Pressed", 0f), (animator.State, Alpha));
        // At 0.05 s the clip itself asks for an alpha of 0.25, and the blend of 0.2 s is a quarter
        // done as well, which gives 0.0625.
        Steps(1);
        // A quarter of the way from the 0 it came from to what the clip says.
        Assert.Equal(0.25f * 0.25f, Alpha, 0.001f);
        animator.Trigger("Hit");
        Steps(1);
        Assert.Equal("Flash", animator.State);
        Steps(2);
        // Down has to be off before Flash ends, or Rest would lead straight on to Pressed.
        animator.Set("Down", false);
        Assert.Equal("Flash", animator.State);
        Steps(4);
        Assert.Equal("Rest", animator.State);
        // Level is an int and drops the fraction: 2.9 counts as 2, which isn't above 2. Rounded to
        // 3 it would lead to High.
        animator.Set("Level", 2.9f);
        Steps(1);
        Assert.Equal("Rest", animator.State);
        animator.Set("Level", 9);
        // Bent takes its time from Bend as a share of the clip, not in seconds: 0.25 of 2 s is 0.5
        // s, where vLevel is 0.25. Three steps leave room for the way through High.
        animator.Set("Bend", 0.25f);
        Steps(3);
        Assert.Equal(("Bent", 0.25f), (animator.State, mPanel.vLevel));
    }

    [Fact]
    public void SwitchedOffItFreezesAsleepItForgets()
    {
        var animator = Play("button");
        animator.Set("Down", true);
        Steps(3);
        // Switching off the component keeps state, parameters and written values, and it goes on
        // from there when switched on again.
        animator.Enabled = false;
        var alpha = Alpha;
        Steps(3);
        Assert.Equal((alpha, "Pressed", true), (Alpha, animator.State, animator.GetBool("Down")));
        animator.Enabled = true;
        Steps(1);
        Assert.Equal("Pressed", animator.State);
        Assert.NotEqual(alpha, Alpha);
        animator.Enabled = false;
        // Putting the node to sleep resets the state and the parameters, even though the animator
        // is already disabled.
        mNode.Active = false;
        Assert.Equal(("Rest", false), (animator.State, animator.GetBool("Down")));
    }

    [Theory]
    [InlineData(TweenStyle.Once, 0.5f, 1f)]
    [InlineData(TweenStyle.Loop, 0.5f, 0.25f)]
    [InlineData(TweenStyle.PingPong, 0.5f, 0.75f)]
    public void TweensRunInTheirStyle(TweenStyle style, float half, float later)
    {
        var tween = mRoot.Add<TweenScale>();
        (tween.Duration, tween.Delay, tween.Style, tween.From, tween.To) = (0.2f, 0.1f, style, Vector3.Zero, new(2));
        var finished = 0;
        tween.Finished.Add(() => finished++);
        tween.ResetToBeginning();
        // Unlike with clips, the first step already counts: two steps use up the delay of 0.1 s,
        // and two more are half of the 0.2 s duration.
        Steps(2);
        Assert.Equal(0, Scale);
        Steps(2);
        Assert.Equal(half * 2, Scale);
        // Seven steps are 0.25 s after the delay, or 1.25 durations: Once stays at 1, Loop is at
        // 0.25 again and PingPong has come back to 0.75.
        Steps(3);
        Assert.Equal(later * 2, Scale);
        Steps(3);
        // Only Once comes to rest: it tells Finished a single time and disables itself, while the
        // other two stay enabled and tell nothing.
        Assert.Equal(style == TweenStyle.Once ? 2 : Scale, Scale);
        Assert.Equal((style == TweenStyle.Once ? 1 : 0, style != TweenStyle.Once), (finished, tween.Enabled));
        tween.Frozen = true;
        var before = Scale;
        Steps(2);
        Assert.Equal(before, Scale);
    }

    [Fact]
    public void ATweenRunsBackFromWhereItIs()
    {
        var tween = mRoot.Add<TweenCGAlpha>();
        tween.Duration = 0.2f;
        tween.ResetToBeginning();
        // Three steps of a quarter each reach 0.75; turned round there, the next step gives 0.5
        // instead of starting from the far end.
        Steps(3);
        tween.PlayReverse();
        Steps(1);
        Assert.Equal(0.5f, Alpha);
        Steps(5);
        Assert.Equal((0f, false), (Alpha, tween.Enabled));
        // The tween disabled itself at 0, so playing forward must also enable it again.
        tween.PlayForward();
        Steps(1);
        Assert.Equal(0.25f, Alpha);
    }

    [Fact]
    public void CurvesHoldTheirEndsAndRefuseTakenTimes()
    {
        var curve = new Curve((0, 1), (1, 3));
        Assert.False(curve.AddKey(1, 9));
        Assert.True(curve.AddKey(0.5f, 3));
        // Outside its keys the curve keeps the nearest end value, and between them it runs
        // straight: 0.25 lies halfway from 1 to 3.
        Assert.Equal([1, 1, 2, 3, 3, 3], new[] { -1, 0, 0.25f, 0.5f, 0.75f, 2 }.Select(curve.At));
        curve.Smooth(1);
        // Both neighbouring keys hold 3, so straight lines would give exactly 3 here; smoothing
        // makes the curve swing above them.
        Assert.True(curve.At(0.75f) > 3.1f);
        // Keys are written value first, then time: white at 1 and black at 0, given out of order,
        // and alpha 1 reached at 0.5. That makes the alpha 0.5 at 0.25.
        var gradient = new Gradient { Colors = [new(Color.White, 1), new(Color.Black, 0)], Alphas = [new(0, 0), new(1, 0.5f)] };
        var keys = gradient.Colors;
        // Writing to the array read back must not turn the black end white, or the colour at 0.25
        // would be white.
        keys[0].Color = Color.White;
        Assert.Equal(new(0.25f, 0.25f, 0.25f, 0.5f), gradient.At(0.25f));
        Assert.Equal(Color.White, gradient.At(5));
    }
}
