/*
 * Hands the golfer's profile to the user slot; without a hole or a profile the slot keeps its
 * picture.
 */
namespace TeeSurge;

/// <summary>A golfer's picture above the ball.</summary>
public sealed class UIStageFieldAvatar : StageLabel
{
    public CommonUserSlot vCommonUserSlot = null!;
    public UIAnimControl vUIAnimControl = null!;

    public void SetProfile(GolfHole? pGolfHole)
    {
        if (pGolfHole?.aGolfer.aProfile is { } profile) vCommonUserSlot.Init(profile, false, false);
    }
}
