namespace TeeSurge;

/// <summary>Random numbers that are the same on every machine: the look of a tree hangs on them.</summary>
public struct CourseRandom
{
    uint mState;

    public CourseRandom(int seed)
    {
        mState = unchecked((uint)seed * 2654435761u + 1013904223u);
        if (mState == 0) mState = 1;
        for (int i = 0; i < 4; i++) Next();
    }

    public float Next()
    {
        mState ^= mState << 13;
        mState ^= mState >> 17;
        mState ^= mState << 5;
        return (mState >> 8) * (1f / 16777216f);
    }

    public float Next(float from, float to) => from + (to - from) * Next();
    public int Below(int count) => (int)(Next() * count) % count;
}
