/*
 * Shows one club with its level, properties and, where allowed, its upgrade or training. Init
 * stores the club, the mode and the callbacks, then SetClubInfo fills the block and its card;
 * Refresh runs Init again with the stored values and the current club object. Look changes only
 * the looked-at level in the block and redraws. Changes are reported through mUpdateCallback,
 * while the start and end callbacks frame the time that the popup is open.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>One club in full, with its upgrade.</summary>
public partial class GolfBagSinglePopup : BasePopup
{
    /// <summary>
    /// In seconds, since EachFrame adds up the frame times against it.
    /// </summary>
    const float cRentRefresh = 1;

    public Text vTitle = null!;
    public GolfBagClubPopupInfo vInfo = new();
    /// <summary>"In your bag", or whether the player has somebody else's club too.</summary>
    [Optional] public Text? vSelected;
    /// <summary>Where an upgrade can be paid.</summary>
    [Optional] public Node? vPurse;

    protected GolfCustomClub? mMyClub;
    protected bool mStaticPopup, mIsTraining;
    protected Action<bool>? mUpdateCallback;
    protected Action? mStartCallback, mEndCallback;
    bool mIsLongDriver;
    float mPassed;

    protected static GameUserData User => GameUserData.main;

    /// <param name="pStaticPopup">Only to look at.</param>
    /// <param name="pIsCommunity">Somebody else's club.</param>
    /// <param name="pIsRefresh">It is open already.</param>
    /// <param name="pUpdateCallback">After a change: false to draw anew, true to close as well.</param>
    public void Init(GolfCustomClub pCustomClub, bool pStaticPopup = false, bool pIsCommunity = false, bool pIsLongDriver = false, bool pIsRefresh = false,
        Action<bool>? pUpdateCallback = null, Action? pStartCallback = null, Action? pEndCallback = null, bool pIsTraining = false)
    {
        // A refresh redraws a popup that already stands open, so it neither plays the sound nor
        // opens it again, and the start callback further down isn't repeated either.
        if (!pIsRefresh)
        {
            Sounds.Play("FE_efx_progress");
            ActivePopup();
        }
        (mMyClub, mStaticPopup, mIsLongDriver, mIsTraining) = (pCustomClub, pStaticPopup || pIsLongDriver, pIsLongDriver, pIsTraining);
        (mUpdateCallback, mStartCallback, mEndCallback) = (pUpdateCallback, pStartCallback, pEndCallback);
        vTitle.Value = Words.Of("GolfBags_Single_Popup_Title", pCustomClub.aCategoryName);
        // Hidden wherever no upgrade can be paid from here: when only looking, at somebody else's
        // club and in training.
        vPurse.Show(!mStaticPopup && !pIsCommunity && !mIsTraining);
        SetClubInfo(vInfo, pCustomClub, mStaticPopup, false);
        ShowPass();
        if (vSelected)
        {
            var isOwned = User.aGolfInven.GetClub(pCustomClub.aClubType, pCustomClub.aClubCode) != null;
            vSelected.Value = Words.Of(!pIsCommunity ? "GolfBags_Selected_Button" : isOwned ? "Community_Possess_Club" : "Community_Not_Possess_Club");
            // For the player's own club the label appears only if the club is in the current bag.
            // For somebody else's it is always there and tells whether the player has that club
            // too.
            vSelected.Node.Parent.Show(pIsCommunity || User.HasCurrentGolfBagClub(pCustomClub.aClubType, pCustomClub.aClubCode));
        }
        if (!pIsRefresh && animControl) Run(TellStart(animControl.activateDuration));
    }

    /// <summary>
    /// Holds the start callback back until the opening animation has run its length.
    /// </summary>
    IEnumerator TellStart(float pAfter)
    {
        if (pAfter > 0) yield return Wait.Seconds(pAfter);
        mStartCallback?.Invoke();
    }

    protected override void EachFrame()
    {
        mPassed += Clock.Delta;
        // The rent time is renewed about once a second instead of in each frame. A loan is tested
        // in ShowRentTime, so any club may be passed.
        if (mPassed < cRentRefresh) return;
        mPassed = 0;
        if (mMyClub != null) vInfo.ShowRentTime(mMyClub);
    }

    /// <summary>Signing in again replaces all clubs.</summary>
    protected static GolfCustomClub Current(GolfCustomClub pClub) => User.aGolfInven.GetClub(pClub.aClubType, pClub.aClubCode) ?? pClub;

    public virtual void Refresh()
    {
        // Init overwrites the callbacks and the mode, so they have to be handed back in or they
        // would be lost.
        if (mMyClub != null) Init(Current(mMyClub), false, false, mIsLongDriver, true, mUpdateCallback, mStartCallback, mEndCallback, mIsTraining);
    }

    /// <returns>Whether the player lacks the club.</returns>
    protected bool SetClubInfo(GolfBagClubPopupInfo pInfo, GolfCustomClub pClub, bool pStaticPopup, bool pKeepClubLevel)
    {
        // Must come before the two calls below and before the card is drawn, because all of them
        // use the looked-at level that it sets.
        pInfo.SetClubInfo(pClub, pStaticPopup, pKeepClubLevel, mIsTraining);
        pInfo.SetAttributeText(pClub, pStaticPopup, false, false, mIsTraining);
        pInfo.SetSlide(pClub, pStaticPopup, mIsTraining, mIsLongDriver);
        // An event lends its own, which nobody has.
        var isLocked = !mIsLongDriver && User.IsLockClub(pClub.aClubType, pClub.aClubCode);
        (pInfo.vClub.Node.Active, pInfo.vTrainingClub.Node.Active) = (!mIsTraining, mIsTraining);
        var card = mIsTraining ? pInfo.vTrainingClub.vCard : pInfo.vClub;
        if (mIsTraining) pInfo.vTrainingClub.UpdateClubForSelectPopup(pClub, isLocked, null, pInfo.mCurImpactLevel);
        else card.InitClub(pClub, isLocked, true, true, null, GOLFBAG_CLUB_TYPE.MINE, false, pStaticPopup, pInfo.mCurClubLevel);
        if (isLocked) card.vClubType.Show(false); // its tour stands there
        if (pInfo.vRent) card.vRentRoot.Show(false); // the block shows the time
        return isLocked;
    }

    public void OnClickMyClubLevelUp() => Look(vInfo, mMyClub, 1);
    public void OnClickMyClubLevelDown() => Look(vInfo, mMyClub, -1);

    /// <summary>At the level after or before the one that is shown, from the club's own to its last.</summary>
    protected virtual void Look(GolfBagClubPopupInfo pInfo, GolfCustomClub? pClub, int pStep)
    {
        if (pClub == null) return;
        // The lower bound is at least 1 for upgrades and 0 for training, so a club at level 0
        // can't be looked at below level 1.
        var (own, most, shown) = mIsTraining ? (Math.Max(0, pClub.aImpactLevel), pClub.aMaxImpactLevel, pInfo.mCurImpactLevel) : (Math.Max(1, pClub.aLevel), pClub.aMaxLevel, pInfo.mCurClubLevel);
        var level = shown + pStep;
        // Only the bound in the direction of the step is tested. With own level 3 of 10, a step
        // down from 3 and a step up from 10 both do nothing.
        if (pStep > 0 ? level > most : level < own) return;
        if (mIsTraining) pInfo.mCurImpactLevel = level;
        else pInfo.mCurClubLevel = level;
        // Passing true keeps the level just set; otherwise the redraw would jump back to the
        // club's own.
        SetClubInfo(pInfo, pClub, false, true);
        if (pInfo.vSlotAnim) pInfo.vSlotAnim.Trigger(pStep > 0 ? "isLevelUp" : "isLevelDown");
    }

    public void OnClickHelp(int pStat)
    {
        using var hold = GameLock.Hold("help", this);
        // Without the hold nothing opens; with it, the lock is given back when the method ends.
        if (hold != null) FrontPopupMgr.ShowGolfBagClubStatPopup((GolfBagClubStatPopup.E_STAT)pStat);
    }

    public override void OnClickOK()
    {
        mEndCallback?.Invoke();
        base.OnClickOK();
    }

    public override void OnClickClose()
    {
        // Every way out that ends here, such as leaving for the shop or a season that is over,
        // thus tells the end callback before the popup closes.
        mEndCallback?.Invoke();
        base.OnClickClose();
    }
}
