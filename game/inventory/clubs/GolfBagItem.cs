namespace TeeSurge;

public enum GOLFBAG_CLUB_TYPE { MINE, TOUR_CLUB }

/// <summary>The card of a club.</summary>
public partial class GolfBagItem : Component
{
    [Optional] public Image? vClubIcon, vClubBG;
    [Optional] public Text? vCategory, vLevel;
    [Optional] public Node? vUpgradeArrowRoot;

    public void InitClub(GolfCustomClub? pSpec, bool pLock, bool pShowCategory, bool pShowSlider, Action<GolfCustomClub>? pAction, GOLFBAG_CLUB_TYPE pType,
        bool isInBagUi = false, bool pStaticPopup = false, int pCurClubLevel = 0, bool pIsTraining = false, bool pIsNotFound = false)
    {
        if (pSpec == null) return;
        if (vClubIcon) vClubIcon.Sprite = Assets.Load<Sprite>(pSpec.aClubIconName);
        if (vClubBG) vClubBG.Sprite = Assets.Load<Sprite>($"card_{Math.Clamp((int)pSpec.aGolfClubSpec.aGrade, 1, 4)}");
        if (vLevel) vLevel.Value = Math.Max(pSpec.aLevel, pSpec.aGolfClubSpec.aLevel).ToString();
        if (!vCategory) return;
        vCategory.Node.Active = pShowCategory;
        vCategory.Value = pSpec.aGolfClubSpec.GetClubCategoryString();
    }
}
