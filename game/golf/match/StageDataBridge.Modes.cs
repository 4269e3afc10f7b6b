namespace TeeSurge;

public sealed partial class StageDataBridge
{
    /// <summary>Puts the golfer alone on an event's hole, with the starter clubs in the bag of that slot, as everyone plays it. False when the course can't be played.</summary>
    public bool JoinEvent(int pMap, int pSlot)
    {
        var info = new TourInfo
        {
            aTourNo = cTutorialTour, aMapNo = pMap, aGolfMapSpec = GolfMapSpecTable.get.GetSpec(pMap), aGolfTourSpec = GolfTourSpecTable.get.GetSpec(cTutorialTour),
        };
        var user = GameUserData.main;
        var slot = Math.Max(1, pSlot);
        var golfer = Create(0, Golfer.ECONTROL_TYPE.CONTROL, user.aGSN.ToString(), user.aNickname, user.aProfile, new() { [slot] = StarterBag() }, slot, [],
                            GolfCustomBall.cDefaultBall);
        pGolfTour.Join(info, [golfer], Random.Shared.Next(1000), 0, 0, 1, GolfPassMgr.main.aSeasonType);
        return pGolfTour.LoadCourse();
    }
}
