namespace TeeSurge;

/// <summary>Owners post transition names; at most one is applied per update.</summary>
public sealed class StateManager
{
    readonly Queue<string> mTransitions = new();
    readonly List<ObjectState> mStates = [];
    ObjectState? mCurrentState;

    public ObjectState? aCurrentState => mCurrentState;

    /// <summary>Enters the first state, which sees itself as the previous one.</summary>
    public void Init(ObjectState pState)
    {
        mCurrentState = pState;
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
        if (mCurrentState == null) return null;
        ChangeState();
        mCurrentState.OnUpdate(pDelta);
        return mCurrentState;
    }

    /// <summary>A name that the current state doesn't know is dropped, not kept for a later state.</summary>
    public bool ChangeState()
    {
        if (mCurrentState is not { } old || !mTransitions.TryDequeue(out var name)) return false;
        if (old.GetTransition(name) is not { } target)
        {
            aOnDropped?.Invoke(name);
            return false;
        }
        old.OnExit();
        mCurrentState = target;
        target.OnEnter(old);
        return true;
    }

    /// <summary>Told of every name that was posted in vain.</summary>
    public Action<string>? aOnDropped { get; set; }
}
