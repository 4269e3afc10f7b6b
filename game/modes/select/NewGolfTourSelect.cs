using System.Collections;

namespace TeeSurge;

/// <summary>The screen on which the player chooses what to play: the tours first, then the events and the championship.</summary>
public sealed class NewGolfTourSelect : PlaySub
{
    const float cScrollAfter = 0.2f, cPointAfter = 1;

    /// <summary>What matters most now. The numbers are those of <see cref="vFocus"/>, from 1 on.</summary>
    enum Entry { Tour = 1, Championship, LongDrive, Putt }

    public ScrollView vScrollRect = null!;
    public Rect vContentRect = null!;
    public Engine.Stack vLayout = null!;
    /// <summary>Long drive and putt challenge share one.</summary>
    public List<Node> vRectTrChilds = [];
    /// <summary>Lights over the entries, one at a time.</summary>
    public List<Node> vFocus = [];
    public ModeSelectChampionShip vChampsShip = null!;
    public ModeSelectLongDriver vLongDriver = null!;
    public ModeSelectPuttChallenge vPuttChallenge = null!;
    public ModeSelectSpecialShot vSpecialShot = null!;
    public TourEventInfo vTourEventInfo = null!, vLongDriveEventInfo = null!;
    public CommonUserSlot vMine = null!;
    public Image vTourImg = null!, vOther = null!;
    public Text vTour = null!, vPrize = null!;

    bool mIsModeScroll;
    GolfTourSpec? mTour;
    Routine? mPoint;

    static GameUserData User => GameUserData.main;

    public override string aListenerName => "NewGolfTourSelect";
    public override IReadOnlyList<eUSER_GAME_EVENT_TYPE> aListenEventType { get; } = [eUSER_GAME_EVENT_TYPE.TOUR_FEE, eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD, eUSER_GAME_EVENT_TYPE.LONG_DRIVE];

    Entry aFirst => vPuttChallenge.aIsFreePuttChallenge ? Entry.Putt : vLongDriver.aIsFreeLongDrive ? Entry.LongDrive : vChampsShip.aCanChamps ? Entry.Championship : Entry.Tour;

    /// <param name="pMenuPlay">The page that opens it; none when a screen behind it gives back.</param>
    public void Init(EMainMenuJumpType pJumpType, MenuPlay? pMenuPlay)
    {
        if (pMenuPlay)
        {
            if (!pMenuPlay.EnterSub(OnClickBackBtn)) return;
            vMenuPlay = pMenuPlay;
            if (GolfFront.sMain is { } front && front) front.ChangeSong(false);
        }
        if (pJumpType == EMainMenuJumpType.ETour) JumpToTourChannel();
        else if (pJumpType == EMainMenuJumpType.EChamps) JumpToChamps();
        else
        {
            Open();
            if (ChampionShipMain.TakeReturn()) vChampsShip.OnClickChampionshipMode();
        }
    }

    void Open()
    {
        Fly(LobbyCamMoveData.PosType.SelectModPage);
        Show();
        Sounds.Play("FE_popup_mode");
        if (GameConfig.get.aOnline > 0 && EventSpecTable.get.aIsOutdated)
            UIPopupComm.MessageBox("", "ModeSelect_Restart", pOKCallback: _ => HttpClient.ReturnToLoading(), pCancelCallback: _ => HttpClient.ReturnToLoading());
    }

    void Show()
    {
        ComeIn();
        ShowTour();
        vChampsShip.Init(this);
        vLongDriver.Init();
        vPuttChallenge.Init();
        vSpecialShot.Init();
        UpdateLayout();
        if (!mIsModeScroll) Run(Scroll());
    }

    /// <summary>The one that waits behind the button.</summary>
    void ShowTour()
    {
        var tours = ModeSelectTour.Tours;
        if (tours.ElementAtOrDefault(ModeSelectTour.FirstPlace(tours)) is not { } tour) return;
        vMine.Init(User.aProfile, false);
        vOther.Sprite = CommonUserSlot.Portrait(User.aGSN + 1);
        vTour.Value = $"{Words.Of("GolfBags_Club_TourLock", tour.aTour)}  {Words.Of(tour.aTourName)}";
        if (Assets.Load<Sprite>(tour.aTitleImgName) is { } picture) vTourImg.Sprite = picture;
        vLongDriveEventInfo.Show(false);
        ShowPrice(tour);
    }

    /// <summary>As it is this moment: promotions come and go.</summary>
    void ShowPrice(GolfTourSpec pTour)
    {
        mTour = pTour;
        var (_, prize, promotion) = User.GetTourPrice(pTour);
        vPrize.Value = Words.Of(prize);
        vTourEventInfo.Show(promotion != null);
        if (promotion != null) Tell(vTourEventInfo, promotion.event_type == eUSER_GAME_EVENT_TYPE.TOUR_FEE ? "Promotion_Tour_Fee" : "Promotion_Tour_Reward", promotion.value, promotion);
    }

    static void Tell(TourEventInfo pBadge, string pKey, int pValue, UserGameEvent pPromotion)
    {
        pBadge.Init(Words.Of(pKey, pValue), StringBuilderUtil.get.GetTimeLeft(pPromotion.end_date - TimeUtil.UtcNow));
        pBadge.Show(true);
    }

    /// <summary>A card has come or gone.</summary>
    public void UpdateLayout()
    {
        vRectTrChilds[1].Active = vLongDriver.Node.Active || vPuttChallenge.Node.Active;
        vContentRect.Size = vContentRect.Size with { Y = GetEnd(vRectTrChilds.Count - 1) + vLayout.Padding.W };
        Stop(mPoint);
        mPoint = Run(Point());
    }

    /// <summary>How far down an entry reaches.</summary>
    float GetEnd(int pEntry)
    {
        var end = vLayout.Padding.Y;
        for (var i = 0; i <= pEntry; i++)
            if (vRectTrChilds[i].Active) end += vRectTrChilds[i].Rect!.Size.Y + vLayout.Spacing;
        return end;
    }

    /// <summary>Just as far as the entry that matters needs it, and once; afterwards the list stays where the player left it.</summary>
    IEnumerator Scroll()
    {
        yield return Wait.Seconds(cScrollAfter);
        mIsModeScroll = true;
        var end = GetEnd(aFirst switch { Entry.Tour => 0, Entry.Championship => 2, _ => 1 });
        float all = vContentRect.Size.Y, seen = vScrollRect.Node.Rect!.Whole.Y;
        if (end > seen) vScrollRect.Normalized = new(0, 1 - (end - seen) / (all - seen));
    }

    IEnumerator Point()
    {
        foreach (var light in vFocus) light.Active = false;
        yield return Wait.Seconds(cPointAfter);
        vFocus[(int)aFirst - 1].Active = true;
    }

    public void OnClickPlay() => ToTours();
    public void JumpToTourChannel() => ToTours();

    void ToTours()
    {
        if (!vMenuPlay || UIPrefabLoader.instance is not { } loader || !loader || loader.Get_NewTourSelect() is not { } tours) return;
        Leave();
        tours.Open(vMenuPlay);
    }

    /// <summary>On to a screen behind this one.</summary>
    void Leave()
    {
        if (aIsActive) GoOut();
        else Node.Active = false;
        Fly(LobbyCamMoveData.PosType.SelectStagePage);
    }

    /// <summary>The player may have left while its table was asked for.</summary>
    public void OnClickChamps()
    {
        if (aIsActive) ToChamps(false);
    }

    /// <summary>The player has watched a best play of a hole that is still to be played.</summary>
    public void JumpToChamps()
    {
        var manager = ChampsManager.instance;
        if (manager.aServerOpen && EventSpecTable.get.GetActiveChampionShipEvent() is { } current && current.aRound == manager.aLastReplayRound) ToChamps(true);
        else Open();
    }

    /// <param name="pJump">The hole's popup opens again.</param>
    void ToChamps(bool pJump)
    {
        if (UIPrefabLoader.instance is not { } loader || !loader || loader.Get_Championship() is not { } page) return;
        Leave();
        page.PlayAnim(pJump, () => Init(EMainMenuJumpType.ENone, null));
    }

    public override void OnClickBackBtn()
    {
        if (!aIsActive) return;
        GoOut();
        Fly(LobbyCamMoveData.PosType.Menu2);
        if (vMenuPlay) vMenuPlay.LeaveSub();
        if (GolfFront.sMain is { } front && front) front.ChangeSong(true);
    }

    public override void OnRecvPlayPromotionEvent(UserGameEvent pPlayPromotionEvent, bool pIsExpired)
    {
        if (pPlayPromotionEvent.event_type != eUSER_GAME_EVENT_TYPE.LONG_DRIVE)
        {
            if (mTour != null) ShowPrice(mTour);
        }
        else if (!pIsExpired && pPlayPromotionEvent.count > 0 && vLongDriver.aCanPlay) Tell(vLongDriveEventInfo, "Promotion_LongDrive_FreeShot", pPlayPromotionEvent.count, pPlayPromotionEvent);
        else vLongDriveEventInfo.Show(false);
    }

    public void Sample() => Show();
}
