/*
 * Reads both gem counts from the profile when opened; OK leads to the gems of the shop.
 */
namespace TeeSurge;

/// <summary>How many gems were paid for and how many given.</summary>
public sealed class UIPopupUserGems : BasePopup
{
    public Text txtPayGems = null!, txtGems = null!;

    public void Init()
    {
        // Any missing link in the profile gives null, and both counts then read 0.
        var gems = GameUserData.main.aProfile?.aUserInfo?.aGems;
        (txtPayGems.Value, txtGems.Value) = (Words.Of(gems?.aPayGems ?? 0), Words.Of(gems?.aGems ?? 0));
        ActivePopup();
    }

    public override void OnClickOK()
    {
        if (GolfFront.sMain is { } front && front) front.StartMenu(EMainMenu.EShop, EMainMenuEnableType.EShopMenuGems, EMainMenuJumpType.ENone, false, 0);
        base.OnClickOK();
    }
}
