/*
 * Names kinds of gradient for lines and trails; sGetGradient returns null for each, so callers
 * must accept that.
 */
namespace TeeSurge;

/// <summary>Colours of lines and trails.</summary>
public static partial class UIUtil
{
    public enum E_GRADIENT
    {
        E_NONE, E_BLUE, E_RED, E_GREEN, E_GRAY, E_PINK, E_WHIE, E_SHOT_GUIDE, E_PUT_GREEN, E_TRAIL_BLUE, E_TRAIL_GREEN, E_TRAIL_PINK,
    }

    public static Gradient? sGetGradient(E_GRADIENT pGradient) => null;
}
