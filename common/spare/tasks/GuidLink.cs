namespace TeeSurge;

/// <summary>An object with an identity; 0 means that it is gone or not yet there.</summary>
public interface IGuidObject
{
    uint aGuid { get; }
    void ResetGuid();
}

/// <summary>Yields an object only while it has the identity that it had when it was linked.</summary>
public struct GuidLink<T> where T : class
{
    T? mGuidObject;
    uint mGuid;

    public void Set(T? pGuidObject)
    {
        mGuidObject = pGuidObject;
        mGuid = (pGuidObject as IGuidObject)?.aGuid ?? 0;
    }

    public T? Get()
    {
        if (mGuidObject == null || mGuid != 0 && ((IGuidObject)mGuidObject).aGuid == mGuid) return mGuidObject;
        mGuidObject = null;
        return null;
    }

    public void Reset() => mGuidObject = null;
}
