using System.Collections;

namespace TeeSurge;

/// <summary>The lobby's pages. The community lies over the Play page.</summary>
public enum EMainMenu { ENone = -1, EPlay, EShop, ESocialHub, EGolfBags, EClan, ECommunity }

/// <summary>What a page opens first.</summary>
public enum EMainMenuEnableType
{
    ENone, EShopMenuGems, EShopMenuCoins, EShopBall, EShopSP, EShopSPLegendClub, EShopSPBall, EPass1, EPass2, ESurgePass, EPrimiumTraining,
    EShopOffer, EShopOfferFirst, EShopOfferLast, EShopOfferTour, EShopOfferGold, EShopOfferHot, EStartPackage, ELegendClubSelect, EShotGuide, EEventBall,
}

/// <summary>What follows once the Play page stands.</summary>
public enum EMainMenuJumpType { ENone, ETour, EChamps, ECommunity }

public interface IMainMenu
{
    IEnumerator MenuEnable(EMainMenuEnableType pEnableType, int pCode, EMainMenuJumpType pJumpType);
    IEnumerator MenuDisable();
    /// <summary>The page is chosen again while it is shown.</summary>
    IEnumerator MenuReselect();
    EMainMenu aMenu { get; }
    /// <summary>Something waits there.</summary>
    bool aAlarmColor { get; }
    /// <summary>The lower, the sooner its button is pointed at.</summary>
    int aAlarmSort { get; }
}
