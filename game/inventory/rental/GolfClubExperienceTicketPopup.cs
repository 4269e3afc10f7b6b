/*
 * Shows the ticket for a rental club in one of two forms, chosen by IsOver. For a loan that can
 * begin, OK runs Borrow, which rents the club, puts it into the selected bag, closes this popup
 * and its caller, and opens the bags page. For a loan that has ended, OK closes the ticket and
 * opens the offer to buy. ShowClub also fills the cards of the other rental popups.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The ticket for a club on loan: to use it, or to say goodbye to the club.</summary>
public sealed class GolfClubExperienceTicketPopup : BasePopup
{
    public Text vTitle = null!, vNumber = null!, vDesc = null!, vButton = null!;
    public Image vRibbon = null!;
    public Image[] vLights = [];
    public Node vClose = null!, vUnit = null!, vLock = null!, vSparks = null!;
    public GolfBagItem vClub = null!;
    /// <summary>The stub hangs on the ticket, or comes off.</summary>
    public ClipPlayer vTearing = null!;

    int mClubCode;
    GolfClubExperience.Status mStatus;
    BasePopup? mCaller;

    /// <summary>
    /// Init has to set mStatus before this is read, as texts, colours, sound and the effect of OK
    /// depend on it.
    /// </summary>
    bool IsOver => mStatus == GolfClubExperience.Status.Expire;

    public override void ActiveSound() => Sounds.Play(IsOver ? "FE_popup" : "FE_popup_legend_club_rental");

    public void Init(GolfClubExperience.Status pStatus, int pClubCode, int pLevel, int pImpactLevel, int pHours, BasePopup? pCaller)
    {
        (mStatus, mClubCode, mCaller) = (pStatus, pClubCode, pCaller);
        vTitle.Value = Words.Of(IsOver ? "Rent_Legendary_Over_Title" : "Rent_Legendary_Title");
        vRibbon.Sprite = Assets.Load<Sprite>(IsOver ? "ribbon_sky" : "ribbon_violet");
        foreach (var light in vLights) light.Color = IsOver ? new(0.62f, 0.87f, 1) : new(1, 0.87f, 0.45f);
        vNumber.Value = IsOver ? Words.Of("Rent_Legendary_Over") : pHours.ToString();
        vButton.Value = Words.Of(IsOver ? "Rent_Legendary_Popup_Btn_Ok" : "Rent_Legendary_Popup_Btn_01");
        (vUnit.Active, vSparks.Active, vLock.Active, vClose.Active) = (!IsOver, !IsOver, IsOver, pStatus == GolfClubExperience.Status.Weekend);
        if (GolfClubSpecTable.get.GetSpec(pClubCode, 1) is { } spec) vDesc.Value = Words.Of(IsOver ? "Rent_Legendary_Popup_Desc_End" : "Rent_Legendary_Popup_Desc_02", spec.GetClubNameString());
        ShowClub(vClub, pClubCode, pLevel, IsOver, null);
        ActivePopup();
        // At speed 0 the clip stands still and the stub stays on; at 1 it comes off.
        vTearing.Speed = IsOver ? 1 : 0;
        vTearing.Play();
    }

    /// <summary>At the level on which it is lent.</summary>
    internal static void ShowClub(GolfBagItem pCard, int pCode, int pLevel, bool pIsOver, Action<GolfCustomClub>? pClick)
    {
        if (GolfCustomClub.GetInstance(pCode, pLevel, 0, 0) is not { } club) return;
        pCard.InitClub(club, false, true, !pIsOver, pClick, GOLFBAG_CLUB_TYPE.TOUR_CLUB);
        // Comes after InitClub, so that these values stay: a full gauge with the loan's level as
        // its text.
        if (pCard.vSlider is { vCount: { } text, vFill: { } fill } gauge)
        {
            (gauge.vLevel.Value, gauge.vSlider.Value, text.Value, fill.Node.Active) = (pLevel.ToString(), 1, Words.Of("Info_Lv", pLevel), true);
            fill.Sprite = Assets.Load<Sprite>("gauge_leaf");
        }
        pCard.ShowUpgradeArrow(false);
    }

    public override void OnClickOK()
    {
        if (!aActiveStatus) return;
        if (!IsOver)
        {
            Run(Borrow());
            return;
        }
        base.OnClickOK();
        FrontPopupMgr.ShowGolfExperienceOfferPopup(mClubCode);
    }

    /// <summary>Without a close button the way on is the only one.</summary>
    public override void OnClickClose()
    {
        // With TourOpen, closing therefore borrows the club; with Expire it leads to the offer.
        if (vClose.Active) base.OnClickClose();
        else OnClickOK();
    }

    IEnumerator Borrow()
    {
        using var rented = this.Ask(server => server.RequestRentClub(mClubCode));
        if (!rented.aIsSent) yield break;
        yield return rented;
        // Ends the first request before the second begins, not at the end of the method as using
        // alone would.
        rented.Dispose();
        var (user, code) = (GameUserData.main, rented.aCode);
        if (code == ERRCODE.NONE && user.aGolfInven.GetClub(mClubCode) is { } club)
        {
            using var bag = this.Ask(server => server.RequestChangeGolfBag(user.aSelectGolfBagIdx, club.aClubType, mClubCode));
            yield return bag;
            // From here on the code is that of the bag change, so either request can lead to the
            // error below.
            code = bag.aCode;
        }
        // Both popups close whether or not the requests succeeded; a message comes only
        // afterwards.
        if (mCaller) mCaller.OnClickClose();
        base.OnClickOK();
        if (code != ERRCODE.NONE)
        {
            if (code != ERRCODE.NO_SERVER) UIPopupComm.MessageBox(Words.Of("Rent_Legendary_Error", (int)code));
            yield break;
        }
        if (TutorialManager._instance is { } tutorial) tutorial.saveTutorialChangeClub();
        if (GolfFront.GetInstance() is { } front) front.StartMenu(EMainMenu.EGolfBags, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, false, 0);
    }

    public void Sample() => Init(GolfClubExperience.Status.TourOpen, 1104, 3, 0, 24, null);
}
