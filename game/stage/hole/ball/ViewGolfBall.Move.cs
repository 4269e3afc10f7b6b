/*
 * Moves the ball along aPoints and turns it on the way. FixedTranslateBall first lets
 * UpdateChipInScale and CheckCup react to the present position, then does one of three things:
 * moves on through UpdateBallPos and Advance, appends aHoleInPoints once the path is used up, or
 * starts StopBall. mCurrentIndex and mCurrentPoint name the point being approached, and
 * mCurrentLerpTime carries the time already spent on the way to it.
 */
namespace TeeSurge;

public sealed partial class ViewGolfBall
{
    float mUnspent;

    /// <summary>The frame's time in whole steps. What is cut off counts in the next frame, or a fast screen would slow the ball down.</summary>
    float GetDeltaTime()
    {
        // Each call adds the frame's time, so call it once per frame. If steps were 0.01, a frame
        // of 0.016 would give 0.01 and keep 0.006, and the next would give 0.02. The weight is
        // applied afterwards and does not touch the remainder.
        mUnspent += Clock.Delta;
        var step = mGolfLine.FloorNumber(mUnspent);
        mUnspent -= step;
        return step * vTimeWeight;
    }

    float FlatDistance(Vector3 a, Vector3 b) => mGolfLine.Distance(mGolfLine.ProjectionVector(a), mGolfLine.ProjectionVector(b));

    void FixedTranslateBall()
    {
        if (!mTutorialChipInShot) UpdateChipInScale();
        CheckCup();
        if (mCurrentIndex < aPoints.Count - 1)
        {
            mCurrentLerpTime = UpdateBallPos(mCurrentLerpTime);
            currentPos = mCurrentIndex;
            return;
        }
        if (aHoleInPoints.Count > 0)
        {
            // The way into the cup, or closely past it.
            mStartSlow = true;
            aPoints.AddRange(aHoleInPoints);
            aHoleInPoints.Clear();
            return;
        }
        // mWaitStop keeps StopBall from being started again in later frames.
        if (mWaitStop) return;
        Node.Position = mCurrentPoint;
        mWaitStop = true;
        Run(StopBall());
    }

    void CheckCup()
    {
        var ball = Node.Position;
        if (mHoleIn)
        {
            // The ball must be a full ball radius below the goal's height and within the cup's
            // radius. isStartHoleInAction lets the celebration begin once.
            if (isStartHoleInAction || ball.Y > mGoal.Y - mGolfLine.GetBallRadius() || FlatDistance(ball, mGoal) > mGolfLine.GetHoleCupRadius()) return;
            isStartHoleInAction = true;
            mAnimate = Run(SetAnimate());
            return;
        }
        if (!mPuttingShot || aPoints.Count == 0 || !mGolfTour.aMode.aTeaches) return;
        // A missed putt of the first game is called back early.
        if (!isStartHoleInAction)
        {
            if (FlatDistance(ball, aPoints[0]) <= 1.5f * mGolfLine.GetHoleCupRadius()) return;
            isStartHoleInAction = true;
            mAnimate = Run(SetAnimate());
            return;
        }
        // Half a second after the early call-back the ball is stopped, even if path is left. Time
        // is not added once mWaitStop is set.
        if (mWaitStop || (mTutorialStop += Clock.Delta) <= 0.5f) return;
        (mWaitStop, mTutorialStop) = (true, 0);
        Run(StopBall());
    }

    float UpdateBallPos(float pTime)
    {
        // A putt uses the plain frame time, without whole steps or vTimeWeight.
        aDeltaTime = aChipInScale ? GetSlowDelta() : mPuttingShot ? Clock.Delta : GetDeltaTime();
        var time = pTime + aDeltaTime;
        if (time >= mLerpTime)
        {
            // With mLerpTime at 0.02, a time of 0.05 moves two points on and keeps 0.01, which is
            // half of the next stretch.
            Advance((int)(time / mLerpTime));
            time %= mLerpTime;
        }
        var part = time / mLerpTime;
        Node.Position = Vector3.Lerp(Node.Position, mCurrentPoint, Math.Clamp(part, 0, 1));
        vStageCamControl.currentBallPos = Node.Position;
        // A ball already on its target gets the full time back, so the next call advances instead
        // of waiting on the spot.
        return part < 1 && Node.Position == mCurrentPoint ? mLerpTime : time;
    }

    void Advance(int pSteps)
    {
        var last = aPoints.Count - 1;
        var target = Math.Min(mCurrentIndex + pSteps, last);
        // A ball nearly at rest lies on the same point for a while.
        while (aIsRoll && target < last && aPoints[target] == mCurrentPoint) target = Math.Min(target + 2, last);
        mCurrentIndex = target;
        // Snaps to the old target before the new one is set, since the blend in UpdateBallPos
        // starts from the ball's position.
        Node.Position = mCurrentPoint;
        mCurrentPoint = aPoints[target];
        if (mPuttingShot && mHole.aWeatherType == 1) ShowRain(true);
        var hit = aHitPointIndex.IndexOf(target);
        if (hit >= 0)
        {
            mHole.CheckHitEffect(mCurrentPoint, hit, hit == aHitPointIndex.Count - 1);
            if (hit == 0 && mHole.aWeatherType == 1) ShowRain(true);
        }
        if (target > 0) ChangeBallRotation(GetBallLookDir(aPoints[target - 1], aPoints[target]));
    }

    void ShowRain(bool pShow)
    {
        if (vEffectWater && vEffectWater.Active != pShow) vEffectWater.Active = pShow;
    }

    void UpdateBallRotate()
    {
        if (mCurrentIndex >= aPoints.Count - 1) return;
        // A zero vector marks that no earlier position is known. The first call then measures no
        // distance and only sets the heading.
        var first = mPrePosition.Length() == 0;
        if (first) mPrePosition = Node.Position;
        var turns = Vector3.Distance(mPrePosition, Node.Position) / mRotByUnit;
        var look = GetBallLookDir(aPoints[mCurrentIndex], aPoints[mCurrentIndex + 1]);
        if (first) ChangeBallRotation(look);
        ballRocalRoot.Rotation = Quaternion.Lerp(ballRocalRoot.Rotation, look, Math.Clamp(turns, 0, 1));
        // Rolling mRotByUnit means one full turn; half of it gives 0.5 and so an angle of pi.
        rotateRoot.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, turns * 2 * MathF.PI);
        mPrePosition = Node.Position;
    }

    Quaternion GetBallLookDir(Vector3 pSource, Vector3 pTarget)
    {
        var way = mGolfLine.FloorVector(pTarget - pSource);
        // Two points in nearly the same place give no direction to face.
        return way.LengthSquared() < 1e-10f ? Quaternion.Identity : Turn.Towards(way, Vector3.UnitY);
    }

    /// <summary>Turns the way of travel without turning the ball that one sees.</summary>
    void ChangeBallRotation(Quaternion pRotation)
    {
        var model = vBallModel;
        var seen = model ? model.Rotation : Quaternion.Identity;
        ballRocalRoot.Rotation = pRotation;
        if (model) model.Rotation = seen;
    }

    public void SetTrailAnimTrigger(string action)
    {
        if (action == "isRoll")
        {
            // Only the first roll counts: later ones neither repeat the effect nor trigger the
            // trail. aIsRoll also lets Advance skip repeated points.
            if (aIsRoll) return;
            aIsRoll = true;
            if (!mHoleIn && !mPuttingShot) mHole.CheckRollEndEffect(mCurrentPoint);
        }
        if (!mGolfTour.aRecvMatchResult && trailAnim) trailAnim.Trigger(action);
    }

    public void SetTrailState(float value)
    {
        if (trailAnim) trailAnim.Set("RollState", value);
    }
}
