namespace TeeSurge;

/// <summary>A golfer's picture above the ball.</summary>
public sealed class UIStageFieldAvatar : StageLabel
{
    const float cApart = 92, cOutside = 2000;

    public CommonUserSlot vCommonUserSlot = null!;
    public UIAnimControl vUIAnimControl = null!;

    public void SetProfile(GolfHole? pGolfHole)
    {
        if (pGolfHole?.aGolfer.aProfile is { } profile) vCommonUserSlot.Init(profile, false, false);
    }

    protected override void Leave() => Put(new(0, -cOutside));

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

    // Half of the picture, how high its middle stands above the ball, and the mark over the flag; in units.
    const float cHalf = 46, cMiddle = 90, cMark = 95, cMarkHalf = 42;
    const float cFlagHeight = 2.75f;

    /// <summary>A picture that would cover the flag goes to that side of it on which the ball lies.</summary>
    public void StayClearOfFlag(Vector3 pCup)
    {
        if (!baseRect || Camera.Main is not { } camera) return;
        Vector3 foot = camera.ToScreen(pCup), top = camera.ToScreen(pCup + new Vector3(0, cFlagHeight, 0));
        if (foot.Z <= 0 || Canvas.ToLocal(baseRect.Node, new(foot.X, foot.Y)) is not { } low || Canvas.ToLocal(baseRect.Node, new(top.X, top.Y)) is not { } high) return;
        var own = root.Node.LocalPosition;
        var across = own.X - low.X;
        if (MathF.Abs(across) >= cHalf + cMarkHalf || own.Y + cMiddle + cHalf < low.Y || own.Y + cMiddle - cHalf > high.Y + cMark) return;
        root.Node.LocalPosition = own with { X = low.X + MathF.CopySign(cHalf + cMarkHalf, across) };
    }
}
