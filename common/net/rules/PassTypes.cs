/*
 * Names the kinds of season and the improvements of a pass, numbered from 1.
 */
namespace TeeSurge;

public enum SeasonType { Intermediate, Old, New, SeasonEnd }

/// <summary>What a pass makes better.</summary>
public enum ePASSBUFFTYPE { BAG_UNLOCK_SPEED = 1, CHAMPIONSHIP_RANK, PIN_BAG_REWARD_TIMES, CLUB_UPGRADE_DISCOUNT, TRAINING_SLOT, TRAINING_SPEED }
