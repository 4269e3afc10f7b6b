/*
 * Declares the settings that the game's table fills, one property to a row. sKeys collects them by
 * reflection, so a new public property with a setter is loaded without further code if its type is
 * int, float, string, a list of ints or an ordered map of ints. The row's key is the property's
 * name without its first letter unless ConfigKey names another, so renaming a property also
 * changes the row it looks for. Values come from column Value0, and a map takes Value1 as well.
 * Until a load has run, numbers are 0 and lists are null.
 */
namespace TeeSurge;

public sealed partial class GameConfig
{
    /// <summary>
    /// Milli makes the reader take a decimal and multiply it by 1000, so a cell of "1.5" is stored
    /// as 1500. Code that uses the value has to divide it again.
    /// </summary>
    [ConfigKey(Milli = true)] public int aJumpHeightScale { get; set; }
    /// <summary>
    /// The key is given because it ends in "Url" where the property ends in "URL", and row keys are
    /// compared with case.
    /// </summary>
    [ConfigKey("CorvaneGDPRUrl")] public string aCorvaneGDPRURL { get; set; } = "";
    /// <summary>
    /// Text is stored as the cell has it, without a check that it forms an address. A missing row
    /// is logged and leaves an empty text.
    /// </summary>
    public string aProbabilityDetailURL { get; set; } = "";
    public string aCorvaneSoftwareURL { get; set; } = "";
    public string aCorvanePrivacySummaryURL_KR { get; set; } = "";
    public string aCorvanePrivacySummaryURL { get; set; } = "";
    public string aFacebookFanPageURL { get; set; } = "";
    public string aCorvaneCoolingOffUrl { get; set; } = "";
    /// <summary>
    /// A plain int takes whole numbers only: "4" is stored as 4, while "4.5" is logged as invalid
    /// and leaves 0.
    /// </summary>
    public int aGolferCount { get; set; }
    public int aBallFPS { get; set; }
    /// <summary>
    /// Value0 holds the keys and Value1 the values, paired by position: "1|2" beside "30|40" gives
    /// 1 to 30 and 2 to 40. It is null only before a load; a missing row leaves an empty map.
    /// </summary>
    public OrderedDictionary<int, int>? aMaxBoundCount { get; set; }
    /// <summary>
    /// The ending Milli in a name doesn't scale anything. The cell must already hold the whole
    /// number, so "500" stays 500 and "0.5" is invalid.
    /// </summary>
    public int aMinBoundVelocityMilli { get; set; }
    public int aMaximumBoundDistanceMilli { get; set; }
    public int aTurnTimeOverSec { get; set; }
    public int aMinRollVelocityMilli { get; set; }
    public int aPuttingCOFGMilli { get; set; }
    /// <summary>
    /// The row's key lacks the ending Milli, yet the cell is read unscaled like the others, because
    /// the attribute sets only the name and not its Milli flag.
    /// </summary>
    [ConfigKey("HoleCupRadius")] public int aHoleCupRadiusMilli { get; set; }
    [ConfigKey("BallRadius")] public int aBallRadiusMilli { get; set; }
    public int aHoleInMilli { get; set; }
    /// <summary>
    /// Lowered when it is loaded, so code that compares it has to use lower case, however the table
    /// spells it.
    /// </summary>
    [ConfigKey(LowerCase = true)] public string aRollLimit { get; set; } = "";
    public int aRollBallMilli { get; set; }
    public int aCurlWeightMilli { get; set; }
    public int aPuttingMinDistanceMilli { get; set; }
    public int aWindForceWeightMilli { get; set; }
    public int aPuttingCORGMilli { get; set; }
    public int aArrowWeightMilli { get; set; }
    public int aBallSideSpinWeightMilli { get; set; }
    public int aBallTopSpinWeightMilli { get; set; }
    public int aBallBackSpinWeightMilli { get; set; }
    public int aDragMaxForceRate { get; set; }
    public int aDragMinForceRate { get; set; }
    public int aMinRelativeForcePutting { get; set; }
    public int aMaxRelativeForcePutting { get; set; }
    public int aGravityMilli { get; set; }
    public int aSlopeDegree { get; set; }
    public int aWindAccuracyWeightMilli { get; set; }
    public int aWindMaxAccuracyWeightMilli { get; set; }
    /// <summary>
    /// A list is written in one cell and parted by "|", so "900|800" gives two entries in that
    /// order. A missing row or cell leaves null, so check for that before indexing.
    /// </summary>
    public List<int>? aBoundCORGWeightMilli { get; set; }
    public int aShotArrowMaxSpeedMultiply { get; set; }
    public int aStartTargetMinDistanceMilli { get; set; }
    public int aStartTargetDecreaseMilli { get; set; }
    public int aSpinDistanceWeightMilli { get; set; }
    public int aSlowHoleAnimateDistanceMilli { get; set; }
    public int aGolfMapScale { get; set; }
    public int aBoundVelocityLogConst { get; set; }
    public int aSpinValueLogConst { get; set; }
    public int aGravityWeightMilli { get; set; }
    public int aForceExpBase { get; set; }
    public int aVelocityLogYMove { get; set; }
    public int aGuideHeightsMilli { get; set; }
    public int aFrictionRotateWeightMilli { get; set; }
    /// <summary>
    /// A number and not a bool: a cell with "true" would be logged as invalid and leave 0.
    /// </summary>
    public int aOnline { get; set; }
    public int aGeoWeightMilli { get; set; }
    public int aRollDeltaClampMilli { get; set; }
    public int aWayMinDistanceMilli { get; set; }
    public int aInputRotateWeightMilli { get; set; }
    public int aBoundSinWeightMilli { get; set; }
    public int aFrictionDirectionDegree { get; set; }
    public int aRollInPercent { get; set; }
    public int aShotArrowMaxRotZ { get; set; }
    public int aShotArrowRotZMaxDegree { get; set; }
    public int aPuttRelativeWeightMilli { get; set; }
    public int aFrictionWeightMilli { get; set; }
    public int aFrictionMassMilli { get; set; }
    public int aBallBackSpinSideDegreeMilli { get; set; }
    public int aBallBackSpinDegreeMilli { get; set; }
    public int aBallBackWardDegreeMilli { get; set; }
    public int aSocketWaitRoundMilli { get; set; }
    public int aReflectMinConst { get; set; }
    public int aBallTopSpinDegreeMilli { get; set; }
    public int aMinShotAngleDegreeMilli { get; set; }
    public int aBoundBallSinkingMilli { get; set; }
    /// <summary>
    /// Each of these has a row of its own, and nothing in the load ties them together. If one row
    /// is missing, that property alone becomes 0 and the others still load.
    /// </summary>
    public int aWindMinDistDriverMilli { get; set; }
    public int aWindMinDistWoodMilli { get; set; }
    public int aWindMinDistLongMilli { get; set; }
    public int aWindMinDistShortMilli { get; set; }
    public int aWindMinDistWedgeMilli { get; set; }
    public int aWindMinDistMiddleMilli { get; set; }
    public int aWindMinDistSandMilli { get; set; }
    public int aTopSpinRollingDriverMilli { get; set; }
    public int aTopSpinRollingWoodMilli { get; set; }
    public int aTopSpinRollingLongMilli { get; set; }
    public int aTopSpinRollingShortMilli { get; set; }
    public int aTopSpinRollingWedgeMilli { get; set; }
    public int aTopSpinRollingMiddleMilli { get; set; }
    public int aTopSpinRollingSandMilli { get; set; }
    public int aRollingDriverMilli { get; set; }
    public int aRollingWoodMilli { get; set; }
    public int aRollingLongMilli { get; set; }
    public int aRollingShortMilli { get; set; }
    public int aRollingWedgeMilli { get; set; }
    public int aRollingMiddleMilli { get; set; }
    public int aRollingSandMilli { get; set; }
    public int aDriverBoundVelocityMassWeightMilli { get; set; }
    public int aWoodBoundVelocityMassWeightMilli { get; set; }
    public int aLongBoundVelocityMassWeightMilli { get; set; }
    public int aShortBoundVelocityMassWeightMilli { get; set; }
    public int aWedgeBoundVelocityMassWeightMilli { get; set; }
    public int aMiddleBoundVelocityMassWeightMilli { get; set; }
    public int aSandBoundVelocityMassWeightMilli { get; set; }
    /// <summary>
    /// The key has to match the spelling in the table, "Maximul". Correcting it here alone would
    /// leave the value at 0 with a log entry.
    /// </summary>
    [ConfigKey("HookMaximulRateMilli")] public int aHookMaximumRateMilli { get; set; }
    public int aPushForgetUnlockMin { get; set; }
    /// <summary>
    /// Empty parts are skipped, so "1||3" gives 1 and 3. Reading stops at the first part that isn't
    /// a whole number, and the entries before it are kept.
    /// </summary>
    public List<int>? aPushChampsRemainHour { get; set; }
    public List<int>? aPushLeagueRemainHour { get; set; }
    public int aNightPushHour { get; set; }
    public int aNightPushMin { get; set; }
    public int aNightPushHourKor { get; set; }
    public int aNightPushMinKor { get; set; }
    public int aMorningAlarmHour { get; set; }
    public int aMorningAlarmMin { get; set; }
    public int aPinBoxForgetMin { get; set; }
    public int aPadUIType { get; set; }
    public int aArrowUIType { get; set; }
    public int aClapSoundPercent { get; set; }
    public int aFreeGemPushHour { get; set; }
    public int aFreeGemPushMin { get; set; }
    public int aFreeGemValue { get; set; }
    public int aFreeGemCoolTimeHour { get; set; }
    public int aSpecialShotPushHour { get; set; }
    public int aSpecialShotPushMin { get; set; }
    public List<int>? aSpecialShotRemainHours { get; set; }
    /// <summary>
    /// The hour and the minute come from separate rows and aren't checked against a range on
    /// loading.
    /// </summary>
    public int aRemindPushHour { get; set; }
    public int aRemindPushMin { get; set; }
    /// <summary>
    /// The digit belongs to the row's key, "RemindPushHour2". It doesn't choose one of the numbered
    /// value columns.
    /// </summary>
    public int aRemindPushHour2 { get; set; }
    public int aRemindPushMin2 { get; set; }
    public int aRemindPushHour3 { get; set; }
    public int aRemindPushMin3 { get; set; }
    /// <summary>
    /// These three keys have underscores that the property names lack, and the last one ends in a
    /// lower-case "color". The values are kept as text and aren't parsed as colors here.
    /// </summary>
    [ConfigKey("Noti_Bag_Title_Color")] public string aNotiBagTitleColor { get; set; } = "";
    [ConfigKey("Noti_Bag_Content_Color")] public string aNotiBagContentColor { get; set; } = "";
    [ConfigKey("Noti_Bag_Bg_color")] public string aNotiBagBGColor { get; set; } = "";
    public int aTargetDiameterDriver { get; set; }
    public int aTargetDiameterWood { get; set; }
    /// <summary>
    /// The lower-case "iron" is part of the row's key, so changing it to "Iron" would lose the row.
    /// </summary>
    public int aTargetDiameterLongiron { get; set; }
    public int aTargetDiameterShortiron { get; set; }
    public int aTargetDiameterWedge { get; set; }
    public int aTargetDiameterMiddleiron { get; set; }
    public int aTargetDiameterSandwedge { get; set; }
    public int aTargetReductionRatio { get; set; }
    /// <summary>
    /// The key is spelled "Roug" as in the table, while the property has the full word.
    /// </summary>
    [ConfigKey("TargetRougStandard")] public int aTargetRoughStandard { get; set; }
    public int aTargetSandStandard { get; set; }
    public int aFeedBackGentlePercentMilli { get; set; }
    public int aCollectFeedBackTimeMilli { get; set; }
    public int aSleepFeedBackTimeMilli { get; set; }
    public int aObstacleDistRateMilli { get; set; }
    public int aBeMaxGuideLineMilli { get; set; }
    public int aPassSaleLimit { get; set; }
    public List<int>? aPassEndTimePush { get; set; }
    /// <summary>
    /// The row's key shares no wording with the property beyond "End" and "Push", so search for the
    /// key when tracing a value from the table.
    /// </summary>
    [ConfigKey("QuestEndPushHours")] public List<int>? aPassAllEndTimePush { get; set; }
    public List<int>? aPassDailyLoginPush { get; set; }
    [ConfigKey("PushForgetPassPointMin")] public int aPassDailyLoginMissingMin { get; set; }
    /// <summary>
    /// One number, although the row for the end times is read as a list. A cell such as "9|18"
    /// would be logged as invalid and leave 0.
    /// </summary>
    [ConfigKey("QuestStartPushHours")] public int aPassStartTimePush { get; set; }
    public int aPassGemIcon04 { get; set; }
    public int aPassGemIcon03 { get; set; }
    public int aPassGemIcon02 { get; set; }
    public int aNewPassGemIcon03 { get; set; }
    public int aNewPassGemIcon02 { get; set; }
    public int aNewPassGemIcon01 { get; set; }
    public List<int>? aShowPassPopup { get; set; }
    public int aBtypeDiameter { get; set; }
    public int aBtypePower { get; set; }
    public int aBtypeTargetReductionRatio { get; set; }
    public int aBtypeAccuracy { get; set; }
    public int aBtypeMinPower { get; set; }
    public int aBtypeMaxPower { get; set; }
    public int aBtypeStandardWind { get; set; }
    public int aTrainingGemPerTime { get; set; }
    /// <summary>
    /// Read as a decimal with a point and stored unscaled, so "1.5" stays 1.5.
    /// </summary>
    public float aImpactPerSpeed { get; set; }
    public List<int>? aTrainingPushTime { get; set; }
    public int aBallPack { get; set; }
    public List<int>? aLongDriverRemainHours { get; set; }
    public int aPuttingDegreeMul { get; set; }
    public int aFreeGemWatchCount { get; set; }
    public int aFreeGemDailyCount { get; set; }
    /// <summary>
    /// Only the first letter is cut off, so the underscores remain in the key:
    /// "CheckAim_Shot_Good".
    /// </summary>
    public int aCheckAim_Shot_Good { get; set; }
    public int aCheckAim_Shot_Great { get; set; }
    public int aCheckAim_Shot_Perfect { get; set; }
    public int aCheckAim_Putting_Good { get; set; }
    public int aCheckAim_Putting_Great { get; set; }
    public int aCheckAim_Putting_Perfect { get; set; }
    /// <summary>
    /// The key keeps the table's doubled "t" in "Shorttcut" and its underscore.
    /// </summary>
    [ConfigKey("SurgePass_Shorttcut")] public List<int>? aSurgePassShortCut { get; set; }
    public int aStageArrowMode { get; set; }
    public int aAdTrainingDecreaseMin { get; set; }
    public int aAdTrainingMaxLoopCnt { get; set; }
    public int aAdTrainingWatchTargetCnt { get; set; }
    public int aAdTrainingCoolTimeHour { get; set; }
    public List<int>? aPuttChallengeGuideRate { get; set; }
    public int aPuttChallengeCanShotYard { get; set; }
    public int aAssetFontDownloadPlayCount { get; set; }
    public int aClanBetaService { get; set; }
    /// <summary>
    /// Dates are kept as text and aren't checked on loading, so a bad one shows only when something
    /// parses it.
    /// </summary>
    public string aShotGuideShopOpenDate { get; set; } = "";
    public string aShotGuideShopCloseDate { get; set; } = "";
    /// <summary>
    /// aIsActive_Christmas_Championship parses this pair anew each time it is read. Both may be a
    /// month and day such as "12-01", which repeats every year, or both full dates. If either can't
    /// be read, the event counts as inactive and nothing is logged.
    /// </summary>
    public string aChristmas_Event_Championship_Opendate { get; set; } = "";
    public string aChristmas_Event_Championship_Closedate { get; set; } = "";
    public string aChristmas_Event_Long_Putting_Opendate { get; set; } = "";
    public string aChristmas_Event_Long_Putting_Closedate { get; set; } = "";
    public string aChristmas_Event_Clan_Battle_Opendate { get; set; } = "";
    public string aChristmas_Event_Clan_Battle_Closedate { get; set; } = "";
    public string aChristmas_Event_Shop_EventBall_Opendate { get; set; } = "";
    public string aChristmas_Event_Shop_EventBall_Closedate { get; set; } = "";
    public string aChristmas_Event_LongDrive_Opendate { get; set; } = "";
    public string aChristmas_Event_LongDrive_Closedate { get; set; } = "";
    /// <summary>
    /// Opens and closes aIsActive_Christmas_Prize alone; the other events have their own pairs, so
    /// a change here doesn't move them.
    /// </summary>
    public string aChristmas_Event_Prize_Opendate { get; set; } = "";
    public string aChristmas_Event_Prize_Closedate { get; set; } = "";
}
