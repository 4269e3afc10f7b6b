namespace TeeSurge;

/// <summary>One state of a flow, with named ways to others.</summary>
public class ObjectState
{
    readonly Dictionary<string, ObjectState> mTransitions = [];

    public ObjectState? aPrevState { get; set; }
    public double aElapsedTime { get; set; }

    public virtual void OnEnter(ObjectState? pPrevState)
    {
        aPrevState = pPrevState;
        aElapsedTime = 0;
    }

    public virtual void OnUpdate(double pDelta) => aElapsedTime += pDelta;
    public virtual void OnExit() { }

    public void MakeTransition(string pName, ObjectState pState)
    {
        if (!mTransitions.TryAdd(pName, pState)) Logger.Log($"Duplicated Transition - {pName} - {pName}");
    }

    public ObjectState? GetTransition(string pName)
    {
        if (mTransitions.TryGetValue(pName, out var state)) return state;
        Logger.Log($"Not found Transition - {pName} - {pName}");
        return null;
    }

    public void ClearTransition() => mTransitions.Clear();
}

/// <summary>A state with a label of its flow and actions set by the owner.</summary>
public class FlowState<T> : ObjectState where T : struct, Enum
{
    public Action? EnterAction, UpdateAction, ExitAction;
    public T aState { get; protected init; }

    public override void OnEnter(ObjectState? pPrevState)
    {
        base.OnEnter(pPrevState);
        EnterAction?.Invoke();
    }

    public override void OnUpdate(double pDelta)
    {
        base.OnUpdate(pDelta);
        UpdateAction?.Invoke();
    }

    public override void OnExit() => ExitAction?.Invoke();
}

/// <summary>Runs a flow: owners post names of transitions, and each update applies at most one of them.</summary>
public class StateManager
{
    readonly Queue<string> mTransitions = [];
    readonly List<ObjectState> mStates = [];

    public ObjectState? aCurrentState { get; private set; }

    public void Init(ObjectState pState)
    {
        aCurrentState = pState;
        pState.OnEnter(pState);
    }

    public void AddState(ObjectState pState)
    {
        if (!mStates.Contains(pState)) mStates.Add(pState);
    }

    public void RecvTransition(string pName) => mTransitions.Enqueue(pName);
    public bool ContainTransition(string pName) => mTransitions.Contains(pName);

    public ObjectState? OnUpdate(double pDelta)
    {
        if (aCurrentState == null) return null;
        ChangeState();
        aCurrentState.OnUpdate(pDelta);
        return aCurrentState;
    }

    /// <summary>A name that the current state does not know is dropped, not kept for a later one.</summary>
    public bool ChangeState()
    {
        if (aCurrentState is not { } from || !mTransitions.TryDequeue(out var name) || from.GetTransition(name) is not { } to) return false;
        from.OnExit();
        aCurrentState = to;
        to.OnEnter(from);
        return true;
    }
}
