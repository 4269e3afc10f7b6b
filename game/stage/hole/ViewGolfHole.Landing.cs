/*
 * Turns a bounce into sound, effect and feedback. CheckHitEffect takes the point and the number of
 * the bounce, counted from 0, finds the ground through GetHitGroundSpec and picks the effect by
 * its type, with Splash, ShowCopy and KnockFlag doing the showing. On the last bounce GetFeedBack
 * also chooses a match message. The path comes from aSplineInfo; without one CheckHitEffect does
 * nothing.
 */
using System.Collections;
using static TeeSurge.GolfGroundSpec;

namespace TeeSurge;

/// <summary>What a bouncing ball sounds and looks like.</summary>
public partial class ViewGolfHole
{
    /// <summary>Dust where a ball pitches on grass.</summary>
    [Optional] public Node? vEffectGrass;

    public GolfGroundSpec? GetHitGroundSpec(SplineInfo pPath, Vector3 pPosition)
    {
        // An obstacle within 1 of the point goes before the ground below. The first one that near
        // decides: if it has no spec, the search stops and the ground is taken.
        foreach (var obstacle in pPath.aObstacles)
        {
            if (aGolfLine.Distance(obstacle.aPoint, pPosition) > 1) continue;
            if (GetCurrentGroundSpec(obstacle) is { } spec) return spec;
            break;
        }
        return GetCurrentGroundSpec(pPosition);
    }

    public void CheckHitEffect(Vector3 pPosition, int pBounce, bool pLast)
    {
        if (aSplineInfo is not { } path || GetHitGroundSpec(path, pPosition) is not { } spec) return;
        var ground = (EGROUND_TYPE)spec.aGroundType;
        if (pLast && aGolfHole is { } hole && GetFeedBack(ground, path) is var code and > 0)
            PlayMatchFeedBack(FeedBackEventMsg.EEventCode.EGameEvent, code, hole.aGolfTour);
        switch (ground)
        {
            case EGROUND_TYPE.FairWay or EGROUND_TYPE.Rough or EGROUND_TYPE.Fringe or EGROUND_TYPE.Green or EGROUND_TYPE.HeavyRough:
                // Bounces 0 to 3 play BE_bounce_01 to BE_bounce_04, and later ones stay at 04.
                Sounds.Play($"BE_bounce_0{Math.Min(pBounce, 3) + 1}");
                if (aWeatherType == 1) Splash(path, pPosition, pBounce);
                else if (pBounce == 0 && !aPuttingShot) ShowCopy(vEffectGrass, pPosition);
                break;
            case EGROUND_TYPE.Bunker:
                if (pBounce < 2) ShowCopy(pBounce == 0 ? vEffectBunker : vEffectBunker2nd, pPosition);
                Sounds.Play(pBounce == 0 ? "BE_ball_bunker" : "BE_ball_bunker_02");
                break;
            case EGROUND_TYPE.Hazards:
                ShowCopy(vEffectWater, pPosition);
                Sounds.Play("BE_ball_waterhazard");
                break;
            case EGROUND_TYPE.Soft: Sounds.Play("BE_ball_tree"); break;
            case EGROUND_TYPE.Poll: KnockFlag(path, pBounce); break;
        }
    }

    int GetFeedBack(EGROUND_TYPE pGround, SplineInfo pPath)
    {
        var code = pGround switch
        {
            EGROUND_TYPE.FairWay => 1001,
            EGROUND_TYPE.Rough or EGROUND_TYPE.HeavyRough => 3001,
            EGROUND_TYPE.Bunker => 2001,
            EGROUND_TYPE.OB or EGROUND_TYPE.Hazards => 4001,
            _ => 0,
        };
        // For another golfer the code is one higher, so a bunker gives 2002 instead of 2001.
        // Ground without a code stays 0, which the caller takes as no message.
        if (code == 0 || !aIsControl) return code == 0 ? 0 : code + 1;
        if (code != 1001) return code;
        // The own golfer is praised only for a full drive.
        if (!aTeeShot || aCurrentClub is not { } club || pPath.aPoints.Count == 0) return 0;
        // Full length is the club's power raised by its rate in thousandths, cut to three
        // decimals: rate 200 and power 250 give 1200 * 250 / 1000 = 300.
        var full = MathF.Floor((club.aGolfClubSpec.aMaxPowerRate + 1000) * club.aGolfClubSpec.aPower) / 1000;
        return aGolfLine.Distance(pPath.aPoints[0], pPath.aPoints[^1]) >= full ? code : 0;
    }

    void Splash(SplineInfo pPath, Vector3 pPosition, int pBounce)
    {
        var indices = pPath.aHitPointIndex;
        // A bounce the path does not know, or fewer than two ranges, gives no splash.
        if (pBounce >= indices.Count || indices[pBounce] >= pPath.aPoints.Count || vEffectRange.Length < 2) return;
        // The hop is measured from the previous hit, or for bounce 0 from the start of the path.
        // With ranges 2 and 10, a hop of 5 shows vEffectWater2nd.
        var hop = Vector3.Distance(pPath.aPoints[indices[pBounce]], pPath.aPoints[pBounce == 0 ? 0 : indices[pBounce - 1]]);
        ShowCopy(hop <= vEffectRange[0] ? vEffectWater3rd : hop <= vEffectRange[1] ? vEffectWater2nd : vEffectWater, pPosition);
    }

    static void ShowCopy(Node? pTemplate, Vector3 pPosition)
    {
        if (!pTemplate) return;
        var copy = Clone(pTemplate);
        // Placed before it is activated, so that the effect does not start at the template's
        // position.
        copy.Position = pPosition;
        copy.Active = true;
    }

    void KnockFlag(SplineInfo pPath, int pBounce)
    {
        // The index must be above 0 because the point before the hit is read too.
        if (pBounce >= pPath.aHitPointIndex.Count || pPath.aHitPointIndex[pBounce] is not (> 0 and var j) || j >= pPath.aPoints.Count) return;
        Vector3 at = pPath.aPoints[j], before = pPath.aPoints[j - 1], way = before - at;
        var degrees = MathF.Atan2(way.X, way.Z) * 180 / MathF.PI;
        // Brings the angle into the range above 0 up to 360: -90 becomes 270, handed on as 0.75 of
        // a turn, and 0 becomes 360. It points back to where the ball came from.
        if (degrees <= 0) degrees += 360;
        HitFlag(aGolfLine.FloorNumber(degrees / 360), aGolfLine.Distance(at, before));
    }

    public void CheckRollEndEffect(Vector3 pPosition)
    {
        if (GetCurrentGroundSpec(pPosition) is { } ground && (EGROUND_TYPE)ground.aGroundType
            is EGROUND_TYPE.FairWay or EGROUND_TYPE.Rough or EGROUND_TYPE.Fringe or EGROUND_TYPE.Green or EGROUND_TYPE.HeavyRough) Sounds.Play("BE_bounce_roll");
    }

    public void HitFlag(float pDirection, float pPower) => vStageFlag.HitFlag(pDirection, pPower);
    public void PickFlag(bool pPick) => vStageFlag.FlagPickUp(pPick);

    IEnumerator HoleEffect(bool pOn)
    {
        // The effect is switched one frame later than the call.
        yield return null;
        vStageFlag.HoleEffect(pOn);
    }
}
