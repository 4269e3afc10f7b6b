/*
 * Plays the animation for a club that has gained a level. ShowClubUpgrade rebuilds the club as it
 * was one level lower, fills the card and rows from both versions, and starts Play, which moves
 * aNowState forward step by step. OnClickSkip reads that state: during the burst and the rows a
 * tap sets mIsSkipped, which Unless watches, and only at LastAni does a tap invoke the callback
 * and close. Subclasses can replace the earlier club, the card, the rows and their sound through
 * the virtual members.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>A club has grown: its card jumps, the level turns over, and row by row its bars get longer.</summary>
public class GolfBagUpgradeClub : BasePopup
{
    /// <summary>
    /// The order counts: OnClickSkip compares with &gt;= and &lt;, and Play reaches BackSpin, Curl
    /// and BallGuide by adding to TopSpin.
    /// </summary>
    public enum UpgradeState { Start, Top, Club, LevelUp, Power, Impact, TopSpin, BackSpin, Curl, BallGuide, TabContinue, LastAni, Wait, End }

    /// <summary>Until the turning badge shows its edge.</summary>
    const float cHalfTurn = 0.08f;

    /// <summary>
    /// In the order of vRows: the number written out, then the value that sets the bar's length. A
    /// sixth row would run past the end in PrepareRows.
    /// </summary>
    static readonly (Func<GolfClubSpec, float> Number, Func<GolfClubSpec, float> Bar)[] sRows =
    [
        (s => s.aPowerYd, s => s.aPowerSlideValue), (s => s.aTopSpin, s => s.aTopSpinSlideValue), (s => s.aBackSpin, s => s.aBackSpinSlideValue),
        (s => s.aCurl, s => s.aCurlSlideValue), (s => s.aGuideUI, s => s.aGuideSlideValue),
    ];

    public float vTopTime = 0.3f, vLevelUpDelay = 0.15f, vBurstTime = 0.7f, vRowShowDelay = 0.1f, vRowEffectDelay = 0.1f, vLastDelay = 0.5f;
    public GolfBagItem vClub = null!;
    public Text vName = null!;
    public Image vRibbon = null!;
    public Image[] vLights = [];
    /// <summary>Power, top spin, back spin, curl, ball guide.</summary>
    public GolfBagInfoSlider[] vRows = [];
    public Node vBurst = null!, vTap = null!;
    public ClipPlayer vJump = null!, vTurn = null!;
    [Optional] public Node? vLegendEffect;

    GolfCustomClub? mClub;
    Action? mCallback;
    bool mIsSkipped;

    public UpgradeState aNowState { get; private set; }

    public override void ActiveSound() => Sounds.Play("FE_club_upgrade_efx");

    /// <param name="pClub">As it is now.</param>
    public void ShowClubUpgrade(GolfCustomClub pClub, Action? pCallback)
    {
        // A run of Play still under way would go on changing the state and nodes that are reset
        // below.
        StopAll();
        (mClub, mCallback, mIsSkipped, aNowState) = (pClub, pCallback, false, UpgradeState.Start);
        var before = GetBefore(pClub);
        vName.Value = pClub.aClubName;
        var (ribbon, light) = pClub.GetGrade() switch
        {
            CLUB_GRADE.HERO => ("ribbon_violet", new Color(0.78f, 0.61f, 1)),
            CLUB_GRADE.LEGEND => ("ribbon_gold", new Color(1, 0.83f, 0.3f)),
            _ => ("ribbon_sky", new Color(0.45f, 0.75f, 1)),
        };
        vRibbon.Sprite = Assets.Load<Sprite>(ribbon);
        foreach (var image in vLights) image.Color = light;
        vLegendEffect.Show(pClub.GetGrade() == CLUB_GRADE.LEGEND);
        ShowCard(before);
        foreach (var row in vRows) row.Node.Active = false;
        PrepareRows(before, pClub);
        vBurst.Active = vTap.Active = false;
        ActivePopup();
        Run(Play());
    }

    protected virtual string aRowSound => "FE_club_upgrade_progressbar_popup";

    /// <summary>
    /// Undoes the upgrade: one level down, with the paid cards put back. With 6 cards left after a
    /// cost of 20, it held 26. If GetInstance finds no such club, the present one is used and old
    /// and new values are equal.
    /// </summary>
    protected virtual GolfCustomClub GetBefore(GolfCustomClub pClub) =>
        GolfCustomClub.GetInstance(pClub.aClubCode, pClub.aLevel - 1, pClub.aCardCount + pClub.aGolfClubSpec.aCardCost, pClub.aImpactLevel) ?? pClub;

    protected virtual void ShowCard(GolfCustomClub pClub)
    {
        vClub.InitClub(pClub, false, true, true, null, GOLFBAG_CLUB_TYPE.MINE);
        vClub.ShowUpgradeArrow(false);
    }

    protected virtual void PrepareRows(GolfCustomClub pBefore, GolfCustomClub pClub)
    {
        var now = pClub.aGolfClubSpec;
        // Comes after ShowCard, so that this text stays: the cards before the upgrade over its
        // cost, such as 26/20.
        if (vClub.vSlider is { vCount: { } count }) count.Value = $"{pBefore.aCardCount}/{now.aCardCost}";
        var most = GolfClubSpecTable.get.GetMaxClubSpec(pClub.aClubCode) ?? now;
        for (var i = 0; i < vRows.Length; i++)
        {
            var (number, bar) = sRows[i];
            vRows[i].SetText(number(now), number(pBefore.aGolfClubSpec), false, true);
            vRows[i].SetUpgradeSlide(bar(most), bar(now), bar(pBefore.aGolfClubSpec));
        }
    }

    /// <returns>Whether the club got better in it.</returns>
    protected virtual bool RaiseRow(GolfBagInfoSlider pRow) => pRow.UpgradeValue(false, false, 0);

    IEnumerator Play()
    {
        aNowState = UpgradeState.Top;
        yield return Wait.Seconds(vTopTime);
        aNowState = UpgradeState.LevelUp;
        vBurst.Active = true;
        vJump.Play();
        // With the defaults 0.15 - 0.08 = 0.07 s, so the badge is edge-on just as ShowCard swaps
        // the level. A delay below cHalfTurn gives a negative wait, which ends at once.
        yield return Unless(vLevelUpDelay - cHalfTurn);
        vTurn.Play();
        yield return Unless(cHalfTurn);
        ShowCard(mClub!);
        yield return Unless(vBurstTime - vLevelUpDelay);
        // A tap during the burst skips only the burst; the rows need a tap of their own.
        mIsSkipped = false;
        for (var i = 0; i < vRows.Length; i++)
        {
            // Row 1 gives TopSpin + 0, row 4 gives TopSpin + 3 = BallGuide. Impact has no row.
            aNowState = i == 0 ? UpgradeState.Power : UpgradeState.TopSpin + i - 1;
            vRows[i].Node.Active = true;
            if (!mIsSkipped) Sounds.Play(aRowSound);
            yield return Unless(vRowShowDelay);
        }
        aNowState = UpgradeState.TabContinue;
        foreach (var row in vRows)
        {
            if (!RaiseRow(row)) continue;
            if (SoundManager.main is { } sound) sound.PlayExclusiveFx("FE_club_upgrade_progressbar_progress", SOUND_CATEGORY.FE, false);
            yield return Wait.Seconds(vRowEffectDelay);
        }
        vTap.Active = true;
        yield return Wait.Seconds(vLastDelay);
        aNowState = UpgradeState.LastAni;
    }

    /// <summary>Waits, but not for somebody who taps.</summary>
    IEnumerator Unless(float pSeconds)
    {
        for (var began = Clock.Now; !mIsSkipped && Clock.Now - began < pSeconds;) yield return null;
    }

    /// <summary>A tap anywhere, or the back key.</summary>
    public void OnClickSkip()
    {
        if (aNowState is >= UpgradeState.LevelUp and < UpgradeState.TabContinue) mIsSkipped = true;
        if (aNowState != UpgradeState.LastAni) return;
        // State and callback are cleared before the call, so a further tap cannot report twice.
        aNowState = UpgradeState.End;
        var callback = mCallback;
        mCallback = null;
        callback?.Invoke();
        OnClickOK();
    }

    public void Sample()
    {
        GameUserData.main.aGolfInven.UpdateClub(new(1103, 2, 1) { aCards = 66 });
        ShowClubUpgrade(GameUserData.main.aGolfInven.GetClub(1103)!, null);
    }
}
