using System.Collections;

namespace TeeSurge;

/// <summary>The cards of all tours. A tap on one begins the search for an opponent; the arrow leads back to the Play page.</summary>
public sealed class ModeSelectTour : Component, IPlayPromotionEventListener
{
    const float cFade = 0.12f, cUnlockAfter = 1, cUnlockTime = 0.5f;

    public UIAnimControl vUIAnimControl = null!;
    public HorizonSnapCustom vTourHorizonScroll = null!;
    public Node vCard = null!, vMark = null!, vLeftArrow = null!, vRightArrow = null!;
    public Text vGuides = null!;
    public DownloadCompleteNotice vDownloadNotice = null!;
    /// <summary>They follow the tours.</summary>
    public List<EventCard> vEvents = [];
    public ModeSelectChampionShip vChamps = null!;
    /// <summary>Straight to the championship and to the events, whose cards lie behind all tours.</summary>
    public List<Node> vJumps = [];
    /// <summary>A hole of the championship waits.</summary>
    public Node vNews = null!;

    readonly List<NewTourSelectItem> vTourSelectList = [];
    readonly List<Node> mCards = [];
    MenuPlay? mPlay;
    Routine? mHide;
    int mPlace = -1;

    static GameUserData User => GameUserData.main;

    public string aListenerName => "ModeSelectTour";
    public IReadOnlyList<eUSER_GAME_EVENT_TYPE> aListenEventType { get; } = [eUSER_GAME_EVENT_TYPE.TOUR_FEE, eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD];

    /// <summary>Those that a golfer can choose, the easiest first.</summary>
    internal static List<GolfTourSpec> Tours => [.. GolfTourSpecTable.get.GetAllSpec().Where(tour => tour is { IsChampionShipTour: false, aCourses.Count: > 0 }).OrderBy(tour => tour.aTour)];

    /// <summary>The last one played, or else the best that is open; in both cases one that can be paid.</summary>
    internal static int FirstPlace(List<GolfTourSpec> tours)
    {
        if (tours.ElementAtOrDefault(User.mLastSelectTour) is { } last && CanPlay(last)) return User.mLastSelectTour;
        return Math.Max(0, tours.FindLastIndex(CanPlay));
    }

    static bool CanPlay(GolfTourSpec tour) => User.IsTourOpen(tour) && User.GetTourPrice(tour).Fee <= User.aTotalCoins;

    public void Open(MenuPlay play)
    {
        mPlay = play;
        play.EnterSub(OnClickBackBtn);
        var toChamps = ChampionShipMain.TakeReturn();
        Show(toChamps);
        if (toChamps) vChamps.OnClickChampionshipMode();
    }

    /// <param name="pAtChamps">Begins with the championship's card.</param>
    void Show(bool pAtChamps = false)
    {
        Stop(mHide);
        Node.Active = true;
        var tours = Tours;
        vTourSelectList.Clear();
        Rows.Fill(vCard, tours, (row, tour) =>
        {
            row.Name = "Tour" + tour.aTour;
            var card = row.Get<NewTourSelectItem>()!;
            card.Init(this, tour);
            vTourSelectList.Add(card);
        });
        mCards.Clear();
        mCards.AddRange(vTourSelectList.Select(card => card.Node));
        if (vChamps.Init(this)) mCards.Add(vChamps.Node);
        mCards.AddRange(vEvents.Where(card => card.Init()).Select(card => card.Node));
        for (var i = 0; i < vJumps.Count; i++) vJumps[i].Active = PlaceOf(i) >= 0;
        vNews.Active = vChamps.aCanChamps;
        var unlocked = TakeUnlocked(tours);
        var place = pAtChamps && mCards.IndexOf(vChamps.Node) is >= 0 and var champs ? champs : unlocked < 0 ? FirstPlace(tours) : unlocked;
        vTourHorizonScroll.Init(null, place, mCards);
        vTourHorizonScroll.UpdateButtonIdx(place);
        ShowPlace(place);
        vGuides.Value = Words.Of("TourSelect_Guides", User.GetUserGameEvent(eUSER_GAME_EVENT_TYPE.SHOTGUIDE) is { count: > 0 } free ? free.count : User.aGolfShotGuide?.aTotalCount ?? 0);
        vUIAnimControl.ActivateAnim();
        Sounds.Play("FE_popup_mode");
        if (GameManager.main is { aGamePlayPromotionEvent: { } watcher } && watcher) watcher.AddListener(this);
        vDownloadNotice.CheckDownloadNotice(aListenerName);
        if (unlocked >= 0) Run(ShowUnlocked(vTourSelectList[unlocked]));
    }

    /// <summary>A tour has opened that the player hasn't seen here yet.</summary>
    public static bool aHasNewTour => Tours.Skip(1).Any(tour => User.IsTourOpen(tour) && new GolfTourPref().GetUnlockedTour(tour.aTour) == 0);

    /// <summary>The place of a tour that has opened since the last visit; each is told once.</summary>
    static int TakeUnlocked(List<GolfTourSpec> tours)
    {
        GolfTourPref seen = new();
        var place = -1;
        for (var i = 0; i < tours.Count; i++)
        {
            if (!User.IsTourOpen(tours[i])) continue;
            seen.SetTourOpenedIdx(i);
            if (i == 0 || seen.GetUnlockedTour(tours[i].aTour) != 0) continue;
            seen.SetUnlockedTour(tours[i].aTour, 1);
            place = i;
        }
        return place;
    }

    /// <summary>It is seen locked for a moment.</summary>
    IEnumerator ShowUnlocked(NewTourSelectItem card)
    {
        using var hold = GameLock.Hold("showUnlockAni", this);
        card.SetLock(true);
        vTourHorizonScroll.SetPause(true);
        yield return Wait.Seconds(cUnlockAfter);
        card.PlayUnLockAnim();
        yield return Wait.Seconds(cUnlockTime);
        vTourHorizonScroll.SetPause(false);
    }

    protected override void EachFrame()
    {
        if (mPlace != vTourHorizonScroll.aMoveButtonNum) ShowPlace(vTourHorizonScroll.aMoveButtonNum);
        if (!vUIAnimControl.aActivate || GameLock.GetInstance().aIsLock) return;
        if (Input.Down(Key.Left)) OnClickArrow(0);
        if (Input.Down(Key.Right)) OnClickArrow(1);
    }

    void ShowPlace(int place)
    {
        mPlace = place;
        vLeftArrow.Active = place > 0;
        vRightArrow.Active = place + 1 < mCards.Count;
        Rows.Fill(vMark, mCards, (mark, card) =>
        {
            var isHere = mCards[place] == card;
            card.Child("Dim").Show(!isHere);
            mark.Get<Image>()!.Sprite = Assets.Load<Sprite>(isHere ? "mark_now" : card.Get<NewTourSelectItem>() is { aIsLocked: true } ? "mark" : "mark_done");
            mark.Rect!.Size = isHere ? new(50, 52) : new(34, 35);
        });
    }

    /// <summary>0 is the championship's card.</summary>
    int PlaceOf(int pEvent) => mCards.IndexOf(pEvent == 0 ? vChamps.Node : vEvents[pEvent - 1].Node);

    public void OnClickEvent(int pEvent)
    {
        if (PlaceOf(pEvent) is >= 0 and var place) vTourHorizonScroll.MoveAction(place);
    }

    /// <param name="value">0 for the card before, 1 for the next one.</param>
    public void OnClickArrow(int value)
    {
        var place = vTourHorizonScroll.aMoveButtonNum + (value < 1 ? -1 : 1);
        if (place >= 0 && place < mCards.Count) vTourHorizonScroll.MoveAction(place);
    }

    public void OnClickBackBtn()
    {
        Hide();
        if (mPlay) mPlay.LeaveSub();
    }

    /// <summary>Another page comes.</summary>
    public void InActiveSelectMode()
    {
        if (!vUIAnimControl.aActivate) return;
        Hide();
        if (GolfFront.sMain is { } front && front) front.ShowBottom(true);
    }

    void Hide()
    {
        if (GameManager.main is { aGamePlayPromotionEvent: { } watcher } && watcher) watcher.ClearListener(aListenerName);
        vUIAnimControl.DeactivateAnim();
        Stop(mHide);
        mHide = Run(SwitchOff());
    }

    IEnumerator SwitchOff()
    {
        yield return Wait.Seconds(cFade);
        Node.Active = false;
    }

    /// <summary>The card's checks are done. Without a match the cards come back.</summary>
    public void OnClickEnterMatching(int tour)
    {
        if (!vUIAnimControl.aActivate || !mPlay || !mPlay.StartMatch(tour, ComeBack)) return;
        User.mLastSelectTour = vTourSelectList.FindIndex(card => card.aTour == tour);
        Hide();
    }

    /// <summary>A card's course has come. The next tap on it begins the search.</summary>
    public void DownloadCompleteAction()
    {
        vDownloadNotice.Init(aListenerName);
        if (vUIAnimControl.aActivate) vDownloadNotice.CheckDownloadNotice(aListenerName);
    }

    /// <summary>On to the championship's page, which leads back here.</summary>
    /// <param name="pJump">From a best play, whose hole opens again.</param>
    public void OnClickChamps(bool pJump)
    {
        if (!mPlay || UIPrefabLoader.instance is not { } loader || !loader || loader.Get_Championship() is not { } page) return;
        Hide();
        page.PlayAnim(pJump, () =>
        {
            FETopInfo.UpdatePrevClickDelegate(OnClickBackBtn);
            Show(true);
        });
    }

    /// <summary>The player has watched a best play of a hole that is still to be played.</summary>
    public void JumpToChamps(MenuPlay play)
    {
        var manager = ChampsManager.instance;
        var isSame = manager.aServerOpen && EventSpecTable.get.GetActiveChampionShipEvent() is { } current && current.aRound == manager.aLastReplayRound;
        Open(play);
        if (isSame) OnClickChamps(true);
    }

    void ComeBack()
    {
        Show();
        if (GolfFront.sMain is not { } front || !front) return;
        front.ShowTop(true);
        front.StartMainBGM();
    }

    public void OnRecvPlayPromotionEvent(UserGameEvent pPlayPromotionEvent, bool pIsExpired)
    {
        foreach (var card in vTourSelectList) card.ShowPrice();
    }

    public void Sample() => Show();
}
