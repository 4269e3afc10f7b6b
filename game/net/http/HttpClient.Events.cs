/*
 * Sends the requests of the long drive, the putt challenge and the special shot, and stores their
 * answers in User. The rules start from Plain, whose callback takes the code and the packet
 * together, and add a Done step that copies the answer into the session. TakeEvents, TakePutt and
 * TakeSpecialShot hold the steps that several answers share. Entering or playing a long drive, and
 * any special shot answer, also refreshes the reminders, which therefore has to come after the new
 * state is stored. The lobby answer fills the same parts of User and calls ShowPromotions too.
 */
using Receipt = TeeSurge.PurchaseResultInfo;

namespace TeeSurge;

/// <summary>Long drive and putt challenge.</summary>
public sealed partial class HttpClient
{
    static void RemindOfLongDrive() => LocalNotificationMgr.instance._RefreshRemindNoti();

    /// <summary>Screens hear of the promotions that run from now on.</summary>
    static void ShowPromotions()
    {
        // The pattern only rules out null. The extra test uses the watcher's own conversion to
        // bool, so an object that exists but counts as false is passed over, and without a game
        // nothing happens.
        if (GameManager.main is { } game && game.aGamePlayPromotionEvent is { } watcher && watcher) watcher.AddPlayPromotionEvent();
    }

    /// <summary>
    /// Both enter-shot answers come through here. A null or empty list leaves the events in User
    /// alone, because null &gt; 0 is false; without this test, an answer that brings no events
    /// would be stored over those known. The lobby answer skips the test and sets its list
    /// directly.
    /// </summary>
    static void TakeEvents(UserGameEventList? pEvents)
    {
        if (pEvents?.aUserEventList.Count > 0) User.SetUserGameEventList(pEvents);
    }

    public HttpPacketLDEnter RequestLDEnter(Action<ERRCODE, HttpPacketLDEnter>? pCallback = null) => Send(new HttpPacketLDEnter(), Plain(pCallback) with
    {
        Done = p =>
        {
            // An answer without a user keeps the long driver already in User, while the rankers
            // are passed on as they came.
            User.SetLDInfo(p.vLDUser ?? User.aUserLongDriver, p.vRankers);
            RemindOfLongDrive();
        },
    });

    /// <summary>
    /// The three flags go out unchecked as the caller sets them; RequestEnterSpecialShot, in
    /// contrast, works out its pay flag from the free one.
    /// </summary>
    public HttpPacketLDEnterShot RequestLDEnterShot(bool pIsFreeShot, bool pIsPayShot, bool pIsUserEventShot, Action<ERRCODE, HttpPacketLDEnterShot>? pCallback = null) =>
        Send(new HttpPacketLDEnterShot { vIsFreeShot = pIsFreeShot, vIsPayShot = pIsPayShot, vIsUserEventShot = pIsUserEventShot }, Plain(pCallback) with
        {
            Done = p =>
            {
                TakeEvents(p.vUserGameEventList);
                // This answer passes no rankers, hence the null.
                User.SetLDInfo(p.vLDUser, null);
                // The lobby answer fills the same call with reward box, reward list, final reward
                // and tallying where 0 and null stand here. Keep the positions in step with that
                // call when the parameters change.
                User.SetLDEventInfo(p.vSeason, p.vNo, 0, null, null, 0, p.vLDMaxRankerCount);
                RemindOfLongDrive();
            },
        });

    /// <summary>
    /// Only an answer of the game server ends the result of an attempt, be it a refusal; without one it waits for the next login. Codes from that one on are made here,
    /// for example for another machine's page, and an expired session says nothing of the result.
    /// </summary>
    public static bool IsAnswered(ERRCODE pCode) => pCode is < ERRCODE.NO_SERVER and not ERRCODE.SESSION_EXPIRED;

    public HttpPacketLDUserShot RequestLDUserShot(int pEventId, int pSeason, int pScore, int pEncrypt, PlayEventShot.PlayEventLog pLog, Action<ERRCODE, HttpPacketLDUserShot>? pCallback = null) =>
        Send(new HttpPacketLDUserShot { vEventId = pEventId, vShotSeason = pSeason, vShotScore = pScore, vEncrypt = pEncrypt, vEventLog = pLog }, Plain(pCallback) with
        {
            Done = p =>
            {
                User.SetLDInfo(p.vLDUser, p.vRankers);
                RemindOfLongDrive();
                // Comes last, so the watcher is told once the long drive in User is up to date.
                ShowPromotions();
            },
        });

    public HttpPacketLDBuyCashShot RequestLDBuyCashShot(int pInAppMetaId, int pShottype, Receipt pInfo, Action<ERRCODE, HttpPacketLDBuyCashShot>? pCallback = null) =>
        Send(new HttpPacketLDBuyCashShot { vInAppMetaId = pInAppMetaId, vShotType = pShottype, vPurchase = pInfo }, Plain(pCallback) with
        {
            Done = p =>
            {
                User.SetLDInfo(p.vLDUser, null);
                // Reads User after SetLDInfo, so the log shows the pay shots that are stored now
                // and not those from before the purchase.
                Log.Info($"aaa = {User.aUserLongDriver?.aPayShot}");
            },
        });

    /// <summary>
    /// Keeps season, player and putt together for the three putt answers that bring them all. The
    /// lobby makes the same two calls in the same order.
    /// </summary>
    static void TakePutt(int pSeason, PuttUser? pUser, Putt? pPutt)
    {
        User.SetPuttChallengeSeason(pSeason);
        User.SetPuttChallengeInfo(pUser, pPutt);
    }

    public HttpPacketPuttEnterSeason RequestPuttEnterSeason(Action<ERRCODE, HttpPacketPuttEnterSeason>? pCallback = null) =>
        Send(new HttpPacketPuttEnterSeason(), Plain(pCallback) with { Done = p => TakePutt(p.vPuttSeason, p.vPuttUser, p.vPutt) });

    public HttpPacketPuttEnterShot RequestPuttEnterShot(bool pIsFreeShot, bool pIsPayShot, bool pIsUserEventShot, Action<ERRCODE, HttpPacketPuttEnterShot>? pCallback = null) =>
        Send(new HttpPacketPuttEnterShot { vIsFreeShot = pIsFreeShot, vIsPayShot = pIsPayShot, vIsUserEventShot = pIsUserEventShot }, Plain(pCallback) with
        {
            Done = p =>
            {
                TakeEvents(p.vUserGameEventList);
                TakePutt(p.vPuttSeason, p.vPuttUser, p.vPutt);
            },
        });

    public HttpPacketPuttUserShot RequestPuttUserShot(int pSeason, int pSuccess, int pEncrypt, PlayEventShot.PlayEventLog? pLog, Action<ERRCODE, HttpPacketPuttUserShot>? pCallback = null) =>
        Send(new HttpPacketPuttUserShot { vShotSeason = pSeason, vSuccess = pSuccess, vEncrypt = pEncrypt, vEventLog = pLog }, Plain(pCallback) with
        {
            Done = p =>
            {
                TakePutt(p.vPuttSeason, p.vPuttUser, p.vPutt);
                // vAddValue is what this shot earned and vGems goes to UpdateGems as the balance,
                // so they are not interchangeable: with 5 won and 105 owned, the calls get 5 and
                // 105.
                User.AddTempGem(p.vAddValue);
                User.UpdateGems(p.vGems);
            },
        });

    /// <summary>
    /// The purchase answer gives only the player's part, so the putt already in User is handed back
    /// unchanged. The lambda reads it when the answer arrives, not when the purchase is sent, so a
    /// putt stored in between is kept.
    /// </summary>
    public HttpPacketPuttBuyCashShot RequestPuttBuyCashShot(int pInAppMetaId, int pShottype, Receipt pInfo, Action<ERRCODE, HttpPacketPuttBuyCashShot>? pCallback = null) =>
        Send(new HttpPacketPuttBuyCashShot { vInAppMetaId = pInAppMetaId, vShotType = pShottype, vPurchase = pInfo },
             Plain(pCallback) with { Done = p => User.SetPuttChallengeInfo(p.vPuttUser, User.putt) });

    /// <summary>
    /// Stores the answer even if it is null, unlike the lobby, which then keeps the old value. The
    /// reminders follow the assignment so that they can be worked out from the new state.
    /// </summary>
    static void TakeSpecialShot(UserSpecialShot? pUser)
    {
        User.aUserSpecialShot = pUser;
        RemindOfLongDrive();
    }

    /// <summary>
    /// Exactly one of the two flags is true: pIsFreeShot true sends free and not pay, false sends
    /// pay and not free. The difficulty travels as the number of its enum member, so reordering the
    /// enum would change what the server reads.
    /// </summary>
    public HttpPacketEnterSpecialShot RequestEnterSpecialShot(bool pIsFreeShot, SPECIALSHOT_DIFFICULTY pDifficulty, Action<ERRCODE, HttpPacketEnterSpecialShot>? pCallback = null) =>
        Send(new HttpPacketEnterSpecialShot { vIsFreeShot = pIsFreeShot, vIsPayShot = !pIsFreeShot, vDifficulty = (int)pDifficulty }, Plain(pCallback) with { Done = p => TakeSpecialShot(p.vUserSpecialShot) });

    public HttpPacketPlaySpecialShot RequestPlaySpecialShot(SPECIALSHOT_DIFFICULTY pDifficulty, int pPointIndex, int pEncrypt, int pEventId, PlayEventShot.PlayEventLog pLog, Action<ERRCODE, HttpPacketPlaySpecialShot>? pCallback = null) =>
        Send(new HttpPacketPlaySpecialShot { vDifficulty = (int)pDifficulty, vPointIndex = pPointIndex, vEncrypt = pEncrypt, vEventId = pEventId, vEventLog = pLog }, Plain(pCallback) with { Done = p => TakeSpecialShot(p.vUserSpecialShot) });

    /// <summary>
    /// Only the index of the box is sent; the answer brings the whole special shot state again,
    /// which replaces the one in User.
    /// </summary>
    public HttpPacketExchangSpecialShotReward RequestExchangeSpecialShotReward(int pBoxIndex, Action<ERRCODE, HttpPacketExchangSpecialShotReward>? pCallback = null) =>
        Send(new HttpPacketExchangSpecialShotReward { vBoxIndex = pBoxIndex }, Plain(pCallback) with { Done = p => TakeSpecialShot(p.vUserSpecialShot) });

    public HttpPacketBuySpecialShotCashPayShot RequestBuySpecialShotCashPayShot(int pInAppMetaId, int pShottype, Receipt pInfo, Action<ERRCODE, HttpPacketBuySpecialShotCashPayShot>? pCallback = null) =>
        Send(new HttpPacketBuySpecialShotCashPayShot { vInAppMetaId = pInAppMetaId, vShotType = pShottype, vPurchase = pInfo }, Plain(pCallback) with { Done = p => TakeSpecialShot(p.vUserSpecialShot) });
}
