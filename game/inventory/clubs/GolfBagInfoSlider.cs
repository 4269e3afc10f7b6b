using System.Collections;
using System.Globalization;

namespace TeeSurge;

/// <summary>The bar of one property of a club: at its best, at the next level, and now.</summary>
public partial class GolfBagInfoSlider : Component
{
    public enum UpgradeTypeAttribute { YARD, NORMAL, GUIDE }

    public UpgradeTypeAttribute vType;
    public Slider vMaxSlider = null!, vNextSlider = null!, vNowSlider = null!;
    [Optional] public Slider? vEffectSlider;
    public Text vBaseText = null!, vAddText = null!;
    /// <summary>A copy of the difference, which pulses.</summary>
    [Optional] public Text? vEffectText;
    [Optional] public Text? vLevelText;
    [Optional] public Image? vNowFill;
    [Optional] public Node? vBetter;
    [Optional] public TweenAlpha[] vAlphaTween = [];
    [Optional] public TweenScale[] vScaleTween = [];
    public Curve vFillCurve = new((0, 0), (1, 1)), vEffectCurve = new((0, 0), (1, 1));
    public float fTestTime = 1, vEffectTime = 0.5f;

    static readonly Color sPlain = new(0x1c / 255f, 0x3a / 255f, 0x72 / 255f), sBetter = new(0x3a / 255f, 0x9a / 255f, 0x2a / 255f);

    float mMaxValue, mNextValue, mNowValue, mUpgradeValue, mNow, mNext;
    Routine? mFilling, mRising, mDelayed;

    public void Init(float pMaxValue, float pNextValue, float pNowValue, float pWaitTime, bool pShowSliderAni)
    {
        mFilling?.Stop();
        mRising?.Stop();
        (mMaxValue, mNextValue, mNowValue) = (pMaxValue, pNextValue, pNowValue);
        Put(pShowSliderAni ? 0 : 1);
        if (vEffectSlider) vEffectSlider.Value = 0;
        if (!pShowSliderAni) return;
        if (Node.ActiveInTree) mFilling = Run(FillUp(pWaitTime));
        else Put(1);
    }

    void Put(float pShare) => (vMaxSlider.Value, vNextSlider.Value, vNowSlider.Value) = (mMaxValue * pShare, mNextValue * pShare, mNowValue * pShare);

    IEnumerator FillUp(float pWaitTime)
    {
        yield return Wait.Seconds(pWaitTime);
        for (float began = Clock.Now, passed = 0; passed <= fTestTime;)
        {
            passed = Clock.Now - began;
            Put(Math.Clamp(vFillCurve.At(passed / fTestTime), 0, 1));
            yield return null;
        }
    }

    /// <summary>The number that stands there.</summary>
    public float aNow => mNow;

    /// <summary>Beside the same property of another club.</summary>
    public void ShowBetter(bool pIsBetter)
    {
        vBaseText.Color = pIsBetter ? sBetter : sPlain;
        var isMarked = pIsBetter && !vAddText.Node.Active; // what the next level adds is green as well
        if (vNowFill) vNowFill.Sprite = Assets.Load<Sprite>(isMarked ? "gauge_leaf" : "gauge_sky");
        vBetter.Show(isMarked);
    }

    string Number(float pValue, bool pIsImpact) => vType switch
    {
        UpgradeTypeAttribute.YARD => pValue.ToString("0", CultureInfo.InvariantCulture) + "yd",
        UpgradeTypeAttribute.GUIDE => Plain(pValue, pIsImpact) + "%",
        _ => Plain(pValue, pIsImpact),
    };

    static string Plain(float pValue, bool pIsImpact) => pValue.ToString(pIsImpact ? "0.0" : "0", CultureInfo.InvariantCulture);

    /// <param name="pNext">0 for none.</param>
    public void SetText(float pNext, float pNow, bool pIsImpact, bool pCallFromUpgrade)
    {
        (mNext, mNow) = (pNext, pNow);
        vBaseText.Value = Number(pNow, pIsImpact);
        ShowAdd(!pCallFromUpgrade && pNow < pNext, pIsImpact);
        Pulse();
    }

    void ShowAdd(bool pIsShown, bool pIsImpact)
    {
        vAddText.Node.Active = pIsShown;
        vAddText.Value = pIsShown ? $"+ {Number(mNext - mNow, pIsImpact)}" : "";
    }

    void Pulse()
    {
        if (!vEffectText) return;
        vEffectText.Value = vAddText.Value;
        vEffectText.Node.Active = vAddText.Node.Active;
        foreach (var tween in (IEnumerable<Tween>)[.. vAlphaTween, .. vScaleTween])
        {
            tween.Enabled = vAddText.Node.Active;
            if (!tween.Enabled) continue;
            tween.ResetToBeginning();
            tween.PlayForward();
        }
    }

    public void SetLevelText(float pLevel)
    {
        if (vLevelText) vLevelText.Value = $"({Words.Of("Info_Lv", pLevel)})";
    }

    /// <summary>Before an upgrade is shown.</summary>
    public void SetUpgradeSlide(float pMaxValue, float pNextValue, float pNowValue)
    {
        mFilling?.Stop();
        vMaxSlider.Value = pMaxValue;
        vNextSlider.Value = vNowSlider.Value = pNowValue;
        if (vEffectSlider) vEffectSlider.Value = pNowValue;
        mUpgradeValue = pNextValue;
    }

    /// <returns>Whether the upgrade changes this number.</returns>
    public bool UpgradeValue(bool pIsImpact, bool pSkipSlideUp, float pPlayEffectDelay)
    {
        var isChanged = mNext != mNow;
        mDelayed?.Stop();
        mDelayed = null;
        vBaseText.Value = Number(mNext, pIsImpact);
        ShowAdd(isChanged && !pIsImpact, false);
        if (vEffectText && vAddText.Node.Active && pPlayEffectDelay > 0)
        {
            vAddText.Node.Active = vEffectText.Node.Active = false;
            mDelayed = Run(PulseLater(pPlayEffectDelay));
        }
        else Pulse();
        if (pSkipSlideUp) return isChanged;
        vNextSlider.Value = mUpgradeValue;
        if (!vEffectSlider) return isChanged;
        mRising?.Stop();
        if (vEffectSlider.Node.ActiveInTree) mRising = Run(Rise(vEffectSlider));
        else vEffectSlider.Value = mUpgradeValue;
        return isChanged;
    }

    IEnumerator PulseLater(float pDelay)
    {
        yield return Wait.Seconds(pDelay);
        mDelayed = null;
        vAddText.Node.Active = true;
        Pulse();
    }

    IEnumerator Rise(Slider pBar)
    {
        pBar.Value = 0;
        for (var began = Clock.Now; Clock.Now - began < vEffectTime;)
        {
            yield return Wait.FrameEnd;
            pBar.Value = mUpgradeValue * Math.Clamp(vEffectCurve.At((Clock.Now - began) / vEffectTime), 0, 1);
        }
        pBar.Value = mUpgradeValue;
    }

    public void StopDelayAndPlayEffectText()
    {
        if (mDelayed == null) return;
        mDelayed.Stop();
        mDelayed = null;
        vAddText.Node.Active = true;
        Pulse();
    }

    /// <summary>The bar's length for an impact value; sections of the scale differ in length.</summary>
    public float GetSectionValue(float pImpactUI)
    {
        var sections = TrainingClubGaugeSpecTable.get.vGauge;
        if (sections.Count == 0) return pImpactUI / 100;
        float all = sections.Sum(section => section.aRate), passed = 0, from = 0;
        foreach (var section in sections)
        {
            if (section.aSurgeGauge >= pImpactUI)
                return Math.Clamp((passed + Math.Clamp((pImpactUI - from) / (section.aSurgeGauge - from), 0, 1) * section.aRate) / all, 0, 1);
            passed += section.aRate;
            from = section.aSurgeGauge;
        }
        return 1;
    }
}
