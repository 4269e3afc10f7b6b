/*
 * Shows the effects of a stroke and of a landing. Those of the stroke are single nodes, hidden at
 * creation and switched on by the Active methods; within this class only InitShotEffect hides them
 * again. Those of a landing are copies of a template that remove themselves. The direction effects
 * are turned along the first points of the hole's ball path, so that path has to be there before
 * they are shown.
 */
namespace TeeSurge;

/// <summary>What flies up when the ball is struck.</summary>
public partial class StageShotEffect : Component
{
    public enum EFFECT_DIR_TYPE { LONG, SHORT }

    const int cHeadingPoint = 5;
    const float cGroundEffectTime = 3;

    [Optional] public ViewGolfHole? viewGolfHole;
    public Node vTeeSpreadEffect = null!, vTeeShotDirLongEffect = null!, vTeeShotDirShortEffect = null!, vTeeShotPerfectEffect = null!;
    /// <summary>Copied at each landing.</summary>
    public Node vRoughGroundEff = null!, vSandGroundEff = null!;
    [Optional] public Node? vShotHitEff;
    /// <summary>Where the flashes of the canvas lie.</summary>
    [Optional] public Node? vRoot;

    protected override void WhenCreated()
    {
        if (!viewGolfHole) viewGolfHole = Node.FindAny<ViewGolfHole>();
        if (vRoot)
            foreach (var flash in new[] { vShotHitEff, vTeeSpreadEffect })
                if (flash)
                {
                    // Puts the flash at the root's own origin in plain size; its rotation is not
                    // reset.
                    flash.SetParent(vRoot, false);
                    (flash.LocalPosition, flash.LocalScale) = (default, Vector3.One);
                }
        InitShotEffect();
    }

    public void InitShotEffect()
    {
        foreach (var effect in (ReadOnlySpan<Node?>)[vTeeSpreadEffect, vTeeShotPerfectEffect, vTeeShotDirLongEffect, vTeeShotDirShortEffect, vShotHitEff])
            if (effect) effect.Active = false;
    }

    public void ActiveShotUIEffect(GolfClubSpec.ECLUB_TYPE pClubType)
    {
        // This compares by the enum's order: WEDGE and what is declared before it flash, later
        // clubs do not.
        if (vShotHitEff && pClubType <= GolfClubSpec.ECLUB_TYPE.WEDGE) vShotHitEff.Active = true;
    }

    public void ActiveTeeShotEffect(Vector3 pPosition, bool pOverPower, GolfClubSpec.ECLUB_TYPE pClubType)
    {
        vTeeSpreadEffect.Active = true;
        // The enum's order decides here as well: clubs before LONG_IRON get the long effect,
        // LONG_IRON itself the short one, and those after it nothing but the spread.
        if (pClubType > GolfClubSpec.ECLUB_TYPE.LONG_IRON) return;
        ActiveShotDirEffect(pPosition, pClubType < GolfClubSpec.ECLUB_TYPE.LONG_IRON ? EFFECT_DIR_TYPE.LONG : EFFECT_DIR_TYPE.SHORT);
        if (!pOverPower) return;
        vTeeShotPerfectEffect.Position = pPosition;
        vTeeShotPerfectEffect.Rotation = GetLookRotation();
        vTeeShotPerfectEffect.Active = true;
    }

    public void ActiveShotDirEffect(Vector3 pPosition, EFFECT_DIR_TYPE pType)
    {
        var effect = pType == EFFECT_DIR_TYPE.LONG ? vTeeShotDirLongEffect : vTeeShotDirShortEffect;
        effect.Position = pPosition;
        effect.LocalRotation = GetLookRotation();
        effect.Active = true;
    }

    public void ActiveShotGroundEffect(Vector3 pPosition, GolfGroundSpec.EGROUND_TYPE pGroundType)
    {
        // Grounds other than rough and bunker have no template, and so no effect.
        var template = pGroundType switch
        {
            GolfGroundSpec.EGROUND_TYPE.Rough or GolfGroundSpec.EGROUND_TYPE.HeavyRough => vRoughGroundEff,
            GolfGroundSpec.EGROUND_TYPE.Bunker => vSandGroundEff,
            _ => null,
        };
        if (!template) return;
        // A copy for each landing lets several run at once, each at its own place, while the
        // template stays for the next. Each copy goes after three seconds.
        var copy = Clone(template);
        copy.Position = pPosition;
        copy.Active = true;
        Destroy(copy, cGroundEffectTime);
    }

    /// <summary>The way in which the ball leaves.</summary>
    Quaternion GetLookRotation()
    {
        // Aims from the first point to the sixth, or to the last of a shorter path: with 4 points
        // index 3 is taken, with 10 index 5.
        if (viewGolfHole && viewGolfHole.aSplineInfo is { aPoints: { Count: > 0 } points })
            return Turn.Towards(points[Math.Min(cHeadingPoint, points.Count - 1)] - points[0], Vector3.UnitY);
        // Without a path the effect is still shown, but unturned.
        Logger.LogWarning("_GetLookRotation is wrong!");
        return Quaternion.Identity;
    }
}
