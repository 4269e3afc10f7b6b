namespace TeeSurge;

/// <summary>A ring that fills while a picture drifts by. Whoever stays until it is full gets the gift.</summary>
public sealed class AdmobRewardedVideo : Component
{
    const float cTime = 5;
    const int cPictures = 9;

    public Image vPhoto = null!, vFill = null!;
    public Text vSeconds = null!, vLeave = null!;
    public Node vRing = null!;

    Hold? mHold;
    Quiet? mQuiet;
    Action<bool>? mAction;
    string mPlayerPrefName = "";
    float mPassed;
    int mShown = -1;

    bool IsFull => mPassed >= cTime;

    public void Play(Hold pHold, string pPrefName, Action<bool> pDone)
    {
        (mHold, mQuiet) = (pHold.GiveTo(this), Quiet.Hold(this));
        (mPlayerPrefName, mAction) = (pPrefName, pDone);
        if (Assets.Load<Sprite>($"tour_{Random.Shared.Next(1, cPictures + 1):D2}") is { } picture) vPhoto.Sprite = picture;
        vLeave.Value = Words.Of("Video_Leave");
    }

    protected override void EachFrame()
    {
        // The lock keeps all other buttons silent, so this one looks after itself.
        if (Input.Up(Key.Escape))
        {
            OnClickLeave();
            return;
        }
        var wasFull = IsFull;
        mPassed += Clock.RealDelta;
        vFill.FillAmount = Math.Min(1, mPassed / cTime);
        var left = Math.Max(0, (int)MathF.Ceiling(cTime - mPassed));
        if (left != mShown) vSeconds.Value = (mShown = left).ToString();
        if (wasFull || !IsFull) return;
        if (mPlayerPrefName != "") Preferences.Set(mPlayerPrefName, 1);
        vLeave.Value = Words.Of("Video_Take");
        vSeconds.Node.Parent.Show(false);
        Sounds.Play("FE_popup");
    }

    public void OnClickLeave()
    {
        if (mAction is not { } done) return;
        mAction = null;
        mQuiet?.Dispose();
        mHold?.Dispose();
        done(IsFull);
        Destroy(Node);
    }

    /// <summary>A scene that ends takes the video along; the earned gift is claimed at the next visit.</summary>
    protected override void WhenDestroyed()
    {
        var done = mAction;
        mAction = null;
        done?.Invoke(false);
    }

    public void Sample() => mPassed = 3.2f;
}
