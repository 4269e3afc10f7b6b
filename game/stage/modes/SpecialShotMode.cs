/*
 * Plays a one-shot attempt at the rings around the pin. Find picks the stage and fills
 * aTour.aSpecialShotInfo, which the ground, the arrow, the wind and the scoring read later. Start
 * asks the server for entry, Send turns the finished shot into ring, bag and points and keeps them
 * in mBrought, and End shows them. With a server the result waits for its answer; without one the
 * user's own data is changed at once.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>One shot from the tee into the rings around the pin.</summary>
public sealed class SpecialShotMode(bool pHard = false) : AttemptMode
{
    /// <summary>What the shot has brought, until it is shown.</summary>
    AttemptResult mBrought = new(false);

    static GameUserData User => GameUserData.main;
    SPECIALSHOT_DIFFICULTY Difficulty => pHard ? SPECIALSHOT_DIFFICULTY.HARD : SPECIALSHOT_DIFFICULTY.MEDIUM;

    public override E_PLAY_MODE aPlayMode => E_PLAY_MODE.ESPECIAL_SHOT;
    public override bool Has(Component pPanel) => pPanel is not (UIEmoticonButton or UIShotGuideButton or UIChangeClub);

    /// <summary>The event's row, without a server the first.</summary>
    public static SpecialShotAssetSpec? FindAsset(GMEventSpecialShot? pEvent) => pEvent != null ? SpecialShotAssetSpecTable.get.GetSpec(pEvent.aID)
        : GameConfig.get.aOnline > 0 ? null : SpecialShotAssetSpecTable.get.aSpecs.Values.FirstOrDefault();

    /// <summary>
    /// Null means that there is nothing to play: no asset for the event, or no stage row for the
    /// chosen difficulty. The tour's info is set only after both were found.
    /// </summary>
    protected override (int Course, int Hole)? Find()
    {
        var current = EventSpecTable.get.GetActiveSpecialShotEvent();
        if (FindAsset(current) is not { } asset) return null;
        if (SpecialShotStageSpecTable.get.GetSpec(pHard ? asset.aHardStage : asset.aMediumStage) is not { } stage) return null;
        aTour.aSpecialShotInfo = new SpecialShotInfo
        {
            aGMEventSpecialShot = current, aSpecialShotAssetSpec = asset, aSpecialShotStageSpec = stage,
            aSpecialShotInAppMetaSpec = SpecialShotInAppMetaTable.get.GetSpec(asset.aMeta),
            aSpecialShotRewardSpec = SpecialShotRewardSpecTable.get.GetSpec(asset.aReward, User.aMaxTour),
        };
        // An attempt left open is taken over with its id and key. The field is then cleared, so a
        // second call doesn't resume the same attempt again.
        if (User.aSpecialShotRecover is { } left) aTour.aSpecialShotInfo.Resume(current?.aEventUid, left.aId, left.aPublicKey);
        User.aSpecialShotRecover = null;
        // Offline play needs data of its own; it begins with one free shot, and data that exists
        // already is kept.
        if (GameConfig.get.aOnline < 1) User.aUserSpecialShot ??= new() { aFreeShot = 1 };
        return (stage.aCourses, stage.aHole);
    }

    protected override AttemptInfo? aInfo => aTour.aSpecialShotInfo;
    protected override AttemptStartPanel? aStart => aView.vUISpecialShotStart;
    protected override AttemptResultPanel? aResult => aView.vUISpecialShotResult;
    protected override AttemptStartMsg NewStart() => new SpecialShotStartMsg();
    protected override AttemptResetMsg NewReset() => new SpecialShotResetMsg();

    /// <summary>A ring stays as long as it has a bag left.</summary>
    protected override void MarkGround()
    {
        // The pattern only rules out null; the extra test of rings asks the component itself
        // whether it can still be used.
        if (aView.vStageSpecialShotProjector is not { } rings || !rings || aTour.aSpecialShotInfo is not { aSpecialShotAssetSpec: { } asset, aSpecialShotStageSpec: { } stage }) return;
        rings.SetHolePos(aView.aCupPosition);
        rings.ActiveProjector([.. stage.aAimRadius.Select(radius => (float)radius)], ring => SpecialRings.Open(ring, asset, User.aUserSpecialShot));
    }

    /// <summary>
    /// Only the speed belongs to the stage, 0 when there is none; the index stays that of the base
    /// mode.
    /// </summary>
    public override (int Index, int Rule) GetArrow() => (base.GetArrow().Index, aTour.aSpecialShotInfo?.aSpecialShotStageSpec?.aRuleArrowSpeed ?? 0);

    protected override IEnumerator Arrive()
    {
        yield break;
    }

    /// <summary>
    /// The camera is turned to the sky before Fly starts, so the flight begins from that view.
    /// </summary>
    protected override IEnumerator ComeBack()
    {
        aCamera.SetLongDriverAimToSky();
        yield return Fly();
    }

    /// <summary>One of the stage's bands, each as likely as its weight says.</summary>
    protected override void DrawWind(GolfHole pGolfHole)
    {
        if (aTour.aSpecialShotInfo?.aSpecialShotStageSpec is not { } stage || aView.aSyncRandom is not { } random) return;
        // Negative weights count as 0, and the upper bound is at least 1 even if the weights add
        // up to nothing.
        var left = random.Range(0, Math.Max(1, stage.aRuleWindProb.Sum(p => Math.Max(0, p))));
        // Each test takes its weight off left, and the first band to push it below 0 wins. With
        // weights 20, 50 and 30 and a draw of 65, the first leaves 45 and the second -5, so band 1
        // is taken. If no band wins, FindIndex gives -1 and Max turns that into band 0.
        var band = Math.Max(0, Array.FindIndex(stage.aRuleWindProb, p => (left -= Math.Max(0, p)) < 0));
        // The band is drawn first, then the same random goes to direction and force. Another order
        // would give other winds from the same sequence.
        pGolfHole.GenerateWindDirection(random);
        pGolfHole.GenerateWindForce(stage.aRuleWindMin[band] * 1000, stage.aRuleWindMax[band] * 1000, random);
    }

    /// <summary>It may have begun on the other hole, so the server hears where it goes on.</summary>
    protected override void GoOn() => aTour.OnRecvMsg(NewStart());

    protected override void SetCurrentHole(GolfHole pGolfHole) => aView.SetSpecialShotCurrentHole(pGolfHole);

    /// <summary>
    /// A start message of another kind is ignored.
    /// </summary>
    internal override void StartAttempt(AttemptStartMsg pStart)
    {
        if (pStart is SpecialShotStartMsg start) Start(start);
    }

    void Start(SpecialShotStartMsg pMessage)
    {
        var open = EventSpecTable.get.GetAvailableSpecialShotEvent();
        Enter(pMessage, open, open, server => server.RequestEnterSpecialShot(pMessage.aFreeShot, Difficulty, (code, packet) => Entered(pMessage, code, packet.vPublicKey)));
    }

    /// <summary>The smallest ring that holds the ball counts, 0 being the cup.</summary>
    protected override void Send(GolfHole pGolfHole)
    {
        var shot = pGolfHole.TakeEventShot();
        if (aTour.aSpecialShotInfo is not { aSpecialShotAssetSpec: { } asset, aSpecialShotStageSpec: { } stage } info) return;
        var log = StageDataBridge.ToLog(shot);
        // Out of bounds is asked first, so such a ball gets no ring whatever its distance; a holed
        // ball gets 0 without measuring.
        var ring = shot.aOB ? SpecialRings.cNone : shot.aHoleIn ? 0 : SpecialRings.Of(stage, log.aRemainYardMilli);
        // Open's answer picks the bag, while the points go by the ring in which the ball lies. An
        // answer of cNone or more means no success, no bag and no points.
        var open = SpecialRings.Open(ring, asset, User.aUserSpecialShot);
        var points = open < SpecialRings.cNone ? stage.aGetPoint[ring] : 0;
        pGolfHole.aSpecialShotScoreCircle = ring;
        // The distance is kept in thousandths, so 4500 is handed on as 4.5.
        mBrought = new(open < SpecialRings.cNone, aBag: open < SpecialRings.cNone ? info.aSpecialShotRewardSpec?.aItemBoxID[open] ?? 0 : 0, aRing: ring, aPoints: points, aAway: log.aRemainYardMilli / 1000.0);
        // Without a server the bag and the points are booked here, and only if the ring brought
        // something. The result is shown in either case.
        if (Server is not { } server)
        {
            if (open < SpecialRings.cNone && User.aUserSpecialShot is { } own)
            {
                own.Take(open);
                own.aSP += points;
            }
            Show();
            return;
        }
        var season = info.aGMEventSpecialShot?.aEventUid ?? 0;
        // Season, ring and log go into this value as well as into the request below, so a change
        // to one of them has to reach both.
        var value = AttemptValue.Get(info.aPublicKey, season, ring, log.aClubCode, log.aYardMilli, log.aElapsedTimeMilli);
        server.BindNetworkLoad(aView.vNetworkLoad);
        server.RequestPlaySpecialShot(Difficulty, ring, value, season, log, (code, packet) =>
        {
            // Ring, bag and points stay as worked out above; the answer only adds the rewards and
            // the final state.
            if (code == ERRCODE.NONE) mBrought = mBrought with { aRewards = packet.vRewardList, aFinal = packet.vFinalAfterReward };
            else
            {
                // Nothing was booked, so the attempt is still open and begins anew.
                mBrought = mBrought with { aSuccess = false, aBag = 0, aPoints = 0, aRing = SpecialRings.cNone, aAway = 0 };
                // Only a missing server marks the attempt for recovery and asks for another try;
                // other errors show the closing notice.
                info.SetRecover(code == ERRCODE.NO_SERVER);
                aView.ShowNotice(code == ERRCODE.NO_SERVER ? "SpecialShot_Again_Msg" : cOver);
            }
            // Runs after success and failure alike, since the stage would otherwise get no result
            // for this shot.
            Show();
        });

        void Show() => aView.SpecialShotResult(aView.GetScoreCircle([.. aTour.aGolfHoles]));
    }

    /// <summary>
    /// The argument is passed over in favour of mBrought, which holds what Send and the server's
    /// answer put together. The ring lights up before the base shows its page, and only on success;
    /// the markers stay until that page is done.
    /// </summary>
    public override IEnumerator End(AttemptResult pResult)
    {
        var rings = aView.vStageSpecialShotProjector;
        if (rings && mBrought.aSuccess) rings.ActiveVfxPrj(mBrought.aRing);
        yield return base.End(mBrought);
        if (rings) rings.HideMarkers(); // the page has the distance
    }
}
