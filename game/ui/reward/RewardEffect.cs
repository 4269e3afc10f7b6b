/*
 * Runs one flight of reward icons at a time. ShowRewardEffectNew drops what is left of the last
 * flight, clones the icons and puts them into mCreatePool under their numbers. Each icon moves
 * itself and reports its arrival to EffectDestroy, which removes it, pulses the counter and plays
 * a sound; the one that empties the pool sets off the end action. An end action has to be set
 * before the flight starts. Disabling the component in mid-flight clears the icons and hands the
 * end action to a global routine.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The fly-in of one type of reward: its icons, its sounds, and what happens after the last one has arrived.</summary>
public sealed class RewardEffect : Component
{
    const int cMostItems = 20, cTestLayer = 5;
    const float cScale = 15;

    public RewardEffectItem vEffectItem = null!;
    [Optional] public Node? vFirstBoomEffect;
    public RewardEffectSetupInfo[] vSetupInfo = [];
    public float mSoundWaitTime = 0.1f;
    /// <summary>The size of the counter's icon at an arrival.</summary>
    public Curve vPulse = new((0, 1), (0.05f, 1.25f), (0.12f, 1));

    public REWARD_EFFECT_SETUP vTestType;
    public int fShowCount;
    [Optional] public Node? vTestStartPos, vTestMiddlePos, vTestTargetPos;

    readonly Dictionary<int, RewardEffectItem> mCreatePool = [];
    RewardEffectItem? mTemplate;
    /// <summary>
    /// mPulsed is when the running pulse began; float.MinValue means that none is running.
    /// </summary>
    float mLastPlaySoundTime, mPulsed = float.MinValue;
    bool mIsPlayableSound = true;
    Node? mTarget;
    Action? mEndAction;

    public REWARD_TYPE aType { get; private set; } = REWARD_TYPE.COIN;
    public int aCreatedCount { get; private set; }
    public bool aNumAnim { get; private set; }

    /// <summary>
    /// The limit holds for each start point: an amount of 500 gives 20 icons, and with two start
    /// points InitNew creates 40.
    /// </summary>
    public static int checkCreateObjectCnt(int pAmount) => Math.Min(pAmount, cMostItems);
    public bool IsPlayAnimation() => mCreatePool.Count > 0;
    /// <summary>The counter itself may have come in only meanwhile.</summary>
    public Vector3 WhereIs(Vector3 pTarget) => mTarget ? mTarget.Position : pTarget;
    public void SetEndAction(Action? pAction) => mEndAction = pAction;

    public void ShowRewardEffectNew(int pAmount, int pLayer, REWARD_TYPE pType, REWARD_EFFECT_SETUP pKind, Vector3[] pStarts, Vector3[] pMiddles, Node? pParent, Vector3 pTarget, Node? pTargetNode, int pBallCode = 0) =>
        InitNew(checkCreateObjectCnt(pAmount), pLayer, pType, pKind, pStarts, pMiddles, pParent ? pParent : RewardEffectMgr.DefaultParent, pTarget, pTargetNode, pBallCode);

    void InitNew(int pCount, int pLayer, REWARD_TYPE pType, REWARD_EFFECT_SETUP pKind, Vector3[] pStarts, Vector3[] pMiddles, Node? pParent, Vector3 pTarget, Node? pTargetNode, int pBallCode)
    {
        // This leaves mEndAction alone, because the action for the coming flight has been set by
        // now.
        ClearItems();
        // Has to come before mTarget changes, or the former counter would keep the size it had in
        // mid-pulse.
        EndPulse();
        if (pParent) Node.SetParent(pParent, false);
        Node.LocalScale = new(cScale);
        (aNumAnim, aType, aCreatedCount, mTarget) = (true, pType, Math.Max(0, pCount) * pStarts.Length, pTargetNode);
        if (vFirstBoomEffect)
        {
            vFirstBoomEffect.Active = false;
            vFirstBoomEffect.Position = pStarts[0];
        }
        var setup = vSetupInfo[(int)pKind];
        var holder = Node.Children[0];
        // Made once and stripped to the pictures of the first type asked for, so one RewardEffect
        // can serve only one type of reward. The manager keeps one for each.
        if (!mTemplate)
        {
            mTemplate = Clone(vEffectItem, Node);
            mTemplate.Node.Active = false;
            mTemplate.KeepOnly(pType);
        }
        for (var i = 0; i < aCreatedCount; i++)
        {
            // Starts and middles are dealt out in turn: with 2 starts and 3 middles, icon 4 gets
            // start 0 and middle 1. Neither array may be empty.
            var item = Clone(mTemplate, holder);
            item.Node.Active = true;
            if (item.Init(this, i, pStarts[i % pStarts.Length], pMiddles[i % pMiddles.Length], pTarget, setup, pType, pLayer, pBallCode)) mCreatePool[i] = item;
            else Destroy(item.Node);
        }
        Node.SetLayerOfTree(pLayer);
        if (vFirstBoomEffect) vFirstBoomEffect.Active = true;
        Sounds.Play("FE_efx_move_coin_gem");
        // If no icon could be made, no arrival will ever set off the end action, so it is called
        // here.
        if (mCreatePool.Count == 0) TakeEndAction()?.Invoke();
    }

    void ClearItems()
    {
        foreach (var item in mCreatePool.Values)
            if (item) Destroy(item.Node);
        mCreatePool.Clear();
    }

    Action? TakeEndAction()
    {
        var action = mEndAction;
        mEndAction = null;
        return action;
    }

    /// <summary>One icon has arrived.</summary>
    public void EffectDestroy(int pID)
    {
        // The removal also guards against a second report for the same number, which would pulse
        // and sound again.
        if (!mCreatePool.Remove(pID, out var item)) return;
        if (item) Destroy(item.Node);
        Pulse();
        if (mCreatePool.Count == 0)
        {
            End(TakeEndAction());
            return;
        }
        // Arrivals closer together than mSoundWaitTime share one sound; EachFrame lifts the block
        // afterwards. The last arrival doesn't get this far and has its own sound in End.
        if (!mIsPlayableSound) return;
        var sound = aType switch
        {
            REWARD_TYPE.GOLFBALL => "FE_efx_ball",
            REWARD_TYPE.COIN or REWARD_TYPE.PASS_POINT => "FE_efx_coin",
            REWARD_TYPE.GEM => "FE_efx_gem",
            _ => null,
        };
        if (sound != null) Sounds.Play(sound);
        (mLastPlaySoundTime, mIsPlayableSound) = (Clock.Now, false);
    }

    void End(Action? pAction)
    {
        if (aType is REWARD_TYPE.COIN or REWARD_TYPE.PASS_POINT) Sounds.Play("FE_efx_coin_final");
        if (aType == REWARD_TYPE.GEM) Sounds.Play("FE_efx_gem_final");
        pAction?.Invoke();
    }

    /// <summary>All icons arrive at once.</summary>
    public void StopRewardEffect()
    {
        // Goes through a copy of the numbers, since EffectDestroy takes each one out of the pool.
        foreach (var id in mCreatePool.Keys.ToArray()) EffectDestroy(id);
    }

    protected override void EachFrame()
    {
        if (!mIsPlayableSound && Clock.Now - mLastPlaySoundTime > mSoundWaitTime) mIsPlayableSound = true;
        if (!mTarget || mPulsed == float.MinValue) return;
        var passed = Clock.Now - mPulsed;
        mTarget.LocalScale = new(vPulse.At(passed));
        if (passed >= vPulse.End) mPulsed = float.MinValue;
    }

    void Pulse()
    {
        // An arrival during a pulse doesn't restart it, so a dense stream of icons can't hold the
        // counter at the start of the curve.
        if (mPulsed == float.MinValue) mPulsed = Clock.Now;
    }

    void EndPulse()
    {
        if (mTarget && mPulsed != float.MinValue) mTarget.LocalScale = Vector3.One;
        mPulsed = float.MinValue;
    }

    protected override void WhenDisabled()
    {
        EndPulse();
        if (vFirstBoomEffect) vFirstBoomEffect.Active = false; // else it bursts again when its screen comes back
        // An empty pool means that the end action was already dealt with on arrival.
        if (mCreatePool.Count == 0) return;
        ClearItems();
        // With its scene, the screen that waits for the end goes too.
        Routine.RunGlobal(EndUnlessSceneChanged(TakeEndAction(), RewardEffectMgr.aSceneNumber));
    }

    IEnumerator EndUnlessSceneChanged(Action? pAction, int pScene)
    {
        // The scene number was read when the component was disabled. One frame later it has gone
        // up if a newly loaded scene was the cause, and then the action is dropped.
        yield return null;
        if (pScene == RewardEffectMgr.aSceneNumber) End(pAction);
    }

    /// <summary>For whoever tunes the movement.</summary>
    public void OnTestNewVersionPlay()
    {
        var target = vTestTargetPos ? vTestTargetPos : Node.Find("gold_bg") is { } counter ? counter.Child("icon_gold") : null;
        ShowRewardEffectNew(fShowCount, cTestLayer, REWARD_TYPE.COIN, vTestType, [At(vTestStartPos)], [At(vTestMiddlePos)], null, target ? target.Position : default, target);
        Vector3 At(Node? pNode) => pNode ? pNode.Position : Node.Position;
    }
}
