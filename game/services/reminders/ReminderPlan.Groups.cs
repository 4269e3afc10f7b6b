/*
 * Thins out the plan in mAll. Join folds a ready bag and the free bags into one reminder. Group
 * chains neighbouring times, leaving out the fixed numbers, and hands each chain of several times
 * to Merge. Merge takes the chain out of mAll, breaks bundles into their parts, drops doubles and
 * adds the rest again at the chain's last time.
 */
namespace TeeSurge;

/// <summary>Reminders that would come within the same hour come together, and as few as possible.</summary>
public partial class ReminderPlan
{
    static readonly TimeSpan sApart = TimeSpan.FromHours(1);
    /// <summary>Ten numbers each, which stay at their time.</summary>
    static readonly int[] sFixed = [cChampionship, 300, 1100, 320, cPassStart, cTraining, cNoTraining, 1300, cPassPoints, cClanSeason, cClanRound, cStartPackage];

    /// <summary>A bag that is ready and the free bags, if they come within the same hour.</summary>
    void Join(int pId, int pOther, DateTime pTime, string pText, string pParam)
    {
        // Duration makes the gap positive whichever comes first; exactly one hour is already too
        // far.
        if (!mAll.TryGetValue(pOther, out var other) || (other.aTargetTime - pTime).Duration() >= sApart) return;
        // The later time, so that both are true by then: 10:00 and 10:40 give 10:40.
        var time = other.aTargetTime > pTime ? other.aTargetTime : pTime;
        if (Add(cBothBags, time, Words.Of("Noti_Bag_Missing_AllBag", pParam != "" ? pParam : other.param), pIsColored: true,
                pMerged: [new(pId, pParam, pText), new(pOther, other.param, other.body)]) == null) return;
        // The single ones go only after Add took the joint one; on null they stay as they were.
        mAll.Remove(pId);
        mAll.Remove(pOther);
    }

    void Group()
    {
        // An entry of 300 leaves out 300 to 309. ToList fixes the groups before Merge changes
        // mAll.
        var times = mAll.Values.Where(info => !Array.Exists(sFixed, first => info.id >= first && info.id < first + 10)).GroupBy(info => info.aTargetTime).OrderBy(group => group.Key).ToList();
        List<LocalNotificationInfo> near = [];
        for (var (i, count) = (0, 0); i < times.Count; i++)
        {
            // Later times go in front, because Merge keeps the first of two doubles.
            near = [.. times[i], .. near];
            count++;
            // Only the gap to the next time counts, so a chain may last longer than an hour:
            // 10:00, 10:40 and 11:20 all move to 11:20.
            if (i + 1 < times.Count && times[i + 1].Key - times[i].Key < sApart) continue;
            // Counts times, not reminders: several at one single time are left alone.
            if (count > 1) Merge(near, times[i].Key);
            (near, count) = ([], 0);
        }
    }

    void Merge(List<LocalNotificationInfo> pNear, DateTime pTime)
    {
        foreach (var info in pNear) mAll.Remove(info.id);
        // What each one is really about; id_backup keeps the number under which it was to come.
        List<LocalNotificationInfo> single = [], split = [];
        foreach (var info in pNear)
        {
            if (info.mergedPushList.Count == 0)
            {
                var copy = info.ShallowCopy();
                // A repeat numbered 1203 that stands for cFreeBag is compared as cFreeBag, and so
                // meets its double.
                if (info.original_push_id != 0) (copy.id_backup, copy.id) = (info.id, info.original_push_id);
                single.Add(copy);
            }
            foreach (var part in info.mergedPushList)
            {
                var copy = info.ShallowCopy();
                (copy.id_backup, copy.id, copy.param, copy.body, copy.mergedPushList, copy.original_push_id, copy.alarm) = (info.id, part.vPushId, part.vParam, part.vContent, [], 0, false);
                split.Add(copy);
            }
        }
        OrderedDictionary<int, LocalNotificationInfo> kept = [];
        // Singles come first and so win over the same number out of a bundle.
        foreach (var info in single.Concat(split))
        {
            // A waiting bag is treated as a ready one, so that it can double with it or pair with
            // the free bags. Only the copy changes.
            if (info.id == cBagWaits) (info.id, info.body) = (cBagReady, Words.Of("Noti_Bag_Unlock_Complete", info.param));
            if (kept.TryAdd(info.id, info)) continue;
            // The double is dropped, but its repeat number passes to the one kept.
            if (info.id_backup is >= cFirstRepeat and <= cLastRepeat) kept[info.id].id_backup = info.id_backup;
        }
        if (kept.TryGetValue(cBagReady, out var ready) && kept.TryGetValue(cFreeBag, out var free))
        {
            kept.Remove(cBagReady);
            kept.Remove(cFreeBag);
            // Copied from the free bags' reminder, so the pair also takes over its id_backup.
            var both = free.ShallowCopy();
            var name = free.param != "" ? free.param : ready.param;
            (both.id, both.body, both.mergedPushList) = (cBothBags, Words.Of("Noti_Bag_Missing_AllBag", name), [new(cBagReady, ready.param, ready.body), new(cFreeBag, free.param, free.body)]);
            kept[cBothBags] = both;
        }
        foreach (var info in kept.Values)
        {
            // From here id is the number it comes under, while info.id still tells what it is
            // about and decides the colours.
            var id = info.id_backup != 0 ? info.id_backup : info.id;
            Add(id, pTime, info.body, info.param, info.original_push_id, info.alarm || id is >= cFirstRepeat and <= cLastRepeat || info.id is cTraining or cNoTraining or cTrainingAndDrive,
                info.id is cTraining or cNoTraining or cTrainingAndDrive, info.mergedPushList);
        }
    }
}
