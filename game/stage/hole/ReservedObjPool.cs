namespace TeeSurge;

/// <summary>Small things that routines and displays ask for again and again.</summary>
public sealed class ReservedObjPool
{
    static ReservedObjPool? sReservedObjPool;
    static ReservedObjPool() => Loop.Resetting += () => sReservedObjPool = null;

    readonly Dictionary<int, Wait> mYieldInstructions = [];
    readonly Dictionary<int, float> mSinkingWeights = [];

    public static ReservedObjPool GetInstance() => sReservedObjPool ??= new();

    /// <summary>One wait for all who ask for the same milliseconds.</summary>
    public Wait GetWaitForSeconds(float pSeconds)
    {
        var key = (int)MathF.Floor(pSeconds * 1000);
        if (!mYieldInstructions.TryGetValue(key, out var wait)) mYieldInstructions.Add(key, wait = Wait.Seconds(pSeconds));
        return wait;
    }

    /// <summary>How many radii the ball's centre lies above this ground.</summary>
    public float GetSinkingWeight(GolfGroundSpec pGround)
    {
        if (!mSinkingWeights.TryGetValue(pGround.aGroundType, out var weight))
            mSinkingWeights.Add(pGround.aGroundType, weight = GolfLine.GetInstance().FloorNumber(pGround.aBallSinkingMilli / 1000f));
        return weight;
    }

    public void Clear() => mSinkingWeights.Clear();
}
