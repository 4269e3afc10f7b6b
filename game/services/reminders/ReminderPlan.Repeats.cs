namespace TeeSurge;

/// <summary>What still waits is said again at fixed times of the next days, one thing at a time.</summary>
public partial class ReminderPlan
{
    const int cFirstRepeat = 1200, cLastRepeat = 1299;

    /// <summary>A time of day at which things are said again: for how many days, and how many different ones a day.</summary>
    sealed record Repeated(int FirstKey, int FirstId, int Days, int Places, int Hour, int Minute, int[] Ids);

    /// <summary>What a place of a day says already.</summary>
    sealed record Said(int Id, string Text, string Param, List<LocalNotificationInfo.MergedPushInfo> Merged);

    readonly Dictionary<int, Said> mSaid = [];

    IEnumerable<Repeated> Times()
    {
        yield return new(100, cFirstRepeat, 3, 1, Config.aRemindPushHour, Config.aRemindPushMin, [cWelcome, cTraining, cBagWaits, cFreeBag, 800, cLongDrive]);
        yield return new(200, cFirstRepeat + 6, 3, 2, Config.aRemindPushHour3, Config.aRemindPushMin3, [cWelcome, cTraining, cBagWaits, cFreeBag, 800, 810, 900, cLongDrive, cPassPoints]);
        // For who hears nothing at night.
        if (!mNow.IsAllowedAtNight) yield return new(300, cFirstRepeat + 12, 1, 1, Config.aRemindPushHour2, Config.aRemindPushMin2, [cBagWaits, cFreeBag]);
    }

    /// <summary>Two of a kind that may share a place.</summary>
    static int PartnerOf(int pId) => pId switch { cBagWaits => cFreeBag, cFreeBag => cBagWaits, cTraining => cLongDrive, cLongDrive => cTraining, _ => 0 };

    void Repeat(int pId, DateTime pFrom, string pText, string pParam = "")
    {
        if (pText == "") return;
        foreach (var time in Times())
            if (time.Ids.Contains(pId)) Repeat(time, pId, pFrom, pText, pParam);
    }

    void Repeat(Repeated pTime, int pId, DateTime pFrom, string pText, string pParam)
    {
        var first = mNow.Now.Date.AddDays(mNow.Now.Hour >= pTime.Hour ? 1 : 0).AddHours(pTime.Hour).AddMinutes(pTime.Minute);
        for (var day = 0; day < pTime.Days; day++)
            for (var place = day * pTime.Places; place < (day + 1) * pTime.Places; place++)
            {
                var taken = mSaid.GetValueOrDefault(pTime.FirstKey + place);
                if (taken != null && (taken.Id == pId || taken.Merged.Exists(one => one.vPushId == pId))) break;
                Said said = new(pId, pText, pParam, []);
                if (taken != null)
                {
                    if (PartnerOf(pId) is not (not 0 and var partner) || taken.Id != partner) continue;
                    List<LocalNotificationInfo.MergedPushInfo> both = [new(pId, pParam, pText), new(partner, taken.Param, taken.Text)];
                    said = partner is cFreeBag or cBagWaits
                        ? new(cBothBags, Words.Of("Noti_Bag_Missing_AllBag", pParam != "" ? pParam : taken.Param), pParam, both)
                        : new(cTrainingAndDrive, Words.Of("Noti_Remain_Combine_01"), pParam, both);
                }
                var param = taken is { Param: not "" } && pParam == "" ? taken.Param : pParam;
                var time = first.AddDays(day);
                if (pFrom >= time || Add(pTime.FirstId + place, time, said.Text, param, said.Id, true, said.Id == cTrainingAndDrive, said.Merged) == null) continue;
                mSaid[pTime.FirstKey + place] = said;
                break;
            }
    }
}
