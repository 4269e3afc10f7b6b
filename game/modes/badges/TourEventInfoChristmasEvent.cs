/*
 * Shows a holiday panel with its text and the time left. The base class's check calls the override
 * about every half second, even while the panel is hidden.
 */
namespace TeeSurge;

/// <summary>A holiday's panel: what is on, and how long still.</summary>
public sealed class TourEventInfoChristmasEvent : BaseChristmasEvent
{
    [Optional] public TourEventInfo? vEventInfo;

    string mDesc = "";

    public void Init(string pOpenDate, string pCloseDate, string pDesc)
    {
        // Set before the dates, since the check that the base Init starts reads it.
        mDesc = pDesc;
        Init(pOpenDate, pCloseDate);
    }

    protected override void invokeChristmasEvent()
    {
        base.invokeChristmasEvent();
        if (Node.Active && vEventInfo) vEventInfo.Init(mDesc, StringBuilderUtil.get.GetTimeLeft(mCloseDate - TimeUtil.UtcNow));
    }
}
