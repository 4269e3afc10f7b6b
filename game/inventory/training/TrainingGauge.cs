namespace TeeSurge;

/// <summary>The bar of a training. What a pass or the premium place saves shortens it; that part stands pale at its end.</summary>
public sealed class TrainingGauge : Component
{
    const float cBorder = 5, cGap = 12, cClock = 52;

    public Slider vBar = null!;
    /// <summary>Where a video leads to; the bar follows it.</summary>
    public Slider vAhead = null!;
    public Node vSaved = null!, vBlink = null!;
    public Rect vMarker = null!;
    /// <summary>The percentage goes along with the marker, but never under the time that is left.</summary>
    public Text vPercent = null!, vTime = null!;

    float mRoom;

    /// <returns>The part of the whole length that is left for the training.</returns>
    static float Part(bool pPremium, bool pPass)
    {
        const int whole = 10_000;
        return Waits.Training(whole, pPremium ? TrainingMainSlot.Buff(TrainingMainSlot.cPremiumBuff) : 0, pPass ? TrainingMainSlot.Buff(TrainingMainSlot.cPassBuff) : 0) / (float)whole;
    }

    public void Show(float pDone, bool pPremium, bool pPass)
    {
        var part = Part(pPremium, pPass);
        var width = Node.Rect!.Size.X - 2 * cBorder;
        mRoom = width * part;
        foreach (var bar in (ReadOnlySpan<Slider>)[vBar, vAhead]) bar.Node.Rect!.UpperOffset = bar.Node.Rect.UpperOffset with { X = -cBorder - width * (1 - part) };
        vSaved.Active = part < 1;
        vSaved.Rect!.Size = vSaved.Rect.Size with { X = width * (1 - part) };
        vBar.Value = pDone;
        Mark(pDone);
    }

    /// <summary>The bar is about to change.</summary>
    public void Blink(bool pOn) => vBlink.Active = pOn;

    /// <summary>Runs ahead of the bar, with the percentage.</summary>
    public void ShowAhead(float pDone)
    {
        vAhead.Node.Active = true;
        vAhead.Value = pDone;
        Mark(pDone);
    }

    /// <summary>The bar alone.</summary>
    public void Follow(float pDone) => vBar.Value = pDone;

    public void Rest() => vBlink.Active = vAhead.Node.Active = false;

    void Mark(float pDone)
    {
        var edge = cBorder + Math.Clamp(pDone, 0, 1) * mRoom;
        vMarker.Position = vMarker.Position with { X = edge };
        vPercent.Value = $"{(int)(pDone * 100)}%";
        var (percent, time) = (vPercent.PreferredWidth, Node.Rect!.Size.X + vTime.Node.Rect!.UpperOffset.X - vTime.PreferredWidth);
        var place = edge + cGap;
        if (place + percent + cGap > time) place = Math.Min(edge, time) - cGap - percent;
        vPercent.Node.Rect!.Position = vPercent.Node.Rect.Position with { X = Math.Max(place, cClock) };
    }
}
