/*
 * Keeps the three training slots, which Init fills from a packet and which can be searched by club
 * code. A slot is null before the first Init and afterwards an object, in state Empty when no club
 * trains there, so readers must allow for both.
 */
namespace TeeSurge;

/// <summary>The clubs in training.</summary>
public partial class Training
{
    /// <summary>
    /// Empty has to stay first, because Init gives a free slot no state and so relies on the
    /// default.
    /// </summary>
    public enum TrainingState { Empty, Training, Complete, LeveledUpByTime, LeveledUpByGem }

    public partial class TrainingSlot
    {
        public TrainingState vState;
        public int vCode;
        public int vSlot;
        public DateTime vStartDate;
        public DateTime vEndDate;
        public int vEndLevel;
        public int vDecreaseTimeMin;
    }

    public const int cMaxTrainingSlot = 3;
    public TrainingSlot?[] vTrainingSlot { get; } = new TrainingSlot?[cMaxTrainingSlot];

    /// <summary>-1 for a club that doesn't train.</summary>
    public int GetSlotByClubCode(int pCode) => Array.FindIndex(vTrainingSlot, slot => slot is { vState: not TrainingState.Empty } && slot.vCode == pCode);

    public void UpdateFromPacket(int pSlot, int pDecreaseTimeMin)
    {
        // A number outside 0 to 2, or a slot that is still null, is passed over silently.
        if (pSlot is >= 0 and < cMaxTrainingSlot && vTrainingSlot[pSlot] is { } slot) slot.vDecreaseTimeMin = pDecreaseTimeMin;
    }

    public void Init(TrainingClubs? pClubs)
    {
        // Null keeps the slots as they are; it doesn't empty them.
        if (pClubs == null) return;
        for (var i = 0; i < cMaxTrainingSlot; i++)
            vTrainingSlot[i] = pClubs.aTrainingClubs[i] is not { } club ? new() : new()
            {
                vState = (TrainingState)club.aState, vCode = club.aCode, vSlot = club.aSlot, vStartDate = club.aStartDate, vEndDate = club.aEndDate,
                vEndLevel = club.aEndLevel, vDecreaseTimeMin = club.aDecreaseTimeMin,
            };
    }
}
