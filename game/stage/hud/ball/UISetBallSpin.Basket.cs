namespace TeeSurge;

/// <summary>The golfer's balls of a kind lie in a basket for a moment, and the next one flies from there to its button.</summary>
public sealed partial class UISetBallSpin
{
    const float scaleValueBasketPos = 0.2414033f;

    public UIBallBasket uIBallBasket = new();

    int currentBallAmount;

    void ShowBasket(GolfCustomBall pBall)
    {
        var slots = uIBallBasket.uIStageBalls;
        // Nine stand for any number that fills the basket, and for balls without end.
        currentBallAmount = pBall.aIsDefaultBall || pBall.aBallCount % slots.Length == 0 ? slots.Length : pBall.aBallCount % slots.Length;
        for (var i = 0; i < slots.Length; i++)
        {
            slots[i].Node.Active = i < currentBallAmount;
            if (i < currentBallAmount) slots[i].UpdateUiBall(pBall.aBallCode.ToString());
        }
        uIBallBasket.baskitModel.Active = uIBallBasket.baskitAnim.Enabled = true;
        uIBallBasket.baskitAnim.Trigger("isStart");
        Sounds.Play("BE_efx_ball_choice");
    }

    /// <summary>Called by the basket's clip, as are the next two.</summary>
    public void PickBallFromBasket()
    {
        var (slot, ball) = (uIBallBasket.uIStageBalls[currentBallAmount - 1].Node, uIBallModel.ballTransRoot);
        slot.Active = false;
        Stop(mFlight);
        ball.SetParent(Node, false);
        (ball.Position, ball.LocalScale) = (slot.Position, new(scaleValueBasketPos));
        mFlight = Run(MoveBall(posBallButton, cButtonScale));
    }

    public void DisableBaskitAnim()
    {
        ClearAnim();
        uIBallBasket.baskitModel.Active = false;
    }

    public void ClearAnim() => uIBallBasket.baskitAnim.Enabled = false;
}
