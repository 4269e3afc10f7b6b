using System.Collections;

namespace TeeSurge;

/// <summary>One club in full, with its upgrade.</summary>
public partial class GolfBagSinglePopup : BasePopup
{

    public Text vTitle = null!;
    public GolfBagClubPopupInfo vInfo = new();

    protected GolfCustomClub? mMyClub;
    protected bool mStaticPopup, mIsTraining, mIsLongDriver;
    protected Action<bool>? mUpdateCallback;
    protected Action? mStartCallback, mEndCallback;

    /// <param name="pStaticPopup">Only to look at.</param>
    /// <param name="pIsCommunity">Somebody else's club.</param>
    /// <param name="pIsRefresh">It is open already.</param>
    /// <param name="pUpdateCallback">After a change: false to draw anew, true to close as well.</param>
    public void Init(GolfCustomClub pCustomClub, bool pStaticPopup = false, bool pIsCommunity = false, bool pIsLongDriver = false, bool pIsRefresh = false,
        Action<bool>? pUpdateCallback = null, Action? pStartCallback = null, Action? pEndCallback = null, bool pIsTraining = false)
    {
        if (!pIsRefresh)
        {
            Sounds.Play("FE_efx_progress");
            ActivePopup();
        }
        (mMyClub, mStaticPopup, mIsLongDriver, mIsTraining) = (pCustomClub, pStaticPopup || pIsLongDriver, pIsLongDriver, pIsTraining);
        (mUpdateCallback, mStartCallback, mEndCallback) = (pUpdateCallback, pStartCallback, pEndCallback);
        vTitle.Value = Words.Of("GolfBags_Single_Popup_Title", pCustomClub.aCategoryName).ToUpperInvariant();
        SetClubInfo(vInfo, pCustomClub, mStaticPopup, false);
        if (!pIsRefresh && animControl) Run(Started(animControl.activateDuration));
    }

    IEnumerator Started(float pAfter)
    {
        if (pAfter > 0) yield return Wait.Seconds(pAfter);
        mStartCallback?.Invoke();
    }

    /// <returns>Whether the player lacks the club.</returns>
    protected bool SetClubInfo(GolfBagClubPopupInfo pInfo, GolfCustomClub pClub, bool pStaticPopup, bool pKeepClubLevel)
    {
        pInfo.SetClubInfo(pClub, pStaticPopup, pKeepClubLevel, mIsTraining);
        pInfo.SetAttributeText(pClub, pStaticPopup, false, false, mIsTraining);
        pInfo.SetSlide(pClub, pStaticPopup, mIsTraining, mIsLongDriver);
        var isLocked = GameUserData.main.IsLockClub(pClub.aClubType, pClub.aClubCode);
        pInfo.vClub.InitClub(pClub, isLocked, true, true, null, GOLFBAG_CLUB_TYPE.MINE, false, pStaticPopup, pInfo.mCurClubLevel);
        pInfo.vClub.vRentRoot.Show(false);
        return isLocked;
    }

    public override void OnClickOK()
    {
        mEndCallback?.Invoke();
        base.OnClickOK();
    }

    public override void OnClickClose()
    {
        mEndCallback?.Invoke();
        base.OnClickClose();
    }
}
