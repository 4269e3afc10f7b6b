/*
 * Looks up text colours and gradients in tables built once, and recolours the effects on a text's
 * node. An unknown key never fails: the getters log a warning and give a fixed entry instead.
 * Gradients are put together by Make from short lists of colour and alpha keys.
 */
namespace TeeSurge;

/// <summary>Named colours of the texts in play, and of lines and trails.</summary>
public static class UIUtil
{
    public enum E_FONT_COLOR { E_WHITE, E_GRAY, E_BE_UPPER_YELLOW }

    public enum E_GRADIENT
    {
        E_NONE, E_BLUE, E_RED, E_GREEN, E_GRAY, E_PINK, E_WHIE, E_SHOT_GUIDE, E_PUT_GREEN, E_TRAIL_BLUE, E_TRAIL_GREEN, E_TRAIL_PINK,
    }

    static readonly Dictionary<E_FONT_COLOR, ByteColor> mFontColor = new()
    {
        [E_FONT_COLOR.E_WHITE] = new(255, 248, 241, 255),
        [E_FONT_COLOR.E_GRAY] = new(117, 117, 117, 255),
        [E_FONT_COLOR.E_BE_UPPER_YELLOW] = new(255, 206, 113, 255),
    };

    /// <summary>Shared by all who ask: whoever changes one changes it for everybody.</summary>
    static readonly Dictionary<E_GRADIENT, Gradient> mGradient = new()
    {
        [E_GRADIENT.E_BLUE] = Make([(0x001aff, 0), (0x00d5ff, 0.5f), (0x0057e1, 1)], [(0, 0), (1, 0.4f), (1, 0.5f), (0, 1)]),
        [E_GRADIENT.E_RED] = Make([(0xff0000, 0), (0xff0000, 0.3f), (0xffb900, 0.6f), (0xff0000, 1)], [(0, 0), (1, 0.25f), (1, 0.5f), (0, 1)]),
        [E_GRADIENT.E_GREEN] = Make([(0x008635, 0), (0x8cff00, 0.5f), (0x359c00, 1)], [(0, 0), (1, 0.25f), (1, 0.5f), (1, 1)]),
        [E_GRADIENT.E_GRAY] = Make([(0x130f0c, 0), (0x130f0c, 0.5f), (0x130f0c, 1)], [(0, 0), (1, 0.25f), (1, 0.5f), (0, 1)]),
        [E_GRADIENT.E_PINK] = Make([(0x7100ff, 0), (0x9701ff, 0.5f), (0xfc17ff, 1)], [(0, 0), (1, 0.25f), (1, 0.5f), (0, 1)]),
        [E_GRADIENT.E_WHIE] = Make([(0x9a9a9a, 0), (0xf3bdbd, 0.5f), (0x805e5e, 1)], [(0, 0), (1, 0.25f), (1, 0.5f), (0, 1)]),
        [E_GRADIENT.E_SHOT_GUIDE] = Make([(0xb8ffa2, 0), (0xb8ffa2, 0.85f), (0xff1a00, 1)], [(0, 0), (1, 0.25f), (1, 0.5f), (0, 1)]),
        [E_GRADIENT.E_PUT_GREEN] = Make([(0x1dff00, 0), (0xffff00, 0.5f), (0x31e100, 1)], [(0, 0), (1, 0.25f), (1, 0.5f), (0, 1)]),
        [E_GRADIENT.E_TRAIL_BLUE] = Make([(0x001aff, 0), (0x001aff, 1)], [(0, 0), (1, 0.05f), (1, 0.25f)]),
        [E_GRADIENT.E_TRAIL_GREEN] = Make([(0x008635, 0), (0x008635, 1)], [(0, 0), (64 / 255f, 0.05f), (64 / 255f, 0.25f)]),
        [E_GRADIENT.E_TRAIL_PINK] = Make([(0xff0042, 0), (0xff0042, 1)], [(0, 0), (0.3f, 0.05f), (0.3f, 0.25f)]),
    };

    /// <summary>
    /// Each colour is packed as red, green, blue, and the byte casts cut off the higher parts:
    /// 0xffb900 shifted by 8 is 0xffb9, of which 0xb9 = 185 stays as green. Colour keys are opaque,
    /// since transparency comes from the alpha keys alone.
    /// </summary>
    static Gradient Make((int Rgb, float Time)[] pColors, (float Alpha, float Time)[] pAlphas) => new()
    {
        Colors = [.. pColors.Select(k => new ColorKey(new ByteColor((byte)(k.Rgb >> 16), (byte)(k.Rgb >> 8), (byte)k.Rgb, 255), k.Time))],
        Alphas = [.. pAlphas.Select(k => new AlphaKey(k.Alpha, k.Time))],
    };

    public static ByteColor sGetFontColor(E_FONT_COLOR pFontColor)
    {
        if (mFontColor.TryGetValue(pFontColor, out var color)) return color;
        Logger.LogWarning("sGetFontColor - not found font color - " + pFontColor);
        // White must stay in the table: this indexer would throw without it.
        return mFontColor[E_FONT_COLOR.E_WHITE];
    }

    public static Gradient sGetGradient(E_GRADIENT pGradient)
    {
        // E_NONE has no entry, so asking for it also logs the warning and yields blue.
        if (mGradient.TryGetValue(pGradient, out var gradient)) return gradient;
        Logger.LogWarning("sGetGradient - not found gradient - " + pGradient);
        // The fallback is the same shared object that E_BLUE gives, so a change to it shows there
        // too.
        return mGradient[E_GRADIENT.E_BLUE];
    }

    public static void SetTextOutline(Text pText, Color pColor)
    {
        // A text without an Outline is left as it is; none is added.
        if (pText.Node.Get<Outline>() is { } outline) outline.EffectColor = pColor;
    }

    public static void SetTextShadow(Text pText, Color pColor)
    {
        foreach (var part in pText.Node.Components)
        {
            // Outlines are passed over even where they count as shadows, so that their colour
            // stays with SetTextOutline. Only the first plain shadow is recoloured.
            if (part is not Shadow shadow || part is Outline) continue;
            shadow.EffectColor = pColor;
            return;
        }
    }
}
