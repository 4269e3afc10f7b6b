/*
 * Draws the championship's card and leads from a tap to its page. Look finds the active event once
 * a second and whenever ChampsManager reports a change, works out aState and aPlayState, and calls
 * Show only if one of the values it compares is new. EachFrame also follows the download and hides
 * the go button while it runs. A tap checks CanEnter and downloads the event's pack; then Enter
 * renews the results where needed, shows them and opens the page through mMgr. Init must come
 * first, as without mMgr the page can't be opened.
 */
using System.Collections;
using static TeeSurge.NewAssetBundleMgr;

namespace TeeSurge;

/// <summary>The championship's card on the mode page: where it stands, how long the round lasts, and the way to its page.</summary>
public sealed class ModeSelectChampionShip : Component
{
    public enum CHAMPS_SINGLE_STATE { NONE, LEAGUE_LOCK, PLAY }

    const float cLookEvery = 1;
    /// <summary>
    /// Multiplied by the event's id this gives the number of its download, so event 7 asks for
    /// 70,000. The gauge, the tap and LoadMapForActiveEvent must use the same product, or the gauge
    /// would follow another download.
    /// </summary>
    const int cChannels = 10_000;

    public Text vName = null!, vProgressRoundText = null!, vPassMsg = null!, vFailMsg = null!, vCalculate = null!, vLockMsg = null!, vHoles = null!;
    public Countdown vRemainTime = null!;
    public Node vTimeRoot = null!, vGo = null!, vLocked = null!, vDownload = null!;
    public DownloadMapGauge vDownloadGauge = null!;
    /// <summary>The fee is lower for some time.</summary>
    public TourEventInfo vTourEventInfo = null!;
    /// <summary>A holiday's badge while a hole can be played, and otherwise.</summary>
    [Optional] public TourEventInfoChristmasEvent? vChampsChristmasEvent;
    [Optional] public BtnTooltipChristmasEvent? vChampsBtnChristmasEvent;

    NewGolfTourSelect? mMgr;
    GMEventChampionShip? mEventChamps;
    (CHAMPS_STATUS, int, int, int, bool) mShown;
    float mNextLook;

    static GameUserData User => GameUserData.main;
    static GameChampsData Champs => User.aChampsData;

    public CHAMPS_SINGLE_STATE aState { get; private set; }
    public CHAMPS_STATUS aPlayState { get; private set; }

    /// <summary>
    /// The three statuses form one pattern, so PLAY is required for each of them. PLAY also vouches
    /// for mEventChamps, which is null only in state NONE.
    /// </summary>
    public bool aIsOpenChamps => aState == CHAMPS_SINGLE_STATE.PLAY && aPlayState is CHAMPS_STATUS.QUALIFYING or CHAMPS_STATUS.OPENING or CHAMPS_STATUS.FINAL;
    /// <summary>A hole waits to be played.</summary>
    public bool aCanChamps => aIsOpenChamps && mEventChamps!.GetCurrentHole() is var holes && Champs.aPlayed < holes;
    public bool aCanEntry => aState == CHAMPS_SINGLE_STATE.PLAY && aPlayState != CHAMPS_STATUS.CALCULATING && ChampionShipMain.MayEnter(mEventChamps!);

    /// <returns>Whether it can be seen.</returns>
    public bool Init(NewGolfTourSelect pMgr)
    {
        mMgr = pMgr;
        Look();
        return Node.Active = aState != CHAMPS_SINGLE_STATE.NONE;
    }

    protected override void WhenStarted() => Hear(ChampsManager.instance.Changed, Look);

    protected override void WhenEnabled() => ChampsManager.instance.aGolfTourSelectActive = true;

    protected override void WhenDisabled()
    {
        if (ChampsManager.aExists) ChampsManager.instance.aGolfTourSelectActive = false;
    }

    protected override void EachFrame()
    {
        if (mEventChamps is { } current)
        {
            vDownload.Active = vDownloadGauge.Follow(ChannelType.Championship, current.aId * cChannels);
            vGo.Active = !vDownload.Active && aState == CHAMPS_SINGLE_STATE.PLAY;
        }
        if ((mNextLook -= Clock.Delta) <= 0) Look();
    }

    void Look()
    {
        mNextLook = cLookEvery;
        mEventChamps = EventSpecTable.get.GetActiveChampionShipEvent();
        // A missing profile counts as division 0. This must be set before aCanEntry and aCanChamps
        // are read below, since both use mEventChamps unchecked once the state is PLAY.
        aState = mEventChamps == null ? CHAMPS_SINGLE_STATE.NONE : (User.aProfile?.aUserInfo?.aMaxDivisionForChamps ?? 0) < ChampsClock.cFirstDivision ? CHAMPS_SINGLE_STATE.LEAGUE_LOCK : CHAMPS_SINGLE_STATE.PLAY;
        if (mEventChamps is not { } current) return;
        current.CalculateRoundSession();
        aPlayState = GetStatus(current);
        var discount = aCanEntry ? ChampionShipEntry.GetFee(1).Discount : 0;
        vTourEventInfo.Show(discount > 0);
        // This stands before the comparison with mShown, so the time left is written anew at each
        // look even if the rest of the card stays.
        if (discount > 0 && User.GetUserGameEvent(eUSER_GAME_EVENT_TYPE.CHAMS_FEE) is { } promotion)
            vTourEventInfo.Init(Words.Of("Promotion_Champs_Fee", discount), StringBuilderUtil.get.GetTimeLeft(promotion.end_date - TimeUtil.UtcNow));
        // Round 2 in session 1 gives 21; 5 holes played give 205 in PLAY and 105 in LEAGUE_LOCK,
        // which stay apart while fewer than 100 holes are played. Whatever else Show comes to draw
        // must be added here, or the card keeps the old value.
        var shown = (aPlayState, current.aEventUid, current.aRound * 10 + current.aSession, Champs.aPlayed + 100 * (int)aState, aCanEntry);
        if (shown == mShown) return;
        mShown = shown;
        Show(current);
    }

    /// <summary>As long as the server counts, and until it has told what came of it.</summary>
    public static CHAMPS_STATUS GetStatus(GMEventChampionShip pEvent)
    {
        if (TimeUtil.UtcNow < pEvent.aStartDate) return CHAMPS_STATUS.NOT_OPEN;
        // The status in Champs is used only when the event isn't being counted and the manager
        // isn't stale; either one gives CALCULATING.
        return ChampsClock.IsCounting(pEvent, TimeUtil.UtcNow) || ChampsManager.instance.aIsStale ? CHAMPS_STATUS.CALCULATING : Champs.aChampsStatus;
    }

    void Show(GMEventChampionShip pEvent)
    {
        vName.Value = Words.Of(ChampionShipAssetSpecTable.get.GetSpec(pEvent.aId)?.aChampsName ?? "");
        vLocked.Active = aState == CHAMPS_SINGLE_STATE.LEAGUE_LOCK;
        vGo.Active = aState == CHAMPS_SINGLE_STATE.PLAY;
        vLockMsg.Value = Words.Of("Chams_Limit_Dec_1", Words.Of("Division_1002"));
        var status = aPlayState;
        // Compares by the order of CHAMPS_STATUS, so a member moved or added between these two
        // changes which statuses show a round and a countdown.
        var isRound = status is >= CHAMPS_STATUS.NO_ENTER and <= CHAMPS_STATUS.FINAL;
        vProgressRoundText.Value = !isRound ? "" : pEvent.aRound > 0 ? pEvent.GetRoundName(pEvent.aRound, pEvent.aSession) : pEvent.GetRoundName(Champs.aRound, Champs.aSession);
        // The round that was missed: failing the qualifying costs the opening, failing the opening
        // costs the final. Its number ends the text key below, and 0 leaves the message empty.
        var lost = status switch { CHAMPS_STATUS.QUALIFYING_FAIL => ChampsClock.cOpening, CHAMPS_STATUS.OPENING_FAIL => ChampsClock.cFinal, _ => 0 };
        vPassMsg.Value = status == CHAMPS_STATUS.QUALIFYING_PASS ? Words.Of("Championship_Prom_Suc") : "";
        vFailMsg.Value = lost != 0 ? $"{Words.Of("Championship_PopupRule_Round" + lost)}: {Words.Of("Championship_Prom_Fail")}" : "";
        vCalculate.Value = status switch
        {
            CHAMPS_STATUS.CALCULATING => Words.Of("Championship_Popup_CalMsg"),
            CHAMPS_STATUS.CHAMPS_END => Words.Of("Championship_FinalRoundEnd"),
            _ => "",
        };
        vTimeRoot.Active = isRound || status == CHAMPS_STATUS.NOT_OPEN;
        vRemainTime.vKey = status == CHAMPS_STATUS.NOT_OPEN ? "EventCard_Opens" : "EventCard_Ends";
        // Turns the seconds left into an end date; a negative rest counts as 0. The countdown is
        // begun again only when Look finds a change.
        vRemainTime.Begin(status == CHAMPS_STATUS.NOT_OPEN ? pEvent.aStartDate : TimeUtil.ServerUtcNow.AddSeconds(Math.Max(0, pEvent.GetRoundRemainTime())));
        // With 3 holes played and 9 open the text is given 4 and 9.
        vHoles.Value = aCanChamps ? Words.Of("Championship_Btn_Play", Champs.aPlayed + 1, pEvent.GetCurrentHole())
            : Words.Of(status is CHAMPS_STATUS.CALCULATING or CHAMPS_STATUS.NOT_OPEN ? "EventCard_Soon"
                : aCanEntry ? "Championship_Card_Enter"
                : Champs.aDivision == 0 ? "Championship_Tab_Rounds" : "Championship_Card_Look"); // who isn't in it has no table
        SetChristmasEvent();
    }

    void SetChristmasEvent()
    {
        // Without one of the badges neither is touched. Both are switched off first, so that only
        // the one that fits is begun.
        if (!vChampsChristmasEvent || !vChampsBtnChristmasEvent) return;
        string open = GameConfig.get.aChristmas_Event_Championship_Opendate, close = GameConfig.get.aChristmas_Event_Championship_Closedate;
        vChampsChristmasEvent.SetInactiveUI();
        vChampsBtnChristmasEvent.SetInactiveUI();
        if (aCanChamps) vChampsChristmasEvent.Init(open, close, Words.Of("event_christmas_desc"));
        else vChampsBtnChristmasEvent.Init(open, close, Words.Of("event_christmas_tooltip"), 1);
    }

    public void OnClickChampionshipMode()
    {
        // CanEnter stands last because it may open a message box, which a tap on a locked or
        // loading card must not do.
        if (aState != CHAMPS_SINGLE_STATE.PLAY || vDownload.Active || GameLock.GetInstance().aIsLock || !CanEnter()) return;
        NewAssetBundleMgr.instance.Download(new(ChannelType.Championship, mEventChamps!.aId * cChannels)
        {
            mDownloadCompleteCallback = () => { if (this && Node.ActiveInTree) Run(Enter()); },
            mDownloadCompleteActionCallback = () => { if (mMgr) mMgr.DownloadCompleteAction(); },
        });
    }

    /// <summary>Says why not.</summary>
    bool CanEnter()
    {
        // Asks the table anew, because mEventChamps dates from the last look and the event may
        // have ended during a download.
        var current = EventSpecTable.get.GetActiveChampionShipEvent();
        var why = current == null ? "Common_Event_End_Msg" : GetStatus(current) switch
        {
            CHAMPS_STATUS.NOT_OPEN => "Championship_Popup_NotYetMsg",
            CHAMPS_STATUS.CALCULATING => "Championship_Popup_CalMsg",
            _ => "",
        };
        if (why == "") return true;
        UIPopupComm.MessageBox("", why);
        return false;
    }

    /// <summary>What has ended is told first; then the page opens with the table as it is now.</summary>
    IEnumerator Enter()
    {
        if (!CanEnter() || mMgr is not { } page || !page) yield break;
        // The lock covers only the renewal and is released before the results are shown. A null
        // hold ends the attempt.
        using (var hold = GameLock.Hold("OnClickChamps", this))
        {
            if (hold == null) yield break;
            if (!Champs.CheckPrevData()) yield return ChampsManager.instance.Renew(false);
        }
        // Asked again because Renew may have changed the answer.
        if (Champs.CheckPrevData() && Node.FindAny<GolfChampionship>() is { } flow && flow) yield return flow.Show(true);
        // The waits above may outlast the card or the event, so both are checked again before the
        // page opens.
        if (this && Node.ActiveInTree && CanEnter()) page.OnClickChamps();
    }

    /// <summary>Brings the packs of all its holes.</summary>
    public static IEnumerator LoadMapForActiveEvent(GMEventChampionShip pEvent, Action pFailed) => NewAssetBundleMgr.instance.TryTourOrChamps(pEvent.aId * cChannels, pFailed);
}
