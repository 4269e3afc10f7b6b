namespace Engine.Backend;

/// <summary>A key or button as the frames see it: one change in each of them, so that none is too short to be noticed.</summary>
struct Stroke
{
    const int cMostLeft = 4;

    bool mDown;
    int mLeft;

    public bool Held { get; private set; }

    /// <summary>It may have been let go unnoticed since its last press.</summary>
    public void Press()
    {
        mLeft += mDown ? 2 : 1;
        mDown = true;
    }

    public void Release()
    {
        if (mDown) mLeft++;
        mDown = false;
    }

    public void Turn(bool down)
    {
        if (down == mDown) return;
        if (down) Press();
        else Release();
    }

    /// <summary>For each frame. Whoever strikes faster than frames come isn't followed for long.</summary>
    public void Next()
    {
        while (mLeft > cMostLeft) mLeft -= 2;
        if (mLeft == 0) return;
        mLeft--;
        Held = !Held;
    }
}
