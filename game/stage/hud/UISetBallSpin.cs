/*
 * Reports through aIsOpen whether the spin panel is up, which takes an animControl that is
 * assigned, alive and activated. The calls for spin and buttons have empty bodies, so spinResult
 * changes only when it is assigned.
 */
namespace TeeSurge;

/// <summary>The ball with its panel for spin.</summary>
public partial class UISetBallSpin : Component
{
    public sealed class UIBallSpinSetupPanel
    {
        [Optional] public UIAnimControl? animControl;
    }

    public UIBallSpinSetupPanel uIBallSpinSetupPanel = new();
    public Vector2 spinResult { get; set; }

    /// <summary>Whether the panel is open.</summary>
    public bool aIsOpen => uIBallSpinSetupPanel.animControl is { } panel && panel && panel.aActivate;

    public void CloseSpinSetPanel(bool pForce, bool pSendState) { }
    public void RPCBallSpin(BallSpinMsg pMessage) { }
    public void SyncBallSpin(Vector2 pSpin) { }
    /// <summary>
    /// Whatever ball comes in, null included, only the lock is released.
    /// </summary>
    public void ChangeBall(GolfCustomBall? pBall) => GameLock.GetInstance().ReleaseLock();
    public void InitUI(bool pAnimate) { }
    public void RecalcSpinValue(bool pForce) { }
    public void ButtonOnOff(bool pOn) { }
    public void SetButtonEnabled(bool pEnabled) { }
    public void DirectSetBallPos(bool pAtPanel) { }
}
