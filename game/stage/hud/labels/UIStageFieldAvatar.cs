namespace TeeSurge;

/// <summary>A golfer's picture above the ball.</summary>
public sealed class UIStageFieldAvatar : StageLabel
{
    const float cApart = 92;

    public CommonUserSlot vCommonUserSlot = null!;
    public UIAnimControl vUIAnimControl = null!;

    public void SetProfile(GolfHole? pGolfHole)
    {
        if (pGolfHole?.aGolfer.aProfile is { } profile) vCommonUserSlot.Init(profile, false, false);
    }

    /// <summary>Two balls that lie close together: the pictures stand side by side.</summary>
    public void StandBeside(UIStageFieldAvatar pOther)
    {
        Vector3 own = root.Node.LocalPosition, other = pOther.root.Node.LocalPosition;
        var across = other.X - own.X;
        var apart = MathF.Sqrt(MathF.Max(0, cApart * cApart - (other.Y - own.Y) * (other.Y - own.Y)));
        if (MathF.Abs(across) >= apart) return;
        var move = new Vector3((apart - MathF.Abs(across)) / 2 * (across < 0 ? -1 : 1), 0, 0);
        root.Node.LocalPosition = own - move;
        pOther.root.Node.LocalPosition = other + move;
    }
}
