namespace TeeSurge;

/// <summary>The arrow beside a club's card: an ordinary one, one for heroes, one for legends.</summary>
public sealed class GolfBagClubArrow : Component
{
    public Node?[] vArrow = [];

    public void Init(GolfCustomClub? pClub)
    {
        if (pClub == null) return;
        var shown = pClub.GetGrade() switch { CLUB_GRADE.HERO => 1, CLUB_GRADE.LEGEND => 2, _ => 0 };
        for (var i = 0; i < vArrow.Length; i++) vArrow[i].Show(i == shown);
    }
}

/// <summary>A tab whose picture or object changes when it is chosen.</summary>
public sealed class GolfBagTab : Component
{
    public enum ToggleType { Image, Object }

    public ToggleType vToggleType;
    [Optional] public Image? vImage;
    [Optional] public Text? vText;
    [Optional] public Gradient2? vGradient;
    /// <summary>Of the text: chosen, and not.</summary>
    public Color[] vColor = [Color.White, Color.White];
    [Optional] public Sprite? vNormal, vSelect;
    [Optional] public Node? vNormalObj, vSelectObj;

    public Action? OnTabAction { get; set; }

    public void SetActiveTab(bool pActive)
    {
        if (vToggleType == ToggleType.Object)
        {
            vNormalObj.Show(!pActive);
            vSelectObj.Show(pActive);
        }
        else if (vImage) vImage.Sprite = pActive ? vSelect : vNormal;
        if (vGradient) vGradient.Enabled = !pActive;
        else if (vText) vText.Color = vColor[pActive ? 0 : 1];
    }

    public void OnClickAction()
    {
        Sounds.Play("FE_click");
        OnTabAction?.Invoke();
    }
}
