/*
 * Shortens a running training by rewarded videos. updateAdTraining turns the player's watch record
 * into a state, a counter and a button; OnClickAdTraining shows the video, and
 * RequestRewardedVideoTraining then asks the server and lets the gauge run from the old progress
 * to the new. mIsUpdateBlocked stays set from the tap to the end of that, so the frame update
 * can't move the gauge ahead of the effect.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace TeeSurge;

public sealed partial class TrainingMainSlot
{
    public enum AdTrainingState { None, Watchable, Cooltime, WatchLimit }

    internal const string cVideo = "AdTrainingSlot";

    public AdWatchList.AD_TYPE vAdTrainingSlotType = AdWatchList.AD_TYPE.TRAINING_SLOT_1;
    public NewUIButton vVideo = null!;
    public Text vVideoText = null!, vVideoRound = null!;
    public float vBlinkEffectWaitTime = 0.6f, vEffectGaugeTime = 0.7f, vGaugeWaitTime = 0.2f, vCurrentGaugeTime = 0.4f;

    /// <summary>
    /// The text written last. While it stays the same, updateAdTraining leaves text and button
    /// alone.
    /// </summary>
    string mShownVideo = "";

    public AdTrainingState mAdState { get; private set; }

    /// <summary>What the server would say to a video now. Nobody has seen one where no record is.</summary>
    public static (AdTrainingState State, DateTime Until) GetAdState(AdWatchList.AdWatchData? pWatched)
    {
        var (config, now) = (GameConfig.get, TimeUtil.ServerUtcNow);
        var midnight = TimeUtil.GetLocalUtcMidnightTime();
        if (!IsOfToday(pWatched)) return (AdTrainingState.Watchable, midnight);
        // With 3 rounds of 2 videos the day ends at 6. Tested before the pause, since 6 also
        // completes a round and would otherwise show as Cooltime.
        if (pWatched.aCount >= config.aAdTrainingMaxLoopCnt * config.aAdTrainingWatchTargetCnt) return (AdTrainingState.WatchLimit, midnight);
        var rested = pWatched.aCoolTime.AddHours(config.aAdTrainingCoolTimeHour);
        // Only a completed round brings a pause: with 2 videos for each round, a count of 1 goes
        // on at once, while 2 or 4 waits until the rest is over. Zero needs its own test because 0
        // % 2 is 0, too.
        if (pWatched.aCount == 0 || pWatched.aCount % config.aAdTrainingWatchTargetCnt != 0 || now >= rested) return (AdTrainingState.Watchable, midnight);
        // The wait is cut at midnight, because a record of an earlier day no longer counts then.
        return (AdTrainingState.Cooltime, rested < midnight ? rested : midnight);
    }

    /// <summary>
    /// aCoolTime serves twice: its local date tells which day the count belongs to, and GetAdState
    /// reckons the pause from it.
    /// </summary>
    static bool IsOfToday([NotNullWhen(true)] AdWatchList.AdWatchData? pWatched) => pWatched != null && TimeUtil.GetLocalTime(TimeUtil.ServerUtcNow).Date == TimeUtil.GetLocalTime(pWatched.aCoolTime).Date;

    /// <summary>How many videos of the running round were seen; after the last one there is a pause.</summary>
    public static int SeenOfRound(AdWatchList.AdWatchData? pWatched) => IsOfToday(pWatched) ? pWatched.aCount % GameConfig.get.aAdTrainingWatchTargetCnt : 0;

    void updateAdTraining()
    {
        if (mState != UIState.Training) return;
        // Without a list or a matching record this is null, which GetAdState takes as Watchable
        // and SeenOfRound as 0.
        var watched = User.aAdWatchDataList?.Find(data => data.aType == (int)vAdTrainingSlotType);
        (mAdState, var until) = GetAdState(watched);
        var isOpen = mAdState == AdTrainingState.Watchable;
        vVideoRound.Node.Active = isOpen;
        vVideoRound.Value = $"{SeenOfRound(watched)}/{GameConfig.get.aAdTrainingWatchTargetCnt}";
        var text = isOpen ? Words.Of("Training_Ad_Decrease", GameConfig.get.aAdTrainingDecreaseMin) : StringBuilderUtil.get.GetTimeLeft(until - TimeUtil.ServerUtcNow);
        if (text == mShownVideo) return;
        mShownVideo = vVideoText.Value = text;
        vVideo.SetButtonActive(isOpen, true);
    }

    public void OnClickAdTraining()
    {
        if (mState != UIState.Training || mAdState != AdTrainingState.Watchable || mIsUpdateBlocked) return;
        // Also refuses a second tap. It is released below when the video wasn't watched to its
        // reward, or else at the end of the server request.
        mIsUpdateBlocked = true;
        GameAdMobMgr.instance!.RequestRewardedVideo(isWatched =>
        {
            if (!this) return;
            if (isWatched) Run(RequestRewardedVideoTraining());
            else mIsUpdateBlocked = false;
        }, GolfFront.Due(cVideo + mSlot));
    }

    IEnumerator RequestRewardedVideoTraining()
    {
        // Read before asking, since the reply may change the slot, and the effect needs the
        // progress it starts from.
        var before = Model?.aDone ?? 0;
        using var ask = this.Ask(server => server.RequestRewardedVideoTraining(mSlot));
        yield return ask;
        // Settles the same key that was given to Due at the tap, for a refusal as well as for a
        // success.
        GolfFront.Settle(cVideo + mSlot, ask.aCode);
        if (ask.aReply != null) yield return AdTrainingGaugeEffect(before);
        else if (ask.aCode == ERRCODE.INVALID_REWARDED_VIDEO_COUNT) UIPopupComm.MessageBox("", "Server_ErrorMsg_Training_CountOver");
        else if (ask.aCode == ERRCODE.INVALID_REWARDED_VIDEO_COOLTIME) UIPopupComm.MessageBox("", "Server_ErrorMsg_Training_Cooltime");
        // Reached after a refusal, too, even one without a message; otherwise the place would stay
        // frozen.
        mIsUpdateBlocked = false;
    }

    /// <summary>The old bar blinks, a second one runs ahead to what the video has saved, and then the first one follows.</summary>
    IEnumerator AdTrainingGaugeEffect(float pBefore)
    {
        if (Model is not { } slot) yield break;
        var (after, whole) = (slot.aDone, slot.vEndDate - slot.vStartDate);
        vGauge.Show(pBefore, mSlot == cPremium, Pass.IsActiveSurgePassB());
        vGauge.Blink(true);
        Sounds.Play("FE_training_progress");
        yield return Wait.Seconds(vBlinkEffectWaitTime);
        vGauge.Blink(false);
        // Runs evenly from the old progress to the new: from 0.2 to 0.5 in 0.7 seconds, it shows
        // 0.35 after 0.35 seconds. The call after the loop is needed because the last frame inside
        // it stops short of the end.
        IEnumerator Sweep(float pSeconds, Action<float> pShow)
        {
            for (var began = Clock.Now; Clock.Now - began < pSeconds;)
            {
                pShow(pBefore + (after - pBefore) * (Clock.Now - began) / pSeconds);
                yield return null;
            }
            pShow(after);
        }
        yield return Sweep(vEffectGaugeTime, done =>
        {
            // Adds the part not yet swept to the real time left. For a training of 10 hours going
            // from 0.2 to 0.5, the text starts 3 hours above aLeft and comes down to it.
            vTime.Value = StringBuilderUtil.get.GetTimeLeft(TimeSpan.FromSeconds(Math.Ceiling((slot.aLeft + whole * (after - done)).TotalSeconds)));
            vGauge.ShowAhead(done);
        });
        yield return Wait.Seconds(vGaugeWaitTime);
        yield return Sweep(vCurrentGaugeTime, vGauge.Follow);
        vGauge.Rest();
        // The sweep has overwritten vTime, so the next update must write it even if the second is
        // the one shown before.
        mShownSecond = -1;
    }
}
