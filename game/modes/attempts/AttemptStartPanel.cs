using System.Collections;
using System.Globalization;
using Receipt = TeeSurge.PurchaseResultInfo;

namespace TeeSurge;

/// <summary>Stands before each attempt: what there is to win, how many attempts are left, and the ways to begin. The heirs show the rest.</summary>
public abstract class AttemptStartPanel : Component
{
    public enum EEVENT_STATE { E_CANSHOT, E_NEED_SHOT_CNT, E_TIME_DONE }

    public Countdown vTime = null!;
    /// <summary>The button that begins, and what stands in its place when no attempt is left.</summary>
    public Node vBtn01Root = null!, vBtn02Root = null!;
    public AttemptOffers vOffers = null!;
    [Optional] public AttemptGuide? vGuide;
    [Optional] public BtnTooltipChristmasEvent? vHoliday;
    public Text vTextShotCount = null!;
    public ClipPlayer vMotion = null!;
    public Clip vShow = null!, vHide = null!;

    Hold? mHold;
    DateTime mDay;

    internal GolfTour aTour { get; set; } = null!;
    protected static bool aOnline => GameConfig.get.aOnline > 0;

    protected abstract string aPopupSound { get; }
    protected abstract DateTime? aEndDate { get; }
    protected abstract int aFreeShot { get; }
    protected abstract int aPayShot { get; }
    protected virtual int aPlayEventShotCount => 0;
    int aFreeShots => aFreeShot + aPlayEventShotCount;
    /// <summary>Everything of this season has been won.</summary>
    protected virtual bool aIsComplete => false;
    protected abstract string aTimeDoneKey { get; }
    protected abstract string aNeedShotKey { get; }
    protected abstract string aOfferKey { get; }
    /// <summary>The row that sells more attempts.</summary>
    protected abstract (Deal.Game Game, int Row)? aOffers { get; }
    /// <summary>When the event belongs to a holiday, and what it says of it.</summary>
    protected virtual (string Open, string Close, string TextKey) aHoliday => ("", "", "event_christmas_tooltip");
    protected abstract AttemptStartMsg NewStart();
    /// <param name="type">1 for a single attempt, 2 for a set.</param>
    protected abstract HttpPacket Buy(HttpClient server, int row, int type, Receipt receipt);

    public EEVENT_STATE aEventState =>
        aOnline && aEndDate is { } end && end <= TimeUtil.ServerUtcNow ? EEVENT_STATE.E_TIME_DONE
        : aIsComplete || aOnline && aFreeShots + aPayShot < 1 ? EEVENT_STATE.E_NEED_SHOT_CNT
        : EEVENT_STATE.E_CANSHOT;

    /// <summary>Explains the panel, once on each device.</summary>
    protected virtual string aGuidePref => "";
    protected virtual IReadOnlyList<AttemptGuide.Line> GetGuide() => [];

    void Guide()
    {
        if (aGuidePref == "" || GolfPlayerPref.GetGlobalPrefIntVal(aGuidePref, 0) > 0) return;
        GolfPlayerPref.SetGlobalPrefIntVal(aGuidePref, 1);
        // Attempts that only a promotion gives are no first visit to explain.
        if (aEventState == EEVENT_STATE.E_CANSHOT && (!aOnline || aFreeShot + aPayShot > 0)) Explain();
    }

    protected virtual void Explain()
    {
        if (vGuide is { } guide && guide) guide.Begin(GetGuide());
    }

    /// <param name="pReset">After an attempt, not on arrival.</param>
    public virtual void Init(bool pReset)
    {
        if (!aTour) aTour = Node.FindAny<GolfTour>()!;
        mDay = Today;
        // Its tooltip opens with the panel.
        if (vHoliday) vHoliday.Init(aHoliday.Open, aHoliday.Close, Words.Of(aHoliday.TextKey), 1);
        vMotion.Clip = vShow;
        Node.Active = true;
        vMotion.Play();
        Sounds.Play(aPopupSound);
        vTime.Node.Parent.Show(aEndDate != null);
        if (aEndDate is { } end) vTime.Begin(end, ShowShots, left => left > TimeSpan.Zero ? StringBuilderUtil.get.GetTimeLeft(left) : Words.Of("LongDrive_Season_Over"));
        ShowShots();
        mHold?.Dispose();
        Guide();
    }

    /// <summary>Once the time is over no more attempts are offered.</summary>
    protected virtual void ShowShots()
    {
        var none = aEventState == EEVENT_STATE.E_NEED_SHOT_CNT;
        (vBtn01Root.Active, vBtn02Root.Active) = (!none, none);
        if (none) vOffers.Show(Words.Of(aNeedShotKey), aOfferKey, FindOffers(), OnClickBuy);
        vTextShotCount.Value = aFreeShots > 0 ? $"{Words.Of("BE_LongDriver_FreeShot")}\nx{aFreeShots}" : $"x{aPayShot}";
        vTextShotCount.Node.Parent.Show(aOnline);
    }

    List<Deal> FindOffers() => !aOnline || aIsComplete || aOffers is not var (game, row) ? []
        : [.. new[] { false, true }.Select(isSet => Deal.Of(DealKind.Attempts, Deal.AttemptsId(game, row, isSet))).OfType<Deal>()];

    void OnClickBuy(Deal pDeal, int pType)
    {
        if (HttpClient.main is not { } server || aOffers is not var (_, row)) return;
        if (aEventState == EEVENT_STATE.E_TIME_DONE) aTour.aView.ShowNotice(aTimeDoneKey);
        else Store.Buy(pDeal, pDeal.Id.ToString(CultureInfo.InvariantCulture), receipt => Buy(server, row, pType, receipt), (_, _) =>
        {
            if (this) ShowShots();
        }, aEndDate);
    }

    /// <summary>Asks how many attempts there are.</summary>
    protected virtual HttpPacket? AskForShots(HttpClient server) => null;

    /// <summary>By the server's calendar, and a moment late, so that it has turned the page, too.</summary>
    static DateTime Today => TimeUtil.ServerUtcNow.AddSeconds(-2).Date;

    /// <summary>Nobody who stands here over midnight is to buy what the new day gives.</summary>
    protected override void EachFrame()
    {
        if (!aTour) return;
        if (mDay != Today)
        {
            mDay = Today;
            WhenPaused(false);
        }
        else if (aOnline && vBtn02Root.Active && aEventState == EEVENT_STATE.E_CANSHOT) ShowShots();
    }

    protected override void WhenPaused(bool paused)
    {
        if (!paused && Node.ActiveInTree && aOnline && aEventState != EEVENT_STATE.E_TIME_DONE && HttpClient.main is { } server) Run(Renew(AskForShots(server)));
    }

    IEnumerator Renew(HttpPacket? pReply)
    {
        yield return pReply;
        ShowShots();
    }

    /// <summary>Those that the event is played with.</summary>
    protected virtual IEnumerable<GolfClubSpec.ECLUB_TYPE> aClubs => Enumerable.Range((int)GolfClubSpec.ECLUB_TYPE.DRIVER, (int)GolfClubSpec.ECLUB_TYPE.PUTTER).Select(type => (GolfClubSpec.ECLUB_TYPE)type);

    /// <summary>Whether a tap on one of them tells more.</summary>
    protected virtual bool aTellsOfClubs => true;

    public void OnClickGolfBag()
    {
        if (aTour.aCurrentGolfHole?.aGolfer is { aGolfBags: { } bag } golfer) FrontPopupMgr.ShowAttemptClubs([.. aClubs.Select(bag.GetClub).OfType<GolfCustomClub>()], golfer.aGolfCustomBall, aTellsOfClubs);
    }

    /// <summary>The lock stays until the match refuses the attempt or play begins.</summary>
    public void OnClickShot()
    {
        if (aEventState is var state and not EEVENT_STATE.E_CANSHOT)
        {
            ShowShots();
            aTour.aView.ShowNotice(state == EEVENT_STATE.E_TIME_DONE ? aTimeDoneKey : aNeedShotKey);
            return;
        }
        if (GameLock.Hold(Node.Name, this) is not { } hold) return;
        mHold = hold;
        var start = NewStart();
        if (aPlayEventShotCount > 0 && start is LongDriverStartMsg drive) drive.SetPlayPromotionShot(true);
        else start.SetFreeShot(aFreeShot > 0);
        Run(Post(start));
    }

    IEnumerator Post(IGolfMessage pMessage)
    {
        yield return null;
        aTour.OnRecvMsg(pMessage);
    }

    /// <summary>Back to the lobby; without one the stage opens anew.</summary>
    public void OnClickOK()
    {
        Run(Return());
    }

    IEnumerator Return()
    {
        using var hold = GameLock.Hold(Node.Name, this);
        if (hold == null) yield break;
        if (aTour.aHoleView!.vLoadingToolTip is { } tip && tip)
        {
            tip.Node.Active = true;
            tip.StartIn();
            yield return Wait.Until(() => !tip || tip.aEndFreeAnim);
        }
        hold.Dispose();
        if (aOnline) aTour.OnRecvMsg(new ReturnToFrontMsg());
        else Scenes.Load("Stage");
    }

    /// <summary>The attempt begins.</summary>
    public void CloseUI()
    {
        if (!Node.Active) return;
        if (vGuide is { } guide && guide) guide.End();
        Run(Close());
    }

    IEnumerator Close()
    {
        vMotion.Clip = vHide;
        vMotion.Play();
        yield return Wait.Until(() => !vMotion.Playing);
        mHold?.Dispose();
        Node.Active = false;
    }
}
