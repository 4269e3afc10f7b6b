/*
 * Replaces the parts of ViewGolfHole that show or load things with methods that do nothing or
 * answer at once. Whatever is not overridden here still runs as the base class has it.
 * ScriptedView builds on this class and overrides some of these methods again to play turns.
 */
using System.Collections;

namespace TeeSurge.Tests;

/// <summary>A hole view without panels, camera and course: its maths alone are there.</summary>
class StillHole : ViewGolfHole
{
    /// <summary>
    /// The base is not called, so a subclass has to create the nodes and the course it needs, as
    /// ScriptedView does.
    /// </summary>
    protected override void WhenCreated() { }
    protected override void WhenStarted() { }
    protected override void EachFrame() { }
    protected override void AfterFrame() { }

    public override void ShowRest() { }
    public override void ClearCaches() { }
    public override void ResetCamCaptureOff() { }
    public override bool CancelDrag() => false;
    public override void ShowEmoticon(int pGolfer, int pCode) { }
    public override void SetShotGuideCount(int pCount) { }
    public override void ReplayNext() { }
    public override Vector2 GetPadPosition(float pRelativeMilliForce) => default;
    /// <summary>
    /// Counts as confirmed at once: pOk runs before this call returns, and a null pOk is skipped.
    /// </summary>
    public override void ShowNotice(string pTextKey, Action? pOk = null) => pOk?.Invoke();
    public override void LoadMap(int pMapNo) { }
    public override bool LoadPath() => true;
    /// <summary>
    /// No ray ever meets the map, so callers get the answer for a miss.
    /// </summary>
    public override HitMapInfo? RayToMap(Vector3 pOrigin, Vector3 pDirection, float pDistance, int pLayerMask) => null;

    public override void SetIntroText(List<GolfHole> pGolfHoles, GolfMapSpec? pGolfMapSpec) { }
    public override void SetFieldAvatar(List<GolfHole> pGolfHoles) { }
    public override void SetPlayMode(MatchKind pKind) { }
    public override void SetPanelUpper(GolfHole pGolfHole, int pIndex, ChampionShipAssetSpec? pAsset, GameNetworkProtocol.MatchInfo.MatchClanBattle? pClanBattle) { }
    public override void SetPanelResult(GolfHole pGolfHole) { }
    public override void SetPanelUpperSetup() { }
    public override void UpdateSummary(int pGolfBagId, int pBallCode, int pGroundType) { }
    public override bool PendingStage(bool pControl, bool pForce) => false;
    public override void ResumeStage() { }
    public override void NetworkAlert(bool pControl, bool pWarning) { }
    public override void LeavingOther() { }
    public override void RecvRematch(bool pAgreed) { }
    public override void OnClickReplayExit() { }
    /// <summary>
    /// An empty iterator rather than null, so a caller can step through it and finds it finished at
    /// once.
    /// </summary>
    public override IEnumerator RemoteSetMsg(IGolfMessage pMessage) { yield break; }
}
