/*
 * Takes over the bag index of each golfer and the ball of the player's match; the values are
 * stored as given, without a range check.
 */
namespace TeeSurge;

/// <summary>Bags and balls that both golfers play with.</summary>
public sealed partial class GameUserData
{
    public int aOtherSelectGolfBagIdx { get; set; }
    public void SetSelecGolfBagIdx(int pIndex) => aSelectGolfBagIdx = pIndex;
    public void SetSelectBall(GolfCustomBall? pBall) { }
    public void SetMatchBall(GolfCustomBall? pBall) => aMatchedBall = pBall;
    public void SetOtherSelectBall(GolfCustomBall? pBall) { }
    public void SetOtherMatchBall(GolfCustomBall? pBall) { }
}
