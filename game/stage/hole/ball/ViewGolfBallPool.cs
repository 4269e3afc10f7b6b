namespace TeeSurge;

/// <summary>One model for every kind of ball that was shown; a change only switches between them.</summary>
public sealed class ViewGolfBallPool
{
    readonly Dictionary<int, Node> mBallDict = [];
    Node vParent = null!;
    int vLayer, mCurBallCode;

    public Node? vBallModel { get; private set; }

    public void Init(Node pParent, int pLayer) => (vParent, vLayer) = (pParent, pLayer);
    public bool IsSameBall(GolfCustomBall pBall) => pBall.aBallCode == mCurBallCode;

    /// <summary>Without a model of its own the ball keeps looking as before.</summary>
    public void ChangeBallModel(GolfCustomBall pGolfCustomBall, Quaternion pRotate)
    {
        var code = pGolfCustomBall.aBallCode;
        if (!mBallDict.TryGetValue(code, out var model) || !model)
        {
            if (AssetBundleMgr.get.LoadBall(code) is not { } template)
            {
                Logger.LogError($"Create Ball is Fail! {code}");
                return;
            }
            model = ObjectUtil.AddChild(vParent, template)!;
            model.SetLayerOfTree(vLayer);
            mBallDict[code] = model;
        }
        if (vBallModel && vBallModel != model) vBallModel.Active = false;
        model.Active = true;
        model.Rotation = pRotate;
        (vBallModel, mCurBallCode) = (model, code);
    }
}
