namespace TeeSurge;

/// <summary>Turns the model of a ball, so that all of its pattern is seen.</summary>
public sealed class TurningBall : Component
{
    /// <summary>Degrees a second, and where its mark is seen.</summary>
    const float cTurn = 60, cMark = 180;

    float mAngle;

    public void Show(int ballCode)
    {
        mAngle = cMark;
        Node.Get<UIStageBall>()!.UpdateUiBall(ballCode.ToString());
        Turn();
    }

    protected override void EachFrame()
    {
        mAngle = (mAngle + cTurn * Clock.Delta) % 360;
        Turn();
    }

    void Turn() => Node.LocalAngles = Node.LocalAngles with { Y = mAngle };
}
