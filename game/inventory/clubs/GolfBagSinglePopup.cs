namespace TeeSurge;

/// <summary>One club in full, with its upgrade.</summary>
public partial class GolfBagSinglePopup : BasePopup
{
    public Text vTitle = null!;
    public GolfBagClubPopupInfo vInfo = new();

    public void Init(GolfCustomClub pClub, bool pIsStatic = false, bool pIsTraining = false)
    {
        vTitle.Value = Words.Of("GolfBags_Single_Popup_Title", pClub.aCategoryName).ToUpperInvariant();
        vInfo.vClub.InitClub(pClub, GameUserData.main.IsLockClub(pClub.aClubType, pClub.aClubCode), true, true, null, GOLFBAG_CLUB_TYPE.MINE, false, pIsStatic);
        vInfo.SetClubInfo(pClub, pIsStatic, false, pIsTraining);
        vInfo.SetAttributeText(pClub, pIsStatic, false, false, pIsTraining);
        vInfo.SetSlide(pClub, pIsStatic, pIsTraining, false);
        ActivePopup();
    }
}
