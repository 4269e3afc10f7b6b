/*
 * Shows the search and its outcome on the versus page; MatchingFlow decides when, through the
 * overridden hooks. ShowSearch resets both halves and starts the rolling faces, ShowFound brakes
 * them, fills in the opponent and moves the fees into the pot, and ShowLeave takes the search
 * back. Price, tour and the promotion's use are kept between these calls, so ShowTour has to run
 * before a match is shown. The hole's map arrives later through a static callback, which finds the
 * page by vInstance. GolfMatching varies clans, picture and lobby sound.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The versus page: faces roll, somebody is found, the fees go into the pot.</summary>
public partial class NewGolfMatching : MatchingFlow
{
    /// <summary>One golfer's half.</summary>
    public sealed class MatchUserUI
    {
        public Text vNickname = null!;
        public CommonUserSlot vUserSlot = null!;
        [Optional] public Image? vDivision;
        public UITextKMAnim vFeeText = null!;
        public bool vIsMine;
        public Node vClanObj = null!;
        public Text vClanName = null!;
        [Optional] public ClanEmblemIcon? vClanEmblem;

        /// <summary>
        /// Hides the clan. ShowSearch calls it before filling the halves; pages without clans call
        /// it again after SetUserInfo, which may have shown it.
        /// </summary>
        public void Init() => vClanObj.Active = false;

        public void SetUserInfo(UserProfile? pUserProfile, bool pIsRematching)
        {
            // An unknown golfer gets a status in place of a name. Slot, division and clan are left
            // alone, so the caller has to have hidden the clan.
            if (pUserProfile?.aUserInfo is not { } user)
            {
                vNickname.Value = Words.Of(pIsRematching ? "Matching_State_Rematching" : "Matching_State_Finding");
                return;
            }
            vNickname.Value = user.aNickname ?? "";
            vUserSlot.Init(pUserProfile, false, false);
            if (vDivision) ShowDivision(vDivision, new LeagueId(user.aCurrentLeague).aDivision);
            vClanObj.Active = user.aClanId != 0;
            if (!vClanObj.Active) return;
            vClanName.Value = user.aClanName ?? "";
            if (vClanEmblem) vClanEmblem.Init([.. user.aClanEmblemList]);
        }

        static void ShowDivision(Image pImage, int pDivision)
        {
            pImage.Show(pDivision >= cFirstDivision);
            // Three divisions share a picture: 1001 to 1003 give 1, 1004 gives 3 / 3 + 1 = 2, and
            // 1013 would give 5 but is held at 4. Numbers below 1001 are clamped to 1, yet the
            // image is hidden for them.
            pImage.Sprite = Assets.Load<Sprite>($"division_{Math.Clamp((pDivision - cFirstDivision) / cDivisionsOfClass + 1, 1, cClasses)}");
        }
    }

    const int cFirstDivision = 1001, cDivisionsOfClass = 3, cClasses = 4, cCoins = 8, cEffectLayer = 16;
    const float cBrakeTime = 0.5f, cMapFade = 0.3f, cPotAfter = 0.25f, cStageAfter = 0.2f;

    /// <summary>
    /// The page that image callbacks go to. It is emptied when the loop resets and when its page is
    /// destroyed.
    /// </summary>
    static NewGolfMatching? vInstance;
    static NewGolfMatching() => Loop.Resetting += () => vInstance = null;

    public MatchUserUI[] vMatchUserUIs = [];
    public Node vTourThumb = null!, vExitObject = null!, vPrizeEvent = null!, vMapHolder = null!;
    /// <summary>Comes along from the tour's card.</summary>
    [Optional] public Image? vFlight;
    [Optional] public Clip? vFlyIn, vFlyHome;
    public Text vTour = null!, vTourName = null!, vTourHolePar = null!, vTextPrizeEvent = null!, vState = null!, vTip = null!;
    public Image vTourImg = null!, vMapImg = null!;
    public UIWeatherIcon vWeatherIcon = null!;
    public UITextKMAnim vRewardText = null!;
    public UINetworkReconnect vReconnectPopup = null!;
    public FaceRoll vRoll = null!;
    public Node vFlash = null!, vGrey = null!;
    public Node vRewardStartPos = null!, vRewardMiddlePos = null!, vRewardTargetPos = null!;
    /// <summary>Seconds from the end of the search until the fees are paid, for that, and from the room's answer until the tips.</summary>
    public float fWaitMatchingAnim = 1.2f, fWaitCoinCenter = 1.9f, vMoveToStageWaitTime = 0.1f;

    Animator? mAnim;
    Sprite? mMapImgBackup;
    GolfTourSpec? mTourSpec;
    TourPrice mPrice;
    int mUses;

    protected override float aAskAfter => 0.5f;
    /// <summary>The halves slide apart first, and the picture flies home to its card.</summary>
    protected override float aBackAfter => 0.32f;

    /// <summary>
    /// Percentage for the prize badge; 0 for no promotion or one of another kind.
    /// </summary>
    int PrizeRate => mPrice is { Promotion: { event_type: eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD } promotion } ? promotion.value : 0;

    protected override void WhenCreated()
    {
        vInstance = this;
        mAnim = Node.Get<Animator>();
        if (!mAnim) Logger.LogError("GolfMatching, No Animator!!!!");
        // Taken before any download replaces it, so ShowHole can put the first picture back.
        mMapImgBackup = vMapImg.Sprite;
    }

    protected override void WhenDestroyed()
    {
        // Another page may have put itself here since; that one must stay.
        if (ReferenceEquals(vInstance, this)) vInstance = null;
    }

    void Trigger(string pName)
    {
        if (mAnim) mAnim.Trigger(pName);
    }

    protected override void ShowSearch(bool pRematch)
    {
        var user = GameUserData.main;
        var isFirst = TutorialManager._instance is { } tutorial && tutorial && tutorial.IsTutorialOn(TutorialManager.eTutorialType.PVP, true);
        // Comes first because the flying picture below copies the tour image that is set here.
        ShowTour(GolfTourSpecTable.get.GetSpec(user.aSelectedTour));
        foreach (var golfer in vMatchUserUIs) golfer.Init();
        StopLobby();
        vTourThumb.Active = isFirst;
        if (vFlight)
        {
            vFlight.Sprite = vTourImg.Sprite;
            Fly(vFlyIn, !pRematch && !isFirst);
        }
        vExitObject.Active = !pRematch && !isFirst;
        vMapHolder.Active = vFlash.Active = vPrizeEvent.Active = false;
        var (mine, other) = (vMatchUserUIs[0], vMatchUserUIs[1]);
        mine.SetUserInfo(user.aProfile, false);
        // SetUserInfo shows the clan of a golfer who has one, so a page without clans hides it
        // again afterwards.
        if (!aHasClans) mine.Init();
        other.SetUserInfo(null, pRematch);
        // Takes over the finding or rematching text that SetUserInfo has just written into the
        // empty half.
        vState.Value = other.vNickname.Value;
        vRewardText.Reset();
        vRewardText.vText.Value = "0";
        Trigger("Start");
        vGrey.Active = pRematch;
        // Both know each other: the face is there at once.
        if (pRematch && user.aMatchInfo?.aMatchUsers.Find(golfer => golfer.aProfile?.aUserInfo is { } info && info.aGSN != user.aGSN) is { aProfile: { } known })
        {
            other.vUserSlot.Init(known, false, false);
            vRoll.Stop();
        }
        else vRoll.Roll();
    }

    void Fly(Clip? pClip, bool pIsShown)
    {
        if (!vFlight || vFlight.Node.Parent is not { } flight || flight.Get<ClipPlayer>() is not { } player) return;
        // Switched off before the clip is changed, so that showing it enables the node afresh with
        // the new clip. A first match or a rematch leaves it hidden.
        flight.Active = false;
        player.Clip = pClip;
        flight.Active = pIsShown;
    }

    protected virtual bool aHasClans => true;
    protected virtual Sprite? GetPicture(GolfTourSpec pTour) => Assets.Load<Sprite>($"tour_img_{pTour.aTour:D2}");

    protected virtual void StopLobby()
    {
        if (GolfFront.sMain is not { } front || !front) return;
        front.StopFrontAMB();
        front.ChangeSong(false);
    }

    void ShowTour(GolfTourSpec? pTour)
    {
        // Stored even when null, which ShowFound and ShowHole allow for. Price and texts then keep
        // their former values.
        mTourSpec = pTour;
        if (pTour == null) return;
        (mPrice, mUses) = (GameUserData.main.GetTourPrice(pTour), 0);
        foreach (var golfer in vMatchUserUIs)
        {
            golfer.vFeeText.Reset();
            golfer.vFeeText.vText.Value = StringBuilderUtil.get.GetCoinKM(mPrice.Fee);
        }
        vTour.Value = Words.Of("GolfBags_Club_TourLock", pTour.aTour);
        vTourName.Value = Words.Of(pTour.aTourName);
        vTip.Value = Words.Of("Matching_Tip_Prize", Words.Of(mPrice.Prize));
        if (GetPicture(pTour) is { } picture) vTourImg.Sprite = picture;
    }

    /// <summary>
    /// Runs again when a minimised window returns to the queue, as that starts the waiting
    /// coroutine anew.
    /// </summary>
    protected override void ShowWaiting()
    {
        if (SoundManager.main is not { } sound) return;
        Sounds.Play("FE_match_efx");
        sound.PlayExclusiveFx("FE_match_search", SOUND_CATEGORY.FE, true);
    }

    static void StopSearchSound()
    {
        if (SoundManager.main is { } sound) sound.StopExclusiveFx();
    }

    protected override void ShowConnection(bool pLost)
    {
        if (pLost)
        {
            vReconnectPopup.Node.Active = true;
            vReconnectPopup.SetText(true);
            // The node is active and has its text before the popup opens. The other branch closes
            // it just if it is really open.
            vReconnectPopup.ActivePopup();
        }
        else if (vReconnectPopup.Node.Active && vReconnectPopup.aActiveStatus) vReconnectPopup.OnClickClose();
    }

    public override void OnClickExit()
    {
        Sounds.Play("FE_click_close");
        base.OnClickExit();
    }

    protected override void ShowLeave()
    {
        // Gives back the promotion that ShowFound used. If nobody was found, there is nothing to
        // return and UsePromotion ignores the call.
        UsePromotion(-1);
        Trigger("Exit");
        // Flies home just if the card's picture is still on show.
        Fly(vFlyHome, vFlight && vFlight.Node.Parent is { Active: true });
    }

    /// <summary>The server counts as well; its next list comes with the next visit of the lobby.</summary>
    void UsePromotion(int pUses)
    {
        // Keeps mUses at 0 or 1, so repeated calls can't count twice. Leaving without a match
        // gives 0 - 1 = -1 and is dropped; a match gives 1 and lowers count by one; calling it off
        // gives 0 and raises it again.
        if (mUses + pUses is not (0 or 1)) return;
        mUses += pUses;
        if (mPrice.Promotion is { max_count: > 0 } counted) counted.count -= pUses;
    }

    protected override void WhenBack(GolfFront pFront) => pFront.PlayFrontAMB();
    /// <summary>
    /// Runs however the page was closed while it was current, so neither the search sound nor the
    /// reconnect popup outlives it.
    /// </summary>
    protected override void WhenClosed()
    {
        vReconnectPopup.Node.Active = false;
        StopSearchSound();
    }

    /// <summary>
    /// OnEnterMatched waits for this before it asks for the room. With the preset times and rolling
    /// faces it takes about 0.5 + 0.7 + 1.9 = 3.1 seconds.
    /// </summary>
    protected override IEnumerator ShowFound(PreMatchInfo pMatch)
    {
        yield return Wait.Step;
        if (GolfFront.sMain is { } front && front)
        {
            front.FadeOutStopMainBGM();
            front.FadeOutStopSecondBGM();
        }
        StopSearchSound();
        Sounds.Play("FE_matching");
        // Counted as soon as somebody is found, since the fees are shown next. ShowLeave reverses
        // it if the match is called off.
        UsePromotion(1);
        vPrizeEvent.Active = vExitObject.Active = vGrey.Active = vTourThumb.Active = false;
        // The pairing lists both golfers; the one whose number isn't the player's own goes into
        // the second half.
        foreach (var golfer in pMatch.aUserProfiles)
            if (golfer.aUserInfo is { } user && user.aGSN != GameUserData.main.aGSN) vMatchUserUIs[1].SetUserInfo(golfer, false);
        if (!aHasClans) vMatchUserUIs[1].Init();
        ShowHole(pMatch);
        // In a rematch the face may have stood still from the start. Then there is nothing to
        // brake and the half second is left out.
        var brakes = vRoll.aIsRolling;
        if (brakes)
        {
            vRoll.Brake();
            yield return Wait.Seconds(cBrakeTime);
        }
        vFlash.Active = true;
        Trigger("Matched");
        // The preset 1.2 seconds count from the start of braking, which has used up 0.5 of them;
        // 0.7 remain. Setting fWaitMatchingAnim below cBrakeTime would make this negative.
        yield return Wait.Seconds(fWaitMatchingAnim - cBrakeTime);
        Sounds.Play("BE_result_match_coin");
        foreach (var golfer in vMatchUserUIs) golfer.vFeeText.SetAnimate(false, -mPrice.Fee, mPrice.Fee);
        vRewardText.SetAnimate(false, mPrice.Prize, 0, cPotAfter);
        FlyCoins(cCoins, [.. vMatchUserUIs.Select(golfer => golfer.vFeeText.Node)]);
        yield return Wait.Seconds(fWaitCoinCenter);
        // The badge is for a prize that differs from the tour's own. Without a tour there is
        // nothing to compare, so it stays hidden.
        if (mPrice.Prize == mTourSpec?.aPrize || mTourSpec == null) yield break;
        vPrizeEvent.Active = true;
        vTextPrizeEvent.Value = $"{PrizeRate}%";
    }

    void FlyCoins(int pCount, Node[] pStarts)
    {
        if (RewardEffectMgr.instance is { } effects && effects)
            effects.ShowRewardEffectNew(pCount, cEffectLayer, GameNetworkProtocol.REWARD_TYPE.COIN, REWARD_EFFECT_SETUP.MATCHING, pStarts, [vRewardMiddlePos], vRewardTargetPos, null);
    }

    public void OnTestNewVersionPlay() => FlyCoins(20, [vRewardStartPos]);

    void ShowHole(PreMatchInfo pMatch)
    {
        if (GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(pMatch.aCourse, pMatch.aHole)) is not { } map) return;
        // A championship shows progress: with 2 holes played out of 9 it reads 3/9. Without an
        // active event the total is 0. Other tours show the number of the hole.
        var hole = mTourSpec is { IsChampionShipTour: true }
            ? $"{GameUserData.main.aChampsData.aPlayed + 1}/{EventSpecTable.get.GetActiveChampionShipEvent()?.GetCurrentHole() ?? 0}" : $"{map.aHole}";
        vTourHolePar.Value = $"{Words.Of("Common_Hole")} {hole} - {Words.Of("HoleInType_Par")} {map.aPar}";
        vWeatherIcon.Init(pMatch.aWeatherType);
        // Hidden until the callback has a picture. If none comes, the holder stays hidden and no
        // map of an earlier match is seen.
        vMapHolder.Active = false;
        if (mMapImgBackup) vMapImg.Sprite = mMapImgBackup;
        ImageDownloader.instance.GetMiniMapImg(this, ImageDownloader.GetFullPath($"TourMapImg/{map.aMapImageName}.png"), map.aMapVersion, GetImageCallback);
    }

    public static void GetImageCallback(object? pCaller, Texture? pTex, Sprite? pSpr, string url, int pParam)
    {
        // The download may end after the page was closed or destroyed, or bring no sprite. Then
        // nothing is touched, and no coroutine starts on an inactive page.
        if (!pSpr || vInstance is not { } page || !page || !page.Node.ActiveInTree) return;
        page.vMapHolder.Active = true;
        page.vMapImg.Sprite = pSpr;
        // Transparent before the fade begins, or the map could flash up at full strength.
        page.vMapImg.Color = Color.White.WithAlpha(0);
        page.Run(page.fadeInMapImg());
    }

    IEnumerator fadeInMapImg()
    {
        for (var passed = 0f; passed < cMapFade; passed += Clock.Delta)
        {
            vMapImg.Color = Color.White.WithAlpha(passed / cMapFade);
            yield return Wait.FrameEnd;
        }
        // The loop ends without reaching full strength: its last step may be at 0.29 of 0.3
        // seconds, about 97 percent.
        vMapImg.Color = Color.White;
    }

    protected override IEnumerator ShowStart()
    {
        // With the preset values 0.1 + 0.2 = 0.3 seconds pass before MoveToStage goes on.
        yield return Wait.Seconds(vMoveToStageWaitTime + cStageAfter);
    }

    /// <summary>The page for a look: nobody is asked.</summary>
    internal void ShowSample(bool pIsRematch, PreMatchInfo? pFound = null)
    {
        // Calls the display hooks directly, without ActiveMatching: no listener is added, no
        // states are made and no request goes out.
        ShowSearch(pIsRematch);
        if (pFound != null) Run(ShowFound(pFound));
    }

    internal void ShowSampleLost()
    {
        ShowSearch(false);
        ShowConnection(true);
    }
}
