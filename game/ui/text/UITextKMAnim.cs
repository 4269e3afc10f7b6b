namespace TeeSurge;

/// <summary>Counts with shortened amounts, such as thousands.</summary>
public sealed class UITextKMAnim : UINumberAnim
{
    protected override string TextOf(long pValue) => StringBuilderUtil.get.GetCoinKM(pValue);

    /// <summary>Ignored while it counts.</summary>
    public void SetAnimate(bool pSigned, long pDelta, long pStartVal, float pWaitTime = 0, Action? pAction = null)
    {
        if (aIsAnim) return;
        mShown = 0;
        Logger.Log(" : " + vText.Value);
        Begin(pSigned, pDelta, pStartVal, pWaitTime, pAction);
    }
}
