using System.Globalization;

namespace TeeSurge;

/// <summary>Counts on from the whole number that the label shows.</summary>
public sealed class UITextNumAnim : UINumberAnim
{
    protected override string TextOf(long pValue) => StringBuilderUtil.get.GetCultureInfoNumber(pValue);

    /// <param name="pStartVal">Not used: what the label shows is the start.</param>
    public void SetAnimate(bool pSigned, long pDelta, long pStartVal = 0, float pWaitTime = 0, Action? pAction = null)
    {
        ForceStop();
        Logger.Log(" : " + vText.Value);
        if (!long.TryParse(vText.Value, NumberStyles.AllowThousands | NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out mShown))
        {
            Logger.LogWarning("UITextNumAnim - SetAnimate(): parse error - " + Node.Name);
            return;
        }
        Begin(pSigned, pDelta, mShown, pWaitTime, pAction);
    }

    /// <summary>Shows the end at once.</summary>
    public void ForceStop()
    {
        if (!aIsAnim) return;
        Show(aEndVal);
        Reset();
    }
}
