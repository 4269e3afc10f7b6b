/*
 * Moves one icon in two legs, from its start to a scattered middle point and from there to the
 * counter. Init picks the picture, places the icon and starts the first leg; EachFrame moves it
 * on, switches to the second leg and at the end reports to RewardEffect.EffectDestroy, which
 * destroys it. KeepOnly is meant for the template alone, before any icons are cloned from it.
 */
namespace TeeSurge;

/// <summary>One flying icon.</summary>
public sealed class RewardEffectItem : Component
{
    const int cDepths = 31;

    /// <summary>One for each type of reward; types without a picture of their own stay empty.</summary>
    public Node?[] vRewardTypeObj = [];
    [Optional] public Node? vBallRoot, vNewPassPointObj;

    RewardEffect mMgr = null!;
    RewardEffectSetupInfo aSetupInfo = null!;
    Animator? mAnim;
    Vector3 mFrom, mTo, vTarget;
    float mBegan, mTime;
    bool mStartNew, mIsOnLastLeg;

    public int aID { get; private set; }

    /// <summary>False if there is nothing to show: then it doesn't fly.</summary>
    public bool Init(RewardEffect pMgr, int pID, Vector3 pStart, Vector3 pMiddle, Vector3 pTarget, RewardEffectSetupInfo pSetup, GameNetworkProtocol.REWARD_TYPE pType, int pLayer, int pBallCode)
    {
        (mMgr, aID, aSetupInfo, vTarget) = (pMgr, pID, pSetup, pTarget);
        // A ball with a code gets its own model, loaded here. If that fails, Init returns before
        // mStartNew is set, and the caller destroys the icon.
        if (pType == GameNetworkProtocol.REWARD_TYPE.GOLFBALL && pBallCode != 0)
        {
            if (AssetBundleMgr.get.LoadBall($"Lobby_{pBallCode}", pLayer) is not { } ball)
            {
                Logger.LogError("RewardEffectItem Create Ball is Fail! " + Node.Name);
                return false;
            }
            ball.SetParent(vBallRoot ? vBallRoot : Node, false);
        }
        Node.SetLayerOfTree(pLayer);
        Node.LocalScale = Vector3.One;
        // Must come before Fly, which takes the node's present position as the beginning of the
        // leg.
        Node.Position = pStart;
        mAnim = ShowVisual(pType, pBallCode);
        // The depth repeats after 31 icons: number 30 gets 30, number 31 gets 0 again.
        if (mAnim) mAnim.Set("DistanceZ", (float)(pID % cDepths));
        float near = Chance(pSetup.fMiddlePosDist), up = Chance(pSetup.fMiddlePosDist);
        var (sine, cosine) = MathF.SinCos(Chance(360));
        Fly(pMiddle + new Vector3(near * cosine, up * sine, 0), float.Lerp(pSetup.fStartToMiddleTimeMin, pSetup.fStartToMiddleTimeMax, Random.Shared.NextSingle()));
        return mStartNew = true;
    }

    /// <summary>Drops the pictures of other rewards, which would be copied with every icon.</summary>
    public void KeepOnly(GameNetworkProtocol.REWARD_TYPE pType)
    {
        // Slot i belongs to the type with value i + 1. A node that also stands in the wanted slot
        // is spared, as several types may share a picture.
        for (var i = 0; i < vRewardTypeObj.Length; i++)
            if (i != (int)pType - 1 && vRewardTypeObj[i] is { } other && !ReferenceEquals(other, vRewardTypeObj.ElementAtOrDefault((int)pType - 1))) DestroyNow(other);
        if (pType != GameNetworkProtocol.REWARD_TYPE.PASS_POINT) DestroyNow(vNewPassPointObj);
    }

    static float Chance(float pMost) => Random.Shared.NextSingle() * pMost;

    Animator? ShowVisual(GameNetworkProtocol.REWARD_TYPE pType, int pBallCode)
    {
        Node? shown = null;
        if (pType == GameNetworkProtocol.REWARD_TYPE.PASS_POINT && GolfPassMgr.main.aSeasonType != SeasonType.Old && vNewPassPointObj) shown = vNewPassPointObj;
        for (var i = 0; i < vRewardTypeObj.Length; i++)
        {
            if (vRewardTypeObj[i] is not { } visual || !visual) continue;
            // At most one slot is switched on, and none if the pass picture was chosen above or a
            // ball code is given; with a code, vBallRoot is shown instead.
            visual.Active = !shown && i == (int)pType - 1 && pBallCode == 0;
            if (visual.Active) shown = visual;
        }
        if (!shown) shown = vBallRoot;
        if (!shown) return null;
        shown.Active = true;
        return shown.Get<Animator>();
    }

    void Fly(Vector3 pTo, float pTime) => (mFrom, mTo, mTime, mBegan) = (Node.Position, pTo, pTime, Clock.Now);

    protected override void EachFrame()
    {
        if (!mStartNew) return;
        var passed = Clock.Now - mBegan;
        if (!mIsOnLastLeg && passed > mTime)
        {
            mIsOnLastLeg = true;
            // They arrive one after the other.
            var place = UIGradientUtils.Share((aID + 1f) / mMgr.aCreatedCount);
            // Asks for the counter's position only now, so one that moved during the first leg is
            // still met. Of four icons, the first has a place of 1/4 and the last of 1, which
            // spreads their flight times between the two limits.
            Fly(mMgr.WhereIs(vTarget), float.Lerp(aSetupInfo.fMiddleToTargetTimeMin, aSetupInfo.fMiddleToTargetTimeMax, place));
            passed = 0;
        }
        if (mIsOnLastLeg && passed > mTime)
        {
            // Cleared before the report, so that this icon can't arrive twice.
            mStartNew = false;
            mMgr.EffectDestroy(aID);
            return;
        }
        // A leg without duration counts as finished, which also avoids dividing by zero.
        var time = mTime > 0 ? UIGradientUtils.Share(passed / mTime) : 1;
        var part = UIGradientUtils.Share((mIsOnLastLeg ? aSetupInfo.fMiddleToTargetCurve : aSetupInfo.fStartToMiddleCurve).At(time));
        Node.Position = Vector3.Lerp(mFrom, mTo, part);
        if (!mAnim) return;
        // The animator sees both legs as one path from 0 to 1: halfway through the second leg is
        // 0.5 + 0.5 / 2 = 0.75.
        var before = mIsOnLastLeg ? 0.5f : 0;
        mAnim.Set("Position", before + part / 2);
        mAnim.Set("MovementFactor", aSetupInfo.fDirection);
        mAnim.Set("Time", before + time / 2);
    }
}
