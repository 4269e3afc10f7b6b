/*
 * Offers the golfer's balls and sends the chosen one to the tour as a GolfBallChangeMsg. Init
 * releases the game lock, finds the tour and fills the list a frame later through Show, which also
 * fits the frame's height to the number of balls.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Asks for another ball when the last one is used up.</summary>
public sealed class UIChangeBall : Component, IStagePanel
{
    const int cColumns = 4, cLeastRows = 2;
    const float cRow = 292.5f, cFrame = 150;

    public GolfBagBallInventory vGolfBagBallInventory = null!;
    public UIAnimControl vAnimControl = null!;
    GolfTour? vGolfTour;

    public void Init()
    {
        GameLock.GetInstance().ReleaseLock();
        vGolfTour = Node.FindAny<GolfTour>();
        vAnimControl.Restart();
        Run(FillBalls());
    }

    IEnumerator FillBalls()
    {
        yield return null;
        if (vGolfTour is { aCurrentGolfHole: { } hole }) Show(hole.aGolfer);
    }

    internal void Show(Golfer pGolfer)
    {
        var count = vGolfBagBallInventory.Init(pGolfer.aGolfCustomBalls, pGolfer.aCurrentBallCode, ChooseBall);
        var frame = vGolfBagBallInventory.Node.Rect!;
        frame.Size = frame.Size with { Y = GetHeight(count) };
    }

    /// <summary>
    /// Rounds up to whole rows of four, with at least two: 9 balls take 3 rows and 1027.5, while 0
    /// to 8 take 735.
    /// </summary>
    public static float GetHeight(int pBalls) => Math.Max((pBalls + cColumns - 1) / cColumns, cLeastRows) * cRow + cFrame;

    void ChooseBall(GolfCustomBall pBall)
    {
        // The default ball has no stock to run out of, so only other balls need a count above 0.
        if (!pBall.aIsDefaultBall && pBall.aBallCount <= 0 || !vGolfTour) return;
        vGolfBagBallInventory.RefreshSelect(pBall.aBallCode);
        var message = new GolfBallChangeMsg();
        message.SetBallCode(pBall.aBallCode);
        vGolfTour.OnRecvMsg(message);
    }

    public void BeginTurn(ViewGolfHole pHole) => Node.Active = false;
}
