namespace TeeSurge;

public partial class AssetBundleMgr
{
    /// <summary>A ball to show on a canvas.</summary>
    public Node? LoadBall(string pFileName, int pLayer)
    {
        if (Load<Node>(cBallAssetKey, pFileName, cResourceBallPath) is not { } template) return null;
        var ball = Clone(template);
        ball.SetLayerOfTree(pLayer);
        return ball;
    }
}
