/*
 * Checks with weak references that a left hole and a destroyed screen can be collected. Helpers
 * that are never inlined create or gather the objects and hand back only weak references, so no
 * local variable of the test keeps them alive. Forgotten then forces a collection and names the
 * types that survived.
 */
using System.Runtime.CompilerServices;

namespace TeeSurge.Tests;

/// <summary>What is over must not stay in memory, whoever still holds a piece of it.</summary>
[Collection("Loop")]
public sealed class LeftStageTests
{
    [Fact]
    public void NothingKeepsAHoleThatWasLeft()
    {
        using HoleStage stage = new(112);
        stage.Until(() => stage.Hole.aEnableShot, "the first turn");
        stage.Release(stage.Hole.mTargetInfo!.aSimulationTargetPos, 1000);
        stage.Until(() => stage.Hole.aEnableShot, "the second turn", 60);
        var (left, held) = Leave("Stage");
        // With an empty list the check below would pass without proving anything.
        Assert.NotEmpty(left);
        // The stage now finds the new hole, so this waits for the next one to be in play before
        // memory is checked.
        stage.Until(() => stage.Hole.aEnableShot, "the first turn of the next hole");
        Forgotten(left);
        // Without this the picture could be collected early, and the test would no longer show
        // that holding it keeps nothing else.
        GC.KeepAlive(held);
    }

    [Fact]
    public void FacesThatWereNeverShownDontKeepTheirScreens()
    {
        Loop.Reset();
        var slot = FillHidden();
        Loop.Step(1 / 60f);
        // A second slot with a profile of the same kind is set up after the first is destroyed,
        // and the first must be free after that.
        new Node("Another").Add<CommonUserSlot>().Init(new LDRankerProfile());
        Forgotten([slot]);
        Loop.Reset();
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference FillHidden()
    {
        // Inactive before the slot is added, so the screen is never shown.
        var slot = new Node("Screen") { Active = false }.Add<CommonUserSlot>();
        slot.Init(new LDRankerProfile());
        EngineObject.Destroy(slot.Node);
        return new(slot);
    }

    /// <summary>After a click, and somebody goes on holding a picture of the old screen.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static (WeakReference[] Left, object Held) Leave(string scene)
    {
        WeakReference[] left =
        [
            .. Node.FindAll<CourseView>().Select(view => new WeakReference(view.Course)),
            .. Node.FindAll<Text>().Select(text => new WeakReference(text)),
        ];
        var button = Node.FindAny<UIToggleViewButton>()!.Node.GetBelow<BaseButton>()!;
        // The three events make one whole click on the button just before its screen is left.
        button.PointerEnter(new());
        button.PointerDown(new());
        button.PointerUp(new());
        var held = Node.FindAll<Image>()[^1];
        Scenes.Load(scene);
        Loop.Step(1 / 60f);
        // A destroyed engine object counts as false, although the reference to it still exists.
        Assert.False(held);
        return (left, held);
    }

    static void Forgotten(WeakReference[] left)
    {
        GC.Collect();
        // Objects with finalizers survive the first collection; once those have run, the second
        // can free them.
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.Empty(left.Where(thing => thing.IsAlive).Select(thing => thing.Target!.GetType().Name));
    }
}
