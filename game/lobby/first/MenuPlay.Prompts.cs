using System.Collections;
using System.Globalization;

namespace TeeSurge;

/// <summary>What the Play page asks or offers by itself once it is shown.</summary>
public partial class MenuPlay
{
    /// <param name="IsDue">May mark that it was asked.</param>
    sealed record Hint(Func<bool> IsDue, Action Show);

    const int cReady = 2;
    const float cBreath = 0.5f;
    const string cUsedGuide = "UseShotGuide";

    /// <summary>At most one of them each time the page is shown: the first that is due.</summary>
    static readonly List<Hint> sHints =
    [
        new(() => User.golfClubExperience.status == GolfClubExperience.Status.Expire, () => User.golfClubExperience.ShowDue()),
        new(() => GameManager.main is not { aPlayMode: E_PLAY_MODE.EREMATCH } && ReviewManager.instance.CanShowReviewPopup(), () => ReviewManager.instance.ShowReviewPopup()),
        new(() => TrainingTutorialManager.instance.CheckTutorialStart(), () => { }),
        new(() => User.shopNoticeManager.CanNotice(), () => User.shopNoticeManager.NoticeShop()),
        new(IsWindRewardDue, () => FrontPopupMgr.ShowTutorialWindRewardPopup()),
        new(() => User.aWindTutorialData is { mIsOnOff: true } wind && wind.GetIsDoneFirstOffer() < 1 && Lessons < 1, () => FrontPopupMgr.ShowTutorialWindPopup()),
        new(IsFontDue, () => FrontPopupMgr.ShowFontDownloaderPopup()?.Init_Check()),
        new(() => AccountBindNoticeMgr.instance.IsStandbyShow(), () => AccountBindNoticeMgr.instance.Show()),
        new(() => User.golfClubExperience.ShowDue(), () => { }),
    ];

    Routine? mPrompts;
    /// <summary>The last day of the welcome that came up. A gift that the server can't store just now would else come up without end.</summary>
    int mWelcomed = -1;

    static GameUserData User => GameUserData.main;
    static int Lessons => User.aProfile?.aUserInfo?.aTutorialReward ?? 1;

    /// <summary>The player may have gone to another page, a screen over this one or a popup meanwhile; then the next time will do.</summary>
    internal static bool IsHere => GolfFront.sMain is { } front && front && front.IsCanClickPlay()
        && !GolfFront.isPlaySubActive() && !FETopInfo.aLeadsBack && !FrontPopupMgr.aIsOpen && !BoxRewardDirection.aIsOpen;

    /// <summary>A guide may end on another page: then all this waits until the player comes back to this one.</summary>
    public void StartMenuPlayFlow()
    {
        if (Node.ActiveInTree && mPrompts is not { Ended: false } && !TutorialHooks.IsAny) mPrompts = Run(Prompts());
    }

    IEnumerator Prompts()
    {
        // What has just ended may lead to the next guide, which calls again when it is over.
        yield return null;
        yield return Rest();
        if (TutorialHooks.IsAny) yield break;
        // New players get to know the game first.
        if (User.IsOpenWelcomeEventPopup() && mWelcomed != UIPopupWelcomeEvent.ReadyDay && User.aProfile?.aAccumRecord is { aTotalGames: > 0 } && IsHere)
        {
            mWelcomed = UIPopupWelcomeEvent.ReadyDay;
            yield return Shown(closed => FrontPopupMgr.ShowWelcomeEventPopup(closed));
        }
        // A gift of the packages that lies ready, or one that can begin.
        if (User.GetUserDailyReward(eStartPackageType.eEvent) is { } free && IsHere && (free.aStatus == cReady || free is { aLoginDay: 1, aStatus: 0 })
            && GolfFront.CheckShowStartPackageEventPopup())
            yield return GolfFront.ShowStartPackageEvent();
        if (User.GetUserDailyReward(eStartPackageType.eNormal) is { } package && IsHere && (package.aStatus == cReady || GolfFront.CheckShowStartPackagePopup()))
            yield return GolfFront.ShowStartPackage();
        yield return Rest();
        if (User.aTotalCoins < FreeCoins.Below && FreeGoldPopup.aIsReady && IsHere) yield return Shown(closed => FrontPopupMgr.Show_FreeGold_Popup(closed));
        if (GolfPlayerPref.aAccount?.GetInt(cUsedGuide) > 0 && IsHere)
        {
            GolfPlayerPref.aAccount?.Set(cUsedGuide, 0);
            if (User.aGolfShotGuide is not { aTotalCount: > 0 } && IsGuideShopOpen()) yield return OfferGuides();
        }
        if (!IsHere) yield break;
        yield return LookAtLessons();
        if (IsHere && sHints.Find(hint => hint.IsDue()) is { } due) due.Show();
    }

    /// <summary>What was won flies home first, and whoever holds the lock or asks a question comes first, too. A hint at a play goes by itself, or the finger that closes it may be a tap on it.</summary>
    static IEnumerator Rest()
    {
        yield return RewardEffectMgr.Landed();
        while (GameLock.GetInstance().aIsLock || UIPopupComm.aOpenBox is { } box && box || CommunityMessage.aIsShown || Input.Touches.Count > 0) yield return null;
    }

    IEnumerator Shown(Func<Action, BasePopup?> pOpen)
    {
        var isClosed = false;
        var popup = pOpen(() => isClosed = true);
        while (popup && !isClosed) yield return null;
        using (GameLock.Hold("MenuPlayFlow", this)) yield return Wait.Seconds(cBreath);
        yield return Rest();
    }

    static bool IsGuideShopOpen() =>
        Date(GameConfig.get.aShotGuideShopOpenDate) is { } opens && Date(GameConfig.get.aShotGuideShopCloseDate) is { } closes && TimeUtil.ServerUtcNow is var now && opens <= now && now <= closes;

    static DateTime? Date(string pText) => DateTime.TryParse(pText, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal, out var date) ? date : null;

    IEnumerator OfferGuides()
    {
        UIPopupComm.MessageBox("", "shot_guide_goto_shop_popup", pTitle: Words.Of("Common_Notice"), pButtonText: Words.Of("Shot_Guide_Go_Shop"), pOKCallback: _ =>
        {
            if (GolfFront.sMain is { } front && front) front.StartMenu(EMainMenu.EShop, EMainMenuEnableType.EShotGuide, EMainMenuJumpType.ENone, false, 0);
        });
        yield return Rest();
    }

    /// <summary>The size of the lesson's reward comes with the lobby's news.</summary>
    static IEnumerator LookAtLessons()
    {
        if (Lessons > 0) yield break;
        User.aWindTutorialData.mIsOnOff = SubMenuCheck.ContentCheck(ContentControlSpec.E_CONTENT.WIND_TUTORIAL);
        if (User.aTutorialRewardAmount != 0 || HttpClient.main is not { } server) yield break;
        var told = false;
        server.RequestLobbyInfo(1, 0, LocalizingTable.get.aLanguage, 0, (_, _) => told = true);
        while (!told) yield return null;
        yield return Rest();
    }

    /// <summary>The language's own letters are offered once, to whoever has stayed for some matches.</summary>
    static bool IsFontDue() => User.aProfile?.aAccumRecord?.aTotalGames == GameConfig.get.aAssetFontDownloadPlayCount && LocalizingTable.get.IsFontDownloadable()
        && AssetBundleMgr.get is { aIsDownloadedFont: false, aIsFontPopupActive: false };

    static bool IsWindRewardDue()
    {
        var wind = User.aWindTutorialData;
        if (wind.GetIsDoneWindTutorial() < 1 || Lessons > 0 || wind.mIsDoneRewardPopup) return false;
        return wind.mIsDoneRewardPopup = true;
    }
}
