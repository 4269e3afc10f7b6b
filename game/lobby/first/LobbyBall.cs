/*
 * Puts the chosen ball's model under this node when the user data reports a change, and leaves it
 * alone while the ball code stays the same.
 */
namespace TeeSurge;

/// <summary>The chosen ball on the lobby's tee, its mark towards the camera.</summary>
public sealed class LobbyBall : Component
{
    static readonly Vector3 sTurn = new(-20, 180, 0);

    int mCode;
    Node? mModel;

    protected override void WhenStarted() => Follow(GameUserData.Changed, Show);

    void Show()
    {
        var code = GameUserData.main.aSelectedBall is { aIsPlayable: true } chosen ? chosen.aBallCode : GolfCustomBall.cDefaultBall;
        // Without a template the old model and the old code both stay, so the next change tries
        // again.
        if (code == mCode || Layouts.Template($"Balls/Lobby_{code}") is not { } template) return;
        mCode = code;
        if (mModel) Destroy(mModel);
        mModel = ObjectUtil.AddChild(Node, template);
        if (!mModel) return;
        mModel.LocalAngles = sTurn;
        mModel.SetLayerOfTree(Node.Layer);
    }
}
