using System.Collections;

namespace TeeSurge;

/// <summary>The club in the bag beside another one of its kind, which can take its place.</summary>
public sealed class GolfBagDoublePopup : GolfBagSinglePopup
{
    public GolfBagClubPopupInfo vSelectInfo = new();
    public NewUIButton vSelect = null!;
    [Optional] public Node? vRecommend;

    GolfCustomClub? mSelectClub, mRecommendClub;

    /// <inheritdoc cref="GolfBagSinglePopup.Init"/>
    /// <param name="pRecommendClub">The one that is worth growing.</param>
    public void Init(GolfCustomClub pMyClub, GolfCustomClub pSelectClub, bool pStaticPopup, bool pIsRefresh = false, Action<bool>? pUpdateCallback = null, Action? pStartCallback = null,
        Action? pEndCallback = null, GolfCustomClub? pRecommendClub = null, bool pIsTraining = false)
    {
        Init(pMyClub, pStaticPopup, false, false, pIsRefresh, pUpdateCallback, pStartCallback, pEndCallback, pIsTraining);
        (mSelectClub, mRecommendClub) = (pSelectClub, pRecommendClub);
        vTitle.Value = $"{Words.Of("GolfBags_Double_Popup_Title")} {pMyClub.aCategoryName}";
        var isLocked = SetClubInfo(vSelectInfo, pSelectClub, pStaticPopup, false);
        Compare();
        vRecommend.Show(!pStaticPopup && pRecommendClub?.aClubCode == pSelectClub.aClubCode);
        vSelect.Node.Active = !pStaticPopup;
        vSelect.SetButtonActive(!pIsTraining && !isLocked, true);
    }

    /// <summary>What the other club does better stands out.</summary>
    void Compare()
    {
        static GolfBagInfoSlider[] Rows(GolfBagClubPopupInfo info) => [info.vPower, info.vAccuracy, info.vTopSpin, info.vBackSpin, info.vCurl, info.vGuide];
        foreach (var (mine, other) in Rows(vInfo).Zip(Rows(vSelectInfo))) other.ShowBetter(other.aNow > mine.aNow);
    }

    protected override void Look(GolfBagClubPopupInfo pInfo, GolfCustomClub? pClub, int pStep)
    {
        base.Look(pInfo, pClub, pStep);
        Compare();
    }

    public override void Refresh()
    {
        if (mMyClub != null && mSelectClub != null)
            Init(Current(mMyClub), Current(mSelectClub), false, true, mUpdateCallback, mStartCallback, mEndCallback, mRecommendClub, mIsTraining);
    }

    public void OnClickSelectUpgrade(int pCoinOrGem) => RequestUpgradeClub(mSelectClub, pCoinOrGem);
    public void OnClickBuySelectRentClub() => BuyRentClub(mSelectClub, false);
    public void OnClickSelectClubLevelUp() => Look(vSelectInfo, mSelectClub, 1);
    public void OnClickSelectClubLevelDown() => Look(vSelectInfo, mSelectClub, -1);

    public void OnClickSelect()
    {
        if (mSelectClub is not { } club) return;
        vSelectInfo.ShowRentTime(club);
        if (club.rentGolfClub is { } rent && rent.aEndDateTime <= TimeUtil.ServerUtcNow) UIPopupComm.MessageBox("", "Rent_Legendary_Popup_Timeover");
        else if (HttpClient.main != null) Run(PutIntoBag(club));
        else
        {
            User.GetCurrentGolfBag()?.SetClub(club);
            Leave();
        }
    }

    IEnumerator PutIntoBag(GolfCustomClub pClub)
    {
        using var ask = this.Ask(server => server.RequestChangeGolfBag(User.aSelectGolfBagIdx, pClub.aClubType, pClub.aClubCode));
        yield return ask;
        if (ask.aReply?.vGolfBag == null) yield break;
        if (TutorialManager._instance is { } tutorial) tutorial.saveTutorialChangeClub();
        Leave();
    }

    void Leave()
    {
        mUpdateCallback?.Invoke(true);
        OnClickOK();
    }
}
