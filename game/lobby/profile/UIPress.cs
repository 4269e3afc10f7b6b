/*
 * Shifts a list's rows through their padding when it is pulled beyond an end or a fling arrives
 * there. Dragging adds up movement while the list rests at an end, and Press turns the sum into an
 * offset. EachFrame eases the rows back, watches for arrivals and runs the sway. A short delay
 * after some returns blocks new pulls.
 */
namespace TeeSurge;

/// <summary>A list that gives at its ends: it follows a pull there a little way, and sways when a fling arrives.</summary>
public sealed class UIPress : Component, IDragBegin, IDrag, IDragEnd
{
    public enum eGlueType { None, GlueUp, GlueDown }

    /// <summary>Units that a full press moves the rows.</summary>
    const float cWay = 80;
    /// <summary>Units a second.</summary>
    const float cSlowestSway = 10, cFastestSway = 3000;

    public ScrollView vHistoryList = null!;
    public Stack vRows = null!;
    public float vSwayVelocity = 20, vSwayDepthMax = 0.3f, vInterpolationDulation = 0.1f, vScrollActiveDelayTime = 0.2f, vEpsilon = 0.001f, vDragSumMax = 1000;
    /// <summary>Pulls are left alone; flings still sway.</summary>
    public bool vDisable;

    eGlueType vGlueType, vPrevGlueType = eGlueType.GlueUp;
    bool vDragging, vSway;
    Vector4 mAtRest;
    float vDragSum, vScrollDelayTime, vSwayLerp, vSwayDepth, vInterpolationTime, vInterpolationStartPosition, mSpeed;

    /// <summary>From -1, pressed up at the end, to 1, pressed down at the beginning.</summary>
    public float aPosition { get; private set; }

    bool IsFree => !vDisable && vScrollDelayTime <= 0 && !vSway;

    protected override void WhenEnabled()
    {
        (vDragging, vDragSum, vSway, vSwayLerp, vScrollDelayTime) = (false, 0, false, 0, 0);
        // A full timer means that no easing is under way.
        vInterpolationTime = vInterpolationDulation;
        // A list that opens at its beginning doesn't sway.
        vGlueType = vPrevGlueType = eGlueType.GlueUp;
        Press(0);
    }

    void Press(float pPosition)
    {
        if (pPosition == aPosition) return;
        // The rest padding is taken only on leaving 0, and each offset is counted from it, so
        // presses don't add up. Padding that other code sets while the rows are pressed is
        // overwritten.
        if (aPosition == 0) mAtRest = vRows.Padding;
        aPosition = pPosition;
        var move = pPosition * cWay;
        // The two sides change by opposite amounts, so their sum stays: 0.25 moves the rows 20
        // units.
        vRows.Padding = mAtRest + (vHistoryList.Vertical ? new Vector4(0, move, 0, -move) : new(move, 0, -move, 0));
    }

    void CheckGlueType()
    {
        var place = vHistoryList.Normalized;
        // Measured as 1 at the beginning and 0 at the end for both directions, so a horizontal
        // place has to be turned round.
        var left = vHistoryList.Vertical ? place.Y : 1 - place.X;
        vPrevGlueType = vGlueType;
        vGlueType = left > 1 - vEpsilon ? eGlueType.GlueUp : left <= vEpsilon ? eGlueType.GlueDown : eGlueType.None;
    }

    /// <summary>
    /// A sum of -250 out of 1000 gives 0.25, and anything beyond 1000 stays at a full press.
    /// </summary>
    float GetPressValue() => vGlueType == eGlueType.None ? 0 : Math.Clamp(-vDragSum / vDragSumMax, -1, 1);

    public void DragBegin(PointerEvent e)
    {
        if (vDisable) return;
        (vDragging, vDragSum) = (true, 0);
        Press(0);
    }

    public void Drag(PointerEvent e) => Pull(vHistoryList.Vertical ? e.Delta.Y : -e.Delta.X);

    internal void Pull(float pMove)
    {
        if (!vDragging || !IsFree) return;
        CheckGlueType();
        // Leaving the end clears the sum, so a later pull starts from nothing.
        vDragSum = vGlueType == eGlueType.None ? 0 : vDragSum + pMove;
        Press(GetPressValue());
    }

    public void DragEnd(PointerEvent e)
    {
        if (!vDragging) return;
        vDragging = false;
        if (!IsFree) return;
        if (vGlueType == eGlueType.None) vDragSum = 0;
        else EaseBack(true);
    }

    void EaseBack(bool pIsDelayed)
    {
        (vInterpolationStartPosition, vInterpolationTime) = (aPosition, 0);
        if (pIsDelayed) vScrollDelayTime = vScrollActiveDelayTime;
    }

    protected override void EachFrame()
    {
        // The list itself has stopped when its end is seen.
        var speed = mSpeed;
        mSpeed = Math.Abs(vHistoryList.Vertical ? vHistoryList.Velocity.Y : vHistoryList.Velocity.X);
        if (vInterpolationTime < vInterpolationDulation)
        {
            vInterpolationTime += Clock.Delta;
            // Goes back to 0 in a straight line over the interpolation time.
            Press(vInterpolationStartPosition * (1 - Math.Clamp(vInterpolationTime / vInterpolationDulation, 0, 1)));
        }
        // The delay is counted down inside the condition. While it lasts, or a finger drags, no
        // arrival is looked for and no sway moves on.
        if (vScrollDelayTime > 0 && (vScrollDelayTime -= Clock.Delta) > 0 || vDragging) return;
        CheckGlueType();
        // Only a step from the middle to an end starts a sway. At speed 1500 the depth is 0.15,
        // which is 12 units; from 3000 on it stays at 0.3, or 24 units.
        if (vPrevGlueType == eGlueType.None && vGlueType != eGlueType.None && Math.Max(speed, mSpeed) is >= cSlowestSway and var fling)
            (vSway, vSwayLerp, vSwayDepth) = (true, 0, Math.Min(fling, cFastestSway) * vSwayDepthMax / cFastestSway);
        if (!vSway) return;
        // At a velocity of 20 the full depth is reached after 0.05 seconds.
        vSwayLerp = Math.Min(1, vSwayLerp + Clock.Delta * vSwayVelocity);
        if (vGlueType != eGlueType.None) Press(vGlueType == eGlueType.GlueUp ? vSwayLerp * vSwayDepth : -vSwayLerp * vSwayDepth);
        if (vSwayLerp < 1) return;
        vSway = false;
        // Only the return from the list's end carries the delay that blocks pulls.
        EaseBack(vGlueType == eGlueType.GlueDown);
    }
}
