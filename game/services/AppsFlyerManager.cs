/*
 * Turns moments of play into named events and passes each name on only the first time it comes up
 * on this device. The methods for boxes, maps, championships and games check their number, build a
 * name and end in SendEvent, which keeps a flag per name in Preferences. Logins also keep the
 * first login, the last counted one and the length of the streak there. Purchases go around the
 * flags and are logged at each call.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>Milestones of a player, each told once on this device. Nobody is told: they are lines in the log.</summary>
public sealed class AppsFlyerManager : MonoSingleton<AppsFlyerManager>
{
    const string cSent = "APPSFLYER_EVENT_", dayCountKey = "APPSFLYER_DAYCOUNT", consecutiveLoginDateKey = "APPSFLYER_CONSECUTIVE_LOGIN_DATE", consecutiveLoginCountKey = "APPSFLYER_CONSECUTIVE_LOGIN_COUNT";
    const string cStart = "af_AppStart";
    const int cTours = 5, cAllTours = 99, cRoundHoles = 18, cQualifyingHoles = 9;

    static readonly string[] sGrades = ["Green", "Blue", "Gold", "Royal", "Legend"], sDivisions = ["Rookie", "Pro", "Expert", "Master"], sRounds = ["Qualify", "Opening", "Final"];

    public void SendEvent(string pName)
    {
        // The start event goes ahead of whichever comes first. This calls itself only once, since
        // cStart fails the test.
        if (pName != cStart && Preferences.GetInt(cSent + cStart) == 0) SendEvent(cStart);
        if (Preferences.GetInt(cSent + pName) != 0) return;
        Preferences.Set(cSent + pName, 1);
        FirebaseAnalyticsManager.instance.SendEvent(pName, GameUserData.main.aGSN.ToString(CultureInfo.InvariantCulture));
    }

    public void SendPurchaseEvent(string pProductId, double pRevenue) =>
        Logger.Log(string.Create(CultureInfo.InvariantCulture, $"[AppsFlyerManager.SendPurchaseEvent] eventType: af_purchase, productId: {pProductId}, revenue: {pRevenue}"));

    /// <summary>The days since the first login, and how many in a row.</summary>
    public void SendLoginEvent()
    {
        var now = TimeUtil.UtcNow;
        if (TimeOf(dayCountKey) is not { } first)
        {
            Keep(dayCountKey, now);
            // The first login is day 1 and calendar dates count, not hours: from the 1st at 23:00
            // to the 3rd at 01:00 is 2 + 1 = day 3.
            SendEvent("af_LoginDay_1");
        }
        else if ((now.Date - first.Date).Days + 1 is var day && day is (3 or 7 or 15 or 30)) SendEvent($"af_LoginDay_{day}");

        var count = Preferences.GetInt(consecutiveLoginCountKey);
        var last = count > 0 ? TimeOf(consecutiveLoginDateKey) : null;
        // A second login on the same date changes nothing, nor does a clock that stands before the
        // kept time. After that, only the very next date lengthens the streak; a gap starts it at
        // 1 again.
        if (last >= now || last?.Date == now.Date) return;
        count = last?.Date.AddDays(1) == now.Date ? count + 1 : 1;
        Keep(consecutiveLoginDateKey, now);
        Preferences.Set(consecutiveLoginCountKey, count);
        if (count is 1 or 3 or 5 or 7) SendEvent($"af_ConsecutiveLogin_{count}");
    }

    /// <summary>
    /// Null for a missing, unreadable or out-of-range value, so the constructor can't throw.
    /// </summary>
    static DateTime? TimeOf(string pKey) => long.TryParse(Preferences.GetString(pKey), CultureInfo.InvariantCulture, out var ticks) && ticks > 0 && ticks < DateTime.MaxValue.Ticks ? new(ticks) : null;
    static void Keep(string pKey, DateTime pTime) => Preferences.Set(pKey, pTime.Ticks.ToString(CultureInfo.InvariantCulture));

    public void SendBoxRewardEvent(int pGrade)
    {
        if (pGrade >= 1 && pGrade <= sGrades.Length) SendEvent("af_GolfBag_" + sGrades[pGrade - 1]);
    }

    public void SendMapDownloadEvent(int pChannelId)
    {
        if (pChannelId is 3 or 4 or 5) SendEvent($"af_TourMapDownload_{pChannelId}");
    }

    public void SendChampsEnterEvent(int pDivision)
    {
        if (pDivision >= 1 && pDivision <= sDivisions.Length) SendEvent("af_ChampsEnter_" + sDivisions[pDivision - 1]);
    }

    public void SendStartGameEvent(int pTour) => SendGameEvent(pTour, false);
    public void SendEndGameEvent(int pTour) => SendGameEvent(pTour, true);

    /// <summary>The tours that a beginner sees, and the first and last hole of a championship's round.</summary>
    void SendGameEvent(int pTour, bool pIsEnd)
    {
        if (TutorialHooks.IsAny || pTour < 1) return;
        var when = pIsEnd ? "End" : "Start";
        // Tours 1 to 5 tell start and end, 6 to 99 only the end.
        if (pTour <= cTours || pIsEnd && pTour <= cAllTours) SendEvent($"af_Tour{when}_{pTour}");
        if (pTour < GolfTourSpecTable.cChampionShipChannelStart || GameUserData.main.aChampsData.aCurChampsInfo is not { aRound: >= 1 and <= 3 and var round }) return;
        var last = round == 1 ? cQualifyingHoles : cRoundHoles;
        // Holes count from 1: with 17 played in round 2, the end is af_ChampsPlayEnd_Opening_18.
        var hole = GameUserData.main.aChampsData.aPlayed + 1;
        if (hole == 1 || hole == last) SendEvent($"af_ChampsPlay{when}_{sRounds[round - 1]}_{hole}");
    }
}
