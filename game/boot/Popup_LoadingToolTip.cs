/*
 * Covers the way to the stage with a tip and a gauge. SetTransitionTrigger starts Change, which
 * builds the missing tables, tells the caller, waits for SetStartTransition(true), fills the gauge
 * and then lets the loaded scene open. With vStageLoading set, WhenStarted instead fills the last
 * tenth on the stage itself, so that the gauge seems to go on across both scenes.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>A cover with a gauge for the way to the stage: it builds the stage's tables before the scene may open.</summary>
public sealed class Popup_LoadingToolTip : Component
{
    const string cTip = "Loading_ToolTip_Tip_";
    const int cTips = 9;
    const float cStageStart = 0.9f;
    /// <summary>Milliseconds that the tip can be read at least.</summary>
    const double cLeastTime = 2200;

    static string mLastToolTipKey = "";
    static Popup_LoadingToolTip() => Loop.Resetting += () => mLastToolTipKey = "";

    static readonly Wait vYieldTransition = Wait.Seconds(1);

    [Optional] public Text? vToolTip;
    [Optional] public Image? vIcon, vGauge;
    /// <summary>Of the gauge, in a second.</summary>
    public float vGaugeWeight = 0.7f;
    public ClipPlayer[] vAnimator = [];
    /// <summary>Stands on the stage and only fills the rest of the gauge.</summary>
    public bool vStageLoading;

    public bool aStartTransition { get; private set; }
    public DateTime aStartTime { get; private set; }

    protected override void WhenCreated()
    {
        if (!vIcon) Logger.LogError("vIcon is empty - " + this);
        if (!vGauge) Logger.LogError("vGauge is empty - " + this);
        if (vAnimator.Length == 0) Logger.LogError("vAnimator is empty - " + this);
        aStartTime = TimeUtil.UtcNow;
        Fill(0);
        ShowTip();
    }

    protected override void WhenStarted()
    {
        StartLogManager.instance.SetEndTime(StartLogManager.TimeType.TransitionScene);
        if (!vStageLoading) return;
        // The animations stand still here, as this cover just finishes the gauge.
        foreach (var animator in vAnimator) animator.Enabled = false;
        Fill(cStageStart);
        Run(FillUpTo(1));
    }

    void Fill(float pAmount)
    {
        if (vGauge) vGauge.FillAmount = pAmount;
    }

    IEnumerator FillUpTo(float pMax)
    {
        // Ends at once without a gauge. The step is capped at pMax, so the loop reaches it
        // exactly; at a weight of 0.7 the way from 0.9 to 1 takes about 0.14 seconds.
        while (vGauge && vGauge.FillAmount < pMax)
        {
            Fill(GetLerpValue(vGauge.FillAmount, pMax, vGaugeWeight));
            yield return null;
        }
    }

    /// <summary>
    /// A constant step, not an easing one: 0.5 with a weight of 0.7 and a step of 0.1 seconds gives
    /// 0.57.
    /// </summary>
    public static float GetLerpValue(float pNow, float pMax, float pWeight) => Math.Min(pMax, pNow + Clock.StepTime * pWeight);

    /// <summary>
    /// The upper bound is exclusive, so this gives 1 to 9.
    /// </summary>
    public static void SetToolTipKey() => mLastToolTipKey = cTip + Random.Shared.Next(1, cTips + 1);

    public void SetToolTip()
    {
        SetToolTipKey();
        ShowTip();
    }

    void ShowTip()
    {
        if (vToolTip) vToolTip.Value = Words.Of(mLastToolTipKey);
    }

    public void SetStartTransition(bool pStart) => aStartTransition = pStart;

    /// <param name="pTransition">Told the name once everything for the scene is there.</param>
    public void SetTransitionTrigger(string pName, Action<string, bool> pTransition)
    {
        // A yes from an earlier change must not count for this one.
        aStartTransition = false;
        Run(Change(pName, pTransition));
    }

    IEnumerator Change(string pName, Action<string, bool> pTransition)
    {
        Logger.Log("!!!!!!!!!!!!!!!!!!! Transition Table build start...");
        var begin = Clock.SinceStart;
        if (!TableBuilder.GetStageLoadCompleted())
            foreach (var table in TableBuilder.GetStageSceneTable())
            {
                TableBuilder.BuildGolfTable(table);
                // One table per frame, so that the screen keeps being drawn during the building.
                yield return null;
            }
        Logger.Log($"!!!!!!!!!!!!!!!!!!! Transition Table build end: elapsed = {Clock.SinceStart - begin:0.00}");
        yield return vYieldTransition;
        // The caller is expected to begin the load and then call SetStartTransition(true); until
        // that comes, the routine waits without a limit.
        pTransition(pName, false);
        while (!aStartTransition) yield return null;
        if (GameManager.main is not { } game || game.GetAsyncSceneOperation() is not { } load) yield break;
        // Holds the scene back, or it could open while the gauge is still filling.
        load.Allow = false;
        // The least time below counts from the creation of this cover, so building the tables and
        // filling the gauge are part of it, not added to it.
        yield return FillUpTo(game.GetAsyncSceneMaxGauge());
        while ((TimeUtil.UtcNow - aStartTime).TotalMilliseconds <= cLeastTime) yield return null;
        load.Allow = true;
    }
}
