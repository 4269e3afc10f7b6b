/*
 * Plays the special shot event: a single shot at a target of rings. Find picks the event's stage
 * and stores it in aTour.aSpecialShotInfo, from which DrawWind takes the wind bands and EndTurn
 * the ring radii. Join in the base class calls them in that order before the turn starts, and
 * Reset draws the wind again for the next attempt.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>One shot from the tee into the rings around the pin.</summary>
public sealed class SpecialShotMode(bool pHard = false) : AttemptMode
{
    /// <summary>
    /// Result for a ball outside the rings or out of bounds. Rings count from 1, so it stays
    /// distinct only while a stage has at most four radii.
    /// </summary>
    const int cNoRing = 5;

    public override E_PLAY_MODE aPlayMode => E_PLAY_MODE.ESPECIAL_SHOT;
    public override bool Has(Component pPanel) => pPanel is not (UIEmoticonButton or UIShotGuideButton or UIChangeClub);

    protected override (int Course, int Hole)? Find()
    {
        var current = EventSpecTable.get.GetActiveSpecialShotEvent();
        var asset = current != null ? SpecialShotAssetSpecTable.get.GetSpec(current.aID) : SpecialShotAssetSpecTable.get.aSpecs.Values.FirstOrDefault();
        // Without a running event the first row serves for offline play; online, null sends the
        // player back to the front.
        if (asset == null || current == null && GameConfig.get.aOnline > 0) return null;
        if (SpecialShotStageSpecTable.get.GetSpec(pHard ? asset.aHardStage : asset.aMediumStage) is not { } stage) return null;
        // Has to be stored before Find returns, as Join draws the wind from it next.
        aTour.aSpecialShotInfo = new SpecialShotInfo
        {
            aGMEventSpecialShot = current, aSpecialShotAssetSpec = asset, aSpecialShotStageSpec = stage,
            aSpecialShotInAppMetaSpec = SpecialShotInAppMetaTable.get.GetSpec(asset.aMeta),
            aSpecialShotRewardSpec = SpecialShotRewardSpecTable.get.GetSpec(asset.aReward, GameUserData.main.aMaxTour),
        };
        return (stage.aCourses, stage.aHole);
    }

    protected override AttemptStartPanel? aStart => aView.vUISpecialShotStart;
    protected override AttemptResultPanel? aResult => aView.vUISpecialShotResult;
    protected override AttemptStartMsg NewStart() => new SpecialShotStartMsg();
    protected override AttemptResetMsg NewReset() => new SpecialShotResetMsg();

    /// <summary>
    /// Ends at once: an iterator needs a yield even when there is nothing to wait for.
    /// </summary>
    protected override IEnumerator Arrive()
    {
        yield break;
    }

    protected override IEnumerator ComeBack()
    {
        aCamera.SetLongDriverAimToSky();
        yield return Fly();
    }

    /// <summary>One of the stage's bands, each as likely as its weight says.</summary>
    protected override void DrawWind(GolfHole pGolfHole)
    {
        // Without a stage or a generator the hole keeps the wind it has.
        if (aTour.aSpecialShotInfo?.aSpecialShotStageSpec is not { } stage || aView.aSyncRandom is not { } random) return;
        var left = random.Range(0, Math.Max(1, stage.aRuleWindProb.Sum(p => Math.Max(0, p))));
        // The lambda takes each weight off left until it falls below 0. Weights 50, 30, 20 and
        // left 60 give 10, then -20: band 1. Negative weights count as 0, and if all are 0 nothing
        // is found and band 0 is used.
        var band = Math.Max(0, Array.FindIndex(stage.aRuleWindProb, p => (left -= Math.Max(0, p)) < 0));
        // Direction and force draw from the same generator, so swapping the two calls would change
        // the wind.
        pGolfHole.GenerateWindDirection(random);
        pGolfHole.GenerateWindForce(stage.aRuleWindMin[band] * 1000, stage.aRuleWindMax[band] * 1000, random);
    }

    /// <summary>The smallest ring that holds the ball counts, 0 being the cup.</summary>
    public override void EndTurn(GolfHole pGolfHole, TurnMsg pEnd)
    {
        var shot = pGolfHole.TakeEventShot();
        var away = GolfLine.GetInstance().YardToMeter(shot.aRemainDistance);
        // Takes the first radius that reaches the ball, so the radii must rise. With 2, 5 and 10,
        // a ball 4 metres away gives index 1 and thus ring 2.
        var ring = aTour.aSpecialShotInfo?.aSpecialShotStageSpec is { } stage ? Array.FindIndex(stage.aAimRadius, radius => away <= radius) : -1;
        // A holed ball is tested first and gives 0 whatever the distance or bounds say.
        pGolfHole.aSpecialShotScoreCircle = shot.aHoleIn ? 0 : shot.aOB || ring < 0 ? cNoRing : ring + 1;
        aView.SpecialShotResult(aView.GetScoreCircle([.. aTour.aGolfHoles]));
    }
}
