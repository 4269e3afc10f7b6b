namespace TeeSurge;

public partial class AssetBundleMgr
{
    /// <summary>A ball to show on a canvas, by a name that ends with its code.</summary>
    public Node? LoadBall(string pFileName, int pLayer)
    {
        if (Assets.Load<Sprite>(pFileName[(pFileName.LastIndexOf('_') + 1)..]) is not { } sprite) return null;
        var ball = new Node(pFileName) { Layer = pLayer };
        var picture = ball.Add<Image>();
        (picture.Sprite, picture.HitTarget) = (sprite, false);
        return ball;
    }
}
