/*
 * Runs the event in which a golfer hits one drive for distance, and gives the attempt flow its
 * course, camera, rings, wind and requests. Find picks the event's asset and fills the tour's
 * aLongDriverInfo, which the rings, the wind, the arrow and Send then read, so it has to run
 * before them. Start asks the server for a shot and receives the key with which Send later
 * computes the value that goes with the record. Send stores a result before it posts it, and
 * SendLeft posts again what a former run left behind. Without a server PracticeDrives keeps the
 * results instead.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>One huge drive, measured along the hole.</summary>
public sealed class LongDriveMode : AttemptMode
{
    public override E_PLAY_MODE aPlayMode => E_PLAY_MODE.ELONG_DRIVER;
    public override int aBagSlot => Golfer.cLongDriverSlot;
    /// <summary>
    /// The panel for changing clubs is left out too, since aClub gives the event driver for the
    /// whole mode.
    /// </summary>
    public override bool Has(Component pPanel) => pPanel is not (UIEmoticonButton or UIShotGuideButton or UIChangeClub);

    public override Vector2 aSpin => Vector2.UnitY;
    public override List<BETextInfo> GetOpening() => [ViewIntroText.Line("BE_LongDriver_Start_Msg", "notice", 17)];
    public override void FillTop(UIPanelUpper pPanel) => pPanel.SetLongDriver();

    protected override int aClub => GolfClubSpecTable.cEventDriver;
    /// <summary>As far as the club goes.</summary>
    public override Node? GetWayPoint() => aView.vGoalPos;

    /// <summary>Only the way down the hole counts.</summary>
    public override Vector3 GetMeasured(Vector3 pFrom, Vector3 pRest) => pRest with { X = pFrom.X };

    /// <summary>
    /// None means that there is nothing to play: no asset, or a running server without an active
    /// event. Offline the first asset of the table stands in for a missing event, so
    /// aGMEventLongDriver may be null and later code must allow for that.
    /// </summary>
    protected override (int Course, int Hole)? Find()
    {
        var current = EventSpecTable.get.GetActiveLongDriverEvent();
        var asset = current != null ? LongDriverAssetSpecTable.get.GetSpec(current.aID) : LongDriverAssetSpecTable.get.aSpecs.Values.FirstOrDefault();
        if (asset == null || current == null && GameConfig.get.aOnline > 0) return null;
        var tour = GameUserData.main.aMaxTour;
        aTour.aLongDriverInfo = new LongDriverInfo
        {
            aGMEventLongDriver = current, aLongDriverAssetSpec = asset, aLongDriverRewardSpec = LongDriverRewardSpecTable.get.GetSpec(asset.aReward, tour),
            aLongDriverRewardRankSpec = LongDriverRewardRankSpecTable.get.GetSpec(asset.aRewardRank, tour),
            aLongDriverInAppMetaSpec = LongDriverInAppMetaTable.get.GetSpec(asset.aMeta),
        };
        // A shot that was entered but not finished brings its season and key back into the new
        // info. The recover data is cleared right afterwards, so that a later visit doesn't resume
        // the same shot again. When the method has returned early it is kept.
        if (GameUserData.main.aLongDriverRecover is { } left) aTour.aLongDriverInfo.Resume(current?.aEventUid, left.aSeason, left.aPublicKey);
        GameUserData.main.SetLongDriverRecover(null);
        if (GameConfig.get.aOnline < 1) PracticeDrives.Begin();
        return (asset.aCourse, asset.aHole);
    }

    protected override AttemptInfo? aInfo => aTour.aLongDriverInfo;
    protected override AttemptStartPanel? aStart => aView.vUILongDriverStart;
    protected override AttemptResultPanel? aResult => aView.vUILongDriverResult;
    protected override AttemptStartMsg NewStart() => new LongDriverStartMsg();
    protected override AttemptResetMsg NewReset() => new LongDriverResetMsg();

    /// <summary>Above the farthest ring, or the flag when that is nearer, with a look at the flag.</summary>
    public override void PlaceCamera(StageCamControl pCamera)
    {
        // The way is flattened, so the distance to the flag is measured level and slopes don't
        // count. With the farthest ring at 280 m and the flag at 250 m, far is 250. The ray then
        // falls from a height of 500 to find the ground there; if it hits none, the point at the
        // height of the tee is used.
        Vector3 tee = aView.GetTeeBall(), way = (aView.aCupPosition - tee) with { Y = 0 };
        var far = Math.Min(GetDistances()[^1], way.Length());
        var point = tee + Vector3.Normalize(way) * far;
        pCamera.SetLongDriverPosFlag(aView.RayToMap(point with { Y = 500 }, -Vector3.UnitY, float.PositiveInfinity, StageLayers.OnGround)?.aPoint ?? point);
    }

    /// <summary>In metres, the nearest first.</summary>
    List<float> GetDistances() => [.. GetYards().Select(yards => (float)GolfLine.GetInstance().YardToMeter(yards))];
    /// <summary>
    /// The table holds thousandths of a yard with the farthest distance first, so the order is
    /// turned round. Decimals after the second are cut, not rounded: 250129 becomes 250.12.
    /// GetDistances and the ring labels both start from here and so agree.
    /// </summary>
    IEnumerable<float> GetYards() => aTour.aLongDriverInfo!.aLongDriverAssetSpec!.aDistance.AsEnumerable().Reverse().Select(milli => MathF.Floor(milli / 1000f * 100) / 100);

    /// <summary>A ring at each distance whose bag can still be won.</summary>
    protected override void MarkGround()
    {
        var distances = GetDistances();
        // The reward states come in the order of the table, farthest first, and have to be
        // reversed like the distances, or a ring would show the state of another one's bag. A
        // count below 1 means that the bag is still open.
        var open = GameUserData.main.GetLongDriverRewardState(GameUserData.main.aGSN).Select(won => won < 1).Reverse().ToList();
        // The rings are given as the nearest distance and the offsets from it: 200, 220 and 250 m
        // become 200 with 0, 20 and 50. Offsets, open states and labels must keep the same order
        // and length.
        aView.vAimMarkerMatControl.InitLongShot(distances[0], [.. distances.Select(d => d - distances[0])], open, aView.GetTeeBall(), aView.aCupPosition,
                                                [.. GetYards().Select(yards => FormattableString.Invariant($"{yards}yd"))], aView.aSplineInfo?.aAimPoint ?? aView.aAimHitPoint);
    }

    /// <summary>
    /// This is no iterator: the sound starts as soon as the method is called, and the steps that
    /// follow are those of ComeBack.
    /// </summary>
    protected override IEnumerator Arrive()
    {
        Sounds.Play("FE_efx_intro");
        return ComeBack();
    }

    /// <summary>
    /// The camera turns to the sky at the first step of the iterator, not at the call, and has to
    /// do so before Fly starts.
    /// </summary>
    protected override IEnumerator ComeBack()
    {
        aCamera.SetLongDriverAimToSky();
        yield return Fly();
    }

    public override IEnumerator End(AttemptResult pResult)
    {
        // There is nothing to cheer when the ball went out of bounds or was never struck.
        if (pResult.aRecord > 0) aView.aViewGolfBall.SetLongDriverEffect(false, pResult.aNewRecord, pResult.aBag > 0, pResult.aGrade);
        // The effect above is set when End is called, before the first step of the base's sequence
        // runs.
        return base.End(pResult);
    }

    /// <summary>A wind within the event's ranges.</summary>
    protected override void DrawWind(GolfHole pGolfHole)
    {
        // Without an asset or the shared random the hole keeps the wind it has. Angle and force
        // are drawn from the same random, so changing their order would change the wind that a
        // given seed leads to.
        if (aTour.aLongDriverInfo?.aLongDriverAssetSpec is not { } asset || aView.aSyncRandom is not { } random) return;
        var angle = random.Range(asset.aWindAngleMin, asset.aWindAngleMax + 1) * SimMath.cDegree;
        // The wind lies level: an angle of 0 blows along X, one of 90 degrees along Z. The force
        // below is passed in thousandths, so a minimum of 3 goes in as 3000.
        pGolfHole.SetWindDirection(new Vector3((float)SimMath.Cos(angle), 0, (float)SimMath.Sin(angle)));
        pGolfHole.GenerateWindForce(asset.aWindMin * 1000, asset.aWindMax * 1000, random);
    }

    public override (int Index, int Rule) GetArrow() => aTour is { aLongDriverInfo.aLongDriverAssetSpec: { } drive } ? (drive.aArrowIdx, drive.aArrowSpeed) : base.GetArrow();

    protected override string aLeft => GameUserData.main.aGolfLongDriverTimerPref.GetPlayEventShot();

    /// <summary>
    /// Through means that the stored text is gone, because the server answered or because it
    /// couldn't be read. Then the event is entered anew, whatever that reply says; otherwise the
    /// text stays for another try. pEnd is called on both ways, so the caller isn't left waiting. A
    /// bag that was won is shown first, with a rating of 1 if its box isn't in the table.
    /// </summary>
    protected override void SendLeft(HttpClient pServer, Action pEnd) => LeftResults.SendDrive(pServer, aLeft, isThrough =>
    {
        if (isThrough) pServer.RequestLDEnter((_, _) => pEnd());
        else pEnd();
    }, (reply, next) => Rewards.Show(reply.vRewardList, reply.vFinalAfterReward, GolfBoxSpecTable.get.GetSpec(reply.vRewadBoxId)?.aBoxRating ?? 1, next));

    protected override void SetCurrentHole(GolfHole pGolfHole) => aView.SetLongDriverCurrentHole(pGolfHole);

    internal override void StartAttempt(AttemptStartMsg pStart)
    {
        if (pStart is LongDriverStartMsg start) Start(start);
    }

    protected override string aClosed => "BE_LongDriver_TimeDone_Alert";

    /// <summary>
    /// The first two flags are opposites, so a shot is asked for either as a free one or as one
    /// that isn't. The key in the reply goes to Entered, and Send needs it later.
    /// </summary>
    void Start(LongDriverStartMsg pMessage) => Enter(pMessage, EventSpecTable.get.GetActiveLongDriverEvent(), EventSpecTable.get.GetAvailableLongDriverEvent(), server =>
        server.RequestLDEnterShot(pMessage.aFreeShot, !pMessage.aFreeShot, pMessage.aPlayPromotionShot, (code, packet) => Entered(pMessage, code, packet.vPublicKey)));

    /// <summary>The result waits in the preferences until the server has it.</summary>
    protected override void Send(GolfHole pGolfHole)
    {
        // The shot is taken from the hole before anything is checked, so it is used up even if
        // there is no info to send it with.
        var shot = pGolfHole.TakeEventShot();
        if (aTour.aLongDriverInfo is not { } info) return;
        var log = StageDataBridge.ToLog(shot);
        // A ball out of bounds counts as a record of 0, however far it flew, and End then shows no
        // effect for it.
        int season = info.aGMEventLongDriver?.aEventUid ?? 0, id = info.aGMEventLongDriver?.aID ?? 0, record = shot.aOB ? 0 : NumberUtil.Milli(shot.aDistance);
        if (Server is not { } server)
        {
            // A tester's settings can only improve the outcome: they force the last box of the
            // reward list or a new record, and set the grade.
            var tester = aTour.aTester;
            var (best, bag) = PracticeDrives.Add(record, info);
            if (tester is { aLongDriverBox: true }) bag = info.aLongDriverRewardSpec?.aItemBox[^1] ?? 0;
            aView.LongDriverResult(record, best || tester is { aLongDriverNewRecord: true }, true, bag, true, tester ? tester.aLongDriverGrade : 0, null, null);
            return;
        }
        var value = AttemptValue.Get(info.aPublicKey, season, record, log.aClubCode, log.aYardMilli, log.aElapsedTimeMilli);
        // LeftResults.SendDrive reads these same keys when it sends the text again, and a missing
        // number would be read as 0. The names must therefore be changed in both places.
        pGolfHole.SetLongDriverShotInfo(Json.Text(new JsonMembers
        {
            ("eventid", id), ("season", season), ("record", record), ("encryption", value), ("playeventlog", log.GetHowData()),
        }));
        // The text is stored before the request leaves, so that a game closed while it waits for
        // the answer still has the result at its next start.
        GameUserData.main.aGolfLongDriverTimerPref.SetPlayEventShot(pGolfHole.GetLongDriverShotInfo());
        server.BindNetworkLoad(aView.vNetworkLoad);
        server.RequestLDUserShot(id, season, record, value, log, (code, packet) =>
        {
            IsKept(code, GameUserData.main.aGolfLongDriverTimerPref.SetPlayEventShot);
            if (code == ERRCODE.NONE) HttpClient.TakePassPoints(packet.vSurgePassAchieve, packet.vAddTierPoint, packet.vAddBonusPoint, packet.vAddHiddenPoint);
            // If the request failed, the distance measured here is shown in place of the server's
            // score.
            aView.LongDriverResult(code == 0 ? packet.vScore : record, packet.vNewScore, true, packet.vRewadBoxId, code == 0, packet.vRewardRanking, packet.vRewardList, packet.vFinalAfterReward);
        });
    }
}
