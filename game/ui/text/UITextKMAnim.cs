namespace TeeSurge;

/// <summary>Counts with shortened amounts, such as thousands.</summary>
public sealed class UITextKMAnim : UINumberAnim
{
    int mNowValue;

    protected override int Shown => mNowValue;

    protected override void Show(int pValue)
    {
        mNowValue = pValue;
        vText.Value = StringBuilderUtil.get.GetCoinKM(pValue);
    }

    /// <summary>Ignored while it counts.</summary>
    public void SetAnimate(bool pSigned, int pDelta, int pStartVal, float pWaitTime = 0, Action? pAction = null)
    {
        if (aIsAnim) return;
        mNowValue = 0;
        Logger.Log(" : " + vText.Value);
        Begin(pSigned, pDelta, pStartVal, pWaitTime, pAction);
    }
}
