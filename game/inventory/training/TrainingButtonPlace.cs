namespace TeeSurge;

/// <summary>One of the three places on the training button: its club and how far it is.</summary>
public sealed class TrainingButtonPlace : Component
{
    public Image vClub = null!;
    public Slider vGauge = null!;
    public Node vDone = null!, vLock = null!;
    /// <summary>A club that trains isn't still.</summary>
    public ClipPlayer vWork = null!;

    /// <param name="pPlace">As the model has it now; none for one that was never used.</param>
    public void Init(Training.TrainingSlot? pPlace, bool pIsOpen)
    {
        var club = pPlace is { IsEmpty: false } ? GameUserData.main.aGolfInven.GetClub(pPlace.vCode) : null;
        vLock.Active = !pIsOpen && pPlace is not { IsEmpty: false };
        vClub.Node.Active = vGauge.Node.Active = club != null;
        vDone.Active = club != null && pPlace!.vState == Training.TrainingState.Complete;
        Work(club != null && !vDone.Active);
        if (club == null) return;
        vClub.Sprite = new SpriteAtlas("Club").GetSprite(club.aClubIconName);
        vGauge.Value = vDone.Active ? 1 : pPlace!.aDone;
    }

    void Work(bool pOn)
    {
        if (pOn == vWork.Playing) return;
        if (pOn) vWork.Play();
        else
        {
            vWork.Stop();
            vWork.Node.LocalAngles = default;
        }
    }
}
