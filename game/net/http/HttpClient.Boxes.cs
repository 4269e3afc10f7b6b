/*
 * Sends the requests that start, open and test boxes, and keeps the box list in User in step with
 * the answers. The opening requests share the rule built by Opening, which updates the pass quests
 * and then calls Keep. Starting a box uses Keep as well, but has a rule of its own. Failures of
 * both kinds pass through Early, which logs a box that isn't ready and then calls the caller's
 * pFailed.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>Boxes. After a success the opening show frees the lock.</summary>
public sealed partial class HttpClient
{
    /// <summary>
    /// The invariant culture fixes the separators and the calendar. With the device's own, a German
    /// one would write dots for the slashes and a Thai one another year.
    /// </summary>
    static string UtcNow => TimeUtil.UtcNow.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    /// <param name="pBoxId">The slot from 1.</param>
    public HttpPacketStartBox RequestStartBox(int pBoxId, Action<HttpPacketStartBox>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketStartBox { vBoxId = pBoxId, vUtcNow = UtcNow }, new("RequestStartBox")
        {
            Free = Free.First, Quiet = [ERRCODE.INVALID_BOX_COOLTIME], Popup = true,
            Done = p => Keep(p.vGolfBox), Success = pCallback, Failed = Early("RequestStartBox", pFailed),
        });

    /// <summary>
    /// The one opening that passes false for pSeason; the three below pass true.
    /// </summary>
    public HttpPacketReceiveBox RequestReceiveBox(int pBoxId, Action<HttpPacketReceiveBox>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketReceiveBox { vBoxId = pBoxId, vUtcNow = UtcNow }, Opening("RequestReceiveBox", false, pCallback, pFailed));

    public HttpPacketImmediatelyBox RequestImmediatelyBox(int pBoxId, Action<HttpPacketImmediatelyBox>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketImmediatelyBox { vBoxId = pBoxId, vUtcNow = UtcNow }, Opening("RequestImmediatelyBox", true, pCallback, pFailed));

    public HttpPacketFreeBox RequestFreeBox(Action<HttpPacketFreeBox>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketFreeBox { vUtcNow = UtcNow }, Opening("RequestFreeBox", true, pCallback, pFailed));

    public HttpPacketPinBox RequestPinBox(Action<HttpPacketPinBox>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketPinBox(), Opening("RequestPinBox", true, pCallback, pFailed));

    /// <summary>
    /// The constraint on T lets one Done handler read vQuestDaily and vGolfBox from each kind of
    /// opening.
    /// </summary>
    static Rule<T> Opening<T>(string pName, bool pSeason, Action<T>? pCallback, Action<ERRCODE>? pFailed) where T : HttpPacketOpenedBox => new(pName)
    {
        Season = pSeason, Success = pCallback, Failed = Early(pName, pFailed),
        Done = p =>
        {
            Pass.UpdateQuestDaily(p.vQuestDaily);
            Keep(p.vGolfBox);
        },
    };

    /// <summary>
    /// The boxes must be stored before the reminders are refreshed, or these would be worked out
    /// from the old list.
    /// </summary>
    static void Keep(GameNetworkProtocol.GolfBox? pBoxes)
    {
        User.SetGolfBox(pBoxes);
        LocalNotificationMgr.instance._RefreshRemindNoti();
    }

    /// <summary>
    /// Builds a handler that remembers the request's name for the log. The code is passed on even
    /// after the warning, so pFailed still has to handle the cooltime.
    /// </summary>
    static Action<ERRCODE> Early(string pName, Action<ERRCODE>? pFailed) => code =>
    {
        if (code == ERRCODE.INVALID_BOX_COOLTIME) Logger.LogWarning($"{pName} : GameNetworkProtocol.ERRCODE.INVALID_BOX_COOLTIME");
        pFailed?.Invoke(code);
    };

    /// <summary>
    /// Calls SetGolfBox directly instead of Keep, so the reminders stay as they are.
    /// </summary>
    public HttpPacketTestBox RequestTestBox(Action<HttpPacketTestBox>? pCallback = null) =>
        Send(new HttpPacketTestBox(), new() { Free = Free.Never, Done = p => User.SetGolfBox(p.vGolfBox!), Success = pCallback });

    public HttpPacketCreateOrderTestBox RequestCreateOrderTestBox(int pTargetTour, Action<HttpPacketCreateOrderTestBox>? pCallback = null) =>
        Send(new HttpPacketCreateOrderTestBox { vTargetTour = pTargetTour }, new() { Free = Free.Never, Done = p => User.SetGolfBox(p.vGolfBox!), Success = pCallback });

    /// <summary>
    /// The caller gets no error code: a failure shows only in the box.
    /// </summary>
    public HttpPacketProbTestBox RequestProbTestBox(int pStartId, int pEndId, int pRoofCnt, string pFileName, Action<HttpPacketProbTestBox>? pCallback = null) =>
        Send(new HttpPacketProbTestBox { vStartId = pStartId, vEndId = pEndId, vRoofCnt = pRoofCnt, vFileName = pFileName }, new()
        {
            Free = Free.Never, Done = _ => UIPopupComm.MessageBox("success"), Success = pCallback, Failed = _ => UIPopupComm.MessageBox("fail"),
        });
}
