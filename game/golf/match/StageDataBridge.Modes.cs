namespace TeeSurge;

public sealed partial class StageDataBridge
{
    /// <summary>
    /// Puts the golfer alone on an event's hole, with the starter clubs in the bag of that slot, as everyone plays it. False when the course can't be played.
    /// </summary>
    /// <param name="pClub">Takes the place of a starter club, when there is one.</param>
    public bool JoinEvent(int pMap, int pSlot, int pClub = 0)
    {
        var info = new TourInfo
        {
            aTourNo = cTutorialTour, aMapNo = pMap, aGolfMapSpec = GolfMapSpecTable.get.GetSpec(pMap), aGolfTourSpec = GolfTourSpecTable.get.GetSpec(cTutorialTour),
        };
        var user = GameUserData.main;
        var slot = Math.Max(1, pSlot);
        var bag = StarterBag();
        if (GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetSpec(pClub, 1)) is { } club) bag.SetClub(club);
        var golfer = Create(0, Golfer.ECONTROL_TYPE.CONTROL, user.aGSN.ToString(), user.aNickname, user.aProfile, new() { [slot] = bag }, slot, [],
                            GolfCustomBall.cDefaultBall);
        pGolfTour.Join(info, [golfer], StageSettings.aSeed ?? Random.Shared.Next(1000), 0, 0, 1, GolfPassMgr.main.aSeasonType);
        return pGolfTour.LoadCourse();
    }
}
