namespace TeeSurge;

/// <summary>Tells who declined the lesson on wind where to find it.</summary>
public sealed class UIPopupTutorialWindMsg : BasePopup
{
    /// <summary>The offer that it follows.</summary>
    public UIPopupTutorialWind? _tutorialWind { get; private set; }

    public void Init(UIPopupTutorialWind tutorialWind)
    {
        _tutorialWind = tutorialWind;
        ActivePopup();
    }
}
