/*
 * Slows a chip near the cup and drives the sounds, animators and camera value that go with it.
 * FixedTranslateBall calls UpdateChipInScale ahead of the move, except in a tutorial chip-in;
 * CheckScaleDistance decides when the slowdown starts and CheckEndScaleDistance when it ends.
 * While aChipInScale is set, UpdateBallPos takes its time step from GetSlowDelta. Afterwards
 * mSlowOver bars a second start until ResetChipIn has run.
 */
namespace TeeSurge;

/// <summary>A chip that is about to reach the cup is shown slowly.</summary>
public sealed partial class ViewGolfBall
{
    const double cLongestSlow = 2;

    double mSlowBegan;
    bool mSlowOver, mSlowSound;

    bool aChipInScale { get; set; }

    void ResetChipIn()
    {
        aChipInScale = mSlowOver = mSlowSound = false;
        aCurrentChipInLerpTime = 1;
    }

    float GetSlowDelta()
    {
        var distance = mGolfLine.Distance(Node.Position, mGoal) - (mHoleIn ? mGolfLine.GetHoleCupRadius() : 0);
        if (vChipInAnimator) vChipInAnimator.Set("Distance", Vector3.Distance(Node.Position, vStageCamControl.mainCam.Node.Position) / vChipInCamLimit);
        // Until FixedTranslateBall has appended the last points and set mStartSlow, the ball keeps
        // its normal step even though aChipInScale is set.
        if (!mStartSlow) return GetDeltaTime();
        return mGolfLine.FloorNumber(GetDeltaTime() * Math.Max(vSlowCurve.At(distance / (mGolfLine.GetHoleCupRadius() * vChipinLerpWeight)), vChipinMinDelta));
    }

    void UpdateChipInScale()
    {
        if (!mPuttingShot && !aChipInScale && !mSlowOver && mSlowPoints && CheckScaleDistance(mHoleIn ? vHoleInChipinstartWeight : vChipinStartWeight))
        {
            aChipInScale = true;
            mSlowBegan = Clock.RealNow;
            Sounds.Play("VOX_chipin_slow_in");
            if (vChipInAnimator)
            {
                vChipInAnimator.Enabled = true;
                vChipInAnimator.Trigger("Reset");
                vChipInAnimator.Trigger("isEventIn");
                vChipInAnimator.Set("HoleIn", mHoleIn);
            }
            if (trailAnim) trailAnim.Set("Slow", true);
        }
        if (aChipInScale)
        {
            var ends = CheckEndScaleDistance();
            // The closing sound comes once, at the end or after two real seconds, whichever is
            // first. The slowdown itself goes on until ends is true.
            if (!mSlowSound && (ends || Clock.RealNow - mSlowBegan > cLongestSlow))
            {
                mSlowSound = true;
                Sounds.Play(mHoleIn ? "VOX_chipin_slow_out_holein" : "VOX_chipin_slow_out_fail");
            }
            if (!ends) return;
            if (trailAnim) trailAnim.Set("Slow", false);
            (aChipInScale, mSlowOver) = (false, true);
            if (vCamZoom) aCurrentChipInLerpTime = 2;
            if (vChipInAnimator) vChipInAnimator.Trigger("isEventOut");
            return;
        }
        // Lets the value fall from 2 back to 1, a little with each call. A curve value of 0.5 and
        // a weight of 0.05 take off 0.1; the floor of 0.01 prevents a division by zero.
        if (mSlowOver && vCamZoom && aCurrentChipInLerpTime > 1)
            aCurrentChipInLerpTime = Math.Max(aCurrentChipInLerpTime - vReleaseChipInScaleWeight / Math.Max(0.01f, vReleaseCamCurve.At(aCurrentChipInLerpTime - 1)), 1);
    }

    /// <summary>The ball is close to the cup, heads for it, and will not come closer.</summary>
    bool CheckScaleDistance(float pWeight)
    {
        if (aPoints.Count == 0) return false;
        Vector3 ball = Node.Position, start = aPoints[0];
        float cup = mGolfLine.GetHoleCupRadius(), distance = FlatDistance(ball, mGoal), whole = mGolfLine.Distance(start, mGoal);
        if (FlatDistance(ball, start) > FlatDistance(mGoal, start) || distance < cup * vChipInCheckWeight || distance > cup * pWeight) return false;
        if (!mHoleIn)
        {
            Vector3 there = mGolfLine.FloorVector(mGolfLine.ProjectionVector(mGoal - start)), here = mGolfLine.FloorVector(mGolfLine.ProjectionVector(ball - start));
            // The angle that the cup's radius fills as seen from the start. A radius of 0.05 at a
            // distance of 5 gives 0.57 degrees, so a weight of 3 lets the ball stray by 1.7.
            float lengths = there.Length() * here.Length(), half = float.RadiansToDegrees(MathF.Atan2(cup, there.Length()));
            var angle = lengths < 1e-15f ? 0 : float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(there, here) / lengths, -1, 1)));
            if (angle > vChipInAngleWeight * half) return false;
        }
        // Searches the path ahead for a point farther from the cup than the one before it: 0.30,
        // 0.22, 0.25 stops at 0.25, so nearer points may still lie ahead of the ball. Index 0 is
        // left out because aPoints[i - 1] is read.
        for (var i = Math.Max(1, mCurrentIndex); i < aPoints.Count; i++)
        {
            var next = mGolfLine.Distance(aPoints[i], mGoal);
            if (next > distance && mGolfLine.Distance(start, aPoints[i - 1]) < whole) return mHoleIn || next < cup * pWeight;
            distance = next;
        }
        return false;
    }

    bool CheckEndScaleDistance()
    {
        Vector3 ball = Node.Position, start = aPoints[0];
        float whole = mGolfLine.Distance(mGoal, start), gone = mGolfLine.Distance(ball, start);
        // Two separate reasons: a miss has no points left, or any ball is as far from the start as
        // the cup is.
        if (!mHoleIn && aHoleInPoints.Count == 0 && mCurrentIndex >= aPoints.Count - 1 || gone >= whole) return true;
        return mHoleIn && (mGolfLine.Distance(ball, mGoal) <= mGolfLine.GetHoleCupRadius() || ball.Y < mGoal.Y);
    }
}
