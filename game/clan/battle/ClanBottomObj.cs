/*
 * Shows one state of the banner, with ClanBattleBanner choosing the object by vState and
 * refreshing its texts.
 */
namespace TeeSurge;

/// <summary>One state of the way into the clan battle.</summary>
public sealed class ClanBottomObj : Component
{
    public ClanBottomState vState;
    [Optional] public Text? vVarText, vRemainTimeText;

    public void SetActiveRoot(bool pShown) => Node.Active = pShown;

    public void SetVarText(string pText)
    {
        // The banner calls this twice a second, so the text is written only when it differs.
        if (vVarText && vVarText.Value != pText) vVarText.Value = pText;
    }

    public void SetRemainTime(TimeSpan pLeft)
    {
        var text = StringBuilderUtil.get.GetTimeLeft(pLeft);
        if (vRemainTimeText && vRemainTimeText.Value != text) vRemainTimeText.Value = text;
    }
}
