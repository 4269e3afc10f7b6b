using System.Collections;

namespace TeeSurge;

/// <summary>A holiday's mark with a tooltip that tells what is on. The tooltip opens by itself with the screen.</summary>
public sealed class BtnTooltipChristmasEvent : BaseChristmasEvent
{
    const int cFirstStyle = 1;

    [Optional] public NoTouchTooltip? vTooltip_1;
    [Optional] public NoTouchTooltip? vTooltip_2;
    public float vTooltipShowTime = 3;

    NoTouchTooltip? mSelectTooltip;

    /// <param name="pType">1 takes the first tooltip, anything else the second.</param>
    public void Init(string pOpenDate, string pCloseDate, string pTooltip, int pType)
    {
        vTooltip_1.Show(false);
        vTooltip_2.Show(false);
        mSelectTooltip = pType == cFirstStyle ? vTooltip_1 : vTooltip_2;
        if (mSelectTooltip && mSelectTooltip.vText) mSelectTooltip.vText.Value = pTooltip;
        Init(pOpenDate, pCloseDate);
    }

    protected override void WhenEnabled()
    {
        if (IsCurrentTime()) OnClickChristmasButton();
    }

    public void OnClickChristmasButton()
    {
        if (!mSelectTooltip) return;
        if (mSelectTooltip.Node.Active)
        {
            StopAll();
            mSelectTooltip.HideTooltip();
            return;
        }
        Node.Active = true;
        if (Node.ActiveInTree) Run(ShowTooltip(mSelectTooltip, vTooltipShowTime));
    }

    static IEnumerator ShowTooltip(NoTouchTooltip pTooltip, float pSeconds)
    {
        pTooltip.ShowTooltip();
        yield return null;
        for (var elapsed = 0f; elapsed < pSeconds; elapsed += Clock.Delta)
        {
            // A page that comes in would slide under it.
            if (GolfFront.sMain is { } lobby && lobby && (lobby.vStartMenuBlocked || lobby.vPlayMenuBlocked)) break;
            yield return Wait.FrameEnd;
        }
        if (pTooltip) pTooltip.HideTooltip();
    }
}
