/*
 * Draws a level and a card gauge, and can count the gauge up after a reward. Init shows a club at
 * its own or a looked-at level at once. For rewards, InitRewardClub or InitRewardOther goes
 * through Prepare, which stores a drawing function in mAction and shows the starting count;
 * StartIncreaseGauge must follow to make it run. Each way to the end, by time or by
 * StopIncreaseGauge, passes through End, which draws the final count and tells the caller.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>A club's level, and its cards against the price of the next one. The opening show lets it count up whatever was won.</summary>
public sealed class GolfBagSlider : Component
{
    const float cCountTime = 1;

    public Slider vSlider = null!;
    [Optional] public Node? vGaugeBG, vGauge, vLevelGroup;
    [Optional] public Image? vGradeIcon;
    /// <summary>The bar itself, which is green once the next level is paid for.</summary>
    [Optional] public Image? vFill;
    public Text vLevel = null!;
    [Optional] public Text? vCount, vBallPack;

    /// <summary>
    /// Long, because rewards other than clubs count from the player's whole stock.
    /// </summary>
    long mNowCount, mTargetCount;
    Action<float>? mAction;
    Action? mEnded;
    Routine? mCounting;

    public bool aIsAnimating { get; private set; }

    /// <param name="pStaticPopup">Shows the level that the cards would pay for.</param>
    /// <param name="pCurClubLevel">A level to look at; 0 for the club's own.</param>
    public void Init(GolfCustomClub pCustomClub, bool pLock, bool pShowGauge, SpriteAtlas? pAtlas, bool pStaticPopup, int pCurClubLevel)
    {
        SetGradeIcon(pCustomClub, pAtlas);
        // Only a first choice: a popup that is just looked at, and a club not yet in use, replace
        // the text below.
        vLevel.Value = (pCurClubLevel != 0 ? pCurClubLevel : pCustomClub.aLevel).ToString();
        var table = GolfClubSpecTable.get;
        if (pStaticPopup && table.GetMaxClubSpec(pCustomClub.aClubCode) is { } most)
            vLevel.Value = (table.GetAvailableClubSpec(pCustomClub.aClubCode, pCustomClub.aCardCount, pCustomClub.aLevel, most.aLevel)?.aLevel ?? pCustomClub.aLevel).ToString();
        var isShown = !pCustomClub.aIsDefaultClub && !pLock;
        vSlider.Node.Active = isShown;
        vLevelGroup.Show(isShown);
        if (!pCustomClub.aIsDefaultClub)
        {
            var isPreview = pCurClubLevel != 0 && pCurClubLevel != pCustomClub.aLevel;
            var next = pCustomClub.aNextSpec;
            // At the last level there is no price to compare with, so the bar is full and the text
            // names the maximum in place of a cost.
            if (next == null || pCustomClub.aIsMaxLevel)
            {
                if (isPreview) showLevelUpCount(pCustomClub, pCurClubLevel);
                else Put(1, $"{pCustomClub.aCardCount}/{Words.Of("Shop_Max")}");
            }
            else if (pCustomClub.aIsInvenClub)
            {
                Put(0, Words.Of("Shop_NewCard"));
                vLevel.Value = "0";
            }
            else if (isPreview) showLevelUpCount(pCustomClub, pCurClubLevel);
            else Put(Share(pCustomClub.aCardCount, next.aCardCost), $"{pCustomClub.aCardCount}/{next.aCardCost}");
        }
        if (!vGaugeBG || !vGauge || !vCount) return;
        vGaugeBG.Active = vGauge.Active = vCount.Node.Active = pShowGauge;
        if (pShowGauge) return;
        // Without the gauge the level still has to show, so this undoes the hiding above even for
        // starter and locked clubs.
        vSlider.Node.Active = true;
        vLevelGroup.Show(true);
    }

    void SetGradeIcon(GolfCustomClub pClub, SpriteAtlas? pAtlas)
    {
        if (vGradeIcon && pAtlas != null) vGradeIcon.Sprite = pAtlas.GetSprite(pClub.aNewClubGradeBGName);
    }

    /// <summary>
    /// A cost of 0 counts as paid and gives a full bar, which also avoids dividing by zero.
    /// </summary>
    static float Share(float pCount, int pCost) => pCost > 0 ? pCount / pCost : 1;

    void Put(float pValue, string pText, bool pIsSpent = false)
    {
        vSlider.Value = pValue;
        if (vFill)
        {
            // At 0 the fill is hidden altogether; from 1 on it takes the green sprite.
            vFill.Node.Active = pValue > 0;
            vFill.Sprite = Assets.Load<Sprite>(pValue >= 1 ? "gauge_leaf" : "gauge_sky");
        }
        if (!vCount) return;
        vCount.Value = pText;
        vCount.Color = pIsSpent ? new(1, 0, 0) : Color.White;
    }

    /// <summary>What would be left of the cards at a higher level.</summary>
    public void showLevelUpCount(GolfCustomClub pCustomClub, int pCurClubLevel)
    {
        // Own level 3 with 50 cards, and costs of 10, 20 and 40 for levels 4, 5 and 6: looking at
        // 5 leaves 50 - 10 - 20 = 20, so the bar stands at 20/40, or one half.
        var left = getClubCountAtLevel(pCustomClub, pCurClubLevel);
        if (pCurClubLevel >= pCustomClub.aMaxLevel)
        {
            // No cards left empties the bar and turns the text red, even at the last level where
            // it would otherwise be full.
            Put(left == 0 ? 0 : 1, $"{left}/{Words.Of("Shop_Max")}", left == 0);
            return;
        }
        var cost = GolfClubSpecTable.get.GetSpec(pCustomClub.aClubCode, pCurClubLevel + 1)?.aCardCost ?? 0;
        Put(cost == 0 ? 0 : (float)left / cost, $"{left}/{cost}", left == 0);
    }

    public int getClubCountAtLevel(GolfCustomClub pCustomClub, int pTargetLevel)
    {
        var left = pCustomClub.aCardCount;
        // Starts above the club's own level, whose cards are already spent, and stops early if the
        // table has no further spec. A shortfall ends as 0 and not below.
        for (var level = pCustomClub.aLevel + 1; level <= pTargetLevel && GolfClubSpecTable.get.GetSpec(pCustomClub.aClubCode, level) is { } spec; level++) left -= spec.aCardCost;
        return Math.Max(0, left);
    }

    public void InitRewardClub(GolfCustomClub pCustomClub, SpriteAtlas? pAtlas, int pCount, bool pIsAlreadyAdded)
    {
        SetGradeIcon(pCustomClub, pAtlas);
        vLevel.Value = Math.Max(1, pCustomClub.aLevel).ToString();
        vLevelGroup.Show(true);
        vBallPack.Show(false);
        var next = pCustomClub.aNextSpec;
        // The first card of all became the club itself.
        var before = Math.Max(0, pCustomClub.aCardCount - (pIsAlreadyAdded ? pCount : 0));
        // With 12 cards of which 5 are new, it counts from 7 to 12 if they were added already, and
        // from 12 to 17 if not. A first card that left the count at 0 gives 0 to 0.
        Prepare(before, pIsAlreadyAdded ? pCustomClub.aCardCount - before : pCount, n => next == null
            ? (1, $"{(long)n}/{Words.Of("Shop_Max")}") : (Share((float)n, next.aCardCost), $"{(long)n}/{next.aCardCost}"));
    }

    public void InitRewardBall(Sprite? pIcon, int pCode, long pNowCount, int pCount) => InitRewardOther(pIcon, pNowCount, pCount);

    public void InitRewardOther(Sprite? pIcon, long pNowCount, int pCount)
    {
        if (vGradeIcon && pIcon) vGradeIcon.Sprite = pIcon;
        vLevelGroup.Show(false);
        vBallPack.Show(false);
        // There is no goal to fill towards, so the bar stays empty and only the number runs.
        Prepare(pNowCount, pCount, n => (0, Words.Of((long)n)));
    }

    void Prepare(long pNow, int pCount, Func<double, (float Value, string Text)> pLook)
    {
        // Finishes an earlier count first, with its callback, before its values are replaced. The
        // target below uses the raw start: -3 and 10 run from 0 to 7.
        StopIncreaseGauge();
        // What was added before may be spent already.
        (mNowCount, mTargetCount) = (Math.Max(0, pNow), pNow + pCount);
        mAction = t =>
        {
            // The last step takes the target itself, so neither rounding nor a late frame can miss
            // it.
            var (value, text) = pLook(t >= 1 ? mTargetCount : mNowCount + (double)t * (mTargetCount - mNowCount));
            // Compared before Put overwrites the text, so the sound plays only when the visible
            // number changes, and the first drawing by Prepare stays silent.
            var isNew = vCount && vCount.Value != text;
            Put(value, text);
            if (isNew && aIsAnimating && SoundManager.main is { } sound) sound.PlayExclusiveFx("FE_club_upgrade_progressbar_progress", SOUND_CATEGORY.FE, false);
        };
        mAction(0);
    }

    public void StartIncreaseGauge(Action? pEnded = null)
    {
        mEnded = pEnded;
        aIsAnimating = true;
        mCounting = Run(_StartIncreaseGauge());
    }

    IEnumerator _StartIncreaseGauge()
    {
        for (var began = Clock.Now; Clock.Now - began < cCountTime;)
        {
            // Goes by the clock and not by frames, so the count lasts equally long at any frame
            // rate.
            mAction?.Invoke((Clock.Now - began) / cCountTime);
            yield return null;
        }
        End();
    }

    /// <summary>At its end at once.</summary>
    public void StopIncreaseGauge()
    {
        mCounting?.Stop();
        End();
    }

    void End()
    {
        // Drawn while aIsAnimating is still true, so the last change of the number can be heard
        // too.
        mAction?.Invoke(1);
        mAction = null;
        aIsAnimating = false;
        // Cleared before the call, so that a callback which starts another count doesn't lose its
        // new one, and a second End doesn't tell the caller twice.
        var ended = mEnded;
        mEnded = null;
        ended?.Invoke();
    }
}
