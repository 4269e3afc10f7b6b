/*
 * Holds the developer's switches for a stage as public fields and hands them to the game through
 * read-only properties. From aSimulated on, the properties also ask aIsTestEnv and give false, 0
 * or another fixed value where it does not hold. Changes made during play go through Change, which
 * writes the field and records it in a static dictionary; TakeChanged writes the record into the
 * instance of a newly loaded scene. The map looked through is a static index as well, which
 * StepMap moves before it loads the active scene again.
 */
namespace TeeSurge;

/// <summary>Switches and values for developers, set on the stage. They count only in the test environment; some values also serve offline play.</summary>
public partial class StageTester : Component
{
    /// <summary>
    /// The properties below read these fields anew on each call, so a switch that is turned during
    /// play counts from the next read on.
    /// </summary>
    public bool vViewMode, vSimulated, vPuttingTest, vNoWind, vWindSimulated, vShotGuideUse, vNoBound, vUseManualPower, vPerfectShot, vNoShot, vCurlTestShot,
        vArrowTestShot, vNoTimeOut, vTrailCheat, vLogRollResult, vLogger, vStopHoleIn, vEditMap, vManualWind, vMaxTrophy, vBox, vChampionShip, vChampionMaxSlot,
        vChampionShipFullCourse, vLongDriverNewRecord, vLongDriverBox, vClanBattle, vFixedUICam, vPuttChallengeSuccess, vTestMaxPower, weatherPerfTest;
    /// <summary>Thousandths.</summary>
    public float vManualPower = 1000;
    /// <summary>
    /// Used while view mode is off; in view mode they are the fallback when GolfTransition names no
    /// tour or the index has no map.
    /// </summary>
    public int vTourNo = 1, vMapNo = 111;
    public int vBoxRating = 1, vLongDriverGrade, vWeatherType, vWinningShotId = 1, vAddTierPoint, vAddClanTrophy, vAddClanPoint, vArrowBalance;
    public float vWindForce = 2, vWindDegree = 30;
    /// <summary>Steps of the keys: canvas units, zoom and degrees.</summary>
    public float vAimMoveDelta = 3, vCamZoomDelta = 2, vCamRotateDelta = 5;
    /// <summary>Per cent by which a half swing is shorter, from the next press of Tab on.</summary>
    public int ruleArrowSpeed = 50;
    public SeasonType vPassSeasonType = SeasonType.New;

    // Kept while scenes are loaded anew: one can walk through a tour's maps, and what the panel has changed holds.
    static int sViewMapIndex;
    /// <summary>
    /// Keyed by member, so a second change to the same switch replaces the first and only the last
    /// value is written back.
    /// </summary>
    static readonly Dictionary<Member, object?> sChanged = [];
    static StageTester() => Loop.Resetting += sChanged.Clear;

    /// <summary>The maps of the tour that is looked through.</summary>
    List<GolfMapSpec> mViewTourGroup => field ??= AssetBundleMgr.get.GetCoursesMapSpec(aTestTour) ?? [];

    /// <summary>Never on the live server.</summary>
    public bool aIsTestEnv => (vViewMode || Host.Developer) && !(GameConfig.get.aOnline >= 1 && GameNetworkManager.sMain is { vConnectionServer: GameNetworkProtocol.ConnectionServer.Live });

    /// <summary>
    /// This and the properties down to aBoxRating do not ask aIsTestEnv, so what is set on the
    /// stage reaches the caller in any environment.
    /// </summary>
    public bool aViewMode => vViewMode;
    public int aTestTour => GolfTransition.sViewMode ? GolfTransition.sTourNo : vTourNo;
    /// <summary>
    /// The index outlives the scene and may come from a longer tour, hence the check against Count:
    /// index 3 in a tour of 18 maps gives the fourth map's key, while index 12 in a tour of 9, or
    /// an empty list, gives vMapNo.
    /// </summary>
    public int aTestMap => vViewMode && sViewMapIndex < mViewTourGroup.Count ? GolfMapSpec.GetKey(mViewTourGroup[sViewMapIndex].aCourse, mViewTourGroup[sViewMapIndex].aHole) : vMapNo;
    public int aWeatherType => vWeatherType;
    public int aWinningShotId => vWinningShotId;
    public bool aMaxTrophy => vMaxTrophy;
    public bool aBox => vBox;
    public int aBoxRating => vBoxRating;

    public bool aSimulated => aIsTestEnv && vSimulated;
    public bool aPuttingTest => aIsTestEnv && vPuttingTest;
    public bool aNoWind => aIsTestEnv && vNoWind;
    public bool aWindSimulated => aIsTestEnv && vWindSimulated;
    public bool aShotGuideActive => aIsTestEnv && vShotGuideUse;
    public bool aNoBound => aIsTestEnv && vNoBound;
    public bool aUseManualPower => aIsTestEnv && vUseManualPower;
    public float aManualPower => aIsTestEnv ? vManualPower : 1;
    public bool aPerfectShot => aIsTestEnv && vPerfectShot;
    public bool aCurlTestShot => aIsTestEnv && vCurlTestShot;
    public bool aArrowTestShot => aIsTestEnv && vArrowTestShot;
    public bool aNoShot => aIsTestEnv && vNoShot;
    public bool aNoTimeOut => aIsTestEnv && vNoTimeOut;
    public bool aTrailCheat => aIsTestEnv && vTrailCheat;
    public bool aLogRollResult => aIsTestEnv && vLogRollResult;
    public bool aLogger => aIsTestEnv && vLogger;
    public bool aStopHoleIn => aIsTestEnv && vStopHoleIn;
    public bool aEditMap => aIsTestEnv && vEditMap;
    public bool aManualWind => aIsTestEnv && vManualWind;
    public bool aChampionShip => aIsTestEnv && vChampionShip;
    public bool aChampionMaxSlot => aIsTestEnv && vChampionMaxSlot;
    public bool aChampionShipFullCourse => aIsTestEnv && vChampionShipFullCourse;
    public bool aClanBattle => aIsTestEnv && vClanBattle;
    public bool aLongDriverNewRecord => aIsTestEnv && vLongDriverNewRecord;
    public bool aLongDriverBox => aIsTestEnv && vLongDriverBox;
    /// <summary>
    /// The numbers fall back to 0 outside the test environment, so a caller that adds them changes
    /// nothing there.
    /// </summary>
    public int aLongDriverGrade => aIsTestEnv ? vLongDriverGrade : 0;
    public bool aPuttChallengeSuccess => aIsTestEnv && vPuttChallengeSuccess;
    public int aAddTierPoint => aIsTestEnv ? vAddTierPoint : 0;
    public int aAddClanTrophy => aIsTestEnv ? vAddClanTrophy : 0;
    public int aAddClanPoint => aIsTestEnv ? vAddClanPoint : 0;
    public int aArrowBalance => aIsTestEnv ? vArrowBalance : 0;
    public bool aFixedUICam => aIsTestEnv && vFixedUICam;
    public SeasonType aPassSeasonType => aIsTestEnv ? vPassSeasonType : SeasonType.New;

    protected override void WhenCreated()
    {
        // Uses |= so that a switch already set on the stage stays on. It comes before the log line
        // because aIsTestEnv depends on vViewMode.
        vViewMode |= GolfTransition.sViewMode;
        Logger.Log($"StageTester: {aIsTestEnv}");
    }

    protected override void WhenStarted() => SetLogFilter();

    /// <summary>
    /// Runs from WhenStarted, after WhenCreated has settled vViewMode, on which aLogger depends
    /// through aIsTestEnv. On a host that is not a developer's, the filter stays as it was.
    /// </summary>
    void SetLogFilter()
    {
        if (Host.Developer) Logger.aLogFilter = aLogger ? LogFilter.Debug : LogFilter.All;
    }

    /// <summary>Changes a switch or number for this run of the game.</summary>
    internal void Change(Member pMember, object? pValue)
    {
        // Recorded as well as set: the field lasts as long as this instance, the record until
        // Loop.Resetting.
        sChanged[pMember] = pValue;
        pMember.Set(this, pValue);
    }

    /// <summary>
    /// Writes over the values the scene came with. The record is kept, so calling this twice does
    /// no harm and the next scene gets the same values; whoever reads a switch before this call
    /// still sees the scene's own.
    /// </summary>
    internal void TakeChanged()
    {
        foreach (var (member, value) in sChanged) member.Set(this, value);
    }

    /// <summary>Logs whatever the filter says.</summary>
    public void ForceLog(string pColor, string pMessage)
    {
        if (!aIsTestEnv) return;
        var filter = Logger.aLogFilter;
        // The filter is shared by the whole game, so it is opened for this one message and then
        // put back to what it was.
        Logger.aLogFilter = LogFilter.Debug;
        Logger.Log($"<color={pColor}>{pMessage}</color>");
        Logger.aLogFilter = filter;
    }

    public void ReloadMap() => Scenes.Load(Scenes.Active);

    public void IncrementMap() => StepMap(1);
    public void DecrementMap() => StepMap(-1);

    void StepMap(int step)
    {
        // Count is added before the remainder because % keeps the sign in C#: with 18 maps, a step
        // back from 0 gives (0 - 1 + 18) % 18 = 17, and a step on from 17 gives 36 % 18 = 0. An
        // empty tour skips this, which would divide by zero, and just loads the scene again.
        if (mViewTourGroup.Count > 0) sViewMapIndex = (sViewMapIndex + step + mViewTourGroup.Count) % mViewTourGroup.Count;
        ReloadMap();
    }
}
