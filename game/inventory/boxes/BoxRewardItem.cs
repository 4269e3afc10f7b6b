/*
 * Presents one reward as a card with its picture, name and amount and, for clubs, balls, coins and
 * gems, a gauge that runs up by what was won. Init must come first: it fills the card while it is
 * hidden and decides whether the reward is a new club. StartAnim then runs Appear, which ends in
 * Fill or, for a new club, at a separate screen that OnCloseNewClub leaves for Fill. SkipAnimation
 * cuts this short and Leave sends the card off. They share mIsNewClub as a gate: until it is NONE,
 * neither closing nor skipping does anything.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The card that comes out of a bag: what it is, how much of it, and how much the player has of it now.</summary>
public sealed class BoxRewardItem : Component
{
    /// <summary>
    /// The two kinds of new club differ only in the delays that Appear picks for them. NONE stands
    /// for a reward that isn't new, and also for a new club that may now be closed.
    /// </summary>
    public enum NEW_CLUB_TYPE { NONE, NORMAL, LEGEND }

    /// <summary>From the first moment to the gauge, or to the stage of a new club.</summary>
    const float cGaugeWait = 0.75f;

    /// <summary>
    /// With these defaults a normal new club can be closed 0.15 + 0.8 = 0.95 seconds after its
    /// screen appears, a legend after 0.15 + 1.4 = 1.55. The two open delays hold back the whole
    /// card of a legend.
    /// </summary>
    public float vNewClubClickDelay = 0.8f, vNewLegendClubClickDelay = 1.4f, vNewClubWaitTime = 0.15f, vNewLegendClubWaitTime = 0.15f, vLegendOpenFirstDelay = 1, vLegendOpenDelay = 1;
    /// <summary>When the light strikes, in the sound of a legend.</summary>
    public float aLegendHit = 0.52f;

    public Animator vAnim = null!;
    public ClubGradeFontColor vFont = new();
    public Image vFrame = null!, vPicture = null!, vRibbon = null!, vNewRibbon = null!;
    public Node vName = null!, vCount = null!, vUpgrade = null!, vGauge = null!, vFacts = null!, vFull = null!, vNewClub = null!, vEffectTarget = null!, vRain = null!, vSource = null!, vSparkTarget = null!;
    public Text vCountText = null!, vPower = null!, vNote = null!, vNewTitle = null!, vNewName = null!, vNewGrade = null!;
    public GolfBagSlider vSlider = null!;

    RewardData mLastData = new();
    Animator? mAnimCanvas, mAnimGolfBag;
    ClubEffectSetter? mSparks;
    Routine? mRoutine;
    NEW_CLUB_TYPE mIsNewClub;
    /// <summary>
    /// mIsAnimating is set by StartAnim and cleared only by Fill, so it normally stays true while
    /// the screen of a new club waits for its tap.
    /// </summary>
    bool mIsAnimating, mIsFirst;

    /// <summary>After this reward the club can be upgraded.</summary>
    public bool aIsUpgrade { get; private set; }
    /// <summary>
    /// Set for a legend that the player already owns too: it rules the entrance, while mIsNewClub
    /// rules the extra screen.
    /// </summary>
    public bool aIsLegendGrade { get; private set; }
    /// <summary>
    /// Fill clears the flag just before it starts the gauge, so the slider has to be asked as well
    /// until the gauge has run.
    /// </summary>
    public bool aIsAnimating => mIsAnimating || vSlider.aIsAnimating;
    /// <summary>A new club has the screen for itself until it is tapped away.</summary>
    public bool aIsNewClubShown => vNewClub.Active;

    protected override void WhenCreated()
    {
        if (vSparkTarget.Parent is { } sparks) sparks.Place = vPicture.Node.Place; // behind the club, which they would bleach
    }

    /// <summary>
    /// pIsAlreadyAdded tells whether the player's record contains this reward by now; if so, the
    /// gauge has to start from the amount without it. The costs are taken off the totals of coins
    /// and gems.
    /// </summary>
    public void Init(RewardData pData, Animator? pAnimCanvas, Animator? pAnimGolfBag, bool pIsAlreadyAdded, long pGemCost, long pGoldCost)
    {
        (mLastData, mAnimCanvas, mAnimGolfBag) = (pData, pAnimCanvas, pAnimGolfBag);
        (aIsUpgrade, aIsLegendGrade, mIsNewClub) = (false, false, NEW_CLUB_TYPE.NONE);
        Node.Active = false; // whatever moves on it begins anew
        vUpgrade.Active = vFull.Active = vNewClub.Active = vFacts.Active = vNote.Node.Active = vRain.Active = false;
        vGauge.Active = vName.Active = vCount.Active = true;
        var face = RewardFace.Of(pData.aRewardType);
        vFrame.Sprite = Assets.Load<Sprite>(RewardFace.FrameOf(pData));
        // Without a picture name the old sprite stays; clubs and balls load their own further
        // down.
        if (face.Picture != "") vPicture.Sprite = Assets.Load<Sprite>(face.Picture);
        vCountText.Value = face.Prefix + Words.Of(pData.aCount);
        // Found or added once, then kept, since the same card can be filled again; the next line
        // puts out the sparks of the club before.
        if (!mSparks) mSparks = vPicture.Node.Get<ClubEffectSetter>() is { } known ? known : vPicture.Node.Add<ClubEffectSetter>();
        mSparks.SetAllInActive();
        var user = GameUserData.main;
        switch (pData.aRewardType)
        {
            case REWARD_TYPE.GOLFCLUB: InitClub(pData, pIsAlreadyAdded); break;
            case REWARD_TYPE.GOLFBALL: InitBall(pData, pIsAlreadyAdded); break;
            case REWARD_TYPE.COIN: Other(user.aTotalCoins - pGoldCost); break;
            case REWARD_TYPE.GEM: Other(user.aTotalGems - pGemCost); break;
            default:
                vGauge.Active = false;
                vSlider.vLevelGroup.Show(false);
                vNote.Node.Active = true;
                vNote.Value = Words.Of(face.Word + "_Note");
                SetName(Words.Of(face.Word), 0);
                break;
        }

        void Other(long pOwned)
        {
            SetName(Words.Of(face.Word), 0);
            // The second argument is where the gauge starts. With 1000 coins, a cost of 200 and 50
            // won that are already added, it starts at 1000 - 200 - 50 = 750 and gains 50.
            vSlider.InitRewardOther(null, pOwned - (pIsAlreadyAdded ? pData.aCount : 0), pData.aCount);
        }
    }

    void SetName(string pName, int pGrade)
    {
        vFont.Init(pName, pGrade);
        // Grade 0 means that there is no grade, as for balls, coins and gems: the ribbon is hidden
        // and its sprite left alone.
        vRibbon.Node.Active = pGrade > 0;
        if (pGrade > 0) vRibbon.Sprite = vNewRibbon.Sprite = Ribbon(pGrade);
    }

    static Sprite? Ribbon(int pGrade) => Assets.Load<Sprite>(pGrade switch { 1 => "ribbon_steel", 2 => "ribbon_sky", 3 => "ribbon_violet", _ => "ribbon_gold" });

    void InitClub(RewardData pData, bool pIsAlreadyAdded)
    {
        if (GolfClubSpecTable.get.GetSpec(pData.aCode, 1) is not { } spec)
        {
            Logger.LogError("GolfClubSpec is Null!");
            return;
        }
        var owned = GameUserData.main.aGolfInven.GetClub((GolfClubSpec.ECLUB_TYPE)spec.aClubType, pData.aCode);
        aIsLegendGrade = spec.aGrade == CLUB_GRADE.LEGEND;
        var cards = pData.aCount;
        // One that the session has already is new all the same if it has come with these cards.
        if (owned is null or { rentGolfClub: not null } || pIsAlreadyAdded && owned.aLevel == 1 && owned.aCardCount == cards - 1)
        {
            // From here on the club counts as one at level 1 without cards, to which the rest is
            // still to be added. If 5 cards made a club that the session already holds with 4, the
            // gauge runs from 0 to 4; had the flag stayed true, those 4 would count as included in
            // a club that has none.
            pIsAlreadyAdded = false;
            cards--; // the first one is the club itself
            owned = GolfCustomClub.GetInstance(pData.aCode, 1, 0, 0)!;
            mIsNewClub = aIsLegendGrade ? NEW_CLUB_TYPE.LEGEND : NEW_CLUB_TYPE.NORMAL;
        }
        vPicture.Sprite = Assets.Load<Sprite>(owned.aClubIconName);
        mSparks!.Init(vSparkTarget, owned.aClubCode, owned.aEffectNameList, false);
        var grade = (int)spec.aGrade;
        SetName(owned.aClubName, grade);
        vPower.Value = $"{spec.aPowerYd}yd";
        vNewName.Value = owned.aClubName;
        vNewName.Look = aIsLegendGrade ? "prize" : "title";
        vNewTitle.Value = Words.Of(aIsLegendGrade ? "BoxReward_Legend" : "BoxReward_New");
        vNewGrade.Value = aIsLegendGrade ? Words.Of("BoxReward_NewClub") : Words.Of("BoxReward_GradeClub", owned.GetGradeName());
        // Cards that the record already contains must not be counted twice. With 3 owned, 5 won
        // and a cost of 8, the upgrade is open if the 5 are still to be added (3 + 5), but not if
        // the 3 include them. Without a next level it stays false.
        aIsUpgrade = owned.aNextSpec is { } next && owned.aCardCount + (pIsAlreadyAdded ? 0 : cards) >= next.aCardCost;
        vSlider.InitRewardClub(owned, null, cards, pIsAlreadyAdded);
    }

    void InitBall(RewardData pData, bool pIsAlreadyAdded)
    {
        if (GolfBallSpecTable.get.GetSpec(pData.aCode) is not { } spec)
        {
            Logger.LogError("GolfBallSpec is Null!");
            return;
        }
        // A ball that the player doesn't have yet is treated as one with a count of 0.
        var owned = GameUserData.main.aGolfInven.GetBall(pData.aCode) ?? GolfCustomBall.GetInstance(pData.aCode, 0);
        vPicture.Sprite = GolfBallSpecTable.get.GetSpecSprite(pData.aCode, pData.aCode.ToString());
        SetName(spec.GetBallNameString(), 0);
        vSlider.InitRewardBall(null, pData.aCode, (owned?.aBallCount ?? 0) - (pIsAlreadyAdded ? pData.aCount : 0), pData.aCount);
    }

    /// <param name="pPassed">Seconds since the card left the bag.</param>
    public void StartAnim(bool pIsFirst, float pPassed)
    {
        (mIsAnimating, mIsFirst) = (true, pIsFirst);
        Node.Active = true;
        // The card's node is on, but its visible part stays off until Appear has waited, or a
        // legend would be seen before its delay is over.
        vAnim.Node.Active = vName.Active = vCount.Active = false;
        mRoutine = Run(Appear(pPassed));
    }

    IEnumerator Appear(float pPassed)
    {
        if (aIsLegendGrade)
        {
            yield return Wait.Seconds((mIsFirst ? vLegendOpenFirstDelay : vLegendOpenDelay) - pPassed);
            // The time already passed may be deducted only once. After 0.3 seconds a legend with a
            // delay of 1 waits 0.7 here and then the full 0.75 for the gauge; any other card waits
            // just 0.75 - 0.3 = 0.45.
            pPassed = 0;
        }
        vAnim.Node.Active = true;
        vAnim.Set("Legendary", aIsLegendGrade);
        vAnim.Trigger("Show");
        // The name and count of a new club stay hidden until OnCloseNewClub, so that its own
        // screen tells them first.
        if (mIsNewClub == NEW_CLUB_TYPE.NONE) vName.Active = vCount.Active = true;
        yield return Wait.Seconds(cGaugeWait - pPassed);
        if (mIsNewClub == NEW_CLUB_TYPE.NONE)
        {
            Fill();
            yield break;
        }
        var isLegend = mIsNewClub == NEW_CLUB_TYPE.LEGEND;
        vGauge.Active = vRibbon.Node.Active = false;
        vSlider.vLevelGroup.Show(false);
        vNewClub.Active = vFacts.Active = true;
        TellNewClub(true);
        yield return Wait.Seconds(isLegend ? vNewLegendClubWaitTime : vNewClubWaitTime);
        Sounds.Play("FE_efx_golfbag_open_new");
        yield return Wait.Seconds(isLegend ? vNewLegendClubClickDelay : vNewClubClickDelay);
        // Only now do OnCloseNewClub and SkipAnimation respond. The routine ends without Fill,
        // which is left to the tap.
        mIsNewClub = NEW_CLUB_TYPE.NONE;
    }

    void TellNewClub(bool pIsShown)
    {
        if (mAnimCanvas) mAnimCanvas.Set("NewClub", pIsShown);
        if (mAnimGolfBag) mAnimGolfBag.Set("NewClub", pIsShown);
    }

    /// <summary>The gauge runs, and what can be spent rains into it.</summary>
    void Fill()
    {
        mIsAnimating = false;
        // The gauge is off for rewards that have none, and while the screen of a new club covers
        // it; in that case OnCloseNewClub calls Fill again.
        if (!vGauge.Active) return;
        // The signs for a full gauge wait for its end, so they don't give away the upgrade while
        // it still runs.
        vSlider.StartIncreaseGauge(() => vFull.Active = vUpgrade.Active = aIsUpgrade);
        if (mLastData.aRewardType == REWARD_TYPE.GOLFCLUB || RewardEffectMgr.instance is not { } effects) return;
        vRain.Active = true;
        Node[] from = [vSource];
        if (mLastData.aRewardType is REWARD_TYPE.COIN or REWARD_TYPE.GEM)
            effects.ShowRewardEffectNew(mLastData.aCount, 16, mLastData.aRewardType, REWARD_EFFECT_SETUP.LEATHER_BAG, from, from, vEffectTarget, vRain);
        else if (mLastData.aRewardType == REWARD_TYPE.GOLFBALL)
            effects.ShowRewardEffectBall(mLastData.aCount, mLastData.aCode, 16, REWARD_EFFECT_SETUP.LEATHER_BAG, null, null, from, from, vEffectTarget, vRain);
    }

    /// <summary>Back to the card with its gauge; not before one could see the club.</summary>
    public void OnCloseNewClub()
    {
        if (mIsNewClub != NEW_CLUB_TYPE.NONE) return;
        vNewClub.Active = vFacts.Active = false;
        vGauge.Active = vRibbon.Node.Active = vName.Active = vCount.Active = true;
        vSlider.vLevelGroup.Show(true);
        TellNewClub(false);
        Fill();
    }

    /// <summary>Everything is at its end at once, except a new club.</summary>
    public void SkipAnimation()
    {
        if (mIsNewClub != NEW_CLUB_TYPE.NONE) return;
        // Stopped first, or Appear would go on after its wait and start the gauge a second time.
        mRoutine?.Stop();
        vAnim.Trigger("End");
        foreach (var player in Node.AllBelow<ClipPlayer>())
            if (player.Clip is { Loop: false }) player.NormalizedTime = 1;
        // If the gauge hasn't started yet, it has to start here, before the calls below stop it
        // and the rain; in the other order both would run on after the skip.
        if (mIsAnimating) Fill();
        vSlider.StopIncreaseGauge();
        if (RewardEffectMgr.instance is { } effects) effects.StopRewardEffect(mLastData.aRewardType);
    }

    /// <summary>Makes room for the next one.</summary>
    public void Leave()
    {
        if (!Node.Active) return;
        // A routine still waiting would otherwise turn the name and count on again while the card
        // leaves.
        mRoutine?.Stop();
        vName.Active = vCount.Active = false;
        vAnim.Trigger("Leave");
    }
}
