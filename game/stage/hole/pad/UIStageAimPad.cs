using System.Collections;

namespace TeeSurge;

/// <summary>The gauge below the ball: how strong the pulled ball will fly. Where it stands sets how long a full drag is.</summary>
public sealed partial class UIStageAimPad : Component, IStagePanel
{
    const int cMostEffects = 5;
    /// <summary>Room for the buttons of a replay.</summary>
    const float cReplayLift = 172;
    /// <summary>The number below the pad: where it stands, how close it may come, and how much of the screen it needs below its middle.</summary>
    const float cNumberBelow = -203, cNumberClose = -174, cNumberRoom = 40;
    static readonly Vector2 sNumberBeside = new(236, -112);
    /// <summary>From the number's middle to that of a ball that touches it.</summary>
    static readonly Vector2 sNumberReach = new(140, 75);

    public Node refRect = null!, padRoot = null!, vMoveAbleRectTr = null!;
    public float distanceFromBall = 460, distanceFromBallPutting = 560;
    /// <summary>Canvas units around the middle that count as a perfect pull.</summary>
    public float vEffectCreateDistValue = 0.1f;
    [Optional] public Node? vPerfectEffectPrefab, vPerfectEffectV2Prefab, vPerfectEffectV2Root;
    public Image vType2PowerGauge = null!;
    public Text vType2PowerText = null!;
    /// <summary>Hundredths of a per cent, too.</summary>
    public bool vDetailPowerText;
    /// <summary>Of a button for the number: what shows while it is on, and while it is off.</summary>
    [Optional] public Node[] vPowerToggleImg = [];
    public Gradient vGradient = new();
    [Optional] public Tween? vTweenScale;

    readonly List<Node> mEffectList = [], mEffectV2List = [];
    int mNextEffect, mNextEffectV2;
    float mLift;
    bool mIsPutting, mIsCreatedEffect, mIsActiveTween;

    public float aDistanceFromBall => GetDistanceFromBall(mIsPutting);
    public float GetDistanceFromBall(bool pPutting) => (pPutting ? distanceFromBallPutting : distanceFromBall) - mLift;
    public Area GetPadRect() => padRoot.Rect!.Local;

    /// <summary>Up to here a pull counts nothing.</summary>
    public float GetLeastPull(float pFull) => (pFull - GetPadRect().Width / 2) / 3;

    /// <summary>In a replay the pad stands closer to the ball, and so does a pull that was recorded: it reads as it did then.</summary>
    public Vector2 FitPull(Vector2 pPull)
    {
        var down = -pPull.Y;
        if (mLift == 0 || down <= 0) return pPull;
        float full = aDistanceFromBall, recorded = full + mLift, least = GetLeastPull(full), recordedLeast = GetLeastPull(recorded);
        var fitted = down > recorded ? down - mLift
            : down > recordedLeast ? least + (down - recordedLeast) / (recorded - recordedLeast) * (full - least)
            : down * least / recordedLeast;
        return pPull * (fitted / down);
    }

    public float MatchPadPosition(Vector3 pBall, bool pIsPutting)
    {
        mIsPutting = pIsPutting;
        vMoveAbleRectTr.Rect!.Position = default;
        if (Camera.Main is not { } camera) return 0;
        var screen = camera.ToScreen(pBall);
        var place = Canvas.ToLocal(refRect, new(screen.X, screen.Y)) ?? default;
        padRoot.Rect!.Position = place - new Vector2(0, aDistanceFromBall);
        // Close to the green the ball may lie so low on the screen that the number would leave it.
        var lowest = refRect.Rect!.Local.Y + mLift + cNumberRoom - padRoot.Rect.Position.Y;
        vType2PowerText.Node.Rect!.Position = lowest <= cNumberClose ? new(0, Math.Max(cNumberBelow, lowest)) : sNumberBeside;
        return padRoot.Rect.Position.Y;
    }

    /// <summary>Beside the pad a ball can be pulled onto the number, which then goes to the other side.</summary>
    public void KeepNumberClear(Vector2 pPull)
    {
        var number = vType2PowerText.Node.Rect!;
        var away = Vector2.Abs(pPull + new Vector2(0, aDistanceFromBall) - number.Position);
        if (number.Position.X != 0 && away.X < sNumberReach.X && away.Y < sNumberReach.Y) number.Position *= new Vector2(-1, 1);
    }

    /// <summary>A putt has no gauge.</summary>
    public void SetAimType(bool pPutting) => padRoot.Active = !pPutting;

    public void SetAimUINew(float pDegree, float pCurrentDistance, float pSourceDistance, float pMinDistance, float pMaxDistance)
    {
        float percent, filled;
        if (pCurrentDistance < pSourceDistance)
        {
            var part = Math.Clamp((pCurrentDistance - pMinDistance) / Math.Max(1, pSourceDistance - pMinDistance), 0, 1);
            (percent, filled) = (100 * part, 0.8f * part);
        }
        else
        {
            var over = Math.Clamp(1 - (pMaxDistance - pCurrentDistance) / Math.Max(1, pMaxDistance - pSourceDistance), 0, 1);
            (percent, filled) = (100 + 20 * over, 0.8f + 0.2f * over);
        }
        vType2PowerGauge.FillAmount = filled;
        vType2PowerGauge.Color = vGradient.At(percent / 120);
        vType2PowerText.Value = vDetailPowerText ? $"{percent:#.##}%" : $"{MathF.Round(percent):0}%";
    }

    public void OnActivePowerText()
    {
        var on = vType2PowerText.Enabled = !vType2PowerText.Enabled;
        for (var i = 0; i < vPowerToggleImg.Length; i++) vPowerToggleImg[i].Active = i == 0 == on;
    }

    /// <summary>Once for each time that the ball crosses the middle, and twice as bright with the second look of the arrow.</summary>
    public void SetPerfectEffect(Vector3 pBall, bool pIsV2)
    {
        var away = padRoot.Position - pBall;
        var near = !mIsPutting && new Vector2(away.X, away.Y).Length() <= vEffectCreateDistValue;
        if (near == mIsCreatedEffect) return;
        mIsCreatedEffect = near;
        if (!near) return;
        PlayEffect(vPerfectEffectPrefab, padRoot, mEffectList, ref mNextEffect);
        if (pIsV2) PlayEffect(vPerfectEffectV2Prefab, vPerfectEffectV2Root, mEffectV2List, ref mNextEffectV2);
    }

    void PlayEffect(Node? pTemplate, Node? pRoot, List<Node> pMade, ref int pNext)
    {
        if (!pTemplate || !pRoot) return;
        if (pMade.Count < cMostEffects)
        {
            var made = ObjectUtil.AddChild(pRoot, pTemplate)!;
            made.Active = true;
            pMade.Add(made);
            return;
        }
        Run(Replay(pMade[pNext]));
        pNext = (pNext + 1) % cMostEffects;
    }

    static IEnumerator Replay(Node pEffect)
    {
        pEffect.Active = false;
        yield return Wait.Seconds(0.01f);
        if (pEffect) pEffect.Active = true;
    }

    public void ActionTweenScalePad(bool pOn)
    {
        if (pOn == mIsActiveTween) return;
        mIsActiveTween = pOn;
        if (!vTweenScale) return;
        if (pOn) vTweenScale.ResetToBeginning(); // the last pull may have hidden the pad on its way back
        if (pOn) vTweenScale.PlayForward();
        else vTweenScale.PlayReverse();
    }

    public void ResetTweenScale()
    {
        mIsActiveTween = false;
        if (vTweenScale) vTweenScale.ResetToBeginning();
    }

    protected override void WhenDisabled()
    {
        foreach (var effect in mEffectList.Concat(mEffectV2List)) Destroy(effect);
        mEffectList.Clear();
        mEffectV2List.Clear();
        mNextEffect = mNextEffectV2 = 0;
    }

    public void BeginTurn(ViewGolfHole pHole)
    {
        ResetTweenScale();
        mLift = pHole.aMode.aIsReplay ? cReplayLift : 0;
        Node.Active = false;
    }

    public void Show(ViewGolfHole pHole, bool pShow)
    {
        if (!pShow) Node.Active = false;
    }
}
