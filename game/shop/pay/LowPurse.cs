/*
 * Fills the gauge in the box that Pay opens for a purse that is too small.
 */
namespace TeeSurge;

/// <summary>How far a purse reaches towards a price.</summary>
public sealed class LowPurse : Component
{
    const float cBorder = 6, cFillsAtLeast = 40;

    public Text vShort = null!, vGauge = null!;
    public Node vFill = null!;

    public void Init(long has, long price)
    {
        vShort.Value = Words.Of("Shop_Short", Words.Of(price - has));
        vGauge.Value = Words.Of("Shop_Has_Of", Words.Of(has), Words.Of(price));
        var room = vFill.Parent!.Rect!.Size.X - 2 * cBorder;
        var part = Math.Clamp((float)has / Math.Max(1, price), 0, 1);
        vFill.Active = has > 0;
        // The offset is the bar's distance from its parent's right edge. In a parent 212 wide, 50
        // of 200 fill 50 and give -156; 10 of 200 are raised from 10 to 40.
        vFill.Rect!.UpperOffset = vFill.Rect.UpperOffset with { X = -(cBorder + room - Math.Max(cFillsAtLeast, room * part)) };
    }
}
