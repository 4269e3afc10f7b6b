/*
 * Keeps a local copy of the three training places, filled by Init from the server's data and then
 * changed by one UpdateFromPacket for each kind of reply. Nothing here runs on a timer: a training
 * that runs out turns Complete only when UpdateTrainingState is called or a reply touches its
 * place. Callers therefore call UpdateTrainingState before they ask for states. Searches go over
 * the same array, where an entry can be null until it is first filled.
 */
namespace TeeSurge;

/// <summary>The clubs in training. Screens ask it anew whenever they draw; only the server begins and ends a training.</summary>
public partial class Training
{
    public enum TrainingState { Empty, Training, Complete, LeveledUpByTime, LeveledUpByGem }
    /// <summary>By number of the place.</summary>
    public enum TrainingSlotType { eNormal, ePackageAndPass, ePremium }

    public partial class TrainingSlot
    {
        public TrainingState vState;
        public int vCode;
        public int vSlot;
        public DateTime vStartDate;
        public DateTime vEndDate;
        public int vEndLevel;
        /// <summary>What videos have saved.</summary>
        public int vDecreaseTimeMin;

        /// <summary>
        /// The two LeveledUp states count as empty as well, even before updateTrainingState has
        /// turned them into Empty.
        /// </summary>
        public bool IsEmpty => vState is not (TrainingState.Training or TrainingState.Complete);
        /// <summary>
        /// Saved minutes come off the end date, and the result never falls below zero. With the end
        /// 50 minutes away and 20 saved, 30 are left; with 60 saved, none.
        /// </summary>
        public TimeSpan aLeft => vEndDate - TimeUtil.ServerUtcNow - TimeSpan.FromMinutes(vDecreaseTimeMin) is var left && left > TimeSpan.Zero ? left : TimeSpan.Zero;

        /// <summary>How much of it is done, from 0 to 1.</summary>
        public float aDone => vEndDate > vStartDate ? Math.Clamp(1 - (float)(aLeft / (vEndDate - vStartDate)), 0, 1) : 1;

        /// <summary>
        /// Goes by aLeft, so the saved minutes are already taken off, and the cost is worked out
        /// anew at each call.
        /// </summary>
        public int GetGemCost() => Costs.FinishTraining(aLeft.TotalSeconds, GameConfig.get.aTrainingGemPerTime);
    }

    public const int cMaxTrainingSlot = 3;
    public TrainingSlot?[] vTrainingSlot { get; } = new TrainingSlot?[cMaxTrainingSlot];

    public void Init(TrainingClubs? pClubs)
    {
        // Without data the places stay as they were. Otherwise aTrainingClubs needs an entry, null
        // or not, for each index from 0 to 2; a null one becomes a fresh Empty place.
        if (pClubs == null) return;
        for (var i = 0; i < cMaxTrainingSlot; i++)
            vTrainingSlot[i] = pClubs.aTrainingClubs[i] is not { } club ? new() : new()
            {
                vState = (TrainingState)club.aState, vCode = club.aCode, vSlot = club.aSlot, vStartDate = club.aStartDate, vEndDate = club.aEndDate,
                vEndLevel = club.aEndLevel, vDecreaseTimeMin = club.aDecreaseTimeMin,
            };
        // The data may hold a training whose time is already over, or one already levelled up;
        // this settles both before anyone reads them.
        UpdateTrainingState();
    }

    public void UpdateTrainingState()
    {
        for (var i = 0; i < cMaxTrainingSlot; i++) updateTrainingState(i);
    }

    void updateTrainingState(int pIndex)
    {
        if (vTrainingSlot[pIndex] is not { } slot) return;
        // A levelled-up place is free again. A running one becomes Complete once aLeft is zero,
        // and stays so until a reply or Init changes it.
        if (slot.vState is TrainingState.LeveledUpByTime or TrainingState.LeveledUpByGem) slot.vState = TrainingState.Empty;
        else if (slot.vState == TrainingState.Training && slot.aLeft == TimeSpan.Zero) slot.vState = TrainingState.Complete;
    }

    public bool HasState(TrainingState pState) => CountSlot(pState) > 0;
    /// <summary>
    /// A null entry matches no state, not even Empty, so the counts over all states can add up to
    /// less than three.
    /// </summary>
    public int CountSlot(TrainingState pState) => vTrainingSlot.Count(slot => slot?.vState == pState);

    /// <summary>The last place in that state.</summary>
    public TrainingSlot? GetSlot(TrainingState pState) => Array.FindLast(vTrainingSlot, slot => slot?.vState == pState);

    /// <summary>By the dates alone: what videos have saved doesn't count here.</summary>
    public TrainingSlot? GetSlotByRemainTime(bool bLow)
    {
        var running = vTrainingSlot.OfType<TrainingSlot>().Where(slot => slot.vState == TrainingState.Training);
        // The one that ends first or last; null when none is running, as MinBy and MaxBy give null
        // for an empty sequence of objects.
        return bLow ? running.MinBy(slot => slot.vEndDate) : running.MaxBy(slot => slot.vEndDate);
    }

    /// <summary>-1 for a club that doesn't train.</summary>
    public int GetSlotByClubCode(int pClubCode) => Array.FindIndex(vTrainingSlot, slot => slot is { IsEmpty: false } && slot.vCode == pClubCode);

    public void UpdateFromPacket(HttpPacketTrainingStart pReply)
    {
        if (!IsSlot(pReply.vSlot)) return;
        // Replaces the whole object, so a TrainingSlot that someone kept from before no longer
        // follows this place.
        vTrainingSlot[pReply.vSlot] = new()
        {
            vState = TrainingState.Training, vSlot = pReply.vSlot, vCode = pReply.vCode, vStartDate = pReply.vStartDate, vEndDate = pReply.vEndDate,
            vEndLevel = pReply.vEndLevel, vDecreaseTimeMin = pReply.vDecreaseTimeMin,
        };
        updateTrainingState(pReply.vSlot);
    }

    /// <param name="pDecreaseTimeMin">All that was saved, not what the last video added.</param>
    public void UpdateFromPacket(int pSlot, int pDecreaseTimeMin)
    {
        if (!IsSlot(pSlot) || vTrainingSlot[pSlot] is not { } slot) return;
        (slot.vSlot, slot.vDecreaseTimeMin) = (pSlot, pDecreaseTimeMin);
        // The new total may use up the time that was left, and then the place is Complete at once.
        updateTrainingState(pSlot);
    }

    public void UpdateFromPacket(HttpPacketTrainingLevelUp pReply) => Free(pReply.vSlot);
    public void UpdateFromPacket(HttpPacketTrainingLevelUpWithGem pReply) => Free(pReply.vSlot);

    /// <summary>
    /// Only the state changes: code, dates and level stay behind, so check IsEmpty or the state
    /// before reading them. The club's own new level is set by TrainingMainSlot.Grow.
    /// </summary>
    void Free(int pSlot)
    {
        if (IsSlot(pSlot) && vTrainingSlot[pSlot] is { } slot) slot.vState = TrainingState.Empty;
    }

    static bool IsSlot(int pSlot) => pSlot is >= 0 and < cMaxTrainingSlot;
}
