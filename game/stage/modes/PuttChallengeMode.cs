/*
 * Runs the event in which a golfer putts from one place after another, where the count of holed
 * putts decides the next place. That count lives in the user's data and is read through Dropped,
 * so the ball's start and the camera follow it without a copy here. Find fills the tour's
 * aPuttChallengeInfo before a shot can be entered or sent. With a server, Send stores the result,
 * posts it and shows the outcome after the reply; without one, it notes the misses itself and
 * Renew moves the count on.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Putts from farther and farther away.</summary>
public sealed class PuttChallengeMode : AttemptMode
{
    public override E_PLAY_MODE aPlayMode => E_PLAY_MODE.EPUTT_CHALLENGE;
    public override int aBagSlot => Golfer.cPuttChallengeSlot;
    public override bool Has(Component pPanel) => pPanel is not (UIEmoticonButton or UIShotGuideButton);

    public override bool aReadsGreen => true;
    protected override bool aLooksOn => false;
    public override List<BETextInfo> GetOpening() => [ViewIntroText.Line("PuttingChallenge_BE_Start_Msg")];
    /// <summary>Nobody has played a hole here.</summary>
    public override string GetScoreText(GolfRule.EHOLEIN_TYPE pType) => Words.Of("PuttingChallenge_Holed");
    public override void PlayScore(SoundManager pSound, GolfRule.EHOLEIN_TYPE pType) => pSound.PlayVoxTutorial("31");
    public override void FillTop(UIPanelUpper pPanel) => pPanel.SetPuttChallenge();

    protected override (int Course, int Hole)? Find()
    {
        var current = EventSpecTable.get.GetActivePuttChallengeEvent();
        var asset = current != null ? PuttAssetSpecTable.get.GetSpec(current.aID) : PuttAssetSpecTable.get.aSpecs.Values.FirstOrDefault();
        // Online an active event is required; offline the first asset of the table will do, and
        // the event in the info is then null.
        if (asset == null || current == null && GameConfig.get.aOnline > 0) return null;
        aTour.aPuttChallengeInfo = new PuttChallengeInfo
        {
            aGMEventPuttChallenge = current, aPuttAssetSpec = asset, aPuttInAppMetaSpec = PuttInAppMetaTable.get.GetSpec(asset.aMeta),
        };
        // Season and key of an unfinished shot are handed over once and then cleared, so that they
        // can't be resumed a second time.
        if (GameUserData.main.aPuttRecover is { } left) aTour.aPuttChallengeInfo.Resume(current?.aEventUid, left.aSeason, left.aPublicKey);
        GameUserData.main.SetPuttRecover(null);
        return (asset.aCourse, asset.aHole);
    }

    protected override AttemptInfo? aInfo => aTour.aPuttChallengeInfo;
    protected override AttemptStartPanel? aStart => aView.vUIPuttChallengeStart;
    protected override AttemptResultPanel? aResult => aView.vUIPuttChallengeResult;
    protected override AttemptStartMsg NewStart() => new PuttChallengeStartMsg();
    protected override AttemptResetMsg NewReset() => new PuttChallengeResetMsg();

    /// <summary>
    /// Counts as 0 while there is no putt data, which is also the first place.
    /// </summary>
    static int Dropped => GameUserData.main.putt?.aSuccessCount ?? 0;

    /// <summary>Without a server the next putt comes in any case.</summary>
    public override void Renew(GolfHole pGolfHole)
    {
        base.Renew(pGolfHole);
        if (Server != null) return;
        var user = GameUserData.main;
        // Offline there may be no putt data yet, and the count below needs it, so an empty one is
        // set first.
        if (user.putt == null) user.SetPuttChallengeInfo(user.puttUser, new());
        // The count goes up after a miss as well, and from the last place, cPuttPlaces - 1, it
        // returns to 0, so it stays a valid place.
        user.putt!.SetSuccessCount((Dropped + 1) % ViewGolfHole.cPuttPlaces);
        Logger.Log($"AnimatePuttChallengeReset == succ count = {Dropped}");
    }

    public override void PlaceCamera(StageCamControl pCamera) => pCamera.InitPuttingCh(aView.vBall!, aView.GetPuttCamera(Dropped));
    public override void AimPutt(StageCamControl pCamera) => pCamera.SetAimPuttingCH();

    protected override IEnumerator Arrive()
    {
        aCamera.ZoomInPuttingCH();
        yield return Fly();
    }

    /// <summary>
    /// The count may have changed since the last putt, so the camera is set up again for the new
    /// place before it flies; Arrive just zooms in.
    /// </summary>
    protected override IEnumerator ComeBack()
    {
        aCamera.InitPuttingChCountinue(aView.vBall!, aView.GetPuttCamera(Dropped));
        yield return Fly();
    }

    public override Vector3? GetStart(GolfHole pGolfHole) => aView.GetPuttPlace(Dropped);
    public override (int Index, int Rule) GetArrow() => aTour is { aPuttChallengeInfo.aPuttAssetSpec: { } putt } ? (putt.aArrowIdx, putt.aArrowSpeed) : base.GetArrow();

    protected override string aLeft => GameUserData.main.aGolfPuttChallengeTimerPref.GetPlayEventShot();

    /// <summary>
    /// Once the stored putt is through, the season is entered again and its reply ignored; if not,
    /// the text stays stored. Either way pEnd is called.
    /// </summary>
    protected override void SendLeft(HttpClient pServer, Action pEnd) => LeftResults.SendPutt(pServer, aLeft, isThrough =>
    {
        if (isThrough) pServer.RequestPuttEnterSeason((_, _) => pEnd());
        else pEnd();
    });

    protected override void SetCurrentHole(GolfHole pGolfHole) => aView.SetPuttChallengeCurrentHole(pGolfHole);

    internal override void StartAttempt(AttemptStartMsg pStart)
    {
        if (pStart is PuttChallengeStartMsg start) Start(start);
    }

    protected override string aClosed => "BE_PuttingChallenge_TimeDone_Alert";

    /// <summary>
    /// The third flag is false for each putt, where the long drive passes aPlayPromotionShot.
    /// </summary>
    void Start(PuttChallengeStartMsg pMessage) =>
        Enter(pMessage, EventSpecTable.get.GetActivePuttChallengeEvent(), EventSpecTable.get.GetAvailablePuttChallengeEvent(), server =>
            server.RequestPuttEnterShot(pMessage.aFreeShot, !pMessage.aFreeShot, false, (code, packet) => Entered(pMessage, code, packet.vPublicKey)));

    /// <summary>The result waits in the preferences until the server has it.</summary>
    protected override void Send(GolfHole pGolfHole)
    {
        // Taking the shot comes first, so it is gone from the hole even when the info is missing.
        var shot = pGolfHole.TakeEventShot();
        if (aTour.aPuttChallengeInfo is not { aPuttAssetSpec: { } asset } info) return;
        if (Server is not { } server)
        {
            var isHoled = shot.aHoleIn || aTour.aTester is { aPuttChallengeSuccess: true };
            // A round begins at place 0, so the misses of the last one are cleared there. This
            // must come before the add, or a miss at the first place would be lost. Misses at
            // places 2 and 5 leave 2 and 5 in the list until place 0 is played again.
            if (Dropped == 0) info.aMissed.Clear();
            if (!isHoled) info.aMissed.Add(Dropped);
            aView.PuttChallengeResult(isHoled, asset);
            return;
        }
        var log = StageDataBridge.ToLog(shot);
        // Just whether the ball dropped is sent, as 1 or 0, and the same number goes into the
        // value computed below.
        int season = info.aGMEventPuttChallenge?.aEventUid ?? 0, success = shot.aHoleIn ? 1 : 0;
        var value = AttemptValue.Get(info.aPublicKey, season, success, log.aClubCode, log.aYardMilli, log.aElapsedTimeMilli);
        // LeftResults.SendPutt looks for these keys when it sends the text again, so both must use
        // the same names.
        pGolfHole.SetPuttChallengeShotInfo(Json.Text(new JsonMembers
        {
            ("season", season), ("success", success), ("encryption", value), ("playeventlog", log.GetHowData()),
        }));
        // Stored before the request is made, so the result outlasts a game that ends before the
        // answer.
        GameUserData.main.aGolfPuttChallengeTimerPref.SetPlayEventShot(pGolfHole.GetPuttChallengeShotInfo());
        server.BindNetworkLoad(aView.vNetworkLoad);
        server.RequestPuttUserShot(season, success, value, log, (code, _) =>
        {
            // IsKept stands first so that it also runs after a missed putt; with the operands
            // swapped, a miss would skip it. A holed ball is shown as a success if IsKept agrees.
            aView.PuttChallengeResult(IsKept(code, GameUserData.main.aGolfPuttChallengeTimerPref.SetPlayEventShot) && shot.aHoleIn, asset);
        });
    }
}
