/*
 * Gives the phases of each flow an enum label and lets the flow's owner hang actions on them
 * instead of deriving classes. StateManager drives them: on a change the old state's OnExit runs
 * before the new one's OnEnter, and then OnUpdate follows. The net state of a tour also counts
 * repeated entries and keeps a second clock.
 */
namespace TeeSurge;

/// <summary>A state of one flow: its label and what the flow's owner does in it.</summary>
public abstract class FlowState<TLabel>(TLabel pState) : ObjectState where TLabel : struct, Enum
{
    public Action? EnterAction, UpdateAction, ExitAction;

    public TLabel aState { get; } = pState;

    public override void OnEnter(ObjectState? pPrevState)
    {
        // The base goes first, so EnterAction already sees the new previous state and an elapsed
        // time of 0.
        base.OnEnter(pPrevState);
        EnterAction?.Invoke();
    }

    public override void OnUpdate(double pDelta)
    {
        // UpdateAction sees the elapsed time with this delta included.
        base.OnUpdate(pDelta);
        UpdateAction?.Invoke();
    }

    public override void OnExit() => ExitAction?.Invoke();
    /// <summary>
    /// Same unit as the update deltas; the next entry sets it to 0 again.
    /// </summary>
    public void AddElapsedTime(int pTime) => aElapsedTime += pTime;
    public void SetElapsedTime(int pTime) => aElapsedTime = pTime;
}

public enum GolfTourEState { EWait, EPlaying, EEnd }
public sealed class GolfTourState(GolfTourEState pState) : FlowState<GolfTourEState>(pState)
{
    public static GolfTourState Create(GolfTourEState pState) => new(pState);
}

public enum GolfTourENetState { EWait, EResume, ESpike, EPending, EOtherPending, EEnd }
public sealed class GolfTourNetState(GolfTourENetState pState) : FlowState<GolfTourENetState>(pState)
{
    /// <summary>How often the state was entered from itself.</summary>
    public int aRepeatCnt { get; private set; }
    /// <summary>
    /// Moves only through AddCheckTime, so it can be restarted without touching aElapsedTime.
    /// </summary>
    public float aCheckTime { get; private set; }

    public static GolfTourNetState Create(GolfTourENetState pState) => new(pState);

    public override void OnEnter(ObjectState? pPrevState)
    {
        // Counted before the base call, because that runs EnterAction, which may read it. Two
        // re-entries in a row give 1 and 2; coming from another state gives 0.
        aRepeatCnt = ReferenceEquals(pPrevState, this) ? aRepeatCnt + 1 : 0;
        aCheckTime = 0;
        base.OnEnter(pPrevState);
    }

    public void AddCheckTime(float pSeconds) => aCheckTime += pSeconds;
    public void ResetCheckTime() => aCheckTime = 0;
}

public enum GolfMatchingEState { EDefault, EWaiting, EHandShake, ECancel, EToFront, EMatched, EToStage, ETimeOut }
public sealed class GolfMatchingState(GolfMatchingEState pState) : FlowState<GolfMatchingEState>(pState)
{
    public static GolfMatchingState Create(GolfMatchingEState pState) => new(pState);
}

public enum GolfLoadingEState { EDefault, EAnalytic, EFirebaseMessage, EMaintenance, EAssetBundle, ELogin, EFrontScene, EStageLoadingScene, EStageScene }
public sealed class GolfLoadingState(GolfLoadingEState pState) : FlowState<GolfLoadingEState>(pState)
{
    public static GolfLoadingState Create(GolfLoadingEState pState) => new(pState);
}

public enum GolfHoleEState { EWait, EIntro, EDrag, EAnimated, EEnd }
/// <summary>
/// Adds only its label type, so a label of another flow doesn't compile here. Which state may
/// follow which is set with MakeTransition.
/// </summary>
public sealed class GolfHoleState(GolfHoleEState pState) : FlowState<GolfHoleEState>(pState)
{
    public static GolfHoleState Create(GolfHoleEState pState) => new(pState);
}

public enum EmoticonBotEState { EWaitEvent, EActiveEvent, ESleepEvent }
public sealed class EmoticonBotState(EmoticonBotEState pState) : FlowState<EmoticonBotEState>(pState)
{
    public static EmoticonBotState Create(EmoticonBotEState pState) => new(pState);
}
