/*
 * Exercises components one by one on bare nodes: countdown, time scale, scene helpers, popups,
 * camera, arrow and blended materials. Make builds a node with its component, and Seconds or
 * Frames then lets the loop run before the results are compared. Many expectations depend on
 * whether a frame has passed between two calls, so steps can't be reordered or merged freely. A
 * node that has been destroyed converts to false, which is how several tests tell it from one
 * merely switched off.
 */
namespace TeeSurge.Tests;

/// <summary>What scenes may carry and none does today: it runs here or nowhere.</summary>
[Collection("Loop")]
public sealed class SpareTests : InputFixture
{
    const float cFrame = 0.02f;

    /// <summary>
    /// The node sleeps while the component is added and set runs, so the component first becomes
    /// active with its fields and parent in place.
    /// </summary>
    static T Make<T>(Action<T>? set = null, Node? parent = null) where T : Component, new()
    {
        var node = new Node("N") { Active = false };
        if (parent) node.SetParent(parent, false);
        var made = node.Add<T>();
        set?.Invoke(made);
        node.Active = true;
        return made;
    }

    /// <summary>
    /// Rounds because the division is inexact in floating point: 0.1 s must be 5 frames of 0.02 s,
    /// not 4.
    /// </summary>
    static void Seconds(float time) => Frames((int)MathF.Round(time / cFrame), cFrame);

    [Fact]
    public void CountdownsShowPauseAndEnd()
    {
        var ends = 0;
        var timer = Make<CountdownTimer>(t => (t.vUIText, t.vStartTime, t.aOnCountdownEndDelegate) = (t.Node.Add<Text>(), 1, () => ends++), mCanvas);
        // Under a minute the text is seconds and hundredths, cut and not rounded (9.456 is 09:45);
        // from a minute on it is minutes and seconds.
        foreach (var (time, text) in ((float, string)[])[(9.456f, "09:45"), (75.9f, "1:15")])
        {
            timer.SetCountdown(time);
            Assert.Equal(text, timer.vUIText!.Value);
        }
        timer.aIsPaused = true;
        Seconds(1);
        Assert.Equal(75.9f, timer.aTimer);
        timer.aIsPaused = false;
        timer.StartCountdown(0.1f);
        Seconds(0.2f);
        Assert.Equal((1, "00:00"), (ends, timer.vUIText!.Value));
        // A countdown of zero ends within the call, without a frame.
        timer.StartCountdown(0);
        Assert.Equal(2, ends);
        timer.StartCountdown(5);
        // Stopping counts as an end too, but it is reported only once frames run.
        timer.StopCountdown();
        Seconds(0.1f);
        Assert.Equal(3, ends);
        timer.StartCountdown(5);
        timer.StopCountdown();
        // Starting again before a frame has run withdraws the end that the stop had pending: ends
        // stays 3, and one second later 4 of the 5 remain.
        timer.StartCountdown(5);
        Seconds(1);
        Assert.Equal((4, 3), ((int)MathF.Round(timer.aTimer), ends));
    }

    [Fact]
    public void HeldKeysMultiplyTheTimeScaleAndPauseWins()
    {
        var time = Make<PlayTime>();
        // Replaces the held keys altogether, so each result below depends only on the keys of its
        // own call.
        float With(params Key[] keys)
        {
            mDevice.Keys.Clear();
            mDevice.Keys.UnionWith(keys);
            Frames();
            return Clock.Scale;
        }
        Assert.Equal([10, 0.1f, 10, 1, 0.1f], [With(Key.Space), With(Key.Space, Key.LeftShift), With(Key.Space), With(), With(Key.S)]);
        // Pausing and resuming act on the scale at once; no frame is needed for the 0.
        time.PauseTime(true);
        Assert.Equal(0, Clock.Scale);
        time.PauseTime(false);
        Assert.Equal(1, With());
    }

    [Fact]
    public void ThingsOfASceneComeGoAndFollow()
    {
        Node one = new("1"), two = new("2"), root = new("Root"), away = new("Away");
        var gone = Make<NonPlayObject>().Node;
        // Both nodes go dark on activation and return one at a time: the first within 0.1 s, the
        // second not until later.
        Make<IntervalActive>(c => c.vActiveObjects = [one, two]);
        Assert.Equal((false, false), (one.Active, two.Active));
        Seconds(0.1f);
        Assert.Equal((false, true, false), ((bool)gone, one.Active, two.Active));
        Seconds(0.5f);
        Assert.True(two.Active);

        // Its parent moves by 10, but the locked node keeps its world position.
        var locked = Make<PositionLock>(null, away);
        var follower = Make<TensionObject>(c => c.vLinkTransform = away);
        away.Position = new(10, 0, 0);
        Frames();
        Assert.Equal(0, locked.Node.Position.X);
        // The follower closes only a part of the gap in a frame: 10 * 4 / 60, about 0.67.
        Assert.Equal(10 * 4 / 60f, follower.Node.Position.X, 3);

        var lent = new Node("Lent", away) { LocalPosition = new(1, 2, 3) };
        // Enabling hangs the lent node under the root and disabling hands it back to its former
        // parent; its local position is the same throughout.
        var sharing = Make<ChildrenSharingObject>(c => (c.vSharingRoot, c.vSharingTransforms) = (root, [lent]));
        Assert.Equal((root, new Vector3(1, 2, 3)), (lent.Parent, lent.LocalPosition));
        sharing.Enabled = false;
        Assert.Equal((away, new Vector3(1, 2, 3)), (lent.Parent, lent.LocalPosition));

        TimeUtil.get.AccelTime(3f);
        // While enabled this holds the scale at 1, and on being disabled it restores the 3 that
        // was set before.
        var calm = Make<TimePauseObject>();
        Assert.Equal(1, Clock.Scale);
        calm.Enabled = false;
        Assert.Equal(3, Clock.Scale);
    }

    [Fact]
    public void SimplePopupsLieOverOneAnotherAndCancelOnce()
    {
        var manager = Make<PopUpManager>();
        var cancels = 0;
        PopUpManagerObject[] open = [Make<PopUpManagerObject>(), Make<PopUpManagerObject>(), Make<PopUpManagerObject>(p => p.vCancelAction = _ => cancels++)];
        // Each further popup lies 15 nearer along negative Z than the one before.
        Assert.Equal([0, -15, -30], open.Select(p => p.Node.LocalPosition.Z));
        open[2].OnClickDestroy();
        // A second click in the same frame must neither call the cancel action again nor take
        // another popup off the stack.
        open[2].OnClickDestroy();
        Frames();
        Assert.Equal((1, 2), (cancels, manager.aStackCount));
        var stubborn = Make<PopUpManagerObject>(p => p.vIgnoreBackBtn = true);
        // Returns true although the popup stays open: the request counts as handled.
        Assert.True(stubborn.TryClosePopUp());
        Frames();
        Assert.True(stubborn);
    }

    [Fact]
    public void AQuarterViewPansZoomsAndForgetsWhatIsFar()
    {
        var changes = 0;
        var view = Make<QuaterViewCameraSet>(v => v.Node.Add<Camera>());
        Frames();
        view.aOnZoomChangedDelegate = () => changes++;
        // Values above 100 are pulled back to 100, and since that was the value already, no change
        // is reported.
        view.vZoomOutPercent = 130;
        Frames();
        Assert.Equal((100, 0), (view.vZoomOutPercent, changes));
        view.vZoomOutPercent = 50;
        Frames();
        Assert.Equal(1, changes);
        // At 50 percent the distance is 10 + 90 * 0.25 = 32.5, the quarter being one half squared.
        Assert.Equal(10 + 90 * 0.25f, Vector3.Distance(view.Node.Position, view.aCameraCenter), 2);

        Plane ground = new(0, 1, 0, 0);
        Vector2 middle = new(540, 960);
        var before = view.aViewCenter.X;
        view.DragMove(ground, middle, middle + new Vector2(50, 0), 0, 1);
        // Dragging to the right moves the centre left, so the ground goes along with the finger.
        Assert.True(view.aViewCenter.X < before);
        view.Zoom(ground, middle + new Vector2(200, 100), 0.5f);
        Assert.Equal(25, view.vZoomOutPercent, 2);

        view.vPerspectiveZoomInfo.vFarViewArea = view.vPerspectiveZoomInfo.vCloseViewArea = new(-500, -500, 2000, 2000);
        Node far = new("Far") { Position = new(1000, 0, 0) }, near = new("Near") { Position = new(0, 0, 190) };
        view.AddVisibleObject(far);
        view.AddVisibleObject(near);
        // Moves the centre so that one node is 70 away and the other over 1000; the distant one is
        // destroyed, not just hidden.
        view.aViewCenter = new(0, 0, 260);
        Frames(2);
        Assert.Equal((false, true), ((bool)far, (bool)near));
    }

    [Fact]
    public void ArrowsHideStretchAndBend()
    {
        var arrow = Make<ArrowMesh>(a => a.Node.Add<ClipPlayer>());
        Frames();
        // An arrow of length 3 is hidden. One of 10 keeps its scale and is set back to -20, while
        // one of 40 lies at its end point and is stretched, further along Z when it points
        // sideways.
        foreach (var (end, shown, place, scale) in ((Vector3, bool, Vector3, Vector3)[])
            [
                (new(0, 0, 3), false, default, Vector3.One), (new(0, 0, 10), true, new(0, 0, -20), Vector3.One),
                (new(0, 0, 40), true, new(0, 0, 40), new(2, 1, 2)), (new(40, 0, 0), true, new(40, 0, 0), new(2, 1, 2.5f)),
            ])
        {
            arrow.SetArrow(default, end, 0);
            Assert.Equal(shown, arrow.Node.Active);
            Assert.True(Vector3.Distance(place, arrow.Node.Position) + Vector3.Distance(scale, arrow.Node.LocalScale) < 0.01f);
        }
    }

    [Fact]
    public void AScenesMaterialsBlendFromStateToState()
    {
        static Material Made(float value)
        {
            var made = new Material("state");
            made.Set("_X", value);
            return made;
        }
        MaterialTransitionSet set = new() { vLerpMaterials = [Made(0), Made(10), Made(20)] };
        var manager = Make<MaterialTransitionManager>(m => m.vMaterialTransitionSets = [set]);
        var view = new Node("View").Add<MeshView>();
        view.Shared = [set.vLerpMaterials[0]];
        Make<MaterialTransition>().ApplyTransition(view.Node);
        // The blend starts at 60 and not at 59.9. It takes about five seconds: after 2.5 the value
        // is near 5 on its way from 0 to 10, and after 5.5 it rests at 10.
        manager.UpdateTransition(59.9f);
        Assert.False(set.aIsUpdating);
        manager.UpdateTransition(60);
        Seconds(2.5f);
        Assert.InRange(view.Shared[0]!.GetFloat("_X"), 4.5f, 5.5f);
        Seconds(3);
        Assert.Equal((false, 10), (set.aIsUpdating, view.Shared[0]!.GetFloat("_X")));
    }
}
