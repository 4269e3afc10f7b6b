/*
 * Pins down the order in which the loop calls hooks, resumes routines, copies and destroys nodes,
 * and changes scenes. Teller components and routines add words to the shared list sSeen, and Seen
 * joins and empties it, so each check covers only what happened since the last one. The
 * constructor resets the loop and lets errors through, so that a failing hook fails the test;
 * Dispose undoes this.
 */
using System.Collections;

namespace TeeSurge.Tests;

/// <summary>
/// Tests of one loop run one after another and on one thread, to which the window's graphics belong. A test that
/// waits for a task would move those after it to another thread, so none of them returns one.
/// </summary>
[CollectionDefinition("Loop", DisableParallelization = true)]
public class LoopCollection;

[Collection("Loop")]
public sealed class LoopTests : IDisposable
{
    static readonly List<string> sSeen = [];

    class Teller : Component
    {
        void Say(string what) => sSeen.Add($"{Node.Name} {what}");
        protected override void WhenCreated() => Say("created");
        protected override void WhenEnabled() => Say("enabled");
        protected override void WhenStarted() => Say("started");
        protected override void EachFrame() => Say("frame");
        protected override void AfterFrame() => Say("after");
        protected override void WhenDisabled() => Say("disabled");
        protected override void WhenDestroyed() => Say("destroyed");
    }

    /// <summary>
    /// The negative order puts its frame hooks before those of a plain Teller, even on a child
    /// node.
    /// </summary>
    [Order(-5)]
    sealed class Early : Teller;

    /// <summary>
    /// Has a field for each case a copy must handle: a node inside, a component outside, a list and
    /// a delegate.
    /// </summary>
    sealed class Holder : Component
    {
        public Node? Inside;
        public Holder? Friend;
        public List<int> Numbers = [];
        public Action? Callback;
    }

    public LoopTests()
    {
        Loop.Reset();
        Loop.ThrowErrors = true;
        sSeen.Clear();
    }

    public void Dispose()
    {
        Loop.ThrowErrors = false;
        Loop.Reset();
    }

    static string Seen()
    {
        var text = string.Join(", ", sSeen);
        sSeen.Clear();
        return text;
    }

    [Fact]
    public void NoTestOfTheLoopLeavesItsThread()
    {
        // Finds the classes by the collection's name in their attribute, so a new test class is
        // covered without being listed here.
        var tests = typeof(LoopTests).Assembly.GetTypes()
            .Where(t => t.CustomAttributes.Any(a => a.AttributeType == typeof(CollectionAttribute) && "Loop".Equals(a.ConstructorArguments[0].Value))).ToArray();
        Assert.DoesNotContain(tests.SelectMany(t => t.GetMethods()), m => typeof(Task).IsAssignableFrom(m.ReturnType));
        // Fixtures count too: one with an asynchronous start could also move the tests to another
        // thread.
        Assert.DoesNotContain(tests.Concat(tests.SelectMany(t => t.GetInterfaces()).SelectMany(i => i.GetGenericArguments())), typeof(IAsyncLifetime).IsAssignableFrom);
    }

    [Fact]
    public void HooksFollowBuildingSwitchingCloningAndDestroying()
    {
        var a = new Node("A");
        a.Add<Teller>();
        var b = new Node("B", a);
        b.Add<Early>();
        Assert.Equal("A created, A enabled, B created, B enabled", Seen());
        Loop.Step(0.01f);
        // Creation went from parent to child, but start and frame hooks go by order, so B's Early
        // comes before A.
        Assert.Equal("B started, A started, B frame, A frame, B after, A after", Seen());

        a.Active = false;
        Assert.Equal("A disabled, B disabled", Seen());
        Loop.Step(0.01f);
        Assert.Equal("", Seen());

        var copy = EngineObject.Clone(a);
        // The copy is inactive like the node it came from, so its hooks wait until it is switched
        // on.
        Assert.Equal("", Seen());
        copy.Name = "C";
        copy.Active = true;
        Assert.Equal("C created, C enabled, B created, B enabled", Seen());

        EngineObject.Destroy(copy);
        // Destroy takes effect in the next step; until then the object counts as alive. Afterwards
        // it compares equal to null, though the variable still holds it.
        Assert.True(copy);
        Loop.Step(0.01f);
        Assert.Equal("C disabled, B disabled, C destroyed, B destroyed", Seen());
        Assert.True(copy == null);

        // It never was active, so there is nothing to end.
        var never = new Node("N") { Active = false };
        never.Add<Teller>();
        EngineObject.DestroyNow(never);
        Assert.Equal("", Seen());
    }

    [Fact]
    public void ACopyTurnsReferencesInsideToItself()
    {
        var outside = new Node("Outside").Add<Holder>();
        var template = new Node("T").Add<Holder>();
        template.Inside = new Node("Child", template.Node);
        template.Friend = outside;
        template.Numbers.Add(4);
        template.Callback = () => { };
        var copy = EngineObject.Clone(template);
        // A reference to something within the copied tree now points to the copy's own child,
        // while one to the outside stays as it was.
        Assert.Same(copy.Node.Child("Child"), copy.Inside);
        Assert.Same(outside, copy.Friend);
        copy.Numbers.Add(5);
        // The list is copied too, so the 5 added to the copy doesn't reach the template.
        Assert.Equal([4], template.Numbers);
        Assert.Null(copy.Callback);
    }

    [Fact]
    public void RoutinesThatShareAWaitKeepTheirOwnTime()
    {
        var owner = new Node("R").Add<Holder>();
        // One wait object serves both routines, so the time that has passed must be kept per
        // routine and not in the wait.
        var wait = Wait.Seconds(0.1f);
        IEnumerator Steps(string name)
        {
            sSeen.Add(name + "1");
            yield return wait;
            sSeen.Add(name + "2");
        }
        IEnumerator Outer()
        {
            yield return owner.Run(Steps("a"));
            sSeen.Add("outer");
        }
        owner.Run(Outer());
        Assert.Equal("a1", Seen());
        Loop.Step(0.05f);
        owner.Run(Steps("b"));
        Loop.Step(0.05f);
        // Routine a began at 0 and is due at 0.1, which is now; b began at 0.05 and is due at
        // 0.15, one step later. The outer routine goes on in the same step in which a ends.
        Assert.Equal("b1, a2, outer", Seen());
        Loop.Step(0.05f);
        Assert.Equal("b2", Seen());

        owner.Run(Steps("c"));
        owner.Node.Active = false;
        Loop.Step(1);
        // Switching the node off ends its routine: even a full second doesn't bring c2.
        Assert.Equal("c1", Seen());
    }

    [Fact]
    public void StopAllFromInsideLetsTheStepFinishAndLaterRoutinesLive()
    {
        var owner = new Node("R").Add<Holder>();
        IEnumerator Later()
        {
            yield return null;
            sSeen.Add("later");
        }
        IEnumerator Self()
        {
            yield return null;
            // Stops this very routine. It still runs to its next yield, so "rest" is seen and
            // "never" isn't, and Later, started after the stop, isn't caught by it.
            owner.StopAll();
            owner.Run(Later());
            sSeen.Add("rest");
            yield return null;
            sSeen.Add("never");
        }
        owner.Run(Self());
        Loop.Step(0.01f);
        Loop.Step(0.01f);
        Loop.Step(0.01f);
        Assert.Equal("rest, later", Seen());
    }

    [Fact]
    public void ARoutineThatIsCutAndFailsInItsLastWordsTakesNobodyAlong()
    {
        // The finally blocks below throw on purpose; with errors let through, the first would end
        // the step.
        Loop.ThrowErrors = false;
        static IEnumerator Steps(string name)
        {
            try
            {
                yield return Wait.Seconds(9);
            }
            finally
            {
                sSeen.Add(name);
                throw new FormatException(name);
            }
        }
        var owner = new Node("R").Add<Teller>();
        owner.Run(Steps("a"));
        owner.Run(Steps("b"));
        Loop.Step(0.01f);
        Seen();
        EngineObject.Destroy(owner.Node);
        Loop.Step(0.01f);
        // Both routines are cut between the disabled and destroyed hooks, and the failure of a
        // stops neither b nor the destruction.
        Assert.Equal("R disabled, a, b, R destroyed", Seen());
    }

    [Fact]
    public void SceneChangesDestroyWhatIsNotKept()
    {
        Scenes.Register("One", () => new Node("One").Add<Teller>());
        Scenes.Register("Two", () => new Node("Two").Add<Teller>());
        var kept = new Node("Kept");
        Node.Keep(kept);
        Scenes.Loaded += name => sSeen.Add("loaded " + name);
        Scenes.Load("One");
        // Load only asks for the change, which happens in the next step.
        Assert.Null(Node.Find("One"));
        Loop.Step(0.01f);
        Assert.Equal("One created, One enabled, loaded One, One started, One frame, One after", Seen());
        var load = Scenes.LoadAhead("Two");
        load.Allow = false;
        Loop.Step(0.01f);
        // While Allow is false, progress halts at 0.9 and the old scene stays.
        Assert.Equal(0.9f, load.Progress);
        Seen();
        load.Allow = true;
        Loop.Step(0.01f);
        // The old scene is destroyed before the new one is built.
        Assert.StartsWith("One disabled, One destroyed, Two created, Two enabled, loaded Two", Seen());
        Assert.True(load.Done);
        Assert.Same(kept, Node.Find("Kept"));
    }

    [Fact]
    public void PosesAreLeftHandedAndKeepTheWorldPoseOnANewParent()
    {
        var a = new Node("A") { Position = new(1, 0, 0), Angles = new(0, 90, 0) };
        // A turn of 90 degrees about Y takes forward from Z to positive X, as left-handed axes
        // have it.
        Assert.Equal(1, a.Forward.X, 5);
        Assert.Equal(90, a.Angles.Y, 3);
        var b = new Node("B") { Position = new(3, 2, 1), Angles = new(20, 30, 40) };
        b.Parent = a;
        Assert.True(System.Numerics.Vector3.Distance(new(3, 2, 1), b.Position) < 1e-4f);
        Assert.Equal(30, b.Angles.Y, 2);
        Assert.Equal(20, b.Angles.X, 2);
        a.Position += System.Numerics.Vector3.UnitY;
        // Setting the parent left the world pose alone, but B now follows A: raised by 1, its
        // height goes from 2 to 3.
        Assert.Equal(3, b.Position.Y, 4);
    }
}
