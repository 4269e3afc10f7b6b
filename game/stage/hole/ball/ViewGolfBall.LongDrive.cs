/*
 * Shows the yards of a long drive as they grow, and the place they would earn among the last
 * rankers. ResetLongDrive sets the starting rank, UpdateLongDriveProgress compares the yards with
 * the rankers' scores, and ShowLongDriveRank lets the shown place only improve from there.
 * ShowYards calls HideLongDrive once the ball has come to rest. The last two methods drive a
 * separate animator for the result.
 */
using System.Collections;
using System.Globalization;

namespace TeeSurge;

/// <summary>Counts the yards of a long drive while the ball flies, and the rank that they would reach.</summary>
public sealed partial class ViewGolfBall
{
    const int cLowestRank = 50;

    [Optional] public UIAnimControl? vLongDriveYard, vLongDriveRank, vLongDriveRankEffect;
    [Optional] public Text? vTextLongDriveYard, vTextLongDriveRank;
    [Optional] public Image? vUnitLongDriveRank;
    [Optional] public Animator? vSpecialShotAnimator;
    /// <summary>Shown a moment after the first place.</summary>
    public List<Node> vEffectLongDriveRank = [];

    int mLongDriveRank;
    string mLongDriveYards = "";

    bool IsLongDrive => mGolfTour.aMode is LongDriveMode;

    void ResetLongDrive()
    {
        // A place is shown only if it is lower than this number, so in a group of 30 the first one
        // shown can be 29.
        mLongDriveRank = IsLongDrive ? GameUserData.main.GetLongDriverGroupCount() : cLowestRank;
        if (vLongDriveYard) vLongDriveYard.SetClearAnimState(true);
        foreach (var effect in vEffectLongDriveRank) effect.Active = false;
    }

    /// <summary>
    /// Yards are cut to tenths, 231.48 to 231.4, and capped at mDistance so that the count never
    /// passes the shot's result.
    /// </summary>
    void UpdateLongDriveProgress()
    {
        // Only the way down the hole counts.
        var yards = Math.Min(MathF.Floor(GetYards(mStart, Node.Position with { X = mStart.X }, 10) * 10) / 10, mDistance);
        var text = yards.ToString("F1", CultureInfo.InvariantCulture);
        if (vTextLongDriveYard && text != mLongDriveYards) vTextLongDriveYard.Value = mLongDriveYards = text;
        // The call that opens the panel stops here; places are looked up from a later call on.
        if (vLongDriveYard is { aActivate: false } panel && panel)
        {
            panel.ActivateAnim();
            return;
        }
        // The marks are in thousandths of a yard. Below the last mark, or without any marks, no
        // place is shown.
        if (mGolfTour.aLongDriverInfo?.aLongDriverAssetSpec is not { aDistance: { Count: > 0 } marks } spec || yards < marks[^1] / 1000f) return;
        // Takes the first score that the yards exceed, so the list has to run from the best down.
        // With 240.10 and 229.50, a ball at 231.4 gets the second one's rank; an equal score is
        // not beaten.
        foreach (var ranker in GameUserData.main.GetLastRankers())
        {
            var score = MathF.Floor(ranker.aScore / 1000f * 100) / 100;
            if (score <= 0 || score >= yards) continue;
            ShowLongDriveRank(ranker.aRank, spec.aMainRank);
            return;
        }
    }

    void ShowLongDriveRank(int pRank, int pMainRank)
    {
        if (pRank >= mLongDriveRank) return;
        mLongDriveRank = pRank;
        if (vLongDriveRank is { aActivate: false } panel && panel) panel.ActivateAnim();
        // Only English has pictures for what follows the number.
        var unit = Words.Of("Common_Place", "", "");
        if (vTextLongDriveRank) vTextLongDriveRank.Value = pRank + unit;
        if (vUnitLongDriveRank)
        {
            vUnitLongDriveRank.Node.Active = unit == "";
            vUnitLongDriveRank.Sprite = Assets.Load<Sprite>("rank_" + StringBuilderUtil.get.GetPostfixOrdinal(pRank));
        }
        // Glow and sound are kept for first place and pMainRank; first place also gets the delayed
        // effects.
        if (pRank >= 2 && pRank != pMainRank) return;
        if (vLongDriveRankEffect) vLongDriveRankEffect.ActivateAnim();
        if (pRank < 2) Run(ShowLongDriveEffect());
        Sounds.Play("BE_LongDriver_efx_ranking");
    }

    IEnumerator ShowLongDriveEffect()
    {
        yield return Seconds(0.5f);
        foreach (var effect in vEffectLongDriveRank) effect.Active = true;
    }

    void HideLongDrive()
    {
        // Leaves the nodes of vEffectLongDriveRank on; ResetLongDrive switches them off.
        if (vLongDriveYard is { aActivate: true } yards && yards) yards.DeactivateAnim();
        if (vLongDriveRank is { aActivate: true } rank && rank) rank.DeactivateAnim();
        if (vLongDriveRankEffect is { aActivate: true } glow && glow) glow.DeactivateAnim();
    }

    /// <summary>Crown and present make room for the panel that tells of them.</summary>
    public void ClearLongDriverEffect()
    {
        if (vSpecialShotAnimator) vSpecialShotAnimator.Rebind();
    }

    public void SetLongDriverEffect(bool pResult, bool pNewRecord, bool pBoxReward, int pGrade)
    {
        if (vSpecialShotAnimator)
        {
            vSpecialShotAnimator.Trigger("Result");
            vSpecialShotAnimator.Set("NewRecord", pNewRecord);
            vSpecialShotAnimator.Set("GetBox", pBoxReward);
            // The animator gets the grade in tenths: 7 becomes 0.7.
            vSpecialShotAnimator.Set("Grade", pGrade / 10f);
        }
        // A record alone plays _02, a box alone _03. With neither, _04 is still heard.
        Sounds.Play("BE_LongDriver_efx_fireworks" + (pNewRecord, pBoxReward) switch { (true, true) => "", (true, false) => "_02", (false, true) => "_03", _ => "_04" });
    }
}
