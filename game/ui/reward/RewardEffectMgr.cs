/*
 * Gives each type of reward one RewardEffect, made at first use and kept in mDict until a scene is
 * loaded. The public Show methods work out start, middle and target points, falling back on the
 * lobby's, and all end in Show, which fetches the effect through checkRewardPooling and starts it.
 * Loading a scene also raises aSceneNumber, by which an interrupted effect tells whether its end
 * action still matters. Landed lets other routines wait for the flights.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Lets rewards fly into their counters, from any screen.</summary>
public sealed class RewardEffectMgr : KeptSingleton<RewardEffectMgr>
{
    const string cLayerName = "Canvas_04_00(PopupLayer)";
    const int cLayer = 16;
    const float cStartHeight = -2.1f, cCountTime = 1.8f, cLongestFlight = 3;

    public RewardEffect vEffectPrefab = null!;
    readonly Dictionary<REWARD_TYPE, RewardEffect> mDict = [];
    static Node? mDefaultParent;

    /// <summary>
    /// The remembered node is static and would otherwise outlast a reset of the loop.
    /// </summary>
    static RewardEffectMgr() => Loop.Resetting += () => mDefaultParent = null;

    public static RewardEffectMgr? instance => main;

    /// <summary>Tells one scene from the next.</summary>
    internal static int aSceneNumber { get; private set; }

    /// <summary>The layer over all screens; what flies is drawn over its popups.</summary>
    public static Node? DefaultParent
    {
        get
        {
            // Searched by name only while no usable node is remembered. A failed search is logged
            // and tried again at the next call, so callers must be ready for null.
            if (mDefaultParent) return mDefaultParent;
            mDefaultParent = Node.Find(cLayerName);
            if (!mDefaultParent) Logger.LogError($"Not Found {cLayerName}!!!");
            return mDefaultParent;
        }
    }

    static float Depth => DefaultParent is { } parent ? parent.Position.Z : 0;
    static Vector3[] Starts => [new(0, cStartHeight, Depth)];
    static Vector3[] Middles => [new(0, 0, Depth)];

    protected override void OnCreate() => Scenes.Loaded += Clear;
    protected override void OnRemove() => Scenes.Loaded -= Clear;

    void Clear(string pScene)
    {
        Logger.Log("RewardEffectMgr Clear!!!");
        // Only the references are dropped here; the next request for a type clones a new effect.
        mDict.Clear();
        aSceneNumber++;
    }

    RewardEffect checkRewardPooling(REWARD_TYPE pType)
    {
        if (mDict.TryGetValue(pType, out var known))
        {
            // An entry can outlive its effect, for example when the parent it was moved to is
            // destroyed. Such an entry is replaced below.
            if (known) return known;
            Logger.LogWarning("has same rewardEffect!");
        }
        var effect = Clone(vEffectPrefab, DefaultParent);
        effect.Node.Active = true;
        return mDict[pType] = effect;
    }

    /// <summary>From the middle of the lobby into its counters, which count up meanwhile.</summary>
    public void ShowRewardEffectDefault(int pAmount, REWARD_TYPE pType)
    {
        var front = GolfFront.sMain;
        var top = front ? front.vTopInfo : null;
        // Stays null if the counter for this type isn't there; Show then sends the icons to the
        // default position.
        Node? target = null;
        var middles = Middles;
        if (top && pType == REWARD_TYPE.COIN)
        {
            target = top.vCoinImgTr;
            if (top.vCoinMiddleTr.Length > 0) middles = Positions(top.vCoinMiddleTr, middles);
            if (pAmount > 0) top.StartCoinAnim(pAmount, cCountTime);
        }
        else if (top && pType == REWARD_TYPE.GEM)
        {
            target = top.vGemImgTr;
            if (pAmount > 0) top.StartGemAnim(pAmount, cCountTime);
        }
        else if (pType == REWARD_TYPE.PASS_POINT && Node.FindAny<FEUserInfo>() is { vNewPassInfo: { } pass }) target = pass.vPointEffectTarget;
        Show(pAmount, cLayer, pType, REWARD_EFFECT_SETUP.MAIN_MENU, Starts, middles, target, null);
    }

    public void DelayShowRewardEffectDefault(int pAmount, REWARD_TYPE pType, float pDelay) => Run(Later(pAmount, pType, pDelay));

    IEnumerator Later(int pAmount, REWARD_TYPE pType, float pDelay)
    {
        // The counters are looked up only after these waits, in ShowRewardEffectDefault, so they
        // may still appear in the meantime.
        yield return null;
        yield return null;
        yield return Wait.Seconds(pDelay);
        ShowRewardEffectDefault(pAmount, pType);
    }

    /// <summary>Between any points; missing ones are those of the lobby.</summary>
    public void ShowRewardEffectNew(int pAmount, int pLayer, REWARD_TYPE pType, REWARD_EFFECT_SETUP pKind, Node[]? pStarts, Node[]? pMiddles, Node? pTarget, Node? pParent, Action? pEndAction = null)
    {
        // Has to be set before Show, which calls the action at once when there is nothing to fly.
        // Both calls get the same effect, as they ask for the same type.
        if (pEndAction != null) checkRewardPooling(pType).SetEndAction(pEndAction);
        Show(pAmount, pLayer, pType, pKind, Positions(pStarts, Starts), Positions(pMiddles, Middles), pTarget, pParent);
    }

    public void ShowRewardEffectBall(int pAmount, int pBallCode, int pLayer, REWARD_EFFECT_SETUP pKind, Action? pStartAction, Action? pEndAction, Node[]? pStarts, Node[]? pMiddles, Node? pTarget, Node? pParent)
    {
        // The end action goes in by reference and may come back changed, so this has to happen
        // before it is handed to the effect.
        if (!pTarget && GolfFront.sMain is { } front && front) pTarget = front.ShowWhereBallsGo(ref pEndAction);
        pStartAction?.Invoke();
        if (pEndAction != null) checkRewardPooling(REWARD_TYPE.GOLFBALL).SetEndAction(pEndAction);
        // Layer 0 stands for the default layer, 16.
        Show(pAmount, pLayer == 0 ? cLayer : pLayer, REWARD_TYPE.GOLFBALL, pKind, Positions(pStarts, Starts), Positions(pMiddles, Middles), pTarget, pParent, pBallCode);
    }

    /// <summary>
    /// Passes the target both as a position and as a node: the position is what remains if the node
    /// is gone by the time an icon sets off on its last leg.
    /// </summary>
    void Show(int pAmount, int pLayer, REWARD_TYPE pType, REWARD_EFFECT_SETUP pKind, Vector3[] pStarts, Vector3[] pMiddles, Node? pTarget, Node? pParent, int pBallCode = 0) =>
        checkRewardPooling(pType).ShowRewardEffectNew(pAmount, pLayer, pType, pKind, pStarts, pMiddles, pParent, pTarget ? pTarget.Position : default, pTarget, pBallCode);

    /// <summary>
    /// Null and an empty array both give the fallback, so the effect gets at least one point, as
    /// its dealing out by remainder needs.
    /// </summary>
    static Vector3[] Positions(Node[]? pNodes, Vector3[] pElse) => pNodes is { Length: > 0 } ? Array.ConvertAll(pNodes, n => n.Position) : pElse;

    public void StopRewardEffect(REWARD_TYPE pType)
    {
        if (mDict.TryGetValue(pType, out var effect) && effect) effect.StopRewardEffect();
    }

    public void StopAllRewardEffect()
    {
        // Goes through a copy because stopping calls end actions, and one that shows another type
        // of reward would add to mDict during the loop.
        foreach (var type in mDict.Keys.ToArray()) StopRewardEffect(type);
    }

    public bool IsPlayAnimation()
    {
        foreach (var effect in mDict.Values)
            if (effect && effect.IsPlayAnimation()) return true;
        return false;
    }

    /// <summary>Until what was won has flown into its counters, but not for ever.</summary>
    public static IEnumerator Landed()
    {
        // Gives up after 3 seconds of added frame times, and ends at once if there is no manager
        // or nothing is flying. A flight that begins later isn't waited for.
        for (var waited = 0f; waited < cLongestFlight && instance is { } effects && effects && effects.IsPlayAnimation(); waited += Clock.Delta) yield return null;
    }
}
