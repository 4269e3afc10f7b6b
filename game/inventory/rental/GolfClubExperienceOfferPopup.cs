/*
 * Offers a club for sale when its loan has ended: OK buys it through golfClubExperience, while
 * closing asks the server to end the rental before the popup goes.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>After a loan: the club for good. Whoever closes it gives the club back.</summary>
public sealed class GolfClubExperienceOfferPopup : BasePopup
{
    public GolfBagItem vClub = null!;
    public Text vDesc = null!, vPrice = null!;

    int mClubCode;

    public void Init(int pClubCode)
    {
        mClubCode = pClubCode;
        if (GolfClubSpecTable.get.GetSpec(pClubCode, 1) is { } spec) vDesc.Value = Words.Of("Rent_Legendary_Popup2_Desc_02", spec.GetClubNameString());
        if (ExperienceOfferSpecTable.get.GetSpec(pClubCode) is { } offer) vPrice.Value = offer.GetPrice();
        GolfClubExperienceTicketPopup.ShowClub(vClub, pClubCode, 1, true, null);
        ActivePopup();
    }

    public override void OnClickOK() => GameUserData.main.golfClubExperience.RequestBuyRentClub(mClubCode, result =>
    {
        // The result may come when the popup is already gone. Done and Working close it, others
        // leave it open; the base method is used because OnClickClose would give the club back.
        if (this && aActiveStatus && result is PayResult.Done or PayResult.Working) base.OnClickOK();
    });

    public override void OnClickClose()
    {
        if (Node.Active && aActiveStatus) Run(GiveBack());
    }

    IEnumerator GiveBack()
    {
        // While the game is locked nothing is sent and the popup stays.
        if (GameLock.GetInstance().aIsLock) yield break;
        using (var ask = this.Ask(server => server.RequestCloseRentClub(mClubCode))) yield return ask;
        base.OnClickClose();
    }

    public void Sample() => Init(1104);
}
