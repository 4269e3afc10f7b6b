/*
 * Builds a slider that runs to both sides of zero from one handle and two fill bars. InitSlider
 * gives each side a length in proportion to its range, and OnValueChange splits the handle's value
 * between the bars and reports it. The callback also learns whether the change came from the
 * player or from UpdateValue.
 */
namespace TeeSurge;

/// <summary>What the player drags.</summary>
public sealed class UIHandleSlider
{
    public Slider vSlider = null!;

    public void InitSlider(float pSize, float pMinValue, float pMaxValue, float pOffSetSize, bool pInteractable)
    {
        var rect = vSlider.Node.Rect!;
        var upright = vSlider.From is Side.Bottom or Side.Top;
        // Shifts the track so that zero stays at the origin: sides of 130 and 260 make a size of
        // 390 and a middle of 195 - 130 = 65.
        var middle = pSize * 0.5f - pOffSetSize;
        rect.Size = upright ? rect.Size with { Y = pSize } : rect.Size with { X = pSize };
        rect.Position = upright ? new(0, middle) : new(middle, 0);
        (vSlider.Min, vSlider.Max, vSlider.Value, vSlider.Interactable) = (pMinValue, pMaxValue, 0, pInteractable);
    }
}

/// <summary>The bar of one side.</summary>
public sealed class UIFillSlider
{
    public Slider vSlider = null!;
    public Image vBackgorund = null!;

    public void InitSlider(float pSize, float pMaxValue)
    {
        var upright = vSlider.From is Side.Bottom or Side.Top;
        foreach (var rect in (Rect[])[vSlider.Node.Rect!, vBackgorund.Node.Rect!]) rect.Size = upright ? rect.Size with { Y = pSize } : rect.Size with { X = pSize };
        (vSlider.Max, vSlider.Value) = (pMaxValue, 0);
    }

    public void FillSlider(float pFill) => vSlider.Value = pFill;
}

/// <summary>A slider whose zero lies between two ranges of different length.</summary>
public sealed class UIBothSlider : Component
{
    public UIHandleSlider vHandleSlider = new();
    public List<UIFillSlider> vFillSlider = [];
    /// <summary>The track's length for a range of 2.</summary>
    public float vSourceSize = 520;
    /// <summary>Takes whether the player moved it, and the value.</summary>
    Action<bool, float>? aCallback;
    bool aUpdateCallback = true;

    public void InitSlider(float pFirstFill, float pSecondFill, bool pInteractable, Action<bool, float>? pCallback)
    {
        // No callback while the ranges are set, so a change raised by the setup isn't reported as
        // the player's.
        aCallback = null;
        // Range 0.5 on a track of 520 gives floor(520 * 0.5 * 0.5) = 130. vFillSlider must hold
        // two bars, the negative side first.
        float first = MathF.Floor(vSourceSize * pFirstFill * 0.5f), second = MathF.Floor(vSourceSize * pSecondFill * 0.5f);
        vHandleSlider.InitSlider(first + second, -pFirstFill, pSecondFill, first, pInteractable);
        vFillSlider[0].InitSlider(first, pFirstFill);
        vFillSlider[1].InitSlider(second, pSecondFill);
        aCallback = pCallback;
    }

    public void UpdateValue(float pValue)
    {
        // The callback still runs for this change, but with false, so its receiver can tell it
        // from a drag.
        aUpdateCallback = false;
        vHandleSlider.vSlider.Value = pValue;
        aUpdateCallback = true;
    }

    public void OnValueChange()
    {
        var value = vHandleSlider.vSlider.Value;
        // One bar is always empty: -0.3 fills the first with 0.3 and the second with 0.
        vFillSlider[0].FillSlider(Math.Max(0, -value));
        vFillSlider[1].FillSlider(Math.Max(0, value));
        aCallback?.Invoke(aUpdateCallback, value);
    }
}
