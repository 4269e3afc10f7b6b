/*
 * Works out when the device should remind the player, and of what, from his boxes, trainings and
 * championship. SetNotification cancels everything and plans it again, while _RefreshRemindNoti
 * clears the remind list and repeats only the part in PlanDay. Each planner leaves early when
 * there is nothing to say; otherwise it hands an id, a local time and a text to
 * _CreateLocalPushData. Game times are in UTC and are converted just before that.
 */
namespace TeeSurge;

/// <summary>What the player is reminded of.</summary>
public partial class LocalNotificationMgr
{
    /// <summary>
    /// Trainings and idle reminders add an index to their id, so training slots have the range from
    /// 500 up to 519 before they would meet cTraining_Nothing_ID.
    /// </summary>
    const int cChamps_Remain_ID = 201, cTraining_ID = 500, cTraining_Nothing_ID = 520, cLongtermNoConn_ID = 700, cLongDriver_FreeShot_ID = 1400;
    const int cTrainingRemindCount = 10, cLeastTrainingTour = 2, cLeastTrainingMinutes = 30;
    const double cFreeBoxMargin = 10;

    static GameUserData User => GameUserData.main;

    static string Text(string pKey, params ReadOnlySpan<object?> pValues) => string.Format(LocalizingTable.get.GetLocalizingText(pKey), pValues);

    /// <summary>Plans everything anew: when the lobby opens, and when the player allows something else.</summary>
    public void SetNotification()
    {
        if (!aIsRecvPacket) return;
        _CancelAllNotification();
        // Asked only after cancelling, so a player who withdraws his consent keeps no old
        // reminders.
        if (!aIsPushAllow) return;
        if (!IsKorean)
        {
            aIsNightPush = true;
            QJPlugController.Instance.SetAdvertisePolicy(true, true, false);
        }
        SetLongTermNoConnNoti();
        PlanDay();
        _SetChampsNoti();
    }

    /// <summary>After boxes or trainings changed.</summary>
    public void _RefreshRemindNoti()
    {
        removeRemindNotiList();
        PlanDay();
    }

    void PlanDay()
    {
        _SetTrainingNoti();
        _SetBoxMissingNoti();
        _SetBoxNotification();
        _SetFreeBoxNotification();
    }

    /// <summary>For who stays away for days.</summary>
    public void SetLongTermNoConnNoti()
    {
        // Raised before use, so the first row gets 701. Times count from today's local midnight:
        // day 3, hour 19, minute 30 means 19:30 three days from now, and each new plan moves it
        // on.
        var id = cLongtermNoConn_ID;
        foreach (var row in LocalPushSpecTable.get.aSpecs.Values)
            _CreateLocalPushData(++id, TimeUtil.Now.Date.AddDays(row.aDay).AddHours(row.aHour).AddMinutes(row.aMin), Text(row.aStringKey), true);
    }

    /// <summary>The end of each training, or that none runs.</summary>
    public void _SetTrainingNoti()
    {
        if (User.aMaxTour < cLeastTrainingTour) return;
        for (var i = 0; i < Training.cMaxTrainingSlot; i++) _RemoveNoti(cTraining_ID + i);
        for (var i = 0; i < cTrainingRemindCount; i++) _RemoveNoti(cTraining_Nothing_ID + i);
        var (now, runs) = (TimeUtil.UtcNow, false);
        for (var i = 0; i < Training.cMaxTrainingSlot; i++)
        {
            // A slot counts only if it is training, lasts at least 30 minutes in all and ends
            // later than vDecreaseTimeMin from now. With a decrease of 60, one that ends in 50
            // minutes is passed over and doesn't set runs.
            if (User.aTraining.vTrainingSlot[i] is not { vState: Training.TrainingState.Training } slot || now.AddMinutes(slot.vDecreaseTimeMin) >= slot.vEndDate
                || (slot.vEndDate - slot.vStartDate).TotalMinutes < cLeastTrainingMinutes) continue;
            runs = true;
            _CreateLocalPushData(cTraining_ID + i, ConvertUtcToLocal(slot.vEndDate), Text("Training_push_Complete"));
        }
        // Idle reminders are planned only if no slot counted above, one for each configured number
        // of hours.
        if (runs || Config.aTrainingPushTime is not { } hours) return;
        for (var i = 0; i < hours.Count; i++) _CreateLocalPushData(cTraining_Nothing_ID + i, ConvertUtcToLocal(now.AddHours(hours[i])), Text("Training_push_Start"));
    }

    /// <summary>A box that is ready but wasn't opened.</summary>
    public void _SetBoxMissingNoti()
    {
        if (User.GetForgetBag() is { } box)
            _CreateLocalPushData(cBag_Missing_ID, TimeUtil.Now.AddMinutes(Config.aPushForgetUnlockMin), Text("Noti_Bag_Missing"), pParam: box.GetBoxName());
    }

    /// <summary>The box that was started last.</summary>
    public void _SetBoxNotification()
    {
        if (User.aGolfBox is not { } boxes) return;
        var (last, count) = (-1, 0);
        for (var i = 0; i < boxes.aArrBoxId.Length; i++)
        {
            // Passes over slots that weren't started, boxes without a spec and those of rating 1.
            if (boxes.aArrStartBoxTime[i] == TimeUtil.InitDateTime || GolfBoxSpecTable.get.GetSpec(boxes.aArrBoxId[i]) is not { aBoxRating: not 1 }) continue;
            count++;
            // The latest start wins, and the lower slot if two are equal. With more than one
            // counted, the text speaks of all boxes instead of naming this one.
            if (last < 0 || boxes.aArrStartBoxTime[i] > boxes.aArrStartBoxTime[last]) last = i;
        }
        if (last < 0) return;
        var seconds = (int)(boxes.aArrEndBoxTime[last] - TimeUtil.UtcNow).TotalSeconds;
        if (seconds < 1) return;
        var name = GolfBoxSpecTable.get.GetSpec(boxes.aArrBoxId[last])!.GetBoxName();
        _CreateLocalPushData(cBag_Complete_ID, ConvertUtcToLocal(TimeUtil.UtcNow.AddSeconds(seconds)), count > 1 ? Text("Noti_Bag_AllOpen") : Text("Noti_Bag_Unlock_Complete", name), pParam: name);
    }

    /// <summary>When two free boxes wait, since no more are kept.</summary>
    public void _SetFreeBoxNotification()
    {
        if (User.aGolfBox is not { } boxes || User.GetFreeBoxCount(cFreeBoxMargin) > 1) return;
        // Two waiting times after the free box's start: with a FreeBoxTime of 14400 seconds, eight
        // hours later.
        var full = boxes.aFreeStartBoxTime.AddSeconds(2.0 * BoxSettingSpecTable.get.GetValue("FreeBoxTime"));
        if (full > TimeUtil.UtcNow) _CreateLocalPushData(cFreeBag_ID_1, ConvertUtcToLocal(full), Text("Noti_FreeGolfBag"));
    }

    /// <summary>The end of the championship round that the player is in.</summary>
    public void _SetChampsNoti()
    {
        _RemoveNoti(cChamps_Remain_ID);
        if (EventSpecTable.get.GetActiveChampionShipEvent() is not { } champs || User.aChampsData.aCurChampsInfo is not { aCalculateResult: 0 } info
            || Config.aPushChampsRemainHour is not [var hours, ..]) return;
        // Qualifying has several ends: the first entry is skipped, and the first later one whose
        // reminder still lies ahead is taken. If none is left, or the round is unknown, end stays
        // default.
        var (end, key) = info.aRound switch
        {
            1 => (champs.aQualEndTimes.Skip(1).FirstOrDefault(time => time.AddHours(-hours) > TimeUtil.UtcNow), "Noti_Champs_Remain_Qualifying"),
            2 => (champs.aOpeningEndTime, "Noti_Champs_Remain_Opening"),
            3 => (champs.aFinalEndTime, "Noti_Champs_Remain_Final"),
            _ => default,
        };
        // The test for default must come first, since taking hours from the smallest DateTime
        // throws. With 3 hours, an end at 20:00 is announced at 17:00.
        if (end != default && end.AddHours(-hours) > TimeUtil.UtcNow) _CreateLocalPushData(cChamps_Remain_ID, ConvertUtcToLocal(end.AddHours(-hours)), Text(key, hours));
    }

    public void _SetLongDriverFreeShotAvailNoti() => _RemoveNoti(cLongDriver_FreeShot_ID);

    /// <summary>Passes remind of themselves by their dates alone.</summary>
    public void UpdatePassLocalPush() { }
}
