using System.Collections;

namespace TeeSurge;

/// <summary>The cards of all tours. A tap on one begins the search for an opponent; the arrow leads back to the mode page.</summary>
public sealed class ModeSelectTour : PlaySub
{
    const float cUnlockAfter = 1, cUnlockTime = 1, cOfferAfter = 1, cHintAfter = 0.3f;

    public HorizonSnapCustom vTourHorizonScroll = null!;
    public Node vCard = null!, vMark = null!, vLeftArrow = null!, vRightArrow = null!;
    public Text vGuides = null!;
    /// <summary>A promotion gives those that are counted.</summary>
    public Node vFreeGuides = null!;

    readonly List<NewTourSelectItem> vTourSelectList = [];
    readonly List<Node> mCards = [];
    int mPlace = -1;
    bool mIsDragged;

    static GameUserData User => GameUserData.main;

    public override string aListenerName => "ModeSelectTour";
    public override IReadOnlyList<eUSER_GAME_EVENT_TYPE> aListenEventType { get; } = [eUSER_GAME_EVENT_TYPE.TOUR_FEE, eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD];

    /// <summary>Those that a golfer can choose, the easiest first.</summary>
    internal static List<GolfTourSpec> Tours => [.. GolfTourSpecTable.get.GetAllSpec().Where(tour => tour is { IsChampionShipTour: false, aCourses.Count: > 0 }).OrderBy(tour => tour.aTour)];

    /// <summary>The last one played since the start, or else the best that is open, whatever the purse.</summary>
    internal static int FirstPlace(List<GolfTourSpec> tours)
    {
        var seen = User.aGolfTourPref;
        if (tours.FindLastIndex(User.IsTourOpen) is >= 0 and var open) seen.SetTourOpenedIdx(open);
        return Math.Clamp(User.mLastSelectTour >= 0 ? User.mLastSelectTour : seen.GetTourOpenedIdx(), 0, Math.Max(0, tours.Count - 1));
    }

    public void Open(MenuPlay play)
    {
        vMenuPlay = play;
        Show();
    }

    void Show()
    {
        ComeIn();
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
        var unlocked = TakeUnlocked(tours);
        var place = unlocked < 0 ? FirstPlace(tours) : unlocked;
        vTourHorizonScroll.Init(null, place, mCards);
        vTourHorizonScroll.UpdateButtonIdx(place);
        ShowPlace(place);
        var free = User.GetUserGameEvent(eUSER_GAME_EVENT_TYPE.SHOTGUIDE)?.count ?? 0;
        vFreeGuides.Active = free > 0;
        vGuides.Value = Words.Of("TourSelect_Guides", free > 0 ? free : User.aGolfShotGuide?.aTotalCount ?? 0);
        if (unlocked >= 0) Run(ShowUnlocked(vTourSelectList[unlocked]));
    }

    /// <summary>A tour has opened that the player hasn't seen here yet.</summary>
    public static bool aHasNewTour => Tours.Skip(1).Any(IsNew);

    /// <summary>Whoever has played it knows it, if only from another device.</summary>
    static bool IsNew(GolfTourSpec tour) => User.IsTourOpen(tour) && User.aGolfTourPref.GetUnlockedTour(tour.aTour) == 0 && User.aUserTourTotalGameDic.GetValueOrDefault(tour.aTour) == 0;

    /// <summary>The place of a tour that has opened since the last visit; each is told once.</summary>
    static int TakeUnlocked(List<GolfTourSpec> tours)
    {
        var seen = User.aGolfTourPref;
        var place = -1;
        for (var i = 0; i < tours.Count; i++)
        {
            if (i == 0 || !IsNew(tours[i])) continue;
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
        // The lobby has left both for this moment.
        if (GolfFront.sMain is { aSpecialOfferShow: false } front && front && ShopPopupNoticeManager2.GetOfferPopupNoticeData() is { offer_type: ShopBannerData2.eOfferType.SpecialOfferTour } offer)
        {
            yield return Wait.Seconds(cOfferAfter);
            hold?.Dispose();
            if (aIsActive) yield return front.ShowOfferNotice(offer, true);
        }
        hold?.Dispose();
        yield return Wait.Seconds(cHintAfter);
        if (aIsActive && CommunityLogic.vTourOpenMsg.HasMessage()) CommunityLogic.ShowHint();
    }

    protected override void EachFrame()
    {
        if (mPlace != vTourHorizonScroll.aMoveButtonNum) ShowPlace(vTourHorizonScroll.aMoveButtonNum);
        if (mIsDragged != vTourHorizonScroll.aDragging) ShowArrows();
        if (!aIsActive || GameLock.GetInstance().aIsLock) return;
        if (Input.Down(Key.Left)) OnClickArrow(0);
        if (Input.Down(Key.Right)) OnClickArrow(1);
    }

    void ShowPlace(int place)
    {
        mPlace = place;
        ShowArrows();
        Rows.Fill(vMark, mCards, (mark, card) =>
        {
            var isHere = mCards[place] == card;
            card.Child("Dim").Show(!isHere);
            mark.Get<Image>()!.Sprite = Assets.Load<Sprite>(isHere ? "mark_now" : card.Get<NewTourSelectItem>() is { aIsLocked: true } ? "mark" : "mark_done");
            mark.Rect!.Size = isHere ? new(50, 52) : new(34, 35);
        });
    }

    /// <summary>They would stand still while the cards move below them.</summary>
    void ShowArrows()
    {
        mIsDragged = vTourHorizonScroll.aDragging;
        vLeftArrow.Active = !mIsDragged && mPlace > 0;
        vRightArrow.Active = !mIsDragged && mPlace + 1 < mCards.Count;
    }

    /// <param name="value">0 for the card before, 1 for the next one.</param>
    public void OnClickArrow(int value)
    {
        var place = vTourHorizonScroll.aMoveButtonNum + (value < 1 ? -1 : 1);
        if (place >= 0 && place < mCards.Count) vTourHorizonScroll.MoveAction(place);
    }

    /// <summary>What the guides under the cards are good for.</summary>
    public void OnClickGuides() => UIPopupComm.MessageBox("", "shot_guide_be_Info_text01");

    public override void OnClickBackBtn()
    {
        if (!aIsActive) return;
        GoOut();
        if (UIPrefabLoader.instance is { } loader && loader && loader.Get_ModeSelect() is { } modes) modes.Init(EMainMenuJumpType.ENone, null);
    }

    /// <summary>The card's checks are done. Without a match the cards come back.</summary>
    public void OnClickEnterMatching(int tour)
    {
        if (!aIsActive || !vMenuPlay || !vMenuPlay.StartMatch(tour, ComeBack)) return;
        User.mLastSelectTour = vTourSelectList.FindIndex(card => card.aTour == tour);
        GoOut();
        Fly(LobbyCamMoveData.PosType.Match);
    }

    void ComeBack()
    {
        Show();
        if (GolfFront.sMain is not { } front || !front) return;
        front.ShowTop(true);
        // An opponent who was found and didn't come has ended it.
        front.ChangeSong(false);
    }

    public override void OnRecvPlayPromotionEvent(UserGameEvent pPlayPromotionEvent, bool pIsExpired)
    {
        foreach (var card in vTourSelectList) card.ShowPrice();
    }

    public void Sample() => Show();
}
