/*
 * Runs the strip above the course: a golfer on each side, the turn's clock, the information
 * between them and the popups. SetPlayType has to come before SetGolfHole, because the play type
 * decides which side a golfer gets; SetCurrentGolfHole then compares against those sides.
 * UpdateTimer drives the clock and, near the end, its warning sound. BeginTurn sends the strip
 * away, closes a popup and silences the clock, and Show later places the clock for the kind of
 * shot and slides the strip back in.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol.MatchInfo;

namespace TeeSurge;

/// <summary>The strip at the top: golfers, strokes, yards to the pin, time left.</summary>
public sealed partial class UIPanelUpper : Component, IStagePanel
{
    const int cWarning = 10;
    const float cWhole = 100;

    public ShotTimer vShotTimer = new();
    public GolferInfo vLeftGolfer = new(), vRightGolter = new();
    public UISetting vPopupSetting = null!;
    public UISettingForfeit vPopupForfeit = null!;
    public UIAnimControl animControl = null!;
    public Speaker vTimerAudioSource = null!;
    public ShotMainInfo vShotMainInfo = new();
    /// <summary>The settings' button; in a replay it would do nothing.</summary>
    public Node vSetup = null!;
    /// <summary>Points at the golfer who plays.</summary>
    public Image vShaderBg = null!;

    // Headers that take the right golfer's place in other modes.
    public Node vChampionShipObj = null!, vLongDriverObj = null!, vPuttChallengeObj = null!, vClanMatchObj = null!;
    public Image vChampionShipLogo = null!;
    public Text vLongDriverMyRecord = null!, vLongDriverBestRecord = null!, vPuttToPin = null!, vPuttHeight = null!, vClanMatchBestRecord = null!;
    public Image vPuttArrowUp = null!, vPuttArrowDown = null!;
    [Optional] public Node? vClanMatchPlayObj, vClanMatchReplayObj;
    [Optional] public List<Node> vChampsOn = [], vChampsOff = [];

    readonly StretchInfo aStretchInfo = new(new(0, 0, -900), Vector3.One);

    /// <summary>
    /// Looked up once at creation; it may be null, so its users test it.
    /// </summary>
    public GolfTour? aGolfTour { get; internal set; }
    public GolfHole? aCurrentGolfHole { get; private set; }
    public E_PLAY_TYPE aPlayType { get; private set; }
    public ChampionShipAssetSpec? aChampionShipAssetSpec { get; private set; }
    public MatchClanBattle? aMatchClanBattle { get; private set; }

    protected override void WhenCreated()
    {
        aGolfTour = Node.FindAny<GolfTour>();
        vPopupSetting.SetForfeit(vPopupForfeit);
        // The mode headers start hidden, and the calls that set a mode switch on the one they
        // need.
        foreach (var mode in (Node[])[vChampionShipObj, vLongDriverObj, vPuttChallengeObj, vClanMatchObj]) mode.Active = false;
        UpdateTimer(cWhole, 1);
    }

    // Above a short putt stands the flag, and the wind's panel is gone. What the left golfer says then hangs below the clock.
    static readonly Vector2 sPuttClock = new(-350, 690);
    const float cBelowClock = -162;
    /// <summary>
    /// The places for all other shots, read before the first move.
    /// </summary>
    Vector2? mClock, mBubble;

    void PlaceClock(Rect pClock, bool pPutting)
    {
        var bubble = vLeftGolfer.vEmoticon.Node.Rect!;
        // Taken only once: read again after a putt, the putting place would become the normal one.
        mClock ??= pClock.Position;
        mBubble ??= bubble.Position;
        pClock.Position = pPutting ? sPuttClock : mClock.Value;
        // Counted from the remembered place, not the present one, so repeated putts don't push the
        // bubble further down.
        bubble.Position = mBubble.Value + new Vector2(0, pPutting ? cBelowClock : 0);
    }

    /// <summary>Seconds left, and their share of the turn.</summary>
    public void UpdateTimer(float pTime, float pSlideValue)
    {
        // Rounded down, so the warning starts just below 11 seconds: 10.9 gives 10 and warns, 11.0
        // doesn't.
        var seconds = (int)MathF.Floor(pTime);
        var warns = seconds <= cWarning;
        // The second timer is the warning one; it and the first take turns.
        for (var i = 0; i < vShotTimer.vTimers.Count; i++) vShotTimer.vTimers[i].vObj.Active = warns == (i == 1);
        // With fewer than two timers there is no warning face to choose, and neither gauge nor
        // sound is updated.
        if (vShotTimer.vTimers.Count < 2) return;
        var shown = vShotTimer.vTimers[warns ? 1 : 0];
        // The text is written only when its number differs, as this may be called many times
        // within a second. Below zero it shows 0.
        if (warns && shown.vTime is { } time && (!int.TryParse(time.Value, out var last) || last != seconds)) time.Value = Math.Max(0, seconds).ToString();
        shown.gauge.ShowShare(pSlideValue);
        if (warns) SetTimerSound(true, pTime);
    }

    /// <summary>
    /// UpdateTimer calls this on every update of the warning, so a clip that already plays is left
    /// alone instead of starting again. With no time left it starts nothing, but only a call with
    /// false stops it.
    /// </summary>
    public void SetTimerSound(bool pActive, float pTime)
    {
        if (!pActive) vTimerAudioSource.Stop();
        else if (pTime > 0 && !vTimerAudioSource.Playing && SoundManager.main is { } sound && sound.LoadSound("BE_time_10sec", SOUND_CATEGORY.BE) is { } clip) vTimerAudioSource.PlayOnce(clip);
    }

    public void CheckTimer(bool pCheck) => vShotTimer.vObj.Active = pCheck;
    public void CheckRightInfo(bool pCheck) => vRightGolter.vObj.Active = pCheck;
    public void CheckSpeicalShotInfo(bool pCheck) { }
    public void PanelOnOff(bool pOnOff) => animControl.Show(pOnOff);

    public void SetPlayType(E_PLAY_TYPE pPlayType)
    {
        aPlayType = pPlayType;
        // This is also the value by which SetGolfHole and the taps tell live play from a replay.
        vSetup.Active = pPlayType == E_PLAY_TYPE.EPLAY;
    }

    /// <summary>The own golfer stands on the left, in a replay the recorded one.</summary>
    public void SetGolfHole(GolfHole pGolfHole, int pIndex)
    {
        if (aPlayType == E_PLAY_TYPE.EPLAY)
        {
            (pGolfHole.aControlType == Golfer.ECONTROL_TYPE.CONTROL ? vLeftGolfer : vRightGolter).SetGolfHole(pGolfHole);
            return;
        }
        // Without record data nobody counts as the recorded golfer.
        var recorded = aGolfTour is { aRecordData: { } record } && pGolfHole.aGolfer.aUserStatus.vID == record.aGolfer;
        if (GameManager.IsCommunityReplay())
        {
            // In a community replay the right side is hidden, but a golfer who isn't the recorded
            // one is still stored there.
            vRightGolter.vObj.Active = false;
            Switch(vShotMainInfo.vSetupRight, false);
            (recorded ? vLeftGolfer : vRightGolter).SetGolfHole(pGolfHole);
            return;
        }
        // The first golfer takes the left for the time being, so index 0 has to be set before the
        // others.
        if (pIndex == 0) vLeftGolfer.SetGolfHole(pGolfHole);
        else if (!recorded) vRightGolter.SetGolfHole(pGolfHole);
        else
        {
            // The recorded golfer came later: with another at index 0 and the recorded one at
            // index 1, the first moves to the right before the left is overwritten.
            if (vLeftGolfer.mGolfHole is { } other) vRightGolter.SetGolfHole(other);
            vLeftGolfer.SetGolfHole(pGolfHole);
        }
    }

    public void SetCurrentGolfHole(GolfMapSpec? pGolfMapSpec, GolfHole pGolfHole)
    {
        aCurrentGolfHole = pGolfHole;
        var left = vLeftGolfer.mGolfHole == pGolfHole;
        // 0 points to the left golfer, 1 to the right.
        if (vShaderBg.Material is { } direction) direction.Set("_UIDirection", left ? 0 : 1);
        var other = left ? vRightGolter.mGolfHole : vLeftGolfer.mGolfHole;
        // The last argument is true only if the other side's ball is in and this golfer's index is
        // at least 1; an empty other side counts as not in.
        vShotMainInfo.UpdateMainInfo(pGolfMapSpec, pGolfHole, other is { aHoleIn: true } && pGolfHole.aGolfer.aIndex >= 1);
    }

    public void SetToPin(int pToPin) => vShotMainInfo.SetToPin(pToPin);

    /// <summary>
    /// For nodes that may be absent in a layout; a missing one is skipped.
    /// </summary>
    static void Switch(Node? pNode, bool pOn)
    {
        if (pNode) pNode.Active = pOn;
    }

    public void OnRecvEmoticon(int pIdx, int pCode)
    {
        // A hidden strip drops the emoticon instead of running a routine on an inactive node.
        if (!Node.ActiveInTree) return;
        var left = vLeftGolfer.mGolfHole?.aGolfer.aIndex == pIdx;
        // With the right side empty, only the left golfer's own emoticon is played, and only
        // offline. Otherwise any index that isn't the left golfer's goes to the right.
        if (vRightGolter.mGolfHole == null && (!left || GameConfig.get.aOnline > 0)) return;
        if (vLeftGolfer.mGolfHole == null && GameConfig.get.aOnline > 0) return;
        Run((left ? vLeftGolfer : vRightGolter).RecvEmoticon(pCode));
    }

    public void ClearEmoticon()
    {
        vLeftGolfer.ClearEmoticon();
        vRightGolter.ClearEmoticon();
    }

    /// <summary>Closes what is open on top, and frees the lock whoever holds it.</summary>
    public void CloseAllPopup()
    {
        // Only the first open one of the three closes in a call, in this order; the emoticons and
        // the lock are dealt with each time.
        if (vPopupSetting.aActiveStatus) vPopupSetting.OnClickClose();
        else if (vPopupForfeit.aActiveStatus) vPopupForfeit.OnClickClose();
        else if (PlayerProfilePopupMgr.aIsPopup) PlayerProfilePopupMgr.PopupClose();
        vLeftGolfer.vEmoticon.EmoticonClose();
        vRightGolter.vEmoticon.EmoticonClose();
        GameLock.GetInstance().ReleaseLock();
    }

    public void OnClickLeftInfo()
    {
        // For a tester the tap changes the map instead of opening a profile.
        if (Tester is { } tester) tester.DecrementMap();
        else ShowProfile(vLeftGolfer, nameof(OnClickLeftInfo));
    }

    public void OnClickRightInfo()
    {
        if (Tester is { } tester) tester.IncrementMap();
        else ShowProfile(vRightGolter, nameof(OnClickRightInfo));
    }

    /// <summary>A developer steps through the holes with the taps on this panel.</summary>
    StageTester? Tester => aPlayType == E_PLAY_TYPE.EPLAY && GameConfig.get.aOnline < 1 && Node.FindAny<StageTester>() is { aViewMode: true } tester ? tester : null;

    public void OnClickAOSBack() { }

    void ShowProfile(GolferInfo pGolfer, string pTap)
    {
        if (aPlayType == E_PLAY_TYPE.ERECORD_PLAY) return;
        Logger.Log($"{pTap}() - {Node.Name}");
        // Offline both sides open the own profile; online it is that of the golfer tapped, and an
        // empty side opens nothing.
        if (GameConfig.get.aOnline < 1) PlayerProfilePopupMgr.ShowPlayerProfile(GameUserData.main.aProfile, aStretchInfo);
        else if (pGolfer.mGolfHole is { } hole) PlayerProfilePopupMgr.ShowPlayerProfile(hole.aGolfer.aProfile, aStretchInfo);
    }

    public void OnClickSetup()
    {
        if (aPlayType == E_PLAY_TYPE.ERECORD_PLAY || !aGolfTour) return;
        // Unlike the taps on the golfers, this one does both: the map is reloaded and the settings
        // still open.
        if (Tester is { } tester) tester.ReloadMap();
        vPopupSetting.ActivePopup();
        var tour = aGolfTour.aTourInfo;
        vPopupSetting.SetStatistics(tour.aGolfMapSpec, tour.aChampionShipTour, tour.aMatchClanBattle != null, aGolfTour.aMode.aIsAttempt, tour.aStatistics);
        if (SoundManager.main is { } sound) vPopupSetting.InitSoundVolume(sound.aMasterVolume);
    }

    public void OnToggleSound()
    {
        if (vPopupSetting.Node.GetBelow<BaseToggle>(true) is { } toggle) UISetting.SetVolume(toggle.IsOn() ? 1 : 0);
    }

    /// <summary>
    /// The sound is stopped here because leaving the warning range doesn't stop it by itself.
    /// </summary>
    public void BeginTurn(ViewGolfHole pHole)
    {
        PanelOnOff(false);
        CloseAllPopup();
        SetTimerSound(false, 0);
    }

    public void Show(ViewGolfHole pHole, bool pShow)
    {
        // Placed before the strip slides in, so the clock isn't seen jumping between its two
        // places.
        if (pShow && vShotTimer.vObj.Rect is { } clock) PlaceClock(clock, pHole.aPuttingShot);
        // The routine runs on the hole, because it is the one that activates this panel's node
        // after its wait.
        if (pShow) pHole.Run(SlideIn());
        else PanelOnOff(false);
    }

    IEnumerator SlideIn()
    {
        yield return Wait.Seconds(0.1f);
        Node.Active = true;
        // Emoticons left from before are cleared before the strip becomes visible again.
        ClearEmoticon();
        PanelOnOff(true);
    }
}
