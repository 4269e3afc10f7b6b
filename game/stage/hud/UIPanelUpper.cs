/*
 * Offers the calls by which play reports golfers, time, yards and emoticons to the strip. Their
 * bodies are empty, so a value passed in is not kept; CloseAllPopup alone acts, on the shared
 * GameLock.
 */
namespace TeeSurge;

/// <summary>The strip at the top: golfers, strokes, yards to the pin, time left.</summary>
public partial class UIPanelUpper : Component
{
    public sealed class GolferInfo
    {
        [Optional] public Node? vNetworkWarning;
        /// <summary>
        /// Null until someone assigns it; SetGolfHole doesn't do so.
        /// </summary>
        public GolfHole? mGolfHole { get; set; }
    }

    public GolferInfo vLeftGolfer = new(), vRightGolter = new();

    public void CheckTimer(bool pCheck) { }
    public void UpdateTimer(float pTime, float pSlideValue) { }
    public void SetTimerSound(bool pActive, float pTime) { }
    public void SetPlayType(E_PLAY_TYPE pPlayType) { }
    public void SetGolfHole(GolfHole pGolfHole, int pIndex) { }
    public void SetSpecialMatchInfo(ChampionShipAssetSpec? pChampionShipAssetSpec, GameNetworkProtocol.MatchInfo.MatchClanBattle? pMatchClanBattle) { }
    public void SetLongDriver() { }
    public void SetPuttChallenge() { }
    public void SetSetup() { }
    public void SetCurrentGolfHole(GolfMapSpec? pGolfMapSpec, GolfHole pGolfHole) { }
    public void SetToPin(int pToPin) { }
    public void SetPuttInfo(int pToPin, int pFeet, bool pUp) { }
    public void OnRecvEmoticon(int pIdx, int pCode) { }
    public void ClearEmoticon() { }
    /// <summary>
    /// Releases the lock without asking whether a popup was open or who took it.
    /// </summary>
    public void CloseAllPopup() => GameLock.GetInstance().ReleaseLock();
    public void PanelOnOff(bool pOnOff) { }
}
