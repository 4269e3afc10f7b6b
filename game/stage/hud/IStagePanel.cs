namespace TeeSurge;

/// <summary>
/// A panel that takes part in the turns. The hole view finds all of them in its scene and treats them alike, so another one is a class and its
/// layout. The play mode says which of them show.
/// </summary>
public interface IStagePanel
{
    /// <summary>A turn is set up behind the covered picture, or the match is over: nothing that was open stays.</summary>
    void BeginTurn(ViewGolfHole pHole) { }

    /// <summary>Shows once the golfer can act. Hides while the ball flies, and when the turn is cut short.</summary>
    void Show(ViewGolfHole pHole, bool pShow) { }
}
