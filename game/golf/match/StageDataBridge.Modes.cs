namespace TeeSurge;

public sealed partial class StageDataBridge
{
    /// <summary>Long drive and putt challenge are played alone on the event's hole; offline on that of the first row.</summary>
    void StartEvent()
    {
        var longDrive = pGolfTour.aPlayMode == E_PLAY_MODE.ELONG_DRIVER;
        if (longDrive ? !JoinLongDrive(out var course, out var hole) : !JoinPuttChallenge(out course, out hole))
        {
            pGolfTour.ChangeScene(SceneEState.EFront);
            return;
        }
        var map = GolfMapSpec.GetKey(course, hole);
        var info = new TourInfo
        {
            aTourNo = cTutorialTour, aMapNo = map, aGolfMapSpec = GolfMapSpecTable.get.GetSpec(map), aGolfTourSpec = GolfTourSpecTable.get.GetSpec(cTutorialTour),
        };
        // Everyone plays the event with the same clubs.
        var slot = longDrive ? Golfer.cLongDriverSlot : Golfer.cPuttChallengeSlot;
        var user = GameUserData.main;
        var golfer = Create(0, Golfer.ECONTROL_TYPE.CONTROL, user.aGSN.ToString(), user.aNickname, user.aProfile, new() { [slot] = StarterBag() }, slot, [],
                            GolfCustomBall.cDefaultBall);
        pGolfTour.Join(info, [golfer], Random.Shared.Next(1000), 0, 0, 1, GolfPassMgr.main.aSeasonType);
        if (!pGolfTour.LoadCourse())
        {
            pGolfTour.ChangeScene(SceneEState.ELoading);
            return;
        }
        var own = pGolfTour.aGolfHoles[0];
        if (longDrive) pGolfTour.DrawLongDriveWind(own);
        pGolfTour.StartTurn(new TurnStartMsg { aServerUtc = TimeUtil.ServerUtcNow, aWindDirection = own.aWindDirection, aWindForce = own.aWindForce });
    }

    bool JoinLongDrive(out int pCourse, out int pHole)
    {
        var current = EventSpecTable.get.GetActiveLongDriverEvent();
        var asset = current != null ? LongDriverAssetSpecTable.get.GetSpec(current.aID) : LongDriverAssetSpecTable.get.aSpecs.Values.FirstOrDefault();
        (pCourse, pHole) = (asset?.aCourse ?? 0, asset?.aHole ?? 0);
        if (asset == null || current == null && GameConfig.get.aOnline > 0) return false;
        var tour = GameUserData.main.aMaxTour;
        pGolfTour.aLongDriverInfo = new LongDriverInfo
        {
            aGMEventLongDriver = current, aLongDriverAssetSpec = asset, aLongDriverRewardSpec = LongDriverRewardSpecTable.get.GetSpec(asset.aReward, tour),
            aLongDriverRewardRankSpec = LongDriverRewardRankSpecTable.get.GetSpec(asset.aRewardRank, tour),
            aLongDriverInAppMetaSpec = LongDriverInAppMetaTable.get.GetSpec(asset.aMeta),
        };
        return true;
    }

    bool JoinPuttChallenge(out int pCourse, out int pHole)
    {
        var current = EventSpecTable.get.GetActivePuttChallengeEvent();
        var asset = current != null ? PuttAssetSpecTable.get.GetSpec(current.aID) : PuttAssetSpecTable.get.aSpecs.Values.FirstOrDefault();
        (pCourse, pHole) = (asset?.aCourse ?? 0, asset?.aHole ?? 0);
        if (asset == null || current == null && GameConfig.get.aOnline > 0) return false;
        pGolfTour.aPuttChallengeInfo = new PuttChallengeInfo
        {
            aGMEventPuttChallenge = current, aPuttAssetSpec = asset, aPuttInAppMetaSpec = PuttInAppMetaTable.get.GetSpec(asset.aMeta),
        };
        return true;
    }
}
