namespace TeeSurge;

/// <summary>A phase of a flow, with named transitions to other phases.</summary>
public class ObjectState
{
    readonly Dictionary<string, ObjectState> mTransitions = [];

    public ObjectState? aPrevState { get; set; }

    /// <summary>The sum of the update deltas since the last entry, in whatever unit the owner passes.</summary>
    public double aElapsedTime { get; set; }

    public virtual void OnEnter(ObjectState? pPrevState)
    {
        aPrevState = pPrevState;
        aElapsedTime = 0;
    }

    public virtual void OnUpdate(double pDelta) => aElapsedTime += pDelta;
    public virtual void OnExit() { }

    public void MakeTransition(string pName, ObjectState pTarget)
    {
        if (!mTransitions.TryAdd(pName, pTarget)) Logger.Log($"Duplicated Transition - {pName} - {pName}");
    }

    public ObjectState? GetTransition(string pName)
    {
        if (mTransitions.TryGetValue(pName, out var target)) return target;
        Logger.Log($"Not found Transition - {pName} - {pName}");
        return null;
    }

    public void ClearTransition() => mTransitions.Clear();
}
