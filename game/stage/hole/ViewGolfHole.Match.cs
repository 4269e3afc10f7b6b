/*
 * Answers what the match asks of its view: its usual kind, a computer golfer, the tutorial's link
 * and the refusal of messages.
 */
namespace TeeSurge;

/// <summary>What only the match asks for.</summary>
public partial class ViewGolfHole : IMatchView
{
    public MatchKind GetUsualKind() => new MatchMode();
    public Action<double> GetComputerGolfer(GolfTour pTour) => new ComputerGolfer(pTour).Update;

    public virtual void Open(GolfTour pTour)
    {
        if (TutorialManager._instance is { } tutorial && tutorial) tutorial.SetViewGolfHole(this);
    }

    public bool TakesTurnEnd()
    {
        if (!aTutorialChipInShot) return false;
        StartTutorialChipIn();
        return true;
    }

    public virtual void Refuse(IGolfMessage pMessage)
    {
        // A refused toggle is not carried out, so its button is freed here.
        if (pMessage is ToggleViewMsg) vUIToggleViewButton.Free();
        pMessage.DoneMessage();
    }
}
