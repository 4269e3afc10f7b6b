namespace TeeSurge;

/// <summary>Faces run upwards through a frame, until one stays.</summary>
public sealed class FaceRoll : Component
{
    const float cFacesPerSecond = 9, cBrakeTime = 0.5f;
    /// <summary>It begins with any of so many.</summary>
    const int cFirstFaces = 5;

    /// <summary>Two that take turns, and the golfer who was found.</summary>
    public Image vFirst = null!, vSecond = null!;
    public Node vFound = null!, vSpeed = null!;

    float mPlace, mFrom, mBraked;
    int mStop, mOwn;

    /// <summary>Nobody is looked for any more, or not yet.</summary>
    public bool aIsRolling { get; private set; }

    public void Roll()
    {
        // Nobody plays against himself.
        var me = GameUserData.main.aProfile?.aUserInfo;
        mOwn = Portraits.Face(GameUserData.main.aGSN, me is { aProfileImageToggle: > 0 } ? me.aProfileImageUrl : "");
        (aIsRolling, mStop, mPlace) = (true, 0, Random.Shared.Next(cFirstFaces));
        vSpeed.Active = true;
        Place();
    }

    /// <summary>Brakes, and ends on the golfer.</summary>
    public void Brake()
    {
        if (!aIsRolling || mStop > 0) return;
        (mFrom, mBraked, mStop) = (mPlace, 0, (int)MathF.Ceiling(mPlace + cFacesPerSecond * cBrakeTime / 2));
        vSpeed.Active = false;
    }

    /// <summary>The golfer is known without a search.</summary>
    public void Stop()
    {
        (aIsRolling, mStop) = (false, (int)mPlace);
        mPlace = mStop;
        vSpeed.Active = false;
        Place();
    }

    protected override void EachFrame()
    {
        if (!aIsRolling) return;
        if (mStop == 0) mPlace += cFacesPerSecond * Clock.Delta;
        else
        {
            mBraked = Math.Min(1, mBraked + Clock.Delta / cBrakeTime);
            mPlace = mFrom + (mStop - mFrom) * (1 - (1 - mBraked) * (1 - mBraked));
            aIsRolling = mBraked < 1;
        }
        Place();
    }

    void Place()
    {
        var upper = (int)mPlace;
        vFound.Active = (mStop > 0 || !aIsRolling) && upper + 1 >= mStop;
        Show(upper % 2 == 0 ? vFirst : vSecond, upper);
        Show(upper % 2 == 0 ? vSecond : vFirst, upper + 1);
    }

    void Show(Image pFace, int pIndex)
    {
        var isFound = vFound.Active && pIndex == mStop;
        var height = pFace.Node.Rect!.Size.Y;
        pFace.Show(!isFound && !(vFound.Active && pIndex > mStop));
        (isFound ? vFound : pFace.Node).Rect!.Position = new(0, (mPlace - pIndex) * height);
        if (!isFound) pFace.Sprite = Assets.Load<Sprite>($"avatar_{Portraits.Other(mOwn, pIndex) + 1}");
    }
}
